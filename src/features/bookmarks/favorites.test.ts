import { getPagePath } from '@/features/savedItems/screens/pagePath';

import {
  addToFavorites,
  type FavoritePage,
  favoritesReducer,
  getFavoriteItem,
  getFavoriteItems,
  removeFromFavorites,
} from './favorites';

const page = (values: Partial<FavoritePage>): FavoritePage => ({
  id: 'a',
  route: 'topicPage',
  name: 'Oil',
  routeParams: {},
  fromScreen: 'dashboard',
  ...values,
});

test('a page is the same however its id is written, and keeps its place when saved again', () => {
  const saved = [page({ id: 'Oil,Gas' }), page({}), page({ id: 'Oil%2CGas', name: 'Oil and gas' })];
  const favorites = saved.reduce(
    (state, payload) => favoritesReducer(state, addToFavorites(payload)),
    favoritesReducer(undefined, { type: 'start' }),
  );
  expect(getFavoriteItems({ favorites }).map(({ name }) => name)).toEqual(['Oil and gas', 'Oil']);

  const key = { id: 'Oil,Gas', route: 'topicPage' };
  expect(getFavoriteItem(key)({ favorites })).toBeDefined();
  const rest = favoritesReducer(favorites, removeFromFavorites(key));
  expect(getFavoriteItems({ favorites: rest })).toEqual([page({})]);
});

test.each<[path: string, Partial<FavoritePage>]>([
  ['Pages > MOC', { name: 'MOC' }],
  ['Commodity Markets > markets > Oil markets', { name: 'Oil markets', fromScreen: 'CommodityMarkets' }], // prettier-ignore
  ['Commodity Markets > LNG > Spotlights', { name: 'Spotlights', fromScreen: 'Spotlights', routeParams: { sector: 'LNG' } }], // prettier-ignore
  ['Pages > Data Query', { route: 'UpstreamData', name: 'Wells', fromScreen: 'UpstreamData' }],
])('a saved page stands under %s', (path, values) => {
  expect(getPagePath(page(values))).toBe(path);
});
