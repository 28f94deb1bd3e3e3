import axios, { type AxiosAdapter, AxiosError, type InternalAxiosRequestConfig } from 'axios';

import { AppConstants } from '@/constants/appConstants';
import { onNetworkReturn } from '@/services/onNetworkReturn';

import { isRepeatable } from './repeats';

/**
 * More calls make a slow service slower. So the second one comes late, and from each device at
 * another moment.
 */
const getPatience = () => 20_000 + Math.random() * 20_000;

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
 * After a tunnel or in a new cell, a call from before often stays without an answer although the
 * line is back. If it may be repeated, it is sent anew; otherwise it ends as lost.
 */
export const withoutSilence = (send: AxiosAdapter): AxiosAdapter =>
  function listen(config) {
    const attempts = new AbortController();
    const timeout = createTimeout(config);
    let patience: ReturnType<typeof setTimeout> | undefined;
    let withdraw = () => {};
    const stop = () => {
      clearTimeout(patience);
      timeout.end();
      withdraw();
      config.signal?.removeEventListener?.('abort', stop);
      attempts.abort();
    };
    config.signal?.addEventListener?.('abort', stop);

    const attempt = () =>
      send({
        ...config,
        timeout: 0,
        signal: attempts.signal,
        onDownloadProgress(event) {
          clearTimeout(patience);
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
        patience = setTimeout(() => {
          attempt().then(resolve, (error: AxiosError) => error.response && reject(error));
        }, getPatience());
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
