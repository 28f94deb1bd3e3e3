import { type FocusEvent, useEffect, useRef } from 'react';

import { STOPS } from '@/platform/accessibility/lostFocus';

type GridRow = { cells: readonly { key: string; index: number }[] };

const getStops = (cell: Element | undefined) => [
  ...(cell?.querySelectorAll<HTMLElement>(STOPS) ?? []),
];

/**
 * Lets the focus follow its item when a new one moves that to another cell of a grid: the elements
 * stay where they are, and Enter would open what they show now. Give the result to each row.
 */
export function useFocusInGrid(rows: readonly GridRow[]) {
  const focused = useRef<{ key: string; stop: number; element: HTMLElement; grid: Element }>(null);

  useEffect(() => {
    const frame = requestAnimationFrame(() => {
      const { key, stop, element, grid } = focused.current ?? {};
      if (!element || element !== document.activeElement) return;
      for (const { cells } of rows) {
        const column = cells.findIndex((cell) => cell.key === key);
        if (column < 0) continue;
        const row = grid?.querySelector(`[data-index="${cells[0]?.index}"]`);
        const heir = getStops(row?.children[column])[stop ?? 0];
        if (heir !== element) heir?.focus({ preventScroll: true });
      }
    });
    return () => cancelAnimationFrame(frame);
  }, [rows]);

  return ({ cells }: GridRow) =>
    ({ target, currentTarget: row }: FocusEvent<HTMLElement>) => {
      const column = [...row.children].findIndex((cell) => cell.contains(target));
      const { key } = cells[column] ?? {};
      const grid = row.parentElement?.parentElement;
      if (key === undefined || !grid) return;
      const stop = getStops(row.children[column]).indexOf(target);
      focused.current = { key, stop, element: target, grid };
    };
}
