import {floorIdOf} from '../../building/floorIds';
import type {FloorChange} from '../../building/routes/floorChange';
import type {PositionFix} from '../positionFix';

/** What tells, beside the latest Wi-Fi fix, which floor the user is on. */
export type FloorSigns = {
  /** Another floor that the latest Wi-Fi fixes reported, and how many in a row. */
  candidateFloorId: string | null;
  candidateFloorCount: number;
  /** How many of them, up to the latest, were clear without a break. */
  clearCandidateCount: number;
  /** Whether the estimate has been near stairs or a lift since the last fix on its own floor. */
  hasPassedStairsOrLift: boolean;
  /** The next Wi-Fi fix may move the tracker to another floor at once. */
  isFloorOpen: boolean;
  /** On the stairs or in the lift of their route, where steps lead nowhere on this floor. */
  floorChange: FloorChange | null;
  /** When the user was last known to be on a floor before its end, or between floors. */
  floorChangeTime: number;
};

export const FLOOR_CHANGE_SCAN_COUNT = 5;
const CLEAR_FLOOR_CHANGE_SCAN_COUNT = 2;
/** A fix that names its floor so clearly leaves little doubt about it. */
const CLEAR_FLOOR_SHARE = 0.7;
/** Enough for the floor to which stairs or a lift are taking the user; less says nothing there. */
const LEAST_FLOOR_SHARE = 0.5;
const HIGHEST_STOREY_METRES = 6;
const FASTEST_CLIMB_METRES_PER_SECOND = 0.5;

export const NO_CANDIDATE = {
  candidateFloorId: null,
  candidateFloorCount: 0,
  clearCandidateCount: 0,
};

export const NO_FLOOR_SIGNS: FloorSigns = {
  ...NO_CANDIDATE,
  hasPassedStairsOrLift: false,
  isFloorOpen: false,
  floorChange: null,
  floorChangeTime: 0,
};

/** Whether the fix, after those before it, has taken the user to its floor, which isn't theirs. */
export function isTakenToFloorOf(signs: FloorSigns, fix: PositionFix): boolean {
  countCandidate(signs, fix);
  // One scan through a ceiling must not lift the user a floor, unless they could have climbed it.
  const clearCount = signs.hasPassedStairsOrLift ? 1 : CLEAR_FLOOR_CHANGE_SCAN_COUNT;
  return (
    signs.isFloorOpen ||
    signs.clearCandidateCount >= clearCount ||
    signs.candidateFloorCount >= FLOOR_CHANGE_SCAN_COUNT
  );
}

/** Through an open stairwell the next floor is heard from the first steps on. */
export function isTooEarly(
  {floorChange, floorChangeTime}: FloorSigns,
  fix: PositionFix,
  timeMs: number,
): boolean {
  if (floorChange?.kind !== 'stairs' || !isAtEnd(floorChange, fix)) return false;
  const metres = Math.min(floorChange.heightMetres, HIGHEST_STOREY_METRES);
  return Math.abs(timeMs - floorChangeTime) < (1000 * metres) / FASTEST_CLIMB_METRES_PER_SECOND;
}

/** Between floors a scan may resemble a faraway place of the floor above or below. */
export const isFromBetweenFloors = ({floorChange}: FloorSigns, {floorShare = 0}: PositionFix) =>
  floorChange !== null && floorShare < LEAST_FLOOR_SHARE;

/** Whether the fix shows a floor that the stairs or the lift pass before their end. */
export const isOnTheWay = ({floorChange}: FloorSigns, fix: PositionFix) =>
  floorChange !== null && !isAtEnd(floorChange, fix);

function countCandidate(signs: FloorSigns, fix: PositionFix): void {
  if (fix.floorId !== signs.candidateFloorId) Object.assign(signs, NO_CANDIDATE);
  signs.candidateFloorId = fix.floorId;
  signs.candidateFloorCount++;
  signs.clearCandidateCount = isFloorClear(signs, fix) ? signs.clearCandidateCount + 1 : 0;
}

function isFloorClear({floorChange}: FloorSigns, fix: PositionFix): boolean {
  const isExpected = floorChange !== null && isAtEnd(floorChange, fix);
  return (fix.floorShare ?? 0) >= (isExpected ? LEAST_FLOOR_SHARE : CLEAR_FLOOR_SHARE);
}

const isAtEnd = ({toLevel}: FloorChange, {floorId}: PositionFix) => floorId === floorIdOf(toLevel);
