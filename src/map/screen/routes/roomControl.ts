import type {Feature} from 'geojson';
import {tapFeedback} from '../../../base/preferences';
import {nameWithoutFloor} from '../../../building/roomLabels';
import {toast} from '../../../platform/system/toast';
import {findLabelPoint} from '../../scene/rooms/floorLabelPoints';
import {withRoomCleared, withRoomSelected} from '../../scene/rooms/roomSelection';
import {savedAreNamesFlat} from '../../settings/mapSettings';
import type {CameraControl} from '../camera/cameraControl';
import {isPreviewShown, isRouting, type MapScreenParts} from '../mapScreenState';

export type RoomControl = ReturnType<typeof createRoomControl>;

/** The room's pin stays this long after its preview, so that both don't vanish in one blink. */
const DESELECT_DELAY = 350;

/** What taps on the map and searches do to the selected room, and so to previews. */
export function createRoomControl({screen, route}: MapScreenParts, camera: CameraControl) {
  let pendingDeselect: ReturnType<typeof setTimeout> | undefined;

  function select(room: Pick<Feature, 'properties'> | null) {
    clearTimeout(pendingDeselect);
    const {selection} = screen.getState();
    screen.setState({
      selection: room ? withRoomSelected(selection, room) : withRoomCleared(selection),
    });
  }

  /** For a tap that hit no room. */
  function deselect() {
    const {status, end, clearAlternative} = route.getState();
    if (status === 'preview' || status === 'no-route') {
      clearTimeout(pendingDeselect);
      end();
      camera.returnTo3DIfNeeded();
      pendingDeselect = setTimeout(() => {
        // Whoever had missed "Start" may be on their way again by now.
        if (route.getState().status === 'idle') select(null);
      }, DESELECT_DELAY);
      return;
    }
    select(null);
    if (status !== 'active') return end();
    clearAlternative();
    camera.returnTo3DIfNeeded();
  }

  /** Selecting a room while a way is on show, or under way, looks for the way to that room. */
  function selectAndPreview(room: Pick<Feature, 'properties'>) {
    const previousName = screen.getState().selection.selectedRoom?.name;
    select(room);
    const name = screen.getState().selection.selectedRoom?.name;
    if (!name || name === previousName) return;

    const state = route.getState();
    if (isRouting(state)) {
      if (name === state.destinationName) {
        state.clearAlternative();
        camera.returnTo3DIfNeeded();
      } else if (state.previewAlternative(name)) camera.showPreview();
      else {
        camera.returnTo3DIfNeeded();
        // On the way out of an emergency it would read as if that had no way.
        if (!state.isEmergency) toast.short(`No route to ${nameWithoutFloor(name)} from here`);
      }
    } else if (!isPreviewShown(state)) state.end();
    else if (state.preview(name)) camera.showPreview();
  }

  const isLobbyIgnored = (category: unknown) => category === 'lobby' && savedAreNamesFlat();

  function handleTapRoom(room: Feature) {
    if (isLobbyIgnored(room.properties?.category)) return deselect();
    tapFeedback();
    const pin = findLabelPoint(screen.getState().selectedLevel, room.properties?.name);
    const state = route.getState();
    if (pin && !isRouting(state) && !isPreviewShown(state)) camera.focusPin(pin);
    selectAndPreview(room);
  }

  /** Gets the rooms under a tap, the topmost first. */
  function handleTapRoomArea(rooms: Feature[]) {
    const room = rooms.find(({properties}) => {
      const category = properties?.category;
      return category !== 'corridor' && !isLobbyIgnored(category);
    });
    if (!room) return deselect();
    const pin = findLabelPoint(screen.getState().selectedLevel, room.properties?.name);
    if (pin) handleTapRoom(pin);
  }

  /** Shows a room that another screen asked for; one that the building lacks changes nothing. */
  function showSearchedRoom(roomName: string, level: number) {
    const room = findLabelPoint(level, roomName);
    if (!room) return;
    screen.setState({selectedLevel: level});
    const state = route.getState();
    if (!isRouting(state)) {
      if (isPreviewShown(state)) camera.moveToChangedFloor(level);
      else camera.showSearchedRoom(room);
    }
    selectAndPreview(room);
  }

  return {
    select,
    deselect,
    handleTapRoom,
    handleTapRoomArea,
    showSearchedRoom,
    handleCloseRoom() {
      select(null);
      camera.moveToFloor(screen.getState().selectedLevel);
    },
    close: () => clearTimeout(pendingDeselect),
  };
}
