/** Milliseconds without a new row after which a list is taken to rest. */
const REST = 200;

const getIndex = ({ firstElementChild: row }: Element) =>
  row instanceof HTMLElement ? Number(row.dataset.index ?? Infinity) : Infinity;

/**
 * The list uses its rows again, and keeps them in the order in which they are read. A browser draws
 * anew what changes its place in the page. Takes a row, and has that wait until the list rests or the
 * keyboard is used, which goes from one row to the next.
 */
export function orderAtRest(row: HTMLElement | null) {
  const rows = row?.parentElement?.parentElement;
  // Without it the list has its own way, by which the focus is not lost.
  if (!rows || !('moveBefore' in rows) || Object.hasOwn(rows, 'moveBefore')) return;

  let isInOrder = true;
  let changedAt = 0;
  const order = () => {
    if (isInOrder || !rows.isConnected) return;
    isInOrder = true;
    const sorted = [...rows.children].sort((a, b) => getIndex(a) - getIndex(b));
    sorted.reduceRight<Element | null>((next, one) => {
      if (one.nextElementSibling !== next) Element.prototype.moveBefore.call(rows, one, next);
      return one;
    }, null);
  };
  const orderOnceAtRest = () => {
    const wait = changedAt + REST - performance.now();
    // A row that changes its place while the mouse presses it would not be clicked.
    const isPressed = rows.matches(':active');
    if (wait > 0 || isPressed) setTimeout(orderOnceAtRest, isPressed ? REST : wait);
    else order();
  };
  rows.moveBefore = () => {
    changedAt = performance.now();
    if (isInOrder) setTimeout(orderOnceAtRest, REST);
    isInOrder = false;
  };
  rows.addEventListener('keydown', order, { capture: true });
}
