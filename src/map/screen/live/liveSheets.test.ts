import {beforeEach, expect, test} from 'vitest';
import {storage} from '../../../base/stores';
import type {GpsReason, GpsState, PositioningMode} from '../../../positioning/gps/gpsHandoff';
import {
  gpsSheetContent,
  gpsSheetOpenAfterModeChange,
  gpsSheetPill,
  isBackOnWifiToastShown,
} from './gpsSheetRules';
import {liveConsentAction, savedLiveConsent, saveLiveConsent} from './liveConsent';

beforeEach(() => storage.remove('livePosition.consent'));

test('an answer about live position stays, and anything else counts as none', () => {
  expect(savedLiveConsent()).toBe('none');
  saveLiveConsent('declined');
  expect(savedLiveConsent()).toBe('declined');
  storage.set('livePosition.consent', 'yes');
  expect(savedLiveConsent()).toBe('none');
});

test.each([
  ['none', false, true, 'show-sheet'],
  ['none', true, true, 'nothing'],
  ['none', false, false, 'nothing'],
  ['allowed', true, true, 'auto-start'],
  ['allowed', false, false, 'nothing'],
  ['declined', false, true, 'nothing'],
] as const)(
  'consent %s, route at once %s, permission %s: %s',
  (consent, isAtOnce, isGranted, action) =>
    expect(liveConsentAction(consent, isAtOnce, isGranted)).toBe(action),
);

test.each<[GpsState, string, string]>([
  ['off', 'searching', 'ok'],
  ['finding', 'searching', 'ok'],
  ['outside', 'searching', 'ok'],
  ['weak', 'success', 'ok'],
  ['tracking', 'success', 'ok'],
  ['failed', 'failed', 'turnOnLocation'],
])('GPS that is %s', (state, content, pill) =>
  expect([gpsSheetContent(state), gpsSheetPill(state)]).toEqual([content, pill]),
);

test.each<[PositioningMode, PositioningMode, GpsReason, boolean, boolean]>([
  ['wifi', 'gps', 'handoff', false, true],
  ['wifi', 'gps', 'manual', false, false],
  ['gps', 'gps', 'manual', true, false],
  ['gps', 'gps', 'handoff', false, false],
  ['gps', 'wifi', 'handoff', true, false],
])('from %s to %s by %s, sheet open before %s: %s', (previous, mode, reason, wasOpen, isOpen) =>
  expect(gpsSheetOpenAfterModeChange(previous, mode, reason, wasOpen, false)).toBe(isOpen),
);

// Live position on, hand-off allowed, reason, announced.
test.each<[string, boolean, boolean, GpsReason, boolean, boolean]>([
  ['back inside', true, true, 'handoff', true, true],
  ['the emergency ended outside', true, false, 'handoff', false, true],
  ['live position switched off', false, false, 'handoff', false, false],
  ['a quiet end of chosen GPS', true, false, 'manual', false, false],
])('the notice of Wi-Fi: %s', (_, isOn, isAllowed, reason, isAnnounced, isShown) =>
  expect(isBackOnWifiToastShown('gps', 'wifi', isOn, isAllowed, reason, isAnnounced)).toBe(isShown),
);
