// @vitest-environment jsdom
import {NavigationContext} from '@react-navigation/native';
import {act, renderHook} from '@testing-library/react';
import type {ReactNode} from 'react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {useMapLoading} from './useMapLoading';

// The library itself loads on phones and in browsers only.
vi.mock('@react-navigation/native', async () => {
  const {createContext} = await import('react');
  return {NavigationContext: createContext(undefined)};
});

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const pass = (milliseconds: number) => act(() => vi.advanceTimersByTime(milliseconds));

test('a map that never reports readiness is shown after 5 s', () => {
  const {result} = renderHook(() => useMapLoading());
  pass(4999);
  expect(result.current.isMapReady).toBe(false);
  pass(1);
  expect(result.current.isMapReady).toBe(true);
});

test('coming back to the screen hides the map for a moment, the first visit does not', () => {
  const listeners: Record<string, () => void> = {};
  const navigation = {
    addListener: (event: string, listener: () => void) => {
      listeners[event] = listener;
      return () => {};
    },
  };
  const wrapper = ({children}: {children: ReactNode}) => (
    <NavigationContext value={navigation as never}>{children}</NavigationContext>
  );
  const {result} = renderHook(() => useMapLoading(true), {wrapper});
  const visit = () => act(() => listeners.focus());
  const leave = () => act(() => listeners.blur());
  act(() => result.current.setIsMapReady(true));

  visit();
  expect(result.current.isMapReady).toBe(true);
  leave();
  visit();
  pass(400);
  leave();
  visit();
  pass(699);
  expect(result.current.isMapReady).toBe(false);
  pass(1);
  expect(result.current.isMapReady).toBe(true);
});
