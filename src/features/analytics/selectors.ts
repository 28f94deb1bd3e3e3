import { createSelector } from 'reselect';

import type { RootWith } from '@/store/slices';
import { getOwn } from '@/utils/getOwn';

import { differsFromDefaults } from './rules/differsFromDefaults';
import { isTradeFlowGroup } from './rules/series';
import { getOTFNetImportsData, isNetImportsView } from './rules/tradeFlows';
import { ANALYTICS_DATA_TYPES as TYPES } from './templateConstants';
import type { AnalyticsTemplateState, FilterValues, View } from './types';

export type AnalyticsRoot = RootWith<'analyticsTemplate'>;

export const getTemplateState = (state: AnalyticsRoot, key: string) =>
  getOwn(state.analyticsTemplate, key);

/** Only sent when exactly one is chosen. */
export const readPointInTime = ({ PointInTime }: FilterValues = {}) =>
  (PointInTime?.length === 1 && PointInTime[0]) || '';

/** Shared by all selectors of a template, so that the sums are calculated once. */
const getNetImportsData = createSelector(
  (entry?: AnalyticsTemplateState) => entry?.apiData.results,
  (entry?: AnalyticsTemplateState) => entry?.searchData.results,
  (entry?: AnalyticsTemplateState) => entry?.viewTypeOTF?.name,
  (values = [], rows = [], view = '') =>
    isNetImportsView(view)
      ? getOTFNetImportsData(values, rows.filter(isTradeFlowGroup), view)
      : undefined,
);

/** The selectors of one template. The simple ones return undefined while it is not open. */
export function createAnalyticsTemplateSelectors(key: string) {
  const read =
    <Name extends keyof AnalyticsTemplateState>(name: Name) =>
    (state: AnalyticsRoot) =>
      getTemplateState(state, key)?.[name];

  const filterData = read('filters');
  const defaultFilters = read('defaultFilters');
  const selectedSymbols = read('selectedSymbols');

  return {
    apiData: read('apiData'),
    searchData: read('searchData'),
    laterRows: read('laterRows'),
    error: read('error'),
    isApiCompleted: read('isApiCompleted'),
    isHeaderShow: read('isHeaderShow'),
    selectedSymbols,
    isMenuAction: read('isMenuAction'),
    filterData,
    defaultFilters,
    frequency: (state: AnalyticsRoot) => defaultFilters(state)?.Frequency,
    pageNumber: read('pageNumber'),
    totalPageSize: read('totalPageSize'),
    isPageLoading: read('isPageLoading'),
    loadType: read('loadType'),
    isLoading: read('isLoading'),
    isActiveTab: read('isActiveTab'),
    tabList: read('tabList'),
    pointInTime: read('PointInTime'),
    viewTypeOTF: read('viewTypeOTF'),
    viewTypeCSR: read('viewTypeCSR'),
    getSelectedTab: read('selectedTab'),
    selectedConversion: read('selectedConversion'),

    /** The rows of the two net-import views, worked out from what is loaded. */
    netImportsData: (state: AnalyticsRoot) => getNetImportsData(getTemplateState(state, key)),

    /** The chosen series, in the currency and unit of the list. */
    getAdvancedChartSymbolsInfo: createSelector(
      [selectedSymbols, read('selectedConversion')],
      (codes = [], conversion) => {
        const terms = {
          ...(conversion?.currency && { currency: conversion.currency }),
          ...(conversion?.uom && { uom: conversion.uom }),
        };
        const [anchorSymbol, ...compareSymbols] = codes.map((name) => ({ name, ...terms }));
        return anchorSymbol ? { anchorSymbol, compareSymbols } : null;
      },
    ),

    /** Whether the filters differ from their defaults. */
    getIsActive: (sector: string, dataType: string, viewTypeOTF?: View, viewTypeCSR?: View) =>
      createSelector(defaultFilters, filterData, (chosen, facets = []) => {
        const view = dataType === TYPES.FlowVolume ? viewTypeOTF : viewTypeCSR;
        return chosen ? differsFromDefaults(chosen, facets, { sector, dataType }, view) : false;
      }),
  };
}

export type AnalyticsTemplateSelectors = ReturnType<typeof createAnalyticsTemplateSelectors>;
