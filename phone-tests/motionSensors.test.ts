import {expect, jest, test} from '@jest/globals';
import {Accelerometer} from 'expo-sensors';
import {motionSensors} from '../src/platform/sensors/motionSensors';

test('whoever looks at a sensor now and then leaves the step counter its pace', () => {
  const setUpdateInterval = jest.spyOn(Accelerometer, 'setUpdateInterval');
  const stopSteps = motionSensors.watchAcceleration(20, () => {});
  const stopLooking = motionSensors.watchAcceleration(100, () => {});
  expect(setUpdateInterval).toHaveBeenLastCalledWith(20);
  stopSteps();
  expect(setUpdateInterval).toHaveBeenLastCalledWith(100);
  stopLooking();
});
