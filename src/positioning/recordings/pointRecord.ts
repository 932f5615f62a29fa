import {z} from 'zod';
import {fingerprintSchema} from '../radio-map/fingerprint';
import {buildFingerprint} from '../radio-map/radioOperations';
import {type PointReadings, pointReadings} from './pointReadings';
import {ORIENTATIONS, type ScanBatch, type StoredReading} from './surveyCsv';

const summarySchema = z.object({
  rowCounts: z.partialRecord(z.enum(ORIENTATIONS), z.number()),
  strongestRssi: z.number(),
  fingerprint: fingerprintSchema,
});

/** What a map needs of a surveyed point, without reading its scans. */
export type PointSummary = z.infer<typeof summarySchema>;

const storedBatchSchema = z.object({
  info: z.object({
    pointId: z.string(),
    floorId: z.string(),
    building: z.string(),
    orientation: z.enum(ORIENTATIONS),
    deviceModel: z.string(),
    surveyedBy: z.string(),
    longitude: z.number(),
    latitude: z.number(),
  }),
  /** The address, name and frequency of everything heard. */
  accessPoints: z.array(z.tuple([z.string(), z.string(), z.number()])),
  /** The time of each scan, then the place in `accessPoints` and the level of each reading. */
  scans: z.array(z.tuple([z.string()], z.number())),
});

/**
 * A point's record: its summary, then each of its directions, one JSON text a line. As rows of a
 * survey file, the same scans would take twenty times the room.
 */
export function pointRecord(batches: ScanBatch[]): string {
  return [summaryOf(batches), ...batches.map(storedBatch)]
    .map(part => JSON.stringify(part))
    .join('\n');
}

export const summaryOfRecord = (record: string): PointSummary =>
  summarySchema.parse(JSON.parse(record.slice(0, record.indexOf('\n'))));

export const batchesOfRecord = (record: string): ScanBatch[] =>
  record
    .split('\n')
    .slice(1)
    .map(line => batchFromStored(storedBatchSchema.parse(JSON.parse(line))));

function summaryOf(batches: ScanBatch[]): PointSummary {
  const {floorId, longitude, latitude} = batches[0].info;
  const {accessPoints, surveyedBy}: PointReadings = pointReadings(batches);
  return {
    rowCounts: Object.fromEntries(
      batches.map(({info, scans}) => [info.orientation, scans.flat().length]),
    ),
    strongestRssi: accessPoints[0].meanRssi,
    fingerprint: buildFingerprint({
      floorId,
      at: [longitude, latitude],
      surveyedBy: surveyedBy ?? 'unknown',
      scans: batches.flatMap(batch => batch.scans),
    }),
  };
}

function storedBatch({info, scans}: ScanBatch): z.infer<typeof storedBatchSchema> {
  const places = new Map<string, number>();
  const accessPoints: [string, string, number][] = [];
  const placeOf = ({bssid, ssid, frequency}: StoredReading) => {
    const key = `${bssid} ${frequency} ${ssid}`;
    const known = places.get(key);
    if (known !== undefined) return known;
    places.set(key, accessPoints.length);
    return accessPoints.push([bssid, ssid, frequency]) - 1;
  };
  return {
    info,
    scans: scans
      .filter(scan => scan.length > 0)
      .map(scan => [scan[0].at, ...scan.flatMap(reading => [placeOf(reading), reading.rssi])]),
    accessPoints,
  };
}

function batchFromStored({
  info,
  accessPoints,
  scans,
}: z.infer<typeof storedBatchSchema>): ScanBatch {
  const readScan = ([at, ...numbers]: [string, ...number[]]) => {
    const readings: StoredReading[] = [];
    for (let i = 0; i < numbers.length; i += 2) {
      const [bssid, ssid, frequency] = accessPoints[numbers[i]];
      readings.push({bssid, ssid, rssi: numbers[i + 1], frequency, at});
    }
    return readings;
  };
  return {info, scans: scans.map(readScan)};
}
