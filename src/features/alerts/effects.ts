import { call, put, select, takeEvery, takeLatest } from 'typed-redux-saga';

import type { Facet, FacetFilters, SearchFilters } from '@/constants/filters';
import * as news from '@/features/news/selectors';
import { briefings } from '@/features/news/spotlights/briefings';
import type { SpotlightListsRoot } from '@/features/news/spotlights/createSpotlightList';
import { spotlights } from '@/features/news/spotlights/spotlights';
import { withNotice } from '@/services/http/withNotice';
import { trackCreateAlert, trackDeleteAlert } from '@/services/usage/alertEvents';

import { showCreatedNotice, readDelivery } from './newAlerts';
import { getNewsAlertCriteria } from './newsAlertCriteria';
import { watchPriceAlerts } from './priceAlertEffects';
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
  fetchAlerts,
  fetchAlertsFail,
  fetchAlertsSuccess,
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
  const input: NewsAlertInput = {
    ...(yield* call(readDelivery)),
    type,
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

function trackCreatedAlert(input: NewsAlertInput) {
  const criteria = new Map(
    getNewsAlertCriteria(input).map(({ Key, Values, KeyValues }) => [
      Key,
      Values ?? KeyValues?.map((one) => one.Key),
    ]),
  );
  return trackCreateAlert({
    alert_type: input.type,
    sector: criteria.get('sector'),
    geography: criteria.get('geography'),
    commodity: criteria.get('commodity'),
    content_type: criteria.get('contentType'),
    subject: criteria.get('subjectArea'),
  });
}

export function* addAlertWorker({
  payload: { type, name, ...place },
}: ReturnType<typeof addAlert>) {
  try {
    const input = yield* readAlertInput(type, place);
    const alert = yield* call(alertsApi.createAlert, { ...input, name });
    yield* put(addAlertSuccess(alert));
    yield* call(showCreatedNotice, alert);
    void trackCreatedAlert(input);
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
    void trackDeleteAlert('news');
  } catch (error) {
    yield* put(deleteAlertFail({ id, error }));
    return;
  }
  yield* findAlert(from, place);
}

export function* fetchAlertsWorker({ payload }: ReturnType<typeof fetchAlerts>) {
  try {
    yield* call(alertsApi.subscribeToNewsletter);
    yield* put(fetchAlertsSuccess(yield* call(alertsApi.getAlerts)));
  } catch (error) {
    yield* put(fetchAlertsFail(payload.silent ? withNotice(error, false) : error));
  }
}

export function* alertsSaga() {
  yield* takeLatest(fetchAlerts, fetchAlertsWorker);
  yield* takeEvery(checkAlert, checkAlertExistWorker);
  yield* takeEvery(addAlert, addAlertWorker);
  yield* takeEvery(deleteAlert, deleteAlertWorker);
  yield* call(watchPriceAlerts);
}
