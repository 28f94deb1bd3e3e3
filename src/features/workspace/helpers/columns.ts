import type { PricePeriodHeader } from './pricePeriods';

/** One column in a widget's saved choice. */
export type ColumnPickerItem = {
  label: string;
  /** The column's field. */
  value: string;
  visible: boolean;
  /** Counted from 1. */
  order: number;
};

type Column = { headerName: string; field?: string; hide?: boolean };

export const constructDefaultVisibleColumns = (columns: readonly Column[]): ColumnPickerItem[] =>
  columns.map(({ headerName, field = '', hide }, index) => ({
    label: headerName,
    value: field,
    visible: !hide,
    order: index + 1,
  }));

/** The choice after the user has moved or hidden columns in the grid. */
export const constructVisibleColumnsFromColumnsApi = (
  state: readonly { colId: string; hide?: boolean }[],
  columns: readonly Column[],
): ColumnPickerItem[] =>
  constructDefaultVisibleColumns(
    state.map(({ colId, hide }) => ({
      headerName: columns.find(({ field }) => field === colId)?.headerName ?? colId,
      field: colId,
      hide,
    })),
  );

/**
 * The columns in their saved order. Days that are no longer in the range are removed, new ones come
 * last.
 */
export function getVisibleAndOrderedColumnDefs<Definition extends Column>(
  definitions: readonly Definition[],
  saved: readonly ColumnPickerItem[],
  headers: readonly PricePeriodHeader[],
) {
  const choice = saved.length > 0 ? [...saved] : constructDefaultVisibleColumns(definitions);
  const priceColumns = headers.map(({ label, priceField }) => ({
    headerName: label,
    field: priceField,
    resizable: true,
    flex: 1,
    hide: false,
  }));
  const columns = [...definitions, ...priceColumns];

  const placed = choice
    .sort((one, other) => one.order - other.order)
    .flatMap(({ value, visible }) => {
      const column = columns.find(({ field }) => field === value);
      return column ? [{ ...column, hide: !visible }] : [];
    });
  const isNew = ({ field }: Column) => !choice.some(({ value }) => value === field);
  return [...placed, ...priceColumns.filter(isNew)];
}
