import {groupBy} from '../../../base/groupBy';
import {distanceInMetres, type Position} from '../../../building/geometry';
import {ROOM_POIS} from '../../../building/roomDirectory';
import {nameWithoutFloor} from '../../../building/roomLabels';
import {isPositionKnown} from '../../../emergency/alerts/knownPlace';

/** Metres around a room's centre within which an alert belongs to it. */
const ROOM_REACH = 15;

/** Where no room is near enough to name. */
export const POSITION_ONLY_TEXT = 'Position only';
export const OUTSIDE_TEXT = 'Outside building';
export const POSITION_UNKNOWN_TEXT = 'Position not known';

const roomsByLevel = groupBy(ROOM_POIS, ({level}) => level);

/** A guessed position names no room: responders would look there first. */
export const alertRoomLabel = (
  alert: {at: Position; positionAccuracy: number},
  levelId: string | null,
): string => (isPositionKnown(alert) ? roomLabelFor(alert.at, levelId) : POSITION_UNKNOWN_TEXT);

/** The nearest room of the level, by its centre. */
export function roomLabelFor(at: Position, levelId: string | null): string {
  let label = POSITION_ONLY_TEXT;
  let nearest = ROOM_REACH;
  for (const room of roomsByLevel.get(Number(levelId ?? Number.NaN)) ?? []) {
    const distance = distanceInMetres(at, room.center);
    if (distance <= nearest) [nearest, label] = [distance, nameWithoutFloor(room.name)];
  }
  return label;
}
