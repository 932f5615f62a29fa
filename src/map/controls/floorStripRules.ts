/** How far the strip of floor buttons can scroll. All numbers are points. */
export const floorStripFurthestOffset = (
  count: number,
  viewportWidth: number,
  buttonSize: number,
  gap: number,
) => Math.max(0, count * buttonSize + (count - 1) * gap - viewportWidth);

/** The offset that centres a button, as far as the strip's ends allow. */
export function floorStripOffset(
  index: number,
  count: number,
  viewportWidth: number,
  buttonSize: number,
  gap: number,
): number {
  const centred = index * (buttonSize + gap) + buttonSize / 2 - viewportWidth / 2;
  const furthest = floorStripFurthestOffset(count, viewportWidth, buttonSize, gap);
  return Math.min(Math.max(0, centred), furthest);
}

// Scroll positions are fractions and stop a hair short of the end.
const EDGE_TOLERANCE = 1;

export const isFloorStripAtStart = (offset: number) => offset <= EDGE_TOLERANCE;

export const isFloorStripAtEnd = (offset: number, furthestOffset: number) =>
  offset >= furthestOffset - EDGE_TOLERANCE;
