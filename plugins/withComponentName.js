const {withMainActivity} = require('expo/config-plugins');

const GENERATED = 'getMainComponentName(): String = "main"';

/**
 * Makes Android open the component that the app registers under this name.
 *
 * @type {import('expo/config-plugins').ConfigPlugin<string>}
 */
module.exports = (config, name) =>
  withMainActivity(config, activity => {
    const {contents} = activity.modResults;
    if (!contents.includes(GENERATED)) {
      throw new Error(`MainActivity no longer contains "${GENERATED}".`);
    }
    activity.modResults.contents = contents.replace(GENERATED, GENERATED.replace('main', name));
    return activity;
  });
