import { useState } from 'react';

/**
 * The articles of a list as long as the open one is among them, or else those of before: a list can
 * be loaded anew or filtered behind its reader, who can also take the article itself out of it.
 */
export function useHeldItems<Item extends { id: string }>(
  items: readonly Item[],
  openId: string | undefined,
  before = items,
) {
  const [held, setHeld] = useState(before);
  const isIn = (list: readonly Item[]) => list.some(({ id }) => id === openId);
  if (held === items || (!isIn(items) && isIn(held))) return held;
  setHeld(items);
  return items;
}
