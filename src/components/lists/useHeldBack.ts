import { useState } from 'react';

import { visiblePositionSettings } from './visiblePosition';

/** So many known items in a row tell that a list goes on below as it was. */
const ENOUGH = 10;

/** The known items, and all that follow where a list goes on as it was; everything if it does not. */
function dropNew<Item>(items: readonly Item[], keys: readonly string[], known: Set<string>) {
  const enough = Math.min(ENOUGH, known.size);
  const rest = keys.findIndex((_, index) => {
    const next = keys.slice(index, index + enough);
    return next.length === enough && next.every((key) => known.has(key));
  });
  return items.filter((_, index) => index >= rest || known.has(keys[index] ?? ''));
}

/**
 * The items of a list whose new ones come at the top. In a grid they would move all others to the next
 * cell, so they wait until its reader is at the top again. `noteOffset` hears how far down he is.
 */
export function useHeldBack<Item>(
  items: readonly Item[],
  getKeys: (items: readonly Item[]) => readonly string[],
  isGrid: boolean,
) {
  const [isFarDown, setFarDown] = useState(false);
  const [last, setLast] = useState({ items, shown: items, isFarDown });

  if (isGrid && (last.items !== items || last.isFarDown !== isFarDown)) {
    const isHeld = isFarDown && last.isFarDown;
    const shown = isHeld ? dropNew(items, getKeys(items), new Set(getKeys(last.shown))) : items;
    setLast({ items, shown, isFarDown });
  }

  return {
    shown: isGrid ? last.shown : items,
    noteOffset: (y: number) =>
      setFarDown(isGrid && y > visiblePositionSettings.autoscrollToTopThreshold),
  };
}
