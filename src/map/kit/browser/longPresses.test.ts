// @vitest-environment jsdom

import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {listenForLongPresses} from './longPresses';

type Step = [type: string, x?: number, isPrimary?: boolean] | number;

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test.each<[string, Step[], number, number]>([
  [
    'held in place',
    [['pointerdown', 10], ['pointermove', 14], 600, ['pointerup'], ['click']],
    1,
    0,
  ],
  ['tapped', [['pointerdown', 10], 300, ['pointerup'], ['click'], 600], 0, 1],
  ['dragged', [['pointerdown', 10], ['pointermove', 40], 600, ['pointerup']], 0, 0],
  ['pinched', [['pointerdown', 10], ['pointerdown', 90, false], 600, ['pointerup']], 0, 0],
  [
    'held, dragged, then tapped',
    [['pointerdown', 10], 600, ['pointermove', 99], ['pointerup'], ['pointerdown'], ['click']],
    1,
    1,
  ],
])('a map that is %s', (_, steps, longPresses, taps) => {
  const map = document.body.appendChild(document.createElement('div'));
  const canvas = map.appendChild(document.createElement('canvas'));
  const [onLongPress, onTap] = [vi.fn(), vi.fn()];
  map.addEventListener('click', onTap);
  listenForLongPresses(canvas, onLongPress);
  for (const step of steps) {
    if (typeof step === 'number') vi.advanceTimersByTime(step);
    else {
      const [type, clientX = 10, isPrimary = true] = step;
      const event = new MouseEvent(type, {clientX, bubbles: true});
      canvas.dispatchEvent(Object.assign(event, {isPrimary}));
    }
  }
  expect(onLongPress).toHaveBeenCalledTimes(longPresses);
  expect(onTap).toHaveBeenCalledTimes(taps);
});
