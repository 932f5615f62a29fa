// @vitest-environment jsdom

import {act, renderHook} from '@testing-library/react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {minutesAndSeconds} from '../../base/dates';
import {secondsUntilResend, useSecondsUntilResend} from './resendCooldown';

const SENT_AT = 1_800_000_000_000;
const HOUR = 3_600_000;

beforeEach(() => {
  vi.useFakeTimers({now: SENT_AT});
});
afterEach(() => {
  vi.useRealTimers();
});

test.each([
  ['just sent', 0, 60, '1:00'],
  ['not yet a second', 999, 60, '1:00'],
  ['a second', 1000, 59, '0:59'],
  ['single digits', 55_000, 5, '0:05'],
  ['over', 60_000, 0, '0:00'],
  ['long over', HOUR, 0, '0:00'],
  ['clock set back', -HOUR, 60, '1:00'],
])('%s', (_, elapsed, seconds, label) => {
  expect(secondsUntilResend(SENT_AT, SENT_AT + elapsed)).toBe(seconds);
  expect(minutesAndSeconds(seconds)).toBe(label);
});

const pass = (milliseconds: number) => act(() => vi.advanceTimersByTime(milliseconds));

test('counts down, stops, and starts again with the next code', () => {
  const {result, rerender} = renderHook(useSecondsUntilResend, {initialProps: SENT_AT});
  expect(result.current).toBe(60);
  pass(59_000);
  expect(result.current).toBe(1);
  pass(1000);
  expect(result.current).toBe(0);
  expect(vi.getTimerCount()).toBe(0);

  pass(20_000);
  rerender(Date.now());
  expect(result.current).toBe(60);
  pass(10_000);
  expect(result.current).toBe(50);

  rerender(0); // the code was refused
  expect(result.current).toBe(0);
});

test('a clock set back during the countdown does not hold it up', () => {
  const {result} = renderHook(() => useSecondsUntilResend(SENT_AT));
  pass(10_000);
  vi.setSystemTime(SENT_AT - HOUR);
  pass(20_000);
  expect(result.current).toBe(30);
  pass(30_000);
  expect(result.current).toBe(0);
});
