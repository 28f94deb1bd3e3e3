import { useEffect, useRef, useState } from 'react';

import { sortByKeys } from '@/features/bookmarks/records/itemRecords';

type Ordering<Item> = {
  items: Item[];
  getKey: (item: Item) => string;
  /** The order is saved when this changes, or when the list unmounts. */
  sitting: unknown;
  save: (items: Item[]) => void;
};

/**
 * Keeps rows where they were dropped, even if others are added or removed, and saves the order
 * once.
 */
export function useDraggedOrder<Item>({ items, getKey, sitting, save }: Ordering<Item>) {
  const [keys, setKeys] = useState<string[]>([]);
  const saveLater = useRef<() => void>(undefined);

  useEffect(
    () => () => {
      if (!saveLater.current) return;
      saveLater.current();
      saveLater.current = undefined;
      setKeys([]);
    },
    [sitting],
  );

  const drop = (dropped: Item[]) => {
    setKeys(dropped.map(getKey));
    saveLater.current = () => save(dropped);
  };
  return { rows: sortByKeys(items, keys, getKey), drop };
}
