import type { MenuItemNode } from './MenuItemNode';

/** Titles of a menu tree that hold the keyword, each before those of its children. */
const getTitlesWithKeyword = (items: readonly MenuItemNode[], keyword: string): string[] =>
  items.flatMap(({ Title, MenuItems }) => [
    ...(Title.includes(keyword) ? [Title] : []),
    ...getTitlesWithKeyword(MenuItems, keyword),
  ]);

/** The titles in the menu of a service line by which its topic pages decide on their tabs. */
export const getMenuTitles = (menu: readonly MenuItemNode[]): string[] => [
  ...(menu[0]?.leftTopicItems ?? []),
  ...getTitlesWithKeyword(menu, 'Reports'),
];
