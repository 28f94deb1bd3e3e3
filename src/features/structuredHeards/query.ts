import { DEFAULT_STRUCTURED_HEARDS_MAP as KEYS } from '@/features/workspace/constants';
import {
  constructStructuredHeardsDates,
  getMatchedRegions,
  getStructuredValues,
  type StructuredHeardsNamesKey,
} from '@/features/workspace/filters/structuredHeardsPayload';
import type { DatePreferences } from '@/utils/dates';
import { toWords } from '@/utils/straightenQuotes';

import type { FilterList } from './filterList';

export const PAGE_SIZE = 200;

/** The criteria of a filter, the same for the search and the subscription. */
export function getSubscribeKeys(filters: FilterList) {
  const read = (key: StructuredHeardsNamesKey) => [...(getStructuredValues(filters, key) ?? [])];
  return {
    geographies: getMatchedRegions(read(KEYS.geography)),
    commodities: read(KEYS.commodity),
    market: read(KEYS.Market).join(','),
    pageNumber: read(KEYS.pageNumber),
    serviceLine: read(KEYS.serviceLine),
    query: toWords(read(KEYS.keyWord).join('')),
  };
}

const createMarketFilterQuery = (field: string, values: readonly string[]) =>
  values.length > 0 && `${field} IN ("${values.join('","')}")`;

/** The query of a search, without its page. */
export function createQuery(filters: FilterList, preferences: DatePreferences) {
  const keys = getSubscribeKeys(filters);
  const { customStartDate, customEndDate } = constructStructuredHeardsDates(filters, preferences);
  const clauses = [
    `market:"${keys.market}"`,
    createMarketFilterQuery('geography', keys.geographies),
    createMarketFilterQuery('commodity', keys.commodities),
    createMarketFilterQuery('pageNumber', keys.pageNumber),
    createMarketFilterQuery('serviceLine', keys.serviceLine),
    customStartDate && `updatedDate>="${customStartDate}"`,
    customEndDate && `updatedDate<="${customEndDate}"`,
  ];
  const filter = `filter=${encodeURIComponent(clauses.filter(Boolean).join(' AND '))}`;
  return keys.query ? `${filter}&q=${encodeURIComponent(keys.query)}` : filter;
}
