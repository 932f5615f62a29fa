import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {useStore} from 'zustand';
import {useShallow} from 'zustand/react/shallow';
import {useKeepAwake} from '../../platform/system/keepAwake';
import {BottomRow} from '../controls/BottomRow';
import {CornerButtons} from '../controls/CornerButtons';
import {cornerButtonsBottom, cornerColumnBottom} from '../controls/mapControlLayout';
import {CameraReadout} from '../controls/options/CameraReadout';
import {DebugDpad} from '../controls/options/DebugDpad';
import {RouteButton} from '../controls/route/RouteButton';
import type {LocationPermission} from '../controls/useLocationPermission';
import {useLiveStatus} from './live/liveStatus';
import {MapBanner} from './MapBanner';
import type {MapRules} from './mapRules';
import {isUserDotShown} from './mapScreenRules';
import {isEmergencyRouting, isPreviewShown, isRouting, isUnderWay} from './mapScreenState';
import {disabledRouteLabel} from './routes/routeLabels';

type Props = {map: MapRules; permission: LocationPermission; isMapReady: boolean};

/** What lies over the map and is always at hand. */
export function MapControls({map, permission, isMapReady}: Props) {
  const {bottom} = useSafeAreaInsets();
  const isRoomSelected = useStore(map.screen, ({selection}) => selection.selectedRoom !== null);
  const isRouteRowShown = useStore(map.route, isRouting) || isRoomSelected;
  const isOnWay = useStore(map.route, isUnderWay);
  const areControlsHidden = useStore(map.screen, state => state.areControlsHidden);
  const isPadShown = useStore(map.screen, ({debugMode}) => debugMode === 'tools');
  const rowBottom = cornerButtonsBottom(bottom, isRouteRowShown);

  return (
    <>
      {isOnWay && <KeepAwake />}
      <MapBanner map={map} isMapReady={isMapReady} />
      {isRouteRowShown && <MapRouteButton map={map} />}
      {isMapReady && <MapBottomRow map={map} bottom={rowBottom} />}
      {isMapReady && !areControlsHidden && (
        <MapCorner map={map} permission={permission} bottom={cornerColumnBottom(rowBottom)} />
      )}
      {isPadShown && <MapReadout map={map} />}
      {isPadShown && isMapReady && <MapPad map={map} />}
    </>
  );
}

/** Whoever follows a route never touches the phone, and without its display nothing is tracked. */
function KeepAwake() {
  useKeepAwake();
  return null;
}

function MapRouteButton({map: {screen, route, rooms, routes, emergency}}: {map: MapRules}) {
  const selectedRoom = useStore(screen, ({selection}) => selection.selectedRoom);
  const shown = useStore(
    route,
    useShallow(state => ({
      status: state.status,
      disabledLabel: disabledRouteLabel(selectedRoom, state),
      // On the way it shrinks with every step, and isn't shown.
      lengthMetres: isRouting(state) ? undefined : state.route?.lengthMetres,
      hasAlternative: state.alternativeRoute !== null,
      isEmergency: isEmergencyRouting(state),
    })),
  );
  return (
    <RouteButton
      {...shown}
      onPreview={routes.handlePreviewRoute}
      onStart={routes.handleStartRoute}
      onCancel={routes.handleCancelPreview}
      onClose={rooms.handleCloseRoom}
      onEnd={routes.handleEndTap}
      onReroute={routes.handleRerouteTap}
      onChangeRoute={emergency.handleChangeRoute}
    />
  );
}

function MapBottomRow({map, bottom}: {map: MapRules; bottom: number}) {
  const {screen, camera} = map;
  const shown = useStore(
    screen,
    useShallow(state => ({
      areControlsHidden: state.areControlsHidden,
      selectedLevel: state.selectedLevel,
      isFollowing: state.isFollowing,
      isDotShown: isUserDotShown(state.isLivePositionOn, state.isUserPlaced),
    })),
  );
  const {isFollowing, isDotShown, ...row} = shown;
  const userLevel = useStore(map.route, state => state.userLevel);
  const destinationLevel = useStore(map.route, state => state.destinationLevel);
  return (
    <BottomRow
      {...row}
      bottom={bottom}
      userLevel={isDotShown ? userLevel : null}
      destinationLevel={destinationLevel}
      isEmergency={useStore(map.route, isEmergencyRouting)}
      isDrifted={useStore(map.route, isRouting) && !isFollowing}
      onOpenMapOptions={() => screen.setState({isMapOptionsOpen: true})}
      onSelectFloor={camera.handleTapFloor}
      onRecenter={camera.handleRecenter}
    />
  );
}

type CornerProps = {map: MapRules; permission: LocationPermission; bottom: number};

function MapCorner({map, permission, bottom}: CornerProps) {
  const live = useLiveStatus(map);
  const is3DView = useStore(map.screen, state => state.is3DView);
  const isLivePositionOn = useStore(map.screen, state => state.isLivePositionOn);
  const shown = useStore(
    map.route,
    useShallow(state => ({
      isEmergency: isEmergencyRouting(state),
      isViewSwitchDisabled: isPreviewShown(state),
      evacuationKind: isEmergencyRouting(state) && !state.hasArrived ? state.evacuationKind : null,
    })),
  );
  return (
    <CornerButtons
      {...shown}
      bottom={bottom}
      isLocationOff={!permission.isGranted}
      is3DView={is3DView}
      isLivePositionOn={isLivePositionOn}
      isLivePositionBusy={live.isBusy}
      hasLivePositionError={live.hasError}
      onSwitchEvacuation={map.emergency.handleSwitchEvacuation}
      onLocationOffPress={permission.openSheet}
      onToggle3DView={map.camera.handleToggle3DView}
      onToggleLivePosition={map.live.handleToggleLivePosition}
    />
  );
}

const MapReadout = ({map}: {map: MapRules}) => (
  <CameraReadout cameraDebugInfo={useStore(map.screen, state => state.cameraDebugInfo)} />
);

const MapPad = ({map: {screen, debug}}: {map: MapRules}) => (
  <DebugDpad
    isWeakWifiSimulated={useStore(screen, state => state.isWeakWifiSimulated)}
    onStartWalking={debug.startWalking}
    onStopWalking={debug.stopWalking}
    onToggleWeakWifi={debug.handleToggleWeakWifi}
  />
);
