import { t } from '@/i18n/t';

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

/** Says that the session has ended, whatever has gone wrong. */
export const withExpiryNotice = (failure: unknown) =>
  withNotice(failure, { title: '', message: t('common.error.sessionExpireMessage') });
