import {distanceInMetres, metresPerDegreeAt, type Position} from '../../building/geometry';
import type {PositionFix} from '../positionFix';
import {
  type FilterState,
  filterEast,
  filterNorth,
  filterStdDev,
  innovationDistance,
  type Matrix,
  NO_MOVEMENT,
  predict,
  startFilter,
  update,
  type Vector,
} from './kalmanFilter';
import type {Step} from './stepDetector';
import {
  gpsNoise,
  MIN_WIFI_STD_DEV_METRES,
  stepMovement,
  stepNoise,
  timeNoise,
  wifiNoise,
} from './trackerNoise';
import {walkablePosition} from './walkablePosition';

export const FLOOR_CHANGE_SCAN_COUNT = 5;
export const MAX_WALKING_SPEED_METRES_PER_SECOND = 2;
export const SPEED_CHECK_SLACK_METRES = 5;
export const RESTART_AFTER_REJECTED_FIXES = 2;
export const RECENT_STEP_MILLISECONDS = 2000;
/** About the 99.9 % point of the chi-square distribution with two degrees of freedom. */
export const FIX_GATE = 13.8;

/** Fuses steps, Wi-Fi fixes and satellite fixes; the operations below change it in place. */
export type Tracker = {
  /** Step detection feeds this tracker. */
  isPdrOn: boolean;
  floorId: string | null;
  /** The filter counts its metres from here. */
  origin: Position | null;
  filter: FilterState | null;
  /** The time, in ms, up to which the filter has been advanced. */
  lastTime: number;
  /** Another floor that the latest Wi-Fi fixes reported, and how many in a row. */
  candidateFloorId: string | null;
  candidateFloorCount: number;
  rejectedFixCount: number;
  /** The last accepted Wi-Fi fix, the base of the speed check. */
  lastFixAt: Position | null;
  lastFixTime: number;
  /** The next Wi-Fi fix may move the tracker to another floor at once. */
  isFloorOpen: boolean;
  /**
   * Satellites placed the user last. Until a Wi-Fi fix decides floor and place again, estimates
   * aren't held inside the building.
   */
  isOutdoors: boolean;
  isMoving: boolean;
  lastStepTime: number | null;
};

export function newTracker(isPdrOn: boolean): Tracker {
  return {
    isPdrOn,
    floorId: null,
    origin: null,
    filter: null,
    lastTime: 0,
    candidateFloorId: null,
    candidateFloorCount: 0,
    rejectedFixCount: 0,
    lastFixAt: null,
    lastFixTime: 0,
    isFloorOpen: false,
    isOutdoors: false,
    isMoving: false,
    lastStepTime: null,
  };
}

export function trackStep(tracker: Tracker, step: Step): PositionFix | null {
  if (!tracker.filter) return null;
  advanceTracker(tracker, step.time);
  tracker.lastStepTime = step.time;
  tracker.filter = predict(tracker.filter, stepMovement(step), stepNoise(step));
  keepWalkable(tracker);
  return trackerEstimate(tracker, step.time);
}

export function trackWifiFix(
  tracker: Tracker,
  fix: PositionFix,
  timeMs: number,
): PositionFix | null {
  if (fix.floorId !== null) applyWifiFix(tracker, fix, timeMs);
  return trackerEstimate(tracker, timeMs);
}

export function trackGpsFix(
  tracker: Tracker,
  fix: PositionFix,
  timeMs: number,
): PositionFix | null {
  tracker.isOutdoors = true;
  if (tracker.filter) {
    tracker.floorId = fix.floorId;
    advanceTracker(tracker, timeMs);
    correctTracker(tracker, fix, gpsNoise(fix.accuracy), timeMs, false);
  } else {
    restartTracker(tracker, fix, timeMs);
  }
  return trackerEstimate(tracker, timeMs);
}

/** The estimate as it stands, stamped with the given time; null before the first fix. */
export function trackerEstimate(tracker: Tracker, timeMs: number): PositionFix | null {
  const {filter, origin, floorId, isOutdoors} = tracker;
  if (!filter || !origin) return null;
  return {
    at: fromLocalMetres(origin, filterEast(filter), filterNorth(filter)),
    floorId,
    // Where satellites placed the user, the floor is a guess that nobody may rely on later.
    source: isOutdoors ? 'gnss' : 'fused',
    accuracy: filterStdDev(filter),
    timestamp: new Date(timeMs).toISOString(),
  };
}

export function setTrackerMoving(tracker: Tracker, isMoving: boolean): void {
  tracker.isMoving = isMoving;
}

export function openFloorChange(tracker: Tracker): void {
  tracker.isFloorOpen = true;
}

/** Whether the latest fix disagreed with the estimate. */
export const isReevaluating = (tracker: Tracker) => tracker.rejectedFixCount > 0;

export function isWalkingWithoutSteps({isMoving, lastStepTime}: Tracker, timeMs: number): boolean {
  return isMoving && (lastStepTime === null || timeMs - lastStepTime > RECENT_STEP_MILLISECONDS);
}

function applyWifiFix(tracker: Tracker, fix: PositionFix, timeMs: number): void {
  const isOtherFloor = fix.floorId !== tracker.floorId;
  if (!tracker.filter || tracker.isOutdoors || (isOtherFloor && tracker.isFloorOpen)) {
    tracker.isOutdoors = false;
    restartTracker(tracker, fix, timeMs);
    return;
  }
  tracker.isFloorOpen = false;
  if (isOtherFloor) {
    // One scan through a stairwell must not lift the user a floor; several in a row do.
    const isCandidate = fix.floorId === tracker.candidateFloorId;
    tracker.candidateFloorCount = isCandidate ? tracker.candidateFloorCount + 1 : 1;
    tracker.candidateFloorId = fix.floorId;
    if (tracker.candidateFloorCount >= FLOOR_CHANGE_SCAN_COUNT)
      restartTracker(tracker, fix, timeMs);
    return;
  }
  tracker.candidateFloorId = null;
  tracker.candidateFloorCount = 0;
  advanceTracker(tracker, timeMs);
  const isTooFast = isFasterThanWalking(tracker, fix, timeMs);
  const isAccepted = correctTracker(tracker, fix, wifiNoise(fix.accuracy), timeMs, isTooFast);
  if (!isAccepted) return;
  tracker.lastFixAt = fix.at;
  tracker.lastFixTime = timeMs;
  keepWalkable(tracker);
}

/** Corrects the estimate by a fix that agrees with it; the second that doesn't starts it anew. */
function correctTracker(
  tracker: Tracker,
  fix: PositionFix,
  noise: Matrix,
  timeMs: number,
  isTooFast: boolean,
): boolean {
  if (!tracker.filter || !tracker.origin) return false;
  const measured = toLocalMetres(tracker.origin, fix.at);
  if (!isTooFast && innovationDistance(tracker.filter, measured, noise) <= FIX_GATE) {
    tracker.rejectedFixCount = 0;
    tracker.filter = update(tracker.filter, measured, noise);
    return true;
  }
  tracker.rejectedFixCount++;
  if (tracker.rejectedFixCount >= RESTART_AFTER_REJECTED_FIXES)
    restartTracker(tracker, fix, timeMs);
  return false;
}

function isFasterThanWalking(tracker: Tracker, fix: PositionFix, timeMs: number): boolean {
  if (!tracker.lastFixAt) return false;
  const seconds = (timeMs - tracker.lastFixTime) / 1000;
  const reach = MAX_WALKING_SPEED_METRES_PER_SECOND * seconds + SPEED_CHECK_SLACK_METRES;
  return distanceInMetres(tracker.lastFixAt, fix.at) > reach;
}

function restartTracker(tracker: Tracker, fix: PositionFix, timeMs: number): void {
  tracker.floorId = fix.floorId;
  tracker.origin = fix.at;
  tracker.filter = startFilter(0, 0, Math.max(MIN_WIFI_STD_DEV_METRES, fix.accuracy));
  tracker.lastTime = timeMs;
  tracker.candidateFloorId = null;
  tracker.candidateFloorCount = 0;
  tracker.rejectedFixCount = 0;
  tracker.lastFixAt = fix.at;
  tracker.lastFixTime = timeMs;
  tracker.isFloorOpen = false;
  keepWalkable(tracker);
}

function advanceTracker(tracker: Tracker, timeMs: number): void {
  const seconds = (timeMs - tracker.lastTime) / 1000;
  if (!tracker.filter || seconds <= 0) return;
  const noise = timeNoise(seconds, tracker.isPdrOn, isWalkingWithoutSteps(tracker, timeMs));
  tracker.filter = predict(tracker.filter, NO_MOVEMENT, noise);
  tracker.lastTime = timeMs;
}

function keepWalkable(tracker: Tracker): void {
  const {filter, origin, floorId, isOutdoors} = tracker;
  if (!filter || !origin || floorId === null || isOutdoors) return;
  const at = fromLocalMetres(origin, filterEast(filter), filterNorth(filter));
  const walkable = walkablePosition(floorId, at);
  if (walkable === at) return;
  tracker.filter = {mean: toLocalMetres(origin, walkable), covariance: filter.covariance};
}

export function toLocalMetres(origin: Position, at: Position): Vector {
  const [perLongitude, perLatitude] = metresPerDegreeAt(origin);
  return [(at[0] - origin[0]) * perLongitude, (at[1] - origin[1]) * perLatitude];
}

export function fromLocalMetres(origin: Position, east: number, north: number): Position {
  const [perLongitude, perLatitude] = metresPerDegreeAt(origin);
  return [origin[0] + east / perLongitude, origin[1] + north / perLatitude];
}
