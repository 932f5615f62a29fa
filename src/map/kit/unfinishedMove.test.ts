/*
 * Checks which parts of an earlier camera move a later one takes over, on a clock set by hand.
 */
import {expect, test} from 'vitest';
import {createMoveMerger} from './unfinishedMove';

test('a move that names only the centre lets an unfinished zoom arrive', () => {
  let now = 0;
  const moves = createMoveMerger(() => now);
  moves.merge({zoomLevel: 20, pitch: 34, animationDuration: 800});

  now = 400;
  expect(moves.merge({centerCoordinate: [1, 2], animationDuration: 500})).toEqual({
    centerCoordinate: [1, 2],
    zoomLevel: 20,
    pitch: 34,
    animationDuration: 500,
  });

  // The second move ended at 400 + 500 = 900, so nothing is carried over.
  now = 1000;
  expect(moves.merge({heading: 90})).toEqual({heading: 90});
});

test('after a gesture nothing is left to finish', () => {
  // The clock stands still, so only `forget` can end the move.
  const moves = createMoveMerger(() => 0);
  moves.merge({zoomLevel: 20, animationDuration: 800});
  moves.forget();
  expect(moves.merge({heading: 90})).toEqual({heading: 90});
});
