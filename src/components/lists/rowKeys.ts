const madeKeys = new WeakMap<object, string>();
let madeCount = 0;

/** An item that names no key is known by what it is: its place changes when rows come above it. */
function makeKey(item: unknown): string {
  if (typeof item !== 'object' || item === null) return `empty-key-item-${String(item)}`;
  const key = madeKeys.get(item) ?? `empty-key-item-${(madeCount += 1)}`;
  madeKeys.set(item, key);
  return key;
}

/** A key of its own for each row, whatever the items say: rows that share one lie over each other. */
export function getRowKeys<Item>(
  items: readonly Item[],
  readKey: (item: Item, index: number) => unknown,
): string[] {
  const counts = new Map<string, number>();
  const named = items.map((item, index) => String(readKey(item, index) || makeKey(item)));
  // Repeats are counted from below, so that one that arrives above takes nobody's key.
  return named
    .reverse()
    .map((key) => {
      const count = counts.get(key) ?? 0;
      counts.set(key, count + 1);
      return count === 0 ? key : `${key} repeat ${count}`;
    })
    .reverse();
}
