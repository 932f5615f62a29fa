import {systemSettings} from '../../platform/system/systemSettings';
import {toast} from '../../platform/system/toast';
import {gpsStatusPill} from '../../positioning/gps/gpsHandoff';
import {
  hasLivePositionErrorNow,
  isLivePositionBusyNow,
  isReevaluatingShown,
  TRACKING_STATE,
  titleStatusPill,
} from '../../positioning/livePositionState';
import type {PositionFix} from '../../positioning/positionFix';
import type {ScanCleanup} from '../../positioning/scans/liveScanCleanup';
import {useDeadZone} from '../../positioning/useDeadZone';
import {useLivePosition} from '../../positioning/useLivePosition';
import {isDotResetOnDebugModeChange} from '../controls/mapControlRules';
import {useSimulatedWeakWifi} from '../controls/options/useSimulatedWeakWifi';
import {usePositioningSettings} from '../settings/usePositioningSettings';
import {useSimulatedWalk} from '../simulated-walk/useSimulatedWalk';
import {isUserDotShown} from './mapScreenRules';
import {isEmergencyRouting} from './mapScreenState';
import type {DebugMode} from './types';
import {useIsWifiOff} from './useIsWifiOff';
import type {MapScreenBase} from './useMapScreen';

const WIFI_OFF_STATUS = {text: 'Wi-Fi is off. Turn it on.', isBusy: false, isError: true};

export type MapLivePosition = ReturnType<typeof useMapLivePosition>;

/** Runs live position for the map, and says how it is doing. */
export function useMapLivePosition({rules, screen, route, settings, debug}: MapScreenBase) {
  const {isLivePositionOn, positioningMode, hasLiveFix, liveRestartCount} = screen;
  const positioning = usePositioningSettings(isLivePositionOn);
  const {deadZone, addScan, stopReal} = useDeadZone();

  function handleFix(fix: PositionFix) {
    rules.live.handleFix(fix);
    positioning.setAccuracyMetres(fix.accuracy);
  }

  function handleSimulatedFix(fix: PositionFix) {
    rules.live.handleSimulatedFix(fix);
    positioning.setAccuracyMetres(fix.accuracy);
  }

  const {liveState, isScanning, gpsState, isReevaluating, stepCounts} = useLivePosition(
    isLivePositionOn,
    liveRestartCount,
    isEmergencyRouting(route),
    debug.isGpsHandoffTested,
    settings.positioningChoice,
    handleFix,
    positioning.handleScanCleaned,
    positioning.handleHeading,
    addScan,
    stopReal,
    rules.live.handlePositioningMode,
  );
  useSimulatedWeakWifi(
    debug.isWeakWifiSimulated,
    route.userPosition,
    `ORV-${route.userLevel}`,
    deadZone,
    addScan,
  );

  const {isWalkSimulated} = debug;
  const walk = useSimulatedWalk(isWalkSimulated, handleSimulatedFix, debug.stopWalkSimulation);
  const shownState = isWalkSimulated ? TRACKING_STATE : liveState;
  const isRechecking = isReevaluating || walk.isReevaluating;

  const isOnGps = isLivePositionOn && positioningMode === 'gps';
  const isWifiMissed = useIsWifiOff(!isOnGps && shownState.phase === 'finding');
  const statusPill = isWifiMissed
    ? WIFI_OFF_STATUS
    : titleStatusPill(
        shownState,
        deadZone.isInside,
        isRechecking,
        isOnGps,
        gpsStatusPill(gpsState),
      );

  function handleToggleLivePosition() {
    if (!isLivePositionOn) return rules.live.turnOn();
    rules.live.turnOff();
    positioning.clearLiveResults();
  }

  function handleApplySettings(cleanup: ScanCleanup) {
    positioning.handleApply(cleanup);
    positioning.setIsSheetOpen(false);
    if (!isLivePositionOn) return toast.short('Settings saved');
    rules.screen.setState({liveRestartCount: liveRestartCount + 1});
    toast.short('Live position restarted with the new settings');
  }

  function handleSelectDebugMode(mode: DebugMode) {
    if (isDotResetOnDebugModeChange(debug.debugMode, mode, isLivePositionOn)) {
      rules.live.putUserBack();
    }
    debug.selectDebugMode(mode);
  }

  function handleToggleWalkSimulation() {
    if (isWalkSimulated) rules.live.putUserBack();
    else if (isLivePositionOn) {
      rules.screen.setState({isLivePositionOn: false});
      positioning.clearLiveResults();
    }
    debug.handleToggleWalkSimulation();
  }

  return {
    positioning,
    phase: liveState.phase,
    isScanning,
    stepCounts,
    gpsState,
    isOnGps,
    statusPill,
    isReevaluatingShown:
      (isLivePositionOn || isWalkSimulated) &&
      isReevaluatingShown(shownState, isRechecking, isOnGps),
    isBusy: isLivePositionBusyNow(liveState, isOnGps, gpsState),
    hasError: isWifiMissed || hasLivePositionErrorNow(liveState, isOnGps, gpsState),
    isDotShown: isUserDotShown(isLivePositionOn, hasLiveFix),
    handleToggleLivePosition,
    handleApplySettings,
    handleSelectDebugMode,
    handleToggleWalkSimulation,
    handleStatusPillTap() {
      if (isOnGps) systemSettings.openLocationSettings();
      else if (isWifiMissed) systemSettings.openWifiSettings();
      else positioning.setIsSheetOpen(true);
    },
  };
}
