import { createSelector } from 'reselect';

import { getPreferences } from '@/store/user/getPreferences';
import type { UserRoot } from '@/store/user/selectors';
import { getOwn } from '@/utils/getOwn';

import { getListKey, getListSubject } from './alertLists';
import { findShown, getLanguages, getReport, getReportUniqueId, isActive } from './alertRecord';
import type { AlertsRoot } from './slice';
import { AlertCode, type AlertId, type AlertList, type StoredAlertType } from './types';

export const getAlertsData = ({ alerts }: AlertsRoot) => alerts.data;
export const isRead = ({ alerts }: AlertsRoot) => alerts.isRead;
/** What a sign-out has stopped. */
export const getKeptChanges = ({ alerts }: AlertsRoot) => alerts.unsaved;
export const getAlertsError = ({ alerts }: AlertsRoot) => alerts.error;
export const getAlertsEditMode = ({ alerts }: AlertsRoot) => alerts.editMode;
export const getFilterValue = ({ alerts }: AlertsRoot) => alerts.filter;
export const getIsFilterActive = ({ alerts }: AlertsRoot) => alerts.filter !== 'all';
export const getSearchName = ({ alerts }: AlertsRoot) => alerts.searchName;
export const getAlertOptions = ({ alerts }: AlertsRoot) => alerts.alertOptions;
export const getOpenedAlert = ({ alerts }: AlertsRoot) => alerts.opened;

/** The list is being fetched, or an alert made or deleted. */
export const getAlertsIsLoading = ({ alerts }: AlertsRoot) =>
  alerts.isListLoading || alerts.changeCount > 0;

export const getSingleAlertIsLoading =
  (id: AlertId = '') =>
  ({ alerts }: AlertsRoot) =>
    Object.hasOwn(alerts.loaders, id);

export const getAlertById = (id: AlertId | null | undefined) => (state: AlertsRoot) =>
  getAlertsData(state).find(({ Id }) => Id === id);

export const getAlertByUniqueId = (uniqueId: string) => (state: AlertsRoot) =>
  findShown(
    getAlertsData(state).filter(
      (alert) =>
        alert.Type === AlertCode.reports && getReportUniqueId(getReport(alert)) === uniqueId,
    ),
  );

export const getNames = createSelector([getAlertsData], (alerts) =>
  alerts.map(({ Name = '' }) => Name.toLowerCase()),
);

/** The languages in which the service writes. */
export const alertLanguages = ['English', 'Portuguese', 'Spanish'];

/** English, and the user's own language where the service writes in it. */
export const getDefaultAlertLanguageSet = createSelector([getPreferences], ({ language }) =>
  alertLanguages.filter((one) => one === 'English' || one === language),
);

/**
 * The languages that the alert on a list can have: those of a new one, and those of the alerts that
 * there are. The user may have had another language when it was made.
 */
export const getLanguageSets = createSelector(
  [getAlertsData, getDefaultAlertLanguageSet],
  (alerts, ofNew): readonly (readonly string[])[] => {
    const stored = alerts.filter(({ Type }) => Type === AlertCode.news).map(getLanguages);
    return [...new Map([ofNew, ...stored].map((set) => [[...set].sort().join(), set])).values()];
  },
);

/** The languages of the alert that is being edited. */
export function getAlertLanguages(state: AlertsRoot & UserRoot) {
  const { languages } = getAlertOptions(state);
  return languages.length > 0 ? languages : getDefaultAlertLanguageSet(state);
}

/** The alert with the filters of a list; empty when there is none, or a paused one. */
export const newsInstantAlertId = (list: AlertList) => (state: AlertsRoot) => {
  const found = getOwn(state.alerts.instantAlerts, getListKey(list));
  const isValid = found?.subject === getListSubject(list);
  return isValid && isActive(getAlertById(found.id)(state)) ? found.id : '';
};

/** Whether the app knows if there is an alert with the filters of a list. */
const isListChecked = (list: AlertList) => (state: AlertsRoot) =>
  getOwn(state.alerts.checkedSubjects, getListKey(list)) === getListSubject(list);

/** Whether the app knows that there is none, not even a paused one. */
export const hasNoAlert = (list: AlertList) => (state: AlertsRoot) =>
  isListChecked(list)(state) && !getOwn(state.alerts.instantAlerts, getListKey(list));

/**
 * Whether the bell must show a loader, because the effect of a press is not known yet. A bell that
 * was ready stays so while its alert is checked again: a loader would swallow the press.
 */
export const isBellLoading = (list: AlertList) => (state: AlertsRoot) => {
  const { changeCount, checks } = state.alerts;
  if (changeCount > 0) return true;
  return Object.hasOwn(checks, getListKey(list)) && !isListChecked(list)(state);
};

/**
 * The keys of the lists that have to look for their alerts again once this one has changed: those
 * whose bells are active because of it, and those that are looking, whose answers may be older.
 */
export const getListsToCheck = ({ alerts }: AlertsRoot, id: AlertId): string[] => {
  const active = Object.keys(alerts.instantAlerts).filter(
    (key) => alerts.instantAlerts[key]?.id === id,
  );
  return [...new Set([...active, ...Object.keys(alerts.checks)])];
};

const selectFiltered = (...types: StoredAlertType[]) =>
  createSelector([getAlertsData, getFilterValue], (alerts, filter) =>
    types.flatMap((type) =>
      alerts.filter(
        ({ Type, IsDisabled = false }) =>
          Type === AlertCode[type] && (filter === 'all' || IsDisabled === (filter !== 'active')),
      ),
    ),
  );

export const getAllAlertsFiltered = selectFiltered(
  'prices',
  'reports',
  'news',
  'digests',
  'outages',
);

export const byType = {
  prices: { getFilteredData: selectFiltered('prices') },
  reports: { getFilteredData: selectFiltered('reports') },
  news: { getFilteredData: selectFiltered('news') },
  digests: { getFilteredData: selectFiltered('digests') },
  outages: { getFilteredData: selectFiltered('outages') },
};
