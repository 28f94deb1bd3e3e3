import type { GridColumnFilter, GridFilterModel } from '@/components/grid/gridPageTypes';
import type { Facet, FacetFilters } from '@/constants/filters';
import { formatAssessedDay } from '@/features/prices/rowTexts';
import {
  formatPublishedDate,
  type GridPreferences,
} from '@/features/watchlistArea/components/grid/gridRows';
import { getOwn } from '@/utils/getOwn';

/** The name of an empty cell in the list and the filter sheet; the grid page uses null. */
export const BLANKS = '(Blanks)';

type Cell = string | number | boolean;
type Row = Readonly<Record<string, unknown>>;
export type FacetColumn = { column: string; title?: string };

/** The facets of a grid without columns. Their titles are also used in place of those of a grid. */
export const DEFAULT_GRID_FACET_COLUMNS: readonly FacetColumn[] = [
  { column: 'Description', title: 'Name' },
  { column: 'Symbol' },
  { column: 'Commodity' },
  { column: 'Currency' },
  { column: 'Assessment_Frequency', title: 'Frequency' },
  { column: 'Delivery_Region', title: 'Delivery Region' },
  { column: 'Delivery_Region_Basis', title: 'Delivery Region Basis' },
  { column: 'Contract_Type', title: 'Contract Type' },
  { column: 'AssessmentDate', title: 'Assessment Date' },
  { column: 'PublishedDate', title: 'Published Date' },
  { column: 'DeltaPrice', title: 'Chg' },
  { column: 'Price' },
];

/** A field's value as the grid page shows it. */
export function transformValue(field: string, value: unknown, preferences: GridPreferences): Cell {
  if (!value) return BLANKS;
  if (typeof value === 'number' || typeof value === 'boolean') return value;
  const text = String(value);
  if (field === 'AssessmentDate') return formatAssessedDay(text, preferences.culture) || BLANKS;
  return field === 'PublishedDate' ? formatPublishedDate(text, preferences) : text;
}

export const checkDefinedValues = (rows: readonly Row[], field: string) => [
  ...new Set(rows.map((row) => getOwn(row, field)).filter(Boolean)),
];

const getCells = (rows: readonly Row[], field: string, preferences: GridPreferences) => [
  ...new Set(rows.map((row) => transformValue(field, getOwn(row, field), preferences))),
];

/**
 * Sorts numbers by size, including those that are texts, and then texts by their character codes.
 */
function compareCells(a: Cell, b: Cell) {
  const [first, second] = [Number(a), Number(b)];
  if (!Number.isNaN(first)) return Number.isNaN(second) ? -1 : first - second;
  if (!Number.isNaN(second)) return 1;
  return a < b ? -1 : 1;
}

function getFacetColumns(rows: readonly Row[], columns: readonly FacetColumn[]) {
  if (columns.length === 0) return DEFAULT_GRID_FACET_COLUMNS;
  return columns
    .filter(({ column }) => checkDefinedValues(rows, column).length > 0)
    .map(({ column, title }) => ({
      column,
      title: DEFAULT_GRID_FACET_COLUMNS.find((known) => known.column === column)?.title ?? title,
    }));
}

const getEntries = (model: GridFilterModel) =>
  Object.entries(model).flatMap(([field, entry]) => (entry ? [{ field, ...entry }] : []));

/** Only what was not ticked is hidden, so that a price stays in sight when it moves. */
const passes = ({ values, hidden }: Pick<GridColumnFilter, 'values' | 'hidden'>, cell: string) => {
  const isCell = (value: Cell | null) => String(value) === cell;
  return hidden ? !hidden.some(isCell) : values.some(isCell);
};

/**
 * Converts between the filter of the grid page and that of the filter sheet, whose values are all
 * texts.
 */
export const gridFacetHelpers = {
  dataToFacets: (
    rows: readonly Row[],
    preferences: GridPreferences,
    columns: readonly FacetColumn[] = [],
  ): Facet[] =>
    (rows.length === 0 ? [] : getFacetColumns(rows, columns)).map(({ column, title }) => ({
      DisplayName: title || column,
      Name: column,
      Values: getCells(rows, column, preferences)
        .sort(compareCells)
        .map((cell) => ({ Value: String(cell), Count: 1 })),
    })),

  /** What is ticked of the offered values. */
  filterModelToFacetValues: (model: GridFilterModel, offered: readonly Facet[]): FacetFilters =>
    Object.fromEntries(
      getEntries(model).flatMap(({ field, ...filter }) => {
        const values = offered.find(({ Name }) => Name === field)?.Values ?? [];
        const ticked = values.map(({ Value }) => Value).filter((value) => passes(filter, value));
        return ticked.length > 0 ? [[field, ticked]] : [];
      }),
    ),

  /** The rows show which of the chosen texts are really numbers. */
  facetValuesToFilterModel: (
    selections: FacetFilters,
    rows: readonly Row[],
    preferences: GridPreferences,
  ): GridFilterModel =>
    Object.fromEntries(
      Object.entries(selections).map(([field, chosen = []]) => {
        const cells = getCells(rows, field, preferences);
        const ticked = new Set([chosen].flat());
        const isTicked = (cell: Cell) => ticked.has(String(cell));
        return [
          field,
          {
            values: cells.filter(isTicked),
            hidden: cells.filter((cell) => !isTicked(cell)),
            filterType: 'set',
          },
        ];
      }),
    ),

  changeValue: (model: GridFilterModel, from: Cell | null, to: Cell | null): GridFilterModel =>
    Object.fromEntries(
      getEntries(model).map(({ field, filterType, values, hidden }) => {
        const change = (value: Cell | null) => (value === from ? to : value);
        return [
          field,
          { filterType, values: values.map(change), ...(hidden && { hidden: hidden.map(change) }) },
        ];
      }),
    ),
};

/** A missing field counts as an empty cell, as in the grid page. */
export function applyGridFilterModel<Item extends Row>(
  model: GridFilterModel,
  rows: readonly Item[],
  preferences: GridPreferences,
): readonly Item[] {
  const entries = getEntries(model);
  if (entries.length === 0) return rows;
  return rows.filter((row) =>
    entries.every(({ field, ...filter }) =>
      passes(filter, String(transformValue(field, getOwn<unknown>(row, field), preferences))),
    ),
  );
}
