import { changeRecord } from '@/services/http/changeRecord';
import { forSave } from '@/services/http/timeToWrite';
import { mergeChanges } from '@/utils/mergeChanges';

import { getStoredForm, getUpdateInput } from './alertInputs';
import { getContentTypeUpdatedResult } from './alertRecord';
import { alertsApi } from './service';
import type { AlertUpdate } from './slice';
import type { Alert, AlertForm, AlertId } from './types';

/** The alert as the service has it now. */
const readAlert = async (id: AlertId) =>
  getContentTypeUpdatedResult(await alertsApi.getAlerts(forSave)).find(({ Id }) => Id === id);

/** Pauses or resumes an alert. */
export const patchAlert = (id: AlertId, data: Partial<Alert>, shown?: Alert): Promise<Alert> =>
  changeRecord<Alert>({
    id: String(id),
    shown,
    read: () => readAlert(id),
    change: (latest) => ({ ...latest, ...data }),
    write: () => alertsApi.patchAlertData(id, data),
  });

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
      const found = await readAlert(id);
      return found && { alert: found, form: getStoredForm(found) };
    },
    change: (latest) => ({ ...latest, form: mergeForms(update, latest.form) }),
    async write({ alert: latest, form }) {
      const input = { ...getUpdateInput(latest, form, update), userPreferenceLanguage };
      const saved = (await alertsApi.updateAlert(id, input)) ?? (await readAlert(id));
      return saved && { alert: saved, form };
    },
  });
  return alert;
}
