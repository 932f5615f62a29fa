import {floorIdOf, levelOfFloorId} from '../../building/floorIds';
import {floorBaseHeight} from '../../building/floors';
import {distanceInMetres} from '../../building/geometry';
import {
  type LastKnownPosition,
  lastKnownPosition,
  saveLastKnownPosition,
} from '../lastKnownPosition';
import type {PositionFix} from '../positionFix';
import {type Tracker, trackerEstimate} from '../tracker/tracker';
import {walkablePosition} from '../tracker/walkablePosition';
import {OUTSIDE_EXIT_FLOOR_IDS} from './exitGeofences';
import {OUTDOOR_FLOOR_ID} from './gpsSource';

const HIGHEST_EXIT_METRES = Math.max(
  ...OUTSIDE_EXIT_FLOOR_IDS.map(floorId => floorBaseHeight(levelOfFloorId(floorId))),
);
const FASTEST_DESCENT_METRES_PER_SECOND = 0.8;
/** One position in three is farther off than the accuracy that comes with it. */
const LARGEST_ERROR_IN_ACCURACIES = 3;

/**
 * Whether somebody can be outside where satellites place them. Phones claim to know their place in
 * a stairwell, too, where neither satellites nor Wi-Fi reach them. It may be any stairwell, so only
 * places clearly outside the building count.
 */
export function canBeOutside(tracker: Tracker, gpsFix: PositionFix, now: number): boolean {
  const indoors = lastIndoors(tracker);
  return !indoors || canHaveLeft(indoors, gpsFix, now);
}

/**
 * Between two scans people come down the stairs and leave the building. An alert from outside must
 * not send responders to the floor far above where Wi-Fi saw them last.
 */
export function noteWayOut(tracker: Tracker, gpsFix: PositionFix, now: number): void {
  const indoors = lastIndoors(tracker);
  if (!indoors || OUTSIDE_EXIT_FLOOR_IDS.includes(indoors.floorId)) return;
  if (!canHaveLeft(indoors, gpsFix, now)) return;
  const end = tracker.floorChange && floorIdOf(tracker.floorChange.toLevel);
  const floorId = end && OUTSIDE_EXIT_FLOOR_IDS.includes(end) ? end : OUTDOOR_FLOOR_ID;
  const timestamp = new Date(now).toISOString();
  saveLastKnownPosition({...indoors, floorId, source: 'fused', timestamp});
}

/** Where Wi-Fi saw the user last. */
function lastIndoors(tracker: Tracker): LastKnownPosition | null {
  const estimate = trackerEstimate(tracker, tracker.lastFixTime);
  if (!estimate?.floorId || estimate.source === 'gnss') return lastKnownPosition();
  const {at, floorId, accuracy, timestamp} = estimate;
  return {at, floorId, accuracy, savedAt: timestamp};
}

function canHaveLeft(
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
