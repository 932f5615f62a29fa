type StopWatching = () => void;
export type AxisReading = {x: number; y: number; z: number};

/** The intervals are wishes; a phone may report more or less often. */
export type MotionSensors = {
  /** Acceleration along the phone's three axes in g, gravity included: at rest its length is 1. */
  watchAcceleration(
    intervalMilliseconds: number,
    onReading: (acceleration: AxisReading) => void,
  ): StopWatching;
  /** The magnetic field along the same axes in microtesla. */
  watchMagneticField(
    intervalMilliseconds: number,
    onReading: (field: AxisReading) => void,
  ): StopWatching;
  /**
   * `alpha`: the turn about the vertical axis in radians, 0 with the phone's top to the north,
   * growing anticlockwise. Null when a reading came without a rotation.
   */
  watchRotation(
    intervalMilliseconds: number,
    onReading: (rotation: {alpha: number} | null) => void,
  ): StopWatching;
};
