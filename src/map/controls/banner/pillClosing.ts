// How a pill leaves: its content fades, it narrows into a circle, and the circle shrinks, pops and
// is gone. Animation libraries know such an exit on phones only, so it is a function of the time
// since the removal. All times are milliseconds.

const CONTENT_FADE_DURATION = 250;
const CONVERGE_DELAY = 250;
const CONVERGE_DURATION = 550;
const SMALL_CIRCLE_DELAY = CONVERGE_DELAY + CONVERGE_DURATION;
const SMALL_CIRCLE_DURATION = 450;
const SMALL_CIRCLE_HOLD = 100;
const SMALL_CIRCLE_SCALE = 0.35;
const POP_DELAY = SMALL_CIRCLE_DELAY + SMALL_CIRCLE_DURATION + SMALL_CIRCLE_HOLD;
const POP_DURATION = 150;
const POP_SCALE = 0.55;
const POP_FADE_LEAD = 40;

export const PILL_CLOSING_DURATION = POP_DELAY + POP_DURATION;

// Worklets see only what is defined above them.

function progress(elapsed: number, delay: number, duration: number) {
  'worklet';
  return Math.min(1, Math.max(0, (elapsed - delay) / duration));
}

function easedInOut(t: number) {
  'worklet';
  return t < 0.5 ? 4 * t ** 3 : 1 - 4 * (1 - t) ** 3;
}

function easedOut(t: number) {
  'worklet';
  return 1 - (1 - t) ** 2;
}

/** The look of a leaving pill that is centred in its place; its height stays. */
export function closeHorizontally(frame: {width: number; height: number}, elapsed: number) {
  'worklet';
  const narrowed = easedInOut(progress(elapsed, CONVERGE_DELAY, CONVERGE_DURATION));
  const shrunk = easedInOut(progress(elapsed, SMALL_CIRCLE_DELAY, SMALL_CIRCLE_DURATION));
  const popped = easedOut(progress(elapsed, POP_DELAY, POP_DURATION));
  const faded = easedOut(
    progress(elapsed, POP_DELAY + POP_FADE_LEAD, POP_DURATION - POP_FADE_LEAD),
  );
  return {
    width: frame.width + (frame.height - frame.width) * narrowed,
    scale: 1 + (SMALL_CIRCLE_SCALE - 1) * shrunk + (POP_SCALE - SMALL_CIRCLE_SCALE) * popped,
    opacity: 1 - faded,
  };
}

/** The opacity of a leaving pill's content. */
export function bannerContentFadeOut(elapsed: number) {
  'worklet';
  return 1 - progress(elapsed, 0, CONTENT_FADE_DURATION);
}
