import { dequal } from 'dequal';

import { getPreferences } from '@/store/user/getPreferences';
import type { UserRoot } from '@/store/user/selectors';

import { getOptionsOf } from './alertOptions';
import {
  getDelivery,
  getReport,
  getSymbols,
  getWrittenContentTab,
  isNewsLike,
} from './alertRecord';
import { getAlertById, getDefaultAlertLanguageSet } from './selectors';
import type { AlertsRoot, AlertUpdate } from './slice';
import type { Alert, AlertInput } from './types';

type Root = AlertsRoot & UserRoot;

/**
 * The input of a new alert, or of a search for it. What the request leaves open gets its default,
 * whatever alert is being edited meanwhile.
 */
export const getNewInput = (state: Root, asked: AlertInput): AlertInput => ({
  deliveryMethods: { pushNotification: true },
  languages: getDefaultAlertLanguageSet(state),
  userPreferenceLanguage: getPreferences(state).linkLanguage,
  ...asked,
});

/** What the sheet of an alert shows when it opens. */
function getShownFields(alert: Alert) {
  const { activeTab: frequency, time, languages } = getOptionsOf(alert);
  return { name: alert.Name, frequency, time, languages, deliveryMethods: getDelivery(alert) };
}

/**
 * Returns a function that completes the input of a changed alert. What the user has left as it was
 * comes from the alert's own record, which another device may have changed.
 */
export function getUpdateInput(state: Root, { routeName, ...asked }: AlertUpdate) {
  const userPreferenceLanguage = getPreferences(state).linkLanguage;
  const opened = getAlertById(asked.id)(state);
  const shown = opened && getShownFields(opened);
  const isUnedited = ([field]: [string, unknown]) =>
    shown !== undefined && dequal(Reflect.get(asked, field), Reflect.get(shown, field));
  return (alert: Alert): AlertUpdate => {
    const input = {
      ...asked,
      ...Object.fromEntries(Object.entries(getShownFields(alert)).filter(isUnedited)),
      userPreferenceLanguage,
      isDisabled: alert.IsDisabled ?? false,
      alertItem: alert,
    };
    if (!isNewsLike(asked.type)) {
      return { ...input, items: getSymbols(alert), itemData: getReport(alert) };
    }
    const screenName = getWrittenContentTab(alert, routeName);
    return { ...input, type: screenName ? 'writtenContent' : 'news', screenName };
  };
}
