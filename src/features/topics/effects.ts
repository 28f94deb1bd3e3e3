import { put, putResolve, select, takeEvery } from 'typed-redux-saga';

import { LoadType } from '@/constants/contentEnums';
import { getPeriod } from '@/records/articles/filters';
import { createLoads, type Loads, type Read } from '@/services/createLoads';
import { getCommodity } from '@/store/commonData/selectors';
import { fetchCommodity } from '@/store/commonData/slice';
import { getPageToLoad } from '@/store/createPagingReducerHandler';

import * as actions from './actions';
import {
  catchUpFeedWorker,
  catchUpReportsWorker,
  fetchTopicPageReportsWorker,
  searchNewsWorker,
  updateTopicPageFacetsWorker,
  watchRealtimeNews,
} from './feedWorkers';
import { getId } from './helpers';
import {
  fetchKeyPricesWorker,
  fetchPricesWorker,
  fetchTradeAndFlowDateWorker,
} from './priceWorkers';
import { createTopicPageSelectors, getTopicPageState } from './selectors';
import { topicPagesApi } from './service';
import { FilterType, type TopicPageRequest, type TopicPagesRoot, type TopicTab } from './types';

/**
 * The app shows a single list of grids; if there are several tabs, their titles are added to tell
 * them apart.
 */
const flattenTabs = (tabs: readonly TopicTab[]) =>
  tabs.flatMap(({ name, grids }) =>
    tabs.length > 1 && name
      ? grids.map((grid) => ({ ...grid, title: `${name} / ${grid.title}` }))
      : grids,
  );

function* fetchTopicPageWorker(read: Read, request: TopicPageRequest) {
  try {
    const page = yield* read(() => topicPagesApi.getTopicPage(request));
    // Without the list the page only lacks its commodity filter.
    if ((yield* select(getCommodity)).length === 0) yield* putResolve(fetchCommodity());

    const grids = flattenTabs(page.tabs);
    yield* put(actions.fetchTopicPageSuccess({ ...request, data: { ...page, tabs: [{ grids }] } }));
    const [first] = grids;
    const { serviceline, commodity } = request;
    if (first)
      yield* put(actions.setCurrentGridId(getId(request), first.title, serviceline, commodity));
  } catch (error) {
    yield* put(actions.fetchTopicPageFail({ ...request, error }));
  }
}

/**
 * A quiet load that replaces a visible one must not be quiet, because the user is waiting for it.
 */
function* watchPrices(loads: Loads) {
  yield* takeEvery(actions.fetchPrices, function* ({ payload: { isQuiet, ...request } }) {
    const { loadType } = yield* select(createTopicPageSelectors(getId(request), request).getPrices);
    yield* loads.start(
      getId(request),
      `prices ${request.gridId}`,
      (read) =>
        fetchPricesWorker(read, { ...request, isQuiet: isQuiet && loadType === LoadType.Idle }),
      // A quiet load reads what has changed since the one that is on its way. That one takes the trade
      // and flow dates that are known when its rows arrive, so they are no part of the question.
      isQuiet ? undefined : request,
    );
  });
  yield* takeEvery(actions.setCurrentGridId, function* ({ payload: { id, ...grid } }) {
    const { data } = yield* select(createTopicPageSelectors(id, grid).getPrices);
    if (!data) yield* put(actions.fetchPrices(grid));
  });
  yield* takeEvery(actions.fetchKeyPrices, function* ({ payload: { isQuiet, ...request } }) {
    const { loadType } = yield* select(createTopicPageSelectors(getId(request)).getKeyPrices);
    yield* loads.start(
      getId(request),
      'keyPrices',
      (read) =>
        fetchKeyPricesWorker(read, { ...request, isQuiet: isQuiet && loadType === LoadType.Idle }),
      isQuiet ? undefined : request,
    );
  });
  yield* takeEvery(actions.fetchTradeAndFlowDate, ({ payload: { id, symbols } }) =>
    loads.start(id, 'dates', () => fetchTradeAndFlowDateWorker(id, symbols)),
  );
}

function* watchFeeds(loads: Loads) {
  for (const type of Object.values(FilterType)) {
    const { search, setFilters } = actions.feedActions[type];

    yield* takeEvery(search, function* (action) {
      const { id, loadType } = action.payload;
      if (loadType === LoadType.CatchUp) {
        yield* loads.start(id, `${type} missed`, () =>
          type === FilterType.Reports ? catchUpReportsWorker(id) : catchUpFeedWorker(id, type),
        );
        return;
      }
      const feed = yield* select((state: TopicPagesRoot) => getTopicPageState(state, id)[type]);
      const isRepeated = loadType === LoadType.PageLoad && loads.isRunning(id, type);
      if (isRepeated || getPageToLoad(feed, loadType) === undefined) return;
      yield* loads.start(id, type, () =>
        type === FilterType.Reports
          ? fetchTopicPageReportsWorker(id, loadType === LoadType.Load)
          : searchNewsWorker(id, type, action),
      );
    });

    yield* takeEvery(setFilters, function* ({ payload: { id, filters } }) {
      if (filters) {
        yield* put(actions.searchNews({ id, loadType: LoadType.Load }));
        yield* put(actions.searchMarketCommentary({ id, loadType: LoadType.Load }));
      }
      if (type === FilterType.Reports) {
        yield* loads.start(id, type, () => fetchTopicPageReportsWorker(id, false));
      }
    });
  }

  yield* takeEvery(actions.updateTopicPageFacets, ({ payload }) =>
    loads.start(payload.id, 'facets', () =>
      updateTopicPageFacetsWorker(payload.id, getPeriod(payload)),
    ),
  );
}

export function* topicPagesSaga() {
  const loads = createLoads();
  // Not cancelled with the other loads: a page is cleared a frame after it closes, when it may be
  // open again.
  const definitions = createLoads();

  yield* takeEvery(actions.clearTopicPageData, ({ payload }) => loads.cancelAll(getId(payload)));
  yield* takeEvery(actions.fetchTopicPage, function* ({ payload }) {
    loads.cancelAll(getId(payload));
    yield* definitions.start(
      getId(payload),
      'definition',
      (read) => fetchTopicPageWorker(read, payload),
      payload,
    );
  });
  yield* watchPrices(loads);
  yield* watchFeeds(loads);
  yield* watchRealtimeNews();
}
