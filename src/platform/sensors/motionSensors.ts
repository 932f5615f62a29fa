import {Accelerometer, DeviceMotion, Magnetometer} from 'expo-sensors';
import type {MotionSensors} from './motionSensors.types';

export const motionSensors: MotionSensors = {
  watchAcceleration(intervalMilliseconds, onReading) {
    Accelerometer.setUpdateInterval(intervalMilliseconds);
    const subscription = Accelerometer.addListener(onReading);
    return () => subscription.remove();
  },
  watchMagneticField(intervalMilliseconds, onReading) {
    Magnetometer.setUpdateInterval(intervalMilliseconds);
    const subscription = Magnetometer.addListener(onReading);
    return () => subscription.remove();
  },
  watchRotation(intervalMilliseconds, onReading) {
    DeviceMotion.setUpdateInterval(intervalMilliseconds);
    const subscription = DeviceMotion.addListener(({rotation}) => onReading(rotation ?? null));
    return () => subscription.remove();
  },
};
