import axios, {
  type AxiosAdapter,
  AxiosError,
  AxiosHeaders,
  type InternalAxiosRequestConfig,
} from 'axios';

import { AppConstants } from '@/constants/appConstants';
import { onNetworkReturn } from '@/services/onNetworkReturn';

import { isGone, isRepeatable } from './repeats';
import { waitForAnswer } from './waitForAnswer';

/** The time-out of a call is for its silence: an answer that arrives slowly may take longer. */
function createTimeout(config: InternalAxiosRequestConfig) {
  const { timeout } = config;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let fail = () => {};
  const end = () => clearTimeout(timer);
  const begin = () => {
    end();
    if (timeout) timer = setTimeout(fail, timeout);
  };
  const failure = new Promise<never>((_resolve, reject) => {
    const message = `timeout of ${timeout}ms exceeded`;
    fail = () => reject(new AxiosError(message, AxiosError.ECONNABORTED, config));
  });
  return { begin, end, failure };
}

/**
 * The cache of a browser would hold back an equal GET as long as the first one has no answer. Other
 * sites get no token, and may refuse a call with such a header.
 */
const pastCache = ({ headers, method }: InternalAxiosRequestConfig) =>
  /^get$/i.test(method ?? '') && AxiosHeaders.from(headers).has('Authorization')
    ? AxiosHeaders.concat(headers, { 'Cache-Control': 'no-cache' })
    : headers;

/**
 * After a tunnel or in a new cell, a call from before often stays without an answer although the
 * line is back. If it may be repeated, it is sent anew; otherwise it ends as lost.
 */
export const withoutSilence = (send: AxiosAdapter): AxiosAdapter =>
  function listen(config) {
    const attempts = new AbortController();
    const timeout = createTimeout(config);
    let endWait = () => {};
    let withdraw = () => {};
    const stop = () => {
      endWait();
      timeout.end();
      withdraw();
      config.signal?.removeEventListener?.('abort', stop);
      attempts.abort();
    };
    config.signal?.addEventListener?.('abort', stop);

    const attempt = (headers = config.headers) =>
      send({
        ...config,
        headers,
        timeout: 0,
        signal: attempts.signal,
        onDownloadProgress(event) {
          endWait();
          timeout.begin();
          config.onDownloadProgress?.(event);
        },
      }).catch((error: unknown) => {
        // A repeat begins with what the caller has asked for.
        if (axios.isAxiosError(error)) error.config = config;
        throw error;
      });

    const answer = new Promise<Awaited<ReturnType<AxiosAdapter>>>((resolve, reject) => {
      if (isRepeatable(config)) {
        endWait = waitForAnswer(config, (isLast) => {
          attempt(pastCache(config)).then(resolve, (error: AxiosError) => {
            if ((isLast && error.response) || isGone(error)) reject(error);
          });
        });
      }
      withdraw = onNetworkReturn(() => {
        stop();
        if (isRepeatable(config)) resolve(listen(config));
        else reject(new AxiosError(AppConstants.NETWORK_ERROR, AxiosError.ERR_NETWORK, config));
      });
      attempt().then(resolve, reject);
    });
    timeout.begin();
    return Promise.race([answer, timeout.failure]).finally(stop);
  };
