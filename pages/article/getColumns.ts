import { layOutCells } from '@/utils/layOutCells';

/**
 * The cells of a table by the column in which they stand. Their place among the cells of their row
 * does not tell it, since a merged cell also takes up places of the rows below.
 */
export function getColumns({ tHead, tBodies, tFoot }: HTMLTableElement): HTMLTableCellElement[][] {
  const columns: HTMLTableCellElement[][] = [];
  const known = new Set<HTMLTableCellElement>();
  // No cell reaches beyond its part of the table.
  for (const part of [tHead, ...tBodies, tFoot]) {
    const rows = [...(part?.rows ?? [])].map(({ cells }) =>
      [...cells].filter(({ style }) => style.display !== 'none'),
    );
    for (const row of layOutCells(rows)) {
      row.forEach((cell, column) => {
        const cells = (columns[column] ??= []);
        if (!known.has(cell)) cells.push(cell);
        known.add(cell);
      });
    }
  }
  return columns;
}
