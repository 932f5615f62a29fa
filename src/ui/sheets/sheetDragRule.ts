/** In points: down it starts a drag, sideways it gives the touch up. */
export const DRAG_START_DISTANCE = 10;

const CLOSING_DISTANCE = 120;
const GLIDE_SECONDS = 0.15;

/**
 * A released sheet closes when it would glide far enough: a long slow pull does, a short flick
 * does, and a long pull that the finger throws back up doesn't. Down is positive, the velocity in
 * points a second.
 */
export function isSheetClosedByDrag(translationY: number, velocityY: number) {
  return translationY > 0 && translationY + velocityY * GLIDE_SECONDS >= CLOSING_DISTANCE;
}
