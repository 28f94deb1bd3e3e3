import { fetchArticleSuccess, newsDetailsReducer } from '@/features/article/newsDetails';
import { getCachedItemById } from '@/features/article/selectors';
import {
  fetchArticleTranslationsSuccess,
  newsDetailsTranslationsReducer,
  setActiveTranslation,
} from '@/features/article/translations';
import { lastFetchDatesReducer } from '@/features/lastFetchDates/slice';
import type { ArticleResponse, NewsSearchItem } from '@/records/articles/types';
import { createTestStore } from '@/testing/createTestStore';

import {
  createFoundArticleSelector,
  createListArticleSelector,
  getNewsDetailsByBookmarkLink,
} from './viewModels';

afterEach(() => jest.useRealTimers());

const createStore = () =>
  createTestStore({
    reducers: {
      lastFetchDates: lastFetchDatesReducer,
      newsDetails: newsDetailsReducer,
      newsDetailsTranslations: newsDetailsTranslationsReducer,
    },
  }).store;

const answer = (more: Partial<ArticleResponse> = {}) =>
  fetchArticleSuccess('A1', 'all', '', '', {
    Id: 'A1',
    Headline: 'Headline A1',
    Body: '<p>Body</p>',
    ...more,
  });

const record: NewsSearchItem = {
  Id: 'A1',
  Headline: 'In the list',
  UpdatedDate: '2024-03-05',
  Content: 'Summary',
  Geography: ['Chile'],
  LinkFragment: [{ Link: 'list' }],
  Properties: { LinkFragments: [{ Link: 'film', LinkType: 'Video' }] },
};
const url = 'x#tavrin/insightsArticle?articleID=A1';

test('the record of the list is shown until the article has loaded, and after its copy has expired', () => {
  jest.useFakeTimers({ now: 1_700_000_000_000 });
  const { dispatch, getState } = createStore();
  const getPage = createListArticleSelector('A1', () => [record], { hasKeyPoints: true });
  const before = { headline: 'In the list', body: '', highlightedContent: 'Summary' };
  expect(getPage(getState())).toMatchObject(before);

  dispatch(answer());
  const after = { headline: 'Headline A1', body: '<p>Body</p>', geography: ['Chile'] };
  jest.advanceTimersByTime(604_800_000);
  expect(getPage(getState())).toMatchObject(after);
  expect(getCachedItemById('A1')(getState()).data).not.toBeNull();
  jest.advanceTimersByTime(1);
  expect(getPage({ ...getState() })).toMatchObject(before);
});

test('the links are those of the list or of the article, by where it was opened', () => {
  const { dispatch, getState } = createStore();
  const { LinkFragment: _links, ...opened } = record;
  const pages = {
    news: createListArticleSelector('A1', () => [record]),
    newsWithoutLinks: createListArticleSelector('A1', () => [opened]),
    found: createFoundArticleSelector(record),
    opened: createFoundArticleSelector(opened),
    openedAgain: createFoundArticleSelector({ Id: 'A1' }),
    saved: getNewsDetailsByBookmarkLink({ id: 'A1', url }),
  };
  const readLinks = () =>
    Object.entries(pages).map(([name, getPage]) => {
      const page = getPage({ ...getState(), oldNewsDetails: {} });
      return `${name}: ${page.LinkFragment.map(({ Link }) => Link).join()}`;
    });
  const inLists = ['news: list', 'newsWithoutLinks: ', 'found: list'];
  expect(readLinks()).toEqual([...inLists, 'opened: film', 'openedAgain: ', 'saved: ']);

  const LinkFragments = [{ Link: 'article', LinkType: 'Video' }];
  dispatch(answer({ Properties: { LinkFragments } }));
  const own = ['opened: article', 'openedAgain: article', 'saved: article'];
  expect(readLinks()).toEqual([...inLists, ...own]);

  dispatch(answer({ Properties: { LinkFragments: [] } }));
  expect(readLinks()).toEqual([...inLists, 'opened: ', 'openedAgain: ', 'saved: ']);
});

test('a saved link opens the version that was saved, whichever is chosen elsewhere', () => {
  const { dispatch, getState } = createStore();
  const inSpanish = { Id: 'S', Headline: 'Titular', Properties: { LinkReferenceIds: ['A1'] } };
  dispatch(answer({ Translation: [{ Id: 'A1' }, inSpanish] }));
  dispatch(fetchArticleTranslationsSuccess('A1', [{ Id: 'A1' }, inSpanish]));
  dispatch(setActiveTranslation({ parentArticleId: 'A1', translationId: 'S' }));

  const state = { ...getState(), oldNewsDetails: {} };
  const inFeed = createListArticleSelector('A1', () => [record])(state);
  const saved = getNewsDetailsByBookmarkLink({ id: 'A1', url })(state);
  expect([inFeed.headline, saved.headline]).toEqual(['Titular', 'Headline A1']);
});

test.each([
  [url, { id: 'A1', isOldArticle: false }],
  ['x/news/article?id=12&k=1', { id: '', isOldArticle: true }],
  ['x/elsewhere', { id: '', isOldArticle: false }],
])('a saved link to %s shows its title', (address, expected) => {
  const getPage = getNewsDetailsByBookmarkLink({ id: '1', url: address, title: 'Saved' });
  const state = { ...createStore().getState(), oldNewsDetails: {} };
  expect(getPage(state)).toMatchObject({ headline: 'Saved', body: '', ...expected });
});
