import { dropNextClick } from './dropNextClick';
import type { OwnDrags } from './ownDrags';

const SELECTOR = '[data-own-drags]';

/**
 * In pixels: far enough to be no unsteady press, but less than the pages around the view need to
 * follow a drag.
 */
const FIRST_MOVE = 4;

/** The pages follow a drag from here on. */
const FIRST_PAGE_MOVE = 12;

type Drag = { x: number; own: string; isOwn?: boolean };

/** The current drag, if it began in a view with drags of its own. */
let drag: Drag | undefined;

const getX = (event: MouseEvent | TouchEvent) =>
  'touches' in event ? (event.touches[0]?.clientX ?? 0) : event.clientX;

function begin(event: MouseEvent | TouchEvent) {
  const view = event.target instanceof Element && event.target.closest<HTMLElement>(SELECTOR);
  drag = view ? { x: getX(event), own: view.dataset.ownDrags ?? '' } : undefined;
}

/**
 * Pages listen to mouse and touch events, which are stopped here. The views inside listen to
 * pointer events.
 */
function follow(event: MouseEvent | TouchEvent) {
  if (!drag) return;
  const way = getX(event) - drag.x;
  if (drag.isOwn === undefined && Math.abs(way) >= FIRST_MOVE) {
    drag.isOwn = drag.own.includes(way < 0 ? 'left' : 'right');
  }
  if (drag.isOwn) {
    event.stopPropagation();
  } else if (Math.abs(way) >= FIRST_PAGE_MOVE) {
    // The pressed element moves with its page, so releasing the mouse would click on it.
    dropNextClick();
    drag = undefined;
  }
}

function end() {
  drag = undefined;
}

for (const name of ['mousedown', 'touchstart'] as const) window.addEventListener(name, begin, true);
for (const name of ['mousemove', 'touchmove'] as const) {
  window.addEventListener(name, follow, { capture: true, passive: true });
}
for (const name of ['mouseup', 'touchend', 'touchcancel'] as const) {
  window.addEventListener(name, end, true);
}

/** Keeps the pages around a view still while it is dragged in one of its own directions. */
export const getOwnDragProps = ({ left, right }: OwnDrags): object => ({
  dataSet: { ownDrags: `${left ? 'left' : ''} ${right ? 'right' : ''}` },
});
