import { dequal } from 'dequal';
import { call, delay, put, select, take, takeEvery, takeLatest } from 'typed-redux-saga';

import { LoadType } from '@/constants/contentEnums';
import { searchApi } from '@/records/search/service';
import { withNotice } from '@/services/http/withNotice';
import { noteReaderReturn } from '@/services/onReaderReturn';
import { watch } from '@/services/watch/watch';
import { createNewestCheck } from '@/store/createNewestCheck';
import { getPageToLoad } from '@/store/createPagingReducerHandler';
import { getPagesToEnd } from '@/store/getPagesToEnd';
import { readForReturned } from '@/store/readForReturned';
import { getLanguageCode } from '@/store/user/getLanguageCode';

import { getKeySymbols, getPrivateWatchlist, getWatchListByKey } from '../selectors';
import { fetchWatchlists, fetchWatchlistsFail, setWatchLists } from '../slice';
import { fetchSymbols, fetchSymbolsFail, fetchSymbolsSuccess, keepRows } from './actions';
import { getValidSymbol, toCodesQuery } from './helpers';
import { getSortedSymbols, getWatchListSymbolsDataByKey } from './selectors';

const PAGE_SIZE = 20;

/** The time that visible rows wait for further reasons to be reloaded. */
const QUIET_TIME = 500;

/** Rows that were requested within this time are probably visible, so they need no sync. */
const JUST_NOW = 60_000;

type Request = ReturnType<typeof fetchSymbols>['payload'];

type RunningLoad = { search: readonly unknown[]; hasReturned: boolean };

async function readPages(codes: readonly string[], pages: readonly number[]) {
  if (codes.length === 0) return { Items: [], Page: 1, Total: 0 };
  const searchText = toCodesQuery(codes);
  const answers = await Promise.all(
    pages.map((page) =>
      searchApi.getSymbols({ searchText, page, pageSize: PAGE_SIZE, appendAstericks: false }),
    ),
  );
  return {
    Items: answers
      .flatMap(({ Items }) => Items)
      .map((row) => ({ ...row, isCalculation: !getValidSymbol(row.Symbol, row.MDC_CODE) })),
    Page: Math.max(...pages),
    Total: answers[0]?.Total ?? 0,
  };
}

export function* watchlistRowsSaga() {
  const beginLoad = createNewestCheck();

  function* loadRows(
    { key, loadType, toEnd }: Request,
    codes: string[],
    pages: number[],
    isNewest: () => boolean,
    hasReturned = () => false,
  ) {
    try {
      const isMissed = () => hasReturned() && isNewest();
      const answer = yield* readForReturned(() => readPages(codes, pages), isMissed);
      if (isNewest()) {
        yield* put(fetchSymbolsSuccess({ key, ...answer, symbolCodes: codes }));
        const { data, symbolCodes } = yield* select(getWatchListSymbolsDataByKey(key));
        yield* put(keepRows({ key, data, symbolCodes }));
      }
    } catch (error) {
      const isQuiet = loadType === LoadType.CatchUp || toEnd;
      const failure = isQuiet ? withNotice(error, false) : error;
      if (isNewest()) yield* put(fetchSymbolsFail(failure, key));
    }
    void watch.reloadWidgets();
  }

  function* loadNextPage(request: Request) {
    const { key } = request;
    const list = yield* select(getWatchListSymbolsDataByKey(key));
    const page = getPageToLoad(list, LoadType.PageLoad);
    if (page === undefined) return;
    const codes = list.symbolCodes ?? [];
    const pages = request.toEnd ? getPagesToEnd(page, Math.ceil(codes.length / PAGE_SIZE)) : [page];
    yield* call(loadRows, request, codes, pages, beginLoad(key));
  }

  function* loadAnew(request: Request, hasReturned: () => boolean) {
    const { key, loadType } = request;
    const isNewest = beginLoad(key);
    const shown = (yield* select(getSortedSymbols(key))).length;
    if (loadType === LoadType.Refresh) {
      yield* put(fetchWatchlists());
      yield* take([setWatchLists, fetchWatchlistsFail]);
    } else if (shown > 0) {
      yield* delay(QUIET_TIME);
    }
    if (!isNewest() || !(yield* select(getWatchListByKey(key)))) return;

    // Reloads as many rows as before, so that users keep their place in a long list, unless they
    // have pulled it to refresh.
    const count = loadType === LoadType.Refresh ? 1 : Math.max(Math.ceil(shown / PAGE_SIZE), 1);
    const pages = Array.from({ length: count }, (_, index) => index + 1);
    const codes = [...(yield* select(getKeySymbols(key)))];
    yield* call(loadRows, request, codes, pages, isNewest, hasReturned);
  }

  /** The list that was shown last, and when its rows were last requested. */
  let shownKey: string | undefined;
  let askedAt = -Infinity;
  /** By list. */
  const running = new Map<string, RunningLoad>();

  yield* takeEvery(fetchSymbols, function* ({ payload }) {
    const { key, loadType } = payload;
    shownKey = key;
    askedAt = Date.now();
    if (loadType === LoadType.PageLoad) {
      yield* call(loadNextPage, payload);
      return;
    }
    const search = [yield* select(getLanguageCode), ...(yield* select(getKeySymbols(key)))];
    const before = running.get(key);
    if (before && loadType !== LoadType.Refresh && dequal(before.search, search)) {
      before.hasReturned = true;
      noteReaderReturn();
      return;
    }
    const begun: RunningLoad = { search, hasReturned: false };
    running.set(key, begun);
    yield* call(loadAnew, payload, () => begun.hasReturned);
    if (running.get(key) === begun) running.delete(key);
  });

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
