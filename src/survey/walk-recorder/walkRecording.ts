import {z} from 'zod';
import {fileNamePart, quoteCsv} from '../../base/csvFiles';
import {localDate, minutesAndSeconds, twoDigits} from '../../base/dates';
import {parseRecord} from '../../base/storedRecord';
import {surveyRecords} from '../../base/stores';
import {readingsSchema} from '../../positioning/scans/CacheManager';
import {headingDifference} from '../../positioning/tracker/headings';

const walkSchema = z.object({
  /** Milliseconds since the epoch, here and below. */
  startedAt: z.number(),
  /** Null while it is being recorded. */
  endedAt: z.number().nullable(),
  deviceModel: z.string(),
  steps: z.array(
    z.object({lengthMetres: z.number(), headingDegrees: z.number(), time: z.number()}),
  ),
  headings: z.array(z.object({time: z.number(), headingDegrees: z.number()})),
  scans: z.array(z.object({time: z.number(), readings: readingsSchema})),
  /** When the surveyor marked a spot. */
  marks: z.array(z.number()),
});

/** What the phone felt and heard on one walk. */
export type WalkRecording = z.infer<typeof walkSchema>;
export type WalkSummary = {
  seconds: number;
  stepCount: number;
  headingDegrees: number | null;
  scanCount: number;
  markCount: number;
};

const LAST_WALK = 'walk.lastRecording';
const HEADING_INTERVAL_MILLISECONDS = 500;
const HEADING_TURN_DEGREES = 2;

export const newWalkRecording = (startedAt: number, deviceModel: string): WalkRecording => ({
  startedAt,
  endedAt: null,
  deviceModel,
  steps: [],
  headings: [],
  scans: [],
  marks: [],
});

/** Keeps a heading only some time and some turn after the last one: the compass never rests. */
export function addHeading({headings}: WalkRecording, headingDegrees: number, time: number): void {
  const last = headings.at(-1);
  const isKept =
    !last ||
    (time - last.time >= HEADING_INTERVAL_MILLISECONDS &&
      Math.abs(headingDifference(last.headingDegrees, headingDegrees)) >= HEADING_TURN_DEGREES);
  if (isKept) headings.push({time, headingDegrees});
}

export function walkSummary(walk: WalkRecording | null, now: number): WalkSummary {
  if (!walk) return {seconds: 0, stepCount: 0, headingDegrees: null, scanCount: 0, markCount: 0};
  return {
    seconds: Math.floor(((walk.endedAt ?? now) - walk.startedAt) / 1000),
    stepCount: walk.steps.length,
    headingDegrees: walk.headings.at(-1)?.headingDegrees ?? null,
    scanCount: walk.scans.length,
    markCount: walk.marks.length,
  };
}

export const walkDetailRows = (summary: WalkSummary): {label: string; value: string}[] => [
  {label: 'Time', value: minutesAndSeconds(summary.seconds)},
  {label: 'Steps', value: String(summary.stepCount)},
  {
    label: 'Heading',
    value: summary.headingDegrees === null ? 'None yet' : `${Math.round(summary.headingDegrees)}°`,
  },
  {label: 'Wi-Fi scans', value: String(summary.scanCount)},
  {label: 'Marks', value: String(summary.markCount)},
];

/** Replaces the walk stored before, which stays if this rejects. */
export const saveWalkRecording = (walk: WalkRecording) =>
  surveyRecords.write(LAST_WALK, JSON.stringify(walk));

/** Null also for a walk that can't be read. */
export async function getSavedWalkRecording(): Promise<WalkRecording | null> {
  try {
    await surveyRecords.open();
  } catch {
    return null;
  }
  return parseRecord(surveyRecords.read(LAST_WALK), walkSchema);
}

const CSV_HEADER =
  'seconds,kind,mark_number,step_length_m,heading_degrees,bssid,ssid,rssi,frequency,device_model';

/** Everything in the order in which it happened. */
export function walkCsv(walk: WalkRecording): string {
  const events = [
    ...walk.steps.map(({time, lengthMetres, headingDegrees}) => ({
      time,
      rows: [`step,,${lengthMetres},${headingDegrees.toFixed(1)},,,,`],
    })),
    ...walk.headings.map(({time, headingDegrees}) => ({
      time,
      rows: [`heading,,,${headingDegrees.toFixed(1)},,,,`],
    })),
    ...walk.scans.map(({time, readings}) => ({
      time,
      rows: readings.map(
        ({bssid, ssid, rssi, frequency}) =>
          `scan,,,,${bssid},${quoteCsv(ssid)},${rssi},${frequency}`,
      ),
    })),
    ...walk.marks.map((time, i) => ({time, rows: [`mark,${i + 1},,,,,,`]})),
  ].sort((a, b) => a.time - b.time);
  const model = quoteCsv(walk.deviceModel);
  const lines = events.flatMap(({time, rows}) => {
    const seconds = ((time - walk.startedAt) / 1000).toFixed(3);
    return rows.map(row => `${seconds},${row},${model}`);
  });
  return `${[CSV_HEADER, ...lines].join('\n')}\n`;
}

export function walkFileName(deviceModel: string, startDate: Date): string {
  const time = twoDigits(startDate.getHours()) + twoDigits(startDate.getMinutes());
  return `walk_${fileNamePart(deviceModel)}_${localDate(startDate)}_${time}.csv`;
}
