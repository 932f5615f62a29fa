const {withMainApplication} = require('expo/config-plugins');
const changeGenerated = require('./changeGenerated');

const START = '    loadReactNative(this)\n';
const LIMITS = `    with(com.facebook.react.modules.network.OkHttpClientProvider) {
      setOkHttpClientFactory {
        createClientBuilder(this@MainApplication)
          .connectTimeout(10, java.util.concurrent.TimeUnit.SECONDS)
          .readTimeout(2, java.util.concurrent.TimeUnit.MINUTES)
          .pingInterval(10, java.util.concurrent.TimeUnit.SECONDS)
          .build()
      }
    }
`;

/**
 * React Native lets Android's HTTP client wait without end, also on a connection of a network that
 * the phone has left. The app's own time limits stand still in the background, where an alert would
 * hang. With these, an attempt that leads nowhere ends, and the next one opens a new connection.
 *
 * Nothing in the app waits longer than two minutes for an answer.
 *
 * @type {import('expo/config-plugins').ConfigPlugin}
 */
module.exports = config =>
  withMainApplication(config, application => changeGenerated(application, START, LIMITS + START));
