/*
 * Checks what the campus veil leaves open, how wide its soft edge is, and which flags follow from
 * focus, fade and emergency routing. The outlines are plain squares, so the expected holes can be
 * compared ring by ring.
 */
import {expect, test} from 'vitest';
import type {Position} from '../../../building/geometry';
import type {Layer, Shape} from '../../../building/layers';
import {campusDimShape, campusFadeStyle, campusFocusState} from './campusFocus';

/**
 * A closed ring: the first corner comes again at the end, as GeoJSON asks.
 */
const square = (size: number, at = 0): Position[] => [
  [at, at],
  [at + size, at],
  [at + size, at + size],
  [at, at + size],
  [at, at],
];
const campus = (...polygons: Position[][][]): Layer<Shape, object> => ({
  type: 'FeatureCollection',
  features: [
    {type: 'Feature', properties: {}, geometry: {type: 'MultiPolygon', coordinates: polygons}},
  ],
});

test.each<[string, Position[][][], Position[][]]>([
  ['places side by side', [[square(1)], [square(1, 5)]], [square(1), square(1, 5)]],
  ['a courtyard', [[square(9), square(1, 5)]], [square(9)]],
  ['a building on the grounds', [[square(9)], [square(1, 5)]], [square(9)]],
  ['nowhere', [], []],
])('the veil leaves out %s', (_, polygons, holes) => {
  // The first ring is the world itself; the holes come after it.
  const [veil] = campusDimShape(campus(...polygons)).features;
  expect(veil.geometry.coordinates.slice(1)).toEqual(holes);
});

test('the fade keeps its width on the ground', () => {
  // Skips the operator, its curve and its input. At zoom 16, 30 m make 30 × 65536 / 151500 =
  // 12.977 pixels; six levels further in it is 64 times as much.
  const [, , , zoom, width, closeZoom, closeWidth] = campusFadeStyle(true)[
    'line-width'
  ] as number[];
  expect([zoom, closeZoom]).toEqual([16, 22]);
  expect(width).toBeCloseTo(12.9774, 3);
  expect(closeWidth).toBeCloseTo(830.5552, 3);
});

test('a fade that was left on shows only with the focus', () => {
  expect(campusFocusState(false, true, true)).toEqual({
    isDimShown: false,
    isFadeShown: false,
    areStreetLabelsHidden: false,
    isAssemblyAreaShown: true,
  });
});
