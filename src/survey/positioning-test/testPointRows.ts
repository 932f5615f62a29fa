import type {Feature, FeatureCollection, Point} from 'geojson';
import type {Position} from '../../building/geometry';
import {pointNumberOf} from '../../positioning/recordings/numberedPoints';
import {getReferencePoints} from '../../positioning/recordings/referencePoints';
import {ORIENTATIONS} from '../../positioning/recordings/surveyCsv';
import {readingErrors, rootMeanSquareError} from './testMetrics';
import {getTestPoints} from './testPointsStore';
import {
  getCompletedDirections,
  getTestPointReadings,
  type MeasuredReading,
} from './testReadingsStore';

/** A test point with what was measured there. */
export type TestPointRow = {
  pointId: string;
  pointNumber: number;
  coordinates: Position;
  /** Of the four directions. */
  doneCount: number;
  /** In metres; null without any estimate. */
  rootMeanSquareError: number | null;
};

export const testPointRows = (floorId: string): TestPointRow[] =>
  getTestPoints(floorId).map(({pointId, coordinates}) => ({
    pointId,
    pointNumber: pointNumberOf(pointId),
    coordinates,
    doneCount: getCompletedDirections(pointId).length,
    rootMeanSquareError: rootMeanSquareError(readingErrors(getTestPointReadings(pointId))),
  }));

export const isTestPointDone = ({doneCount}: TestPointRow) => doneCount >= ORIENTATIONS.length;

export const testPointFeatures = (
  rows: TestPointRow[],
  selectedPointId: string | null,
): FeatureCollection<Point> =>
  collection(
    rows.map(row =>
      point(row.coordinates, {
        pointId: row.pointId,
        pointNumber: row.pointNumber,
        isSelected: row.pointId === selectedPointId,
        isDone: isTestPointDone(row),
      }),
    ),
  );

export const surveyDotFeatures = (floorId: string): FeatureCollection<Point> =>
  collection(getReferencePoints(floorId).map(({coordinates}) => point(coordinates, {})));

/** Where a reading placed the phone, and a line there from where it truly stood. */
export function estimateFeatures(
  reading: Pick<MeasuredReading, 'trueAt' | 'estimatedAt'> | null,
): FeatureCollection {
  if (!reading?.estimatedAt) return collection([]);
  const {trueAt, estimatedAt} = reading;
  const errorLine: Feature = {
    type: 'Feature',
    properties: {kind: 'errorLine'},
    geometry: {type: 'LineString', coordinates: [trueAt, estimatedAt]},
  };
  return collection([errorLine, point(estimatedAt, {kind: 'estimate'})]);
}

const collection = <T extends Feature>(features: T[]) => ({
  type: 'FeatureCollection' as const,
  features,
});

const point = (coordinates: Position, properties: Feature['properties']): Feature<Point> => ({
  type: 'Feature',
  properties,
  geometry: {type: 'Point', coordinates},
});
