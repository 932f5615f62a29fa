import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {createDrawingWait} from './drawingWait';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('a tap on a floor that is being drawn counts once, when the floor is there', () => {
  const drawing = createDrawingWait();
  const tap = vi.fn();
  expect(drawing.holdBack(tap)).toBe(false);
  drawing.begin();
  expect(drawing.holdBack(tap)).toBe(true);
  expect(tap).not.toHaveBeenCalled();
  drawing.end();
  vi.advanceTimersByTime(10_000);
  expect(tap).toHaveBeenCalledTimes(1);
  expect(drawing.holdBack(tap)).toBe(false);
});

test('a map that never rests takes taps all the same', () => {
  const drawing = createDrawingWait();
  const tap = vi.fn();
  drawing.begin();
  drawing.holdBack(tap);
  vi.advanceTimersByTime(5000);
  expect(tap).toHaveBeenCalledTimes(1);
});

test('a tap on what is gone counts no more, the next one does', () => {
  const drawing = createDrawingWait();
  const [lost, next] = [vi.fn(), vi.fn()];
  drawing.begin();
  drawing.holdBack(lost);
  drawing.forget();
  drawing.holdBack(next);
  drawing.end();
  expect(lost).not.toHaveBeenCalled();
  expect(next).toHaveBeenCalledTimes(1);
});
