import {jest} from '@jest/globals';

// The phone's side of the libraries, where they bring no stand-in that Jest finds by itself.

jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);
jest.mock('@react-native-community/netinfo', () =>
  require('@react-native-community/netinfo/jest/netinfo-mock.js'),
);
jest.mock('react-native-nitro-modules', () => ({}));

jest.mock('expo-notifications', () => ({
  AndroidImportance: {MAX: 7},
  getPermissionsAsync: async () => ({granted: false}),
  getLastNotificationResponse: () => null,
  clearLastNotificationResponse() {},
  unregisterForNotificationsAsync: async () => {},
}));

jest.mock('expo-sensors', () => {
  const sensor = {setUpdateInterval() {}, addListener: () => ({remove() {}})};
  return {Accelerometer: sensor, DeviceMotion: sensor, Magnetometer: sensor};
});

jest.mock('expo-crypto', () => ({randomUUID: require('node:crypto').randomUUID}));

jest.mock('react-native/Libraries/PermissionsAndroid/NativePermissionsAndroid', () => ({
  __esModule: true,
  default: {
    checkPermission: async () => false,
    requestMultiplePermissions: async (names: string[]) =>
      Object.fromEntries(names.map(name => [name, 'granted'])),
  },
}));

jest.mock('react-native/Libraries/Components/ToastAndroid/NativeToastAndroid', () => ({
  __esModule: true,
  default: {getConstants: () => ({}), show() {}},
}));
