import {memo, useMemo} from 'react';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {findFloor, floorBaseHeight} from '../../building/floors';
import {roomLabelPoints} from '../../building/roomLabels';
import {compassPosition} from '../controls/mapControlLayout';
import type {CameraState} from '../kit/MapView';
import {CampusMap} from '../scene/CampusMap';
import {camera2D} from '../scene/cameras';
import {AssemblyAreaLayer} from '../scene/campus/AssemblyAreaLayer';
import {CampusDimLayer, StreetLabelLayers} from '../scene/campus/CampusFocusLayers';
import {type CampusFocusState, campusFocusState} from '../scene/campus/campusFocus';
import {GeofenceLayer} from '../scene/campus/GeofenceLayer';
import {FloorLayers2D} from '../scene/floors/FloorLayers2D';
import {FloorLayers3D} from '../scene/floors/FloorLayers3D';
import {FloorTileLayers2D} from '../scene/floors/FloorTileLayers2D';
import {FloorTileLayers3D} from '../scene/floors/FloorTileLayers3D';
import {IS_FLOOR_TILESET_USED} from '../scene/floors/floorTileset';
import {ElevatedLabels} from '../scene/rooms/ElevatedLabels';
import {ALL_FLOOR_LABEL_POINTS} from '../scene/rooms/floorLabelPoints';
import {FLAT_PINNED_CATEGORIES} from '../scene/rooms/poiStyle';
import {RoomLabels2D} from '../scene/rooms/RoomLabels2D';
import {RouteRibbon3D} from '../scene/route/RouteRibbon3D';
import {UserDotImage} from '../scene/user/UserDotImage';
import {savedCameraModes} from '../settings/cameraModes';
import {MapUser} from './MapUser';
import {isEmergencyRouting, isRouting} from './mapScreenState';
import type {MapScreenModel} from './useMapScreen';

const Floors2D = IS_FLOOR_TILESET_USED ? FloorTileLayers2D : FloorLayers2D;
const Floors3D = IS_FLOOR_TILESET_USED ? FloorTileLayers3D : FloorLayers3D;

/** Hands and pinches keep the camera this far above the floor that they look at. */
const CAMERA_CLEARANCE_METRES = 5;

/** The building on the map, with the selected room, the route and the user. */
export function MapScene({map}: {map: MapScreenModel}) {
  const {rules, screen, route, settings, debug, loading, mapHandle} = map;
  const {selectedLevel, is3DView, selection} = screen;
  const {areNamesFlat, isOtherFloorsHidden} = settings;
  const {top} = useSafeAreaInsets();
  const floor = findFloor(selectedLevel);
  const labelPoints = useMemo(() => roomLabelPoints(floor.data), [floor]);
  const {selectedRoom, roomSlots} = selection;
  const isPinOpen =
    selectedRoom &&
    (!areNamesFlat || FLAT_PINNED_CATEGORIES.some(category => category === selectedRoom.category));

  const rooms = {
    areNamesFlat,
    selectedRoomName: selectedRoom?.name ?? '',
    destinationName: route.destinationName ?? '',
  };
  const areas = {...rooms, onTapRoomArea: rules.rooms.handleTapRoomArea};
  const labels = {
    is3DView,
    areNamesFlat,
    openRoomName: isPinOpen ? selectedRoom.name : null,
    roomSlots,
    onTapRoom: rules.rooms.handleTapRoom,
  };

  const focus = campusFocusState(
    settings.isCampusFocused,
    settings.isCampusFaded,
    isEmergencyRouting(route),
  );

  const handleCameraChanged = (camera: CameraState) => {
    rules.camera.handleCameraChanged(camera);
    if (!debug.areToolsShown) return;
    const [longitude, latitude] = camera.centerCoordinate;
    const {zoomLevel: zoom, pitch, heading} = camera;
    debug.setCameraDebugInfo({longitude, latitude, zoom, pitch, heading});
  };

  return (
    <CampusMap
      ref={mapHandle}
      initialCamera={camera2D(savedCameraModes().in2D)}
      lowestCameraHeight={is3DView ? floorBaseHeight(selectedLevel) + CAMERA_CLEARANCE_METRES : 0}
      compass={compassPosition(top)}
      onFullyRendered={() => loading.setIsMapReady(true)}
      onPress={rules.rooms.deselect}
      onCameraChanged={handleCameraChanged}
      onIdle={rules.camera.handleCameraIdle}
    >
      <Surroundings
        {...focus}
        isAssemblyAreaShown={focus.isAssemblyAreaShown && route.evacuationKind !== null}
      />
      {is3DView ? (
        <Floors3D
          {...areas}
          selectedLevel={selectedLevel}
          isOtherFloorsHidden={isOtherFloorsHidden}
          isSimplifiedWhenZoomedOut
        />
      ) : (
        <Floors2D
          {...areas}
          activeFloor={floor}
          route={route.route}
          isRouting={isRouting(route)}
          alternativeRoute={route.alternativeRoute}
          isGraphShown={debug.isGraphShown}
          isEmergencyRoute={isEmergencyRouting(route)}
          isSimplifiedWhenZoomedOut
        />
      )}
      {!is3DView && <MapUser map={map} />}
      <GeofenceLayer isVisible={screen.areGeofencesShown} viewedLevel={selectedLevel} />
      <RoomLabels2D {...labels} labelPoints={labelPoints} />
      <RouteRibbon3D
        route={route.route}
        is3DView={is3DView}
        isEmergency={isEmergencyRouting(route)}
      />
      <ElevatedLabels
        {...rooms}
        {...labels}
        allFloorLabelPoints={ALL_FLOOR_LABEL_POINTS}
        isRouting={isRouting(route)}
        selectedLevel={selectedLevel}
      />
      {is3DView && <MapUser map={map} />}
    </CampusMap>
  );
}

/** What lies under and around the building; it stays as it is while the user walks. */
const Surroundings = memo(function Surroundings({
  areStreetLabelsHidden,
  isDimShown,
  isFadeShown,
  isAssemblyAreaShown,
}: CampusFocusState) {
  return (
    <>
      <UserDotImage />
      <StreetLabelLayers areLabelsHidden={areStreetLabelsHidden} />
      <CampusDimLayer isDimShown={isDimShown} isFadeShown={isFadeShown} />
      <AssemblyAreaLayer isVisible={isAssemblyAreaShown} />
    </>
  );
});
