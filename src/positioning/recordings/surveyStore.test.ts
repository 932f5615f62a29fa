// @vitest-environment jsdom
import {beforeEach, describe, expect, test, vi} from 'vitest';
import {storage, surveyRecords} from '../../base/stores';
import {
  addReferencePoint,
  buildReferencePointsJson,
  deletePointMessage,
  deleteReferencePoint,
  getReferencePoints,
  moveReferencePoint,
} from './referencePoints';
import {
  getCompletedOrientations,
  getOrientationScans,
  getPointReadings,
  getStrongestRssi,
  openSurvey,
  saveBatch,
} from './surveyBatches';
import {
  batchFromCsvRows,
  type Orientation,
  type ScanBatchInfo,
  SURVEY_CSV_HEADER,
  scanToCsvRows,
} from './surveyCsv';
import {surveyFingerprints} from './surveyFingerprints';
import {buildSessionCsv, clearSession, getSessionSummary, sessionFileName} from './surveySession';

const FLOOR = 'ORV-17';

// The stores are shared by all tests here. Emptying them also resets the point counters and the
// session number, so each test counts from 1 again.
beforeEach(async () => {
  for (const key of storage.getAllKeys()) storage.remove(key);
  for (const name of surveyRecords.names()) await surveyRecords.remove(name);
});

const sessionCsv = (floorId: string) => [...buildSessionCsv(floorId)].join('');

const reading = (rssi: number, ssid = 'KVU-Campus', bssid = 'a8:00:00:00:00:10') => ({
  bssid,
  ssid,
  rssi,
  frequency: 2412,
  at: '2026-01-05T09:00:00.000Z',
  osTimestamp: 1,
});

/**
 * The floor is read from the point's id: "ORV-17-P001" gives "ORV-17". The point needn't be in the
 * list of reference points.
 */
const infoOf = (pointId: string, orientation: Orientation): ScanBatchInfo => ({
  pointId,
  floorId: pointId.split('-P')[0],
  building: 'Orvelane',
  orientation,
  deviceModel: 'Model 7',
  surveyedBy: 'Ada',
  longitude: -38.25,
  latitude: 15.1,
});

/** One scan for each list of levels. */
const survey = (pointId: string, orientation: Orientation, scans: number[][]) =>
  saveBatch(
    infoOf(pointId, orientation),
    scans.map(levels => levels.map(level => reading(level))),
  );

describe('reference points', () => {
  test('never share a number, not even after one was deleted', async () => {
    expect(addReferencePoint(FLOOR, [1, 2]).pointId).toBe('ORV-17-P001');
    await deleteReferencePoint(FLOOR, 'ORV-17-P001');
    expect(addReferencePoint(FLOOR, [1, 2]).pointId).toBe('ORV-17-P002');
    // The padding to three digits only widens a number and cuts nothing off, so 1000 keeps its
    // four digits.
    storage.set('survey.nextPointNumber.ORV-17', 1000);
    expect(addReferencePoint(FLOOR, [1, 2]).pointId).toBe('ORV-17-P1000');
  });

  test('use up their number before they are stored', () => {
    const keys: string[] = [];
    // The wrapper notes each key and still stores the value, so the order of the writes shows
    // while adding works as usual.
    const set = storage.set;
    storage.set = (key, value) => {
      keys.push(key);
      set(key, value);
    };
    addReferencePoint(FLOOR, [1, 2]);
    // Put back before the check, so that a failing check doesn't leave the wrapper to later tests.
    storage.set = set;
    expect(keys[0]).toBe('survey.nextPointNumber.ORV-17');
  });

  test('go out as GeoJSON', () => {
    addReferencePoint(FLOOR, [1, 2]);
    const json = buildReferencePointsJson({floorId: FLOOR, level: 17, building: 'Orvelane'});
    // The line break and eight spaces hold the export to its indented form and to this order of
    // properties.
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
  // The device model has a line break as well, so each case also checks that it doesn't split a
  // row.
  const saveNetwork = (ssid: string) =>
    saveBatch({...infoOf('ORV-17-P001', 'N'), deviceModel: 'Model\n7'}, [[reading(-60, ssid)]]);

  test.each([
    ['quotes and commas', 'Ann\'s "5G", upstairs', 'Ann\'s "5G", upstairs'],
    ['no name', '', ''],
    ['line breaks', 'two\r\nlines\nor\rthree', 'two lines or three'],
    ['a formula', '=HYPERLINK("x")', `'=HYPERLINK("x")`],
    ['a formula in the middle', 'a,"=b', 'a,"=b'],
  ])('keep the names of networks, and tame them in files: %s', async (_, ssid, exported) => {
    await saveNetwork(ssid);
    // The store keeps the name as it was heard; only the exported row below changes it.
    expect(getOrientationScans('ORV-17-P001', 'N')).toMatchObject([[{ssid, rssi: -60}]]);
    const rows = sessionCsv(FLOOR).split('\n');
    // The header, one row and the empty text after the last line break make 3. A line break left
    // in a field would add a fourth.
    expect(rows).toHaveLength(3);
    expect(batchFromCsvRows(rows[1])?.scans).toMatchObject([[{ssid: exported, rssi: -60}]]);
  });

  test('go out as rows that read back to the same', async () => {
    // The bssid "b" comes with two names and two frequencies. A stored batch tells access points
    // apart by all three, so each reading must get its own name and frequency back. The second
    // scan has a time of its own.
    const scans = [
      [reading(-60), reading(-71, 'Cafe', 'b'), {...reading(-72, '', 'b'), frequency: 5180}],
      [{...reading(-75, 'Cafe', 'b'), at: 'later'}],
    ];
    const info = infoOf('ORV-17-P001', 'W');
    await saveBatch(info, scans);
    // The emptied header line and the end of the text hold no level, so the reader passes over
    // them.
    expect(batchFromCsvRows(sessionCsv(FLOOR).replace(SURVEY_CSV_HEADER, ''))).toEqual({
      info,
      scans: scans.map(scan => scan.map(({osTimestamp, ...stored}) => stored)),
    });
  });

  test('count scans and round means of a point', async () => {
    await survey('ORV-17-P001', 'E', [[-70], [-71]]);
    await survey('ORV-17-P001', 'N', [[-71], [-70]]);
    // E was saved first, but a record keeps its directions in the order of `ORIENTATIONS`.
    expect(getCompletedOrientations('ORV-17-P001')).toEqual(['N', 'E']);
    expect(getPointReadings('ORV-17-P001')).toMatchObject({
      scanCount: 4,
      surveyedBy: 'Ada',
      accessPoints: [{meanRssi: -70, seenCount: 4}],
    });
    expect(getStrongestRssi('ORV-17-P001')).toBe(-70);
    await survey('ORV-17-P001', 'E', [[-30]]);
    // The new scan replaces both earlier ones of E: -71, -70 and -30 add up to -171, a third of
    // which is -57.
    expect(getStrongestRssi('ORV-17-P001')).toBe(-57);
  });

  test('go out floor by floor, sorted, and a cleared session counts on', async () => {
    // Ids sort as text, so P1000 comes before P101. Directions go out by letter, E before N,
    // unlike the order they are stored in.
    await survey('ORV-17-P101', 'N', [[-60]]);
    await survey('ORV-17-P1000', 'N', [[-60]]);
    await survey('ORV-17-P100', 'N', [[-60]]);
    await survey('ORV-17-P100', 'E', [[-60]]);
    await survey('ORV-18-P001', 'N', [[-60, -70]]);
    const rows = sessionCsv(FLOOR).trimEnd().split('\n').slice(1);
    expect(rows.map(row => row.split(',')[0].slice(7) + row.split(',')[3])).toEqual([
      'P100E',
      'P100N',
      'P1000N',
      'P101N',
    ]);
    await clearSession(FLOOR);
    expect(getSessionSummary(FLOOR)).toEqual({batchCount: 0, pointCount: 0, rowCount: 0});
    // Rows count readings, not scans: this one scan heard two.
    expect(getSessionSummary('ORV-18')).toEqual({batchCount: 1, pointCount: 1, rowCount: 2});
    // The session number is shared by all floors, so clearing ORV-17 makes the next file of ORV-18
    // number 2. Month 2 is March, as Date counts months from 0.
    expect(sessionFileName('ORV-18', 'Model 7 (5G)', new Date(2025, 2, 5))).toBe(
      'ORV-18_Model-7--5G-_2025-03-05_2.csv',
    );
  });

  test('say in files where a moved point stands now', async () => {
    const {pointId} = addReferencePoint(FLOOR, [1, 2]);
    await survey(pointId, 'N', [[-60]]);
    moveReferencePoint(FLOOR, pointId, [3, 4]);
    // Longitude and latitude are the last two columns, so the row must end in the new place
    // although the scan was saved with another.
    expect(sessionCsv(FLOOR)).toMatch(/,3,4\n$/);
  });

  test('stay as they were when the phone has no room for new ones', async () => {
    await survey('ORV-17-P001', 'N', [[-60]]);
    // Only writing fails; reading still goes to the real store, so the -60 below comes from the
    // earlier record.
    const write = vi.spyOn(surveyRecords, 'write').mockRejectedValue(new Error('full'));
    await expect(survey('ORV-17-P001', 'N', [[-70]])).rejects.toThrow('full');
    write.mockRestore();
    expect(getStrongestRssi('ORV-17-P001')).toBe(-60);
  });

  test('of earlier versions move over, without the rows that say nothing', async () => {
    // Only the row of "c" holds a full reading. The others lack a level, a known direction or a
    // frequency. An empty level needs its own check, since Number('') is 0 and would pass as a
    // level.
    const rows = [
      'ORV-17-P001,ORV-17,,N,1,a,"torn',
      'name",-60,2412,"",now,"",1,2',
      'ORV-17-P001,ORV-17,,N,1,b,"",,2412,"",now,"",1,2',
      // A network's name may look like the start of a row, and a text may end too early.
      'x,x,x,X,1,x,x,-6,",-60,2412,"",now,"",1,2',
      ...scanToCsvRows([reading(-70, 'Cafe', 'c')], 1, infoOf('ORV-17-P001', 'N')),
      'ORV-17-P001,ORV-17,,N,1,d,"",-60',
    ];
    storage.set('survey.batch.ORV-17-P001.N', rows.join('\n'));
    await openSurvey();
    // The lists must be equally long to match, so this also shows that no other row came through.
    expect(getPointReadings('ORV-17-P001').accessPoints).toMatchObject([
      {bssid: 'c', ssid: 'Cafe'},
    ]);
    // The old key goes once its batch is saved, and the records lie outside this store.
    expect(storage.getAllKeys()).toEqual([]);
  });
});

test('the fingerprints follow the survey', async () => {
  const point = addReferencePoint(FLOOR, [1, 2]);
  addReferencePoint(FLOOR, [3, 4]);
  // Points without scans give no fingerprint, so the second point stays out throughout.
  expect(surveyFingerprints(FLOOR)).toEqual([]);
  await survey(point.pointId, 'N', [[-60]]);
  expect(surveyFingerprints(FLOOR)).toMatchObject([{at: [1, 2], vectors: [{meanRssi: -60}]}]);
  moveReferencePoint(FLOOR, point.pointId, [5, 6]);
  // The place comes from the list of points and the levels from the record, so a move needs no new
  // scan.
  expect(surveyFingerprints(FLOOR)).toMatchObject([{at: [5, 6], vectors: [{meanRssi: -60}]}]);
  await survey(point.pointId, 'N', [[-80]]);
  expect(surveyFingerprints(FLOOR)).toMatchObject([{vectors: [{meanRssi: -80}]}]);
  // Without a line break the summary is cut to "tor", which JSON.parse refuses. The error is
  // caught for this point alone and it drops out.
  await surveyRecords.write(point.pointId, 'torn');
  expect(surveyFingerprints(FLOOR)).toEqual([]);
  // Deleting goes by the point's name and doesn't read its record, so a torn one can go too.
  await deleteReferencePoint(FLOOR, point.pointId);
  expect(getReferencePoints(FLOOR)).toHaveLength(1);
});

test('stored points of another shape count as absent', () => {
  // The id must be a text and the coordinates are missing, so the whole list is refused, not just
  // this entry.
  storage.set('survey.points.ORV-17', '[{"pointId":7}]');
  expect(getReferencePoints(FLOOR)).toEqual([]);
});
