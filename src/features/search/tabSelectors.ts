import { dequal } from 'dequal/lite';
import { createSelector } from 'reselect';

import type { FacetFilters, SearchFilters } from '@/constants/filters';
import { getSaveSearch } from '@/features/bookmarks/searches/selectors';
import { getWellIdentifier } from '@/features/upstreamDocuments/slice';
import { hasPeriod } from '@/records/articles/filters';
import {
  checkOnlyContainsIgnoredContentTypes,
  facetFilterNames,
  getChoice,
  IGNORED_CONTENT_TYPES,
} from '@/records/facets/newsFacets';
import { isChinaUser } from '@/store/user/selectors';

import { deepSortFilters } from './facetPayloads';
import { getTabName, KeyType } from './keyTypes';
import { getSearchResultByKey, getSearchText, isOpenSearch, type SearchRoot } from './selectors';

type Filters = SearchFilters | FacetFilters;

const isSame = (one: Filters, other: Filters, withChinaDefaults = false) =>
  dequal(deepSortFilters(one, withChinaDefaults), deepSortFilters(other, withChinaDefaults));

const withoutOrder = (chosen: FacetFilters) => ({ ...chosen, [facetFilterNames.sortBy]: [] });

/** The sort order, and content types that a load selects by itself, do not make another search. */
function toComparable(chosen: FacetFilters, defaults: FacetFilters | undefined): FacetFilters {
  const hasTypes = getChoice(chosen, facetFilterNames.contentType);
  return withoutOrder({ ...chosen, ...(!hasTypes && defaults) });
}

/** The selectors for the buttons and the filter sheet of one tab. Create them once for each tab. */
export function createSearchSelector(key: KeyType) {
  const tab = getTabName(key);
  const getSearchResult = getSearchResultByKey(key);
  const getFacets = (state: SearchRoot) => getSearchResult(state).facets;
  const getFilters = (state: SearchRoot) => getSearchResult(state).filters;
  const getFacetFilters = (state: SearchRoot) => getSearchResult(state).facetFilters;
  const getDefaultContentType = (state: SearchRoot) => getSearchResult(state).defaultContentType;

  return {
    getFacets,
    getFilters,
    getFacetFilters,
    getDefaultContentType,

    isFilterActive: createSelector(
      [getFilters, getFacetFilters, getDefaultContentType, isOpenSearch],
      (filters, facetFilters, defaults = {}, hasOrder) =>
        hasPeriod(filters) ||
        Boolean(
          filters.keyword || filters.filterType?.length || getWellIdentifier(filters.custom),
        ) ||
        // Only the enhanced search has an order, which is kept until it is on again.
        !isSame(hasOrder ? facetFilters : withoutOrder(facetFilters), defaults),
    ),

    /** The first saved search that equals what the tab shows. */
    getSavedSearch: createSelector(
      [
        getSaveSearch,
        getSearchText,
        getFilters,
        getFacetFilters,
        getDefaultContentType,
        isChinaUser,
      ],
      (searches, text, filters, facetFilters, defaults, isInChina) =>
        searches.find(
          (saved) =>
            saved.tab === tab &&
            saved.searchString === text &&
            // Their period is not saved.
            (key === KeyType.UpstreamDocuments || isSame(saved.filters, filters)) &&
            isSame(
              toComparable(saved.facetFilters, defaults),
              toComparable(facetFilters, defaults),
              isInChina,
            ),
        ),
    ),

    /** The chosen content is only of kinds for which no alert can be set. */
    isAlertDisabled(state: SearchRoot) {
      const types = getChoice(getFacetFilters(state), facetFilterNames.contentType);
      // An empty choice stands for all types.
      if (key !== KeyType.News || !types?.length) return false;
      return checkOnlyContainsIgnoredContentTypes(types, IGNORED_CONTENT_TYPES);
    },
  };
}
