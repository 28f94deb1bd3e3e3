import { create } from './dom';
import type { ColumnBox, Layout } from './layout';
import { getVisibleBoxes } from './layout';
import type { GridModelRow } from './model';

export const ROW_HEIGHT = 44;
/** Rows that are kept ready above and below those in view. */
const OVERSCAN = 8;

/** The part of the grid that its scroller shows; measured once, not at every step. */
export type Viewport = {
  top: number;
  left: number;
  width: number;
  height: number;
};

export type BodyHost = {
  getLayout: () => Layout;
  getRows: () => readonly GridModelRow[];
  /** Writes a cell's text and looks. */
  fillCell: (cell: HTMLElement, row: GridModelRow, box: ColumnBox) => void;
  /** Writes the line that stands for a group of rows. */
  fillGroup: (line: HTMLElement, row: GridModelRow) => void;
  isTicked: (row: GridModelRow) => boolean;
  /** What the buttons of the rows' menus are called; null without such menus. */
  menuLabel: string | null;
};

/**
 * A row lies in three panes, of which the outer ones stay in view. Two panes that stick are cheap
 * to scroll; a sticking cell in every row is not.
 */
type RowView = {
  start: HTMLElement;
  centre: HTMLElement;
  end: HTMLElement | null;
  tick: HTMLElement;
  group: HTMLElement;
  cells: HTMLElement[];
  index: number;
  /** The placing of columns that its cells follow. */
  placing: number;
};

/** Draws the rows in view, and moves the same few elements along as the grid is scrolled. */
export function createBody(host: BodyHost) {
  const startPane = create('div', { className: 'start' });
  const endPane = create('div', { className: 'end' });
  const element = create(
    'div',
    { className: 'body', attributes: { role: 'rowgroup' } },
    startPane,
    endPane,
  );
  const shown = new Map<number, RowView>();
  const spare: RowView[] = [];
  let rowCount = 0;
  let boxes: ColumnBox[] = [];
  let placing = 0;

  const createRow = (): RowView => {
    rowCount += 1;
    const id = `row-${rowCount}`;
    const tick = create('span', { className: 'tick' });
    const group = create('div', { className: 'group' });
    const start = create('div', { className: 'row', attributes: { id } }, group, tick);
    const centre = create('div', {
      className: 'row',
      attributes: { role: 'row', tabindex: 0, 'aria-owns': id },
    });
    startPane.append(start);
    element.append(centre);

    let end: HTMLElement | null = null;
    if (host.menuLabel !== null) {
      const button = create('button', {
        className: 'icon-button icon-more row-menu',
        attributes: { type: 'button', 'aria-label': host.menuLabel, 'aria-haspopup': 'menu' },
      });
      end = create('div', { className: 'row' }, button);
      endPane.append(end);
    }
    return { start, centre, end, tick, group, cells: [], index: -1, placing: -1 };
  };

  const getParts = ({ start, centre, end }: RowView) =>
    end ? [start, centre, end] : [start, centre];

  /** Gives a row as many cells as there are columns in view, and each its place. */
  const placeCells = (view: RowView) => {
    if (view.placing === placing) return;
    view.placing = placing;
    const { start, startWidth } = host.getLayout();
    const wanted = start.length + boxes.length;
    while (view.cells.length > wanted) view.cells.pop()?.remove();
    while (view.cells.length < wanted) {
      view.cells.push(create('div', { attributes: { role: 'gridcell' } }, create('span')));
    }
    [...start, ...boxes].forEach((box, index) => {
      const cell = view.cells[index];
      if (!cell) return;
      const isPinned = index < start.length;
      const parent = isPinned ? view.start : view.centre;
      if (cell.parentElement !== parent) parent.append(cell);
      cell.style.width = `${box.width}px`;
      cell.style.left = isPinned ? '' : `${startWidth + box.left}px`;
    });
  };

  const fillRow = (view: RowView, index: number) => {
    const row = host.getRows()[index];
    if (!row) return;
    if (view.index !== index) {
      view.index = index;
      for (const part of getParts(view)) {
        part.style.transform = `translateY(${index * ROW_HEIGHT}px)`;
        part.dataset.index = String(index);
      }
      view.centre.setAttribute('aria-rowindex', String(index + 2));
    }

    const isGroup = row.getIsGrouped();
    for (const part of getParts(view)) part.classList.toggle('is-group', isGroup);
    if (isGroup) {
      host.fillGroup(view.group, row);
      return;
    }
    const isTicked = host.isTicked(row);
    view.tick.classList.toggle('is-on', isTicked);
    view.centre.setAttribute('aria-selected', String(isTicked));
    const { start } = host.getLayout();
    [...start, ...boxes].forEach((box, cellIndex) => {
      const cell = view.cells[cellIndex];
      if (cell) host.fillCell(cell, row, box);
    });
  };

  const setHidden = (view: RowView, isHidden: boolean) => {
    for (const part of getParts(view)) if (part.hidden !== isHidden) part.hidden = isHidden;
  };

  const isSameRange = (next: readonly ColumnBox[]) =>
    next.length === boxes.length && next[0] === boxes[0] && next.at(-1) === boxes.at(-1);

  const highlight = (target: EventTarget | null, isOn: boolean) => {
    const part = target instanceof Element ? target.closest<HTMLElement>('.row') : null;
    const view = shown.get(Number(part?.dataset.index));
    if (view) for (const other of getParts(view)) other.classList.toggle('is-lit', isOn);
  };
  element.addEventListener('mouseover', ({ target }) => highlight(target, true));
  element.addEventListener('mouseout', ({ target }) => highlight(target, false));

  return {
    element,

    /** Follows the scroll position; with `isChanged` every row is written anew. */
    update({ top, left, width, height }: Viewport, isChanged = false) {
      const first = Math.max(0, Math.floor(top / ROW_HEIGHT) - OVERSCAN);
      const bottom = Math.ceil((top + height) / ROW_HEIGHT);
      const last = Math.min(host.getRows().length, bottom + OVERSCAN);

      const nextBoxes = getVisibleBoxes(host.getLayout(), left, width);
      const hasOtherColumns = isChanged || !isSameRange(nextBoxes);
      if (hasOtherColumns) {
        boxes = nextBoxes;
        placing += 1;
      }

      for (const [index, view] of shown) {
        if (index >= first && index < last) continue;
        shown.delete(index);
        spare.push(view);
      }
      for (let index = first; index < last; index += 1) {
        const known = shown.get(index);
        if (known && !hasOtherColumns) continue;
        const view = known ?? spare.pop() ?? createRow();
        setHidden(view, false);
        placeCells(view);
        fillRow(view, index);
        shown.set(index, view);
      }
      for (const view of spare) setHidden(view, true);
    },

    draw() {
      const { startWidth, endWidth, totalWidth } = host.getLayout();
      element.style.height = `${host.getRows().length * ROW_HEIGHT}px`;
      element.style.width = `${totalWidth}px`;
      startPane.style.width = `${startWidth}px`;
      endPane.hidden = endWidth === 0;
    },
  };
}
