import {
  checkOnlyContainsIgnoredContentTypes,
  facetFilterNames,
  getChoice,
  hasFacetChoice,
  IGNORED_CONTENT_TYPES,
} from '@/records/facets/newsFacets';
import type { RootWith } from '@/store/slices';

export type EditorRoot = RootWith<'newsFilterEditor'>;

export const getStatus = ({ newsFilterEditor }: EditorRoot) => newsFilterEditor;
export const getFilters = (state: EditorRoot) => getStatus(state).filters;
export const getFacetFilters = (state: EditorRoot) => getStatus(state).facetFilters;
export const getFacets = (state: EditorRoot) => getStatus(state).facets;
export const getEditMode = (state: EditorRoot) => getStatus(state).isEditMode;

export const isFilterActive = (state: EditorRoot) =>
  hasFacetChoice(getFacetFilters(state)) || Boolean(getFilters(state).keyword);

/** Whether all chosen content is of kinds for which no alert can be set. */
export const isAlertDisabled = (state: EditorRoot) =>
  checkOnlyContainsIgnoredContentTypes(
    getChoice(getFacetFilters(state), facetFilterNames.contentType),
    IGNORED_CONTENT_TYPES,
  );
