import { getPreferences } from '@/store/user/getPreferences';
import type { UserRoot } from '@/store/user/selectors';

import { getReport, getSymbols, getWrittenContentTab, isNewsLike } from './alertRecord';
import { getDefaultAlertLanguageSet } from './selectors';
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

/**
 * Returns a function that completes the input of a changed alert. What the request leaves open comes
 * from the alert's own record.
 */
export function getUpdateInput(state: Root, { routeName, ...asked }: AlertUpdate) {
  const userPreferenceLanguage = getPreferences(state).linkLanguage;
  return (alert: Alert): AlertUpdate => {
    const input = {
      ...asked,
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
