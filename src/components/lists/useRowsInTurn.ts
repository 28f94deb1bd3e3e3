import { useEffect, useState } from 'react';

import { runOnNextFrame } from '@/platform/device/appLife';

/** As many as a slow phone draws while nobody notices that a press has to wait for it. */
const ROWS_A_FRAME = 4;

/** More than a tablet shows at once. */
const SCREENFUL = 20;

/**
 * The rows that a live list draws. When so many arrive that none of the old stays in sight, they
 * take the places of these from the top down, a few in each frame. The old rows wait below the
 * screen meanwhile, for a keyboard may stand on one of them. Whoever is not at the top has another
 * row to hold on to, and sees nothing of the new: he gets all at once.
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
    // Every other frame is left to the user, whose press would else wait for two of them.
    let cancel = runOnNextFrame(() => {
      cancel = runOnNextFrame(drawMore);
    });
    return () => cancel();
  }, [isWhole, before, count]);

  if (isWhole) return rows;
  // To let a burst in is work enough for its first frame.
  if (count === 0) return before;
  const old = rows.slice(newCount);
  const replaced = old.splice(0, count);
  old.splice(SCREENFUL - count, 0, ...replaced);
  return [...rows.slice(0, count), ...old];
}
