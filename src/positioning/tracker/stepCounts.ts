import type {StepDetector} from './stepDetector';

/** What step detection has seen since it started; updated in place, fifty times a second. */
export type StepCounts = {
  sampleCount: number;
  peakCount: number;
  acceptedStepCount: number;
  droppedNoHeadingCount: number;
  highestMagnitude: number;
};

const NO_STEP_COUNTS: StepCounts = {
  sampleCount: 0,
  peakCount: 0,
  acceptedStepCount: 0,
  droppedNoHeadingCount: 0,
  highestMagnitude: 0,
};

export const newStepCounts = (): StepCounts => ({...NO_STEP_COUNTS});
export const copyStepCounts = (counts: StepCounts): StepCounts => ({...counts});

export function resetStepCounts(counts: StepCounts): void {
  Object.assign(counts, NO_STEP_COUNTS);
}

export function recordStepSample(
  counts: StepCounts,
  detector: StepDetector,
  wasAbovePeak: boolean,
  isStep: boolean,
  hasHeading: boolean,
): void {
  counts.sampleCount++;
  counts.highestMagnitude = Math.max(counts.highestMagnitude, detector.smoothedMagnitude);
  if (!wasAbovePeak && detector.isAbovePeak) counts.peakCount++;
  if (!isStep) return;
  if (hasHeading) counts.acceptedStepCount++;
  else counts.droppedNoHeadingCount++;
}

export function stepCountRows(counts: StepCounts): {label: string; value: string}[] {
  return [
    {label: 'Steps', value: String(counts.acceptedStepCount)},
    {label: 'Peaks seen', value: String(counts.peakCount)},
    {label: 'Dropped, no heading', value: String(counts.droppedNoHeadingCount)},
    {label: 'Highest reading', value: `${counts.highestMagnitude.toFixed(2)} g`},
  ];
}
