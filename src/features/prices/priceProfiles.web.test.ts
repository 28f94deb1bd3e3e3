import { REHYDRATE } from 'redux-persist';

import { errorMiddleware } from '@/auth/errorMiddleware';
import { LoadType } from '@/constants/contentEnums';
import { lastFetchDatesReducer } from '@/features/lastFetchDates/slice';
import { NavigationService } from '@/hub/NavigationService';
import { noFilters } from '@/records/articles/filters';
import { newsApi } from '@/records/articles/service';
import type { SymbolHistory } from '@/records/prices/symbolHistory';
import { appLeaving } from '@/store/appLeaving';
import { UserPages } from '@/store/user/userPages';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';

import {
  fetchChart,
  fetchChartSuccess,
  fetchMarketCommentary,
  fetchPreviewChart,
  fetchPriceProfile,
  fetchPriceProfileSuccess,
  putRealTimeCommentaryItem,
  putRealTimeCommentaryItemSuccess,
  renewPriceProfile,
} from './actions';
import { withLastPrice } from './chartSeries';
import { priceProfileSaga } from './effects';
import { createPriceProfileSelectors, hasCachedSymbol } from './selectors';
import { holdHistory } from './shownHistories';
import { priceProfilesReducer } from './slice';

const service = setUpTestService();

async function start(pages: string[] = [UserPages.news]) {
  const { store } = createTestStore({
    sagas: [priceProfileSaga],
    middlewares: [errorMiddleware],
    reducers: { priceProfiles: priceProfilesReducer, lastFetchDates: lastFetchDatesReducer },
  });
  await signInTestUser(store, 'full@example.com', { pages });

  const read = (id: string) => createPriceProfileSelectors(id).getItemById(store.getState());
  return {
    ...store,
    read,
    open: (id: string, options = {}) =>
      store.dispatch(fetchPriceProfile({ id, loadType: LoadType.Load, ...options })),
    /** Whether everything that a full profile requests has arrived. */
    isComplete(id: string) {
      const profile = read(id);
      const { symbolMetadata, chart, marketCommentary, portCommentary, subscriberNotes } = profile;
      const loads = [profile, chart, marketCommentary, portCommentary, subscriberNotes];
      return (
        Boolean(symbolMetadata && chart.data) && loads.every(({ loadType }) => loadType === 'idle')
      );
    },
  };
}

const commentary = (...ids: string[]) => ({
  Page: 1,
  TotalPages: 1,
  Items: ids.map((Id) => ({ Id })),
});

test('a profile asks for its price first, then for its history and what was written', async () => {
  const { open, isComplete, read } = await start();
  open('PCA123');
  await until(() => isComplete('PCA123'));

  const requests = await service.getRequests(/^\/(search\/v1|news)/);
  // Those of each step are sent together, and may arrive in any order.
  const first = requests.slice(0, 2).map(({ path }) => path);
  expect(first).toContain('/search/v1/search/rationale');
  expect(first).toContain('/search/v1/symbol/PCA123/symbolPricing');
  expect(requests.slice(2).map(({ path }) => path)).toContain('/search/v1/chart/highcharts');
  const searches = requests.filter(({ path }) => /^.news/.test(path)).map(({ body }) => body);
  expect(searches.map((body) => String(body?.contentType)).sort()).toEqual([
    'Market Commentary',
    'Port Commentary',
    'SubscriptionNotice',
  ]);
  const notes = { contentType: ['SubscriptionNotice'], query: ' PCA123', subjectType: '' };
  expect(searches).toContainEqual(expect.objectContaining({ ...notes, pageSize: 10 }));

  const { symbolMetadata } = read('PCA123');
  const titles = Object.keys(symbolMetadata?.MetadataRows ?? {});
  expect(titles.slice(0, 2)).toEqual(['Assessed Date', 'Published Date']);
  expect(titles).not.toContain('Modified DateTime');
});

test.each([
  ['the preview', {}, { preview: true }, 3],
  ['a widget', {}, { fromWorkspace: true }, 3],
  ['the contracts', {}, { fromContracts: true }, 2],
  ['who may not read news', { pages: [] }, {}, 2],
])(
  '%s loads no more than it shows',
  async (_name, { pages }: { pages?: string[] }, kind, count) => {
    const { open, read } = await start(pages);
    open('PCA123', kind);
    // The history is asked for a moment after the price has come.
    const hasHistory = !('fromContracts' in kind);
    await until(() => (hasHistory ? read('PCA123').chart.data : read('PCA123').symbolMetadata));
    await service.untilQuiet();
    expect(await service.getRequests(/^\/(search\/v1|news)/)).toHaveLength(count);
  },
);

test('a code that names no symbol is not asked for', async () => {
  const { open, getState } = await start();
  open('A');
  await service.untilQuiet();
  expect(getState().priceProfiles).toEqual({});
  expect(await service.getRequests(/symbolPricing/)).toEqual([]);
});

test('a code of one value gets the answer of its symbol, and so does the symbol', async () => {
  const { open, read, getState } = await start();
  open('PCA123_c', { fromContracts: true });
  await until(() => read('PCA123').symbolMetadata);
  expect(read('PCA123_c')).toMatchObject({
    loadType: 'idle',
    symbolMetadata: { Symbol: 'PCA123' },
  });
  expect(hasCachedSymbol(getState(), 'PCA123_c')).toBe(true);
});

test('a price that is read again moves the last day of its history, and a new day loads it anew', async () => {
  const { dispatch, getState, open, isComplete, read } = await start();
  open('PCA123');
  await until(() => isComplete('PCA123'));
  const getSeries = () => {
    const { items } = createPriceProfileSelectors('PCA123').getChartSummary(getState());
    return withLastPrice(items, read('PCA123').symbolMetadata)[0]?.data ?? [];
  };
  const days = getSeries().length;

  const tomorrow = new Date(Date.now() + 86_400_000).toISOString();
  for (const value of ['81.07', '80.42']) {
    const message = { symbol: 'PCA123', value, dateTime: tomorrow };
    await service.control('POST', 'realtime', { dataType: 'pricing', message });
    dispatch(renewPriceProfile({ id: 'PCA123' }));
    await until(() => getSeries().length > days && getSeries().at(-1)?.value === Number(value));
    expect(read('PCA123')).toMatchObject({ loadType: 'idle', symbolMetadata: { Price: value } });
    // The first of them came with the profile.
    expect(await service.getRequests(/highcharts/)).toHaveLength(2);
    expect(getSeries()).toHaveLength(days + 1);
  }
});

test('a correction of the day before reaches the history of the price, also after a failure', async () => {
  const { dispatch, open, isComplete, read } = await start();
  open('PCA123');
  await until(() => isComplete('PCA123'));
  const getBefore = () => read('PCA123').chart.data?.[0]?.data.at(-2);
  const dateTime = new Date(getBefore()?.[0] ?? 0).toISOString();
  const message = { symbol: 'PCA123', value: '70.00', dateTime };
  await service.control('POST', 'realtime', { dataType: 'pricing', message });
  await service.setAnswers([{ path: 'highcharts', times: 1, status: 403 }]);
  dispatch(renewPriceProfile({ id: 'PCA123' }));
  await until(async () => (await service.getRequests(/highcharts/)).length === 2);
  await service.untilQuiet();
  for (let renewals = 0; renewals < 2; renewals += 1) {
    dispatch(renewPriceProfile({ id: 'PCA123' }));
    await until(() => getBefore()?.[1] === 70);
    await service.untilQuiet();
  }
  expect(await service.getRequests(/highcharts/)).toHaveLength(3);
});

test.each([
  [
    'of a profile',
    fetchChart('PCA123', { fromPriceProfile: true, assessedDate: new Date().toISOString() }),
  ],
  ['for which a reader has asked again', fetchChart('PCA123')],
])('a history %s is read once more if a day has begun meanwhile', async (_, request) => {
  const { dispatch, open, isComplete, read } = await start();
  open('PCA123');
  await until(() => isComplete('PCA123'));
  const getDays = () => read('PCA123').chart.data?.[0]?.data.length ?? 0;
  const days = getDays();

  const tomorrow = new Date(Date.now() + 86_400_000).toISOString();
  await service.setAnswers([{ path: 'highcharts', times: 1, delay: 300 }]);
  dispatch(request);
  const message = { symbol: 'PCA123', value: '81.07', dateTime: tomorrow };
  await service.control('POST', 'realtime', { dataType: 'pricing', message });
  dispatch(renewPriceProfile({ id: 'PCA123' }));
  await until(() => getDays() > days);
  expect(getDays()).toBe(days + 1);
});

test('a reader who comes back gets the missed articles, though the price moves on meanwhile', async () => {
  const { dispatch, open, isComplete } = await start();
  open('PCA123');
  await until(() => isComplete('PCA123'));
  await service.untilQuiet();
  await service.control('DELETE', 'requests');
  await service.setAnswers([{ path: 'symbolPricing', times: 1, delay: 300 }]);
  for (const withArticles of [false, true, false]) {
    dispatch(renewPriceProfile({ id: 'PCA123', withArticles }));
  }
  await until(async () => (await service.getRequests(/symbolPricing/)).length === 2);
  await service.untilQuiet();
  expect(await service.getRequests(/news/)).toHaveLength(3);
});

test('a price is read again until it comes, and does not wait for a rationale that cannot', async () => {
  const { dispatch, open, isComplete, read } = await start();
  open('PCA123');
  await until(() => isComplete('PCA123'));
  const { symbolRationale } = read('PCA123');
  const body = { Symbol: 'PCA123', Price: '80.01', MetadataRows: {} };
  await service.setAnswers([
    { path: 'rationale', status: 403 },
    { path: 'PCA123/symbolPricing', status: 403, times: 1 },
    { path: 'PCA123/symbolPricing', status: 200, body },
  ]);

  for (const id of ['PCA123', 'GEG248']) dispatch(renewPriceProfile({ id }));
  await until(() => read('GEG248').symbolMetadata);
  expect(read('PCA123').symbolMetadata?.Price).not.toBe('80.01');
  await until(() => read('PCA123').symbolMetadata?.Price === '80.01');
  expect(read('PCA123').symbolRationale).toBe(symbolRationale);

  await service.setAnswers([{ path: 'rationale', status: 200, body: { Items: [{ Id: 'late' }] } }]);
  await until(() => read('PCA123').symbolRationale?.Id === 'late');
});

test('on a slow line a price is shown, though it has moved on meanwhile', async () => {
  const { dispatch, read } = await start();
  const body = { Symbol: 'PCA123', Price: '80.01', MetadataRows: {} };
  await service.setAnswers([
    { path: 'symbolPricing', times: 1, delay: 100, status: 200, body },
    { path: 'symbolPricing', isHeld: true },
  ]);
  dispatch(renewPriceProfile({ id: 'PCA123' }));
  await until(async () => (await service.getRequests(/symbolPricing/)).length === 1);
  dispatch(renewPriceProfile({ id: 'PCA123' }));
  await until(async () => (await service.getRequests(/symbolPricing/)).length === 2);
  expect(read('PCA123').symbolMetadata?.Price).toBe('80.01');
});

test('on a slow line a moving price does not keep another one from being read again', async () => {
  const { dispatch } = await start();
  await service.setAnswers([{ path: 'symbolPricing', times: 1, delay: 300 }]);
  for (const id of ['PCA123', 'GEG248', 'PCA123', 'PCA123']) dispatch(renewPriceProfile({ id }));
  await until(async () => (await service.getRequests(/symbolPricing/)).length === 3);
  const requests = await service.getRequests(/symbolPricing/);
  expect(JSON.stringify(requests)).toContain('GEG248');
});

test.each([
  ['a profile', [{}]],
  ['a card and its full view', [{ fromWorkspace: true }, { fromWorkspace: true }]],
])('the first answer for %s takes back no price that was read after it', async (_, opened) => {
  const { dispatch, open, read } = await start();
  const answer = (Price: string, delay: number) => ({
    path: 'symbolPricing',
    times: 1,
    delay,
    status: 200,
    body: { Symbol: 'PCA123', Price, MetadataRows: {} },
  });
  await service.setAnswers([answer('80.01', 300), answer('80.02', 0)]);
  open('PCA123', opened[0]);
  await until(async () => (await service.getRequests(/symbolPricing/)).length === 1);
  dispatch(renewPriceProfile({ id: 'PCA123' }));
  for (const other of opened.slice(1)) open('PCA123', other);
  await until(() => read('PCA123').symbolMetadata?.Price === '80.02');
  await until(() => read('PCA123').loadType === 'idle');
  expect(read('PCA123').symbolMetadata?.Price).toBe('80.02');
});

test('a preview, which reads the last months only, leaves the days before them to the profile', async () => {
  const { dispatch, open, isComplete, read } = await start();
  open('PCA123');
  await until(() => isComplete('PCA123'));
  const { data } = read('PCA123').chart;
  dispatch(fetchPreviewChart('PCA123'));
  await until(() => isComplete('PCA123'));
  expect(read('PCA123').chart.data?.[0]?.data).toEqual(data?.[0]?.data);
});

test('a profile does not lose its lists when another is opened, and only its last load counts', async () => {
  const { dispatch, read } = await start();
  const answer = (query: string, id: string, delay: number) => ({
    path: '/news/v1/search$',
    times: 1,
    delay,
    status: 200,
    body: commentary(`${query}-${id}`),
  });
  await service.setAnswers([
    answer('A1', 'old', 60),
    answer('A1', 'new', 0),
    answer('B1', 'x', 30),
  ]);
  for (const [index, id] of ['A1', 'A1', 'B1'].entries()) {
    dispatch(fetchMarketCommentary({ id, loadType: LoadType.Load }));
    // The answers are given in the order in which the requests arrive.
    await until(async () => (await service.getRequests(/search$/)).length > index);
  }
  await until(() => read('B1').marketCommentary.loadType === 'idle');
  await service.untilQuiet();
  const shown = ['A1', 'B1'].map((id) => read(id).marketCommentary);
  expect(shown.map(({ loadType, data }) => [loadType, data[0]?.Id])).toEqual([
    ['idle', 'A1-new'],
    ['idle', 'B1-x'],
  ]);
});

test('a failure ends the load and keeps what there was; the user hears of it when asked to', async () => {
  const { open, isComplete, read } = await start();
  const show = jest.fn();
  NavigationService.initNotificationRef({ show, hide: () => {} });
  open('PCA123');
  await until(() => isComplete('PCA123'));

  await service.setAnswers([{ path: 'symbolPricing', status: 500 }]);
  for (const [showError, notices] of [
    [false, 0],
    [true, 1],
  ] as const) {
    open('PCA123', { showError });
    expect(read('PCA123').loadType).toBe('load');
    // The lists are asked for too, and may come later than the failure.
    await until(() => isComplete('PCA123'));
    await service.untilQuiet();
    expect(read('PCA123').error).toBeTruthy();
    expect(read('PCA123').symbolMetadata?.Description).toBe('Dated Brent');
    await until(() => show.mock.calls.length >= notices);
    expect(show).toHaveBeenCalledTimes(notices);
  }
});

test('a live article joins the list of its own price, once', async () => {
  const { dispatch, read } = await start();
  const kind = { contentType: 'Market Commentary', contentGroup: 'News', publication: 'P' };
  const announce = async (...notices: { id: string; publication: string }[]) => {
    for (const item of notices) {
      dispatch(putRealTimeCommentaryItem({ id: 'PCA123', item: { ...kind, ...item } }));
      await service.untilQuiet();
    }
  };
  const other = { ...kind, id: 'of no price' };
  await service.control('POST', 'realtime', { dataType: 'articles', message: other });
  await announce(other);

  const filters = { ...noFilters, contentType: ['Market Commentary'] };
  const own = await newsApi.getAllNews({ page: 1, query: 'PCA123', filters });
  const item = { id: own.Items[0]?.Id ?? '', publication: 'P' };
  await announce({ ...item, publication: '' }, item, item);
  await until(() => read('PCA123').marketCommentary.data.length > 0);
  expect(read('PCA123').marketCommentary).toMatchObject({
    data: [{ Id: item.id }],
    unreadCount: 1,
  });
});

test('only a load from the top counts the live articles of a price as seen', async () => {
  const { dispatch, read } = await start();
  const load = async (loadType: LoadType) => {
    dispatch(fetchMarketCommentary({ id: 'PCA123', loadType }));
    await service.untilQuiet();
    await until(() => read('PCA123').marketCommentary.loadType === 'idle');
    return read('PCA123').marketCommentary;
  };
  const first = await load(LoadType.Load);
  dispatch(putRealTimeCommentaryItemSuccess({ id: 'PCA123', items: [{ Id: 'live' }] }));
  const next = await load(LoadType.PageLoad);
  expect(next.data.length).toBeGreaterThan(first.data.length + 1);
  expect(next.unreadCount).toBe(1);
  expect((await load(LoadType.CatchUp)).unreadCount).toBe(1);
  expect((await load(LoadType.Refresh)).unreadCount).toBe(0);
});

test.each([
  [undefined, false],
  ['OK', false],
  ['SYMBOL-NOT-AUTHORIZED', true],
  ['HISTORY-NOT-AUTHORIZED', true],
])('a history with the code %s is withheld: %s', async (code, isGifted) => {
  const { dispatch, getState, read } = await start();
  const headers = code ? { 'x-symbolhistory-response-code': code } : undefined;
  const midnight = Date.UTC(2024, 2, 5);
  const body = [[midnight + 1, 8.5], [midnight - 1, 7], [midnight + 9, 9]]; // prettier-ignore
  await service.setAnswers([{ path: 'highcharts', status: 200, headers, body }]);
  dispatch(fetchChart('PCA123'));
  await until(() => read('PCA123').chart.data);
  const summary = createPriceProfileSelectors('PCA123').getChartSummary(getState());
  expect(summary).toMatchObject({ isGifted, isEmpty: false, loading: false });
  expect(summary.items[0]?.data.map(({ time, value }) => [time, value])).toEqual([
    ['2024-03-04', 7],
    ['2024-03-05', 8.5],
  ]);
});

test('when the app leaves the front, the last fifty histories stay, and those on a screen', async () => {
  const { dispatch, read } = await start();
  const now = jest.spyOn(Date, 'now');
  const codes = Array.from({ length: 60 }, (_, index) => `P${index}`);
  codes.forEach((code, index) => {
    now.mockReturnValue(1_700_000_000_000 + index);
    const symbolMetadata = { Symbol: code, MetadataRows: {} };
    dispatch(fetchPriceProfileSuccess({ id: code, symbolMetadata, symbolRationale: null }));
    const response: SymbolHistory = { data: [[1_700_000_000_000, 8]], historyCode: 'OK' };
    dispatch(fetchChartSuccess({ code, response }));
  });
  now.mockRestore();
  const getHeld = () => codes.filter((code) => read(code).chart.data);

  const close = holdHistory('P3');
  dispatch(appLeaving());
  expect(getHeld()).toEqual(['P3', ...codes.slice(10)]);
  expect(read('P0').symbolMetadata?.Symbol).toBe('P0');
  close();
  dispatch(appLeaving());
  expect(getHeld()).toEqual(codes.slice(10));
});

test('a profile is kept for three days, and over a restart with the last fifty', async () => {
  const { open, isComplete, getState } = await start();
  open('PCA123');
  await until(() => isComplete('PCA123'));
  const { priceProfiles, lastFetchDates } = getState();
  const { getCachedPriceProfileData } = createPriceProfileSelectors('PCA123');

  const load = lastFetchDates.priceProfile.PCA123 ?? 0;
  const later = (time: number) => {
    const now = jest.spyOn(Date, 'now').mockReturnValue(load + time);
    const { symbolMetadata } = getCachedPriceProfileData(getState());
    now.mockRestore();
    return symbolMetadata?.Symbol;
  };
  expect([later(259_200_000), later(259_200_001)]).toEqual(['PCA123', undefined]);

  const stored = { priceProfiles: { ...priceProfiles, DROPPED: priceProfiles.PCA123 } };
  const restored = { type: REHYDRATE, payload: { ...stored, lastFetchDates } };
  expect(Object.keys(priceProfilesReducer({}, restored))).toEqual(['PCA123']);
});
