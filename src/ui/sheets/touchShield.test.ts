// @vitest-environment jsdom
import {act, renderHook} from '@testing-library/react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {TouchShield, useShieldAround} from './touchShield';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('a second tap answers no question that just came up, and presses nothing below it', () => {
  const {result, rerender} = renderHook(
    ({isOpen}) => {
      useShieldAround(isOpen);
      return TouchShield() !== false;
    },
    {initialProps: {isOpen: false}},
  );
  expect(result.current).toBe(false);
  for (const isOpen of [true, false]) {
    rerender({isOpen});
    act(() => vi.advanceTimersByTime(350));
    expect(result.current).toBe(true);
    act(() => vi.advanceTimersByTime(100));
    expect(result.current).toBe(false);
  }
});
