import {describe, expect, test} from 'vitest';
import {choiceThumbLeft, choiceThumbWidth} from './rows/choiceThumbGeometry';
import {roundedValue} from './rows/roundedValue';
import {CHOICES_PADDING} from './rows/settingRowsStyles';
import {DRAG_START_DISTANCE, isSheetClosedByDrag} from './sheets/sheetDragRule';
import {badgeText, tabAccessibilityLabel} from './tab-bar/tabBadge';
import {getAboveTabBarBottom, getTabBarBottom} from './tab-bar/tabBarGeometry';

test.each<[number, string | null, string]>([
  [0, null, 'Alerts'],
  [0.5, null, 'Alerts'],
  [-3, null, 'Alerts'],
  [Number.NaN, null, 'Alerts'],
  [Number.POSITIVE_INFINITY, null, 'Alerts'],
  [1.9, '1', 'Alerts, 1 open'],
  [99, '99', 'Alerts, 99 open'],
  [99.5, '99', 'Alerts, 99 open'],
  [100, '99+', 'Alerts, 99+ open'],
])('%d open things', (count, badge, label) => {
  expect(badgeText(count)).toBe(badge);
  expect(tabAccessibilityLabel('Alerts', count)).toBe(label);
});

test.each([
  [0, 48, 112],
  [32, 48, 112],
  [40, 56, 120],
])('the tab bar clears a safe area of %d', (inset, bar, above) => {
  expect(getTabBarBottom(inset)).toBe(bar);
  expect(getAboveTabBarBottom(inset)).toBe(above);
});

test.each([
  [3.25, 3.25],
  [0.1 + 0.1 + 0.1, 0.3],
  [-0.001, 0],
  [-84.999, -85],
])('a slider at %d reports %d', (value, reported) => expect(roundedValue(value)).toBe(reported));

test.each([
  [300, 4],
  [361.5, 3],
  [200, 1],
])('in a bar of %d, %d segments end at its inner edge', (barWidth, count) => {
  const lastRightEdge =
    CHOICES_PADDING +
    choiceThumbLeft(barWidth, count, count - 1) +
    choiceThumbWidth(barWidth, count);
  expect(lastRightEdge).toBeCloseTo(barWidth - CHOICES_PADDING);
});

describe('a released drag', () => {
  test.each<[string, number, number, boolean]>([
    ['a long slow pull closes', 200, 0, true],
    ['a short flick closes', 40, 900, true],
    ['a touch that hardly moved stays', DRAG_START_DISTANCE, 50, false],
    ['a long pull thrown back up stays', 200, -1500, false],
    ['a finger above its start stays, however fast', -5, 3000, false],
  ])('%s', (_, translationY, velocityY, isClosed) =>
    expect(isSheetClosedByDrag(translationY, velocityY)).toBe(isClosed),
  );
});
