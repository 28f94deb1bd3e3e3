import type { GridTexts } from '@/components/grid/gridTexts';

import { create, createIconButton } from './dom';
import type { ColumnBox, Layout } from './layout';
import type { GridColumn } from './model';
import { getDef } from './model';

export const HEADER_HEIGHT = 40;

export type HeaderHost = {
  texts: GridTexts;
  hasColumnMenu: boolean;
  openMenu: (column: GridColumn, anchor: HTMLElement) => void;
  toggleSort: (column: GridColumn) => void;
};

const ariaSort = { asc: 'ascending', desc: 'descending' } as const;

function createCell(host: HeaderHost, { column, width }: ColumnBox): HTMLElement {
  const def = getDef(column);
  const sorted = column.getIsSorted();
  const isFiltered = column.getIsFiltered();

  const label = create(
    'button',
    {
      className: 'header-label',
      attributes: { type: 'button' },
      onClick: () => host.toggleSort(column),
    },
    create('span', { text: def.headerName }),
    sorted && create('i', { className: `icon icon-${sorted === 'asc' ? 'up' : 'down'}` }),
    isFiltered && create('i', { className: 'icon icon-filter' }),
  );
  const menu = host.hasColumnMenu
    ? createIconButton('more', `${host.texts.column} ${def.headerName}`, () =>
        host.openMenu(column, cell),
      )
    : null;
  const cell = create(
    'div',
    {
      className: `header-cell${def.type === 'rightAligned' ? ' right' : ''}`,
      attributes: {
        role: 'columnheader',
        'aria-sort': sorted ? ariaSort[sorted] : undefined,
        'data-column': column.id,
        tabindex: -1,
      },
    },
    label,
    menu,
    def.resizable !== false && create('span', { className: 'resize' }),
  );
  cell.style.width = `${width}px`;
  return cell;
}

/** Titles above neighbours that belong together. */
function createGroups(boxes: readonly ColumnBox[], offset: number): HTMLElement[] {
  const runs: { parent: GridColumn; left: number; width: number }[] = [];
  for (const { column, left, width } of boxes) {
    const last = runs.at(-1);
    if (!column.parent) continue;
    if (last?.parent === column.parent && last.left + last.width === left) last.width += width;
    else runs.push({ parent: column.parent, left, width });
  }
  return runs.map(({ parent, left, width }) => {
    const title = getDef(parent).headerName;
    const group = create(
      'div',
      { className: 'header-group', attributes: { title } },
      create('span', { text: title }),
    );
    group.style.left = `${offset + left}px`;
    group.style.width = `${width}px`;
    return group;
  });
}

/** The titles of the columns, which stay in view above the rows. */
export function createHeader(host: HeaderHost) {
  const element = create('div', { className: 'header', attributes: { role: 'row' } });
  let height = HEADER_HEIGHT;

  return {
    element,
    getHeight: () => height,
    draw(layout: Layout, hasTicks: boolean) {
      const hasGroups = [...layout.start, ...layout.centre].some(({ column }) => column.parent);
      const top = hasGroups ? HEADER_HEIGHT : 0;
      height = top + HEADER_HEIGHT;
      element.style.height = `${height}px`;
      element.style.width = `${layout.totalWidth}px`;

      const toCell = (box: ColumnBox, offset: number) => {
        const cell = createCell(host, box);
        // A column that stands in no group has the whole height for its title.
        const isAlone = !box.column.parent;
        cell.style.left = `${offset + box.left}px`;
        cell.style.top = `${isAlone ? 0 : top}px`;
        cell.style.height = `${HEADER_HEIGHT + (isAlone ? top : 0)}px`;
        return cell;
      };
      const firstLeft = layout.start[0];
      const tickWidth = hasTicks && firstLeft ? layout.startWidth - sumOf(layout.start) : 0;
      const start = create(
        'div',
        { className: 'start' },
        ...createGroups(layout.start, tickWidth),
        ...layout.start.map((box) => toCell(box, tickWidth)),
      );
      start.style.width = `${layout.startWidth}px`;

      element.replaceChildren(
        start,
        ...createGroups(layout.centre, layout.startWidth),
        ...layout.centre.map((box) => toCell(box, layout.startWidth)),
      );
      if (layout.endWidth > 0) element.append(create('div', { className: 'end' }));
    },
  };
}

const sumOf = (boxes: readonly ColumnBox[]) => boxes.reduce((total, { width }) => total + width, 0);
