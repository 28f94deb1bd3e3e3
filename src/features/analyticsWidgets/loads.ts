/*
 * Loads the data set of a widget from the service that its filter calls for: calculations, the two
 * axes of a cumulative chart, records that are no time series, or time series. Each path builds
 * its payload, reads all pages and returns a result marked with its type. Errors, including those
 * thrown here because a request or an answer is too large, travel up to one place, where they
 * become an error result. Cancelled calls are the exception and are thrown on.
 */
import { isCancel } from 'axios';

import { AppConstants } from '@/constants/appConstants';
import { fetchAnalyticsNonTSConfig } from '@/features/advancedCharts/search/filterLoads';
import { reportFailure } from '@/features/charts/pageNotices';
import { getNonTSDataConfig } from '@/features/analytics/filterItems';
import { CHART_FILTER_MAP as KEYS } from '@/features/charts/filterKeys';
import { chartingApi } from '@/features/charts/service';
import { checQuerykNetworkError } from '@/features/workspace/checQuerykNetworkError';
import { ANALYTICS_TYPE } from '@/features/workspace/constants';
import type { Calculation, NonTimeSeriesDataSet } from '@/records/series/types';
import { isRefusal } from '@/services/http/callEnd';
import { loadAllPages } from '@/store/loadAllPages';

import { getFirst, getProvider, getSingle, isCalculations, isCumulative } from './datasets';
import {
  getNonTimeSeriesPayload,
  getTimeSeriesPayload,
  PERCENT_VIEW,
  type TimeSeriesDataPayload,
} from './requests';
import type {
  ConversionOption,
  DatasetFilter,
  DataSetResult,
  LoadedDataSet,
  LoadedSeries,
  WidgetKind,
} from './types';

class TooManyRecords extends Error {}
/**
 * As a subclass it is treated like any other excess of records, and can still be told apart to
 * explain the cause.
 */
class TooManyNames extends TooManyRecords {}

/** Servers refuse longer addresses, often without an answer that a browser could read. */
const LONGEST_QUERY = 8000;

const loadPages = <Page extends { metadata: { count: number; totalPages: number } }>(
  loadPage: (page: number) => Promise<Page>,
  mostRecords = Infinity,
) =>
  loadAllPages(loadPage, ({ metadata: { count, totalPages } }) => {
    // Thrown before the number of pages is known to the caller, so the remaining pages are not
    // asked for. A count equal to the limit still passes.
    if (count > mostRecords) throw new TooManyRecords();
    return totalPages;
  });

async function loadSeries(
  payload: TimeSeriesDataPayload,
  mostRecords?: number,
): Promise<LoadedSeries> {
  const { query, groupBy, targetCurrency, targetUOM, AggregateView } = payload;
  // The payload already has the service's name for the view, so it is compared with that and not
  // with the name on the screen.
  const isPercent = AggregateView === PERCENT_VIEW.sent;
  // Points and descriptions come from two calls that need not wait for each other. If either
  // fails, the whole series fails.
  const [pages, search] = await Promise.all([
    loadPages((page) => chartingApi.getTimeSeriesData({ ...payload, page }), mostRecords),
    chartingApi.getTimeSeriesSearch({ query, groupBy }),
  ]);
  // For changes in per cent, a currency becomes 'N/A' and an empty one stays empty, so that '%'
  // stands alone as the unit. Otherwise a target replaces the row's own value only where one was
  // chosen.
  return {
    entries: pages.flatMap(({ results }) => results),
    // The search ignores conversions, and would return the wrong unit.
    rows: search.results.map((row) => ({
      ...row,
      currency: isPercent ? row.currency && 'N/A' : (targetCurrency ?? row.currency),
      uom: isPercent ? '%' : (targetUOM ?? row.uom),
    })),
  };
}

async function getTimeSeriesGridData(
  filter: DatasetFilter,
  option?: ConversionOption,
): Promise<LoadedDataSet> {
  const payload = getTimeSeriesPayload(filter, option);
  const series = await loadSeries(payload, AppConstants.ANALYTICS_MAX_RESP_COUNT);
  return { type: 'timeSeries', ...series };
}

async function getTimeSeriesCumulativeChartData(
  filter: DatasetFilter,
  option?: ConversionOption,
): Promise<LoadedDataSet> {
  // Each axis has its own query, and no limit on records is set for either. Both must succeed.
  const [xAxis, yAxis] = await Promise.all([
    loadSeries(getTimeSeriesPayload(filter, option, 'xAxis')),
    loadSeries(getTimeSeriesPayload(filter, option, 'yAxis')),
  ]);
  return { type: ANALYTICS_TYPE.cumulativeChart, xAxis, yAxis };
}

async function getNonTimeSeriesGridData(
  filter: DatasetFilter,
  config: NonTimeSeriesDataSet,
): Promise<LoadedDataSet> {
  const payload = getNonTimeSeriesPayload(filter, config);
  // Hundreds of chosen names, which no other try would make fewer.
  if (encodeURIComponent(payload.query).length > LONGEST_QUERY) throw new TooManyNames();
  const pages = await loadPages((page) => chartingApi.getNonTimeSeriesData({ ...payload, page }));
  return { type: 'nonTimeSeries', config, records: pages.flatMap(({ results }) => results) };
}

/**
 * The saved times only give the length of the period. It reaches as far ahead as back, like that of
 * a new data set, so that a calculation does not end before the forecasts of which it is made.
 */
function getCalculationPeriod(filter: DatasetFilter) {
  // A time that is missing, zero or not a number leaves both ends blank.
  const [from, to] = ['fromTimestamp', 'toTimestamp'].map((key) => Number(getSingle(filter, key)));
  if (!from || !to) return { From: '' as const, To: '' as const };
  // The saved times are in seconds, so the clock's milliseconds are divided. From 1,600,000,000 to
  // 1,601,000,000 gives 1,000,000 seconds on either side of now.
  const now = Math.floor(Date.now() / 1000);
  return { From: now - (to - from), To: now + (to - from) };
}

async function getCalcData(filter: DatasetFilter, rows: Calculation[]): Promise<LoadedDataSet> {
  const period = getCalculationPeriod(filter);
  // The limit on records holds for each calculation, not for their sum. The page number is only
  // sent from the second page on.
  const pages = await Promise.all(
    rows.map(({ shortKey: ShortKey }) =>
      loadPages(
        (page) =>
          chartingApi.getCalculationData({ ...period, ShortKey, ...(page > 1 && { page }) }),
        AppConstants.ANALYTICS_MAX_RESP_COUNT,
      ),
    ),
  );
  // A page may come without results, which counts as none.
  const entries = pages.flat().flatMap(({ results }) => results ?? []);
  return { type: ANALYTICS_TYPE.myCalculations, rows, entries };
}

/** Everything on which the values of a data set depend. */
export type DataSetRequest = {
  kind: WidgetKind;
  filter: DatasetFilter;
  /**
   * Only the time series paths use it.
   */
  option?: ConversionOption;
  /** Those of its calculations that still exist. */
  calculations: Calculation[];
};

async function load({
  kind,
  filter,
  option,
  calculations,
}: DataSetRequest): Promise<LoadedDataSet> {
  // The order of these checks matters: calculations are recognised for every kind of widget,
  // before any other rule is looked at.
  if (isCalculations(filter)) return getCalcData(filter, calculations);

  if (kind === 'analyticsChart' && isCumulative(filter))
    return getTimeSeriesCumulativeChartData(filter, option);

  // Only the data table asks for the configurations of other data sets. Without a matching one,
  // the filter is read as a time series.
  const configs = kind === 'analyticsData' ? await fetchAnalyticsNonTSConfig() : [];
  const [config] = getNonTSDataConfig(configs, getFirst(filter, KEYS.Sector), getProvider(filter));
  return config ? getNonTimeSeriesGridData(filter, config) : getTimeSeriesGridData(filter, option);
}

/** Loads a data set of any kind. It never fails: an error is returned as a result. */
export async function loadDataSet(
  request: DataSetRequest,
  isTold = () => false,
): Promise<DataSetResult> {
  try {
    // The await is needed: a promise returned without it would reject outside this try, and the
    // error would not become a result.
    return await load(request);
  } catch (error) {
    // A cancelled call is no outcome to show, so it still rejects and callers must expect that.
    if (isCancel(error)) throw error;
    // `isTold` is asked at the time of the failure, not when loading starts, so a notice given in
    // the meantime prevents a second one.
    if (!isTold() && checQuerykNetworkError(error)) reportFailure(error);
    // A request or answer that is too large is not fatal, unlike every other error that arrives
    // here.
    const isFatal = !(error instanceof TooManyRecords);
    return {
      type: 'error',
      isFatal,
      isRefused: isRefusal(error),
      ...(error instanceof TooManyNames && { hasTooManyNames: true }),
    };
  }
}
