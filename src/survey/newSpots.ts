import type {Position} from '../building/geometry';
import {radioMapFloor} from '../positioning/radio-map/radioMapFloor';
import {placedSpot} from './surveyGrid';

/** Which points a surveyor is about to add, and where. */
export type Placing = {
  isPlacing: boolean;
  newSpots: Position[];
  level: number;
  spacingMetres: number;
  isGridShown: boolean;
};

/** The chosen spots with one more, where a press may put one; null where it may not. */
export function withNewSpot(
  {isPlacing, newSpots, level, spacingMetres, isGridShown}: Placing,
  at: Position,
  isExactSpot: boolean,
): Position[] | null {
  if (!isPlacing) return null;
  const spot = placedSpot(radioMapFloor(level), spacingMetres, at, isGridShown, isExactSpot);
  // A second tap in a square would put two points on its centre.
  if (!spot || newSpots.some(other => other.join() === spot.join())) return null;
  return [...newSpots, spot];
}
