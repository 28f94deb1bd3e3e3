import { tName } from '@/i18n/t';
import type { PriceColumn } from '@/records/prices/types';
import type { GridColumnState } from '@/store/settings/slice';

/** The page decides which columns there are and their titles, the user decides their order. */
export function mergeColumns(
  stored: readonly GridColumnState[] = [],
  definitions: readonly PriceColumn[],
): readonly GridColumnState[] {
  if (definitions.length === 0) return stored;

  const columns = definitions.map(({ column, title, visible }): GridColumnState => ({
    ...stored.find(({ colId }) => colId === column),
    colId: column,
    title: title && tName(title),
    hide: !visible,
  }));
  if (columns.length !== stored.length) return columns;

  const inStoredOrder = stored.flatMap(
    ({ colId }) => columns.find((column) => column.colId === colId) ?? [],
  );
  const added = columns.filter((column) => !inStoredOrder.includes(column));
  return [...inStoredOrder, ...added];
}
