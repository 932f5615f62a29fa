import {headingFromRotationAlpha} from './headings';
import {subscribeToMotion} from './motion';
import {recordStepSample, resetStepCounts, type StepCounts} from './stepCounts';
import {
  addAccelerationSample,
  newStepDetector,
  STEP_LENGTH_METRES,
  type Step,
} from './stepDetector';

export type StepHandlers = {
  onStep(step: Step): void;
  onHeading?(headingDegrees: number): void;
  onAcceleration?(magnitudeG: number, timeMs: number): void;
};

/** Detects steps until the returned function is called; one without a heading is dropped. */
export function watchSteps(
  handlers: StepHandlers,
  stepCounts?: StepCounts,
  now?: () => number,
): () => void {
  const detector = newStepDetector();
  let headingDegrees: number | null = null;
  if (stepCounts) resetStepCounts(stepCounts);
  return subscribeToMotion(
    {
      onAcceleration(magnitudeG, time) {
        handlers.onAcceleration?.(magnitudeG, time);
        const wasAbovePeak = detector.isAbovePeak;
        const isStep = addAccelerationSample(detector, magnitudeG, time);
        const hasHeading = headingDegrees !== null;
        if (stepCounts) recordStepSample(stepCounts, detector, wasAbovePeak, isStep, hasHeading);
        if (isStep && headingDegrees !== null)
          handlers.onStep({lengthMetres: STEP_LENGTH_METRES, headingDegrees, time});
      },
      onRotationAlpha(alphaRadians) {
        headingDegrees = headingFromRotationAlpha(alphaRadians);
        handlers.onHeading?.(headingDegrees);
      },
    },
    now,
  );
}
