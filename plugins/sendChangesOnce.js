const { withMainApplication } = require('expo/config-plugins');

/**
 * Android's HTTP client silently repeats a request if the connection breaks before the response. The service
 * may already have processed it, and a sale would be booked twice. Requests with a one-shot body are never
 * repeated after they were sent, but can still use another route before.
 *
 * The client only notices that the service has closed an idle connection when it sends something, and a
 * change would then fail. So each change gets a new connection, at the cost of a handshake. Connections in
 * use aren't affected.
 */
module.exports = (config) =>
  withMainApplication(config, ({ modResults, ...rest }) => {
    const anchor = '    super.onCreate()\n';
    if (!modResults.contents.includes(anchor)) throw new Error('MainApplication has no onCreate to add to');
    const contents = modResults.contents.replace(anchor, anchor + CLIENT) + BODY;
    return { ...rest, modResults: { ...modResults, contents } };
  });

const CLIENT = `    com.facebook.react.modules.network.OkHttpClientProvider.setOkHttpClientFactory {
      val pool = okhttp3.ConnectionPool()
      com.facebook.react.modules.network.OkHttpClientProvider.createClientBuilder(this)
        .connectionPool(pool)
        .addInterceptor { chain ->
          val request = chain.request()
          if (request.method == "GET" || request.method == "HEAD") {
            chain.proceed(request)
          } else {
            pool.evictAll()
            chain.proceed(sentOnce(request))
          }
        }
        .build()
    }
`;

const BODY = `
private fun sentOnce(request: okhttp3.Request): okhttp3.Request {
  val once = request.newBuilder().method(request.method, SentOnce(request.body))
  // Without a body there is no content type: some services reject an empty body declared as JSON.
  return (if (request.body == null) once.removeHeader("Content-Type") else once).build()
}

/** A body that can only be sent once. A DELETE has none and would be repeated, so it gets an empty one. */
private class SentOnce(private val body: okhttp3.RequestBody?) : okhttp3.RequestBody() {
  override fun contentType() = body?.contentType()
  override fun contentLength() = body?.contentLength() ?: 0L
  override fun writeTo(sink: okio.BufferedSink) {
    body?.writeTo(sink)
  }
  override fun isOneShot() = true
}
`;
