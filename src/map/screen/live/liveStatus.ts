import {useStore} from 'zustand';
import {useShallow} from 'zustand/react/shallow';
import {gpsStatusPill} from '../../../positioning/gps/gpsHandoff';
import type {LivePosition} from '../../../positioning/livePosition';
import {
  hasLivePositionErrorNow,
  isLivePositionBusyNow,
  isReevaluatingShown,
  TRACKING_STATE,
  titleStatusPill,
} from '../../../positioning/livePositionState';
import type {ScanFailure} from '../../../positioning/scans/wifiScan';
import type {MapRules} from '../mapRules';
import {isOnGps, type MapScreenState} from '../mapScreenState';

export const PLACE_UNKNOWN_TEXT = 'Tap to find your position';

/** Without these no scan tells anything, however long live position looks for the user. */
const MISSING_TEXTS: Partial<Record<ScanFailure, string>> = {
  'no-permission': PLACE_UNKNOWN_TEXT,
  'wifi-off': 'Wi-Fi is off. Turn it on.',
  'location-off': 'Location is off. Turn it on.',
};

/** How live position is doing, for the parts of the screen that say so. */
export function useLiveStatus({screen, live}: MapRules) {
  const position = useStore(live.position);
  const isInsideDeadZone = useStore(live.deadZone.store, ({isInside}) => isInside);
  const shown = useStore(
    screen,
    useShallow(state => ({
      isLivePositionOn: state.isLivePositionOn,
      positioningMode: state.positioningMode,
      isUserPlaced: state.isUserPlaced,
      debugMode: state.debugMode,
      isWalkSimulated: state.isWalkSimulated,
      isWalkReevaluating: state.isWalkReevaluating,
    })),
  );
  return liveStatus(position, isInsideDeadZone, shown);
}

type ShownState = Pick<
  MapScreenState,
  | 'isLivePositionOn'
  | 'positioningMode'
  | 'isUserPlaced'
  | 'debugMode'
  | 'isWalkSimulated'
  | 'isWalkReevaluating'
>;

export function liveStatus(
  {liveState, scanFailure, isTrackLost, gpsState, isReevaluating}: LivePosition,
  isInsideDeadZone: boolean,
  screen: ShownState,
) {
  const {isLivePositionOn, isWalkSimulated} = screen;
  const shownState = isWalkSimulated ? TRACKING_STATE : liveState;
  const isRechecking = isReevaluating || screen.isWalkReevaluating;
  const isGpsMode = isOnGps(screen);
  const isSought = !isGpsMode && (liveState.phase !== 'tracking' || isTrackLost);
  const missingText = isSought && scanFailure ? MISSING_TEXTS[scanFailure] : undefined;
  const isHindered = isGpsMode ? gpsState === 'failed' : missingText !== undefined;
  // Steps lead on whoever was placed, until that is long ago and something is missing. From an old
  // place they lead only for a while.
  const isFollowed = screen.isUserPlaced
    ? !isHindered || !isTrackLost
    : !isHindered && !isTrackLost;
  const gpsPill = gpsStatusPill(gpsState);
  return {
    pill: missingText
      ? {text: missingText, isBusy: false, isError: true}
      : titleStatusPill(shownState, isInsideDeadZone, isRechecking, isGpsMode, gpsPill),
    isReevaluatingShown:
      (isLivePositionOn || isWalkSimulated) &&
      isReevaluatingShown(shownState, isRechecking, isGpsMode),
    /** Whether the user's place goes with them. */
    isFollowed: isLivePositionOn ? isFollowed : isWalkSimulated || screen.debugMode === 'tools',
    isBusy: isLivePositionBusyNow(liveState, isGpsMode, gpsState),
    hasError: isHindered || hasLivePositionErrorNow(liveState, isGpsMode, gpsState),
  };
}
