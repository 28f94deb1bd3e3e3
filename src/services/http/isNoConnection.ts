import { AppConstants } from '@/constants/appConstants';

type Failure = {
  name?: unknown;
  message?: unknown;
  data?: unknown;
  request?: { responseText?: unknown };
};

/** The error of offline mode, for screens that do not even send a request. */
export const offlineError = { name: AppConstants.OFFLINE_MODE_ERROR };

/** The platform's own words on why a request got no answer, where it gives any. */
export function getFailureText(failure: Failure): string {
  try {
    return String(failure.request?.responseText ?? '');
  } catch {
    // A request for binary data refuses to be read as text.
    return '';
  }
}

/** Whether the failure is a lost connection, or offline mode has refused the request. */
export function isNoConnection(error: unknown): boolean {
  if (typeof error !== 'object' || error === null) return false;

  const failure: Failure = error;
  if (failure.name === AppConstants.OFFLINE_MODE_ERROR) return true;

  return (
    (failure.message || failure.data) === AppConstants.NETWORK_ERROR &&
    !getFailureText(failure).includes('Chain validation failed')
  );
}
