// biome-ignore lint/correctness/useReactNativePlatformComponents: the only phones are Android ones
import {PermissionsAndroid} from 'react-native';
import type {Permission, PermissionAnswer, Permissions} from './permissions.types';

const {PERMISSIONS, RESULTS} = PermissionsAndroid;

const SYSTEM_NAMES = {
  'precise-location': PERMISSIONS.ACCESS_FINE_LOCATION,
  'nearby-wifi-devices': PERMISSIONS.NEARBY_WIFI_DEVICES,
  notifications: PERMISSIONS.POST_NOTIFICATIONS,
} satisfies Record<Permission, string>;

const ANSWERS: Record<string, PermissionAnswer> = {
  [RESULTS.GRANTED]: 'granted',
  [RESULTS.DENIED]: 'denied',
  [RESULTS.NEVER_ASK_AGAIN]: 'blocked',
};

export const permissions: Permissions = {
  isGranted: permission => PermissionsAndroid.check(SYSTEM_NAMES[permission]),
  async request(asked) {
    const names = asked.map(permission => SYSTEM_NAMES[permission]);
    // Some releases of Android 12 ignore a request for the precise location alone.
    const isLocationAsked = names.includes(PERMISSIONS.ACCESS_FINE_LOCATION);
    const results = await PermissionsAndroid.requestMultiple(
      isLocationAsked ? [...names, PERMISSIONS.ACCESS_COARSE_LOCATION] : names,
    );
    return asked.map(permission => ANSWERS[results[SYSTEM_NAMES[permission]]]);
  },
};
