import { AppConstants } from '@/constants/appConstants';
import {
  analyticsCalculationConfig,
  analyticsIgnoreColumns,
  nameFFIgnoreCase,
} from '@/features/analytics/constants';
import { ANALYTICS_TYPE } from '@/features/workspace/constants';
import { compareAndSortDateValues } from '@/features/workspace/helpers/comparisons';
import type { Calculation, FacetField, SeriesRow, SeriesValues } from '@/records/series/types';
import { type DatePreferences, formatDateByCulture } from '@/utils/dates';
import { readDecimal } from '@/utils/decimals';
import { DAY } from '@/utils/durations';
import { getOwn } from '@/utils/getOwn';

import { groupEntries, readSeriesDate, writeSeriesDate } from './entries';
import type { ColumnField, LoadedDataSet, LoadedSeries } from './types';

const AS_OF = 'As Of Date';
const MODIFIED = 'Last Modified Date';

type Column = { headerName: string; rowGroup?: boolean };
type Row = Record<string, unknown>;

/** `described` say what a row is and can be put in any order; `dated` always follow them. */
export type Table = { described: Column[]; dated: Column[]; rows: Row[] };

const toColumns = (titles: readonly string[]) => titles.map((headerName) => ({ headerName }));

/**
 * The title of each date, in order. All rows have the same dates, so each title is formatted once.
 * If there are hours, the one from midnight must not be taken for its day.
 */
function getDateTitles(entries: readonly SeriesValues[], dayPattern: string) {
  const dates = new Set<string>();
  for (const { data } of entries) for (const { date } of data) dates.add(date);
  const sorted = [...dates].sort(compareAndSortDateValues());
  const hasHours = sorted.some((date) => readSeriesDate(date) % DAY > 0);
  const getPattern = (date: string) =>
    hasHours && date.includes(':') ? AppConstants.HOURLY_FORMAT : dayPattern;
  return new Map(sorted.map((date) => [date, writeSeriesDate(date, getPattern(date))]));
}

/** The values of a series by column, the first one of each title; undefined if there is a gap. */
function getPointCells(
  entries: readonly SeriesValues[],
  titles: ReadonlyMap<string, string>,
  write: (value: number | string) => unknown,
) {
  const cells: Row = {};
  for (const { data } of entries) {
    for (const { date, value } of data) {
      if (value === '') return undefined;
      cells[titles.get(date) ?? date] ??= write(value);
    }
  }
  return cells;
}

function getFacetCell(row: SeriesRow, { Name, Description }: FacetField) {
  const key = nameFFIgnoreCase.includes(Name)
    ? Name.toLowerCase()
    : Name.charAt(0).toLowerCase() + Name.slice(1);
  // Only the row itself has the unit and currency after a conversion.
  const converted = key === 'uom' || key === 'currency' ? row[key] : undefined;
  const value = converted || (getOwn(row.metadata ?? {}, key) ?? getOwn<unknown>(row, key));
  return Description.toLowerCase() === 'geography' && Array.isArray(value) ? value[0] : value;
}

function getGridDataInfo(
  { rows, entries }: LoadedSeries,
  facetFields: readonly FacetField[],
  decimals: number,
): Table {
  const fields = facetFields.filter(
    ({ Description }) => !analyticsIgnoreColumns.includes(Description),
  );
  const titles = getDateTitles(entries, AppConstants.DATE_INPUT_FORMAT);
  const groups = groupEntries(entries);
  const formulas = entries.find(({ data, formula }) => data.length > 0 && formula?.length)?.formula;
  const write = (value: number | string) => {
    const number = readDecimal(value);
    return number === 0 ? 0 : (number?.toFixed(decimals) ?? value);
  };
  const writeFirstDate = (dates: (string | undefined)[]) =>
    writeSeriesDate(dates.find(Boolean) ?? '', AppConstants.DATE_INPUT_FORMAT);

  return {
    described: toColumns([
      ...fields.map(({ Description }) => Description),
      AS_OF,
      ...(entries.some(({ lastModifiedDate }) => lastModifiedDate) ? [MODIFIED] : []),
    ]),
    dated: toColumns([...titles.values(), ...(formulas ?? []).map(({ title }) => title)]),
    rows: rows.flatMap((row) => {
      const own = groups.get(row.key);
      const points = own && getPointCells(own, titles, write);
      if (!own || !points) return [];
      const results = own.flatMap(({ formula = [] }) => formula).reverse();
      return Object.assign(points, {
        ...Object.fromEntries(results.map(({ title, value }) => [title, value])),
        ...Object.fromEntries(fields.map((field) => [field.Description, getFacetCell(row, field)])),
        [AS_OF]: writeFirstDate(
          own.map(({ dynamicKey, asOfDate }) => dynamicKey?.AsOf || asOfDate),
        ),
        [MODIFIED]: writeFirstDate(own.map(({ lastModifiedDate }) => lastModifiedDate)),
      });
    }),
  };
}

function describeCalculation(one: Calculation, preferences: DatePreferences): Row {
  const time = readSeriesDate(one.updatedDate || one.createdDate || '');
  const date = formatDateByCulture(time, preferences, { useUtsOffset: true, useTimezone: true });
  const cells = { ...one, calculationtype: one.type, UOM: one.uom, date };
  return Object.fromEntries(
    analyticsCalculationConfig.facetFields.map(({ Description, name }) => [
      Description,
      cells[name],
    ]),
  );
}

function getCalculationGridDataInfo(
  { rows, entries }: LoadedSeries<Calculation>,
  preferences: DatePreferences,
): Table {
  const titles = getDateTitles(entries, AppConstants.CALC_DATE_INPUT_FORMAT);
  const groups = groupEntries(entries);
  return {
    described: toColumns(
      analyticsCalculationConfig.facetFields.map(({ Description }) => Description),
    ),
    dated: toColumns([...titles.values()]),
    rows: rows.flatMap((row): Row[] => {
      const own = groups.get(row.shortKey);
      const points = own && getPointCells(own, titles, (value) => value);
      return points ? [Object.assign(points, describeCalculation(row, preferences))] : [];
    }),
  };
}

function getNonTSGridDataInfo({
  config: { dataFields },
  records,
}: Extract<LoadedDataSet, { type: 'nonTimeSeries' }>): Table {
  return {
    described: dataFields.map(({ headerName, rowGroup }) => ({ headerName, rowGroup })),
    dated: [],
    rows: records
      .filter((record) => !Object.values(record).includes(''))
      .map((record) =>
        Object.fromEntries(
          dataFields.map(({ field, headerName }) => [headerName, getOwn(record, field) || '']),
        ),
      ),
  };
}

/** The columns and rows of a data set, each cell under the title of its column. */
export function getTable(
  result: Exclude<LoadedDataSet, { type: typeof ANALYTICS_TYPE.cumulativeChart }>,
  settings: { facetFields: readonly FacetField[]; decimals: number; preferences: DatePreferences },
): Table {
  if (result.type === 'timeSeries')
    return getGridDataInfo(result, settings.facetFields, settings.decimals);
  if (result.type === ANALYTICS_TYPE.myCalculations)
    return getCalculationGridDataInfo(result, settings.preferences);

  return getNonTSGridDataInfo(result);
}

/** The columns as the user left them. Those that are new since then come first. */
export function getGridColumnInfo({ described, dated }: Table, saved: readonly ColumnField[] = []) {
  const places = new Map(
    saved.map(({ field, hide }, place) => [field.toLowerCase(), { hide, place }]),
  );
  const find = ({ headerName }: Column) => places.get(headerName.toLowerCase());
  const getSortingOrder = (column: Column) => find(column)?.place ?? -1;
  const sorted = [...described].sort((one, other) => getSortingOrder(one) - getSortingOrder(other));
  const unique = new Map([...sorted, ...dated].map((column) => [column.headerName, column]));
  return [...unique.values()].map((column) => ({
    ...column,
    field: column.headerName,
    hide: find(column)?.hide ?? false,
    cellStyle: { 'text-align': 'left' },
  }));
}

export const getColumnSetting = (
  state: readonly { colId: string; hide?: boolean | null }[],
): ColumnField[] =>
  state.map(({ colId, hide }) => ({
    field: colId,
    hide: hide ?? false,
    rowGroup: false,
    rowGroupIndex: null,
  }));
