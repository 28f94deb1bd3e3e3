import 'fake-indexeddb/auto';

import { AxiosError, AxiosHeaders } from 'axios';

import { addToFavorites } from '@/features/bookmarks/favorites';
import { createBookmarkList } from '@/features/bookmarks/slice';
import { fetchActiveWorkspacesSuccess, updateWidgetData } from '@/features/workspace/slice';
import { keyValueStore } from '@/platform/storage/keyValueStore';
import { setCurrentOfflineScreen } from '@/store/commonData/slice';
import { debugCleanStore } from '@/store/debugCleanStore';
import { defaultMenuConfigConstant } from '@/store/menu/menuConfig';
import { fetchMenuFail, setMenuConfig } from '@/store/menu/slice';
import { setValue, switchTheme } from '@/store/settings/slice';
import { login, logout, type LoginPayload } from '@/store/user/slice';

import { generateStore } from './generateStore';
// Imported here so that it is compiled now, and not during the first test that signs in.
import './signedIn/signedInApp';

const storageKey = 'NDQgY2hhcmFjdGVycyBmcm9tIDMyIHJhbmRvbSBieXRlcw==';
const token = { access_token: 'access-secret', refresh_token: 'refresh-secret' };

const signIn = (email: string) => {
  const user: LoginPayload['user'] = { email, token, internalUser: false, isLMEUser: false };
  return login({ user, method: 'credentials', isTablet: false });
};

/** A start of the app, up to the moment when the stored state is back. */
async function start(key = storageKey) {
  const { store, persistor, signedIn } = generateStore(key);
  await new Promise<void>((resolve) => {
    const check = () => persistor.getState().bootstrapped && resolve();
    persistor.subscribe(check);
    check();
  });
  return { store, persistor, signedIn, getState: () => store.getState() };
}

const readItem = (slice: string) => keyValueStore.getItem(`root/${slice}`);

/** The next start finds this state, and the transforms have no part in it. */
const store = (slices: Record<string, unknown>, version = 0) => {
  const stored = { ...slices, _persist: { version, rehydrated: true } };
  const items = Object.entries(stored).map(([name, slice]) => [`root/${name}`, slice]);
  return keyValueStore.setItems({ ...Object.fromEntries(items), root: Object.keys(stored) });
};

beforeEach(() => store({}));
afterEach(() => jest.restoreAllMocks());

test('a restart brings back the user and the settings, and neither lies open in the storage', async () => {
  const first = await start();
  await first.store.dispatch(signIn('full@example.com'));
  first.store.dispatch(switchTheme(true));
  first.store.dispatch(setCurrentOfflineScreen({ screenName: 'watchlist' }));
  await first.persistor.flush();

  expect(await readItem('user')).toMatch(/^U2FsdGVkX1/);
  expect(await readItem('commonData')).toBeUndefined();

  const second = await start();
  expect(second.getState().user).toMatchObject({ email: 'full@example.com', token });
  expect(second.getState().settings.useDarkMode).toBe(true);
  expect(second.getState().commonData.currentOfflineScreen).toBe('All');
});

test('a user stored under another key is forgotten, and the next one is kept', async () => {
  const first = await start('another key');
  await first.store.dispatch(signIn('full@example.com'));
  await first.persistor.flush();

  const second = await start();
  expect(second.getState().user).toMatchObject({ email: null, token: null });
  expect(Object.keys(second.getState().user)).not.toContain('0');
  await second.store.dispatch(signIn('lme@example.com'));
  await second.persistor.flush();
  expect((await start()).getState().user.email).toBe('lme@example.com');
});

test('a failed load leaves no token in the storage, whatever it is called there', async () => {
  const { store, persistor, getState } = await start();
  const headers = new AxiosHeaders({ Authorization: `Bearer ${token.access_token}` });
  const failure = new AxiosError('500', 'ERR_BAD_RESPONSE', { headers });
  store.dispatch(fetchMenuFail(failure));
  await persistor.flush();

  expect(getState().menu.error).toBe(failure);
  expect(await readItem('menu')).toMatchObject({ error: null });
});

test('a change writes its own slice alone', async () => {
  const { store, persistor } = await start();
  await persistor.flush();
  const setItems = jest.spyOn(keyValueStore, 'setItems');

  store.dispatch(switchTheme(true));
  await persistor.flush();
  expect(setItems.mock.calls.map(([items]) => Object.keys(items))).toEqual([['root/settings']]);
});

test('a store that cannot be read is left as it is for the next start', async () => {
  await store({ settings: { startTab: 'watchlist', values: {} } });
  jest.spyOn(keyValueStore, 'getItem').mockRejectedValue(new Error('The disk is busy'));
  const broken = await start();
  broken.store.dispatch(switchTheme(true));
  await broken.persistor.flush();

  jest.restoreAllMocks();
  expect((await start()).getState().settings.startTab).toBe('watchlist');
});

const settings = { startTab: 'search', values: { 'full-screen-table': true } };
test.each([
  ['this version', 0, {}, 'search'],
  ['another version', 1, {}, 'news'],
  ['the time of market commentary', 0, { marketCommentary: {}, news: { data: [] } }, 'search'],
])('a state of %s comes back as far as it fits', async (_name, version, more, startTab) => {
  await store({ settings, ...more }, version);
  const { getState, signedIn } = await start();
  await signedIn.load();

  expect(getState().settings.startTab).toBe(startTab);
  expect(getState().settings.values['full-screen-table']).toBe(false);
  expect(Object.keys(getState())).not.toContain('marketCommentary');
});

describe('before the features are loaded', () => {
  const lastFetchDates = { article: { a1: 5 }, priceProfile: {} };
  const startWithData = async () => {
    const first = await start();
    await first.store.dispatch(signIn('full@example.com'));
    await first.persistor.flush();
    await keyValueStore.setItems({
      'root/lastFetchDates': lastFetchDates,
      'root/oldNewsDetails': { 7: { data: null } },
    });
    return start();
  };

  test('the stored slices of features survive a run that never loads these', async () => {
    const second = await startWithData();
    second.store.dispatch(switchTheme(true));
    await second.persistor.flush();

    const third = await start();
    await third.signedIn.load();
    expect(third.getState().lastFetchDates).toMatchObject(lastFetchDates);
    expect(third.getState().settings.useDarkMode).toBe(true);
  });

  test('a sign-out also clears slices of features that are not loaded yet', async () => {
    const signOut = async (isLoadedFirst: boolean) => {
      const { store, signedIn, getState, persistor } = await startWithData();
      if (isLoadedFirst) await signedIn.load();
      store.dispatch(logout());
      await signedIn.load();
      await persistor.flush();
      return getState();
    };
    const late = await signOut(false);
    expect(late.oldNewsDetails).toEqual({});
    expect(late).toEqual(await signOut(true));
  });

  test('another user does not get them', async () => {
    const { store, getState } = await startWithData();
    await store.dispatch(signIn('news@example.com'));
    expect(getState().lastFetchDates?.article).toEqual({});
  });
});

describe('after a sign-out', () => {
  const menuConfig = [...defaultMenuConfigConstant].reverse();

  const signInAfter = async (previous: string, next: string) => {
    const { store, getState } = await start();
    await store.dispatch(signIn(previous));
    store.dispatch(setMenuConfig({ config: menuConfig }));
    store.dispatch(setValue({ key: 'list-view-type', value: 'grid' }));
    store.dispatch(logout());
    await store.dispatch(signIn(next));
    return getState();
  };

  test('the same user finds everything again', async () => {
    const state = await signInAfter('full@example.com', 'Full@Example.com');
    expect(state.menu.menuConfig).toEqual(menuConfig);
  });

  test('another user finds the settings of the device and nothing else', async () => {
    const state = await signInAfter('full@example.com', 'news@example.com');
    expect(state.menu.menuConfig).not.toEqual(menuConfig);
    expect(state.user.email).toBe('news@example.com');
    expect(state.settings.values['list-view-type']).toBe('grid');
  });
});

test.each([
  ['in one run of the app', false],
  ['with a restart before each sign-in', true],
])(
  'what the service does not have waits while another user is signed in, %s',
  async (_case, isRestarted) => {
    let { store, persistor, signedIn, getState } = await start();
    const change = async (email: string) => {
      store.dispatch(logout());
      await persistor.flush();
      if (isRestarted) ({ store, persistor, signedIn, getState } = await start());
      await store.dispatch(signIn(email));
      await signedIn.load();
      return getState().bookmarks?.changes;
    };
    await change('full@example.com');
    store.dispatch(createBookmarkList({ name: 'Oil' }));
    store.dispatch(createBookmarkList({ name: 'Gas' }));
    const page = { id: 'heards', route: 'Heards', name: 'Heards', routeParams: {}, fromScreen: '' };
    store.dispatch(addToFavorites(page));

    expect(await change('news@example.com')).toEqual([]);
    expect(getState().favorites?.data).toEqual({});
    expect(await change('full@example.com')).toMatchObject([
      { change: { name: 'Oil' } },
      { change: { name: 'Gas' } },
    ]);
    expect(getState().favorites).toEqual({ data: { 'Heards-heards': page }, editMode: false });
    expect(getState().unsentChanges).toEqual({});
  },
);

test('a workspace that a user has not saved waits while another is signed in', async () => {
  let { store, signedIn, persistor, getState } = await start();
  const change = async (email: string) => {
    // The app ends while the workspace is open, and the sign-in has expired at the next start.
    await persistor.flush();
    ({ store, signedIn, persistor, getState } = await start());
    store.dispatch(logout());
    await store.dispatch(signIn(email));
    await signedIn.load();
  };
  const tab = { id: 'tab', title: 'Prices', data: { widgetId: 'tab' } };
  const card = { id: 'card', definitionName: 'list', activeWidgetId: 'tab', data: {} };
  const pages = [{ id: 'page', name: 'Page', containers: [{ ...card, widgets: [tab] }] }];
  const payload = { activePageId: 'page', isFavorite: false, pages };
  const open = () => {
    const activeWorkspaceData = { id: 'desk', configKey: { name: 'Desk' }, payload };
    store.dispatch(fetchActiveWorkspacesSuccess({ activeWorkspaceData }));
    return getState().workspace?.activeWorkspaceObject?.payload;
  };
  await change('full@example.com');
  open();
  const updatedData = { selectedListKey: 'gas' };
  store.dispatch(updateWidgetData({ updatedData, activeContainerIndex: 0, activeWidgetIndex: 0 }));

  await change('news@example.com');
  expect(open()).toEqual(payload);
  await change('full@example.com');
  expect(open()?.pages[0]?.containers[0]?.widgets[0]?.data).toMatchObject(updatedData);
});

test('the debug menu empties the whole store', async () => {
  const { store, getState } = await start();
  await store.dispatch(signIn('full@example.com'));
  store.dispatch(switchTheme(true));
  store.dispatch(debugCleanStore());
  expect(getState()).toMatchObject({ user: { token: null }, dataOwner: null });
  expect(getState().settings.useDarkMode).toBeUndefined();
});
