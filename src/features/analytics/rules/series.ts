import { AppConstants } from '@/constants/appConstants';
import type { PriceSymbol } from '@/records/prices/types';

import type { HistoryEntry } from '../shapes';
import { ANALYTICS_DATA_TYPES as TYPES } from '../templateConstants';
import type {
  AnalyticsSeries,
  CrudeSupplyRiskGroup,
  DataSeries,
  SearchRow,
  TradeFlowGroup,
} from '../types';

export const isSeries = (row: SearchRow): row is AnalyticsSeries => 'hashKey' in row;
export const isTradeFlowGroup = (row: SearchRow): row is TradeFlowGroup => 'groupedKeys' in row;
export const isRiskGroup = (row: SearchRow): row is CrudeSupplyRiskGroup => !isSeries(row);

/** All rows of a template are of one kind, so it is enough to look at the first. */
const areSeries = (rows: readonly SearchRow[]): rows is readonly AnalyticsSeries[] =>
  rows.slice(0, 1).every(isSeries);

/** The rows, where a template lists series. */
export const asSeriesList = (rows: readonly SearchRow[]): readonly AnalyticsSeries[] =>
  areSeries(rows) ? rows : [];

/** The two templates that can convert units and currencies. */
export const isPriceForecast = (dataType: string) =>
  dataType === TYPES.PRICE_FORECAST || dataType === TYPES.PRICE_FORECAST_ALTVIEW;

/**
 * Flows are listed by where they go. Without the second word, "Exports" beside a region would be read
 * as what that region sells.
 */
export const getFlowTitle = (flowName: string) =>
  flowName === 'Exports' ? 'Exports to' : flowName;

/** What a row is called on screen. */
export function getFlatPriceName(row: SearchRow, dataType: string): string | undefined {
  if (isRiskGroup(row)) return row.groupName;
  switch (dataType) {
    case TYPES.PRICE_FORECAST:
    case TYPES.PRICE_FORECAST_ALTVIEW:
    case TYPES.ELECTRICITY_DEMAND:
    case TYPES.Doe:
      return row.shortDescription;
    case TYPES.DEMAND:
    case TYPES.SUPPLY:
    case TYPES.PRODUCTION_COSTS:
    case TYPES.PRODUCTION_OWNERSHIP:
      return row.metadata.countryName;
    case TYPES.FlowVolume:
      return getFlowTitle(row.metadata.flowName ?? '');
    case TYPES.CrudeSupplyRisk:
      return undefined;
    default:
      return '-';
  }
}

/** The products of a list of flows, and the unit that they have in common. */
export function describeFlows(rows: readonly SearchRow[]) {
  const flows = rows.filter(isTradeFlowGroup);
  const products = flows.flatMap(({ productNames }) => productNames);
  const units = flows.flatMap(({ uom }) => uom || []);
  return [...new Set([...products, ...units])].join(', ');
}

/** The code of a series in the selection of the chart. */
export const getSeriesCode = (series: AnalyticsSeries, dataType: string) =>
  (dataType === TYPES.Doe ? series.hashKey : series.shortKey) ?? '';

export function getFirstSymbol(results: readonly AnalyticsSeries[], dataType: string) {
  const first = results.find((series) => getSeriesCode(series, dataType));
  return first ? getSeriesCode(first, dataType) : '';
}

/** The values by the `hashKey` of their series. */
export const indexByKey = <Row extends { key: string }>(rows: readonly Row[]) =>
  new Map([...rows].reverse().map((row) => [row.key, row]));

export const getTimeSeriesPriceDataFormat = (results: readonly HistoryEntry[]): DataSeries[] =>
  results.map(({ Symbol: key, Data }) => ({
    key,
    data: Data.map(({ AssessDate, Value }) => ({ date: AssessDate, value: Value })),
  }));

/** A weekly petroleum symbol as a series; its district is a word of its description. */
export function toDoeSeries(symbol: PriceSymbol): AnalyticsSeries {
  const { Symbol: code, Description = '', UOM, Delivery_Region: region } = symbol;
  const word = Description.split(' ').find((one) => one.includes('PADD')) ?? '';
  const padd = AppConstants.REGX_NUMBER.test(word) ? word : word.slice(0, -1);
  return {
    hashKey: code,
    shortKey: code,
    shortDescription: Description,
    uom: UOM,
    geography: region ? [region] : [],
    metadata: { ...(region && { countryName: region }), padd },
  };
}
