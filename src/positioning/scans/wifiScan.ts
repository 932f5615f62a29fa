import {wifiScanner} from '../../platform/sensors/wifiScanner';
import {CacheManager} from './CacheManager';

/** One access point heard in one scan. */
export type WifiReading = {
  bssid: string;
  /** In dBm; whole from the scanner, a fraction once scans are averaged. */
  rssi: number;
  ssid: string;
  /** In MHz. */
  frequency: number;
  /** ISO-8601 time at which the scan's list arrived, the same for all of its readings. */
  at: string;
  /** The scanner's own time, good for comparing only; 0 when it gives none. */
  osTimestamp: number;
};
export type ScanFailure = 'no-permission' | 'wifi-off' | 'location-off' | 'throttled';
export type ScanResult = {readings: WifiReading[]; failure: ScanFailure | null};

/** Scans once. Never throws: what went wrong is in the result. */
export async function scanWithFailure(): Promise<ScanResult> {
  try {
    const accessPoints = await wifiScanner.rescan();
    // With Wi-Fi off, some phones refuse to scan, and others hear nothing.
    const failure = accessPoints?.length ? null : await failureFromRefusal();
    if (!accessPoints || failure === 'wifi-off') return {readings: [], failure};
    const at = new Date().toISOString();
    const readings = accessPoints.map(({bssid, level, ssid, frequency, timestamp}) => ({
      bssid,
      rssi: level,
      ssid,
      frequency,
      at,
      osTimestamp: timestamp || 0,
    }));
    CacheManager.saveLastScan(readings);
    return {readings, failure: null};
  } catch (error) {
    return {readings: [], failure: failureFromError(error)};
  }
}

/** A scan that failed heard nothing. */
export const scan = async (): Promise<WifiReading[]> => (await scanWithFailure()).readings;

export function failureFromError(error: unknown): ScanFailure | null {
  const code = (error as {code?: unknown} | null)?.code;
  if (code === 'locationPermissionMissing') return 'no-permission';
  return code === 'locationServicesOff' ? 'location-off' : null;
}

export async function failureFromRefusal(): Promise<ScanFailure> {
  const isWifiOn = await wifiScanner.isWifiOn().catch(() => true);
  return isWifiOn ? 'throttled' : 'wifi-off';
}
