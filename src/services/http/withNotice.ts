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

/** Fails as the save has. If that got no answer, the usual notice would speak of loading. */
export function failToSave(failure: unknown): never {
  const notice = { title: '', message: t('chartPage.saveFailed') };
  throw getCallEnd(failure) === 'lost' ? withNotice(failure, notice) : failure;
}

/** Says that the session has ended, whatever has gone wrong. */
export const withExpiryNotice = (failure: unknown) =>
  withNotice(failure, { title: '', message: t('common.error.sessionExpireMessage') });
