import {isBuildingFloor, levelOfFloorId} from '../../building/floorIds';
import {positionError} from './testMetrics';
import type {ReadingsWarning} from './testReadings';
import type {MeasuredReading} from './testReadingsStore';

const NOTHING_YET = '–';
const NO_MATCH = 'No match';

export const metresText = (metres: number | null) =>
  metres === null ? NOTHING_YET : `${metres.toFixed(1)} m`;

export const percentageText = (percentage: number | null) =>
  percentage === null ? NOTHING_YET : `${Math.round(percentage)}%`;

export const floorIdLabel = (floorId: string) =>
  isBuildingFloor(floorId) ? `Floor ${levelOfFloorId(floorId)}` : 'Practice';

export function latestErrorText(reading: MeasuredReading | null): string {
  if (!reading) return NOTHING_YET;
  const {trueAt, estimatedAt} = reading;
  return estimatedAt ? metresText(positionError(trueAt, estimatedAt)) : NO_MATCH;
}

export function latestFloorText(reading: MeasuredReading | null): string {
  if (!reading) return NOTHING_YET;
  const {trueFloorId, estimatedFloorId} = reading;
  if (estimatedFloorId === null) return NO_MATCH;
  const label = floorIdLabel(estimatedFloorId);
  return estimatedFloorId === trueFloorId ? label : `${label}, wrong`;
}

const WARNINGS: Record<ReadingsWarning, string | null> = {
  none: null,
  throttled: 'Scans are throttled. Waiting for fresh ones.',
  'no-access-points': 'No access points heard. Is Wi-Fi on?',
  'not-saved': 'Stopped before 15. This direction was not saved.',
  'not-stored': 'This phone could not store the readings. This direction was not saved.',
};

export const readingsWarningText = (warning: ReadingsWarning) => WARNINGS[warning];
