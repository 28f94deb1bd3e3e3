import type { GridColumnDef } from '@/components/grid/gridPageTypes';
import type { GridColumnState } from '@/store/settings/slice';

export const getId = (def: GridColumnDef) => def.field ?? def.headerName;

const getLeaves = (defs: readonly GridColumnDef[]): GridColumnDef[] =>
  defs.flatMap((def) => (def.children ? getLeaves(def.children) : def));

/**
 * Order, visibility, pins, sort, groups and widths of the columns. A saved state overrides the
 * definitions; columns that it does not contain come last.
 */
export function getArrangement(
  defs: readonly GridColumnDef[],
  saved: readonly GridColumnState[] = [],
) {
  const leaves = new Map(getLeaves(defs).map((def) => [getId(def), def]));
  const states = new Map(saved.map((state) => [state.colId, state]));
  const ids = [...new Set([...states.keys(), ...leaves.keys()])].filter((id) => leaves.has(id));
  const columns = ids.map((id) => {
    const def = leaves.get(id);
    const { hide, pinned, sort, rowGroup } = {
      pinned: def?.namesRows ? 'left' : undefined,
      ...def,
      ...states.get(id),
    };
    return { id, hide, pinned, sort, rowGroup, width: states.get(id)?.width };
  });
  type Entry = (typeof columns)[number];
  const where = (test: (column: Entry) => unknown) => columns.filter(test).map(({ id }) => id);
  // At least one column stays visible, because the menu that shows columns belongs to a column.
  const hidden = columns.every(({ hide }) => hide) ? ids.slice(1) : where(({ hide }) => hide);

  return {
    widths: new Map(
      columns.flatMap(({ id, width }) => (typeof width === 'number' ? [[id, width]] : [])),
    ),
    state: {
      columnOrder: ids,
      columnPinning: {
        start: where(({ pinned }) => pinned === 'left' || pinned === true),
        end: where(({ pinned }) => pinned === 'right'),
      },
      columnVisibility: Object.fromEntries(hidden.map((id) => [id, false])),
      grouping: where(({ rowGroup }) => rowGroup),
      sorting: columns
        .filter(({ sort }) => sort)
        .map(({ id, sort }) => ({ id, desc: sort === 'desc' })),
    },
  };
}
