const {getDefaultConfig} = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// The schema library brings its messages in fifty languages. Nobody reads them here, and Metro would
// pack them all.
config.resolver.resolveRequest = (context, name, platform) =>
  name === '../locales/index.js' && /[\\/]zod[\\/]/.test(context.originModulePath)
    ? {type: 'empty'}
    : context.resolveRequest(context, name, platform);

// A module runs when it is first used, not when the app starts: the first screen needs neither the
// building's shapes nor the staff's tools.
config.transformer.getTransformOptions = async () => ({
  transform: {experimentalImportSupport: true, inlineRequires: true},
});

// Transformed code holds the settings' values, so other values must not find it in Metro's cache.
config.cacheVersion = JSON.stringify(
  Object.entries(process.env)
    .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
    .sort(),
);

module.exports = config;
