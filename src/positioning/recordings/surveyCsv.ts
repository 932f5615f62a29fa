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
export type SurveyRow = StoredReading & {
  orientation: string;
  scanIndex: string;
  surveyedBy: string;
};

export const SURVEY_CSV_HEADER =
  'point_id,floor_id,building,orientation,scan_index,bssid,ssid,rssi,frequency,device_model,scanned_at,surveyed_by,longitude,latitude';

/** One row a reading. */
export function scanToCsvRows(
  readings: WifiReading[],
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
      quoted(ssid),
      rssi,
      frequency,
      quoted(info.deviceModel),
      at,
      quoted(info.surveyedBy),
      info.longitude,
      info.latitude,
    ].join(','),
  );
}

/** The readings of a batch's text; a row without a level says nothing and is left out. */
export function readSurveyRows(text: string): SurveyRow[] {
  return text
    .split('\n')
    .filter(line => line !== '')
    .map(splitCsvLine)
    .filter(([, , , , , , , rssi]) => rssi?.trim() && Number.isFinite(Number(rssi)))
    .map(([, , , orientation, scanIndex, bssid, ssid, rssi, frequency, , at, surveyedBy]) => ({
      orientation,
      scanIndex,
      bssid,
      ssid,
      rssi: Number(rssi),
      frequency: Number(frequency),
      at,
      surveyedBy,
    }));
}

/**
 * Survey rows for a spreadsheet. It would run a network's name that begins like a formula, and
 * anybody may name a network; an apostrophe makes it text.
 */
export const withoutFormulas = (rows: string) => rows.replace(/(,")(?=[=+@-])/g, "$1'");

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

// Anybody may name a network; a line break in a name would tear its row apart.
const quoted = (text: string) =>
  `"${text.replace(/\r\n|[\r\n\u2028\u2029]/g, ' ').replaceAll('"', '""')}"`;
