import type { Scene } from './body';
import { create } from './dom';
import {
  getColumnsInSight,
  getRowsInSight,
  type Layout,
  ROW_HEIGHT,
  type Viewport,
} from './layout';
import type { GridModelRow } from './model';

/** How far a finger goes before it means to scroll. */
const SWIPE = 24;

type ScrollerHost = {
  draw: (scene: Scene, isChanged: boolean) => void;
  onReachedEnd: (top: number) => void;
};

/** Knows which part of the grid is in sight, has it drawn, and tells when the user is at its end. */
export function createScroller({ draw, onReachedEnd }: ScrollerHost) {
  const element = create('div', { className: 'scroller', attributes: { role: 'grid' } });
  // Sizes are read when they change: asking while the grid moves would lay it out once more.
  const viewport: Viewport = { top: 0, left: 0, width: 0, height: 0 };
  let content: { layout: Layout; rows: readonly GridModelRow[] } | undefined;
  let isEndReported = false;

  const getLowestTop = () =>
    content ? content.layout.headerHeight + content.rows.length * ROW_HEIGHT - viewport.height : 0;

  function follow(isChanged: boolean) {
    if (!content) return;
    const { layout, rows } = content;
    const { top, left, width } = viewport;
    const rowsInSight = getRowsInSight(rows.length, viewport);
    const columnsInSight = getColumnsInSight(layout, viewport);
    draw({ layout, rows, rowsInSight, columnsInSight }, isChanged);
    element.classList.toggle('is-moved', left > 0);
    element.classList.toggle('has-more', left + width < layout.totalWidth - 1);
    if (top < getLowestTop() - 2 * ROW_HEIGHT) isEndReported = false;
  }

  /** The user wants to go further down. */
  function pushDown() {
    if (isEndReported || !content?.rows.length || viewport.top < getLowestTop() - 2) return;
    isEndReported = true;
    // Screens take 0 for "not scrolled", and rows that fit cannot move however they are pushed.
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
    /** A list that has grown has a new end. */
    forgetEnd() {
      isEndReported = false;
    },
    measure() {
      viewport.width = element.clientWidth;
      viewport.height = element.clientHeight;
    },

    /** `shift` is the number of rows that have come above those in sight. */
    show(layout: Layout, rows: readonly GridModelRow[], shift = 0) {
      const { scrollTop } = element;
      content = { layout, rows };
      const sizes = {
        start: layout.startWidth,
        end: layout.endWidth,
        total: layout.totalWidth,
        header: layout.headerHeight,
        rows: rows.length * ROW_HEIGHT,
      };
      for (const [name, size] of Object.entries(sizes)) {
        element.style.setProperty(`--${name}-size`, `${size}px`);
      }
      element.setAttribute('aria-rowcount', String(rows.length + 1));
      element.setAttribute('aria-colcount', String(layout.boxes.length));
      if (shift !== 0) element.scrollTop = scrollTop + shift * ROW_HEIGHT;
      readPosition();
      follow(true);
    },

    /** Scrolls as little as it takes for a row and a column to be seen; -1 stands for none. */
    reveal(row: number, column: number) {
      if (!content) return;
      const { boxes, centre, headerHeight, startWidth, endWidth } = content.layout;
      if (row >= 0) {
        const least = headerHeight + (row + 1) * ROW_HEIGHT - viewport.height;
        element.scrollTop = Math.min(Math.max(element.scrollTop, least), row * ROW_HEIGHT);
      }
      const box = boxes[column];
      if (box && column >= centre.first && column < centre.last) {
        const least = box.left + box.width + endWidth - viewport.width;
        element.scrollLeft = Math.min(Math.max(element.scrollLeft, least), box.left - startWidth);
      }
      handleScroll();
    },
  };
}

export type Scroller = ReturnType<typeof createScroller>;
