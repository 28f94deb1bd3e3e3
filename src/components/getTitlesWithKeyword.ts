type TitledNode = { Title?: string; MenuItems?: readonly (TitledNode | null | undefined)[] | null };

/** Titles of a menu tree that hold the keyword, each before those of its children. */
export function getTitlesWithKeyword(
  items: readonly (TitledNode | null | undefined)[],
  keyword: string,
): string[] {
  return items.flatMap((item) => {
    if (!item) return [];
    const own = item.Title?.includes(keyword) ? [item.Title] : [];
    return [...own, ...getTitlesWithKeyword(item.MenuItems ?? [], keyword)];
  });
}
