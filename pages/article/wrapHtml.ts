import { sanitize } from '../sanitize';
import { alignNumbers } from './alignNumbers';
import { dropOwnLook } from './dropOwnLook';
import { dropWindowHeights } from './dropWindowHeights';
import { getColumns } from './getColumns';
import { raiseDigits } from './raiseDigits';

/**
 * Marks the sides at which a wide table or a preformatted text continues, and makes it focusable if
 * it can be scrolled.
 */
function markEdges(wrapper: Element) {
  const { scrollLeft, clientWidth, scrollWidth } = wrapper;
  wrapper.classList.toggle('moved', scrollLeft > 0);
  wrapper.classList.toggle('continued', scrollLeft + clientWidth < scrollWidth - 1);
  wrapper.setAttribute('tabindex', scrollWidth > clientWidth ? '0' : '-1');
}

/** A table rests where a column begins, right behind the names. For that it needs room at its end. */
function fitTable(wrapper: HTMLElement) {
  const stops = [...wrapper.querySelectorAll<HTMLElement>('.stop')]
    .map(({ offsetLeft }) => offsetLeft)
    .sort((one, other) => one - other);
  const [names = 0] = stops;
  const width = wrapper.querySelector('tr')?.offsetWidth ?? 0;
  const rooms = stops.map((stop) => wrapper.clientWidth - names - (width - stop));
  wrapper.style.setProperty('--names-width', `${names}px`);
  wrapper.style.setProperty('--room', `${rooms.find((room) => room >= 0) ?? 0}px`);
}

/** To be called whenever the text or its width is another one. */
export function fitWideParts(text: ParentNode) {
  for (const wide of text.querySelectorAll<HTMLElement>('.table-wrapper, pre')) {
    if (wide.localName !== 'pre') fitTable(wide);
    markEdges(wide);
  }
}

/**
 * A cell with a digit and at most this many characters is a figure, a range or a date, not a
 * sentence.
 */
const FIGURE_LENGTH = 24;

/** A figure stays on one line; a sentence wraps, in a column wide enough to read it. */
function markCells(table: HTMLTableElement) {
  for (const cell of table.querySelectorAll('td')) {
    const content = cell.textContent.trim();
    if (content.length > FIGURE_LENGTH) cell.classList.add('sentence');
    else if (/\d/.test(content)) cell.classList.add('figure');
  }
}

type Cells = readonly HTMLTableCellElement[];

const isEmpty = (cells: Cells) => cells.every(({ textContent }) => textContent.trim() === '');
const hasFigures = (cells: Cells) =>
  cells.some(({ textContent }) => /\d/.test(textContent) && !/\p{L}/u.test(textContent));

/** What reaches across columns keeps its text in sight while they move. */
function holdText(cell: Element, name: string) {
  const text = document.createElement('div');
  text.className = name;
  text.append(...cell.childNodes);
  cell.append(text);
}

/** More would leave no room for figures. */
const MOST_NAMES = 3;

/**
 * The columns before the first figures name the rows and stay in place: at least one, and two where
 * a name stands for several rows ("Europe"). Behind an empty column a second table can begin, whose
 * names take the place of the first ones.
 */
function holdNames(table: HTMLTableElement, columns: readonly Cells[]) {
  const isMerged = columns[0]?.slice(1).some(({ rowSpan }) => rowSpan > 1);
  const figures = columns.findIndex((cells, index) => index > 0 && hasFigures(cells));
  const names = Math.min(Math.max(figures, isMerged ? 2 : 1), MOST_NAMES);
  table.style.setProperty('--names', String(names));
  columns.forEach((cells, index) => {
    const isSecond = index > names && isEmpty(columns[index - 1] ?? []) && !hasFigures(cells);
    const place = isSecond ? 0 : index;
    for (const cell of cells) {
      if (place + cell.colSpan <= names) {
        cell.classList.add('name');
        cell.style.setProperty('--before', String(place));
      } else if (cell.colSpan > 1) holdText(cell, index < names ? 'across' : 'across figures');
    }
    if (place >= names) cells.find(({ colSpan }) => colSpan === 1)?.classList.add('stop');
  });
  if (table.caption) holdText(table.caption, 'across');
}

/** Puts each table into its own frame, in which it scrolls if it is too wide. */
function wrapTables(text: ParentNode) {
  for (const table of text.querySelectorAll<HTMLTableElement>('table:not(:has(table))')) {
    const wrapper = document.createElement('div');
    wrapper.className = 'table-wrapper';
    table.replaceWith(wrapper);
    wrapper.append(table);
    table.cellSpacing = '0';
    markCells(table);
    const columns = getColumns(table);
    // Many spreadsheets begin with an empty column.
    while (columns[0] && isEmpty(columns[0])) columns.shift()?.forEach((cell) => cell.remove());
    alignNumbers(columns);
    holdNames(table, columns);
    wrapper.addEventListener('scroll', () => markEdges(wrapper));
  }
}

/** Keeps space for pictures that are still loading, so that the text does not jump. */
function reservePictures(text: ParentNode) {
  for (const picture of text.querySelectorAll('img')) {
    if (!picture.id || picture.getAttribute('src')) continue;
    picture.classList.add('awaited');
    picture.addEventListener('load', () => {
      picture.classList.remove('awaited');
      picture.style.aspectRatio = `${picture.naturalWidth} / ${picture.naturalHeight}`;
    });
  }
}

/** Prepares the text of an article for the page. */
export function wrapHtml(html: string): DocumentFragment {
  const text = sanitize(html);
  dropOwnLook(text);
  dropWindowHeights(text);
  raiseDigits(text);
  wrapTables(text);
  reservePictures(text);
  return text;
}
