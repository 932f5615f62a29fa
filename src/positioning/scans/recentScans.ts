import type {WifiReading} from './wifiScan';

export const RECENT_SCAN_COUNT = 3;

export function addRecentScan(recent: WifiReading[][], scan: WifiReading[]): WifiReading[][] {
  return [...recent, scan].slice(-RECENT_SCAN_COUNT);
}

/** The scans to average with the newest: an average over two floors belongs to neither. */
export function withNewestScan(
  recent: WifiReading[][],
  newest: WifiReading[],
  floorOf: (scan: WifiReading[]) => string | null,
): WifiReading[][] {
  const scans = addRecentScan(recent, newest);
  return floorOf(newest) === floorOf(averageRecentScans(scans)) ? scans : [newest];
}

/** One reading per access point, at its mean level over the scans that heard it. */
export function averageRecentScans(recent: WifiReading[][]): WifiReading[] {
  const heard = new Map<string, {latest: WifiReading; sum: number; count: number}>();
  for (const reading of recent.flat()) {
    const {sum, count} = heard.get(reading.bssid) ?? {sum: 0, count: 0};
    heard.set(reading.bssid, {latest: reading, sum: sum + reading.rssi, count: count + 1});
  }
  return [...heard.values()].map(({latest, sum, count}) => ({...latest, rssi: sum / count}));
}
