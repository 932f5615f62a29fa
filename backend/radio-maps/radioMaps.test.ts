import {mkdtempSync, rmSync, writeFileSync} from 'node:fs';
import {tmpdir} from 'node:os';
import {join} from 'node:path';
import {expect, test} from 'vitest';
import {BUILDING_ORIGIN, movedBy, type Position} from '../../src/building/geometry';
import {publishedRadioMapSchema} from '../../src/positioning/radio-map/publishedRadioMap';
import type {BackendRole} from '../accounts/accountState';
import {createArchive, FORGETFUL_ARCHIVE} from '../archive';
import {testBackend} from '../testing';
import {createRadioMaps} from './radioMapState';

const backend = testBackend();
const call = (route: string, body?: unknown, role: BackendRole = 'responder') =>
  backend.call(role, route, body);

const READING = {bssid: 'a8:00:00:00:00:10', rssi: -60, frequency: 2412, at: 'now'};
const HERE = BUILDING_ORIGIN;

/** One direction in which a phone hears two radios at this level. */
function upload(
  deviceModel: string,
  pointId: string,
  at: Position,
  rssi: number,
  facing = 'N',
  heardAt = '2026-01-05T09:00:00Z',
) {
  const radios = ['a8:00:00:00:00:10', 'a8:00:00:00:00:20'];
  const scan = radios.map(bssid => ({bssid, rssi, frequency: 2412, at: heardAt}));
  const [longitude, latitude] = at;
  const point = {floorId: 'ORV-21', deviceModel, pointId, orientation: facing, longitude, latitude};
  return call('PUT /admin/radio-map/batches', {...point, scans: [scan, scan]});
}

const publish = () => call('POST /admin/radio-map/floors/ORV-21/publish');
const floors = async () => (await call('GET /admin/radio-map/floors')).body;

async function publishedMap(floorId: string) {
  const {url} = (await call(`GET /radio-map/floors/${floorId}`)).body;
  return publishedRadioMapSchema.parse(await (await fetch(url)).json());
}

test('phones find a radio map of every floor that they accept', async () => {
  const {versions} = (await call('GET /radio-map/versions')).body;
  expect(versions).toHaveLength(7);
  for (const {floorId, version} of versions) {
    const radioMap = await publishedMap(floorId);
    expect(radioMap).toMatchObject({floorId, version});
    expect(radioMap.fingerprints.length).toBeGreaterThan(30);
  }
  expect((await call('GET /radio-map/floors/ORV-5')).status).toBe(404);
});

test('models are shifted to the one with the most points, by what both heard at one place', async () => {
  await upload('Big', 'P1', HERE, -60);
  await upload('Big', 'P2', movedBy(HERE, 0, 5), -70);
  // The same number, at another place: no shared point.
  await upload('Deaf', 'P2', movedBy(HERE, 90, 0.8), -66);
  await upload('Far', 'P1', movedBy(HERE, 90, 30), -50);
  const {deviceOffsets} = (await publish()).body;
  expect(deviceOffsets).toEqual([
    {deviceModel: 'Big', isReference: true, overlapPointCount: 2, offsetDb: 0},
    {deviceModel: 'Deaf', isReference: false, overlapPointCount: 1, offsetDb: -6},
    {deviceModel: 'Far', isReference: false, overlapPointCount: 0, offsetDb: 0},
  ]);
  const {version, fingerprints} = await publishedMap('ORV-21');
  expect(version).toBe(2);
  expect(fingerprints.map(({vectors}) => vectors[0].meanRssi)).toEqual([-60, -70, -60, -50]);
});

test('a moved point loses the directions that were scanned at its old place', async () => {
  await upload('A', 'P1', HERE, -60, 'N');
  await upload('A', 'P1', HERE, -60, 'E');
  await upload('A', 'P1', movedBy(HERE, 0, 3), -70, 'N');
  const {points} = (await call('GET /admin/radio-map/floors/ORV-21/uploaded-points')).body;
  expect(points).toMatchObject([{pointId: 'P1', directionCount: 1, uploaderName: 'Tomas Reyes'}]);
});

test('a second phone of the same model and account keeps its points apart', async () => {
  const there = movedBy(HERE, 90, 20);
  const directionCounts = async () => {
    const {points} = (await call('GET /admin/radio-map/floors/ORV-21/uploaded-points')).body;
    return points.map(({directionCount}: {directionCount: number}) => directionCount);
  };
  for (const facing of ['N', 'E']) await upload('A', 'P1', HERE, -60, facing);
  await upload('A', 'P1', there, -70, 'N', '2026-01-06T09:00:00Z');
  await upload('A', 'P1', there, -80, 'N', '2026-01-07T09:00:00Z');
  expect(await directionCounts()).toEqual([2, 1]);
  await upload('A', 'P1', movedBy(HERE, 0, 3), -60, 'E');
  for (const change of ['remove', 'restore'])
    await call(`POST /admin/radio-map/floors/ORV-21/devices/A/${change}`);
  expect(await directionCounts()).toEqual([1, 1]);
  await publish();
  const {fingerprints} = await publishedMap('ORV-21');
  expect(fingerprints.map(({vectors}) => vectors[0].meanRssi)).toEqual([-80, -60]);
});

test.each<[string, object]>([
  ['a floor that there is not', {floorId: 'ORV-999'}],
  ['a place beyond the earth', {longitude: 1e200}],
  ['levels whose mean is no number', {scans: [[{...READING, rssi: 1e308}]]}],
  ['more access points than there are', {scans: [Array(1001).fill(READING)]}],
  ['a name as long as a map', {scans: [[{...READING, bssid: 'a'.repeat(5_000_000)}]]}],
  ['a model that no address can name', {deviceModel: '..'}],
])('an upload is refused: %s', async (_, change) => {
  const point = {floorId: 'ORV-21', deviceModel: 'A', pointId: 'P1', orientation: 'N'};
  const body = {...point, longitude: HERE[0], latitude: HERE[1], scans: [[READING]]};
  expect((await call('PUT /admin/radio-map/batches', body)).status).toBe(200);
  expect((await call('PUT /admin/radio-map/batches', {...body, ...change})).status).toBe(400);
});

test('uploads in the trash are left out, come back, and go for good', async () => {
  const model = '/admin/radio-map/floors/ORV-21/devices/Model%207%2F5';
  await upload('Model 7/5', 'P1', HERE, -60);
  expect((await call(`POST ${model}/remove`)).status).toBe(200);
  expect(await floors()).toMatchObject({uploads: [], trashChanges: [{floorId: 'ORV-21'}]});
  expect((await publish()).status).toBe(409);
  await call(`POST ${model}/restore`);
  expect((await floors()).uploads).toMatchObject([{deviceModel: 'Model 7/5', pointCount: 1}]);
  await call(`POST ${model}/remove`);
  expect((await call(`DELETE ${model}`, undefined, 'admin')).status).toBe(403);
  expect((await call(`DELETE ${model}`, undefined, 'super_admin')).status).toBe(200);
  expect((await call('GET /admin/radio-map/trash')).body.trash).toEqual([]);
});

test('an older version comes back as a new one', async () => {
  const versions = '/admin/radio-map/floors/ORV-21/versions';
  await upload('A', 'P1', HERE, -60);
  for (const _ of ['sent', 'sent again']) expect((await publish()).status).toBe(200);
  expect((await call(`POST ${versions}/2/restore`)).status).toBe(409);
  for (const _ of ['asked', 'asked again after a lost answer'])
    expect((await call(`POST ${versions}/1/restore`)).body).toEqual({version: 3});
  expect((await call(`GET ${versions}`)).body.versions).toMatchObject([
    {version: 3, restoredFrom: 1, publisherName: 'Tomas Reyes'},
    {version: 2, restoredFrom: null, fingerprintCount: 1},
    {version: 1},
  ]);
});

test('uploads and versions outlive a restart, but not what was deleted', async () => {
  await upload('A', 'P1', HERE, -60);
  await publish();
  const {uploads, versions} = backend.state.radioMaps.read();
  const folder = mkdtempSync(join(tmpdir(), 'archive-'));
  const before = createRadioMaps(createArchive(folder));
  for (const kept of uploads.values()) before.keepUpload(kept);
  before.addVersion(versions.get('ORV-21')!.at(-1)!);
  writeFileSync(join(folder, 'torn.json'), '{"kind":');
  const after = createRadioMaps(createArchive(folder)).read();
  expect([...after.uploads]).toEqual([...uploads]);
  expect(after.versions.get('ORV-21')).toEqual(versions.get('ORV-21'));
  for (const kept of uploads.values()) before.dropUpload(kept);
  expect(createRadioMaps(createArchive(folder)).read().uploads.size).toBe(0);
  rmSync(folder, {recursive: true});
});

test('a version that a full disk refuses is shown to nobody', () => {
  const full = () => {
    throw new Error('full');
  };
  const radioMaps = createRadioMaps({...FORGETFUL_ARCHIVE, write: full});
  const [first] = radioMaps.read().versions.get('ORV-21') ?? [];
  expect(() => radioMaps.addVersion(first)).toThrow('full');
  expect(radioMaps.read().versions.get('ORV-21')).toHaveLength(1);
});
