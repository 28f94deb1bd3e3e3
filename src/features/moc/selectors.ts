import { createSelector } from 'reselect';

import { LoadType } from '@/constants/contentEnums';
import { MOC_TABS } from '@/hub/names';
import { getStringValue, type SettingsRoot } from '@/store/settings/selectors';
import { SettingsKeys } from '@/store/settings/settingsKeys';
import type { RootWith } from '@/store/slices';
import { getPreferences } from '@/store/user/getPreferences';
import type { UserRoot } from '@/store/user/selectors';

import { toActivityRow } from './activity';
import { formatDay, getHeaderMetadata, getToday } from './days';
import { branchOf } from './slice';
import type { MOCTab } from './types';

export type TradingRoot = UserRoot & RootWith<'trading'>;

export const getMOCPrice = ({ trading }: TradingRoot) => trading.marketPrice;

export const getMOCPosition = ({ trading }: TradingRoot) => trading.marketPosition;

const getActivityRows = createSelector(
  [({ trading }: TradingRoot) => trading.marketActivity.data, getPreferences],
  (orders, preferences) => orders?.map((order) => toActivityRow(order, preferences)) ?? [],
);

export const getMarketActivity = createSelector(
  [({ trading }: TradingRoot) => trading.marketActivity, getActivityRows],
  (branch, data) => ({ ...branch, data, isEmpty: data.length === 0 }),
);

/** A tab's filter with its defaults filled in. */
export type TradingFilterView = {
  market: string | undefined;
  date: string;
  dateDisplay: string;
  isCumulative: boolean;
};

function makeFilterSelectors(tab: MOCTab) {
  const getBranch = ({ trading }: TradingRoot) => trading[branchOf[tab]];
  const getMarkets = (state: TradingRoot) => getBranch(state).markets;

  const getFilter = createSelector(
    // Today is an input: the app may have stayed open overnight.
    [(state: TradingRoot) => getBranch(state).filter, getMarkets, getPreferences, getToday],
    ({ market, date, isCumulative }, markets, preferences, today): TradingFilterView => ({
      market: market ?? markets?.[0]?.Market,
      date: date ?? today,
      dateDisplay: formatDay(date ?? today, preferences),
      isCumulative,
    }),
  );

  return {
    getMarkets,
    getFilter,
    /** Whether nobody waits for a load. */
    getIsIdle: (state: TradingRoot) => getBranch(state).loadType === LoadType.Idle,
    /** Whether the filter differs from its defaults. */
    getIsActive(state: TradingRoot) {
      const { market, date, isCumulative } = getFilter(state);
      const isOtherMarket = market !== getMarkets(state)?.[0]?.Market;
      return date !== getToday() || isOtherMarket || (tab === MOC_TABS.Position && isCumulative);
    },
    getHeaderMetadata: createSelector(
      [(state: TradingRoot) => getBranch(state).metadata?.[0]],
      getHeaderMetadata,
    ),
  };
}

const filterSelectors = {
  [MOC_TABS.MarketActivity]: makeFilterSelectors(MOC_TABS.MarketActivity),
  [MOC_TABS.Price]: makeFilterSelectors(MOC_TABS.Price),
  [MOC_TABS.Position]: makeFilterSelectors(MOC_TABS.Position),
};

/** The same selectors at each call. */
export const createFilterSelectors = (tab: MOCTab) => filterSelectors[tab];

/** Whether a tablet shows the orders as a table. */
export const isTableChosen = (state: SettingsRoot) =>
  getStringValue(SettingsKeys.mocDisplayOptions)(state) === 'grid';
