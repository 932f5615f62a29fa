import {useEffect, useMemo, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {findFloor, floorBaseHeight} from '../src/building/floors';
import type {MapHandle} from '../src/map/kit/MapView';
import {CampusMap} from '../src/map/scene/CampusMap';
import {
  camera2D,
  cameraAtHeight,
  cameraForFloor,
  USER_FOCUS_HEADING_3D,
  USER_FOCUS_ZOOM_3D,
} from '../src/map/scene/cameras';
import {AssemblyAreaLayer} from '../src/map/scene/campus/AssemblyAreaLayer';
import {CampusDimLayer, StreetLabelLayers} from '../src/map/scene/campus/CampusFocusLayers';
import {campusFocusState} from '../src/map/scene/campus/campusFocus';
import {GeofenceLayer} from '../src/map/scene/campus/GeofenceLayer';
import {FloorLayers2D} from '../src/map/scene/floors/FloorLayers2D';
import {FloorLayers3D} from '../src/map/scene/floors/FloorLayers3D';
import {ElevatedLabels} from '../src/map/scene/rooms/ElevatedLabels';
import {ALL_FLOOR_LABEL_POINTS, floorLabelPoints} from '../src/map/scene/rooms/floorLabelPoints';
import {openPinName} from '../src/map/scene/rooms/poiSymbolStyles';
import {RoomLabels2D} from '../src/map/scene/rooms/RoomLabels2D';
import {useRoomSelection} from '../src/map/scene/rooms/useRoomSelection';
import {RouteRibbon3D} from '../src/map/scene/route/RouteRibbon3D';
import {UserDotImage} from '../src/map/scene/user/UserDotImage';
import {SceneSwitches} from './SceneSwitches';
import {SceneUser} from './SceneUser';
import {sceneRoute} from './sceneRoute';
import {addressOfSettings, type SceneSettings, settingsFromAddress} from './sceneSettings';

/** The map scene alone, with its switches: for work on it, for tests and for screenshots. */
export function ScenePage() {
  const [settings, setSettings] = useState(() => settingsFromAddress(location.search));
  const {level, is3D, areNamesFlat, isOtherFloorsHidden, isGraphShown, openRoom} = settings;
  const map = useRef<MapHandle>(null);
  const floor = findFloor(level);
  const labelPoints = useMemo(() => floorLabelPoints(level), [level]);
  const {selectedRoom, roomSlots, selectRoom, clearRoom} = useRoomSelection();
  const route = useMemo(() => sceneRoute(settings), [settings]);
  const isRouting = route.status === 'active';
  const campus = campusFocusState(
    settings.isCampusFocused,
    settings.isCampusFaded,
    isRouting && route.isEmergency,
  );

  const change = (next: Partial<SceneSettings>) => {
    const all = {...settings, ...next};
    setSettings(all);
    history.replaceState(null, '', addressOfSettings(all));
    map.current?.moveCamera({...cameraFor(all), animationDuration: 800});
  };

  useEffect(() => {
    Object.assign(window, {sceneMap: map});
    selectRoom(labelPoints.features.find(({properties}) => properties.label === openRoom));
  }, [openRoom, labelPoints, selectRoom]);

  const shared = {
    areNamesFlat,
    selectedRoomName: selectedRoom?.name ?? '',
    destinationName: route.destinationName ?? '',
  };
  const labels = {
    is3DView: is3D,
    areNamesFlat,
    openRoomName: openPinName(selectedRoom, areNamesFlat),
    roomSlots,
    onTapRoom: selectRoom,
  };
  return (
    <View style={StyleSheet.absoluteFill}>
      <CampusMap
        ref={map}
        initialCamera={cameraFor(settings)}
        lowestCameraHeight={is3D ? floorBaseHeight(level) + 5 : 0}
        compass={{top: 16, right: 16}}
        onPress={clearRoom}
        onFullyRendered={() => Object.assign(window, {isSceneDrawn: true})}
      >
        <UserDotImage />
        <StreetLabelLayers areLabelsHidden={campus.areStreetLabelsHidden} />
        <CampusDimLayer {...campus} />
        <AssemblyAreaLayer isVisible={campus.isAssemblyAreaShown} />
        {is3D ? (
          <FloorLayers3D
            {...shared}
            selectedLevel={level}
            isOtherFloorsHidden={isOtherFloorsHidden}
            onTapRoomArea={([room]) => selectRoom(room)}
            isSimplifiedWhenZoomedOut
          />
        ) : (
          <FloorLayers2D
            {...shared}
            activeFloor={floor}
            onTapRoomArea={([room]) => selectRoom(room)}
            route={route.route}
            isRouting={isRouting}
            alternativeRoute={route.alternativeRoute}
            isEmergencyRoute={route.isEmergency}
            isGraphShown={isGraphShown}
            isSimplifiedWhenZoomedOut
          />
        )}
        <GeofenceLayer isVisible={settings.areExitsShown} viewedLevel={level} />
        <RoomLabels2D {...shared} {...labels} labelPoints={labelPoints} />
        <RouteRibbon3D route={route.route} is3DView={is3D} isEmergency={route.isEmergency} />
        <ElevatedLabels
          {...shared}
          {...labels}
          allFloorLabelPoints={ALL_FLOOR_LABEL_POINTS}
          isRouting={isRouting}
          selectedLevel={level}
        />
        <SceneUser settings={settings} route={route} />
      </CampusMap>
      {settings.areSwitchesShown && <SceneSwitches settings={settings} onChange={change} />}
    </View>
  );
}

function cameraFor({level, is3D, isTilted, zoomStep, userIn}: SceneSettings) {
  const camera = is3D ? cameraForFloor(level) : camera2D(isTilted ? 'tilted' : 'topDown');
  const room = ALL_FLOOR_LABEL_POINTS.features.find(
    ({properties}) => properties.level === level && properties.label === userIn,
  );
  if (is3D && room) {
    const atUser = {
      ...camera,
      centerCoordinate: room.geometry.coordinates,
      zoomLevel: USER_FOCUS_ZOOM_3D + zoomStep,
      heading: USER_FOCUS_HEADING_3D,
    };
    return cameraAtHeight(atUser, room.properties.labelHeight, window.innerHeight);
  }
  return {...camera, zoomLevel: camera.zoomLevel + zoomStep};
}
