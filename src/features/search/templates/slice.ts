/*
 * Keeps one page of articles, facets and filters for each kind of content. A load marks the page
 * as started, and its success, its failure or the missed articles are then merged in. Setting
 * filters also restarts the list, because its rows belong to the old choice. The paging steps
 * return plain results, and write puts these into the draft of the page. The actions carry the
 * content type, which selects the page to change.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';

import { LoadType, PageContentType } from '@/constants/contentEnums';
import type { DatePair } from '@/constants/datePeriod';
import type { Facet, FacetFilters, SearchFilters } from '@/constants/filters';
import { noFilters } from '@/records/articles/filters';
import { getArticleId, type MissedArticles } from '@/records/articles/listSteps';
import type { NewsSearchItem, NewsSearchPage } from '@/records/articles/types';
import {
  failLoad,
  type PagingState,
  restartList,
  startLoad,
} from '@/store/createPagingReducerHandler';
import { addMissed as addMissedRows, addPage, findNew } from '@/store/listRows';
import { write } from '@/store/write';

import type { AppliedFilters } from '../types';

/**
 * The paging fields lie on the same level as the facets and filters, so the paging helpers can be
 * given the page itself.
 */
export type TemplatePage = PagingState<NewsSearchItem> & {
  facets: readonly Facet[];
  facetFilters: FacetFilters;
  filters: SearchFilters;
};

/** One page for each kind of content, whatever its sector. */
export type SearchTemplateState = Record<PageContentType, TemplatePage>;

declare module '@/store/slices' {
  interface Slices {
    searchTemplate: SearchTemplateState;
  }
}

export type TemplatePlace = {
  contentType: PageContentType;
  /** One, or several with commas between them. */
  sector: string;
};

/** The next visit begins without rows and filters. */
export const resetPage = createAction<PageContentType>('search-template/reset');

/**
 * The sector does not select a page in the state; it is in the payload for the request that the
 * load makes.
 */
export const fetchPage = createAction(
  'search-template/fetch',
  (sector: string, contentType: PageContentType, loadType: LoadType) => ({
    payload: { contentType, loadType, sector },
  }),
);
export const fetchPageSuccess = createAction(
  'search-template/fetch-success',
  (data: NewsSearchPage, contentType: PageContentType, loadType: LoadType) => ({
    payload: { data, contentType, loadType },
  }),
);
/**
 * The error travels with its content type, so that it is recorded on the page whose load failed.
 */
export const fetchPageFail = createAction<{ contentType: PageContentType; error: unknown }>(
  'search-template/fetch-fail',
);
export const addMissed = createAction<{ contentType: PageContentType; missed: MissedArticles }>(
  'search-template/add-missed',
);

export const setFilters = createAction<TemplatePlace & { values: AppliedFilters }>(
  'search-template/set-filters',
);

/** Loads the facets: for the page's period, or for the one that its filter sheet shows. */
export const updateFilters = createAction<TemplatePlace & { period?: DatePair }>(
  'search-template/update-filters',
);
export const updateFiltersSuccess = createAction<{ contentType: PageContentType; data: Facet[] }>(
  'search-template/update-filters-success',
);

const defaultFilters: SearchFilters = { ...noFilters, keyword: '' };

const defaultPage: TemplatePage = {
  ...restartList(),
  facets: [],
  facetFilters: {},
  filters: defaultFilters,
};

/**
 * All four kinds begin with the same object. This works because the reducer writes to drafts, and
 * each path in the state has its own draft.
 */
const initialState: SearchTemplateState = {
  [PageContentType.Tenders]: defaultPage,
  [PageContentType.Botes]: defaultPage,
  [PageContentType.Heards]: defaultPage,
  [PageContentType.SubscriberNotes]: defaultPage,
};

/** The newest version of a heard comes first. */
const withoutOldVersions = (items: readonly NewsSearchItem[]) =>
  findNew(items, [], ({ Sid, Id }) => Sid || Id);

export const searchTemplateReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(resetPage, (state, { payload: contentType }) => {
      // The whole default page is written, so facets and choices are reset together with the rows.
      write(state[contentType], defaultPage);
    })
    .addCase(fetchPage, (state, { payload: { contentType, loadType } }) => {
      const page = state[contentType];
      // A first load starts from an empty list, while other load types continue from the page as
      // it stands.
      write(page, loadType === LoadType.Load ? restartList() : startLoad(page, loadType));
    })
    .addCase(setFilters, (state, { payload: { contentType, values } }) => {
      // Absent values mean the defaults: applying {} clears both the filters and the chosen
      // facets.
      const { filters = defaultFilters, facets = {} } = values;
      write(state[contentType], { ...restartList(), filters, facetFilters: facets });
    })
    .addCase(fetchPageSuccess, (state, { payload: { contentType, data, loadType } }) => {
      const isHeards = contentType === PageContentType.Heards;
      // Versions of one heard share a Sid, or are told apart by Id if the Sid is empty. Here only
      // the incoming page is thinned out, before its rows join the list.
      const page = isHeards ? { ...data, Items: withoutOldVersions(data.Items) } : data;
      write(state[contentType], addPage(state[contentType], page, getArticleId, loadType));
    })
    .addCase(addMissed, (state, { payload: { contentType, missed } }) => {
      const { data, ...rest } = addMissedRows(state[contentType], missed, getArticleId);
      const isHeards = contentType === PageContentType.Heards;
      // The merged list is filtered as a whole, not just the new rows, because a missed heard can
      // be a newer version of one already held. Their Ids differ, so the merge by getArticleId
      // does not see them as the same.
      write(state[contentType], { ...rest, data: isHeards ? withoutOldVersions(data) : data });
    })
    .addCase(updateFiltersSuccess, (state, { payload: { contentType, data } }) => {
      // Facets arrive separately from the articles, so this names no other field and leaves the
      // rows and their paging alone.
      write(state[contentType], { facets: data });
    })
    .addCase(fetchPageFail, (state, { payload: { contentType, error } }) => {
      write(state[contentType], failLoad(state[contentType], error));
    });
});
