import {z} from 'zod';
import {SHOW_DEBUG_TOOLS} from '../../base/config';
import {readStoredRecord, writeStoredRecord} from '../../base/storedRecord';
import {storage} from '../../base/stores';
import {ORIENTATIONS} from '../../positioning/recordings/surveyCsv';

const SCAN_LOG_KEY = 'survey.scanLog';
const MAX_LOGGED_BATCHES = 20;

const loggedAttemptSchema = z.object({
  attemptNumber: z.number(),
  secondsSinceStart: z.number(),
  scanSeconds: z.number(),
  androidAnswer: z.enum(['started', 'refused', 'no-permission', 'wifi-off']),
  accessPointCount: z.number(),
  newestOsTimestamp: z.number(),
  verdict: z.enum(['empty', 'stale-timestamp', 'repeat-list', 'good']),
  waitSeconds: z.number(),
});

const loggedBatchSchema = z.object({
  id: z.string(),
  startedAt: z.string(),
  pointId: z.string(),
  orientation: z.enum(ORIENTATIONS),
  deviceModel: z.string(),
  androidVersion: z.string(),
  goodScanCount: z.number(),
  neededScanCount: z.number(),
  secondsTaken: z.number(),
  end: z.enum(['still-scanning', 'saved', 'left-screen', 'stopped', 'out-of-tries']),
  attempts: z.array(loggedAttemptSchema),
});

/** One scan of a batch, and what became of it. */
export type LoggedAttempt = z.infer<typeof loggedAttemptSchema>;
export type ScanVerdict = LoggedAttempt['verdict'];
export type LoggedBatch = z.infer<typeof loggedBatchSchema>;
export type BatchEnd = LoggedBatch['end'];

/** The latest batches, newest first. */
export const savedScanLog = (): LoggedBatch[] =>
  readStoredRecord(SCAN_LOG_KEY, z.array(loggedBatchSchema)) ?? [];

export const saveScanLog = (batches: LoggedBatch[]) => writeStoredRecord(SCAN_LOG_KEY, batches);

export const clearScanLog = () => storage.remove(SCAN_LOG_KEY);

export const withNewBatch = (batches: LoggedBatch[], batch: LoggedBatch): LoggedBatch[] =>
  [batch, ...batches].slice(0, MAX_LOGGED_BATCHES);

export const withAttempt = (
  batches: LoggedBatch[],
  id: string,
  attempt: LoggedAttempt,
): LoggedBatch[] =>
  withChange(batches, id, batch => ({
    goodScanCount: batch.goodScanCount + (attempt.verdict === 'good' ? 1 : 0),
    secondsTaken: attempt.secondsSinceStart + attempt.scanSeconds + attempt.waitSeconds,
    attempts: [...batch.attempts, attempt],
  }));

export const withEnd = (
  batches: LoggedBatch[],
  id: string,
  end: BatchEnd,
  secondsTaken: number,
): LoggedBatch[] => withChange(batches, id, () => ({end, secondsTaken}));

export const logBatchStart = (batch: LoggedBatch) =>
  changeLog(batches => withNewBatch(batches, batch));

export const logAttempt = (id: string, attempt: LoggedAttempt) =>
  changeLog(batches => withAttempt(batches, id, attempt));

export const logBatchEnd = (id: string, end: BatchEnd, secondsTaken: number) =>
  changeLog(batches => withEnd(batches, id, end, secondsTaken));

export function batchEndFor(
  goodCount: number,
  neededCount: number,
  hasLeftScreen: boolean,
  isStopped: boolean,
): BatchEnd {
  if (goodCount >= neededCount) return 'saved';
  if (hasLeftScreen) return 'left-screen';
  return isStopped ? 'stopped' : 'out-of-tries';
}

const withChange = (
  batches: LoggedBatch[],
  id: string,
  change: (batch: LoggedBatch) => Partial<LoggedBatch>,
) => batches.map(batch => (batch.id === id ? {...batch, ...change(batch)} : batch));

/** A log that can't be written must not cost the surveyor the scans that it tells of. */
function changeLog(change: (batches: LoggedBatch[]) => LoggedBatch[]): void {
  if (!SHOW_DEBUG_TOOLS) return;
  try {
    saveScanLog(change(savedScanLog()));
  } catch (error) {
    console.warn('The scan log could not be written', error);
  }
}
