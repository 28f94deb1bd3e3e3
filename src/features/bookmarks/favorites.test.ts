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
