import {beforeEach, expect, test, vi} from 'vitest';
import {createManualClock} from '../../../simulation/worldClock';
import {storage, surveyRecords} from '../../base/stores';
import {findFloor} from '../../building/floors';
import {movedBy, type Position} from '../../building/geometry';
import {simulatedPhone} from '../../platform/sensors/simulatedPhone';
import {toast} from '../../platform/system/toast';
import {indexRadioMap} from '../../positioning/radio-map/indexRadioMap';
import {requestWifiScanPermissions} from '../../positioning/scans/wifiScanSupport';
import {createPositioningTest} from './positioningTest';
import {
  bottomOf,
  type PositioningTestState,
  questionTexts,
  readingOnMap,
  shownRun,
} from './positioningTestState';
import {testPointRows} from './testPointRows';
import {addTestPoint, deleteTestPoint, getTestPoints} from './testPointsStore';
import {getCompletedDirections} from './testReadingsStore';

const FLOOR = 'ORV-18';
const [P1, P2] = [`${FLOOR}-T001`, `${FLOOR}-T002`];
const lobby = findFloor(18).data.features.find(room => room.properties.category === 'lobby');
const SPOT = lobby?.properties.label_point as Position;
const BESIDE = movedBy(SPOT, 0, 200);

beforeEach(async () => {
  for (const key of storage.getAllKeys()) storage.remove(key);
  for (const name of surveyRecords.names()) await surveyRecords.remove(name);
  await requestWifiScanPermissions();
});

/** The test on floor 18 with two points there; its scans take a second. */
function openTest() {
  const clock = createManualClock();
  let count = 0;
  simulatedPhone.world.scanWifi = async () => {
    await new Promise<void>(resolve => clock.after(1000, resolve));
    return [{bssid: 'a8:0', ssid: '', level: -60, frequency: 5180, timestamp: ++count}];
  };
  const surroundings = {
    username: () => '',
    radioMap: () => indexRadioMap([]),
    moveCameraHome: vi.fn(),
    moveCameraTo: vi.fn(),
    leaveScreen: vi.fn(),
  };
  for (const metres of [0, 3]) addTestPoint(FLOOR, movedBy(SPOT, 0, metres));
  const tester = createPositioningTest(surroundings, clock);
  const state = tester.screen.getState;
  return {tester, clock, surroundings, state, shown: () => bottomOf(state())};
}

test.each<[Partial<PositioningTestState>, string]>([
  [{}, 'capsule'],
  [{isPlacing: true, newSpots: [SPOT]}, 'placement'],
  [{selectedPointId: P1}, 'edit-point'],
  [{mode: 'test', selectedPointId: P1, isListOpen: true}, 'test'],
  [{mode: 'test', isListOpen: true}, 'list'],
  [{mode: 'test', isListOpen: true, isSettingsOpen: true}, 'settings'],
])('%o: the screen ends in the %s', (change, bottom) => {
  expect(bottomOf({...openTest().state(), ...change})).toBe(bottom);
});

test('a run holds everything else, and asks before it is left', async () => {
  const {tester, clock, state, surroundings} = openTest();
  tester.showMode('test');
  tester.pressPoint(P1);
  expect(surroundings.moveCameraTo).toHaveBeenCalledWith(SPOT);
  tester.startOrStop();
  await clock.advance(3500);
  const before = state();
  tester.showMode('points');
  tester.showLevel(17);
  tester.togglePracticeFloor();
  tester.pressPoint(P2);
  tester.chooseDirection('E');
  tester.pressMap();
  expect(state()).toEqual(before);
  expect(tester.pressBack()).toBe(true);
  expect(state().question).toBe('leave');
  await tester.confirm();
  expect(surroundings.leaveScreen).toHaveBeenCalled();
  await clock.advance(60_000);
  expect(getCompletedDirections(P1)).toEqual([]);
});

test("a direction's figures stay until the next run, and its readings are replaced on a yes only", async () => {
  const {tester, clock, state} = openTest();
  tester.showMode('test');
  tester.pickPoint(P1);
  tester.startOrStop();
  await clock.advance(16_000);
  expect(getCompletedDirections(P1)).toEqual(['N']);
  const {lastRun} = tester.readings.getState();
  expect(lastRun.latestReading?.recordedBy).toBe('unknown');
  expect(shownRun(lastRun, P1, 'N', false).readingCount).toBe(15);
  expect(shownRun(lastRun, P1, 'E', false)).toMatchObject({readingCount: 0, latestReading: null});
  tester.startOrStop();
  expect(state().question).toBe('test-again');
  expect(tester.readings.getState().isScanning).toBe(false);
  await tester.confirm();
  expect(tester.readings.getState().isScanning).toBe(true);
  tester.close();
});

test('the second tap of a shaking thumb neither stops readings nor starts them anew', async () => {
  const {tester, clock} = openTest();
  const isScanning = () => tester.readings.getState().isScanning;
  tester.showMode('test');
  tester.pickPoint(P1);
  tester.startOrStop();
  await clock.advance(200);
  tester.startOrStop();
  await clock.advance(1700);
  expect(isScanning()).toBe(true);
  tester.startOrStop();
  await clock.advance(200);
  expect(isScanning()).toBe(false);
  tester.startOrStop();
  expect(isScanning()).toBe(false);
});

test('the map shows the last reading where it was taken, as long as its point is there', async () => {
  const {tester, clock} = openTest();
  tester.showMode('test');
  tester.pickPoint(P1);
  tester.startOrStop();
  await clock.advance(1500);
  const {lastRun} = tester.readings.getState();
  expect(lastRun.latestReading).not.toBeNull();
  const onFloor = (floorId: string) => readingOnMap('test', testPointRows(floorId), lastRun);
  expect(onFloor(FLOOR)).toBe(lastRun.latestReading);
  expect(onFloor('ORV-17')).toBeNull();
  await deleteTestPoint(FLOOR, P1);
  expect(onFloor(FLOOR)).toBeNull();
});

test('new points take the next numbers in the order in which they were placed', async () => {
  const {tester, state, shown} = openTest();
  tester.togglePlacing();
  const spots = [1, 2].map(metres => movedBy(SPOT, 90, metres));
  for (const spot of [spots[1], BESIDE, spots[0], SPOT]) tester.pressFloor(spot);
  tester.pressNewSpot(2);
  tester.pressPoint(P1);
  expect(shown()).toBe('placement');
  expect(questionTexts('add', state(), FLOOR, null)).toMatchObject({
    title: 'Add 2 test points?',
    message: 'They take the next T numbers on Floor 18.',
  });
  tester.show({question: 'add'});
  await tester.confirm();
  expect(getTestPoints(FLOOR).slice(2)).toEqual([
    {pointId: `${FLOOR}-T003`, coordinates: spots[1]},
    {pointId: `${FLOOR}-T004`, coordinates: spots[0]},
  ]);
  expect(shown()).toBe('capsule');
});

test('spots that a full phone refuses stay to be tried again', async () => {
  const {tester, state} = openTest();
  tester.togglePlacing();
  for (const metres of [5, 6]) tester.holdMap(movedBy(SPOT, 0, metres));
  const told = vi.spyOn(toast, 'long').mockReturnValue();
  const set = storage.set;
  storage.set = () => {
    throw new Error('full');
  };
  tester.show({question: 'add'});
  await tester.confirm();
  storage.set = set;
  expect(told).toHaveBeenCalledWith('That did not work, try again');
  expect(state()).toMatchObject({isPlacing: true, newSpots: {length: 2}});
});

type Opened = ReturnType<typeof openTest>;
const NEAR = movedBy(SPOT, 90, 1);

test.each<[string, Position, (opened: Opened) => unknown, Position]>([
  ['a confirmed move', NEAR, ({tester}) => tester.confirm(), NEAR],
  ['a cancelled move', NEAR, ({tester}) => tester.cancel(), SPOT],
  ['a drop beside the floor', BESIDE, () => {}, SPOT],
])('after %s the marker is drawn anew where the point stands', async (_, at, answer, expected) => {
  const opened = openTest();
  const {tester, state} = opened;
  tester.pressPoint(P1);
  const {revision} = state();
  tester.dropPoint(at);
  await answer(opened);
  expect(state()).toMatchObject({pendingMove: null, question: null});
  expect(state().revision).toBeGreaterThan(revision);
  expect(getTestPoints(FLOOR)[0].coordinates).toEqual(expected);
});

test('closing a point leads back to the list, and back closes one thing after the other', () => {
  const {tester, state, shown} = openTest();
  tester.showMode('test');
  tester.pickPoint(P2);
  tester.closeTestSheet();
  expect(shown()).toBe('list');
  tester.show({selectedPointId: P1, isPlacing: true});
  const pressed = () => [tester.pressBack(), state().isPlacing, state().selectedPointId, shown()];
  expect([1, 2, 3, 4].map(pressed)).toEqual([
    [true, false, P1, 'test'],
    [true, false, null, 'list'],
    [true, false, null, 'capsule'],
    [false, false, null, 'capsule'],
  ]);
});
