import {expect, test} from 'vitest';
import {adminAlertStore} from './adminAlertStore';
import {alertLoading} from './alertLoading';

test.each([
  ['30 s later', 30_000, false],
  ['more than that', 30_001, true],
  ['after the clock was set back an hour', -3_600_000, true],
])('%s', (_, milliseconds, isStale) => {
  const state = {...adminAlertStore.getState(), updatedAt: 1e12};
  expect(alertLoading(state, 1e12 + milliseconds)).toEqual({
    state: 'loaded',
    staleSince: isStale ? 1e12 : null,
  });
});
