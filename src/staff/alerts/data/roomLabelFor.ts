import {groupBy} from '../../../base/groupBy';
import {distanceInMetres, type Position} from '../../../building/geometry';
import {ROOM_POIS} from '../../../building/roomDirectory';
import {nameWithoutFloor} from '../../../building/roomLabels';

/** Metres around a room's centre within which an alert belongs to it. */
const ROOM_REACH = 15;

/** Phones send this accuracy when they know no more than that somebody is in the building. */
const UNKNOWN_POSITION_ACCURACY = 500;

/** Where no room is near enough to name. */
export const POSITION_ONLY_TEXT = 'Position only';
export const OUTSIDE_TEXT = 'Outside building';
export const POSITION_UNKNOWN_TEXT = 'Position not known';

const roomsByLevel = groupBy(ROOM_POIS, ({level}) => level);

export const isPositionKnown = ({positionAccuracy}: {positionAccuracy: number}): boolean =>
  positionAccuracy < UNKNOWN_POSITION_ACCURACY;

/** Null outside the building, and where the floor is as much of a guess as the position. */
export const knownFloorId = (alert: {
  floorId: string | null;
  positionAccuracy: number;
}): string | null => (isPositionKnown(alert) ? alert.floorId : null);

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
