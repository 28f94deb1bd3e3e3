import { changeRecord } from '@/services/http/changeRecord';
import { mergeChanges } from '@/utils/mergeChanges';

import { getStoredForm, getUpdateInput } from './alertInputs';
import { getContentTypeUpdatedResult } from './alertRecord';
import { alertsApi } from './service';
import type { AlertUpdate } from './slice';
import type { Alert } from './types';

/** Saves what was changed in the sheet of an alert. Returns the alert as it is then. */
export async function changeAlert(
  update: AlertUpdate,
  userPreferenceLanguage: string,
): Promise<Alert> {
  const { id, opened, edited } = update;
  const { alert } = await changeRecord({
    async read() {
      const latest = getContentTypeUpdatedResult(await alertsApi.getAlerts());
      const found = latest.find(({ Id }) => Id === id);
      return found && { alert: found, form: getStoredForm(found) };
    },
    change: (latest) => ({ ...latest, form: mergeChanges(opened, edited, latest.form) }),
    async write({ alert: latest, form }) {
      const input = { ...getUpdateInput(latest, form, update), userPreferenceLanguage };
      return { alert: await alertsApi.updateAlert(id, input), form };
    },
  });
  return alert;
}
