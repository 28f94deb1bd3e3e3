import type { AxiosRequestConfig } from 'axios';

import { makeOnce } from '@/services/http/makeOnce';
import { forSave } from '@/services/http/timeToWrite';

import { findShown, getReport, getReportUniqueId, getSymbols } from './alertRecord';
import { alertsApi } from './service';
import { type Alert, AlertCode, type AlertInput } from './types';

/** The alerts with the criteria of the input, in any of its languages. */
export async function findSameAlerts(input: AlertInput, config?: AxiosRequestConfig) {
  const { languageSets = [input.languages] } = input;
  const found = await Promise.all(
    languageSets.map((languages) => alertsApi.checkAlertExist({ ...input, languages }, config)),
  );
  return found.flat();
}

/** Finds the alert that the input asks for. */
async function findMade(input: AlertInput): Promise<Alert | undefined> {
  const { type, name, isNamed, items = [], itemData = {} } = input;
  const isOnItem = (alert: Alert) =>
    type === 'prices'
      ? getSymbols(alert).join() === items.join()
      : getReportUniqueId(getReport(alert)) === getReportUniqueId(itemData);
  const found =
    type === 'prices' || type === 'reports'
      ? (await alertsApi.getAlerts(forSave)).filter(
          (alert) => alert.Type === AlertCode[type] && isOnItem(alert),
        )
      : await findSameAlerts(input, forSave);
  return findShown(found.filter(({ Name }) => !isNamed || Name === name));
}

/** Creates an alert exactly once. `mayExist` unless the app knows that there is none. */
export const makeAlert = (input: AlertInput, mayExist: boolean): Promise<Alert> =>
  makeOnce({
    find: () => findMade(input),
    make: () => alertsApi.createAlert(input),
    mayExist,
  });
