const {withMainApplication} = require('expo/config-plugins');
const insertAfter = require('./insertAfter');

const IMPORTS = `
import com.facebook.react.modules.network.OkHttpClientFactory
import com.facebook.react.modules.network.OkHttpClientProvider
import java.net.SocketTimeoutException
import java.util.concurrent.TimeUnit
import okhttp3.Interceptor
import okhttp3.OkHttpClient
import okhttp3.Response`;
const USE = `
    OkHttpClientProvider.setOkHttpClientFactory(TimeoutClientFactory)`;
const CLIENT_FACTORY = `
object TimeoutClientFactory : OkHttpClientFactory, Interceptor {
  override fun createNewNetworkModuleClient(): OkHttpClient =
    OkHttpClientProvider.createClientBuilder()
      // The app cancels uploads after 30 seconds.
      .readTimeout(29, TimeUnit.SECONDS)
      .writeTimeout(29, TimeUnit.SECONDS)
      .addInterceptor(this)
      .build()

  override fun intercept(chain: Interceptor.Chain): Response {
    val millis = (chain.call().timeout().timeoutNanos() / 1_000_000).toInt() - 500
    val limited =
      if (millis > 0) {
        chain
          .withReadTimeout(millis, TimeUnit.MILLISECONDS)
          .withWriteTimeout(millis, TimeUnit.MILLISECONDS)
      } else {
        chain
      }
    try {
      return limited.proceed(chain.request())
    } catch (error: SocketTimeoutException) {
      // Wait while the client tests the connection, which takes a second. Otherwise, the next
      // request would use the same dead connection.
      Thread.sleep(1000)
      throw error
    }
  }
}
`;

/**
 * When a phone comes back online, for example after a tunnel, Android keeps using dead connections.
 * Images and files never load, and requests fail one after the other. Android's HTTP client tests a
 * connection only after a read or write timeout, so that timeout must be shorter than the one of
 * the whole request. For uploads it is 29 seconds, because the app cancels them after 30 seconds
 * without progress.
 */
module.exports = config =>
  withMainApplication(config, applicationConfig => {
    const {modResults} = applicationConfig;
    if (!modResults.contents.includes('TimeoutClientFactory')) {
      const withImports = insertAfter(
        modResults.contents,
        'import android.content.res.Configuration',
        IMPORTS,
      );
      const withUse = insertAfter(withImports, 'super.onCreate()', USE);
      modResults.contents = `${withUse}${CLIENT_FACTORY}`;
    }
    return applicationConfig;
  });
