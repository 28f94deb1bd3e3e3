import { call, put } from 'typed-redux-saga';

import { LoadType } from '@/constants/contentEnums';
import { getChoice } from '@/features/news/facets';
import { newsApi } from '@/features/news/service';
import { renameFacets } from '@/features/reports/facets';
import { type ListAction, takeListLoads } from '@/features/reports/takeListLoads';

import { sanitizeUpstreamDocumentsData, upstreamDocumentsFacets as names } from './sanitize';
import {
  fetchUpstreamDocuments,
  fetchUpstreamDocumentsFail,
  fetchUpstreamDocumentsSuccess,
  getWellIdentifier,
  setUpstreamDocumentsFilters,
  upstreamDocumentsSelectors,
  type UpstreamDocumentsState,
} from './slice';

function* fetchUpstreamDocumentsWorker(
  { payload }: ListAction,
  { filters, facetFilters, nextPage }: UpstreamDocumentsState,
) {
  const well = getWellIdentifier(filters.custom);
  const search = {
    page: payload.loadType === LoadType.PageLoad ? nextPage : 1,
    filters: {
      period: filters.filterType?.length ? undefined : filters.period,
      region: getChoice(facetFilters, names.geography) ?? [],
      commodity: [],
      documentType: getChoice(facetFilters, names.documentType) ?? [],
      subDocumentType: getChoice(facetFilters, names.subDocumentType) ?? [],
      wellIdentifier: well ? [well] : [],
    },
  };
  try {
    const [{ Result }, facets] = yield* call(() =>
      Promise.all([newsApi.getUpstreamDocuments(search), newsApi.getUpstreamDocumentsFacets()]),
    );
    const searchData = sanitizeUpstreamDocumentsData(Result.Value);
    yield* put(
      fetchUpstreamDocumentsSuccess({ searchData, facetsData: renameFacets(facets, names) }),
    );
  } catch (error) {
    yield* put(fetchUpstreamDocumentsFail(error));
  }
}

export const upstreamDocumentsSaga = () =>
  takeListLoads({
    starts: [fetchUpstreamDocuments, setUpstreamDocumentsFilters],
    getList: upstreamDocumentsSelectors.getStatus,
    worker: fetchUpstreamDocumentsWorker,
  });
