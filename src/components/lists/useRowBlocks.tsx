import { type ReactNode, useEffect, useState } from 'react';

import { runOnNextFrame } from '@/platform/device/appLife';

import type { ListRow } from './listTypes';
import { getBlocks } from './rowBlocks';

/** The number of rows in a block; two or three blocks fill a phone. */
export const BLOCK_ROWS = 5;

/**
 * The approximate height of a row with two lines, so that the list draws no more blocks than
 * needed.
 */
const ROW_HEIGHT = 76;

/** More rows than any screen shows at once. */
const FIRST_ROWS = 100;

function AfterPaint({ run }: { run: () => void }) {
  useEffect(() => runOnNextFrame(run), [run]);
  return null;
}

/**
 * The items of a list of rows, and the function that draws them. It starts with the first rows and
 * adds the others once these are on the screen, because going through thousands takes longer than
 * drawing the visible ones.
 */
export function useRowBlocks<Row>(
  rows: readonly Row[],
  renderRow: (row: Row, index: number) => ReactNode,
) {
  const [isWhole, setIsWhole] = useState(false);
  const [showAll] = useState(() => () => setIsWhole(true));

  return {
    data: getBlocks(isWhole ? rows.length : Math.min(rows.length, FIRST_ROWS), BLOCK_ROWS),
    estimatedItemSize: ROW_HEIGHT * BLOCK_ROWS,
    initialNumToRender: 2,
    keyExtractor: String,
    renderItem: ({ item: start }: ListRow<number>) => (
      <>
        {rows.slice(start, start + BLOCK_ROWS).map((row, place) => renderRow(row, start + place))}
        {start === 0 && <AfterPaint run={showAll} />}
      </>
    ),
  };
}
