import type { Scene } from './body';
import { create } from './dom';
import { getColumnsInSight, getRowsInSight, type Layout, type Viewport } from './layout';
import type { GridModelRow } from './model';

/** The distance in pixels from which a finger's movement counts as scrolling. */
const SWIPE = 24;

type ScrollerHost = {
  draw: (scene: Scene, isChanged: boolean) => void;
  /** The user has scrolled up or down. */
  onScroll: () => void;
  onReachedEnd: (top: number) => void;
};

/**
 * Keeps track of the visible part of the grid, has it drawn, and reports when the user reaches the
 * end.
 */
export function createScroller({ draw, onScroll, onReachedEnd }: ScrollerHost) {
  const stops = create('div', { className: 'stops', attributes: { 'aria-hidden': true } });
  const element = create('div', { className: 'scroller', attributes: { role: 'grid' } }, stops);
  // Stored, because reading sizes while scrolling would force a new layout.
  const viewport: Viewport = { top: 0, left: 0, width: 0, height: 0 };
  let content: { layout: Layout; rows: readonly GridModelRow[] } | undefined;
  let isEndReported = false;
  let stopPlaces = '';

  /** The grid rests only where a column begins: a figure cut by the names would pass for another. */
  function placeStops({ boxes, centre }: Layout) {
    const columns = boxes.slice(centre.first, centre.last);
    const places = columns.map(({ left, width }) => `${left} ${width}`).join();
    // New ones would hold up a table that is on its way.
    if (places === stopPlaces) return;
    stopPlaces = places;
    stops.replaceChildren(
      ...columns.map(({ left, width }) => {
        const stop = create('i');
        stop.style.left = `${left}px`;
        stop.style.width = `${width}px`;
        return stop;
      }),
    );
  }

  const getLowestTop = () =>
    content
      ? content.layout.headerHeight +
        content.rows.length * content.layout.rowHeight -
        viewport.height
      : 0;

  function follow(isChanged: boolean) {
    if (!content) return;
    const { layout, rows } = content;
    const { top, left, width } = viewport;
    const rowsInSight = getRowsInSight(rows.length, layout.rowHeight, viewport);
    const columnsInSight = getColumnsInSight(layout, viewport);
    draw({ layout, rows, rowsInSight, columnsInSight }, isChanged);
    element.classList.toggle('is-moved', left > 0);
    element.classList.toggle('has-more', left + width < layout.totalWidth - 1);
    if (top < getLowestTop() - 2 * layout.rowHeight) isEndReported = false;
  }

  /** Reports the end if the user tries to scroll beyond it. */
  function pushDown() {
    if (isEndReported || !content?.rows.length || viewport.top < getLowestTop() - 2) return;
    isEndReported = true;
    // At least 1, because screens take 0 for "not scrolled", and rows that all fit cannot scroll.
    onReachedEnd(Math.max(1, Math.round(viewport.top)));
  }

  function readPosition() {
    viewport.top = element.scrollTop;
    viewport.left = element.scrollLeft;
  }

  function handleScroll() {
    const { top } = viewport;
    readPosition();
    follow(false);
    if (viewport.top !== top) onScroll();
    if (viewport.top > top) pushDown();
  }

  let touchY = 0;
  const getY = ({ touches }: TouchEvent) => touches[0]?.clientY ?? touchY;
  const passive = { passive: true };
  element.addEventListener('scroll', handleScroll, passive);
  element.addEventListener(
    'wheel',
    ({ deltaX, deltaY }) => deltaY > Math.abs(deltaX) && pushDown(),
    passive,
  );
  element.addEventListener('touchstart', (event) => (touchY = getY(event)), passive);
  element.addEventListener(
    'touchmove',
    (event) => touchY - getY(event) > SWIPE && pushDown(),
    passive,
  );

  return {
    element,
    viewport,
    pushDown,
    /** Called when the number of rows changes, so that the new end is reported too. */
    forgetEnd() {
      isEndReported = false;
    },
    measure() {
      viewport.width = element.clientWidth;
      viewport.height = element.clientHeight;
    },

    /** `shift` is the number of rows that were added above the visible ones. */
    show(layout: Layout, rows: readonly GridModelRow[], shift = 0) {
      const { scrollTop } = element;
      const { rowHeight } = layout;
      const top = (scrollTop / (content?.layout ?? layout).rowHeight + shift) * rowHeight;
      if (content?.layout !== layout) placeStops(layout);
      content = { layout, rows };
      const sizes = {
        start: layout.startWidth,
        end: layout.endWidth,
        total: layout.totalWidth,
        header: layout.headerHeight,
        row: rowHeight,
        rows: rows.length * rowHeight,
      };
      for (const [name, size] of Object.entries(sizes)) {
        element.style.setProperty(`--${name}-size`, `${size}px`);
      }
      element.setAttribute('aria-rowcount', String(rows.length + 1));
      element.setAttribute('aria-colcount', String(layout.boxes.length));
      if (top !== scrollTop) element.scrollTop = top;
      readPosition();
      follow(true);
    },

    /** Scrolls just enough to make a row and a column visible; -1 stands for none. */
    reveal(row: number, column: number) {
      if (!content) return;
      const { boxes, centre, headerHeight, rowHeight, startWidth, endWidth } = content.layout;
      if (row >= 0) {
        const least = headerHeight + (row + 1) * rowHeight - viewport.height;
        element.scrollTop = Math.min(Math.max(element.scrollTop, least), row * rowHeight);
      }
      const box = boxes[column];
      if (box && column >= centre.first && column < centre.last) {
        const least = box.left + box.width + endWidth - viewport.width;
        const stops = boxes.slice(centre.first, column).map(({ left }) => left - startWidth);
        const stop = stops.find((left) => left >= Math.max(element.scrollLeft, least));
        element.scrollLeft = stop ?? box.left - startWidth;
      }
      handleScroll();
    },
  };
}

export type Scroller = ReturnType<typeof createScroller>;
