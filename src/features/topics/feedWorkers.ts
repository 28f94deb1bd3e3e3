import type { UnknownAction } from '@reduxjs/toolkit';
import { all, call, put, select } from 'typed-redux-saga';

import { ContentType, LoadType } from '@/constants/contentEnums';
import type { DatePair } from '@/constants/datePeriod';
import type { Facet } from '@/constants/filters';
import { getFavoriteList } from '@/features/bookmarks/reports/favorites/selectors';
import { getSector } from '@/features/commodityMenu/sectors';
import { createPageReader } from '@/features/reports/createPageReader';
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
import { getOffered } from '@/records/facets/facetsQuery';
import { facetFilterNames as names, getChoice } from '@/records/facets/newsFacets';
import {
  getReportsContentType,
  isShowFavorite,
  marketReportsFacets,
  renameFacets,
} from '@/records/reports/facets';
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

function* readListOptions(id: string, type: ArticleFeed) {
  const { menuServiceLine } = yield* readPage(id);
  const { success } = actions.feedActions[type];
  return {
    ...articleFeeds[type],
    facets: getOffered(articleFeeds[type].facets, Boolean(menuServiceLine)),
    dataSelector: (state: TopicPagesRoot) => getTopicPageState(state, id)[type],
    fetchActionSuccess: (loaded: Omit<Parameters<typeof success>[0], 'id'>) =>
      success({ id, ...loaded }),
  };
}

export function* searchNewsWorker(id: string, type: ArticleFeed, action: UnknownAction) {
  const { search, fail } = actions.feedActions[type];
  const filters = yield* readFeedFilters(id, type);
  try {
    yield* searchNewsRelatedToFacetsWorker({
      ...(yield* readListOptions(id, type)),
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
  const options = yield* readListOptions(id, filterType);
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

function* readReportSector(id: string) {
  const { menuServiceLine } = yield* readPage(id);
  return menuServiceLine || getKeySector(id);
}

function* createReportReader(id: string) {
  const { reports } = yield* readPage(id);
  const { filters, facetFilters } = reports;
  const chosen = getChoice(facetFilters, marketReportsFacets.publication);
  const search = {
    query: getQuery({}, filters.keyword),
    filters: {
      ...(yield* readCorrectFilters(id, FilterType.Reports)),
      contentType: getReportsContentType(filters),
      sector: [yield* readReportSector(id)],
      publication: isShowFavorite(filters.custom)
        ? getFavoritePublications(yield* select(getSavedReportNames), chosen)
        : (chosen ?? []),
      region: getChoice(facetFilters, marketReportsFacets.geography),
    },
    subjectType: '',
  };
  return yield* createPageReader(search, filters);
}

export function* fetchTopicPageReportsWorker(id: string, withFacets: boolean) {
  const { reports } = yield* readPage(id);
  const { filters } = reports;
  const sector = yield* readReportSector(id);
  try {
    const readPage = yield* createReportReader(id);
    if (withFacets) {
      const list = {
        dataSelector: (state: TopicPagesRoot) => getTopicPageState(state, id).reports,
        fetchActionSuccess: ({ facetsData }: { facetsData?: readonly Facet[] }) =>
          actions.searchTopicPageReportsSuccess({ id, facetsData }),
      };
      yield* receiveFacets(list, () => loadReportFacets('', getPeriod(filters), sector));
    }
    const searchData = yield* call(() => readOn(reports, reports.loadType, getArticleId, readPage));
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
    readSearch: () => createReportReader(id),
    ask: (readPage, page) => readPage(page),
    onRead: (missed) => actions.addMissedReports({ id, missed }),
  });
}

function* updateReportFacets(id: string, period: DatePair) {
  const sector = yield* readReportSector(id);
  try {
    const facetsData = yield* call(loadReportFacets, ANY_REPORT, period, sector);
    yield* put(actions.searchTopicPageReportsSuccess({ id, facetsData }));
  } catch (error) {
    yield* put(facetsFail(error));
  }
}

export function* updateTopicPageFacetsWorker(id: string, period: DatePair) {
  function* update(type: ArticleFeed) {
    const options = yield* readListOptions(id, type);
    yield* updateNewsFacetFiltersWorker({ ...options, period, searchText: ' ' });
  }
  yield* all([
    call(update, FilterType.News),
    call(update, FilterType.Commentary),
    call(update, FilterType.SubscriberNotes),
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
