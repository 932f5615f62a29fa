// @vitest-environment jsdom
import {act, renderHook} from '@testing-library/react';
import {beforeEach, expect, test} from 'vitest';
import {storage} from '../../base/stores';
import {CAMPUS_BOUNDS_SOUTHWEST, movedBy, type Position} from '../../building/geometry';
import {lastKnownPosition, saveLastKnownPosition} from '../../positioning/lastKnownPosition';
import type {PositionFix} from '../../positioning/positionFix';
import {
  savedScanCleanup,
  useScanCleanupSettings,
} from '../../positioning/scans/scanCleanupSettings';
import {useMapSettings} from './mapSettings';
import {positionDisplay} from './positionDisplay';
import {useDotSettingsDraft} from './useDotSettingsDraft';

// All tests share one storage, so each has to start without the keys that an earlier one saved.
beforeEach(() => {
  for (const key of storage.getAllKeys()) storage.remove(key);
});

test('a fresh install shows the map as intended', () => {
  const {result} = renderHook(() => useMapSettings());
  expect(result.current).toMatchObject({
    userFloorCameraMode: 'user',
    twoDimensionalCameraMode: 'topDown',
    isOtherFloorsHidden: false,
    areNamesFlat: true,
    isCampusFocused: false,
    isCampusFaded: false,
    dotStyle: 'standard',
    dotSize: 'map',
    dotMapSize: 3.25,
    dotScreenSize: 20,
    mapMatchingMode: 'both',
    positioningChoice: 'wifi',
  });
  // A stored choice of 'GPS' is not taken over: the hook goes on giving 'wifi'.
  act(() => storage.set('map.positioningChoice', 'GPS'));
  expect(result.current.positioningChoice).toBe('wifi');
});

test('the scan cleanup is saved for the next scan', () => {
  const {result} = renderHook(() => useScanCleanupSettings());
  expect(result.current).toMatchObject({signalCutoff: -80, strongestCount: 20});
  act(() => result.current.saveSettings({signalCutoff: -95, strongestCount: 12}));
  // Reads the values without the hook, which shows that code outside React gets what the hook
  // saved.
  expect(savedScanCleanup()).toEqual({signalCutoff: -95, strongestCount: 12});
  expect(result.current.signalCutoff).toBe(-95);
});

test('dot settings are tried out before they are saved', () => {
  const {result} = renderHook(() => useDotSettingsDraft());
  const {draftDotSettings: saved} = result.current;
  // The setter replaces the whole draft, so the other saved fields have to be spread into it.
  act(() => result.current.setDraftDotSettings({...saved, dotSize: 'screen', dotScreenSize: 30}));
  expect(result.current.isDotChanged).toBe(true);
  // The key is still absent, so neither the default nor the draft has been written.
  expect(storage.contains('map.dotSizeMode.v2')).toBe(false);
  act(() => result.current.saveDotSettings());
  // The draft isn't reset by saving. The saved settings catch up with it, and the comparison then
  // finds no difference.
  expect(result.current.isDotChanged).toBe(false);
  expect(storage.getString('map.dotSizeMode.v2')).toBe('screen');
  expect(storage.getNumber('map.dotScreenSize')).toBe(30);
});

// In the first case 'accuracy' shows the halo, but 'route' has no corridor to clip it, no routing
// means no snapping to the route, and 'screen' leaves the metres null. In the second, 'both' while
// routing snaps to route and corridor, and 'map' passes 3.25 on.
test.each([
  [
    positionDisplay('accuracy', 'route', false, 'screen', 20, 3.25),
    {isHaloShown: true, isHaloClipped: false, isSnappedToRoute: false, dotDiameterMetres: null},
  ],
  [
    positionDisplay('standard', 'both', true, 'map', 20, 3.25),
    {
      isHaloShown: false,
      isSnappedToRoute: true,
      isSnappedToCorridor: true,
      dotDiameterMetres: 3.25,
    },
  ],
])('the dot follows its settings', (display, expected) => expect(display).toMatchObject(expected));

/**
 * A bearing of 45 degrees leads northeast from the southwest corner, so 100 m that way is inside
 * the campus; the opposite bearing, 225, leads out of it.
 */
const onCampus = movedBy(CAMPUS_BOUNDS_SOUTHWEST, 45, 100);
/**
 * By default a fix that is worth remembering; a test overrides just the field it is about.
 */
const fix = (change: Partial<PositionFix>): PositionFix => ({
  at: onCampus,
  floorId: 'ORV-17',
  source: 'fused',
  accuracy: 4,
  timestamp: '2026-01-05T09:00:00.000Z',
  ...change,
});

test('only indoor positions on the campus are remembered', () => {
  saveLastKnownPosition(fix({}));
  const off: Position = movedBy(CAMPUS_BOUNDS_SOUTHWEST, 225, 100);
  // Each change breaks one condition alone. The accuracy of 99 would give away a fix that was
  // saved by mistake, as the good one has 4.
  for (const change of [{source: 'gnss' as const}, {floorId: null}, {at: off}])
    saveLastKnownPosition(fix({accuracy: 99, ...change}));
  // The fix's timestamp becomes `savedAt`, and its source is not stored.
  expect(lastKnownPosition()).toEqual({
    at: onCampus,
    floorId: 'ORV-17',
    accuracy: 4,
    savedAt: '2026-01-05T09:00:00.000Z',
  });
});

// The first text isn't valid JSON; the other two parse, but their content is rejected.
test.each(['torn{', '{"at":[0,0],"floorId":"ORV-17","accuracy":4,"savedAt":""}', '{"at":"here"}'])(
  'a remembered position that is no use is forgotten: %s',
  text => {
    storage.set('positioning.lastKnownPosition', text);
    expect(lastKnownPosition()).toBeNull();
    // Reading also removes the useless entry, so it isn't parsed again next time.
    expect(storage.contains('positioning.lastKnownPosition')).toBe(false);
  },
);
