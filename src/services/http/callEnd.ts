import { AppConstants } from '@/constants/appConstants';

type Failure = {
  name?: unknown;
  message?: unknown;
  data?: unknown;
  request?: { responseText?: unknown };
};

/**
 * How a call without a good answer has ended: the service said no, it never heard of the call, or
 * its answer was lost, so that perhaps the work is done.
 */
export type CallEnd = 'refused' | 'unreachable' | 'lost';

/** The error of offline mode, for screens that do not even send a request. */
export const offlineError = { name: AppConstants.OFFLINE_MODE_ERROR };

/** A call that was not let in, because its token had run out and no new one could be had. */
export class TokenNotRenewedError extends Error {
  constructor() {
    super(AppConstants.NETWORK_ERROR);
  }
}

/** The platform's own words on why a request got no answer, where it gives any. */
export function getFailureText(failure: Failure): string {
  try {
    return String(failure.request?.responseText ?? '');
  } catch {
    // A request for binary data refuses to be read as text.
    return '';
  }
}

/**
 * Says "refused" also of what is no failed call: an answer of the wrong kind, a broken certificate,
 * a cancellation.
 */
export function getCallEnd(error: unknown): CallEnd {
  if (typeof error !== 'object' || error === null) return 'refused';

  const failure: Failure = error;
  const isUnsent =
    failure.name === AppConstants.OFFLINE_MODE_ERROR || error instanceof TokenNotRenewedError;
  if (isUnsent) return 'unreachable';

  const text = failure.message || failure.data;
  const isLost =
    (text === AppConstants.NETWORK_ERROR &&
      !getFailureText(failure).includes('Chain validation failed')) ||
    // The words of the HTTP client; a failure that was stored has kept nothing else.
    /^timeout of \d+ms exceeded$/.test(String(text));
  return isLost ? 'lost' : 'refused';
}

/** Whether the service has not said no: the call may still be answered when the line is back. */
export const isNoConnection = (error: unknown): boolean => getCallEnd(error) !== 'refused';
