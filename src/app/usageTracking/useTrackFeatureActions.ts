import { useEffect } from 'react';

import { LoadType } from '@/constants/contentEnums';
import { fetchArticleSuccess } from '@/features/article/newsDetails';
import { fetchPriceProfileSuccess } from '@/features/prices/actions';
import { search as searchSymbols } from '@/features/watchlistArea/picker/slice';
import {
  addSymbolsToWatchlists,
  createWatchlistSuccess,
  deleteWatchlistSuccess,
  type ListedSymbol,
  setSymbolsToWatchlist,
} from '@/features/watchlists/slice';
import { getActiveWidgetTitle } from '@/features/workspace/selectors';
import {
  addWidget,
  deleteWorkspaceById,
  fetchWorkspacesSuccess,
  renameMultipleWorkspaces,
} from '@/features/workspace/slice';
import { getStore } from '@/hub/appStore';
import { eventBus } from '@/hub/eventBus';
import { DASHBOARD_TABS, SEARCH_TABS, TOPIC_PAGE_TABS } from '@/hub/names';
import { getRouteBeforeProfile } from '@/navigation/previousRoute';
import { analytics } from '@/services/analytics/analytics';
import { trackArticleAnalyticsUsage } from '@/services/usage/articleEvents';
import { NA, orNA } from '@/services/usage/eventParts';

import { createActionTracker, on } from './actionTracker';
import { observe } from './observe';

type PayloadOf<Creator extends (...args: never[]) => { payload: unknown }> =
  ReturnType<Creator>['payload'];

/** Screens from which price profiles are opened, with their names in the reports. */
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

  const { Symbol: symbol, Description, MetadataRows: rows = {} } = symbolMetadata;
  const list = symbolLists.get(getRouteBeforeProfile());
  return analytics.logEvent('symbol', {
    interaction_type: 'view',
    interaction_detail: 'user_click',
    symbol,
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

const logWatchlist = (interaction_type: 'new_watchlist' | 'delete_watchlist') =>
  analytics.logEvent('watchlist', {
    event: 'watchlist',
    interaction_type,
    historical_prices: NA,
    template: NA,
  });

async function trackNewWatchlist({ symbols }: PayloadOf<typeof createWatchlistSuccess>) {
  await logWatchlist('new_watchlist');
  const place = { location: 'Watchlist', location_name: 'My Watchlists' };
  for (const symbol of symbols) {
    await logAddedSymbol(
      { ...symbol, Market_Data_Category: orNA(symbol.Market_Data_Category) },
      place,
    );
  }
}

const logWorkspace = (interaction_type: string, details: Record<string, string>) =>
  analytics.logEvent('workspace', { interaction_type, ...details });

function trackWidgetSearch({ searchText, loadType }: PayloadOf<typeof searchSymbols>) {
  const widget_type = getActiveWidgetTitle(getStore().getState());
  const isGoingOn = loadType === LoadType.PageLoad || loadType === LoadType.CatchUp;
  if (isGoingOn || !widget_type) return undefined;
  return logWorkspace('widget_search', { widget_type, search_term: searchText });
}

const trackFeatureAction = createActionTracker([
  on(
    fetchArticleSuccess,
    ({ interaction_type = 'view', articleResponse, location, location_name }) =>
      interaction_type === 'sync'
        ? undefined
        : trackArticleAnalyticsUsage(interaction_type, articleResponse, {
            widget_type: NA,
            location,
            location_name,
          }),
  ),
  on(fetchPriceProfileSuccess, trackSymbolView),
  on(setSymbolsToWatchlist, trackAddedSymbol),
  on(createWatchlistSuccess, trackNewWatchlist),
  on(deleteWatchlistSuccess, () => logWatchlist('delete_watchlist')),
  on(addSymbolsToWatchlists, async ({ watchlists, symbols: [symbol] }) => {
    if (!symbol) return;
    for (const _list of watchlists) await logAddedSymbol(symbol, profilePlace);
  }),

  on(fetchWorkspacesSuccess, ({ myWorkspaces, tavrinWorkspaces }) =>
    myWorkspaces.length + tavrinWorkspaces.length > 0
      ? logWorkspace('open', { interaction_detail: 'existing workspace' })
      : undefined,
  ),
  on(addWidget, ({ widgetName }) => logWorkspace('add_widget', { widget_type: widgetName })),
  on(deleteWorkspaceById, () => logWorkspace('manage', { option: 'delete' })),
  on(renameMultipleWorkspaces, () => logWorkspace('manage', { option: 'rename' })),
  on(searchSymbols, trackWidgetSearch),
]);

/** Turns the actions of features into usage events. */
export function useTrackFeatureActions() {
  useEffect(() => eventBus.subscribeActionDispatch(observe(trackFeatureAction)), []);
}
