import WifiManager from 'react-native-wifi-reborn';
import {settledWithin} from '../settledWithin';
import type {WifiScanner} from './wifiScanner.types';

/** A scan takes a few seconds; some phones never report the end of one. */
const SCAN_LIMIT_MILLISECONDS = 15_000;
/** What the library writes in place of an empty name. */
const HIDDEN_NETWORK = '(hidden SSID)';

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
      ssid: SSID === HIDDEN_NETWORK ? '' : SSID,
      level,
      frequency,
      timestamp,
    }));
  },
  isWifiOn: () => WifiManager.isEnabled(),
};
