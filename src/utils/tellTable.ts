import type { Element } from 'domhandler';
import { DomUtils } from 'htmlparser2';

import { layOutCells } from './layOutCells';
import { CELL_END, EMPTY_CELL, getText, HEADING_END, type TextRun } from './textRuns';

/** Years can be headings. */
export const isFigure = (runs: Runs = []) =>
  /^(?!(?:19|20)\d\d$)\P{L}*\d\P{L}*$/u.test(getText(runs));

type Runs = readonly TextRun[];
type Cell = {
  runs: Runs;
  /** Whether it is marked as a heading. */
  isMarked: boolean;
  isBold: boolean;
  isLong: boolean;
  colSpan: number;
  rowSpan: number;
};
type Row = readonly (Cell | undefined)[];

const listCells = (row: Row = []) => [...new Set(row)].filter((cell) => cell !== undefined);
const isMarked = (row: Row) => listCells(row).every((cell) => cell.isMarked);
const isHeading = (row: Row) => listCells(row).every((cell) => cell.isMarked || cell.isBold);

/** "$" and "%" in cells of their own belong to the figure beside them. */
function joinSigns(cells: readonly Cell[]) {
  cells.forEach((cell, index) => {
    const next = cells[index + 1];
    if (!next) return;
    const texts = [cells[index - 1], cell, next].map((one) => getText(one?.runs)).join('|');
    const runs = [...cell.runs, ...next.runs];
    // In "26.90 | € | 81.20" nobody knows which one it is.
    if (/\|(?<!^\P{L}*\d\|)[\p{Sc}(]+\|[\d(–—-]/u.test(texts)) [cell.runs, next.runs] = [[], runs];
    // "2024 | %" and "Q2 | %" are two headings.
    else if (/(?:^|\|)(?!(?:19|20)\d\d\|)[^|\p{L}]*[\d)–—-]\|[%)]+$/u.test(texts))
      [cell.runs, next.runs] = [runs, []];
  });
  return cells;
}

/** The rows with the fewest columns in which each text has a place. */
function dropColumns(rows: readonly Row[]): Row[] {
  const spans = rows.flatMap((row) =>
    listCells(row).map((cell) => [row.indexOf(cell), row.lastIndexOf(cell)] as const),
  );
  const places: number[] = [];
  for (const [start, end] of spans.sort((one, other) => one[1] - other[1])) {
    if (start > (places.at(-1) ?? -1)) places.push(end);
  }
  return rows.map((row) => places.map((place) => row[place]));
}

/**
 * The rows of a table as text, without those of one text. Where marked headings tell the figures of
 * each row apart, each has its own: "3M-15M: Bid 21.00, Offer 24.00". Else all keep their places.
 */
export function tellTable(
  table: Element,
  tags: readonly string[],
  readCells: (row: Element) => readonly Cell[],
): ReadonlyMap<unknown, Runs> {
  const join = (parts: readonly Runs[], separator: string) =>
    parts.flatMap((runs, index) => (index > 0 ? [{ text: separator, tags }, ...runs] : runs));

  const elements = DomUtils.getElementsByTagName('tr', table.children);
  const grid = layOutCells(elements.map((row) => joinSigns(readCells(row)))).map((row): Row =>
    row.map((cell) => (getText(cell.runs) ? cell : undefined)),
  );
  const hasCells = (_: unknown, index: number) => listCells(grid[index]).length > 1;
  const rows = dropColumns(grid.filter(hasCells));
  const [top = []] = rows;
  const isData = top.length > 2 && rows.length > 1;

  // Texts beside the merged first heading are headings, too, unless it reaches to the end.
  const isMerged = rows.some((row) => row[0] !== top[0]);
  const isBeside = (row: Row) =>
    isMerged && row[0] && row[0] === top[0] && !row.some((cell) => isFigure(cell?.runs));
  // Below the first row, what is bold and has a name can be data, unless other names are plain.
  const isPlain = !top[0] && rows.some(([name]) => name && !name.isMarked && !name.isBold);
  const isBelow = (row: Row) =>
    isMarked(row) || (isHeading(row) && (!row[0] || isPlain)) || isBeside(row);
  const words = listCells(top).map(({ runs }) => getText(runs));
  // Different words over nothing but figures are their headings, marked or not. With a digit it may be a
  // price, as "WS62" or "2010".
  const areOverFigures =
    new Set(words).size === words.length &&
    words.every((word) => /\p{L}/u.test(word) && !/\d/.test(word)) &&
    rows
      .slice(1)
      .every((row) => listCells(row).every((cell) => (cell === row[0]) !== isFigure(cell.runs)));
  const start = rows.findIndex((row) =>
    row === top ? !isHeading(row) && !areOverFigures : !isBelow(row),
  );
  /** The headings above a cell, by their rows. */
  const getHeadings = (row: Row, cell: Cell) =>
    rows
      .slice(0, start)
      .map((line, index) =>
        listCells(line.filter((one, at) => row[at] === cell && one !== rows[index - 1]?.[at])),
      )
      .filter(({ length }) => length > 0);
  const listFigures = (row: Row) => listCells(row).filter((cell) => cell !== row[0]);
  const areApart = (row: Row) => {
    const own = listFigures(row).map((cell) => getHeadings(row, cell).at(-1)?.at(-1));
    return !isHeading(row) && new Set([undefined, ...own]).size > own.length;
  };
  const hasHeadings = isData && start > 0 && rows.slice(start).every(areApart);

  const tellPlaces = (row: Row) => {
    const places = row.map((cell, place) =>
      cell && row.indexOf(cell) === place ? cell.runs : [{ text: EMPTY_CELL, tags }],
    );
    return join(places.slice(0, row.indexOf(listCells(row).at(-1)) + 1), CELL_END);
  };
  const tellFigure = (row: Row, cell: Cell) => {
    const headings = getHeadings(row, cell).map((line) =>
      join(
        line.map(({ runs }) => runs),
        ' & ',
      ),
    );
    const heading = join(headings, ' ');
    if (heading.length === 0) return cell.runs;
    const colon = /(?:^|[^\p{L}\d])\d+$/u.test(getText(heading)) ? ':' : '';
    return join([heading, cell.runs], `${colon}${HEADING_END}`);
  };
  /** In "Lot | Bid | Offer" the first column has figures as well. */
  const isNumbered = rows.slice(start).every(([first]) => isFigure(first?.runs));
  const tellFigures = (row: Row, index: number) => {
    const [first] = row;
    if (index < start)
      return isNumbered || first === rows[index - 1]?.[0] ? [] : (first?.runs ?? []);
    const name = first ? [isNumbered ? tellFigure(row, first) : first.runs] : [];
    const figures = listFigures(row).map((cell) => tellFigure(row, cell));
    return join([...name, join(figures, ', ')], ': ');
  };

  const told = elements.filter(hasCells).map((element, index) => {
    const row = rows[index] ?? [];
    // Paragraphs side by side are no row of figures.
    const isText = !isData && row.some((cell) => cell?.isLong);
    return isText
      ? []
      : [[element, hasHeadings ? tellFigures(row, index) : tellPlaces(row)] as const];
  });
  return new Map(told.flat());
}
