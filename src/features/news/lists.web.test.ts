import type { UnknownAction } from '@reduxjs/toolkit';

import { LoadType, NewsTab } from '@/constants/contentEnums';
import { toAlertInput } from '@/features/alerts/alertLists';
import { alertsSaga } from '@/features/alerts/effects';
import { isBellLoading } from '@/features/alerts/selectors';
import { addAlert, alertsReducer, deleteAlert } from '@/features/alerts/slice';
import { noFilters } from '@/records/articles/filters';
import { newsApi } from '@/records/articles/service';
import type { NewsSearchItem } from '@/records/articles/types';
import { logout } from '@/store/user/slice';
import { createTestStore } from '@/testing/createTestStore';
import {
  type AnswerRule,
  type RecordedRequest,
  setUpTestService,
} from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';

import { newsSaga } from './effects';
import { newsInfographicsSaga } from './infographics/effects';
import * as infographics from './infographics/slice';
import { getAlertList } from './selectors';
import {
  addMissedNews,
  type ClientEventsScreenParams,
  clearClientEvents,
  fetchNews,
  newsReducer,
  putRealTimeNews,
  putRealTimeNewsSuccess,
  setFilters,
  updateFilters,
  updateFiltersFail,
} from './slice';
import { briefings } from './spotlights/briefings';
import { briefingsSaga, spotlightsSaga } from './spotlights/effects';
import { spotlights } from './spotlights/spotlights';

const service = setUpTestService();

async function start() {
  const { store, getTypes } = createTestStore({
    sagas: [newsSaga, newsInfographicsSaga, spotlightsSaga, briefingsSaga, alertsSaga],
    reducers: {
      news: newsReducer,
      newsInfographics: infographics.newsInfographicsReducer,
      spotlights: spotlights.reducer,
      briefings: briefings.reducer,
      alerts: alertsReducer,
    },
  });
  await signInTestUser(store);

  const { dispatch, getState, subscribe } = store;
  return { dispatch, getState, subscribe, getTypes };
}

type Running = Awaited<ReturnType<typeof start>>;
type State = ReturnType<Running['getState']>;

/** Keeps the app from taking the service for slow, which it does after a second. */
function trustService() {
  const setTimer = setTimeout;
  const patient = (end: () => void, time?: number) => setTimer(end, time === 1000 ? 60_000 : time);
  jest.spyOn(globalThis, 'setTimeout').mockImplementation(patient as typeof setTimeout);
}
afterEach(() => jest.restoreAllMocks());

const getSearches = () => service.getRequests(/\/v1\/search$/);
const idsOf = (items: readonly NewsSearchItem[] | null) => items?.map(({ Id }) => Id) ?? [];
const pageOf = (page: number, ...ids: string[]) => ({
  Page: page,
  TotalPages: 3,
  Items: ids.map((Id) => ({ Id })),
});
/** Answers the next search, or the next few. */
const once = (answer: Partial<AnswerRule>) => ({ path: '/v1/search$', times: 1, ...answer });
const place = { loadType: LoadType.Load, serviceLine: ['Crude Oil'] };
const notice = { id: 'rt-1', contentType: 'News', contentGroup: 'News', publication: 'Oil' };

type ListCase = {
  name: string;
  load: (loadType: LoadType) => UnknownAction;
  filter: UnknownAction;
  getList: (state: State) => {
    data: NewsSearchItem[] | null;
    nextPage: number;
    loadType: LoadType;
    error: unknown;
  };
};

const filters = { filters: { keyword: 'oil' }, facets: {} };
const lists: ListCase[] = [
  {
    name: 'latest news',
    load: (loadType) => fetchNews(NewsTab.AllNews, loadType, false),
    filter: setFilters(filters, NewsTab.AllNews),
    getList: ({ news }) => news.all,
  },
  {
    name: 'infographics',
    load: infographics.fetchNewsInfographics,
    filter: infographics.setFilters(filters),
    getList: ({ newsInfographics }) => newsInfographics,
  },
  {
    name: 'spotlights',
    load: (loadType) => spotlights.actions.fetch({ ...place, loadType }),
    filter: spotlights.actions.setFilters(filters),
    getList: (state) => state.spotlights,
  },
  {
    name: 'briefings',
    load: (loadType) => briefings.actions.fetch({ ...place, loadType }),
    filter: briefings.actions.setFilters(filters),
    getList: (state) => state.briefings,
  },
];

test('the top news are loaded page by page to their end, each article once', async () => {
  const { dispatch, getState } = await start();
  const getFeed = () => getState().news.top;
  dispatch(fetchNews(NewsTab.TopNews, LoadType.Load, false));
  await until(() => getFeed().data);

  while (getFeed().nextPage !== -1) {
    dispatch(fetchNews(NewsTab.TopNews, LoadType.PageLoad));
    await until(() => getFeed().loadType === LoadType.Idle);
  }
  const ids = idsOf(getFeed().data);
  expect(new Set(ids).size).toBe(ids.length);
  const pages = (await getSearches()).map(({ body }) => body?.page);
  expect(pages).toEqual(pages.map((_page, index) => index + 1));
  expect(ids.length).toBeGreaterThan(20 * (pages.length - 1));
});

describe.each(lists)('$name', ({ load, filter, getList }) => {
  test('a late page does not touch the list that was filtered meanwhile', async () => {
    await service.setAnswers([
      once({ body: pageOf(1, 'a', 'b') }),
      once({ body: pageOf(2, 'late'), delay: 300 }),
      once({ body: pageOf(1, 'found'), times: 2 }),
    ]);
    const { dispatch, getState } = await start();
    dispatch(load(LoadType.Load));
    await until(() => getList(getState()).nextPage === 2);
    dispatch(load(LoadType.PageLoad));
    await until(async () => (await getSearches()).length > 1);
    dispatch(filter);
    await until(() => idsOf(getList(getState()).data).includes('found'));
    await service.untilQuiet();
    expect(getList(getState())).toMatchObject({ data: [{ Id: 'found' }], loadType: 'idle' });
  });

  test('no page is loaded while the load of a filter runs', async () => {
    await service.setAnswers([
      once({ body: pageOf(1, 'a') }),
      once({ body: pageOf(1, 'found'), times: 2, delay: 100 }),
    ]);
    const { dispatch, getState } = await start();
    dispatch(load(LoadType.Load));
    await until(() => getList(getState()).nextPage === 2);
    dispatch(filter);
    dispatch(load(LoadType.PageLoad));
    await until(() => getList(getState()).loadType === LoadType.Idle);
    expect(idsOf(getList(getState()).data)).toEqual(['found']);
    expect((await getSearches()).filter(({ body }) => body?.page !== 1)).toEqual([]);
  });

  test('a filter that fails leaves no rows of before', async () => {
    await service.setAnswers([once({ body: pageOf(1, 'a') }), once({ status: 500, times: 2 })]);
    const { dispatch, getState } = await start();
    dispatch(load(LoadType.Load));
    await until(() => getList(getState()).nextPage === 2);
    dispatch(filter);
    await until(() => getList(getState()).error);
    expect(idsOf(getList(getState()).data)).toEqual([]);
  });

  test('a page repeats nothing, and a refresh replaces all', async () => {
    await service.setAnswers([
      once({ body: pageOf(1, 'a', 'b') }),
      once({ body: pageOf(2, 'b', 'c') }),
      once({ body: pageOf(1, 'd') }),
    ]);
    const { dispatch, getState } = await start();
    dispatch(load(LoadType.Load));
    await until(() => getList(getState()).nextPage === 2);
    dispatch(load(LoadType.PageLoad));
    await until(() => getList(getState()).nextPage === 3);
    expect(idsOf(getList(getState()).data)).toEqual(['a', 'b', 'c']);
    dispatch(load(LoadType.Refresh));
    await until(() => getList(getState()).nextPage === 2);
    expect(idsOf(getList(getState()).data)).toEqual(['d']);
  });

  test('what was published while the reader was away comes above all known rows', async () => {
    await service.setAnswers([
      once({ body: pageOf(1, 'a', 'b') }),
      once({ body: pageOf(2, 'c') }),
      once({ status: 500 }),
    ]);
    const { dispatch, getState } = await start();
    dispatch(load(LoadType.Load));
    await until(() => getList(getState()).nextPage === 2);
    dispatch(load(LoadType.PageLoad));
    await until(() => getList(getState()).nextPage === 3);
    dispatch(load(LoadType.CatchUp));
    await until(async () => (await getSearches()).length === 3);
    await service.setAnswers([once({ body: pageOf(1, 'new', 'a') })]);
    dispatch(load(LoadType.CatchUp));
    await until(() => idsOf(getList(getState()).data).length > 3);
    expect(idsOf(getList(getState()).data)).toEqual(['new', 'a', 'b', 'c']);
    expect(getList(getState())).toMatchObject({ nextPage: 3, error: null });
  });

  test('below what came out while the reader was away, the list goes on', async () => {
    await service.setAnswers([once({ body: pageOf(1, 'a', 'b') })]);
    const { dispatch, getState } = await start();
    dispatch(load(LoadType.Load));
    await until(() => getList(getState()).nextPage === 2);

    const pages = [['v', 'w'], ['x', 'y'], ['z', 'a'], ['b', 'c'], ['d']];
    await service.setAnswers(
      pages.map((ids, index) => ({
        path: '/v1/search$',
        asks: `"page":${index + 1},`,
        body: { ...pageOf(index + 1, ...ids), TotalPages: pages.length },
      })),
    );
    dispatch(load(LoadType.CatchUp));
    await until(() => idsOf(getList(getState()).data).length > 2);
    dispatch(load(LoadType.PageLoad));
    await until(() => getList(getState()).loadType === LoadType.Idle);
    expect(idsOf(getList(getState()).data).join('')).toBe('vwxyzabc');
  });

  test('an answer ends the failure before it', async () => {
    await service.setAnswers([
      once({ status: 500 }),
      once({ body: { ...pageOf(3), Items: [] }, times: 2 }),
    ]);
    const { dispatch, getState } = await start();
    dispatch(load(LoadType.Load));
    await until(() => getList(getState()).error);
    dispatch(filter);
    await until(() => getList(getState()).data && !getList(getState()).error);
    expect(getList(getState())).toMatchObject({ data: [], errorFrom: null });
  });

  test('nothing arrives after the user has signed out', async () => {
    await service.setAnswers([once({ delay: 150 })]);
    const { dispatch, getState } = await start();
    dispatch(load(LoadType.Load));
    await until(async () => (await getSearches()).length > 0);
    dispatch(logout());
    const before = getList(getState());
    await service.untilQuiet();
    expect(getList(getState())).toBe(before);
  });
});

test.each([
  { name: 'after the articles', search: { delay: 200 }, loadType: LoadType.Idle },
  { name: 'after their failure', search: { delay: 200, status: 500 }, loadType: LoadType.Idle },
  { name: 'before articles that are slow', search: { isHeld: true }, loadType: LoadType.Load },
])('what a feed can be filtered by is loaded $name', async ({ search, loadType }) => {
  await service.setAnswers([once(search)]);
  if (!search.isHeld) trustService();
  const { dispatch, getState } = await start();
  dispatch(fetchNews(NewsTab.TopNews, LoadType.Load));
  await until(async () => (await service.getRequests(/facets/)).length > 0);
  expect(getState().news.top.loadType).toBe(loadType);
  await until(() => getState().news.facets.length > 0);
});

test('facets that fail to load do not turn a page into the whole list', async () => {
  await service.setAnswers([
    once({ body: pageOf(1, 'a') }),
    once({ body: pageOf(2, 'b'), delay: 150 }),
    { path: 'facets', status: 500 },
  ]);
  const { dispatch, getState, getTypes } = await start();
  dispatch(fetchNews(NewsTab.AllNews, LoadType.Load, false));
  await until(() => getState().news.all.data);
  dispatch(fetchNews(NewsTab.AllNews, LoadType.PageLoad));
  dispatch(updateFilters(NewsTab.AllNews));
  await until(() => getTypes().includes(updateFiltersFail.type));
  await until(() => getState().news.all.nextPage === 3);
  expect(idsOf(getState().news.all.data)).toEqual(['a', 'b']);
});

test('facets that fail after the page has come leave the feed live', async () => {
  await service.setAnswers([{ path: 'facets', status: 500 }]);
  const { dispatch, getState, getTypes } = await start();
  dispatch(fetchNews(NewsTab.AllNews, LoadType.Load, false));
  await until(() => getState().news.all.data);
  dispatch(updateFilters(NewsTab.AllNews));
  await until(() => getTypes().includes(updateFiltersFail.type));
  expect(getState().news.all.error).toBeNull();
});

test('the briefings of one sector do not stand under another whose search fails', async () => {
  await service.setAnswers([once({ body: pageOf(1, 'oil') }), once({ status: 500 })]);
  const { dispatch, getState } = await start();
  dispatch(briefings.actions.fetch(place));
  await until(() => getState().briefings.nextPage === 2);
  dispatch(briefings.actions.resetFilters());
  dispatch(briefings.actions.fetch({ ...place, serviceLine: ['LNG'] }));
  await until(() => getState().briefings.error);
  expect(getState().briefings).toMatchObject({ data: [], nextPage: -1 });
});

test('what the briefings of one sector have missed does not appear under the next', async () => {
  await service.setAnswers([
    once({ delay: 150 }),
    once({ asks: 'LNG', body: pageOf(1, 'gas') }),
    once({ times: 9, body: { ...pageOf(1, 'oil'), TotalPages: 1 } }),
  ]);
  const { dispatch, getState } = await start();
  dispatch(briefings.actions.fetch(place));
  dispatch(briefings.actions.fetch({ ...place, loadType: LoadType.CatchUp }));
  await until(async () => (await getSearches()).length > 0);
  dispatch(briefings.actions.resetFilters());
  dispatch(briefings.actions.fetch({ ...place, serviceLine: ['LNG'] }));
  await until(() => getState().briefings.nextPage === 2);
  await service.untilQuiet();
  expect(idsOf(getState().briefings.data)).toEqual(['gas']);
});

test('the late facets of one sector are not offered for the next', async () => {
  await service.setAnswers([{ path: 'facets', times: 1, status: 200, body: [], delay: 400 }]);
  const { dispatch, getState } = await start();
  const getFacetRequests = () => service.getRequests(/facets/);
  dispatch(spotlights.actions.fetch({ ...place, needUpdateFilters: true }));
  await until(async () => (await getFacetRequests()).length > 0);
  dispatch(spotlights.actions.resetFilters());
  dispatch(spotlights.actions.fetch({ ...place, serviceLine: ['LNG'], needUpdateFilters: true }));
  await until(() => getState().spotlights.facets.length > 0);
  const { facets } = getState().spotlights;
  await until(async () => (await getSearches()).length === 2);
  expect(getState().spotlights.facets).toBe(facets);
});

test('the events of one service line do not appear under another', async () => {
  await service.setAnswers([
    once({ body: pageOf(1, 'late'), isHeld: true }),
    once({ body: pageOf(1, 'gas') }),
  ]);
  const { dispatch, getState } = await start();
  const load = (serviceLine: string) =>
    dispatch(fetchNews(NewsTab.ClientEvents, LoadType.Load, false, { serviceLine }));
  load('Crude Oil');
  await until(async () => (await getSearches()).length > 0);
  dispatch(clearClientEvents());
  load('LNG');
  await until(() => getState().news.clientEvents.data);
  await service.letGo();
  await service.untilQuiet();
  expect(idsOf(getState().news.clientEvents.data)).toEqual(['gas']);
  const bodies = (await getSearches()).map(({ body }) => body);
  expect(bodies).toMatchObject([
    { contentType: ['Webinar'], sector: ['Crude Oil'] },
    { contentType: ['Webinar'], sector: ['LNG'] },
  ]);
});

test.each([
  [
    'what was missed',
    (place: ClientEventsScreenParams) =>
      fetchNews(NewsTab.ClientEvents, LoadType.CatchUp, false, place),
  ],
  [
    'a live event',
    (place: ClientEventsScreenParams) => putRealTimeNews(notice, NewsTab.ClientEvents, place),
  ],
])('%s of one service line does not appear under the next', async (_name, arrive) => {
  await service.setAnswers([
    once({
      asks: 'Crude Oil',
      times: 9,
      body: { ...pageOf(1, 'crude'), TotalPages: 1 },
      delay: 150,
    }),
    once({ asks: 'LNG', times: 9, body: pageOf(1, 'gas') }),
  ]);
  const { dispatch, getState } = await start();
  const crude = { serviceLine: 'Crude Oil' };
  const gas = { serviceLine: 'LNG' };
  dispatch(fetchNews(NewsTab.ClientEvents, LoadType.Load, false, crude));
  dispatch(arrive(crude));
  await until(async () => (await getSearches()).length > 0);
  dispatch(clearClientEvents());
  dispatch(fetchNews(NewsTab.ClientEvents, LoadType.Load, false, gas));
  await until(() => getState().news.clientEvents.data);
  await service.untilQuiet();
  await new Promise((resolve) => setTimeout(resolve, 600));
  expect(idsOf(getState().news.clientEvents.data)).toEqual(['gas']);
});

test('what a feed has missed is merged above all of its pages', async () => {
  await service.setAnswers([
    once({ body: pageOf(1, 'a', 'b') }),
    once({ body: pageOf(2, 'c', 'd') }),
    once({ body: pageOf(1, 'new', 'a') }),
  ]);
  const { dispatch, getState, getTypes } = await start();
  const getFeed = () => getState().news.all;
  dispatch(fetchNews(NewsTab.AllNews, LoadType.Load, false));
  await until(() => getFeed().nextPage === 2);
  dispatch(fetchNews(NewsTab.AllNews, LoadType.PageLoad));
  await until(() => getFeed().nextPage === 3);

  dispatch(fetchNews(NewsTab.AllNews, LoadType.CatchUp));
  expect(getFeed().loadType).toBe(LoadType.Idle);
  await until(() => getTypes().includes(addMissedNews.type));
  expect(idsOf(getFeed().data)).toEqual(['new', 'a', 'b', 'c', 'd']);
  expect(getFeed()).toMatchObject({ nextPage: 3, unreadCount: 1 });
});

test('a feed gets what it has missed also if its facets arrive meanwhile', async () => {
  await service.setAnswers([
    once({ body: pageOf(1, 'a') }),
    once({ body: pageOf(1, 'missed', 'a'), isHeld: true }),
  ]);
  const { dispatch, getState } = await start();
  const getFeed = () => getState().news.all;
  dispatch(fetchNews(NewsTab.AllNews, LoadType.Load, false));
  await until(() => getFeed().data);
  dispatch(fetchNews(NewsTab.AllNews, LoadType.CatchUp));
  await until(async () => (await getSearches()).length > 1);
  dispatch(updateFilters(NewsTab.AllNews));
  await until(() => getState().news.facets.length > 0);
  expect(idsOf(getFeed().data)).toEqual(['a']);
  await service.letGo();
  await until(() => idsOf(getFeed().data).join() === 'missed,a');
});

test('a filter that is set while a feed catches up gets none of its articles', async () => {
  await service.setAnswers([
    once({ body: pageOf(1, 'a') }),
    once({ body: pageOf(1, 'missed', 'a'), delay: 300 }),
    once({ body: pageOf(1, 'found'), times: 2 }),
  ]);
  const { dispatch, getState } = await start();
  dispatch(fetchNews(NewsTab.AllNews, LoadType.Load, false));
  await until(() => getState().news.all.data);
  dispatch(fetchNews(NewsTab.AllNews, LoadType.CatchUp));
  await until(async () => (await getSearches()).length > 1);
  dispatch(setFilters(filters, NewsTab.AllNews));
  await until(() => getState().news.all.data);
  await service.untilQuiet();
  expect(idsOf(getState().news.all.data)).toEqual(['found']);
});

describe('a live notice', () => {
  const lastSearch = async () => (await getSearches()).at(-1)?.body;

  test.each([
    [NewsTab.TopNews, { subject: ['Topics'], contentType: ['Top News'] }],
    [NewsTab.ClientEvents, { contentType: ['Webinar'] }],
  ])('of the feed "%s" is looked up and put first', async (tab, expected) => {
    await service.setAnswers([once({ body: pageOf(1, 'rt-1') })]);
    const { dispatch, getState } = await start();
    dispatch(putRealTimeNews(notice, tab));
    await until(() => getState().news[tab].unreadCount === 1);
    expect(idsOf(getState().news[tab].data)).toEqual(['rt-1']);
    expect(await lastSearch()).toMatchObject({ query: ' id:%20%22rt-1%22', ...expected });
  });

  test('of an article that is listed renews it where it stands', async () => {
    const corrected = { ...pageOf(1), Items: [{ Id: 'rt-1', Headline: 'Corrected' }] };
    await service.setAnswers([once({ body: pageOf(1, 'a', 'rt-1') }), once({ body: corrected })]);
    const { dispatch, getState, getTypes } = await start();
    dispatch(fetchNews(NewsTab.AllNews, LoadType.Load, false));
    await until(() => getState().news.all.data);
    dispatch(putRealTimeNews(notice, NewsTab.AllNews));
    await until(() => getTypes().includes(putRealTimeNewsSuccess.type));
    expect(getState().news.all).toMatchObject({
      data: [{ Id: 'a' }, { Id: 'rt-1', Headline: 'Corrected' }],
      unreadCount: 0,
    });
  });

  test('stays if an answer from before it replaces the list', async () => {
    await service.setAnswers([
      once({ body: pageOf(1, 'a') }),
      once({ body: pageOf(1, 'b', 'a'), delay: 800 }),
      once({ body: pageOf(1, 'rt-1') }),
    ]);
    const { dispatch, getState } = await start();
    dispatch(fetchNews(NewsTab.AllNews, LoadType.Load, false));
    await until(() => getState().news.all.data);
    dispatch(fetchNews(NewsTab.AllNews, LoadType.Refresh, false));
    await until(async () => (await getSearches()).length > 1);
    dispatch(putRealTimeNews(notice, NewsTab.AllNews));
    await until(() => getState().news.all.unreadCount > 0);
    await service.untilQuiet();
    expect(idsOf(getState().news.all.data)).toEqual(['rt-1', 'b', 'a']);
  });

  test('stays if so much was missed that the feed starts again', async () => {
    const far = ['m', 'n', 'o', 'p', 'q'].map((id) => ({ ...pageOf(1, id), TotalPages: 9 }));
    await service.setAnswers([
      once({ body: pageOf(1, 'a') }),
      once({ asks: 'rt-1', body: pageOf(1, 'rt-1') }),
      ...far.map((body) => once({ body, isHeld: true })),
    ]);
    const { dispatch, getState } = await start();
    dispatch(fetchNews(NewsTab.AllNews, LoadType.Load, false));
    await until(() => getState().news.all.data);
    dispatch(fetchNews(NewsTab.AllNews, LoadType.CatchUp, false));
    dispatch(putRealTimeNews(notice, NewsTab.AllNews));
    await until(() => getState().news.all.unreadCount > 0);
    await service.letGo();
    await until(() => getState().news.all.data?.some(({ Id }) => Id === 'q'));
    expect(idsOf(getState().news.all.data)).toEqual(['rt-1', 'm', 'n', 'o', 'p', 'q']);
  });

  test('among many waits for its turn, and their articles come together', async () => {
    const ids = Array.from({ length: 30 }, (_, index) => `rt-${index}`);
    await service.setAnswers(
      ids.map((id, index) =>
        once({ asks: `${id}%22`, body: pageOf(1, id), delay: index < 2 ? 500 : 0 }),
      ),
    );
    const { dispatch, getState, getTypes } = await start();
    for (const id of ids) dispatch(putRealTimeNews({ ...notice, id }, NewsTab.AllNews));
    await until(async () => (await getSearches()).length >= 2);
    expect((await getSearches()).filter(({ status }) => status === null).length).toBeLessThan(3);
    await until(() => getState().news.all.unreadCount === ids.length);
    const puts = getTypes().filter((type) => type === putRealTimeNewsSuccess.type);
    expect(puts.length).toBeLessThan(ids.length / 2);
  });

  test('is looked up among all that fits one of several words', async () => {
    const { dispatch, getState } = await start();
    const filters = { ...noFilters, keyword: 'crude OR LNG OR unheard' };
    const { Items } = await newsApi.getAllNews({ page: 2, filters });
    dispatch(setFilters({ filters, facets: {} }, NewsTab.AllNews));
    await until(() => getState().news.all.data?.length);
    const [announced] = Items;
    dispatch(putRealTimeNews({ ...notice, id: announced?.Id ?? '' }, NewsTab.AllNews));
    await until(() => getState().news.all.unreadCount === 1);
    expect(getState().news.all.data?.[0]).toMatchObject({ Id: announced?.Id });
  });

  test('without a publication is no article', async () => {
    const { dispatch } = await start();
    dispatch(putRealTimeNews({ ...notice, publication: '' }, NewsTab.TopNews));
    await service.untilQuiet();
    expect(await getSearches()).toEqual([]);
  });

  test('that was looked up under other filters is read with the list', async () => {
    await service.setAnswers([
      once({ body: pageOf(1, 'rt-1'), isHeld: true }),
      once({ body: pageOf(1, 'found'), times: 2 }),
      once({ body: pageOf(1, 'rt-2', 'found') }),
    ]);
    const { dispatch, getState } = await start();
    dispatch(putRealTimeNews(notice, NewsTab.AllNews));
    await until(async () => (await getSearches()).length > 0);
    dispatch(setFilters(filters, NewsTab.AllNews));
    await until(() => getState().news.all.data && getState().news.top.data);
    await service.letGo();
    await until(() => getState().news.all.unreadCount > 0);
    expect(idsOf(getState().news.all.data)).toEqual(['rt-2', 'found']);
  });
});

test('a filter reloads both feeds and keeps what the top news do not offer', async () => {
  const { dispatch, getState } = await start();
  const day = '2020-02-03T12:00:00Z';
  const applied = {
    filters: { keyword: 'oil "crude"', period: [day, day] as const },
    facets: { Topics: ['Refining'], Commodity: ['Crude Oil'], 'Content Type': ['News'] },
  };
  dispatch(setFilters(applied, NewsTab.AllNews));
  expect(getState().news.all).toMatchObject({ data: null, loadType: 'load' });
  await until(() => getState().news.all.data && getState().news.top.data);

  const bodies = (await getSearches()).map(({ body }: RecordedRequest) => body);
  // The two searches arrive in any order.
  expect(bodies).toHaveLength(2);
  expect(bodies).toEqual(
    expect.arrayContaining([
      expect.objectContaining({
        page: 1,
        subject: [],
        contentType: ['Top News', 'Flash'],
        fromDate: expect.not.stringContaining('2020-02-03'),
        toDate: expect.not.stringContaining('2020-02-03'),
      }),
      expect.objectContaining({
        page: 1,
        fromDate: '2020-02-03T00:00:00.000Z',
        query: 'oil%20%22crude%22 ',
        subject: ['Refining'],
        contentType: ['News'],
        commodity: ['Crude Oil'],
      }),
    ]),
  );

  dispatch(setFilters({ facets: { Geography: ['Asia'], Commodity: [] } }, NewsTab.TopNews));
  expect(getState().news.facetFilters).toEqual({
    Topics: ['Refining'],
    'Content Type': ['News'],
    Geography: ['Asia'],
  });
});

test('an alert is made from the filters on screen, found again and deleted', async () => {
  const { dispatch, getState } = await start();
  const getAlertId = () => getState().alerts.instantAlerts.news?.id ?? '';
  dispatch(setFilters({ facets: { 'Content Type': ['News', 'Blog'] } }, NewsTab.AllNews));
  dispatch(updateFilters(NewsTab.AllNews));
  await until(
    () => getState().news.facets.length > 0 && !isBellLoading(getAlertList(getState()))(getState()),
  );
  expect(getAlertId()).toBe('');

  dispatch(addAlert(toAlertInput(getAlertList(getState()))));
  await until(() => getAlertId() !== '');
  const [created] = await service.getRequests(/\/alert$/);
  expect(created?.body).toMatchObject({ Type: 'News', DeliveryMethods: ['PushNotification'] });
  expect(created?.body?.KeyValues).toContainEqual({
    Key: 'contentType',
    KeyValues: [{ Key: 'News' }],
  });

  dispatch(deleteAlert({ id: getAlertId() }));
  await until(() => getAlertId() === '');
});

test('all pages of the latest news have the types that their filter offers', async () => {
  trustService();
  const { dispatch, getState } = await start();
  const load = (loadType: LoadType) => {
    dispatch(fetchNews(NewsTab.AllNews, loadType, loadType === LoadType.Load));
    return until(() => getState().news.all.loadType === LoadType.Idle);
  };
  await load(LoadType.Load);
  const isOffered = ({ Name }: { Name?: string }) => Name === 'Content Type';
  await until(() => getState().news.facets.some(isOffered));
  await load(LoadType.PageLoad);
  const [first, second] = (await getSearches()).map(({ body }) => body?.contentType);
  expect([first, second]).toEqual([expect.arrayContaining(['Podcast']), first]);
});

test('articles of types that the filter of the latest news offers late are listed in their places', async () => {
  const { dispatch, getState } = await start();
  for (const id of ['first', 'second']) {
    const message = { ...notice, id, contentType: 'Podcast' };
    await service.control('POST', 'realtime', { dataType: 'articles', message });
  }
  await service.setAnswers([{ path: 'contenttypes', isHeld: true }]);
  dispatch(fetchNews(NewsTab.AllNews, LoadType.Load));
  await until(() => getState().news.all.loadType === LoadType.Idle);
  const known = idsOf(getState().news.all.data);
  await service.letGo();
  await until(() => getState().news.all.data?.[0]?.Id === 'second');
  const { data, nextPage } = getState().news.all;
  expect(idsOf(data).slice(0, 22)).toEqual(['second', 'first', ...known]);

  dispatch(fetchNews(NewsTab.AllNews, LoadType.PageLoad));
  await until(() => getState().news.all.loadType === LoadType.Idle);
  expect((await getSearches()).at(-1)?.body).toMatchObject({
    contentType: expect.arrayContaining(['Podcast']),
    page: nextPage,
  });
});

test('who reads on in the latest news before all their types are known loses no article and misses none', async () => {
  const { dispatch, getState, subscribe } = await start();
  const getFeed = () => getState().news.all;
  // The podcasts belong to the first page and to the second.
  for (const contentType of ['Podcast', ...Array<string>(25).fill('News'), 'Podcast', 'News']) {
    const message = { ...notice, id: `${contentType} ${Math.random()}`, contentType };
    await service.control('POST', 'realtime', { dataType: 'articles', message });
  }
  await service.setAnswers([
    { path: '/v1/search$', delay: 800 },
    { path: 'contenttypes', delay: 1200 },
  ]);
  const load = async (loadType: LoadType) => {
    dispatch(fetchNews(NewsTab.AllNews, loadType));
    await until(() => getFeed().loadType === LoadType.Idle);
  };

  let shown: string[] = [];
  const lost: string[] = [];
  const stop = subscribe(() => {
    const ids = idsOf(getFeed().data);
    lost.push(...shown.filter((id) => !ids.includes(id)));
    shown = ids;
  });
  await load(LoadType.Load);
  await load(LoadType.PageLoad);
  await service.untilQuiet();
  await load(LoadType.PageLoad);
  stop();
  expect(lost).toEqual([]);
  expect(getFeed().unreadCount).toBe(0);

  await service.setAnswers([]);
  await load(LoadType.Refresh);
  while (idsOf(getFeed().data).length < shown.length) await load(LoadType.PageLoad);
  expect(shown).toEqual(idsOf(getFeed().data).slice(0, shown.length));
});

test('a filter that is chosen before the first articles have come holds when their types do', async () => {
  const { dispatch, getState } = await start();
  const getFeed = () => getState().news.all;
  await service.setAnswers([once({ isHeld: true }), { path: 'contenttypes', delay: 1200 }]);
  dispatch(fetchNews(NewsTab.AllNews, LoadType.Load));
  await until(() => getState().news.facets.length > 0);
  expect(getFeed().data).toBeNull();

  const facets = { 'Content Type': ['Market Commentary'] };
  dispatch(setFilters({ filters: undefined, facets }, NewsTab.AllNews));
  await until(() => getFeed().loadType === LoadType.Idle);
  const found = idsOf(getFeed().data);
  await service.letGo();
  await service.untilQuiet();
  expect(idsOf(getFeed().data)).toEqual(found);
});
