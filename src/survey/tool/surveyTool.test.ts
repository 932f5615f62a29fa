/*
 * Drives the survey tool without a screen and checks what its presses lead to, in its own state
 * and in the stored survey. openTool stores two points, replaces the phone's Wi-Fi scan with one
 * that takes a second of simulated time, and returns the tool with its clock and mocked
 * surroundings. The tool's time moves when a test advances that clock, so a whole batch of scans
 * passes without real waiting.
 */
import {beforeEach, expect, test, vi} from 'vitest';
import {createManualClock} from '../../../simulation/worldClock';
import {storage, surveyRecords} from '../../base/stores';
import {findFloor} from '../../building/floors';
import {distanceInMetres, movedBy, type Position} from '../../building/geometry';
import {simulatedPhone} from '../../platform/sensors/simulatedPhone';
import {toast} from '../../platform/system/toast';
import {addReferencePoint, getReferencePoints} from '../../positioning/recordings/referencePoints';
import {getCompletedOrientations} from '../../positioning/recordings/surveyBatches';
import {requestWifiScanPermissions} from '../../positioning/scans/wifiScanSupport';
import {createSurveyTool} from './surveyTool';
import {bottomOf, type SurveyToolState, surveyHint} from './surveyToolState';

const FLOOR = 'ORV-17';
const [P1, P2] = [`${FLOOR}-P001`, `${FLOOR}-P002`];
const lobby = findFloor(17).data.features.find(room => room.properties.category === 'lobby');
const SPOT = lobby?.properties.label_point as Position;
/**
 * Far enough off to lie outside the floor: a spot placed or a marker dropped here must be refused.
 */
const BESIDE = movedBy(SPOT, 0, 200);

beforeEach(async () => {
  // Both stores outlive a test, and a batch or tips flag left in them would change what the next
  // one sees.
  for (const key of storage.getAllKeys()) storage.remove(key);
  for (const name of surveyRecords.names()) await surveyRecords.remove(name);
  await requestWifiScanPermissions();
});

/** A tool on floor 17 with two points there, whose scans take a second. */
function openTool(level = 17) {
  const clock = createManualClock();
  let count = 0;
  simulatedPhone.world.scanWifi = async () => {
    await new Promise<void>(resolve => clock.after(1000, resolve));
    // Signal strength, not the floor: it runs from -50 down to -58 and starts again at the tenth
    // scan. count has already risen when the next line reads it, so the first scan has level -50
    // and timestamp 1.
    const level = -50 - (count++ % 9);
    return [{bssid: 'a8:00:00:00:00:10', ssid: '', level, frequency: 5180, timestamp: count}];
  };
  const surroundings = {
    level,
    username: () => 'Ada',
    moveCameraHome: vi.fn(),
    leaveScreen: vi.fn(),
  };
  // Numbered in this order, the points become P1 at SPOT and P2 three metres from it. They are put
  // on floor 17 even when the tool opens on another level.
  for (const metres of [0, 3]) addReferencePoint(FLOOR, movedBy(SPOT, 0, metres));
  const tool = createSurveyTool(surroundings, clock);
  const shown = () => bottomOf(tool.screen.getState());
  return {tool, clock, surroundings, shown, state: tool.screen.getState};
}
type Opened = ReturnType<typeof openTool>;

function scanPoint({tool}: Opened) {
  tool.showMode('survey');
  tool.pressPoint(P1);
  tool.startOrStop();
}

// Each row is a change laid over a new tool's state, followed by what bottomOf must choose. Rows
// with several things open fix their precedence: a point beats the summary, and a live list beats
// the point.
test.each<[Partial<SurveyToolState>, string]>([
  [{}, 'capsule'],
  [{isSummaryOpen: true}, 'summary'],
  [{isSummaryOpen: true, selectedPointId: P1}, 'point'],
  [{mode: 'survey', isSummaryOpen: true}, 'capsule'],
  [{mode: 'survey', selectedPointId: P1}, 'scan'],
  [{mode: 'survey', selectedPointId: P1, isScanSheetCollapsed: true}, 'scan-bar'],
  [{mode: 'survey', selectedPointId: P1, accessPointSheet: 'live'}, 'live-list-and-scan-bar'],
  [{selectedPointId: P1, accessPointSheet: 'live'}, 'live-list'],
  [{selectedPointId: P1, accessPointSheet: 'point'}, 'saved-list'],
  [{mode: 'survey', isPlacing: true, newSpots: [SPOT]}, 'placement'],
])('%o: the screen ends in the %s', (change, bottom) => {
  expect(bottomOf({...openTool().state(), ...change})).toBe(bottom);
});

test('back closes one thing after the other, then the screen', () => {
  const {tool, state} = openTool();
  tool.pressPoint(P1);
  tool.show({accessPointSheet: 'point', isLegendOpen: true, isSummaryOpen: true, isPlacing: true});
  // One press, told as three things: whether the tool used it, whether the access point sheet is
  // closed, and how many of the other four are still open.
  const pressed = () => {
    const isTaken = tool.pressBack();
    const {accessPointSheet, isLegendOpen, isSummaryOpen, isPlacing, selectedPointId} = state();
    const open = {isLegendOpen, isSummaryOpen, isPlacing, selectedPointId};
    const left = Object.entries(open).flatMap(([name, value]) => (value ? name : []));
    return [isTaken, accessPointSheet === 'none', left.length];
  };
  expect([1, 2, 3, 4, 5, 6].map(pressed)).toEqual([
    [true, true, 4],
    [true, true, 3],
    [true, true, 2],
    [true, true, 1],
    [true, true, 0],
    [false, true, 0],
  ]);
});

test('a running batch keeps its point and asks before the screen is left', async () => {
  const opened = openTool();
  const {tool, clock, shown, state, surroundings} = opened;
  scanPoint(opened);
  await clock.advance(3500);
  tool.pressMap();
  tool.pressPoint(P2);
  tool.showLevel(18);
  tool.chooseOrientation('E');
  tool.togglePlacing();
  expect(state()).toMatchObject({selectedPointId: P1, level: 17, orientation: 'N'});
  expect(state().isPlacing).toBe(false);
  tool.pressBack();
  expect(shown()).toBe('scan-bar');
  tool.pressBack();
  expect(state().question).toBe('leave');
  await tool.confirm();
  expect(surroundings.leaveScreen).toHaveBeenCalled();
  // Long enough for a full batch of one-second scans, so an empty list shows that leaving really
  // ended it.
  await clock.advance(60_000);
  expect(getCompletedOrientations(P1)).toEqual([]);
});

test('a batch goes on while its sheet is closed in coverage mode, and survey mode finds it', async () => {
  const opened = openTool();
  const {tool, clock, shown, state} = opened;
  scanPoint(opened);
  tool.showMode('coverage');
  expect(shown()).toBe('point');
  tool.closePointSheet();
  expect(state().selectedPointId).toBeNull();
  tool.showMode('survey');
  expect(shown()).toBe('scan');
  const {revision} = state();
  await clock.advance(16_000);
  expect(getCompletedOrientations(P1)).toEqual(['N']);
  // The finished batch was saved without a press, so the rise comes from the tool's subscription
  // to the records.
  expect(state().revision).toBeGreaterThan(revision);
  tool.startOrStop();
  expect(state().question).toBe('scan-again');
  tool.chooseOrientation('E');
});

test('deleting the point that is being scanned takes its batch along', async () => {
  const opened = openTool();
  const {tool, clock} = opened;
  scanPoint(opened);
  tool.showMode('coverage');
  // Stops short of the batch's end, so the ten seconds after the deletion would finish and save it
  // if it went on.
  await clock.advance(14_500);
  tool.show({question: 'delete'});
  await tool.confirm();
  await clock.advance(10_000);
  expect(getReferencePoints(FLOOR).map(({pointId}) => pointId)).toEqual([P2]);
  expect(surveyRecords.names()).toEqual([]);
  expect(tool.batch.getState().isScanning).toBe(false);
});

test('points are placed on squares or exactly, once each, and take the next numbers', async () => {
  const {tool, state, shown} = openTool();
  tool.showMode('survey');
  tool.togglePlacing();
  tool.show({isGridShown: true});
  tool.pressFloor(SPOT);
  tool.pressFloor(SPOT);
  tool.holdMap(SPOT);
  // Lies off the floor and adds nothing. Of four presses two spots remain: one square for both
  // taps, and the exact spot.
  tool.holdMap(BESIDE);
  const [square, exact] = state().newSpots;
  expect(state().newSpots).toHaveLength(2);
  expect(exact).toEqual(SPOT);
  expect(distanceInMetres(square, SPOT)).toBeLessThan(3);
  // Takes the square away, so the exact spot is the first to be added and gets P003 after the two
  // points of openTool.
  tool.pressNewSpot(0);
  expect(shown()).toBe('placement');
  tool.show({question: 'add'});
  await tool.confirm();
  expect(getReferencePoints(FLOOR).at(-1)).toEqual({pointId: `${FLOOR}-P003`, coordinates: SPOT});
  expect(state()).toMatchObject({isPlacing: false, newSpots: []});
});

test('spots that a full phone refuses stay to be tried again', async () => {
  const {tool, state} = openTool();
  tool.togglePlacing();
  for (const metres of [5, 6, 7]) tool.holdMap(movedBy(SPOT, 0, metres));
  const told = vi.spyOn(toast, 'long').mockReturnValue();
  const set = storage.set;
  // Counts down 2, 1, 0, so the third write throws. One of the three spots is stored by then and
  // two stay in newSpots; the second try brings the floor to 2 + 3 = 5 points, with none added
  // twice.
  let roomFor = 2;
  storage.set = (key, value) => {
    if (roomFor-- === 0) throw new Error('full');
    set(key, value);
  };
  tool.show({question: 'add'});
  await tool.confirm();
  storage.set = set;
  expect(told).toHaveBeenCalledWith('That did not work, try again');
  expect(state()).toMatchObject({isPlacing: true, newSpots: {length: 2}});
  tool.show({question: 'add'});
  await tool.confirm();
  expect(getReferencePoints(FLOOR)).toHaveLength(5);
  expect(state()).toMatchObject({isPlacing: false, newSpots: []});
});

test('the second tap of a shaking thumb does not stop what the first began', async () => {
  const opened = openTool();
  const {tool, clock} = opened;
  scanPoint(opened);
  await clock.advance(200);
  // Only 200 ms after the first tap, this one is ignored. The last tap below comes a full second
  // after its start and does stop the batch, so E is not completed.
  tool.startOrStop();
  await clock.advance(16_000);
  expect(getCompletedOrientations(P1)).toEqual(['N']);
  tool.chooseOrientation('E');
  tool.startOrStop();
  await clock.advance(1000);
  tool.startOrStop();
  await clock.advance(16_000);
  expect(getCompletedOrientations(P1)).toEqual(['N']);
});

// The number is how many metres P1 must have moved from SPOT. All three cases need a higher
// revision, even where nothing was stored, since that is what has the marker drawn again.
test.each<[string, Position, (opened: Opened) => unknown, number]>([
  ['a confirmed move', movedBy(SPOT, 0, 1), ({tool}) => tool.confirm(), 1],
  ['a cancelled move', movedBy(SPOT, 0, 1), ({tool}) => tool.cancel(), 0],
  ['a drop beside the floor', BESIDE, () => {}, 0],
])('after %s the marker is drawn anew where the point stands', async (_, at, answer, metres) => {
  const opened = openTool();
  const {tool, state} = opened;
  tool.showMode('survey');
  tool.pressPoint(P1);
  const {revision} = state();
  tool.dropPoint(at);
  await answer(opened);
  expect(state()).toMatchObject({pendingMove: null, question: null});
  expect(state().revision).toBeGreaterThan(revision);
  expect(distanceInMetres(getReferencePoints(FLOOR)[0].coordinates, SPOT)).toBeCloseTo(metres, 3);
});

test('the practice floor leads back to where the tool was opened', () => {
  const {tool, state} = openTool(21);
  tool.togglePracticeFloor();
  expect(state().level).toBe(0);
  tool.togglePracticeFloor();
  expect(state().level).toBe(21);
});

test('the tips of placing give way to the legend, and stay away once they are understood', () => {
  const {tool, state} = openTool();
  tool.togglePlacing();
  expect(state().areTipsShown).toBe(true);
  tool.toggleLegend();
  expect(state()).toMatchObject({areTipsShown: false, isLegendOpen: true});
  tool.closeTips();
  // The first call leaves placing and the second enters it again, where the stored flag now keeps
  // the tips away.
  tool.togglePlacing();
  tool.togglePlacing();
  expect(state()).toMatchObject({areTipsShown: false, isPlacing: true, isLegendOpen: false});
  expect(surveyHint(state(), 2)).toBe('Tap to add a point');
});
