import { createAction, createReducer } from '@reduxjs/toolkit';

import { LoadType } from '@/constants/contentEnums';
import { MOC_TABS } from '@/hub/names';
import { write } from '@/store/write';

import { formatMarketActivityResponse } from './activity';
import type {
  MOCMarket,
  MOCMarketActivityData,
  MOCMarketActivityOrder,
  MOCMetadata,
  MOCStrip,
  MOCTab,
  MOCTradeData,
} from './types';

export type TradingFilter = {
  /** Null stands for the first market. */
  market: string | null;
  /** "MM/DD/YYYY"; null stands for the market's today. All tabs have the same. */
  date: string | null;
  isCumulative: boolean;
};

/** The state of one tab of the market on close. */
export type TradingBranch<Row> = {
  loadType: LoadType;
  error: unknown;
  errorFrom: LoadType | null;
  data: Row[] | null;
  filter: TradingFilter;
  markets: MOCMarket[] | null;
  metadata: MOCMetadata[] | null;
  /** That of the market, once it is known. */
  timeZone?: string;
};

export type TradingState = {
  marketActivity: TradingBranch<MOCMarketActivityOrder>;
  marketPrice: TradingBranch<MOCStrip>;
  marketPosition: TradingBranch<MOCStrip>;
};

declare module '@/store/slices' {
  interface Slices {
    trading: TradingState;
  }
}

export const branchOf = {
  [MOC_TABS.MarketActivity]: 'marketActivity',
  [MOC_TABS.Price]: 'marketPrice',
  [MOC_TABS.Position]: 'marketPosition',
} as const;

export const setTradingFilter = createAction<{
  tab: MOCTab;
  values: Partial<TradingFilter>;
  /** That of another market, if it is known. */
  timeZone?: string;
}>('trading/set-filter');

export const fetchMarkets = createAction<{ tab: MOCTab }>('trading/fetch-markets');
export const fetchMarketsSuccess = createAction<{ tab: MOCTab; markets: MOCMarket[] }>(
  'trading/fetch-markets-success',
);
export const fetchMarketsFail = createAction<unknown>('trading/fetch-markets-fail');

const createLoadActions = <Answer>(name: string) =>
  [
    createAction<{ loadType: LoadType }>(`trading/fetch-market-${name}`),
    createAction(`trading/fetch-market-${name}-success`, (payload: Answer) => ({ payload })),
    createAction<unknown>(`trading/fetch-market-${name}-fail`),
  ] as const;

export const [fetchMarketActivity, fetchMarketActivitySuccess, fetchMarketActivityFail] =
  createLoadActions<MOCMarketActivityData>('activity');
export const [fetchMarketPrice, fetchMarketPriceSuccess, fetchMarketPriceFail] =
  createLoadActions<MOCTradeData>('price');
export const [fetchMarketPosition, fetchMarketPositionSuccess, fetchMarketPositionFail] =
  createLoadActions<MOCTradeData>('position');

export const fetchOf = {
  [MOC_TABS.MarketActivity]: fetchMarketActivity,
  [MOC_TABS.Price]: fetchMarketPrice,
  [MOC_TABS.Position]: fetchMarketPosition,
};

const emptyBranch: TradingBranch<never> = {
  loadType: LoadType.Load,
  error: null,
  errorFrom: null,
  data: null,
  filter: { market: null, date: null, isCumulative: false },
  markets: null,
  metadata: null,
};

const initialState: TradingState = {
  marketActivity: emptyBranch,
  marketPrice: emptyBranch,
  marketPosition: emptyBranch,
};

/** The chosen market, else the first one. */
export const getMarket = ({ filter, markets }: TradingBranch<unknown>) =>
  filter.market ?? markets?.[0]?.Market;

function start(branch: TradingBranch<unknown>, asked: LoadType) {
  const isCatchUp = asked === LoadType.CatchUp;
  // Nobody waits for a load that only brings a shown tab up to date.
  if (isCatchUp && branch.data) {
    branch.loadType = LoadType.Idle;
    return;
  }
  const loadType = isCatchUp ? LoadType.Load : asked;
  if (loadType === LoadType.Load) branch.data = null;
  branch.loadType = loadType;
  branch.error = null;
}

function succeed<Row>(branch: TradingBranch<Row>, data: Row[], metadata: MOCMetadata[]) {
  write(branch, { loadType: LoadType.Idle, error: null });
  branch.data = data;
  // A day without orders may come without the window, whose time zone is still that of the market.
  if (metadata[0]) write(branch, { metadata, timeZone: metadata[0].Zone });
}

function fail(branch: TradingBranch<unknown>, error: unknown) {
  write(branch, { errorFrom: branch.loadType, loadType: LoadType.Idle, error });
}

export const tradingReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(setTradingFilter, (state, { payload: { tab, values, timeZone } }) => {
      const { date } = values;
      if (date !== undefined) for (const { filter } of Object.values(state)) filter.date = date;
      const branch = state[branchOf[tab]];
      const before = getMarket(branch);
      write(branch.filter, values);
      if (getMarket(branch) !== before) branch.timeZone = timeZone;
      start(branch, LoadType.Load);
    })
    .addCase(fetchMarketsSuccess, (state, { payload: { tab, markets } }) => {
      state[branchOf[tab]].markets = markets;
    })
    .addCase(fetchMarketActivitySuccess, (state, { payload: { TradeDataBOT, Metadata } }) =>
      succeed(state.marketActivity, formatMarketActivityResponse(TradeDataBOT), Metadata),
    )
    .addCase(fetchMarketPriceSuccess, (state, { payload: { TradeData, Metadata } }) =>
      succeed(state.marketPrice, TradeData, Metadata),
    )
    .addCase(fetchMarketPositionSuccess, (state, { payload: { TradeData, Metadata } }) =>
      succeed(state.marketPosition, TradeData, Metadata),
    );

  for (const [name, request, failure] of [
    ['marketActivity', fetchMarketActivity, fetchMarketActivityFail],
    ['marketPrice', fetchMarketPrice, fetchMarketPriceFail],
    ['marketPosition', fetchMarketPosition, fetchMarketPositionFail],
  ] as const) {
    builder
      .addCase(request, (state, { payload }) => start(state[name], payload.loadType))
      .addCase(failure, (state, { payload }) => fail(state[name], payload));
  }
});
