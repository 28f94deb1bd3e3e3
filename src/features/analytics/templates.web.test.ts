import { configService } from '@/config/configService';
import { NavigationService } from '@/hub/NavigationService';
import { apiClient } from '@/services/http/apiClient';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';
import { DAY } from '@/utils/durations';

import * as actions from './actions';
import { analyticsTemplateSaga } from './effects';
import { loadExported } from './export/loadExported';
import { toCsvFile } from './export/toCsvFile';
import {
  getCrudeSupplyRiskDefaultFiltersByType,
  getTradeFlowDefaultFiltersByType,
} from './rules/defaultFilters';
import { isRiskGroup, isSeries } from './rules/series';
import { createAnalyticsTemplateSelectors, getTemplateState } from './selectors';
import { analyticsTemplate, getId } from './slice';
import type { FilterValues } from './types';

const service = setUpTestService();
const year = new Date().getFullYear();
const DATA = /timeseries\/data/;
const SEARCH = /timeseries\/search/;

const notices: string[] = [];
beforeEach(() => {
  notices.length = 0;
  jest.spyOn(NavigationService, 'getNotificationManager').mockReturnValue({
    show: ({ message }) => void notices.push(message ?? ''),
    hide() {},
  });
});

const getSaves = async () =>
  (await service.getRequests(/analyticPages/)).filter(({ method }) => method !== 'GET');
const getBodies = async (path: RegExp) => (await service.getRequests(path)).map(({ body }) => body);

async function open(dataType: string, sector = 'Crude Oil') {
  const { store, getTypes } = createTestStore({
    sagas: [analyticsTemplateSaga],
    reducers: { analyticsTemplate },
  });
  await signInTestUser(store);
  const template = { sector, dataType };
  const { dispatch, getState } = store;

  function read() {
    const entry = getTemplateState(getState(), getId(template));
    if (!entry) throw new Error('The template is closed');
    return entry;
  }
  const settle = () => until(() => !read().isLoading && !read().isPageLoading);
  function apply(values: FilterValues) {
    dispatch(
      actions.setAnalyticsFilters({ ...template, values: { ...read().defaultFilters, ...values } }),
    );
    dispatch(actions.fetchAnalyticPages({ ...template, isAction: 'POST_METHOD' }));
    return settle();
  }
  function readPage(pageNumber: number) {
    dispatch(actions.setPageNumber({ ...template, pageNumber }));
    return settle();
  }
  const selector = createAnalyticsTemplateSelectors(getId(template));
  const getPoints = () => read().apiData.results.flatMap(({ data }) => data);

  dispatch(actions.fetchAnalyticsFilter(template));
  await settle();
  return {
    template,
    dispatch,
    getState,
    getTypes,
    selector,
    read,
    settle,
    apply,
    readPage,
    getPoints,
  };
}

test.each([
  ['Price Forecast', 'European Gas'],
  ['priceforecast_altview', 'Crude Oil'],
  ['Demand', 'Crude Oil'],
  ['Demand', 'Steel'],
  ['Supply', 'Crude Oil'],
  ['Supply', 'LNG'],
  ['Production Costs', 'Crude Oil'],
  ['Production Ownership', 'Crude Oil'],
  ['Electricity Demand', 'European Power'],
  ['Doe', 'Crude Oil'],
  ['Flow Volume', 'Crude Oil'],
  ['Crude Supply Risk', 'Crude Oil'],
])('%s of %s opens with rows, and its file holds their values', async (dataType, sector) => {
  const { template, read, getPoints } = await open(dataType, sector);

  expect(read()).toMatchObject({ error: null, isApiCompleted: true });
  expect(read().searchData.results.length).toBeGreaterThan(1);
  expect(getPoints().every(({ value }) => Number(value) >= 0)).toBe(true);
  const file = await toCsvFile({ ...read(), ...template });
  const lines = file?.text.split('\r\n') ?? [];
  const widths = lines.slice(1).map((line) => (JSON.parse(`[${line}]`) as unknown[]).length);
  expect(new Set(widths)).toEqual(new Set([lines[0]?.split(',').length]));
});

test('a template asks for its filters, the saved choice, its series and their values', async () => {
  await open('Demand');

  const requests = await service.getRequests(/timeseries|analyticPages/);
  const query = 'datatype: "Demand" and sector: "Crude Oil"';
  expect(requests.map((request) => request.body ?? request.query)).toEqual([
    {
      Query: 'sector:Crude Oil and datatype:Demand',
      name: 'sector,frequency,pointintime,geography,uom,productname',
    },
    { configKey: '{ "sector": "Crude Oil", "dataType": "demand" }' },
    { query },
    { query, page: 1, pagesize: 1000, From: `${year}-01-01T00:00:00.000Z`, To: '' },
  ]);
});

test('a saved choice that cannot be read is a failure, and opening the template again reads it', async () => {
  await service.setAnswers([{ method: 'GET', path: 'analyticPages', status: 500, times: 1 }]);
  const { read, dispatch, template, settle } = await open('Demand');
  expect(read()).toMatchObject({ filters: [], error: { response: { status: 500 } } });

  dispatch(actions.fetchAnalyticsFilter(template));
  await settle();
  expect(read().searchData.results.length).toBeGreaterThan(1);
});

test('without facets nothing more is asked', async () => {
  const { read } = await open('Demand', 'Sea-Bed Mining');

  expect(read()).toMatchObject({ isApiCompleted: true, searchData: { results: [] } });
  expect(await service.getRequests(/timeseries|analyticPages/)).toHaveLength(1);
});

test('choices made in quick succession make one record, and the last comes back', async () => {
  const first = await open('Demand');
  await service.setAnswers([{ method: 'POST', path: 'analyticPages', delay: 100 }]);
  void first.apply({ Geography: ['Middle East'] });
  await until(async () => (await getSaves()).length > 0);
  await first.apply({ Geography: ['Eastern Asia'], Period: ['2024-01-01', ''] });

  await until(async () => (await getSaves()).length > 1);
  await service.untilQuiet();
  expect((await getSaves()).map(({ method, body }) => [method, body?.configKey])).toEqual([
    ['POST', { sector: 'Crude Oil', dataType: 'demand' }],
    ['PATCH', undefined],
  ]);
  expect((await getBodies(SEARCH)).at(-1)?.query).toMatch(/ and geography : "Eastern Asia"$/);

  const second = await open('Demand');
  expect(second.read().defaultFilters).toMatchObject({
    Geography: ['Eastern Asia'],
    Period: ['2024-01-01', ''],
  });
  expect(second.read().searchData.results).toHaveLength(15);
});

test('the last choice comes back, though the answer to the first was lost', async () => {
  const { apply } = await open('Demand');
  await service.setAnswers([
    { method: 'POST', path: 'analyticPages', drop: 'answer', times: 1 },
    { method: 'GET', path: 'analyticPages', status: 500, times: 1 },
  ]);
  await apply({ Geography: ['Middle East'] });
  await apply({ Geography: ['Eastern Asia'] });
  await service.untilQuiet();

  const { read } = await open('Demand');
  expect(read().defaultFilters).toMatchObject({ Geography: ['Eastern Asia'] });
});

test('a choice that cannot be saved is reported, and holds all the same', async () => {
  const { apply, read, getTypes } = await open('Demand');
  await service.setAnswers([{ path: 'analyticPages', status: 500 }]);
  await apply({ Geography: ['Brazil'] });

  await until(() => getTypes().includes(actions.fetchAnalyticPagesFail.type));
  expect(read()).toMatchObject({ isLoading: false, error: null });
  expect(read().searchData.results).toHaveLength(5);
});

test('a choice is searched at once, and found again before its save has got an answer', async () => {
  const { apply, read, dispatch, template, settle } = await open('Demand');
  await service.setAnswers([{ method: 'POST', path: 'analyticPages', delay: 2000 }]);
  await apply({ Geography: ['Brazil'] });
  expect(read().searchData.results).toHaveLength(5);

  dispatch(actions.clearAnalyticsGridData(template));
  dispatch(actions.fetchAnalyticsFilter(template));
  await settle();
  expect(read().defaultFilters).toMatchObject({ Geography: ['Brazil'] });
});

test('what another device has chosen stays, and so does what the web platform keeps beside it', async () => {
  const [first, second] = [await open('Demand'), await open('Demand')];
  await first.apply({ Geography: ['Brazil'] });
  await service.untilQuiet();
  const url = `${configService.getEnv().analyticsPagesApiUrl}/user-preferences/v1/configurations/analyticPages`;
  const params = { configKey: '{ "sector": "Crude Oil", "dataType": "demand" }' };
  const readPages = async () =>
    (await apiClient.get<{ results: { id: string; payload: object }[] }>(url, { params })).data
      .results;
  const [page] = await readPages();
  const own = { toggleChart: true, grid: { width: 3 }, theme: 'wide' };
  await apiClient.patch(`${url}/${page?.id}`, { payload: { ...page?.payload, ...own } });

  await second.apply({ ProductName: ['Naphtha'] });
  await service.untilQuiet();
  expect(await readPages()).toMatchObject([{ id: page?.id, payload: own }]);
  const third = await open('Demand');
  for (const { read } of [second, third]) {
    expect(read()).toMatchObject({
      defaultFilters: { Geography: ['Brazil'], ProductName: ['Naphtha'] },
      searchData: third.read().searchData,
    });
  }

  const searches = (await service.getRequests(SEARCH)).length;
  await second.apply({ Geography: ['Brazil'] });
  await service.untilQuiet();
  expect(await service.getRequests(SEARCH)).toHaveLength(searches + 1);
});

test('a template that has been open since last year saves what is chosen, and not its old period', async () => {
  const { dispatch, template, read, apply } = await open('Demand');
  const values = { ...read().defaultFilters, Period: [`${year - 1}-01-01`, ''] };
  dispatch(actions.setAnalyticsFilters({ ...template, values }));
  await apply({ Geography: ['Brazil'] });
  await service.untilQuiet();
  expect((await getSaves()).map(({ body }) => body?.payload)).toMatchObject([
    { facetFilter: [{ Name: 'Geography', Values: [{ Value: 'Brazil' }] }] },
  ]);
  expect(read().defaultFilters).toMatchObject({
    Geography: ['Brazil'],
    Period: [`${year}-01-01`, ''],
  });
});

test('a period that is reset stays so, though another device has chosen another meanwhile', async () => {
  const reset = { Period: [`${year}-01-01`, ''] };
  const first = await open('Demand');
  await first.apply({ Period: ['2022-01-01', ''] });
  await service.untilQuiet();
  const second = await open('Demand');
  await first.apply({ Period: ['2023-01-01', ''] });
  await service.untilQuiet();
  await second.apply(reset);
  await service.untilQuiet();
  for (const { read } of [second, await open('Demand')])
    expect(read().defaultFilters).toMatchObject(reset);
});

test.each(['search', 'data'])('old rows leave when the %s of a new choice fails', async (path) => {
  const { apply, read } = await open('Demand');
  await service.setAnswers([{ path: `timeseries/${path}`, status: 500 }]);
  await apply({ Geography: ['Brazil'] });

  expect(read()).toMatchObject({
    searchData: { results: [] },
    apiData: { results: [] },
    error: { response: { data: { CorrelationId: expect.any(String) } } },
  });
});

test('pages make the series longer, and one that failed is asked for again', async () => {
  const { apply, read, readPage, getPoints } = await open('Demand');
  await apply({ Period: [`${year - 3}-01-01`, `${year}-06-30`] });
  await until(() => read().totalPageSize === 3);
  // How much there was before the period was chosen depends on the season.
  notices.length = 0;

  await readPage(2);
  await service.setAnswers([{ path: 'timeseries/data', status: 500, times: 1 }]);
  await readPage(3);
  expect(read().pageNumber).toBe(2);
  await readPage(3);

  expect(read().apiData.results.map(({ data }) => data.length)).toEqual(Array(65).fill(42));
  expect(getPoints()).toHaveLength(2730);
  expect(notices).toEqual(['Loading more data', 'Data loaded successfully']);
});

test('an export has every value and every series, whatever the screen holds, or none if a page fails', async () => {
  const { template, read, readPage } = await open('Electricity Demand', 'European Power');
  const { count = 0 } = read().apiData.metadata ?? {};
  const countPoints = ({ apiData }: Pick<ReturnType<typeof read>, 'apiData'>) =>
    apiData.results.flatMap(({ data }) => data).length;
  expect(count).toBeGreaterThan(2000);
  expect(countPoints(read())).toBe(1000);

  const shares: number[] = [];
  const load = () => loadExported({ ...read(), ...template }, (share) => shares.push(share));
  await service.setAnswers([
    { path: 'timeseries/data', times: 1 },
    { path: 'timeseries/data', times: 1, status: 500 },
  ]);
  await expect(load()).rejects.toMatchObject({ response: { status: 500 } });

  const whole = await load();
  expect(countPoints(whole.template)).toBe(count);
  expect(whole.template.searchData.results).toHaveLength(whole.template.apiData.results.length);
  expect(whole.part).toBeUndefined();
  expect(shares.at(-1)).toBe(1);

  await readPage(2);
  expect(countPoints((await load()).template)).toBe(count);
});

test('a series that begins on a later page joins the list with it, and is in the file before', async () => {
  const answerPage = (page: number, key: string) => ({
    path: 'timeseries/data',
    times: 1,
    body: {
      results: [{ key, data: [{ date: `202${page}-01-01`, value: page }] }],
      metadata: { count: 3, pageSize: 1, page },
    },
  });
  const pages = [answerPage(1, 'K1'), answerPage(2, 'K1'), answerPage(3, 'K2')];
  // The last one has no values at all.
  const [first, second, ...empty] = ['K1', 'K2', 'K3'].map((hashKey) => ({
    hashKey,
    shortKey: hashKey,
    geography: [],
  }));
  const search = { path: 'timeseries/search', body: { results: [second, first, ...empty] } };
  await service.setAnswers([search, ...pages]);
  const { template, read, readPage } = await open('Demand');
  await readPage(2);
  expect(read().searchData.results).toMatchObject([first]);

  await service.setAnswers([search, pages[2]]);
  const whole = await loadExported({ ...read(), ...template }, () => {});
  expect(whole.template.searchData.results).toMatchObject([second, first]);

  await service.setAnswers([pages[2]]);
  await readPage(3);
  // New rows do not move those that are being read.
  expect(read().searchData.results).toMatchObject([first, second]);
});

test('a chart draws the load and the hours that the list shows', async () => {
  const { apply, read, getPoints } = await open('Electricity Demand', 'European Power');
  await apply({ Load: 'peak', Frequency: 'Hourly', Geography: ['France'] });
  const [series, ...others] = read().searchData.results.filter(isSeries);
  expect(others).toEqual([]);

  const url = `${configService.getEnv().Tavrin}/search/v1/advancedcharting/history`;
  const { data } = await apiClient.get<{ bars: [day: number, value: number][] }>(url, {
    params: { symbol: series?.shortKey },
  });
  const charted = new Map(data.bars.map(([day, value]) => [day, value]));
  const listed = getPoints().map(({ date, value }) => [Date.parse(`${date}Z`) / DAY, value]);
  expect(listed.length).toBeGreaterThan(5);
  expect(listed).toEqual(listed.map(([day]) => [day, charted.get(Number(day))]));
});

test('an export of more values than a file can hold says how many it has', async () => {
  const metadata = { count: 51_500, pageSize: 1000, page: 1 };
  await service.setAnswers([
    { path: 'timeseries/data', body: { results: [{ key: 'K1' }], metadata } },
  ]);
  const { template, read } = await open('Demand');
  const { part } = await loadExported({ ...read(), ...template }, () => {});
  expect(part).toEqual({ written: 50_000, total: 51_500 });
  expect((await getBodies(DATA)).map((body) => Number(body?.page)).sort((a, b) => a - b)).toEqual(
    Array.from({ length: 50 }, (_, place) => place + 1),
  );
});

test('a page that a new choice or the closing has overtaken is dropped', async () => {
  const { apply, read, readPage, dispatch, getState, template } = await open('Demand');
  await apply({ Period: ['', ''] });
  await service.setAnswers([{ path: 'timeseries/data', delay: 200, times: 1 }]);
  void readPage(2);
  await until(async () => (await getBodies(DATA)).length === 3);
  await apply({ Geography: ['Brazil'] });
  await service.untilQuiet();
  expect(read().apiData.results).toHaveLength(5);

  dispatch(actions.fetchSearchData(template));
  dispatch(actions.clearAnalyticsGridData(template));
  await service.untilQuiet();
  expect(getState().analyticsTemplate).toEqual({});
});

test('a template that is opened before the one before it has closed stays, and loads once', async () => {
  const { dispatch, getState, template } = await open('Demand');
  const next = { ...template, dataType: 'Supply' };
  dispatch(actions.fetchAnalyticsFilter(next));
  dispatch(actions.clearAnalyticsGridData(template));

  const read = () => getTemplateState(getState(), getId(next));
  await until(() => read()?.isApiCompleted === true);
  expect(Object.keys(getState().analyticsTemplate)).toEqual([getId(next)]);
  expect(read()?.searchData.results.length).toBeGreaterThan(0);
  expect(await getBodies(DATA)).toHaveLength(2);
});

test.each(['Price Forecast', 'priceforecast_altview'])(
  '%s stays converted through filters and pages',
  async (dataType) => {
    const { apply, dispatch, template, settle, readPage, read, getPoints } = await open(dataType);
    const barrel = Number(getPoints()[0]?.value);
    const selectedConversion = { uom: 'MT', currency: '' };
    dispatch(actions.setSelectedConversion({ ...template, selectedConversion }));
    dispatch(actions.fetchSearchData(template));
    await settle();
    expect(getPoints()[0]?.value).toBeCloseTo(7.45 * barrel, 0);

    const asked = (await getBodies(DATA)).length;
    const metadata = { count: 20, pageSize: 10 };
    const { results } = read().apiData;
    await service.setAnswers([{ path: 'timeseries/data', body: { results, metadata } }]);
    await apply({});
    await readPage(2);
    const later = (await getBodies(DATA)).slice(asked);
    expect(new Set(later.map((body) => `${body?.page} ${body?.targetUOM}`))).toEqual(
      new Set(['1 MT', '2 MT']),
    );
  },
);

test('each source of the weekly statistics is paged by its own size until it is used up', async () => {
  const Metadata = { TotalPages: 6, Count: 3000, PageSize: 500 };
  await service.setAnswers([{ path: 'symbol/history', body: { Results: [], Metadata } }]);
  const { apply, readPage, read } = await open('Doe');
  await apply({ Period: [`${year - 5}-01-01`, `${year - 1}-12-31`] });
  const asked = (await getBodies(DATA)).length;
  await readPage(2);
  await readPage(3);

  expect(read().totalPageSize).toBe(6);
  const later = (await getBodies(DATA)).slice(asked);
  expect(later).toMatchObject(Array(2).fill({ page: 2, pagesize: 1000 }));
  expect((await getBodies(/history/)).slice(-2)).toMatchObject([{ page: 2 }, { page: 3 }]);
  const dates = read().apiData.results[0]?.data.map(({ date }) => date) ?? [];
  expect(dates.length).toBeGreaterThanOrEqual(260);
  expect(dates).toEqual([...new Set(dates)].sort().reverse());
});

test('the weekly statistics narrow all three sources, and keep their one charted series', async () => {
  const { apply, read, dispatch, template } = await open('Doe');
  const rows = () => read().searchData.results.filter(isSeries);
  // In the first days of a year there are only forecasts for it.
  await apply({ Period: [`${year - 1}-01-01`, ''] });
  expect(rows()).toHaveLength(63);
  const chosen = rows().findLast((row) => row.flatPriceName?.includes('Gasoline Stocks Gulf'));
  dispatch(actions.setSelectedSymbols({ ...template, selectedSymbols: [chosen?.hashKey ?? ''] }));
  await apply({ Commodity: ['Gasoline', 'Ethanol'], Geography: ['Gulf Coast'] });

  expect(rows().map(({ flatPriceName, metadata }) => [flatPriceName, metadata.padd])).toEqual([
    ['Ethanol Stocks Gulf Coast PADD3', 'PADD3'],
    ['Gasoline Stocks Gulf Coast PADD3', 'PADD3'],
    ['Gasoline Stocks Gulf Coast PADD3 Forecast', 'PADD3'],
  ]);
  expect(read().selectedSymbols).toEqual([chosen?.hashKey]);
});

test('net imports are read whole, and a narrower period leaves no other dates', async () => {
  const { apply, read, dispatch, template, selector, getState } = await open('Flow Volume');
  const { sector, dataType } = template;
  const isActive = () =>
    selector.getIsActive(sector, dataType, read().viewTypeOTF, undefined)(getState());
  expect(isActive()).toBe(false);

  const name = 'Net Imports';
  dispatch(actions.setViewTypeOTF({ ...template, viewTypeOTF: { name } }));
  const defaults = getTradeFlowDefaultFiltersByType(sector, dataType, name, read().filters);
  await apply(defaults);
  expect(isActive()).toBe(false);
  await apply({ ProductName: [], Period: [`${year - 6}-01-01`, `${year - 1}-12-31`] });
  expect((await getBodies(DATA)).slice(-3).map((body) => body?.page)).toContain(3);
  expect(selector.netImportsData(getState())).toHaveLength(72);
  expect(read().totalPageSize).toBe(1);
  expect(isActive()).toBe(true);

  await apply({ Period: [`${year}-03-01`, `${year}-03-31`] });
  expect(selector.netImportsData(getState())?.map(({ date }) => date)).toEqual([`${year}-03-01`]);
});

test.each([
  ['Flow Volume', 'Default View'],
  ['Flow Volume', 'Net Imports'],
  ['Crude Supply Risk', 'Global Risk Index'],
])(
  '%s sums all pages in the view "%s", and has no part of them if one fails',
  async (dataType, name) => {
    const { apply, read, dispatch, template, settle, getPoints } = await open(dataType);
    const setView = dataType === 'Flow Volume' ? actions.setViewTypeOTF : actions.setViewTypeCSR;
    dispatch(setView({ ...template, viewTypeOTF: { name }, viewTypeCSR: { name } }));
    const metadata = { count: 3, pageSize: 1 };
    const answerPage = (page: number) => ({
      path: 'timeseries/data',
      times: 1,
      body: { results: [{ key: 'K', data: [{ date: `2024-0${page}-01`, value: 1 }] }], metadata },
    });
    const search = {
      path: 'timeseries/search',
      body: { results: [{ hashKey: 'K', shortKey: 'K', geography: ['Asia'], metadata: {} }] },
    };
    const failure = { path: 'timeseries/data', times: 1, status: 500 };
    await service.setAnswers([search, answerPage(1), failure, answerPage(3)]);
    await apply({ Period: ['', ''] });
    expect(read()).toMatchObject({
      apiData: { results: [] },
      searchData: { results: [] },
      error: { response: { status: 500 } },
    });

    // The pages are read side by side, in any order, and the last one may still be under way.
    await service.untilQuiet();
    await service.setAnswers([search, ...[1, 2, 3].map(answerPage)]);
    dispatch(actions.fetchSearchData(template));
    await settle();
    const dates = getPoints().map(({ date }) => date);
    expect(dates.sort()).toEqual(['2024-01-01', '2024-02-01', '2024-03-01']);
    expect(read().error).toBeNull();
  },
);

test('current risk scores are asked for without dates and grouped by country', async () => {
  const { apply, read, dispatch, template } = await open('Crude Supply Risk');
  expect(read().filters.map(({ Name }) => Name)).toEqual([
    'Sector',
    'Region',
    'Country',
    'Factor',
    'Time Period',
  ]);
  expect(read().searchData.results[0]).toMatchObject({ groupName: '2022-07-01' });

  const name = 'Current Risk Scores';
  dispatch(actions.setViewTypeCSR({ ...template, viewTypeCSR: { name } }));
  await apply(getCrudeSupplyRiskDefaultFiltersByType(template.dataType, name, read().filters));

  expect((await getBodies(DATA)).at(-1)).toMatchObject({ status: 'current', From: '', To: '' });
  const groups = read().searchData.results.filter(isRiskGroup);
  expect(groups.map(({ Values }) => Values.length)).toEqual(Array(12).fill(9));
});

test.each([
  [500, 50_000, 50, 0],
  [500, 50_001, 1, 1],
  [501, 50_001, 1, 1],
  // Nothing replaces the advice to narrow the filters.
  [501, 900, 1, 1],
])('%i series with %i values have %i pages', async (length, count, pages, warnings) => {
  const results = Array.from({ length }, (_, place) => ({ hashKey: `K${place}` }));
  await service.setAnswers([
    { path: 'timeseries/search', body: { results } },
    {
      path: 'timeseries/data',
      body: { results: [{ key: 'K1' }], metadata: { count, pageSize: 1000, page: 1 } },
    },
  ]);
  const { read } = await open('Demand');

  expect(read()).toMatchObject({
    totalPageSize: pages,
    searchData: { results: [{ hashKey: 'K1' }] },
  });
  expect(notices).toHaveLength(warnings);
});
