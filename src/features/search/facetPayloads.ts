import type { Facet, FacetFilters, FacetValue, SearchFilters } from '@/constants/filters';
import { analyticsSearchNames } from '@/features/analytics/constants';
import { getWellIdentifier } from '@/features/upstreamDocuments/slice';
import { DEFFAULT_CHINA_NEWS_CONTENT_TYPE } from '@/records/facets/defaultContentTypes';
import { getChoice } from '@/records/facets/newsFacets';
import {
  FACET_FILTERS_SEARCH_MAP as names,
  getFacetKeyByValue,
  getFacetName,
} from '@/records/facets/searchFacets';
import type { AnalyticsQueryFacet, QueryFacet } from '@/records/search/types';
import { formatPattern } from '@/utils/formatPattern';
import { getPickedDay } from '@/utils/readDate';
import { isRecord } from '@/utils/shape';

import { KeyType } from './keyTypes';

export type CriterionValue = {
  /** From and to, in the criterion of the period. */
  Value: string | string[];
  Count?: number;
  checked: boolean;
  Child?: CriterionValue[];
};

export type SavedSearchCriterion = { Key: string; Values: CriterionValue[] };

const listValues = ({ Values }: Facet) => Values.map(({ Value }) => Value);

/** Once anything is chosen, a facet without chosen values is sent with all its values. */
export function constructApiFacetFilter(
  facetFilters: FacetFilters = {},
  facets: readonly Facet[] = [],
): QueryFacet[] {
  const hasChoice = Object.keys(facetFilters).length > 0;
  return facets.map((facet) => {
    const { Name = '' } = facet;
    const values = listValues(facet);
    const selected = new Set(hasChoice ? (getChoice(facetFilters, Name) ?? values) : []);
    return {
      field: getFacetName(Name),
      value: values.map((value) => ({ Name: value, Selected: selected.has(value) })),
    };
  });
}

export function constructAnalyticsApiFacetFilter(
  facetFilters: FacetFilters,
  facets: readonly Facet[],
): AnalyticsQueryFacet[] {
  if (Object.keys(facetFilters).length === 0) return [];
  return facets.map((facet) => {
    const { Name = '' } = facet;
    return {
      key: Name === names.DataType ? analyticsSearchNames.Provider : Name,
      values: getChoice(facetFilters, Name) ?? listValues(facet),
    };
  });
}

export function getChildFilterValuesForSearchFacetFilters(
  selected: readonly string[],
  { Value, Count, Child = [] }: FacetValue,
): CriterionValue | undefined {
  if (!Value) return undefined;
  return { Count, Value, checked: selected.includes(Value), Child: toTree(selected, Child) };
}

const toTree = (selected: readonly string[], values: readonly FacetValue[]) =>
  values.flatMap((value) => getChildFilterValuesForSearchFacetFilters(selected, value) ?? []);

function toCriterion(facetFilters: FacetFilters, { Name = '', Values }: Facet) {
  const selected = getChoice(facetFilters, Name) ?? [];
  const Key =
    Name === names.DataType ? analyticsSearchNames.Provider : (getFacetKeyByValue(Name) ?? '');
  if (Name === names.geography || Name === names.commodity) {
    return { Key, Values: selected.length > 0 ? toTree(selected, Values) : [] };
  }
  return {
    Key,
    Values: Values.map(({ Count, Value }) => ({ Count, Value, checked: selected.includes(Value) })),
  };
}

/** A search as it is saved. */
export function constructSavedSearchApiFacetFilter(
  facetFilters: FacetFilters,
  facets: readonly Facet[] | undefined,
  filters: SearchFilters | undefined = {},
  keyType: KeyType,
): SavedSearchCriterion[] {
  if (!facets?.length) return [];
  const { period, keyword } = filters;
  const hasPeriod = typeof period === 'object' && keyType !== KeyType.UpstreamDocuments;
  const singles = {
    [names.period]: hasPeriod && [period[0] ?? '', period[1] ?? ''],
    [names.keyword]: keyword,
    [names.wellIdentifier]: getWellIdentifier(filters.custom),
  };
  return [
    ...facets.map((facet) => toCriterion(facetFilters, facet)),
    ...Object.entries(singles).flatMap(([Key, Value]) =>
      Value ? [{ Key, Values: [{ Value, checked: true, Count: 0 }] }] : [],
    ),
  ];
}

const toDay = (date: unknown) =>
  typeof date === 'string' && date ? formatPattern(getPickedDay(date), 'YYYY-MM-DD', 0) : '';

/**
 * Filters in a form for comparison: the same search is always deeply equal, however it was created
 * or stored. Lists are sorted, a record becomes the list of its values, and filters without effect
 * are left out.
 */
export function deepSortFilters(
  filters: SearchFilters | FacetFilters,
  withChinaDefaults = false,
): Record<string, unknown[]> {
  const entries = Object.entries(filters).flatMap(([name, entry]: [string, unknown]) => {
    const values: unknown[] = isRecord(entry) ? Object.values(entry) : [entry].flat();
    if (!values.some(Boolean)) return [];
    if (name === names.period && Array.isArray(entry)) return [[name, values.map(toDay)]];
    const isMerged = withChinaDefaults && (name === 'contentType' || name === names.contentType);
    const all = isMerged ? new Set([...DEFFAULT_CHINA_NEWS_CONTENT_TYPE, ...values]) : values;
    return [[name, [...all].sort()]];
  });
  return Object.fromEntries(entries);
}
