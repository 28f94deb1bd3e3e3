import { call, put, select, take, takeEvery } from 'typed-redux-saga';

import {
  fetchPriceProfile,
  fetchPriceProfileFail,
  fetchPriceProfileSuccess,
  renewPriceProfileSuccess,
  settlePrices,
} from '@/features/prices/actions';
import { toPriceRow } from '@/features/prices/newestPrices';
import type { PriceSymbol } from '@/records/prices/types';
import { appLeaving } from '@/store/appLeaving';
import { switchToOffline } from '@/store/user/slice';

import { fetchSymbols, fetchSymbolsFail, fetchSymbolsSuccess } from './actions';
import { getSymbolRow } from './selectors';
import { renewSymbols, updateSymbolData } from './slice';

/**
 * Lists and profiles hold the same prices, and each is only kept up to date while its reader looks
 * at it. Once nothing newer can be read, all of them get the newest state that any has had. Until
 * then live prices are not stored, because a busy market has many in a second.
 */
export function* settlePricesSaga() {
  let now = 0;
  const newest = new Map<string, { row: PriceSymbol; since: number }>();
  /** When the answers that are on their way were asked for, by list or profile. */
  const asked = new Map<string, number>();

  function ask(place: string) {
    now += 1;
    if (!asked.has(place)) asked.set(place, now);
  }
  /** An answer may be older than a live price that has come before it. */
  function hear(rows: readonly PriceSymbol[], place = '') {
    now += 1;
    const since = asked.get(place) ?? now;
    asked.delete(place);
    for (const row of rows) {
      if (since >= (newest.get(row.Symbol)?.since ?? 0)) newest.set(row.Symbol, { row, since });
    }
  }
  function* settle() {
    if (newest.size === 0) return;
    yield* put(settlePrices(new Map([...newest].map(([symbol, { row }]) => [symbol, row]))));
  }

  yield* takeEvery(fetchSymbols, ({ payload }) => ask(`list ${payload.key}`));
  yield* takeEvery(fetchSymbolsSuccess, ({ payload }) =>
    hear(payload.Items, `list ${payload.key}`),
  );
  yield* takeEvery(renewSymbols, ({ payload }) => hear(payload.rows));
  yield* takeEvery(updateSymbolData, function* ({ payload: { symbol, watchlistKey } }) {
    const row = yield* select(getSymbolRow(watchlistKey, symbol.symbol));
    if (row) hear([row]);
  });
  yield* takeEvery(fetchPriceProfile, ({ payload }) => ask(`profile ${payload.id}`));
  yield* takeEvery(fetchPriceProfileSuccess, ({ payload }) =>
    hear(payload.isOvertaken ? [] : [toPriceRow(payload.symbolMetadata)], `profile ${payload.id}`),
  );
  yield* takeEvery(renewPriceProfileSuccess, ({ payload }) =>
    hear([toPriceRow(payload.symbolMetadata)]),
  );
  yield* takeEvery(fetchSymbolsFail, ({ payload }) => hear([], `list ${payload.key}`));
  yield* takeEvery(fetchPriceProfileFail, ({ payload }) => hear([], `profile ${payload.symbolId}`));

  try {
    while (true) {
      yield* take([appLeaving, switchToOffline, fetchSymbolsFail, fetchPriceProfileFail]);
      yield* call(settle);
    }
  } finally {
    // The sign-out leaves what is stored to the same user, who may be back without a connection.
    yield* call(settle);
  }
}
