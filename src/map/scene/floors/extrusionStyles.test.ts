import {createExpression} from '@maplibre/maplibre-gl-style-spec';
import {expect, test} from 'vitest';
import {floorBaseHeight} from '../../../building/floors';
import type {LayerStyle} from '../../kit/Layer';
import {highlightedRoomFilter} from '../sceneStyle';
import {
  floorBaseExtrusionStyle,
  roomsExtrusionStyle,
  stairTreadsExtrusionStyle,
} from './extrusionStyles';
import {floorEmphasis} from './floorEmphasis';
import {SHAFTS} from './shafts';

const evaluate = (value: unknown, properties: object) => {
  const {result, value: expression} = createExpression(value, 'value');
  if (result === 'error') throw new Error(JSON.stringify(expression));
  return expression.evaluate({zoom: 19}, {type: 'Polygon', properties} as never);
};

const extent = (style: LayerStyle, properties: object) =>
  ['fill-extrusion-base', 'fill-extrusion-height'].map(property =>
    evaluate(style[property], properties),
  );

test.each([
  ['the raised floor is solid', 1, {elevation: 1.5}, [0, 1.7]],
  ['a landing floats', 1, {elevation: 3.2}, [3.2, 3.4]],
  ['a landing of a plain floor floats', 2, {elevation: 0.5}, [7.8, 8]],
  ['seating rises solid', 21, {elevation: 2.5, surface: 'seating'}, [84.8, 87.5]],
  ['a surface without an elevation lies on its floor', 17, {}, [68.5, 68.7]],
])('%s', (_, level, properties, expected) => {
  const style = floorBaseExtrusionStyle(level, floorBaseHeight(level), true, 0.9);
  const [base, top] = extent(style, properties);
  expect(base).toBeCloseTo(expected[0], 6);
  expect(top).toBeCloseTo(expected[1], 6);
});

test.each([
  ['the selected floor', 18, false, 0.9],
  ['a floor below', 17, false, 0.12],
  ['a floor below, with other floors off', 17, true, 0],
  ['a floor above, which would veil the route', 19, false, 0],
])('how strongly %s shows', (_, level, isOtherFloorsHidden, opacity) => {
  expect(floorEmphasis(level, 18, isOtherFloorsHidden).opacity).toBe(opacity);
});

test('the third step of a flight stands on the second', () => {
  const [base, top] = extent(stairTreadsExtrusionStyle(0, true, 0.9), {step: 3, elevation: 1.5});
  expect(base).toBeCloseTo(1.84, 6);
  expect(top).toBeCloseTo(2.01, 6);
});

test.each([
  [0.1, '#B0BEC5'],
  [1.375, 'rgb(123, 140, 148)'],
  [3, '#455A64'],
])('seating at %f m is the darker the higher', (elevation, color) => {
  const {'fill-extrusion-color': value} = floorBaseExtrusionStyle(21, 84.8, true, 0.9);
  const shown = evaluate(['to-rgba', value], {elevation, surface: 'seating'}) as number[];
  const expected = evaluate(['to-rgba', ['to-color', color]], {}) as number[];
  for (const i of [0, 1, 2]) expect(Math.abs(shown[i] - expected[i])).toBeLessThanOrEqual(1);
});

test.each([
  ['the destination while names lie flat', true, {name: 'B', category: 'office'}, '#FFC633'],
  ['the destination under upright names', false, {name: 'B', category: 'office'}, '#BDBDBD'],
  ['another room', true, {name: 'C', category: 'lift'}, '#CFD8DC'],
  ['a room without a name', true, {category: 'lobby'}, '#90CAF9'],
])('the colour of %s', (_, areNamesFlat, room, color) => {
  const style = roomsExtrusionStyle(0, true, 0.9, highlightedRoomFilter(areNamesFlat, '', 'B'));
  expect(evaluate(style['fill-extrusion-color'], room)).toBe(color);
});

test('shafts carry the stairs and lifts of floor 17 down to floor 3', () => {
  expect(SHAFTS.features).toHaveLength(105);
  const lines = SHAFTS.features.filter(({properties}) => properties.part === 'floor-line');
  expect(Math.max(...lines.map(({properties}) => properties.base))).toBeCloseTo(64.42, 6);
  expect(Math.min(...lines.map(({properties}) => properties.base))).toBeCloseTo(11.38, 6);
});
