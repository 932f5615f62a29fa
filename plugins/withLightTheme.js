const {AndroidConfig, withAndroidStyles} = require('expo/config-plugins');

const {assignStylesValue} = AndroidConfig.Styles;

/**
 * The app has light screens only. Without this, a phone in dark mode types white on white. The
 * window starts in plain white, on which Android puts the app's icon by itself.
 *
 * @type {import('expo/config-plugins').ConfigPlugin}
 */
module.exports = config =>
  withAndroidStyles(config, styles => {
    const appTheme = styles.modResults.resources.style.find(({$}) => $.name === 'AppTheme');
    appTheme.$.parent = 'Theme.AppCompat.Light.NoActionBar';
    styles.modResults = assignStylesValue(styles.modResults, {
      add: true,
      parent: {name: 'Theme.App.SplashScreen', parent: 'AppTheme'},
      name: 'android:windowBackground',
      value: '@color/splashscreen_background',
    });
    return styles;
  });
