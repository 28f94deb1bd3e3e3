import 'fake-indexeddb/auto';

import { hasCachedArticle } from '@/features/article/selectors';
import { fetchArticleSuccess } from '@/features/article/newsDetails';
import { emptyBookmarksRecord, fetchBookmarksSuccess } from '@/features/bookmarks/slice';
import { appReady } from '@/store/appReady';
import { login } from '@/store/user/slice';
import { until } from '@/testing/waits';

import { generateStore } from './generateStore';

/** A start of the app without a connection. */
async function start() {
  const { store, persistor, signedIn } = generateStore('key');
  await until(() => persistor.getState().bootstrapped);
  await signedIn.load();
  return { store, persistor };
}

const read = (Id: string) =>
  fetchArticleSuccess(Id, 'all', '', '', { Id, Body: `<p>${Id}</p>` }, 'view');

const save = (...ids: string[]) => {
  const items = ids.map((articleId) => ({ name: articleId, details: { articleId } }));
  const bookmarks = [{ category: { name: 'Oil', items } }];
  return fetchBookmarksSuccess({ ...emptyBookmarksRecord, id: 'lists', payload: { bookmarks } });
};

/** Everything happens before the restart after which the reader looks. */
async function readAllDay() {
  const { store, persistor } = await start();
  const token = { access_token: 'access', refresh_token: 'refresh' };
  const user = { email: 'full@example.com', token, internalUser: false, isLMEUser: false };
  await store.dispatch(login({ user, method: 'credentials', isTablet: false }));
  store.dispatch(appReady());
  store.dispatch(save('saved'));
  for (const id of ['saved', 'first', ...Array.from({ length: 60 }, (_, index) => `A${index}`)]) {
    store.dispatch(read(id));
  }
  await persistor.flush();
  return (await start()).store.getState();
}

let evening: Awaited<ReturnType<typeof readAllDay>>;
beforeAll(async () => {
  evening = await readAllDay();
});

test.each([
  [
    'an article that was saved before 60 others were read',
    true,
    () => hasCachedArticle(evening, 'saved'),
  ],
  ['the article that was read last', true, () => hasCachedArticle(evening, 'A59')],
  ['the one that was read first', false, () => hasCachedArticle(evening, 'first')],
])('after a day of reading, %s is there offline: %s', (_what, isThere, look) => {
  expect(look()).toBe(isThere);
});
