import { dequal } from 'dequal';

import { isRecord } from './shape';

type Item = { id: unknown };

const isItemList = (value: unknown): value is Item[] =>
  Array.isArray(value) && value.every((item) => isRecord(item) && 'id' in item);

const findTwin = (items: Item[], { id }: Item) => items.find((item) => item.id === id);

/** Items that one side has removed are gone, unless the other has changed them. */
function mergeItems(base: Item[], mine: Item[], theirs: Item[]): Item[] {
  const merged = theirs.flatMap((item) => {
    const before = findTwin(base, item);
    const own = findTwin(mine, item);
    if (own) return [merge(before, own, item) as Item];
    return dequal(before, item) ? [] : [item];
  });
  const added = mine.filter(
    (item) => !findTwin(theirs, item) && !dequal(findTwin(base, item), item),
  );
  return [...merged, ...added];
}

function merge(base: unknown, mine: unknown, theirs: unknown): unknown {
  if (dequal(mine, base)) return theirs;
  if (dequal(theirs, base)) return mine;
  if (isItemList(mine) && isItemList(theirs)) {
    return mergeItems(isItemList(base) ? base : [], mine, theirs);
  }
  if (!isRecord(mine) || !isRecord(theirs)) return mine;
  const before = isRecord(base) ? base : {};
  const names = new Set([...Object.keys(theirs), ...Object.keys(mine)]);
  const members = [...names].map((name) => [name, merge(before[name], mine[name], theirs[name])]);
  return Object.fromEntries(members.filter(([, member]) => member !== undefined));
}

/**
 * Joins what two clients have made of the same record. Where both have changed the same member, the
 * first one's holds. Lists whose items have ids are joined item by item.
 */
export const mergeChanges = <Value>(base: Value | undefined, mine: Value, theirs: Value): Value =>
  merge(base, mine, theirs) as Value;
