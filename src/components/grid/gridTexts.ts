import { t } from '@/i18n/t';
import type { TextKey } from '@/i18n/textKeys';

/** The texts of grid pages, by the short names that the pages use. */
const keys = {
  name: 'watchlist.watchlistOptions.grid.name',
  symbol: 'watchlist.watchlistOptions.grid.symbol',
  price: 'moc.table.price',
  change: 'watchlist.watchlistOptions.grid.chg',
  currency: 'analyticsTemplate.metaDataList.Currency',
  commodity: 'news.filter.commodity.title',
  geography: 'news.filter.geography.title',
  strip: 'moc.marketActivity.meta.strip',
  quantity: 'moc.marketActivity.meta.quantity',
  marketMaker: 'moc.marketActivity.meta.marketMaker',
  buyer: 'moc.marketActivity.meta.buyer',
  seller: 'moc.marketActivity.meta.seller',
  changePercent: 'grid.changePercent',
  unit: 'grid.unit',
  assessedDate: 'grid.assessedDate',
  publishedDate: 'grid.publishedDate',
  high: 'grid.high',
  low: 'grid.low',
  frequency: 'grid.frequency',
  time: 'grid.time',
  orderType: 'grid.orderType',

  columns: 'grid.columns',
  column: 'grid.column',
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
  blanks: 'grid.blanks',
  rowOptions: 'grid.rowOptions',
  chooseColumns: 'grid.chooseColumns',
  title: 'grid.title',
  filter: 'filtersCommon.title',
  selectAll: 'filtersCommon.selectAll',
  reset: 'common.reset',
  search: 'filtersCommon.searchPlaceholder',
  noRows: 'common.emptyTitle',

  addToChart: 'contextMenuOptions.pricePills.addChart',
  createAlert: 'contextMenuOptions.advancedChart.createAlert',
  removeAlert: 'contextMenuOptions.advancedChart.removeAlert',
  addToWatchlist: 'contextMenuOptions.pricePills.add',
  removeFromWatchlist: 'contextMenuOptions.pricePills.removeWatchList',
} satisfies Record<string, TextKey>;

export type GridTexts = Record<keyof typeof keys, string>;

/** The texts in the interface's language; pages cannot look them up themselves. */
export const getGridTexts = () =>
  Object.fromEntries(Object.entries(keys).map(([name, key]) => [name, t(key)])) as GridTexts;
