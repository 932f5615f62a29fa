import {z} from 'zod';
import {storage} from '../../base/stores';
import type {WifiReading} from './wifiScan';

const LAST_SCAN_KEY = 'cache.wifi.last_scan';
const CACHE_VERSION = 1;

/** One scan, as it is stored. */
export const readingsSchema: z.ZodType<WifiReading[]> = z.array(
  z.object({
    bssid: z.string(),
    rssi: z.number(),
    ssid: z.string(),
    frequency: z.number(),
    at: z.string(),
    osTimestamp: z.number(),
  }),
);

/** The last scan, whoever asked for it. */
export const CacheManager = {
  saveLastScan(readings: WifiReading[]): void {
    const record = {version: CACHE_VERSION, timestamp: Date.now(), data: readings};
    storage.keep(LAST_SCAN_KEY, JSON.stringify(record));
  },

  getLastScan(): WifiReading[] | null {
    const record = parsed(storage.getString(LAST_SCAN_KEY));
    if (!record) return null;
    if (record.version === CACHE_VERSION) return readingsSchema.safeParse(record.data).data ?? null;
    storage.remove(LAST_SCAN_KEY);
    return null;
  },
};

/** The last scan, for a component that is drawn again with each new one. */
export function useLastScan(): WifiReading[] {
  storage.useString(LAST_SCAN_KEY);
  return CacheManager.getLastScan() ?? [];
}

function parsed(text: string | undefined): {version?: unknown; data?: unknown} | null {
  try {
    return text ? JSON.parse(text) : null;
  } catch {
    return null;
  }
}
