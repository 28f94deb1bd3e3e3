import { call, delay, put, select, take, takeEvery } from 'typed-redux-saga';

import { LoadType } from '@/constants/contentEnums';
import { searchApi } from '@/records/search/service';
import { watch } from '@/services/watch/watch';
import { createLoadTurns } from '@/store/createLoadTurns';
import { getPageToLoad } from '@/store/createPagingReducerHandler';

import { getKeySymbols, getWatchListByKey } from '../selectors';
import { fetchWatchlists, fetchWatchlistsFail, setWatchLists } from '../slice';
import { fetchSymbols, fetchSymbolsFail, fetchSymbolsSuccess } from './actions';
import { getValidSymbol, toCodesQuery } from './helpers';
import { getSortedSymbols, getWatchListSymbolsDataByKey } from './selectors';

const PAGE_SIZE = 20;

/** The time that visible rows wait for further reasons to be reloaded. */
const QUIET_TIME = 500;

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
  const beginTurn = createLoadTurns();

  function* loadRows(key: string, codes: string[], pages: number[], isNewest: () => boolean) {
    try {
      const answer = yield* call(readPages, codes, pages);
      if (isNewest()) yield* put(fetchSymbolsSuccess({ key, ...answer, symbolCodes: codes }));
    } catch (error) {
      if (isNewest()) yield* put(fetchSymbolsFail(error, key));
    }
    void watch.reloadWidgets();
  }

  function* loadNextPage(key: string) {
    const list = yield* select(getWatchListSymbolsDataByKey(key));
    const page = getPageToLoad(list, LoadType.PageLoad);
    if (page === undefined) return;
    yield* call(loadRows, key, list.symbolCodes ?? [], [page], beginTurn(key));
  }

  function* loadAnew(key: string, loadType: LoadType) {
    const isNewest = beginTurn(key);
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
    yield* call(loadRows, key, [...(yield* select(getKeySymbols(key)))], pages, isNewest);
  }

  yield* takeEvery(fetchSymbols, function* ({ payload: { key, loadType } }) {
    if (loadType === LoadType.PageLoad) yield* call(loadNextPage, key);
    else yield* call(loadAnew, key, loadType);
  });
}
