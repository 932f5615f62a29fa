/** The accelerations of the last two seconds, oldest first. */
export type MotionState = {samples: {magnitude: number; time: number}[]};

export const MOTION_WINDOW_MILLISECONDS = 2000;
export const MOVING_SHAKE_G = 0.05;
export const MIN_MOTION_SAMPLES = 10;

export const newMotionState = (): MotionState => ({samples: []});

export function addMotionSample(state: MotionState, magnitudeG: number, timeMs: number): void {
  state.samples.push({magnitude: magnitudeG, time: timeMs});
  while (Math.abs(timeMs - state.samples[0].time) > MOTION_WINDOW_MILLISECONDS)
    state.samples.shift();
}

/** The standard deviation of the magnitudes, in g. */
export function motionShake({samples}: MotionState): number {
  if (samples.length === 0) return 0;
  let sum = 0;
  for (const {magnitude} of samples) sum += magnitude;
  const mean = sum / samples.length;
  let squares = 0;
  for (const {magnitude} of samples) squares += (magnitude - mean) ** 2;
  return Math.sqrt(squares / samples.length);
}

/** Whether the phone is carried by somebody who walks. */
export function isMoving(state: MotionState): boolean {
  return state.samples.length >= MIN_MOTION_SAMPLES && motionShake(state) > MOVING_SHAKE_G;
}
