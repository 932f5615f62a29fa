import {createExpression} from '@maplibre/maplibre-gl-style-spec';
import {expect, test} from 'vitest';
import {cameraDistance} from '../cameraHeight';
import {withRaisedSizes} from './browserSymbolSizes';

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
  ['on floor 17', 69.3, 18.44],
  ['on the top floor', 85.6, 18.32],
])('a name %s has its size while the floor is in view', (_, labelHeight, zoom) => {
  const style = {
    'text-field': 'Room 1708',
    'text-size': 13,
    'symbol-z-offset': ['get', 'labelHeight'],
  };
  const {result, value} = createExpression(withRaisedSizes(style)['text-size'], 'value');
  if (result === 'error') throw new Error(JSON.stringify(value));
  const size = value.evaluate({zoom}, {type: 'Point', properties: {labelHeight}} as never);
  expect(Math.abs(Number(size) * enlargement(zoom, labelHeight) - 13)).toBeLessThan(1);
});
