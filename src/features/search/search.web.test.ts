import { REHYDRATE } from 'redux-persist';

import { featureReducers } from '@/app/signedIn/featureReducers';
import { LoadType, PageContentType } from '@/constants/contentEnums';
import { toAlertInput } from '@/features/alerts/alertLists';
import { toWrittenContentTab } from '@/features/alerts/alertRecord';
import { getRequestParams } from '@/features/alerts/requests';
import { readCriteria } from '@/features/bookmarks/searches/criteria';
import { getCriteriaNameFromSearchTab } from '@/features/bookmarks/searches/pages';
import { searchApi } from '@/records/search/service';
import { menuReducer } from '@/store/menu/slice';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';

import {
  fetchAutoComplete,
  fetchWrittenContentItems,
  fetchWrittenContentItemsFail,
  search,
  searchActions,
  setEnhancedSearchState,
  setSavedSearchData,
  setSearchText,
  setWrittenContentState,
  updateSymbolData,
} from './actions';
import { searchSaga } from './effects';
import { constructSavedSearchApiFacetFilter } from './facetPayloads';
import { getTabName, KeyType } from './keyTypes';
import { getAlertList, getSearchResultByKey, getWrittenContentTabs } from './selectors';
import { searchReducer } from './slice';
import { searchTemplateSaga } from './templates/effects';
import { fetchPage, setFilters } from './templates/slice';

const service = setUpTestService();
const { CatchUp, Idle, Load, PageLoad, Refresh } = LoadType;

async function start() {
  const { store, getTypes } = createTestStore({
    sagas: [searchSaga, searchTemplateSaga],
    reducers: { ...featureReducers, menu: menuReducer },
  });
  await signInTestUser(store);
  const { dispatch, getState } = store;
  const getSet = <Key extends KeyType>(key: Key) => getSearchResultByKey(key)(getState());
  const hasFacets = (key: KeyType) => until(() => getSet(key).facets.length > 0);
  const settle = (key: KeyType) => until(() => getSet(key).loadType === Idle);
  const load = (key: KeyType, text: string, loadType: LoadType = Load) => {
    dispatch(searchActions[key].fetch(text, loadType));
    return settle(key);
  };
  return { dispatch, getState, getTypes, getSet, hasFacets, settle, load };
}

const getBodies = async (path: RegExp) => (await service.getRequests(path)).map(({ body }) => body);
const newsSearch = /news\/v1\/search$/;

test('every tab finds something, and pages to its end without a gap or a repeat', async () => {
  const { getSet, hasFacets, load } = await start();
  for (const key of Object.values(KeyType).filter((one) => one !== KeyType.CalculatedCurves)) {
    await load(key, key === KeyType.Symbols ? 'crude' : '*');
    await hasFacets(key);
    while (getSet(key).nextPage !== -1 && getSet(key).data.length < 60) {
      await load(key, getSet(key).searchText, PageLoad);
    }
    const { data, totalResults, facets, error } = getSet(key);
    expect({ key, error, rows: data.length, isEmpty: !data.length || !facets.length }).toEqual({
      key,
      error: null,
      rows: Math.min(totalResults, 60),
      isEmpty: false,
    });
  }
});

test('prices that a table is to sort come with one request, in their order', async () => {
  const { dispatch, getSet, settle, load } = await start();
  await load('symbols', '*');
  dispatch(search('*', PageLoad, true));
  await settle('symbols');
  const { data, nextPage, totalResults } = getSet('symbols');
  const rows = Math.min(totalResults, 500);
  expect({ rows: data.length, nextPage }).toEqual({ rows, nextPage: totalResults > 500 ? 26 : -1 });
  expect(await service.getRequests(/symbol\/search$/)).toHaveLength(2);
  const { Items } = await searchApi.getSymbols({
    searchText: '*',
    page: 1,
    pageSize: totalResults,
  });
  expect(data.map((row) => row.Symbol)).toEqual(Items.slice(0, rows).map((row) => row.Symbol));
});

test('a choice in any facet of any tab comes back from a saved search', async () => {
  const { getSet, hasFacets, load } = await start();
  for (const key of Object.values(KeyType).filter((one) => one !== KeyType.CalculatedCurves)) {
    await load(key, '*');
    await hasFacets(key);
    const { facets, filters } = getSet(key);
    const chosen = Object.fromEntries(
      facets.flatMap(({ Name = '', Values: [first] }) => (first ? [[Name, [first.Value]]] : [])),
    );
    const criteria = constructSavedSearchApiFacetFilter(chosen, facets, filters, key);
    const { facetFilters } = readCriteria(getCriteriaNameFromSearchTab(getTabName(key)), criteria);
    expect({ key, facetFilters }).toEqual({ key, facetFilters: chosen });
  }
});

test('the alert on a search also watches regions from which there is no hit yet', async () => {
  const { getState, getSet, hasFacets, load } = await start();
  await load('news', 'reservoirs');
  await hasFacets('news');
  const offered = getSet('news').facets.find(({ Name }) => Name === 'Geography');
  expect(offered?.Values.map(({ Value }) => Value)).toEqual(['Europe']);
  expect(getRequestParams(toAlertInput(getAlertList('news')(getState())))).toMatchObject({
    KeyValues: expect.arrayContaining([{ Key: 'geography', Values: [] }]),
  });
});

test('an overtaken answer is dropped, and a page asked for too early ends no search', async () => {
  const { dispatch, getSet, settle } = await start();
  await service.setAnswers([{ path: 'symbol/search$', times: 1, delay: 300 }]);
  dispatch(search('crude', Load));
  await until(async () => (await service.getRequests(/symbol\/search$/)).length > 0);
  dispatch(search('brent', Load));
  dispatch(search('brent', PageLoad));
  await settle('symbols');
  await service.untilQuiet();
  expect(getSet('symbols').data.map(({ Description }) => Description)).toEqual(['Dated Brent']);
});

test.each([
  { when: 'from its first page on', loads: [Load] },
  { when: 'by a pull, too, after its first page has failed', loads: [Load, Refresh] },
])('a reopened search of prices is narrowed $when', async ({ loads }) => {
  const { dispatch, getSet, load } = await start();
  await load('symbols', 'steel');
  const facetFilters = { 'Contract Type': ['Swap'] };
  dispatch(
    setSavedSearchData({ tab: 'search/prices', searchString: 'crude', filters: {}, facetFilters }),
  );
  const times = loads.length - 1;
  await service.setAnswers([{ path: 'symbol/search$', times, status: 400 }]);
  for (const loadType of loads) await load('symbols', 'crude', loadType);
  const names = getSet('symbols').data.map(({ Description }) => Description);
  expect(names).not.toHaveLength(0);
  expect(names.filter((name) => !name?.includes('swap'))).toEqual([]);
});

test.each(['symbols', 'news'] as const)(
  'a reopened search of %s gets its own rows, though another one of the same text is on its way',
  async (key) => {
    const { dispatch, getSet, hasFacets, load } = await start();
    const path = key === 'symbols' ? 'symbol/search$' : 'news/v1/search$';
    const open = (region: string) => {
      const { filters } = getSet(key);
      const facetFilters = { [key === 'symbols' ? 'Delivery Region' : 'Geography']: [region] };
      const tab = getTabName(key);
      dispatch(setSavedSearchData({ tab, searchString: 'crude', filters, facetFilters }));
    };
    await service.setAnswers([{ path, delay: 300 }]);
    dispatch(searchActions[key].fetch('crude', Load));
    await hasFacets(key);
    open('Europe');
    await load(key, 'crude');
    const { data } = getSet(key);
    expect(data).not.toHaveLength(0);
    expect(await getBodies(new RegExp(path))).toHaveLength(2);

    // The same one again waits for the answer that is on its way.
    await service.setAnswers([
      { path, times: 1, isHeld: true },
      { path, status: 400 },
    ]);
    dispatch(searchActions[key].fetch('crude', Load));
    await until(async () => (await getBodies(new RegExp(path))).length === 3);
    open('Europe');
    const isLoaded = load(key, 'crude');
    await service.letGo();
    await isLoaded;
    expect(getSet(key)).toMatchObject({ data, error: null });
  },
);

test('whoever comes back to a search that fails gets one of his own, once', async () => {
  const { dispatch, getSet, getTypes, settle } = await start();
  const countFailures = () => getTypes().filter((type) => type.endsWith('-fail')).length;
  const path = 'symbol/search$';
  await service.setAnswers([{ path, delay: 100, status: 400 }]);
  dispatch(search('crude', Load));
  await settle('symbols');
  expect(countFailures()).toBe(1);

  dispatch(search('crude', Load));
  dispatch(search('crude', CatchUp));
  dispatch(search('crude', CatchUp));
  await until(() => countFailures() === 2);
  await service.untilQuiet();
  expect(await getBodies(/symbol\/search$/)).toHaveLength(3);

  await service.setAnswers([{ path, delay: 100, times: 1, status: 400 }]);
  dispatch(search('crude', Load));
  dispatch(search('crude', Load));
  await until(() => getSet('symbols').data.length > 0);
});

test('every tab keeps its rows when they cannot be read again', async () => {
  const { getSet, load } = await start();
  for (const key of Object.values(KeyType)) {
    await service.setAnswers([]);
    await load(key, key === KeyType.Symbols ? 'crude' : '*');
    const { data, totalResults } = getSet(key);
    await service.setAnswers([{ path: '.', status: 400 }]);
    await load(key, getSet(key).searchText, Refresh);
    expect(getSet(key)).toMatchObject({ data, totalResults, error: expect.anything() });
  }
});

test('no rows of the last filter stand under a new one, though its load fails', async () => {
  const { dispatch, getSet, load, settle } = await start();
  await load('symbols', 'crude');
  await service.setAnswers([{ path: 'symbol/search$', times: 1, status: 400 }]);
  dispatch(searchActions.symbols.setFilters({ 'Delivery Region': ['Nigeria'] }));
  await settle('symbols');
  expect(getSet('symbols')).toMatchObject({ data: [], totalResults: 0, nextPage: -1 });
});

test('articles of the plain search do not get into the enhanced one, which was left while it loaded', async () => {
  const { dispatch, getSet, settle } = await start();
  dispatch(setEnhancedSearchState(true));
  dispatch(setWrittenContentState(true));
  await service.setAnswers([{ path: newsSearch.source, delay: 100 }]);
  dispatch(searchActions.news.fetch('crude', Load));
  dispatch(searchActions.news.fetch('crude', CatchUp));
  // The reader looks at the prices.
  dispatch(setWrittenContentState(false));
  await settle('news');
  await service.untilQuiet();
  expect(await getBodies(newsSearch)).toMatchObject([{ opensearch: true }]);
  expect(getSet('news').data).not.toHaveLength(0);
});

test('the enhanced search stays on when its tabs cannot be loaded again', async () => {
  const { dispatch, getState, getTypes } = await start();
  dispatch(fetchWrittenContentItems());
  await until(() => getWrittenContentTabs(getState()).length > 0);
  const tabs = getWrittenContentTabs(getState());
  await service.setAnswers([{ path: 'filter/topSearch', status: 500 }]);
  dispatch(fetchWrittenContentItems());
  await until(() => getTypes().includes(fetchWrittenContentItemsFail.type));
  expect(getWrittenContentTabs(getState())).toBe(tabs);
});

test('spotlights page with the filters that were applied last, not with those that were saved', async () => {
  const { dispatch, load, settle } = await start();
  const saved = { searchString: '*', filters: {}, facetFilters: { Geography: ['Europe'] } };
  dispatch(setSavedSearchData({ ...saved, tab: 'search/spotlights' }));
  await load('spotlights', '*');
  dispatch(searchActions.spotlights.setFilters({ facets: {} }));
  await settle('spotlights');
  await load('spotlights', '*', PageLoad);

  const contentType = ['Spotlight', 'AltView'];
  expect(await getBodies(newsSearch)).toMatchObject([
    { page: 1, contentType, geography: ['Europe'] },
    { page: 1, contentType, geography: [] },
    { page: 2, contentType, geography: [] },
  ]);
});

test('the usual content types of the news are chosen, and another text forgets all choices', async () => {
  const { dispatch, getSet, hasFacets, load, settle } = await start();
  await load('news', 'oil');
  await hasFacets('news');
  const usual = getSet('news').facetFilters;
  expect(usual['Content Type']?.slice(0, 3)).toEqual(['Top News', 'News', 'Promo']);

  dispatch(searchActions.news.setFilters({ facets: { 'Content Type': ['Flash'] } }));
  await settle('news');
  await load('news', 'oil');
  expect(getSet('news').facetFilters).toEqual({ 'Content Type': ['Flash'] });
  await load('news', 'gas');
  await hasFacets('news');
  expect(getSet('news').facetFilters).toEqual(usual);
});

test('all types of news are all that are offered, also those that are new since, and come back from a saved search', async () => {
  const { dispatch, getSet, hasFacets, load, settle } = await start();
  await load('news', 'crude');
  await hasFacets('news');
  const count = async (types: string[]) => {
    dispatch(searchActions.news.setFilters({ facets: { 'Content Type': types } }));
    await settle('news');
    return getSet('news').totalResults;
  };
  const offered = () =>
    getSet('news')
      .facets.find(({ Name }) => Name === 'Content Type')
      ?.Values.map((one) => one.Value) ?? [];
  const allButOne = await count(offered().filter((type) => type !== 'Blog'));
  expect(await count([])).toBeGreaterThanOrEqual(allButOne);

  const names = [...offered(), 'Interview'].map((Name) => ({ Name }));
  await service.setAnswers([{ path: 'source=allNews', body: names }]);
  await load('news', 'crude');
  expect((await getBodies(newsSearch)).at(-1)?.contentType).toEqual(names.map(({ Name }) => Name));
  await until(() => offered().includes('Interview'));
  const { facetFilters, facets } = getSet('news');
  expect(facetFilters).toEqual({ 'Content Type': [] });
  const criteria = constructSavedSearchApiFacetFilter(facetFilters, facets, {}, 'news');
  expect(readCriteria('News Insights', criteria).facetFilters).toEqual(facetFilters);
});

test('hits are shown although the facets of their filter have failed, which are loaded when it opens', async () => {
  const { dispatch, getState, getSet, load } = await start();
  for (const key of Object.values(KeyType).filter((one) => one !== KeyType.CalculatedCurves)) {
    await service.setAnswers([{ path: /facet/i.source, status: 500 }]);
    await load(key, key === KeyType.Symbols ? 'crude' : '*');
    const { data, error, facets } = getSet(key);
    expect({ key, error, facets, hasHits: data.length > 0 }).toEqual({
      key,
      error: null,
      facets: [],
      hasHits: true,
    });

    // The bell of a search waits for them no longer.
    const tab = toWrittenContentTab(key);
    if (tab) await until(() => !getAlertList(tab)(getState()).areFacetsComing);

    dispatch(searchActions[key].updateFacets({}));
    await service.untilQuiet();
    expect(getSet(key)).toMatchObject({ data, error: null });

    await service.setAnswers([]);
    dispatch(searchActions[key].updateFacets({}));
    await until(() => getSet(key).facets.length > 0);
    expect(getSet(key).data).toEqual(data);
  }
});

test('quick typing asks once, and a later letter drops the answer that is on its way', async () => {
  const { dispatch, getState, getTypes } = await start();
  const getAsked = async () =>
    (await service.getRequests(/autocomplete/)).map(({ query }) => query);
  await service.setAnswers([{ path: 'autocomplete', times: 1, delay: 5000 }]);
  for (const text of ['d', 'du', 'dub']) dispatch(fetchAutoComplete(text));
  await until(async () => (await getAsked()).length > 0);
  dispatch(fetchAutoComplete('brent'));
  await until(() => !getState().search.symbols.autoCompleteLoading);

  expect(await getAsked()).toMatchObject([{ query: 'dub' }, { query: 'brent' }]);
  expect(getState().search.symbols.autoCompleteData).toMatchObject([{ Code: 'PCA123' }]);
  expect(getTypes().join()).not.toContain('-fail');
});

test('any text reaches the analytics facets whole, and calculations match in any case', async () => {
  const { getSet, load } = await start();
  await searchApi.getSearchAnalyticsFacets('S&P #1');
  expect(await service.getRequests(/timeseries\/facet/)).toMatchObject([
    { query: { Query: 'S&P #1', Name: 'sector,provider,geography,uom' } },
  ]);

  const results = [
    { id: '1', shortKey: 'k1', name: 'Spread', symbols: ['PCA123'] },
    { id: '2', shortKey: 'k2', name: '原油 trader’s', symbols: [] },
  ];
  await service.setAnswers([{ path: 'calculation$', body: { results } }]);
  for (const [text, keys] of [
    ['pca1', 'k1'],
    ['原油', 'k2'],
    ["TRADER's", 'k2'],
    [' ', 'k1,k2'],
  ] as const) {
    await load('calculatedCurves', text);
    expect(
      getSet('calculatedCurves')
        .data.map(({ shortKey }) => shortKey)
        .join(),
    ).toBe(keys);
  }
  const [, chinese] = await service.getRequests(/calculation$/);
  expect(chinese?.headers['x-origin-app-url']).toBe('#tavrin/allresults?query=%E5%8E%9F%E6%B2%B9');
});

test('a live price changes its own row, and one that is not listed changes nothing', async () => {
  const { dispatch, getState, getSet, load } = await start();
  await load('symbols', 'crude');
  const before = getState().search;
  dispatch(updateSymbolData({ symbol: 'NONE', value: '1' }));
  expect(getState().search).toBe(before);
  dispatch(updateSymbolData({ symbol: 'PCA123', value: '1' }));
  const changed = getSet('symbols').data.filter(
    (row) => !before.symbols.searchResult.data.includes(row),
  );
  expect(changed).toMatchObject([{ Symbol: 'PCA123', Price: '1' }]);
});

test('the five newest terms that are not blank come back after a restart, and nothing else', () => {
  const state = ['a', 'b', 'c', 'd', 'oil', 'gas', 'oil', '  ']
    .flatMap((text) => [setSearchText(text), search(text, Load)])
    .reduce(searchReducer, searchReducer(undefined, { type: 'init' }));
  const restored = searchReducer(undefined, { type: REHYDRATE, payload: { search: state } });
  expect(restored).toMatchObject({
    recentSearchTerms: ['oil', 'gas', 'd', 'c', 'b'],
    searchText: '',
    symbols: { searchResult: { loadType: Idle, searchText: '' } },
  });
});

test('a template page asks for its sectors and types, and lists a heard once, with or without facets', async () => {
  const { dispatch, getState } = await start();
  const values = { filters: { keyword: 'k OR l' }, facets: { Type: ['A', 'B'] } };
  dispatch(setFilters({ contentType: PageContentType.SubscriberNotes, sector: 'Oil,Gas', values }));
  await until(() => getState().searchTemplate.SubscriptionNotice.loadType === Idle);
  expect(await getBodies(newsSearch)).toMatchObject([
    { sector: ['Oil', 'Gas'], query: '(k OR l) AND contentType IN ("A","B")' },
  ]);

  const Items = [{ Id: '1', Sid: 's' }, { Id: '2', Sid: 's' }, { Id: '3' }, { Id: '4' }];
  await service.setAnswers([
    { path: 'v1/search$', body: { Items } },
    { path: 'search/facets', status: 500 },
  ]);
  dispatch(fetchPage('Oil', PageContentType.Heards, Load));
  await until(() => getState().searchTemplate.Heards.loadType === Idle);
  await service.untilQuiet();
  expect(getState().searchTemplate.Heards.error).toBeNull();
  expect(getState().searchTemplate.Heards.data.map(({ Id }) => Id)).toEqual(['1', '3', '4']);
});
