import {expect, test} from 'vitest';
import {createManualClock} from '../../../simulation/worldClock';
import {simulatedPhone} from '../../platform/sensors/simulatedPhone';
import {requestWifiScanPermissions} from '../../positioning/scans/wifiScanSupport';
import {createThrottleTest, throttleResult, throttleStatus} from './throttleTest';

const heard = (rssi: number, osTimestamp: number) => ({rssi, osTimestamp});

test.each([
  ['the first scan, whatever its time', [heard(-60, 0)], true, 0, 'Fresh Radio Data (-60 dBm)'],
  ['an empty first scan', [], true, 0, 'Empty scan returned'],
  ['a new time', [heard(-70, 5), heard(-60, 9)], false, 5, 'Fresh Radio Data (-60 dBm)'],
  ['the time of before', [heard(-60, 9), heard(-60, 10)], false, 9, 'STALE DATA / THROTTLED'],
  ['no time', [heard(-60, 0)], false, 9, 'STALE DATA / THROTTLED'],
])('%s', (_, readings, isFirst, lastTimestamp, message) =>
  expect(throttleResult(readings, isFirst, lastTimestamp).message).toBe(message),
);

test('fifteen scans, fifteen seconds apart, until the tab is left', async () => {
  await requestWifiScanPermissions();
  const clock = createManualClock();
  let scanCount = 0;
  simulatedPhone.world.scanWifi = async () => {
    scanCount++;
    await new Promise<void>(resolve => clock.after(1000, resolve));
    return [{bssid: 'a', ssid: '', level: -50, frequency: 1, timestamp: Math.min(scanCount, 4)}];
  };
  const tester = createThrottleTest(clock);
  const status = () => throttleStatus(tester.store.getState());
  void tester.start();
  await clock.advance(500);
  expect(status()).toBe('Iteration 1 / 15 • Querying radio...');
  await clock.advance(1000);
  expect(status()).toBe('Iteration 1 / 15 • Next scan in 15s');
  await clock.advance(223_500);
  const {log} = tester.store.getState();
  expect(log.map(({isFresh}) => isFresh).lastIndexOf(true)).toBe(3);
  expect(log.at(-1)?.elapsedSeconds).toBe(225);
  expect(status()).toBe('Test complete.');

  void tester.start();
  await clock.advance(500);
  tester.leave();
  // Back at once: the scan that is out must not get company.
  void tester.start();
  await clock.advance(60_000);
  expect(scanCount).toBe(16);
  expect(tester.store.getState()).toMatchObject({isRunning: false, log: []});
});
