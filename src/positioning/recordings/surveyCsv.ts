import {quoteCsv} from '../../base/csvFiles';
import type {WifiReading} from '../scans/wifiScan';

export const ORIENTATIONS = ['N', 'E', 'S', 'W'] as const;
/** The direction that the surveyor faces; the body dampens what comes from behind. */
export type Orientation = (typeof ORIENTATIONS)[number];

/** The facts of one survey batch that stand in each of its rows. */
export type ScanBatchInfo = {
  pointId: string;
  floorId: string;
  building: string;
  orientation: Orientation;
  deviceModel: string;
  surveyedBy: string;
  longitude: number;
  latitude: number;
};

/** A reading read back from a stored batch. */
export type StoredReading = Omit<WifiReading, 'osTimestamp'>;

/** What one direction of a point heard, scan by scan. */
export type ScanBatch = {info: ScanBatchInfo; scans: StoredReading[][]};

export const SURVEY_CSV_HEADER =
  'point_id,floor_id,building,orientation,scan_index,bssid,ssid,rssi,frequency,device_model,scanned_at,surveyed_by,longitude,latitude';

/** One row a reading; scans count from 1. */
export function scanToCsvRows(
  readings: StoredReading[],
  scanIndex: number,
  info: ScanBatchInfo,
): string[] {
  return readings.map(({bssid, ssid, rssi, frequency, at}) =>
    [
      info.pointId,
      info.floorId,
      info.building,
      info.orientation,
      scanIndex,
      bssid,
      quoteCsv(ssid),
      rssi,
      frequency,
      quoteCsv(info.deviceModel),
      at,
      quoteCsv(info.surveyedBy),
      info.longitude,
      info.latitude,
    ].join(','),
  );
}

/** The batch that its rows tell of, or null; rows that are torn or lack a level are left out. */
export function batchFromCsvRows(text: string): ScanBatch | null {
  const scans = new Map<string, StoredReading[]>();
  let info: ScanBatchInfo | null = null;
  for (const line of text.split('\n')) {
    const fields = splitCsvLine(line);
    const [pointId, floorId, building, orientation, scanIndex, bssid, ssid, rssi] = fields;
    const [frequency, deviceModel, at, surveyedBy, longitude, latitude] = fields.slice(8);
    const numbers = [rssi, frequency, longitude, latitude].map(Number);
    if (!rssi?.trim() || !numbers.every(Number.isFinite) || !isOrientation(orientation)) continue;
    info ??= {
      pointId,
      floorId,
      building,
      orientation,
      deviceModel,
      surveyedBy,
      longitude: Number(longitude),
      latitude: Number(latitude),
    };
    const reading = {bssid, ssid, rssi: Number(rssi), frequency: Number(frequency), at};
    const scan = scans.get(scanIndex);
    if (scan) scan.push(reading);
    else scans.set(scanIndex, [reading]);
  }
  return info && {info, scans: [...scans.values()]};
}

const isOrientation = (text: string): text is Orientation =>
  ORIENTATIONS.some(orientation => orientation === text);

export function splitCsvLine(line: string): string[] {
  const fields = [''];
  let isQuoted = false;
  for (let i = 0; i < line.length; i++) {
    const character = line[i];
    if (character === '"' && isQuoted && line[i + 1] === '"') {
      fields[fields.length - 1] += '"';
      i++;
    } else if (character === '"') {
      isQuoted = !isQuoted;
    } else if (character === ',' && !isQuoted) {
      fields.push('');
    } else {
      fields[fields.length - 1] += character;
    }
  }
  return fields;
}
