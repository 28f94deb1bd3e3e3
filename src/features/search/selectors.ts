/*
 * Reads the search slice: plain fields of the search, the result set of a tab, and the suggestions
 * kept beside the symbols. The selectors for results build on getSearchResultByKey, which takes a
 * tab's key and returns a selector of the state. getAlertList joins a tab's result with the search
 * text that all tabs share.
 */
import type { AlertList, WrittenContentTab } from '@/features/alerts/types';
import type { RootWith } from '@/store/slices';

import type { KeyType } from './keyTypes';
import type { ResultSets } from './slice';
import type { SearchItems, SearchResultState } from './types';

export type SearchRoot = RootWith<'search'>;

export const getSearchText = ({ search }: SearchRoot) => search.searchText;
export const getRecentItems = ({ search }: SearchRoot) => search.recentSearchTerms;
export const getSearchHeader = ({ search }: SearchRoot) => search.showSearchHeader;
export const getSelectedTab = ({ search }: SearchRoot) => search.selectedTab;
export const getWrittenContentTabs = ({ search }: SearchRoot) => search.writtenContent;
export const getEnhancedSearchState = ({ search }: SearchRoot) => search.enhancedSearchSwitchState;
export const getwrittenContentState = ({ search }: SearchRoot) => search.writtenContentState;

/** The user has switched the enhanced search on, and the selected tab supports it. */
export const isOpenSearch = (state: SearchRoot) =>
  getEnhancedSearchState(state) && getwrittenContentState(state);

/**
 * The first call fixes the tab and with it the type of its rows; the second reads the state. The
 * stored set is handed out as it is, so its identity changes only when the slice replaces it.
 */
export const getSearchResultByKey =
  <Key extends KeyType>(key: Key) =>
  ({ search }: { search: ResultSets }): SearchResultState<SearchItems[Key]> =>
    search[key].searchResult;

/** The hits of a tab as their bell has them. The text of the search is the alert's keyword. */
export const getAlertList =
  (key: WrittenContentTab) =>
  (state: SearchRoot): AlertList => {
    // A keyword among the filters wins over the search field: with the keyword 'gas' and the text
    // 'oil' the alert gets 'gas', with an empty keyword it gets 'oil'.
    const { facets, areFacetsComing, facetFilters, filters, searchText } =
      getSearchResultByKey(key)(state);
    return {
      from: 'writtenContent',
      routeName: key,
      initialFacets: facets,
      areFacetsComing,
      facetFilters,
      filters: { keyword: filters.keyword || searchText },
    };
  };

export const getSearchResultDataByKey =
  <Key extends KeyType>(key: Key) =>
  (state: SearchRoot) =>
    getSearchResultByKey(key)(state).data;

// Of the price search.

export const getAutoCompleteItems = ({ search }: SearchRoot) => search.symbols.autoCompleteData;
export const getAutoCompleteLoading = ({ search }: SearchRoot) =>
  search.symbols.autoCompleteLoading;
export const getAutoCompleteError = ({ search }: SearchRoot) => search.symbols.autoCompleteError;
