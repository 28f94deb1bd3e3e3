import DOMPurify from 'dompurify';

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

/**
 * Names stay in place as far as they leave room for a figure. A table rests where a column begins behind
 * them. For that it needs room at its end.
 */
function fitTable(wrapper: HTMLElement) {
  const find = (cells: string) => [...wrapper.querySelectorAll<HTMLElement>(cells)];
  const { scrollLeft } = wrapper;
  const isAtEnd = scrollLeft + wrapper.clientWidth >= wrapper.scrollWidth - 1;
  const before = wrapper.style.getPropertyValue('--names');
  for (const cell of find('.name, .folded')) cell.classList.remove('name', 'folded');
  let names = 0;
  for (let place = 0; ; place += 1) {
    // Whenever it is laid out, the table moves to the column that is nearest to them.
    wrapper.style.setProperty('--names', `${names}px`);
    const cells = find(`[data-name='${place}']`);
    const end = Math.max(names, ...cells.map((cell) => cell.offsetLeft + cell.offsetWidth));
    if (cells.length === 0 || end > wrapper.clientWidth * (place > 0 ? 0.64 : 0.75)) break;
    const lefts = cells.map(({ offsetLeft }) => `${offsetLeft}px`);
    cells.forEach((cell, index) => (cell.style.left = lefts[index] ?? ''));
    for (const cell of cells) cell.classList.add('name');
    names = end;
  }
  const free = wrapper.clientWidth - names;
  // Within a column that is wider than the room beside the names, the table could rest anywhere, with
  // the sign of a figure under them. Only its padding may be there.
  const wide = find('.short:not(.name)').filter(
    (cell) => cell.offsetWidth > free + 10 && !isFigure(cell),
  );
  for (const cell of wide) cell.classList.add('folded');
  const width = Math.max(0, ...find('tr').map(({ offsetWidth }) => offsetWidth));
  const lasts = find('.stop:not(.name)').map(({ offsetLeft }) => width - offsetLeft);
  const last = Math.max(0, ...lasts.filter((one) => one <= free));
  wrapper.style.setProperty('--room', `${width > wrapper.clientWidth ? free - last : 0}px`);
  // Measured without its names, it can have moved. At its end, and after a turn of the phone, one that the
  // reader has moved finds its column by itself, and would forget it otherwise. If no names are held, those
  // at its start have to be in sight.
  const isTurned = wrapper.dataset.width !== `${wrapper.clientWidth}`;
  wrapper.dataset.width = `${wrapper.clientWidth}`;
  const isSame = names === 0 || before === `${names}px`;
  const isHeld = scrollLeft === 0 || !(isTurned || isAtEnd);
  if (isSame && isHeld && wrapper.scrollLeft !== scrollLeft) wrapper.scrollLeft = scrollLeft;
}

/** To be called whenever the text or its width is another one. */
export function fitWideParts(text: ParentNode) {
  for (const wide of text.querySelectorAll<HTMLElement>('.table-wrapper, pre')) {
    if (wide.localName !== 'pre') fitTable(wide);
    markEdges(wide);
  }
}

/**
 * Filings have columns of their own for the space between figures, and for "$" and ")". A Chinese or
 * Japanese letter is as wide as two.
 */
const getLength = (cell: Element) =>
  cell.querySelector('img, svg')
    ? Infinity
    : cell.textContent.replace(/[\s\u200b\p{Sc}%)]/gu, '').replace(/[\u3040-\u9fff]/g, 'WW').length;

/** A year is none: it can name a row. */
const isFigure = ({ textContent }: Element) =>
  /[\d\p{Sc}]/u.test(textContent) && !/\p{L}|^\s*(19|20)\d\d\s*$/u.test(textContent);

/** With more letters, a text wraps. */
const SHORT_LENGTH = 18;

/** What reaches across columns keeps its text in sight while they move. */
function holdText(cell: Element, name: string) {
  const text = document.createElement('div');
  text.className = name;
  text.append(...cell.childNodes);
  cell.append(text);
}

/** The columns before the first figures name the rows; without figures, the first one does. */
function markCells(columns: readonly HTMLTableCellElement[][]) {
  const starts = [...columns.keys()].filter((column) =>
    columns[column]?.some(
      (cell) => cell.colSpan < columns.length && (getLength(cell) > 0 || isFigure(cell)),
    ),
  );
  const [first = 0, second = columns.length] = starts;
  const figures = starts.find((start) => start > first && columns[start]?.some(isFigure)) ?? second;
  /** Behind an empty column a second table can begin, whose names take the place of the first ones. */
  const isSecond = (column: number) =>
    column > figures &&
    columns[column - 1]?.every((cell) => getLength(cell) === 0 && !isFigure(cell)) &&
    columns[column]?.every((cell) => getLength(cell) > 0 && !isFigure(cell)) &&
    columns[column + 1]?.some(isFigure);
  columns.forEach((cells, column) => {
    // Within a wide cell a table could rest anywhere.
    const [stop] = [...cells].sort((one, other) => one.colSpan - other.colSpan);
    if (starts.includes(column)) stop?.classList.add('stop');
    if (isSecond(column)) for (const cell of cells) cell.classList.add('second');
    // Above figures, "%" is a heading like any other.
    const hasText = cells.some((cell) => cell.colSpan === 1 && getLength(cell) > 0);
    for (const cell of cells) {
      const length = getLength(cell);
      const isThin = length === 0 && !(hasText && cell.colSpan === 1);
      cell.classList.add(isThin ? 'thin' : length > SHORT_LENGTH ? 'sentence' : 'short');
      const end = column + cell.colSpan;
      if (end > first && end <= figures)
        cell.dataset.name = `${starts.filter((start) => start < end).length - 1}`;
      else if (starts.filter((start) => start >= column && start < end).length > 1)
        holdText(cell, column > first ? 'across figures' : 'across');
    }
  });
}

/** Puts each table into its own frame, in which it scrolls if it is too wide. */
function wrapTables(text: ParentNode) {
  for (const table of text.querySelectorAll<HTMLTableElement>('table:not(:has(table))')) {
    const wrapper = document.createElement('div');
    wrapper.className = 'table-wrapper';
    table.replaceWith(wrapper);
    wrapper.append(table);
    table.cellSpacing = '0';
    const columns = getColumns(table);
    alignNumbers(columns);
    markCells(columns);
    if (table.caption) holdText(table.caption, 'across');
  }
}

/** In pixels; a smaller picture is an arrow or a sign within its sentence. */
const LEAST_PICTURE = 100;

/** Keeps space for pictures that are still loading, so that the text does not jump. */
function reservePictures(text: ParentNode) {
  for (const picture of text.querySelectorAll('img')) {
    const fit = () => {
      const told = Number(picture.getAttribute('width'));
      const own = picture.naturalWidth;
      const isSmall = Math.min(told || own, own || told) < LEAST_PICTURE;
      picture.classList.toggle('small', isSmall);
    };
    picture.addEventListener('load', fit);
    if (!picture.id || picture.getAttribute('src')) {
      // Without a line it never loads, and must not tear its sentence apart.
      fit();
      continue;
    }
    picture.classList.add('awaited');
    picture.addEventListener('load', () => {
      picture.classList.remove('awaited');
      picture.style.aspectRatio = `${picture.naturalWidth} / ${picture.naturalHeight}`;
    });
  }
}

/** No film runs inside the page. A link in its place opens it outside. */
DOMPurify.addHook('uponSanitizeElement', (node) => {
  if (!(node instanceof Element && node.matches('iframe, video, audio'))) return;
  // Many pages name it elsewhere until it is in sight.
  const sources = [node, ...node.querySelectorAll('source')].flatMap((one) =>
    ['src', 'data-src'].map((name) => one.getAttribute(name)?.trim() ?? ''),
  );
  const source = sources.find((one) => /^(https?:)?\/\/[^/]/i.test(one));
  if (!source) return;
  const link = document.createElement('a');
  link.href = source.replace(/^\/\//, 'https://');
  link.textContent = node.getAttribute('title')?.trim() || link.host;
  const line = document.createElement('p');
  line.append(link);
  node.after(line);
});

/** Prepares the text of an article for the page. */
export function wrapHtml(html: string): DocumentFragment {
  const text = sanitize(html);
  dropOwnLook(text);
  dropWindowHeights(text);
  raiseDigits(text);
  wrapTables(text);
  reservePictures(text);
  for (const wide of text.querySelectorAll('.table-wrapper, pre')) {
    wide.addEventListener('scroll', () => markEdges(wide));
  }
  return text;
}
