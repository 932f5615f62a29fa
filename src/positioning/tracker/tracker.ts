import {floorIdOf} from '../../building/floorIds';
import {
  distanceInMetres,
  fromLocalMetres,
  type Position,
  toLocalMetres,
} from '../../building/geometry';
import {CLEARLY_AWAY_METRES, type FloorChange} from '../../building/routes/floorChange';
import type {PositionFix} from '../positionFix';
import {
  type FloorChangeSteps,
  isClimbOver,
  isRideOver,
  NO_STEPS,
  withEndAhead,
  withStep,
} from './floorChangeSteps';
import {
  type FloorSigns,
  isFromBetweenFloors,
  isOnTheWay,
  isTakenToFloorOf,
  isTooEarly,
  NO_CANDIDATE,
  NO_FLOOR_SIGNS,
} from './floorSigns';
import {
  addVectors,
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
} from './kalmanFilter';
import {isNearStairsOrLift} from './stairsAndLifts';
import type {Step} from './stepDetector';
import {
  gpsNoise,
  HELD_STEP_NOISE,
  MIN_WIFI_STD_DEV_METRES,
  stepMovement,
  stepNoise,
  timeNoise,
  wifiNoise,
} from './trackerNoise';
import {walkablePosition} from './walkablePosition';

export const MAX_WALKING_SPEED_METRES_PER_SECOND = 2;
export const SPEED_CHECK_SLACK_METRES = 5;
export const RESTART_AFTER_REJECTED_FIXES = 2;
export const RECENT_STEP_MILLISECONDS = 2000;
/** About the 99.9 % point of the chi-square distribution with two degrees of freedom. */
export const FIX_GATE = 13.8;

/** Fuses steps, Wi-Fi fixes and satellite fixes; the operations below change it in place. */
export type Tracker = FloorSigns & {
  /** Step detection feeds this tracker. */
  isPdrOn: boolean;
  floorId: string | null;
  /** The filter counts its metres from here. */
  origin: Position | null;
  filter: FilterState | null;
  /** The time, in ms, up to which the filter has been advanced. */
  lastTime: number;
  rejectedFixCount: number;
  /** The last accepted Wi-Fi fix, the base of the speed check. */
  lastFixAt: Position | null;
  lastFixTime: number;
  /**
   * Satellites placed the user last. Until a Wi-Fi fix decides floor and place again, estimates
   * aren't held inside the building.
   */
  isOutdoors: boolean;
  isMoving: boolean;
  floorChangeSteps: FloorChangeSteps;
  /** The latest scan that said anything about the floor named none that is mapped. */
  isBetweenFloors: boolean;
  /** Has seen the end of the stairs before the user can be there. */
  earlyFix: PositionFix | null;
  lastStepTime: number | null;
};

export function newTracker(isPdrOn: boolean): Tracker {
  return {
    ...NO_FLOOR_SIGNS,
    isPdrOn,
    floorId: null,
    origin: null,
    filter: null,
    lastTime: 0,
    rejectedFixCount: 0,
    lastFixAt: null,
    lastFixTime: 0,
    isOutdoors: false,
    isMoving: false,
    floorChangeSteps: NO_STEPS,
    isBetweenFloors: false,
    earlyFix: null,
    lastStepTime: null,
  };
}

export function trackStep(tracker: Tracker, step: Step): PositionFix | null {
  if (!tracker.filter) return null;
  if (tracker.earlyFix) applyWifiFix(tracker, tracker.earlyFix, step.time);
  advanceTracker(tracker, step.time);
  tracker.lastStepTime = step.time;
  tracker.floorChangeSteps = withStep(tracker.floorChangeSteps, step);
  tracker.filter = tracker.floorChange
    ? predict(tracker.filter, NO_MOVEMENT, HELD_STEP_NOISE)
    : predict(tracker.filter, stepMovement(step), stepNoise(step));
  endClimb(tracker);
  keepWalkable(tracker);
  tracker.hasPassedStairsOrLift ||= isAtStairsOrLift(tracker);
  return trackerEstimate(tracker, step.time);
}

export function trackWifiFix(
  tracker: Tracker,
  fix: PositionFix,
  timeMs: number,
): PositionFix | null {
  if (fix.floorId !== null) {
    tracker.isBetweenFloors = false;
    applyWifiFix(tracker, fix, timeMs);
    if (fix.floorId === tracker.floorId) tracker.hasPassedStairsOrLift = isAtStairsOrLift(tracker);
  }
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

export function changeTrackerFloor(
  tracker: Tracker,
  floorChange: FloorChange | null,
  timeMs: number,
): void {
  tracker.floorChange = floorChange;
  tracker.floorChangeTime = timeMs;
  // They may stand at the lift already.
  tracker.floorChangeSteps = {...NO_STEPS, lastStepTime: tracker.lastStepTime};
  const at = trackerEstimate(tracker, timeMs)?.at;
  // Steps aside would soon seem to lead away from stairs that the user is still on. Far from them,
  // one scan that heard nothing says little.
  if (floorChange && at && distanceInMetres(at, floorChange.at) <= CLEARLY_AWAY_METRES)
    moveTracker(tracker, floorChange.at);
}

/** No mapped floor is heard, so the user can't be at the end of their stairs yet. */
export function noteBetweenFloors(tracker: Tracker, timeMs: number): void {
  tracker.floorChangeTime = timeMs;
  tracker.isBetweenFloors = true;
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
  tracker.earlyFix = isTooEarly(tracker, fix, timeMs) ? fix : null;
  if (tracker.earlyFix) return;
  if (!tracker.filter || tracker.isOutdoors) {
    tracker.isOutdoors = false;
    restartTracker(tracker, fix, timeMs);
    return;
  }
  if (isFromBetweenFloors(tracker, fix)) return;
  if (tracker.floorChange && isOnTheWay(tracker, fix)) {
    const {floorChangeSteps, floorChange} = tracker;
    tracker.floorChangeTime = timeMs;
    tracker.floorChangeSteps = withEndAhead(floorChangeSteps, floorChange.heightMetres);
  }
  if (fix.floorId !== tracker.floorId) {
    if (!isTakenToFloorOf(tracker, fix)) return;
    if (!tracker.hasPassedStairsOrLift) {
      restartTracker(tracker, fix, timeMs);
      return;
    }
    // Stairs and lifts lead straight up and down, so the place is still about right. One scan
    // alone would often be far off.
    tracker.floorId = fix.floorId;
    tracker.lastFixAt = null;
    walkOutOfLift(tracker);
    keepWalkable(tracker);
  }
  tracker.isFloorOpen = false;
  Object.assign(tracker, NO_CANDIDATE);
  advanceTracker(tracker, timeMs);
  const isTooFast = isFasterThanWalking(tracker, fix, timeMs);
  const isAccepted = correctTracker(tracker, fix, wifiNoise(fix.accuracy), timeMs, isTooFast);
  if (!isAccepted) return;
  tracker.lastFixAt = fix.at;
  tracker.lastFixTime = timeMs;
  keepWalkable(tracker);
}

/** The next scan may be half a minute away when the user comes off the stairs. */
function endClimb(tracker: Tracker): void {
  const {floorChange, floorChangeSteps, isBetweenFloors} = tracker;
  if (floorChange?.kind !== 'stairs' || isBetweenFloors) return;
  if (!isClimbOver(floorChangeSteps, floorChange)) return;
  tracker.floorId = floorIdOf(floorChange.toLevel);
  // What earlier fixes said of the floor left behind no longer counts.
  tracker.lastFixAt = null;
  tracker.rejectedFixCount = 0;
  Object.assign(tracker, NO_CANDIDATE);
  // They may have paced before the stairs, so the next fix decides.
  tracker.isFloorOpen = true;
}

/** Steps were held in the lift; those that led away from it count on the new floor. */
function walkOutOfLift(tracker: Tracker): void {
  const {floorChange, floorChangeSteps, filter, origin} = tracker;
  if (floorChange?.kind !== 'lift' || !isRideOver(floorChangeSteps) || !filter || !origin) return;
  const mean = addVectors(toLocalMetres(origin, floorChange.at), floorChangeSteps.movement);
  tracker.filter = {mean, covariance: filter.covariance};
}

function isAtStairsOrLift({floorChange, filter, origin, floorId}: Tracker): boolean {
  if (floorChange) return true;
  if (!filter || !origin) return false;
  const at = fromLocalMetres(origin, filterEast(filter), filterNorth(filter));
  return isNearStairsOrLift(at, floorId);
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
  Object.assign(tracker, NO_CANDIDATE);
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
  if (walkable !== at) moveTracker(tracker, walkable);
}

/** Leaves the doubt as it is. */
function moveTracker(tracker: Tracker, at: Position): void {
  const {filter, origin} = tracker;
  if (filter && origin)
    tracker.filter = {mean: toLocalMetres(origin, at), covariance: filter.covariance};
}
