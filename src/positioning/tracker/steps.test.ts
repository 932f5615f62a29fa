import {expect, test} from 'vitest';
import {headingDifference, headingFromRotationAlpha} from './headings';
import {addMotionSample, isMoving, motionShake, newMotionState} from './motionState';
import {addAccelerationSample, newStepDetector} from './stepDetector';

test('a step is complete when the smoothed shake passes its peak', () => {
  const detector = newStepDetector();
  const isStep = [0, 20, 40, 60].map(time => addAccelerationSample(detector, 1.2, time));
  expect(isStep).toEqual([false, false, true, false]);
});

test('a second peak within 300 ms is no step and delays no later one', () => {
  const detector = newStepDetector();
  // The smoothed value lands where it is sent: 1 + 0.3 × (target − 1) / 0.3.
  const send = (smoothed: number, time: number) => {
    const {smoothedMagnitude} = detector;
    const sample = smoothedMagnitude + (smoothed - smoothedMagnitude) / 0.3;
    return addAccelerationSample(detector, sample, time);
  };
  expect(send(1.13, 0)).toBe(true);
  send(1, 100);
  expect(send(1.13, 250)).toBe(false);
  send(1, 280);
  expect(send(1.13, 300)).toBe(true);
  send(1, 400);
  // The clock was set back by a minute.
  expect(send(1.13, -59_400)).toBe(true);
});

test.each([
  [0, 0],
  [Math.PI / 2, 270],
  [-Math.PI / 2, 90],
])('a phone turned by %d faces %d', (alpha, heading) => {
  expect(headingFromRotationAlpha(alpha)).toBeCloseTo(heading);
});

test.each([
  [350, 10, 20],
  [10, 350, -20],
  [0, 180, 180],
  [180, 0, 180],
])('the turn from %d to %d is %d', (from, to, turn) => {
  expect(headingDifference(from, to)).toBe(turn);
});

test('the phone moves when two seconds of samples shake', () => {
  const state = newMotionState();
  expect(motionShake(state)).toBe(0);
  for (let i = 0; i < 9; i++) addMotionSample(state, i % 2 ? 1.2 : 0.8, i * 20);
  expect(isMoving(state)).toBe(false);
  addMotionSample(state, 1.2, 180);
  expect(isMoving(state)).toBe(true);
  addMotionSample(state, 1, 2020);
  expect(state.samples[0].time).toBe(20);
  // The clock was set back by a minute.
  addMotionSample(state, 1, -58_000);
  expect(state.samples).toHaveLength(1);
});
