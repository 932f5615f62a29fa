import {z} from 'zod';
import {parseRecord} from '../../base/storedRecord';
import {surveyRecords} from '../../base/stores';
import type {TestReading} from '../../positioning/radio-map/estimateReading';
import {ORIENTATIONS, type Orientation} from '../../positioning/recordings/surveyCsv';
import {readingsSchema as scanSchema} from '../../positioning/scans/CacheManager';

/** A reading without its raw scan, which only an export needs. */
export type MeasuredReading = Omit<TestReading, 'scan'>;

const KEY_PREFIX = 'positioning.readings.';

const positionSchema = z.tuple([z.number(), z.number()]);
const readingsSchema: z.ZodType<MeasuredReading[]> = z.array(
  z.object({
    pointId: z.string(),
    trueFloorId: z.string(),
    direction: z.string(),
    readingNumber: z.number(),
    trueAt: positionSchema,
    estimatedAt: positionSchema.nullable(),
    estimatedFloorId: z.string().nullable(),
    accuracyMetres: z.number().nullable(),
    visibleApCount: z.number(),
    configuration: z.string(),
    deviceModel: z.string(),
    recordedAt: z.string(),
    recordedBy: z.string(),
    notes: z.string(),
  }),
);
const scansSchema = z.array(scanSchema);

/** What was read once stays known: every redraw asks, and a direction's record is long. */
const known = new Map<string, MeasuredReading[]>();
surveyRecords.subscribe(() => known.clear());

export const readingsKey = (pointId: string, direction: Orientation) =>
  `${KEY_PREFIX}${pointId}.${direction}`;

/**
 * Stores a complete direction in place of an earlier one, which stays if this rejects. The record is
 * one JSON text with the readings, then one with their scans.
 */
export async function saveDirectionReadings(
  pointId: string,
  direction: Orientation,
  readings: TestReading[],
): Promise<void> {
  const key = readingsKey(pointId, direction);
  const measured = readings.map(({scan: _, ...reading}) => reading);
  const scans = readings.map(({scan}) => scan);
  await surveyRecords.write(key, `${JSON.stringify(measured)}\n${JSON.stringify(scans)}`);
}

/** None for a direction that isn't complete, or can't be read. */
export const getDirectionReadings = (pointId: string, direction: Orientation) =>
  measuredReadings(readingsKey(pointId, direction));

export const hasDirectionReadings = (pointId: string, direction: Orientation) =>
  getDirectionReadings(pointId, direction).length > 0;

export const getCompletedDirections = (pointId: string): Orientation[] =>
  ORIENTATIONS.filter(direction => hasDirectionReadings(pointId, direction));

export const getTestPointReadings = (pointId: string): MeasuredReading[] =>
  ORIENTATIONS.flatMap(direction => getDirectionReadings(pointId, direction));

export async function deleteTestPointReadings(pointId: string): Promise<void> {
  for (const direction of ORIENTATIONS) await surveyRecords.remove(readingsKey(pointId, direction));
}

/** By point, then by direction in the order of the alphabet. */
export const getFloorReadings = (floorId: string): MeasuredReading[] =>
  floorKeys(floorId).flatMap(measuredReadings);

/** The same readings with their scans, one direction after the other: all of them take much room. */
export function* floorReadingsWithScans(floorId: string): Generator<TestReading> {
  for (const key of floorKeys(floorId)) {
    const scans = parsedLine(surveyRecords.read(key), 1, scansSchema);
    for (const [i, reading] of measuredReadings(key).entries())
      yield {...reading, scan: scans[i] ?? []};
  }
}

const floorKeys = (floorId: string) =>
  surveyRecords
    .names()
    .filter(key => key.startsWith(`${KEY_PREFIX}${floorId}-T`))
    .sort();

function measuredReadings(key: string): MeasuredReading[] {
  const readBefore = known.get(key);
  if (readBefore) return readBefore;
  const record = surveyRecords.read(key);
  if (record === undefined) return [];
  const readings = parsedLine(record, 0, readingsSchema);
  known.set(key, readings);
  return readings;
}

function parsedLine<T>(record: string | undefined, line: number, schema: z.ZodType<T[]>): T[] {
  return parseRecord(record?.split('\n')[line], schema) ?? [];
}
