import axios from 'axios';

import { AppConstants } from '@/constants/appConstants';
import { RefusedDownload } from '@/platform/files/RefusedDownload';

type Failure = {
  name?: unknown;
  message?: unknown;
  data?: unknown;
  request?: { responseText?: unknown };
};

/**
 * How a call has failed: the service refused it, it never reached the service, or the answer was
 * lost, so that the service may have done the work.
 */
export type CallEnd = 'refused' | 'unreachable' | 'lost';

/** The error of offline mode, for screens that do not even send a request. */
export const offlineError = { name: AppConstants.OFFLINE_MODE_ERROR };

/** A call failed because its token had expired, and a new one could not be obtained. */
export class TokenNotRenewedError extends Error {
  constructor() {
    super(AppConstants.NETWORK_ERROR);
  }
}

/** The platform's message on why a request got no answer, if there is one. */
export function getFailureText(failure: Failure): string {
  try {
    return String(failure.request?.responseText ?? '');
  } catch {
    // Requests for binary data throw when they are read as text.
    return '';
  }
}

/**
 * By the message of the HTTP client, which is all that a stored failure contains. Android reports a
 * lost connection instead, with this text.
 */
export const isTimeout = (failure: Failure): boolean =>
  /^timeout of \d+ms exceeded$/.test(String(failure.message)) ||
  getFailureText(failure) === 'timeout';

/**
 * Errors that are not failed calls also count as "refused": an answer of the wrong kind, a broken
 * certificate, a cancellation.
 */
export function getCallEnd(error: unknown): CallEnd {
  if (typeof error !== 'object' || error === null) return 'refused';

  const failure: Failure = error;
  const isUnsent =
    failure.name === AppConstants.OFFLINE_MODE_ERROR || error instanceof TokenNotRenewedError;
  if (isUnsent) return 'unreachable';

  const isCut =
    (failure.message || failure.data) === AppConstants.NETWORK_ERROR &&
    !getFailureText(failure).includes('Chain validation failed');
  return isCut || isTimeout(failure) ? 'lost' : 'refused';
}

/** An answer from the service lacks the record that was to be shown or changed. */
export class MissingRecordError extends Error {}

/** The status with which the service has refused a call or a download; zero without an answer. */
export function getStatus(error: unknown): number {
  if (error instanceof RefusedDownload) return error.status;
  return axios.isAxiosError(error) ? (error.response?.status ?? 0) : 0;
}

/** The service has no such record, for example because another device has deleted it. */
export const isNotFound = (error: unknown): boolean =>
  error instanceof MissingRecordError || getStatus(error) === 404;

/** Somebody's list is always there: that it is not found says nothing about what it holds. */
export const asFailedList = (failure: unknown): unknown =>
  isNotFound(failure) ? new Error('The list could not be read') : failure;

/** For the read of a single record. */
export function toAbsent(failure: unknown): undefined {
  if (!isNotFound(failure)) throw failure;
}

/** The request came too slowly, or one of too many. */
const UNHEARD = [408, 429];

/** The service had no time for the call, or was out of order, which says nothing about the call. */
export function isBusy(error: unknown): boolean {
  const status = getStatus(error);
  return status >= 500 || UNHEARD.includes(status);
}

/** The service has answered, and would answer another try in the same way. */
export const isRefusal = (error: unknown): boolean => getStatus(error) >= 400 && !isBusy(error);

/** Whether the call was not refused, so that it may succeed once the connection is back. */
export const isNoConnection = (error: unknown): boolean => getCallEnd(error) !== 'refused';

/**
 * Whether to tell the user that there is no connection. A service that is only slow is no reason to
 * go offline.
 */
export const isDisconnected = (error: unknown): boolean =>
  isNoConnection(error) && !isTimeout(error as Failure);
