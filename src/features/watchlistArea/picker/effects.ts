import { call, put, select, takeLatest } from 'typed-redux-saga';

import { LoadType } from '@/constants/contentEnums';
import { type ListAction, takeListLoads } from '@/features/reports/takeListLoads';
import { constructApiFacetFilter } from '@/features/search/facetPayloads';
import { receiveFacets, updateFacets as updateFacetsOf } from '@/features/search/newsWorkers';
import { toCodesQuery } from '@/features/watchlists/rows/helpers';
import {
  fetchRecentViewedSymbols,
  fetchRecentViewedSymbolsFail,
  fetchRecentViewedSymbolsSuccess,
} from '@/features/watchlists/slice';
import { getFacetName } from '@/records/facets/searchFacets';
import { searchApi } from '@/records/search/service';

import { createSearchSymbolsSelector, getSymbolSearch } from './selectors';
import {
  search,
  searchFail,
  searchSuccess,
  setFacetFilters,
  type SymbolSearch,
  updateFacets,
} from './slice';

const list = { dataSelector: getSymbolSearch, fetchActionSuccess: searchSuccess };

async function readFacets(searchText: string) {
  const facets = await searchApi.getFacets({ searchText, appendWildcard: true });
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
  function* searchWorker(action: ListAction, held: SymbolSearch) {
    const { loadType = LoadType.Load } = action.payload;
    // The prices that can be picked do not grow by the day.
    if (loadType === LoadType.CatchUp) return;
    const page = loadType === LoadType.PageLoad ? held.nextPage : 1;
    const { searchText } = held;
    if (search.match(action) && loadType === LoadType.Load) {
      yield* receiveFacets(list, () => readFacets(searchText));
    }
    const searchData = yield* call(searchApi.getSymbols, {
      searchText,
      page,
      facetFilters: constructApiFacetFilter(held.facetFilters, held.facets),
      appendAstericks: true,
    });
    yield* put(searchSuccess({ searchData }));
  }

  yield* takeListLoads({
    starts: [search, setFacetFilters],
    getList: getSymbolSearch,
    worker: searchWorker,
    fail: searchFail,
  });
  yield* takeLatest(updateFacets, () => updateFacetsOf(list, readFacets));
  yield* takeLatest(fetchRecentViewedSymbols, fetchRecentViewedSymbolsWorker);
}
