/*
 * Checks the sheet's counts and messages as one table, from no scan at all to a throttled one, and
 * then the confirmation text. Scans are built from signal levels alone, and the real cleanup
 * decides how many of them are kept.
 */
import {expect, test} from 'vitest';
import type {WifiReading} from '../../positioning/scans/wifiScan';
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

// One radio of the radio map a level, far enough apart to be told from each other.
const reading = (rssi: number): WifiReading => ({
  bssid: `00:11:22:33:${-rssi}:00`,
  ssid: 'anything',
  rssi,
  frequency: 5180,
  at: '2026-01-05T09:00:00.000Z',
  osTimestamp: 0,
});
/**
 * Every radio of the scan counts as known, so a reading is not dropped for being a stranger to the
 * radio map.
 */
const scanOf = (levels: number[], problem: SheetScanProblem = 'none'): SheetScan => {
  const readings = levels.map(reading);
  return {readings, knownBssids: new Set(readings.map(({bssid}) => bssid)), problem};
};
const CLEANUP = {signalCutoff: -80, strongestCount: 20};

// With a cutoff of -80, the -85 reading falls out: four heard become three kept, which is enough,
// and three become two, which is too few. A refused first scan counts null rather than 0. The
// throttled one keeps the three earlier readings and ignores its own empty ones.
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
  // `kept` can be passed in here because the line above has shown that `keptCount` gives the same
  // number.
  expect(sheetMessage(scan, kept)).toBe(message);
});

test('the question names what would change', () => {
  const cleanup = {signalCutoff: -75, strongestCount: 12};
  expect(confirmDetailFor(true, cleanup)).toBe('Signal cutoff -75 dBm, strongest 12 APs');
  expect(confirmDetailFor(false, cleanup)).toBe('Dot and map matching settings');
});
