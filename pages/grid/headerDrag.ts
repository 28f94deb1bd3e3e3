import { create } from './dom';

/** Milliseconds that a finger must rest on a title before it drags the column. */
const HOLD = 350;
const SLOP = 6;
const EDGE = 48;
const EDGE_SPEED = 9;

type DragHost = {
  header: HTMLElement;
  scroller: HTMLElement;
  canMove: (id: string) => boolean;
  onMove: (id: string, targetId: string, isAfter: boolean) => void;
  /** Called when a column begins and ends to be dragged. */
  onDragging: (isDragging: boolean) => void;
  /** Called when the column is let go over the area that groups rows. */
  onGroup: (id: string) => void;
  onResize: (id: string, width: number) => void;
  onResized: () => void;
};

const getCell = (target: EventTarget | null) =>
  target instanceof Element ? target.closest<HTMLElement>('.header-cell') : null;

/** Lets the user move a column by its title and widen it by the title's edge. */
export function enableHeaderDrag(host: DragHost): void {
  const { header, scroller } = host;
  /** Ignores the click at the end of a drag, which would sort the column. */
  let isClickIgnored = false;

  /** Meanwhile the grid moves in small steps, so it may rest anywhere. */
  const followPointer = (
    move: (event: PointerEvent) => void,
    end: (isCancelled: boolean) => void,
  ) => {
    const finish = (event: PointerEvent) => {
      window.removeEventListener('pointermove', move);
      window.removeEventListener('pointerup', finish);
      window.removeEventListener('pointercancel', finish);
      scroller.classList.remove('is-free');
      end(event.type === 'pointercancel');
    };
    scroller.classList.add('is-free');
    window.addEventListener('pointermove', move);
    window.addEventListener('pointerup', finish);
    window.addEventListener('pointercancel', finish);
  };

  const resize = (cell: HTMLElement, start: PointerEvent) => {
    const { column = '' } = cell.dataset;
    const { width } = cell.getBoundingClientRect();
    // A column pinned to the right grows to the left.
    const sign = cell.closest('.end') ? -1 : 1;
    const move = (event: PointerEvent) =>
      host.onResize(column, Math.round(width + sign * (event.clientX - start.clientX)));
    followPointer(move, () => host.onResized());
  };

  const drag = (cell: HTMLElement, start: PointerEvent) => {
    const { column = '' } = cell.dataset;
    let x = start.clientX;
    let y = start.clientY;
    let target: HTMLElement | null = null;
    let isAfter = false;
    let state: 'resting' | 'scrolling' | 'dragging' | 'over' = 'resting';
    const ghost = create('div', { className: 'ghost', text: cell.textContent ?? '' });

    const follow = () => {
      if (state !== 'dragging') return;
      ghost.style.transform = `translate(${x + 8}px, ${y - 16}px)`;
      const bounds = scroller.getBoundingClientRect();
      if (x > bounds.right - EDGE) scroller.scrollLeft += EDGE_SPEED;
      else if (x < bounds.left + EDGE) scroller.scrollLeft -= EDGE_SPEED;

      target?.classList.remove('drop-before', 'drop-after');
      const below = document.elementFromPoint(x, y);
      target = getCell(below) ?? below?.closest<HTMLElement>('.drop-area') ?? null;
      const cellBounds = target?.getBoundingClientRect();
      isAfter = Boolean(cellBounds && x > cellBounds.left + cellBounds.width / 2);
      target?.classList.add(isAfter ? 'drop-after' : 'drop-before');
      requestAnimationFrame(follow);
    };
    const begin = () => {
      state = 'dragging';
      document.body.append(ghost);
      host.onDragging(true);
      follow();
    };

    const isMouse = start.pointerType === 'mouse';
    const { scrollLeft } = scroller;
    const timer = isMouse ? undefined : setTimeout(begin, HOLD);
    const move = (event: PointerEvent) => {
      x = event.clientX;
      y = event.clientY;
      if (state === 'resting' && Math.hypot(x - start.clientX, y - start.clientY) > SLOP) {
        clearTimeout(timer);
        if (isMouse) begin();
        else state = 'scrolling';
      }
      // The page scrolls by itself here, because the browser would also scroll while a column is
      // dragged.
      if (state === 'scrolling') scroller.scrollLeft = scrollLeft + start.clientX - x;
    };
    followPointer(move, (isCancelled) => {
      clearTimeout(timer);
      const wasDragging = state === 'dragging';
      isClickIgnored = state !== 'resting';
      state = 'over';
      setTimeout(() => {
        isClickIgnored = false;
      });
      if (!wasDragging) return;

      ghost.remove();
      target?.classList.remove('drop-before', 'drop-after');
      host.onDragging(false);
      if (isCancelled || !target) return;
      const targetId = target.dataset.column;
      if (targetId === undefined) host.onGroup(column);
      else if (host.canMove(targetId)) host.onMove(column, targetId, isAfter);
    });
  };

  header.addEventListener('pointerdown', (event) => {
    const cell = getCell(event.target);
    if (!cell || event.button !== 0) return;
    const isEdge = event.target instanceof Element && event.target.matches('.resize');
    if (isEdge) resize(cell, event);
    else if (host.canMove(cell.dataset.column ?? '')) drag(cell, event);
  });
  header.addEventListener('click', (event) => isClickIgnored && event.stopPropagation(), {
    capture: true,
  });
  header.addEventListener('contextmenu', (event) => event.preventDefault());
}
