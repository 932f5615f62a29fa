// All numbers are points. The destination's ring, while one shows, moves the floors beside it apart.

export const floorStripWidth = (
  count: number,
  buttonSize: number,
  gap: number,
  ringSpace: number,
) => count * buttonSize + (count - 1) * gap + ringSpace;

/** How far the strip of floor buttons can scroll. */
export const floorStripFurthestOffset = (
  count: number,
  viewportWidth: number,
  buttonSize: number,
  gap: number,
  ringSpace = 0,
) => Math.max(0, floorStripWidth(count, buttonSize, gap, ringSpace) - viewportWidth);

/** The offset that centres a button, as far as the strip's ends allow. */
export function floorStripOffset(
  index: number,
  count: number,
  viewportWidth: number,
  buttonSize: number,
  gap: number,
  ringSpace = 0,
): number {
  const centred = index * (buttonSize + gap) + buttonSize / 2 - viewportWidth / 2;
  const furthest = floorStripFurthestOffset(count, viewportWidth, buttonSize, gap, ringSpace);
  return Math.min(Math.max(0, centred), furthest);
}

// Scroll positions are fractions and stop a hair short of the end.
const EDGE_TOLERANCE = 1;

export const isFloorStripAtStart = (offset: number) => offset <= EDGE_TOLERANCE;

export const isFloorStripAtEnd = (offset: number, furthestOffset: number) =>
  offset >= furthestOffset - EDGE_TOLERANCE;
