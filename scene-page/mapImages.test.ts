import {expect, test} from 'vitest';
import {digestOf} from '../src/map/kit/mapImageDigest';
import pictures from '../src/map/kit/mapImages.generated.json';
import {MAP_IMAGES} from './mapImages';

test('phones carry a picture of every image as it is now: `npm run scene:images` draws them', () => {
  const digests = Object.entries(pictures).map(([name, {digest}]) => [name, digest]);
  expect(Object.fromEntries(digests)).toEqual(
    Object.fromEntries(Object.entries(MAP_IMAGES).map(([name, image]) => [name, digestOf(image)])),
  );
});
