/** Milliseconds without a new row after which a list is taken to rest. */
const REST = 200;

/** For each list whose rows are out of order, what puts them in order. */
const waiting = new Set<() => void>();

// The keyboard goes from one row to the next, wherever the focus was before.
window.addEventListener('keydown', () => waiting.forEach((order) => order()), { capture: true });

const getIndex = ({ firstElementChild: row }: Element) =>
  row instanceof HTMLElement ? Number(row.dataset.index ?? Infinity) : Infinity;

/**
 * The list uses its rows again, and keeps them in the order in which they are read. A browser draws
 * anew what changes its place in the page. Takes a row, and has that wait until the list rests or the
 * keyboard is used.
 */
export function orderAtRest(row: HTMLElement | null) {
  const rows = row?.parentElement?.parentElement;
  // Without it the list has its own way, by which the focus is not lost.
  if (!rows || !('moveBefore' in rows) || Object.hasOwn(rows, 'moveBefore')) return;

  const order = () => {
    waiting.delete(order);
    const sorted = [...rows.children].sort((a, b) => getIndex(a) - getIndex(b));
    // The row with the focus stays, and the others go around it: the browser would scroll to it.
    const fixed = sorted.find((one) => one.contains(document.activeElement)) ?? sorted[0];
    if (!fixed || !rows.isConnected) return;
    const place = sorted.indexOf(fixed);
    const move = (one: Element, next: Element | null) => {
      if (one !== next && one.nextElementSibling !== next) {
        Element.prototype.moveBefore.call(rows, one, next);
      }
      return one;
    };
    sorted.slice(0, place).reduceRight((next, one) => move(one, next), fixed);
    sorted.slice(place + 1).reduce((last, one) => move(one, last.nextElementSibling), fixed);
  };

  let changedAt = 0;
  const orderOnceAtRest = () => {
    if (!waiting.has(order)) return;
    const wait = changedAt + REST - performance.now();
    // A row that changes its place while the mouse presses it would not be clicked.
    const isPressed = rows.matches(':active');
    if (wait > 0 || isPressed) setTimeout(orderOnceAtRest, isPressed ? REST : wait);
    else order();
  };
  rows.moveBefore = () => {
    changedAt = performance.now();
    if (!waiting.has(order)) setTimeout(orderOnceAtRest, REST);
    waiting.add(order);
  };
}
