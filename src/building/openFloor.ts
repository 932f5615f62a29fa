import {difference, type Geom} from 'polyclip-ts';
import type {Position} from './geometry';
import type {FloorSurfaceLayer, Polygon} from './layers';
import {ringArea} from './polygons';
import {SEATING_SURFACE} from './roomElevations';

/** The largest piece of a room beside its seating tiers: there, not over the rows, its label floats. */
export function withoutSeating(room: Polygon, floorBase: FloorSurfaceLayer): Position[][] {
  const tiers = floorBase.features.filter(({properties}) => properties.surface === SEATING_SURFACE);
  if (tiers.length === 0) return room.coordinates;
  const pieces = difference(
    room.coordinates as Geom,
    ...tiers.map(({geometry}) => geometry.coordinates as Geom),
  ) as Position[][][];
  let largest = room.coordinates;
  let largestArea = 0;
  for (const piece of pieces) {
    const area = polygonArea(piece);
    if (area > largestArea) [largest, largestArea] = [piece, area];
  }
  return largest;
}

const polygonArea = ([outline, ...holes]: Position[][]) =>
  ringArea(outline) - holes.reduce((area, hole) => area + ringArea(hole), 0);
