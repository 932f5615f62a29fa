import type {Position} from '../src/building/geometry';
import {splitCsvLine} from '../src/positioning/recordings/surveyCsv';

export type RecordedScan = {
  pointId: string;
  floorId: string;
  at: Position;
  readings: {bssid: string; ssid: string; rssi: number; at: string}[];
};

/** Reads the session of a survey as well as the raw scans of a positioning test. */
export function readRecordedScans(text: string): RecordedScan[] {
  const [header, ...lines] = text.split(/\r?\n/).filter(line => line !== '');
  const names = header.split(',');
  const scans = new Map<string, RecordedScan>();
  for (const line of lines) {
    const fields = splitCsvLine(line);
    const read = (...aliases: string[]) => fields[names.findIndex(name => aliases.includes(name))];
    const pointId = read('point_id');
    const scan = [pointId, read('orientation', 'direction'), read('scan_index', 'reading')].join();
    const rssi = Number.parseFloat(read('rssi'));
    if (Number.isNaN(rssi)) continue;
    if (!scans.has(scan)) {
      const floor = read('floor_id', 'true_floor');
      scans.set(scan, {
        pointId,
        floorId: /^\d+$/.test(floor) ? `ORV-${floor}` : floor,
        at: [
          Number(read('longitude', 'true_longitude')),
          Number(read('latitude', 'true_latitude')),
        ],
        readings: [],
      });
    }
    const reading = {bssid: read('bssid'), ssid: read('ssid'), rssi, at: read('scanned_at')};
    scans.get(scan)?.readings.push(reading);
  }
  return [...scans.values()];
}
