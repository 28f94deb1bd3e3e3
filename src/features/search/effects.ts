import type { Action, UnknownAction } from '@reduxjs/toolkit';
import axios from 'axios';
import type { Task } from 'redux-saga';
import { call, cancel, delay, fork, put, select, take, takeLatest } from 'typed-redux-saga';

import { getPeriod } from '@/features/news/filters';
import { getPageToLoad } from '@/store/createPagingReducerHandler';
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
} from './actions';
import {
  type ArticleKey,
  articleKeys,
  getArticleSearch,
  NEWS_PERIOD_POSTFIX,
} from './articleSearches';
import {
  searchAnalyticsWorker,
  searchCalculatedCurvesWorker,
  searchForwardCurvesWorker,
  searchSymbolsWorker,
} from './dataWorkers';
import { KeyType } from './keyTypes';
import { searchNewsRelatedToFacetsWorker, updateNewsFacetFiltersWorker } from './newsWorkers';
import { getSearchResultByKey } from './selectors';
import { searchApi } from './service';
import type { ContentKey } from './types';

const TYPING_PAUSE_MS = 200;

/** The next letter ends it: during the pause, or with its request. */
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
    fetchActionFail: contentActions[key].fail,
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

/** Of these sets only the newest load counts. A page that its set has refused ends no other load. */
function* watchLoads<Key extends KeyType>(
  keys: readonly Key[],
  worker: (action: UnknownAction, key: Key) => Generator,
) {
  const findKey = (action: Action) =>
    keys.find((key) => {
      const set = searchActions[key];
      return (
        set.fetch.match(action) || ('setFilters' in set && set.setFilters.type === action.type)
      );
    });

  let running: Task | undefined;
  while (true) {
    const action = yield* take<UnknownAction>((taken: Action) => findKey(taken) !== undefined);
    const key = findKey(action);
    if (!key) continue;
    if (searchActions[key].fetch.match(action)) {
      const set = yield* select(getSearchResultByKey(key));
      if (getPageToLoad(set, action.payload.loadType) === undefined) continue;
    }
    if (running) yield* cancel(running);
    running = yield* fork(() => worker(action, key));
  }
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
  yield* fork(() => watchLoads([KeyType.Symbols], searchSymbolsWorker));
  yield* fork(() => watchLoads([KeyType.CalculatedCurves], searchCalculatedCurvesWorker));
  yield* fork(() => watchLoads([KeyType.ForwardCurves], searchForwardCurvesWorker));
  yield* fork(() => watchLoads([KeyType.Analytics], searchAnalyticsWorker));
  yield* fork(() => watchLoads(articleKeys, searchNewsWorker));
  yield* fork(() => watchPeriods(articleKeys, updateNewsFacetsWorker));
}
