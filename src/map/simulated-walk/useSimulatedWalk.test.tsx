// @vitest-environment jsdom
import {act, renderHook} from '@testing-library/react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import type {Position} from '../../building/geometry';
import {useSimulatedWalk} from './useSimulatedWalk';
import * as walkReplay from './walkReplay';

const onFix = vi.fn();
const onEnd = vi.fn();

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
  // Restores `walkPath` where a test replaced it; the shared mocks are then cleared of their
  // calls.
  vi.restoreAllMocks();
  vi.clearAllMocks();
});

test('plays at once, for 115 s, and ends once', async () => {
  const {rerender} = await startWalk();
  expect(onFix).toHaveBeenCalledTimes(1);
  // The walk ends between 114.9 and 115.1 seconds: the first check comes just before its last
  // event, the second just after.
  await pass(114_900);
  expect(onEnd).not.toHaveBeenCalled();
  await pass(200);
  expect(onFix).toHaveBeenCalledTimes(24 + 116);
  expect(onEnd).toHaveBeenCalledTimes(1);
  // Switching off after the end runs the effect's cleanup, which must not report the end again.
  rerender({isOn: false});
  await pass(60_000);
  expect(onEnd).toHaveBeenCalledTimes(1);
});

test('stops when switched off, and starts over when switched on again', async () => {
  const {rerender} = await startWalk();
  const first = onFix.mock.lastCall?.[0];
  await pass(40_000);
  // The effect depends on `isOn`, so this runs its cleanup and stops the timer.
  rerender({isOn: false});
  onFix.mockClear();
  await pass(20_000);
  expect(onFix).not.toHaveBeenCalled();
  rerender({isOn: true});
  await loaded();
  // One call, equal to the very first fix: the walk was built anew and did not resume.
  expect(onFix.mock.calls).toEqual([[first]]);
});

test('switched off while it loads, it never starts', async () => {
  const {rerender} = walk();
  // Comes before the import has settled, so the cleanup runs while there is nothing to stop yet.
  rerender({isOn: false});
  await loaded();
  await pass(10_000);
  expect(onFix).not.toHaveBeenCalled();
});

test('ends at once where no way leads', async () => {
  // No path gives no events, so the player reports the end without a single fix.
  vi.spyOn(walkReplay, 'walkPath').mockReturnValue([] as Position[]);
  await startWalk();
  expect(onFix).not.toHaveBeenCalled();
  expect(onEnd).toHaveBeenCalledTimes(1);
});

const walk = () =>
  renderHook(({isOn}) => useSimulatedWalk(isOn, onFix, onEnd), {initialProps: {isOn: true}});

async function startWalk() {
  const hook = walk();
  await loaded();
  return hook;
}

/**
 * Wrapped in `act` because the walk sets React state as soon as it is loaded.
 */
const loaded = () => act(() => vi.dynamicImportSettled());
/**
 * The async form lets promises settle between the timers.
 */
const pass = (milliseconds: number) => act(() => vi.advanceTimersByTimeAsync(milliseconds));
