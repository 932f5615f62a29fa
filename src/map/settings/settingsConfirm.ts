/*
 * Builds the detail text for confirming settings: the new cleanup values if those changed,
 * otherwise a fixed line about the dot.
 */
import type {ScanCleanup} from '../../positioning/scans/liveScanCleanup';

export const DOT_ONLY_CONFIRM_DETAIL = 'Dot and map matching settings';

/**
 * Compares field by field, since two separate objects with equal values are never `===`.
 */
export const hasSettingsChanged = (a: ScanCleanup, b: ScanCleanup) =>
  a.signalCutoff !== b.signalCutoff || a.strongestCount !== b.strongestCount;

export const settingsConfirmDetail = ({signalCutoff, strongestCount}: ScanCleanup) =>
  `Signal cutoff ${signalCutoff} dBm, strongest ${strongestCount} APs`;

export const confirmDetailFor = (isCleanupChanged: boolean, cleanup: ScanCleanup) =>
  isCleanupChanged ? settingsConfirmDetail(cleanup) : DOT_ONLY_CONFIRM_DETAIL;
