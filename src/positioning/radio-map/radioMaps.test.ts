import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {storage} from '../../base/stores';
import {BASELINE_RADIO_MAPS} from './baselineRadioMaps';
import {liveRadioMap, radioMapSourceText} from './liveRadioMap';
import type {PublishedRadioMap} from './publishedRadioMap';
import {radioMapFloor, radioMapFloorDetails} from './radioMapFloor';
import {
  floorsToDownload,
  newestRadioMap,
  publishedAccessPointIndex,
  refreshErrorText,
  refreshRadioMaps,
} from './radioMapStore';

const spot = {floorId: 'ORV-17', at: [1, 2] as [number, number], surveyedAt: '', surveyedBy: ''};
const vectors = [{bssid: 'a8:00:00:00:00:10', meanRssi: -60, stdDev: 1, sampleCount: 5}];
const publishedMap = (version: number, change: Partial<PublishedRadioMap> = {}) => ({
  floorId: 'ORV-17',
  version,
  publishedAt: '',
  fingerprints: [{...spot, vectors}],
  ...change,
});

/** What the backend answers, by the end of the address; anything else is out of reach. */
let answers: Record<string, unknown>;
const serve = (version: number, radioMap: unknown) => {
  answers = {
    '/radio-map/versions': {versions: [{floorId: 'ORV-17', version}]},
    '/radio-map/floors/ORV-17': {url: 'https://files/map'},
    'https://files/map': radioMap,
  };
};

beforeEach(() => {
  answers = {};
  vi.stubGlobal('fetch', async (address: string) => {
    const path = Object.keys(answers).find(end => address.endsWith(end));
    if (!path) throw new Error('out of reach');
    if (answers[path] === 'never arrives') return new Response(new ReadableStream());
    return Response.json(await answers[path]);
  });
});

afterEach(() => {
  for (const key of storage.getAllKeys()) storage.remove(key);
  BASELINE_RADIO_MAPS.length = 0;
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

test('a newer map is downloaded once', async () => {
  serve(3, publishedMap(3, {note: 'not ours'} as object));
  expect(await refreshRadioMaps()).toEqual({
    isServerReached: true,
    updatedCount: 1,
    failedCount: 0,
  });
  expect(newestRadioMap('ORV-17')).toEqual(publishedMap(3));
  expect(await refreshRadioMaps()).toMatchObject({updatedCount: 0, failedCount: 0});
  expect(floorsToDownload([{floorId: 'ORV-17', version: 4}])).toEqual(['ORV-17']);
});

test.each([
  ['another floor', publishedMap(3, {floorId: 'ORV-18'})],
  ['version 0', publishedMap(0)],
  ['an older version than announced', publishedMap(1)],
  ['a negative position', publishedMap(3, {accessPointIndex: {a: [-1]}})],
  ['no map at all', '<html>'],
])('a download is refused and the old map stays: %s', async (_, radioMap) => {
  serve(2, publishedMap(2));
  await refreshRadioMaps();
  serve(3, radioMap);
  const refresh = await refreshRadioMaps();
  expect(refreshErrorText(refresh)).toBe('A newer radio map failed to download');
  expect(newestRadioMap('ORV-17')?.version).toBe(2);
});

test('a full phone places people by the map that it cannot store, and loads it once', async () => {
  const set = vi.spyOn(storage, 'set').mockImplementation(() => {
    throw new Error('Full');
  });
  serve(3, publishedMap(3));
  expect(await refreshRadioMaps()).toMatchObject({updatedCount: 1, failedCount: 0});
  expect(await refreshRadioMaps()).toMatchObject({updatedCount: 0, failedCount: 0});
  set.mockRestore();
});

test('a slow download does not put an older map back', async () => {
  serve(5, publishedMap(5));
  let arrive = (_: unknown) => {};
  answers['https://files/map'] = new Promise(resolve => {
    arrive = resolve;
  });
  const slow = refreshRadioMaps();
  await new Promise(resolve => setTimeout(resolve));
  serve(6, publishedMap(6));
  await refreshRadioMaps();
  arrive(publishedMap(5));
  expect(await slow).toMatchObject({updatedCount: 1, failedCount: 0});
  expect(newestRadioMap('ORV-17')?.version).toBe(6);
});

test('a download that stalls half-way gives up after two minutes', async () => {
  vi.useFakeTimers();
  serve(3, 'never arrives');
  const refreshing = refreshRadioMaps();
  await vi.advanceTimersByTimeAsync(120_000);
  expect(await refreshing).toMatchObject({isServerReached: true, failedCount: 1});
});

test.each([
  ['no server', {}, false],
  ['no list of versions', {'/radio-map/versions': {}}, true],
])('nothing changes with %s', async (_, given, isServerReached) => {
  answers = given;
  expect(await refreshRadioMaps()).toEqual({isServerReached, updatedCount: 0, failedCount: 0});
});

test.each([
  [3, 3, 'download'],
  [2, 3, 'baseline'],
])('of download %d and baseline %d the %s wins', async (downloaded, baseline, winner) => {
  serve(downloaded, publishedMap(downloaded, {publishedAt: 'download'}));
  await refreshRadioMaps();
  BASELINE_RADIO_MAPS.push(publishedMap(baseline, {publishedAt: 'baseline'}));
  expect(newestRadioMap('ORV-17')?.publishedAt).toBe(winner);
});

test('a stored map that cannot be read counts as absent', () => {
  storage.set('radioMap.server.ORV-17', '{"floorId":"ORV-17"}');
  expect(newestRadioMap('ORV-17')).toBeNull();
  expect(radioMapSourceText('ORV-17')).toBe('No radio map');
});

test('an index that counts silent spots is left unused', () => {
  const accessPointIndex = {'a8:00:00:00:00:10': [1]};
  const fingerprints = [
    {...spot, vectors: []},
    {...spot, vectors},
  ];
  BASELINE_RADIO_MAPS.push(publishedMap(1, {accessPointIndex, fingerprints}));
  expect(publishedAccessPointIndex('ORV-17')).toBeNull();
  const [floor] = liveRadioMap(['ORV-17']).floors;
  expect(floor.accessPointIndex).toEqual({'a8:00:00:00:00:10': [0]});
});

test('the practice floor is one square room', () => {
  expect(radioMapFloorDetails(18)).toEqual({floorId: 'ORV-18', level: 18, building: 'Orvelane'});
  const {data, floorBase} = radioMapFloor(0);
  expect(data.features[0].properties).toMatchObject({name: 'Practice floor', elevation: 0});
  expect(floorBase.features[0].geometry).toEqual(data.features[0].geometry);
});
