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
import type {MapRules} from '../mapRules';
import {isOnGps, type MapScreenState} from '../mapScreenState';

const WIFI_OFF_STATUS = {text: 'Wi-Fi is off. Turn it on.', isBusy: false, isError: true};

/** How live position is doing, for the parts of the screen that say so. */
export function useLiveStatus({screen, live}: MapRules) {
  const position = useStore(live.position);
  const isInsideDeadZone = useStore(live.deadZone.store, ({isInside}) => isInside);
  const shown = useStore(
    screen,
    useShallow(state => ({
      isLivePositionOn: state.isLivePositionOn,
      positioningMode: state.positioningMode,
      isWifiOff: state.isWifiOff,
      isWalkSimulated: state.isWalkSimulated,
      isWalkReevaluating: state.isWalkReevaluating,
    })),
  );
  return liveStatus(position, isInsideDeadZone, shown);
}

type ShownState = Pick<
  MapScreenState,
  'isLivePositionOn' | 'positioningMode' | 'isWifiOff' | 'isWalkSimulated' | 'isWalkReevaluating'
>;

function liveStatus(
  {liveState, gpsState, isReevaluating}: LivePosition,
  isInsideDeadZone: boolean,
  screen: ShownState,
) {
  const {isLivePositionOn, isWalkSimulated} = screen;
  const shownState = isWalkSimulated ? TRACKING_STATE : liveState;
  const isRechecking = isReevaluating || screen.isWalkReevaluating;
  const isGpsMode = isOnGps(screen);
  const isWifiMissed = screen.isWifiOff && !isGpsMode;
  const gpsPill = gpsStatusPill(gpsState);
  return {
    pill: isWifiMissed
      ? WIFI_OFF_STATUS
      : titleStatusPill(shownState, isInsideDeadZone, isRechecking, isGpsMode, gpsPill),
    isReevaluatingShown:
      (isLivePositionOn || isWalkSimulated) &&
      isReevaluatingShown(shownState, isRechecking, isGpsMode),
    isBusy: isLivePositionBusyNow(liveState, isGpsMode, gpsState),
    hasError: isWifiMissed || hasLivePositionErrorNow(liveState, isGpsMode, gpsState),
  };
}
