// @vitest-environment jsdom
import {renderHook} from '@testing-library/react';
import {expect, test} from 'vitest';
import {adminAlertStore} from './adminAlertStore';
import {useAlertLoading} from './useAlertLoading';

test.each([
  ['30 s later', 30_000, false],
  ['more than that', 30_001, true],
  ['after the clock was set back an hour', -3_600_000, true],
])('%s', (_, milliseconds, isStale) => {
  adminAlertStore.setState({updatedAt: 1e12});
  const {result} = renderHook(() => useAlertLoading(1e12 + milliseconds));
  expect(result.current).toEqual({state: 'loaded', staleSince: isStale ? 1e12 : null});
});
