// @vitest-environment jsdom
import {beforeEach, describe, expect, test, vi} from 'vitest';
import {storage} from '../../base/stores';
import {
  addReferencePoint,
  buildReferencePointsJson,
  deletePointMessage,
  deleteReferencePoint,
  getReferencePoints,
  moveReferencePoint,
} from './referencePoints';
import {
  buildSessionCsv,
  clearSession,
  getCompletedOrientations,
  getPointReadings,
  getPointScans,
  getSessionSummary,
  getStrongestRssi,
  saveBatch,
  sessionFileName,
} from './surveyBatches';
import {type Orientation, type ScanBatchInfo, scanToCsvRows} from './surveyCsv';
import {surveyFingerprints} from './surveyFingerprints';

const FLOOR = 'ORV-17';

beforeEach(() => {
  for (const key of storage.getAllKeys()) storage.remove(key);
});

const reading = (rssi: number, ssid = 'KVU-Campus', bssid = 'a8:00:00:00:00:10') => ({
  bssid,
  ssid,
  rssi,
  frequency: 2412,
  at: '2026-01-05T09:00:00.000Z',
  osTimestamp: 1,
});

/** One scan for each list of levels. */
function survey(pointId: string, orientation: Orientation, scans: number[][], change = {}) {
  const info: ScanBatchInfo = {
    pointId,
    floorId: pointId.split('-P')[0],
    building: 'Orvelane',
    orientation,
    deviceModel: 'Model 7',
    surveyedBy: 'Ada',
    longitude: -38.25,
    latitude: 15.1,
    ...change,
  };
  const rows = scans.flatMap((levels, i) =>
    scanToCsvRows(
      levels.map(level => reading(level)),
      i + 1,
      info,
    ),
  );
  saveBatch(pointId, orientation, rows);
}

describe('reference points', () => {
  test('never share a number, not even after one was deleted', () => {
    expect(addReferencePoint(FLOOR, [1, 2]).pointId).toBe('ORV-17-P001');
    deleteReferencePoint(FLOOR, 'ORV-17-P001');
    expect(addReferencePoint(FLOOR, [1, 2]).pointId).toBe('ORV-17-P002');
    storage.set('survey.nextPointNumber.ORV-17', 1000);
    expect(addReferencePoint(FLOOR, [1, 2]).pointId).toBe('ORV-17-P1000');
  });

  test('use up their number before they are stored', () => {
    const keys: string[] = [];
    const set = storage.set;
    storage.set = (key, value) => {
      keys.push(key);
      set(key, value);
    };
    addReferencePoint(FLOOR, [1, 2]);
    storage.set = set;
    expect(keys[0]).toBe('survey.nextPointNumber.ORV-17');
  });

  test('go out as GeoJSON', () => {
    addReferencePoint(FLOOR, [1, 2]);
    const json = buildReferencePointsJson({floorId: FLOOR, level: 17, building: 'Orvelane'});
    expect(json).toContain('"point_id": "ORV-17-P001",\n        "floorId": "ORV-17"');
    expect(JSON.parse(json).features[0].geometry.coordinates).toEqual([1, 2]);
  });

  test.each([
    [0, 'Its number is not given out again.'],
    [1, 'Its 1 scanned direction is deleted too. Export'],
    [3, 'Its 3 scanned directions are deleted too. Export'],
  ])('with %d directions done say what deleting costs', (count, start) => {
    expect(deletePointMessage(count).startsWith(start)).toBe(true);
  });
});

describe('batches', () => {
  const saveNetwork = (ssid: string) => {
    const info = {pointId: 'ORV-17-P001', floorId: FLOOR, building: '', orientation: 'N'} as const;
    const facts = {deviceModel: 'Model\n7', surveyedBy: 'Ada', longitude: 1, latitude: 2};
    saveBatch('ORV-17-P001', 'N', scanToCsvRows([reading(-60, ssid)], 1, {...info, ...facts}));
  };

  test.each([
    ['quotes and commas', 'Ann\'s "5G", upstairs', 'Ann\'s "5G", upstairs'],
    ['no name', '', ''],
    ['line breaks', 'two\r\nlines\nor\rthree', 'two lines or three'],
  ])('keep the names of networks: %s', (_, ssid, expected) => {
    saveNetwork(ssid);
    expect(getPointScans('ORV-17-P001')).toMatchObject([[{ssid: expected, rssi: -60}]]);
    expect(buildSessionCsv(FLOOR).split('\n')).toHaveLength(3);
  });

  test.each([
    ['=HYPERLINK("x")', `,"'=HYPERLINK(""x"")",-60,`],
    ['a,"=b', ',"a,""=b",-60,'],
  ])('go out without formulas that a spreadsheet would run: %s', (ssid, field) => {
    saveNetwork(ssid);
    expect(buildSessionCsv(FLOOR)).toContain(field);
    expect(getPointScans('ORV-17-P001')).toMatchObject([[{ssid}]]);
  });

  test('leave out rows without a level', () => {
    saveBatch('ORV-17-P001', 'N', [
      'ORV-17-P001,ORV-17,,N,1,a,"torn',
      'name",-60,2412,"",now,"",1,2',
      'ORV-17-P001,ORV-17,,N,1,b,"",,2412,"",now,"",1,2',
      'ORV-17-P001,ORV-17,,N,1,c,"",-70,2412,"",now,"",1,2',
    ]);
    expect(getPointReadings('ORV-17-P001').accessPoints.map(ap => ap.bssid)).toEqual(['c']);
  });

  test('count scans and round means of a point', () => {
    survey('ORV-17-P001', 'E', [[-70], [-71]]);
    survey('ORV-17-P001', 'N', [[-71], [-70]]);
    expect(getCompletedOrientations('ORV-17-P001')).toEqual(['N', 'E']);
    expect(getPointScans('ORV-17-P001').map(([first]) => first.rssi)).toEqual([-71, -70, -70, -71]);
    expect(getPointReadings('ORV-17-P001')).toMatchObject({
      scanCount: 4,
      surveyedBy: 'Ada',
      accessPoints: [{meanRssi: -70, seenCount: 4}],
    });
    expect(getStrongestRssi('ORV-17-P001')).toBe(-70);
    survey('ORV-17-P001', 'E', [[-30]]);
    expect(getStrongestRssi('ORV-17-P001')).toBe(-57);
  });

  test('go out floor by floor, sorted, and a cleared session counts on', () => {
    survey('ORV-17-P101', 'N', [[-60]]);
    survey('ORV-17-P1000', 'N', [[-60]]);
    survey('ORV-17-P100', 'N', [[-60]]);
    survey('ORV-17-P100', 'E', [[-60]]);
    survey('ORV-18-P001', 'N', [[-60, -70]]);
    // The index is only a help: without it, every batch is still found.
    storage.remove('survey.index');
    const rows = buildSessionCsv(FLOOR).trimEnd().split('\n').slice(1);
    expect(rows.map(row => row.split(',')[0].slice(7) + row.split(',')[3])).toEqual([
      'P100E',
      'P100N',
      'P1000N',
      'P101N',
    ]);
    clearSession(FLOOR);
    expect(getSessionSummary(FLOOR)).toEqual({batchCount: 0, pointCount: 0, rowCount: 0});
    expect(getSessionSummary()).toEqual({batchCount: 1, pointCount: 1, rowCount: 2});
    expect(sessionFileName('ORV-18', 'Model 7 (5G)', new Date(2025, 2, 5))).toBe(
      'ORV-18_Model-7--5G-_2025-03-05_2.csv',
    );
  });
});

test('the fingerprints follow the survey', () => {
  const point = addReferencePoint(FLOOR, [1, 2]);
  addReferencePoint(FLOOR, [3, 4]);
  expect(surveyFingerprints(FLOOR)).toEqual([]);
  survey(point.pointId, 'N', [[-60]]);
  expect(surveyFingerprints(FLOOR)).toMatchObject([{at: [1, 2], vectors: [{meanRssi: -60}]}]);
  moveReferencePoint(FLOOR, point.pointId, [5, 6]);
  expect(surveyFingerprints(FLOOR)).toMatchObject([{at: [5, 6], vectors: [{meanRssi: -60}]}]);
  survey(point.pointId, 'N', [[-80]]);
  expect(surveyFingerprints(FLOOR)).toMatchObject([{vectors: [{meanRssi: -80}]}]);
  deleteReferencePoint(FLOOR, point.pointId);
  expect(surveyFingerprints(FLOOR)).toEqual([]);
});

test('stored data of another shape counts as absent', () => {
  storage.set('survey.points.ORV-17', '[{"pointId":7}]');
  storage.set('survey.index', 'torn');
  expect(getReferencePoints(FLOOR)).toEqual([]);
  expect(getSessionSummary(FLOOR).batchCount).toBe(0);
});

test('points and scans survive a restart of the app', async () => {
  const point = addReferencePoint(FLOOR, [1, 2]);
  survey(point.pointId, 'N', [[-60], [-61]]);
  vi.resetModules();
  const points = await import('./referencePoints');
  const batches = await import('./surveyBatches');
  expect(points.getReferencePoints(FLOOR)).toEqual([point]);
  expect(batches.getPointReadings(point.pointId).scanCount).toBe(2);
});
