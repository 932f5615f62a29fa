import {Accelerometer, DeviceMotion, Magnetometer} from 'expo-sensors';
import type {MotionSensors} from './motionSensors.types';

export const motionSensors: MotionSensors = {
  watchAcceleration: sharedSensor(Accelerometer),
  watchMagneticField: sharedSensor(Magnetometer),
  watchRotation: (intervalMilliseconds, onReading) =>
    watchMotion(intervalMilliseconds, ({rotation}) => onReading(rotation ?? null)),
};

const watchMotion = sharedSensor(DeviceMotion);

type Sensor<T> = {
  setUpdateInterval(milliseconds: number): void;
  addListener(onReading: (reading: T) => void): {remove(): void};
};

/** A sensor has one pace for all who watch it: here the fastest that any of them wishes for. */
function sharedSensor<T>(sensor: Sensor<T>) {
  const intervals: number[] = [];
  const setPace = () => {
    if (intervals.length > 0) sensor.setUpdateInterval(Math.min(...intervals));
  };
  return (intervalMilliseconds: number, onReading: (reading: T) => void) => {
    intervals.push(intervalMilliseconds);
    setPace();
    const subscription = sensor.addListener(onReading);
    return () => {
      subscription.remove();
      intervals.splice(intervals.indexOf(intervalMilliseconds), 1);
      setPace();
    };
  };
}
