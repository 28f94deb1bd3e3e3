import { call, put } from 'typed-redux-saga';

import { LoadType } from '@/constants/contentEnums';
import { type ListAction, takeListLoads } from '@/features/reports/takeListLoads';
import { newsApi } from '@/records/articles/service';
import { getChoice } from '@/records/facets/newsFacets';
import { renameFacets } from '@/records/reports/facets';
import {
  sanitizeUpstreamDocumentsData,
  upstreamDocumentsFacets as names,
} from '@/records/upstreamDocuments/sanitize';

import {
  fetchUpstreamDocuments,
  fetchUpstreamDocumentsFail,
  fetchUpstreamDocumentsSuccess,
  getWellIdentifier,
  setUpstreamDocumentsFilters,
  upstreamDocumentsSelectors,
  type UpstreamDocumentsState,
} from './slice';

type DocumentList = Pick<UpstreamDocumentsState, 'filters' | 'facetFilters' | 'nextPage'>;

export const loadUpstreamFacets = async (query?: string) =>
  renameFacets(await newsApi.getUpstreamDocumentsFacets(query), names);

/** A page of a list of documents. Each brings the facets anew, if they can be loaded. */
export async function loadUpstreamDocuments(
  { filters, facetFilters, nextPage }: DocumentList,
  loadType?: LoadType,
  query?: string,
) {
  const well = getWellIdentifier(filters.custom);
  const search = {
    page: loadType === LoadType.PageLoad ? nextPage : 1,
    filters: {
      period: filters.filterType?.length ? undefined : filters.period,
      region: getChoice(facetFilters, names.geography) ?? [],
      commodity: [],
      documentType: getChoice(facetFilters, names.documentType) ?? [],
      subDocumentType: getChoice(facetFilters, names.subDocumentType) ?? [],
      wellIdentifier: well ? [well] : [],
      query,
    },
  };
  const [{ Result }, facetsData] = await Promise.all([
    newsApi.getUpstreamDocuments(search),
    loadUpstreamFacets(query).catch(() => undefined),
  ]);
  return { searchData: sanitizeUpstreamDocumentsData(Result.Value), facetsData };
}

function* fetchUpstreamDocumentsWorker({ payload }: ListAction, list: DocumentList) {
  try {
    const loaded = yield* call(loadUpstreamDocuments, list, payload.loadType);
    yield* put(fetchUpstreamDocumentsSuccess(loaded));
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
