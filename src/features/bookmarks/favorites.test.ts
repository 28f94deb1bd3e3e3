import {
  addToFavorites,
  type FavoritePage,
  favoritesReducer,
  getFavoriteItem,
  getFavoriteItems,
  removeFromFavorites,
} from './favorites';
import { getPageId } from './pageIds';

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

test.each<[route: string, FavoritePage['routeParams'], FavoritePage['routeParams']]>([
  [
    'analyticsReports',
    { serviceLine: 'LNG', dataType: 'Analytics_Research_LNG' },
    { serviceLine: 'Crude Oil', dataType: 'Analytics_Research_Crude Oil' },
  ],
  [
    'AnalyticsResearch',
    { serviceLine: 'Crude Oil', geography: ['Europe'] },
    { serviceLine: 'Crude Oil' },
  ],
  [
    'templateReports',
    { serviceLine: 'LNG', reportType: 'Market Reports', title: 'Informes de mercado' },
    { serviceLine: 'LNG' },
  ],
  ['Spotlights', { from: 'Spotlights', sector: 'LNG' }, { from: 'Briefings', sector: 'LNG' }],
])(
  '%s: a page that was saved under another id is the same, and its neighbour is not',
  (route, ...lists) => {
    const [own, other] = lists.map((routeParams) => ({
      route,
      id: getPageId({ route, routeParams }),
    }));
    const [saved, neighbour] = lists.map((routeParams) => page({ route, routeParams }));
    // An older version of the app has saved the page, even twice.
    const data = { 'a-1': { ...saved, id: '1' }, 'a-2': { ...saved, id: '2' } };
    const before = { data, editMode: false };
    expect(getFavoriteItem(own)({ favorites: before })).toBeDefined();
    expect(getFavoriteItem(other)({ favorites: before })).toBeUndefined();

    const both = favoritesReducer(before, addToFavorites({ ...neighbour, ...other }));
    expect(getFavoriteItems({ favorites: both })).toHaveLength(2);
    const rest = favoritesReducer(both, removeFromFavorites(own));
    expect(getFavoriteItems({ favorites: rest })).toEqual([{ ...neighbour, ...other }]);
  },
);
