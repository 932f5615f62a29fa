import {storage, surveyRecords} from '../../base/stores';
import {type PointReadings, pointReadings} from './pointReadings';
import {batchesOfRecord, type PointSummary, pointRecord, summaryOfRecord} from './pointRecord';
import {
  batchFromCsvRows,
  ORIENTATIONS,
  type Orientation,
  type ScanBatch,
  type ScanBatchInfo,
  type StoredReading,
} from './surveyCsv';

const OLDER_BATCH_KEY_PREFIX = 'survey.batch.';

/**
 * Makes the stored batches readable. Earlier versions kept them as rows among the app's settings;
 * those move over, each leaving its old place only once it is safe in the new one.
 */
export async function openSurvey(): Promise<void> {
  await surveyRecords.open();
  for (const key of storage.getAllKeys()) {
    if (!key.startsWith(OLDER_BATCH_KEY_PREFIX)) continue;
    const batch = batchFromCsvRows(storage.getString(key) ?? '');
    if (batch && !hasBatch(batch.info.pointId, batch.info.orientation))
      await saveBatch(batch.info, batch.scans);
    storage.remove(key);
  }
}

/** Stores the scans of one direction in place of any earlier ones, which stay if this rejects. */
export async function saveBatch(info: ScanBatchInfo, scans: StoredReading[][]): Promise<void> {
  const batches = readBatches(info.pointId).filter(
    batch => batch.info.orientation !== info.orientation,
  );
  const inOrder = ORIENTATIONS.flatMap(orientation =>
    orientation === info.orientation
      ? {info, scans}
      : batches.filter(batch => batch.info.orientation === orientation),
  );
  await surveyRecords.write(info.pointId, pointRecord(inOrder));
}

export const hasBatch = (pointId: string, orientation: Orientation) =>
  getCompletedOrientations(pointId).includes(orientation);

export const getCompletedOrientations = (pointId: string) =>
  completedOrientations(getPointSummary(pointId));

export const completedOrientations = (summary: PointSummary | null): Orientation[] =>
  ORIENTATIONS.filter(orientation => summary?.rowCounts[orientation] !== undefined);

export const getOrientationScans = (pointId: string, orientation: Orientation) =>
  readBatches(pointId).find(({info}) => info.orientation === orientation)?.scans ?? [];

export const getPointReadings = (pointId: string): PointReadings =>
  pointReadings(readBatches(pointId));

/** The strongest mean level heard at a point, or null where nothing was. */
export const getStrongestRssi = (pointId: string): number | null =>
  getPointSummary(pointId)?.strongestRssi ?? null;

export function getPointSummary(pointId: string): PointSummary | null {
  const record = surveyRecords.read(pointId);
  return record === undefined ? null : summaryOfRecord(record);
}

export const deletePointScans = (...pointIds: string[]) => surveyRecords.remove(...pointIds);

/** In the order of `ORIENTATIONS`. */
export function readBatches(pointId: string): ScanBatch[] {
  const record = surveyRecords.read(pointId);
  return record === undefined ? [] : batchesOfRecord(record);
}

/** Every point of a floor that has scans, also one that is gone from the list of points. */
export const surveyedPointIds = (floorId: string) =>
  surveyRecords
    .names()
    .filter(pointId => pointId.startsWith(`${floorId}-P`))
    .sort();
