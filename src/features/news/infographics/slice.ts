import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { createSelector } from 'reselect';

import type { LoadType } from '@/constants/contentEnums';
import type { Facet, FacetFilters, SearchFilters } from '@/constants/filters';
import { hasPeriod, noFilters } from '@/records/articles/filters';
import { getArticleId, type MissedArticles, type NewsList } from '@/records/articles/listSteps';
import type { NewsSearchItem, NewsSearchPage } from '@/records/articles/types';
import { failLoad, restartList, startLoad } from '@/store/createPagingReducerHandler';
import { addMissed, addPage } from '@/store/listRows';
import type { RootWith } from '@/store/slices';
import { createUpdateFiltersFail } from '@/store/updateFiltersFail';
import { write } from '@/store/write';

import type { AppliedFilters } from '../slice';

export type NewsInfographicsState = NewsList & {
  data: NewsSearchItem[];
  filters: SearchFilters;
  /** The options of the filter sheet, and the chosen ones. */
  facets: Facet[];
  facetFilters: FacetFilters;
};

declare module '@/store/slices' {
  interface Slices {
    newsInfographics: NewsInfographicsState;
  }
}

const initialState: NewsInfographicsState = {
  ...restartList(),
  filters: { ...noFilters, keyword: '' },
  facets: [],
  facetFilters: {},
};

const infographicsSlice = createSlice({
  name: 'newsInfographics',
  initialState,
  reducers: {
    'set-filters'(state, { payload: { filters, facets } }: PayloadAction<AppliedFilters>) {
      write(state, {
        ...restartList(),
        facetFilters: facets ?? {},
        filters: {
          ...state.filters,
          ...filters,
          keyword: filters?.keyword,
        },
      });
    },
    'fetch-news-infographics'(state, { payload }: PayloadAction<LoadType>) {
      write(state, startLoad(state, payload));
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
        write(state, addPage(state, payload, getArticleId, meta.loadType));
      },
    },
    'add-missed'(state, { payload }: PayloadAction<MissedArticles>) {
      write(state, addMissed(state, payload, getArticleId));
    },
    'fetch-news-infographics-fail'(state, { payload }: PayloadAction<unknown>) {
      write(state, failLoad(state, payload));
    },
    /** Makes the effects load the facets for the filter sheet. */
    'update-filters'() {},
    'update-filters-success'(state, { payload: { data } }: PayloadAction<{ data: Facet[] }>) {
      write(state, { facets: data });
    },
  },
});

export const {
  'set-filters': setFilters,
  'fetch-news-infographics': fetchNewsInfographics,
  'fetch-news-infographics-success': fetchNewsInfographicsSuccess,
  'add-missed': addMissedInfographics,
  'fetch-news-infographics-fail': fetchNewsInfographicsFail,
  'update-filters': updateFilters,
  'update-filters-success': updateFilterSuccess,
} = infographicsSlice.actions;

/** The user sees a notice. The list does not depend on its facets and goes on. */
export const updateFilterFail = createUpdateFiltersFail('newsInfographics', (error: unknown) => ({
  payload: error,
}));

export const newsInfographicsReducer = infographicsSlice.reducer;

export type NewsInfographicsRoot = RootWith<'newsInfographics'>;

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
