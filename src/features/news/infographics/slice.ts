import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { createSelector } from 'reselect';

import { LoadType } from '@/constants/contentEnums';
import type { Facet, FacetFilters, SearchFilters } from '@/constants/filters';

import { hasPeriod, noFilters, straightenQuotes } from '../filters';
import { addPage, failLoad, type NewsList, startLoad } from '../listSteps';
import type { AppliedFilters } from '../slice';
import type { NewsSearchItem, NewsSearchPage } from '../types';

export type NewsInfographicsState = NewsList & {
  data: NewsSearchItem[];
  filters: SearchFilters;
  /** What the filter sheet offers, and what was chosen there. */
  facets: Facet[];
  facetFilters: FacetFilters;
};

const initialState: NewsInfographicsState = {
  data: [],
  nextPage: -1,
  loadType: LoadType.Load,
  error: null,
  errorFrom: null,
  filters: { ...noFilters, keyword: '' },
  facets: [],
  facetFilters: {},
};

function fail(state: NewsInfographicsState, { payload }: PayloadAction<unknown>) {
  Object.assign(state, failLoad(state, payload));
}

const infographicsSlice = createSlice({
  name: 'newsInfographics',
  initialState,
  reducers: {
    'set-filters'(state, { payload: { filters, facets } }: PayloadAction<AppliedFilters>) {
      Object.assign(state, {
        facetFilters: facets ?? {},
        filters: {
          ...state.filters,
          ...filters,
          keyword: straightenQuotes(filters?.keyword),
        },
        // The page that was on its way belongs to the rows of before and is dropped.
        loadType: state.loadType === LoadType.PageLoad ? LoadType.Idle : state.loadType,
      });
    },
    'fetch-news-infographics'(state, { payload }: PayloadAction<LoadType>) {
      Object.assign(state, startLoad(payload));
    },
    'fetch-news-infographics-success': {
      prepare: (page: NewsSearchPage, loadType?: LoadType) => ({
        payload: page,
        meta: { loadType },
      }),
      reducer(
        state,
        { payload, meta }: PayloadAction<NewsSearchPage, string, { loadType?: LoadType }>,
      ) {
        Object.assign(state, addPage(state, payload, meta.loadType ?? state.loadType));
      },
    },
    'fetch-news-infographics-fail': fail,
    /** Asks the effects for the facets that the filter sheet offers. */
    'update-filters'() {},
    'update-filters-success'(state, { payload: { data } }: PayloadAction<{ data: Facet[] }>) {
      Object.assign(state, { facets: data });
    },
    'update-filters-fail': fail,
  },
});

export const {
  'set-filters': setFilters,
  'fetch-news-infographics': fetchNewsInfographics,
  'fetch-news-infographics-success': fetchNewsInfographicsSuccess,
  'fetch-news-infographics-fail': fetchNewsInfographicsFail,
  'update-filters': updateFilters,
  'update-filters-success': updateFilterSuccess,
  'update-filters-fail': updateFilterFail,
} = infographicsSlice.actions;

export const newsInfographicsReducer = infographicsSlice.reducer;

export type NewsInfographicsRoot = { newsInfographics: NewsInfographicsState };

const getStatus = ({ newsInfographics }: NewsInfographicsRoot) => newsInfographics;
const getFacetFilters = (state: NewsInfographicsRoot) => getStatus(state).facetFilters;
const getCurrentFilters = (state: NewsInfographicsRoot) => getStatus(state).filters;

export const newsInfographicsSelectors = {
  getStatus,
  getNextPage: (state: NewsInfographicsRoot) => getStatus(state).nextPage,
  getFacetFilters,
  getFacets: (state: NewsInfographicsRoot) => getStatus(state).facets,
  getCurrentFilters,
  isActiveButton: createSelector(
    [getCurrentFilters, getFacetFilters],
    (filters, facetFilters) =>
      Object.keys(facetFilters).length > 0 ||
      Boolean(filters.keyword) ||
      Boolean(filters.region?.length) ||
      hasPeriod(filters),
  ),
};
