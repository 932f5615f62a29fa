/*
 * Shows the map's options sheet and debug tools sheet according to two flags in the screen store.
 * The sheets hold no state of their own here: they read the screen, route and settings stores, and
 * their callbacks write back to those stores or call the handlers in the map rules. Moving from
 * one sheet to another works by clearing one flag and opening the next. Access to the debug tools
 * is worked out once from the account and passed down, so the entry in the options and the tools
 * sheet agree.
 */
import {useEffect} from 'react';
import {useStore} from 'zustand';
import {useAuth} from '../../account/AuthProvider';
import {SHOW_DEBUG_TOOLS} from '../../base/config';
import {DebugToolsSheet} from '../controls/options/DebugToolsSheet';
import {isCameraModeDisabled} from '../controls/options/isCameraModeDisabled';
import {isMapToolsShown} from '../controls/options/isMapToolsShown';
import {MapOptionsSheet} from '../controls/options/MapOptionsSheet';
import {savedCameraModes} from '../settings/cameraModes';
import {useMapSettings} from '../settings/mapSettings';
import type {MapRules} from './mapRules';
import {isEmergencyRouting, isPreviewShown, isRouting} from './mapScreenState';

/** The map's settings, and for admins its debug tools. One of the sheets is open at a time. */
export function MapOptions({map}: {map: MapRules}) {
  const {accountRole, role} = useAuth();
  const areMapToolsShown = isMapToolsShown(accountRole, role, SHOW_DEBUG_TOOLS);
  // Runs on mount and again when the map or the permission changes. Someone who loses access while
  // the tools are in use thus has them switched off, and not merely their sheet hidden.
  useEffect(() => {
    if (!areMapToolsShown) map.debug.switchOff();
  }, [map, areMapToolsShown]);
  const areOptionsOpen = useStore(map.screen, state => state.isMapOptionsOpen);
  // The flag alone does not open the tools: the render below also asks for areMapToolsShown, so a
  // flag left on from before shows nothing to a user without access.
  const areToolsOpen = useStore(map.screen, state => state.isDebugToolsOpen);
  return (
    <>
      {areOptionsOpen && <OpenMapOptions map={map} areMapToolsShown={areMapToolsShown} />}
      {areToolsOpen && areMapToolsShown && <OpenDebugTools map={map} />}
    </>
  );
}

/**
 * Mounted only while the options are open, so its broad store subscriptions cost nothing while the
 * sheet is closed. The toggles pass the opposite of the value rendered last.
 */
function OpenMapOptions({map, areMapToolsShown}: {map: MapRules; areMapToolsShown: boolean}) {
  const {camera, live} = map;
  const settings = useMapSettings();
  const screen = useStore(map.screen);
  // Routing and the user's floor are read here because, together with the view and the selected
  // floor, they decide whether the choice of camera mode is disabled.
  const isRoutingNow = useStore(map.route, isRouting);
  const userLevel = useStore(map.route, state => state.userLevel);
  const {is3DView, selectedLevel, areControlsHidden} = screen;
  // Each view keeps a camera mode of its own. The sheet gets in3D or in2D by the current view, and
  // handleSelectCameraMode saves under that same view.
  const {in2D, in3D} = savedCameraModes();
  // Merges a partial state, so a callback names only the flags it changes. Opening the debug tools
  // sets both sheet flags in one call, and no render falls between them.
  const change = map.screen.setState;
  return (
    <MapOptionsSheet
      is3DView={is3DView}
      isRoutePreviewShown={useStore(map.route, isPreviewShown)}
      cameraMode={is3DView ? in3D : in2D}
      isCameraModeDisabled={isCameraModeDisabled(is3DView, isRoutingNow, selectedLevel, userLevel)}
      areNamesFlat={settings.areNamesFlat}
      isOtherFloorsHidden={settings.isOtherFloorsHidden}
      isCampusFocused={settings.isCampusFocused}
      isCampusFaded={settings.isCampusFaded}
      isEmergency={useStore(map.route, isEmergencyRouting)}
      isLivePositionOn={screen.isLivePositionOn}
      positioningChoice={settings.positioningChoice}
      areMapToolsShown={areMapToolsShown}
      areControlsHidden={areControlsHidden}
      onToggleControlsHidden={() => change({areControlsHidden: !areControlsHidden})}
      onSelectCameraMode={camera.handleSelectCameraMode}
      onTiltUp={camera.handleTiltUp}
      onTiltDown={camera.handleTiltDown}
      onToggleNamesFlat={() => settings.setAreNamesFlat(!settings.areNamesFlat)}
      onToggleOtherFloors={() => settings.setIsOtherFloorsHidden(!settings.isOtherFloorsHidden)}
      onToggleCampusFocus={() => settings.setIsCampusFocused(!settings.isCampusFocused)}
      onToggleCampusFade={() => settings.setIsCampusFaded(!settings.isCampusFaded)}
      onToggleLivePosition={live.handleToggleLivePosition}
      onSelectPositioningChoice={live.handleSelectPositioningChoice}
      onOpenPositioning={() => {
        // The options close first, because the positioning sheet is opened through its own
        // handler, which this flag knows nothing of.
        change({isMapOptionsOpen: false});
        live.positioning.openSheet();
      }}
      onOpenDebugTools={() => change({isMapOptionsOpen: false, isDebugToolsOpen: true})}
      onClose={() => change({isMapOptionsOpen: false})}
    />
  );
}

/**
 * Closing this sheet clears only isDebugToolsOpen. The debug mode and the other switches keep
 * their values, so what they show on the map stays after the sheet is gone.
 */
function OpenDebugTools({map: {screen, live, debug}}: {map: MapRules}) {
  const {debugMode, areGeofencesShown, isGpsHandoffTested, isWalkSimulated, isPreferringStairs} =
    useStore(screen);
  return (
    <DebugToolsSheet
      debugMode={debugMode}
      areGeofencesShown={areGeofencesShown}
      isGpsHandoffTested={isGpsHandoffTested}
      isWalkSimulated={isWalkSimulated}
      isPreferringStairs={isPreferringStairs}
      stepCounts={live.position.getState().stepCounts}
      onSelectDebugMode={debug.handleSelectDebugMode}
      onToggleGeofences={debug.handleToggleGeofences}
      onToggleGpsHandoffTest={debug.handleToggleGpsHandoffTest}
      onToggleWalkSimulation={debug.handleToggleWalkSimulation}
      onTogglePreferStairs={debug.handleTogglePreferStairs}
      onClose={() => screen.setState({isDebugToolsOpen: false})}
    />
  );
}
