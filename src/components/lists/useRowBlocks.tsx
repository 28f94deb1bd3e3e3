import { type ReactNode, useEffect, useState } from 'react';

import { runOnNextFrame } from '@/platform/device/appLife';

import type { ListRow } from './listTypes';
import { getBlocks } from './rowBlocks';

/** So many rows stand together; two or three blocks fill a phone. */
export const BLOCK_ROWS = 5;

/** About the height of a row of two lines. A list that knows it draws no more blocks than it shows. */
const ROW_HEIGHT = 76;

/** More than any screen shows at once. */
const FIRST_ROWS = 100;

function AfterPaint({ run }: { run: () => void }) {
  useEffect(() => runOnNextFrame(run), [run]);
  return null;
}

/**
 * The items of a list of rows, and how it draws them. It begins with the first rows, and gets all of
 * them once these are on the screen: to go through thousands takes longer than to draw what is seen.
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
