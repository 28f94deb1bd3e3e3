import { createAction } from '@reduxjs/toolkit';

import type { LoadType } from '@/constants/contentEnums';
import type { DatePeriod } from '@/constants/datePeriod';
import type { FacetFilters, SearchFilters } from '@/constants/filters';
import type { SearchTab } from '@/hub/names';
import type { PriceSymbol, SymbolPage } from '@/records/prices/types';
import type {
  AnalyticsPage,
  AutoCompleteItem,
  ForwardCurve,
  SearchPage,
  WrittenContentTab,
} from '@/records/search/types';
import type { Calculation } from '@/records/series/types';

import type { AppliedFilters, ContentKey, Loaded } from './types';

const createFail = (type: string) =>
  createAction(`search/${type}-fail`, (error: unknown) => ({ payload: error }));

/** Loads the facets anew: the filter sheet shows another period, or it has none to offer. */
const createUpdateFacets = (name: string) =>
  createAction<{ period?: DatePeriod | readonly [] }>(`search/update-${name}-facets`);

const createLoadActions = <Result>(type: string) => ({
  fetch: createAction(`search/${type}`, (searchText: string, loadType: LoadType) => ({
    payload: { searchText, loadType },
  })),
  success: createAction(`search/${type}-success`, (payload: Result) => ({ payload })),
  fail: createFail(type),
});

const createSetFilters = (name: string) =>
  createAction<AppliedFilters>(`search/set-${name}-filters`);

const createContentActions = (type: string, filtersName: string, facetsName = filtersName) => ({
  ...createLoadActions<Loaded<SearchPage<{ Id: string }>>>(type),
  setFilters: createSetFilters(filtersName),
  updateFacets: createUpdateFacets(facetsName),
});

export type ContentActions = ReturnType<typeof createContentActions>;

export const contentActions: Record<ContentKey, ContentActions> = {
  news: createContentActions('search-news', 'news'),
  commentary: createContentActions('fetch-commentary', 'commentaries'),
  rationale: createContentActions('fetch-rationale', 'rationale'),
  subscriberNotes: createContentActions(
    'fetch-subscriber-notes',
    'subscriber-note',
    'subscriber-notes',
  ),
  infographics: createContentActions('fetch-infographics', 'infographics'),
  spotlights: createContentActions('fetch-spotlight', 'spotlights'),
  briefings: createContentActions('fetch-briefings', 'briefings'),
  clientEvents: createContentActions('fetch-client-events', 'client-events'),
  marketReports: createContentActions('fetch-report', 'market-reports'),
  researchReports: createContentActions('fetch-research-report', 'research-reports'),
  profiles: createContentActions('fetch-profiles', 'profiles'),
  upstreamDocuments: createContentActions('fetch-upstream-documents', 'upstream-documents'),
};

/** The actions of each result set, by its key. */
export const searchActions = {
  ...contentActions,
  symbols: {
    ...createLoadActions<Loaded<SymbolPage>>('search-symbols'),
    /**
     * With `toEnd`, all further pages come at once, for a table, which says by itself what it lacks.
     */
    fetch: createAction(
      'search/search-symbols',
      (searchText: string, loadType: LoadType, toEnd = false) => ({
        payload: { searchText, loadType, toEnd },
      }),
    ),
    setFilters: createAction<FacetFilters>('search/set-facet-filters'),
    updateFacets: createUpdateFacets('symbols'),
  },
  forwardCurves: {
    ...createLoadActions<Loaded<SearchPage<ForwardCurve>>>('fetch-forwardCurves'),
    setFilters: createSetFilters('forward-curves'),
    updateFacets: createUpdateFacets('forward-curves'),
  },
  analytics: {
    ...createLoadActions<Loaded<AnalyticsPage>>('fetch-analytics'),
    setFilters: createSetFilters('analytics'),
    updateFacets: createUpdateFacets('analytics'),
  },
  calculatedCurves: createLoadActions<Calculation[]>('fetch-calculatedCurves'),
};

export const { fetch: search, setFilters: setFacetFilters } = searchActions.symbols;
export const { fetch: fetchNews } = searchActions.news;

export const setSearchText = createAction<string>('search/set-search-text');

export const fetchAutoComplete = createAction<string>('search/fetch-auto-complete');
export const fetchAutoCompleteSuccess = createAction<AutoCompleteItem[]>(
  'search/fetch-auto-complete-success',
);
export const fetchAutoCompleteFail = createFail('fetch-auto-complete');

export const fetchWrittenContentItems = createAction('search/fetch-written-content-items');
export const fetchWrittenContentItemsSuccess = createAction<WrittenContentTab[]>(
  'search/fetch-written-content-items-success',
);
export const fetchWrittenContentItemsFail = createFail('fetch-written-content-items');

export const setEnhancedSearchState = createAction<boolean>('search/set-enhanced-search-state');
export const setWrittenContentState = createAction<boolean>('search/set-written-content-state');

export const setSearchHeader = createAction<{ showHeader?: boolean; activeTab?: SearchTab }>(
  'search/set-header',
);

/** Puts a saved search into its tab, where it is loaded when the tab is shown next. */
export const setSavedSearchData = createAction<{
  tab: SearchTab;
  searchString: string;
  filters: SearchFilters;
  facetFilters?: FacetFilters;
}>('search/set-saved-search-data');

/** Prices that were loaded again, because some may have been missed. */
export const renewSymbols = createAction<PriceSymbol[]>('search/renew-symbols');

export const updateSymbolData = createAction<{
  symbol?: string;
  value?: string | number;
  dateTime?: string;
}>('search/update-symbol-data');
