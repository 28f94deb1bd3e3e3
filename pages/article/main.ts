import { post, receive } from '../bridge';
import { sanitize } from '../sanitize';
import { alignNumbers } from './alignNumbers';
import { dropWindowHeights } from './dropWindowHeights';

/** Colours of the app's palette, and the least width of a table's first column. */
type Look = {
  colors: Record<string, string>;
  firstColumnWidth: number;
};

/** What the app already knows when it opens the page. */
type Start = {
  look: Look;
  html: string;
};

declare global {
  interface Window {
    articleStart?: Start;
  }
}

const article = document.createElement('article');
article.className = 'tavrin-newsSection-article';
const text = document.createElement('div');
text.className = 'newsSection-body';
article.append(text);

let hasText = false;
let reportedHeight = 0;

function reportHeight(type: 'load' | 'resize') {
  const { height } = article.getBoundingClientRect();
  if (type === 'resize' && height === reportedHeight) return;
  reportedHeight = height;
  post({ eventName: 'refreshHeight', payload: { type, height } });
}

/** Shows at which sides a wide table goes on, and lets the keys move it. */
function markEdges(wrapper: Element) {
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
function wrapTables() {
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

const findPictures = () => [...text.querySelectorAll<HTMLImageElement>('img')];

/** A picture that is still to come keeps its place, so that the text does not move. */
function reservePictures() {
  for (const picture of findPictures()) {
    if (!picture.id || picture.getAttribute('src')) continue;
    picture.classList.add('awaited');
    picture.addEventListener('load', () => {
      picture.classList.remove('awaited');
      picture.style.aspectRatio = `${picture.naturalWidth} / ${picture.naturalHeight}`;
    });
  }
}

function setLook({ colors, firstColumnWidth }: Look) {
  const { style } = document.documentElement;
  for (const [name, color] of Object.entries(colors)) style.setProperty(`--${name}`, color);
  style.setProperty('--first-column', `${firstColumnWidth}px`);
}

function setText(html: string) {
  text.replaceChildren(sanitize(html));
  dropWindowHeights(text);
  wrapTables();
  reservePictures();
  hasText = true;
  reportHeight('load');
}

receive({
  setLook,
  setText,

  /** Shows pictures by their ids; one without a source has not been found and gives up its place. */
  setPictures(sources: Record<string, string | null>) {
    for (const picture of findPictures()) {
      const source = sources[picture.id];
      if (source) picture.src = source;
      else if (source === null) picture.hidden = true;
    }
  },
});

addEventListener(
  'touchstart',
  ({ target }) => {
    const isInsideTable = target instanceof Element && target.closest('table') !== null;
    post({ eventName: 'touchstart', payload: { isInsideTable } });
  },
  { passive: true },
);

addEventListener('click', ({ target }) => {
  if (target instanceof HTMLImageElement && !target.closest('a[href]') && !target.useMap) {
    post({ eventName: 'image', payload: { id: target.id } });
  }
});

new ResizeObserver(() => {
  for (const wrapper of text.querySelectorAll('.table-wrapper')) markEdges(wrapper);
  if (hasText) reportHeight('resize');
}).observe(article);

document.body.append(article);

if (window.articleStart) {
  const { look, html } = window.articleStart;
  setLook(look);
  if (html) setText(html);
}
