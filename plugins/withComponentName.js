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
    const named = GENERATED.replace('main', name);
    // The project may have been generated before.
    if (contents.includes(named)) return activity;
    if (!contents.includes(GENERATED)) {
      throw new Error(`MainActivity no longer contains "${GENERATED}".`);
    }
    activity.modResults.contents = contents.replace(GENERATED, named);
    return activity;
  });
