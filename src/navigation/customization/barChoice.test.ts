import {
  defaultMenuConfigConstant as defaults,
  type MenuConfigItem,
} from '@/store/menu/menuConfig';

import { getBar, getChosen, getOffered, isBarFull, reorderChosen, toggleEntry } from './barChoice';

const namesOf = (items: readonly MenuConfigItem[]) => items.map(({ name }) => name);

test('a full bar takes no further entry, and offers the others in their own order', () => {
  expect(namesOf(getOffered(defaults, defaults))).toEqual([
    'workspace',
    'bookmarks',
    'reports',
    'advancedCharting',
    'alerts',
  ]);
  expect(isBarFull(defaults)).toBe(true);
  expect(toggleEntry(defaults, 'reports')).toBe(defaults);
});

test('an entry that is taken up again becomes the last one before the menu', () => {
  const withoutNews = toggleEntry(defaults, 'news');
  expect(namesOf(getOffered(withoutNews, defaults))).toEqual([
    'workspace',
    'bookmarks',
    'news',
    'reports',
    'advancedCharting',
    'alerts',
  ]);
  const withReports = toggleEntry(withoutNews, 'reports');
  expect(namesOf(getBar(withReports))).toEqual([
    'watchlist',
    'search',
    'alertFeed',
    'reports',
    'menu',
  ]);
});

test('the order of the slots becomes the order of the bar', () => {
  const [news, watchlist, search, alertFeed] = getChosen(defaults);
  if (!news || !watchlist || !search || !alertFeed) throw new Error('The bar has lost entries');

  const reordered = reorderChosen(defaults, [search, news, watchlist, alertFeed]);
  expect(namesOf(getBar(reordered))).toEqual(['search', 'news', 'watchlist', 'alertFeed', 'menu']);
  expect(reordered).toHaveLength(defaults.length);
});
