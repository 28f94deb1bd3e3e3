import type { UnknownAction } from '@reduxjs/toolkit';

import { AppConstants } from '@/constants/appConstants';
import { LoadType } from '@/constants/contentEnums';
import { logout } from '@/store/user/slice';
import type { Known } from '@/store/write';
import { getOwn } from '@/utils/getOwn';

import * as actions from './actions';
import {
  getCrudeSupplyRiskDefaultFiltersByType,
  getFirstFilters,
  getTradeFlowDefaultFiltersByType,
  getYearToDate,
} from './rules/defaultFilters';
import { getFilterValue, getOfferedFilters, tidyFacet } from './rules/facets';
import { mergeRows } from './rules/mergePages';
import { readSavedFilters } from './rules/savedFilters';
import { getFirstSymbol, getSeriesCode } from './rules/series';
import { changeTabs } from './rules/tabs';
import {
  AnalyticMenuAction,
  ANALYTICS_DATA_TYPES as TYPES,
  FILTER_NAMES,
} from './templateConstants';
import type {
  AnalyticsTemplateState as Entry,
  AnalyticsSeries,
  ApiData,
  SavedFacetFilter,
  SearchRow,
  Template,
} from './types';

export type AnalyticsTemplates = Readonly<Record<string, Entry>>;

declare module '@/store/slices' {
  interface Slices {
    analyticsTemplate: AnalyticsTemplates;
  }
}

export const getId = ({ sector, dataType }: Template) => `${sector}-${dataType}`;

const loading = { loadType: LoadType.Load, isLoading: true };
const idle = { loadType: LoadType.Idle, isLoading: false };
const firstPage = {
  pageNumber: 1,
  pageSize: AppConstants.ANALYTICS_PAGING_COUNT,
  totalPageSize: 1,
  isPageLoading: false,
};
const noValues = { apiData: { results: [] } };
/** After a failed load the old rows would be taken for those of the new filters or units. */
const noRows = { ...noValues, searchData: { results: [] }, laterRows: [] };

const createEntry = (): Entry => ({
  ...noRows,
  ...firstPage,
  loadType: LoadType.Load,
  isLoading: false,
  error: null,
  isApiCompleted: false,
  isHeaderShow: true,
  selectedSymbols: [],
  isMenuAction: AnalyticMenuAction.initial,
  filters: [],
  defaultFilters: {
    Sector: [],
    UOM: [],
    Currency: [],
    Geography: [],
    GroupName: [],
    ProductName: [],
    PointInTime: [],
    Frequency: '',
    Period: getYearToDate(),
  },
  earlierFilters: {},
  isActiveTab: 'Data',
  tabList: [],
  PointInTime: '',
  selectedConversion: { uom: '', currency: '' },
  selectedTab: '',
});

/** The templates with views always open with the defaults of their view. */
export function restoreFilters(
  entry: Entry,
  { sector, dataType }: Template,
  stored: readonly SavedFacetFilter[],
) {
  const { filters, viewTypeOTF, viewTypeCSR } = entry;
  if (dataType === TYPES.FlowVolume) {
    return getTradeFlowDefaultFiltersByType(sector, dataType, viewTypeOTF?.name, filters);
  }
  if (dataType === TYPES.CrudeSupplyRisk) {
    return getCrudeSupplyRiskDefaultFiltersByType(dataType, viewTypeCSR?.name, filters);
  }
  const saved = readSavedFilters(stored, dataType, filters);
  return Object.keys(saved).length > 0
    ? { ...getFirstFilters(dataType, filters), ...saved }
    : entry.defaultFilters;
}

/**
 * The codes that are still among the series. The search stops at the last one found, which is often
 * the first series.
 */
function keepFound(
  chosen: readonly string[],
  series: readonly AnalyticsSeries[],
  dataType: string,
) {
  const missing = new Set(chosen.filter(Boolean));
  for (const one of series) {
    if (missing.size === 0) break;
    missing.delete(getSeriesCode(one, dataType));
  }
  return [...new Set(chosen)].filter((code) => code && !missing.has(code));
}

const leaveOut = (rows: readonly SearchRow[], listed: readonly SearchRow[]) => {
  const known = new Set(listed);
  return rows.filter((row) => !known.has(row));
};

function takeFirstPage(
  { selectedSymbols, searchData }: Entry,
  data: ApiData,
  results: AnalyticsSeries[],
  dataType: string,
): Partial<Entry> {
  const kept = keepFound(selectedSymbols, results, dataType);
  const { count, pageSize } = data.metadata ?? {};
  const pages =
    count && pageSize && count <= AppConstants.ANALYTICS_DATA_THRESHOLD
      ? Math.ceil(count / pageSize)
      : 1;
  return {
    apiData: data,
    searchData: { results },
    selectedSymbols: kept.length > 0 ? kept : [getFirstSymbol(results, dataType)].filter(Boolean),
    laterRows: pages > 1 ? leaveOut(searchData.results, results) : [],
    totalPageSize: pages,
    ...(count && pageSize && { pageSize }),
  };
}

const takeFurtherPage = (
  { apiData, searchData, laterRows }: Entry,
  page: ApiData,
  rows: AnalyticsSeries[],
  dataType: string,
): Partial<Entry> => ({
  apiData: { ...apiData, results: mergeRows(apiData.results, page.results, dataType) },
  // At the end, so that the rows above stay where the reader sees them.
  ...(rows.length > 0 && {
    searchData: { results: [...searchData.results, ...rows] },
    laterRows: leaveOut(laterRows, rows),
  }),
});

type Handler = (state: AnalyticsTemplates, action: UnknownAction) => AnalyticsTemplates;

/**
 * Changes the state of the action's template. It does not use drafts, which would go through every
 * value that is put into them.
 */
const on = <Payload extends Template, Changes extends Partial<Entry>>(
  creator: { type: string; match: (action: unknown) => action is { payload: Payload } },
  change: (payload: Payload, entry: Entry) => Known<Entry, Changes>,
): [string, Handler] => [
  creator.type,
  (state, action) => {
    if (!creator.match(action)) return state;
    const id = getId(action.payload);
    const entry = getOwn(state, id) ?? createEntry();
    return { ...state, [id]: { ...entry, ...change(action.payload, entry) } };
  },
];

const loaded = { ...idle, error: null, isPageLoading: false };

const handlers = new Map([
  on(actions.fetchAnalyticsFilter, () => loading),
  on(actions.fetchAnalyticsFilterSuccess, ({ sector, dataType, data }) => {
    const facets = data.map((facet) => tidyFacet(facet, sector));
    const filters = getOfferedFilters(facets, dataType);
    return {
      filters,
      defaultFilters: getFirstFilters(dataType, filters),
      PointInTime: getFilterValue(facets, FILTER_NAMES.PointInTime)[0] ?? '',
    };
  }),
  // Without the saved choice the filters are of no use either, and are loaded again with it.
  on(actions.fetchAnalyticsFilterFail, ({ error }) => ({ ...idle, error, filters: [] })),

  on(actions.fetchAnalyticPages, () => ({ ...firstPage, ...loading })),
  on(actions.fetchAnalyticPagesSuccess, ({ data, ...template }, entry) => ({
    defaultFilters: restoreFilters(entry, template, data),
  })),

  on(actions.fetchSearchData, () => ({ ...firstPage, ...loading })),
  on(actions.fetchSearchDataSuccess, ({ data }) => ({
    ...(data.results.length === 0 && noValues),
    searchData: data,
    error: null,
  })),
  on(actions.fetchSearchDataFail, ({ error }) => ({ ...noRows, ...idle, error })),

  on(actions.fetchApiDataSuccess, ({ data, rows, dataType }, entry) => ({
    ...(entry.pageNumber === 1 ? takeFirstPage : takeFurtherPage)(entry, data, rows, dataType),
    ...loaded,
  })),
  on(actions.fetchApiDataFail, ({ error }, { pageNumber }) => ({
    ...(pageNumber === 1 ? noRows : { pageNumber: pageNumber - 1 }),
    ...loaded,
    error,
  })),
  on(actions.setCSRApiDataSuccess, ({ data }) => ({ ...loaded, apiData: data })),
  on(actions.setIsApiCalled, ({ isApiCompleted }) => ({ ...idle, isApiCompleted })),

  on(actions.setAnalyticsFilters, ({ values }, { defaultFilters }) => ({
    ...firstPage,
    ...loading,
    defaultFilters: values,
    earlierFilters: defaultFilters,
  })),
  on(actions.clearPagination, () => firstPage),
  on(actions.setPageNumber, ({ pageNumber }) => ({ pageNumber, isPageLoading: true })),

  on(actions.setAnalyticsHeader, ({ isHeaderShow }) => ({ isHeaderShow })),
  on(actions.setSelectedSymbols, ({ selectedSymbols }) => ({
    selectedSymbols,
    isMenuAction: AnalyticMenuAction.initial,
  })),
  on(actions.setDefaultSymbol, ({ dataType, defaultSymbols }, { selectedSymbols }) =>
    // The seasonal chart shows one series only.
    dataType === TYPES.Doe && selectedSymbols.length > 0
      ? {}
      : { selectedSymbols: [...new Set([...defaultSymbols, ...selectedSymbols])].filter(Boolean) },
  ),
  on(actions.setMenuAction, ({ isMenuAction }) => ({ isMenuAction })),
  on(actions.setIsActiveTab, ({ isActiveTab }) => ({ isActiveTab })),
  on(actions.setViewTypeOTF, ({ viewTypeOTF }) => ({ ...noValues, viewTypeOTF })),
  on(actions.setViewTypeCSR, ({ viewTypeCSR }) => ({ ...noValues, viewTypeCSR })),
  on(actions.setSelectedConversion, ({ selectedConversion }) => ({ selectedConversion })),
  on(actions.modifyTabAction, ({ modifyAction }, { tabList }) => ({
    tabList: modifyAction.reduce(changeTabs, tabList),
  })),
  on(actions.setSelectedTab, ({ tabName }) => ({ selectedTab: tabName })),
]);

const initialState: AnalyticsTemplates = {};

/** The templates that are open, by `getId`. Nothing of them is stored. */
export function analyticsTemplate(state = initialState, action: UnknownAction): AnalyticsTemplates {
  if (logout.match(action)) return initialState;
  if (actions.clearAnalyticsGridData.match(action)) {
    const { [getId(action.payload)]: _closed, ...others } = state;
    return others;
  }
  if (actions.resetSelectedSymbol.match(action)) {
    const { id, symbol } = action.payload;
    const entry = getOwn(state, id);
    if (!entry) return state;
    const selectedSymbols = entry.selectedSymbols.filter((code) => code !== symbol);
    return { ...state, [id]: { ...entry, selectedSymbols } };
  }
  return handlers.get(action.type)?.(state, action) ?? state;
}
