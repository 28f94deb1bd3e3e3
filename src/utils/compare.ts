/** By code units, so that every device sorts alike. */
export const compareValues = (one = '', other = '') => (one < other ? -1 : Number(one > other));

export const compareLocal = (one: string, other: string) => one.localeCompare(other);

export const isSameName = (one: string, other: string) => one.toLowerCase() === other.toLowerCase();

/** The first of each kind, in their order. */
export function uniqueBy<Item>(items: readonly Item[], getKind: (item: Item) => unknown): Item[] {
  const seen = new Set<unknown>();
  return items.filter((item) => seen.size < seen.add(getKind(item)).size);
}

/** The items of each kind, in the order in which the kinds first appear. */
export function groupBy<Item>(items: readonly Item[], getKind: (item: Item) => string) {
  const groups = new Map<string, [Item, ...Item[]]>();
  for (const item of items) {
    const kind = getKind(item);
    const group = groups.get(kind);
    if (group) group.push(item);
    else groups.set(kind, [item]);
  }
  return groups;
}
