import {isBuildingFloor} from '../../building/floorIds';
import type {StatusPill} from '../livePositionState';
import type {PositionFix} from '../positionFix';

/** The positioning source: the user's saved choice as well as the one in use. */
export type PositioningMode = 'wifi' | 'gps';
/** Why GPS runs: the user chose it, or an exit of the building started it. */
export type GpsReason = 'manual' | 'handoff';
export type GpsState = 'off' | 'finding' | 'weak' | 'tracking' | 'outside' | 'failed';
export type GpsChoiceAction = 'start' | 'claim' | 'stop' | 'none';

export const GPS_WEAK_ACCURACY_METRES = 30;
export const CONFIDENT_FIXES_TO_RETURN = 3;

export const POSITIONING_CHOICES: {value: PositioningMode; label: string}[] = [
  {value: 'wifi', label: 'Wi-Fi'},
  {value: 'gps', label: 'GPS'},
];

export const FINDING_GPS_TEXT = 'Finding GPS';
export const WEAK_GPS_TEXT = 'GPS signal weak';
export const GPS_FAILED_TEXT = 'Turn on Location to keep tracking';
export const GPS_OUTSIDE_TEXT = 'GPS position is outside campus';

const GPS_PILLS: Record<GpsState, StatusPill> = {
  off: {text: '', isBusy: false, isError: false},
  finding: {text: FINDING_GPS_TEXT, isBusy: true, isError: false},
  weak: {text: WEAK_GPS_TEXT, isBusy: false, isError: false},
  tracking: {text: '', isBusy: false, isError: false},
  outside: {text: GPS_OUTSIDE_TEXT, isBusy: true, isError: false},
  failed: {text: GPS_FAILED_TEXT, isBusy: false, isError: true},
};

export const gpsStatusPill = (state: GpsState): StatusPill => GPS_PILLS[state];

export function gpsStateAfterFix(accuracy: number): 'weak' | 'tracking' {
  return accuracy > GPS_WEAK_ACCURACY_METRES ? 'weak' : 'tracking';
}

export function savedPositioningChoice(value: string | undefined): PositioningMode {
  return value === 'gps' ? 'gps' : 'wifi';
}

export function isGpsHandoffAllowed(isEmergencyRoute: boolean, isHandoffTested: boolean): boolean {
  return isEmergencyRoute || isHandoffTested;
}

export function nextPositioningMode(
  mode: PositioningMode,
  isHandoffAllowed: boolean,
  isAtExit: boolean,
): PositioningMode {
  return isHandoffAllowed && (mode === 'gps' || isAtExit) ? 'gps' : 'wifi';
}

export function positioningModeFor(
  choice: PositioningMode,
  isLivePositionOn: boolean,
  mode: PositioningMode,
  isHandoffAllowed: boolean,
  isAtExit: boolean,
): PositioningMode {
  if (!isLivePositionOn) return 'wifi';
  return choice === 'gps' ? 'gps' : nextPositioningMode(mode, isHandoffAllowed, isAtExit);
}

/** What a change of the user's choice does to the source in use. */
export function gpsChoiceAction(
  choice: PositioningMode,
  isLivePositionOn: boolean,
  mode: PositioningMode,
  reason: GpsReason | null,
): GpsChoiceAction {
  if (!isLivePositionOn) return 'none';
  if (choice === 'gps') {
    if (mode === 'wifi') return 'start';
    return reason === 'handoff' ? 'claim' : 'none';
  }
  return mode === 'gps' && reason === 'manual' ? 'stop' : 'none';
}

/** A hand-off starts once per approach: it arms again only away from every exit. */
export function handoffArming(isArmed: boolean, isAtExit: boolean) {
  return {isArmed: isArmed || !isAtExit, isHandoffStarted: isArmed && isAtExit};
}

export function isConfidentWifiFix(fix: PositionFix | null): fix is PositionFix {
  return fix !== null && fix.floorId !== null && isBuildingFloor(fix.floorId);
}

export function confidentFixStreak(
  streak: number,
  isConfident: boolean,
  reason: GpsReason | null,
): number {
  return reason === 'handoff' && isConfident ? streak + 1 : 0;
}

export const isBackInside = (streak: number) => streak >= CONFIDENT_FIXES_TO_RETURN;

export function isGpsEndedWhenHandoffEnds(
  mode: PositioningMode,
  reason: GpsReason | null,
  isHandoffAllowed: boolean,
): boolean {
  return mode === 'gps' && reason === 'handoff' && !isHandoffAllowed;
}
