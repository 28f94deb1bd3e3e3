import { useState, useSyncExternalStore } from 'react';

import { isPressed, subscribePressed } from '@/components/touch/pressed';

/**
 * The items of a list; those of a grid change only once nothing is pressed. A new item moves all
 * others to the next cell, and a press would act on what has come under the finger.
 */
export function useItemsAtPress<Item>(items: readonly Item[], isGrid: boolean): readonly Item[] {
  const latest = isGrid ? items : undefined;
  const [shown, setShown] = useState(latest);
  const isHeld = useSyncExternalStore(
    subscribePressed,
    () => latest !== undefined && shown !== undefined && latest !== shown && isPressed(),
  );
  if (!isHeld && shown !== latest) setShown(latest);
  return isHeld && shown ? shown : items;
}
