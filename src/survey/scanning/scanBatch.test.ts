import {beforeEach, expect, test, vi} from 'vitest';
import {createManualClock} from '../../../simulation/worldClock';
import {storage, surveyRecords} from '../../base/stores';
import {simulatedPhone} from '../../platform/sensors/simulatedPhone';
import type {AccessPoint} from '../../platform/sensors/wifiScanner.types';
import {
  addReferencePoint,
  deleteReferencePoint,
} from '../../positioning/recordings/referencePoints';
import {
  getCompletedOrientations,
  getStrongestRssi,
  saveBatch,
} from '../../positioning/recordings/surveyBatches';
import type {ScanBatchInfo} from '../../positioning/recordings/surveyCsv';
import {requestWifiScanPermissions} from '../../positioning/scans/wifiScanSupport';
import {createScanBatchEngine} from './scanBatch';
import {savedScanLog} from './scanLog';
import {attemptDetail, batchSummary, durationText, scanLogCsv} from './scanLogTexts';

const POINT = 'ORV-17-P001';
const INFO: ScanBatchInfo = {
  pointId: POINT,
  floorId: 'ORV-17',
  building: 'Orvelane',
  orientation: 'N',
  deviceModel: 'Model "7"',
  surveyedBy: 'Ada',
  longitude: 1,
  latitude: 2,
};

const heard = (level: number, timestamp: number): AccessPoint[] => [
  {bssid: 'a8:00:00:00:00:10', ssid: 'KVU-Campus', level, frequency: 2412, timestamp},
];
const good = (i: number) => heard(-60 - (i % 5), i + 1);

beforeEach(async () => {
  for (const key of storage.getAllKeys()) storage.remove(key);
  await surveyRecords.remove(POINT);
  addReferencePoint(INFO.floorId, [1, 2]);
  await requestWifiScanPermissions();
});

/** An engine whose scanner takes a second and answers with one list after another. */
function scanningWith(answer: (scan: number) => AccessPoint[] | null) {
  const clock = createManualClock();
  let count = 0;
  simulatedPhone.world.scanWifi = async () => {
    await new Promise<void>(resolve => clock.after(1000, resolve));
    return answer(count++);
  };
  const onSaveFailed = vi.fn();
  const engine = createScanBatchEngine(onSaveFailed, clock);
  void engine.start(INFO);
  return {clock, engine, onSaveFailed};
}

test('only new measurements count, and a complete batch is kept', async () => {
  const lists = [[], good(0), heard(-60, 1), ...Array.from({length: 14}, (_, i) => good(i + 1))];
  const {clock, engine, onSaveFailed} = scanningWith(scan => lists[scan]);
  await clock.advance(60_000);
  const [batch] = savedScanLog();
  expect(batch.attempts.map(({verdict}) => verdict).slice(0, 4)).toEqual([
    'empty',
    'good',
    'stale-timestamp',
    'good',
  ]);
  expect(batch.attempts).toHaveLength(17);
  expect(batchSummary(batch)).toBe('Saved, 15 of 15 in 37.0 s');
  expect(attemptDetail(batch.attempts[0])).toBe(
    'at 0.0 s, 1.00 s scan, 0 access points, waited 10 s',
  );
  expect(engine.store.getState()).toMatchObject({
    isScanning: false,
    lastBatch: {pointId: POINT, scanCount: 15, staleScanCount: 1},
  });
  expect(onSaveFailed).not.toHaveBeenCalled();
  expect(getCompletedOrientations(POINT)).toEqual(['N']);
  expect(scanLogCsv([batch]).split('\n')[1]).toContain(
    '"ORV-17-P001",N,"Model ""7""",16,saved,1,0.00,1.00,started,0,0,empty,10',
  );
});

type Run = ReturnType<typeof scanningWith>;

test.each<[string, boolean, number, (run: Run) => void]>([
  ['a stop at 14', false, 13.5, ({engine}) => engine.stop()],
  ['leaving at 14', false, 13.5, ({engine}) => engine.leave()],
  ['a stop during the fifteenth scan', true, 14.5, ({engine}) => engine.stop()],
  ['the loss of its point during the fifteenth', false, 14.5, ({engine}) => engine.drop()],
])('after %s, the batch takes the place of the earlier one: %s', async (_, isNew, seconds, act) => {
  await saveBatch(INFO, [[{bssid: 'a', ssid: '', rssi: -40, frequency: 2412, at: ''}]]);
  const run = scanningWith(good);
  await run.clock.advance(seconds * 1000);
  act(run);
  await run.clock.advance(10_000);
  expect(getStrongestRssi(POINT)).toBe(isNew ? -62 : -40);
  expect(savedScanLog()[0].end === 'saved').toBe(isNew);
  expect(run.engine.store.getState().isScanning).toBe(false);
});

test('a point deleted after its screen was left takes the last scan along', async () => {
  const {clock, engine} = scanningWith(good);
  await clock.advance(14_500);
  engine.leave();
  await deleteReferencePoint(INFO.floorId, POINT);
  await clock.advance(10_000);
  expect(surveyRecords.names()).toEqual([]);
  expect(savedScanLog()[0].end).toBe('left-screen');
});

test('a batch that the phone has no room for is not called saved', async () => {
  const write = vi.spyOn(surveyRecords, 'write').mockRejectedValue(new Error('full'));
  const {clock, onSaveFailed} = scanningWith(good);
  await clock.advance(20_000);
  write.mockRestore();
  expect(batchSummary(savedScanLog()[0])).toBe('Not saved, 15 tries used after 15.0 s');
  expect(onSaveFailed).toHaveBeenCalledOnce();
});

test('a waiting batch stops within a second, and a refused scanner is tried 80 times', async () => {
  const {clock, engine} = scanningWith(() => null);
  await clock.advance(4500);
  engine.stop();
  await clock.advance(1000);
  expect(savedScanLog()[0]).toMatchObject({end: 'stopped', attempts: [{waitSeconds: 4}]});
  const patient = scanningWith(() => null);
  await patient.clock.advance(1_000_000);
  expect(batchSummary(savedScanLog()[0])).toBe('Not saved, 80 tries used after 14 min 40 s');
  expect(savedScanLog()[0].attempts[0].androidAnswer).toBe('refused');
});

test.each([
  [59.4, '59.4 s'],
  [60, '1 min 0 s'],
  [119.6, '2 min 0 s'],
  [125.3, '2 min 5 s'],
])('%d seconds read "%s"', (seconds, text) => expect(durationText(seconds)).toBe(text));
