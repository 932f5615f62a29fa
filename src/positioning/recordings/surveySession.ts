import {fileNamePart} from '../../base/csvFiles';
import {localDate} from '../../base/dates';
import {storage} from '../../base/stores';
import {getReferencePoints} from './referencePoints';
import {deletePointScans, getPointSummary, readBatches, surveyedPointIds} from './surveyBatches';
import {type ScanBatch, SURVEY_CSV_HEADER, scanToCsvRows} from './surveyCsv';

const SESSION_NUMBER_KEY = 'survey.sessionNumber';

/** What a floor's survey holds so far. */
export type SessionSummary = {batchCount: number; pointCount: number; rowCount: number};

export function getSessionSummary(floorId: string): SessionSummary {
  const pointIds = surveyedPointIds(floorId);
  const rowCounts = pointIds.flatMap(id => Object.values(getPointSummary(id)?.rowCounts ?? {}));
  return {
    batchCount: rowCounts.length,
    pointCount: pointIds.length,
    rowCount: rowCounts.reduce((sum, count) => sum + count, 0),
  };
}

/**
 * The survey file of a floor, part by part: as one text it would hardly fit into a phone's memory.
 * Points stand where they are now, wherever they were scanned.
 */
export function* buildSessionCsv(floorId: string): Generator<string> {
  yield `${SURVEY_CSV_HEADER}\n`;
  const places = new Map(getReferencePoints(floorId).map(point => [point.pointId, point]));
  for (const pointId of surveyedPointIds(floorId)) {
    const place = places.get(pointId)?.coordinates;
    for (const {info, scans} of readBatches(pointId).sort(byOrientationName)) {
      const placed = place ? {...info, longitude: place[0], latitude: place[1]} : info;
      const rows = scans.flatMap((scan, i) => scanToCsvRows(scan, i + 1, placed));
      yield `${rows.join('\n')}\n`;
    }
  }
}

export function sessionFileName(floorId: string, deviceModel: string, date: Date): string {
  return `${floorId}_${fileNamePart(deviceModel)}_${localDate(date)}_${sessionNumber()}.csv`;
}

/** Deletes a floor's batches and begins the next session; its points stay. */
export async function clearSession(floorId: string): Promise<void> {
  await deletePointScans(...surveyedPointIds(floorId));
  storage.set(SESSION_NUMBER_KEY, sessionNumber() + 1);
}

const sessionNumber = () => storage.getNumber(SESSION_NUMBER_KEY) ?? 1;

const byOrientationName = (a: ScanBatch, b: ScanBatch) =>
  a.info.orientation < b.info.orientation ? -1 : 1;
