/**
 * The members of a record that a request names, parted by commas and in any case, and those by which
 * the record is known. A request that names none gets them all.
 */
export function pickMembers<Item extends object>(
  item: Item,
  names: string | undefined,
  always: readonly (keyof Item & string)[],
): Partial<Item> {
  if (!names) return item;
  const wanted = new Set([...always, ...names.split(',')].map((name) => name.trim().toLowerCase()));
  return Object.fromEntries(
    Object.entries(item).filter(([name]) => wanted.has(name.toLowerCase())),
  ) as Partial<Item>;
}
