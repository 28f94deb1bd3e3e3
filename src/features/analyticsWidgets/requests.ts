/*
 * Builds what is sent to the service for a data set, from its filter and the chosen conversion.
 * Time series and other data sets share the reading of the period, but the former send its days as
 * fields of their own and the latter write them into the query as conditions. Apart from today's
 * date, the payloads depend only on the arguments and on fixed rules. Page numbers are not part of
 * them and are added by the caller.
 */
import { AppConstants } from '@/constants/appConstants';
import { analyticsYearShortFormMap } from '@/features/analytics/constants';
import { AGGREGATION } from '@/features/analytics/dataSetRules';
import { CHART_FILTER_MAP as KEYS } from '@/features/charts/filterKeys';
import {
  getFacetClauses,
  getNonTimeSeriesDateFilterColumnNames,
  getTimeSeriesDataQuery,
} from '@/features/workspace/helpers/analyticsQueries';
import { readSavedDay } from '@/features/workspace/helpers/savedDays';
import type { NonTimeSeriesDataSet } from '@/records/series/types';
import { dayjs } from '@/utils/dayjs';
import { getOwn } from '@/utils/getOwn';

import { getFacetFields, getFirst, getProvider, getRule, getValues } from './datasets';
import type { ConversionOption, DatasetFilter } from './types';

/** The one view that has different names on the screen and at the service. */
export const PERCENT_VIEW = { shown: 'Change(%)', sent: 'ChangePercentage' };

/**
 * Periods not listed here take their days from the saved date range.
 */
const periodYears = { '1Y': 1, '3Y': 3 };

/**
 * NaN stands for an open end and is written as an empty text.
 */
function writeDay(time: number) {
  return Number.isNaN(time) ? '' : dayjs(time).format(AppConstants.CALENDAR_DATE_FORMAT);
}

/**
 * The days of the period on the device's calendar; empty where it has no end. Forecasts and planned
 * events lie ahead, so a period of years only ends today if its values are added up.
 */
export function getDateRange(filter: DatasetFilter, isSum = false) {
  const period = getOwn(analyticsYearShortFormMap, getFirst(filter, KEYS.Period)) ?? '';
  const years = getOwn(periodYears, period);
  // One year without a sum starts a year before today and has NaN for its end, so `To` is blank.
  // With a sum, `To` is today.
  const times = years
    ? [dayjs().subtract(years, 'year').valueOf(), isSum ? Date.now() : Number.NaN]
    : getValues(filter, KEYS.DateRange).map((day) => readSavedDay(day).valueOf());
  // Without a known period, a saved date range is ignored and both ends are blank. A range with
  // one day leaves `To` blank.
  const [From = '', To = ''] = period ? times.map(writeDay) : [];
  return { From, To };
}

/** On an axis of a cumulative chart, the value chosen for the axis replaces that of the facet. */
function getQuery(filter: DatasetFilter, axis?: 'xAxis' | 'yAxis') {
  // Undefined where the data set has no rule for this axis; the query then keeps all its facets.
  const facet = getRule(filter)?.cumulativeChartFilters?.find(
    ({ Name }) => Name === axis,
  )?.facetFilterName;
  // The aggregation is no condition of the query: it is sent as `groupBy`.
  const facetFields = getFacetFields(filter).filter(
    ({ Name }) => Name !== AGGREGATION && Name !== facet,
  );
  const query = getTimeSeriesDataQuery({ ...filter, facetFields });
  if (!axis || !facet) return query;
  // The choice is stored under the axis but must be written as a condition on the facet, so a copy
  // gets the facet's name. The filter itself stays unchanged.
  const entry = { ...filter[axis], name: facet };
  return query + getFacetClauses({ entry, facetFields: [{ Name: facet }] });
}

export function getTimeSeriesPayload(
  filter: DatasetFilter,
  option?: ConversionOption,
  axis?: 'xAxis' | 'yAxis',
) {
  const rule = getRule(filter);
  const view = option?.aggregateView;
  // Empty choices become undefined, which JSON leaves out, so the service does not receive a blank
  // unit or currency. Values on an axis are added up, so naming one closes the period.
  return {
    ...getDateRange(filter, axis !== undefined),
    pagesize: rule?.pageSize ?? AppConstants.ANALYTICS_PAGING_COUNT,
    query: getQuery(filter, axis),
    requireCAGR: rule?.formulaMapping?.requireCAGR || undefined,
    groupBy: getFirst(filter, AGGREGATION) ? getValues(filter, AGGREGATION).join(',') : undefined,
    targetCurrency: option?.targetCurrency || undefined,
    targetUOM: option?.targetUOM || undefined,
    AggregateFrequency: option?.aggregateFrequency || undefined,
    AggregateFunction: option?.aggregateFunction || undefined,
    AggregateView: view === PERCENT_VIEW.shown ? PERCENT_VIEW.sent : view || undefined,
  };
}

export type TimeSeriesDataPayload = ReturnType<typeof getTimeSeriesPayload>;

export function getNonTimeSeriesPayload(filter: DatasetFilter, config: NonTimeSeriesDataSet) {
  const { From, To } = getDateRange(filter);
  const column = getNonTimeSeriesDateFilterColumnNames(getProvider(filter));
  // A condition needs both a date column and a day. With a column dateValue and an open end, only
  // dateValue >= "2000-01-01" remains, without a stray "and".
  const dates = [From && `${column} >= "${From}"`, To && `${column} <= "${To}"`]
    .filter((condition) => column && condition)
    .join(' and ');
  const facets = getFacetClauses({ ...filter, facetFields: getFacetFields(filter) });
  return {
    query: `${dates}${facets}${config.additionalFilterParams ?? ''}`.trim(),
    pagesize: config.pageSize ?? AppConstants.ANALYTICS_PAGING_COUNT,
    dataUrl: config.dataUrl,
  };
}
