import { REHYDRATE } from 'redux-persist';

import { lastFetchDatesTransform } from './lastFetchDatesTransform';
import {
  getAbandonedImageIds,
  getRehydratedArticles,
  getRehydratedImages,
  getRehydratedSymbols,
  type RehydrateAction,
} from './rehydrate';
import { removeKeysTransform } from './removeKeysTransform';

const restore = (payload: RehydrateAction['payload']): RehydrateAction => ({
  type: REHYDRATE,
  payload,
});
const dates = (article: string[], priceProfile: string[] = []) => ({
  bookmarks: 0,
  watchlist: 0,
  newsInfographics: {},
  savedArticles: [],
  article: Object.fromEntries(article.map((id) => [id, 1])),
  priceProfile: Object.fromEntries(priceProfile.map((id) => [id, 1])),
});
const article = (...relatedArticles: string[]) => ({ relatedArticles });

const newsDetails = { a: article('b', 'gone'), b: article(), c: article(), d: article('a') };
const newsDetailsImages = { a: { a1: {}, a2: {} }, c: { c1: {} } };
const priceProfiles = { PCX: { price: 1 }, OLD: { price: 2 } };
const stored = { newsDetails, newsDetailsImages, priceProfiles };

type Restored = { articles: string[]; images: string[]; abandoned: string[]; symbols: string[] };

test.each<[kept: string, payload: RehydrateAction['payload'], restored: Restored]>([
  [
    'an article and a symbol',
    { ...stored, lastFetchDates: dates(['a', 'unknown'], ['PCX']) },
    { articles: ['a', 'b'], images: ['a'], abandoned: ['c1'], symbols: ['PCX'] },
  ],
  [
    'no dates',
    { ...stored, lastFetchDates: dates([]) },
    { articles: [], images: [], abandoned: ['a1', 'a2', 'c1'], symbols: [] },
  ],
  [
    'no dates at all',
    stored,
    { articles: [], images: [], abandoned: ['a1', 'a2', 'c1'], symbols: [] },
  ],
  ['nothing', undefined, { articles: [], images: [], abandoned: [], symbols: [] }],
])('with %s kept, the rest of the cache is forgotten', (_kept, payload, restored) => {
  const action = restore(payload);
  const initial = {};
  const images = getRehydratedImages(initial, action);
  expect({
    articles: Object.keys(getRehydratedArticles(action, { relatedArticles: [] })),
    images: Object.keys(images),
    abandoned: getAbandonedImageIds(action),
    symbols: Object.keys(getRehydratedSymbols(initial, action, {})),
  }).toEqual(restored);
  // The stored slice would take the place of a state that the rule gives back as it was.
  expect(images).not.toBe(initial);
});

test('of 60 fetched articles the dates of the latest 50 are written, and all stay in memory', () => {
  const article = Object.fromEntries(Array.from({ length: 60 }, (_, time) => [`id${time}`, time]));
  const state = { ...dates([]), article };
  const written = lastFetchDatesTransform.in(state, 'lastFetchDates', {});

  expect(Object.values(written.article).sort((a, b) => a - b)).toEqual(
    Array.from({ length: 50 }, (_, index) => index + 10),
  );
  expect(Object.keys(state.article)).toHaveLength(60);
});

test('articles that were saved keep their places, however many others are read after them', () => {
  const article = Object.fromEntries(Array.from({ length: 60 }, (_, time) => [`id${time}`, time]));
  const state = { ...dates([]), article, savedArticles: ['id0', 'id3', 'not read yet'] };
  const written = lastFetchDatesTransform.in(state, 'lastFetchDates', {});

  expect(Object.values(written.article).sort((a, b) => a - b)).toEqual([
    0,
    3,
    ...Array.from({ length: 48 }, (_, index) => index + 12),
  ]);
});

test('a list comes back neither loading nor failed, at any depth', () => {
  const list = { data: [{ id: 1 }], isLoading: true, loadType: 'refresh', error: new Error('500') };
  const written = removeKeysTransform.in({ byId: [{ list }] }, 'news', {});
  expect(written).toEqual({ byId: [{ list: { ...list, error: null } }] });

  expect(
    removeKeysTransform.out({ byId: [{ list: { ...list, error: {} } }], name: 'x' }, 'news', {}),
  ).toEqual({
    byId: [{ list: { data: [{ id: 1 }], isLoading: false, loadType: 'idle', error: null } }],
    name: 'x',
  });
});
