import axios, { type AxiosError, type AxiosResponse } from 'axios';

import { getCallEnd } from './callEnd';

declare module 'axios' {
  interface AxiosRequestConfig {
    /**
     * Whether the call does no harm when the service gets it twice, because it only reads, or sets
     * or removes a whole record. Unless given, only a GET does none.
     */
    isRepeatable?: boolean;
  }
}

/** Whether a call whose answer was lost is sent again. */
export const mayRepeat = (error: AxiosError): boolean =>
  getCallEnd(error) === 'lost' &&
  (error.config?.isRepeatable ?? error.config?.method?.toLowerCase() === 'get');

/**
 * What is to be removed and is not there has been removed: by the same call, whose answer was lost,
 * or on another device. The caller gets an answer without data.
 */
export function goneInterceptor(failure: unknown): AxiosResponse {
  const { config, response } = axios.isAxiosError(failure) ? failure : {};
  const isGone = response?.status === 404 && config?.method?.toLowerCase() === 'delete';
  if (!isGone || !config?.isRepeatable) throw failure;
  return { ...response, status: 204, data: undefined };
}
