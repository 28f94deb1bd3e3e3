import axios, { type AxiosError, type AxiosRequestConfig, type AxiosResponse } from 'axios';

import { getCallEnd, isDisconnected } from './callEnd';

declare module 'axios' {
  interface AxiosRequestConfig {
    /**
     * Whether the service may get the call twice. By default true for GET and DELETE; a POST says so
     * if it only reads. Another write may not: a second device may have written meanwhile.
     */
    isRepeatable?: boolean;
  }
}

export const isRepeatable = ({ isRepeatable: isAllowed, method }: AxiosRequestConfig): boolean =>
  isAllowed ?? /^(get|delete)$/i.test(method ?? '');

/**
 * Whether a call whose answer was lost is sent again. After a time-out, its caller has waited long
 * enough.
 */
export const mayRepeat = (error: AxiosError): boolean =>
  getCallEnd(error) === 'lost' && isDisconnected(error) && isRepeatable(error.config ?? {});

/** The record to be removed does not exist. */
export const isGone = ({ config, response }: AxiosError): boolean =>
  response?.status === 404 && config?.method?.toLowerCase() === 'delete';

/**
 * That counts as success: the same call has removed it but its answer was lost, or another device
 * has. The caller gets an answer without data.
 */
export function goneInterceptor(failure: unknown): AxiosResponse {
  if (!axios.isAxiosError(failure) || !failure.response || !isGone(failure)) throw failure;
  return { ...failure.response, status: 204, data: undefined };
}
