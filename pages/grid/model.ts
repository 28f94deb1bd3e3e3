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
  GridColumnFilter,
  GridFilterModel,
  GridInitParams,
  GridPageSettings,
  GridRow,
} from '@/components/grid/gridPageTypes';
import type { GridColumnState } from '@/store/settings/slice';

import { getArrangement, getId } from './arrangement';
import { getColumns, hasSymbols, MENU_COLUMN } from './columns';
import {
  compareSortValues,
  createSortReader,
  type FilterKey,
  getCellText,
  getField,
  getFilterKey,
  type SortReader,
  startsWithNumbers,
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

/** A column's title, with that of the group it stands in. */
export function getTitle(column: GridColumn): string {
  const own = getDef(column).headerName;
  return column.parent ? `${getDef(column.parent).headerName} ${own}` : own;
}

const pinNames = { start: 'left', end: 'right' } as const;

/** The field that identifies a row. */
function getKeyField(settings: GridPageSettings): string {
  if (hasSymbols(settings)) return 'Symbol';
  return settings.name === 'market-activity-grid' ? 'OrderId' : 'id';
}

/** What was ticked in a column, and what was not. */
type ColumnFilter = { values: ReadonlySet<FilterKey>; hidden?: ReadonlySet<FilterKey> };

const passes = ({ values, hidden }: ColumnFilter, key: FilterKey) =>
  hidden ? !hidden.has(key) : values.has(key);

const toColumnFilter = ({ values, hidden }: GridColumnFilter): ColumnFilter => ({
  values: new Set(values),
  hidden: hidden && new Set(hidden),
});

/** The ids of the columns that always move together with this one, including its own. */
const getMarried = ({ id, parent }: GridColumn): string[] =>
  parent && getDef(parent).marryChildren ? parent.columns.map((column) => column.id) : [id];

/** The rows and columns of a grid, with the user's changes. */
export function createModel(settings: GridPageSettings, params: GridInitParams) {
  const { defs, saved } = getColumns(settings, params);
  const restored = getArrangement(defs, saved);
  let { widths } = restored;
  const sortReaders = new Map<string, SortReader>();
  const amountColumns = new Map<string, boolean>();
  const longestAmounts = new Map<string, number>();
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
      accessorFn: (row): unknown => getSortReader(id)(getField(row, id)),
      sortFn: (left, right) => compareSortValues(left.getValue(id), right.getValue(id)),
      sortUndefined: 'last',
      sortDescFirst: false,
      filterFn: (row, _id, filter: ColumnFilter) =>
        passes(filter, getFilterKey(getField(row.original, id))),
      getGroupingValue: (row) => getCellText(getField(row, id), def),
    };
  };

  const filters = Object.entries(params.initialGridFilterModel ?? {}).flatMap(([id, filter]) =>
    filter && restored.state.columnOrder.includes(id)
      ? [{ id, value: toColumnFilter(filter) }]
      : [],
  );
  const isOpenAtFirst = params.groupConfig?.groupDefaultExpanded !== 0;

  const initialState = {
    ...restored.state,
    columnFilters: filters,
    expanded: (isOpenAtFirst ? true : {}) as ExpandedState,
  };

  const table = constructTable({
    features,
    columns: defs.map(toColumn),
    data: rows as GridRow[],
    initialState,
    groupedColumnMode: false,
    autoResetExpanded: false,
    getIsRowExpanded({ id }): boolean {
      const expanded = table.atoms.expanded.get();
      return expanded === true || (expanded[id] ?? isOpenAtFirst);
    },
  });

  const keyField = getKeyField(settings);
  const getKey = (row: GridRow): unknown => row[keyField] ?? undefined;

  /**
   * A history grows with the chart beside it, by days that were not ticked. A price that joins its
   * table was not unticked either, and stands there as in its list.
   */
  const hideValuesOfNewRows = (next: readonly GridRow[]) => {
    if (settings.name !== 'advanced-chart-grid') return;
    if (rows.length === 0 || table.atoms.columnFilters.get().length === 0) return;
    const known = new Set(rows.map(getKey));
    known.delete(undefined);
    const added = next.filter((row) => !known.has(getKey(row)));
    if (added.length === 0) return;
    const held = next.filter((row) => known.has(getKey(row)));
    table.setColumnFilters((filters) =>
      filters.map(({ id, value }) => {
        const { values, hidden } = value as ColumnFilter;
        if (!hidden) return { id, value };
        const read = (row: GridRow) => getFilterKey(getField(row, id));
        const offered = new Set([...values, ...held.map(read)]);
        const unticked = added.map(read).filter((key) => !offered.has(key));
        return { id, value: { values, hidden: new Set([...hidden, ...unticked]) } };
      }),
    );
  };

  const setRows = (next: readonly GridRow[]) => {
    hideValuesOfNewRows(next);
    rows = next;
    sortReaders.clear();
    amountColumns.clear();
    table.setOptions((options) => ({ ...options, data: next }));
  };

  const getColumnFilter = (column: GridColumn) =>
    column.getFilterValue() as ColumnFilter | undefined;

  /** All columns, including hidden ones, by their pane. */
  const getPanes = () => {
    const panes: Record<'start' | 'centre' | 'end', GridColumn[]> = {
      start: [],
      centre: [],
      end: [],
    };
    const { start, end } = table.atoms.columnPinning.get();
    for (const column of table.getAllLeafColumns()) {
      if (start.includes(column.id)) panes.start.push(column);
      else panes[end.includes(column.id) ? 'end' : 'centre'].push(column);
    }
    return panes;
  };

  return {
    table,
    setRows,
    /** What a row is known by, wherever it stands. */
    getKey: (row: GridModelRow): unknown =>
      row.getIsGrouped() ? row.id : (getKey(row.original) ?? row.original),
    /** Notes this group alone, so that groups that come later are open or closed as at first. */
    toggleGroup: (row: GridModelRow) =>
      table.setExpanded((expanded) => ({
        ...(expanded !== true && expanded),
        [row.id]: !row.getIsExpanded(),
      })),
    setTitles(columnDefs: readonly GridColumnDef[]) {
      for (const def of columnDefs) {
        const column = table.getColumn(getId(def.children?.[0] ?? def));
        const titled = def.children ? column?.parent : column;
        if (titled) getDef(titled).headerName = def.headerName;
      }
    },
    getRowCount: () => rows.length,
    addRows: (added: readonly GridRow[], start: number) =>
      // If a page of rows arrives twice, it replaces itself.
      setRows([...rows.slice(0, start), ...added]),
    prependRows(added: readonly GridRow[]) {
      const known = new Set(rows.map(getKey));
      setRows([...added.filter((row) => !known.has(getKey(row))), ...rows]);
    },
    updateRows(changed: readonly GridRow[]) {
      const changes = new Map(changed.map((row) => [getKey(row), row]));
      changes.delete(undefined);
      setRows(
        rows.map((row) => {
          const change = changes.get(getKey(row));
          return change ? { ...row, ...change } : row;
        }),
      );
    },

    getPanes,
    /** The columns that stand before the names of the rows, but are not pinned with them. */
    getLead(): GridColumn[] {
      const columns = table.getAllLeafColumns();
      const names = columns.findIndex(
        (column) =>
          getDef(column).namesRows && column.getIsVisible() && column.getIsPinned() === 'start',
      );
      return columns.slice(0, Math.max(names, 0)).filter((column) => !column.getIsPinned());
    },
    getColumns: () => Object.values(getPanes()).flat(),
    /** The last visible column cannot be hidden, because a grid without columns has no menu. */
    isLastVisible: (column: GridColumn) =>
      column.getIsVisible() && table.getVisibleLeafColumns().length === 1,
    /** Amounts and their titles are aligned to the right. */
    holdsAmounts(column: GridColumn): boolean {
      const { type, cellStyle } = getDef(column);
      if (cellStyle?.['text-align'] === 'left') return false;
      if (type === 'rightAligned') return true;
      const isAmount = amountColumns.get(column.id) ?? startsWithNumbers(rows, column.id);
      amountColumns.set(column.id, isAmount);
      return isAmount;
    },

    /** Looks for longer amounts among the rows, and returns whether there were any. */
    measureAmounts(): boolean {
      let hasGrown = false;
      for (const column of table.getAllLeafColumns()) {
        const def = getDef(column);
        if (def.type !== 'rightAligned') continue;
        const known = longestAmounts.get(column.id) ?? 0;
        const longest = rows.reduce(
          (most, row) => Math.max(most, getCellText(getField(row, column.id), def).length),
          known,
        );
        longestAmounts.set(column.id, longest);
        hasGrown ||= longest > known;
      }
      return hasGrown;
    },
    getLongestTexts(column: GridColumn, count: number): string[] {
      const texts = rows.map((row) => getCellText(getField(row, column.id), getDef(column)));
      return [...new Set(texts)].sort((one, other) => other.length - one.length).slice(0, count);
    },
    /** The length of the longest text that a column declared to hold amounts has had. */
    getLongestAmount: (id: string) => longestAmounts.get(id) ?? 0,

    /** The width set by the user. Columns without one share the remaining width. */
    getOwnWidth: (id: string) => widths.get(id),
    setOwnWidth: (id: string, width: number) => widths.set(id, Math.max(width, 0)),

    /** Columns of a married group move together, and no other column can be moved in between. */
    moveColumn(id: string, targetId: string, isAfter: boolean) {
      const column = table.getColumn(id);
      const target = table.getColumn(targetId);
      if (!column || !target || column === target) return;
      const isOwnGroup = column.parent === target.parent;
      const moved = isOwnGroup ? [id] : getMarried(column);
      const neighbours = isOwnGroup ? [targetId] : getMarried(target);

      // A column dropped among pinned ones is pinned too, and vice versa.
      const pin = target.getIsPinned();
      if (pin !== column.getIsPinned() && !getDef(column).lockPinned) {
        for (const other of moved) table.getColumn(other)?.pin(pin);
      }

      const order = table.getAllLeafColumns().map((other) => other.id);
      const others = order.filter((other) => !moved.includes(other));
      const places = neighbours.map((neighbour) => others.indexOf(neighbour));
      const place = isAfter ? Math.max(...places) + 1 : Math.min(...places);
      const sorted = order.filter((other) => moved.includes(other));
      others.splice(place, 0, ...sorted);
      table.setColumnOrder(others);
    },
    resetColumns() {
      const { state, widths: none } = getArrangement(defs);
      widths = none;
      table.setColumnOrder(state.columnOrder);
      table.setColumnPinning(state.columnPinning);
      table.setColumnVisibility(state.columnVisibility);
      table.setGrouping(state.grouping);
      table.setSorting(state.sorting);
    },

    /** The state that the app saves and passes back when the grid is opened again. */
    getColumnState(): GridColumnState[] {
      const hidden = table.atoms.columnVisibility.get();
      const sorting = table.atoms.sorting.get();
      const grouping = table.atoms.grouping.get();
      const states = table.getAllLeafColumns().map((column): GridColumnState => {
        const { id } = column;
        const pin = column.getIsPinned();
        const width = widths.get(id);
        const sort = sorting.find((entry) => entry.id === id);
        return {
          colId: id,
          hide: hidden[id] === false,
          pinned: pin ? pinNames[pin] : null,
          sort: sort ? (sort.desc ? 'desc' : 'asc') : null,
          rowGroup: grouping.includes(id),
          ...(width !== undefined && { width }),
        };
      });
      return hasSymbols(settings) ? [...states, { colId: MENU_COLUMN, hide: false }] : states;
    },

    passesFilter(column: GridColumn, key: FilterKey): boolean {
      const filter = getColumnFilter(column);
      return !filter || passes(filter, key);
    },
    /** Ticks some of the values that a column offers, or takes their ticks away. */
    setFilterKeys(
      column: GridColumn,
      offered: readonly FilterKey[],
      changed: readonly FilterKey[],
      isOn: boolean,
    ) {
      const filter = getColumnFilter(column);
      const hidden = new Set(
        filter?.hidden ?? offered.filter((key) => filter && !passes(filter, key)),
      );
      for (const key of changed) {
        if (isOn) hidden.delete(key);
        else hidden.add(key);
      }
      const values = new Set(offered.filter((key) => !hidden.has(key)));
      column.setFilterValue(values.size === offered.length ? undefined : { values, hidden });
    },
    /** Every value of a column, in its order, empty cells first. */
    getFilterKeys(column: GridColumn): FilterKey[] {
      const keys = [...new Set(rows.map((row) => getFilterKey(getField(row, column.id))))];
      const read = getSortReader(column.id);
      return keys.sort((left, right) => {
        if (left === null || right === null) return left === right ? 0 : left === null ? -1 : 1;
        const [one, other] = [read(left), read(right)];
        if (one === undefined && other === undefined) return compareSortValues(left, right);
        if (one === undefined || other === undefined) return one === undefined ? 1 : -1;
        return compareSortValues(one, other);
      });
    },
    getFilterModel(): GridFilterModel {
      return Object.fromEntries(
        table.atoms.columnFilters.get().map(({ id, value }) => {
          const { values, hidden } = value as ColumnFilter;
          return [
            id,
            { filterType: 'set', values: [...values], ...(hidden && { hidden: [...hidden] }) },
          ];
        }),
      );
    },
  };
}

export type GridModel = ReturnType<typeof createModel>;
