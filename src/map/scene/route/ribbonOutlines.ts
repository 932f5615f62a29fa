import {metresPerDegreeAt, type Position} from '../../../building/geometry';

// The outlines of the ribbon's pieces, seen from above.

/** Reaches half its width beyond both ends, so that pieces meet without gaps. */
export function bandAround(path: Position[], widthMetres: number): Position[] {
  const half = widthMetres / 2;
  const [perLongitude, perLatitude] = metresPerDegreeAt(path[0]);
  const legs = legsOf(path);
  const side = (sign: 1 | -1) =>
    path.map(([longitude, latitude], i): Position => {
      const before = legs[i - 1] ?? legs[i];
      const after = legs[i] ?? before;
      const beyond = i === 0 ? -half : i === legs.length ? half : 0;
      const cosine = before.east * after.east + before.north * after.north;
      const out = (sign * half) / (1 + cosine);
      const east = beyond * after.east - out * (before.north + after.north);
      const north = beyond * after.north + out * (before.east + after.east);
      return [longitude + east / perLongitude, latitude + north / perLatitude];
    });
  const left = side(1);
  return [left[0], ...side(-1), ...left.toReversed()];
}

export function squareAround([longitude, latitude]: Position, widthMetres: number): Position[] {
  const [perLongitude, perLatitude] = metresPerDegreeAt([longitude, latitude]);
  const [x, y] = [widthMetres / 2 / perLongitude, widthMetres / 2 / perLatitude];
  return [
    [longitude - x, latitude - y],
    [longitude + x, latitude - y],
    [longitude + x, latitude + y],
    [longitude - x, latitude + y],
    [longitude - x, latitude - y],
  ];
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
  const [perLongitude, perLatitude] = metresPerDegreeAt(path[0]);
  return path.slice(1).map((to, i) => {
    const east = (to[0] - path[i][0]) * perLongitude;
    const north = (to[1] - path[i][1]) * perLatitude;
    const metres = Math.hypot(east, north);
    return {east: east / metres, north: north / metres, metres};
  });
}
