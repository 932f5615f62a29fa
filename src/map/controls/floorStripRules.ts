import {FLOORS} from '../../building/floors';
import {FLOOR_RING_OUTSET, FLOOR_ROW_GAP} from './mapControlLayout';
import {MAP_CONTROL_SIZE} from './mapControlStyles';

// All numbers are points. The destination's ring, while one shows, moves the floors beside it apart.

const SLOT_WIDTH = MAP_CONTROL_SIZE + FLOOR_ROW_GAP;

export const floorStripWidth = (hasRing: boolean) =>
  FLOORS.length * SLOT_WIDTH - FLOOR_ROW_GAP + (hasRing ? 2 * FLOOR_RING_OUTSET : 0);

/** How far the strip of floor buttons can scroll. */
export const floorStripFurthestOffset = (viewportWidth: number, hasRing: boolean) =>
  Math.max(0, floorStripWidth(hasRing) - viewportWidth);

/** The offset that centres a button, as far as the strip's ends allow. */
export function floorStripOffset(index: number, viewportWidth: number, hasRing: boolean): number {
  const centred = index * SLOT_WIDTH + MAP_CONTROL_SIZE / 2 - viewportWidth / 2;
  return Math.min(Math.max(0, centred), floorStripFurthestOffset(viewportWidth, hasRing));
}

// Scroll positions are fractions and stop a hair short of the end.
const EDGE_TOLERANCE = 1;

export const isFloorStripAtStart = (offset: number) => offset <= EDGE_TOLERANCE;

export const isFloorStripAtEnd = (offset: number, furthestOffset: number) =>
  offset >= furthestOffset - EDGE_TOLERANCE;
