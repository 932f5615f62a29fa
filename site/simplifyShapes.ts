import type {Position} from '../src/building/geometry';
import type {Layer, Shape} from '../src/building/layers';
import {ORIGIN} from './settings';

/** A copy of a layer whose outlines keep only the corners that matter from afar. */
export function simplifyShapes<P>(layer: Layer<Shape, P>, toleranceMetres = 0.3): Layer<Shape, P> {
  const tolerance = toleranceInDegrees(toleranceMetres, ORIGIN[1]);
  const simplify = (rings: Position[][]) => rings.map(ring => simplifyRing(ring, tolerance));
  const features = layer.features.map(feature => {
    const {type, coordinates} = feature.geometry;
    const geometry =
      type === 'Polygon'
        ? {type, coordinates: simplify(coordinates)}
        : {type, coordinates: coordinates.map(simplify)};
    return {...feature, geometry};
  });
  return {...layer, features};
}

export function toleranceInDegrees(metres: number, latitude: number): number {
  const phi = (latitude * Math.PI) / 180;
  const perLatitude = 111132.954 - 559.822 * Math.cos(2 * phi) + 1.175 * Math.cos(4 * phi);
  const perLongitude = 111412.84 * Math.cos(phi) - 93.5 * Math.cos(3 * phi);
  return metres / Math.max(perLatitude, perLongitude);
}

// A thin wall has no corner outside the tolerance; a finer one leaves it at least a triangle.
function simplifyRing(ring: Position[], tolerance: number): Position[] {
  if (ring.length <= 4) return ring;
  for (let t = tolerance; t >= Number.EPSILON; t *= 0.99) {
    const simplified = douglasPeucker(ring, t * t);
    if (simplified.length >= 4) return simplified;
  }
  return ring;
}

function douglasPeucker(line: Position[], squaredTolerance: number): Position[] {
  const last = line.length - 1;
  const kept = new Set([0, last]);
  const stretches: [number, number][] = [[0, last]];
  for (let stretch = stretches.pop(); stretch; stretch = stretches.pop()) {
    const [from, to] = stretch;
    let farthest = -1;
    let farthestSquared = squaredTolerance;
    for (let i = from + 1; i < to; i++) {
      const squared = squaredDistance(line[i], line[from], line[to]);
      if (squared > farthestSquared) [farthest, farthestSquared] = [i, squared];
    }
    if (farthest < 0) continue;
    kept.add(farthest);
    stretches.push([from, farthest], [farthest, to]);
  }
  return line.filter((_, i) => kept.has(i));
}

function squaredDistance([x, y]: Position, [ax, ay]: Position, [bx, by]: Position): number {
  const [dx, dy] = [bx - ax, by - ay];
  const squaredLength = dx * dx + dy * dy;
  const along = squaredLength && ((x - ax) * dx + (y - ay) * dy) / squaredLength;
  const t = Math.min(1, Math.max(0, along));
  return (x - ax - t * dx) ** 2 + (y - ay - t * dy) ** 2;
}
