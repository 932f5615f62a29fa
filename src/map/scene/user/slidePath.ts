import {distanceInMetres, type Position, pathLengthMetres} from '../../../building/geometry';

const WALKING_SPEED_METRES_PER_SECOND = 1.4;
/** The next position arrives by then. */
const NEXT_UPDATE_MILLISECONDS = 5000;
const ANIMATED_JUMP_MIN_METRES = 1;
const LONGEST_SLIDE_METRES = 25;

/** The path for a dot to slide along, or null where it had better jump. */
export function slidePath(
  from: Position,
  to: Position,
  path: Position[] | null,
  shouldReduceMotion: boolean,
): Position[] | null {
  if (shouldReduceMotion || !path) return null;
  if (distanceInMetres(from, to) < ANIMATED_JUMP_MIN_METRES) return null;
  return pathLengthMetres(path) > LONGEST_SLIDE_METRES ? null : path;
}

export function slideMilliseconds(lengthMetres: number): number {
  return Math.min(
    (lengthMetres / WALKING_SPEED_METRES_PER_SECOND) * 1000,
    NEXT_UPDATE_MILLISECONDS,
  );
}

export function slideFraction(elapsedMilliseconds: number, totalMilliseconds: number): number {
  return totalMilliseconds <= 0 ? 1 : clampToShare(elapsedMilliseconds / totalMilliseconds);
}

export function positionAlongPath(path: Position[], fraction: number): Position {
  let metresLeft = pathLengthMetres(path) * clampToShare(fraction);
  for (let i = 1; i < path.length; i++) {
    const [from, to] = [path[i - 1], path[i]];
    const legMetres = distanceInMetres(from, to);
    if (legMetres > 0 && legMetres >= metresLeft) return between(from, to, metresLeft / legMetres);
    metresLeft -= legMetres;
  }
  return path[path.length - 1] ?? [0, 0];
}

export const between = (from: Position, to: Position, share: number): Position => [
  from[0] + (to[0] - from[0]) * share,
  from[1] + (to[1] - from[1]) * share,
];

const clampToShare = (value: number) => Math.min(1, Math.max(0, value));
