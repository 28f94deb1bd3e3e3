import type { Scroller } from './scroller';

/** Row -1 is the header; column -1 is a row as a whole. */
type Place = { row: number; column: number };

type KeyHost = {
  scroller: Scroller;
  /** `page` is how many rows are in sight. */
  getCounts: () => { rows: number; columns: number; page: number };
  getElement: (place: Place) => HTMLElement | undefined;
};

/** The row and column of an element. */
export function getPosition(element: Element): Place {
  const read = (name: string) => Number(element.closest(`[${name}]`)?.getAttribute(name) ?? 0);
  return { row: read('aria-rowindex') - 2, column: read('aria-colindex') - 1 };
}

/** Lets the arrow keys move the focus through titles, rows and cells, and Enter press them. */
export function enableKeys({ scroller, getCounts, getElement }: KeyHost): void {
  function getNext({ key, ctrlKey, metaKey }: KeyboardEvent, { row, column }: Place) {
    const { rows, columns, page } = getCounts();
    const isVertical = ctrlKey || metaKey || column < 0;
    const moves: Partial<Record<string, Partial<Place>>> = {
      ArrowUp: { row: row - 1 },
      ArrowDown: { row: row + 1 },
      ArrowLeft: { column: column - 1 },
      ArrowRight: { column: column + 1 },
      PageUp: { row: Math.max(row - page, Math.min(row, 0)) },
      PageDown: { row: row + page },
      Home: isVertical ? { row: 0 } : { column: 0 },
      End: isVertical ? { row: rows - 1 } : { column: columns - 1 },
    };
    if (!moves[key]) return undefined;
    const wanted = { row, column, ...moves[key] };
    if (wanted.row >= rows) scroller.pushDown();
    const nextRow = Math.max(-1, Math.min(wanted.row, rows - 1));
    const leastColumn = nextRow < 0 ? 0 : -1;
    return { row: nextRow, column: Math.max(leastColumn, Math.min(wanted.column, columns - 1)) };
  }

  scroller.element.addEventListener('keydown', (event) => {
    const { target, key } = event;
    if (!(target instanceof HTMLElement) || event.altKey) return;
    if ((key === 'Enter' || key === ' ') && !target.matches('button')) {
      event.preventDefault();
      target.click();
      return;
    }
    const next = getNext(event, getPosition(target));
    if (!next) return;
    event.preventDefault();
    scroller.reveal(next.row, next.column);
    getElement(next)?.focus({ preventScroll: true });
  });

  // The browser would leave a row reached with Tab hidden below the header.
  scroller.element.addEventListener('focusin', ({ target }) => {
    if (!(target instanceof Element) || !target.matches(':focus-visible')) return;
    const { row, column } = getPosition(target);
    scroller.reveal(row, column);
  });
}
