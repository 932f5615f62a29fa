import {afterAll, beforeAll, expect, test} from 'vitest';
import {publishedRadioMapSchema} from '../src/positioning/radio-map/publishedRadioMap';
import {type RunningServer, startServer} from './server';

let server: RunningServer;
beforeAll(async () => {
  server = await startServer();
});
afterAll(() => server.close());

const get = async (address: string) => (await fetch(address)).json();

test('phones find a radio map of every floor that they accept', async () => {
  const api = `http://127.0.0.1:${server.port}/api`;
  const {versions} = await get(`${api}/radio-map/versions`);
  expect(versions).toHaveLength(7);
  for (const {floorId, version} of versions) {
    const {url} = await get(`${api}/radio-map/floors/${floorId}`);
    const radioMap = publishedRadioMapSchema.parse(await get(url));
    expect(radioMap).toMatchObject({floorId, version});
    expect(radioMap.fingerprints.length).toBeGreaterThan(30);
  }
  expect((await fetch(`${api}/radio-map/floors/ORV-5`)).status).toBe(404);
});
