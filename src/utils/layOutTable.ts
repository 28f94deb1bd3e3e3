import type { AnyNode, Element } from 'domhandler';

import type { TextRun } from './textRuns';

export type TableCell = { runs: readonly TextRun[]; text: string; isHeading: boolean };
/** The cells of a row by column, with gaps where it has none. */
export type TableRow = readonly (TableCell | undefined)[];

export const isCell = (node: AnyNode): node is Element =>
  'name' in node && (node.name === 'td' || node.name === 'th');

/** A cell can claim any number of places. */
const MOST_PLACES = 200;
const readSpan = (places = '') =>
  Math.min(Math.max(Number.parseInt(places, 10) || 1, 1), MOST_PLACES);

/** The rows of a table. A merged cell stands in each place that it takes. */
export function layOutTable(
  rows: readonly Element[],
  readRuns: (cell: Element) => TextRun[],
): TableRow[] {
  const grid = rows.map((): (TableCell | undefined)[] => []);
  rows.forEach((row, top) => {
    let column = 0;
    for (const element of row.children.filter(isCell)) {
      const { colspan, rowspan } = element.attribs;
      const runs = readRuns(element);
      const text = runs.map((run) => run.text).join('');
      const cell = { runs, text, isHeading: element.name === 'th' };
      while (grid[top]?.[column]) column += 1;
      for (const end = column + readSpan(colspan); column < end; column += 1) {
        for (const line of grid.slice(top, top + readSpan(rowspan))) line[column] = cell;
      }
    }
  });
  return grid;
}
