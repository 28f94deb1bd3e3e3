import { createAction } from '@reduxjs/toolkit';

import type { AppConstants } from '@/constants/appConstants';

import type {
  AnalyticsFacet,
  AnalyticsSeries,
  AnalyticsTemplateState,
  ApiData,
  FilterValues,
  SavedFacetFilter,
  TabChange,
  Template,
} from './types';

const create = <Payload = unknown>(name: string) =>
  createAction(`analytics/${name}`, (payload: Template & Payload) => ({ payload }));

type Member<Name extends keyof AnalyticsTemplateState> = Required<
  Pick<AnalyticsTemplateState, Name>
>;
type Failure = { error: unknown };

/**
 * Opens a template: loads its filters, the user's saved choice, its series and their first values.
 */
export const fetchAnalyticsFilter = create('fetch-analytics-filters');
export const fetchAnalyticsFilterSuccess = create<{ data: AnalyticsFacet[] }>(
  'fetch-analytics-filters-success',
);
export const fetchAnalyticsFilterFail = create<Failure>('fetch-analytics-filters-fail');

/** Reads the user's choice, or saves it meanwhile, and loads the template with it. */
export const fetchAnalyticPages = create<{
  isAction: (typeof AppConstants)['IS_GET_ACTION' | 'IS_POST_ACTION'];
}>('fetch-analytic-pages');
export const fetchAnalyticPagesSuccess = create<{ data: SavedFacetFilter[] }>(
  'fetch-analytic-pages-success',
);
/** The choice could not be saved. It holds on the screen all the same; the app shows a notice. */
export const fetchAnalyticPagesFail = create('fetch-analytic-pages-fail');

/** Loads the series anew. Price forecasts always come in the stored `selectedConversion`. */
export const fetchSearchData = create('fetch-search-data');
export const fetchSearchDataSuccess = create<{ data: AnalyticsTemplateState['searchData'] }>(
  'fetch-search-data-success',
);
export const fetchSearchDataFail = create<Failure>('fetch-search-data-fail');

export const fetchApiData = create<{ searchData: { results: AnalyticsSeries[] } }>(
  'fetch-api-data',
);
/**
 * A page of values, and the `rows` that have their first value in it. After the first page the list
 * and the chart keep only these; a further page adds its own.
 */
export const fetchApiDataSuccess = create<{ data: ApiData; rows: AnalyticsSeries[] }>(
  'fetch-api-data-success',
);
export const fetchApiDataFail = create<Failure>('fetch-api-data-fail');
export const setCSRApiDataSuccess = create<{ data: ApiData }>('set-csr-data-success');
/** Changes nothing; the app shows a notice. */
export const exportFail = create<Failure>('export-fail');
export const setIsApiCalled = create<Member<'isApiCompleted'>>('set-api-called');

export const setAnalyticsFilters = create<{ values: FilterValues }>('set-filter');
export const clearPagination = create('clear-pagination');
/** Loads another page. If it fails, `error` is set and the same page is loaded next time. */
export const setPageNumber = create<Member<'pageNumber'>>('set-page-number');

export const setAnalyticsHeader = create<Member<'isHeaderShow'>>('set-header');
export const setSelectedSymbols = create<Member<'selectedSymbols'>>('set-selected-symbols');
export const setDefaultSymbol = create<{ defaultSymbols: readonly string[] }>('set-default-symbol');
export const resetSelectedSymbol = createAction<{ id: string; symbol: string }>(
  'analytics/reset-selected-symbol',
);
export const setMenuAction = create<Member<'isMenuAction'>>('set-menu-action');
export const setIsActiveTab = create<Member<'isActiveTab'>>('set-active-tab');
export const setViewTypeOTF = create<Member<'viewTypeOTF'>>('set-view-type-otf');
export const setViewTypeCSR = create<Member<'viewTypeCSR'>>('set-view-type-csr');
export const setSelectedConversion =
  create<Member<'selectedConversion'>>('set-selected-conversion');
export const modifyTabAction = create<{ modifyAction: readonly TabChange[] }>('modify-tab');
export const setSelectedTab = create<{ tabName: string }>('set-selected-tab');

/**
 * Removes the template and cancels its load. The next one may be opened before this one is closed.
 */
export const clearAnalyticsGridData = create('clear-analytics-grid-data');
