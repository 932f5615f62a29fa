import {levelOfFloorId} from '../../building/floorIds';
import {floorBaseHeight} from '../../building/floors';
import {distanceInMetres} from '../../building/geometry';
import type {LastKnownPosition} from '../lastKnownPosition';
import type {PositionFix} from '../positionFix';
import {walkablePosition} from '../tracker/walkablePosition';
import {OUTSIDE_EXIT_FLOOR_IDS} from './exitGeofences';

const HIGHEST_EXIT_METRES = Math.max(
  ...OUTSIDE_EXIT_FLOOR_IDS.map(floorId => floorBaseHeight(levelOfFloorId(floorId))),
);
const FASTEST_DESCENT_METRES_PER_SECOND = 0.8;
/** One position in three is farther off than the accuracy that comes with it. */
const LARGEST_ERROR_IN_ACCURACIES = 3;

/**
 * Whether somebody can be outside who was last seen indoors. Phones claim to know their place in a
 * stairwell, too, where neither satellites nor Wi-Fi reach them. It may be any stairwell, so only
 * places clearly outside the building count.
 */
export function canHaveLeft(
  {floorId, savedAt}: LastKnownPosition,
  gpsFix: PositionFix,
  now: number,
): boolean {
  const metresDown = floorBaseHeight(levelOfFloorId(floorId)) - HIGHEST_EXIT_METRES;
  // When the phone's clock is set back, the time lies ahead.
  const seconds = Math.abs(now - Date.parse(savedAt)) / 1000;
  return (
    seconds >= metresDown / FASTEST_DESCENT_METRES_PER_SECOND &&
    distanceInMetres(walkablePosition(floorId, gpsFix.at), gpsFix.at) >
      LARGEST_ERROR_IN_ACCURACIES * gpsFix.accuracy
  );
}
