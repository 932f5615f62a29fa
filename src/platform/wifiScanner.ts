import WifiManager from 'react-native-wifi-reborn';
import type {WifiScanner} from './wifiScanner.types';

export const wifiScanner: WifiScanner = {
  async rescan() {
    const entries: unknown = await WifiManager.reScanAndLoadWifiList();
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
