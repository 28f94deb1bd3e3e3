import { eventChannel } from 'redux-saga';
import { createSelector } from 'reselect';
import { call, put, select, take, takeEvery } from 'typed-redux-saga';

import {
  fetchPriceProfile,
  fetchPriceProfileFail,
  fetchPriceProfileSuccess,
  renewPriceProfileSuccess,
  settlePrices,
} from '@/features/prices/actions';
import { toPriceRow } from '@/features/prices/newestPrices';
import type { PriceProfilesRoot } from '@/features/prices/selectors';
import { eventBus } from '@/hub/eventBus';
import { listedPrices } from '@/records/prices/listedPrices';
import type { PriceSymbol } from '@/records/prices/types';
import { isPriceItemData, type RealtimePriceItem } from '@/services/realtime/realtimeItems';
import { appLeaving } from '@/store/appLeaving';
import { renewRow, withPrice } from '@/store/updateSymbolDataHelper';
import { switchToOffline } from '@/store/user/slice';
import { getOwn } from '@/utils/getOwn';

import { fetchSymbolsFail } from './actions';
import type { WatchlistRowsRoot } from './selectors';

/** By symbol, since a long list looks for each of its prices. Of several rows, the first counts. */
const getListedPrices = createSelector(
  [({ watchlistRows }: WatchlistRowsRoot) => watchlistRows],
  (lists) => {
    const rows = Object.values(lists).flatMap(({ data }) => data);
    return new Map(rows.reverse().map((row) => [row.Symbol, row]));
  },
);

/** A price as any list or its profile has it; all of them may be from an earlier visit. */
const getHeldPrice =
  (code: string) =>
  (state: WatchlistRowsRoot & PriceProfilesRoot): PriceSymbol | undefined => {
    const symbolMetadata = getOwn(state.priceProfiles, code)?.symbolMetadata;
    return symbolMetadata ? toPriceRow(symbolMetadata) : getListedPrices(state).get(code);
  };

/**
 * Lists, topics and profiles hold the same prices, and each is only kept up to date while its reader
 * looks at it. Once nothing newer can be read, all of them get the newest state that any has had.
 * Until then live prices are not stored, because a busy market has many in a second.
 */
export function* settlePricesSaga() {
  let now = 0;
  const newest = new Map<string, { row: PriceSymbol; since: number }>();
  /** When the profiles that are on their way were asked for. */
  const asked = new Map<string, number>();

  function ask(profile: string) {
    now += 1;
    if (!asked.has(profile)) asked.set(profile, now);
  }
  function* getKnown(code: string) {
    return newest.get(code)?.row ?? (yield* select(getHeldPrice(code)));
  }
  /**
   * An answer may be older than a live price that has come before it, and has only the members for
   * which its list has asked.
   */
  function* hear(rows: readonly PriceSymbol[], profile = '') {
    now += 1;
    const since = asked.get(profile) ?? now;
    asked.delete(profile);
    for (const row of rows) {
      if (since < (newest.get(row.Symbol)?.since ?? 0)) continue;
      const known = yield* getKnown(row.Symbol);
      newest.set(row.Symbol, { row: known ? renewRow(known, row) : row, since });
    }
  }
  function* settle() {
    if (newest.size === 0) return;
    yield* put(settlePrices(new Map([...newest].map(([symbol, { row }]) => [symbol, row]))));
  }

  const listed = listedPrices.open();
  yield* takeEvery(listed, (rows) => hear(rows));
  const live = eventChannel<RealtimePriceItem>((tell) =>
    eventBus.addItemListener((item) => isPriceItemData(item) && tell(item)),
  );
  yield* takeEvery(live, function* (item) {
    const row = yield* getKnown(item.symbol);
    const moved = row && withPrice(row, item);
    if (moved && moved !== row) yield* hear([moved]);
  });
  yield* takeEvery(fetchPriceProfile, ({ payload }) => ask(payload.id));
  yield* takeEvery(fetchPriceProfileSuccess, ({ payload }) =>
    hear(payload.isOvertaken ? [] : [toPriceRow(payload.symbolMetadata)], payload.id),
  );
  yield* takeEvery(renewPriceProfileSuccess, ({ payload }) =>
    hear([toPriceRow(payload.symbolMetadata)]),
  );
  yield* takeEvery(fetchPriceProfileFail, ({ payload }) => hear([], payload.symbolId));

  try {
    while (true) {
      yield* take([appLeaving, switchToOffline, fetchSymbolsFail, fetchPriceProfileFail]);
      yield* call(settle);
    }
  } finally {
    for (const channel of [listed, live]) channel.close();
    // The sign-out leaves what is stored to the same user, who may be back without a connection.
    yield* call(settle);
  }
}
