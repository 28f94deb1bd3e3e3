import { createAction, createReducer, current } from '@reduxjs/toolkit';
import { dequal } from 'dequal';
import { createSelector } from 'reselect';

import { LoadType } from '@/constants/contentEnums';
import type { Facet, FacetFilters, SearchFilters } from '@/constants/filters';
import type { AlertList, AlertPlace } from '@/features/alerts/types';
import { hasPeriod, noFilters } from '@/records/articles/filters';
import { getArticleId, type MissedArticles, type NewsList } from '@/records/articles/listSteps';
import type { NewsSearchItem, NewsSearchPage } from '@/records/articles/types';
import { getChoice, hasFacetChoice } from '@/records/facets/newsFacets';
import { failLoad, restartList, startLoad } from '@/store/createPagingReducerHandler';
import { addMissed, addPage } from '@/store/listRows';
import type { RootWith } from '@/store/slices';
import { createUpdateFiltersFail } from '@/store/updateFiltersFail';
import { write } from '@/store/write';

import type { AppliedFilters } from '../slice';

/** A key sector, or several. */
export type KeySector = string | readonly string[];

export type SpotlightList = NewsList & {
  data: NewsSearchItem[];
  filters: SearchFilters;
  /** The options of the filter sheet, and the chosen ones. */
  facets: Facet[];
  facetFilters: FacetFilters;
  /** The service line of the latest load; its first element is the key sector. */
  serviceLine: readonly KeySector[];
};

/** The place of a list: `from` is its route; the research area shows spotlights as a tab. */
export type ListPlace = { from?: string; isFromAnalyticsResearch?: boolean };

export type FetchRequest = ListPlace & {
  loadType: LoadType;
  serviceLine: readonly KeySector[];
  needUpdateFilters?: boolean;
  /** Chosen in the research area, in place of the list's own choice. */
  commodity?: readonly string[];
  geography?: readonly string[];
};

export type FacetsRequest = ListPlace & { commodity?: readonly string[] };

export type ListName = 'spotlights' | 'briefings';
export type SpotlightListsRoot = RootWith<ListName>;

declare module '@/store/slices' {
  interface Slices {
    spotlights: SpotlightList;
    briefings: SpotlightList;
  }
}

type ListOptions = {
  name: ListName;
  /**
   * Whether only the research area can choose commodities and regions. The old rows then stay
   * during a load.
   */
  isResearchTab: boolean;
};

export const defaultFilters: SearchFilters = noFilters;
export const defaultFacets: Facet[] = [];

const initialState: SpotlightList = {
  ...restartList(),
  filters: defaultFilters,
  facets: defaultFacets,
  facetFilters: {},
  serviceLine: ['Spotlight'],
};

const withError = (error: unknown) => ({ payload: { error } });

function createActions(name: ListName) {
  return {
    setFilters: createAction<AppliedFilters & ListPlace>(`${name}/set-filters`),
    updateFilters: createAction<FacetsRequest>(`${name}/update-filters`),
    updateFiltersSuccess: createAction(
      `${name}/update-filters-success`,
      (
        facetsData: Facet[],
        isFromAnalyticsResearch = false,
        commodity?: readonly string[],
        from?: string,
      ) => ({ payload: { facetsData, isFromAnalyticsResearch, commodity, from } }),
    ),
    updateFiltersFail: createUpdateFiltersFail(name, withError),
    resetFilters: createAction(`${name}/reset-filters`),
    fetch: createAction<FetchRequest>(`${name}/fetch`),
    fetchSuccess: createAction(
      `${name}/fetch-success`,
      (data: NewsSearchPage, loadType?: LoadType) => ({ payload: { data }, meta: { loadType } }),
    ),
    fetchFail: createAction(`${name}/fetch-fail`, withError),
    addMissed: createAction<MissedArticles>(`${name}/add-missed`),
  };
}

type ListActions = ReturnType<typeof createActions>;

function createListReducer(actions: ListActions, isResearchTab: boolean) {
  return createReducer(initialState, (builder) => {
    builder
      .addCase(actions.setFilters, (state, { payload: { filters, facets } }) => {
        write(state, {
          ...restartList(),
          filters: filters ?? defaultFilters,
          facetFilters: facets ?? {},
        });
      })
      .addCase(actions.resetFilters, (state) => {
        if (getFilterActiveByType(state.filters, state.facetFilters)) {
          write(state, restartList());
        }
        const { filters, facets, facetFilters, loadType } = initialState;
        write(state, { filters, facets, facetFilters, loadType });
      })
      .addCase(actions.fetch, (state, { payload }) => {
        const { loadType, serviceLine, commodity, geography, isFromAnalyticsResearch } = payload;
        const before = current(state);
        write(state, startLoad(state, loadType));
        if (loadType === LoadType.PageLoad || loadType === LoadType.CatchUp) return;

        const isInResearch = isResearchTab && isFromAnalyticsResearch;
        if (isInResearch || !isResearchTab) {
          write(state.facetFilters, {
            ...(commodity && { Commodity: commodity }),
            ...(geography && { Geography: geography }),
          });
        } else if (loadType === LoadType.Load) {
          write(state, restartList());
        }

        if (!dequal(serviceLine, before.serviceLine)) {
          write(state, { ...restartList(), serviceLine, facets: defaultFacets });
        } else if (!dequal(current(state).facetFilters, before.facetFilters)) {
          write(state, restartList());
        }
      })
      .addCase(actions.fetchSuccess, (state, { payload: { data }, meta }) => {
        write(state, addPage(state, data, getArticleId, meta.loadType));
      })
      .addCase(actions.addMissed, (state, { payload }) => {
        write(state, addMissed(state, payload, getArticleId));
      })
      .addCase(actions.updateFiltersSuccess, (state, { payload }) => {
        write(state, { facets: payload.facetsData });
      })
      .addCase(actions.fetchFail, (state, { payload: { error } }) => {
        write(state, failLoad(state, error));
      });
  });
}

const getFilterActiveByType = (filters: SearchFilters, facetFilters: FacetFilters): boolean =>
  hasPeriod(filters) ||
  Boolean(filters.subject?.length) ||
  Boolean(filters.region?.length) ||
  hasFacetChoice(facetFilters) ||
  Boolean(filters.keyword);

function createListSelectors(name: ListName) {
  const getState = (state: SpotlightListsRoot) => state[name];
  const getFilters = (state: SpotlightListsRoot) => getState(state).filters ?? defaultFilters;
  const getFacetFilters = (state: SpotlightListsRoot) => getState(state).facetFilters;

  return {
    getState,
    getItems: (state: SpotlightListsRoot) => getState(state).data,
    getFilters,
    getFacets: (state: SpotlightListsRoot) => getState(state).facets,
    getFacetFilters,
    getFacetByName: (facet: string) =>
      createSelector([getFacetFilters], (facetFilters) => getChoice(facetFilters, facet)),
    /** The list as its bell has it. */
    getAlertList: (state: SpotlightListsRoot, place: AlertPlace): AlertList => ({
      ...place,
      from: name,
      initialFacets: getState(state).facets,
      areFacetsComing: getState(state).facets.length === 0,
      facetFilters: getFacetFilters(state),
      filters: getFilters(state),
    }),
    getServiceLine: (state: SpotlightListsRoot) => getState(state).serviceLine,
    getFilterActiveByType,
    isFilterActive: () => createSelector([getFilters, getFacetFilters], getFilterActiveByType),
  };
}

/** The paged list of one kind of content for a key sector: its actions, reducer and selectors. */
export function createSpotlightList({ name, isResearchTab }: ListOptions) {
  const actions = createActions(name);
  return {
    actions,
    reducer: createListReducer(actions, isResearchTab),
    selectors: createListSelectors(name),
  };
}
