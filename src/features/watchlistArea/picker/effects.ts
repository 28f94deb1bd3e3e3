import { all, call, put, select, takeEvery, takeLatest } from 'typed-redux-saga';

import { LoadType } from '@/constants/contentEnums';
import { constructApiFacetFilter } from '@/features/search/facetPayloads';
import { toCodesQuery } from '@/features/watchlists/rows/helpers';
import {
  fetchRecentViewedSymbols,
  fetchRecentViewedSymbolsFail,
  fetchRecentViewedSymbolsSuccess,
} from '@/features/watchlists/slice';
import { getFacetName } from '@/records/facets/searchFacets';
import { searchApi } from '@/records/search/service';
import { createNewestCheck } from '@/store/createNewestCheck';
import { getPageToLoad } from '@/store/createPagingReducerHandler';

import { createSearchSymbolsSelector, getSymbolSearch } from './selectors';
import { search, searchFail, searchSuccess, setFacetFilters } from './slice';

async function readFacets(searchText: string) {
  const facets = await searchApi.getFacets({ searchText });
  return facets.map((facet) => ({ ...facet, Name: getFacetName(facet.Name ?? '') }));
}

function* fetchRecentViewedSymbolsWorker({ payload }: ReturnType<typeof fetchRecentViewedSymbols>) {
  const recent = yield* select(createSearchSymbolsSelector(payload).getWLRecentViewedSymbols);
  if (recent.length === 0) {
    yield* put(fetchRecentViewedSymbolsSuccess([]));
    return;
  }
  try {
    const { Items } = yield* call(searchApi.getSymbols, {
      searchText: toCodesQuery(recent.map((row) => row.Symbol)),
      page: 1,
      pageSize: recent.length,
      appendAstericks: false,
    });
    yield* put(fetchRecentViewedSymbolsSuccess(Items));
  } catch (error) {
    yield* put(fetchRecentViewedSymbolsFail(error));
  }
}

export function* symbolPickerSaga() {
  const beginLoad = createNewestCheck();

  function* searchWorker(loadType: LoadType, withFacets: boolean) {
    const held = yield* select(getSymbolSearch);
    const page = getPageToLoad(held, loadType);
    if (page === undefined) return;
    const isNewest = beginLoad('search');
    const { searchText } = held;
    const facetFilters = constructApiFacetFilter(held.facetFilters, held.facets);
    try {
      const { searchData, facetsData } = yield* all({
        searchData: call(searchApi.getSymbols, { searchText, page, facetFilters }),
        facetsData: call(async () => (withFacets ? readFacets(searchText) : undefined)),
      });
      if (isNewest()) yield* put(searchSuccess({ searchData, facetsData }));
    } catch (error) {
      if (isNewest()) yield* put(searchFail(error));
    }
  }

  yield* takeEvery(search, ({ payload: { loadType } }) =>
    searchWorker(loadType, loadType === LoadType.Load),
  );
  yield* takeEvery(setFacetFilters, () => searchWorker(LoadType.Load, false));
  yield* takeLatest(fetchRecentViewedSymbols, fetchRecentViewedSymbolsWorker);
}
