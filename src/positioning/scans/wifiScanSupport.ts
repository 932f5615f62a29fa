import {device} from '../../platform/system/device';
import {permissions} from '../../platform/system/permissions';
import type {Permission} from '../../platform/system/permissions.types';
import {showSystemAlert} from '../../platform/system/systemAlert';
import {systemSettings} from '../../platform/system/systemSettings';
import type {WifiReading} from './wifiScan';

/** Survey files and test readings carry the phone's model: phones hear differently well. */
export const DEVICE_MODEL = device.model;

const NEARBY_DEVICES_API_LEVEL = 33;
const SCAN_PERMISSIONS: Permission[] =
  device.apiLevel >= NEARBY_DEVICES_API_LEVEL
    ? ['precise-location', 'nearby-wifi-devices']
    : ['precise-location'];

export async function hasWifiScanPermissions(): Promise<boolean> {
  for (const permission of SCAN_PERMISSIONS) {
    if (!(await permissions.isGranted(permission))) return false;
  }
  return true;
}

/** Asks the user; where the system no longer asks, shows the way to its settings. */
export async function requestWifiScanPermissions(): Promise<boolean> {
  try {
    const answers = await permissions.request(SCAN_PERMISSIONS);
    if (answers.includes('blocked')) {
      showSystemAlert({
        title: 'Permission Blocked',
        message:
          'Location and nearby Wi-Fi access are turned off for Brookvane. Turn them on in Settings to see where you are on the map.',
        cancelText: 'Cancel',
        confirmText: 'Open Settings',
        onConfirm: () => systemSettings.openAppSettings(),
      });
    }
    return answers.every(answer => answer === 'granted');
  } catch {
    return false;
  }
}

export function newestOsTimestamp(readings: Pick<WifiReading, 'osTimestamp'>[]): number {
  return readings.reduce((newest, {osTimestamp}) => Math.max(newest, osTimestamp || 0), 0);
}

/** False when a throttled scanner hands its last list back. */
export function isFreshScan(
  readings: Pick<WifiReading, 'osTimestamp'>[],
  lastNewestOsTimestamp: number,
): boolean {
  const newest = newestOsTimestamp(readings);
  return newest === 0 || newest !== lastNewestOsTimestamp;
}
