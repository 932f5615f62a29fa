/*
 * Composes the layers of the campus map: surroundings, floors, geofences, labels, route ribbon and
 * user. Each part subscribes to the slices of the screen and route stores that it needs, so a
 * change redraws the parts concerned and not the whole scene. Taps and camera events go the other
 * way, to the handlers in the map rules, which change the stores. The 2D or 3D view decides which
 * floor component is mounted and where among the layers the user comes.
 */
import {type RefObject, useMemo} from 'react';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {useStore} from 'zustand';
import {findFloor, floorBaseHeight} from '../../building/floors';
import {compassPosition} from '../controls/mapControlLayout';
import type {MapHandle} from '../kit/MapView';
import {CampusMap} from '../scene/CampusMap';
import {camera2D} from '../scene/cameras';
import {AssemblyAreaLayer} from '../scene/campus/AssemblyAreaLayer';
import {CampusDimLayer, StreetLabelLayers} from '../scene/campus/CampusFocusLayers';
import {campusFocusState} from '../scene/campus/campusFocus';
import {GeofenceLayer} from '../scene/campus/GeofenceLayer';
import {FloorLayers2D} from '../scene/floors/FloorLayers2D';
import {FloorLayers3D} from '../scene/floors/FloorLayers3D';
import {FloorTileLayers2D} from '../scene/floors/FloorTileLayers2D';
import {FloorTileLayers3D} from '../scene/floors/FloorTileLayers3D';
import {IS_FLOOR_TILESET_USED} from '../scene/floors/floorTileset';
import {ElevatedLabels} from '../scene/rooms/ElevatedLabels';
import {ALL_FLOOR_LABEL_POINTS, floorLabelPoints} from '../scene/rooms/floorLabelPoints';
import {openPinName} from '../scene/rooms/poiSymbolStyles';
import {RoomLabels2D} from '../scene/rooms/RoomLabels2D';
import {RouteRibbon3D} from '../scene/route/RouteRibbon3D';
import {UserDotImage} from '../scene/user/UserDotImage';
import {savedCameraModes} from '../settings/cameraModes';
import {useMapSettings} from '../settings/mapSettings';
import {MapUser} from './live/MapUser';
import type {MapRules} from './mapRules';
import {isEmergencyRouting, isRouting} from './mapScreenState';

/**
 * Chosen once when the module loads, not during a render. The component type therefore stays the
 * same between renders, and React does not remount the floors.
 */
const Floors2D = IS_FLOOR_TILESET_USED ? FloorTileLayers2D : FloorLayers2D;
const Floors3D = IS_FLOOR_TILESET_USED ? FloorTileLayers3D : FloorLayers3D;

/** Hands and pinches keep the camera this far above the floor that they look at. */
const CAMERA_CLEARANCE_METRES = 5;

/**
 * The ref in mapHandle is filled by CampusMap and belongs to the caller, who can reach the map
 * through it. onReady is passed on as the map's fully rendered event.
 */
type Props = {map: MapRules; mapHandle: RefObject<MapHandle | null>; onReady: () => void};

/** The building on the map, with the selected room, the route and the user. */
export function MapScene({map, mapHandle, onReady}: Props) {
  const {top} = useSafeAreaInsets();
  const selectedLevel = useStore(map.screen, state => state.selectedLevel);
  // In 3D the camera's lower limit rises with the selected floor: a floor with its base at 8
  // metres gives 8 + 5 = 13. In 2D the limit is 0. The view also picks one of two places for
  // MapUser, before the labels and ribbon in 2D and after them in 3D. The conditions exclude each
  // other, so there is one user at a time, and changing the view mounts it anew.
  const is3DView = useStore(map.screen, state => state.is3DView);
  const areGeofencesShown = useStore(map.screen, state => state.areGeofencesShown);
  return (
    <CampusMap
      ref={mapHandle}
      initialCamera={camera2D(savedCameraModes().in2D)}
      lowestCameraHeight={is3DView ? floorBaseHeight(selectedLevel) + CAMERA_CLEARANCE_METRES : 0}
      compass={compassPosition(top)}
      onFullyRendered={onReady}
      onPress={map.rooms.deselect}
      onCameraChanged={map.camera.handleCameraChanged}
      onIdle={map.camera.handleCameraIdle}
    >
      <Surroundings map={map} />
      {is3DView ? <MapFloors3D map={map} /> : <MapFloors2D map={map} />}
      {!is3DView && <MapUser map={map} />}
      <GeofenceLayer isVisible={areGeofencesShown} viewedLevel={selectedLevel} />
      <MapLabels map={map} />
      <MapRibbon map={map} />
      {is3DView && <MapUser map={map} />}
    </CampusMap>
  );
}

/** What lies under and around the building. */
function Surroundings({map: {route}}: {map: MapRules}) {
  const {isCampusFocused, isCampusFaded} = useMapSettings();
  const isEmergency = useStore(route, isEmergencyRouting);
  // Reduced to a boolean, so a change from one kind of evacuation to another does not render this
  // again. The assembly areas need this as well as the focus state: an emergency without an
  // evacuation kind leaves them hidden.
  const isEvacuating = useStore(route, ({evacuationKind}) => evacuationKind !== null);
  // The two settings and the emergency are weighed together in one place, so that street labels,
  // dimming, fading and assembly areas follow from the same decision.
  const focus = campusFocusState(isCampusFocused, isCampusFaded, isEmergency);
  return (
    <>
      <UserDotImage />
      <StreetLabelLayers areLabelsHidden={focus.areStreetLabelsHidden} />
      <CampusDimLayer isDimShown={focus.isDimShown} isFadeShown={focus.isFadeShown} />
      <AssemblyAreaLayer isVisible={focus.isAssemblyAreaShown && isEvacuating} />
    </>
  );
}

/**
 * Draws the route and the alternative within the floor layers, so it subscribes to the whole route
 * store and renders with each change there, the user's position included.
 */
function MapFloors2D({map}: {map: MapRules}) {
  const selectedLevel = useStore(map.screen, state => state.selectedLevel);
  // Compares inside the selector, so changes between other debug modes do not cause a render.
  const isGraphShown = useStore(map.screen, ({debugMode}) => debugMode === 'graph');
  const route = useStore(map.route);
  return (
    <Floors2D
      {...useNamedRooms(map)}
      onTapRoomArea={map.rooms.handleTapRoomArea}
      activeFloor={findFloor(selectedLevel)}
      route={route.route}
      isRouting={isRouting(route)}
      alternativeRoute={route.alternativeRoute}
      isGraphShown={isGraphShown}
      isEmergencyRoute={isEmergencyRouting(route)}
      isSimplifiedWhenZoomedOut
    />
  );
}

/**
 * Gets no route, unlike the 2D floors. The hooks stand directly in the props, which is allowed
 * because they run unconditionally and in the same order on each render.
 */
const MapFloors3D = ({map}: {map: MapRules}) => (
  <Floors3D
    {...useNamedRooms(map)}
    onTapRoomArea={map.rooms.handleTapRoomArea}
    selectedLevel={useStore(map.screen, state => state.selectedLevel)}
    isOtherFloorsHidden={useMapSettings().isOtherFloorsHidden}
    isSimplifiedWhenZoomedOut
  />
);

/**
 * Both label components stay mounted in either view and are told through is3DView which one it is.
 * They share one set of props, so names, slots and the tap handler cannot differ between them.
 */
function MapLabels({map}: {map: MapRules}) {
  const rooms = useNamedRooms(map);
  const {areNamesFlat} = rooms;
  const selectedLevel = useStore(map.screen, state => state.selectedLevel);
  const {selectedRoom, roomSlots} = useStore(map.screen, state => state.selection);
  // Keeps the same points until the floor changes. A new selection or setting then renders the
  // labels without working the points out again.
  const labelPoints = useMemo(() => floorLabelPoints(selectedLevel), [selectedLevel]);
  const labels = {
    is3DView: useStore(map.screen, state => state.is3DView),
    areNamesFlat,
    openRoomName: openPinName(selectedRoom, areNamesFlat),
    roomSlots,
    onTapRoom: map.rooms.handleTapRoom,
  };
  return (
    <>
      <RoomLabels2D {...rooms} {...labels} labelPoints={labelPoints} />
      <ElevatedLabels
        {...rooms}
        {...labels}
        allFloorLabelPoints={ALL_FLOOR_LABEL_POINTS}
        isRouting={useStore(map.route, isRouting)}
        selectedLevel={selectedLevel}
      />
    </>
  );
}

/**
 * Mounted in both views, with is3DView passed on for the ribbon to act on.
 */
const MapRibbon = ({map: {screen, route}}: {map: MapRules}) => (
  <RouteRibbon3D
    route={useStore(route, state => state.route)}
    is3DView={useStore(screen, state => state.is3DView)}
    isEmergency={useStore(route, isEmergencyRouting)}
  />
);

/** The rooms whose names show whatever else does. */
function useNamedRooms({screen, route}: MapRules) {
  // Shared by the floors of both views and by the labels, so all of them treat the same rooms as
  // named. A missing selection or destination becomes an empty string, which spares the layers a
  // null check.
  const {areNamesFlat} = useMapSettings();
  const selectedRoomName = useStore(screen, ({selection}) => selection.selectedRoom?.name ?? '');
  const destinationName = useStore(route, state => state.destinationName ?? '');
  return {areNamesFlat, selectedRoomName, destinationName};
}
