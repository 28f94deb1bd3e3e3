import { createSelector, createStructuredSelector } from 'reselect';

import type { RootWith } from '@/store/slices';

import { isAdvancedVariant } from './slice';

export type ChartRoot = RootWith<'chart'>;

export const getIsHistoricalGridActive = ({ chart }: ChartRoot) => chart.isHistoricalGridActive;
export const getIsChartExporting = ({ chart }: ChartRoot) => chart.isChartExporting;
export const getExportingChart = (state: ChartRoot) =>
  getIsChartExporting(state) ? state.chart.exportingChart : undefined;
export const isItAdvancedChartActive = ({ chart }: ChartRoot) => isAdvancedVariant(chart);
export const getHistoricalGridData = ({ chart }: ChartRoot) => chart.exportData.forGrid;
export const getExportFor = ({ chart }: ChartRoot) => chart.exportFor;
export const getCSVExportData = ({ chart }: ChartRoot) => chart.exportData.forCSV;
export const getIsGridLoading = ({ chart }: ChartRoot) => chart.isGridLoading;
export const getActiveLayout = ({ chart }: ChartRoot) => chart.activeLayout;
export const getActiveRoute = ({ chart }: ChartRoot) => chart.activeRouteTab;
export const tempAnchorSymbol = ({ chart }: ChartRoot) => chart.tempAnchorSymbol;

export const getUnitConversionForUiFeed = ({ chart }: ChartRoot) => chart.unitConversionForUiFeed;
export const getChartCurrency = ({ chart }: ChartRoot) => chart.chartCurrency;
export const getUnitId = ({ chart }: ChartRoot) => chart.unitId;
export const getCurrencyCode = ({ chart }: ChartRoot) => chart.currencyCode;
export const getNumberOfCalcs = ({ chart }: ChartRoot) => chart.numberOfCalcs;

export const getFxUomConfigDetails = createStructuredSelector({
  unitConversionForUiFeed: getUnitConversionForUiFeed,
  chartCurrency: getChartCurrency,
  unitId: getUnitId,
  currencyCode: getCurrencyCode,
  numberOfCalcs: getNumberOfCalcs,
});

export const getCalculationLocalData = ({ chart }: ChartRoot) => chart.calculationLocalData;
export const getCalculationRemoteData = ({ chart }: ChartRoot) => chart.calculationApiData;
export const hasCalculationAPIFailed = ({ chart }: ChartRoot) => chart.hasCalculationsFailed;
export const isCalculationAPILoading = ({ chart }: ChartRoot) => chart.isLoading;

export const getCalculationRemoteDataAnalytics = createSelector(
  [getCalculationRemoteData],
  (calculations) => calculations.filter(({ operandsType }) => operandsType !== 'Assessment'),
);

export const getCurrencyStage = ({ chart }: ChartRoot) => chart.currencyStage;
export const getSymbolDetailsStage = ({ chart }: ChartRoot) => chart.symbolDetailsStage;
export const getLacksCommonUnit = ({ chart }: ChartRoot) => chart.lacksCommonUnit;
