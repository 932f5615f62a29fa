import {useEffect, useRef} from 'react';
import type {StepCounts} from './stepCounts';
import type {Step} from './stepDetector';
import {watchSteps} from './stepWatch';

/** Reports steps and headings while it is on, always to the newest handlers. */
export function useSteps(
  isOn: boolean,
  onStep: (step: Step) => void,
  onHeading?: (headingDegrees: number) => void,
  onAcceleration?: (magnitudeG: number, timeMs: number) => void,
  stepCounts?: StepCounts,
): void {
  const newest = {onStep, onHeading, onAcceleration, stepCounts};
  const handlers = useRef(newest);
  handlers.current = newest;

  useEffect(() => {
    if (!isOn) return;
    return watchSteps(
      {
        onStep: step => handlers.current.onStep(step),
        onHeading: heading => handlers.current.onHeading?.(heading),
        onAcceleration: (magnitude, time) => handlers.current.onAcceleration?.(magnitude, time),
      },
      handlers.current.stepCounts,
    );
  }, [isOn]);
}
