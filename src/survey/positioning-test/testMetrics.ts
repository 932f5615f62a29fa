import {BUILDING_ORIGIN, metresPerDegreeAt, type Position} from '../../building/geometry';
import type {MeasuredReading} from './testReadingsStore';

/** How well a floor's readings were placed; null where there is nothing to measure. */
export type FloorResults = {
  floorId: string;
  readingCount: number;
  estimatedCount: number;
  /** In metres. */
  rootMeanSquareError: number | null;
  percentile75Error: number | null;
  floorCorrectPercentage: number | null;
};

/** Both scales are the origin's for every point, so that an export's metres give the same errors. */
const [EAST_SCALE, NORTH_SCALE] = metresPerDegreeAt(BUILDING_ORIGIN);

/** East and north of the building's origin. */
export const toBuildingMetres = ([longitude, latitude]: Position) => ({
  x: (longitude - BUILDING_ORIGIN[0]) * EAST_SCALE,
  y: (latitude - BUILDING_ORIGIN[1]) * NORTH_SCALE,
});

/** In metres. */
export function positionError(trueAt: Position, estimatedAt: Position): number {
  const [truth, estimate] = [toBuildingMetres(trueAt), toBuildingMetres(estimatedAt)];
  return Math.hypot(estimate.x - truth.x, estimate.y - truth.y);
}

export const readingErrors = (readings: MeasuredReading[]): number[] =>
  readings.flatMap(({trueAt, estimatedAt}) =>
    estimatedAt ? positionError(trueAt, estimatedAt) : [],
  );

export function rootMeanSquareError(errors: number[]): number | null {
  if (errors.length === 0) return null;
  return Math.sqrt(errors.reduce((sum, error) => sum + error * error, 0) / errors.length);
}

/** The error that three quarters of the readings don't exceed. */
export function percentile75(errors: number[]): number | null {
  if (errors.length === 0) return null;
  return [...errors].sort((a, b) => a - b)[Math.ceil(0.75 * errors.length) - 1];
}

export function floorResults(readings: MeasuredReading[], floorId: string): FloorResults {
  const taken = readings.filter(({trueFloorId}) => trueFloorId === floorId);
  const errors = readingErrors(taken);
  const correct = taken.filter(({estimatedFloorId}) => estimatedFloorId === floorId);
  return {
    floorId,
    readingCount: taken.length,
    estimatedCount: errors.length,
    rootMeanSquareError: rootMeanSquareError(errors),
    percentile75Error: percentile75(errors),
    floorCorrectPercentage: taken.length > 0 ? (100 * correct.length) / taken.length : null,
  };
}
