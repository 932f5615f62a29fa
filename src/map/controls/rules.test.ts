import {describe, expect, test} from 'vitest';
import {marqueeDistance, marqueeDuration, marqueeLoopDistance} from './banner/marquee';
import {bannerContentFadeOut, closeHorizontally} from './banner/pillClosing';
import {
  floorStripFurthestOffset,
  floorStripOffset,
  isFloorStripAtEnd,
  isFloorStripAtStart,
} from './floorStripRules';
import {compassPosition, cornerButtonsBottom, cornerColumnBottom} from './mapControlLayout';
import {isCameraModeDisabled} from './options/isCameraModeDisabled';
import {isMapToolsShown} from './options/isMapToolsShown';
import {routeButtonState, routeLengthText} from './route/routeButtonState';

describe('the route button', () => {
  const NONE = undefined;
  test.each([
    ['idle', false, false, NONE, 'Route', 'preview', 'navigation', 'close', 'light'],
    ['idle', false, false, 'Restricted area', 'Restricted area', 'none', 'none', 'close', 'grey'],
    ['preview', false, false, NONE, 'Start', 'start', 'navigation', 'cancel', 'light'],
    ['preview', false, false, 'No way', 'No way', 'none', 'none', 'cancel', 'grey'],
    ['no-route', false, false, NONE, 'No route found', 'none', 'none', 'cancel', 'grey'],
    ['active', false, false, NONE, 'End route', 'end', 'none', 'end', 'dark'],
    ['active', false, true, NONE, 'End route', 'end', 'none', 'reroute', 'dark'],
    ['active', true, false, NONE, 'End route', 'end', 'none', 'end', 'emergency'],
    ['active', true, true, NONE, 'Reroute here', 'reroute', 'none', 'end', 'emergency'],
  ] as const)(
    '%s, emergency %s, alternative %s, %s',
    (status, isEmergencyRoute, hasAlternative, disabledLabel, ...expected) => {
      const state = routeButtonState({status, isEmergencyRoute, hasAlternative, disabledLabel});
      const [label, mainAction, mainIcon, sideButton, look] = expected;
      expect(state).toEqual({
        label,
        mainAction,
        mainIcon,
        sideButton,
        isDisabled: look === 'grey',
        isDark: look === 'dark',
        isChangeRouteShown: look === 'emergency',
      });
    },
  );

  test.each([
    ['preview', 123.5, NONE, '124 m'],
    ['preview', NONE, NONE, '0 m'],
    ['preview', 80, 'No way', null],
    ['active', 80, NONE, null],
  ] as const)('%s with %s m and label %s says %s', (status, metres, label, text) =>
    expect(routeLengthText(status, metres, label)).toBe(text),
  );
});

test.each([
  ['first', 0, 259, false, 0],
  ['floor 18', 3, 259, false, 48.5],
  ['floor 19', 4, 259, false, 97],
  ['last', 6, 259, false, 97],
  ['last, with a ring in the strip', 6, 259, true, 106],
  ['room for all', 6, 400, false, 0],
])('the strip centres a floor as far as it can: %s', (_, index, width, hasRing, offset) =>
  expect(floorStripOffset(index, width, hasRing)).toBe(offset),
);

test('the strip knows its ends, a hair short of them too', () => {
  const furthest = floorStripFurthestOffset(259, false);
  expect([isFloorStripAtStart(1), isFloorStripAtStart(1.5)]).toEqual([true, false]);
  expect([isFloorStripAtEnd(96, furthest), isFloorStripAtEnd(95.5, furthest)]).toEqual([
    true,
    false,
  ]);
});

test('a name that is too long runs round without a jump', () => {
  expect([marqueeDistance(302, 300), marqueeDistance(303, 300), marqueeDistance(340, 0)]).toEqual([
    0, 3, 0,
  ]);
  const loop = marqueeLoopDistance(341, 40);
  expect([loop, marqueeDuration(loop)]).toEqual([381, 12_700]);
});

// Width, scale and opacity of a pill 200 wide and 44 high.
test.each([
  [0, 200, 1, 1],
  [250, 200, 1, 1],
  [525, 122, 1, 1],
  [800, 44, 1, 1],
  [1250, 44, 0.35, 1],
  [1350, 44, 0.35, 1],
  [1390, 44, 0.442, 1],
  [1500, 44, 0.55, 0],
])('%s ms after its removal a pill is %s wide', (elapsed, width, scale, opacity) => {
  const look = closeHorizontally({width: 200, height: 44}, elapsed);
  expect(look.width).toBeCloseTo(width);
  expect(look.scale).toBeCloseTo(scale, 2);
  expect(look.opacity).toBeCloseTo(opacity);
});

test("a closing pill's content is gone before the pill narrows", () =>
  expect([0, 250, 900].map(bannerContentFadeOut)).toEqual([1, 0, 0]));

test('controls keep clear of the route button and the safe area', () => {
  expect(cornerButtonsBottom(24, true)).toBe(112);
  expect(cornerButtonsBottom(24, false)).toBe(47);
  expect(cornerColumnBottom(47)).toBe(98);
  expect(compassPosition(30)).toEqual({top: 38, right: 14});
});

test.each([
  ['super_admin', 'admin', true, true],
  ['dispatcher', 'admin', true, false],
  ['student', 'user', true, false],
  [null, 'admin', true, true],
  [null, 'user', true, false],
  ['admin', 'admin', false, false],
] as const)('account %s in the %s app, build switch %s: tools %s', (account, role, isOn, isShown) =>
  expect(isMapToolsShown(account, role, isOn)).toBe(isShown),
);

test('the camera modes need the user on the floor in view, unless a route is followed', () => {
  expect(isCameraModeDisabled(true, false, 18, 17)).toBe(true);
  expect(isCameraModeDisabled(true, false, 17, 17)).toBe(false);
  expect(isCameraModeDisabled(true, true, 18, 17)).toBe(false);
  expect(isCameraModeDisabled(false, false, 18, 17)).toBe(false);
});
