import { sanitize } from '../sanitize';
import { alignNumbers, isNumber } from './alignNumbers';
import { dropOwnLook } from './dropOwnLook';
import { dropWindowHeights } from './dropWindowHeights';
import { getColumns } from './getColumns';
import { raiseDigits } from './raiseDigits';

/**
 * Marks the sides at which a wide table or a preformatted text continues, and makes it focusable if
 * it can be scrolled.
 */
export function markEdges(wrapper: Element) {
  const { scrollLeft, clientWidth, scrollWidth } = wrapper;
  wrapper.classList.toggle('moved', scrollLeft > 0);
  wrapper.classList.toggle('continued', scrollLeft + clientWidth < scrollWidth - 1);
  wrapper.setAttribute('tabindex', scrollWidth > clientWidth ? '0' : '-1');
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

/**
 * The first column names the rows. Where one of its cells stands for several rows ("Europe"), only
 * the second column tells them apart ("Gasoil", "Jet").
 */
function markNames([first = [], second = []]: readonly HTMLTableCellElement[][]) {
  for (const cell of first) cell.classList.add('name');
  if (first.every(({ rowSpan }) => rowSpan === 1) || second.some(isNumber)) return;
  for (const cell of first) cell.classList.add('group');
  for (const cell of second) cell.classList.add('name', 'in-group');
}

/** Puts each table into its own frame, in which it scrolls if it is too wide. */
function wrapTables(text: ParentNode) {
  for (const table of text.querySelectorAll('table')) {
    const wrapper = document.createElement('div');
    wrapper.className = 'table-wrapper';
    // Makes the arrow keys scroll it.
    wrapper.tabIndex = 0;
    table.replaceWith(wrapper);
    wrapper.append(table);
    table.cellSpacing = '0';
    markCells(table);
    const columns = getColumns(table);
    markNames(columns);
    alignNumbers(columns);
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
