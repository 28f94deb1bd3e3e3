import type { GridTexts } from '@/components/grid/gridTexts';

import type { CellWriter } from './cells';
import { create } from './dom';
import type { Layout } from './layout';
import { createLine } from './line';
import type { GridModelRow } from './model';
import { createSlots, type Span } from './slots';

type BodyHost = {
  texts: GridTexts;
  cells: CellWriter;
  hasMenu: boolean;
  /** There is nothing that this row's menu could offer. */
  lacksMenu: (row: GridModelRow) => boolean;
  /** What a row is known by. */
  getKey: (row: GridModelRow) => unknown;
  /** Undefined if rows cannot be selected. */
  isTicked: (row: GridModelRow) => boolean | undefined;
};

/** The contents of a grid, and the part of it that is visible. */
export type Scene = {
  layout: Layout;
  rows: readonly GridModelRow[];
  rowsInSight: Span;
  columnsInSight: Span;
};

const NO_COLUMNS: Span = { first: 0, last: 0 };

function createCell() {
  const text = create('span');
  return { element: create('div', { attributes: { role: 'gridcell', tabindex: -1 } }, text), text };
}

const setFlag = (element: HTMLElement, name: string, isOn: boolean | undefined) =>
  isOn === undefined ? element.removeAttribute(name) : element.setAttribute(name, String(isOn));

/** Draws the visible rows. */
export function createBody({ texts, cells, hasMenu, lacksMenu, getKey, isTicked }: BodyHost) {
  const element = create('div', { className: 'body', attributes: { role: 'rowgroup' } });

  const createRow = () => {
    const line = createLine(createCell);
    const button = create('button', { className: 'group', attributes: { tabindex: -1 } });
    const group = create('div', { className: 'group-cell', attributes: { role: 'gridcell' } });
    group.append(button);
    line.element.className = 'row';
    line.element.tabIndex = 0;
    line.element.prepend(group);
    if (hasMenu) {
      const menu = create('button', {
        className: 'icon-button icon-more row-menu',
        attributes: { type: 'button', 'aria-label': texts.rowOptions, 'aria-haspopup': 'menu' },
      });
      line.end.append(
        create('div', { className: 'menu-cell', attributes: { role: 'gridcell' } }, menu),
      );
    }
    return { ...line, group: button };
  };
  type RowView = ReturnType<typeof createRow>;
  const slots = createSlots(element, createRow);
  let columns = NO_COLUMNS;

  return {
    element,
    /** The element of a cell, or of the row if it has no such cell. */
    getElement(row: number, column: number) {
      const view = slots.get(row);
      const isGroup = view?.element.classList.contains('is-group');
      return (isGroup ? undefined : view?.getCell(column)?.element) ?? view?.element;
    },

    /** Without `isChanged`, only rows and cells that became visible are updated. */
    draw({ layout, rows, rowsInSight, columnsInSight }: Scene, isChanged: boolean) {
      const hasMoved =
        columnsInSight.first !== columns.first || columnsInSight.last !== columns.last;
      columns = columnsInSight;

      const fill = (view: RowView, index: number, isNew: boolean) => {
        const row = rows[index];
        const isOther = isNew || isChanged;
        if (!row || !(isOther || hasMoved)) return;
        const isGroup = row.getIsGrouped();
        if (isOther) {
          view.element.style.top = `${index * layout.rowHeight}px`;
          view.element.setAttribute('aria-rowindex', String(index + 2));
          view.element.classList.toggle('is-group', isGroup);
          view.element.classList.toggle('no-menu', lacksMenu(row));
          view.element.classList.toggle('no-data', !isGroup && row.original.HasNoData === true);
          setFlag(view.element, 'aria-selected', isGroup ? undefined : isTicked(row));
          if (isGroup) cells.fillGroup(view.group, row);
        }
        if (isGroup) return;
        view.draw(layout, columns, isOther, (cell, box) => cells.fillCell(cell, row, box));
      };
      slots.show(rowsInSight, { first: 0, last: rows.length }, fill, (index) => {
        const row = rows[index];
        return row && getKey(row);
      });
    },
  };
}
