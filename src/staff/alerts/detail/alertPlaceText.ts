import {isPositionKnown} from '../../../emergency/alerts/knownPlace';
import {OUTSIDE_TEXT} from '../data/roomLabelFor';
import type {AlertRowModel} from '../rules/alertRows';

/** Where to go. The floor of a guessed position is a guess too. */
export function alertPlaceText({alert, roomLabel}: AlertRowModel): string {
  if (alert.floorId === null) return OUTSIDE_TEXT;
  return isPositionKnown(alert) ? `${roomLabel}, Floor ${alert.floorId}` : roomLabel;
}
