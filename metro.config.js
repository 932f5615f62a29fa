const {getDefaultConfig} = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// The schema library brings its messages in fifty languages. Nobody reads them here, and Metro would
// pack them all.
config.resolver.resolveRequest = (context, name, platform) =>
  name === '../locales/index.js' && /[\\/]zod[\\/]/.test(context.originModulePath)
    ? {type: 'empty'}
    : context.resolveRequest(context, name, platform);

module.exports = config;
