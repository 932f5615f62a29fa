import {expect, test} from 'vitest';
import type {Position} from './geometry';
import {stepAgainstWalls, type WallSegment} from './walls';

// On the equator, where both axes have the same scale.
const wall: WallSegment = {start: [0, 1], end: [10, 1]};
const corner: WallSegment = {start: [6, 0], end: [6, 1]};

test.each<[string, Position, Position, WallSegment[], Position]>([
  ['free', [1, 0], [2, 0.5], [wall], [2, 0.5]],
  ['straight into the wall', [5, 0], [5, 2], [wall], [5, 0]],
  ['at an angle into the wall', [5, 0], [7, 2], [wall], [7, 0]],
  ['into a corner', [5, 0], [7, 2], [wall, corner], [5, 0]],
  ['ending on the wall', [5, 0], [5, 1], [wall], [5, 0]],
  ['along the line of the wall', [5, 1], [7, 1], [wall], [7, 1]],
  ['into a wall without length', [5, 0], [5, 2], [{start: [5, 1], end: [5, 1]}], [5, 2]],
])('a step %s', (_, from, to, walls, reached) => {
  const [longitude, latitude] = stepAgainstWalls(from, to, walls);
  expect(longitude).toBeCloseTo(reached[0], 9);
  expect(latitude).toBeCloseTo(reached[1], 9);
});
