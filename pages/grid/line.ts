import { create } from './dom';
import type { ColumnBox, Layout } from './layout';
import { createSlots, type Span } from './slots';

/** The header or a row: the pinned cells at both sides, and the visible ones between them. */
export function createLine<Cell extends { element: HTMLElement }>(createCell: () => Cell) {
  const start = create('div', { className: 'start' });
  const centre = create('div', { className: 'centre' });
  const end = create('div', { className: 'end' });
  const endCells = create('div');
  end.append(endCells);
  const slots = {
    start: createSlots(start, createCell),
    centre: createSlots(centre, createCell),
    end: createSlots(endCells, createCell),
  };
  const element = create('div', { attributes: { role: 'row' } }, start, centre, end);

  return {
    element,
    start,
    end,
    getCell: (index: number) =>
      slots.start.get(index) ?? slots.centre.get(index) ?? slots.end.get(index),

    /** Without `isChanged`, only cells that became visible are updated. */
    draw(
      layout: Layout,
      inSight: Span,
      isChanged: boolean,
      fill: (cell: Cell, box: ColumnBox) => void,
    ) {
      const write = (cell: Cell, index: number, isNew: boolean) => {
        const box = layout.boxes[index];
        if (!box || !(isNew || isChanged)) return;
        cell.element.style.left = `${box.left}px`;
        cell.element.style.width = `${box.width}px`;
        cell.element.setAttribute('aria-colindex', String(index + 1));
        fill(cell, box);
      };
      slots.start.show(layout.start, layout.start, write);
      slots.centre.show(inSight, layout.centre, write);
      slots.end.show(layout.end, layout.end, write);
    },
  };
}
