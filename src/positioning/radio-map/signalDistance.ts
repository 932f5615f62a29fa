import type {FingerprintVector} from './fingerprint';

/** What an access point counts that only the scan or only the fingerprint hears. */
export type MissingApRule = 'heard-at-both' | 'missing-as-floor';

export const MISSING_AP_RSSI_DBM = -100;
/** Fewer access points in common say nothing about a place. */
export const MIN_SHARED_ACCESS_POINTS = 3;

/** The root mean square difference in dB, or null when too few access points are shared. */
export function signalDistance(
  scan: {bssid: string; rssi: number}[],
  fingerprint: {vectors: FingerprintVector[]},
  missingApRule: MissingApRule,
): number | null {
  const isMissingCounted = missingApRule === 'missing-as-floor';
  let sum = 0;
  let sharedCount = 0;
  let missingCount = 0;
  for (const {bssid, meanRssi} of fingerprint.vectors) {
    const reading = scan.find(heard => heard.bssid === bssid);
    if (reading) {
      sum += (reading.rssi - meanRssi) ** 2;
      sharedCount++;
    } else if (isMissingCounted) {
      sum += (MISSING_AP_RSSI_DBM - meanRssi) ** 2;
      missingCount++;
    }
  }
  if (sharedCount < MIN_SHARED_ACCESS_POINTS) return null;
  if (isMissingCounted) {
    for (const {bssid, rssi} of scan) {
      if (fingerprint.vectors.some(vector => vector.bssid === bssid)) continue;
      sum += (rssi - MISSING_AP_RSSI_DBM) ** 2;
      missingCount++;
    }
  }
  return Math.sqrt(sum / (sharedCount + missingCount));
}
