import {beforeEach, expect, test, vi} from 'vitest';
import {createManualClock} from '../../../simulation/worldClock';
import {storage, surveyRecords} from '../../base/stores';
import {BUILDING_ORIGIN, type Position} from '../../building/geometry';
import {simulatedPhone} from '../../platform/sensors/simulatedPhone';
import type {AccessPoint} from '../../platform/sensors/wifiScanner.types';
import {DEFAULT_KNN_SETTINGS} from '../../positioning/radio-map/estimatePosition';
import {indexRadioMap} from '../../positioning/radio-map/indexRadioMap';
import type {Orientation} from '../../positioning/recordings/surveyCsv';
import {DEFAULT_SCAN_CLEANUP} from '../../positioning/scans/liveScanCleanup';
import {requestWifiScanPermissions} from '../../positioning/scans/wifiScanSupport';
import {rawScansCsv, validationRunsCsv} from './testExports';
import {floorResults} from './testMetrics';
import {estimateFeatures, testPointRows} from './testPointRows';
import {addTestPoint, deleteTestPoint, getTestPoints} from './testPointsStore';
import {latestErrorText, latestFloorText, metresText, readingsWarningText} from './testPointTexts';
import {createTestReadings} from './testReadings';
import {
  floorReadingsWithScans,
  getDirectionReadings,
  getFloorReadings,
  getTestPointReadings,
  readingsKey,
} from './testReadingsStore';

const FLOOR = 'ORV-18';
const P1 = `${FLOOR}-T001`;
const TRUE_AT: Position = BUILDING_ORIGIN;
/** 3.34 m north of the truth. */
const SURVEYED_AT: Position = [TRUE_AT[0], TRUE_AT[1] + 0.00003];

const RADIOS = ['a', 'b', 'c'].map(letter => `a8:17:4f:00:0${letter}:00`);
const radioMap = indexRadioMap([
  {
    floorId: FLOOR,
    at: SURVEYED_AT,
    vectors: RADIOS.map(bssid => ({bssid, meanRssi: -60, stdDev: 0, sampleCount: 1})),
    surveyedAt: '',
    surveyedBy: '',
  },
]);

const heard = (timestamp: number, ssid = '=SUM(A1)'): AccessPoint[] =>
  RADIOS.map(bssid => ({bssid, ssid, level: -60, frequency: 5180, timestamp}));

beforeEach(async () => {
  for (const key of storage.getAllKeys()) storage.remove(key);
  for (const name of surveyRecords.names()) await surveyRecords.remove(name);
  await requestWifiScanPermissions();
});

/** A run whose scanner takes a second and answers with one list after another. */
function takeReadings(
  answer: (scan: number) => AccessPoint[] | null,
  direction: Orientation = 'N',
  pointId = P1,
) {
  const clock = createManualClock();
  let count = 0;
  simulatedPhone.world.scanWifi = async () => {
    await new Promise<void>(resolve => clock.after(1000, resolve));
    return answer(count++);
  };
  const onSaved = vi.fn();
  const readings = createTestReadings(onSaved, clock);
  const context = {
    pointId,
    trueFloorId: pointId.slice(0, pointId.indexOf('-T')),
    direction,
    trueAt: TRUE_AT,
    deviceModel: 'X1 "Pro"',
    recordedBy: 'Ada',
    cleanup: DEFAULT_SCAN_CLEANUP,
    settings: DEFAULT_KNN_SETTINGS,
  };
  void readings.startDirection(context, radioMap);
  return {clock, readings, onSaved, run: () => readings.store.getState().lastRun};
}

test('fifteen fresh scans make a direction, each placed by the radio map', async () => {
  const lists = [[], heard(1), heard(1), [], ...Array.from({length: 14}, (_, i) => heard(i + 2))];
  const {clock, readings, onSaved, run} = takeReadings(scan => lists[scan]);
  await clock.advance(1500);
  expect(readingsWarningText(run().warning)).toBe('No access points heard. Is Wi-Fi on?');
  await clock.advance(14_000);
  expect(run()).toMatchObject({readingCount: 1, staleScanCount: 1, warning: 'throttled'});
  await clock.advance(30_000);
  expect(run()).toMatchObject({readingCount: 15, staleScanCount: 1, warning: 'none'});
  expect(readings.store.getState()).toMatchObject({isScanning: false, currentReadings: []});
  expect(onSaved).toHaveBeenCalledOnce();

  const stored = getDirectionReadings(P1, 'N');
  expect(stored.map(({readingNumber}) => readingNumber).at(-1)).toBe(15);
  expect(stored[0].configuration).toBe(
    'k = 6, weights 1/d, heard at both, 3+ shared, strongest 20, -80 dBm cutoff, no hotspots, KVU networks only, one per radio',
  );
  expect([latestErrorText(stored[0]), latestFloorText(stored[0])]).toEqual(['3.3 m', 'Floor 18']);
  expect(metresText(floorResults(stored, FLOOR).rootMeanSquareError)).toBe('3.3 m');
  expect(estimateFeatures(stored[0]).features).toHaveLength(2);
});

type Run = ReturnType<typeof takeReadings>;

test.each<[string, boolean, number, (run: Run) => void, string | null]>([
  [
    'a stop at 14',
    false,
    13.5,
    ({readings}) => readings.stopDirection(),
    'Stopped before 15. This direction was not saved.',
  ],
  ['a stop during the fifteenth', true, 14.5, ({readings}) => readings.stopDirection(), null],
  [
    'a full phone',
    false,
    14.5,
    () => vi.spyOn(surveyRecords, 'write').mockRejectedValueOnce(new Error('full')),
    'This phone could not store the readings. This direction was not saved.',
  ],
])('after %s, the new readings replace the earlier ones: %s', async (_, isNew, ...rest) => {
  const [seconds, act, warning] = rest;
  await takeReadings(scan => heard(scan + 1)).clock.advance(20_000);
  const [before] = getDirectionReadings(P1, 'N');
  const run = takeReadings(scan => heard(scan + 1).slice(0, 2));
  await run.clock.advance(seconds * 1000);
  act(run);
  await run.clock.advance(20_000);
  expect(run.readings.store.getState().isScanning).toBe(false);
  expect(readingsWarningText(run.run().warning)).toBe(warning);
  expect(run.onSaved).toHaveBeenCalledTimes(isNew ? 1 : 0);
  const [after] = getDirectionReadings(P1, 'N');
  expect(after === before).toBe(!isNew);
  // Two access points are too few to place anybody.
  expect(latestErrorText(after)).toBe(isNew ? 'No match' : '3.3 m');
});

test('a throttled phone that repeats its last list uses up the run', async () => {
  const {clock, run, readings} = takeReadings(scan => heard(Math.min(scan + 1, 14)));
  await clock.advance(79_500);
  expect(readings.store.getState().isScanning).toBe(true);
  await clock.advance(1000);
  expect(run()).toMatchObject({readingCount: 14, staleScanCount: 66, warning: 'not-saved'});
});

test('readings are kept by point and floor, also where another id begins alike', async () => {
  for (const [pointId, direction] of [
    ['ORV-1-T001', 'N'],
    ['ORV-17-T001', 'N'],
    ['ORV-17-T001', 'E'],
  ] as const)
    await takeReadings(scan => heard(scan + 1), direction, pointId).clock.advance(20_000);
  expect(getFloorReadings('ORV-1')).toHaveLength(15);
  const directionsOf = (readings: {direction: string}[]) =>
    [...new Set(readings.map(({direction}) => direction))].join('');
  expect(directionsOf(getFloorReadings('ORV-17'))).toBe('EN');
  expect(directionsOf(getTestPointReadings('ORV-17-T001'))).toBe('NE');
});

test('a damaged direction counts as absent', async () => {
  await surveyRecords.write(readingsKey(P1, 'N'), '[{"pointId":');
  addTestPoint(FLOOR, TRUE_AT);
  expect(testPointRows(FLOOR)).toMatchObject([{doneCount: 0, rootMeanSquareError: null}]);
  expect([...floorReadingsWithScans(FLOOR)]).toEqual([]);
});

test('a number is given out once, and goes with its readings', async () => {
  for (let i = 0; i < 3; i++) addTestPoint(FLOOR, TRUE_AT);
  await takeReadings(scan => heard(scan + 1)).clock.advance(20_000);
  await deleteTestPoint(FLOOR, P1);
  expect(getFloorReadings(FLOOR)).toEqual([]);
  const {set} = storage;
  vi.spyOn(storage, 'set')
    .mockImplementationOnce(set)
    .mockImplementationOnce(() => {
      throw new Error('full');
    });
  expect(() => addTestPoint(FLOOR, TRUE_AT)).toThrow('full');
  addTestPoint(FLOOR, TRUE_AT);
  expect(getTestPoints(FLOOR).map(({pointId}) => pointId.slice(-4))).toEqual([
    'T002',
    'T003',
    'T005',
  ]);
});

test('exports hold formulas of the app only', async () => {
  await takeReadings(scan => heard(scan + 1)).clock.advance(20_000);
  const [, row] = [...validationRunsCsv(getFloorReadings(FLOOR))];
  expect(row).toContain(
    `"${P1}",18,N,1,0.00,0.00,0.00,3.34,"=IF(COUNT(E2:H2)<4,"""",SQRT((G2-E2)^2+(H2-F2)^2))","=IF(I2="""","""",I2^2)",18,`,
  );
  expect(row).toMatch(/,3,,"k = 6, .*","X1 ""Pro""",2026-01-05,"Ada",""\n$/);
  const scanRows = [...rawScansCsv(floorReadingsWithScans(FLOOR))];
  expect(scanRows[1]).toContain(`"${P1}",18,N,1,-38.25,15.1,${RADIOS[0]},"'=SUM(A1)",-60,5180,`);
  expect(scanRows).toHaveLength(1 + 15);
});
