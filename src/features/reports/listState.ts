import { createAction } from '@reduxjs/toolkit';

import { LoadType } from '@/constants/contentEnums';
import type { Facet, FacetFilters, SearchFilters } from '@/constants/filters';
import { hasPeriod } from '@/records/articles/filters';
import { dropReplaced } from '@/records/reports/dropReplaced';
import { initMarketReportsFilters, isShowFavorite } from '@/records/reports/facets';
import {
  createPagingReducerHandler,
  failLoad,
  restartList,
} from '@/store/createPagingReducerHandler';
import { addCurrent, addPage } from '@/store/listRows';

import type { FacetsRefresh, FilterChange, ListOutcome, ReportListState } from './types';

const paging = createPagingReducerHandler();

export const createListState = <Item>(
  filters: SearchFilters = initMarketReportsFilters,
): ReportListState<Item> => ({
  ...paging.getDefaults<Item>(),
  totalResults: 0,
  facets: [],
  facetFilters: {},
  filters,
});

/** The actions that every list has besides its fetch. */
export const createListActions = <Item>(prefix: string) => ({
  success: createAction<ListOutcome<Item>>(`${prefix}/fetch-success`),
  fail: createAction(`${prefix}/fetch-fail`, (error: unknown, dataType?: string) => ({
    payload: error,
    meta: { dataType },
  })),
  setFilters: createAction<FilterChange>(`${prefix}/set-reports-filters`),
  updateFacets: createAction<FacetsRefresh>(`${prefix}/update-reports-facets`),
});

type List = ReportListState<{ Id?: string }>;

export const getReportId = ({ Id = '' }: { Id?: string }) => Id;

/** The steps that every list takes; each gives a new record. */
export const listSteps = {
  start: paging.start,

  /** The same, but a first load never shows the rows of before. */
  startAfresh: <State extends List>(list: State, loadType: LoadType): State =>
    loadType === LoadType.Load ? { ...list, ...restartList() } : paging.start(list, loadType),

  succeed<State extends List>(list: State, outcome: ListOutcome<State['data'][number]>): State {
    const { searchData, facetsData: facets = list.facets } = outcome;
    if (!searchData) return { ...list, facets };
    const { TotalRecordCount: totalResults = 0 } = searchData;
    const rows = outcome.isCatchUp
      ? addCurrent(dropReplaced(list, searchData.Items), searchData, getReportId)
      : addPage(list, searchData, getReportId);
    return { ...list, ...rows, facets, totalResults };
  },

  fail: <State extends List>(list: State, error: unknown): State => ({
    ...list,
    ...failLoad(list, error),
  }),

  setFilters: <State extends List>(
    list: State,
    { facets = {}, filters }: FilterChange,
    defaults = initMarketReportsFilters,
  ): State => ({ ...list, ...restartList(), facetFilters: facets, filters: filters ?? defaults }),
};

export const hasActiveFilter = (filters: SearchFilters, facetFilters: FacetFilters): boolean =>
  hasPeriod(filters) ||
  isShowFavorite(filters.custom) ||
  Boolean(filters.filterType?.length) ||
  Object.keys(facetFilters).length > 0 ||
  Boolean(filters.keyword);

/** The selectors with which a screen reads a list, wherever it is in the store. */
export type ListSelectors<Item, Root> = {
  getStatus(state: Root): ReportListState<Item>;
  getReportsData(state: Root): Item[];
  getReportsFacets(state: Root): Facet[];
  getReportsFilters(state: Root): SearchFilters;
  getReportsFacetFilters(state: Root): FacetFilters;
  isReportsFilterActive(state: Root): boolean;
};

export const createListSelectors = <Item, Root>(
  getStatus: (state: Root) => ReportListState<Item>,
): ListSelectors<Item, Root> => ({
  getStatus,
  getReportsData: (state) => getStatus(state).data,
  getReportsFacets: (state) => getStatus(state).facets,
  getReportsFilters: (state) => getStatus(state).filters,
  getReportsFacetFilters: (state) => getStatus(state).facetFilters,
  isReportsFilterActive: (state) =>
    hasActiveFilter(getStatus(state).filters, getStatus(state).facetFilters),
});
