import { call, put, select, takeEvery } from 'typed-redux-saga';

import type { Facet, FacetFilters, SearchFilters } from '@/constants/filters';
import * as news from '@/features/news/selectors';
import { briefings } from '@/features/news/spotlights/briefings';
import type { SpotlightListsRoot } from '@/features/news/spotlights/createSpotlightList';
import { spotlights } from '@/features/news/spotlights/spotlights';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { restartAtSignOut } from '@/store/restartAtSignOut';
import { getPreferences } from '@/store/user/getPreferences';
import { BottomOffset } from '@/theme/metrics';

import { alertsApi } from './service';
import {
  addAlert,
  addAlertFail,
  addAlertSuccess,
  type AlertPlace,
  checkAlert,
  checkAlertFail,
  checkAlertSuccess,
  deleteAlert,
  deleteAlertFail,
  deleteAlertSuccess,
  getAlertOptions,
} from './slice';
import type { NewsAlertInput, NewsAlertType } from './types';

type ListsRoot = news.NewsRoot & SpotlightListsRoot;
type ListSource = {
  getFacets: (state: ListsRoot) => readonly Facet[];
  getFacetFilters: (state: ListsRoot) => FacetFilters;
  getFilters: (state: ListsRoot) => SearchFilters;
};

const sources: Record<NewsAlertType, ListSource> = {
  news,
  spotlights: spotlights.selectors,
  briefings: briefings.selectors,
};

/** The filters of a list as they are now, with the options for new alerts. */
function* readAlertInput(type: NewsAlertType, place: AlertPlace) {
  const source = sources[type];
  const { activeTab, languages, ...deliveryMethods } = yield* select(getAlertOptions);
  const { linkLanguage } = yield* select(getPreferences);
  const input: NewsAlertInput = {
    type,
    frequency: activeTab,
    deliveryMethods,
    languages: languages.length > 0 ? languages : ['English'],
    userPreferenceLanguage: linkLanguage,
    initialFacets: yield* select(source.getFacets),
    facetFilters: yield* select(source.getFacetFilters),
    filters: yield* select(source.getFilters),
    ...place,
  };
  return input;
}

/** Whether there is an alert with the filters of a list. */
function* findAlert(type: NewsAlertType, place: AlertPlace) {
  try {
    const input = yield* readAlertInput(type, place);
    // An alert names the values of every facet: without them none can be compared. The list asks
    // again once it has them.
    if (input.initialFacets.length === 0) return;
    yield* put(checkAlertSuccess(yield* call(alertsApi.checkAlertExist, input)));
  } catch (error) {
    yield* put(checkAlertFail(error));
  }
}

export function* checkAlertExistWorker({
  payload: { from, sector: _sector, ...place },
}: ReturnType<typeof checkAlert>) {
  yield* findAlert(from, place);
}

export function* addAlertWorker({
  payload: { type, name, ...place },
}: ReturnType<typeof addAlert>) {
  try {
    const input = yield* readAlertInput(type, place);
    const alert = yield* call(alertsApi.createAlert, { ...input, name });
    yield* put(addAlertSuccess(alert));
    NavigationService.getNotificationManager()?.show({
      message: `${alert.Name ?? ''} ${t('alerts.created')}`.trim(),
      bottom: BottomOffset.large,
    });
  } catch (error) {
    yield* put(addAlertFail(error));
    return;
  }
  yield* findAlert(type, place);
}

export function* deleteAlertWorker({
  payload: { id, from = 'news', ...place },
}: ReturnType<typeof deleteAlert>) {
  try {
    yield* call(alertsApi.deleteAlert, id);
    yield* put(deleteAlertSuccess({ id }));
  } catch (error) {
    yield* put(deleteAlertFail({ id, error }));
    return;
  }
  yield* findAlert(from, place);
}

function* watchAlerts() {
  yield* takeEvery(checkAlert, checkAlertExistWorker);
  yield* takeEvery(addAlert, addAlertWorker);
  yield* takeEvery(deleteAlert, deleteAlertWorker);
}

export const alertsSaga = restartAtSignOut(watchAlerts);
