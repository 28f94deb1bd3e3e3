import * as news from '@/features/news/selectors';
import { getPreferences } from '@/store/user/getPreferences';
import type { UserRoot } from '@/store/user/selectors';

import { getListOf, type ListsRoot, readList } from './alertLists';
import { defaultOptions } from './alertOptions';
import { getReport, getSymbols, getWrittenContentTab, isNewsLike } from './alertRecord';
import * as editor from './filterEditor/selectors';
import {
  getAlertById,
  getAlertLanguages,
  getAlertOptions,
  getDefaultAlertLanguageSet,
} from './selectors';
import type { AlertsRoot, AlertUpdate } from './slice';
import type { AlertInput, AlertList } from './types';

type Root = AlertsRoot & ListsRoot & UserRoot;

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

const readEditor = (state: Root) => ({
  facetFilters: editor.getFacetFilters(state),
  filters: editor.getFilters(state),
});

/** What a press on the bell of a list would make, whatever alert is being edited meanwhile. */
export const getCheckInput = (state: Root, list: AlertList): AlertInput => ({
  ...readDelivery(state, defaultOptions),
  languages: getDefaultAlertLanguageSet(state),
  ...readList(state, list),
});

/** A new alert: what a screen asks for, with the options and the filters of its list. */
export function getCreateInput(state: Root, asked: AlertInput): AlertInput {
  const input = { ...asked, ...readDelivery(state) };
  const list = getListOf(asked);
  if (!list) return input;

  const listed = { ...input, ...readList(state, list) };
  if (list.from === 'writtenContent' || list.from === 'searchTemplatePage') {
    return { ...listed, frequency: 'Instant' };
  }
  const isEdited = editor.isFilterActive(state) || editor.getEditMode(state);
  return isEdited ? { ...listed, ...readEditor(state) } : listed;
}

/** A changed alert. What it watches comes from its own record, or from the editor of its filters. */
export function getUpdateInput(state: Root, { routeName, ...asked }: AlertUpdate): AlertUpdate {
  const alert = getAlertById(asked.id)(state);
  if (!alert) throw new Error('The alert does not exist');
  const input = { ...asked, ...readDelivery(state), isDisabled: alert.IsDisabled ?? false };
  if (!isNewsLike(asked.type)) {
    return { ...input, alertItem: alert, items: getSymbols(alert), itemData: getReport(alert) };
  }

  const screenName = getWrittenContentTab(alert, routeName);
  const ownFacets = editor.getFacets(state);
  const feedFacets = news.getFacets(state);
  const hasOwnFacets =
    screenName && screenName !== 'news' ? ownFacets.length > 0 : feedFacets.length === 0;
  const offered = hasOwnFacets ? ownFacets : feedFacets;
  const isEdited = editor.getEditMode(state);
  return {
    ...input,
    ...readEditor(state),
    type: screenName ? 'writtenContent' : 'news',
    screenName,
    // Filters that were left alone are the alert's own values: a criterion without any stays so.
    initialFacets: isEdited ? offered : [],
    // The sectors that were chosen in the editor hold over that of the page.
    keySector: isEdited ? undefined : asked.keySector,
  };
}
