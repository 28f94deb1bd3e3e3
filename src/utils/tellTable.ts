import type { AnyNode, Element } from 'domhandler';
import { DomUtils } from 'htmlparser2';

import { layOutCells } from './layOutCells';
import type { TextRun } from './textRuns';

/** Stands between a heading and its figure, and keeps them on one line. */
export const HEADING_END = '\u00a0';

export const isCell = (node: AnyNode): node is Element =>
  'name' in node && (node.name === 'td' || node.name === 'th');

/** A cell can claim any number of places. */
const MOST_PLACES = 200;
const readSpan = (places = '') =>
  Math.min(Math.max(Number.parseInt(places, 10) || 1, 1), MOST_PLACES);

function readCell(element: Element, runs: readonly TextRun[]) {
  const { colspan, rowspan } = element.attribs;
  return {
    runs,
    text: runs.map((run) => run.text).join(''),
    isHeading: element.name === 'th',
    colSpan: readSpan(colspan),
    rowSpan: readSpan(rowspan),
  };
}

type TableCell = ReturnType<typeof readCell>;
/** The cells of a row by column, with gaps where it has none. */
type TableRow = readonly (TableCell | undefined)[];

const hasText = (cell: TableCell | undefined): cell is TableCell => Boolean(cell?.text);
const listCells = (row: TableRow) => [...new Set(row.filter(hasText))];

const price = /^(?:\D{0,4}\d+[.,]\d|\D{0,3}\p{Sc}\d)/u;
const noPrice = /^(?:[-–—]|n\/?a)$/i;
const isFigure = (cell: TableCell | undefined) =>
  hasText(cell) &&
  ((/\d/.test(cell.text) && !/\p{L}/u.test(cell.text)) ||
    price.test(cell.text) ||
    noPrice.test(cell.text));

const isBoldTag = (tag: string) => tag === 'b' || tag === 'strong';
/** What is bold above a column would stand out more than its figures. */
const toPlain = (run: TextRun) => ({ ...run, tags: run.tags.filter((tag) => !isBoldTag(tag)) });

/** Headings such as 2023, 2024 and 2025. */
const areYears = (cells: readonly TableCell[]) =>
  cells.length > 1 &&
  cells.every(({ text }, index) => {
    const step = index > 0 ? Number(text) - Number(cells[index - 1]?.text) : 1;
    return /^(?:19|20)\d\d$/.test(text) && Math.abs(step) === 1;
  });

const hasPrices = (row: TableRow) => {
  const figures = listCells(row).filter(isFigure);
  return figures.length > 0 && !areYears(figures);
};

/** Whether a row looks like one of headings, wherever it stands. */
const isMarked = (row: TableRow = []) =>
  !hasPrices(row) &&
  listCells(row).every(
    ({ isHeading, runs }) => isHeading || runs.every(({ tags }) => tags.some(isBoldTag)),
  );

/** Whether a row at the top of a table, below `above`, has the headings of its columns. */
function isHeadingRow(row: TableRow, above: TableRow | undefined, first: number): boolean {
  if (listCells(row).every(({ isHeading }) => isHeading)) return true;
  if (above && row[first] === above[first]) return true;
  if (hasPrices(row)) return false;
  // Below a first row of headings stand their units, or those that a merged one is parted into.
  if (!above || !hasText(row[first])) return true;
  return !hasText(above[first]) && new Set(above).size < above.length;
}

/** The rows of a table, or of one of those that stand one below the other in it. */
function tellRows(
  rows: readonly TableRow[],
  first: number,
  tags: readonly string[],
): ReadonlyMap<TableRow, TextRun[][]> {
  const start = rows.findIndex((row, index) => !isHeadingRow(row, rows[index - 1], first));
  const headings = rows.slice(0, Math.max(start, 0));
  const body = rows.slice(headings.length);
  const hasFigures = (column: number) => body.some((row) => isFigure(row[column]));
  /** Whether a row may have headings for those below it, though it does not look like it. */
  const isDoubtful = (row: TableRow) => {
    const cells = listCells(row).slice(1);
    return (
      cells.length > 1 && cells.every((cell) => !isFigure(cell) && hasFigures(row.indexOf(cell)))
    );
  };
  if (headings.length === 0 || !body.some((row) => row.some(isFigure))) return new Map();
  if (!isMarked(headings[0]) && body.some(isDoubtful)) return new Map();

  const join = (parts: readonly (readonly TextRun[])[], separator: string): TextRun[] =>
    parts
      .filter((runs) => runs.length > 0)
      .flatMap((runs, index) => (index > 0 ? [{ text: separator, tags }, ...runs] : runs));

  const getHeading = (isBelow: (column: number) => boolean) => {
    const known = new Set<TableCell>();
    const lines = headings.map((row) => {
      const cells = listCells(row.filter((_, column) => isBelow(column)));
      return cells.filter((cell) => !known.has(cell) && known.add(cell)).map(({ runs }) => runs);
    });
    return join(
      lines.map((line) => join(line, ' & ')),
      ' ',
    );
  };

  /** Behind an empty column a second table can begin, with names of its own. */
  const isName = (column: number) =>
    column === first ||
    (!rows.some((row) => hasText(row[column - 1])) &&
      hasFigures(column - 2) &&
      !hasFigures(column) &&
      hasFigures(column + 1));
  const names = [...(rows[0] ?? []).keys()].filter(isName);

  const tellRow = (row: TableRow) =>
    names.map((name, index) => {
      const cells = listCells(row.slice(0, names[index + 1])).filter(
        (cell) => row.indexOf(cell) >= name,
      );
      const parts = cells.map((cell) => {
        const isNamed = cell === row[name] && !isFigure(cell);
        const heading = isNamed ? [] : getHeading((column) => row[column] === cell).map(toPlain);
        // "Jan 24 500.00" could be read as a price of 24,500.
        const colon = /(?:^|[^\p{L}\d])\d+$/u.test(heading.at(-1)?.text ?? '') ? ':' : '';
        return join([heading, cell.runs], `${colon}${HEADING_END}`);
      });
      const [own = []] = hasText(row[name]) ? parts.splice(0, 1) : [];
      return join([own, join(parts, ', ')], own.at(-1)?.text.endsWith(':') ? ' ' : ': ');
    });

  const lead = names
    .filter((name) => body.some((row) => hasText(row[name]) && !isFigure(row[name])))
    .map((name) => getHeading((column) => column === name));
  return new Map([
    ...headings.map((row, index) => [row, index === 0 ? lead : []] as const),
    ...body.map((row) => [row, tellRow(row)] as const),
  ]);
}

/**
 * The rows of a table as they are told without columns, each figure with its heading: "3M-15M: Bid
 * 21.00, Offer 24.00". Left out are rows that say only one thing, and all rows of a table that has
 * no headings or figures, or that arranges other tables.
 */
export function tellTable(
  table: Element,
  tags: readonly string[],
  readRuns: (cell: Element) => TextRun[],
): ReadonlyMap<AnyNode, readonly TextRun[][]> {
  if (DomUtils.getElementsByTagName('table', table.children).length > 0) return new Map();

  const elements = DomUtils.getElementsByTagName('tr', table.children);
  const grid: readonly TableRow[] = layOutCells(
    elements.map((row) =>
      row.children.filter(isCell).map((cell) => readCell(cell, readRuns(cell))),
    ),
  );
  const isLong = (row: TableRow) => listCells(row).length > 1;
  const first = Math.min(...grid.filter(isLong).map((row) => row.findIndex(hasText)));
  const rows = grid.filter((row) => isLong(row) || row.findIndex(hasText) > first);

  const firstFigures = rows.findIndex((row) =>
    row.some((cell) => !cell?.isHeading && isFigure(cell)),
  );
  const starts = [...rows.keys()].filter(
    (index) =>
      index === 0 || (index > firstFigures && isMarked(rows[index]) && !isMarked(rows[index - 1])),
  );
  const told = new Map(
    starts.flatMap((start, index) => [
      ...tellRows(rows.slice(start, starts[index + 1]), first, tags),
    ]),
  );
  return new Map(
    elements.flatMap((element, index) => {
      const runs = told.get(grid[index] ?? []);
      return runs ? [[element, runs] as const] : [];
    }),
  );
}
