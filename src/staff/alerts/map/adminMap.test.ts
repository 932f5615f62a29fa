import {beforeEach, expect, test, vi} from 'vitest';
import {storage} from '../../../base/stores';
import type {CameraMove} from '../../../map/kit/MapView';
import {cameraForFloor} from '../../../map/scene/cameras';
import {ALL_FLOOR_LABEL_POINTS} from '../../../map/scene/rooms/floorLabelPoints';
import {MOCK_ALERT_DATA} from '../data/mockAlertData';
import {alertFocusRequest, createAdminMapControl} from './adminMapControl';
import {ADMIN_3D_VIEW_KEY, ADMIN_FLAT_NAMES_KEY} from './adminMapSettings';
import {getAlertCountsByFloor, getAlertFeatureCollection, getBusiestFloorLevel} from './alertPins';

const moveCamera = vi.fn<(move: CameraMove) => void>();
const lastMove = () => moveCamera.mock.lastCall?.[0];

beforeEach(() => {
  moveCamera.mockClear();
  storage.remove(ADMIN_3D_VIEW_KEY);
  storage.remove(ADMIN_FLAT_NAMES_KEY);
});

const withoutAlerts = (...ids: string[]) => ({
  ...MOCK_ALERT_DATA,
  alerts: MOCK_ALERT_DATA.alerts.filter(({id}) => !ids.includes(id)),
});

test('each floor counts its open alerts and shows the most urgent first', () => {
  expect(getAlertCountsByFloor(MOCK_ALERT_DATA)).toEqual({
    '1': {count: 1, highestUrgency: 'yellow'},
    '17': {count: 1, highestUrgency: 'yellow'},
    '18': {count: 4, highestUrgency: 'red'},
    '20': {count: 1, highestUrgency: 'red'},
  });
  const pins = getAlertFeatureCollection(
    {...MOCK_ALERT_DATA, alerts: [...MOCK_ALERT_DATA.alerts].reverse()},
    '18',
  ).features.map(({properties}) => Object.values(properties ?? {}).join(' '));
  expect(pins).toEqual([
    'alert-2 red false',
    'alert-1 red true',
    'alert-3 orange false',
    'alert-4 yellow false',
  ]);
});

test('the map opens on the busiest floor, on the lowest of several', () => {
  expect(getBusiestFloorLevel(MOCK_ALERT_DATA)).toBe(18);
  expect(getBusiestFloorLevel(withoutAlerts('alert-1', 'alert-2', 'alert-3', 'alert-7'))).toBe(17);
  expect(getBusiestFloorLevel({...MOCK_ALERT_DATA, alerts: []})).toBe(1);
});

test('alerts and rooms take turns in the banner, and two alerts in the slots of the pins', () => {
  const {store, openAlert, tapRoom, clearSelection} = createAdminMapControl(18, moveCamera);
  const slots = () => store.getState().alertPins.slots;
  openAlert('a');
  openAlert('a');
  expect(slots()).toEqual(['a', null]);
  openAlert('b');
  openAlert('a');
  expect(slots()).toEqual(['a', 'b']);

  tapRoom(ALL_FLOOR_LABEL_POINTS.features[0]!);
  expect(store.getState()).toMatchObject({openAlertId: null, rooms: {selectedRoom: {}}});
  openAlert('a');
  expect(store.getState()).toMatchObject({openAlertId: 'a', rooms: {selectedRoom: null}});
  // It moves to the other slot, and never stands in both.
  expect(slots()).toEqual([null, 'a']);
  clearSelection();
  expect(store.getState().openAlertId).toBeNull();
});

test('"Show on map" centres the alert in 2D, and shows its whole floor in 3D', () => {
  const {store, focusAlert} = createAdminMapControl(2, moveCamera);
  const alert = {id: 'a', at: [-38.2496, 15.1005] as [number, number]};
  focusAlert(18, alert);
  expect(store.getState()).toMatchObject({selectedLevel: 18, openAlertId: 'a'});
  expect(lastMove()).toMatchObject({
    centerCoordinate: alert.at,
    zoomLevel: 20.5,
    pitch: 40,
    heading: 228,
  });

  storage.set(ADMIN_3D_VIEW_KEY, true);
  focusAlert(18, alert);
  expect(lastMove()).toEqual(cameraForFloor(18));

  focusAlert(17, null);
  expect(store.getState()).toMatchObject({selectedLevel: 17, openAlertId: null});
});

test.each([
  ['18', 'a', {level: 18, alertId: 'a'}],
  ['18', undefined, null],
  [undefined, 'a', null],
  ['18a', 'a', null],
  ['1.5', 'a', null],
])('floor %s and alert %s ask for %j', (floorId, alertId, request) => {
  expect(alertFocusRequest(floorId, alertId)).toEqual(request);
});

test('the camera tilts in steps from where the map says it is, up to its limits', () => {
  const {rememberPitch, tiltUp, tiltDown} = createAdminMapControl(1, moveCamera);
  // In browsers the map reports nothing until it first moves.
  tiltUp();
  expect(lastMove()).toEqual({pitch: 50});
  rememberPitch({pitch: 80});
  tiltUp();
  expect(lastMove()).toEqual({pitch: 85});
  rememberPitch({pitch: 4});
  tiltDown();
  expect(lastMove()).toEqual({pitch: 0});
});

test('a lobby is ground while names lie flat', () => {
  const {store, tapRoomArea} = createAdminMapControl(18, moveCamera);
  const lobby = ALL_FLOOR_LABEL_POINTS.features.find(
    ({properties}) => properties.level === 18 && properties.category === 'lobby',
  )!;
  tapRoomArea([lobby]);
  expect(store.getState().rooms.selectedRoom?.name).toBe(lobby.properties.name);
  storage.set(ADMIN_FLAT_NAMES_KEY, true);
  tapRoomArea([lobby]);
  expect(store.getState().rooms.selectedRoom).toBeNull();
});
