// @vitest-environment jsdom
import {NavigationContext} from '@react-navigation/native';
import {act, renderHook} from '@testing-library/react';
import type {ReactNode} from 'react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import * as routes from '../../building/routes/routes';
import {OUTSIDE_DEAD_ZONE} from '../../positioning/deadZone';
import {useDebugTools} from './options/useDebugTools';
import {useSimulatedWeakWifi} from './options/useSimulatedWeakWifi';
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

test('a held arrow walks towards where the map is turned, until it is released', () => {
  const move = vi.fn();
  const camera = {current: {heading: 90}};
  const {result, unmount} = renderHook(() => useDebugTools(move, camera, true));
  act(() => result.current.startWalking(-90));
  camera.current.heading = 180;
  pass(240);
  expect(move.mock.calls).toEqual([
    [0, 0.5],
    [90, 0.5],
    [90, 0.5],
  ]);
  for (const stop of [
    () => result.current.stopWalking(),
    () => result.current.selectDebugMode('off'),
    unmount,
  ]) {
    act(() => result.current.startWalking(0));
    act(stop);
    move.mockClear();
    pass(1000);
    expect(move).not.toHaveBeenCalled();
  }
});

test('debug switches act only for those who may use them', () => {
  const camera = {current: {heading: 0}};
  const {result, rerender} = renderHook(
    ({isAllowed}) => useDebugTools(() => {}, camera, isAllowed),
    {initialProps: {isAllowed: true}},
  );
  act(() => {
    result.current.selectDebugMode('tools');
    result.current.handleToggleWeakWifi();
    result.current.handleToggleWalkSimulation();
    result.current.handleToggleGpsHandoffTest();
  });
  const on = {
    areToolsShown: true,
    isWeakWifiSimulated: true,
    isWalkSimulated: true,
    isGpsHandoffTested: true,
  };
  expect(result.current).toMatchObject(on);
  rerender({isAllowed: false});
  expect(result.current).toMatchObject({
    areToolsShown: false,
    isWeakWifiSimulated: false,
    isWalkSimulated: false,
    isGpsHandoffTested: false,
  });
});

test('the preference for stairs ends with the map', () => {
  const prefer = vi.spyOn(routes, 'setIsPreferringStairsForDebug');
  const {result, unmount} = renderHook(() =>
    useDebugTools(() => {}, {current: {heading: 0}}, true),
  );
  act(() => result.current.handleTogglePreferStairs());
  expect(prefer).toHaveBeenLastCalledWith(true);
  unmount();
  expect(prefer).toHaveBeenLastCalledWith(false);
});

test('weak Wi-Fi sends weak scans, and good ones until its dead zone is left', () => {
  const addScan = vi.fn();
  const inside = {...OUTSIDE_DEAD_ZONE, isInside: true, isSimulated: true};
  const {rerender} = renderHook(
    ({isOn, deadZone}) => useSimulatedWeakWifi(isOn, [0, 0], 'ORV-17', deadZone, addScan),
    {initialProps: {isOn: true, deadZone: OUTSIDE_DEAD_ZONE}},
  );
  pass(10_000);
  rerender({isOn: false, deadZone: inside});
  pass(10_000);
  rerender({isOn: false, deadZone: OUTSIDE_DEAD_ZONE});
  pass(10_000);
  expect(addScan.mock.calls.map(([scan]) => scan.isWeak)).toEqual([true, true, false, false]);
  expect(addScan.mock.lastCall?.[0]).toMatchObject({floorId: 'ORV-17', isSimulated: true});
});
