import type { UnknownAction } from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';

import { AppConstants } from '@/constants/appConstants';
import { LoadType } from '@/constants/contentEnums';
import {
  addToFavoriteReports,
  favoriteReportsReducer,
} from '@/features/bookmarks/reports/favorites/slice';
import { menuReducer } from '@/store/menu/slice';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';

import { reportsSaga } from './effects';
import { getArchiveFilters } from './selectors';
import * as lists from './slice';

const service = setUpTestService();

const SEARCH = /news\/v1\/search$/;
const ANY = String.raw`\"\"`;
const research = {
  mainRoute: 'analyticsReports',
  serviceLine: 'Crude Oil',
  dataType: 'Topics_Crude Oil',
  isFromAnalyticsResearch: true,
};
const profiles = { ...research, dataType: 'Crude Oil_profiles', isFromAnalyticsResearch: false };

async function start() {
  const { store } = createTestStore({
    sagas: [reportsSaga],
    reducers: {
      menu: menuReducer,
      reports: lists.reportsReducer,
      templateReports: lists.templateReportsReducer,
      analyticsReports: lists.analyticsReportsReducer,
      archiveReports: lists.archiveReportsReducer,
      favoriteReports: favoriteReportsReducer,
    },
  });
  await signInTestUser(store);

  const isIdle = () => {
    const { reports, templateReports, archiveReports, analyticsReports } = store.getState();
    const named = [reports, analyticsReports].flatMap((some) => Object.values(some));
    return [templateReports, archiveReports, ...named].every(({ loadType }) => loadType === 'idle');
  };
  /** Dispatches all actions at once; returns the body of the last search. */
  const run = async (...actions: UnknownAction[]) => {
    actions.forEach((action) => store.dispatch(action));
    await until(isIdle);
    return (await service.getRequests(SEARCH)).at(-1)?.body;
  };
  const getReports = (reportType?: string) =>
    lists.getMarketReports(store.getState().reports, reportType);
  return { store, run, getReports };
}

const { setReportsFilters: filter } = lists;

test.each<[string, UnknownAction, object]>([
  [
    'the market list',
    lists.fetchReports('load', 'Market Reports'),
    { contentType: ['Market Reports'], query: ANY, groupBy: 'publication', isArchived: false },
  ],
  ['a keyword', filter({ filters: { keyword: 'crude oil' } }), { query: 'crude%20oil' }],
  [
    'a keyword in a service line',
    lists.setTemplateReportsFilters({ filters: { keyword: 'k' }, serviceLine: 'LNG' }),
    { query: 'k%20%22%22', sector: ['LNG'] },
  ],
  [
    'both file types',
    filter({ facets: { 'File Type': ['PDF', 'XLSX'] } }),
    { mimeType: 'application/pdf' },
  ],
  [
    'a kind of profile',
    filter({ facets: { 'Report Type': ['Company Profile'] } }),
    { contentType: ['Company Profile Reports'] },
  ],
  [
    'both report types',
    filter({ filters: { filterType: ['Research Report & Outlook', 'Market Reports'] } }),
    { contentType: ['Reports'] },
  ],
  [
    'saved reports when there are none',
    filter({ filters: { custom: { showFavorite: true } } }),
    { publication: ['-'] },
  ],
  [
    'the featured research of some commodities',
    lists.fetchAnalyticsReports({
      ...research,
      loadType: 'load',
      dataType: 'Featured_Crude Oil',
      commodity: 'Crude,LNG',
    }),
    { importantStory: 2, commodity: ['Crude', 'LNG'], contentType: ['Research Reports'] },
  ],
])('the search for %s', async (_name, action, body) => {
  const { run } = await start();
  expect(await run(action)).toMatchObject(body);
});

test('what was published since the last visit is put above the rows, which keep their pages', async () => {
  const { run, getReports } = await start();
  await run(lists.fetchReports(LoadType.Load));
  await run(lists.fetchReports(LoadType.PageLoad));
  const { data, nextPage } = getReports();
  // The next issue of the second report replaces the one before.
  const replaced = data[1];
  const rest = data.filter((report) => report !== replaced);
  const Items = [{ ...replaced, Id: 'new' }, ...rest.slice(0, 19)];
  await service.setAnswers([
    { path: 'news/v1/search', body: { Items, Page: 1, TotalPages: 9, TotalRecordCount: 180 } },
  ]);

  await run(lists.fetchReports(LoadType.CatchUp));
  await until(() => getReports().data[0]?.Id === 'new');
  expect(getReports()).toMatchObject({ nextPage, error: null });
  expect(getReports().data.slice(1)).toEqual(rest);
});

test.each([
  ['an older answer is on its way', LoadType.Refresh, LoadType.CatchUp],
  ['the reader goes on to the next page', LoadType.CatchUp, LoadType.PageLoad],
])('what has been published is listed although %s', async (_name, first, second) => {
  const { store, run, getReports } = await start();
  await run(lists.fetchReports(LoadType.Load));
  const { data } = getReports();
  const page = (Items: unknown[]) => ({ Items, Page: 1, TotalPages: 9, TotalRecordCount: 180 });
  const published = page([{ Id: 'new' }, ...data.slice(0, 19)]);
  const search = { path: 'news/v1/search', times: 1 };
  await service.setAnswers([
    ...(first === LoadType.Refresh ? [{ ...search, delay: 500, body: page(data) }] : []),
    { ...search, delay: 500, body: published },
  ]);
  const { length } = await service.getRequests(SEARCH);
  store.dispatch(lists.fetchReports(first));
  await until(async () => (await service.getRequests(SEARCH)).length > length);
  store.dispatch(lists.fetchReports(second));
  await until(() => getReports().data[0]?.Id === 'new');
  await run();
  expect(getReports().data).toHaveLength(second === LoadType.PageLoad ? 41 : 21);
});

test('saved reports are listed though a whole page has other languages only', async () => {
  const { store, run, getReports } = await start();
  const report = { Id: '1', PackageShortCode: 'OD', ReportName: 'Oil Daily', Language: 'English' };
  const saved = { name: 'Oil Daily', packageShortCode: 'OD', language: 'English' };
  store.dispatch(addToFavoriteReports({ bookmarkReports: [saved] }));
  await service.setAnswers(
    ['Spanish', 'English'].map((Language, index) => ({
      path: 'news/v1/search$',
      asks: `"page":${index + 1}\\b`,
      body: { Items: [{ ...report, Language }], Page: 1, TotalPages: 3, TotalRecordCount: 60 },
    })),
  );
  await run(filter({ filters: { custom: { showFavorite: true } } }));
  expect(getReports()).toMatchObject({ data: [{ Language: 'English' }], nextPage: 3 });
});

test('facets come with the first load only, under the names that the sheet shows', async () => {
  const { run, getReports } = await start();
  await run(lists.fetchReports('load'));
  await run(lists.fetchReports('pageLoad'));

  await until(() => getReports().facets.length > 0);
  const { data, facets } = getReports();
  expect(data).toHaveLength(40);
  expect(facets.map(({ Name }) => Name)).toEqual(
    expect.arrayContaining(['Report Name', 'Key Sector', 'Topics', 'File Type']),
  );
  expect(await service.getRequests(/facets/)).toHaveLength(1);
});

test('only a list of all sectors offers them in its filter', async () => {
  const { store, run } = await start();
  const market = { ...research, dataType: 'Crude Oil', isFromAnalyticsResearch: false };
  for (const list of [market, { ...market, serviceLine: undefined, dataType: 'All' }]) {
    await run(lists.fetchAnalyticsReports({ ...list, loadType: 'load' }));
    store.dispatch(lists.updateAnalyticsReportsFacets({ ...list, period: ['', ''] }));
  }
  await service.untilQuiet();
  const asked = (await service.getRequests(/facets/)).map(({ query }) => JSON.stringify(query));
  expect(asked.map((query) => /"Name":"[^"]*sector/.test(query))).toEqual([
    false,
    false,
    true,
    true,
  ]);
});

test('reports do not wait for the facets, and the next page does not drop them', async () => {
  const { run, getReports } = await start();
  await service.setAnswers([{ path: 'facets', isHeld: true }]);
  await run(lists.fetchReports('load'));
  expect(getReports()).toMatchObject({ facets: [], data: { length: 20 } });
  await run(lists.fetchReports('pageLoad'));
  await service.letGo();
  await until(() => getReports().facets.length > 0);
  expect(getReports().data).toHaveLength(40);
});

test.each([
  ['opened', lists.fetchTemplateReports('load', 'Crude Oil', 'Market Reports')],
  ['filtered by a period', lists.updateTemplateReportsFacets({ serviceLine: 'Crude Oil' })],
])('late facets of a service line that was %s do not reach the next one', async (_name, first) => {
  const { store, run } = await start();
  const answer = (Value: string) => [{ Name: 'publication', Values: [{ Value, Child: [] }] }];
  await service.setAnswers([
    { path: 'facets', delay: 500, times: 1, body: answer('Crude Weekly') },
    { path: 'facets', body: answer('LNG Daily') },
  ]);
  store.dispatch(first);
  await until(async () => (await service.getRequests(/facets/)).length > 0);

  await run(lists.setDefaultState(), lists.fetchTemplateReports('load', 'LNG'));
  await service.untilQuiet();
  const { facets } = store.getState().templateReports;
  expect(facets[0]).toEqual({ Name: 'Report Name', Values: [{ Value: 'LNG Daily', Child: [] }] });
});

test('the end of the old rows does not stop the search with new filters', async () => {
  const { run, getReports } = await start();
  await run(lists.fetchReports('load'));
  await run(filter({ facets: { 'File Type': ['XLSX'] } }), lists.fetchReports('pageLoad'));

  const kinds = getReports().data.map((one) => one.PublicationGrouping?.[1]?.MimeType);
  expect(new Set(kinds)).toEqual(new Set(['xlsx']));
});

test('market and research reports have their own rows and pages, and the same filters', async () => {
  const { run, getReports } = await start();
  const { marketReports, researchReports } = AppConstants.REPORT_TYPE;
  await run(lists.fetchReports('load', marketReports), lists.fetchReports('load', researchReports));
  const before = getReports(marketReports);
  await run(lists.fetchReports('pageLoad', researchReports));
  expect(getReports(marketReports)).toBe(before);

  const facets = { 'File Type': ['XLSX'] };
  await run(filter({ facets, reportType: researchReports }));
  expect(getReports(researchReports).data).not.toEqual([]);
  expect(getReports(marketReports)).toMatchObject({
    data: [],
    loadType: 'idle',
    facetFilters: facets,
  });
});

test('a late first answer of one list is dropped once a filter was chosen in another', async () => {
  const { store, run, getReports } = await start();
  const isAsked = async () => (await service.getRequests(SEARCH)).length > 0;
  await service.setAnswers([{ path: 'news/v1/search', delay: 200, times: 1 }]);
  store.dispatch(lists.fetchReports(LoadType.Load, 'Market Reports'));
  await until(isAsked);
  await run(filter({ filters: { keyword: 'lng' }, reportType: 'Research Reports' }));
  await service.untilQuiet();
  expect(getReports('Market Reports')).toMatchObject({ data: [], filters: { keyword: 'lng' } });
});

test('each research list ends its own load, whatever becomes of another', async () => {
  const { store, run } = await start();
  await service.setAnswers([{ path: 'v1/search$', asks: 'Profile', status: 500 }]);
  await run(
    lists.fetchAnalyticsReports({ ...research, loadType: 'load' }),
    lists.fetchAnalyticsReports({ ...profiles, loadType: 'load' }),
  );

  const { analyticsReports } = store.getState();
  expect(analyticsReports[research.dataType]?.data.length).toBeGreaterThan(0);
  expect(analyticsReports[profiles.dataType]).toMatchObject({ data: [], errorFrom: 'load' });
});

test('a visit to the page of a region begins with that region, though the last one ended in a failure', async () => {
  const { run } = await start();
  const visit = { ...research, geography: 'Europe', loadType: LoadType.Load };
  await run(lists.fetchAnalyticsReports(visit));
  await service.setAnswers([{ path: 'v1/search$', times: 1, status: 400 }]);
  const facets = { Geography: ['Europe', 'Global'] };
  await run(lists.setAnalyticsReportsFilters({ ...research, facets }));
  expect(await run(lists.fetchAnalyticsReports(visit))).toMatchObject({ geography: ['Europe'] });
});

test('a period applied in the archive of a research report holds for every later load', async () => {
  const { store, run } = await start();
  const period = ['2024-03-01', '2024-03-31'] as const;
  await run(lists.setAnalyticsReportsFilters({ ...research, facets: { Geography: ['Global'] } }));
  await run(
    lists.setCurrentArchiveReport({ ReportName: 'Outlook' }),
    lists.setArchiveReportsFilters({ ...research, filters: { period } }),
  );
  const body = await run(
    lists.fetchArchiveReports('refresh', 'analyticsReports', '', false, true, research.dataType),
  );

  expect(body).toMatchObject({
    fromDate: '2024-03-01T00:00:00.000Z',
    geography: ['Global'],
    publication: ['Outlook'],
    isArchived: true,
  });
  expect(body).not.toHaveProperty('groupBy');
  expect(getArchiveFilters(research)(store.getState()).period).toEqual(period);
  expect(await service.getRequests(/facets/)).toEqual([]);
});

test('a restart keeps the lists, except those that several research pages have shared', () => {
  const list = { ...lists.initialReportList, facetFilters: { Geography: ['Europe'] } };
  const own = { 'Topics_Crude Oil__Europe': list, 'Crude Oil_profiles': list };
  const analyticsReports = { ...own, 'Topics_Crude Oil': list };
  const restored = { type: REHYDRATE, payload: { analyticsReports } };
  expect(lists.analyticsReportsReducer(undefined, restored)).toEqual(own);
});
