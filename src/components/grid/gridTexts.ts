import { t } from '@/i18n/t';
import type { TextKey } from '@/i18n/textKeys';

import { getGridWords, type GridWord } from './gridWords';

/** What grid pages say as other parts of the app do, by the pages' own short names. */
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

export type GridTexts = Record<keyof typeof keys | GridWord, string>;

/** The texts in the interface's language; pages cannot look them up themselves. */
export const getGridTexts = (): GridTexts => ({
  ...getGridWords(),
  ...(Object.fromEntries(
    Object.entries(keys).map(([name, key]): [string, string] => [name, t(key)]),
  ) as Record<keyof typeof keys, string>),
});
