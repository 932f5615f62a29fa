import {quoteCsv} from '../../base/csvFiles';
import type {LoggedAttempt, LoggedBatch} from './scanLog';

const CSV_HEADER =
  'batch_started_at,point_id,orientation,device_model,android_version,batch_end,attempt,seconds_since_start,scan_seconds,android_answer,access_points,newest_os_timestamp,verdict,wait_seconds';

export function durationText(seconds: number): string {
  if (seconds < 60) return `${seconds.toFixed(1)} s`;
  const whole = Math.round(seconds);
  return `${Math.floor(whole / 60)} min ${whole % 60} s`;
}

export const batchTitle = ({pointId, orientation}: LoggedBatch) =>
  `${pointId} facing ${orientation}`;

export function batchSummary(batch: LoggedBatch): string {
  const duration = durationText(batch.secondsTaken);
  const scans = `${batch.goodScanCount} of ${batch.neededScanCount}`;
  switch (batch.end) {
    case 'saved':
      return `Saved, ${scans} in ${duration}`;
    case 'stopped':
      return `Stopped, ${scans} after ${duration}`;
    case 'out-of-tries':
      return `Not saved, ${batch.attempts.length} tries used after ${duration}`;
    case 'left-screen':
      return `Left the screen, ${scans} after ${duration}`;
    case 'still-scanning':
      return `Still scanning, ${scans} after ${duration}`;
  }
}

export const attemptTitle = ({attemptNumber, verdict}: LoggedAttempt) =>
  `Try ${attemptNumber}, ${verdict.replace('-', ' ')}`;

export function attemptDetail(attempt: LoggedAttempt): string {
  const {secondsSinceStart, scanSeconds, accessPointCount, androidAnswer, waitSeconds} = attempt;
  return [
    `at ${durationText(secondsSinceStart)}`,
    `${scanSeconds.toFixed(2)} s scan`,
    `${accessPointCount} access points`,
    ...(androidAnswer === 'started' ? [] : [`Android: ${androidAnswer}`]),
    ...(waitSeconds > 0 ? [`waited ${waitSeconds} s`] : []),
  ].join(', ');
}

/** One line an attempt, without a line feed at the end. */
export function scanLogCsv(batches: LoggedBatch[]): string {
  const lines = batches.flatMap(batch =>
    batch.attempts.map(attempt =>
      [
        batch.startedAt,
        quoteCsv(batch.pointId),
        batch.orientation,
        quoteCsv(batch.deviceModel),
        batch.androidVersion,
        batch.end,
        attempt.attemptNumber,
        attempt.secondsSinceStart.toFixed(2),
        attempt.scanSeconds.toFixed(2),
        attempt.androidAnswer,
        attempt.accessPointCount,
        attempt.newestOsTimestamp.toFixed(0),
        attempt.verdict,
        attempt.waitSeconds,
      ].join(','),
    ),
  );
  return [CSV_HEADER, ...lines].join('\n');
}
