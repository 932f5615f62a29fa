import {motionSensors} from '../../platform/sensors/motionSensors';

export const ACCELEROMETER_INTERVAL_MILLISECONDS = 20;
export const ROTATION_INTERVAL_MILLISECONDS = 100;

export type MotionHandlers = {
  onAcceleration(magnitudeG: number, timeMs: number): void;
  onRotationAlpha(alphaRadians: number): void;
};

/** Listens to the phone's motion until the returned function is called. */
export function subscribeToMotion(
  {onAcceleration, onRotationAlpha}: MotionHandlers,
  now: () => number = Date.now,
): () => void {
  const stopAcceleration = motionSensors.watchAcceleration(
    ACCELEROMETER_INTERVAL_MILLISECONDS,
    ({x, y, z}) => onAcceleration(accelerationMagnitude(x, y, z), now()),
  );
  const stopRotation = motionSensors.watchRotation(ROTATION_INTERVAL_MILLISECONDS, rotation => {
    if (rotation) onRotationAlpha(rotation.alpha);
  });
  return () => {
    stopAcceleration();
    stopRotation();
  };
}

export const accelerationMagnitude = (x: number, y: number, z: number) =>
  Math.sqrt(x * x + y * y + z * z);
