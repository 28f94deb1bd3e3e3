import { eventChannel } from 'redux-saga';

/**
 * A way for lists to tell what they have read to whoever holds the same records elsewhere, where
 * they may be older.
 */
export function createListed<Item>() {
  const listeners = new Set<(items: readonly Item[]) => void>();
  return {
    tell(items: readonly Item[]) {
      for (const listener of listeners) listener(items);
    },
    open: () =>
      eventChannel<readonly Item[]>((tell) => {
        listeners.add(tell);
        return () => void listeners.delete(tell);
      }),
  };
}
