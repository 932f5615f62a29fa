import {memo} from 'react';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {BottomRow} from '../controls/BottomRow';
import {CornerButtons} from '../controls/CornerButtons';
import {
  CORNER_BOTTOM_GAP,
  cornerColumnBottom,
  ROUTE_ROW_CLEARANCE,
} from '../controls/mapControlLayout';
import {cornerButtonsBottom} from '../controls/mapControlRules';
import {CameraReadout} from '../controls/options/CameraReadout';
import {DebugDpad} from '../controls/options/DebugDpad';
import {
  ROUTE_BUTTON_BOTTOM_GAP,
  ROUTE_BUTTON_HEIGHT,
  RouteButton,
} from '../controls/route/RouteButton';
import {MapBanner} from './MapBanner';
import {isEmergencyRouting, isPreviewShown, isRouting} from './mapScreenState';
import {disabledRouteLabel} from './routeLabels';
import type {MapScreenModel} from './useMapScreen';
import {useSteadyHandler} from './useSteadyHandler';

// A user who walks changes the map several times a second, and these hardly ever.
const SteadyRouteButton = memo(RouteButton);
const SteadyBottomRow = memo(BottomRow);
const SteadyCornerButtons = memo(CornerButtons);

/** What lies over the map and is always at hand. */
export function MapControls({map}: {map: MapScreenModel}) {
  const {rules, screen, route, loading, debug, permission, live} = map;
  const {camera, rooms, routes, emergency} = rules;
  const {bottom} = useSafeAreaInsets();
  const openMapOptions = useSteadyHandler(() => rules.screen.setState({isMapOptionsOpen: true}));
  const openPermissionSheet = useSteadyHandler(permission.openSheet);
  const toggleLivePosition = useSteadyHandler(live.handleToggleLivePosition);
  const isEmergency = isEmergencyRouting(route);
  const isRouteRowShown = screen.selection.selectedRoom !== null || isRouting(route);
  const rowBottom = cornerButtonsBottom(
    bottom,
    isRouteRowShown,
    CORNER_BOTTOM_GAP,
    ROUTE_BUTTON_BOTTOM_GAP,
    ROUTE_BUTTON_HEIGHT,
    ROUTE_ROW_CLEARANCE,
  );

  return (
    <>
      <MapBanner map={map} />
      {isRouteRowShown && (
        <SteadyRouteButton
          status={route.status}
          disabledLabel={disabledRouteLabel(screen.selection.selectedRoom, route)}
          lengthMetres={route.route?.lengthMetres}
          hasAlternative={route.alternativeRoute !== null}
          isEmergency={isEmergency}
          onPreview={routes.handlePreviewRoute}
          onStart={routes.start}
          onCancel={routes.handleCancelPreview}
          onClose={rooms.handleCloseRoom}
          onEnd={routes.handleEndTap}
          onReroute={routes.handleRerouteTap}
          onChangeRoute={emergency.handleChangeRoute}
        />
      )}
      {loading.isMapReady && (
        <SteadyBottomRow
          bottom={rowBottom}
          areControlsHidden={screen.areControlsHidden}
          selectedLevel={screen.selectedLevel}
          userLevel={live.isDotShown ? route.userLevel : null}
          destinationLevel={route.destinationLevel}
          isEmergency={isEmergency}
          isDrifted={isRouting(route) && !screen.isFollowing}
          onOpenMapOptions={openMapOptions}
          onSelectFloor={camera.handleTapFloor}
          onRecenter={camera.handleRecenter}
        />
      )}
      {loading.isMapReady && !screen.areControlsHidden && (
        <SteadyCornerButtons
          bottom={cornerColumnBottom(rowBottom)}
          isEmergency={isEmergency}
          evacuationKind={isEmergency && !route.hasArrived ? route.evacuationKind : null}
          isLocationOff={!permission.isGranted}
          is3DView={screen.is3DView}
          isViewSwitchDisabled={isPreviewShown(route)}
          isLivePositionOn={screen.isLivePositionOn}
          isLivePositionBusy={live.isBusy}
          hasLivePositionError={live.hasError}
          onSwitchEvacuation={emergency.handleSwitchEvacuation}
          onLocationOffPress={openPermissionSheet}
          onToggle3DView={camera.handleToggle3DView}
          onToggleLivePosition={toggleLivePosition}
        />
      )}
      {debug.areToolsShown && <CameraReadout cameraDebugInfo={debug.cameraDebugInfo} />}
      {debug.areToolsShown && loading.isMapReady && (
        <DebugDpad
          isWeakWifiSimulated={debug.isWeakWifiSimulated}
          onStartWalking={debug.startWalking}
          onStopWalking={debug.stopWalking}
          onToggleWeakWifi={debug.handleToggleWeakWifi}
        />
      )}
    </>
  );
}
