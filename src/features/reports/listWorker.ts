import type { UnknownAction } from '@reduxjs/toolkit';
import { call, put, select } from 'typed-redux-saga';

import { LoadType } from '@/constants/contentEnums';
import type { FacetFilters, SearchFilters } from '@/constants/filters';
import { getFavoriteList } from '@/features/bookmarks/reports/favorites/selectors';
import { fetchBookmarkedReports } from '@/features/bookmarks/reports/slice';
import { newsApi } from '@/records/articles/service';
import { facetFilterNames, getChoice } from '@/records/facets/newsFacets';
import { initMarketReportsFilters, marketReportsFacets } from '@/records/reports/facets';
import { isProfilesDataType } from '@/records/reports/reportHelpers';
import { readOn } from '@/store/catchUp';
import { createNewestCheck } from '@/store/createNewestCheck';
import type { PagingState } from '@/store/createPagingReducerHandler';
import { loadBeside } from '@/store/loadBeside';
import { hasFeatureLevelAccess } from '@/store/menu/selectors';
import { facetsFail } from '@/store/updateFiltersFail';
import { UserPages } from '@/store/user/userPages';

import { createPageReader } from './createPageReader';
import { getReportId } from './listState';
import {
  completeFacets,
  getFacetsRefreshRequest,
  getFacetsRequest,
  getFavoritePublications,
  getQuery,
  getSearchFilters,
  isProfilesList,
  type ListKind,
} from './reportQuery';
import { getSelectedArchiveItem } from './selectors';
import type { FacetsRefresh, FilterChange, ListOutcome, ListRequest } from './types';

type Creator = { match: (action: unknown) => boolean };

type Outcomes = {
  fetchReportActionSuccess: (outcome: ListOutcome) => UnknownAction;
  /** The search page's enhanced search is on, which can also sort by relevancy. */
  isOpenSearch?: boolean;
};

export type ReportsWorkerConfig = ListKind &
  Outcomes & {
    fetchReportsAction: Creator;
    setReportsFiltersAction: Creator;
    action: { type: string; payload: Partial<ListRequest> & FilterChange };
    list: PagingState<{ Id?: string }>;
    /** The current filters of the list. */
    filtersData: { filters?: SearchFilters; facetFilters?: FacetFilters };
  };

export type FacetsWorkerConfig = Pick<
  ListKind,
  'searchText' | 'isTemplateReports' | 'isAnalyticsReports'
> &
  Outcomes & {
    updateReportsFacetsAction: Creator;
    action: { type: string; payload: FacetsRefresh };
  };

const getProfilesAccess = hasFeatureLevelAccess([UserPages.profiles]);
const getResearchFavorites = getFavoriteList(true);
const getOtherFavorites = getFavoriteList(false);

function* readFavoriteNames({ isAnalyticsReports, isFromAnalyticsResearch, dataType }: ListKind) {
  const others = yield* select(getOtherFavorites);
  if (!isAnalyticsReports || isProfilesDataType(dataType)) return others;
  const research = yield* select(getResearchFavorites);
  // Reports that are saved on the research page are marked as research, and must be found there.
  return isFromAnalyticsResearch ? [...others, ...research] : research;
}

const beginFacets = createNewestCheck();

/** Loads the facets of a list beside its reports. Those that a newer load asks for replace them. */
function* receiveFacets(config: ReportsWorkerConfig) {
  const { action, dataType, isOpenSearch = false } = config;
  const { reportType } = action.payload;
  // All service lines take turns in one list.
  const name = config.isTemplateReports ? '' : (dataType ?? reportType);
  const isNewest = beginFacets(`${action.type} ${name}`);
  const isProfiles = isProfilesList({ dataType, reportType });
  yield* loadBeside(
    () => newsApi.getFacets(getFacetsRequest(config, action.payload)),
    function* (facets) {
      if (!isNewest()) return;
      const facetsData = completeFacets(facets, { isProfiles, isOpenSearch });
      yield* put(config.fetchReportActionSuccess({ facetsData, dataType }));
    },
  );
}

/** Loads a page of any list of reports. The first asks for the facets, too. */
export function* getReportsDataWorker(config: ReportsWorkerConfig) {
  const { action, list, filtersData, dataType, isFromSearchPage, isOpenSearch = false } = config;
  const { payload } = action;
  const isFetch = config.fetchReportsAction.match(action);
  if (!isFetch && !config.setReportsFiltersAction.match(action)) return;

  const loadType = (isFetch && payload.loadType) || LoadType.Load;
  const filters = (isFetch ? filtersData.filters : payload.filters) ?? initMarketReportsFilters;
  const facetFilters = (isFetch ? filtersData.facetFilters : payload.facets) ?? {};

  const archived = yield* select(getSelectedArchiveItem);
  const access = yield* select(getProfilesAccess);
  const favoritePublications = getFavoritePublications(
    yield* readFavoriteNames(config),
    getChoice(facetFilters, marketReportsFacets.publication),
  );
  const sort = getChoice(facetFilters, facetFilterNames.sortBy)?.join(',').toLowerCase();

  yield* put(fetchBookmarkedReports());

  const search = {
    query: getQuery(config, filters.keyword),
    filters: getSearchFilters(config, payload, {
      filters,
      facetFilters,
      favoritePublications,
      profilesEnabled: access[UserPages.profiles]?.isFeatureEnabled ?? false,
      archiveName: archived?.ReportName || archived?.ReportTitle || '',
    }),
    subjectType: '',
    isArchive: config.isArchiveReports,
    isFromAnalyticsResearch: config.isFromAnalyticsResearch,
    dataType,
    ...(isFromSearchPage && {
      openSearch: isOpenSearch,
      openSearchSort: isOpenSearch ? sort || 'date' : undefined,
    }),
  };
  if (isFetch && loadType === LoadType.Load && !config.isArchiveReports) {
    yield* receiveFacets(config);
  }
  const readPage = yield* createPageReader(search, filters);
  const searchData = yield* call(() => readOn(list, loadType, getReportId, readPage));
  yield* put(
    config.fetchReportActionSuccess({
      searchData,
      dataType,
      isCatchUp: loadType === LoadType.CatchUp,
    }),
  );
}

/** Loads the facets of a list anew for another period. */
export function* updateReportsFacetsWorker(config: FacetsWorkerConfig) {
  const { action, isOpenSearch = false } = config;
  if (!config.updateReportsFacetsAction.match(action)) return;
  const { dataType } = action.payload;
  try {
    const facets = yield* call(newsApi.getFacets, getFacetsRefreshRequest(config, action.payload));
    const isProfiles = isProfilesList(action.payload);
    const facetsData = completeFacets(facets, { isProfiles, isOpenSearch });
    yield* put(config.fetchReportActionSuccess({ facetsData, dataType }));
  } catch (error) {
    yield* put(facetsFail(error));
  }
}
