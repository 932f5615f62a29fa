/** @returns {import('expo/config').ExpoConfig} */
module.exports = () => ({
  name: 'Brookvane',
  slug: 'brookvane',
  version: '1.0.0',
  orientation: 'portrait',
  userInterfaceStyle: 'light',
  scheme: 'brookvane',
  platforms: ['android', 'web'],
  android: {package: 'com.brookvane.mobile'},
  web: {bundler: 'metro', output: 'single'},
});
