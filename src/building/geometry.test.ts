import {expect, test} from 'vitest';
import {
  bearingInDegrees,
  distanceInMetres,
  fromLocalMetres,
  movedBy,
  type Position,
  toLocalMetres,
} from './geometry';

test('a degree of longitude shrinks towards the pole', () => {
  expect(distanceInMetres([10, 60], [10.001, 60])).toBeCloseTo(55.66, 2);
  expect(distanceInMetres([10, 0], [10.001, 0])).toBeCloseTo(111.32, 2);
});

test.each<[string, Position, number]>([
  ['itself', [10, 60], 0],
  ['north', [10, 60.001], 0],
  ['east', [10.001, 60], 90],
  ['south', [10, 59.999], 180],
  ['west', [9.999, 60], -90],
])('bearing to %s', (_, to, bearing) => {
  expect(bearingInDegrees([10, 60], to)).toBeCloseTo(bearing, 6);
});

test.each([0, 37, 138, -120])('moving 10 m along %i degrees and measuring back', bearing => {
  const from: Position = [-38.25, 15.1];
  const to = movedBy(from, bearing, 10);
  expect(distanceInMetres(from, to)).toBeCloseTo(10, 4);
  expect(bearingInDegrees(from, to)).toBeCloseTo(bearing, 3);
});

test('local metres are exact both ways', () => {
  const origin: Position = [-38.25, 15.1];
  const [east, north] = toLocalMetres(origin, fromLocalMetres(origin, 12.5, -7.25));
  expect(east).toBeCloseTo(12.5, 6);
  expect(north).toBeCloseTo(-7.25, 6);
});
