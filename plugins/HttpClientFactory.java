package com.halvorn.tavrin.network;

import android.content.Context;
import com.facebook.react.modules.network.OkHttpClientFactory;
import com.facebook.react.modules.network.OkHttpClientProvider;
import java.io.File;
import java.io.IOException;
import java.net.ProtocolException;
import java.util.concurrent.Executors;
import java.util.concurrent.Future;
import java.util.concurrent.ScheduledExecutorService;
import java.util.concurrent.TimeUnit;
import okhttp3.Cache;
import okhttp3.Interceptor;
import okhttp3.OkHttpClient;
import okhttp3.Response;
import okhttp3.internal.connection.RealConnection;
import okhttp3.internal.http2.ConnectionShutdownException;
import okhttp3.internal.http2.ErrorCode;
import okhttp3.internal.http2.StreamResetException;

/** Makes the HTTP clients for the app's calls, downloads and pictures. */
public final class HttpClientFactory implements OkHttpClientFactory {
  /** Shorter than the app waits before it sends or asks anything a second time. */
  private static final int PATIENCE_SECONDS = 8;

  private static final int CACHE_BYTES = 10 * 1024 * 1024;

  private final ScheduledExecutorService timer = Executors.newSingleThreadScheduledExecutor();

  /** One for all clients, since two would spoil each other's files. */
  private final Cache cache;

  private HttpClientFactory(Context context) {
    cache = new Cache(new File(context.getCacheDir(), "http-cache"), CACHE_BYTES);
  }

  public static void install(Context context) {
    OkHttpClientProvider.setOkHttpClientFactory(new HttpClientFactory(context));
  }

  @Override
  public OkHttpClient createNewNetworkModuleClient() {
    return OkHttpClientProvider.createClientBuilder()
        .cache(cache)
        .addNetworkInterceptor(this::leaveSilence)
        .addNetworkInterceptor(HttpClientFactory::sendOnce)
        .build();
  }

  /**
   * With HTTP/2 all calls share one connection. If it has died without a word, as in a tunnel, they
   * would all wait in vain until the system notices. So while one waits for long, new ones take
   * another connection. Pings would also end connections that are only slow.
   */
  private Response leaveSilence(Interceptor.Chain chain) throws IOException {
    RealConnection connection = (RealConnection) chain.connection();
    Runnable spare =
        () -> {
          synchronized (connection) {
            connection.setNoNewExchanges(true);
          }
        };
    Future<?> doubt = timer.schedule(spare, PATIENCE_SECONDS, TimeUnit.SECONDS);
    try {
      return chain.proceed(chain.request());
    } finally {
      doubt.cancel(false);
    }
  }

  /**
   * If the line is cut after the service has heard a call, OkHttp would send it again, and an alert
   * would be made twice. The app itself knows what may be repeated.
   */
  private static Response sendOnce(Interceptor.Chain chain) throws IOException {
    try {
      return chain.proceed(chain.request());
    } catch (IOException failure) {
      boolean isUnheard =
          failure instanceof ConnectionShutdownException
              || (failure instanceof StreamResetException
                  && ((StreamResetException) failure).errorCode == ErrorCode.REFUSED_STREAM);
      if (isUnheard || chain.request().body() == null) throw failure;
      // After an error of this kind, OkHttp does not try again.
      ProtocolException end = new ProtocolException(failure.getMessage());
      end.initCause(failure);
      throw end;
    }
  }
}
