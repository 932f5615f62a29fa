import WifiManager from 'react-native-wifi-reborn';
import {settledWithin} from '../settledWithin';
import type {WifiScanner} from './wifiScanner.types';

/** A scan takes a few seconds; some phones never report the end of one. */
const SCAN_LIMIT_MILLISECONDS = 15_000;

export const wifiScanner: WifiScanner = {
  async rescan() {
    const entries = await settledWithin<unknown>(
      SCAN_LIMIT_MILLISECONDS,
      WifiManager.reScanAndLoadWifiList(),
      null,
    );
    // A system that rations scans answers with a sentence in place of a list.
    if (!Array.isArray(entries)) return null;
    return entries.map(({BSSID, SSID, level, frequency, timestamp}) => ({
      bssid: BSSID,
      ssid: SSID,
      level,
      frequency,
      timestamp,
    }));
  },
  isWifiOn: () => WifiManager.isEnabled(),
};
