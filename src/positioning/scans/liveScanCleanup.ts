import {groupScanByRadio, isHotspot, radioId} from '../radio-map/radioOperations';
import {isSchoolNetwork} from './siteNetworks';

/** What is left out of a scan before it is compared with a radio map. */
export type ScanCleanup = {
  /** Readings below this level, in dBm, are dropped. */
  signalCutoff: number;
  strongestCount: number;
};

export const DEFAULT_SIGNAL_CUTOFF_DBM = -80;
export const STRONGEST_ACCESS_POINT_COUNT = 20;
export const DEFAULT_SCAN_CLEANUP: ScanCleanup = {
  signalCutoff: DEFAULT_SIGNAL_CUTOFF_DBM,
  strongestCount: STRONGEST_ACCESS_POINT_COUNT,
};

/** The site's fixed radios in a scan, one reading each, strongest first. */
export function cleanLiveScan<T extends {bssid: string; ssid: string; rssi: number}>(
  readings: T[],
  cleanup: ScanCleanup = DEFAULT_SCAN_CLEANUP,
  knownRadios: ReadonlySet<string> = new Set(),
): T[] {
  const kept = readings.filter(
    reading =>
      reading.rssi >= cleanup.signalCutoff &&
      !isHotspot(reading.bssid) &&
      isKeptNetwork(reading, knownRadios),
  );
  return groupScanByRadio(kept)
    .sort((a, b) => b.rssi - a.rssi)
    .slice(0, cleanup.strongestCount);
}

/** The site's own networks count, and so does every radio that the radio map knows. */
export function isKeptNetwork(
  reading: {bssid: string; ssid: string},
  knownRadios: ReadonlySet<string>,
): boolean {
  return isSchoolNetwork(reading.ssid) || knownRadios.has(radioId(reading.bssid));
}

export function scanCleanupLabel({signalCutoff, strongestCount}: ScanCleanup): string {
  return `strongest ${strongestCount}, ${signalCutoff} dBm cutoff, no hotspots, KVU networks only, one per radio`;
}
