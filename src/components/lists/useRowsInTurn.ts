import { useEffect, useState } from 'react';

import { runOnNextFrame } from '@/platform/device/appLife';

/** As many rows as a slow phone can draw in one frame without a noticeable delay for presses. */
const ROWS_A_FRAME = 4;

/** More rows than a tablet shows at once. */
const SCREENFUL = 20;

/**
 * The rows that a live list draws. If so many new ones arrive at once that no old one stays
 * visible, they replace the old ones from the top down, a few per frame. The replaced rows stay
 * below the screen until then, because one of them may have the keyboard's focus. If the list is
 * not at its top, the new rows are not visible, so they are added at once.
 */
export function useRowsInTurn<Row>(rows: Row[], isAtTop: boolean): Row[] {
  const [{ before, count }, setDrawn] = useState({ before: rows, count: 0 });
  const newCount = before[0] === undefined ? 0 : rows.indexOf(before[0]);
  const isBurst = newCount >= SCREENFUL && rows.length - newCount >= SCREENFUL;
  const isWhole = !isAtTop || !isBurst || count >= SCREENFUL;
  if (isWhole && before !== rows) setDrawn({ before: rows, count: 0 });

  useEffect(() => {
    if (isWhole) return;
    const drawMore = () => setDrawn({ before, count: count + ROWS_A_FRAME });
    // Leaves every other frame free, so that a press waits for one frame at most.
    let cancel = runOnNextFrame(() => {
      cancel = runOnNextFrame(drawMore);
    });
    return () => cancel();
  }, [isWhole, before, count]);

  if (isWhole) return rows;
  // The first frame has enough to do with receiving the new rows.
  if (count === 0) return before;
  const old = rows.slice(newCount);
  const replaced = old.splice(0, count);
  old.splice(SCREENFUL - count, 0, ...replaced);
  return [...rows.slice(0, count), ...old];
}
