import {beforeEach, expect, test} from 'vitest';
import {storage} from '../../base/stores';
import type {GpsReason, GpsState, PositioningMode} from '../../positioning/gps/gpsHandoff';
import type {WifiReading} from '../../positioning/scans/wifiScan';
import {
  gpsSheetContent,
  gpsSheetOpenAfterModeChange,
  gpsSheetPill,
  isBackOnWifiToastShown,
} from '../screen/live/gpsSheetRules';
import {liveConsentAction, savedLiveConsent, saveLiveConsent} from '../screen/live/liveConsent';
import {confirmDetailFor} from './settingsConfirm';
import {
  heardCount,
  keptCount,
  nextSheetScan,
  problemFromFailure,
  type SheetScan,
  type SheetScanProblem,
  sheetMessage,
} from './sheetScan';

beforeEach(() => storage.remove('livePosition.consent'));

// One radio of the radio map a level, far enough apart to be told from each other.
const reading = (rssi: number): WifiReading => ({
  bssid: `00:11:22:33:${-rssi}:00`,
  ssid: 'anything',
  rssi,
  frequency: 5180,
  at: '2026-01-05T09:00:00.000Z',
  osTimestamp: 0,
});
const scanOf = (levels: number[], problem: SheetScanProblem = 'none'): SheetScan => {
  const readings = levels.map(reading);
  return {readings, knownBssids: new Set(readings.map(({bssid}) => bssid)), problem};
};
const CLEANUP = {signalCutoff: -80, strongestCount: 20};

test.each<[string, SheetScan | null, number | null, number | null, string | null]>([
  ['no scan yet', null, null, null, null],
  ['a good scan', scanOf([-50, -60, -70, -85]), 4, 3, null],
  [
    'too few kept',
    scanOf([-50, -60, -85]),
    3,
    2,
    'Too few access points, loosen the signal cutoff',
  ],
  ['nothing heard', scanOf([]), 0, 0, 'Turn on Wi-Fi scanning to see where you are'],
  [
    'refused from the start',
    scanOf([], 'noPermission'),
    null,
    null,
    'Location permission is off, allow it in Settings',
  ],
  [
    'throttled after a good scan',
    nextSheetScan(scanOf([-50, -60, -70]), [], new Set(), problemFromFailure('throttled')),
    3,
    3,
    'Android allows 4 scans every 2 minutes, try again shortly',
  ],
])('%s', (_, scan, heard, kept, message) => {
  expect(heardCount(scan)).toBe(heard);
  expect(keptCount(scan, CLEANUP)).toBe(kept);
  expect(sheetMessage(scan, kept)).toBe(message);
});

test('the question names what would change', () => {
  const cleanup = {signalCutoff: -75, strongestCount: 12};
  expect(confirmDetailFor(true, cleanup)).toBe('Signal cutoff -75 dBm, strongest 12 APs');
  expect(confirmDetailFor(false, cleanup)).toBe('Dot and map matching settings');
});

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
  expect(gpsSheetOpenAfterModeChange(previous, mode, reason, wasOpen)).toBe(isOpen),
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
