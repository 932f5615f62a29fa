import {
  addMatrices,
  type Matrix,
  multiply,
  scaledIdentity,
  transpose,
  type Vector,
} from './kalmanFilter';
import type {Step} from './stepDetector';

export const STEP_LENGTH_STD_DEV_METRES = 0.15;
export const HEADING_STD_DEV_DEGREES = 10;
export const BODY_SWAY_PER_STEP_METRES = 0.1;

// Metres per square root of a second: the variance grows linearly with time.
export const STILL_DRIFT_PER_SECOND_METRES = 0.05;
export const UNSEEN_WALK_PER_SECOND_METRES = 0.5;
export const MOVING_DRIFT_PER_SECOND_METRES = 3;

export const MIN_WIFI_STD_DEV_METRES = 3;
export const MIN_GPS_STD_DEV_METRES = 3;

const radians = (degrees: number) => (degrees * Math.PI) / 180;

export function stepMovement({lengthMetres, headingDegrees}: Step): Vector {
  const heading = radians(headingDegrees);
  return [lengthMetres * Math.sin(heading), lengthMetres * Math.cos(heading)];
}

/** The doubt about a step's length and heading, turned into one about east and north. */
export function stepNoise(step: Step): Matrix {
  const heading = radians(step.headingDegrees);
  const [east, north] = stepMovement(step);
  const changes: Matrix = [
    [Math.sin(heading), north],
    [Math.cos(heading), -east],
  ];
  const doubts: Matrix = [
    [STEP_LENGTH_STD_DEV_METRES ** 2, 0],
    [0, radians(HEADING_STD_DEV_DEGREES) ** 2],
  ];
  return addMatrices(
    multiply(multiply(changes, doubts), transpose(changes)),
    scaledIdentity(BODY_SWAY_PER_STEP_METRES ** 2),
  );
}

/** On stairs a step leads nowhere; but whoever turns back walks off in any direction. */
export const HELD_STEP_NOISE = scaledIdentity(0.3);

export function timeNoise(
  seconds: number,
  isPdrOn: boolean,
  isWalkingWithoutSteps = false,
): Matrix {
  const seen = isPdrOn ? STILL_DRIFT_PER_SECOND_METRES : UNSEEN_WALK_PER_SECOND_METRES;
  const drift = isWalkingWithoutSteps ? MOVING_DRIFT_PER_SECOND_METRES : seen;
  return scaledIdentity(drift ** 2 * seconds);
}

export const wifiNoise = (accuracy: number) =>
  scaledIdentity(Math.max(MIN_WIFI_STD_DEV_METRES, accuracy) ** 2);

export const gpsNoise = (accuracy: number) =>
  scaledIdentity(Math.max(MIN_GPS_STD_DEV_METRES, accuracy) ** 2);
