/*
 * Turns a loaded data set into a table, and fits the column layout a user saved onto that table. A
 * builder chosen by the type of the result returns columns and rows, and a column's title is also
 * the key of its cells unless the column has a field of its own. For series and calculations, the
 * dates of all entries get their titles first, the entries are grouped by key, and the points of
 * each group are filled in before the cells that describe the row are written over them. Saved
 * layouts go both ways: places and hidden columns are read from the grid's state, and later
 * applied to a freshly built table.
 */
import { AppConstants } from '@/constants/appConstants';
import {
  analyticsCalculationConfig,
  analyticsIgnoreColumns,
  nameFFIgnoreCase,
} from '@/features/analytics/constants';
import { joinDetails } from '@/features/prices/rowTexts';
import { ANALYTICS_TYPE } from '@/features/workspace/constants';
import { compareAndSortDateValues } from '@/features/workspace/helpers/comparisons';
import { tName } from '@/i18n/t';
import type { Calculation, FacetField, SeriesRow, SeriesValues } from '@/records/series/types';
import { type DatePreferences, formatDateByCulture } from '@/utils/dates';
import { readDecimal, writeDecimals } from '@/utils/decimals';
import { DAY } from '@/utils/durations';
import { getOwn } from '@/utils/getOwn';

import { getAsOf, getUnit, groupEntries, readSeriesDate, writeSeriesDate } from './entries';
import type { ColumnField, LoadedDataSet, LoadedSeries } from './types';

const AS_OF = 'As Of Date';
const MODIFIED = 'Last Modified Date';

/**
 * Keys of cells rather than titles. The unit has no column of its own: the name column refers to
 * it by `noteField`.
 */
const NAME = 'seriesName';
const UNIT = 'seriesUnit';

/** The name of a series, with its unit. */
const seriesName = {
  namesRows: true,
  width: 240,
  flex: 0,
  noteField: UNIT,
  hasLongText: true,
} as const;

/** `field` is the title, unless the column is not saved. */
type Column = { headerName: string; field?: string; rowGroup?: boolean } & Partial<
  typeof seriesName
>;
type Row = Record<string, unknown>;

/**
 * `described` say what a row is and can be put in any order; `dated` always follow them. `named`
 * stays in sight beside them, and is not saved.
 */
export type Table = {
  named?: Column;
  described: Column[];
  dated: Column[];
  rows: Row[];
};

/**
 * Without a `field`, the title serves as the field later on.
 */
const toColumns = (titles: readonly string[]): Column[] =>
  titles.map((headerName) => ({ headerName }));

/**
 * The title of each date, in order. All rows have the same dates, so each title is formatted once.
 * If there are hours, the one from midnight must not be taken for its day.
 */
function getDateTitles(entries: readonly SeriesValues[], dayPattern: string) {
  // Dates are told apart by their text, so two texts can still end up with the same title. Their
  // values then share a cell and their columns become one.
  const dates = new Set<string>();
  for (const { data } of entries) for (const { date } of data) dates.add(date);
  const sorted = [...dates].sort(compareAndSortDateValues());
  // A text that is not a date reads as NaN, and NaN % DAY > 0 is false, so such texts do not turn
  // on the hourly format.
  const hasHours = sorted.some((date) => readSeriesDate(date) % DAY > 0);
  const getPattern = (date: string) =>
    hasHours && date.includes(':') ? AppConstants.HOURLY_FORMAT : dayPattern;
  // A Map keeps the order of insertion, so its values are the date columns in sorted order.
  return new Map(sorted.map((date) => [date, writeSeriesDate(date, getPattern(date))]));
}

/** The values of a series by column, the first one of each title; undefined if it has none. */
function getPointCells(
  entries: readonly SeriesValues[],
  titles: ReadonlyMap<string, string>,
  write: (value: number | string) => unknown,
) {
  const cells: Row = {};
  for (const { data } of entries) {
    for (const { date, value } of data) {
      // Blank values are skipped before `??=`, so they do not take the place of a later one: of
      // '', 5 and 7 under one title, 5 stays. A written 0 stays too, as only null and undefined
      // are replaced.
      if (value !== '') cells[titles.get(date) ?? date] ??= write(value);
    }
  }
  // Callers drop a row for which this is undefined, so a series without values has no line of
  // empty cells.
  return Object.keys(cells).length > 0 ? cells : undefined;
}

function getFacetCell(row: SeriesRow, { Name, Description }: FacetField) {
  // Listed names are lower-cased as a whole, others only in their first letter: DeliveryRegion is
  // looked up as deliveryRegion.
  const key = nameFFIgnoreCase.includes(Name)
    ? Name.toLowerCase()
    : Name.charAt(0).toLowerCase() + Name.slice(1);
  // Only the row itself has the unit and currency after a conversion.
  const converted = key === 'uom' || key === 'currency' ? row[key] : undefined;
  // An empty unit or currency falls through to the metadata, and what the metadata lack is read
  // from the row.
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
  // The first entry that has both data and formulas supplies the titles of the formula columns,
  // which stand after the dates.
  const formulas = entries.find(({ data, formula }) => data.length > 0 && formula?.length)?.formula;
  // A text that is no number is shown as it came. Zero stays the number 0 and gets no decimals.
  const write = (value: number | string) => {
    const number = readDecimal(value);
    if (number === undefined) return value;
    return number === 0 ? 0 : writeDecimals(number, decimals);
  };
  const writeFirstDate = (dates: (string | undefined)[]) =>
    writeSeriesDate(dates.find(Boolean) ?? '', AppConstants.DATE_INPUT_FORMAT);

  return {
    named: { ...seriesName, headerName: tName('Name'), field: NAME },
    described: toColumns([
      ...fields.map(({ Description }) => Description),
      AS_OF,
      ...(entries.some(({ lastModifiedDate }) => lastModifiedDate) ? [MODIFIED] : []),
    ]),
    dated: toColumns([...titles.values(), ...(formulas ?? []).map(({ title }) => title)]),
    rows: rows.flatMap((row) => {
      // A series has one row for each issue of its forecast. Entries without an issue share one
      // group, and a series without entries has no row.
      const issues = groupEntries(groups.get(row.key) ?? [], getAsOf);
      return [...issues].flatMap(([asOf, own]) => {
        const points = getPointCells(own, titles, write);
        if (!points) return [];
        // Of results with the same title, Object.fromEntries keeps the last, so the order is
        // reversed to keep the first: A=1, A=2 becomes A=2, A=1, and the cell holds 1.
        const results = own.flatMap(({ formula = [] }) => formula).reverse();
        // Later sources overwrite earlier ones, so a facet whose title equals that of a date or
        // formula takes over its cell.
        return Object.assign(points, {
          ...Object.fromEntries(results.map(({ title, value }) => [title, value])),
          ...Object.fromEntries(
            fields.map((field) => [field.Description, getFacetCell(row, field)]),
          ),
          [NAME]: row.mediumDescription || row.shortDescription,
          [UNIT]: joinDetails(getUnit(row), writeFirstDate([asOf])),
          [AS_OF]: writeFirstDate([asOf, ...own.map(({ asOfDate }) => asOfDate)]),
          [MODIFIED]: writeFirstDate(own.map(({ lastModifiedDate }) => lastModifiedDate)),
        });
      });
    }),
  };
}

function describeCalculation(one: Calculation, preferences: DatePreferences): Row {
  const time = readSeriesDate(one.updatedDate || one.createdDate || '');
  const date = formatDateByCulture(time, preferences, { useUtsOffset: true, useTimezone: true });
  // The configuration looks cells up by its own names, so type, unit and date are added under
  // those. They come after the spread, so the written date wins over a field of the same name.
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
    described: analyticsCalculationConfig.facetFields.map(({ Description, name }) => ({
      headerName: Description,
      ...(name === 'name' && seriesName),
    })),
    dated: toColumns([...titles.values()]),
    rows: rows.flatMap((row): Row[] => {
      // Entries of a calculation carry its `shortKey` as their key. Their values are passed on
      // unchanged, without the rounding that series get.
      const own = groups.get(row.shortKey);
      const points = own && getPointCells(own, titles, (value) => value);
      if (!points) return [];
      return [
        Object.assign(points, describeCalculation(row, preferences), { [UNIT]: getUnit(row) }),
      ];
    }),
  };
}

function getNonTSGridDataInfo({
  config: { dataFields },
  records,
}: Extract<LoadedDataSet, { type: 'nonTimeSeries' }>): Table {
  // What the rows are grouped by stands above them.
  const name = dataFields.find(({ rowGroup }) => !rowGroup);
  // The first field that is not grouped by names the rows.
  return {
    described: dataFields.map((field) => ({
      headerName: field.headerName,
      rowGroup: field.rowGroup,
      ...(field === name && { namesRows: true }),
    })),
    dated: [],
    rows: records
      .map((record) =>
        Object.fromEntries(
          dataFields.map(({ field, headerName }) => {
            // Zero is a value and is kept, while null, undefined and other empty values become ''.
            // Rows with nothing but '' are then dropped, so a row whose only value is 0 stays.
            const value = getOwn(record, field);
            return [headerName, value === 0 ? value : value || ''];
          }),
        ),
      )
      .filter((row) => Object.values(row).some((value) => value !== '')),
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
export function getGridColumnInfo(
  { named, described, dated }: Table,
  saved: readonly ColumnField[] = [],
) {
  // Fields are matched without regard to case, and the index in the saved list is the place of the
  // column.
  const places = new Map(
    saved.map(({ field, hide }, place) => [field.toLowerCase(), { hide, place }]),
  );
  const find = ({ field, headerName }: Column) => places.get((field ?? headerName).toLowerCase());
  // With B and A saved in that order, B gets 0, A gets 1 and an unknown C gets -1, which gives C,
  // B, A. The sort is stable, so several new columns keep their order among themselves.
  const getSortingOrder = (column: Column) => find(column)?.place ?? -1;
  const sorted = [...described].sort((one, other) => getSortingOrder(one) - getSortingOrder(other));
  // Where titles repeat, the Map keeps the place of the first column but the properties of the
  // last. Dates are not sorted here: of their saved entries only `hide` has an effect.
  const unique = new Map([...sorted, ...dated].map((column) => [column.headerName, column]));
  return [...(named ? [named] : []), ...unique.values()].map((column) => ({
    ...column,
    field: column.field ?? column.headerName,
    hide: find(column)?.hide ?? false,
    cellStyle: { 'text-align': 'left' },
  }));
}

/** The columns to save. Dates have their own order, and need an entry only while they are hidden. */
export function getColumnSetting(
  state: readonly { colId: string; hide?: boolean | null }[],
  { dated }: Pick<Table, 'dated'>,
): ColumnField[] {
  // The order of the result is what gets saved, as the place is read back from the index. With
  // Region, a shown January and a hidden February, Region and February are saved.
  const dates = new Set(dated.map(({ headerName }) => headerName));
  return state
    .filter(({ colId, hide }) => colId !== NAME && (hide || !dates.has(colId)))
    .map(({ colId, hide }) => ({
      field: colId,
      hide: hide ?? false,
      rowGroup: false,
      rowGroupIndex: null,
    }));
}
