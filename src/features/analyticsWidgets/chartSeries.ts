import { AppConstants } from '@/constants/appConstants';
import { AGGREGATION } from '@/features/analytics/dataSetRules';
import { createAxisData } from '@/features/analytics/rules/axisData';
import { CHART_FILTER_MAP as KEYS } from '@/features/charts/filterKeys';
import { ANALYTICS_TYPE } from '@/features/workspace/constants';
import { chartTypeOptions } from '@/features/workspace/helpers/analyticsQueries';
import { t } from '@/i18n/t';
import type { SeriesValues } from '@/records/series/types';
import type {
  AnalyticsChartOptions,
  DatedSeries,
  RectangleSeries,
} from '@/utils/analyticsChartOptions';
import { readDecimal } from '@/utils/decimals';

import { DEFAULT_DECIMALS } from './conversions';
import {
  canConvert,
  findOption,
  getDatasetId,
  getFirst,
  getRule,
  getValues,
  isCalculations,
  readDecimalPlaces,
} from './datasets';
import { getAsOf, getUnit, groupEntries, readSeriesDate, writeSeriesDate } from './entries';
import type {
  ConversionOption,
  DatasetFilter,
  DataSetResult,
  LoadedSeries,
  SeriesView,
} from './types';

const round = (value: number) => Number(value.toFixed(2));

const getPoints = (entries: readonly SeriesValues[]) =>
  entries
    .flatMap(({ data }) => data)
    .map(({ date, value }) => [readSeriesDate(date), readDecimal(value) ?? null] as const)
    .filter(([time]) => !Number.isNaN(time))
    .sort(([one], [other]) => one - other);

function getLoadedSeries(result: DataSetResult | undefined): LoadedSeries {
  if (result?.type === 'timeSeries') return result;
  if (result?.type !== ANALYTICS_TYPE.myCalculations) return { rows: [], entries: [] };
  const rows = result.rows.map((row) => ({
    ...row,
    key: row.shortKey,
    mediumDescription: row.name,
  }));
  return { rows, entries: result.entries };
}

/** The newest issue of each forecast. Two would be added up as if they were two amounts. */
const getLatestIssues = (entries: readonly SeriesValues[]) =>
  [...groupEntries(entries)].map(([key, pages]) => {
    const issues = [...groupEntries(pages, getAsOf)];
    issues.sort(([one], [other]) => readSeriesDate(other) - readSeriesDate(one));
    return { key, pages: issues[0]?.[1] ?? [] };
  });

/** A series for each key and each date as of which it was made; the newest one if they are stacked. */
function getSeries(
  filter: DatasetFilter,
  { rows, entries }: LoadedSeries,
  option?: ConversionOption,
) {
  const kind = getFirst(filter, KEYS.ChartType).toLowerCase();
  const look = chartTypeOptions.find(({ chartType }) => chartType.toLowerCase() === kind);
  // Saved workspaces identify a series by its name, including the blanks.
  const suffix = [
    option?.aggregateFrequency,
    option?.aggregateFunction,
    option?.aggregateView,
  ].join(' ');
  const drawn = look?.stacking ? getLatestIssues(entries).flatMap(({ pages }) => pages) : entries;
  const groups = groupEntries(drawn, (entry) => entry.key + getAsOf(entry));

  return [...groups.values()].flatMap((group) => {
    const [first] = group;
    const row =
      first && rows.find(({ key, hashKey }) => key === first.key || hashKey === first.key);
    if (!first || !row?.mediumDescription) return [];
    const asOf =
      getAsOf(first) && ` ${writeSeriesDate(getAsOf(first), AppConstants.DATE_INPUT_FORMAT)}`;
    return {
      name: `${row.mediumDescription}${asOf} ${suffix}`,
      key: [getDatasetId(filter), first.key, getAsOf(first)].join(' '),
      type: look?.value ?? 'line',
      stacking: look?.stacking,
      data: getPoints(group),
      tooltip: {
        valueDecimals: readDecimalPlaces(option?.decimalPlaces) ?? DEFAULT_DECIMALS,
        valueSuffix: getUnit(row),
      },
      dataset: getDatasetId(filter),
      visible: true,
      hideFilter: isCalculations(filter),
      hideOptions: !canConvert(filter),
    };
  });
}

function getAxisData({ rows, entries }: LoadedSeries, lookUp: string) {
  const series = getLatestIssues(entries).map(({ key, pages }) => ({
    key,
    data: pages.flatMap(({ data }) => data),
  }));
  return createAxisData(rows, series, lookUp);
}

/** Says over which years the figures of a cumulative chart have been added up. */
function describeSum(entries: readonly SeriesValues[]) {
  const years = getPoints(entries).map(([time]) => new Date(time).getUTCFullYear());
  const ends = new Set([years[0], years.at(-1)]);
  return t('workspace.analyticData.sum', { years: [...ends].join('–') });
}

const orderSigns: Partial<Record<string, number>> = { Ascending: 1, Descending: -1 };

function getCumulativeChart(
  filter: DatasetFilter,
  axes: Record<'xAxis' | 'yAxis', LoadedSeries>,
  palette: readonly string[],
): AnalyticsChartOptions {
  const lookUp = getValues(filter, AGGREGATION).join(',') || getRule(filter)?.defaultLookUp || '';
  const [xTitle = '', yTitle = ''] = [KEYS.xAxis, KEYS.yAxis].map((key) =>
    getValues(filter, key).join(','),
  );
  const sum = describeSum([...axes.xAxis.entries, ...axes.yAxis.entries]);
  const heights = getAxisData(axes.yAxis, lookUp);

  const points = getAxisData(axes.xAxis, lookUp).flatMap((x) => {
    const y = heights.find(({ label }) => label === x.label);
    if (!y) return [];
    const xUnit = getUnit({
      currency: x.currency === '' ? y.currency : x.currency,
      uom: x.uom === '' ? y.uom : x.uom,
    });
    const yUnit = getUnit(y);
    const place = x.geography ?? '';
    // Saved workspaces identify a rectangle by this name.
    const name = `${x.label}  ${place}   ${xTitle} : ${x.sum} ${xUnit} ,  ${yTitle} : ${y.sum} ${yUnit}  `;
    const title = [x.label, place].filter(Boolean).join(', ');
    const label = `${title}, ${sum}: ${xTitle} ${x.sum} ${xUnit}, ${yTitle} ${y.sum} ${yUnit}`;
    return { name, label, w: x.sum, h: y.sum, xUnit, yUnit };
  });
  const { xUnit = '', yUnit = '' } = points.at(-1) ?? {};
  const sign = orderSigns[getFirst(filter, KEYS.ordering) || 'Ascending'] ?? 0;
  const highlights = getValues(filter, 'highlights');

  let right = 0;
  const series = points
    .sort((one, other) => sign * (one.h - other.h))
    .map(({ name, label, w, h }, index): RectangleSeries => {
      const left = right;
      right = round(left + w);
      const isMarked = highlights.some((highlight) => name.includes(highlight));
      return {
        name,
        key: name,
        label,
        type: 'area',
        color: palette[index % palette.length],
        data: [
          { x: left, y: 0 },
          { x: left, y: h },
          { x: left + w / 2, y: h, isMarked },
          { x: right, y: h },
          { x: right, y: 0 },
        ],
        w,
        h,
        xCumulative: right,
        dataset: getDatasetId(filter),
        visible: true,
        hideFilter: false,
        hideOptions: true,
      };
    });

  return {
    isAnalyticsChart: true,
    xAxis: { title: { text: `${xTitle} (${xUnit}, ${sum})` } },
    yAxis: [{ title: { text: `${yTitle} (${yUnit}, ${sum})` } }],
    series,
  };
}

/** Finds the saved view of a series. */
export const isViewOf =
  ({ name, key }: { name: string; key: string }) =>
  (view: SeriesView) =>
    view.name === name && (view.key ?? key) === key;

/** The chart of some data sets, all series shown. Result i belongs to data set i. */
export function getChartOptions(
  filters: readonly DatasetFilter[],
  results: readonly (DataSetResult | undefined)[],
  options: readonly ConversionOption[],
  palette: readonly string[],
): AnalyticsChartOptions {
  for (const [index, filter] of filters.entries()) {
    const result = results[index];
    if (result?.type === ANALYTICS_TYPE.cumulativeChart)
      return getCumulativeChart(filter, result, palette);
  }

  const series = filters.flatMap((filter, index) =>
    getSeries(filter, getLoadedSeries(results[index]), findOption(options, filter)),
  );
  const units = [...new Set(series.map(({ tooltip }) => tooltip.valueSuffix))];
  return {
    isAnalyticsChart: true,
    xAxis: { type: 'datetime' },
    yAxis: units.map((text, index) => ({ title: { text }, opposite: index > 0 })),
    series: series.map((one, index): DatedSeries => ({
      ...one,
      color: palette[index % palette.length],
      yAxis: units.indexOf(one.tooltip.valueSuffix),
    })),
  };
}
