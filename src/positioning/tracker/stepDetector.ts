/** One step of a walk. */
export type Step = {
  lengthMetres: number;
  /** Clockwise from north, 0 to below 360. */
  headingDegrees: number;
  /** Milliseconds since the epoch. */
  time: number;
};
export type StepDetector = {
  smoothedMagnitude: number;
  isAbovePeak: boolean;
  lastStepTime: number | null;
};

export const STEP_LENGTH_METRES = 0.7;
/** The share of a new sample in the smoothed magnitude. */
export const SMOOTHING_WEIGHT = 0.3;
export const PEAK_MAGNITUDE_G = 1.12;
export const PEAK_RELEASE_G = 1.03;
export const MIN_STEP_INTERVAL_MILLISECONDS = 300;

export function newStepDetector(): StepDetector {
  return {smoothedMagnitude: 1, isAbovePeak: false, lastStepTime: null};
}

/** Takes one sample in and tells whether it completes a step. */
export function addAccelerationSample(
  detector: StepDetector,
  magnitudeG: number,
  timeMs: number,
): boolean {
  detector.smoothedMagnitude += SMOOTHING_WEIGHT * (magnitudeG - detector.smoothedMagnitude);
  if (detector.isAbovePeak) {
    detector.isAbovePeak = detector.smoothedMagnitude >= PEAK_RELEASE_G;
    return false;
  }
  if (detector.smoothedMagnitude < PEAK_MAGNITUDE_G) return false;
  detector.isAbovePeak = true;
  const {lastStepTime} = detector;
  if (lastStepTime !== null && Math.abs(timeMs - lastStepTime) < MIN_STEP_INTERVAL_MILLISECONDS)
    return false;
  detector.lastStepTime = timeMs;
  return true;
}
