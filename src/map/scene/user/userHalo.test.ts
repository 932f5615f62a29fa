import {type Geom, intersection, xor} from 'polyclip-ts';
import {expect, test} from 'vitest';
import {FLOORS, findFloor} from '../../../building/floors';
import {distanceInMetres, METRES_PER_DEGREE, type Position} from '../../../building/geometry';
import {polygonContains, ringArea} from '../../../building/polygons';
import {clippedToCircle} from './haloClip';
import {accuracyCircle, corridorHalo, haloArea, userHalo} from './userHalo';

const CENTRE: Position = [0, 0];
const square = (half: number, [x, y] = [0, 0]): Position[] =>
  [
    [x - half, y - half],
    [x + half, y - half],
    [x + half, y + half],
    [x - half, y + half],
    [x - half, y - half],
  ].map(([east, north]) => [east / METRES_PER_DEGREE, north / METRES_PER_DEGREE]);
const hole = (half: number, at?: [number, number]) => square(half, at).reverse();
const squareMetres = ([outline, ...holes]: Position[][]) =>
  (ringArea(outline) - holes.reduce((sum, ring) => sum + ringArea(ring), 0)) *
  METRES_PER_DEGREE ** 2;

const CIRCLE = 0.5 * 64 * Math.sin((2 * Math.PI) / 64) * 25;

test.each<[string, Position[][], number | null]>([
  ['a small room within the circle', [square(2)], 16],
  ['a hall around the circle', [square(20)], CIRCLE],
  ['a pillar', [square(20), hole(0.5, [2, 2])], CIRCLE - 1],
  ['a half', [square(20, [19.999999, 0])], CIRCLE / 2],
  ['a position in a pillar', [square(20), hole(1)], null],
  ['a room elsewhere', [square(2, [30, 0])], null],
  ['no room', [], null],
])('a halo of 5 m in %s', (_, area, expected) => {
  const clipped = clippedToCircle(area, CENTRE, 5, 64);
  if (expected === null) expect(clipped).toBeNull();
  else expect(squareMetres(clipped!)).toBeCloseTo(expected, 1);
});

test('clips everywhere in the building as general polygon clipping does', () => {
  let clippedCount = 0;
  for (const floor of FLOORS) {
    // General clipping is so slow that some places have to do.
    const places = floor.nodes.features.filter((_, i) => i % 9 === 0);
    for (const {geometry} of places) {
      const position = geometry.coordinates;
      const halo = corridorHalo(floor, position, 6);
      if (!halo) continue;
      clippedCount++;
      const [first, ...others] = haloArea(floor, position)!.map(ring => [ring] as Geom);
      const pieces = intersection(
        xor(first, ...others),
        accuracyCircle(position, 6).geometry.coordinates as Geom,
      ) as Position[][][];
      const expected = pieces.find(rings => polygonContains(rings, position))!;
      const [area, expectedArea] = [halo.geometry.coordinates, expected].map(squareMetres);
      expect(Math.abs(area - expectedArea), `at ${position} on ${floor.level}`).toBeLessThan(0.2);
    }
  }
  expect(clippedCount).toBeGreaterThan(40);
});

test.each<[string, boolean, number]>([
  ['without clipping', false, 17],
  ['on a floor that is not mapped', true, 5],
])('%s the whole circle shows, of 5 m when nothing better is known', (_, isClipped, level) => {
  const position = findFloor(17).nodes.features[0].geometry.coordinates;
  const [ring] = userHalo(isClipped, position, level, null).geometry.coordinates;
  expect(ring).toHaveLength(65);
  for (const point of ring) expect(distanceInMetres(position, point)).toBeCloseTo(5, 3);
});
