import type {Feature, LineString} from 'geojson';
import {expect, test} from 'vitest';
import {gradientAsColor, gradientStops, shownLines} from './browserLines';

const LINE: Feature<LineString> = {
  type: 'Feature',
  properties: {},
  geometry: {
    type: 'LineString',
    coordinates: [
      [0, 0],
      [2, 0],
      [2, 0],
      [4, 0],
    ],
  },
};
const GRADIENT = ['step', ['line-progress'], 'red', 0.25, 'blue', 1, 'blue'];

test.each<[string, number, number[], [number, number[]][]]>([
  ['whole', 1, [], [[0, [0, 2, 4]]]],
  ['in part', 0.25, [], [[0, [0, 1]]]],
  ['not at all', 0, [], []],
  [
    'cut where its colour changes',
    0.75,
    [0.25, 1],
    [
      [0, [0, 1]],
      [0.25, [1, 2, 3]],
    ],
  ],
])('a line shows %s', (_, fraction, stops, expected) => {
  const pieces = shownLines(LINE, fraction, stops).features.map(({properties, geometry}) => [
    properties?.progress,
    (geometry as LineString).coordinates.map(([x]) => x),
  ]);
  expect(pieces).toEqual(expected);
});

test('the pieces take the colours of the gradient', () => {
  expect(gradientStops({'line-gradient': GRADIENT})).toEqual([0.25, 1]);
  expect(gradientStops({'line-color': 'red'})).toEqual([]);
  expect(gradientAsColor({'line-gradient': GRADIENT, 'line-width': 2})).toEqual({
    'line-width': 2,
    'line-color': ['step', ['get', 'progress'], 'red', 0.25, 'blue', 1, 'blue'],
  });
});
