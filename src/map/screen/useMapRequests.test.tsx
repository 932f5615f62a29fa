// @vitest-environment jsdom
import {act, cleanup, renderHook} from '@testing-library/react';
import {useEffect} from 'react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {storage} from '../../base/stores';
import {endEmergency, saveEmergencyRoute} from '../../emergency/emergencyRoute';
import type {MapRouteParams} from '../../routes';
import type {LocationPermission} from '../controls/useLocationPermission';
import {createMapRules, type MapRules} from './mapRules';
import {useMapRequests} from './useMapRequests';

vi.mock('@react-navigation/native', () => ({
  useFocusEffect: (effect: () => () => void) => useEffect(effect, [effect]),
}));

let rules: MapRules;

let permission: LocationPermission;

const newRules = () => createMapRules({moveCamera: () => {}, viewHeight: () => 892});
const openMap = (params?: MapRouteParams) => {
  const map = renderHook(asked => useMapRequests(rules, permission, asked), {
    initialProps: params,
  });
  act(() => vi.advanceTimersByTime(100));
  return map;
};
const search = (roomName: string, searchedAt: number): MapRouteParams => ({
  roomName,
  level: 17,
  searchedAt,
});
const selectedName = () => rules.screen.getState().selection.selectedRoom?.name;

beforeEach(() => {
  vi.useFakeTimers();
  localStorage.clear();
  permission = {isChecked: false, isGranted: false} as LocationPermission;
  rules = newRules();
});

afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

test('a searched room is shown once, and again when it is searched anew', () => {
  const map = openMap(search('Room 1708', 1));
  expect(selectedName()).toBe('Room 1708');
  act(() => rules.rooms.deselect());
  map.rerender(search('Room 1708', 1));
  expect(selectedName()).toBeUndefined();
  map.rerender(search('Room 1708', 2));
  expect(selectedName()).toBe('Room 1708');
});

test.each([
  ['goes on without a request', undefined, 'Room 1713', null],
  ['goes on beside a searched room', search('Room 1708', 1), 'Room 1713', 'Room 1708'],
  ['gives way to another', {...search('Room 1708', 1), shouldRoute: true}, 'Room 1708', null],
])('a saved emergency route %s', (_, params, destinationName, alternativeName) => {
  saveEmergencyRoute({roomName: 'Room 1713', level: 17});
  openMap(params);
  expect(rules.route.getState()).toMatchObject({
    status: 'active',
    isEmergency: true,
    destinationName,
    alternativeName,
  });
});

test('an emergency that ends elsewhere ends its route on the map', () => {
  openMap({...search('Room 1708', 1), shouldRoute: true});
  endEmergency();
  act(() => vi.advanceTimersByTime(2000));
  expect(rules.route.getState().status).toBe('idle');
});

test.each([
  ['also after the app was closed', 'none', true],
  ['but not by itself if they once declined', 'declined', false],
])('whoever is led out is seen as soon as they give the permission, %s', (_, consent, isSeen) => {
  storage.set('livePosition.consent', consent);
  const handleNotNow = vi.fn();
  permission = {isChecked: true, isGranted: false, handleNotNow} as never;
  const asked = {...search('Room 1708', 1), shouldRoute: true};
  const map = openMap(asked);
  expect(handleNotNow).toHaveBeenCalledOnce();
  expect(rules.screen.getState().isLivePositionOn).toBe(false);
  permission = {...permission, isGranted: true};
  map.rerender(asked);
  expect(rules.screen.getState().isLivePositionOn).toBe(true);
  map.unmount();
  rules.close();
  rules = newRules();
  openMap();
  expect(rules.screen.getState().isLivePositionOn).toBe(isSeen);
});
