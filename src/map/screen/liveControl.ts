import {levelOfFloorId} from '../../building/floorIds';
import {toast} from '../../platform/system/toast';
import type {GpsReason, PositioningMode} from '../../positioning/gps/gpsHandoff';
import {saveLastKnownPosition} from '../../positioning/lastKnownPosition';
import type {PositionFix} from '../../positioning/positionFix';
import type {CameraControl} from './cameraControl';
import {
  BACK_ON_WIFI_TEXT,
  gpsSheetOpenAfterModeChange,
  isBackOnWifiToastShown,
} from './live/gpsSheetRules';
import {liveConsentAction, savedLiveConsent, saveLiveConsent} from './live/liveConsent';
import {floorAfterLiveFix} from './mapScreenRules';
import {isEmergencyRouting, isRouting, type MapScreenParts} from './mapScreenState';

/** What live position, real or replayed, does to the user's place and to the floor on screen. */
export function createLiveControl(
  {screen, route, surroundings}: MapScreenParts,
  camera: CameraControl,
) {
  function turnOn() {
    if (screen.getState().isLivePositionOn) return;
    screen.setState({hasLiveFix: false, isLivePositionOn: true});
  }

  function showFloor(level: number | null) {
    if (level === null || level === screen.getState().selectedLevel) return;
    screen.setState({selectedLevel: level});
    camera.moveToChangedFloor(level);
  }

  /** Places the user and says on which level. */
  function place({at, floorId}: PositionFix): number {
    const {userLevel, placeUser} = route.getState();
    const level = floorId === null ? userLevel : levelOfFloorId(floorId);
    placeUser(at, level);
    return level;
  }

  function handleFix(fix: PositionFix) {
    const {userLevel} = route.getState();
    const {selectedLevel, hasLiveFix} = screen.getState();
    const isOutdoors = fix.source === 'gnss';
    if (isOutdoors !== route.getState().isOutdoors) route.getState().setIsOutdoors(isOutdoors);
    const level = place(fix);
    saveLastKnownPosition(fix);
    screen.setState({hasLiveFix: true});
    const isRoutingNow = isRouting(route.getState());
    showFloor(floorAfterLiveFix(level, userLevel, selectedLevel, !hasLiveFix, isRoutingNow));
  }

  function handlePositioningMode(mode: PositioningMode, reason: GpsReason, isAnnounced: boolean) {
    const {positioningMode, isLivePositionOn, isGpsSheetOpen} = screen.getState();
    const isHandoffAllowed =
      isEmergencyRouting(route.getState()) || surroundings.settings().isGpsHandoffTested;
    const change = [positioningMode, mode] as const;
    if (
      isBackOnWifiToastShown(...change, isLivePositionOn, isHandoffAllowed, reason, isAnnounced)
    ) {
      toast.short(BACK_ON_WIFI_TEXT);
    }
    screen.setState({
      isGpsSheetOpen: gpsSheetOpenAfterModeChange(...change, reason, isGpsSheetOpen),
      positioningMode: mode,
    });
    // The way back inside is known by the first position there, not by GPS having been switched off.
    if (mode === 'gps') route.getState().setIsOutdoors(true);
  }

  /** On a route the user stays where they were last seen: the way from there is still right. */
  function putUserBack() {
    if (!isRouting(route.getState())) route.getState().resetUser();
  }

  return {
    turnOn,
    turnOff() {
      screen.setState({isLivePositionOn: false});
      putUserBack();
    },
    putUserBack,
    handleFix,
    handleSimulatedFix: (fix: PositionFix) => showFloor(place(fix)),
    handlePositioningMode,

    /** Starts live position for those who once allowed it, and asks those who never answered. */
    offer(isPermissionGranted: boolean, isRouteAtOnce: boolean) {
      const action = liveConsentAction(savedLiveConsent(), isRouteAtOnce, isPermissionGranted);
      if (action === 'auto-start') turnOn();
      if (action === 'show-sheet') screen.setState({isLiveConsentSheetOpen: true});
    },
    handleAllowConsent() {
      saveLiveConsent('allowed');
      screen.setState({isLiveConsentSheetOpen: false});
      turnOn();
    },
    handleDeclineConsent() {
      saveLiveConsent('declined');
      screen.setState({isLiveConsentSheetOpen: false});
    },
  };
}
