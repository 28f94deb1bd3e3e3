const madeKeys = new WeakMap<object, string>();
let madeCount = 0;

/**
 * An item without a key gets a new one, and keeps it: its index would change when rows are added
 * above.
 */
function makeKey(item: unknown): string {
  if (typeof item !== 'object' || item === null) return `empty-key-item-${String(item)}`;
  const key = madeKeys.get(item) ?? `empty-key-item-${(madeCount += 1)}`;
  madeKeys.set(item, key);
  return key;
}

/**
 * A unique key for each row, even if items share theirs: rows with the same key would be drawn over
 * each other.
 */
export function getRowKeys<Item>(
  items: readonly Item[],
  readKey: (item: Item, index: number) => unknown,
): string[] {
  const counts = new Map<string, number>();
  const named = items.map((item, index) => String(readKey(item, index) || makeKey(item)));
  // Repeated keys are numbered from the end of the list, so that an item added at the top does not
  // change the others.
  return named
    .reverse()
    .map((key) => {
      const count = counts.get(key) ?? 0;
      counts.set(key, count + 1);
      return count === 0 ? key : `${key} repeat ${count}`;
    })
    .reverse();
}
