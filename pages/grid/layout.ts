import type { GridColumn, GridModel } from './model';
import { getDef } from './model';
import { measureRowHeight } from './rowHeight';
import type { Span } from './slots';

const HEADER_HEIGHT = 40;
/** The width of a row's tick box and of its menu button. */
const BUTTON_WIDTH = 44;
const DEFAULT_WIDTH = 120;
const LEAST_WIDTH = 56;
const LEAST_PINNED_WIDTH = 104;
/** On a phone, pinned columns leave half of the width to the others, unless the user widens them. */
const PINNED_SHARE = 0.5;
/** The width that always remains for the other columns, so that they can be reached. */
const LEAST_CENTRE_WIDTH = 72;
/** The width of a title's margin, sort mark and menu. */
const TITLE_EXTRAS = 56;
export const GROUP_PADDING = 24;
/** The average width of a small letter in a title. */
const LETTER_WIDTH = 7;
const OVERSCAN_WIDTH = 120;
const OVERSCAN_ROWS = 6;

/** The part of the grid that its scroller shows. */
export type Viewport = { top: number; left: number; width: number; height: number };

export type ColumnBox = {
  column: GridColumn;
  index: number;
  /** From the left edge of the grid; for a column that is pinned at the right, of that pane. */
  left: number;
  width: number;
};

export type Layout = {
  /** All columns that are shown, from left to right. */
  boxes: ColumnBox[];
  start: Span;
  centre: Span;
  end: Span;
  startWidth: number;
  endWidth: number;
  /** What the pinned columns leave to the others. */
  centreRoom: number;
  totalWidth: number;
  headerHeight: number;
  rowHeight: number;
};

/**
 * Estimates the width of a title's longest word. Measuring would be too slow, as a grid can have a
 * thousand titles.
 */
function estimateTitle(title: string): number {
  const letters = Math.max(...title.split(/\s+/).map(({ length }) => length));
  return Math.ceil(letters * (title === title.toUpperCase() ? 8.8 : LETTER_WIDTH)) + TITLE_EXTRAS;
}

/** The width of a digit, and of the padding of a cell with an amount. */
const DIGIT_WIDTH = 8.2;
const AMOUNT_PADDING = 16;

/** Amounts are never cut off, unless the user has made their column narrower. */
const getAmountWidth = (model: GridModel, { id }: GridColumn) => {
  const digits = model.getLongestAmount(id);
  return digits > 0 ? Math.ceil(digits * DIGIT_WIDTH) + AMOUNT_PADDING : 0;
};

type Size = {
  column: GridColumn;
  width: number;
  least: number;
  /** Where it may be narrower than its usual width: how narrow it gets so that all columns fit. */
  narrowest?: number;
  share: number;
  isOwn: boolean;
};

const sumWidths = (sizes: readonly Size[]) => sizes.reduce((sum, { width }) => sum + width, 0);

function getSize(model: GridModel, column: GridColumn): Size {
  const { headerName, width = DEFAULT_WIDTH, minWidth = 0, flex = 1, isTight } = getDef(column);
  const own = model.getOwnWidth(column.id);
  const amount = own === undefined ? getAmountWidth(model, column) : 0;
  const least = Math.max(minWidth, LEAST_WIDTH, amount);
  const whole = Math.max(least, isTight ? 0 : estimateTitle(headerName));
  return own === undefined
    ? {
        column,
        width: Math.max(width, whole),
        least,
        narrowest: minWidth > 0 ? whole : undefined,
        share: flex,
        isOwn: false,
      }
    : { column, width: Math.max(own, least), least, share: 0, isOwn: true };
}

/** The title of a group has two lines, of which the first may break before a long word. */
export function estimateGroupTitle(title: string): number {
  const longest = Math.max(...title.split(/\s+/).map(({ length }) => length));
  return Math.ceil(((title.length + longest) / 2) * LETTER_WIDTH) + GROUP_PADDING;
}

/**
 * Makes room for the titles of groups, unless the user has set the widths of their columns. Whoever
 * sees a group from its start must also see figures, so none gets wider than the room.
 */
function widenGroups(sizes: readonly Size[], room: number) {
  for (let first = 0, last = 0; first < sizes.length; first = last) {
    const parent = sizes[first]?.column.parent;
    do last += 1;
    while (parent && sizes[last]?.column.parent === parent);
    const members = sizes.slice(first, last);
    if (!parent || members.some(({ isOwn }) => isOwn)) continue;
    const width = Math.min(estimateGroupTitle(getDef(parent).headerName), room);
    const lack = width - sumWidths(members);
    for (const size of members) size.width += Math.max(0, Math.ceil(lack / members.length));
  }
}

/**
 * A figure that is cut at the edge would pass for another one. The columns before it take its room, and
 * it is scrolled to as a whole.
 */
function hideCutFigure(sizes: readonly Size[], room: number) {
  let end = 0;
  const cut = sizes.findIndex(({ width }) => (end += width) > room);
  const last = sizes[cut];
  const before = sizes.slice(0, cut);
  if (!last || !getDef(last.column).isTight || before.some(({ isOwn }) => isOwn)) return;
  const spare = room - end + last.width;
  for (const size of before) size.width += Math.floor(spare / before.length);
}

/** What the user has put before the names of the rows stays there, if that leaves enough room. */
function placeLead(start: Size[], centre: Size[], count: number, room: number, most: number) {
  const lead = centre.slice(0, count);
  const pinned = sumWidths(lead) + sumWidths(start);
  const isAllInSight = sumWidths(start) + sumWidths(centre) <= room;
  if (isAllInSight || pinned <= Math.min(room * PINNED_SHARE, most))
    start.unshift(...centre.splice(0, count));
}

/** A column that is wider than its room could never be seen as a whole. */
function narrowToRoom(sizes: readonly Size[], room: number) {
  for (const size of sizes) {
    if (!size.isOwn) size.width = Math.max(size.least, Math.min(size.width, room));
  }
}

function narrowPinned(pinned: readonly Size[], room: number, most: number) {
  const overflow = sumWidths(pinned) / (room * PINNED_SHARE);
  for (const size of pinned) {
    if (!size.isOwn && overflow > 1) {
      const { headerName, isTight } = getDef(size.column);
      const title = isTight ? 0 : estimateTitle(headerName);
      const least = Math.max(size.least, title, Math.min(size.width, LEAST_PINNED_WIDTH));
      size.width = Math.max(Math.floor(size.width / overflow), least);
    }
    size.width = Math.max(Math.min(size.width, most), size.least);
  }
}

/**
 * Scrolled to its end, a grid must begin with a whole column beside the pinned ones, like everywhere
 * else. Returns the room that this leaves behind the last column.
 */
function getEndRoom(sizes: readonly Size[], room: number) {
  const isWider = sumWidths(sizes) > room;
  let rest = room;
  for (const { width } of sizes.toReversed()) {
    if (width > rest) break;
    rest -= width;
  }
  return isWider && rest < room ? rest : 0;
}

export function computeLayout(
  model: GridModel,
  room: number,
  { hasTicks, hasMenu }: { hasTicks: boolean; hasMenu: boolean },
): Layout {
  const tickWidth = hasTicks ? BUTTON_WIDTH : 0;
  const menuWidth = hasMenu ? BUTTON_WIDTH : 0;
  const free = room - tickWidth - menuWidth;
  const panes = model.getPanes();
  const toSizes = (columns: GridColumn[]) =>
    columns.filter((column) => column.getIsVisible()).map((column) => getSize(model, column));
  const start = toSizes(panes.start);
  const centre = toSizes(panes.centre);
  const end = toSizes(panes.end);

  const figures = centre.map(({ column, isOwn }) => (isOwn ? 0 : getAmountWidth(model, column)));
  const most = free - Math.max(LEAST_CENTRE_WIDTH, ...figures);
  for (const pane of [start, end]) widenGroups(pane, most);
  narrowPinned([...start, ...end], room, most);
  placeLead(start, centre, toSizes(model.getLead()).length, free, most);
  narrowToRoom(centre, free - sumWidths(start) - sumWidths(end));
  widenGroups(centre, free - sumWidths(start) - sumWidths(end));
  // Pinned columns that do not fit scroll with the others.
  while (start.length + end.length > 0 && sumWidths(start) + sumWidths(end) > most) {
    if (end.length > 0) centre.push(...end.splice(0, 1));
    else centre.unshift(...start.splice(-1));
  }

  const all = [...start, ...centre, ...end];
  const spare = free - sumWidths(all);
  const parts = all.map(({ width, narrowest = width, share }) =>
    spare > 0 ? share : Math.max(0, width - narrowest),
  );
  const sum = parts.reduce((total, part) => total + part, 0);
  if (sum > 0 && sum + spare >= 0) {
    for (const [index, size] of all.entries())
      size.width += Math.floor((spare * (parts[index] ?? 0)) / sum);
  }

  const centreRoom = free - sumWidths(start) - sumWidths(end);
  hideCutFigure(centre, centreRoom);

  const endsAt = start.length + centre.length;
  let left = tickWidth;
  const boxes = all.map(({ column, width }, index) => {
    if (index === endsAt) left = 0;
    left += width;
    return { column, index, left: left - width, width };
  });
  return {
    boxes,
    start: { first: 0, last: start.length },
    centre: { first: start.length, last: endsAt },
    end: { first: endsAt, last: all.length },
    startWidth: tickWidth + sumWidths(start),
    endWidth: sumWidths(end) + menuWidth,
    centreRoom,
    totalWidth: Math.max(
      tickWidth + sumWidths(all) + getEndRoom(centre, centreRoom) + menuWidth,
      room,
    ),
    headerHeight: HEADER_HEIGHT * (all.some(({ column }) => column.parent) ? 2 : 1),
    rowHeight: measureRowHeight(model, all),
  };
}

/** The first scrolling column that ends to the right of a position. */
function findColumn({ boxes, centre }: Layout, x: number): number {
  let { first, last } = centre;
  while (first < last) {
    const middle = (first + last) >> 1;
    const box = boxes[middle];
    if (box && box.left + box.width > x) last = middle;
    else first = middle + 1;
  }
  return first;
}

/** The scrolling columns that are at least partly visible, and a few next to them. */
export function getColumnsInSight(layout: Layout, { left, width }: Viewport): Span {
  const last = findColumn(layout, left + width - layout.endWidth + OVERSCAN_WIDTH);
  return {
    first: findColumn(layout, left + layout.startWidth - OVERSCAN_WIDTH),
    last: Math.min(last + 1, layout.centre.last),
  };
}

export const getRowsInSight = (
  count: number,
  rowHeight: number,
  { top, height }: Viewport,
): Span => ({
  first: Math.max(0, Math.floor(top / rowHeight) - OVERSCAN_ROWS),
  last: Math.min(count, Math.ceil((top + height) / rowHeight) + OVERSCAN_ROWS),
});
