import {addVectors, NO_MOVEMENT, type Vector} from './kalmanFilter';
import type {Step} from './stepDetector';
import {stepMovement} from './trackerNoise';

/** What steps tell about somebody who rides in a lift. */
export type LiftRide = {
  lastStepTime: number | null;
  hasStood: boolean;
  /** Since the user last stood still. */
  stepCount: number;
  movement: Vector;
};

const STANDING_MILLISECONDS = 8000;
/** Two or three lead into the cabin. */
const STEPS_AWAY = 4;

export const NO_RIDE: LiftRide = {
  lastStepTime: null,
  hasStood: false,
  stepCount: 0,
  movement: NO_MOVEMENT,
};

export function withStep(ride: LiftRide, step: Step): LiftRide {
  const {lastStepTime} = ride;
  const isSettingOff = lastStepTime !== null && step.time - lastStepTime >= STANDING_MILLISECONDS;
  const {stepCount, movement} = isSettingOff ? NO_RIDE : ride;
  return {
    lastStepTime: step.time,
    hasStood: ride.hasStood || isSettingOff,
    stepCount: stepCount + 1,
    movement: addVectors(movement, stepMovement(step)),
  };
}

/** Who has stood still and walks on has left the cabin. */
export const isRideOver = ({hasStood, stepCount}: LiftRide) => hasStood && stepCount >= STEPS_AWAY;
