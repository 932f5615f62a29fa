import {readFileSync} from 'node:fs';
import {expect, test} from 'vitest';
import {sessionOf, testBackend} from '../testing';

const backend = testBackend();

const NAMES = {
  rooms: 'Rooms',
  floor: 'Floor',
  walls: 'Walls',
  stairTreads: 'StairTreads',
  nodes: 'Nodes',
  edges: 'Edges',
};

// biome-ignore lint/suspicious/noExplicitAny: broken on purpose below
type Files = Record<keyof typeof NAMES, any>;

const filesOf = (level: number) =>
  Object.fromEntries(
    Object.entries(NAMES).map(([key, name]) => {
      const url = new URL(`../../src/data/site/level${level}${name}.json`, import.meta.url);
      return [key, JSON.parse(readFileSync(url, 'utf8'))];
    }),
  ) as Files;

const plans = '/admin/floor-plans/ORV-17';
const upload = (files: object, floorId = 'ORV-17') =>
  backend.call('admin', `POST /admin/floor-plans/${floorId}/drafts`, {files});
const change = (version: number, how: 'publish' | 'restore') =>
  backend.call('admin', `POST ${plans}/versions/${version}/${how}`);

test.each([1, 2, 17, 18, 19, 20, 21])('the plan of level %i is accepted', async level => {
  expect(await upload(filesOf(level), `ORV-${level}`)).toEqual({status: 200, body: {version: 1}});
});

test.each<[string, (files: Files) => void, string]>([
  ['a missing file', files => delete files.walls, 'walls.json: the file: '],
  [
    'a wrong file',
    files => {
      files.nodes = files.edges;
    },
    'nodes.json: features.0.',
  ],
  ["another floor's nodes", files => Object.assign(files, filesOf(18)), 'nodes of ORV-18'],
  [
    'a node that occurs twice',
    ({nodes}) => nodes.features.push(nodes.features[0]),
    'The node id ORV-17-STAIR-1 occurs twice',
  ],
  [
    'a door to nowhere',
    ({rooms}) => {
      rooms.features[0].properties.door_node = 'ORV-17-DOOR-999';
    },
    'no node ORV-17-DOOR-999',
  ],
  ['a link to nowhere', ({nodes}) => nodes.features.pop(), "doesn't run from node to node"],
])('%s is named', async (_, breakFiles, problem) => {
  const files = filesOf(17);
  breakFiles(files);
  const reply = await upload(files);
  expect(reply.status).toBe(422);
  expect(reply.body.problems.join('\n')).toContain(problem);
});

test('six files of nearly 2 MB fit, and a larger one is refused', async () => {
  const files = filesOf(17);
  const padded = (bytes: number) =>
    Object.fromEntries(
      Object.entries(files).map(([key, file]) => {
        const note = 'x'.repeat(bytes - JSON.stringify(file).length - 20);
        return [key, {...file, note}];
      }),
    );
  expect((await upload(padded(2 * 1024 * 1024))).status).toBe(200);
  expect((await upload({...files, walls: padded(2 * 1024 * 1024 + 100).walls})).status).toBe(413);
});

test('brackets nested without end are refused', async () => {
  const depth = 200_000;
  const response = await fetch(`http://127.0.0.1:${backend.port}/api${plans}/drafts`, {
    method: 'POST',
    headers: {Authorization: `Bearer ${sessionOf(backend.state, 'admin')}`},
    body: `{"files":{"walls":${'['.repeat(depth)}${']'.repeat(depth)}}}`,
  });
  expect(response.status).toBe(422);
  expect(await response.text()).toContain('walls.json');
});

test('versions are published, overtaken and put back', async () => {
  const files = filesOf(17);
  const versions = async () =>
    (await backend.call('responder', 'GET /admin/floor-plans')).body.versions.map(
      ({version, publishedAt}: {version: number; publishedAt: string | null}) =>
        `${version}${publishedAt ? '' : ' draft'}`,
    );
  await upload(files);
  expect((await change(1, 'publish')).body).toEqual({version: 1});
  expect((await change(1, 'publish')).status).toBe(409);
  await upload(files);
  await upload(files);
  expect((await change(2, 'publish')).status).toBe(409);
  expect((await change(3, 'publish')).status).toBe(200);
  expect((await change(2, 'restore')).status).toBe(409);
  // The second time as after a lost answer.
  for (const _ of [1, 2]) expect((await change(1, 'restore')).body).toEqual({version: 4});
  expect(await versions()).toEqual(['1', '2 draft', '3', '4']);
  expect((await change(9, 'publish')).status).toBe(404);
});
