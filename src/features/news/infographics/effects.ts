import { call, put, select, takeEvery } from 'typed-redux-saga';

import { LoadType } from '@/constants/contentEnums';
import { catchUpArticles, readArticles } from '@/records/articles/listReads';
import { newsApi } from '@/records/articles/service';
import { facetFilterNames, getChoice, getFacetsData } from '@/records/facets/newsFacets';
import { createNewestCheck } from '@/store/createNewestCheck';
import { getPageToLoad } from '@/store/createPagingReducerHandler';

import {
  addMissedInfographics,
  fetchNewsInfographics,
  fetchNewsInfographicsFail,
  fetchNewsInfographicsSuccess,
  newsInfographicsSelectors as selectors,
  setFilters,
  updateFilterFail,
  updateFilters,
  updateFilterSuccess,
} from './slice';

const { commodity, geography, sector, richMediaImageTitle } = facetFilterNames;

const beginLoad = createNewestCheck();

export function* updateFiltersWorker() {
  try {
    const fetchedFacetsData = yield* call(newsApi.getFacets, {
      getHierarchy: true,
      searchText: ' AND contentType IN (Infographic)',
      facets: ['commodity', 'sector', 'geography', 'richMediaImageTitle'],
    });
    yield* put(updateFilterSuccess({ data: getFacetsData({ fetchedFacetsData }) }));
  } catch (error) {
    yield* put(updateFilterFail(error));
  }
}

function* readSearch() {
  const facetFilters = yield* select(selectors.getFacetFilters);
  const filters = yield* select(selectors.getCurrentFilters);
  return {
    filters: {
      ...filters,
      geography: getChoice(facetFilters, geography) ?? [],
      commodity: getChoice(facetFilters, commodity) ?? [],
      sector: getChoice(facetFilters, sector) ?? [],
      richMediaImageTitle: getChoice(facetFilters, richMediaImageTitle) ?? [],
      keyword: filters.keyword ?? '',
    },
  };
}

export function* fetchNewsInfographicsWorker(
  action: ReturnType<typeof fetchNewsInfographics | typeof setFilters>,
) {
  const isFetch = fetchNewsInfographics.match(action);
  const loadType = isFetch ? action.payload : LoadType.Load;
  if (loadType === LoadType.CatchUp) {
    yield* catchUpArticles({
      name: 'infographics',
      getList: selectors.getStatus,
      readSearch,
      ask: (search, page) => newsApi.getNewsInfographics({ ...search, page }),
      onRead: addMissedInfographics,
    });
    return;
  }
  const list = yield* select(selectors.getStatus);
  if (getPageToLoad(list, loadType) === undefined) return;
  const isNewest = beginLoad('infographics');
  try {
    if (isFetch && loadType === LoadType.Load) yield* put(updateFilters());

    const search = yield* readSearch();
    const answer = yield* call(() =>
      readArticles(list, loadType, (page) => newsApi.getNewsInfographics({ ...search, page })),
    );
    if (isNewest()) yield* put(fetchNewsInfographicsSuccess(answer, loadType));
  } catch (error) {
    if (isNewest()) yield* put(fetchNewsInfographicsFail(error));
  }
}

export function* newsInfographicsSaga() {
  yield* takeEvery([fetchNewsInfographics, setFilters], fetchNewsInfographicsWorker);
  yield* takeEvery(updateFilters, updateFiltersWorker);
}
