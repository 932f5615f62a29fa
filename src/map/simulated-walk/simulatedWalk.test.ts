/*
 * Drives the simulated walk with fake timers while the player and the recorded survey stay real.
 * Each test waits for the dynamic import first and then moves the clock, since the walk begins
 * only once its module has loaded.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import type {Position} from '../../building/geometry';
import {createSimulatedWalk} from './simulatedWalk';
import * as walkReplay from './walkReplay';

const onFix = vi.fn();
const onEnd = vi.fn();

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
  // Puts the real `walkPath` back after the test that replaces it; the next line clears the calls
  // counted on the shared mocks.
  vi.restoreAllMocks();
  vi.clearAllMocks();
});

test('plays at once, for 115 s, and ends once', async () => {
  const walk = await startWalk();
  expect(onFix).toHaveBeenCalledTimes(1);
  await pass(114_900);
  expect(onEnd).not.toHaveBeenCalled();
  await pass(200);
  // Each of the 24 scans and 116 steps gives a fix, the first of them at time zero.
  expect(onFix).toHaveBeenCalledTimes(24 + 116);
  expect(onEnd).toHaveBeenCalledTimes(1);
  walk.stop();
  await pass(60_000);
  expect(onEnd).toHaveBeenCalledTimes(1);
});

test('stops when switched off, and starts over when switched on again', async () => {
  const walk = await startWalk();
  // Kept to show that the second start gives the very same first fix, so it doesn't carry on from
  // 40 seconds in.
  const first = onFix.mock.lastCall?.[0];
  await pass(40_000);
  walk.stop();
  onFix.mockClear();
  await pass(20_000);
  expect(onFix).not.toHaveBeenCalled();
  walk.start();
  await loaded();
  expect(onFix.mock.calls).toEqual([[first]]);
});

test('switched off while it loads, it never starts', async () => {
  const walk = createWalk();
  walk.start();
  // The import is still pending here, so there is no player to stop yet; the walk has to remember
  // that it was switched off.
  walk.stop();
  await loaded();
  await pass(10_000);
  expect(onFix).not.toHaveBeenCalled();
});

test('ends at once where no way leads', async () => {
  vi.spyOn(walkReplay, 'walkPath').mockReturnValue([] as Position[]);
  await startWalk();
  expect(onFix).not.toHaveBeenCalled();
  expect(onEnd).toHaveBeenCalledTimes(1);
});

const createWalk = () => createSimulatedWalk({onFix, onReevaluating: () => {}, onEnd});

async function startWalk() {
  const walk = createWalk();
  walk.start();
  await loaded();
  return walk;
}

/**
 * Moving the fake clock doesn't load a module, so the import is awaited separately.
 */
const loaded = () => vi.dynamicImportSettled();
const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);
