import type { UnknownAction } from '@reduxjs/toolkit';
import { call, put, takeLatest } from 'typed-redux-saga';

import { LoadType } from '@/constants/contentEnums';
import type { Facet } from '@/constants/filters';
import { getReportId } from '@/features/reports/listState';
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
import { readOn } from '@/store/catchUp';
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
  list: Pick<UpstreamDocumentsState, 'data' | 'filters' | 'facetFilters' | 'nextPage'>;
  /** The text of a search. */
  query?: string;
  success: {
    type: string;
    (loaded: {
      searchData?: DocumentPage;
      facetsData?: Facet[];
      isCatchUp?: boolean;
    }): UnknownAction;
  };
};

async function loadPage({ list, query }: DocumentList, page: number) {
  const { filters, facetFilters } = list;
  const well = getWellIdentifier(filters.custom);
  const { Result } = await newsApi.getUpstreamDocuments({
    page,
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
  const { list, query, success } = documents;
  const { loadType = LoadType.Load } = payload;
  const isCatchUp = loadType === LoadType.CatchUp;
  const isNewest = beginFacets(success.type);
  yield* loadBeside(
    () => loadUpstreamFacets(query),
    function* (facetsData) {
      if (isNewest()) yield* put(success({ facetsData }));
    },
  );
  const searchData = yield* call(() =>
    readOn(list, loadType, getReportId, (page) => loadPage(documents, page)),
  );
  yield* put(success({ searchData, isCatchUp }));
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

export function* upstreamDocumentsSaga() {
  yield* takeListLoads({
    starts: [fetchUpstreamDocuments, setUpstreamDocumentsFilters],
    getList: upstreamDocumentsSelectors.getStatus,
    worker: (action, list) =>
      upstreamDocumentsWorker(action, { list, success: fetchUpstreamDocumentsSuccess }),
    fail: (error) => fetchUpstreamDocumentsFail(error),
  });
  yield* takeLatest(updateUpstreamDocumentsFacets, () =>
    upstreamFacetsWorker({ success: fetchUpstreamDocumentsSuccess }),
  );
}
