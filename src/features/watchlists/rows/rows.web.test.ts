import { REHYDRATE } from 'redux-persist';

import { LoadType } from '@/constants/contentEnums';
import { searchApi } from '@/records/search/service';
import { onReaderReturn } from '@/services/onReaderReturn';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';

import { watchlistsSaga } from '../effects';
import { getKeySymbols } from '../selectors';
import { watchlistsApi } from '../service';
import {
  fetchWatchlists,
  setSymbolsSortOrder,
  setSymbolsToWatchlist,
  watchlistsReducer,
} from '../slice';
import { fetchSymbols } from './actions';
import { watchlistRowsSaga } from './effects';
import { getValidSymbol, toCodesQuery } from './helpers';
import { getRowsStatus, getSortedSymbols, getSymbolCodes } from './selectors';
import { updateSymbolData, watchlistRowsReducer } from './slice';

const service = setUpTestService();

/** A user with a list of 45 codes, of which the service does not know the third. */
async function start() {
  const { store } = createTestStore({
    sagas: [watchlistsSaga, watchlistRowsSaga],
    reducers: {
      watchLists: watchlistsReducer,
      watchlistRows: watchlistRowsReducer,
    },
  });
  const { dispatch, getState } = store;
  await signInTestUser(store, 'news@example.com');
  const { Items } = await searchApi.getSymbols({ searchText: '', page: 1, pageSize: 44 });
  const known = Items.map((row) => row.Symbol).toReversed();
  const codes = known.toSpliced(2, 0, 'GONE');
  const key = await watchlistsApi.createWatchlist({ name: 'Long', payload: codes });
  dispatch(fetchWatchlists());
  await until(() => getKeySymbols(key)(getState()).length > 0);

  const getShown = () => getSymbolCodes(key)(getState());
  return {
    ...store,
    key,
    known,
    codes,
    getShown,
    settle: () => until(() => getState().watchLists.changes.length === 0),
    async load(loadType: LoadType) {
      dispatch(fetchSymbols({ key, loadType }));
      await until(() => getRowsStatus(key)(getState()).loadType === LoadType.Idle);
      return getShown();
    },
  };
}

test('a long list comes page by page, skips no row after a removal, and names the unknown last', async () => {
  const { dispatch, key, known, load } = await start();
  expect(await load(LoadType.Load)).toEqual([...known.slice(0, 19), 'GONE']);
  const symbols = [{ Symbol: known[0] ?? '' }];
  dispatch(setSymbolsToWatchlist({ watchlistKey: key, symbols, type: 'remove' }));
  expect(await load(LoadType.PageLoad)).toEqual([...known.slice(1, 39), 'GONE']);
  expect(await load(LoadType.PageLoad)).toEqual([...known.slice(1), 'GONE']);
  expect(await load(LoadType.Load)).toEqual([...known.slice(1), 'GONE']);
  expect(await load(LoadType.Refresh)).toEqual([...known.slice(1, 20), 'GONE']);
});

test('a list that is to become whole gets all further pages at once, and is read again as one', async () => {
  const { dispatch, getState, key, known, load, getShown } = await start();
  await load(LoadType.Load);
  dispatch(fetchSymbols({ key, loadType: LoadType.PageLoad, toEnd: true }));
  await until(() => getRowsStatus(key)(getState()).loadType === LoadType.Idle);
  expect(getShown()).toEqual([...known, 'GONE']);
  expect(getRowsStatus(key)(getState()).nextPage).toBe(-1);

  const countRequests = async () => (await service.getRequests(/symbol\/search$/)).length;
  const before = await countRequests();
  expect(await load(LoadType.Load)).toEqual([...known, 'GONE']);
  expect(await countRequests()).toBe(before + 1);
  expect(getRowsStatus(key)(getState()).nextPage).toBe(-1);
});

test('dragging one of the loaded rows keeps those that are not loaded', async () => {
  const { dispatch, key, codes, load, getShown, settle } = await start();
  const [first = '', second = '', ...others] = await load(LoadType.Load);
  const order = [second, first, ...others];
  dispatch(setSymbolsSortOrder({ id: key, payload: order }));
  expect(getShown()).toEqual(order);
  await settle();
  const [saved] = await watchlistsApi.getWatchlists('private');
  expect(saved?.payload).toEqual([...order, ...codes.filter((code) => !order.includes(code))]);
});

test('a removal that the service refuses brings the row back to its place', async () => {
  const { dispatch, key, load, getShown, settle } = await start();
  const before = await load(LoadType.Load);
  await service.setAnswers([{ method: 'PUT', path: 'listmanagement', status: 403 }]);
  const symbols = [{ Symbol: before[1] ?? '' }];
  dispatch(setSymbolsToWatchlist({ watchlistKey: key, symbols, type: 'remove' }));
  expect(getShown()).toHaveLength(19);
  await settle();
  expect(getShown()).toEqual(before);
});

test('a live price changes its own row, and nothing that is stored', async () => {
  const { dispatch, getState, key, load } = await start();
  const [symbol = ''] = await load(LoadType.Load);
  const before = getState();
  const dateTime = new Date().toISOString();
  dispatch(updateSymbolData(key, { symbol: 'OTHER', value: '1', dateTime }));
  expect(getState().watchlistRows).toBe(before.watchlistRows);

  dispatch(updateSymbolData(key, { symbol, value: '1', dateTime }));
  const old = getSortedSymbols(key)(before);
  const changed = getSortedSymbols(key)(getState()).filter((row) => !old.includes(row));
  expect(changed).toMatchObject([{ Symbol: symbol, Price: '1' }]);
  expect(getState().watchLists).toBe(before.watchLists);
});

test.each<[string, string[] | undefined, boolean]>([
  ['UC_ABC', ['AA'], false],
  ['AAA_B', ['AA'], true],
  ['AAA+BBB', ['AA'], false],
  ['AAA', [], false],
  ['AAA', undefined, false],
  ['UC_A_B', ['AA'], true],
])('%s in %j is a price: %s', (code, categories, isPrice) => {
  expect(getValidSymbol(code, categories)).toBe(isPrice);
});

test('no code can add to the query', () => {
  expect(toCodesQuery(['A', 'B") OR ("'])).toBe('Code IN ("A","B\\") OR (\\"")');
});

test('all prices of the first list are loaded at a sync, and are there without a connection after a restart', async () => {
  const { dispatch, getState, key, known, codes } = await start();
  dispatch(fetchWatchlists({ silent: true }));
  await until(() => getState().watchLists.keptRows[key]?.data.length === codes.length);
  const { watchLists } = getState();
  const restored = createTestStore({
    reducers: { watchLists: watchlistsReducer, watchlistRows: watchlistRowsReducer },
  }).store;
  restored.dispatch({ type: REHYDRATE, payload: { watchLists } });
  expect(getSymbolCodes(key)(restored.getState())).toEqual([...known, 'GONE']);
  expect(getRowsStatus(key)(restored.getState()).loadType).toBe(LoadType.Idle);
});

test('a service with shorter pages than it is asked for still sends all prices', async () => {
  const { known, load } = await start();
  const { getSymbols } = searchApi;
  const spy = jest
    .spyOn(searchApi, 'getSymbols')
    .mockImplementation((search) => getSymbols({ ...search, pageSize: 7 }));
  // Those without a price stand last.
  expect(await load(LoadType.Load)).toEqual([...known.slice(0, 19), 'GONE']);
  spy.mockRestore();
});

test.each([LoadType.PageLoad, LoadType.Load, LoadType.Refresh])(
  'whoever loses the connection in a list (%s) has all of it at hand, also once it was read to its end',
  async (loadType) => {
    const { getState, key, known, load } = await start();
    const isWhole = () => getState().watchLists.keptRows[key]?.data.length === known.length + 1;
    await load(LoadType.Load);
    await until(isWhole);
    await load(LoadType.PageLoad);
    await load(LoadType.PageLoad);
    expect(await load(LoadType.Refresh)).toHaveLength(20);
    expect(isWhole()).toBe(true);
    await service.untilQuiet();
    await service.setAnswers([{ path: 'symbol/search', drop: true, times: 9 }]);
    expect(await load(loadType)).toEqual([...known, 'GONE']);
  },
);

test('a list that is opened while a sync reads it is asked for once', async () => {
  const { dispatch, getState, key, codes } = await start();
  dispatch({ type: REHYDRATE, payload: { ...getState(), watchLists: {}, watchlistRows: {} } });
  const countReads = async () => {
    const paths = (await service.getRequests()).map(({ path }) => path);
    return ['/configurations/listmanagement', 'symbol/search'].map(
      (read) => paths.filter((path) => path.includes(read)).length,
    );
  };
  const [lists = 0, rows = 0] = await countReads();
  await service.setAnswers([{ path: 'symbol/search', isHeld: true }]);
  dispatch(fetchWatchlists({ silent: true }));
  dispatch(fetchWatchlists({ silent: true }));
  await until(() => getKeySymbols(key)(getState()).length > 0);
  dispatch(fetchSymbols({ key, loadType: LoadType.Load }));
  await service.letGo();
  await until(() => getSymbolCodes(key)(getState()).length > 0);
  await until(() => getState().watchLists.keptRows[key]?.data.length === codes.length);
  // One answer has the rows to be shown, the other those that are kept beside them.
  expect(await countReads()).toEqual([lists + 1, rows + 2]);
});

test('only whoever comes back to rows that fail gets some of his own', async () => {
  const { dispatch, getState, key, load } = await start();
  await service.setAnswers([{ path: 'symbol/search', delay: 50, times: 2, status: 400 }]);
  expect(await load(LoadType.Load)).toEqual([]);
  dispatch(fetchSymbols({ key, loadType: LoadType.Load }));
  expect(await load(LoadType.CatchUp)).toHaveLength(20);
  expect(getRowsStatus(key)(getState()).error).toBeNull();
});

test('whoever chooses a list again while its rows are on their way has come back', async () => {
  const { load } = await start();
  const onReturn = jest.fn();
  const stop = onReaderReturn(onReturn);
  await load(LoadType.Load);
  expect(onReturn).not.toHaveBeenCalled();
  await Promise.all([load(LoadType.Load), load(LoadType.Load)]);
  expect(onReturn).toHaveBeenCalledTimes(1);
  stop();
});
