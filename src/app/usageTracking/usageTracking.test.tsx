import { renderHook } from '@testing-library/react-native';
import { REHYDRATE } from 'redux-persist';

import { fetchPriceProfileSuccess } from '@/features/prices/actions';
import { createRecord } from '@/features/watchlists/lists';
import { createWatchlistSuccess, setSymbolsToWatchlist } from '@/features/watchlists/slice';
import { eventBus, type RouteRecord } from '@/hub/eventBus';
import type { OverlayId } from '@/hub/names';
import type { NestedRoute } from '@/hub/routeStateHelpers';
import { analytics } from '@/services/analytics/analytics';
import { defaultMenuConfigConstant } from '@/store/menu/menuConfig';
import { setMenuConfig } from '@/store/menu/slice';
import { changeStartScreen, switchTheme } from '@/store/settings/slice';
import { login, logout, logoutStart } from '@/store/user/slice';
import { createTestStore } from '@/testing/createTestStore';

import { screenPathTable } from './screenPathTable';
import { useTrackAnalytics } from './useTrackAnalytics';
import { useTrackFeatureActions } from './useTrackFeatureActions';

const seen: unknown[] = [];
jest.spyOn(analytics, 'setUserId').mockImplementation(async (id) => void seen.push({ user: id }));
jest
  .spyOn(analytics, 'logEvent')
  .mockImplementation(async (name, parameters) => void seen.push([name, parameters]));
jest
  .spyOn(analytics, 'logScreenView')
  .mockImplementation(
    async ({ screen_class, screen_name }) => void seen.push(`${screen_class} ${screen_name}`),
  );

/** What has been reported since the last look. */
const look = async () => {
  await new Promise((resolve) => setTimeout(resolve, 0));
  return seen.splice(0);
};

let current: RouteRecord | undefined;
const open = (name: string, params?: RouteRecord['params'], around?: NestedRoute[]) => {
  const nextRoute = { key: name, name, params };
  eventBus.emitNavStateChange({ navigatorName: 'global', route: current, nextRoute, around });
  current = nextRoute;
};
const cover = (id: OverlayId, params?: Record<string, unknown>) =>
  eventBus.emitOverlayStateChange({ id, params });

beforeEach(() => {
  current = undefined;
  renderHook(useTrackAnalytics);
  renderHook(useTrackFeatureActions);
  open('splash');
});

test('the table names 65 screens', () => expect(screenPathTable.size).toBe(65));

test.each<[name: string, params: RouteRecord['params'], views: string[]]>([
  ['allNews', undefined, ['News & Insights /news-and-insights/all-news']],
  ['a screen without a name', undefined, []],
  ['x', { navEventScreenName: 'watchlist' }, ['Watchlist /watchlist']],
  [
    'topicPage/prices',
    { id: 'Oil-Crude-Oil' },
    ['Commodity Markets /commodity-markets/Oil/Crude-Oil/prices'],
  ],
  [
    'AnalyticsTemplate',
    { keySector: 'LNG', id: '' },
    ['Analytics & Research /analytics-research/LNG'],
  ],
  ['priceProfile/chart', { priceProfileId: 'A-B' }, ['Price Profile /price-profile/A-B/chart']],
  [
    'topicPage/news',
    { serviceLine: 'Oil', title: '$& Gas' },
    ['Commodity Markets /commodity-markets/Oil/$& Gas/news'],
  ],
  ['topicPage/news', {}, ['Commodity Markets /commodity-markets/{}/news']],
])('the screen "%s" with %j is reported by its path', async (name, params, views) => {
  open(name, params);
  expect(await look()).toEqual(views);
});

test.each<[id: OverlayId, route: string, params: Record<string, unknown>, reports: unknown[]]>([
  ['common-filter', 'allNews', {}, ['News & Insights /news-and-insights/all-news/common-filter']],
  ['prompt-dialog', 'x', {}, ['overlay prompt-dialog']],
  [
    'news-details',
    'priceProfile/summary',
    { itemId: 'a1', symbol: 'PCX' },
    ['Price Profile /price-profile/PCX/summary/a1'],
  ],
  [
    'web-sheet',
    'login',
    { title: 'Terms of Use', source: { uri: 'https://tavrin.example/terms' } },
    [['open_page', { page_name: 'terms' }], 'Log in /login/terms-of-use', 'overlay web-sheet'],
  ],
  ['web-sheet', 'x', { source: { uri: 'https://tavrin.example/' } }, ['overlay web-sheet']],
  [
    'document-viewer',
    'topicPage/reports',
    { id: 'r1', commodity: 'Oil-Crude' },
    ['overlay document-viewer', 'Commodity Markets /commodity-markets/Oil/Crude/reports/r1'],
  ],
])('the overlay "%s" over "%s" is reported', async (id, route, params, reports) => {
  open(route);
  await look();
  cover(id, params);
  expect(await look()).toEqual(reports);
});

test('a navigation below an open overlay does not change the screen that the next overlay is reported with', async () => {
  open('allNews');
  cover('prompt-dialog');
  open('topNews');
  await look();
  cover('common-filter');
  expect(await look()).toEqual(['News & Insights /news-and-insights/all-news/common-filter']);

  cover('close-overlay');
  open('topNews');
  await look();
  cover('common-filter');
  expect(await look()).toEqual(['News & Insights /news-and-insights/top-news/common-filter']);
});

const { store } = createTestStore();
const user = { email: 'a@b.example', token: { access_token: 't' }, isLMEUser: false };
const symbolMetadata = {
  Symbol: 'PCX',
  MetadataRows: { 'Delivery Region': 'Europe', Commodity: 'Crude' },
};

test.each<[name: string, action: { type: string; [member: string]: unknown }, reports: unknown[]]>([
  [
    'a restored user',
    { type: REHYDRATE, payload: { user: { ...user, keyOnlineUser: 7 } } },
    [{ user: '7' }],
  ],
  [
    'a restored profile of nobody',
    { type: REHYDRATE, payload: { user: { keyOnlineUser: 7 } } },
    [],
  ],
  ['an empty store', { type: REHYDRATE }, []],
  [
    'a sign-in',
    login({
      user: { ...user, keyOnlineUser: 7, internalUser: false },
      method: 'credentials',
      isTablet: true,
    }),
    [{ user: '7' }, ['login', { id: '7', origin: 'tablet', internal: false }]],
  ],
  ['the start of a sign-out', logoutStart(), [['logout', undefined]]],
  ['a sign-out', logout(), [{ user: null }]],
  ['dark', switchTheme(true), [['dark_theme', { interaction_detail: 'dark' }]]],
  [
    'the theme of the device',
    switchTheme(undefined),
    [['dark_theme', { interaction_detail: 'deviceTheme' }]],
  ],
  ['a start tab', changeStartScreen('search'), [['first_page_change', { first_page: 'search' }]]],
  [
    'a bottom bar that the user has made',
    setMenuConfig({ config: defaultMenuConfigConstant.slice(0, 4), logAnalytics: true }),
    [['custom_nav', { option: 'News & Insights,Watchlist,Search' }]],
  ],
  ['one that was restored', setMenuConfig({ config: defaultMenuConfigConstant }), []],
  [
    'a price profile of the chart',
    {
      type: fetchPriceProfileSuccess.type,
      payload: { symbolMetadata, location: 'Advanced Charting' },
    },
    [],
  ],
  [
    'two new symbols',
    setSymbolsToWatchlist({
      watchlistKey: 'a',
      type: 'add',
      symbols: [symbolMetadata, { Symbol: 'ABC' }],
    }),
    [],
  ],
  [
    'a new watchlist with a symbol',
    createWatchlistSuccess({
      data: createRecord({ key: 'a', name: 'Oil', codes: ['PCX'] }),
      oldKey: 'b',
      symbols: [{ Symbol: 'PCX' }],
    }),
    [
      ['watchlist', expect.objectContaining({ interaction_type: 'new_watchlist' })],
      [
        'symbol',
        expect.objectContaining({
          symbol: 'PCX',
          location: 'Watchlist',
          market_data_category: 'NA',
        }),
      ],
    ],
  ],
  ['a record that lacks everything', { type: fetchPriceProfileSuccess.type }, []],
])('%s is reported by its action', async (_name, action, reports) => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  await look();
  eventBus.middleware({ ...store, dispatch: store.dispatch })(() => undefined)(action);
  expect(await look()).toEqual(reports);
  warn.mockRestore();
});

test('a screen without a name counts as the nearest around it, once for all its tabs', async () => {
  const around = [{ name: 'ClientEvents' }, { name: 'menu' }];
  open('Latest', undefined, around);
  open('Archive', undefined, around);
  open('Spotlights', undefined, around.slice(1));
  open('Latest', undefined, around);
  expect(await look()).toEqual(Array(2).fill('Client Events /client-events'));
});

test.each([
  ['watchlist', 'priceProfile', 'Watchlist'],
  ['search/prices', 'SearchPriceProfile', 'Search'],
])('a price that is opened from %s names that list', async (list, profile, location) => {
  open(list);
  // The price is known before the tabs of its profile are drawn.
  open(profile, undefined, [{ name: 'watchlist' }]);
  await look();
  const payload = { symbolMetadata, gridId: 'My list', location: '', locationName: '' };
  const action = { type: fetchPriceProfileSuccess.type, payload };
  eventBus.middleware(store)(() => undefined)(action);
  const place = { location, location_name: 'My list', geography: 'Europe' };
  expect(await look()).toEqual([['symbol', expect.objectContaining(place)]]);
});
