import { changeRecord } from '@/services/http/changeRecord';
import { mergeChanges } from '@/utils/mergeChanges';

import { getStoredForm, getUpdateInput } from './alertInputs';
import { getContentTypeUpdatedResult } from './alertRecord';
import { alertsApi } from './service';
import type { AlertUpdate } from './slice';
import type { Alert, AlertForm } from './types';

/**
 * Each device may have switched off the ways of delivery that the other has kept. An alert without
 * any would look active and reach nobody.
 */
function mergeForms({ opened, edited }: AlertUpdate, latest: AlertForm): AlertForm {
  const merged = mergeChanges(opened, edited, latest);
  const isDelivered = Object.values(merged.deliveryMethods ?? {}).includes(true);
  return isDelivered ? merged : { ...merged, deliveryMethods: edited.deliveryMethods };
}

/** Saves what was changed in the sheet of an alert. Returns the alert as it is then. */
export async function changeAlert(
  update: AlertUpdate,
  userPreferenceLanguage: string,
): Promise<Alert> {
  const { id } = update;
  const { alert } = await changeRecord({
    id: String(id),
    async read() {
      const latest = getContentTypeUpdatedResult(await alertsApi.getAlerts());
      const found = latest.find(({ Id }) => Id === id);
      return found && { alert: found, form: getStoredForm(found) };
    },
    change: (latest) => ({ ...latest, form: mergeForms(update, latest.form) }),
    async write({ alert: latest, form }) {
      const input = { ...getUpdateInput(latest, form, update), userPreferenceLanguage };
      return { alert: await alertsApi.updateAlert(id, input), form };
    },
  });
  return alert;
}
