import { post, receive } from '../bridge';
import { fitWideParts, wrapHtml } from './wrapHtml';

/** Colours of the app's palette, and the minimum width of a table's first column. */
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

function setLook({ colors, firstColumnWidth }: Look) {
  const { style } = document.documentElement;
  for (const [name, color] of Object.entries(colors)) style.setProperty(`--${name}`, color);
  style.setProperty('--first-column', `${firstColumnWidth}px`);
  fitWideParts(text);
}

function setText(html: string) {
  text.replaceChildren(wrapHtml(html));
  fitWideParts(text);
  hasText = true;
  reportHeight('load');
}

receive({
  setLook,
  setText,

  /**
   * Shows pictures by their ids. A picture whose source is null was not found: it keeps the address
   * that its text gives it, or is hidden.
   */
  setPictures(sources: Record<string, string | null>) {
    for (const picture of text.querySelectorAll('img')) {
      const source = sources[picture.id];
      if (source) picture.src = source;
      const address = picture.getAttribute('src') ?? '';
      if (source !== undefined) picture.hidden = !/^(data:|(https?:)?\/\/)/i.test(address);
    }
  },
});

addEventListener(
  'touchstart',
  ({ target }) => {
    const isInsideTable =
      target instanceof Element && target.closest('.table-wrapper, pre') !== null;
    post({ eventName: 'touchstart', payload: { isInsideTable } });
  },
  { passive: true },
);

addEventListener('click', ({ target }) => {
  if (target instanceof HTMLImageElement && !target.closest('a[href]') && !target.useMap) {
    // The viewer has only the pictures that the app has sent.
    const id = /^https?:/.test(target.src) ? '' : target.id;
    post({ eventName: 'image', payload: { id } });
  }
});

new ResizeObserver(() => {
  fitWideParts(text);
  if (hasText) reportHeight('resize');
}).observe(article);

// Letters of another width move the columns, though the height stays.
document.fonts.addEventListener('loadingdone', () => fitWideParts(text));

document.body.append(article);

if (window.articleStart) {
  const { look, html } = window.articleStart;
  setLook(look);
  if (html) setText(html);
}
