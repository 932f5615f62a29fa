const BRAND_YELLOW = '#FFC633';
const DARK = '#141414';
const INTER = 'node_modules/@expo-google-fonts/inter';

/**
 * The app as phones and browsers install it. README.md lists the settings of a build.
 *
 * Only debug builds may talk plain HTTP: Android allows it in their manifest alone.
 *
 * @returns {import('expo/config').ExpoConfig}
 */
module.exports = () => ({
  name: 'Brookvane',
  slug: 'brookvane',
  version: '1.0.0',
  orientation: 'portrait',
  scheme: 'brookvane',
  icon: './assets/icon.png',
  platforms: ['android', 'web'],
  android: {
    package: 'com.brookvane.mobile',
    // Phones take only a higher one for an update.
    versionCode: 1,
    adaptiveIcon: {foregroundImage: './assets/adaptive-icon.png', backgroundColor: DARK},
    googleServicesFile: process.env.GOOGLE_SERVICES_FILE,
    // A saved account without its session, or another phone's survey, is no good on a new phone.
    // Since Android 12 this only stops copies in the cloud; from phone to phone, the rules that
    // expo-secure-store adds leave the app's files behind.
    allowBackup: false,
    permissions: [
      'ACCESS_FINE_LOCATION',
      'ACCESS_WIFI_STATE',
      'CHANGE_WIFI_STATE',
      // Without it Android reports motion every 200 ms, too seldom to count steps.
      'HIGH_SAMPLING_RATE_SENSORS',
      'NEARBY_WIFI_DEVICES',
      'POST_NOTIFICATIONS',
      'VIBRATE',
    ],
    blockedPermissions: [
      'android.permission.ACTIVITY_RECOGNITION',
      'android.permission.RECORD_AUDIO',
      'android.permission.SYSTEM_ALERT_WINDOW',
      'android.permission.READ_EXTERNAL_STORAGE',
      'android.permission.WRITE_EXTERNAL_STORAGE',
    ],
  },
  web: {bundler: 'metro', output: 'single', favicon: './assets/favicon.png'},
  plugins: [
    ['./plugins/withComponentName', 'BrookvaneMobile'],
    './plugins/withLightTheme',
    './plugins/withWorkManagerOnDemand',
    './plugins/withConnectionLimits',
    '@rnmapbox/maps',
    'react-native-wifi-reborn',
    'expo-location',
    'expo-sensors',
    'expo-secure-store',
    [
      'expo-notifications',
      {icon: './assets/notification-icon.png', color: BRAND_YELLOW, defaultChannel: 'alerts'},
    ],
    [
      'expo-font',
      {
        android: {
          fonts: [
            {
              fontFamily: 'Inter',
              fontDefinitions: [
                {path: `${INTER}/400Regular/Inter_400Regular.ttf`, weight: 400},
                {path: `${INTER}/600SemiBold/Inter_600SemiBold.ttf`, weight: 600},
                {path: `${INTER}/700Bold/Inter_700Bold.ttf`, weight: 700},
              ],
            },
          ],
        },
      },
    ],
  ],
});
