/*
 * Keeps the progress of live Wi-Fi positioning and derives the title text and the busy and error
 * flags from it. A run begins with startState; scanOutcome then classifies a scan and
 * nextLiveState folds that outcome into the previous state, counting misses until the run fails.
 * The functions that take isGpsMode ignore the Wi-Fi phase while it is set. Nothing is stored
 * here, so the caller has to keep the returned state and pass it back in.
 */
import type {GpsState} from './gps/gpsHandoff';
import {MIN_SHARED_ACCESS_POINTS} from './radio-map/signalDistance';

/** What Wi-Fi positioning is doing right now. */
export type LivePhase = 'off' | 'checking-maps' | 'finding' | 'tracking' | 'failed';
export type LiveState = {
  phase: LivePhase;
  /** Scans in a row that gave no position. */
  missCount: number;
  /** Why positioning failed; empty in every other phase. */
  errorText: string;
};
export type ScanOutcome = 'fix' | 'too-few-access-points' | 'no-match';
export type StatusPill = {text: string; isBusy: boolean; isError: boolean};

export const MISSES_BEFORE_FAILED = 4;

export const TOO_FEW_ACCESS_POINTS_TEXT = 'Too few access points. Loosen the signal cutoff.';
export const NO_MATCH_TEXT = "This spot doesn't match the radio map";
export const NO_RADIO_MAP_TEXT = 'No radio map on this phone yet';
export const NO_DOWNLOAD_TEXT = 'Could not download a radio map. Check the connection.';
export const WEAK_WIFI_TEXT = 'Weak Wi-Fi here. Your position may drift.';
export const REEVALUATING_TEXT = 'Rechecking position';
export const CHECKING_MAPS_TEXT = 'Checking maps';
export const FINDING_POSITION_TEXT = 'Finding position';

export const OFF_STATE: LiveState = {phase: 'off', missCount: 0, errorText: ''};
/**
 * Shared by reference: nextLiveState returns this very object after a fix, so changing a field in
 * place would alter later fixes too.
 */
export const TRACKING_STATE: LiveState = {phase: 'tracking', missCount: 0, errorText: ''};

export function startState(isCheckingMaps: boolean): LiveState {
  return {phase: isCheckingMaps ? 'checking-maps' : 'finding', missCount: 0, errorText: ''};
}

export function failedState(errorText: string): LiveState {
  return {phase: 'failed', missCount: 0, errorText};
}

/**
 * A tracked fix wins whatever the count. Without one the count only picks the reason: with a
 * minimum of 3, keeping 2 is too few and keeping 3 is no match.
 */
export function scanOutcome(keptCount: number, hasTrackedFix: boolean): ScanOutcome {
  if (hasTrackedFix) return 'fix';
  return keptCount < MIN_SHARED_ACCESS_POINTS ? 'too-few-access-points' : 'no-match';
}

export function nextLiveState(state: LiveState, outcome: ScanOutcome): LiveState {
  if (outcome === 'fix') return TRACKING_STATE;
  const missCount = state.missCount + 1;
  // Misses 1 to 3 keep the phase, so tracking survives short gaps. A state from failedState counts
  // from 0, so its own text also stays for three more misses.
  if (missCount < MISSES_BEFORE_FAILED) return {...state, missCount};
  const errorText =
    outcome === 'too-few-access-points' ? TOO_FEW_ACCESS_POINTS_TEXT : NO_MATCH_TEXT;
  return {phase: 'failed', missCount, errorText};
}

export function liveStatusText(state: LiveState): string {
  if (state.phase === 'checking-maps') return CHECKING_MAPS_TEXT;
  if (state.phase === 'finding') return FINDING_POSITION_TEXT;
  return state.phase === 'failed' ? state.errorText : '';
}

/**
 * The order is the priority: satellites, then weak Wi-Fi, then a recheck, then the plain phase.
 */
export function titleStatusPill(
  state: LiveState,
  isInsideDeadZone: boolean,
  isReevaluating: boolean,
  isGpsMode: boolean,
  gpsPill: StatusPill,
): StatusPill {
  if (isGpsMode) return gpsPill;
  if (isInsideDeadZone) return {text: WEAK_WIFI_TEXT, isBusy: false, isError: false};
  if (isReevaluatingShown(state, isReevaluating, isGpsMode))
    return {text: REEVALUATING_TEXT, isBusy: true, isError: false};
  return {
    text: liveStatusText(state),
    isBusy: isSearching(state),
    isError: state.phase === 'failed',
  };
}

export function isReevaluatingShown(
  state: LiveState,
  isReevaluating: boolean,
  isGpsMode: boolean,
): boolean {
  return !isGpsMode && state.phase === 'tracking' && isReevaluating;
}

export function isLivePositionBusyNow(
  state: LiveState,
  isGpsMode: boolean,
  gpsState: GpsState,
): boolean {
  // In GPS mode "off" counts as busy too, unlike the Wi-Fi phase of that name.
  return isGpsMode ? gpsState === 'off' || gpsState === 'finding' : isSearching(state);
}

export function hasLivePositionErrorNow(
  state: LiveState,
  isGpsMode: boolean,
  gpsState: GpsState,
): boolean {
  return isGpsMode ? gpsState === 'failed' : state.phase === 'failed';
}

const isSearching = ({phase}: LiveState) => phase === 'checking-maps' || phase === 'finding';
