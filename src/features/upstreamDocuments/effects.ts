import type { UnknownAction } from '@reduxjs/toolkit';
import { call, put, takeLatest } from 'typed-redux-saga';

import { LoadType } from '@/constants/contentEnums';
import type { Facet } from '@/constants/filters';
import { type ListAction, takeListLoads } from '@/features/reports/takeListLoads';
import { newsApi } from '@/records/articles/service';
import { getChoice } from '@/records/facets/newsFacets';
import { renameFacets } from '@/records/reports/facets';
import type { ReportPage } from '@/records/reports/types';
import {
  sanitizeUpstreamDocumentsData,
  upstreamDocumentsFacets as names,
} from '@/records/upstreamDocuments/sanitize';
import type { UpstreamDocumentRecord } from '@/records/upstreamDocuments/types';
import { createNewestCheck } from '@/store/createNewestCheck';
import { loadBeside } from '@/store/loadBeside';
import { facetsFail } from '@/store/updateFiltersFail';

import {
  fetchUpstreamDocuments,
  fetchUpstreamDocumentsFail,
  fetchUpstreamDocumentsSuccess,
  getWellIdentifier,
  setUpstreamDocumentsFilters,
  updateUpstreamDocumentsFacets,
  upstreamDocumentsSelectors,
  type UpstreamDocumentsState,
} from './slice';

const loadUpstreamFacets = async (query?: string) =>
  renameFacets(await newsApi.getUpstreamDocumentsFacets(query), names);

type DocumentPage = ReportPage<UpstreamDocumentRecord>;

type DocumentList = {
  list: Pick<UpstreamDocumentsState, 'filters' | 'facetFilters' | 'nextPage'>;
  /** The text of a search. */
  query?: string;
  success: {
    type: string;
    (loaded: { searchData?: DocumentPage; facetsData?: Facet[] }): UnknownAction;
  };
  fail: (error: unknown) => UnknownAction;
};

async function loadPage({ list, query }: DocumentList, loadType?: LoadType) {
  const { filters, facetFilters, nextPage } = list;
  const well = getWellIdentifier(filters.custom);
  const { Result } = await newsApi.getUpstreamDocuments({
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
  });
  return sanitizeUpstreamDocumentsData(Result.Value);
}

const beginFacets = createNewestCheck();

/** Loads a page of a list of documents, and beside each the facets anew. */
export function* upstreamDocumentsWorker({ payload }: ListAction, documents: DocumentList) {
  const { query, success, fail } = documents;
  const isNewest = beginFacets(success.type);
  yield* loadBeside(
    () => loadUpstreamFacets(query),
    function* (facetsData) {
      if (isNewest()) yield* put(success({ facetsData }));
    },
  );
  try {
    const searchData = yield* call(loadPage, documents, payload.loadType);
    yield* put(success({ searchData }));
  } catch (error) {
    yield* put(fail(error));
  }
}

/** Loads the facets alone. */
export function* upstreamFacetsWorker({ query, success }: Pick<DocumentList, 'query' | 'success'>) {
  const isNewest = beginFacets(success.type);
  try {
    const facetsData = yield* call(loadUpstreamFacets, query);
    if (isNewest()) yield* put(success({ facetsData }));
  } catch (error) {
    yield* put(facetsFail(error));
  }
}

const outcomes = { success: fetchUpstreamDocumentsSuccess, fail: fetchUpstreamDocumentsFail };

export function* upstreamDocumentsSaga() {
  yield* takeListLoads({
    starts: [fetchUpstreamDocuments, setUpstreamDocumentsFilters],
    getList: upstreamDocumentsSelectors.getStatus,
    worker: (action, list) => upstreamDocumentsWorker(action, { list, ...outcomes }),
  });
  yield* takeLatest(updateUpstreamDocumentsFacets, () => upstreamFacetsWorker(outcomes));
}
