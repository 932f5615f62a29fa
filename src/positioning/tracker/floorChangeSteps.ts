import type {FloorChange} from '../../building/routes/floorChange';
import {addVectors, NO_MOVEMENT, type Vector} from './kalmanFilter';
import type {Step} from './stepDetector';
import {stepMovement} from './trackerNoise';

/** What steps tell about somebody on stairs or in a lift. */
export type FloorChangeSteps = {
  lastStepTime: number | null;
  hasStood: boolean;
  /** Since the user last stood still. */
  stepCount: number;
  movement: Vector;
};

const STANDING_MILLISECONDS = 8000;
/** Two or three lead into the cabin. */
const STEPS_AWAY = 4;
/** People count as on the stairs some metres before them. */
const STEPS_TO_STAIRS = 7;
/** Hardly any are lower. */
const STAIR_METRES = 0.16;
/** Pacing before the hall's few stairs takes as many steps, and above them the exit is near. */
const LOWEST_ASCENT_METRES = 3;
/** Over more storeys, miscounted steps would add up to one. */
const COUNTED_CLIMB_METRES = 12;
const HIGHEST_STAIR_METRES = 0.2;
/** After more steps along a floor nobody knows which way they led. */
const STEPS_ALONG_FLOOR = 100;
/** Stairs turn back at every landing: whoever gets further with each step walks past them. */
const STAIRWELL_METRES_PER_STEP = 0.35;

export const NO_STEPS: FloorChangeSteps = {
  lastStepTime: null,
  hasStood: false,
  stepCount: 0,
  movement: NO_MOVEMENT,
};

export function withStep(steps: FloorChangeSteps, step: Step): FloorChangeSteps {
  const {lastStepTime} = steps;
  const isSettingOff = lastStepTime !== null && step.time - lastStepTime >= STANDING_MILLISECONDS;
  const {stepCount, movement} = isSettingOff ? NO_STEPS : steps;
  return {
    lastStepTime: step.time,
    hasStood: steps.hasStood || isSettingOff,
    stepCount: stepCount + 1,
    movement: addVectors(movement, stepMovement(step)),
  };
}

/** Who has stood still and walks on has left the cabin. */
export const isRideOver = ({hasStood, stepCount}: FloorChangeSteps) =>
  hasStood && stepCount >= STEPS_AWAY;

/** Whoever still hears a floor before the end of the stairs has half of them ahead. */
export const withEndAhead = (steps: FloorChangeSteps, heightMetres: number): FloorChangeSteps => ({
  ...steps,
  stepCount: Math.min(steps.stepCount, stepsToEnd(heightMetres) / 2),
});

/** Whether these steps have led to the end of the stairs. */
export const isClimbOver = (
  {stepCount, movement}: FloorChangeSteps,
  {heightMetres, fromLevel, toLevel}: FloorChange,
) =>
  (toLevel < fromLevel || heightMetres >= LOWEST_ASCENT_METRES) &&
  heightMetres <= COUNTED_CLIMB_METRES &&
  Math.hypot(...movement) <= STAIRWELL_METRES_PER_STEP * stepCount &&
  stepCount >= stepsToEnd(heightMetres);

/** Whether so many steps, and nothing else, still tell where somebody is on their way. */
export const canStepsLead = (stepCount: number, stairs: FloorChange | null) =>
  stepCount < Math.max(STEPS_ALONG_FLOOR, (stairs?.heightMetres ?? 0) / HIGHEST_STAIR_METRES);

const stepsToEnd = (heightMetres: number) => STEPS_TO_STAIRS + heightMetres / STAIR_METRES;
