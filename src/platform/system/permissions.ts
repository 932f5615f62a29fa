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
    const results = await PermissionsAndroid.requestMultiple(
      asked.map(permission => SYSTEM_NAMES[permission]),
    );
    return asked.map(permission => ANSWERS[results[SYSTEM_NAMES[permission]]]);
  },
};
