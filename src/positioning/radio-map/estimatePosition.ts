/*
 * Estimates where a scan was taken by comparing it with surveyed fingerprints. nearestNeighbours
 * ranks the comparable ones by signal distance and weights them, and estimatePosition averages
 * their places with those weights. It doesn't look at floors, so a caller that wants a place on
 * one floor must pass only that floor's fingerprints.
 */
import type {Position} from '../../building/geometry';
import type {Fingerprint} from './fingerprint';
import {
  MIN_SHARED_ACCESS_POINTS,
  MISSING_AP_RSSI_DBM,
  type MissingApRule,
  signalDistance,
} from './signalDistance';

export type KnnSettings = {nearestPointCount: number; missingApRule: MissingApRule};
export type Neighbour = {
  fingerprint: Fingerprint;
  /** In signal space, dB. */
  distance: number;
  /** All weights of an answer sum to 1. */
  weight: number;
};
export type KnnEstimate = {at: Position; neighbours: Neighbour[]};
type Scan = {bssid: string; rssi: number}[];

export const DEFAULT_KNN_SETTINGS: KnnSettings = {
  nearestPointCount: 6,
  missingApRule: 'heard-at-both',
};

/** The place between the fingerprints that resemble the scan most. */
export function estimatePosition(
  scan: Scan,
  fingerprints: Fingerprint[],
  settings: KnnSettings,
): KnnEstimate | null {
  const neighbours = nearestNeighbours(scan, fingerprints, settings);
  if (neighbours.length === 0) return null;
  let longitude = 0;
  let latitude = 0;
  // A plain weighted mean of the coordinates, which needs no division because the weights sum to
  // 1.
  for (const {fingerprint, weight} of neighbours) {
    longitude += weight * fingerprint.at[0];
    latitude += weight * fingerprint.at[1];
  }
  return {at: [longitude, latitude], neighbours};
}

export function nearestNeighbours(
  scan: Scan,
  fingerprints: Fingerprint[],
  {nearestPointCount, missingApRule}: KnnSettings,
): Neighbour[] {
  const comparable: {fingerprint: Fingerprint; distance: number}[] = [];
  for (const fingerprint of fingerprints) {
    const distance = signalDistance(scan, fingerprint, missingApRule);
    // A null distance means the two can't be compared, so the fingerprint is left out rather than
    // ranked last.
    if (distance !== null) comparable.push({fingerprint, distance});
  }
  // Fewer than nearestPointCount may remain, even none; the result is then shorter or empty.
  const nearest = comparable.sort((a, b) => a.distance - b.distance).slice(0, nearestPointCount);
  // The inverse of an exact match's distance is infinite, so it stands alone.
  if (nearest[0]?.distance === 0) return [{...nearest[0], weight: 1}];
  // Distances 2 and 4 give inverses 0.5 and 0.25, sum 0.75, so the weights are 2/3 and 1/3.
  const inverseSum = nearest.reduce((sum, {distance}) => sum + 1 / distance, 0);
  return nearest.map(near => ({...near, weight: 1 / near.distance / inverseSum}));
}

export function knnSettingsLabel({nearestPointCount, missingApRule}: KnnSettings): string {
  const rule =
    missingApRule === 'heard-at-both'
      ? `heard at both, ${MIN_SHARED_ACCESS_POINTS}+ shared`
      : `missing ${MISSING_AP_RSSI_DBM} dBm`;
  return `k = ${nearestPointCount}, weights 1/d, ${rule}`;
}
