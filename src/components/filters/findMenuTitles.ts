type TitledNode = {
  Title?: string;
  MenuItems?: readonly (TitledNode | null | undefined)[] | null;
  /** The titles of the menu as the service has sent them; the first node carries them. */
  leftTopicItems?: readonly string[];
};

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

const isMenu = (data: unknown): data is TitledNode[] =>
  Array.isArray(data) && Array.isArray((data[0] as TitledNode | null | undefined)?.leftTopicItems);

/** The titles by which topic pages decide on their tabs, when the data is a left menu. */
export const findMenuTitles = (data: unknown): string[] | undefined =>
  isMenu(data)
    ? [...(data[0]?.leftTopicItems ?? []), ...getTitlesWithKeyword(data, 'Reports')]
    : undefined;
