import {metresPerDegreeAt, type Position} from './geometry';
import type {WallsLayer} from './layers';

export type WallSegment = {start: Position; end: Position};

export function wallEdges(walls: WallsLayer): WallSegment[] {
  const segments: WallSegment[] = [];
  for (const {geometry} of walls.features) {
    const polygons = geometry.type === 'Polygon' ? [geometry.coordinates] : geometry.coordinates;
    for (const ring of polygons.flat()) {
      for (let i = 1; i < ring.length; i++) segments.push({start: ring[i - 1], end: ring[i]});
    }
  }
  return segments;
}

/** Where a step ends: at its aim, or slid along the wall in its way, or where it began. */
export function stepAgainstWalls(from: Position, to: Position, segments: WallSegment[]): Position {
  const wall = segments.find(segment => isCrossing(from, to, segment));
  if (!wall) return to;
  const slid = slidAlong(wall, from, to);
  return segments.some(segment => isCrossing(from, slid, segment)) ? from : slid;
}

function slidAlong({start, end}: WallSegment, from: Position, to: Position): Position {
  const [kx, ky] = metresPerDegreeAt(from);
  const [moveX, moveY] = [(to[0] - from[0]) * kx, (to[1] - from[1]) * ky];
  const [wallX, wallY] = [(end[0] - start[0]) * kx, (end[1] - start[1]) * ky];
  const squaredLength = wallX * wallX + wallY * wallY;
  if (squaredLength === 0) return from;
  const share = (moveX * wallX + moveY * wallY) / squaredLength;
  return [from[0] + share * (end[0] - start[0]), from[1] + share * (end[1] - start[1])];
}

// Touching a wall counts as crossing it; moving along its own line doesn't, or nobody could slide.
function isCrossing(from: Position, to: Position, {start, end}: WallSegment): boolean {
  const d1 = cross(start, end, from);
  const d2 = cross(start, end, to);
  if (d1 === 0 && d2 === 0) return false;
  return d1 * d2 <= 0 && cross(from, to, start) * cross(from, to, end) <= 0;
}

const cross = (a: Position, b: Position, point: Position) =>
  (b[0] - a[0]) * (point[1] - a[1]) - (b[1] - a[1]) * (point[0] - a[0]);
