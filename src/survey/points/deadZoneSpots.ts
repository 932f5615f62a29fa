/*
 * Finds the spots where too few access points are heard well enough, and turns them into map
 * features and texts. Fingerprints come from the phone's own survey and from a radio map, and both
 * go through the same count and the same limit.
 */
import type {FeatureCollection, Point} from 'geojson';
import type {Position} from '../../building/geometry';
import type {Fingerprint} from '../../positioning/radio-map/fingerprint';
import {MIN_SHARED_ACCESS_POINTS} from '../../positioning/radio-map/signalDistance';
import {surveyFingerprints} from '../../positioning/recordings/surveyFingerprints';
import {savedScanCleanup} from '../../positioning/scans/scanCleanupSettings';

/** A surveyed spot where too few access points are heard to place anybody. */
export type DeadZoneSpot = {coordinates: Position; accessPointCount: number};

/** Those of this phone's survey, then those of the floor's radio map, if there is one. */
export function floorDeadZoneSpots(
  floorId: string,
  radioMap: {fingerprints: Fingerprint[]} | null,
): DeadZoneSpot[] {
  // Read once, so that both lists are judged by the same cutoff.
  const {signalCutoff} = savedScanCleanup();
  // The lists are joined without a search for doubles, so a spot that is weak in both appears
  // twice.
  return [
    ...deadZoneSpots(surveyFingerprints(floorId), signalCutoff),
    ...deadZoneSpots(radioMap?.fingerprints ?? [], signalCutoff),
  ];
}

/**
 * A spot with exactly `MIN_SHARED_ACCESS_POINTS` usable ones is no dead zone.
 */
export const deadZoneSpots = (fingerprints: Fingerprint[], signalCutoff: number): DeadZoneSpot[] =>
  fingerprints
    .map(fingerprint => ({
      coordinates: fingerprint.at,
      accessPointCount: usableAccessPointCount(fingerprint, signalCutoff),
    }))
    .filter(({accessPointCount}) => accessPointCount < MIN_SHARED_ACCESS_POINTS);

/**
 * The cutoff itself still counts: with -85, means of -60, -85 and -90 make two usable access
 * points.
 */
export const usableAccessPointCount = ({vectors}: Fingerprint, signalCutoff: number): number =>
  vectors.filter(({meanRssi}) => meanRssi >= signalCutoff).length;

export const deadZoneFeatures = (spots: DeadZoneSpot[]): FeatureCollection<Point> => ({
  type: 'FeatureCollection',
  features: spots.map(({coordinates, accessPointCount}) => ({
    type: 'Feature',
    properties: {accessPointCount},
    geometry: {type: 'Point', coordinates},
  })),
});

export const accessPointCountText = (count: number) =>
  count === 1 ? '1 access point' : `${count} access points`;
