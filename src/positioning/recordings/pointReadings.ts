/*
 * Sums up all scans of a point, one entry per bssid, whatever the direction or scan. Levels are
 * added up first and divided once at the end, so that rounding happens only once.
 */
import type {ScanBatch} from './surveyCsv';

/** What all scans of a point heard together. */
export type PointReadings = {
  scanCount: number;
  surveyedBy: string | null;
  /** Strongest first. */
  accessPoints: PointAccessPoint[];
};
export type PointAccessPoint = {
  bssid: string;
  ssid: string;
  frequency: number;
  meanRssi: number;
  seenCount: number;
};

export function pointReadings(batches: ScanBatch[]): PointReadings {
  const heard = new Map<string, {accessPoint: PointAccessPoint; sum: number}>();
  for (const {bssid, ssid, frequency, rssi} of batches.flatMap(({scans}) => scans.flat())) {
    let known = heard.get(bssid);
    if (!known) {
      known = {accessPoint: {bssid, ssid, frequency, meanRssi: 0, seenCount: 0}, sum: 0};
      heard.set(bssid, known);
    }
    known.accessPoint.seenCount++;
    known.sum += rssi;
  }
  // Halves round towards zero here, since Math.round goes up: -70, -71, -71 and -70 have the mean
  // -70.5 and give -70.
  return {
    scanCount: batches.reduce((count, {scans}) => count + scans.length, 0),
    surveyedBy: batches.at(-1)?.info.surveyedBy ?? null,
    accessPoints: [...heard.values()]
      .map(({accessPoint, sum}) => ({
        ...accessPoint,
        meanRssi: Math.round(sum / accessPoint.seenCount),
      }))
      .sort((a, b) => b.meanRssi - a.meanRssi),
  };
}
