/**
 * The cells of a table by the column in which they stand. Their place among the cells of their row
 * does not tell it, since a merged cell also takes up places of the rows below.
 */
export function getColumns(table: HTMLTableElement): HTMLTableCellElement[][] {
  const columns: HTMLTableCellElement[][] = [];
  /** For each column, the rows that a merged cell still takes. */
  let taken: number[] = [];
  let group: Element | null = null;
  for (const row of table.rows) {
    // No cell reaches beyond its part of the table.
    if (row.parentElement !== group) taken = [];
    group = row.parentElement;
    let column = 0;
    for (const cell of row.cells) {
      while (taken[column]) column += 1;
      (columns[column] ??= []).push(cell);
      // A span of zero reaches to the end.
      const rows = cell.rowSpan || Infinity;
      for (const end = column + cell.colSpan; column < end; column += 1) {
        columns[column] ??= [];
        taken[column] = rows;
      }
    }
    taken = taken.map((rows) => Math.max(0, rows - 1));
  }
  return columns;
}
