import type { TextKey } from '@/i18n/textKeys';
import { t } from '@/i18n/t';

/** What grid pages say, by their own short names. */
const keys = {
  name: 'watchlist.watchlistOptions.grid.name',
  symbol: 'watchlist.watchlistOptions.grid.symbol',
  price: 'moc.table.price',
  change: 'watchlist.watchlistOptions.grid.chg',
  changePercent: 'grid.changePercent',
  unit: 'grid.unit',
  currency: 'analyticsTemplate.metaDataList.Currency',
  assessedDate: 'grid.assessedDate',
  publishedDate: 'grid.publishedDate',
  high: 'grid.high',
  low: 'grid.low',
  commodity: 'news.filter.commodity.title',
  geography: 'news.filter.geography.title',
  frequency: 'grid.frequency',
  time: 'grid.time',
  orderType: 'grid.orderType',
  strip: 'moc.marketActivity.meta.strip',
  quantity: 'moc.marketActivity.meta.quantity',
  marketMaker: 'moc.marketActivity.meta.marketMaker',
  buyer: 'moc.marketActivity.meta.buyer',
  seller: 'moc.marketActivity.meta.seller',

  column: 'grid.column',
  columns: 'grid.columns',
  filter: 'filtersCommon.title',
  filters: 'grid.filters',
  sortAscending: 'grid.sortAscending',
  sortDescending: 'grid.sortDescending',
  clearSort: 'grid.clearSort',
  pin: 'grid.pin',
  unpin: 'grid.unpin',
  groupBy: 'grid.groupBy',
  ungroup: 'grid.ungroup',
  hide: 'grid.hide',
  resetColumns: 'grid.resetColumns',
  dropHere: 'grid.dropHere',
  selectAll: 'filtersCommon.selectAll',
  reset: 'common.reset',
  search: 'filtersCommon.searchPlaceholder',
  blanks: 'grid.blanks',
  noRows: 'common.emptyTitle',

  rowOptions: 'grid.rowOptions',
  addToChart: 'contextMenuOptions.pricePills.addChart',
  createAlert: 'contextMenuOptions.advancedChart.createAlert',
  removeAlert: 'contextMenuOptions.advancedChart.removeAlert',
  addToWatchlist: 'contextMenuOptions.pricePills.add',
  removeFromWatchlist: 'contextMenuOptions.pricePills.removeWatchList',
} satisfies Record<string, TextKey>;

export type GridTexts = Record<keyof typeof keys, string>;

/** The texts in the interface's language; pages cannot look them up themselves. */
export const getGridTexts = (): GridTexts =>
  Object.fromEntries(
    Object.entries(keys).map(([name, key]): [string, string] => [name, t(key)]),
  ) as GridTexts;
