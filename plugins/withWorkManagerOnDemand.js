const {
  AndroidConfig,
  withAndroidManifest,
  withAppBuildGradle,
  withMainApplication,
} = require('expo/config-plugins');
const changeGenerated = require('./changeGenerated');

const CLASS = 'class MainApplication : Application(), ReactApplication';
const SETTINGS = `
  override val workManagerConfiguration: androidx.work.Configuration
    get() = androidx.work.Configuration.Builder().setInitializationExceptionHandler { }.build()
`;

/**
 * Android's library for background jobs opens its database at every start of the app, and ends the
 * app where the phone has no space left. With this it starts when a job is needed, and fails quietly.
 *
 * @type {import('expo/config-plugins').ConfigPlugin}
 */
module.exports = config => withSettings(withLibrary(withoutStarter(config)));

const withoutStarter = config =>
  withAndroidManifest(config, manifest => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(manifest.modResults);
    const name = 'androidx.startup.InitializationProvider';
    const others = (application.provider ?? []).filter(({$}) => $['android:name'] !== name);
    const starter = {
      'android:name': 'androidx.work.WorkManagerInitializer',
      'tools:node': 'remove',
    };
    const provider = {
      'android:name': name,
      // biome-ignore lint/suspicious/noTemplateCurlyInString: Gradle fills it in
      'android:authorities': '${applicationId}.androidx-startup',
      'tools:node': 'merge',
    };
    application.provider = [...others, {$: provider, 'meta-data': [{$: starter}]}];
    return manifest;
  });

/** The settings are written in the library's terms. */
const withLibrary = config =>
  withAppBuildGradle(config, gradle =>
    changeGenerated(
      gradle,
      '\ndependencies {\n',
      "\ndependencies {\n    implementation 'androidx.work:work-runtime:2.9.1'\n",
    ),
  );

const withSettings = config =>
  withMainApplication(config, application =>
    changeGenerated(
      application,
      `${CLASS} {\n`,
      `${CLASS}, androidx.work.Configuration.Provider {\n${SETTINGS}`,
    ),
  );
