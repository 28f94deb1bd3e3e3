import { t } from '@/i18n/t';

import { getCallEnd } from './callEnd';
import type { ErrorNotification, RequestMetadata } from './requestMetadata';

/** Sets what the user is told about a failure, which may have no request configuration. */
export function withNotice(failure: unknown, errorNotification: ErrorNotification | undefined) {
  const error: Error & { config?: { metadata?: RequestMetadata } } =
    failure instanceof Error ? failure : new Error(String(failure));
  error.config = {
    ...error.config,
    metadata: { ...error.config?.metadata, errorNotification },
  };
  return error;
}

export const getSaveNotice = () => ({ title: '', message: t('chartPage.saveFailed') });

/**
 * The error of a save. Unless it has a notice of its own, the usual one would speak of loading, also
 * because a save begins with a read.
 */
export function asFailedSave(failure: unknown): unknown {
  const { config }: { config?: { metadata?: RequestMetadata } } = Object(failure);
  const isTold = Boolean(config?.metadata?.errorNotification);
  // Offline mode is known by the error's name, and says nothing.
  return isTold || getCallEnd(failure) === 'unreachable'
    ? failure
    : withNotice(failure, getSaveNotice());
}

export function failToSave(failure: unknown): never {
  throw asFailedSave(failure);
}

/** Says that the session has ended, whatever has gone wrong. */
export const withExpiryNotice = (failure: unknown) =>
  withNotice(failure, { title: '', message: t('common.error.sessionExpireMessage') });
