import { dequal } from 'dequal';

import { LoadType } from '@/constants/contentEnums';
import type { Facet } from '@/constants/filters';
import { seachContentTypes, seachContentTypesChina } from '@/records/facets/defaultContentTypes';
import { facetFilterNames } from '@/records/facets/newsFacets';
import { failLoad, restartList, startLoad } from '@/store/createPagingReducerHandler';

import { initialFilters } from './initialFilters';
import { KeyType } from './keyTypes';
import type { AppliedFilters, SearchResultState } from './types';

// The steps of one result set; each gives a new record.

type ResultSet<Item = unknown> = SearchResultState<Item>;

export const getInitialSet = (key: KeyType): ResultSet<never> => ({
  ...restartList(),
  loadType: LoadType.Idle,
  searchText: '',
  totalResults: 0,
  facets: [],
  areFacetsComing: true,
  facetFilters: {},
  filters: initialFilters[key],
  ...(key === KeyType.News && { defaultContentType: {} }),
});

/** The rows and facets of one search text are not valid for another. */
export const forText = (set: ResultSet, key: KeyType, searchText: string): ResultSet =>
  set.searchText === searchText ? set : { ...getInitialSet(key), searchText };

type Search = Pick<ResultSet, 'searchText' | 'filters' | 'facetFilters'>;

/** Whether the rows are those of this search, or will be. */
export const isSearchOf = (set: ResultSet, { searchText, filters, facetFilters }: Search) =>
  dequal(
    [set.searchText, set.filters, set.facetFilters],
    [searchText, filters, { ...set.defaultContentType, ...facetFilters }],
  );

export const start = (set: ResultSet, loadType: LoadType): ResultSet => ({
  ...set,
  ...startLoad(set, loadType),
});

/** The rows and their number belong to the last filters, and must go even if these ones bring none. */
export const applyFilters = (set: ResultSet, key: KeyType, applied: AppliedFilters): ResultSet => ({
  ...set,
  ...restartList(),
  totalResults: 0,
  filters: applied.filters ?? initialFilters[key],
  facetFilters: applied.facets ?? {},
});

/** Until the user has chosen content types of the news, the usual ones count as chosen. */
export function chooseUsualTypes<Item>(
  set: ResultSet<Item>,
  facets: readonly Facet[],
  isChinaUser = false,
): ResultSet<Item> {
  const name = facetFilterNames.contentType;
  const offered = facets.find(({ Name }) => Name === name)?.Values;
  if (!offered) return set;
  const usual = isChinaUser ? seachContentTypesChina : seachContentTypes;
  const defaults = { [name]: usual.filter((type) => offered.some(({ Value }) => Value === type)) };
  return {
    ...set,
    defaultContentType: defaults,
    facetFilters: { ...defaults, ...set.facetFilters },
  };
}

export const fail = (set: ResultSet, error: unknown): ResultSet => ({
  ...set,
  ...failLoad(set, error),
});
