import type { UnknownAction } from '@reduxjs/toolkit';
import { all, call, put, select } from 'typed-redux-saga';

import { ContentType, LoadType } from '@/constants/contentEnums';
import type { DatePair } from '@/constants/datePeriod';
import type { Facet } from '@/constants/filters';
import { getFavoriteList } from '@/features/bookmarks/reports/favorites/selectors';
import { getSector } from '@/features/commodityMenu/sectors';
import { getFavoritePublications, getQuery } from '@/features/reports/reportQuery';
import { NEWS_PERIOD_POSTFIX, SUBSCRIBER_NOTES_POSTFIX } from '@/features/search/articleSearches';
import {
  type FacetOptions,
  getCorrectSearchSubscriberNotesString,
  readArticleSearch,
  receiveFacets,
  type SearchOptions,
  searchNewsRelatedToFacetsWorker,
  toTypesClause,
  updateNewsFacetFiltersWorker,
} from '@/features/search/newsWorkers';
import { getPeriod } from '@/records/articles/filters';
import { catchUpArticles } from '@/records/articles/listReads';
import { getArticleId } from '@/records/articles/listSteps';
import { watchLiveArticles } from '@/records/articles/liveArticles';
import { newsApi } from '@/records/articles/service';
import { facetFilterNames as names, getChoice } from '@/records/facets/newsFacets';
import {
  getReportsContentType,
  isShowFavorite,
  marketReportsFacets,
  renameFacets,
} from '@/records/reports/facets';
import { sanitizeReportsData } from '@/records/reports/sanitize';
import { searchApi } from '@/records/search/service';
import { readOn } from '@/store/catchUp';
import { catchUpList } from '@/store/catchUpList';
import { facetsFail } from '@/store/updateFiltersFail';
import { isChinaUser } from '@/store/user/selectors';

import * as actions from './actions';
import { getCorrectFilters, getServiceLineById, unlessEmpty } from './helpers';
import { getUsualTypes } from './pageState';
import { createTopicPageSelectors, getTopicPageState } from './selectors';
import { FilterType, type TopicPageFilters, type TopicPagesRoot } from './types';

export type ArticleFeed = Exclude<FilterType, typeof FilterType.Reports>;

const articleFeeds: Record<ArticleFeed, FacetOptions & SearchOptions> = {
  [FilterType.News]: {
    facets: ['sector', 'geography'],
    searchTextPostfix: NEWS_PERIOD_POSTFIX,
    fetchSubject: true,
    fetchContentType: true,
  },
  [FilterType.Commentary]: {
    facets: ['sector', 'geography'],
    searchTextPostfix: ` AND ${toTypesClause([ContentType.MarketCommentary])}`,
    isCommentary: true,
  },
  [FilterType.SubscriberNotes]: {
    facets: ['contentType', 'geography'],
    searchTextPostfix: SUBSCRIBER_NOTES_POSTFIX,
    isSNType: true,
    transformQueryFunc: getCorrectSearchSubscriberNotesString,
  },
};

const getKeySector = (id: string) => getSector(getServiceLineById(id));

const readPage = (id: string) => select((state: TopicPagesRoot) => getTopicPageState(state, id));

function* readCorrectFilters(id: string, filterType: FilterType) {
  const { getFilters, getDefaultFilters } = createTopicPageSelectors(id, { filterType });
  return getCorrectFilters(yield* select(getFilters), yield* select(getDefaultFilters));
}

/** The filters that an article must match to be in a feed. */
function* readFeedFilters(id: string, type: ArticleFeed) {
  const {
    menuServiceLine,
    [type]: { facetFilters },
  } = yield* readPage(id);
  const filters = yield* readCorrectFilters(id, type);
  const chosenTypes = getChoice(facetFilters, names.contentType);
  // The first search does not wait for the facets, after which the usual types count as chosen.
  const usualTypes =
    type === FilterType.News && !chosenTypes
      ? getUsualTypes(yield* select(isChinaUser))
      : filters.contentType;
  return {
    ...filters,
    contentType:
      type === FilterType.Commentary
        ? [ContentType.MarketCommentary]
        : (unlessEmpty(chosenTypes) ?? usualTypes ?? []),
    sector: menuServiceLine
      ? [menuServiceLine]
      : (unlessEmpty(getChoice(facetFilters, names.sector)) ??
        unlessEmpty(filters.sector) ?? [getKeySector(id)]),
    subject: getChoice(facetFilters, names.subject) ?? filters.subject,
    region: getChoice(facetFilters, names.geography) ?? filters.region,
  } satisfies TopicPageFilters;
}

const getListOptions = (id: string, type: ArticleFeed) => {
  const { success } = actions.feedActions[type];
  return {
    ...articleFeeds[type],
    dataSelector: (state: TopicPagesRoot) => getTopicPageState(state, id)[type],
    fetchActionSuccess: (loaded: Omit<Parameters<typeof success>[0], 'id'>) =>
      success({ id, ...loaded }),
  };
};

export function* searchNewsWorker(id: string, type: ArticleFeed, action: UnknownAction) {
  const { search, fail } = actions.feedActions[type];
  const filters = yield* readFeedFilters(id, type);
  try {
    yield* searchNewsRelatedToFacetsWorker({
      ...getListOptions(id, type),
      action,
      fetchAction: search,
      transformFiltersFunc: () => filters,
    });
  } catch (error) {
    yield* put(fail(id, error));
  }
}

/** Loads and merges articles that a feed has missed while it was not live. */
export function* catchUpFeedWorker(id: string, filterType: ArticleFeed) {
  const options = getListOptions(id, filterType);
  yield* catchUpArticles({
    name: `${filterType} ${id}`,
    getList: options.dataSelector,
    *readSearch() {
      const filters = yield* readFeedFilters(id, filterType);
      return yield* readArticleSearch({ ...options, transformFiltersFunc: () => filters });
    },
    ask: (search, page) => searchApi.searchNews({ ...search, page }),
    onRead: (missed) => actions.addMissedNews({ id, filterType, missed }),
  });
}

const ANY_REPORT = '""';

const loadReportFacets = async (searchText: string, period: DatePair, sector: string) =>
  renameFacets(
    await newsApi.getFacets({
      getHierarchy: true,
      contentType: 'Package',
      docType: 'Package',
      facets: ['publication', 'geography'],
      searchText,
      period,
      sector,
    }),
  );

const getSavedReportNames = getFavoriteList(false);

function* readReportSearch(id: string) {
  const { reports, menuServiceLine } = yield* readPage(id);
  const { filters, facetFilters } = reports;
  const chosen = getChoice(facetFilters, marketReportsFacets.publication);
  return {
    query: getQuery({}, filters.keyword),
    filters: {
      ...(yield* readCorrectFilters(id, FilterType.Reports)),
      contentType: getReportsContentType(filters),
      sector: [menuServiceLine || getKeySector(id)],
      publication: isShowFavorite(filters.custom)
        ? getFavoritePublications(yield* select(getSavedReportNames), chosen)
        : (chosen ?? []),
      region: getChoice(facetFilters, marketReportsFacets.geography),
    },
    subjectType: '',
  };
}

export function* fetchTopicPageReportsWorker(id: string, withFacets: boolean) {
  const { reports, menuServiceLine } = yield* readPage(id);
  const { filters } = reports;
  const sector = menuServiceLine || getKeySector(id);
  try {
    const search = yield* readReportSearch(id);
    if (withFacets) {
      const list = {
        dataSelector: (state: TopicPagesRoot) => getTopicPageState(state, id).reports,
        fetchActionSuccess: ({ facetsData }: { facetsData?: readonly Facet[] }) =>
          actions.searchTopicPageReportsSuccess({ id, facetsData }),
      };
      yield* receiveFacets(list, () => loadReportFacets('', getPeriod(filters), sector));
    }
    const answer = yield* call(() =>
      readOn(reports, reports.loadType, getArticleId, (page) =>
        newsApi.getReports({ ...search, page }),
      ),
    );
    const searchData = sanitizeReportsData(answer);
    yield* put(actions.searchTopicPageReportsSuccess({ id, searchData }));
  } catch (error) {
    yield* put(actions.searchTopicPageReportsFail(id, error));
  }
}

/** Loads and merges reports that were published while the page was not in front. */
export function* catchUpReportsWorker(id: string) {
  yield* catchUpList({
    name: `${FilterType.Reports} ${id}`,
    getList: (state: TopicPagesRoot) => getTopicPageState(state, id).reports,
    getId: getArticleId,
    readSearch: () => readReportSearch(id),
    ask: async (search, page) => sanitizeReportsData(await newsApi.getReports({ ...search, page })),
    onRead: (missed) => actions.addMissedReports({ id, missed }),
  });
}

function* updateReportFacets(id: string, period: DatePair) {
  try {
    const facetsData = yield* call(loadReportFacets, ANY_REPORT, period, getKeySector(id));
    yield* put(actions.searchTopicPageReportsSuccess({ id, facetsData }));
  } catch (error) {
    yield* put(facetsFail(error));
  }
}

export function* updateTopicPageFacetsWorker(id: string, period: DatePair) {
  const update = (type: ArticleFeed) =>
    call(updateNewsFacetFiltersWorker<TopicPagesRoot>, {
      ...getListOptions(id, type),
      period,
      searchText: ' ',
    });
  yield* all([
    update(FilterType.News),
    update(FilterType.Commentary),
    update(FilterType.SubscriberNotes),
    call(updateReportFacets, id, period),
  ]);
}

export function* watchRealtimeNews() {
  yield* watchLiveArticles({
    notice: actions.putRealtimeNews,
    getList: ({ id, filterType }) => ({
      id,
      filterType: filterType === FilterType.Commentary ? filterType : FilterType.News,
    }),
    getStatus:
      ({ id, filterType }) =>
      (state: TopicPagesRoot) =>
        getTopicPageState(state, id)[filterType],
    *readSearch({ id, filterType }) {
      return { filters: yield* readFeedFilters(id, filterType) };
    },
    onFound: (list, items) => actions.putRealtimeNewsSuccess({ ...list, items }),
    onMissed: ({ id, filterType }) =>
      actions.feedActions[filterType].search({ id, loadType: LoadType.CatchUp }),
  });
}
