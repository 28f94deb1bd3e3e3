import { createAction, type PayloadAction, type UnknownAction } from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';

import { fetchArticleSuccess } from '@/features/article/newsDetails';
import { fetchPriceProfileSuccess } from '@/features/prices/actions';
import { setSymbolsToWatchlist } from '@/features/watchlists/slice';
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

// Actions of features that the reports follow, as far as they are read here.
const restored = createAction<{ user?: UserRecord } | undefined>(REHYDRATE);
const watchlistChanged = createAction<{ type?: string; symbols?: AddedSymbol[] }>(
  setSymbolsToWatchlist.type,
);
const watchlistCreated = createAction<{ symbols: readonly AddedSymbol[] }>('watchlist/create-new');
const watchlistsChosen = createAction<{
  watchlists: readonly string[];
  symbols: readonly AddedSymbol[];
}>('watchlist/add-symbols-to-watchlists');
const widgetAdded = createAction<{ widgetName: string }>('workspace/add-widget');
const workspacesFetched = createAction<{
  myWorkspaces?: unknown[];
  tavrinWorkspaces?: unknown[];
}>('workspace/fetch-workspaces-success');
const workspaceDeleted = createAction<unknown>('workspace/workspace-delete');
const workspacesRenamed = createAction<unknown>('workspace/rename-multiple-workspace');

type SymbolView = {
  symbolMetadata: {
    Symbol: string;
    Description?: string;
    MetadataRows?: Record<string, string | undefined>;
  };
  gridId?: string;
  location?: string;
  locationName?: string;
};

type AddedSymbol = {
  Symbol: string;
  Market_Data_Category?: string;
  Description?: string;
  Geography?: string;
  Commodity?: string;
  MetadataRows?: Record<string, string | undefined>;
};

/** Screens whose lists of symbols lead to a price profile, by what the reports call them. */
const symbolLists = new Map<string, string>([
  [SEARCH_TABS.Prices, 'Search'],
  [DASHBOARD_TABS.Watchlist, 'Watchlist'],
  [TOPIC_PAGE_TABS.KeyPrices, 'Topic'],
  [TOPIC_PAGE_TABS.Prices, 'Topic'],
]);

function trackSymbolView({ symbolMetadata, gridId, location, locationName }: SymbolView) {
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

const logAddedSymbol = (symbol: AddedSymbol, place: typeof profilePlace) =>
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

function trackAddedSymbol({ type, symbols = [] }: { type?: string; symbols?: AddedSymbol[] }) {
  const [symbol, ...others] = symbols;
  if (type !== 'add' || !symbol || others.length > 0) return undefined;
  return logAddedSymbol(symbol, profilePlace);
}

async function trackNewWatchlist({ symbols }: { symbols: readonly AddedSymbol[] }) {
  await analytics.logEvent('watchlist', {
    event: 'watchlist',
    interaction_type: 'new_watchlist',
    historical_prices: NA,
    template: NA,
  });
  const place = { location: 'Watchlist', location_name: 'My Watchlists' };
  for (const symbol of symbols) await logAddedSymbol(symbol, place);
}

const logWorkspace = (parameters: Record<string, string>) =>
  analytics.logEvent('workspace', parameters);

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
  on(watchlistChanged, trackAddedSymbol),
  on(watchlistCreated, trackNewWatchlist),
  on(watchlistsChosen, async ({ watchlists, symbols: [symbol] }) => {
    if (!symbol) return;
    for (const _list of watchlists) await logAddedSymbol(symbol, profilePlace);
  }),

  on(widgetAdded, ({ widgetName }) =>
    logWorkspace({ interaction_type: 'add_widget', widget_type: widgetName }),
  ),
  on(workspacesFetched, ({ myWorkspaces = [], tavrinWorkspaces = [] }) =>
    myWorkspaces.length + tavrinWorkspaces.length > 0
      ? logWorkspace({ interaction_type: 'open', interaction_detail: 'existing workspace' })
      : undefined,
  ),
  on(workspaceDeleted, () => logWorkspace({ interaction_type: 'manage', option: 'delete' })),
  on(workspacesRenamed, () => logWorkspace({ interaction_type: 'manage', option: 'rename' })),
]);

/** Reports what an action says of the use of the app, once the store has applied it. */
export const trackStoreAction = ({ action }: ActionDispatchEvent) =>
  trackers.get(action.type)?.(action);
