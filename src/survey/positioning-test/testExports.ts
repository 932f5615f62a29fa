import {fileNamePart, quoteCsv, quoteFormula} from '../../base/csvFiles';
import {localDate} from '../../base/dates';
import {isBuildingFloor, levelOfFloorId} from '../../building/floorIds';
import type {Position} from '../../building/geometry';
import type {TestReading} from '../../positioning/radio-map/estimateReading';
import {WEAK_SIGNAL_CUTOFF_DBM} from '../../positioning/radio-map/radioOperations';
import {pointReadings} from '../../positioning/recordings/pointReadings';
import {getReferencePoints} from '../../positioning/recordings/referencePoints';
import {readBatches} from '../../positioning/recordings/surveyBatches';
import {ORIENTATIONS} from '../../positioning/recordings/surveyCsv';
import {SCANS_PER_ORIENTATION} from '../scanning/scanBatch';
import {toBuildingMetres} from './testMetrics';
import type {MeasuredReading} from './testReadingsStore';

export type ExportKind = 'readings' | 'raw-scans' | 'site-survey';

// The spreadsheet works out errors and totals itself, so that people can correct a cell. A formula
// names the cells of its own row; the first row is the header.

const READINGS_HEADER =
  'Point ID,True floor,Direction,Reading,True x (m),True y (m),Estimated x (m),Estimated y (m),Error (m),Error²,Estimated floor,Floor correct,Visible APs,Nearest AP (m),Configuration under test,Device model,Date,Recorded by,Notes';
const RAW_SCANS_HEADER =
  'point_id,true_floor,direction,reading,true_longitude,true_latitude,bssid,ssid,rssi,frequency,scanned_at,device_model';
const SITE_SURVEY_HEADER =
  'Point ID,Floor,x (m),y (m),Scans N,Scans E,Scans S,Scans W,Total samples,Complete (60),3+ APs above −85 dBm,Device model,Survey date,Surveyed by,Notes';
const FIRST_ROW = 2;
const GOOD_ACCESS_POINT_COUNT = 3;

export function* validationRunsCsv(readings: MeasuredReading[]): Generator<string> {
  yield `${READINGS_HEADER}\n`;
  for (const [i, reading] of readings.entries()) {
    const row = i + FIRST_ROW;
    yield csvLine([
      quoteCsv(reading.pointId),
      floorNumber(reading.trueFloorId),
      reading.direction,
      reading.readingNumber,
      ...metresCells(reading.trueAt),
      ...(reading.estimatedAt ? metresCells(reading.estimatedAt) : ['', '']),
      quoteFormula(
        `=IF(COUNT(E${row}:H${row})<4,"",SQRT((G${row}-E${row})^2+(H${row}-F${row})^2))`,
      ),
      quoteFormula(`=IF(I${row}="","",I${row}^2)`),
      reading.estimatedFloorId === null ? 'none' : floorNumber(reading.estimatedFloorId),
      quoteFormula(`=IF(OR(B${row}="",K${row}=""),"",IF(B${row}=K${row},"Yes","No"))`),
      reading.visibleApCount,
      '',
      quoteCsv(reading.configuration),
      quoteCsv(reading.deviceModel),
      localDate(reading.recordedAt),
      quoteCsv(reading.recordedBy),
      quoteCsv(reading.notes),
    ]);
  }
}

export function* rawScansCsv(readings: Iterable<TestReading>): Generator<string> {
  yield `${RAW_SCANS_HEADER}\n`;
  for (const {pointId, trueFloorId, direction, readingNumber, trueAt, ...rest} of readings) {
    const lines = rest.scan.map(({bssid, ssid, rssi, frequency, at}) =>
      csvLine([
        quoteCsv(pointId),
        floorNumber(trueFloorId),
        direction,
        readingNumber,
        ...trueAt,
        bssid,
        quoteCsv(ssid),
        rssi,
        frequency,
        at,
        quoteCsv(rest.deviceModel),
      ]),
    );
    // Each text is a write to the phone's storage, and a scan hears a hundred access points.
    yield lines.join('');
  }
}

/** The surveyed reference points of a floor. */
export function* siteSurveyCsv(floorId: string, deviceModel: string): Generator<string> {
  yield `${SITE_SURVEY_HEADER}\n`;
  let row = FIRST_ROW;
  for (const {pointId, coordinates} of getReferencePoints(floorId)) {
    const batches = readBatches(pointId);
    const scanTimes = batches.flatMap(({scans}) => scans.map(([{at}]) => at));
    const lastScanTime = scanTimes.sort().at(-1);
    if (lastScanTime === undefined) continue;
    const {accessPoints, surveyedBy} = pointReadings(batches);
    const good = accessPoints.filter(({meanRssi}) => meanRssi >= WEAK_SIGNAL_CUTOFF_DBM);
    yield csvLine([
      quoteCsv(pointId),
      floorNumber(floorId),
      ...metresCells(coordinates),
      ...ORIENTATIONS.map(direction =>
        batches.some(({info}) => info.orientation === direction) ? SCANS_PER_ORIENTATION : 0,
      ),
      quoteFormula(`=IF(COUNT(E${row}:H${row})=0,"",SUM(E${row}:H${row}))`),
      quoteFormula(`=IF(I${row}="","",IF(I${row}>=60,"Yes","No"))`),
      good.length >= GOOD_ACCESS_POINT_COUNT ? 'Yes' : 'No',
      quoteCsv(deviceModel),
      localDate(lastScanTime),
      quoteCsv(surveyedBy ?? 'unknown'),
      '',
    ]);
    row++;
  }
}

export const exportFileName = (floorId: string, model: string, date: Date, kind: ExportKind) =>
  `${floorId}_${fileNamePart(model)}_${localDate(date)}_${kind}.csv`;

/** The practice floor has no number. */
const floorNumber = (floorId: string) =>
  isBuildingFloor(floorId) ? levelOfFloorId(floorId) : floorId;

function metresCells(position: Position): string[] {
  const {x, y} = toBuildingMetres(position);
  return [x.toFixed(2), y.toFixed(2)];
}

const csvLine = (cells: (string | number)[]) => `${cells.join(',')}\n`;
