import { REHYDRATE } from 'redux-persist';

import { logout } from '@/store/user/slice';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';

import { watchlistsSaga } from './effects';
import { getCodes, type WatchlistRecord } from './lists';
import { watchlistRowsReducer } from './rows/slice';
import {
  areListsMissing,
  createWatchlistSelectorsById,
  getLastWatchlist,
  getPrivateWatchlist,
  getPrivateWatchListsData,
  getWatchListsData,
} from './selectors';
import { watchlistsApi, WatchListTabType } from './service';
import {
  addSymbolsToWatchlists,
  createWatchlist,
  deleteWatchlist,
  endEditMode,
  fetchWatchlists,
  fetchWatchlistsFail,
  saveWatchlistsFail,
  setEditModeName,
  setSymbolsToWatchlist,
  setWatchLists,
  setWatchListsSortOrder,
  startEditMode,
  watchlistsReducer,
  type WatchlistsState,
} from './slice';

const service = setUpTestService();

const format = (lists: readonly { name: string; codes: readonly string[] }[]) =>
  lists.map(({ name, codes }) => [name, ...codes].join(' ')).sort();
const toSymbols = (...codes: string[]) => codes.map((Symbol) => ({ Symbol }));
const toContent = (list: WatchlistRecord) => ({ name: list.Name, codes: getCodes(list) });

/** Signs in a user and loads the lists: at first "A" with the symbols 1 and 2, and "B" with 3. */
async function start(stored?: WatchlistsState) {
  const { store, actions } = createTestStore({
    sagas: [watchlistsSaga],
    reducers: { watchLists: watchlistsReducer, watchlistRows: watchlistRowsReducer },
  });
  const { dispatch, getState } = store;
  if (stored) dispatch({ type: REHYDRATE, payload: { watchLists: stored } });
  await signInTestUser(store, 'news@example.com');
  if (!stored) {
    await watchlistsApi.createWatchlist({ name: 'A', payload: ['1', '2'] });
    await watchlistsApi.createWatchlist({ name: 'B', payload: ['3'] });
  }

  const read = () => getPrivateWatchListsData(getState());
  const keyOf = (name: string) => read().find(({ Name }) => Name === name)?.Key ?? '';
  dispatch(fetchWatchlists({ silent: true }));
  if (!stored) await until(() => read().length > 0);
  return {
    dispatch,
    getState,
    actions,
    keyOf,
    getShown: () => format(read().map(toContent)),
    settle: () => until(() => getState().watchLists.changes.length === 0),
    add: (name: string, ...codes: string[]) =>
      dispatch(
        setSymbolsToWatchlist({
          watchlistKey: keyOf(name),
          symbols: toSymbols(...codes),
          type: 'add',
        }),
      ),
    remove: (name: string, ...codes: string[]) =>
      dispatch(
        setSymbolsToWatchlist({
          watchlistKey: keyOf(name),
          symbols: toSymbols(...codes),
          type: 'remove',
        }),
      ),
    assign: (codes: string[], ...names: string[]) =>
      dispatch(
        addSymbolsToWatchlists({ watchlists: names.map(keyOf), symbols: toSymbols(...codes) }),
      ),
  };
}

/** The lists as another client would read them. */
const getSaved = async () => {
  const lists = await watchlistsApi.getWatchlists('private');
  return format(lists.map(({ configKey, payload }) => ({ name: configKey.name, codes: payload })));
};
const getWrites = async () =>
  (await service.getRequests(/listmanagement/)).filter(({ method }) => method === 'PUT');

test('what is done to one list in a row shows at once and is written once', async () => {
  const { add, remove, getShown, settle } = await start();
  add('A', '4');
  add('A', '5', '1');
  remove('A', '2');
  add('B', '4');
  expect(getShown()).toEqual(['A 1 4 5', 'B 3 4']);
  await settle();
  expect(getShown()).toEqual(['A 1 4 5', 'B 3 4']);
  expect(await getSaved()).toEqual(['A 1 4 5', 'B 3 4']);
  expect(await getWrites()).toHaveLength(2);
});

test('what other devices have added in the meantime stays', async () => {
  const { add, keyOf, settle } = await start();
  await watchlistsApi.updateWatchlist({ id: keyOf('A'), name: 'A', payload: ['9', '1', '2'] });
  add('A', '4');
  await settle();
  expect(await getSaved()).toEqual(['A 9 1 2 4', 'B 3']);
});

test('a symbol moves from list to list, and never out of all when the service fails', async () => {
  const { assign, getShown, settle, actions } = await start();
  const refuse = (times: number) =>
    service.setAnswers([{ method: 'PUT', path: 'listmanagement', status: 500, times }]);

  await refuse(1);
  assign(['1'], 'B');
  expect(getShown()).toEqual(['A 2', 'B 1 3']);
  await settle();
  expect(actions).toContainEqual(expect.objectContaining({ type: saveWatchlistsFail.type }));
  expect(getShown()).toEqual(['A 1 2', 'B 3']);
  expect(await getSaved()).toEqual(['A 1 2', 'B 3']);

  assign(['1'], 'B');
  await settle();
  expect(await getSaved()).toEqual(['A 2', 'B 1 3']);
});

test('a list keeps its last symbol', async () => {
  const { assign, remove, getShown, settle } = await start();
  remove('B', '3');
  assign(['3'], 'A');
  expect(getShown()).toEqual(['A 3 1 2', 'B 3']);
  await settle();
  expect(await getSaved()).toEqual(['A 3 1 2', 'B 3']);
});

test('the next price goes to the list that got the last one, whatever it is called now', async () => {
  const { add, dispatch, getState, keyOf } = await start();
  const getLast = () => getLastWatchlist(getState())?.Name;
  // The first by name, which was never used.
  expect(getLast()).toBe('A');
  dispatch(startEditMode(keyOf('A')));
  dispatch(setEditModeName({ id: keyOf('A'), value: 'Z' }));
  dispatch(endEditMode(keyOf('A')));
  expect(getLast()).toBe('Z');
  add('B', '1');
  expect(getLast()).toBe('B');
});

test('a list that is edited without another name keeps the one that another device has given it', async () => {
  const { dispatch, getShown, settle, keyOf, remove } = await start();
  const key = keyOf('A');
  dispatch(startEditMode(key));
  await watchlistsApi.updateWatchlist({ id: key, name: 'Asia', payload: ['1', '2'] });
  dispatch(fetchWatchlists());
  await until(() => getShown().includes('Asia 1 2'));
  remove('Asia', '1');
  dispatch(endEditMode(key));
  await settle();
  expect(await getSaved()).toEqual(['Asia 2', 'B 3']);
});

test('a new list can be filled before the service has made it', async () => {
  const { dispatch, getState, add, assign, getShown, settle, keyOf } = await start();
  await service.setAnswers([{ method: 'POST', path: 'listmanagement', delay: 60 }]);
  dispatch(createWatchlist({ name: 'New', symbols: toSymbols('7') }));
  const oldKey = keyOf('New');
  expect(getLastWatchlist(getState())?.Name).toBe('New');
  add('New', '8');
  assign(['1'], 'A', 'New');
  await until(() => keyOf('New') !== oldKey);
  expect(getShown()).toEqual(['A 1 2', 'B 3', 'New 1 7 8']);
  expect(getLastWatchlist(getState())?.Name).toBe('New');
  await settle();
  expect(await getSaved()).toEqual(['A 1 2', 'B 3', 'New 1 7 8']);
});

type Lists = Awaited<ReturnType<typeof start>>;

test.each<[string, string, (lists: Lists) => void, string[]]>([
  ['added to', 'B', ({ add }) => add('B', '4'), ['A 1 2']],
  ['moved out of', 'A', ({ assign }) => assign(['1'], 'B'), ['B 1 3']],
])(
  'a symbol %s a list that another device has deleted brings a notice',
  async (_case, gone, change, left) => {
    const lists = await start();
    await watchlistsApi.deleteWatchlist(lists.keyOf(gone));
    change(lists);
    await lists.settle();
    const message = `Watchlist "${gone}" deleted`;
    expect(lists.actions).toContainEqual(
      expect.objectContaining({
        type: saveWatchlistsFail.type,
        error: expect.objectContaining({
          config: { metadata: { errorNotification: { title: '', message } } },
        }),
      }),
    );
    await until(() => lists.getShown().length === 1);
    expect([lists.getShown(), await getSaved()]).toEqual([left, left]);
  },
);

test('reading the lists keeps a name that is being typed, and a refusal all lists', async () => {
  const { dispatch, getState, keyOf, actions } = await start();
  dispatch(startEditMode(keyOf('A')));
  dispatch(setEditModeName({ id: keyOf('A'), value: 'Asia' }));
  const read = async (end: { type: string }) => {
    actions.length = 0;
    dispatch(fetchWatchlists());
    await until(() => actions.some(({ type }) => type === end.type));
  };
  await read(setWatchLists);
  expect(getState().watchLists.editMode).toEqual({ [keyOf('A')]: { name: 'Asia' } });
  await service.setAnswers([{ path: 'listmanagement', status: 500 }]);
  await read(fetchWatchlistsFail);
  expect(areListsMissing(WatchListTabType.PrivateWatchlist)(getState())).toBe(false);
});

test.each([
  ['own', WatchListTabType.PrivateWatchlist, '/configurations/'],
  ['public', WatchListTabType.TavrinWatchlist, '/public-configurations/'],
])('%s lists that could not be read are missing, not absent', async (_kind, type, path) => {
  const { store, actions } = createTestStore({
    sagas: [watchlistsSaga],
    reducers: { watchLists: watchlistsReducer, watchlistRows: watchlistRowsReducer },
  });
  await signInTestUser(store, 'news@example.com');
  const areMissing = () => areListsMissing(type)(store.getState());
  await service.setAnswers([{ path: `${path}listmanagement`, status: 500 }]);
  store.dispatch(fetchWatchlists());
  await until(() => actions.some((action) => action.type === setWatchLists.type) && areMissing());
  await service.setAnswers([]);
  store.dispatch(fetchWatchlists());
  expect(store.getState().watchLists.isLoading).toBe(true);
  await until(() => !store.getState().watchLists.isLoading);
  expect(areMissing()).toBe(false);
});

test('what the app could not save before it ended is saved at the next start, once', async () => {
  const before = await start();
  // The service creates the list, but its answer is lost.
  await service.setAnswers([{ method: 'PUT', path: 'listmanagement', delay: 2000 }]);
  await watchlistsApi.createWatchlist({ name: 'New', payload: ['7'] });
  before.dispatch(createWatchlist({ name: 'New', symbols: toSymbols('7') }));
  before.add('A', '4');
  const stored = before.getState().watchLists;
  before.dispatch(logout());
  await service.setAnswers([]);

  const { getShown, settle } = await start(stored);
  expect(getShown()).toEqual(['A 1 2 4', 'B 3', 'New 7']);
  await settle();
  expect(await getSaved()).toEqual(['A 1 2 4', 'B 3', 'New 7']);
});

test('the lists of one kind stay when only those of the other can be read', async () => {
  const { dispatch, getState, actions } = await start();
  const names = () => getWatchListsData(getState()).map(({ Name }) => Name);
  const all = names();
  expect(all.slice(-2)).toEqual(['B', 'A']);
  expect(all).toHaveLength(5);
  await service.setAnswers([{ path: '/configurations/listmanagement', status: 500 }]);
  const count = actions.length;
  dispatch(fetchWatchlists());
  await until(() => actions.length > count + 1);
  expect(names()).toEqual(all);
});

test('a new name is checked, shows at once and gives way to the old one when it is refused', async () => {
  const { dispatch, getState, keyOf, getShown, settle } = await start();
  const key = keyOf('A');
  const type = (value: string) => {
    dispatch(startEditMode(key));
    dispatch(setEditModeName({ id: key, value }));
    return createWatchlistSelectorsById(key).getEditMode(getState())?.error;
  };
  expect([' ', 'alert(1)', 'a<', 'b', 'lng close', 'a'].map(type)).toEqual([
    'Please enter a watchlist name',
    'Label should not contain ( )',
    'Label should not contain < >',
    'This name is already taken.',
    'This name is already taken.',
    undefined,
  ]);

  await service.setAnswers([{ method: 'PUT', path: 'listmanagement', status: 500, times: 1 }]);
  for (const saved of ['A 1 2', 'AA 1 2']) {
    type('AA');
    dispatch(endEditMode(key));
    expect(getShown()[0]).toBe('AA 1 2');
    await settle();
    expect([getShown()[0], (await getSaved())[0]]).toEqual([saved, saved]);
  }
});

test('a deleted list takes its waiting changes along, and comes back when the service refuses', async () => {
  const { dispatch, getState, add, keyOf, getShown, settle } = await start();
  await service.setAnswers([{ method: 'DELETE', path: 'listmanagement', status: 403, times: 1 }]);
  dispatch(deleteWatchlist({ key: keyOf('A') }));
  expect(getShown()).toEqual(['B 3']);
  await settle();
  expect(getShown()).toEqual(['A 1 2', 'B 3']);

  add('A', '4');
  dispatch(deleteWatchlist({ key: keyOf('A') }));
  dispatch(deleteWatchlist({ key: keyOf('B') }));
  await settle();
  expect(await getSaved()).toEqual([]);
  expect(await getWrites()).toEqual([]);
  // Symbols are never added to lists of the service.
  expect(getLastWatchlist(getState())).toBeNull();
});

test('a refused deletion keeps what was done to the list just before', async () => {
  const { dispatch, add, keyOf, getShown, settle } = await start();
  await service.setAnswers([{ method: 'DELETE', path: 'listmanagement', status: 403, times: 1 }]);
  add('A', '4');
  dispatch(deleteWatchlist({ key: keyOf('A') }));
  await settle();
  expect(getShown()).toEqual(['A 1 2 4', 'B 3']);
  expect(await getSaved()).toEqual(getShown());
});

test('the order of the lists outlasts a read, until a list comes from elsewhere', async () => {
  const { dispatch, getState, actions } = await start();
  const readNames = async () => {
    const count = actions.length;
    dispatch(fetchWatchlists());
    await until(() => actions.slice(count).some(setWatchLists.match));
    return getPrivateWatchlist(getState()).map(({ name }) => name);
  };
  dispatch(setWatchListsSortOrder(getPrivateWatchlist(getState()).toReversed()));
  expect(await readNames()).toEqual(['B', 'A']);
  await watchlistsApi.createWatchlist({ name: 'ab', payload: [] });
  expect(await readNames()).toEqual(['A', 'ab', 'B']);
});
