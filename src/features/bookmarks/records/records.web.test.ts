import type { UnknownAction } from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';

import { lastFetchDatesReducer } from '@/features/lastFetchDates/slice';
import { getStore } from '@/hub/appStore';
import { SEARCH_TABS } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';

import {
  fetchBookmarkedCharts,
  getSavedChartsItems,
  renameSavedChart,
  savedCharts,
  setOrderSavedCharts,
  toggleBookmarkCharts,
} from '../charts/slice';
import { toggleBookmarkDashboards } from '../dashboards/slice';
import { toggleBookmarkUpstreamDocuments } from '../documents/slice';
import { bookmarksSaga } from '../effects';
import {
  addToBookmarkGeoMap,
  fetchBookmarkedGeoMaps,
  getActiveGeoMapName,
  getSavedGeoMapItems,
  removeBookmarkGeoMap,
} from '../maps/slice';
import { getBookmarkReports } from '../reports/selectors';
import {
  fetchBookmarkedReports,
  removeBookmarkReport,
  setOrderSavedReports,
} from '../reports/slice';
import type { SavedSearch } from '../searches/savedSearch';
import { getSaveSearch, hasBookmarkedSearchFailed } from '../searches/selectors';
import {
  deleteFavoriteSearch,
  fetchBookmarkedSearches,
  renameSavedSearch,
  replaceBookmarkedSearches,
  saveFavoriteSearch,
} from '../searches/slice';
import { bookmarksReducer, type BookmarksState, fetchBookmarks } from '../slice';
import {
  handleRenamedWorkspacesBookmark,
  toggleBookmarkWorkspaceByIdName,
} from '../workspaces/slice';
import { createRecord, type Folder } from './itemRecords';
import { recordsApi } from './service';

const service = setUpTestService();

async function start({
  email = 'news@example.com',
  stored = undefined as BookmarksState | undefined,
} = {}) {
  const notices: string[] = [];
  NavigationService.initNotificationRef({
    show: ({ message }) => notices.push(message),
    hide() {},
  });
  const { store, getTypes } = createTestStore({
    sagas: [bookmarksSaga],
    reducers: { bookmarks: bookmarksReducer, lastFetchDates: lastFetchDatesReducer },
  });
  const { dispatch, getState } = store;
  if (stored) dispatch({ type: REHYDRATE, payload: { bookmarks: stored } });
  await signInTestUser(store, email);

  /** Dispatches all at once, and waits until no change is left. */
  async function run(...actions: UnknownAction[]) {
    for (const action of actions) dispatch(action);
    await until(
      () => !/"changes":\[\{|"isLoading":true/.test(JSON.stringify(getState().bookmarks)),
    );
  }
  return { run, dispatch, getState, getTypes, notices };
}

type Item = Record<string, unknown>;

const put = (type: string, name: string, items: Item[]) =>
  recordsApi.write(type, {
    ...createRecord(type, {}),
    payload: { bookmarks: [{ category: { name, items } }] },
  });

/** One member of each item, folder by folder, as another client would read them. */
const getSaved = async (type: string, member: string) =>
  (await recordsApi.read(type)).flatMap(({ payload }) =>
    (payload.bookmarks as Folder<Item>[]).map(
      ({ category }) => `${category.name}: ${category.items.map((item) => item[member]).join()}`,
    ),
  );

const getWrites = async (type: string) =>
  (await service.getRequests(new RegExp(type))).filter(({ method }) => !/GET|OPTIONS/.test(method));

const CHARTS = 'advancedChartBookmarks';
const chart = (id: string, chartType = 'My Charts') =>
  toggleBookmarkCharts({ id, name: id, chartType });
const dashboard = (url: string, name = url) => toggleBookmarkDashboards({ url, name });
const document = (Id: string) => toggleBookmarkUpstreamDocuments({ Id, WellIdentifier: 'W 1/2' });
const workspace = (id: string) => toggleBookmarkWorkspaceByIdName(id, id);
const map = (Key: string) => addToBookmarkGeoMap({ criterias: [{ Key, Values: [] }] });

/** A saved view, as the device that was started last shows it. */
function seeMap(name: string) {
  const seen = getSavedGeoMapItems(getStore().getState()).find((one) => one.name === name);
  if (!seen) throw new Error(`${name} is not listed`);
  return seen;
}

test.each([
  { type: CHARTS, add: chart, member: 'id', saved: 'My Charts: 1,2' },
  {
    type: CHARTS,
    add: (id: string) => chart(id, 'My Forward Curves'),
    member: 'id',
    saved: 'My Forward Curves: 1,2',
  },
  {
    type: 'powerBIBookmarks',
    configKey: { category: 'powerBIBookmarks', name: 'Bookmarks' },
    add: (id: string) => dashboard(`u${id}`),
    remove: (id: string) => dashboard(`U${id}`, 'Another title'),
    member: 'url',
    saved: 'My Dashboards: u1,u2',
  },
  { type: 'dashboardBookmarks', add: workspace, member: 'id', saved: 'My Workspaces: 2,1' },
  {
    type: 'upstreamDocumentsBookmarks',
    add: document,
    member: 'id',
    saved: 'My Upstream Documents: 1,2',
  },
  {
    type: 'geospatialMapBookmarks',
    configKey: { category: 'geospatialMapBookmarks', name: 'Maps' },
    add: map,
    remove: (id: string) => removeBookmarkGeoMap(seeMap(`Maps ${id}`)),
    member: 'name',
    saved: 'My Maps: Maps 1,Maps 2',
  },
])('quick changes make, change and delete one record: $saved', async (kind) => {
  const { type, configKey = {}, add, remove = add, member, saved } = kind;
  const { run, notices } = await start();
  await run(add('1'), add('2'));
  expect(await getSaved(type, member)).toEqual([saved]);
  await run(remove('1'), remove('2'));

  const writes = await getWrites(type);
  expect(writes.map(({ method }) => method)).toEqual(['POST', 'PATCH', 'PATCH', 'DELETE']);
  expect(writes[0]?.body?.configKey).toEqual(configKey);
  expect(notices.map((notice) => /added|removed/.exec(notice)?.[0])).toEqual([
    'added',
    'added',
    'removed',
    'removed',
  ]);
});

test('a write that is answered without an id has failed, and the record is kept', async () => {
  const { run, getState, getTypes, notices } = await start();
  await run(chart('1'));
  await service.setAnswers([{ method: 'PATCH', path: CHARTS, times: 1, body: {} }]);
  await run(chart('2'));
  expect(getTypes()).toContain('bookmarks/fetch-bookmarked-charts-failure');
  expect(notices).toHaveLength(1);
  expect(getSavedChartsItems(getState())).toHaveLength(1);
  await run(chart('3'));
  expect(await getSaved(CHARTS, 'id')).toEqual(['My Charts: 1,3']);
});

test('an empty folder is filled, and an emptied one goes while the other stays', async () => {
  const { run, getState } = await start();
  await put(CHARTS, 'My Charts', []);
  await run(chart('1'), chart('2', 'My Forward Curves'));
  // The saved items open on what was saved last.
  expect(savedCharts.selectors.getOpenFolder(getState())).toBe('My Forward Curves');
  expect(await getSaved(CHARTS, 'id')).toEqual(['My Charts: 1', 'My Forward Curves: 2']);
  await run(chart('1'));
  expect(await getSaved(CHARTS, 'id')).toEqual(['My Forward Curves: 2']);
});

test('a chart gets its new name before the saved ones are loaded, and an order leaves it', async () => {
  const { run } = await start();
  const orderedList = ['2', '1'].map((id) => ({ id, name: 'Old' }));
  await put(CHARTS, 'My Charts', orderedList.toReversed());
  await run(renameSavedChart({ id: '1', name: 'New', chartType: 'My Charts' }));
  await run(setOrderSavedCharts({ orderedList, chartType: 'My Charts' }));
  expect(await getSaved(CHARTS, 'name')).toEqual(['My Charts: Old,New']);
});

test('a refused order is taken back and told', async () => {
  const { run, getState, notices } = await start();
  await run(chart('1'), chart('2'));
  await service.setAnswers([{ method: 'PATCH', path: CHARTS, status: 500 }]);
  await run(
    setOrderSavedCharts({ orderedList: [{ id: '2' }, { id: '1' }], chartType: 'My Charts' }),
  );
  expect(getSavedChartsItems(getState()).map(({ id }) => id)).toEqual(['1', '2']);
  expect(notices.at(-1)).toBe('Failed to reorder Saved Items');
});

test('a load that a change has overtaken does not bring back what was before', async () => {
  const { run, getState } = await start();
  await run(chart('1'));
  const results = await recordsApi.read(CHARTS);
  await service.setAnswers([{ method: 'GET', path: CHARTS, delay: 500, body: { results } }]);
  await run(fetchBookmarkedCharts(), chart('2'));
  expect(getSavedChartsItems(getState())).toHaveLength(2);
});

test('a change from before a restart is made on the record as it is now', async () => {
  const before = await start();
  await before.run(chart('1'));
  const [record] = await recordsApi.read(CHARTS);
  await service.setAnswers([{ method: 'PATCH', path: CHARTS, status: 500 }]);
  before.dispatch(chart('2'));
  const stored = before.getState().bookmarks;
  await before.run();
  await service.setAnswers([]);
  await recordsApi.remove(CHARTS, record?.id ?? '');
  await put(CHARTS, 'My Charts', [{ id: 7 }, { unknown: true }]);

  await (await start({ stored })).run(fetchBookmarks());
  expect(await getSaved(CHARTS, 'id')).toEqual(['My Charts: 7,,2']);
});

test('a map takes the number after the highest, and a workspace its new name', async () => {
  const { run, getState } = await start();
  await put('geospatialMapBookmarks', 'My Maps', [{ name: 'Maps 4' }, { name: 'Maps 1' }]);
  await run(map('Layers'), workspace('W'), handleRenamedWorkspacesBookmark({ W: 'Desk' }));
  expect(getActiveGeoMapName(getState())).toBe('Maps 5');
  expect(await getSaved('dashboardBookmarks', 'name')).toEqual(['My Workspaces: Desk']);
});

test('a view that is removed is the one that was seen, whatever another device calls by its name', async () => {
  const { run } = await start();
  await run(map('Mine'));
  const seen = seeMap('Maps 1');
  const other = await start();
  await other.run(fetchBookmarkedGeoMaps());
  await other.run(removeBookmarkGeoMap(seen), map('Theirs'));
  await run(removeBookmarkGeoMap(seen));
  expect(await getSaved('geospatialMapBookmarks', 'name')).toEqual(['My Maps: Maps 1']);
});

test('a view that was saved and removed without a connection takes no other one with it', async () => {
  const { run, dispatch, getState } = await start();
  await service.setAnswers([{ path: 'geospatialMapBookmarks', drop: true }]);
  dispatch(map('Mine'));
  dispatch(removeBookmarkGeoMap(seeMap('Maps 1')));
  await until(() => getState().bookmarks.kinds.geoMaps.isHeldBack);
  await service.setAnswers([]);
  await put('geospatialMapBookmarks', 'My Maps', [{ name: 'Maps 1' }]);
  await run();
  expect(getSavedGeoMapItems(getState()).map(({ name }) => name)).toEqual(['Maps 1']);
});

test('reports saved by name can be moved and removed, and those that are no longer published, too', async () => {
  const TYPE = 'reportsBookmarks';
  const { run, getState } = await start({ email: 'full@example.com' });
  const [record] = await recordsApi.read(TYPE);
  const [folder] = (record?.payload.bookmarks ?? []) as Folder<Item>[];
  await recordsApi.remove(TYPE, record?.id ?? '');
  await put(TYPE, 'My Reports', [
    { packageShortCode: 'GONE', language: 'EN' },
    ...(folder?.category.items ?? []),
  ]);
  await run(fetchBookmarkedReports());
  const listed = getBookmarkReports(getState());
  expect(listed.map(({ isClosed }) => isClosed)).toEqual([true, false, false, false]);
  const [, byName, second, third] = listed.map(({ packageShortCode }) => packageShortCode);

  await run(
    setOrderSavedReports({ orderedList: listed.toReversed(), reportCategory: 'My Reports' }),
    removeBookmarkReport({ PackageShortCode: byName, Language: 'English' }, 'My Reports'),
  );
  expect(await getSaved(TYPE, 'packageShortCode')).toEqual([`My Reports: ${third},${second},GONE`]);
});

describe('saved searches', () => {
  const TYPE = 'searchBookmarks';
  const search = (
    label: string,
    searchText: string,
    tab: string = SEARCH_TABS.News,
    replaced?: SavedSearch,
  ) => saveFavoriteSearch({ label, tab, searchText, criterias: [], replaced });

  test('a search is told as saved once the service shows it, and survives a failed replacement', async () => {
    const { run, getState, notices } = await start();
    await service.control('PUT', 'savedSearches', { lag: 1000 });
    await run(search('Mine', 'oil, gas'), fetchBookmarkedSearches());
    await until(() => notices.includes('Search criteria has been saved'));
    expect(getSaveSearch(getState())).toMatchObject([{ name: 'Mine', searchString: 'oil, gas' }]);

    await service.setAnswers(
      ['PATCH', 'POST'].map((method) => ({ method, path: TYPE, status: 500 })),
    );
    await run(search('Mine', 'lng'), search('Mine', 'lng', SEARCH_TABS.Prices));
    expect(await getSaved(TYPE, 'url')).toEqual([
      'My Searches: #tavrin/insightsResult?query=oil,%20gas&contentType=Top%20News,News,Promo,Flash,Analytics,AltView,Tenders,Blog&source=search',
    ]);
  });

  test('a search can be saved although the others could not be loaded, and they are there then', async () => {
    const { run, getState } = await start();
    await service.setAnswers([{ method: 'GET', path: TYPE, status: 500, times: 1 }]);
    await run(fetchBookmarkedSearches());
    expect(hasBookmarkedSearchFailed(getState())).toBe(true);
    await run(search('Mine', 'lng'));
    expect(hasBookmarkedSearchFailed(getState())).toBe(false);
  });

  test('a search keeps its place if its deletion is refused, and gives it up if not', async () => {
    const { run, getState } = await start();
    await run(search('First', 'lng'), search('Second', 'gas'), fetchBookmarkedSearches());
    const [first] = getSaveSearch(getState());
    await service.setAnswers(
      ['PATCH', 'DELETE'].map((method) => ({ method, path: TYPE, status: 500 })),
    );
    await run(deleteFavoriteSearch(first));
    expect(getSaveSearch(getState())).toMatchObject([{ name: first.name }, {}]);

    await service.setAnswers([]);
    await run(deleteFavoriteSearch(first));
    await run(search(first.name, 'lng'));
    expect(getSaveSearch(getState())).toMatchObject([{}, { name: first.name }]);
  });

  test('a search whose answer was lost is saved once, though the service shows it late', async () => {
    const { run } = await start();
    await service.control('PUT', 'savedSearches', { lag: 1900 });
    await service.setAnswers([{ method: 'POST', path: TYPE, drop: 'answer', times: 1 }]);
    await run(search('Mine', 'lng'));
    expect((await getWrites(TYPE)).map(({ method }) => method)).toEqual(['POST']);
  });

  test('a search that another device has saved under the same label stays, even if an older one is replaced', async () => {
    const { run, getState } = await start();
    await run(search('Mine', 'gas'));
    const [seen] = getSaveSearch(getState());
    const other = await start();
    await other.run(fetchBookmarkedSearches());
    await other.run(search('Mine', 'crude', SEARCH_TABS.News, seen));
    await run(search('Mine', 'lng', SEARCH_TABS.Prices, seen));
    await run(search('mine', 'coal'));
    await run(fetchBookmarkedSearches());
    expect(getSaveSearch(getState()).map((one) => `${one.name}: ${one.searchString}`)).toEqual([
      'Mine: crude',
      'Mine 1: lng',
      'mine 2: coal',
    ]);
  });

  test('a search that another device has renamed can still be deleted', async () => {
    const { run, getState } = await start();
    await run(search('Mine', 'gas'));
    const [seen] = getSaveSearch(getState());
    const other = await start();
    await other.run(fetchBookmarkedSearches());
    await other.run(renameSavedSearch({ Mine: 'Theirs' }));
    if (seen) await run(deleteFavoriteSearch(seen));
    expect(await getSaved(TYPE, 'name')).toEqual([]);
  });

  test('a new label that another device has given away gets a number, also if two searches get it', async () => {
    const { run, getState } = await start();
    await run(search('Mine', 'gas'), search('Other', 'lng'));
    const other = await start();
    await other.run(search('theirs', 'coal'));
    await run(renameSavedSearch({ Mine: 'Theirs', Other: 'Theirs' }));
    await run(fetchBookmarkedSearches());
    expect(
      getSaveSearch(getState())
        .map(({ name }) => name)
        .sort(),
    ).toEqual(['Theirs 1', 'Theirs 2', 'theirs']);
  });

  test('a deletion whose answer was lost takes no other search with it if neither has a time', async () => {
    const { run, getState } = await start();
    await put(TYPE, 'My Searches', [{ name: 'Mine' }, { name: 'Theirs' }]);
    await run(fetchBookmarkedSearches());
    const [seen] = getSaveSearch(getState());
    await service.setAnswers([{ method: 'PATCH', path: TYPE, drop: 'answer', times: 1 }]);
    if (seen) await run(deleteFavoriteSearch(seen));
    expect(await getSaved(TYPE, 'name')).toEqual(['My Searches: Theirs']);
  });

  test('a label moves to another page, and the order of the device outlives swapped labels', async () => {
    const { run, dispatch, getState } = await start();
    await run(search('A', 'a'), search('B', 'b'));
    const replaced = getSaveSearch(getState()).find(({ name }) => name === 'A');
    await run(search('A', 'c', SEARCH_TABS.Prices, replaced));
    expect(await getSaved(TYPE, 'name')).toEqual(['My Searches: B', 'My Searches: A']);
    dispatch(replaceBookmarkedSearches(getSaveSearch(getState()).toReversed()));
    await run(renameSavedSearch({ A: 'B', B: 'A' }));
    expect(getSaveSearch(getState()).map((one) => one.name + one.searchString)).toEqual([
      'Bc',
      'Ab',
    ]);
  });
});
