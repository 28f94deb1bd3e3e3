import type { GridColumn, GridModel } from './model';
import { getDef } from './model';

export type ColumnBox = {
  column: GridColumn;
  left: number;
  width: number;
};

export type Layout = {
  /** Columns that stay in view at the left; `left` counts from the edge of their own area. */
  start: ColumnBox[];
  /** All others; `left` counts from the edge of the first of them. */
  centre: ColumnBox[];
  startWidth: number;
  endWidth: number;
  totalWidth: number;
};

export const TICK_WIDTH = 44;
export const MENU_WIDTH = 44;
const DEFAULT_WIDTH = 120;
const LEAST_WIDTH = 56;
const LEAST_PINNED_WIDTH = 104;
/** On a phone, pinned columns leave most of the width to the others. */
const PINNED_SHARE = 0.42;

/** Beside a title stand its margin, its mark and its menu. */
const TITLE_EXTRAS = 52;
const ruler = document.createElement('canvas').getContext('2d');

/** Room for the longest word of a title, which is broken between words only. */
function measureTitle(title: string): number {
  if (!ruler) return 0;
  ruler.font = '600 12px Inter, system-ui, sans-serif';
  const words = title.split(/\s+/).map((word) => ruler.measureText(word).width);
  return Math.ceil(Math.max(...words)) + TITLE_EXTRAS;
}

const sum = (values: readonly number[]) => values.reduce((total, value) => total + value, 0);

function place(columns: readonly GridColumn[], widths: readonly number[]): ColumnBox[] {
  let left = 0;
  return columns.map((column, index) => {
    const width = widths[index] ?? DEFAULT_WIDTH;
    const box = { column, left, width };
    left += width;
    return box;
  });
}

/** The columns that stay in view: those that are pinned, else the first one. */
function splitColumns({ table }: GridModel): [start: GridColumn[], centre: GridColumn[]] {
  const pinned = table.getStartVisibleLeafColumns();
  const others = table.getCenterVisibleLeafColumns();
  return pinned.length > 0 ? [pinned, others] : [others.slice(0, 1), others.slice(1)];
}

export function computeLayout(
  model: GridModel,
  room: number,
  { hasTicks, hasMenu }: { hasTicks: boolean; hasMenu: boolean },
): Layout {
  const tickWidth = hasTicks ? TICK_WIDTH : 0;
  const endWidth = hasMenu ? MENU_WIDTH : 0;
  const [startColumns, centreColumns] = splitColumns(model);

  const measure = (column: GridColumn) => {
    const { headerName, width = DEFAULT_WIDTH, minWidth = 0, flex = 1 } = getDef(column);
    const own = model.getOwnWidth(column.id);
    if (own !== undefined) return { width: Math.max(own, LEAST_WIDTH), share: 0 };
    return { width: Math.max(width, minWidth, measureTitle(headerName)), share: flex };
  };
  const start = startColumns.map(measure);
  const centre = centreColumns.map(measure);

  const widest = Math.max(room * PINNED_SHARE, LEAST_PINNED_WIDTH * start.length);
  const overflow = sum(start.map(({ width }) => width)) / widest;
  if (overflow > 1) for (const column of start) column.width = Math.floor(column.width / overflow);

  const all = [...start, ...centre];
  const left = room - tickWidth - endWidth - sum(all.map(({ width }) => width));
  const shares = sum(all.map(({ share }) => share));
  if (left > 0 && shares > 0) {
    for (const column of all) column.width += Math.floor((left * column.share) / shares);
  }

  const startWidth = tickWidth + sum(start.map(({ width }) => width));
  const centreWidth = sum(centre.map(({ width }) => width));
  const toWidths = (columns: typeof all) => columns.map(({ width }) => width);
  return {
    start: place(startColumns, toWidths(start)),
    centre: place(centreColumns, toWidths(centre)),
    startWidth,
    endWidth,
    totalWidth: Math.max(startWidth + centreWidth + endWidth, room),
  };
}

const OVERSCAN = 160;

/** The columns of which something can be seen, and some beside them. */
export function getVisibleBoxes(layout: Layout, scrollLeft: number, room: number): ColumnBox[] {
  const from = scrollLeft - OVERSCAN;
  const to = scrollLeft + room - layout.startWidth + OVERSCAN;
  return layout.centre.filter(({ left, width }) => left + width > from && left < to);
}
