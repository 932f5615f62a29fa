import {beforeEach, expect, test, vi} from 'vitest';
import {createWorld} from '../../../simulation/world';
import {createManualClock} from '../../../simulation/worldClock';
import {surveyRecords} from '../../base/stores';
import {simulatedPhone} from '../../platform/sensors/simulatedPhone';
import {toast} from '../../platform/system/toast';
import {createWalkRecorder} from './walkRecorder';
import {
  addHeading,
  getSavedWalkRecording,
  newWalkRecording,
  saveWalkRecording,
  walkCsv,
  walkDetailRows,
  walkFileName,
  walkSummary,
} from './walkRecording';

const START = new Date(2026, 2, 7, 9, 5).getTime();

beforeEach(() => surveyRecords.remove('walk.lastRecording'));

test.each([
  [400, 90, 1],
  [600, 1.5, 1],
  [600, 2, 2],
  [600, -2, 2],
])('%d ms later and %d degrees off, a walk has %d headings', (milliseconds, turn, count) => {
  const walk = newWalkRecording(START, '');
  addHeading(walk, 359.5, START);
  addHeading(walk, (359.5 + turn) % 360, START + milliseconds);
  expect(walk.headings).toHaveLength(count);
});

test('a walk is written in the order in which it happened', () => {
  const walk = {
    ...newWalkRecording(START, 'X1 Pro'),
    marks: [START + 100, START + 1250],
    scans: [
      {
        time: START + 1250,
        readings: [
          {bssid: 'aa', ssid: 'a "b", c', rssi: -60, frequency: 2412, at: '', osTimestamp: 1},
          {bssid: 'bb', ssid: '', rssi: -70, frequency: 5180, at: '', osTimestamp: 1},
        ],
      },
    ],
    steps: [{lengthMetres: 0.7, headingDegrees: 12.34, time: START + 1250}],
  };
  expect(walkCsv(walk).split('\n').slice(1)).toEqual([
    '0.100,mark,1,,,,,,,"X1 Pro"',
    '1.250,step,,0.7,12.3,,,,,"X1 Pro"',
    '1.250,scan,,,,aa,"a ""b"", c",-60,2412,"X1 Pro"',
    '1.250,scan,,,,bb,"",-70,5180,"X1 Pro"',
    '1.250,mark,2,,,,,,,"X1 Pro"',
    '',
  ]);
  expect(walkFileName('X1 Pro', new Date(START))).toBe('walk_X1-Pro_2026-03-07_0905.csv');
  const [{value}] = walkDetailRows(walkSummary(walk, START + 3_725_999));
  expect(value).toBe('62:05');
});

test('a minute of walking is felt, heard and kept, and one that is left is not', async () => {
  const clock = createManualClock();
  const {phone, person} = createWorld('walk', clock);
  simulatedPhone.world = phone;
  const recorder = createWalkRecorder(clock);
  await recorder.open();
  recorder.startRecording();
  person.walkTo('Room 1708');
  await clock.advance(20_000);
  recorder.markSpot();
  await recorder.stopRecording();
  await clock.advance(20_000);
  const saved = await getSavedWalkRecording();
  expect(saved).toEqual(recorder.store.getState().recording);
  const summary = walkSummary(saved, clock.now());
  expect(summary).toMatchObject({seconds: 20, markCount: 1});
  expect(summary.stepCount).toBeGreaterThan(15);
  expect(summary.scanCount).toBeGreaterThan(3);

  recorder.startRecording();
  await clock.advance(5000);
  recorder.close();
  expect(await getSavedWalkRecording()).toEqual(saved);
});

test('a walk that the phone has no room for can still be exported', async () => {
  vi.spyOn(surveyRecords, 'write').mockRejectedValueOnce(new Error('full'));
  const say = vi.spyOn(toast, 'long').mockReturnValue();
  const clock = createManualClock();
  const recorder = createWalkRecorder(clock);
  recorder.startRecording();
  recorder.markSpot();
  await recorder.stopRecording();
  expect(say).toHaveBeenCalledOnce();
  const {isRecording, recording} = recorder.store.getState();
  expect([isRecording, recording?.marks.length]).toEqual([false, 1]);
});

test('a damaged walk counts as absent', async () => {
  await saveWalkRecording({...newWalkRecording(START, ''), marks: ['soon' as unknown as number]});
  expect(await getSavedWalkRecording()).toBeNull();
});
