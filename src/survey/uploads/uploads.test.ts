// @vitest-environment jsdom
import {act, renderHook} from '@testing-library/react';
import {beforeEach, expect, test, vi} from 'vitest';
import {findSessionToken} from '../../base/findSessionToken';
import {storage, surveyRecords} from '../../base/stores';
import {BUILDING_ORIGIN, movedBy, type Position} from '../../building/geometry';
import {
  addReferencePoint,
  deleteReferencePoint,
} from '../../positioning/recordings/referencePoints';
import {saveBatch} from '../../positioning/recordings/surveyBatches';
import type {Orientation} from '../../positioning/recordings/surveyCsv';
import {
  downloadPillText,
  downloadToastText,
  mergeDownload,
  phoneRows,
  uploadedPointFeatures,
  uploadedPointKey,
  uploadedPointText,
} from './otherPhones';
import {createSurveyUploader, uploadLabel, useSurveyUpload} from './surveyUpload';
import type {UploadedPoint} from './uploadedPoints';

vi.mock('../../base/findSessionToken');

const FLOOR = 'ORV-17';
const HERE: Position = BUILDING_ORIGIN;

const reading = (bssid: string, ssid: string) => ({
  bssid,
  ssid,
  rssi: -60,
  frequency: 2412,
  at: 'now',
});
const SCAN = [
  reading('a8:00:00:00:00:10', 'KVU-Campus'),
  reading('5c:00:00:00:00:10', 'Harbour Cafe'),
  reading('da:00:00:00:00:10', 'KVU-Campus'),
];

const scanPoint = async (orientations: Orientation[]) => {
  const {pointId} = addReferencePoint(FLOOR, HERE);
  for (const orientation of orientations) {
    const facts = {
      building: '',
      deviceModel: 'Model',
      surveyedBy: 'Ada',
      longitude: 0,
      latitude: 0,
    };
    await saveBatch({pointId, floorId: FLOOR, orientation, ...facts}, [SCAN]);
  }
  return pointId;
};

/** Answers the uploads with these statuses, in turn, and keeps their bodies. */
function answerWith(...statuses: number[]) {
  const bodies: Record<string, unknown>[] = [];
  vi.stubGlobal('fetch', async (_: string, {body}: {body: string}) => {
    bodies.push(JSON.parse(body));
    return new Response('{}', {status: statuses[bodies.length - 1] ?? 200});
  });
  return bodies;
}

beforeEach(async () => {
  for (const key of storage.getAllKeys()) storage.remove(key);
  for (const name of surveyRecords.names()) await surveyRecords.remove(name);
  vi.mocked(findSessionToken).mockResolvedValue('token');
});

test('each direction goes up by itself, with the site’s own networks and without their names', async () => {
  await scanPoint(['E', 'N']);
  await scanPoint([]);
  await scanPoint(['N', 'E', 'S', 'W']);
  const bodies = answerWith();
  const uploader = createSurveyUploader();
  const labels: string[] = [];
  uploader.store.subscribe(({progress, isUploading}) =>
    labels.push(uploadLabel(progress, isUploading)),
  );
  await uploader.upload(FLOOR);
  expect(
    bodies.map(({pointId, orientation}) => `${String(pointId).slice(-1)}${orientation}`),
  ).toEqual(['1N', '1E', '3N', '3E', '3S', '3W']);
  expect(bodies[0]).toMatchObject({floorId: FLOOR, longitude: HERE[0], latitude: HERE[1]});
  expect(bodies[0].scans).toEqual([
    [{bssid: 'a8:00:00:00:00:10', rssi: -60, frequency: 2412, at: 'now'}],
  ]);
  expect(labels).toContain('1 of 6');
  expect(labels.at(-1)).toBe('Uploaded 6');
});

test('what the server refuses is counted, and can be sent again', async () => {
  await scanPoint(['N', 'E', 'S', 'W']);
  answerWith(200, 500, 500, 200);
  const uploader = createSurveyUploader();
  const label = () => uploadLabel(uploader.store.getState().progress, false);
  await uploader.upload(FLOOR);
  expect(label()).toBe('2 failed, retry');
  await uploader.upload(FLOOR);
  expect(label()).toBe('Uploaded 4');
  vi.mocked(findSessionToken).mockResolvedValue(null);
  await uploader.upload(FLOOR);
  expect(label()).toBe('4 failed, retry');
});

test('a point deleted during an upload is not sent empty', async () => {
  const pointId = await scanPoint(['N', 'E']);
  const send = vi.fn(async () => {
    await deleteReferencePoint(FLOOR, pointId);
    return new Response('{}');
  });
  vi.stubGlobal('fetch', send);
  await createSurveyUploader().upload(FLOOR);
  expect(send).toHaveBeenCalledOnce();
});

test('a damaged record fails alone', async () => {
  await scanPoint(['N']);
  const damaged = await scanPoint(['N', 'E']);
  await scanPoint(['N']);
  await surveyRecords.write(damaged, surveyRecords.read(damaged)?.slice(0, -9) ?? '');
  const bodies = answerWith();
  const uploader = createSurveyUploader();
  await uploader.upload(FLOOR);
  expect(bodies.map(({pointId}) => String(pointId).slice(-1))).toEqual(['1', '3']);
  expect(uploadLabel(uploader.store.getState().progress, false)).toBe('2 failed, retry');
});

test('a screen opened during an upload shows it, and starts no second one', async () => {
  await scanPoint(['N', 'E']);
  const bodies = answerWith();
  const first = renderHook(useSurveyUpload);
  const uploading = first.result.current.upload(FLOOR);
  first.unmount();
  const second = renderHook(useSurveyUpload);
  expect(second.result.current.isUploading).toBe(true);
  await act(async () => {
    await second.result.current.upload(FLOOR);
    await uploading;
  });
  expect(bodies).toHaveLength(2);
  expect(second.result.current.labelFor(FLOOR)).toBe('Uploaded 2');
  second.unmount();
  expect(renderHook(useSurveyUpload).result.current.labelFor(FLOOR)).toBe('Upload');
});

const uploaded = (deviceModel: string, pointId: string, metres = 10): UploadedPoint => {
  const [longitude, latitude] = movedBy(HERE, 0, metres);
  return {
    pointId,
    deviceModel,
    longitude,
    latitude,
    directionCount: 1,
    lastUploadedAt: '2026-03-07T04:00:00Z',
    uploaderName: 'Ada',
  };
};

test('the points of two phones with the same numbers are all downloaded, beside those of one’s own', () => {
  const first = uploaded('A', 'P001');
  const second = uploaded('B', 'P001');
  const near = uploaded('B', 'P002', 0.4);
  const {points, addedCount} = mergeDownload([first], [second, near], [HERE]);
  expect([points, addedCount]).toEqual([[first, second], 1]);

  const rows = phoneRows([first, second, near], [], 'A', [HERE]);
  expect(rows.map(({uploaderText}) => uploaderText)).toEqual(['This phone', 'Ada']);
  expect(rows[1].detailText).toBe('B, 2 points, 2 directions, Mar 7');
  const pill = (downloaded: UploadedPoint[]) =>
    downloadPillText(phoneRows([second, near, uploaded('B', 'P003')], downloaded, 'A', [HERE])[0]);
  expect(pill([])).toBe('Download');
  expect(pill([second])).toBe('Update (+1)');
  expect(pill([second, uploaded('B', 'P003')])).toBe('Downloaded');

  const shown = uploadedPointFeatures(points, ['A']).features;
  expect(shown.map(({properties}) => properties.pointId)).toEqual([uploadedPointKey(second)]);
  expect(uploadedPointText(second)).toBe('Ada, B, 1 direction');
  expect(downloadToastText(0, 'Ada')).toBe('Added 0 points from Ada');
});

test('two phones of one model are told apart by where their points stand', () => {
  const first = uploaded('A', 'P001');
  const second = uploaded('A', 'P001', 20);
  const both = mergeDownload([first], [first, second], []);
  expect(both).toEqual({points: [first, second], addedCount: 1});
  const moved = uploaded('A', 'P001', 30);
  expect(mergeDownload(both.points, [second, moved], []).points).toEqual([second, moved]);
});
