import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {hasCampusPack} from './campusPack';
import {isPackMissing} from './packCheck';

vi.mock('./campusPack', () => ({hasCampusPack: vi.fn()}));

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

test.each<[string, () => Promise<boolean>, boolean]>([
  ['is there', async () => true, false],
  ['is missing', async () => false, true],
  ["can't be checked", () => Promise.reject(new Error()), false],
  ["isn't found out about in time", () => new Promise(() => {}), false],
])('when the map %s', async (_, check, isMissing) => {
  vi.mocked(hasCampusPack).mockImplementation(check);
  const answer = isPackMissing();
  await vi.advanceTimersByTimeAsync(3000);
  expect(await answer).toBe(isMissing);
});
