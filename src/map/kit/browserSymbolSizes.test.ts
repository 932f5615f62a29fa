import {createExpression} from '@maplibre/maplibre-gl-style-spec';
import {expect, test} from 'vitest';
import {steadySymbolSizes} from './browserSymbolSizes';
import {cameraDistance} from './cameraHeight';

const LATITUDE = 14.6;
const VIEW_HEIGHT = 850;

/** As the map library enlarges a symbol in the middle of the view. */
function enlargement(zoom: number, height: number) {
  const toGround = cameraDistance(zoom, LATITUDE, VIEW_HEIGHT);
  const toSymbol = toGround - height / Math.cos((34 * Math.PI) / 180);
  return 0.5 + (0.5 * toGround) / toSymbol;
}

test.each([
  ['on the ground', 0, 19.27],
  ['on floor 17 from afar', 69.3, 18.44],
  ['on floor 17 from close by', 69.3, 19.55],
  ['on the top floor from close by', 85.6, 19.4],
])('a name %s keeps its size', (_, height, zoom) => {
  const style = {'text-size': 13, 'symbol-z-offset': ['get', 'labelHeight']};
  const {result, value} = createExpression(steadySymbolSizes(style)['text-size'], 'value');
  if (result === 'error') throw new Error(JSON.stringify(value));
  const feature = {type: 'Point', properties: {labelHeight: height}};
  const size = value.evaluate({zoom}, feature as never) * enlargement(zoom, height);
  expect(Math.abs(size - 13)).toBeLessThan(1);
});
