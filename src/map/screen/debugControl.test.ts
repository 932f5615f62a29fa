import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import * as routes from '../../building/routes/routes';
import {isDotResetOnDebugModeChange} from './debugControl';
import {createMapRules, type MapRules} from './mapRules';

let map: MapRules;

beforeEach(() => {
  vi.useFakeTimers();
  map = createMapRules({moveCamera: () => {}, viewHeight: () => 892});
});
afterEach(() => {
  map.close();
  vi.useRealTimers();
});

test('a held arrow walks towards where the map is turned, until it is released', () => {
  const move = vi.fn();
  map.route.setState({moveUser: move});
  const {debug, camera} = map;
  const turnTo = (heading: number) => {
    camera.lastCamera.current = {...camera.lastCamera.current, heading};
  };
  turnTo(90);
  debug.startWalking(-90);
  turnTo(180);
  vi.advanceTimersByTime(240);
  expect(move.mock.calls).toEqual([
    [0, 0.5],
    [90, 0.5],
    [90, 0.5],
  ]);
  for (const stop of [
    debug.stopWalking,
    () => debug.handleSelectDebugMode('off'),
    debug.switchOff,
    map.close,
  ]) {
    debug.startWalking(0);
    stop();
    move.mockClear();
    vi.advanceTimersByTime(1000);
    expect(move).not.toHaveBeenCalled();
  }
});

test('debug switches act only for those who may use them', () => {
  const {debug, screen} = map;
  debug.handleSelectDebugMode('tools');
  debug.handleToggleWeakWifi();
  debug.handleToggleWalkSimulation();
  debug.handleToggleGpsHandoffTest();
  expect(screen.getState()).toMatchObject({
    debugMode: 'tools',
    isWeakWifiSimulated: true,
    isWalkSimulated: true,
    isGpsHandoffTested: true,
  });
  debug.switchOff();
  expect(screen.getState()).toMatchObject({
    debugMode: 'off',
    isWeakWifiSimulated: false,
    isWalkSimulated: false,
    isGpsHandoffTested: false,
  });
});

test('the simulated walk and live position take turns', async () => {
  const placeAfter = (milliseconds: number) => {
    vi.advanceTimersByTime(milliseconds);
    return map.route.getState().userPosition;
  };
  map.live.turnOn();
  map.debug.handleToggleWalkSimulation();
  expect(map.screen.getState().isLivePositionOn).toBe(false);
  await vi.dynamicImportSettled();
  expect(placeAfter(5000)).not.toBe(placeAfter(5000));
  map.live.turnOn();
  expect(map.screen.getState().isWalkSimulated).toBe(false);
  expect(placeAfter(0)).toBe(placeAfter(5000));
});

test('the preference for stairs ends with the map', () => {
  const prefer = vi.spyOn(routes, 'setIsPreferringStairsForDebug');
  map.debug.handleTogglePreferStairs();
  expect(prefer).toHaveBeenLastCalledWith(true);
  map.close();
  expect(prefer).toHaveBeenLastCalledWith(false);
});

test('weak Wi-Fi sends weak scans, and good ones until its dead zone is left', () => {
  const {debug, live} = map;
  const addScan = vi.spyOn(live.deadZone, 'addScan');
  map.route.getState().moveUserToFloor(17);
  debug.handleSelectDebugMode('tools');
  debug.handleToggleWeakWifi();
  vi.advanceTimersByTime(10_000);
  expect(live.deadZone.store.getState().isInside).toBe(true);
  debug.handleToggleWeakWifi();
  vi.advanceTimersByTime(20_000);
  expect(addScan.mock.calls.map(([scan]) => scan.isWeak)).toEqual([true, true, false, false]);
  expect(addScan.mock.lastCall?.[0]).toMatchObject({floorId: 'ORV-17', isSimulated: true});
});

test('only leaving the pad without live position puts the dot back', () => {
  expect(isDotResetOnDebugModeChange('tools', 'graph', false)).toBe(true);
  expect(isDotResetOnDebugModeChange('tools', 'off', true)).toBe(false);
  expect(isDotResetOnDebugModeChange('tools', 'tools', false)).toBe(false);
  expect(isDotResetOnDebugModeChange('off', 'graph', false)).toBe(false);
});
