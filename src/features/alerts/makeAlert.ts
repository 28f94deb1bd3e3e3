import { getCallEnd } from '@/services/http/callEnd';
import { makeOnce } from '@/services/http/makeOnce';

import { getReport, getReportUniqueId, getSymbols } from './alertRecord';
import { alertsApi } from './service';
import { type Alert, AlertCode, type AlertInput } from './types';

/** Finds the alert that an earlier attempt with the same input has created. */
async function findMade(input: AlertInput): Promise<Alert | undefined> {
  const { type, name, items = [], itemData = {} } = input;
  if (type !== 'prices' && type !== 'reports') {
    return (await alertsApi.checkAlertExist(input)).find(({ Name }) => !name || Name === name);
  }
  const isSame = (alert: Alert) =>
    type === 'prices'
      ? getSymbols(alert).join() === items.join()
      : getReportUniqueId(getReport(alert)) === getReportUniqueId(itemData);
  return (await alertsApi.getAlerts()).find(
    (alert) => alert.Type === AlertCode[type] && isSame(alert),
  );
}

/** Once an answer was lost, the user may try to create an alert that exists. */
let hasLostAnswer = false;

/** Creates an alert exactly once. `mayExist` if the app does not know whether there is one. */
export async function makeAlert(input: AlertInput, mayExist: boolean): Promise<Alert> {
  try {
    return await makeOnce({
      find: () => findMade(input),
      make: () => alertsApi.createAlert(input),
      mayExist: mayExist || hasLostAnswer,
    });
  } catch (error) {
    if (getCallEnd(error) === 'lost') hasLostAnswer = true;
    throw error;
  }
}
