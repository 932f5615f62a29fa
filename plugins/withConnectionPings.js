const {withMainApplication} = require('expo/config-plugins');
const changeGenerated = require('./changeGenerated');

const START = '    loadReactNative(this)\n';
const PINGS = `    with(com.facebook.react.modules.network.OkHttpClientProvider) {
      setOkHttpClientFactory {
        createClientBuilder(this@MainApplication)
          .pingInterval(10, java.util.concurrent.TimeUnit.SECONDS)
          .build()
      }
    }
`;

/**
 * Android's HTTP client goes on using a connection of a network that the phone has left, and an
 * alert would hang in it, attempt after attempt, for many minutes. A connection that doesn't answer
 * a ping is closed, so the next attempt opens a new one.
 *
 * @type {import('expo/config-plugins').ConfigPlugin}
 */
module.exports = config =>
  withMainApplication(config, application => changeGenerated(application, START, PINGS + START));
