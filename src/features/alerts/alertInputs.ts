import { dequal } from 'dequal';

import { getPreferences } from '@/store/user/getPreferences';
import type { UserRoot } from '@/store/user/selectors';

import { getOptionsOf } from './alertOptions';
import {
  getCriteria,
  getDelivery,
  getReport,
  getSymbols,
  getWrittenContentTab,
  isNewsLike,
} from './alertRecord';
import { getDefaultAlertLanguageSet, getLanguageSets } from './selectors';
import type { AlertsRoot, AlertsState, AlertUpdate } from './slice';
import type { Alert, AlertForm, AlertInput, AlertKeyValue } from './types';

type Root = AlertsRoot & UserRoot;

/**
 * The input of a new alert, or of a search for it. What the request leaves open gets its default,
 * whatever alert is being edited meanwhile.
 */
export const getNewInput = (state: Root, asked: AlertInput): AlertInput => ({
  deliveryMethods: { pushNotification: true },
  languages: getDefaultAlertLanguageSet(state),
  userPreferenceLanguage: getPreferences(state).linkLanguage,
  languageSets: isNewsLike(asked.type) && !asked.languages ? getLanguageSets(state) : undefined,
  ...asked,
});

/** What the sheet of an alert shows. */
export function getShownForm(
  state: Root,
  { searchName, alertOptions }: Pick<AlertsState, 'searchName' | 'alertOptions'>,
): AlertForm {
  const { activeTab, time, languages } = alertOptions;
  const { pushNotification, webNotification, email } = alertOptions;
  return {
    name: searchName.trim(),
    frequency: activeTab,
    time,
    deliveryMethods: { pushNotification, webNotification, email },
    languages: languages.length > 0 ? languages : getDefaultAlertLanguageSet(state),
  };
}

/** What a stored alert has of the same. */
export function getStoredForm(alert: Alert): AlertForm {
  const { activeTab: frequency, time = '', languages } = getOptionsOf(alert);
  return {
    name: alert.Name ?? '',
    frequency,
    time,
    deliveryMethods: getDelivery(alert),
    languages,
    criteria: getCriteria(alert),
  };
}

const describeCriteria = (criteria: readonly AlertKeyValue[] = []): string[] => {
  const texts = criteria
    .filter(({ Values, KeyValues }) => Values?.length || KeyValues?.length)
    .map(({ Key, Values = [], KeyValues }) =>
      JSON.stringify([Key, [...Values].sort(), describeCriteria(KeyValues)]),
    );
  return [...new Set(texts)].sort();
};

/** What the user has decided, and nothing that the service writes by itself. */
function getDecisions(alert: Alert) {
  const { name, frequency, time, deliveryMethods } = getStoredForm(alert);
  const { Values, KeyValues = [], Criterias = [], IsDisabled = false } = alert;
  return {
    name,
    frequency,
    // The day is that of the next mail.
    time: frequency === 'Daily' && time?.split('T')[1],
    deliveryMethods,
    IsDisabled,
    criteria: describeCriteria([{ Key: 'symbol', Values }, ...KeyValues, ...Criterias.flat()]),
  };
}

/** Whether the user has changed an alert between two readings. */
export const isChanged = (before: Alert, after: Alert) =>
  !dequal(getDecisions(before), getDecisions(after));

/** The input that writes a stored alert with other values in its form. */
export function getUpdateInput(
  alert: Alert,
  form: AlertForm,
  { type, routeName }: Pick<AlertUpdate, 'type' | 'routeName'>,
): AlertInput {
  const input = { ...form, type, isDisabled: alert.IsDisabled ?? false, alertItem: alert };
  if (!isNewsLike(type)) {
    return { ...input, items: getSymbols(alert), itemData: getReport(alert) };
  }
  const screenName = getWrittenContentTab(alert, routeName);
  return { ...input, type: screenName ? 'writtenContent' : 'news', screenName };
}
