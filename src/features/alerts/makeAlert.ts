import { changeInTurn } from '@/services/http/changeRecord';
import { makeOnce } from '@/services/http/makeOnce';

import { getReport, getReportUniqueId, getSymbols } from './alertRecord';
import { alertsApi } from './service';
import { type Alert, AlertCode, type AlertId, type AlertInput } from './types';

/** Finds the alert that the input asks for. One from a form has a label of its own. */
async function findMade(input: AlertInput): Promise<Alert | undefined> {
  const { type, name, onEnd, items = [], itemData = {} } = input;
  const isOnItem = (alert: Alert) =>
    type === 'prices'
      ? getSymbols(alert).join() === items.join()
      : getReportUniqueId(getReport(alert)) === getReportUniqueId(itemData);
  const found =
    type === 'prices' || type === 'reports'
      ? (await alertsApi.getAlerts()).filter(
          (alert) => alert.Type === AlertCode[type] && isOnItem(alert),
        )
      : await alertsApi.checkAlertExist(input);
  return found.find(({ Name }) => !onEnd || Name === name);
}

/** Pauses or resumes an alert, and finds out whether it is done if the answer is lost. */
export const patchAlert = (id: AlertId, data: Partial<Alert>): Promise<Alert> =>
  changeInTurn(String(id), () =>
    makeOnce({
      find: async () =>
        (await alertsApi.getAlerts()).find(
          ({ Id, IsDisabled }) => Id === id && IsDisabled === data.IsDisabled,
        ),
      make: () => alertsApi.patchAlertData(id, data),
    }),
  );

/** Creates an alert exactly once. `mayExist` if the app does not know whether there is one. */
export async function makeAlert(input: AlertInput, mayExist: boolean): Promise<Alert> {
  const alert = await makeOnce({
    find: () => findMade(input),
    make: () => alertsApi.createAlert(input),
    mayExist,
  });
  if (!alert.IsDisabled) return alert;
  // Another device has paused it.
  await patchAlert(alert.Id, { IsDisabled: false });
  return { ...alert, IsDisabled: false };
}
