import type {MotionSensors} from './motionSensors.types';
import {simulatedPhone} from './simulatedPhone';

export const motionSensors: MotionSensors = {
  watchAcceleration: (interval, onReading) =>
    simulatedPhone.world.watchAcceleration(interval, onReading),
  watchMagneticField: (interval, onReading) =>
    simulatedPhone.world.watchMagneticField(interval, onReading),
  watchRotation: (interval, onReading) => simulatedPhone.world.watchRotation(interval, onReading),
};
