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
  const [{ newest, count }, setDrawn] = useState({ newest: rows[0], count: ROWS_A_FRAME });
  const newCount = newest === undefined ? 0 : rows.indexOf(newest);
  const isBurst = newCount >= SCREENFUL && rows.length - newCount >= SCREENFUL;
  const isWhole = !isAtTop || !isBurst || count >= SCREENFUL;
  if (isWhole && newest !== rows[0]) setDrawn({ newest: rows[0], count: ROWS_A_FRAME });

  useEffect(() => {
    if (isWhole) return;
    return runOnNextFrame(() => setDrawn({ newest, count: count + ROWS_A_FRAME }));
  }, [isWhole, newest, count]);

  if (isWhole) return rows;
  const old = rows.slice(newCount);
  const replaced = old.splice(0, count);
  old.splice(SCREENFUL - count, 0, ...replaced);
  return [...rows.slice(0, count), ...old];
}
