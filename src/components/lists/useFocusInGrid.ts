import { type FocusEvent, useEffect, useRef } from 'react';

import { STOPS } from '@/platform/accessibility/lostFocus';

type GridRow = { cells: readonly { key: string; index: number }[] };

/** A Tab stop of a cell, and the item that the cell showed when the stop got the focus. */
type Focused = { key: string; stop: number; element: HTMLElement; grid: Element };

const getStops = (cell: Element | undefined) => [
  ...(cell?.querySelectorAll<HTMLElement>(STOPS) ?? []),
];

/** Gives the focus to the same stop of the cell that shows the item now. */
function follow({ key, stop, element, grid }: Focused, rows: readonly GridRow[]) {
  for (const { cells } of rows) {
    const column = cells.findIndex((cell) => cell.key === key);
    if (column < 0) continue;
    const row = grid.querySelector(`[data-index="${cells[0]?.index}"]`);
    const heir = getStops(row?.children[column])[stop];
    if (heir !== element) heir?.focus({ preventScroll: true });
  }
}

/**
 * Lets the focus follow its item when a new one moves that to another cell of a grid: the elements
 * stay where they are, and Enter would open what they show now. Give the result to each row.
 */
export function useFocusInGrid(rows: readonly GridRow[]) {
  const focused = useRef<Focused>(null);
  const latestRows = useRef(rows);

  useEffect(() => {
    latestRows.current = rows;
    const frame = requestAnimationFrame(() => {
      const { current } = focused;
      if (!current) return;
      if (current.element === document.activeElement) follow(current, rows);
      // What has been opened from a cell gives the focus back to it later.
      else if (!current.element.closest('[inert]')) focused.current = null;
    });
    return () => cancelAnimationFrame(frame);
  }, [rows]);

  return ({ cells }: GridRow) =>
    ({ target, currentTarget: row }: FocusEvent<HTMLElement>) => {
      const column = [...row.children].findIndex((cell) => cell.contains(target));
      const { key } = cells[column] ?? {};
      const grid = row.parentElement?.parentElement;
      if (key === undefined || !grid) return;
      const before = focused.current;
      const stop = getStops(row.children[column]).indexOf(target);
      focused.current = { key, stop, element: target, grid };
      if (before?.element === target && before.key !== key) follow(before, latestRows.current);
    };
}
