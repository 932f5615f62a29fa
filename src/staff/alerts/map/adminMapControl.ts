import type {Feature} from 'geojson';
import {createStore} from 'zustand/vanilla';
import {tapFeedback} from '../../../base/preferences';
import {storage} from '../../../base/stores';
import type {Position} from '../../../building/geometry';
import type {CameraMove, MapCamera} from '../../../map/kit/MapView';
import {
  cameraForFloor,
  PITCH_STEP,
  TWO_DIMENSIONAL_CAMERA,
  tiltedBy,
} from '../../../map/scene/cameras';
import {type PinSlots, withPinOpened} from '../../../map/scene/pinSlots';
import {findLabelPoint} from '../../../map/scene/rooms/floorLabelPoints';
import {
  NO_SELECTION,
  type RoomSelection,
  withRoomCleared,
  withRoomSelected,
} from '../../../map/scene/rooms/roomSelection';
import {ADMIN_3D_VIEW_KEY, savedAreNamesFlat, savedIs3DView} from './adminMapSettings';

type AdminMapState = {
  selectedLevel: number;
  areControlsHidden: boolean;
  /** The alert that the banner names. */
  openAlertId: string | null;
  alertPins: PinSlots<string>;
  rooms: RoomSelection;
};

export type AdminMapControl = ReturnType<typeof createAdminMapControl>;

/** What taps and "Show on map" do to the staff map. */
export function createAdminMapControl(
  selectedLevel: number,
  moveCamera: (move: CameraMove) => void,
) {
  const store = createStore<AdminMapState>(() => ({
    selectedLevel,
    areControlsHidden: false,
    openAlertId: null,
    alertPins: {slots: [null, null], activeSlot: 1},
    rooms: NO_SELECTION,
  }));
  const {getState, setState} = store;
  /** As the map opens, then as it reported last. */
  let {pitch} = alertFocusCamera(null, selectedLevel, savedIs3DView());

  const showFloor = () =>
    moveCamera(alertFocusCamera(null, getState().selectedLevel, savedIs3DView()));

  function clearSelection() {
    setState({openAlertId: null, rooms: withRoomCleared(getState().rooms)});
  }

  function openAlert(alertId: string | null) {
    const {rooms, openAlertId, alertPins} = getState();
    setState({rooms: withRoomCleared(rooms), openAlertId: alertId});
    if (alertId !== null && alertId !== openAlertId) {
      setState({alertPins: withPinOpened(alertPins, alertId)});
    }
  }

  /** While names lie flat, a lobby is ground to walk on like any corridor. */
  const isGround = (category: unknown) =>
    category === 'corridor' || (category === 'lobby' && savedAreNamesFlat());

  function tapRoom(room: Pick<Feature, 'properties'>) {
    if (room.properties?.category === 'lobby' && savedAreNamesFlat()) return clearSelection();
    tapFeedback();
    setState({openAlertId: null, rooms: withRoomSelected(getState().rooms, room)});
  }

  return {
    store,
    openAlert,
    clearSelection,
    tapRoom,

    /** Gets the rooms under a tap, the topmost first. */
    tapRoomArea(rooms: readonly Feature[]) {
      const room = rooms.find(({properties}) => !isGround(properties?.category));
      const label = room && findLabelPoint(getState().selectedLevel, room.properties?.name);
      if (label) tapRoom(label);
      else clearSelection();
    },

    selectFloor(level: number) {
      clearSelection();
      setState({selectedLevel: level});
      showFloor();
    },

    recenter: showFloor,

    switchView() {
      storage.keep(ADMIN_3D_VIEW_KEY, !savedIs3DView());
      showFloor();
    },

    tiltUp: () => moveCamera(tiltedBy({pitch}, PITCH_STEP)),
    tiltDown: () => moveCamera(tiltedBy({pitch}, -PITCH_STEP)),

    toggleControls: () => setState({areControlsHidden: !getState().areControlsHidden}),

    rememberPitch(camera: {pitch: number}) {
      pitch = camera.pitch;
    },

    /** Turns to an alert on a floor; null when it isn't open there any more. */
    focusAlert(level: number, alert: {id: string; at: Position} | null) {
      setState({selectedLevel: level});
      openAlert(alert?.id ?? null);
      moveCamera(alertFocusCamera(alert?.at ?? null, level, savedIs3DView()));
    },
  };
}

export const ALERT_FOCUS_ZOOM_LEVEL = 20.5;

/** In 3D the floor as a whole, on which a raised pin is easy to find. */
export function alertFocusCamera(at: Position | null, level: number, is3DView: boolean): MapCamera {
  if (is3DView) return cameraForFloor(level);
  if (!at) return TWO_DIMENSIONAL_CAMERA;
  return {...TWO_DIMENSIONAL_CAMERA, centerCoordinate: at, zoomLevel: ALERT_FOCUS_ZOOM_LEVEL};
}

export type AlertFocusRequest = {level: number; alertId: string};

/** What "Show on map" asks for, or null. */
export function alertFocusRequest(
  floorId: string | undefined,
  alertId: string | undefined,
): AlertFocusRequest | null {
  if (!floorId || !alertId) return null;
  const level = Number(floorId);
  return Number.isInteger(level) ? {level, alertId} : null;
}
