const {withMainApplication} = require('expo/config-plugins');
const addBelow = require('./addBelow');

const LIVING_LINES = `
object LivingLines : okhttp3.Interceptor, com.facebook.react.modules.network.OkHttpClientFactory {
  fun use() {
    com.facebook.react.modules.network.OkHttpClientProvider.setOkHttpClientFactory(this)
    com.facebook.react.modules.network.NetworkingModule.setCustomClientBuilder { it.addInterceptor(this) }
  }

  override fun createNewNetworkModuleClient(): okhttp3.OkHttpClient =
    com.facebook.react.modules.network.OkHttpClientProvider.createClientBuilder()
      .readTimeout(60, java.util.concurrent.TimeUnit.SECONDS)
      .build()

  override fun intercept(chain: okhttp3.Interceptor.Chain): okhttp3.Response {
    val millis = (chain.call().timeout().timeoutNanos() / 1_000_000).toInt()
    return chain
      .withReadTimeout(maxOf(millis - 500, 0), java.util.concurrent.TimeUnit.MILLISECONDS)
      .proceed(chain.request())
  }
}
`;

/**
 * After a tunnel Android goes on using connections that are dead: pictures and files wait for them without end, and
 * requests fail one after the other. A connection is tested once its answer is late, but only if the wait for it ends
 * before the whole request does.
 */
module.exports = config =>
  withMainApplication(config, applicationConfig => {
    const {modResults} = applicationConfig;
    if (!modResults.contents.includes('LivingLines')) {
      const withUse = addBelow(modResults.contents, 'super.onCreate()', '\n    LivingLines.use()');
      modResults.contents = `${withUse}${LIVING_LINES}`;
    }
    return applicationConfig;
  });
