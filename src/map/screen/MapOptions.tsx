import {DebugToolsSheet} from '../controls/options/DebugToolsSheet';
import {isCameraModeDisabled} from '../controls/options/isCameraModeDisabled';
import {MapOptionsSheet} from '../controls/options/MapOptionsSheet';
import {savedCameraModes} from '../settings/cameraModes';
import {isEmergencyRouting, isPreviewShown, isRouting} from './mapScreenState';
import type {MapScreenModel} from './useMapScreen';

/** The map's settings, and for admins its debug tools. One of the sheets is open at a time. */
export function MapOptions({map}: {map: MapScreenModel}) {
  const {rules, screen, route, settings, debug, live} = map;
  const {camera} = rules;
  const {is3DView, selectedLevel} = screen;
  const {in2D, in3D} = savedCameraModes();
  const {setState: change} = rules.screen;
  return (
    <>
      {screen.isMapOptionsOpen && (
        <MapOptionsSheet
          is3DView={is3DView}
          isRoutePreviewShown={isPreviewShown(route)}
          cameraMode={is3DView ? in3D : in2D}
          isCameraModeDisabled={isCameraModeDisabled(
            is3DView,
            isRouting(route),
            selectedLevel,
            route.userLevel,
          )}
          areNamesFlat={settings.areNamesFlat}
          isOtherFloorsHidden={settings.isOtherFloorsHidden}
          isCampusFocused={settings.isCampusFocused}
          isCampusFaded={settings.isCampusFaded}
          isEmergency={isEmergencyRouting(route)}
          isLivePositionOn={screen.isLivePositionOn}
          positioningChoice={settings.positioningChoice}
          areMapToolsShown={map.areMapToolsShown}
          areControlsHidden={screen.areControlsHidden}
          onToggleControlsHidden={() => change({areControlsHidden: !screen.areControlsHidden})}
          onSelectCameraMode={camera.handleSelectCameraMode}
          onTiltUp={camera.handleTiltUp}
          onTiltDown={camera.handleTiltDown}
          onToggleNamesFlat={() => settings.setAreNamesFlat(!settings.areNamesFlat)}
          onToggleOtherFloors={() => settings.setIsOtherFloorsHidden(!settings.isOtherFloorsHidden)}
          onToggleCampusFocus={() => settings.setIsCampusFocused(!settings.isCampusFocused)}
          onToggleCampusFade={() => settings.setIsCampusFaded(!settings.isCampusFaded)}
          onToggleLivePosition={live.handleToggleLivePosition}
          onSelectPositioningChoice={settings.setPositioningChoice}
          onOpenPositioning={() => {
            change({isMapOptionsOpen: false});
            live.positioning.setIsSheetOpen(true);
          }}
          onOpenDebugTools={() => change({isMapOptionsOpen: false, isDebugToolsOpen: true})}
          onClose={() => change({isMapOptionsOpen: false})}
        />
      )}
      {screen.isDebugToolsOpen && (
        <DebugToolsSheet
          debugMode={debug.debugMode}
          areGeofencesShown={screen.areGeofencesShown}
          isGpsHandoffTested={debug.isGpsHandoffTested}
          isWalkSimulated={debug.isWalkSimulated}
          isPreferringStairs={debug.isPreferringStairs}
          stepCounts={live.stepCounts}
          onSelectDebugMode={live.handleSelectDebugMode}
          onToggleGeofences={() => change({areGeofencesShown: !screen.areGeofencesShown})}
          onToggleGpsHandoffTest={debug.handleToggleGpsHandoffTest}
          onToggleWalkSimulation={live.handleToggleWalkSimulation}
          onTogglePreferStairs={debug.handleTogglePreferStairs}
          onClose={() => change({isDebugToolsOpen: false})}
        />
      )}
    </>
  );
}
