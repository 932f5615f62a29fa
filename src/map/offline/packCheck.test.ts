/*
 * Checks when the download is offered before the app: only if the map is known to be missing and
 * the network isn't known to be off.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {readNetworkState} from '../../platform/network/reachability';
import {hasCampusPack} from './campusPack';
import {isPackOffered} from './packCheck';

vi.mock('./campusPack', () => ({hasCampusPack: vi.fn()}));
vi.mock('../../platform/network/reachability', () => ({readNetworkState: vi.fn()}));

// The last case never settles, so only a clock moved by hand lets it run into the time limit.
beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

test.each<[string, () => Promise<boolean>, boolean | null, boolean]>([
  ['is there', async () => true, true, false],
  ['is missing', async () => false, true, true],
  ['is missing and nobody knows of a network', async () => false, null, true],
  ["is missing and can't be had without network", async () => false, false, false],
  ["can't be checked", () => Promise.reject(new Error()), true, false],
  ["isn't found out about in time", () => new Promise(() => {}), true, false],
])('when the map %s', async (_, check, isConnected, isOffered) => {
  vi.mocked(hasCampusPack).mockImplementation(check);
  vi.mocked(readNetworkState).mockResolvedValue({isConnected, isInternetReachable: null});
  // Asked before the clock moves, so that the 3000 milliseconds count from the start of the check.
  const answer = isPackOffered();
  await vi.advanceTimersByTimeAsync(3000);
  expect(await answer).toBe(isOffered);
});
