import {jest} from '@jest/globals';
import {NativeModules} from 'react-native';

// The phone's side of the libraries, where they bring no stand-in that Jest finds by itself.

jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);
jest.mock('@react-native-community/netinfo', () => require('./network'));
jest.mock(
  'react-native/Libraries/NativeComponent/NativeComponentRegistry',
  () => require('./mapViews').viewRegistry,
);
jest.mock('react-native-nitro-modules', () => ({}));
jest.mock('expo-crypto', () => ({randomUUID: require('node:crypto').randomUUID}));
jest.mock('expo-keep-awake', () => require('./display'));
jest.mock('expo-location', () => require('./senses').location);
jest.mock('expo-notifications', () => require('./notifications'));
jest.mock('expo-secure-store', () => require('./secureStore'));
jest.mock('expo-sensors', () => require('./senses').sensors);

jest.mock('react-native/Libraries/PermissionsAndroid/NativePermissionsAndroid', () => ({
  __esModule: true,
  default: require('./permissions').nativePermissions,
}));

jest.mock('react-native/Libraries/Components/ToastAndroid/NativeToastAndroid', () => ({
  __esModule: true,
  default: {getConstants: () => ({}), show() {}},
}));

jest.mock('react-native-wifi-reborn', () => require('./senses').wifiManager);

Object.assign(NativeModules.RNMBXModule.EventTypes, {
  CameraChanged: 'CameraChanged',
  MapLoadingError: 'MapLoadingError',
});
