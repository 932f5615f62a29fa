import {readFileSync} from 'node:fs';
import {expect, test} from 'vitest';
import {checkSite} from './check';
import {compileSite} from './compile';
import {readSite, type Site} from './compiled';
import {fromLocal, toGrid, toPosition} from './frame';
import {readPlan} from './plan';

test('the compiled files are those of the plans', () => {
  const changed = Object.entries(compileSite())
    .filter(([name, text]) => fileOf(name) !== text)
    .map(([name]) => name);
  expect(changed, 'run npm run site').toEqual([]);
});

const fileOf = (name: string) =>
  readFileSync(new URL(`../src/data/site/${name}`, import.meta.url), 'utf8');

test('the compiled site keeps every relation that the app rests on', () => {
  expect(checkSite(readSite())).toEqual([]);
});

const floorOf = (site: Site, level: number) => site.floors.find(floor => floor.level === level)!;
const roomOf = (site: Site, level: number, name: string) =>
  floorOf(site, level).rooms.features.find(({properties}) => properties.name === name)!;

test.each<[string, (site: Site) => void, string]>([
  [
    'a wall across a corridor',
    site => {
      const wall = floorOf(site, 17).walls.features[1];
      const ring = [toPosition([50, 9]), toPosition([51, 9]), toPosition([51, 9.8])];
      wall.geometry = {type: 'Polygon', coordinates: [[...ring, ring[0]]]};
    },
    'Edge ORV-17-CORR-004 → ORV-17-CORR-005 crosses wall 2 of level 17',
  ],
  [
    'a staircase that no link reaches',
    site => {
      site.links = site.links.filter(({fromNode}) => fromNode !== 'ORV-2-STAIR-3');
    },
    'The building has 778 links, not 779',
  ],
  [
    'a link to nowhere',
    site => {
      site.links[0].toNode = 'ORV-2-STAIR-9';
    },
    "The link ORV-1-STAIR-1 → ORV-2-STAIR-9 names a node that isn't there",
  ],
  [
    'a door on the wrong side of the floor',
    site => {
      roomOf(site, 17, 'Room 1701').properties.door_node = 'ORV-17-DOOR-011';
    },
    'Room 1701: its door node ORV-17-DOOR-011 lies 50.18 m outside',
  ],
  [
    'a lift that people would take in a fire',
    site => {
      const lift = floorOf(site, 20).edges.features.find(({properties}) =>
        properties.to.endsWith('LIFT-2'),
      )!;
      lift.properties.usableInEmergency = true;
    },
    'Edge ORV-20-CORR-046 → ORV-20-LIFT-2: usableInEmergency is true',
  ],
  [
    'a room grown into its neighbour',
    site => {
      roomOf(site, 2, "2F Dean's Office").geometry = roomOf(site, 2, '2F KVU QuEDo').geometry;
    },
    "2F Dean's Office overlaps 2F KVU QuEDo by 393.26 m²",
  ],
  [
    'a stair foot on the wrong surface',
    site => {
      site.nodeElevations['ORV-1-STAIR-1'] = 0;
    },
    'The stairs ORV-1-STAIR-1 → ORV-2-STAIR-1 cost 14.60, not 11.6',
  ],
])('names %s', (_, breakSite, problem) => {
  const site = readSite();
  breakSite(site);
  expect(checkSite(site)).toContain(problem);
});

test.each<[string, string, string]>([
  ['| classroom | D33', '| clasroom | D33', 'Room 1705: "clasroom" is no category'],
  ['D33 D31 |', 'D33 D99 |', 'Room 1705: there is no node ORV-17-DOOR-099'],
  ['  32 | Room #01', '  31 | Room #01', 'two rooms have the number 31'],
  [' | 47.2,10.92 55.85,19.85', '', '"33 | Room #05 | classroom | D33 D31" has no shape'],
  ['C9>C46', 'C99>C46', "The edge ORV-17-CORR-099 → ORV-17-CORR-046 names a node that isn't there"],
])('a plan with "%s" as "%s" is refused', (right, slip, problem) => {
  const plan = readFileSync(new URL('plans/levels-17-to-20.plan', import.meta.url), 'utf8');
  expect(plan).toContain(right);
  expect(() => readPlan(plan.replace(right, slip), 17)).toThrow(`Level 17: ${problem}`);
});

test('the grid turns with the building', () => {
  const [s, t] = toGrid(toPosition([60, 20]));
  expect([s, t].map(metres => metres.toFixed(1))).toEqual(['60.0', '20.0']);
  // The second lift, from the survey.
  expect(toGrid(fromLocal([42, 34.8])).map(metres => metres.toFixed(1))).toEqual(['34.9', '15.4']);
});
