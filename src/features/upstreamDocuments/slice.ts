import { createAction, type Reducer } from '@reduxjs/toolkit';

import type { LoadType } from '@/constants/contentEnums';
import type { SearchFilters } from '@/constants/filters';
import {
  createListActions,
  createListSelectors,
  createListState,
  listSteps,
} from '@/features/reports/listState';
import type { ReportListState } from '@/features/reports/types';
import { initMarketReportsFilters } from '@/records/reports/facets';
import type { UpstreamDocumentRecord } from '@/records/upstreamDocuments/types';
import type { RootWith } from '@/store/slices';
import { isRecord } from '@/utils/shape';

export type UpstreamDocumentsState = ReportListState<UpstreamDocumentRecord>;

declare module '@/store/slices' {
  interface Slices {
    upstreamDocuments: UpstreamDocumentsState;
  }
}

export type UpstreamDocumentsRoot = RootWith<'upstreamDocuments'>;

export const initUpstreamDocumentsFilters: SearchFilters = {
  ...initMarketReportsFilters,
  custom: { wellIdentifier: '' },
};

/** The text typed as "UWI/API", from the `custom` value of the filters. */
export const getWellIdentifier = (custom: unknown): string =>
  isRecord(custom) && typeof custom.wellIdentifier === 'string' ? custom.wellIdentifier : '';

export const {
  success: fetchUpstreamDocumentsSuccess,
  fail: fetchUpstreamDocumentsFail,
  setFilters: setUpstreamDocumentsFilters,
  updateFacets: updateUpstreamDocumentsFacets,
} = createListActions<UpstreamDocumentRecord>('upstreamDocuments');
export const fetchUpstreamDocuments = createAction(
  'upstreamDocuments/fetch',
  (loadType: LoadType) => ({ payload: { loadType } }),
);

const initialState = createListState<UpstreamDocumentRecord>(initUpstreamDocumentsFilters);

export const upstreamDocumentsReducer: Reducer<UpstreamDocumentsState> = (
  list = initialState,
  action,
): UpstreamDocumentsState => {
  if (fetchUpstreamDocuments.match(action)) return listSteps.start(list, action.payload.loadType);
  if (fetchUpstreamDocumentsSuccess.match(action)) return listSteps.succeed(list, action.payload);
  if (fetchUpstreamDocumentsFail.match(action)) return listSteps.fail(list, action.payload);
  return setUpstreamDocumentsFilters.match(action)
    ? listSteps.setFilters(list, action.payload, initUpstreamDocumentsFilters)
    : list;
};

const listSelectors = createListSelectors(
  ({ upstreamDocuments }: UpstreamDocumentsRoot) => upstreamDocuments,
);

export const upstreamDocumentsSelectors: typeof listSelectors = {
  ...listSelectors,
  isReportsFilterActive: (state) =>
    listSelectors.isReportsFilterActive(state) ||
    Boolean(getWellIdentifier(state.upstreamDocuments.filters.custom)),
};
