import {
  type Column,
  type ColumnDef,
  columnFilteringFeature,
  columnGroupingFeature,
  columnOrderingFeature,
  columnPinningFeature,
  columnVisibilityFeature,
  constructTable,
  createExpandedRowModel,
  createFilteredRowModel,
  createGroupedRowModel,
  createSortedRowModel,
  type ExpandedState,
  metaHelper,
  type Row,
  rowExpandingFeature,
  rowSortingFeature,
  tableFeatures,
} from '@tanstack/table-core';
import { storeReactivityBindings } from '@tanstack/table-core/store-reactivity-bindings';

import type {
  GridColumnDef,
  GridFilterModel,
  GridInitParams,
  GridPageSettings,
  GridRow,
} from '@/components/grid/gridPageTypes';
import type { GridColumnState } from '@/store/settings/slice';

import { getColumnDefs, hasSymbols, MENU_COLUMN } from './columns';
import {
  compareSortValues,
  createSortReader,
  type FilterKey,
  getFilterKey,
  type SortReader,
} from './values';

const features = tableFeatures({
  coreReactivityFeature: storeReactivityBindings(),
  columnFilteringFeature,
  columnGroupingFeature,
  columnOrderingFeature,
  columnPinningFeature,
  columnVisibilityFeature,
  rowExpandingFeature,
  rowSortingFeature,
  filteredRowModel: createFilteredRowModel(),
  groupedRowModel: createGroupedRowModel(),
  sortedRowModel: createSortedRowModel(),
  expandedRowModel: createExpandedRowModel(),
  columnMeta: metaHelper<{ def: GridColumnDef }>(),
});

type Features = typeof features;
export type GridColumn = Column<Features, GridRow>;
export type GridModelRow = Row<Features, GridRow>;

export const getDef = (column: GridColumn): GridColumnDef =>
  column.columnDef.meta?.def ?? { headerName: column.id };

/** Leaf definitions in display order. */
const getLeaves = (defs: readonly GridColumnDef[]): GridColumnDef[] =>
  defs.flatMap((def) => (def.children ? getLeaves(def.children) : def));

const getId = (def: GridColumnDef) => def.field ?? def.headerName;
const isPinnedAtStart = ({ pinned }: GridColumnDef) => pinned === 'left' || pinned === true;

/** The ids of the columns that stay beside a column wherever it goes, its own among them. */
const getMarried = ({ id, parent }: GridColumn): string[] =>
  parent && getDef(parent).marryChildren ? parent.columns.map((column) => column.id) : [id];

/** The rows and columns of a grid, and what the user has made of them. */
export function createModel(settings: GridPageSettings, params: GridInitParams) {
  const defs = getColumnDefs(settings, params);
  const leaves = getLeaves(defs);
  const widths = new Map<string, number>();
  const sortReaders = new Map<string, SortReader>();
  let rows: readonly GridRow[] = [];

  const getSortReader = (id: string): SortReader => {
    const known = sortReaders.get(id);
    if (known) return known;
    const reader = createSortReader(rows, id, settings.dateOrder);
    sortReaders.set(id, reader);
    return reader;
  };

  const toColumn = (def: GridColumnDef): ColumnDef<Features, GridRow> => {
    const id = getId(def);
    if (def.children) {
      const columns = def.children.map(toColumn);
      return { id: `group ${id}`, header: def.headerName, columns, meta: { def } };
    }
    return {
      id,
      header: def.headerName,
      meta: { def },
      accessorFn: (row): unknown => getSortReader(id)(row[id]),
      sortFn: (left, right) => compareSortValues(left.getValue(id), right.getValue(id)),
      sortUndefined: 'last',
      sortDescFirst: false,
      filterFn: (row, _id, passing: ReadonlySet<FilterKey>) =>
        passing.has(getFilterKey(row.original[id])),
      getGroupingValue: (row) => getFilterKey(row[id]) ?? '',
    };
  };

  const filters = Object.entries(params.initialGridFilterModel ?? {}).flatMap(([id, filter]) =>
    filter && leaves.some((def) => getId(def) === id)
      ? [{ id, value: new Set(filter.values) }]
      : [],
  );
  const grouping = leaves.filter(({ rowGroup }) => rowGroup).map(getId);
  const isOpenAtFirst = params.groupConfig?.groupDefaultExpanded !== 0;

  const initialState = {
    columnFilters: filters,
    columnOrder: leaves.map(getId),
    columnPinning: { start: leaves.filter(isPinnedAtStart).map(getId), end: [] },
    columnVisibility: Object.fromEntries(leaves.map((def) => [getId(def), !def.hide])),
    expanded: (isOpenAtFirst ? true : {}) as ExpandedState,
    grouping,
    sorting: leaves.flatMap((def) =>
      def.sort === 'asc' || def.sort === 'desc'
        ? [{ id: getId(def), desc: def.sort === 'desc' }]
        : [],
    ),
  };

  const table = constructTable({
    features,
    columns: defs.map(toColumn),
    data: rows as GridRow[],
    initialState,
    groupedColumnMode: 'reorder',
    autoResetExpanded: false,
  });

  const setRows = (next: readonly GridRow[]) => {
    rows = next;
    sortReaders.clear();
    table.setOptions((options) => ({ ...options, data: next }));
  };

  const keyField = hasSymbols(settings) ? 'Symbol' : 'OrderId';

  return {
    table,
    setRows,
    getRows: () => rows,
    addRows: (added: readonly GridRow[], start: number) =>
      // A page of rows that comes twice takes its own place again.
      setRows([...rows.slice(0, start), ...added]),
    updateRows(changed: readonly GridRow[]) {
      const changes = new Map(changed.map((row) => [row[keyField], row]));
      setRows(
        rows.map((row) => {
          const change = changes.get(row[keyField]);
          return change ? { ...row, ...change } : row;
        }),
      );
    },

    /** The width that the user gave a column; others share the room there is. */
    getOwnWidth: (id: string) => widths.get(id),
    setOwnWidth: (id: string, width: number) => widths.set(id, width),

    /** Columns of a group that holds together move as one, and let no other in between. */
    moveColumn(id: string, targetId: string, isAfter: boolean) {
      const column = table.getColumn(id);
      const target = table.getColumn(targetId);
      if (!column || !target || column === target) return;
      const isOwnGroup = column.parent === target.parent;
      const moved = isOwnGroup ? [id] : getMarried(column);
      const neighbours = isOwnGroup ? [targetId] : getMarried(target);

      const order = table.getAllLeafColumns().map((other) => other.id);
      const others = order.filter((other) => !moved.includes(other));
      const places = neighbours.map((neighbour) => others.indexOf(neighbour));
      const place = isAfter ? Math.max(...places) + 1 : Math.min(...places);
      const sorted = order.filter((other) => moved.includes(other));
      table.setColumnOrder(others.toSpliced(place, 0, ...sorted));
    },
    resetColumns() {
      widths.clear();
      table.setColumnOrder(initialState.columnOrder);
      table.setColumnPinning(initialState.columnPinning);
      table.setColumnVisibility(initialState.columnVisibility);
      table.setGrouping(initialState.grouping);
      table.setSorting(initialState.sorting);
    },

    /** What the app keeps and gives back when the grid is opened again. */
    getColumnState(): GridColumnState[] {
      const states = table.getAllLeafColumns().map((column): GridColumnState => {
        const width = widths.get(column.id);
        return {
          colId: column.id,
          hide: !column.getIsVisible(),
          pinned: column.getIsPinned() ? 'left' : null,
          sort: column.getIsSorted() || null,
          rowGroup: column.getIsGrouped(),
          ...(width !== undefined && { width, flex: 0 }),
        };
      });
      return hasSymbols(settings) ? [...states, { colId: MENU_COLUMN, hide: false }] : states;
    },

    getPassingKeys: (column: GridColumn) =>
      column.getFilterValue() as ReadonlySet<FilterKey> | undefined,
    /** Every value of a column, in its order, empty cells first. */
    getFilterKeys(column: GridColumn): FilterKey[] {
      const keys = [...new Set(rows.map((row) => getFilterKey(row[column.id])))];
      const read = getSortReader(column.id);
      return keys.sort((left, right) => {
        if (left === null || right === null) return left === right ? 0 : left === null ? -1 : 1;
        return compareSortValues(read(left) ?? left, read(right) ?? right);
      });
    },
    getFilterModel(): GridFilterModel {
      return Object.fromEntries(
        table.atoms.columnFilters
          .get()
          .map(({ id, value }) => [
            id,
            { filterType: 'set', values: [...(value as ReadonlySet<FilterKey>)] },
          ]),
      );
    },
  };
}

export type GridModel = ReturnType<typeof createModel>;
