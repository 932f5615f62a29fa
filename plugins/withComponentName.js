const {withMainActivity} = require('expo/config-plugins');
const changeGenerated = require('./changeGenerated');

const GENERATED = 'getMainComponentName(): String = "main"';

/**
 * Makes Android open the component that the app registers under this name.
 *
 * @type {import('expo/config-plugins').ConfigPlugin<string>}
 */
module.exports = (config, name) =>
  withMainActivity(config, activity =>
    changeGenerated(activity, GENERATED, GENERATED.replace('main', name)),
  );
