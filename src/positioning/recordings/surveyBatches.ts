import {storage} from '../../base/stores';
import {
  batchIndexEntry,
  batchKey,
  batchKeysOnFloor,
  batchSummary,
  pointIdOfBatchKey,
  readBatchIndex,
  type SessionSummary,
  writeBatchIndex,
} from './batchIndex';
import {
  forgetPointCaches,
  getCachedStrongestRssi,
  markSurveyChanged,
  saveCachedStrongestRssi,
} from './surveyCaches';
import {
  ORIENTATIONS,
  type Orientation,
  readSurveyRows,
  type StoredReading,
  SURVEY_CSV_HEADER,
  withoutFormulas,
} from './surveyCsv';

const SESSION_NUMBER_KEY = 'survey.sessionNumber';

/** What all scans of a point heard together. */
export type PointReadings = {
  scanCount: number;
  surveyedBy: string | null;
  /** Strongest first. */
  accessPoints: PointAccessPoint[];
};
export type PointAccessPoint = {
  bssid: string;
  ssid: string;
  frequency: number;
  meanRssi: number;
  seenCount: number;
};

/** Stores the rows of one direction in place of any earlier ones. */
export function saveBatch(pointId: string, orientation: Orientation, rows: string[]): void {
  const key = batchKey(pointId, orientation);
  const text = rows.join('\n');
  const index = readBatchIndex();
  storage.set(key, text);
  writeBatchIndex({...index, [key]: batchIndexEntry(text)});
  forgetPointCaches(pointId);
  markSurveyChanged();
}

export const hasBatch = (pointId: string, orientation: Orientation) =>
  storage.contains(batchKey(pointId, orientation));

export const getCompletedOrientations = (pointId: string): Orientation[] =>
  ORIENTATIONS.filter(orientation => hasBatch(pointId, orientation));

export function getOrientationScans(pointId: string, orientation: Orientation): StoredReading[][] {
  const scans: StoredReading[][] = [];
  let lastIndex: string | undefined;
  for (const {bssid, ssid, rssi, frequency, at, scanIndex} of rowsOf(pointId, orientation)) {
    if (scanIndex !== lastIndex) scans.push([]);
    scans[scans.length - 1].push({bssid, ssid, rssi, frequency, at});
    lastIndex = scanIndex;
  }
  return scans;
}

export const getPointScans = (pointId: string): StoredReading[][] =>
  ORIENTATIONS.flatMap(orientation => getOrientationScans(pointId, orientation));

export function getPointReadings(pointId: string): PointReadings {
  const rows = ORIENTATIONS.flatMap(orientation => rowsOf(pointId, orientation));
  const scans = new Set(rows.map(({orientation, scanIndex}) => `${orientation} ${scanIndex}`));
  const heard = new Map<string, PointAccessPoint & {sum: number}>();
  for (const {bssid, ssid, frequency, rssi} of rows) {
    const known = heard.get(bssid) ?? {bssid, ssid, frequency, meanRssi: 0, seenCount: 0, sum: 0};
    heard.set(bssid, {...known, seenCount: known.seenCount + 1, sum: known.sum + rssi});
  }
  const accessPoints = [...heard.values()].map(({sum, ...accessPoint}) => ({
    ...accessPoint,
    meanRssi: Math.round(sum / accessPoint.seenCount),
  }));
  return {
    scanCount: scans.size,
    surveyedBy: rows.at(-1)?.surveyedBy ?? null,
    accessPoints: accessPoints.sort((a, b) => b.meanRssi - a.meanRssi),
  };
}

/** The strongest mean level heard at a point, or null where nothing was. */
export function getStrongestRssi(pointId: string): number | null {
  const cached = getCachedStrongestRssi(pointId);
  if (cached !== null) return cached;
  const strongest = getPointReadings(pointId).accessPoints[0]?.meanRssi ?? null;
  saveCachedStrongestRssi(pointId, strongest);
  return strongest;
}

export function deletePointScans(pointId: string): void {
  for (const orientation of ORIENTATIONS) storage.remove(batchKey(pointId, orientation));
  readBatchIndex();
  forgetPointCaches(pointId);
  markSurveyChanged();
}

export const getSessionSummary = (floorId?: string): SessionSummary =>
  batchSummary(readBatchIndex(), floorId);

export const getSessionNumber = () => storage.getNumber(SESSION_NUMBER_KEY) ?? 1;

export function buildSessionCsv(floorId: string): string {
  const batches = batchKeysOnFloor(readBatchIndex(), floorId)
    .sort()
    .flatMap(key => storage.getString(key) || [])
    .map(withoutFormulas);
  return `${[SURVEY_CSV_HEADER, ...batches].join('\n')}\n`;
}

export function sessionFileName(floorId: string, deviceModel: string, date: Date): string {
  const model = deviceModel.replace(/[^A-Za-z0-9-]/g, '-');
  const twoDigits = (part: number) => String(part).padStart(2, '0');
  const day = [date.getFullYear(), twoDigits(date.getMonth() + 1), twoDigits(date.getDate())];
  return `${floorId}_${model}_${day.join('-')}_${getSessionNumber()}.csv`;
}

/** Deletes a floor's batches and begins the next session; its points stay. */
export function clearSession(floorId: string): void {
  for (const key of batchKeysOnFloor(readBatchIndex(), floorId)) {
    storage.remove(key);
    forgetPointCaches(pointIdOfBatchKey(key));
  }
  readBatchIndex();
  storage.set(SESSION_NUMBER_KEY, getSessionNumber() + 1);
  markSurveyChanged();
}

const rowsOf = (pointId: string, orientation: Orientation) =>
  readSurveyRows(storage.getString(batchKey(pointId, orientation)) ?? '');
