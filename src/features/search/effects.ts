import type { UnknownAction } from '@reduxjs/toolkit';
import axios from 'axios';
import { call, delay, put, select, takeLatest } from 'typed-redux-saga';

import { AppConstants } from '@/constants/appConstants';
import { getReportsDataWorker, updateReportsFacetsWorker } from '@/features/reports/listWorker';
import { type ListAction, takeListLoads } from '@/features/reports/takeListLoads';
import {
  upstreamDocumentsWorker,
  upstreamFacetsWorker,
} from '@/features/upstreamDocuments/effects';
import { getPeriod } from '@/records/articles/filters';
import { PROFILES_REPORT_TYPE } from '@/records/reports/facets';
import { searchApi } from '@/records/search/service';
import { getUserFlags } from '@/store/user/selectors';

import {
  type ContentActions,
  contentActions,
  fetchAutoComplete,
  fetchAutoCompleteFail,
  fetchAutoCompleteSuccess,
  fetchWrittenContentItems,
  fetchWrittenContentItemsFail,
  fetchWrittenContentItemsSuccess,
  searchActions,
  setSavedSearchData,
} from './actions';
import {
  type ArticleKey,
  articleKeys,
  getArticleSearch,
  NEWS_PERIOD_POSTFIX,
} from './articleSearches';
import {
  analyticsWorkers,
  forwardCurveWorkers,
  searchCalculatedCurvesWorker,
  symbolWorkers,
} from './dataWorkers';
import { getKeyTypeByTabName, KeyType } from './keyTypes';
import { searchNewsRelatedToFacetsWorker, updateNewsFacetFiltersWorker } from './newsWorkers';
import { getSearchResultByKey, isOpenSearch, type SearchRoot } from './selectors';
import type { ContentKey, ReportKey } from './types';

const TYPING_PAUSE_MS = 200;

/** The next letter cancels it, during the pause or during its request. */
function* fetchAutoCompleteWorker({ payload: text }: ReturnType<typeof fetchAutoComplete>) {
  yield* delay(TYPING_PAUSE_MS);
  const source = axios.CancelToken.source();
  try {
    const items = yield* call(searchApi.getAutoComplete, text, source.token);
    yield* put(fetchAutoCompleteSuccess(items));
  } catch (error) {
    yield* put(fetchAutoCompleteFail(error));
  } finally {
    source.cancel('Debounced by another request');
  }
}

function* fetchWrittenContentWorker() {
  try {
    yield* put(fetchWrittenContentItemsSuccess(yield* call(searchApi.getWrittenContentTabs)));
  } catch (error) {
    yield* put(fetchWrittenContentItemsFail(error));
  }
}

function* getArticleList(key: ArticleKey) {
  return {
    ...getArticleSearch(key, yield* select(getUserFlags)),
    dataSelector: getSearchResultByKey(key),
    fetchActionSuccess: contentActions[key].success,
  };
}

function* searchNewsWorker(action: UnknownAction, key: ArticleKey) {
  const list = yield* getArticleList(key);
  yield* searchNewsRelatedToFacetsWorker({
    ...list,
    action,
    fetchAction: contentActions[key].fetch,
  });
}

type FacetsAction = ReturnType<ContentActions['updateFacets']>;

function* updateNewsFacetsWorker({ payload }: FacetsAction, key: ArticleKey) {
  yield* updateNewsFacetFiltersWorker({
    ...(yield* getArticleList(key)),
    period: getPeriod(payload),
    ...(key === KeyType.News && { searchTextPostfix: NEWS_PERIOD_POSTFIX, isNewsType: true }),
  });
}

const reportTypes: Record<ReportKey, string> = {
  ...AppConstants.REPORT_TYPE,
  profiles: PROFILES_REPORT_TYPE,
};
const reportKeys = [KeyType.MarketReports, KeyType.ResearchReports, KeyType.Profiles];

function* getReportList(key: ReportKey) {
  const set = yield* select(getSearchResultByKey(key));
  return {
    searchText: set.searchText,
    list: set,
    filtersData: set,
    fetchReportActionSuccess: contentActions[key].success,
    isOpenSearch: yield* select(isOpenSearch),
  };
}

function* fetchReportsWorker({ type, payload }: ListAction, key: ReportKey) {
  yield* getReportsDataWorker({
    ...(yield* getReportList(key)),
    fetchReportsAction: contentActions[key].fetch,
    setReportsFiltersAction: contentActions[key].setFilters,
    action: { type, payload: { ...payload, reportType: reportTypes[key] } },
    isFromSearchPage: true,
  });
}

function* updateMarketReportsFacetsWorker({ type, payload }: FacetsAction, key: ReportKey) {
  yield* updateReportsFacetsWorker({
    ...(yield* getReportList(key)),
    updateReportsFacetsAction: contentActions[key].updateFacets,
    action: { type, payload: { ...payload, reportType: reportTypes[key] } },
  });
}

function* fetchUpstreamDocumentsWorker(action: ListAction) {
  const { success } = contentActions.upstreamDocuments;
  const list = yield* select(getSearchResultByKey(KeyType.UpstreamDocuments));
  yield* upstreamDocumentsWorker(action, { list, query: list.searchText, success });
}

function* updateUpstreamFacetsWorker() {
  const { searchText: query } = yield* select(getSearchResultByKey(KeyType.UpstreamDocuments));
  yield* upstreamFacetsWorker({ query, success: contentActions.upstreamDocuments.success });
}

/** Of each of these result sets only the newest load counts. */
function watchLoads<Key extends KeyType>(
  keys: readonly Key[],
  worker: (action: ListAction, key: Key) => Generator,
) {
  const starts = keys.flatMap((key) => {
    const set = searchActions[key];
    const creators = 'setFilters' in set ? [set.fetch, set.setFilters] : [set.fetch];
    return creators.map(({ type }) => ({ type, key }));
  });
  const keysByType = Object.fromEntries(starts.map(({ type, key }) => [type, key]));
  const getKey = (action: ListAction) =>
    (setSavedSearchData.match(action)
      ? getKeyTypeByTabName(action.payload.tab)
      : keysByType[action.type]) as Key;

  return takeListLoads({
    starts,
    reset: setSavedSearchData,
    // The results of a tab stay while the reader looks at another, so its load goes on.
    getName: getKey,
    getList: (state: SearchRoot, action) => getSearchResultByKey(getKey(action))(state),
    getContext: isOpenSearch,
    worker: (action) => worker(action, getKey(action)),
    fail: (error, action) => searchActions[getKey(action)].fail(error),
  });
}

function* watchPeriods<Key extends ContentKey>(
  keys: readonly Key[],
  worker: (action: FacetsAction, key: Key) => Generator,
) {
  yield* takeLatest(
    keys.map((key) => contentActions[key].updateFacets),
    function* (action: FacetsAction) {
      const key = keys.find((one) => contentActions[one].updateFacets.type === action.type);
      if (key) yield* call(() => worker(action, key));
    },
  );
}

export function* searchSaga() {
  yield* takeLatest(fetchAutoComplete, fetchAutoCompleteWorker);
  yield* takeLatest(fetchWrittenContentItems, fetchWrittenContentWorker);
  yield* watchLoads([KeyType.Symbols], symbolWorkers.loadData);
  yield* takeLatest(searchActions.symbols.updateFacets, symbolWorkers.updateFacets);
  yield* watchLoads([KeyType.CalculatedCurves], searchCalculatedCurvesWorker);
  yield* watchLoads([KeyType.ForwardCurves], forwardCurveWorkers.loadData);
  yield* takeLatest(searchActions.forwardCurves.updateFacets, forwardCurveWorkers.updateFacets);
  yield* watchLoads([KeyType.Analytics], analyticsWorkers.loadData);
  yield* takeLatest(searchActions.analytics.updateFacets, analyticsWorkers.updateFacets);
  yield* watchLoads(articleKeys, searchNewsWorker);
  yield* watchPeriods(articleKeys, updateNewsFacetsWorker);
  yield* watchLoads(reportKeys, fetchReportsWorker);
  yield* watchPeriods(reportKeys, updateMarketReportsFacetsWorker);
  yield* watchLoads([KeyType.UpstreamDocuments], fetchUpstreamDocumentsWorker);
  yield* watchPeriods([KeyType.UpstreamDocuments], updateUpstreamFacetsWorker);
}
