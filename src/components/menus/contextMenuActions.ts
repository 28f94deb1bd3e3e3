/** Where a price menu was opened; it decides how the menu draws and loads its symbol. */
export const MenuType = {
  PriceProfileTopMenu: 'PriceProfileTopMenu',
  WatchlistTopMenu: 'WatchlistTopMenu',
  WatchlistSymbolMenu: 'WatchlistSymbolMenu',
  WatchlistMoreOption: 'WatchlistMoreOption',
  SearchMoreOption: 'SearchMoreOption',
  TopicPageMoreOption: 'TopicPageMoreOption',
} as const;
export type MenuType = (typeof MenuType)[keyof typeof MenuType];

// The rows of each menu by the place that opens it, in display order. A menu skips the names that
// it does not know.

export const priceProfileTopMenuActions = [
  'addToWatchlist',
  'createAlert',
  'share',
  'addRemoveBookmark',
] as const;

export const watchlistTopMenuActions = [
  'addToThisWatchlist',
  'editWatchlist',
  'newWatchlist',
  'displayOptions',
] as const;

export const tavrinWatchlistTopMenuActions = ['displayOptions'] as const;

export const watchlistSymbolMenuActions = [
  'viewPriceProfile',
  'addToWatchlist',
  'createAlert',
  'share',
  'removeWatchList',
] as const;

export const tavrinWatchlistSymbolMenuActions = [
  'viewPriceProfile',
  'addToWatchlist',
  'createAlert',
  'share',
] as const;

export const calcWlMenuActions = ['removeFromWatchlist'] as const;

export const watchlistItemMoreMenuActions = [
  'viewPriceProfile',
  'addToWatchlist',
  'createAlert',
  'relatedNews',
  'share',
  'removeFromWatchlist',
] as const;

export const tavrinWatchlistItemMoreMenuActions = [
  'viewPriceProfile',
  'addToWatchlist',
  'createAlert',
  'relatedNews',
  'share',
] as const;

export const searchPriceItemMoreMenuActions = [
  'addToWatchlist',
  'createAlert',
  'relatedNews',
  'share',
  'viewPriceProfile',
] as const;

export const topicPagePriceItemMoreMenuActions = [
  'addToWatchlist',
  'createAlert',
  'addRemoveChart',
  'relatedNews',
  'share',
  'viewPriceProfile',
] as const;

export const advancedChartTopMenuActions = [
  'addToWatchlist',
  'exportData',
  'showChartHistoricalData',
  'addRemoveBookmark',
  'searchByFilters',
  'compareByFilters',
  'saveAppliedCalculations',
] as const;

export const forwardCurvesTopMenuActions = [
  'exportData',
  'showChartHistoricalData',
  'addRemoveBookmark',
  'searchByFilters',
  'compareByFilters',
] as const;

export const forwardCurvesContractsTopMenuActions = [
  'addToWatchlist',
  'exportData',
  'showChartHistoricalData',
] as const;

export const bookmarksContextMenuActions = {
  reports: ['viewDetails', 'createAlert', 'share', 'removeFromBookmarks'],
  articles: ['viewDetails', 'addToFolder', 'share', 'removeFromBookmarks'],
  pages: ['viewDetails', 'share', 'removeFromBookmarks'],
  searches: ['viewDetails', 'removeFromBookmarks'],
  /** Also of charts, dashboards and upstream documents. */
  mapsWorkspaces: ['viewDetails', 'removeFromBookmarks'],
} as const;

export const reportsContextMenuActions = [
  'viewArchives',
  'addRemoveBookmark',
  'addRemoveFavorites',
  'addRemoveAlert',
  'share',
] as const;

export const upstreamDocumentsContextMenuActions = ['addRemoveBookmark', 'share'] as const;

export const newCalculationContextMenu = ['newCalculation'] as const;

export const analyticsTemplateTopMenuActions = [
  'exportData',
  'addRemoveBookmark',
  'options',
  ...newCalculationContextMenu,
] as const;

export const analyticsTemplateFunctionsActions = [
  'compare',
  'growthRate',
  'wow',
  'crackSpread',
  'closeAll',
] as const;

export const workspaceWidgetContextMenuCommonActions = ['minimize', 'duplicate', 'remove'] as const;

export const workspaceWatchlistContextActions = [
  'addToWatchlist',
  'addToNewWatchlist',
  'editWatchlist',
  'newWatchlist',
] as const;

export const workspaceSymbolSnapshotContextActions = ['showColumnOptions'] as const;

export const workspaceAdvChartContextActions = [
  'exportChart',
  'saveAppliedCalculations',
  'applySavedCalculation',
] as const;

export const mapsTabContextMenuItems = [
  'searchMap',
  'layers',
  'legends',
  'measure',
  'draw',
  'baseMap',
  'bookmark',
] as const;

export const mapsTabContextMenuItemsWs = [
  'searchMap',
  'layers',
  'legends',
  'measure',
  'draw',
  'baseMap',
] as const;

export const calculationContextMenuItems = ['plot', 'manage'] as const;
