import {permissions} from '../system/permissions';
import {simulatedPhone} from './simulatedPhone';
import type {WifiScanner} from './wifiScanner.types';

// Browsers can't hear access points, so the simulated world says what is in the air.
export const wifiScanner: WifiScanner = {
  async rescan() {
    if (!(await permissions.isGranted('precise-location'))) {
      throw refusal('locationPermissionMissing');
    }
    if (!simulatedPhone.isLocationOn) throw refusal('locationServicesOff');
    return simulatedPhone.isWifiOn ? simulatedPhone.world.scanWifi() : null;
  },
  isWifiOn: async () => simulatedPhone.isWifiOn,
};

const refusal = (code: string) => Object.assign(new Error(code), {code});
