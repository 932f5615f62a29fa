import type {PositionFix} from '../positionFix';
import {cleanLiveScan} from '../scans/liveScanCleanup';
import {averageRecentScans, withNewestScan} from '../scans/recentScans';
import {savedScanCleanup} from '../scans/scanCleanupSettings';
import type {WifiReading} from '../scans/wifiScan';
import {DEFAULT_KNN_SETTINGS} from './estimatePosition';
import {clearFloor} from './floorDetection';
import type {IndexedRadioMap} from './indexRadioMap';
import {wifiPositionFix} from './wifiPositionFix';

export type MatchedScans = {
  /** The newest scan, with those before it that were heard on the same floor. */
  recentScans: WifiReading[][];
  /** Before cleanup. */
  averaged: WifiReading[];
  /** How many access points of the average are left after cleanup. */
  keptCount: number;
  fix: PositionFix | null;
};

/** Compares a new scan, averaged with those before it, with the radio map. */
export function matchScans(
  earlierScans: WifiReading[][],
  newest: WifiReading[],
  {radioMap, knownRadios}: {radioMap: IndexedRadioMap; knownRadios: Set<string>},
  time: string,
): MatchedScans {
  const cleanup = savedScanCleanup();
  const cleaned = (scan: WifiReading[]) => cleanLiveScan(scan, cleanup, knownRadios);
  const floorOf = (scan: WifiReading[]) => clearFloor(cleaned(scan), radioMap);
  const recentScans = withNewestScan(earlierScans, newest, floorOf);
  const averaged = averageRecentScans(recentScans);
  return {
    recentScans,
    averaged,
    keptCount: cleaned(averaged).length,
    fix: wifiPositionFix(averaged, radioMap, DEFAULT_KNN_SETTINGS, time, cleanup, knownRadios),
  };
}
