import {MIN_SHARED_ACCESS_POINTS} from './radio-map/signalDistance';

/** Whether the user is where Wi-Fi is too weak to place them; the entry's facts stay till they leave. */
export type DeadZoneState = {
  isInside: boolean;
  weakScanCount: number;
  goodScanCount: number;
  enteredAt: string | null;
  floorId: string | null;
  isNearStairsOrLift: boolean;
  isSimulated: boolean;
};
export type DeadZoneScan = {
  isWeak: boolean;
  /** ISO-8601. */
  time: string;
  floorId: string;
  isNearStairsOrLift: boolean;
  isSimulated: boolean;
};
export type DeadZoneVisit = {
  floorId: string;
  enteredAt: string;
  exitedAt: string;
  isNearStairsOrLift: boolean;
};
export type DeadZoneStep = {
  state: DeadZoneState;
  /** This scan entered a dead zone. */
  hasEntered: boolean;
  finishedVisit: DeadZoneVisit | null;
};

export const WEAK_SCANS_TO_ENTER = 2;
export const GOOD_SCANS_TO_LEAVE = 2;

export const OUTSIDE_DEAD_ZONE: DeadZoneState = {
  isInside: false,
  weakScanCount: 0,
  goodScanCount: 0,
  enteredAt: null,
  floorId: null,
  isNearStairsOrLift: false,
  isSimulated: false,
};

export const isWeakScan = (accessPointCount: number) => accessPointCount < MIN_SHARED_ACCESS_POINTS;

export function nextDeadZone(state: DeadZoneState, scan: DeadZoneScan): DeadZoneStep {
  return state.isInside ? stepInside(state, scan) : stepOutside(state, scan);
}

function stepOutside(state: DeadZoneState, scan: DeadZoneScan): DeadZoneStep {
  if (!scan.isWeak) return unremarkable(OUTSIDE_DEAD_ZONE);
  const weakScanCount = state.weakScanCount + 1;
  if (weakScanCount < WEAK_SCANS_TO_ENTER)
    return unremarkable({...OUTSIDE_DEAD_ZONE, weakScanCount});
  const {time: enteredAt, floorId, isNearStairsOrLift, isSimulated} = scan;
  return {
    state: {
      isInside: true,
      weakScanCount,
      goodScanCount: 0,
      enteredAt,
      floorId,
      isNearStairsOrLift,
      isSimulated,
    },
    hasEntered: true,
    finishedVisit: null,
  };
}

function stepInside(state: DeadZoneState, scan: DeadZoneScan): DeadZoneStep {
  const goodScanCount = scan.isWeak ? 0 : state.goodScanCount + 1;
  if (goodScanCount < GOOD_SCANS_TO_LEAVE) return unremarkable({...state, goodScanCount});
  return {...unremarkable(OUTSIDE_DEAD_ZONE), finishedVisit: visitOf(state, scan.time)};
}

function visitOf(state: DeadZoneState, exitedAt: string): DeadZoneVisit | null {
  const {floorId, enteredAt, isNearStairsOrLift, isSimulated} = state;
  if (isSimulated || floorId === null || enteredAt === null) return null;
  return {floorId, enteredAt, exitedAt, isNearStairsOrLift};
}

const unremarkable = (state: DeadZoneState): DeadZoneStep => ({
  state,
  hasEntered: false,
  finishedVisit: null,
});
