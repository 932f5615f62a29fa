import {storage} from '../../../base/stores';
import {levelOfFloorId} from '../../../building/floorIds';
import type {RouteState} from '../../../building/routes/routeState';
import {systemSettings} from '../../../platform/system/systemSettings';
import {toast} from '../../../platform/system/toast';
import {
  type GpsReason,
  isGpsHandoffAllowed,
  type PositioningMode,
  savedPositioningChoice,
} from '../../../positioning/gps/gpsHandoff';
import {saveLastKnownPosition} from '../../../positioning/lastKnownPosition';
import {createLivePositionLoop} from '../../../positioning/livePositionLoop';
import type {PositionFix} from '../../../positioning/positionFix';
import type {ScanCleanup} from '../../../positioning/scans/liveScanCleanup';
import {headingDifference} from '../../../positioning/tracker/headings';
import {POSITIONING_CHOICE_KEY} from '../../settings/mapSettings';
import type {CameraControl} from '../camera/cameraControl';
import {floorAfterLiveFix} from '../mapScreenRules';
import {
  isEmergencyRouting,
  isOnGps,
  isPreviewShown,
  isRouting,
  type MapScreenParts,
} from '../mapScreenState';
import {
  BACK_ON_WIFI_TEXT,
  gpsSheetOpenAfterModeChange,
  isBackOnWifiToastShown,
} from './gpsSheetRules';
import {createPositioningControl} from './positioningControl';

export type LiveControl = ReturnType<typeof createLiveControl>;

/** A compass trembles; smaller turns than this don't show. */
const HEADING_STEP_DEGREES = 5;

/** Runs live position for the map: from each fix to the user's place and the floor on screen. */
export function createLiveControl({screen, route}: MapScreenParts, camera: CameraControl) {
  const positioning = createPositioningControl(screen);
  const loop = createLivePositionLoop({
    onFix: handleFix,
    onRecall: handleRecall,
    onFloorLost: handleFloorLost,
    onScanCleaned: positioning.handleScanCleaned,
    onHeading: handleHeading,
    onPositioningMode: handlePositioningMode,
  });
  /** The user has read on this route how satellites took over, and Wi-Fi again. */
  let isHandoffKnown = false;

  function handleFix(fix: PositionFix) {
    const isOutdoors = fix.source === 'gnss';
    if (isOutdoors !== route.getState().isOutdoors) route.getState().setIsOutdoors(isOutdoors);
    const {placeUser, findUser} = route.getState();
    showUser(fix, screen.getState().hasLiveFix ? placeUser : findUser);
    saveLastKnownPosition(fix);
    screen.setState({hasLiveFix: true});
  }

  /** They may have taken a lift since, so it isn't saved again, and the first fix finds them anew. */
  function handleRecall(recalled: PositionFix) {
    // Wi-Fi has shown on this way that they are there no more.
    if (screen.getState().isPlaceGuessed) return;
    const {placeUser, findUser} = route.getState();
    showUser(recalled, screen.getState().isUserPlaced ? placeUser : findUser);
  }

  function showUser(fix: PositionFix, putUser: RouteState['placeUser']) {
    const {userLevel} = route.getState();
    const {selectedLevel, isUserPlaced, hasLiveFix} = screen.getState();
    const level = place(fix, putUser);
    screen.setState({isUserPlaced: true});
    const isHeld = isRouting(route.getState()) || (!hasLiveFix && isRoomLookedAt());
    showFloor(floorAfterLiveFix(level, userLevel, selectedLevel, !isUserPlaced, isHeld));
  }

  function handleFloorLost(isSilent: boolean) {
    // Silence tells nothing of stairs that are only near a guessed place.
    if (isSilent && screen.getState().isPlaceGuessed) return;
    route.getState().leaveFloors(isSilent);
    const {floorChange, isOutdoors} = route.getState();
    const isElsewhere = floorChange !== null || isOutdoors || isOnGps(screen.getState());
    if (isSilent || isElsewhere || !isEmergencyRouting(route.getState())) return;
    // They are on a floor without a map, and the way begins on another.
    loop.forgetPlace();
    screen.setState({isUserPlaced: false, hasLiveFix: false, isPlaceGuessed: true});
  }

  /** Whoever searched for a room wants to see it first, not the floor that they stand on. */
  const isRoomLookedAt = () =>
    screen.getState().selection.selectedRoom !== null && !isPreviewShown(route.getState());

  /** Places the user and says on which level. */
  function place(
    {at, floorId, accuracy}: PositionFix,
    putUser = route.getState().placeUser,
  ): number {
    const level = floorId === null ? route.getState().userLevel : levelOfFloorId(floorId);
    putUser(at, level);
    screen.setState({accuracyMetres: accuracy});
    return level;
  }

  function showFloor(level: number | null) {
    if (level === null || level === screen.getState().selectedLevel) return;
    screen.setState({selectedLevel: level});
    camera.moveToChangedFloor(level);
  }

  function handleHeading(degrees: number) {
    const held = screen.getState().headingDegrees;
    if (held === null || Math.abs(headingDifference(held, degrees)) >= HEADING_STEP_DEGREES) {
      screen.setState({headingDegrees: degrees});
    }
  }

  function handlePositioningMode(mode: PositioningMode, reason: GpsReason, isAnnounced: boolean) {
    const {positioningMode, isLivePositionOn, isGpsSheetOpen} = screen.getState();
    const change = [positioningMode, mode] as const;
    const isNews = reason === 'manual' || !isHandoffKnown;
    if (
      isNews &&
      isBackOnWifiToastShown(...change, isLivePositionOn, isHandoffAllowed(), reason, isAnnounced)
    ) {
      toast.short(BACK_ON_WIFI_TEXT);
    }
    screen.setState({
      isGpsSheetOpen: gpsSheetOpenAfterModeChange(
        ...change,
        reason,
        isGpsSheetOpen,
        isHandoffKnown,
      ),
      positioningMode: mode,
    });
    if (mode === 'wifi' && reason === 'handoff') isHandoffKnown = true;
    // Whoever chose GPS is outdoors. After a hand-off the first satellite position says so, and
    // the way back inside is known by the first position there.
    if (reason === 'manual' && mode === 'gps') route.getState().setIsOutdoors(true);
  }

  /** Called when the route or a debug switch may have changed what live position needs. */
  function followRoute() {
    loop.change({
      isHandoffAllowed: isHandoffAllowed(),
      floorChange: route.getState().floorChange,
    });
    if (!isHandoffAllowed()) isHandoffKnown = false;
  }

  const isHandoffAllowed = () =>
    isGpsHandoffAllowed(isEmergencyRouting(route.getState()), screen.getState().isGpsHandoffTested);

  function turnOn() {
    if (screen.getState().isLivePositionOn) return;
    screen.setState({isUserPlaced: false, hasLiveFix: false, isLivePositionOn: true});
    const positioningChoice = savedPositioningChoice(storage.getString(POSITIONING_CHOICE_KEY));
    loop.change({isOn: true, positioningChoice});
  }

  /** Leaves the user where they were last seen. */
  function stop() {
    screen.setState({isLivePositionOn: false, accuracyMetres: null, headingDegrees: null});
    positioning.clearScan();
    loop.change({isOn: false});
  }

  function turnOff() {
    stop();
    putUserBack();
  }

  /** On a route the user stays where they were last seen: the way from there is still right. */
  function putUserBack() {
    if (!isRouting(route.getState())) route.getState().resetUser();
  }

  return {
    /** How live position is doing. */
    position: loop.store,
    deadZone: loop.deadZone,
    positioning,
    turnOn,
    turnOff,
    stop,
    putUserBack,
    handleFix,
    handleSimulatedFix: (fix: PositionFix) => showFloor(place(fix)),
    handleHeading,
    handlePositioningMode,

    followRoute,
    handleRouteChanged(before: RouteState, now: RouteState) {
      followRoute();
      // Whoever walks away from stairs or a lift still has the same way.
      const isWayNew = before.userPosition === now.userPosition;
      if (isWayNew && before.floorChange && !now.floorChange) loop.repeatFloorLost();
    },

    handleToggleLivePosition() {
      if (screen.getState().isLivePositionOn) turnOff();
      else turnOn();
    },
    handleSelectPositioningChoice(positioningChoice: PositioningMode) {
      storage.keep(POSITIONING_CHOICE_KEY, positioningChoice);
      loop.change({positioningChoice});
    },
    handleStatusPillTap() {
      const {scanFailure} = loop.store.getState();
      // Each start asks for the permission.
      if (scanFailure === 'no-permission') loop.restart();
      else if (isOnGps(screen.getState()) || scanFailure === 'location-off')
        systemSettings.openLocationSettings();
      else if (scanFailure === 'wifi-off') systemSettings.openWifiSettings();
      else positioning.openSheet();
    },
    handleApplySettings(cleanup: ScanCleanup) {
      positioning.handleApply(cleanup);
      if (!screen.getState().isLivePositionOn) return toast.short('Settings saved');
      loop.restart();
      toast.short('Live position restarted with the new settings');
    },

    close: () => loop.change({isOn: false}),
  };
}
