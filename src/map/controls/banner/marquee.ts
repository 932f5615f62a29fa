/** Less overflow than this isn't worth moving for. In points. */
const SMALLEST_OVERFLOW = 2;
const POINTS_PER_SECOND = 30;

/** How much of a line doesn't fit; 0 when it may stand still, or isn't measured yet. */
export function marqueeDistance(fullWidth: number, visibleWidth: number): number {
  if (fullWidth === 0 || visibleWidth === 0) return 0;
  const overflow = fullWidth - visibleWidth;
  return overflow > SMALLEST_OVERFLOW ? overflow : 0;
}

/** Milliseconds. */
export const marqueeDuration = (distance: number) => (distance / POINTS_PER_SECOND) * 1000;

/** From the start of one copy of the text to the start of the next. */
export const marqueeLoopDistance = (textWidth: number, gap: number) => textWidth + gap;
