import { createSelector } from 'reselect';

import { LoadType } from '@/constants/contentEnums';
import { MOC_TABS } from '@/hub/names';
import { getStringValue, type SettingsRoot } from '@/store/settings/selectors';
import { SettingsKeys } from '@/store/settings/settingsKeys';
import type { RootWith } from '@/store/slices';
import { getPreferences } from '@/store/user/getPreferences';
import type { UserRoot } from '@/store/user/selectors';

import { toActivityRow } from './activity';
import { formatDay, getHeaderMetadata, getMarketDay } from './days';
import { branchOf, getMarket } from './slice';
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
  /** Null while the date is today's. */
  chosenDate: string | null;
  isCumulative: boolean;
  /** That of the market, once it is known. */
  timeZone: string | undefined;
};

function makeFilterSelectors(tab: MOCTab) {
  const getBranch = ({ trading }: TradingRoot) => trading[branchOf[tab]];
  const getMarkets = (state: TradingRoot) => getBranch(state).markets;
  const getTimeZone = (state: TradingRoot) => getBranch(state).timeZone;
  const getToday = (state: TradingRoot) => getMarketDay(Date.now(), getTimeZone(state));

  /** Views give it the present day of the market, so that they are drawn again with the next one. */
  const getFilter = createSelector(
    [
      (state: TradingRoot) => getBranch(state).filter,
      (state: TradingRoot) => getMarket(getBranch(state)),
      getPreferences,
      getTimeZone,
      (state: TradingRoot, today = getToday(state)) => today,
    ],
    ({ date, isCumulative }, market, preferences, timeZone, today): TradingFilterView => ({
      market,
      date: date ?? today,
      dateDisplay: formatDay(date ?? today, preferences),
      chosenDate: date,
      isCumulative,
      timeZone,
    }),
  );

  return {
    getMarkets,
    getTimeZone,
    getFilter,
    /** Whether nobody waits for a load. */
    getIsIdle: (state: TradingRoot) => getBranch(state).loadType === LoadType.Idle,
    /** Whether the filter differs from its defaults. */
    getIsActive(state: TradingRoot, today = getToday(state)) {
      const { market, date, isCumulative } = getFilter(state, today);
      const isOtherMarket = market !== getMarkets(state)?.[0]?.Market;
      // A day that was chosen for another tab's market may be the present one here.
      return date !== today || isOtherMarket || (tab === MOC_TABS.Position && isCumulative);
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
