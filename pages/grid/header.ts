/*
 * Draws the column titles and, in a layer above them, the titles of column groups. Cells are
 * created without a column and filled when the line is drawn, so a click finds its column through
 * the id that filling stored on the element. Each drawing updates the cells first, then rebuilds
 * the group titles for the start, centre and end panes, and last puts the tab stop in place. A
 * drawing with the same columns in sight and no change is skipped.
 */
import type { GridTexts } from '@/components/grid/gridTexts';

import type { Scene } from './body';
import { create, createIconButton } from './dom';
import { type ColumnBox, estimateGroupTitle, GROUP_PADDING, type Layout } from './layout';
import { createLine } from './line';
import { getDef, getTitle, type GridColumn, type GridModel } from './model';
import type { Span } from './slots';

type HeaderHost = {
  model: GridModel;
  texts: GridTexts;
  hasColumnMenu: boolean;
  openMenu: (column: GridColumn, anchor: HTMLElement) => void;
  toggleSort: (column: GridColumn) => void;
};

const ariaSort = { asc: 'ascending', desc: 'descending' } as const;

function createCell({ model, hasColumnMenu, openMenu, toggleSort }: HeaderHost) {
  const label = create('span', { className: 'header-label' });
  const menu = createIconButton('more', '');
  menu.setAttribute('aria-haspopup', 'dialog');
  const edge = create('span', { className: 'resize' });
  const element = create(
    'div',
    {
      attributes: { role: 'columnheader' },
      onClick: ({ target }) => {
        const column = model.table.getColumn(element.dataset.column ?? '');
        // The click that follows a resize lands on the edge and must not sort the column.
        if (!column || target === edge) return;
        if (target === menu) openMenu(column, element);
        else toggleSort(column);
      },
    },
    label,
    hasColumnMenu && menu,
    edge,
  );
  return { element, label, menu, edge };
}

/**
 * The unit and the day with which a title ends, or by how much its prices were shifted; its figures
 * cannot be read rightly without them.
 */
const MEASURE =
  /\s((?:[A-Z]{2}[A-Za-z]\/\S+)?(?:\s?(?:high|low|hl2))?(?:\s?\+\d+)?(?:\s?\d[\d./-]+\d)?)$/;

/** Where a group's title does not fit on its two lines, the name gives way. */
function createGroupTitle(title: string, width: number) {
  // For "Wheat USD/t", end is " USD/t" with its space and measure is "USD/t", which leaves "Wheat"
  // as the name. A title without a match gives an empty array, so both are undefined.
  const [end, measure] = MEASURE.exec(title) ?? [];
  if (!end || !measure || estimateGroupTitle(title) <= width)
    return create('span', { text: title });
  const name = create('b', { text: title.slice(0, -end.length) });
  return create('span', { className: 'is-short' }, name, create('b', { text: measure }));
}

/**
 * Group titles above neighbouring columns, as far as they reach into a span of columns. None is wider
 * than the room, or its end could not be seen.
 */
function createGroups(
  { boxes }: Layout,
  inSight: Span,
  pane: Span,
  room = Infinity,
): HTMLElement[] {
  // Indexes outside the pane have no parent here, so a group whose columns lie in two panes gets a
  // separate title in each.
  const getParent = (index: number) =>
    index >= pane.first && index < pane.last ? boxes[index]?.column.parent : undefined;
  const groups: HTMLElement[] = [];
  for (let index = inSight.first; index < inSight.last; index += 1) {
    const parent = getParent(index);
    // Also guards the loops below: with an undefined parent they would match the indexes beyond
    // the pane and not end.
    if (!parent) continue;
    let first = index;
    // Widens the group to columns out of sight, then moves index to its last column so that it is
    // drawn once. If columns 4 and 5 are in sight and the group holds 3 to 6, first becomes 3 and
    // index 6.
    while (getParent(first - 1) === parent) first -= 1;
    while (getParent(index + 1) === parent) index += 1;
    const [from, to] = [boxes[first], boxes[index]];
    if (!from || !to) continue;

    const title = getDef(parent).headerName;
    const width = to.left + to.width - from.left;
    // A group 600 wide in a room of 300 has its title fitted to 300, while its box keeps the full
    // 600.
    const label = createGroupTitle(title, Math.min(width, room));
    if (room < width) label.style.maxWidth = `${room - GROUP_PADDING}px`;
    const group = create('div', { className: 'header-group', attributes: { title } }, label);
    group.style.left = `${from.left}px`;
    group.style.width = `${width}px`;
    groups.push(group);
  }
  return groups;
}

/** The titles of the visible columns, which stay above the rows. */
export function createHeader(host: HeaderHost) {
  const { model, texts } = host;
  const line = createLine(() => createCell(host));
  const { element } = line;
  element.className = 'header';
  element.setAttribute('aria-rowindex', '1');

  // Hidden from screen readers, which get the group's title with each column.
  const createLayer = (parent: HTMLElement) =>
    parent.insertBefore(create('div', { attributes: { 'aria-hidden': true } }), parent.firstChild);
  // Separate layers let the group titles be replaced without touching the cells beside them.
  const layers = {
    start: createLayer(line.start),
    centre: createLayer(element),
    end: createLayer(line.end),
  };

  const fill = (cell: ReturnType<typeof createCell>, { column }: ColumnBox) => {
    const { headerName, resizable } = getDef(column);
    const sorted = column.getIsSorted();
    // A cell may have shown another column before, so classes, attributes and label are all set
    // again or removed here.
    cell.element.className = 'header-cell';
    cell.element.classList.toggle('right', model.holdsAmounts(column));
    cell.element.classList.toggle('is-member', Boolean(column.parent));
    cell.element.dataset.column = column.id;
    cell.element.setAttribute('aria-label', getTitle(column));
    if (sorted) cell.element.setAttribute('aria-sort', ariaSort[sorted]);
    else cell.element.removeAttribute('aria-sort');
    // Replacing the children also removes the old sort and filter marks before the new ones are
    // added.
    cell.label.replaceChildren(create('span', { text: headerName }));
    const marks = [
      sorted && (sorted === 'asc' ? 'up' : 'down'),
      column.getIsFiltered() && 'filter',
    ];
    for (const mark of marks) {
      if (mark) cell.label.append(create('i', { className: `icon icon-${mark}` }));
    }
    cell.menu.setAttribute('aria-label', `${texts.column} ${getTitle(column)}`);
    // An undefined value leaves the edge usable; just an explicit false hides it.
    cell.edge.hidden = resizable === false;
  };

  /** Tab reaches one title and its menu; the arrow keys lead to the others. */
  const placeTabStop = () => {
    const cells = [...element.querySelectorAll<HTMLElement>('.header-cell')];
    // The focused title, or the one whose menu button has the focus, keeps the stop; otherwise the
    // first title gets it.
    const stop = cells.find((cell) => cell.contains(document.activeElement)) ?? cells[0];
    for (const cell of cells) {
      cell.tabIndex = cell === stop ? 0 : -1;
      cell.querySelector('button')?.setAttribute('tabindex', String(cell.tabIndex));
    }
  };
  // Arrow keys focus titles whose tabIndex is -1, so the stop has to follow the focus.
  element.addEventListener('focusin', placeTabStop);

  let drawn: Span | undefined;

  return {
    element,
    getElement: (column: number) => line.getCell(column)?.element,
    draw({ layout, columnsInSight }: Scene, isChanged: boolean) {
      const { first, last } = columnsInSight;
      // Scrolling up or down leaves the columns in sight as they are, so it costs no work here.
      if (!isChanged && drawn?.first === first && drawn.last === last) return;
      drawn = columnsInSight;
      line.draw(layout, columnsInSight, isChanged, fill);
      // The pinned panes are drawn whole and without a limit on the title's width; the centre is
      // limited to the columns in sight and its room.
      layers.start.replaceChildren(...createGroups(layout, layout.start, layout.start));
      layers.centre.replaceChildren(
        ...createGroups(layout, columnsInSight, layout.centre, layout.centreRoom),
      );
      layers.end.replaceChildren(...createGroups(layout, layout.end, layout.end));
      // Must come after the cells are drawn, since a new or refilled cell may have changed which
      // titles exist.
      placeTabStop();
    },
  };
}
