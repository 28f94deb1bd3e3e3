import { REHYDRATE } from 'redux-persist';

import { configService } from '@/config/configService';
import { menuSaga } from '@/services/menu/effects';
import { fromBffMenu, menuApi } from '@/services/menu/menuApi';
import { watch } from '@/services/watch/watch';
import { defaultMenuConfigConstant } from '@/store/menu/menuConfig';
import {
  getMandatoryMenuItemsCount,
  getSelectedMenuItems,
  hasFeatureLevelAccess,
  hasWorkspaceMenuAccess,
} from '@/store/menu/selectors';
import {
  fetchFeatureLevelEntitlement,
  fetchMenu,
  fetchMenuFail,
  fetchMenuSuccess,
  menuReducer,
  setChatData,
  setFeatureLevelEntitlement,
  setMenuConfig,
} from '@/store/menu/slice';
import { logout } from '@/store/user/slice';
import { createUserFlags } from '@/store/user/userFlags';
import { UserPages } from '@/store/user/userPages';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';

import { getFilteredMenuConfig } from './getFilteredMenuConfig';
import { sendMenuConfigToWidget } from './sendMenuConfigToWidget';

const initialState = menuReducer(undefined, { type: 'start' });

const service = setUpTestService();
afterEach(() => jest.restoreAllMocks());

async function start({ countries = '' } = {}) {
  const { store, actions } = createTestStore({ sagas: [menuSaga] });
  await signInTestUser(store, 'full@example.com', { countries });

  /** The slice after all that has happened. */
  const getState = () => ({ menu: actions.reduce(menuReducer, initialState) });
  const waitFor = (type: string) => until(() => actions.some((action) => action.type === type));
  return { store, actions, getState, waitFor };
}

const topMenu = { path: 'type=top', times: 9 };

test('menus come without blanks, column breaks and entries without a title', () => {
  expect(
    fromBffMenu([
      {
        title: ' Oil ',
        titleEnglish: 'x',
        items: [{ code: '__COLUMN_BREAK__', title: 'b' }],
      },
      { title: '  ', items: [{ title: 'Gas' }] },
    ]),
  ).toEqual([{ title: 'Oil', titleEnglish: null, items: [] }]);
});

test('the top menu is fetched with what the user may have in the bottom bar', async () => {
  await service.setAnswers([
    { ...topMenu, body: { items: [{ code: UserPages.workspaceZeltPlus, title: 'Workspace' }] } },
  ]);
  const { store, getState, waitFor } = await start({ countries: 'China' });

  store.dispatch(fetchMenu());
  await waitFor(fetchMenuSuccess.type);

  const { menu } = getState();
  expect(menu.items).toEqual([expect.objectContaining({ title: 'Workspace', items: [] })]);
  expect(menu.defaultMenuConfig.map(({ name }) => name)).toEqual(
    defaultMenuConfigConstant.map(({ name }) => name).filter((name) => name !== 'advancedCharting'),
  );
  const [request] = await service.getRequests(/menu/);
  expect(request?.headers).toMatchObject({
    appkey: configService.getEnv().menuAppKey,
    country: 'China',
    'accept-language': 'EN',
  });
});

test.each([
  [true, false],
  [false, undefined],
])('a failure of a fetch with silent %s', async (silent, errorNotification) => {
  await service.setAnswers([{ ...topMenu, status: 500 }]);
  const { store, actions, getState, waitFor } = await start();

  store.dispatch(fetchMenu({ silent }));
  await waitFor(fetchMenuFail.type);

  expect(getState().menu).toMatchObject({ isLoading: false, error: expect.any(Error) });
  expect(actions.at(-1)).toHaveProperty(
    'payload.config.metadata',
    errorNotification === undefined ? undefined : { errorNotification },
  );
});

test('the features of the user are asked for and looked up by name', async () => {
  const { store, getState, waitFor } = await start();

  store.dispatch(fetchFeatureLevelEntitlement());
  await waitFor(setFeatureLevelEntitlement.type);

  expect(hasFeatureLevelAccess(['tvn__profiles', 'none'])(getState())).toEqual({
    tvn__profiles: { Name: 'tvn__profiles', isFeatureEnabled: true },
    none: { Name: 'none', isFeatureEnabled: false },
  });
});

test('the companion watch is told what the bar leads to', () => {
  const send = jest.spyOn(watch, 'sendBottomMenuItems').mockImplementation();
  sendMenuConfigToWidget(defaultMenuConfigConstant);
  expect(send).toHaveBeenCalledWith(['news', 'watchlist', 'search', 'alertFeed']);
});

test('a left menu without an address is not asked for', async () => {
  await start();
  await expect(menuApi.getLeftMenu({})).rejects.toThrow('Left menu fetch route not present');
  expect(await service.getRequests(/menu$/)).toEqual([]);
});

test('the bottom bar outlives the user, the rest of the menu goes with them', () => {
  const config = defaultMenuConfigConstant.slice(0, 2);
  const used = [
    setMenuConfig({ config }),
    setMenuConfig({ config: [] }),
    setChatData({ disclaimerAcceptance: true, chatContentTypes: ['News'] }),
  ].reduce(menuReducer, initialState);

  expect(menuReducer(used, logout({}))).toEqual({
    ...initialState,
    menuConfig: config,
  });
});

test('a stored record without a bottom bar still leads to the menu', () => {
  const menu = menuReducer(undefined, { type: REHYDRATE, payload: { menu: { items: [{}] } } });

  expect(menu.items).toEqual([]);
  expect(getSelectedMenuItems({ menu }).map(({ name }) => name)).toEqual([
    'news',
    'watchlist',
    'search',
    'alertFeed',
    'menu',
  ]);
  expect(getMandatoryMenuItemsCount({ menu })).toBe(1);
});

test.each([
  ['on a phone without the flag for small screens', false, [], false],
  ['on a phone with it', false, ['fflag_tavrin_mobile_workspace_small_size'], true],
  ['on a tablet', true, [], true],
])('the workspace %s', (_where, isTablet, flags: string[], isOffered) => {
  const flagsOn = ['fflag_tavrin_mobile_workspace', ...flags];
  jest
    .spyOn(configService.featureFlags, 'getValue')
    .mockImplementation((flag) => flagsOn.includes(flag));
  const withItems = (items: Parameters<typeof fromBffMenu>[0]) => ({
    menu: menuReducer(
      undefined,
      fetchMenuSuccess({ menuData: fromBffMenu(items), defaultMenuConfig: [] }),
    ),
  });
  const entry = { code: UserPages.workspaceZeltPlus, title: 'Workspace' };

  const hasAccess = hasWorkspaceMenuAccess(isTablet);
  expect(hasAccess(withItems([entry]))).toBe(isOffered);
  expect(hasAccess(withItems([{ title: 'Tools', items: [entry] }]))).toBe(false);
});

test('the bar drops what the user may not open', () => {
  const flags = createUserFlags([UserPages.news]);
  expect(
    getFilteredMenuConfig(defaultMenuConfigConstant, flags, false).map(({ name }) => name),
  ).toEqual(['news', 'search', 'bookmarks', 'menu']);
});
