const { withMainApplication } = require('expo/config-plugins');

/**
 * Android's HTTP client silently repeats a request whose connection broke before the answer came. The service may have
 * carried it out by then: a sale would be booked twice. A body that can be sent only once is never repeated, while
 * everything that hasn't left the phone yet still finds another way.
 */
module.exports = (config) =>
  withMainApplication(config, ({ modResults, ...rest }) => {
    const anchor = '    super.onCreate()\n';
    if (!modResults.contents.includes(anchor)) throw new Error('MainApplication has no onCreate to add to');
    const contents = modResults.contents.replace(anchor, anchor + CLIENT) + BODY;
    return { ...rest, modResults: { ...modResults, contents } };
  });

const CLIENT = `    com.facebook.react.modules.network.OkHttpClientProvider.setOkHttpClientFactory {
      com.facebook.react.modules.network.OkHttpClientProvider.createClientBuilder(this)
        .addInterceptor { chain ->
          val request = chain.request()
          val body = request.body?.let { SentOnce(it) }
          chain.proceed(request.newBuilder().method(request.method, body).build())
        }
        .build()
    }
`;

const BODY = `
private class SentOnce(private val body: okhttp3.RequestBody) : okhttp3.RequestBody() {
  override fun contentType() = body.contentType()
  override fun contentLength() = body.contentLength()
  override fun writeTo(sink: okio.BufferedSink) = body.writeTo(sink)
  override fun isOneShot() = true
}
`;
