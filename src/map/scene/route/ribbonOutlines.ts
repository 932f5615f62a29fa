import {fromLocalMetres, type Position, toLocalMetres} from '../../../building/geometry';

// The outlines of the ribbon's pieces, seen from above.

/** Reaches half its width beyond both ends, so that pieces meet without gaps. */
export function bandAround(path: Position[], widthMetres: number): Position[] {
  const half = widthMetres / 2;
  const legs = legsOf(path);
  const side = (sign: 1 | -1) =>
    path.map((point, i) => {
      const before = legs[i - 1] ?? legs[i];
      const after = legs[i] ?? before;
      const beyond = i === 0 ? -half : i === legs.length ? half : 0;
      const cosine = before.east * after.east + before.north * after.north;
      const out = (sign * half) / (1 + cosine);
      const east = beyond * after.east - out * (before.north + after.north);
      const north = beyond * after.north + out * (before.east + after.east);
      return fromLocalMetres(point, east, north);
    });
  const left = side(1);
  return [left[0], ...side(-1), ...left.toReversed()];
}

export function squareAround(centre: Position, widthMetres: number): Position[] {
  const half = widthMetres / 2;
  const corner = (east: 1 | -1, north: 1 | -1) =>
    fromLocalMetres(centre, east * half, north * half);
  return [corner(-1, -1), corner(1, -1), corner(1, 1), corner(-1, 1), corner(-1, -1)];
}

/** Right angles aren't exact. */
const SHARP_TOLERANCE = 0.02;

/** Sharper than a right angle, or too near to the next bend, the band's sides would cross. */
export function canBend([from, corner, to]: Position[], widthMetres: number): boolean {
  const [before, after] = legsOf([from, corner, to]);
  const cosine = before.east * after.east + before.north * after.north;
  const sine = before.east * after.north - before.north * after.east;
  if (cosine < -SHARP_TOLERANCE) return false;
  return (Math.abs(sine) / (1 + cosine)) * widthMetres <= Math.min(before.metres, after.metres);
}

type Leg = {east: number; north: number; metres: number};

/** The direction of each leg, as a vector of length 1. */
function legsOf(path: Position[]): Leg[] {
  return path.slice(1).map((to, i) => {
    const [east, north] = toLocalMetres(path[i], to);
    const metres = Math.hypot(east, north);
    return {east: east / metres, north: north / metres, metres};
  });
}
