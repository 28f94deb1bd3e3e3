import { getPreferences } from '@/store/user/getPreferences';
import type { UserRoot } from '@/store/user/selectors';

import { toAlertInput } from './alertLists';
import { defaultOptions } from './alertOptions';
import { getReport, getSymbols, getWrittenContentTab, isNewsLike } from './alertRecord';
import {
  getAlertById,
  getAlertLanguages,
  getAlertOptions,
  getDefaultAlertLanguageSet,
} from './selectors';
import type { AlertsRoot, AlertUpdate } from './slice';
import type { AlertInput, AlertList } from './types';

type Root = AlertsRoot & UserRoot;

function readDelivery(
  state: Root,
  { pushNotification, webNotification, email } = getAlertOptions(state),
) {
  return {
    deliveryMethods: { pushNotification, webNotification, email },
    languages: getAlertLanguages(state),
    userPreferenceLanguage: getPreferences(state).linkLanguage,
  };
}

/** The alert that a press on the bell of a list would create, whatever alert is being edited. */
export const getCheckInput = (state: Root, list: AlertList): AlertInput => ({
  ...readDelivery(state, defaultOptions),
  languages: getDefaultAlertLanguageSet(state),
  ...toAlertInput(list),
});

/** The input of a new alert: the screen's request, completed with the chosen options. */
export const getCreateInput = (state: Root, asked: AlertInput): AlertInput => ({
  ...readDelivery(state),
  ...asked,
});

/**
 * The input of a changed alert. Its criteria come from its own record, or from the sheet with its
 * filters.
 */
export function getUpdateInput(state: Root, { routeName, ...asked }: AlertUpdate): AlertUpdate {
  const alert = getAlertById(asked.id)(state);
  if (!alert) throw new Error('The alert does not exist');
  const input = { ...asked, ...readDelivery(state), isDisabled: alert.IsDisabled ?? false };
  if (!isNewsLike(asked.type)) {
    return { ...input, alertItem: alert, items: getSymbols(alert), itemData: getReport(alert) };
  }
  const screenName = getWrittenContentTab(alert, routeName);
  return { ...input, type: screenName ? 'writtenContent' : 'news', screenName };
}
