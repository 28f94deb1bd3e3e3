import { sanitize } from '../sanitize';
import { alignNumbers } from './alignNumbers';
import { dropWindowHeights } from './dropWindowHeights';

/** Shows at which sides a wide table goes on, and lets the keys move it. */
export function markEdges(wrapper: Element) {
  const { scrollLeft, clientWidth, scrollWidth } = wrapper;
  wrapper.classList.toggle('moved', scrollLeft > 0);
  wrapper.classList.toggle('continued', scrollLeft + clientWidth < scrollWidth - 1);
  wrapper.setAttribute('tabindex', scrollWidth > clientWidth ? '0' : '-1');
}

/** Letters up to which a cell with a digit is a figure, a range or a date, and not a sentence. */
const FIGURE_LENGTH = 24;

/** A figure stays on one line; a sentence wraps, in a column wide enough to read it. */
function markCells(table: HTMLTableElement) {
  for (const cell of table.querySelectorAll('td')) {
    const content = cell.textContent.trim();
    if (content.length > FIGURE_LENGTH) cell.classList.add('sentence');
    else if (/\d/.test(content)) cell.classList.add('figure');
  }
}

/** Wide tables move inside a frame of their own. */
function wrapTables(text: ParentNode) {
  for (const table of text.querySelectorAll('table')) {
    const wrapper = document.createElement('div');
    wrapper.className = 'table-wrapper';
    // So that the arrow keys can move it.
    wrapper.tabIndex = 0;
    table.replaceWith(wrapper);
    wrapper.append(table);
    table.cellSpacing = '0';
    markCells(table);
    alignNumbers(table);
    wrapper.addEventListener('scroll', () => markEdges(wrapper));
  }
}

/** A picture that is still to come keeps its place, so that the text does not move. */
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

/** The text of an article as the page shows it. */
export function wrapHtml(html: string): DocumentFragment {
  const text = sanitize(html);
  dropWindowHeights(text);
  wrapTables(text);
  reservePictures(text);
  return text;
}
