/** A list counts as resting after this many milliseconds without a new row. */
const REST = 200;

/** For each list whose rows are out of order, the function that sorts them. */
const waiting = new Set<() => void>();

// Tab follows the order in the document, so the rows must be sorted before a key is handled.
window.addEventListener('keydown', () => waiting.forEach((order) => order()), { capture: true });

const getIndex = ({ firstElementChild: row }: Element) =>
  row instanceof HTMLElement ? Number(row.dataset.index ?? Infinity) : Infinity;

/**
 * The list reuses row elements, and moves them in the document to keep them in reading order. The
 * browser redraws each moved element, so this postpones the moves until the list rests or a key is
 * pressed. Takes one of the rows.
 */
export function orderAtRest(row: HTMLElement | null) {
  const rows = row?.parentElement?.parentElement;
  // Without `moveBefore` the list sorts rows in its own way, which keeps the focus.
  if (!rows || !('moveBefore' in rows) || Object.hasOwn(rows, 'moveBefore')) return;

  const order = () => {
    waiting.delete(order);
    const sorted = [...rows.children].sort((a, b) => getIndex(a) - getIndex(b));
    // The row with the focus is not moved, because the browser would scroll to it. The others are
    // moved around it.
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
    // A row that is moved during a mouse press would get no click.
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
