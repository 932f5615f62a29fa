import {expect, test, vi} from 'vitest';
import {files} from '../../../platform/storage/files';
import {FLOOR_PLAN_FILES, pickFloorPlanFiles} from './floorPlanFiles';
import {draftChipLabel, floorPlanSummary, waitingDraftCount} from './floorPlans';

const versions = (text: string) =>
  text
    .split(' ')
    .filter(Boolean)
    .map(version => ({
      floorId: 'ORV-17',
      version: Number.parseInt(version, 10),
      publishedAt: version.endsWith('p') ? '2025-03-05T00:00:00Z' : null,
    }));

test.each([
  ['', 'Bundled with the app', null, []],
  ['1', 'Bundled with the app', 'Version 1 ready to publish', []],
  ['1p 2p 3', 'Published version 2', 'Version 3 ready to publish', [2, 1]],
  ['1p 2 3p', 'Published version 3', null, [3, 1]],
])('versions "%s": %s', (list, statusText, draftText, publishedVersions) => {
  const others = [{floorId: 'ORV-1', version: 9, publishedAt: null}];
  const summary = floorPlanSummary('ORV-17', [...versions(list), ...others]);
  expect(summary).toMatchObject({title: 'Floor 17', statusText, draftText, publishedVersions});
  expect(draftChipLabel(waitingDraftCount([summary]))).toBe(draftText ? '1 draft' : undefined);
});

const NAMES = FLOOR_PLAN_FILES.map(({name}) => name);

const pick = (names: string[], textOf = (name: string) => `{"is":"${name}"}`) => {
  const picked = names.map(name => ({name, readText: async () => textOf(name)}));
  vi.spyOn(files, 'pick').mockResolvedValueOnce(picked);
  return pickFloorPlanFiles();
};

test('six files are picked by their names, others are only listed', async () => {
  const fileNames = ['notes.txt', ...NAMES].reverse();
  const result = await pick(fileNames, name => (name === 'notes.txt' ? 'x' : `"${name}"`));
  expect(result).toMatchObject({
    status: 'picked',
    fileNames,
    files: {stairTreads: 'stair-treads.json'},
  });
});

test.each<[string[], string]>([
  [
    NAMES.filter(name => name !== 'nodes.json'),
    'Missing nodes.json. Pick all six files of one level.',
  ],
  [
    ['Rooms.json', ...NAMES.slice(1, 5)],
    'Missing rooms.json, edges.json. Pick all six files of one level.',
  ],
])('%o: %s', async (names, message) =>
  expect(await pick(names)).toEqual({status: 'failed', message}),
);

test('a broken file is named', async () => {
  const result = await pick(NAMES, name => (name === 'walls.json' ? '{' : '{}'));
  expect(result).toEqual({status: 'failed', message: 'walls.json is not valid JSON.'});
});
