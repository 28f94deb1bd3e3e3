import { REHYDRATE } from 'redux-persist';

import { requestMiddleware } from '@/app/requestMiddleware';
import { LoadType } from '@/constants/contentEnums';
import type { FacetFilters } from '@/constants/filters';
import {
  addToFavoriteReports,
  favoriteReportsReducer,
} from '@/features/bookmarks/reports/favorites/slice';
import { searchReducer } from '@/features/search/slice';
import { settlePrices } from '@/features/prices/actions';
import { NavigationService } from '@/hub/NavigationService';
import type { PriceSymbol } from '@/records/prices/types';
import { onReaderReturn } from '@/services/onReaderReturn';
import { topicPagesTransform } from '@/store/persistence/topicPagesTransform';
import { UserPages } from '@/store/user/userPages';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';

import { type MenuEntry, topMenu } from '../../../service/data/menus';
import * as actions from './actions';
import { topicPagesSaga } from './effects';
import { giftedSymbolChartSaga } from './giftedSymbols';
import { commonInitialFilterState, getId, getValuesFromFacets } from './helpers';
import { createTopicPageSelectors, getTopicPageState } from './selectors';
import { topicPagesReducer } from './slice';
import { FilterType, type TopicPageRequest } from './types';

const service = setUpTestService();

const dubai = { serviceline: 'Crude Oil', commodity: 'Dubai' };
const gas = { serviceline: 'Americas Gas', commodity: 'Americas Gas' };
const shownFeeds = [FilterType.News, FilterType.Commentary, FilterType.Reports];

async function start() {
  const { store } = createTestStore({
    sagas: [topicPagesSaga, giftedSymbolChartSaga],
    middlewares: [requestMiddleware],
    reducers: {
      topicPages: topicPagesReducer,
      search: searchReducer,
      favoriteReports: favoriteReportsReducer,
    },
  });
  await signInTestUser(store, 'full@example.com');

  return async function open(request: TopicPageRequest) {
    const id = getId(request);
    const read = () => getTopicPageState(store.getState(), id);
    const getRows = () => read().prices[read().currentGridId]?.data;
    const settle = () =>
      until(() =>
        [read(), ...Object.values(read().prices), ...shownFeeds.map((type) => read()[type])].every(
          ({ loadType }) => loadType === LoadType.Idle,
        ),
      );
    store.dispatch(actions.fetchTopicPage(request));
    await settle();
    return {
      ...store,
      id,
      read,
      getRows,
      settle,
      choose: (gridId: string) =>
        store.dispatch(
          actions.setCurrentGridId(id, gridId, request.serviceline, request.commodity),
        ),
      loadFeeds() {
        for (const type of shownFeeds) {
          store.dispatch(actions.feedActions[type].search({ id, loadType: LoadType.Load }));
        }
        return settle();
      },
    };
  };
}

const openPage = async (request: TopicPageRequest) => (await start())(request);

const getSearches = async () =>
  (await service.getRequests(/news\/v1\/search$/)).map(({ body }) => body);

const listTopics = (entries: MenuEntry[]): TopicPageRequest[] =>
  entries.flatMap(({ url = '', items = [] }) => {
    const query = new URLSearchParams(url.split('?')[1]);
    const [serviceline, commodity] = [query.get('serviceline'), query.get('topic')];
    return serviceline && commodity ? [{ serviceline, commodity }] : listTopics(items);
  });

test('every market of the menu has prices, news, commentary and reports', async () => {
  const open = await start();
  for (const topic of [...listTopics(topMenu), { ...gas, menuServiceLine: 'European Gas' }]) {
    const { read, getRows, loadFeeds } = await open(topic);
    await loadFeeds();
    const empty = shownFeeds.filter((type) => read()[type].data.length === 0);
    expect({ topic, empty, hasRows: Boolean(getRows()?.length) }).toEqual({
      topic,
      empty: [],
      hasRows: true,
    });
  }
});

test('the tabs become one list of grids, whose first is loaded, sorted and charted', async () => {
  const { id, read, getRows, getState } = await openPage(gas);
  expect(createTopicPageSelectors(id).getGridNames(getState())).toEqual([
    'Daily / Final',
    'Monthly / Bidweek',
  ]);
  const rows = getRows() ?? [];
  const descriptions = rows.map(({ Description }) => Description);
  expect(descriptions).toEqual([...descriptions].sort());
  expect(read().selectedSymbols['Daily / Final']).toEqual(
    rows.slice(0, 3).map((row) => row.Symbol),
  );
  expect(await service.getRequests(/symbol\/search/)).toMatchObject([
    { body: { pageSize: 9, serviceLine: 'Americas Gas', appendAstericks: false } },
  ]);
});

test('only users who may see charts are offered to chart a grid', async () => {
  const { id, read, getState, dispatch } = await openPage(gas);
  const selectors = createTopicPageSelectors(id, { gridId: read().currentGridId });
  const canChart = () => selectors.getPageInfo(getState()).showChart;
  expect(canChart()).toBe(false);
  await signInTestUser({ dispatch }, undefined, { pages: [UserPages.forwardCurvesCharting] });
  expect(canChart()).toBe(true);
});

test('prices of days on which no gas flows are not available', async () => {
  const row = (Symbol: string, day: number, Price: string | null = '3.1') => ({
    Symbol,
    Description: Symbol,
    Price,
    Basis: '0.2',
    AssessmentDate: `2024-01-${day}T00:00:00`,
    PublishedDate: '2024-01-14T20:00:00Z',
  });
  const dated = (Symbol: string, day: number) => ({
    path: `${Symbol}/symbolPricing`,
    body: { Symbol, AssessedDatetime: `2024-01-${day}T00:00:00` },
  });
  const Items = [
    row('IGBBL03', 17),
    row('A', 15),
    row('B', 16),
    row('C', 16, null),
    row('Z', 16, '0.00'),
    { Symbol: 'D', Price: 1 },
  ];
  await service.setAnswers([
    dated('IGBBL00', 14),
    dated('IGBBL21', 16),
    { path: 'symbol/search', body: { Items } },
  ]);
  const { id, dispatch, read, getRows, settle, choose } = await openPage(gas);
  const getPrices = () =>
    getRows()?.map(({ Symbol, Price, Basis }) => [Symbol, Price, Basis].join());

  dispatch(actions.fetchTradeAndFlowDate(id, ['IGBBL00', 'IGBBL21']));
  await until(() => read().tradeAndFlowDates.tradeDate);
  expect(read().tradeAndFlowDates).toMatchObject({
    tradeDate: '14 Jan 2024',
    flowDateStart: '15 Jan 2024',
    flowDateEnd: '16 Jan 2024',
  });
  dispatch(actions.fetchPrices({ ...gas, gridId: 'Daily / Final' }));
  await settle();
  expect(getPrices()).toEqual(['A,3.1,0.2', 'B,3.1,0.2', 'IGBBL03,NA,NA', 'Z,0.00,0.2']);

  choose('Monthly / Bidweek');
  await settle();
  expect(getPrices()).toEqual(['A,NA,NA', 'B,NA,NA', 'C,NA,NA', 'IGBBL03,3.1,0.2', 'Z,NA,NA']);
  const moved = ['A', 'IGBBL03'].map((Symbol): [string, PriceSymbol] => [
    Symbol,
    { Symbol, Price: '3.4', AssessmentDate: '2024-01-17T00:00:00' },
  ]);
  dispatch(settlePrices(new Map(moved)));
  expect(getPrices()).toEqual(['A,NA,NA', 'B,NA,NA', 'C,NA,NA', 'IGBBL03,3.4,0.2', 'Z,NA,NA']);
});

test('a grid that was left while it loaded has its rows on return, and is asked for once', async () => {
  const { choose, settle, getRows } = await openPage(dubai);
  for (const grid of ['Spot Assessments', 'Swaps & Forwards', 'Spot Assessments']) choose(grid);
  await settle();
  choose('Dubai');
  choose('Swaps & Forwards');
  expect(getRows()?.length).toBeGreaterThan(0);
  expect(await service.getRequests(/symbol\/search/)).toHaveLength(3);
});

test('prices that are on their way are not asked for again because their dates have arrived', async () => {
  const { id, dispatch, read, settle, choose } = await openPage(gas);
  await service.setAnswers([{ path: 'symbol/search', isHeld: true }]);
  const gridId = 'Monthly / Bidweek';
  choose(gridId);
  dispatch(actions.fetchTradeAndFlowDate(id, ['IGBBL00', 'IGBBL21']));
  await until(() => read().tradeAndFlowDates.tradeDate);
  dispatch(actions.fetchPrices({ ...gas, gridId }));
  await service.letGo();
  await settle();
  expect(await service.getRequests(/symbol\/search/)).toHaveLength(2);
});

test('only whoever opens a page again that fails gets one of his own', async () => {
  const open = await start();
  await service.setAnswers([{ path: 'topic-pages', delay: 50, times: 2, status: 400 }]);
  const { dispatch, read } = await open(dubai);
  expect(read().error).toBeTruthy();
  const onReturn = jest.fn();
  const stop = onReaderReturn(onReturn);
  dispatch(actions.fetchTopicPage(dubai));
  expect(onReturn).not.toHaveBeenCalled();
  await open(dubai);
  expect(onReturn).toHaveBeenCalledTimes(1);
  stop();
  expect(read()).toMatchObject({ error: null, data: { tabs: expect.anything() } });
});

test('a page needs neither grids nor the list of commodities', async () => {
  await service.setAnswers([
    { path: 'topic-pages', body: { tabs: null } },
    { path: 'commodities', status: 404 },
  ]);
  const { id, getState } = await openPage(dubai);
  expect(createTopicPageSelectors(id).getLoadState(getState())).toMatchObject({
    isLoaded: true,
    hasPrices: false,
    error: null,
  });
});

test('a period reloads news and commentary, and outlives the page and the app', async () => {
  const { id, dispatch, getState, read, loadFeeds, settle } = await openPage({
    ...dubai,
    menuServiceLine: 'Oil',
  });
  const getActive = () =>
    shownFeeds.map((filterType) =>
      createTopicPageSelectors(id, { filterType }).getIsFilterActive(getState()),
    );
  await loadFeeds();
  expect(getActive()).toEqual([false, false, false]);

  const period = ['2024-01-01', '2024-01-31'] as const;
  const facets = { ...read().news.facetFilters, 'Key Sector': ['LNG'] };
  dispatch(
    actions.setNewsFilters({ id, filters: { ...commonInitialFilterState, period }, facets }),
  );
  await settle();
  expect((await getSearches()).map((body) => body?.sector)).toEqual(Array(5).fill(['Oil']));
  expect(getActive()).toEqual([true, true, true]);

  dispatch(actions.changeUnreadCount({ id, filterType: FilterType.News, count: 2 }));
  const stored = topicPagesTransform.in(getState().topicPages, 'topicPages', {});
  const topicPages = {
    ...JSON.parse(JSON.stringify(stored)),
    spoiled: { news: [] },
  };
  dispatch({ type: REHYDRATE, payload: { topicPages } });
  expect(read()).toMatchObject({
    data: null,
    news: { unreadCount: 0, facetFilters: facets },
    marketCommentary: { filters: { period }, facetFilters: { 'Key Sector': ['LNG'] } },
  });
});

test('a slow answer does not land under newer filters', async () => {
  const { id, dispatch, read, settle } = await openPage(dubai);
  const Items = [{ Id: 'late' }];
  await service.setAnswers([{ path: 'news/v1/search$', times: 1, delay: 200, body: { Items } }]);
  dispatch(actions.searchNews({ id, loadType: LoadType.Load }));
  await until(async () => (await getSearches()).length === 1);
  dispatch(actions.setNewsFilters({ id, filters: commonInitialFilterState }));
  await settle();
  await service.untilQuiet();
  expect(read().news.data).not.toContainEqual(expect.objectContaining({ Id: 'late' }));
});

test('a live article joins only the feed that it belongs to', async () => {
  const { id, dispatch, read, loadFeeds, settle } = await openPage(dubai);
  await loadFeeds();
  dispatch(actions.searchNews({ id, loadType: LoadType.PageLoad }));
  await settle();
  const article = read().news.data.findLast(({ ContentType }) => ContentType === 'News');
  await loadFeeds();
  const item = {
    id: article?.Id ?? '',
    contentType: 'News',
    contentGroup: 'News',
    publication: 'P',
  };
  dispatch(actions.putRealtimeNews({ id, item, filterType: FilterType.Commentary }));
  dispatch(actions.putRealtimeNews({ id, item, filterType: FilterType.News }));
  await until(() => read().news.unreadCount === 1);
  expect(read().news.data[0]?.Id).toBe(item.id);
  expect((await getSearches()).slice(-2).map((body) => body?.contentType)).toEqual(
    expect.arrayContaining([['Market Commentary'], ['Top News', 'News', 'Flash']]),
  );
});

test('a report that has been published since joins those that are held', async () => {
  const { id, dispatch, read, loadFeeds, settle } = await openPage(dubai);
  await loadFeeds();
  dispatch(actions.searchTopicPageReports({ id, loadType: LoadType.PageLoad }));
  await settle();
  const held = read().reports.data;
  const Items = [{ Id: 'new', ReportName: 'Crude Oil Daily' }, held[0]];
  await service.setAnswers([{ path: 'news/v1/search$', times: 1, body: { Items } }]);
  dispatch(actions.searchTopicPageReports({ id, loadType: LoadType.CatchUp }));
  await until(() => read().reports.data.length === held.length + 1);
  expect(read().reports.data.map(({ Id }) => Id)).toEqual(['new', ...held.map(({ Id }) => Id)]);
});

test('a service line with a hyphen is asked for by its whole name', async () => {
  const { loadFeeds } = await openPage({ serviceline: 'Low-Carbon Fuels', commodity: 'Bio-LNG' });
  await service.reset();
  await loadFeeds();
  const searches = await service.getRequests(/v1\/search$/);
  expect(searches.map(({ body }) => body?.sector)).toEqual(
    shownFeeds.map(() => ['Low-Carbon Fuels']),
  );
});

test('without saved reports, "saved only" finds none', async () => {
  const { id, dispatch, read, loadFeeds, settle } = await openPage(dubai);
  await loadFeeds();
  const filters = { ...commonInitialFilterState, custom: { showFavorite: true } };
  dispatch(actions.setReportsFilters({ id, filters, facets: {} }));
  await settle();
  expect(read().reports).toMatchObject({ data: [], error: null });
  expect(read().reports.facets.map(({ Name }) => Name)).toEqual(['Report Name', 'Geography']);
});

test('"saved only" keeps to the language in which a report is saved, also of those published since', async () => {
  const { id, dispatch, read, settle } = await openPage(dubai);
  const saved = { name: 'Oil Daily', packageShortCode: 'OD', language: 'English' };
  dispatch(addToFavoriteReports({ bookmarkReports: [saved] }));
  const report = { PackageShortCode: 'OD', ReportName: 'Oil Daily' };
  const answer = (...issues: number[]) => {
    const Items = issues.flatMap((issue) =>
      ['English', 'Spanish'].map((Language) => ({
        ...report,
        Id: `${Language} ${issue}`,
        Language,
      })),
    );
    return service.setAnswers([{ path: 'news/v1/search$', body: { Items, TotalPages: 9 } }]);
  };
  await answer(1);
  const filters = { ...commonInitialFilterState, custom: { showFavorite: true } };
  dispatch(actions.setReportsFilters({ id, filters, facets: {} }));
  await settle();
  const getIds = () => read().reports.data.map(({ Id }) => Id);
  expect(getIds()).toEqual(['English 1']);

  await answer(2, 1);
  dispatch(actions.searchTopicPageReports({ id, loadType: LoadType.CatchUp }));
  await until(() => getIds().length > 1);
  expect(getIds()).toEqual(['English 2', 'English 1']);
});

test.each([
  ['of its own desk offers others', undefined, true],
  ['with the news of another desk offers no further one', 'Oil', false],
])('the filter of a page %s', async (_name, menuServiceLine, isOffered) => {
  const { read, loadFeeds } = await openPage({ ...dubai, menuServiceLine });
  await loadFeeds();
  const feeds = () => [read().news, read().marketCommentary];
  await until(() => feeds().every(({ facets }) => facets.length > 0));
  const names = feeds().map(({ facets }) => facets.map(({ Name }) => Name));
  expect(names.map((one) => one.includes('Key Sector'))).toEqual([isOffered, isOffered]);
});

test('after another period, reports are still offered from the desk that they come from', async () => {
  const { id, dispatch, read, loadFeeds } = await openPage({
    ...gas,
    menuServiceLine: 'European Gas',
  });
  await loadFeeds();
  const getNames = () => getValuesFromFacets(read().reports.facets, 'Report Name') ?? [];
  await until(() => getNames().length > 0);
  const { facets } = read().reports;
  dispatch(actions.updateTopicPageFacets({ id, period: commonInitialFilterState.period }));
  await until(() => read().reports.facets !== facets);
  expect(getNames()).not.toEqual([]);
});

test('a symbol whose history is withheld leaves the chart again', async () => {
  const show = jest.fn();
  jest
    .spyOn(NavigationService, 'getNotificationManager')
    .mockReturnValue({ show, hide: jest.fn() });
  const headers = { 'x-symbolhistory-response-code': 'HISTORY-NOT-AUTHORIZED' };
  await service.setAnswers([{ path: 'highcharts.*PCA248', headers, body: [] }]);
  const { id, dispatch, read } = await openPage(dubai);

  for (const [place, symbol] of ['PCA248', 'PCA123'].entries()) {
    dispatch(actions.addRemoveChartSymbol({ id, gridId: 'Dubai', symbol }));
    await until(() => show.mock.calls.length > place);
  }
  expect(read().selectedSymbols.Dubai?.slice(3)).toEqual(['PCA123']);
  expect(show.mock.calls.map(([{ message }]) => message)).toEqual([
    expect.stringContaining('Symbol PCA248 is not included'),
    'Chart Updated',
  ]);
});

test('all types of news are all that the page offers, and bring no less than all but one', async () => {
  const { id, read, dispatch } = await openPage(dubai);
  const load = async (facets?: FacetFilters) => {
    if (facets) dispatch(actions.setNewsFilters({ id, filters: read().news.filters, facets }));
    dispatch(actions.searchNews({ id, loadType: LoadType.Load }));
    await until(() => read().news.loadType === LoadType.Idle && read().news.facets.length > 0);
    return read().news.data.length;
  };
  await load();
  const offered = getValuesFromFacets(read().news.facets, 'Content Type') ?? [];
  await load({ 'Content Type': [] });
  await load();
  expect((await getSearches()).at(-1)?.contentType).toEqual(offered);
  expect(read().news.facetFilters).toEqual({ 'Content Type': [] });
});

test('the first news do not wait for their facets, and have the types that the filter then shows', async () => {
  const { id, read, dispatch } = await openPage(dubai);
  await service.setAnswers([{ path: 'search/facets', isHeld: true }]);
  const load = (loadType: LoadType) => {
    dispatch(actions.searchNews({ id, loadType }));
    return until(() => read().news.loadType === LoadType.Idle);
  };
  await load(LoadType.Load);
  expect([read().news.data.length, read().news.facets]).toEqual([20, []]);
  await service.letGo();
  await until(() => read().news.facets.length > 0);
  await load(LoadType.PageLoad);
  const types = (await getSearches()).map((body) => body?.contentType);
  expect(types).toEqual([types[0], types[0]]);
  expect(types[0]).toEqual(read().news.facetFilters['Content Type']);
});
