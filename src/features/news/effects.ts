import {
  all,
  call,
  delay,
  fork,
  put,
  race,
  select,
  take,
  takeEvery,
  takeLatest,
} from 'typed-redux-saga';

import { LoadType, NewsTab } from '@/constants/contentEnums';
import type { Facet, FacetFilters } from '@/constants/filters';
import { checkAlert } from '@/features/alerts/slice';
import { interactionsEnd } from '@/platform/device/appLife';
import { catchUpArticles, readArticles } from '@/records/articles/listReads';
import { watchLiveArticles } from '@/records/articles/liveArticles';
import { newsApi } from '@/records/articles/service';
import type { NewsFilters } from '@/records/articles/types';
import {
  clientEventsDefaultContentType,
  facetFilterNames,
  getChoice,
  getFacetsData,
} from '@/records/facets/newsFacets';
import { watch } from '@/services/watch/watch';
import { createNewestCheck } from '@/store/createNewestCheck';
import { getPageToLoad } from '@/store/createPagingReducerHandler';
import { loadInTime, LONGEST_WAIT } from '@/store/loadBeside';
import { toQueryPart } from '@/utils/queryWords';

import {
  byType,
  createClientEventsSelectors,
  getAlertList,
  getFacetFilters,
  getFacets,
  getFilters,
  type NewsRoot,
} from './selectors';
import {
  addMissedNews,
  clearClientEvents,
  type FeedTab,
  fetchNews,
  fetchNewsFail,
  fetchNewsSuccess,
  putRealTimeNews,
  putRealTimeNewsSuccess,
  setFilters,
  updateFilters,
  updateFiltersFail,
  updateFiltersSuccess,
} from './slice';

const { contentType, subject, geography, commodity, sector } = facetFilterNames;

const beginLoad = createNewestCheck();

/** The searches with which the lists began: further pages are those of the same one. */
const searches = new Map<FeedTab, NewsFilters>();

/** The content types whose facets the news offer; client events have their own. */
const newsFacetTypes = [
  'Top News',
  'News',
  'Market Commentary',
  'Promo',
  'Flash',
  'Rationale',
  'Tenders',
  'Blog',
  'Video',
  'Podcast',
  'Headline Analysis',
];

const getTypesClause = (types: readonly string[]) =>
  ` AND contentType IN (${types.map((type) => `"${type}"`).join(',')})`;

/**
 * The filters of a search. A facet with an entry replaces the filter, even if nothing is chosen in
 * it.
 */
const mergeFacets = (filters: NewsFilters, facetFilters: FacetFilters): NewsFilters => ({
  ...filters,
  subject: getChoice(facetFilters, subject) ?? filters.subject,
  region: getChoice(facetFilters, geography) ?? filters.region,
  commodity: getChoice(facetFilters, commodity) ?? filters.commodity,
  sector: getChoice(facetFilters, sector) ?? filters.sector,
});

const loadContentTypes = () => newsApi.getContentTypeFacets({ source: 'allNews' });

const getOfferedTypes = (state: NewsRoot) =>
  getFacets(state)
    .find(({ Name }) => Name === contentType)
    ?.Values.map(({ Value }) => Value);

/**
 * The content types that the filter offers. After a new sign-in they are read by themselves, as the
 * other facets take longer; if they do not come soon, the service chooses until they do.
 */
function* readOfferedTypes() {
  const offered = yield* select(getOfferedTypes);
  if (offered) return offered;
  const types = yield* loadInTime(loadContentTypes);
  return types?.map(({ Name }) => Name) ?? (yield* select(getOfferedTypes));
}

/**
 * The filters for the search of a feed. The top news set their topics and content types themselves.
 */
function* readSearchFilters(newsTab: FeedTab, serviceLine: string) {
  const isClientEvents = newsTab === NewsTab.ClientEvents;
  const own = createClientEventsSelectors(serviceLine);
  const filters = yield* select(isClientEvents ? own.getClientEventsFilters : getFilters);
  const facetFilters = yield* select(
    isClientEvents ? own.getClientEventsFacetFilters : getFacetFilters,
  );
  const merged = mergeFacets(filters, facetFilters);
  // Their own sheet has neither, so nobody could see there why articles are missing.
  if (newsTab === NewsTab.TopNews) return { ...merged, period: undefined, keyword: undefined };
  if (serviceLine) {
    return { ...merged, contentType: clientEventsDefaultContentType, sector: [serviceLine] };
  }

  const chosen =
    getChoice(facetFilters, contentType) ??
    (filters.contentType?.length ? filters.contentType : undefined);
  return { ...merged, contentType: chosen ?? (yield* readOfferedTypes()) };
}

/**
 * Loads the facets after the articles: on a slow device they would delay the cards, and nobody
 * filters before there are any.
 */
function* updateFiltersInTurn({ payload }: ReturnType<typeof fetchNews>) {
  yield* race([take([fetchNewsSuccess, fetchNewsFail]), delay(LONGEST_WAIT)]);
  yield* call(interactionsEnd);
  yield* put(updateFilters(payload.newsTab, payload.clientEventsScreenParams));
}

const searchFeed = (newsTab: FeedTab, page: number, filters: NewsFilters) =>
  newsTab === NewsTab.TopNews
    ? newsApi.getTopNews({ page, filters })
    : newsApi.getAllNews({ page, filters });

/**
 * The first articles of the latest news do not wait long for the types that their filter offers. Once
 * it shows these, the list gets all of them, too, and keeps what is being read.
 */
function* listOfferedTypes() {
  const newsTab = NewsTab.AllNews;
  const begun = searches.get(newsTab);
  if (!begun || begun.contentType) return;
  const filters = yield* readSearchFilters(newsTab, '');
  if (!filters.contentType) return;
  searches.set(newsTab, filters);
  // A page that is on its way would lack them, and is asked for again.
  const { loadType } = yield* select(byType[newsTab].getStatus);
  if (loadType === LoadType.PageLoad) yield* put(fetchNews(newsTab, loadType));
  yield* catchUpArticles({
    name: `types of ${newsTab}`,
    getList: byType[newsTab].getStatus,
    // The user may choose other filters before the first articles come.
    readSearch: () => readSearchFilters(newsTab, ''),
    ask: (search, page) => searchFeed(newsTab, page, search),
    onRead: (missed) => addMissedNews({ newsTab, missed }),
    isAnew: true,
  });
}

/** Loads and merges articles that a feed has missed while it was not live. */
function* catchUpWorker(newsTab: FeedTab, serviceLine: string) {
  yield* catchUpArticles({
    name: `${newsTab} ${serviceLine}`,
    getList: byType[newsTab].getStatus,
    readSearch: () => readSearchFilters(newsTab, serviceLine),
    ask: (filters, page) => searchFeed(newsTab, page, filters),
    onRead: (missed) => addMissedNews({ newsTab, missed }),
  });
  yield* call(watch.reloadWidgets);
}

export function* fetchNewsWorker(action: ReturnType<typeof fetchNews>) {
  const { newsTab, loadType, needUpdateFilters, clientEventsScreenParams } = action.payload;
  const { serviceLine } = clientEventsScreenParams;
  if (loadType === LoadType.CatchUp) {
    yield* catchUpWorker(newsTab, serviceLine);
    if (needUpdateFilters) yield* put(updateFilters(newsTab, clientEventsScreenParams));
    return;
  }
  const list = yield* select(byType[newsTab].getStatus);
  if (getPageToLoad(list, loadType) === undefined) return;
  const isNewest = beginLoad(newsTab);
  try {
    if (loadType === LoadType.Load && needUpdateFilters) yield* fork(updateFiltersInTurn, action);

    const begun = loadType === LoadType.PageLoad ? searches.get(newsTab) : undefined;
    const filters = begun ?? (yield* readSearchFilters(newsTab, serviceLine));
    if (isNewest()) searches.set(newsTab, filters);
    const answer = yield* call(() =>
      readArticles(list, loadType, (page) => searchFeed(newsTab, page, filters)),
    );
    if (isNewest()) yield* put(fetchNewsSuccess(newsTab, answer, loadType));
  } catch (error) {
    if (isNewest()) yield* put(fetchNewsFail(newsTab, error));
  } finally {
    yield* call(watch.reloadWidgets);
  }
}

export function* setFiltersWorker({ payload }: ReturnType<typeof setFilters>) {
  const { clientEventsScreenParams } = payload;
  const load = (newsTab: FeedTab) =>
    call(fetchNewsWorker, fetchNews(newsTab, LoadType.Load, false, clientEventsScreenParams));

  if (clientEventsScreenParams.serviceLine) yield* load(NewsTab.ClientEvents);
  else yield* all([load(NewsTab.TopNews), load(NewsTab.AllNews)]);
  yield* put(checkAlert(yield* select(getAlertList)));
}

/** The facets of a feed's filter sheet, from the three lists that make them up. */
async function loadFacets(serviceLine: string | undefined, keyword: string): Promise<Facet[]> {
  if (serviceLine !== undefined) {
    const [fetchedFacetsData, topics] = await Promise.all([
      newsApi.getFacets({
        getHierarchy: true,
        searchText: getTypesClause(clientEventsDefaultContentType),
        facets: ['commodity', 'geography', 'documentType'],
        sector: serviceLine,
        subjectType: 'topics',
      }),
      newsApi.getSubjectFacets(),
    ]);
    const facets = getFacetsData({ fetchedFacetsData, subject: { data: topics } });
    return facets.filter(({ Values }) => Values.length > 0);
  }

  const [fetchedFacetsData, topics, types] = await Promise.all([
    newsApi.getFacets({
      getHierarchy: true,
      searchText: `${toQueryPart(keyword)}${getTypesClause(newsFacetTypes)}`,
      facets: ['commodity', 'geography', 'sector'],
    }),
    newsApi.getSubjectFacets(),
    loadContentTypes(),
  ]);
  return getFacetsData({
    fetchedFacetsData,
    subject: { data: topics },
    contentType: { data: types },
  });
}

export function* updateFiltersWorker({ payload }: ReturnType<typeof updateFilters>) {
  const { newsTab, clientEventsScreenParams } = payload;
  const isClientEvents = newsTab === NewsTab.ClientEvents;
  try {
    const { keyword = '' } = yield* select(getFilters);
    const facets = yield* call(
      loadFacets,
      isClientEvents ? clientEventsScreenParams.serviceLine : undefined,
      newsTab === NewsTab.AllNews ? keyword : '',
    );
    yield* put(updateFiltersSuccess(newsTab, facets, clientEventsScreenParams));
    yield* put(checkAlert(yield* select(getAlertList)));
  } catch (error) {
    yield* put(updateFiltersFail(newsTab, error));
  }
}

/** The members of a feed's search that differ when looking up the article of a live notice. */
const realtimeSearch: Record<FeedTab, Partial<NewsFilters>> = {
  [NewsTab.TopNews]: { subject: ['Topics'], contentType: ['Top News'] },
  [NewsTab.AllNews]: {},
  [NewsTab.ClientEvents]: { contentType: clientEventsDefaultContentType },
};

type LiveFeed = { newsType: FeedTab; serviceLine: string };

function* readLiveSearch({ newsType, serviceLine }: LiveFeed) {
  const filters = yield* readSearchFilters(newsType, serviceLine);
  return { filters: { ...filters, ...realtimeSearch[newsType] } };
}

/** Loads some of the feeds, and brings live articles into them. */
function* watchFeeds(tabs: readonly FeedTab[]) {
  yield* takeEvery(fetchNews, function* (action) {
    if (tabs.includes(action.payload.newsTab)) yield* fetchNewsWorker(action);
  });
  yield* takeEvery(setFilters, function* (action) {
    if (tabs.includes(action.payload.newsTab)) yield* setFiltersWorker(action);
  });
  yield* watchLiveArticles({
    notice: {
      match: (action): action is ReturnType<typeof putRealTimeNews> =>
        putRealTimeNews.match(action) && tabs.includes(action.payload.newsType),
    },
    getList: ({ newsType, clientEventsScreenParams: { serviceLine } }): LiveFeed => ({
      newsType,
      serviceLine,
    }),
    getStatus: ({ newsType }) => byType[newsType].getStatus,
    readSearch: readLiveSearch,
    onFound: ({ newsType }, items) => putRealTimeNewsSuccess({ items, newsType }),
    onMissed: ({ newsType, serviceLine }) =>
      fetchNews(newsType, LoadType.CatchUp, false, { serviceLine }),
  });
}

/**
 * The service lines share one list. What is still on its way when it is cleared belongs to the last
 * one, and must not get into the next.
 */
function* watchClientEvents() {
  while (true) yield* race([call(watchFeeds, [NewsTab.ClientEvents]), take(clearClientEvents)]);
}

export function* newsSaga() {
  yield* fork(watchFeeds, [NewsTab.TopNews, NewsTab.AllNews]);
  yield* fork(watchClientEvents);
  yield* takeLatest(updateFilters, updateFiltersWorker);
  yield* takeEvery(updateFiltersSuccess, listOfferedTypes);
  yield* takeEvery(putRealTimeNewsSuccess, () => watch.reloadWidgets());
}
