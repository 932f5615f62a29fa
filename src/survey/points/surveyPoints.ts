/*
 * Joins a floor's reference points with the summaries of their scans, and shapes the result for
 * the map, for access point lists and for the figures of a running or finished batch. A point's
 * status isn't stored but follows from its completed directions. Nothing here writes to the
 * recordings.
 */
import type {FeatureCollection, Point} from 'geojson';
import type {Position} from '../../building/geometry';
import {pointNumberOf} from '../../positioning/recordings/numberedPoints';
import {getReferencePoints} from '../../positioning/recordings/referencePoints';
import {
  completedOrientations,
  getPointReadings,
  getPointSummary,
} from '../../positioning/recordings/surveyBatches';
import {ORIENTATIONS, type Orientation} from '../../positioning/recordings/surveyCsv';
import {type BatchProgress, type LastBatch, SCANS_PER_ORIENTATION} from '../scanning/scanBatch';

/** A reference point as the survey tool shows it. */
export type SurveyPoint = {
  pointId: string;
  pointNumber: number;
  coordinates: Position;
  /** In dBm; null before the first scan. */
  strongestRssi: number | null;
  /** In the order of `ORIENTATIONS`. */
  completedOrientations: Orientation[];
};
export type PointStatus = 'todo' | 'partial' | 'done';

/** One access point in a list. */
export type AccessPointRow = {
  /** Null for a network without a name. */
  ssid: string | null;
  bssid: string;
  frequency: number;
  rssi: number;
  detail: string;
};

/**
 * Reads the recordings anew on each call, one summary per point. A point without a summary gets a
 * null level.
 */
export const surveyPoints = (floorId: string): SurveyPoint[] =>
  getReferencePoints(floorId).map(({pointId, coordinates}) => {
    const summary = getPointSummary(pointId);
    return {
      pointId,
      pointNumber: pointNumberOf(pointId),
      coordinates,
      strongestRssi: summary?.strongestRssi ?? null,
      completedOrientations: completedOrientations(summary),
    };
  });

export function pointStatus({completedOrientations}: SurveyPoint): PointStatus {
  if (completedOrientations.length === 0) return 'todo';
  return completedOrientations.length < ORIENTATIONS.length ? 'partial' : 'done';
}

/**
 * The level 0 only stands in for a missing one, so a style has to look at `status` before it
 * trusts `strongestRssi`. The point number is sent as text because the label style shows it
 * without converting it.
 */
export const surveyPointFeatures = (
  points: SurveyPoint[],
  selectedPointId: string | null,
): FeatureCollection<Point> => ({
  type: 'FeatureCollection',
  features: points.map(point => ({
    type: 'Feature',
    properties: {
      pointId: point.pointId,
      status: pointStatus(point),
      strongestRssi: point.strongestRssi ?? 0,
      partialLabel: `${point.completedOrientations.length}/${ORIENTATIONS.length}`,
      pointNumber: String(point.pointNumber),
      isSelected: point.pointId === selectedPointId,
    },
    geometry: {type: 'Point', coordinates: point.coordinates},
  })),
});

/** What all scans of a point heard, strongest first. */
export function savedAccessPointRows(pointId: string): AccessPointRow[] {
  // `rssi` is the mean over the scans here, and `detail` tells how many of them heard the access
  // point, as in "3 of 8". An empty network name becomes null.
  const {accessPoints, scanCount} = getPointReadings(pointId);
  return accessPoints.map(({ssid, bssid, frequency, meanRssi, seenCount}) => ({
    ssid: ssid || null,
    bssid,
    frequency,
    rssi: meanRssi,
    detail: `${seenCount} of ${scanCount}`,
  }));
}

const NO_BATCH_PROGRESS: BatchProgress = {
  scanCount: 0,
  accessPointCount: 0,
  staleScanCount: 0,
  secondsPerScan: 0,
};

/** The figures of a direction: those of its latest batch, also of one that was stopped. */
export function batchProgressFor(
  lastBatch: LastBatch,
  selectedPointId: string,
  orientation: Orientation,
  isOrientationDone: boolean,
): BatchProgress {
  // Point and direction must both match, or the figures of one direction would show under another.
  // This comes before the done check, so a real batch wins over the made-up figures below.
  if (lastBatch.pointId === selectedPointId && lastBatch.orientation === orientation)
    return lastBatch;
  // For a finished direction whose batch is no longer the latest, only the full scan count is
  // filled in; the other figures stay 0.
  return isOrientationDone
    ? {...NO_BATCH_PROGRESS, scanCount: SCANS_PER_ORIENTATION}
    : NO_BATCH_PROGRESS;
}
