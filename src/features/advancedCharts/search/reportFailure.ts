import { isCancel } from 'axios';

import { showMessage } from '@/features/charts/pageNotices';
import { t } from '@/i18n/t';

/** The lists of a chart search stay as they are when a load fails; the user is told. */
export function reportFailure(error?: unknown) {
  if (!isCancel(error)) showMessage(t('common.error.communicationMessage'));
}
