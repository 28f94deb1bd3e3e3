type Spans = { colSpan: number; rowSpan: number };

/**
 * The rows of a table, with gaps where one has no cell. A merged cell stands in each place that it
 * takes.
 */
export function layOutCells<Cell extends Spans>(rows: readonly Iterable<Cell>[]): Cell[][] {
  const grid = rows.map((): Cell[] => []);
  rows.forEach((cells, top) => {
    let column = 0;
    for (const cell of cells) {
      while (grid[top]?.[column]) column += 1;
      // A span of zero reaches to the end.
      const taken = grid.slice(top, top + (cell.rowSpan || grid.length));
      for (const end = column + cell.colSpan; column < end; column += 1) {
        for (const row of taken) row[column] = cell;
      }
    }
  });
  return grid;
}
