import axios, { AxiosHeaders } from 'axios';

import { getFailureText } from './callEnd';

/**
 * The last interceptor of both clients. Failures are kept in the store, shown and passed on, so
 * tokens, passwords and client credentials are removed from them here.
 */
export function concealRequestInterceptor(failure: unknown): never {
  if (axios.isAxiosError(failure)) {
    const { url, method, metadata } = failure.config ?? {};
    const config = { url, method, metadata, headers: new AxiosHeaders() };

    failure.config = config;
    if (failure.response) {
      failure.response = { ...failure.response, config, request: undefined };
      failure.request = undefined;
    } else {
      failure.request = { responseText: getFailureText(failure) };
    }
    failure.event = undefined;
  }
  throw failure;
}
