/*
 * Turns a live Wi-Fi scan into a position fix. The cleaned scan first chooses the floor, and only
 * that floor's fingerprints then take part in the nearest-neighbour estimate of the place. Either
 * step can end in null. The accuracy is worked out from the same weighted neighbours as the place.
 */
import {distanceInMetres} from '../../building/geometry';
import type {PositionFix} from '../positionFix';
import {cleanLiveScan, DEFAULT_SCAN_CLEANUP} from '../scans/liveScanCleanup';
import {estimatePosition, type KnnEstimate, type KnnSettings} from './estimatePosition';
import {detectFloor} from './floorDetection';
import {fingerprintsHearingScan, type IndexedRadioMap, knownBssids} from './indexRadioMap';

export const MIN_ACCURACY_METRES = 1;

/** The floor and place of a scan, or null when the radio map doesn't know it. */
export function wifiPositionFix(
  scan: {bssid: string; ssid: string; rssi: number}[],
  radioMap: IndexedRadioMap,
  settings: KnnSettings,
  timestamp: string,
  cleanup = DEFAULT_SCAN_CLEANUP,
  knownRadios: ReadonlySet<string> = knownBssids(radioMap),
): PositionFix | null {
  const cleaned = cleanLiveScan(scan, cleanup, knownRadios);
  const floor = detectFloor(cleaned, radioMap, settings);
  if (!floor) return null;
  const {floorId, share: floorShare} = floor;
  const candidates = fingerprintsHearingScan(radioMap, floorId, cleaned);
  const estimate = estimatePosition(cleaned, candidates, settings);
  return (
    estimate && {
      at: estimate.at,
      floorId,
      floorShare,
      source: 'wifi-knn',
      accuracy: estimateAccuracy(estimate),
      timestamp,
    }
  );
}

/** How far the neighbours spread around the estimate, in metres. */
export function estimateAccuracy({at, neighbours}: KnnEstimate): number {
  // The weights are used as they come, so they must add up to 1 for a mean. Two neighbours of
  // weight 0.5 at 3 m and 4 m give 12.5, so about 3.5 m.
  const variance = neighbours.reduce(
    (sum, {fingerprint, weight}) => sum + weight * distanceInMetres(at, fingerprint.at) ** 2,
    0,
  );
  return Math.max(MIN_ACCURACY_METRES, Math.sqrt(variance));
}
