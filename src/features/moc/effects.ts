import type { UnknownAction } from '@reduxjs/toolkit';
import { call, put, select, takeLatest } from 'typed-redux-saga';

import { MOC_TABS } from '@/hub/names';
import { readQuietly } from '@/store/catchUp';
import { createNewestCheck } from '@/store/createNewestCheck';

import { createFilterSelectors } from './selectors';
import { mocApi, type MOCRequest } from './service';
import {
  fetchMarketActivityFail,
  fetchMarketActivitySuccess,
  fetchMarketPositionFail,
  fetchMarketPositionSuccess,
  fetchMarketPriceFail,
  fetchMarketPriceSuccess,
  fetchMarkets,
  fetchMarketsFail,
  fetchMarketsSuccess,
  fetchOf,
  setTradingFilter,
} from './slice';
import type { MOCMarketKind, MOCTab } from './types';

const marketKinds: Record<MOCTab, MOCMarketKind> = {
  [MOC_TABS.MarketActivity]: 'All',
  [MOC_TABS.Price]: 'MOCConvergenceChart',
  [MOC_TABS.Position]: 'MOCPositionChart',
};

function* loadMarkets(tab: MOCTab) {
  const markets = yield* call(() => mocApi.getMarkets({ filterType: marketKinds[tab] }));
  yield* put(fetchMarketsSuccess({ tab, markets }));
}

const beginLoad = createNewestCheck();

/**
 * Loads a tab when it asks for it or its filter changes; only the newest load counts. One that brings
 * a shown tab up to date is repeated if it fails: until then the orders look like the latest.
 */
function* watchTab(
  tab: MOCTab,
  load: (request: MOCRequest) => Promise<UnknownAction>,
  toFailure: (error: unknown) => UnknownAction,
) {
  const { getFilter, getIsIdle, getMarkets } = createFilterSelectors(tab);
  const concernsTab = (action: { type: string }) =>
    fetchOf[tab].match(action) || (setTradingFilter.match(action) && action.payload.tab === tab);

  yield* takeLatest(concernsTab, function* () {
    const isWanted = beginLoad(tab);
    try {
      if (!(yield* select(getMarkets))?.length) yield* call(loadMarkets, tab);
      const request = yield* select(getFilter);
      const ask = () => load(request);
      const isQuiet = yield* select(getIsIdle);
      const answer = yield* call(() => (isQuiet ? readQuietly(ask, isWanted) : ask()));
      if (answer) yield* put(answer);
    } catch (error) {
      if (!(yield* select(getIsIdle))) yield* put(toFailure(error));
    }
  });
}

export function* tradingSaga() {
  yield* takeLatest(fetchMarkets, function* ({ payload }) {
    try {
      yield* call(loadMarkets, payload.tab);
    } catch (error) {
      yield* put(fetchMarketsFail(error));
    }
  });
  yield* watchTab(
    MOC_TABS.MarketActivity,
    (request) => mocApi.getTradeData(request).then(fetchMarketActivitySuccess),
    fetchMarketActivityFail,
  );
  yield* watchTab(
    MOC_TABS.Price,
    (request) => mocApi.getMarketPosition(request).then(fetchMarketPriceSuccess),
    fetchMarketPriceFail,
  );
  yield* watchTab(
    MOC_TABS.Position,
    (request) => mocApi.getMarketPosition(request).then(fetchMarketPositionSuccess),
    fetchMarketPositionFail,
  );
}
