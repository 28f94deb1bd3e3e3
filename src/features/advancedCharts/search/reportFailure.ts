import { isCancel } from 'axios';

import { showMessage } from '@/features/charts/pageNotices';
import { t } from '@/i18n/t';

/** When a load fails, the lists of a chart search stay as they are, and the user sees a notice. */
export function reportFailure(error?: unknown) {
  if (!isCancel(error)) showMessage(t('common.error.communicationMessage'));
}
