import 'fake-indexeddb/auto';

import type { UnknownAction } from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';

import { lastFetchDatesReducer } from '@/features/lastFetchDates/slice';
import type { ArticleResponse, NewsSearchItem } from '@/records/articles/types';
import { isFileExist } from '@/services/files/files';
import { lastFetchDatesTransform } from '@/store/persistence/lastFetchDatesTransform';
import { getAbandonedImageIds, type RehydrateAction } from '@/store/persistence/rehydrate';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';

import { articleSaga } from './effects';
import { newsImagesSaga } from './images/effects';
import { removeImageFile } from './images/imageFiles';
import { newsDetailsImagesReducer, saveImagesSuccess } from './images/imageSlices';
import {
  fetchArticle,
  fetchArticleFail,
  fetchArticleSuccess,
  newsDetailsReducer,
} from './newsDetails';
import { createTranslationSelector, getItemById } from './selectors';
import {
  fetchArticleTranslationsSuccess,
  newsDetailsTranslationsReducer,
  setActiveTranslation,
} from './translations';

const service = setUpTestService();
afterEach(() => jest.useRealTimers());

function createStore() {
  const { store, actions } = createTestStore({
    sagas: [articleSaga, newsImagesSaga],
    reducers: {
      lastFetchDates: lastFetchDatesReducer,
      newsDetails: newsDetailsReducer,
      newsDetailsTranslations: newsDetailsTranslationsReducer,
      newsDetailsImages: newsDetailsImagesReducer,
    },
  });
  return {
    ...store,
    actions,
    /** Waits for this many actions of the type, and returns the last one. */
    async wait(type: string, count = 1) {
      const find = () => actions.filter((action) => action.type === type);
      await until(() => find().length >= count);
      return find().at(-1) as UnknownAction & { payload: Record<string, unknown> };
    },
  };
}

async function createSignedInStore() {
  const store = createStore();
  await signInTestUser(store);
  return store;
}

/** The state after a start with this stored state. */
function restore(action: RehydrateAction) {
  const { dispatch, getState } = createStore();
  dispatch(action);
  return getState();
}

const success = fetchArticleSuccess.type;
const fail = fetchArticleFail.type;

const article = (Id: string, more: Partial<ArticleResponse> = {}): ArticleResponse => ({
  Id,
  Headline: `Headline ${Id}`,
  Body: '<p>Body</p>',
  ...more,
});
const answerWith = (body: object, more = {}) =>
  service.setAnswers([{ path: '/search/article/', body, ...more }]);
const getArticleRequests = async () =>
  (await service.getRequests(/search\/article/)).map(({ path }) => path.split('/').at(-1));

const put = (answer: ArticleResponse) => fetchArticleSuccess(answer.Id, 'all', '', '', answer);

test('leafing through a list loads only the article on which the reader stops', async () => {
  await answerWith(article('A2'));
  const store = await createSignedInStore();
  store.dispatch(fetchArticle('A1'));
  store.dispatch(fetchArticle('A2', 'top'));

  await store.wait(success);
  expect(await getArticleRequests()).toEqual(['A2']);
  const [request] = await service.getRequests(/search\/article/);
  expect(request).toMatchObject({
    query: { relatedArticlesPerPage: '5', newsType: 'Top News' },
  });
  expect(store.getState().newsDetails.A1?.loadType).toBe('load');
  expect(store.getState().newsDetails.A2?.loadType).toBe('idle');
});

test('neither a download nor a refresh is dropped by the requests that follow it', async () => {
  await answerWith(article('any'));
  const store = await createSignedInStore();
  store.dispatch(fetchArticle('saved', 'all', '', '', false, true, 'download'));
  store.dispatch(fetchArticle('refreshed', 'all', '', '', true));
  store.dispatch(fetchArticle('passed'));
  store.dispatch(fetchArticle('read'));

  await store.wait(success, 3);
  expect((await getArticleRequests()).toSorted()).toEqual(['read', 'refreshed', 'saved']);
});

test('an older answer that comes late leaves the corrected text, with its versions', async () => {
  const versions = (Id: string) => [{ Id, Headline: Id }];
  const path = '/search/article/';
  const slow = article('A1', { Body: 'As written', Translation: versions('old') });
  const quick = article('A1', { Body: 'As corrected', Translation: versions('new') });
  await service.setAnswers([
    { path, times: 1, delay: 500, body: slow },
    { path, body: quick },
  ]);
  const store = await createSignedInStore();
  store.dispatch(fetchArticle('A1', 'all', '', '', true));
  await until(async () => (await getArticleRequests()).length === 1);
  store.dispatch(fetchArticle('A1', 'all', '', '', true));

  await store.wait(success, 2);
  const { newsDetails, newsDetailsTranslations } = store.getState();
  expect(newsDetails.A1?.data?.Body).toBe('As corrected');
  expect(newsDetailsTranslations.A1?.data).toMatchObject([{ key: 'new' }]);
});

test('an answer without an id is a failure and leaves what was there', async () => {
  const store = await createSignedInStore();
  store.dispatch(put(article('A1')));
  await answerWith({ Headline: 'x' });
  store.dispatch(fetchArticle('A1', 'all', '', '', true));
  expect(store.getState().newsDetails.A1?.loadType).toBe('refresh');

  const { payload } = await store.wait(fail);
  expect(payload.error).toMatchObject({ message: 'Wrong data' });
  expect(store.getState().newsDetails.A1).toMatchObject({
    loadType: 'idle',
    data: { Body: '<p>Body</p>' },
  });
});

test('an id stays one segment of the path, whatever it holds', async () => {
  const store = await createSignedInStore();
  for (const id of ['..', 'a/../../b?c#d']) {
    store.dispatch(fetchArticle(id, 'all', '', '', true));
  }
  await store.wait(fail, 2);
  const requests = await service.getRequests(/article/);
  expect(requests.map(({ path }) => path)).toEqual([
    '/news/v2/search/article/a%2F..%2F..%2Fb%3Fc%23d',
  ]);
});

test('links get their kinds, and what can be neither opened nor played goes', async () => {
  const links = [
    { Link: 'film', LinkType: 'Video' },
    { Link: 'paper', LinkType: 'Document', LinkMimeType: 'application/pdf', LinkDescription: 'Q3' },
    { Link: 'other', LinkType: 'Document', LinkMimeType: 'application/zip' },
  ];
  await answerWith(article('A1', { Properties: { LinkFragments: links } }));
  const store = await createSignedInStore();
  store.dispatch(fetchArticle('A1', 'all', '', '', true));
  await store.wait(success);
  expect(store.getState().newsDetails.A1?.data?.Properties?.LinkFragments).toEqual([
    expect.objectContaining({ Id: 'film', MimeType: 'Video' }),
    expect.objectContaining({ Id: 'paper', MimeType: 'pdf', ReportName: 'Q3' }),
  ]);
});

test('related articles are known by their headlines and keep what was read of them', () => {
  const { dispatch, getState } = createStore();
  dispatch(put(article('R1', { Author: ['C'] })));
  const related = [{ Id: 'R1', Headline: 'New' }, { Id: 'R2' }];
  dispatch(put(article('A1', { RelatedArticles: related, Author: ['A', 'a@example.com', 'B'] })));

  const { A1, R1, R2 } = getState().newsDetails;
  expect(A1).toMatchObject({ relatedArticles: ['R1', 'R2'] });
  expect(A1?.data).not.toHaveProperty('RelatedArticles');
  expect(A1?.data?.Author).toEqual([['A', 'a@example.com'], ['B']]);
  expect(R1?.data).toMatchObject({ Headline: 'New', Body: '<p>Body</p>', Author: [['C']] });
  expect(R2?.data).not.toHaveProperty('Body');
});

describe('languages', () => {
  const version = (Id: string, Language: string, day: number): NewsSearchItem => ({
    ...article(Id),
    UpdatedDate: `2024-03-0${day}`,
    Properties: { Language, LinkReferenceIds: ['P'] },
  });
  const versions = [
    version('P', 'English', 1),
    version('P2', 'English', 2),
    version('S', 'LatinAmerican Spanish', 1),
    version('P3', '', 1),
  ];

  test('one version of each language in a row is offered, and needs no request', async () => {
    const store = createStore();
    store.dispatch(put(article('P', { Translation: versions })));
    await store.wait(fetchArticleTranslationsSuccess.type);
    const getTranslation = createTranslationSelector('P');
    expect(getTranslation(store.getState())).toMatchObject({
      parentId: 'P',
      activeTranslation: 'P',
      data: [
        { key: 'P2', label: 'EN' },
        { key: 'S', label: 'ES' },
        { key: 'P3', label: 'EN' },
      ],
    });

    const getArticle = getItemById('P');
    store.dispatch(setActiveTranslation({ parentArticleId: 'P', translationId: 'S' }));
    expect(getArticle(store.getState())).toMatchObject({
      parentId: 'P',
      data: { Id: 'S', Headline: 'Headline S', Translation: versions },
    });
    expect(getArticle(store.getState())).toBe(getArticle({ ...store.getState() }));
    expect(await getArticleRequests()).toEqual([]);
  });

  test('a version that is only known as a related article is still read whole', async () => {
    const store = createStore();
    store.dispatch(put(article('P', { Translation: versions })));
    store.dispatch(put(article('A1', { RelatedArticles: [{ Id: 'S', Headline: 'S' }] })));
    await store.wait(fetchArticleTranslationsSuccess.type, 2);
    store.dispatch(setActiveTranslation({ parentArticleId: 'P', translationId: 'S' }));
    expect(getItemById('P')(store.getState()).data?.Body).toBe('<p>Body</p>');
  });
});

test('the last 50 articles outlive a restart with their pictures, also those that they share', async () => {
  const store = await createSignedInStore();
  jest.useFakeTimers({ now: 1_700_000_000_000, doNotFake: ['setTimeout', 'setImmediate'] });
  const withPictures = (index: number) => {
    const Body = `<p><img id="own-${index}"/><image id="shared"></image><img/></p>`;
    return article(`A${index}`, { Body, RelatedArticles: [{ Id: `R${index}` }] });
  };
  const image = { ContentType: 'image/png', Content: 'AAAA' };
  for (const index of Array.from({ length: 60 }, (_, position) => position)) {
    jest.setSystemTime(1_700_000_000_000 + index);
    store.dispatch(put(withPictures(index)));
  }
  await service.setAnswers([
    { path: '/search/article/A0', body: withPictures(0) },
    { path: '/search/article/A59', body: withPictures(59) },
    { path: '/search/image/', body: image },
  ]);
  jest.setSystemTime(1_700_000_000_000);
  store.dispatch(fetchArticle('A0', 'all', '', '', false, true, 'download'));
  await store.wait(saveImagesSuccess.type);
  jest.setSystemTime(1_700_000_000_100);
  store.dispatch(fetchArticle('A59', 'all', '', '', false, true, 'download'));
  await store.wait(saveImagesSuccess.type, 2);
  expect(store.getState().newsDetailsImages.A0).toEqual({ 'own-0': true, shared: true });
  expect(await service.getRequests(/search\/image/)).toHaveLength(3);

  const { lastFetchDates, ...stored } = store.getState();
  const kept = lastFetchDatesTransform.in(lastFetchDates, 'lastFetchDates', {});
  const action: RehydrateAction = {
    type: REHYDRATE,
    payload: { ...stored, lastFetchDates: kept },
  };
  const restored = restore(action);
  await Promise.all(getAbandonedImageIds(action).map(removeImageFile));

  const ids = Object.keys(restored.newsDetails);
  expect(ids.filter((id) => id.startsWith('A'))).toHaveLength(50);
  expect(ids).toContain('R59');
  expect(ids).not.toContain('A0');
  expect(restored.newsDetailsImages).toEqual({ A59: { 'own-59': true, shared: true } });
  const exist = (fileId: string) => isFileExist({ fileId });
  expect(await Promise.all(['own-0', 'own-59', 'shared'].map(exist))).toEqual([false, true, true]);
});

test('nothing that was stored comes back without its fetch dates', () => {
  const payload = { newsDetails: { A1: {} }, newsDetailsImages: { A1: { x: true } } };
  const { newsDetails, newsDetailsImages } = restore({ type: REHYDRATE, payload });
  expect([newsDetails, newsDetailsImages]).toEqual([{}, {}]);
});
