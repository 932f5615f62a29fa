import {storage} from '../../base/stores';
import {DEFAULT_SCAN_CLEANUP, type ScanCleanup} from './liveScanCleanup';

const SIGNAL_CUTOFF_KEY = 'positioning.signalCutoff';
const STRONGEST_COUNT_KEY = 'positioning.strongestCount';

export const SIGNAL_CUTOFF_MINIMUM = -90;
export const SIGNAL_CUTOFF_MAXIMUM = -50;
export const SIGNAL_CUTOFF_STEP = 5;
export const STRONGEST_COUNT_MINIMUM = 5;
export const STRONGEST_COUNT_MAXIMUM = 30;
export const STRONGEST_COUNT_STEP = 1;

/** Read anew for every scan, so that saved changes take effect with the next one. */
export function savedScanCleanup(): ScanCleanup {
  return withDefaults(storage.getNumber(SIGNAL_CUTOFF_KEY), storage.getNumber(STRONGEST_COUNT_KEY));
}

export function saveScanCleanup({signalCutoff, strongestCount}: ScanCleanup): void {
  storage.keep(SIGNAL_CUTOFF_KEY, signalCutoff);
  storage.keep(STRONGEST_COUNT_KEY, strongestCount);
}

export function useScanCleanupSettings() {
  const [signalCutoff] = storage.useNumber(SIGNAL_CUTOFF_KEY);
  const [strongestCount] = storage.useNumber(STRONGEST_COUNT_KEY);
  return {...withDefaults(signalCutoff, strongestCount), saveSettings: saveScanCleanup};
}

const withDefaults = (signalCutoff?: number, strongestCount?: number): ScanCleanup => ({
  signalCutoff: signalCutoff ?? DEFAULT_SCAN_CLEANUP.signalCutoff,
  strongestCount: strongestCount ?? DEFAULT_SCAN_CLEANUP.strongestCount,
});
