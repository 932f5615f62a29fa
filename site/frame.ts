import type {Position} from '../src/building/geometry';
import {GRID_BEARING, GRID_ZERO, ORIGIN} from './settings';

/** Metres on the building's grid: s along its long side, t across it. */
export type GridPoint = [s: number, t: number];
/** Metres east and north of the site's origin. */
export type LocalPoint = [east: number, north: number];

const METRES_PER_DEGREE = 111320;
const radians = (degrees: number) => (degrees * Math.PI) / 180;
const SIN = Math.sin(radians(GRID_BEARING));
const COS = Math.cos(radians(GRID_BEARING));

export const toLocal = ([s, t]: GridPoint): LocalPoint => [
  GRID_ZERO[0] + s * SIN - t * COS,
  GRID_ZERO[1] + s * COS + t * SIN,
];

export function fromLocal([east, north]: LocalPoint): Position {
  return [
    sevenDecimals(ORIGIN[0] + east / (METRES_PER_DEGREE * Math.cos(radians(ORIGIN[1])))),
    sevenDecimals(ORIGIN[1] + north / METRES_PER_DEGREE),
  ];
}

export const toPosition = (point: GridPoint): Position => fromLocal(toLocal(point));

/** Back onto the grid, for whoever judges or draws the finished layers. */
export function toGrid([longitude, latitude]: Position): GridPoint {
  const east =
    (longitude - ORIGIN[0]) * METRES_PER_DEGREE * Math.cos(radians(ORIGIN[1])) - GRID_ZERO[0];
  const north = (latitude - ORIGIN[1]) * METRES_PER_DEGREE - GRID_ZERO[1];
  return [east * SIN + north * COS, north * SIN - east * COS];
}

/** Metres between two near positions on the WGS 84 ellipsoid. */
export function ellipsoidDistance(a: Position, b: Position): number {
  const latitude = radians((a[1] + b[1]) / 2);
  const [perLatitude, perLongitude] = metresPerDegree(latitude);
  return Math.hypot((b[0] - a[0]) * perLongitude, (b[1] - a[1]) * perLatitude);
}

function metresPerDegree(latitude: number): [latitude: number, longitude: number] {
  const equatorRadius = 6378137;
  const eccentricitySquared = 0.00669437999014;
  const w = Math.sqrt(1 - eccentricitySquared * Math.sin(latitude) ** 2);
  return [
    radians((equatorRadius * (1 - eccentricitySquared)) / w ** 3),
    radians((equatorRadius * Math.cos(latitude)) / w),
  ];
}

const sevenDecimals = (degrees: number) => Math.round(degrees * 1e7) / 1e7;
