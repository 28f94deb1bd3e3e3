import { createAction, type PayloadAction, type UnknownAction } from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';

import { fetchArticleSuccess } from '@/features/article/newsDetails';
import { fetchPriceProfileSuccess } from '@/features/prices/actions';
import {
  addSymbolsToWatchlists,
  createWatchlist,
  type ListedSymbol,
  setSymbolsToWatchlist,
} from '@/features/watchlists/slice';
import type { ActionDispatchEvent } from '@/hub/eventBus';
import { DASHBOARD_TABS, SEARCH_TABS, TOPIC_PAGE_TABS } from '@/hub/names';
import { t, tIn } from '@/i18n/t';
import { getPreviousRoute } from '@/navigation/previousRoute';
import { analytics } from '@/services/analytics/analytics';
import { trackArticleAnalyticsUsage } from '@/services/usage/articleEvents';
import { NA, orNA } from '@/services/usage/eventParts';
import { setMenuConfig } from '@/store/menu/slice';
import { changeStartScreen, switchTheme } from '@/store/settings/slice';
import { login, logout, logoutStart } from '@/store/user/slice';
import type { UserRecord } from '@/store/user/types';

type Tracker = (action: UnknownAction) => Promise<void> | undefined;

/** Tracks the actions of one creator. */
const on = <Payload>(
  creator: { type: string; match: (action: UnknownAction) => action is PayloadAction<Payload> },
  track: (payload: Payload) => Promise<void> | undefined,
): [type: string, tracker: Tracker] => [
  creator.type,
  (action) => (creator.match(action) ? track(action.payload) : undefined),
];

/** The library that restores the state has no creator for its action. */
const restored = createAction<{ user?: UserRecord } | undefined>(REHYDRATE);

type PayloadOf<Creator extends (...args: never[]) => { payload: unknown }> =
  ReturnType<Creator>['payload'];

/** Screens whose lists of symbols lead to a price profile, by what the reports call them. */
const symbolLists = new Map<string, string>([
  [SEARCH_TABS.Prices, 'Search'],
  [DASHBOARD_TABS.Watchlist, 'Watchlist'],
  [TOPIC_PAGE_TABS.KeyPrices, 'Topic'],
  [TOPIC_PAGE_TABS.Prices, 'Topic'],
]);

function trackSymbolView({
  symbolMetadata,
  gridId,
  location,
  locationName,
}: PayloadOf<typeof fetchPriceProfileSuccess>) {
  // The chart loads the profiles of the symbols that it draws.
  if (location === 'Advanced Charting') return undefined;

  const { Symbol, Description, MetadataRows: rows = {} } = symbolMetadata;
  const list = symbolLists.get(getPreviousRoute());
  return analytics.logEvent('symbol', {
    interaction_type: 'view',
    interaction_detail: 'user_click',
    symbol: Symbol,
    location: list ?? orNA(location),
    location_name: orNA(list ? gridId : locationName),
    market_data_category: orNA(rows['Market Data Category']),
    description: Description,
    geography: orNA(rows['Delivery Region']),
    commodity: orNA(rows.Commodity),
    sector: NA,
  });
}

const profilePlace = { location: 'PriceProfile', location_name: 'PriceProfile' };

const logAddedSymbol = (symbol: ListedSymbol, place: typeof profilePlace) =>
  analytics.logEvent('symbol', {
    event: 'symbol',
    interaction_type: 'add_to_watchlist',
    interaction_detail: 'search',
    ...place,
    symbol: symbol.Symbol,
    market_data_category: symbol.Market_Data_Category,
    description: symbol.Description,
    geography: orNA(symbol.Geography || symbol.MetadataRows?.Geography),
    commodity: orNA(symbol.Commodity || symbol.MetadataRows?.Commodity),
    sector: NA,
  });

function trackAddedSymbol({ type, symbols }: PayloadOf<typeof setSymbolsToWatchlist>) {
  const [symbol, ...others] = symbols;
  if (type !== 'add' || !symbol || others.length > 0) return undefined;
  return logAddedSymbol(symbol, profilePlace);
}

async function trackNewWatchlist({ symbols }: PayloadOf<typeof createWatchlist>) {
  await analytics.logEvent('watchlist', {
    event: 'watchlist',
    interaction_type: 'new_watchlist',
    historical_prices: NA,
    template: NA,
  });
  const place = { location: 'Watchlist', location_name: 'My Watchlists' };
  for (const symbol of symbols) await logAddedSymbol(symbol, place);
}

const trackers = new Map<string, Tracker>([
  on(restored, (state) => {
    const { token, keyOnlineUser } = state?.user ?? {};
    return token && keyOnlineUser ? analytics.setUserId(String(keyOnlineUser)) : undefined;
  }),
  on(login, async ({ user: { keyOnlineUser, internalUser }, isTablet }) => {
    if (keyOnlineUser) await analytics.setUserId(String(keyOnlineUser));
    await analytics.logEvent('login', {
      id: keyOnlineUser ? String(keyOnlineUser) : 'N/A',
      origin: isTablet ? 'tablet' : 'mobile',
      ...(internalUser !== undefined && { internal: internalUser }),
    });
  }),
  on(logoutStart, () => analytics.logEvent('logout')),
  on(logout, () => analytics.setUserId(null)),

  on(switchTheme, (isDark) => {
    const theme = isDark ? 'dark' : 'light';
    const detail = isDark === undefined ? 'deviceTheme' : theme;
    return analytics.logEvent('dark_theme', { interaction_detail: detail });
  }),
  on(changeStartScreen, (tab) => analytics.logEvent('first_page_change', { first_page: tab })),
  on(setMenuConfig, ({ config = [], logAnalytics }) => {
    if (!logAnalytics) return undefined;
    const titles = config
      .filter(({ params }) => params.isSelected)
      .map(({ name }) => tIn('mainMenu', name))
      .filter((title) => title !== t('mainMenu.menu'));
    return analytics.logEvent('custom_nav', { option: titles.join(',') });
  }),

  on(
    fetchArticleSuccess,
    ({ interaction_type = 'view', articleResponse, location, location_name }) =>
      trackArticleAnalyticsUsage(interaction_type, articleResponse, {
        widget_type: NA,
        location,
        location_name,
      }),
  ),
  on(fetchPriceProfileSuccess, trackSymbolView),
  on(setSymbolsToWatchlist, trackAddedSymbol),
  on(createWatchlist, trackNewWatchlist),
  on(addSymbolsToWatchlists, async ({ watchlists, symbols: [symbol] }) => {
    if (!symbol) return;
    for (const _list of watchlists) await logAddedSymbol(symbol, profilePlace);
  }),
]);

/** Reports what an action says of the use of the app, once the store has applied it. */
export const trackStoreAction = ({ action }: ActionDispatchEvent) =>
  trackers.get(action.type)?.(action);
