import { AppConstants } from '@/constants/appConstants';
import { SECTORS } from '@/features/commodityMenu/sectors';
import { isSameName } from '@/utils/compare';
import { dayjs } from '@/utils/dayjs';

import {
  ANALYTICS_DATA_TYPES as TYPES,
  CRUDE_SUPPLY_RISK_VIEWS,
  FILTER_NAMES,
  FILTER_VARIABLES,
  GLOBAL_PRICE_RISK,
  NET_IMPORTS,
  TIME_PERIODS,
  TRADE_FLOW_PRODUCT_NAMES,
  TRADE_FLOW_VIEWS,
} from '../templateConstants';
import type { AnalyticsFacet, FilterValues } from '../types';
import { transformFiltersByName } from './facets';

const [DEFAULT_VIEW, EVOLUTION_VIEW] = TRADE_FLOW_VIEWS;
const [INDEX_VIEW] = CRUDE_SUPPLY_RISK_VIEWS;

/** The day on which the index was first published. */
const INDEX_START = '2022-07-01';

const writeDay = (day = dayjs()) => day.format(AppConstants.CALENDAR_DATE_FORMAT);

const getDay = (daysAgo = 0) => writeDay(dayjs().subtract(daysAgo, 'day'));

export const getYearToDate = () => [`${dayjs().year()}-01-01`, ''];

const chooseDefaults = (facets: readonly AnalyticsFacet[], dataType: string): FilterValues =>
  Object.fromEntries(
    facets.map((facet) => [
      facet.Name,
      facet.Name === FILTER_NAMES.PointInTime ? [] : transformFiltersByName(facet, dataType),
    ]),
  );

/** The present year, except where a template has no period. */
export const getFirstPeriod = (dataType: string): FilterValues =>
  dataType === TYPES.PRODUCTION_COSTS ? {} : { Period: getYearToDate() };

/** The filters for a user who has not saved any. */
export const getFirstFilters = (
  dataType: string,
  filterData: readonly AnalyticsFacet[],
): FilterValues => ({
  ...getFirstPeriod(dataType),
  ...chooseDefaults(filterData, dataType),
});

const getProductName = (sector: string): string[] =>
  SECTORS.Oil.some((oil) => isSameName(oil, sector)) ? [TRADE_FLOW_PRODUCT_NAMES.Oil[0]] : [];

function getTradeFlowPeriod(viewName: string) {
  // The flows of a month are dated by its first day.
  if (viewName === DEFAULT_VIEW.name) return [writeDay(dayjs().startOf('month')), getDay()];
  return viewName === EVOLUTION_VIEW.name ? ['', ''] : getYearToDate();
}

const tradeFlowFacets: readonly string[] = [
  FILTER_NAMES.FlowName,
  FILTER_NAMES.Geography,
  FILTER_NAMES.Sector,
];

/** Without a view, the first one is meant. */
export function getTradeFlowDefaultFiltersByType(
  sector: string,
  dataType: string,
  viewName: string | undefined,
  filterData: readonly AnalyticsFacet[],
): FilterValues {
  const view = viewName ?? DEFAULT_VIEW.name;
  const offered = chooseDefaults(
    filterData.filter(({ Name }) => tradeFlowFacets.includes(Name)),
    dataType,
  );
  return {
    Frequency:
      view === EVOLUTION_VIEW.name ? FILTER_VARIABLES.LONG_TERM : FILTER_VARIABLES.SHORT_TERM,
    ProductName: getProductName(sector),
    Period: getTradeFlowPeriod(view),
    Geography: [],
    FlowName: [],
    PointInTime: [],
    ...offered,
    ...(offered.FlowName && view !== DEFAULT_VIEW.name && { FlowName: [NET_IMPORTS] }),
  };
}

/** Without a view, the first one is meant. */
export function getCrudeSupplyRiskDefaultFiltersByType(
  dataType: string,
  viewName: string | undefined,
  filterData: readonly AnalyticsFacet[],
): FilterValues {
  const offered = chooseDefaults(filterData, dataType);
  return (viewName ?? INDEX_VIEW.name) === INDEX_VIEW.name
    ? {
        Period: [INDEX_START, getDay()],
        ...offered,
        ...(offered.Factor && { Factor: [GLOBAL_PRICE_RISK] }),
        [FILTER_NAMES.TimePeriod]: TIME_PERIODS.Custom,
      }
    : { Period: [getDay(6), getDay()], ...offered, [FILTER_NAMES.TimePeriod]: TIME_PERIODS.Latest };
}
