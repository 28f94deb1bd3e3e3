import 'fake-indexeddb/auto';

import { isAnyOf } from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';

import { articleSaga } from '@/features/article/effects';
import { newsImagesSaga } from '@/features/article/images/effects';
import { saveImagesFail } from '@/features/article/images/imageSlices';
import {
  fetchArticleFail,
  fetchArticleSuccess,
  newsDetailsReducer,
} from '@/features/article/newsDetails';
import { lastFetchDatesReducer } from '@/features/lastFetchDates/slice';
import { newsApi } from '@/records/articles/service';
import { login, logout } from '@/store/user/slice';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';

import { bookmarksSaga } from './effects';
import {
  applyChange,
  type BookmarkChange,
  type BookmarkFolder,
  isFolder,
  toLists,
} from './folders';
import {
  getActiveBookmark,
  getArticleBookmarks,
  getArticleMark,
  getBookmarkCategories,
  getFormerPlaces,
  getMissingCopies,
  getPendingChanges,
} from './selectors';
import { bookmarksApi } from './service';
import {
  addToBookmarkList,
  addToBookmarkLists,
  bookmarksReducer,
  type BookmarksState,
  createBookmarkList,
  endEditMode,
  fetchBookmarks,
  fetchBookmarksFail,
  fetchBookmarksSuccess,
  removeBookmark,
  removeBookmarkFromAllLists,
  returnToBookmarkLists,
  saveBookmarksFail,
  setEditModeName,
  startEditMode,
} from './slice';

const service = setUpTestService();

/** Signs in a user who has saved nothing yet. */
async function start(stored?: BookmarksState) {
  const { store, actions } = createTestStore({
    sagas: [bookmarksSaga, articleSaga, newsImagesSaga],
    reducers: {
      bookmarks: bookmarksReducer,
      lastFetchDates: lastFetchDatesReducer,
      newsDetails: newsDetailsReducer,
    },
  });
  const { dispatch, getState } = store;
  if (stored) dispatch({ type: REHYDRATE, payload: { bookmarks: stored } });
  const user = await signInTestUser(store, 'news@example.com');
  const signIn = () => dispatch(login({ user, method: 'credentials', isTablet: false }));
  dispatch(fetchBookmarks({ silent: true }));

  const getShown = () => format(getBookmarkCategories(getState()));
  const getMark = (id: string) => getArticleBookmarks(getState())[id];
  const settle = () =>
    until(() => getPendingChanges(getState()).length === 0 && getState().bookmarks.record);
  return { dispatch, getState, actions, signIn, getShown, getMark, settle };
}

const format = (lists: ReturnType<typeof toLists>) =>
  lists.map(({ name, links }) => [name, ...links.map(({ id }) => id)].join(' '));

/** The lists as another client would read them. */
const getSaved = async () => {
  const [record] = await bookmarksApi.getBookmarks();
  return format(toLists(record?.payload.bookmarks?.filter(isFolder) ?? []));
};

const article = (Id: string) => ({ Id, Headline: 'Market commentary' });
const add = (Id: string, id = 'Oil') =>
  addToBookmarkList({ article: article(Id), bookmarkList: { id } });
const patches = { method: 'PATCH', path: '/configurations/bookmarks/' };
/** How often the lists have been read, or written. */
const count = async (kind: 'GET' | 'PATCH') =>
  (await service.getRequests(/configurations.bookmarks/)).filter(({ method }) => method === kind)
    .length;

test('changes show at once and are saved one after the other, none undoing another', async () => {
  const { dispatch, getShown, getMark, settle } = await start();
  await service.setAnswers([{ ...patches, delay: 40 }]);
  dispatch(createBookmarkList({ name: 'Oil', item: article('a') }));
  dispatch(add('b'));
  dispatch(add('c'));
  dispatch(removeBookmarkFromAllLists({ article: article('b') }));
  dispatch(startEditMode('Oil'));
  dispatch(setEditModeName({ id: 'Oil', value: 'Crude' }));
  dispatch(endEditMode('Oil'));
  dispatch(add('d', 'Crude'));

  expect(getShown()).toEqual(['Crude a c d']);
  expect(getMark('b')).toEqual({ active: false, isLoading: true });
  expect(getMark('d')).toEqual({ active: true, isLoading: true });
  await settle();
  expect(getShown()).toEqual(['Crude a c d']);
  expect(getMark('d')).toEqual({ active: true, isLoading: false });
  expect(await getSaved()).toEqual(['Crude a c d']);
});

/** Changes the record as another client of the user does. */
async function saveElsewhere(change: BookmarkChange) {
  const [record] = await bookmarksApi.getBookmarks();
  const bookmarks = applyChange(record?.payload.bookmarks?.filter(isFolder) ?? [], change);
  await bookmarksApi.updateListBookmarks(record?.id ?? '', { bookmarks });
}

test('changed ticks leave alone what another device has done to the lists', async () => {
  const { dispatch, getShown, settle } = await start();
  for (const name of ['Oil', 'Gas', 'Power']) dispatch(createBookmarkList({ name }));
  dispatch(add('a'));
  dispatch(add('b'));
  await settle();

  await saveElsewhere({ kind: 'add', article: article('a'), listId: 'Gas' });
  await saveElsewhere({ kind: 'rename-list', listId: 'Oil', name: 'Crude' });
  dispatch(addToBookmarkLists({ article: article('a'), bookmarkListIds: ['Oil', 'Power'] }));
  dispatch(removeBookmark('b', 'Oil'));
  dispatch(add('c'));
  await settle();
  expect(await getSaved()).toEqual(['Crude a c', 'Gas a', 'Power a']);
  expect(getShown()).toEqual(['Crude a c', 'Gas a', 'Power a']);
});

test('who renames a list that another device has deleted is told so', async () => {
  const { dispatch, getShown, settle, actions } = await start();
  dispatch(createBookmarkList({ name: 'Oil' }));
  await settle();
  await saveElsewhere({ kind: 'delete-list', listId: 'Oil' });
  dispatch(startEditMode('Oil'));
  dispatch(setEditModeName({ id: 'Oil', value: 'Crude' }));
  dispatch(endEditMode('Oil'));
  await settle();
  expect(getShown()).toEqual([]);
  expect(actions).toContainEqual(expect.objectContaining({ type: saveBookmarksFail.type }));
});

test('a list stays open, and gets what is saved in it, though its new name is refused', async () => {
  const { dispatch, getState, settle } = await start();
  dispatch(createBookmarkList({ name: 'Gas' }));
  dispatch(createBookmarkList({ name: 'Oil' }));
  await settle();
  await service.setAnswers([{ ...patches, status: 500, times: 1 }]);
  dispatch(startEditMode('Oil'));
  dispatch(setEditModeName({ id: 'Oil', value: 'Crude' }));
  dispatch(endEditMode('Oil'));
  dispatch(add('a', 'Crude'));
  await settle();
  expect(getActiveBookmark(getState())?.name).toBe('Oil');
  expect(await getSaved()).toEqual(['Gas', 'Oil a']);
});

test('a new list opens, unless it is made for an article or is refused', async () => {
  const { dispatch, getState, settle } = await start();
  const getOpen = () => getActiveBookmark(getState())?.name;
  for (const name of ['Oil', 'Gas']) dispatch(createBookmarkList({ name }));
  dispatch(add('a', 'Gas'));
  dispatch(createBookmarkList({ name: 'Metals', item: article('a') }));
  expect(getOpen()).toBe('Gas');
  await settle();

  await service.setAnswers([{ ...patches, status: 500, times: 1, delay: 20 }]);
  dispatch(createBookmarkList({ name: 'Cargoes' }));
  expect(getOpen()).toBe('Cargoes');
  await settle();
  expect(getOpen()).toBe('Gas');
  expect(await getSaved()).toEqual(['Oil', 'Gas a', 'Metals a']);
});

test('an article that is saved again returns to its lists as it was, also after a refusal', async () => {
  await (await start()).settle();
  const [record] = await bookmarksApi.getBookmarks();
  const item = (articleId: string) => ({ name: 'Storm', details: { articleId }, note: 'read' });
  const folder = (name: string, ...ids: string[]) => ({ category: { name, items: ids.map(item) } });
  const bookmarks = [folder('Oil', 'a', 'b', 'c'), folder('Gas', 'b'), folder('Power')];
  await bookmarksApi.updateListBookmarks(record?.id ?? '', { bookmarks });

  const { dispatch, getState, settle } = await start();
  await settle();
  const saveAgain = (Id: string) => {
    const places = getFormerPlaces({ Id })(getState());
    dispatch(returnToBookmarkLists({ article: article(Id), places }));
  };
  dispatch(removeBookmarkFromAllLists({ article: article('b') }));
  await settle();
  await service.setAnswers([{ ...patches, status: 500, times: 1 }]);
  saveAgain('b');
  await settle();
  expect(await getSaved()).toEqual(['Oil a c', 'Gas', 'Power']);
  saveAgain('b');
  await settle();
  expect((await bookmarksApi.getBookmarks())[0]?.payload.bookmarks).toEqual(bookmarks);

  dispatch(removeBookmark('c', 'Oil'));
  expect(getFormerPlaces({ Id: 'c' })(getState())).toEqual([]);
});

test('a change that fails takes back itself alone', async () => {
  const { dispatch, getShown, getMark, settle, actions } = await start();
  dispatch(createBookmarkList({ name: 'Oil' }));
  await settle();
  await service.setAnswers([{ ...patches, status: 500, times: 1, delay: 20 }]);
  dispatch(add('a'));
  dispatch(add('b'));
  expect(getShown()).toEqual(['Oil a b']);
  await settle();
  expect(getMark('a')).toBeUndefined();
  expect(getShown()).toEqual(['Oil b']);
  expect(await getSaved()).toEqual(['Oil b']);
  expect(actions).toContainEqual(expect.objectContaining({ type: saveBookmarksFail.type }));
});

test('lists that are not found for once stay, with all marks, and get no second record', async () => {
  const { dispatch, getState, getShown, getMark, settle, actions } = await start();
  dispatch(createBookmarkList({ name: 'Oil' }));
  dispatch(add('a'));
  await settle();
  const lost = { method: 'GET', path: '/bookmarks$', status: 404 };
  await service.setAnswers([{ ...lost, times: 1 }]);
  dispatch(fetchBookmarks());
  await until(() => getState().bookmarks.hasFailed);
  expect([getShown(), getMark('a')?.active]).toEqual([['Oil a'], true]);

  await service.setAnswers([{ ...lost, times: 1 }]);
  dispatch(add('b'));
  await settle();
  expect(await getSaved()).toEqual(['Oil a b']);

  await service.setAnswers([lost]);
  dispatch(add('c'));
  await settle();
  const config = { metadata: { errorNotification: { message: 'The change could not be saved' } } };
  expect(actions.filter(saveBookmarksFail.match)).toMatchObject([{ error: { config } }]);
  await service.setAnswers([]);
  expect(await bookmarksApi.getBookmarks()).toHaveLength(1);
});

test.each([
  ['the connection is cut', { ...patches, drop: true }],
  ['the lists cannot be read', { method: 'GET', path: '/bookmarks$', status: 503 }],
])('a change waits while %s, and goes out by itself', async (_case, fault) => {
  const { dispatch, getState, getShown, getMark, settle, actions } = await start();
  dispatch(createBookmarkList({ name: 'Oil' }));
  await settle();
  await service.setAnswers([fault]);
  dispatch(add('a'));
  dispatch(add('b'));
  await until(() => getState().bookmarks.isHeldBack);
  expect(getShown()).toEqual(['Oil a b']);
  // It can be pressed again.
  expect(getMark('a')).toEqual({ active: true, isLoading: false });
  await service.setAnswers([]);
  await settle();
  expect(await getSaved()).toEqual(['Oil a b']);
  expect(actions).not.toContainEqual(expect.objectContaining({ type: saveBookmarksFail.type }));
});

test('a copy for reading offline fails without a word, and is made at the next sync', async () => {
  const { dispatch, getState, settle, actions } = await start();
  const Body = '<img id="one"/><img id="two"/>';
  await service.setAnswers([
    { path: '/search/article/a', body: { Id: 'a', Headline: 'Storm', Body } },
    { path: '/search/article/b', status: 500, times: 1 },
    { path: '/search/article/b', body: { Id: 'b', Headline: 'Flood' } },
    { path: '/search/image/two', status: 500, times: 1 },
    { path: '/search/image/', body: { ContentType: 'image/png', Content: 'AAAA' } },
  ]);
  dispatch(createBookmarkList({ name: 'Oil' }));
  dispatch(add('a'));
  dispatch(add('b'));
  await settle();
  const failures = () => actions.filter(isAnyOf(fetchArticleFail, saveImagesFail));
  await until(() => failures().length === 2);
  const silent = { config: { metadata: { errorNotification: false } } };
  expect(failures().map(({ payload }) => payload.error)).toMatchObject([silent, silent]);

  dispatch(fetchBookmarks());
  await until(() => getState().newsDetails.b?.data);
  await until(() => getMissingCopies(getState()).length === 0);
});

test('a copy that was cut off comes by itself once the line is back', async () => {
  const { dispatch, getState, settle } = await start();
  await service.setAnswers([
    { path: '/search/article/a', drop: true, times: 5 },
    { path: '/search/article/a', body: { Id: 'a', Headline: 'Storm' } },
  ]);
  dispatch(createBookmarkList({ name: 'Oil' }));
  dispatch(add('a'));
  await settle();
  await until(() => getState().newsDetails.a?.data);
  expect(await service.getRequests(/search.article.a/)).toHaveLength(6);
});

test('articles that were saved on another device can be read offline after the next sync', async () => {
  const { dispatch, getState, settle } = await start();
  await settle();
  const [record] = await bookmarksApi.getBookmarks();
  const items = ['a', 'gone', 'b'].map((articleId) => ({ name: 'Storm', details: { articleId } }));
  await bookmarksApi.updateListBookmarks(record?.id ?? '', {
    bookmarks: [{ category: { name: 'Oil', items } }],
  });
  await service.setAnswers(
    ['a', 'b'].map((Id) => ({ path: `/search/article/${Id}`, body: { Id, Body: 'Text' } })),
  );
  dispatch(fetchBookmarks());
  await until(() => getState().newsDetails.a?.data);
  // The newest, which stands last, comes first.
  expect(getState().newsDetails.b?.data?.Body).toBe('Text');
  expect(getMissingCopies(getState())).toEqual(['gone']);
});

test('a saved article is read again, once, when a list brings its correction', async () => {
  const { dispatch, getState, settle } = await start();
  const list = (minute: number) =>
    ['a', 'b'].map((Id) => ({ Id, UpdatedDate: `2026-12-29T12:0${minute}:00Z` }));
  const correct = (listed: number, written: number) =>
    service.setAnswers([
      ...list(written).map((item) => ({
        path: `/search/article/${item.Id}`,
        body: { ...item, Body: `Text of ${written}` },
      })),
      { path: 'news/v1/search$', body: { Items: list(listed) } },
    ]);
  const getText = () => getState().newsDetails.a?.data?.Body;
  const readList = async () => {
    await newsApi.getSearchReports({ page: 1, pageSize: 20, query: '', filters: { period: '' } });
    await service.untilQuiet();
  };
  await correct(1, 1);
  dispatch(createBookmarkList({ name: 'Oil' }));
  dispatch(add('a'));
  await settle();
  await until(getText);
  await until(() => getMissingCopies(getState()).length === 0);

  await service.untilQuiet();
  await service.control('DELETE', 'requests');
  await correct(2, 2);
  await readList();
  await until(() => getText() === 'Text of 2');
  // The service is slower to send the text than the headline.
  await correct(3, 2);
  for (let time = 0; time < 3; time += 1) await readList();
  expect(await service.getRequests(/search.article.a/)).toHaveLength(2);
  expect(await service.getRequests(/search.article.b/)).toHaveLength(0);
});

test('an answer that a change has overtaken does not bring back the lists of before', async () => {
  const { dispatch, getShown, settle } = await start();
  dispatch(createBookmarkList({ name: 'Oil' }));
  await settle();
  const [record] = await bookmarksApi.getBookmarks();
  await service.setAnswers([
    { method: 'GET', path: '/bookmarks$', times: 1, delay: 150, body: { results: [record] } },
  ]);
  const reads = await count('GET');
  dispatch(fetchBookmarks());
  await until(async () => (await count('GET')) > reads);
  dispatch(add('a'));
  await settle();
  await service.untilQuiet();
  expect(getShown()).toEqual(['Oil a']);
});

test('what the app could not save before it ended is saved at the next start', async () => {
  const before = await start();
  before.dispatch(createBookmarkList({ name: 'Oil' }));
  await before.settle();
  await service.setAnswers([{ ...patches, delay: 1000, status: 500 }]);
  const writes = await count('PATCH');
  before.dispatch(add('a'));
  before.dispatch(add('b'));
  const stored = before.getState().bookmarks;
  await until(async () => (await count('PATCH')) > writes);
  await service.setAnswers([]);

  // Another device has changed the lists, and there is no connection at first.
  const [record] = await bookmarksApi.getBookmarks();
  const folders: BookmarkFolder[] = [
    { category: { name: 'Gas', items: [] } },
    ...(record?.payload.bookmarks?.filter(isFolder) ?? []),
  ];
  const payload = { bookmarks: folders, layout: 'grid' };
  await bookmarksApi.updateListBookmarks(record?.id ?? '', payload);
  before.dispatch(logout());
  await service.setAnswers([{ path: '/configurations/bookmarks', drop: true }]);

  const { dispatch, getShown, settle } = await start(stored);
  expect(getShown()).toEqual(['Oil a b']);
  await service.untilQuiet();
  expect(getShown()).toEqual(['Oil a b']);
  await service.setAnswers([]);
  dispatch(fetchBookmarks({ silent: true }));
  await settle();
  expect(await getSaved()).toEqual(['Gas', 'Oil a b']);
  const [saved] = await bookmarksApi.getBookmarks();
  expect(saved?.payload).toHaveProperty('layout', 'grid');
});

test('nulls and entries that the app does not know are written back as they came', async () => {
  await (await start()).settle();
  const [record] = await bookmarksApi.getBookmarks();
  const item = { name: null, url: null, details: null, colour: null };
  const foreign = { category: null, link: 'https://example.com' };
  const bookmarks = [{ category: { name: 'Oil', items: [item] } }, foreign];
  await bookmarksApi.updateListBookmarks(record?.id ?? '', { bookmarks });

  const { dispatch, settle } = await start();
  dispatch(add('a'));
  await settle();

  const [saved] = await bookmarksApi.getBookmarks();
  expect(saved?.payload.bookmarks).toEqual([
    {
      category: {
        name: 'Oil',
        items: [item, expect.objectContaining({ details: { articleId: 'a' } })],
      },
    },
    foreign,
  ]);
});

test('the first load and the first change of a user make one record between them', async () => {
  await service.setAnswers([{ method: 'POST', path: '/bookmarks$', delay: 40 }]);
  const { dispatch, settle } = await start();
  dispatch(createBookmarkList({ name: 'Oil' }));
  await settle();
  expect(await bookmarksApi.getBookmarks()).toHaveLength(1);
});

test('an answer without its list of records neither makes a second one nor empties the lists', async () => {
  const { dispatch, getShown, settle, actions } = await start();
  dispatch(createBookmarkList({ name: 'Oil', item: article('a') }));
  await settle();
  await service.setAnswers([
    { method: 'GET', path: '/bookmarks$', times: 1, body: { results: null } },
  ]);
  actions.length = 0;
  dispatch(fetchBookmarks());
  await until(() => actions.some(isAnyOf(fetchBookmarksSuccess, fetchBookmarksFail)));

  expect(getShown()).toEqual(['Oil a']);
  expect(await bookmarksApi.getBookmarks()).toHaveLength(1);
});

test('a user without a record at the service gets one with the first change', async () => {
  await service.setAnswers([{ method: 'GET', path: '/bookmarks$', status: 404, times: 3 }]);
  const { dispatch, settle } = await start();
  await settle();
  dispatch(add('a'));
  await settle();
  expect(await getSaved()).toEqual(['Oil a']);
});

describe('what another device has saved is kept', () => {
  async function saveElsewhere() {
    const [record] = await bookmarksApi.getBookmarks();
    const gas: BookmarkFolder = { category: { name: 'Gas', items: [] } };
    const bookmarks = [...(record?.payload.bookmarks ?? []), gas];
    await bookmarksApi.updateListBookmarks(record?.id ?? '', { bookmarks });
  }

  test('while the user saves one article after the other', async () => {
    const { dispatch, settle } = await start();
    await settle();
    dispatch(add('a'));
    await settle();
    await saveElsewhere();
    dispatch(add('b'));
    await settle();
    expect(await getSaved()).toEqual(['Oil a b', 'Gas']);
  });

  test('after a write has failed', async () => {
    const { dispatch, settle } = await start();
    await settle();
    await saveElsewhere();
    await service.setAnswers([{ ...patches, status: 500, times: 1 }]);
    dispatch(add('a'));
    dispatch(add('b'));
    await settle();
    expect(await getSaved()).toEqual(['Gas', 'Oil b']);
  });
});

test('an article is marked in every language, except where it was opened by its saved link', async () => {
  const { dispatch, getState } = await start();
  const version = (Id: string) => ({ Id, Properties: { LinkReferenceIds: ['original'] } });
  const original = { Id: 'original', Translation: [version('spanish'), version('chinese')] };
  const newsDetails = newsDetailsReducer(
    undefined,
    fetchArticleSuccess('original', 'all', '', '', original),
  );
  const getMark = (Id: string, isSavedVersion = false) =>
    getArticleMark({ Id, isSavedVersion })({ ...getState(), newsDetails });
  dispatch(createBookmarkList({ name: 'List', item: { Id: 'spanish' } }));

  for (const id of ['original', 'spanish', 'chinese']) {
    expect(getMark(id)).toMatchObject({ active: true, savedIds: ['spanish'] });
  }
  expect(getMark('spanish', true).active).toBe(true);
  expect(getMark('chinese', true).active).toBe(false);
  expect(getMark('other').active).toBe(false);
});
