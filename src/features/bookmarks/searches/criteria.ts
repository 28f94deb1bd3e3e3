import { ContentType } from '@/constants/contentEnums';
import { type DatePeriod, FilterTypes } from '@/constants/datePeriod';
import type { FacetFilters, SearchFilters } from '@/constants/filters';
import { initNewsContentType } from '@/records/facets/defaultContentTypes';
import { facetFilterNames } from '@/records/facets/newsFacets';
import { FACET_FILTERS_SEARCH_MAP, newsSortBy } from '@/records/facets/searchFacets';
import { getOwn } from '@/utils/getOwn';
import { anything, boolean, lazy, list, record, required, type Shape, text } from '@/utils/shape';

import { BOOKAMRK_PAGE_NAME_MAP as pages } from './pages';

type CriterionValue = { Value?: unknown; checked?: boolean; Child: CriterionValue[] };
type Criterion = { Key: string; Values: CriterionValue[] };

const valueShape: Shape<CriterionValue> = record<CriterionValue>({
  Value: anything,
  checked: boolean,
  Child: list(lazy(() => valueShape)),
});
const criteriaShape = list(record<Criterion>({ Key: required(text), Values: list(valueShape) }));

const REPORT_TYPE = 'Report Type';
const treeKeys = ['geography', 'commodity'];
const filterKeys = [REPORT_TYPE, 'period', 'keyword', 'wellIdentifier'];

const mapFacetKeys = (values: CriterionValue[]): CriterionValue[] =>
  values.flatMap((value) => [value, ...mapFacetKeys(value.Child)]);

const getChecked = (values: CriterionValue[] = []) =>
  values.flatMap(({ Value, checked }) => (checked ? (text.read(Value) ?? []) : []));

/** For each page, the facet that is stored with an empty key. */
const keylessFacets: Record<string, string> = {
  [pages.Subscriber_Notes]: facetFilterNames.type,
  [pages.Infographics]: facetFilterNames.richMediaImageTitle,
};

const isSortOrder = ({ Values }: Criterion) =>
  Values.every(({ Value }) => newsSortBy.some(({ Name }) => Name === Value));

function getFacetName(page: string, criterion: Criterion) {
  const { Key } = criterion;
  // The sort order has no key either. It is not restored, as the enhanced search may be off.
  if (Key === '') return isSortOrder(criterion) ? undefined : getOwn(keylessFacets, page);
  return filterKeys.includes(Key) ? undefined : getOwn<string>(FACET_FILTERS_SEARCH_MAP, Key);
}

/**
 * A facet whose name the app does not know is left out, because it could not be shown or removed.
 */
function getFacetFilters(page: string, criteria: Criterion[]): FacetFilters {
  return Object.fromEntries(
    criteria.flatMap((criterion) => {
      const { Key, Values } = criterion;
      const name = getFacetName(page, criterion);
      const chosen = getChecked(treeKeys.includes(Key) ? mapFacetKeys(Values) : Values);
      // Without a choice, the news have their usual types, so that all types are a choice, too.
      const isAllTypes =
        name === facetFilterNames.contentType && page === pages.News_Insights && Values.length > 0;
      return name && (chosen.length > 0 || isAllTypes) ? [[name, chosen.sort()]] : [];
    }),
  );
}

function toPeriod(value: unknown): DatePeriod {
  if (value === FilterTypes.YTD || typeof value === 'number') return value;
  const [from, to] = Array.isArray(value) ? value : [];
  return [text.read(from) ?? '', text.read(to) ?? ''];
}

/** The content types of the pages that list articles. */
const contentTypes: Record<string, readonly string[]> = {
  '': initNewsContentType,
  [pages.News_Insights]: initNewsContentType,
  [pages.Spotlights]: [ContentType.Spotlight],
  [pages.Infographics]: [ContentType.Infographic],
  [pages.Market_Commentary]: [ContentType.MarketCommentary],
  [pages.Assessment_Rationale]: [ContentType.Rationale],
  [pages.Subscriber_Notes]: [ContentType.SubscriptionNotice],
  [pages.Briefings]: [],
};

export type SavedFilters = SearchFilters & {
  readonly sector?: readonly string[];
  readonly richMediaImageTitle?: readonly string[];
};

function getSearchFilter(page: string, criteria: Criterion[]): SavedFilters {
  const valuesOf = (key: string) => criteria.find(({ Key }) => Key === key)?.Values;
  const textOf = (key: string) => text.read(valuesOf(key)?.[0]?.Value) ?? '';
  const period = toPeriod(valuesOf('period')?.[0]?.Value);
  const news = { commodity: [], region: [], period, subject: [] };

  const contentType = getOwn(contentTypes, page);
  if (contentType) {
    const filters = { ...news, contentType, keyword: textOf('keyword') };
    return page === pages.Infographics ? { ...filters, richMediaImageTitle: [] } : filters;
  }
  switch (page) {
    case pages.ClientEvents:
      return { ...news, contentType: [ContentType.Webinar], sector: [] };
    case pages.All_Reports:
      return { custom: [false], period, filterType: getChecked(valuesOf(REPORT_TYPE)) };
    case pages.MarketReports:
    case pages.ResearchReports:
      return { custom: [false], period, filterType: [] };
    case pages.Profiles:
      return { period };
    case pages.UpstreamDocuments:
      return { custom: { wellIdentifier: textOf('wellIdentifier') }, period };
    default:
      return {};
  }
}

/** The filters for the stored criteria of a search. */
export function readCriteria(page: string, stored: unknown[]) {
  const criteria = criteriaShape.read(stored) ?? [];
  return {
    facetFilters: getFacetFilters(page, criteria),
    filters: getSearchFilter(page, criteria),
  };
}
