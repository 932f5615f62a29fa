import {applicationId} from 'expo-application';
import {Linking} from 'react-native';
import type {SystemSettings} from './systemSettings.types';

const ignore = () => {};

export const systemSettings: SystemSettings = {
  openAppSettings: () => {
    Linking.openSettings().catch(ignore);
  },
  openNotificationSettings: () => {
    Linking.sendIntent('android.settings.APP_NOTIFICATION_SETTINGS', [
      {key: 'android.provider.extra.APP_PACKAGE', value: applicationId ?? ''},
    ]).catch(() => systemSettings.openAppSettings());
  },
  openLocationSettings: () => {
    Linking.sendIntent('android.settings.LOCATION_SOURCE_SETTINGS').catch(ignore);
  },
  openWifiSettings: () => {
    Linking.sendIntent('android.settings.WIFI_SETTINGS').catch(ignore);
  },
};
