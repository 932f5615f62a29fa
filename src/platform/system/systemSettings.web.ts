import type {SystemSettings} from './systemSettings.types';
import {toast} from './toast';

// The browser says which page a phone would open; its settings are `phone` in the console.
export const systemSettings: SystemSettings = {
  openAppSettings: () => toast.long("A phone opens the app's settings here"),
  openNotificationSettings: () => toast.long("A phone opens the app's notification settings here"),
  openLocationSettings: () => toast.long('A phone opens its location settings here'),
  openWifiSettings: () => toast.long('A phone opens its Wi-Fi settings here'),
};
