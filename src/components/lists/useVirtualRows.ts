import {
  observeElementOffset,
  observeElementRect,
  type Range,
  Virtualizer,
  type VirtualizerOptions,
} from '@tanstack/react-virtual';
import { useLayoutEffect, useReducer, useState } from 'react';

/** Assumed of a row until it has been drawn once. */
const ROW_HEIGHT = 100;
/** Rows kept drawn on each side of the view, as a share of those in it. */
const MARGIN = 1.5;
/** Rows drawn in one frame on each side, so that no frame carries the whole margin. */
const STEP = 1;

type RowsOptions = {
  count: number;
  /** Keep it stable between renders: the rows are measured anew for another function. */
  getKey: (row: number) => string;
  getScroller: () => HTMLElement | null;
  /** Height of what the scroller holds above the rows. */
  top: number;
  /** Holds the rows in view where they are when others arrive above them. */
  keepsPosition: boolean;
  /** Whoever stands this near to the top is shown what arrives above. */
  followsTopWithin?: number | null;
  /** Rows that stay at the top of the view until the next of them takes their place. */
  stickyRows: readonly number[];
};

type Options = VirtualizerOptions<HTMLElement, HTMLElement, string>;

/** Decides which rows are drawn, and moves them without drawing them again. */
class VirtualRows {
  private readonly redraw: () => void;
  private readonly virtualizer: Virtualizer<HTMLElement, HTMLElement, string>;
  private container: HTMLElement | null = null;
  private top = 0;
  private stickyRows: readonly number[] = [];
  private stickyRow: number | undefined;
  private drawn = { first: 0, last: -1 };
  private isPartial = false;
  private inView = { startIndex: 0, endIndex: -1 };
  private firstKey: string | undefined;
  private isFollowingTop = false;

  constructor(redraw: () => void, options: RowsOptions) {
    this.redraw = redraw;
    this.virtualizer = new Virtualizer(this.toOptions(options));
  }

  update(options: RowsOptions) {
    const { count, getKey, followsTopWithin } = options;
    const firstKey = count > 0 ? getKey(0) : undefined;
    // Read before the virtualiser moves its offset by what has arrived.
    const isAtTop = (this.virtualizer.scrollOffset ?? 0) <= (followsTopWithin ?? -1);
    if (isAtTop && firstKey !== this.firstKey) this.isFollowingTop = true;
    this.firstKey = firstKey;
    this.virtualizer.setOptions(this.toOptions(options));
  }

  getRows() {
    const rows = this.virtualizer.getVirtualItems();
    this.inView = this.virtualizer.range ?? this.inView;
    return rows;
  }

  mount() {
    const scroller = this.virtualizer.options.getScrollElement();
    // The rows are held in place here; the browser would do it a second time.
    scroller?.style.setProperty('overflow-anchor', 'none');
    return this.virtualizer._didMount();
  }

  /** After each render: first the room for the rows, then the scroll position, then the rows. */
  settle() {
    this.fitContainer();
    this.virtualizer._willUpdate();
    this.place();
    if (this.isFollowingTop) {
      this.isFollowingTop = false;
      this.scrollToOffset(0, true);
    }
    if (!this.isPartial) return undefined;
    const frame = requestAnimationFrame(this.redraw);
    return () => cancelAnimationFrame(frame);
  }

  readonly setContainer = (element: HTMLElement | null) => {
    this.container = element;
    this.place();
  };

  setRow(element: HTMLElement | null, row: number) {
    element?.setAttribute('data-index', String(row));
    this.virtualizer.measureElement(element);
  }

  scrollToRow(row: number, align: 'start' | 'center' | 'end', isAnimated: boolean, offset: number) {
    const behavior = isAnimated ? 'smooth' : 'auto';
    this.virtualizer.scrollToIndex(row, {
      align,
      behavior,
      onSettled: (isThere) => {
        if (isThere && offset !== 0) this.virtualizer.scrollBy(-offset, { behavior });
      },
    });
  }

  scrollToOffset(offset: number, isAnimated: boolean) {
    this.virtualizer.scrollToOffset(offset, { behavior: isAnimated ? 'smooth' : 'auto' });
  }

  scrollToEnd(isAnimated: boolean) {
    this.virtualizer.scrollToEnd({ behavior: isAnimated ? 'smooth' : 'auto' });
  }

  private toOptions({ count, getKey, getScroller, top, keepsPosition, stickyRows }: RowsOptions) {
    this.top = top;
    this.stickyRows = stickyRows;
    return {
      count,
      getItemKey: getKey,
      getScrollElement: getScroller,
      scrollMargin: top,
      estimateSize: () => ROW_HEIGHT,
      anchorTo: keepsPosition ? 'end' : 'start',
      // Only chats follow the end; here it is where further pages arrive.
      scrollEndThreshold: -1,
      // A new function has the virtualiser ask again, which widens the margins.
      rangeExtractor: (range) => this.widen(range),
      onChange: () => this.handleChange(),
      observeElementRect,
      observeElementOffset,
      // The element's own `scrollTo` has been replaced by that of scroll views.
      scrollToFn: (offset, { adjustments = 0, behavior }, { scrollElement }) =>
        scrollElement?.scroll({ top: offset + adjustments, behavior }),
    } satisfies Options;
  }

  /** Rows in view are drawn at once, and around them a few more each frame. */
  private widen({ startIndex, endIndex, count }: Range) {
    const margin = Math.ceil((endIndex - startIndex + 1) * MARGIN);
    const firstWanted = Math.max(startIndex - margin, 0);
    const lastWanted = Math.min(endIndex + margin, count - 1);

    const { first, last } = this.drawn;
    const isNear = first <= endIndex + 1 && last >= startIndex - 1;
    const next = {
      first: Math.max((isNear ? Math.min(first, startIndex) : startIndex) - STEP, firstWanted),
      last: Math.min((isNear ? Math.max(last, endIndex) : endIndex) + STEP, lastWanted),
    };
    this.drawn = next;
    this.isPartial = next.first > firstWanted || next.last < lastWanted;

    const rows = Array.from({ length: next.last - next.first + 1 }, (_, row) => next.first + row);
    this.stickyRow = this.stickyRows.findLast((row) => row <= startIndex);
    const isStickyFar = this.stickyRow !== undefined && this.stickyRow < next.first;
    return isStickyFar && this.stickyRow !== undefined ? [this.stickyRow, ...rows] : rows;
  }

  private handleChange() {
    this.fitContainer();
    this.place();
    const { range } = this.virtualizer;
    const hasMoved =
      range?.startIndex !== this.inView.startIndex || range.endIndex !== this.inView.endIndex;
    if (hasMoved) this.redraw();
  }

  private fitContainer() {
    if (this.container) this.container.style.height = `${this.virtualizer.getTotalSize()}px`;
  }

  private place() {
    if (!this.container) return;
    for (const { key, index, start } of this.virtualizer.getVirtualItems()) {
      const element = this.virtualizer.elementsCache.get(key);
      if (!element) continue;
      const isSticky = index === this.stickyRow;
      element.style.position = isSticky ? 'sticky' : 'absolute';
      element.style.zIndex = isSticky ? '1' : '';
      // A transform would shut in what a row lays over its neighbours.
      element.style.top = isSticky ? '0' : `${start - this.top}px`;
    }
  }
}

/** The rows of a scroller that need to be drawn, and the object that places them. */
export function useVirtualRows(options: RowsOptions) {
  // The rows change inside one object, which a memoised render would not notice.
  'use no memo';

  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const [list] = useState(() => new VirtualRows(redraw, options));
  list.update(options);

  useLayoutEffect(() => list.mount(), [list]);
  useLayoutEffect(() => list.settle());

  return { list, rows: list.getRows() };
}
