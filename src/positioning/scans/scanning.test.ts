import {beforeEach, expect, test, vi} from 'vitest';
import {storage} from '../../base/stores';
import {simulatedPhone} from '../../platform/sensors/simulatedPhone';
import {wifiScanner} from '../../platform/sensors/wifiScanner';
import {CacheManager} from './CacheManager';
import {cleanLiveScan} from './liveScanCleanup';
import {addRecentScan, averageRecentScans} from './recentScans';
import {scanWithFailure, type WifiReading} from './wifiScan';
import {isFreshScan, requestWifiScanPermissions} from './wifiScanSupport';

const reading = (bssid: string, rssi: number, change: Partial<WifiReading> = {}): WifiReading => ({
  bssid,
  rssi,
  ssid: 'KVU-Campus',
  frequency: 2412,
  at: 'first',
  osTimestamp: 0,
  ...change,
});

beforeEach(async () => {
  Object.assign(simulatedPhone, {isWifiOn: true, isLocationOn: true, permissionAnswers: {}});
  simulatedPhone.world.scanWifi = async () => [
    {bssid: 'a8:00:00:00:00:10', ssid: '', level: -60, frequency: 5180},
  ];
  await requestWifiScanPermissions();
});

test('a scan is kept with the time at which it arrived', async () => {
  const {readings, failure} = await scanWithFailure();
  expect(failure).toBeNull();
  expect(readings).toMatchObject([{bssid: 'a8:00:00:00:00:10', rssi: -60, osTimestamp: 0}]);
  expect(CacheManager.getLastScan()).toEqual(readings);
});

test.each([
  ['Wi-Fi is off', () => Object.assign(simulatedPhone, {isWifiOn: false}), 'wifi-off'],
  [
    'Wi-Fi is off, and the phone scans all the same',
    () => {
      simulatedPhone.isWifiOn = false;
      vi.spyOn(wifiScanner, 'rescan').mockResolvedValueOnce([]);
    },
    'wifi-off',
  ],
  ['location is off', () => Object.assign(simulatedPhone, {isLocationOn: false}), 'location-off'],
  [
    'the system rations scans',
    () => Object.assign(simulatedPhone.world, {scanWifi: async () => null}),
    'throttled',
  ],
  [
    'permission is refused',
    async () => {
      simulatedPhone.permissionAnswers = {'precise-location': 'denied'};
      await requestWifiScanPermissions();
    },
    'no-permission',
  ],
  [
    'the scanner breaks down',
    () => Object.assign(simulatedPhone.world, {scanWifi: () => Promise.reject(new Error('?'))}),
    null,
  ],
])('a failed scan says why and leaves the last one kept: %s', async (_, cause, failure) => {
  CacheManager.saveLastScan([reading('kept', -50)]);
  await cause();
  expect(await scanWithFailure()).toEqual({readings: [], failure});
  expect(CacheManager.getLastScan()).toEqual([reading('kept', -50)]);
});

test.each([
  ['no JSON', '{"version":1,', true],
  ['another shape', '{"version":1,"data":[{"bssid":5}]}', true],
  ['another version', '{"version":2,"data":[]}', false],
])('a kept scan that cannot be read counts as none: %s', (_, text, isLeft) => {
  storage.set('cache.wifi.last_scan', text);
  expect(CacheManager.getLastScan()).toBeNull();
  expect(storage.contains('cache.wifi.last_scan')).toBe(isLeft);
});

test.each([
  [[5, 9], 9, false],
  [[5, 9], 5, true],
  [[0, 0], 0, true],
])('a scan with the times %j after %d is fresh: %s', (times, last, expected) => {
  const scan = times.map(osTimestamp => ({osTimestamp}));
  expect(isFreshScan(scan, last)).toBe(expected);
});

test('an access point is averaged over those of the last three scans that heard it', () => {
  const scans = [
    [reading('a', -10), reading('b', -10)],
    [reading('a', -60), reading('b', -70)],
    [reading('a', -63, {at: 'second'})],
    [reading('c', -80)],
  ];
  const recent = scans.reduce(addRecentScan, [] as WifiReading[][]);
  expect(averageRecentScans(recent)).toEqual([
    reading('a', -61.5, {at: 'second'}),
    reading('b', -70),
    reading('c', -80),
  ]);
});

test('a cleaned scan holds the strongest radios of the site', () => {
  const scan = [
    reading('a8:00:00:00:00:11', -80),
    reading('a8:00:00:00:00:20', -80.5),
    reading('da:00:00:00:00:30', -40),
    reading('a8:00:00:00:00:40', -50, {ssid: 'Print Shop'}),
    reading('a8:00:00:00:00:51', -60, {ssid: ''}),
    reading('a8:00:00:00:00:60', -70),
  ];
  const known = new Set(['a8:00:00:00:00:50']);
  const bssids = (count: number) =>
    cleanLiveScan(scan, {signalCutoff: -80, strongestCount: count}, known).map(r => r.bssid);
  expect(bssids(20)).toEqual(['a8:00:00:00:00:50', 'a8:00:00:00:00:60', 'a8:00:00:00:00:10']);
  expect(bssids(1)).toEqual(['a8:00:00:00:00:50']);
});
