/*
 * Turns scan outcomes into what the positioning sheet shows. A failure is mapped to a problem,
 * `nextSheetScan` merges it with the scan before, and the counts and the message are worked out
 * from the result. Nothing here holds state, so callers keep the scan and pass it back in.
 */
import {MIN_SHARED_ACCESS_POINTS} from '../../positioning/radio-map/signalDistance';
import {cleanLiveScan, type ScanCleanup} from '../../positioning/scans/liveScanCleanup';
import type {ScanFailure, WifiReading} from '../../positioning/scans/wifiScan';

export type SheetScanProblem = 'none' | 'noPermission' | 'wifiOff' | 'throttled';

/** The scan that the positioning settings are tried out on. */
export type SheetScan = {
  readings: WifiReading[];
  /** The radios of the live radio map. */
  knownBssids: ReadonlySet<string>;
  /**
   * May be set beside readings that are good but older, so it tells about the latest attempt, not
   * about `readings`.
   */
  problem: SheetScanProblem;
};

export const NO_PERMISSION_TEXT = 'Location permission is off, allow it in Settings';
export const WIFI_SCANNING_OFF_TEXT = 'Turn on Wi-Fi scanning to see where you are';
export const SCAN_LIMIT_TEXT = 'Android allows 4 scans every 2 minutes, try again shortly';
export const TOO_FEW_ACCESS_POINTS_TEXT = 'Too few access points, loosen the signal cutoff';

/**
 * Being a full `Record`, this stops compiling when a new failure has no entry. Location being off
 * shares the Wi-Fi text.
 */
const PROBLEMS: Record<ScanFailure, SheetScanProblem> = {
  'no-permission': 'noPermission',
  'wifi-off': 'wifiOff',
  'location-off': 'wifiOff',
  throttled: 'throttled',
};

export const problemFromFailure = (failure: ScanFailure | null): SheetScanProblem =>
  failure ? PROBLEMS[failure] : 'none';

/** A failed scan says why it failed, and leaves the last good readings to look at. */
export function nextSheetScan(
  previous: SheetScan | null,
  readings: WifiReading[],
  knownBssids: ReadonlySet<string>,
  problem: SheetScanProblem,
): SheetScan {
  // Without a previous scan a failure is stored too, or its message could not be shown.
  if (problem === 'none' || !previous) return {readings, knownBssids, problem};
  // The known radios stay with the readings they belong to, so the kept count doesn't change on a
  // failure.
  return {...previous, problem};
}

/** Null when there is nothing to count. */
export function heardCount(scan: SheetScan | null): number | null {
  // A failed scan with no readings counts nothing, while a good scan that heard nothing counts 0.
  if (!scan || (scan.problem !== 'none' && scan.readings.length === 0)) return null;
  return scan.readings.length;
}

export function keptCount(scan: SheetScan | null, cleanup: ScanCleanup): number | null {
  // Follows `heardCount`, so that both counts are null for the same scans.
  if (!scan || heardCount(scan) === null) return null;
  return cleanLiveScan(scan.readings, cleanup, scan.knownBssids).length;
}

/**
 * Null means not counted, which is not the same as too few.
 */
export const isKeptTooFew = (kept: number | null) =>
  kept !== null && kept < MIN_SHARED_ACCESS_POINTS;

/**
 * `kept` should come from `keptCount` for the same scan. Problems go first: a throttled scan with
 * three kept readings still shows the scan limit.
 */
export function sheetMessage(scan: SheetScan | null, kept: number | null): string | null {
  if (!scan) return null;
  if (scan.problem === 'noPermission') return NO_PERMISSION_TEXT;
  if (scan.problem === 'wifiOff') return WIFI_SCANNING_OFF_TEXT;
  if (scan.problem === 'throttled') return SCAN_LIMIT_TEXT;
  // A scan that succeeded but heard nothing gets the same advice as one with Wi-Fi scanning off.
  if (scan.readings.length === 0) return WIFI_SCANNING_OFF_TEXT;
  return isKeptTooFew(kept) ? TOO_FEW_ACCESS_POINTS_TEXT : null;
}
