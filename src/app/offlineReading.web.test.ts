import 'fake-indexeddb/auto';

import { LoadType } from '@/constants/contentEnums';
import { setNewsInfographicsDetails } from '@/features/article/images/imageSlices';
import { hasCachedInfographic } from '@/features/article/images/selectors';
import { fetchArticleSuccess } from '@/features/article/newsDetails';
import { hasCachedArticle } from '@/features/article/selectors';
import { emptyBookmarksRecord, fetchBookmarksSuccess } from '@/features/bookmarks/slice';
import { fetchSymbols } from '@/features/watchlists/rows/actions';
import { getSymbolCodes } from '@/features/watchlists/rows/selectors';
import { getPrivateWatchlist } from '@/features/watchlists/selectors';
import { fetchWatchlists } from '@/features/watchlists/slice';
import { isLoggedIn } from '@/store/user/selectors';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';

import { generateStore } from './generateStore';

setUpTestService();

/** A start of the app, up to the moment when the stored state is back. */
async function start() {
  const { store, persistor, signedIn } = generateStore('key');
  await until(() => persistor.getState().bootstrapped);
  await signedIn.load();
  return { store, persistor };
}

const read = (Id: string) =>
  fetchArticleSuccess(Id, 'all', '', '', { Id, Body: `<p>${Id}</p>` }, 'view');

const save = (articleId: string) => {
  const items = [{ name: articleId, details: { articleId } }];
  const bookmarks = [{ category: { name: 'Oil', items } }];
  return fetchBookmarksSuccess({ ...emptyBookmarksRecord, id: 'lists', payload: { bookmarks } });
};

/** Reads all day long, and looks again after a restart without a connection. */
async function readAllDay() {
  const { store, persistor } = await start();
  await signInTestUser(store);
  await until(() => isLoggedIn(store.getState()));

  store.dispatch(save('saved'));
  for (const id of ['saved', 'first', ...Array.from({ length: 60 }, (_, index) => `A${index}`)]) {
    store.dispatch(read(id));
  }
  store.dispatch(setNewsInfographicsDetails('chart', { articleId: 'chart' }));

  store.dispatch(fetchWatchlists());
  const findList = () =>
    getPrivateWatchlist(store.getState()).find(({ name }) => name === 'The whole market');
  await until(findList);
  const key = findList()?.key ?? '';
  store.dispatch(fetchSymbols({ key, loadType: LoadType.Load }));
  await until(() => store.getState().watchLists?.keptRows[key]?.data.length === 60);

  await persistor.flush();
  return { key, state: (await start()).store.getState() };
}

let evening: Awaited<ReturnType<typeof readAllDay>>;
beforeAll(async () => {
  evening = await readAllDay();
});

const hasArticle = (id: string) => () => hasCachedArticle(evening.state, id);

test.each([
  ['an article that was saved before 60 others were read', true, hasArticle('saved')],
  ['the article that was read last', true, hasArticle('A59')],
  ['the one that was read first', false, hasArticle('first')],
  ['an infographic that was viewed', true, () => hasCachedInfographic(evening.state, 'chart')],
  [
    'of a watchlist whose first page was read',
    60,
    () => getSymbolCodes(evening.key)(evening.state).length,
  ],
])('what is there offline after a day of reading, %s: %s', (_what, found, look) => {
  expect(look()).toBe(found);
});
