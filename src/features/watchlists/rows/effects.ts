import { delay, put, select, take, takeEvery, takeLatest } from 'typed-redux-saga';

import { LoadType } from '@/constants/contentEnums';
import { createLoads, type Read } from '@/services/createLoads';
import { isDisconnected } from '@/services/http/callEnd';
import { withNotice } from '@/services/http/withNotice';
import { watch } from '@/services/watch/watch';
import { getPageToLoad } from '@/store/createPagingReducerHandler';
import { getLanguageCode } from '@/store/user/getLanguageCode';
import { getOwn } from '@/utils/getOwn';

import { getKeySymbols, getPrivateWatchlist, getWatchListByKey } from '../selectors';
import { fetchWatchlists, fetchWatchlistsFail, setWatchLists } from '../slice';
import { fetchSymbols, fetchSymbolsFail, fetchSymbolsSuccess, keepRest, keepRows } from './actions';
import { findPrices } from './findPrices';
import { getValidSymbol, sortFetchedSymbols, type WatchlistRow, withMissingRows } from './helpers';
import {
  getSortedSymbols,
  getWatchListSymbolsDataByKey,
  type WatchlistRowsRoot,
} from './selectors';

const PAGE_SIZE = 20;

/** The time that visible rows wait for further reasons to be reloaded. */
const QUIET_TIME = 500;

/** Rows that were requested within this time are probably visible, so they need no sync. */
const JUST_NOW = 60_000;

const countPages = (codes: readonly string[]) => Math.ceil(codes.length / PAGE_SIZE);

type Request = ReturnType<typeof fetchSymbols>['payload'];

/** The rows of these codes, in any order. */
async function readRows(codes: readonly string[]): Promise<WatchlistRow[]> {
  const rows = (await findPrices(codes)).map((row) => ({
    ...row,
    isCalculation: !getValidSymbol(row.Symbol, row.MDC_CODE),
  }));
  return withMissingRows(rows, codes);
}

const getKeptRows =
  (key: string) =>
  ({ watchLists }: WatchlistRowsRoot) =>
    getOwn(watchLists.keptRows, key)?.data ?? [];

/** Keeps the rows that are shown, and these of the others. */
function* keepWith(others: readonly WatchlistRow[], key: string) {
  const { data, symbolCodes } = yield* select(getWatchListSymbolsDataByKey(key));
  if (!symbolCodes) return;
  const rows = sortFetchedSymbols([...others, ...data], symbolCodes);
  yield* put(keepRows({ key, data: rows, symbolCodes }));
}

/**
 * A list is shown page by page, but kept whole: without a connection, nobody could load the next
 * page.
 */
function* keepRestWorker(read: Read, key: string) {
  const getList = getWatchListSymbolsDataByKey(key);
  // A table goes on to its last page by itself.
  yield* delay(QUIET_TIME);
  while ((yield* select(getList)).loadType !== LoadType.Idle) {
    yield* take([fetchSymbolsSuccess, fetchSymbolsFail]);
  }
  const { data, symbolCodes = [] } = yield* select(getList);
  const shown = new Set(data.map((row) => row.Symbol));
  const rest = symbolCodes.filter((code) => !shown.has(code));
  if (rest.length === 0) return;
  try {
    yield* keepWith(yield* read(() => readRows(rest)), key);
  } catch {
    // Their earlier prices stay, and the next look at the list tries again.
  }
}

/**
 * The service pages a search in an order of its own, so that each page of a list asks for the codes
 * that stand on it.
 */
function* loadRows(
  read: Read,
  { key, loadType, toEnd }: Request,
  symbolCodes: string[],
  [first, last]: readonly [first: number, last: number],
) {
  try {
    const asked = symbolCodes.slice((first - 1) * PAGE_SIZE, last * PAGE_SIZE);
    const Items = yield* read(() => readRows(asked));
    const Total = countPages(symbolCodes);
    yield* put(fetchSymbolsSuccess({ key, Items, Page: last, Total, symbolCodes }));
    yield* keepWith(yield* select(getKeptRows(key)), key);
    if (first === 1) yield* put(keepRest(key));
  } catch (error) {
    const isQuiet = loadType === LoadType.CatchUp || toEnd;
    // No further page will come, but what it would have is kept.
    const kept = isDisconnected(error) ? yield* select(getKeptRows(key)) : [];
    yield* put(fetchSymbolsFail(isQuiet ? withNotice(error, false) : error, key, kept));
  }
  void watch.reloadWidgets();
}

function* loadAnew(read: Read, request: Request) {
  const { key, loadType } = request;
  const shown = (yield* select(getSortedSymbols(key))).length;
  if (loadType === LoadType.Refresh) {
    yield* put(fetchWatchlists());
    yield* take([setWatchLists, fetchWatchlistsFail]);
  } else if (shown > 0) {
    yield* delay(QUIET_TIME);
  }
  if (!(yield* select(getWatchListByKey(key)))) return;

  // Reloads as many rows as before, so that users keep their place in a long list, unless they
  // have pulled it to refresh.
  const last = loadType === LoadType.Refresh ? 1 : Math.max(Math.ceil(shown / PAGE_SIZE), 1);
  const codes = [...new Set(yield* select(getKeySymbols(key)))];
  yield* loadRows(read, request, codes, [1, last]);
}

export function* watchlistRowsSaga() {
  const loads = createLoads();

  /** The list that was shown last, and when its rows were last requested. */
  let shownKey: string | undefined;
  let askedAt = -Infinity;

  yield* takeEvery(fetchSymbols, function* ({ payload }) {
    const { key, loadType } = payload;
    shownKey = key;
    askedAt = Date.now();
    if (loadType === LoadType.PageLoad) {
      const list = yield* select(getWatchListSymbolsDataByKey(key));
      const page = getPageToLoad(list, loadType);
      if (page === undefined) return;
      const { symbolCodes = [] } = list;
      const last = payload.toEnd ? countPages(symbolCodes) : page;
      yield* loads.start(key, 'rows', (read) => loadRows(read, payload, symbolCodes, [page, last]));
      return;
    }
    if (loadType === LoadType.Refresh) loads.cancelAll(key);
    const search = [yield* select(getLanguageCode), ...(yield* select(getKeySymbols(key)))];
    yield* loads.start(key, 'rows', (read) => loadAnew(read, payload), search);
  });

  yield* takeEvery(keepRest, ({ payload: key }) =>
    loads.start(key, 'rest', (read) => keepRestWorker(read, key)),
  );

  // Loads the rows at each sync, so that the prices can be read without a connection.
  yield* takeLatest(fetchWatchlists, function* ({ payload: { silent } }) {
    if (!silent) return;
    yield* take([setWatchLists, fetchWatchlistsFail]);
    const lists = yield* select(getPrivateWatchlist);
    const { key } = lists.find((list) => list.key === shownKey) ?? lists[0] ?? {};
    if (!key || (key === shownKey && Date.now() - askedAt < JUST_NOW)) return;
    yield* put(fetchSymbols({ key, loadType: LoadType.CatchUp }));
  });
}
