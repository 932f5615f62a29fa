import type {Feature} from 'geojson';
import {type RefObject, useMemo} from 'react';
import {useStore} from 'zustand';
import {findFloor, floorBaseHeight} from '../../../building/floors';
import {COMPASS_POSITION} from '../../../map/controls/mapControlStyles';
import type {MapHandle} from '../../../map/kit/MapView';
import {Source} from '../../../map/kit/Source';
import {CampusMap} from '../../../map/scene/CampusMap';
import {FloorLayers2D} from '../../../map/scene/floors/FloorLayers2D';
import {FloorLayers3D} from '../../../map/scene/floors/FloorLayers3D';
import {ElevatedLabels} from '../../../map/scene/rooms/ElevatedLabels';
import {ALL_FLOOR_LABEL_POINTS, floorLabelPoints} from '../../../map/scene/rooms/floorLabelPoints';
import {PoiSymbolLayer} from '../../../map/scene/rooms/PoiSymbolLayer';
import {openPinName} from '../../../map/scene/rooms/poiSymbolStyles';
import {
  ELEVATION_ABOVE_ROOF,
  ROOM_TAP_HITBOX,
  ROOM_TOP_ABOVE_FLOOR,
} from '../../../map/scene/sceneStyle';
import {useAdminAlertData} from '../data/useAdminAlertData';
import {AlertDotImages} from './AlertDotImages';
import {AlertPinLayers} from './AlertPinLayers';
import {type AdminMapControl, alertFocusCamera} from './adminMapControl';
import {useAdminMapSettings} from './adminMapSettings';
import {getAlertFeatureCollection} from './alertPins';
import {ElevatedAlertPins} from './ElevatedAlertPins';

/** Hands and pinches keep the camera this far above the floor that they look at. */
const CAMERA_CLEARANCE_METRES = 5;

type Props = {
  map: AdminMapControl;
  mapHandle: RefObject<MapHandle | null>;
  onReady: () => void;
};

export function AdminMapScene({map, mapHandle, onReady}: Props) {
  const {is3DView} = useAdminMapSettings();
  const selectedLevel = useStore(map.store, state => state.selectedLevel);
  return (
    <CampusMap
      ref={mapHandle}
      initialCamera={alertFocusCamera(null, selectedLevel, is3DView)}
      lowestCameraHeight={is3DView ? floorBaseHeight(selectedLevel) + CAMERA_CLEARANCE_METRES : 0}
      compass={COMPASS_POSITION}
      onFullyRendered={onReady}
      onPress={map.clearSelection}
      onCameraChanged={map.rememberPitch}
    >
      <AlertDotImages />
      <AdminFloors map={map} />
      <AdminLabels map={map} />
      <AlertPins map={map} />
    </CampusMap>
  );
}

function AdminFloors({map}: {map: AdminMapControl}) {
  const {is3DView, areNamesFlat, isOtherFloorsHidden} = useAdminMapSettings();
  const selectedLevel = useStore(map.store, state => state.selectedLevel);
  const rooms = {
    areNamesFlat,
    selectedRoomName: useStore(map.store, state => state.rooms.selectedRoom?.name ?? ''),
    destinationName: '',
    onTapRoomArea: map.tapRoomArea,
    isSimplifiedWhenZoomedOut: true,
  };
  return is3DView ? (
    <FloorLayers3D
      {...rooms}
      selectedLevel={selectedLevel}
      isOtherFloorsHidden={isOtherFloorsHidden}
    />
  ) : (
    <FloorLayers2D
      {...rooms}
      activeFloor={findFloor(selectedLevel)}
      route={null}
      isRouting={false}
      alternativeRoute={null}
      isGraphShown={false}
    />
  );
}

function AdminLabels({map}: {map: AdminMapControl}) {
  const {is3DView, areNamesFlat, poiFilter} = useAdminMapSettings();
  const selectedLevel = useStore(map.store, state => state.selectedLevel);
  const {selectedRoom, roomSlots} = useStore(map.store, state => state.rooms);
  const labelPoints = useMemo(() => floorLabelPoints(selectedLevel), [selectedLevel]);
  const openRoomName = openPinName(selectedRoom, areNamesFlat);
  return (
    <>
      <Source
        id="adminRoomLabels"
        data={labelPoints}
        hitbox={ROOM_TAP_HITBOX}
        onPress={
          is3DView ? undefined : ({features}: {features: Feature[]}) => map.tapRoom(features[0]!)
        }
      >
        {!is3DView && (
          <PoiSymbolLayer
            id="adminPoiSymbols"
            filter={poiFilter}
            openName={openRoomName}
            roomSlots={roomSlots}
            areNamesFlat={areNamesFlat}
            selectedRoomName={selectedRoom?.name}
          />
        )}
      </Source>
      <ElevatedLabels
        allFloorLabelPoints={ALL_FLOOR_LABEL_POINTS}
        is3DView={is3DView}
        isRouting={false}
        selectedLevel={selectedLevel}
        areNamesFlat={areNamesFlat}
        selectedRoomName={selectedRoom?.name ?? ''}
        destinationName=""
        openRoomName={openRoomName}
        roomSlots={roomSlots}
        onTapRoom={map.tapRoom}
      />
    </>
  );
}

function AlertPins({map}: {map: AdminMapControl}) {
  const data = useAdminAlertData();
  const {is3DView} = useAdminMapSettings();
  const selectedLevel = useStore(map.store, state => state.selectedLevel);
  const openAlertId = useStore(map.store, state => state.openAlertId);
  const alertSlots = useStore(map.store, state => state.alertPins.slots);
  const features = useMemo(
    () => getAlertFeatureCollection(data, String(selectedLevel)),
    [data, selectedLevel],
  );
  const pins = {features, openAlertId, onSelectAlert: map.openAlert};
  return is3DView ? (
    <ElevatedAlertPins
      {...pins}
      heightAboveGround={
        floorBaseHeight(selectedLevel) + ROOM_TOP_ABOVE_FLOOR + ELEVATION_ABOVE_ROOF
      }
    />
  ) : (
    <AlertPinLayers {...pins} alertSlots={alertSlots} />
  );
}
