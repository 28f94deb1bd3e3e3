import type { DatePair } from '@/constants/datePeriod';
import { narrowsFacet, toOptions } from '@/features/workspace/filters/facets';
import { splitKeyPages } from '@/features/workspace/filters/keyPages';
import {
  getChosenPeriod,
  getCustomRange,
  toCustomPeriod,
} from '@/features/workspace/filters/periodValues';
import { readFirstLabel, readOptionValues } from '@/features/workspace/filters/savedValues';
import type {
  CombinedFilters,
  FacetSelection,
  FilterOption,
  PeriodValue,
  WidgetFacet,
  WidgetFacetValue,
} from '@/features/workspace/filters/types';
import { getDefaultTimePeriod, PeriodFilter } from '@/features/workspace/periods';
import type { WidgetData } from '@/features/workspace/types';
import { DEFAULT_WRITTEN_CONTENT_TYPE as OTHER } from '@/records/articles/searchRequests';
import { facetFilterNames, hasFacetChoice } from '@/records/facets/newsFacets';
import type { DatePreferences } from '@/utils/dates';
import { isRecord, text } from '@/utils/shape';

/** The filter sheet's name for the facet that a search calls "Topics". */
export const SUBJECT = 'Subject';

/** The facets of the filter sheet by the key under which a widget saves them. */
const savedFacets = {
  commodity: facetFilterNames.commodity,
  region: facetFilterNames.geography,
  keySector: facetFilterNames.sector,
  subject: SUBJECT,
  contentType: facetFilterNames.contentType,
};

const ALL_CONTENT_TYPES = 'select_all';

type SavedOption = FilterOption & { options?: SavedOption[] };
type SavedEntry = { label: string; value: string | SavedOption[] };

const toOptionTree = (values: readonly WidgetFacetValue[]): SavedOption[] =>
  values.map(({ Name, Child }) => ({
    label: Name,
    value: Name,
    ...(Child?.length ? { options: toOptionTree(Child) } : {}),
  }));

export const toContentType = (name: string) => (name === OTHER.Name ? OTHER.Value : name);

const findFacet = (facets: readonly WidgetFacet[], name: string) =>
  facets.find(({ Name }) => Name === name);

/** The label of a choice is the name of its facet; if all values are chosen, its key. */
function saveFacet(key: string, name: string, chosen: readonly string[], facet?: WidgetFacet) {
  const label = chosen.length > 0 ? name : key;
  if (name !== savedFacets.contentType) {
    if (chosen.length > 0) return { label, value: toOptions(chosen) };
    return facet && { label, value: toOptionTree(facet.Values) };
  }
  const isAll = facet ? !narrowsFacet(chosen, facet) : chosen.length === 0;
  const types = chosen.map((type) => ({ label: type, value: toContentType(type) }));
  return { label, value: isAll ? ALL_CONTENT_TYPES : types };
}

/** The `filters` that a widget saves for what its filter sheet has applied. */
export function getDefaultPayloadFilters(
  { facets, filters }: CombinedFilters,
  facetList: readonly WidgetFacet[],
): Record<string, SavedEntry> {
  const entries = Object.entries(savedFacets).flatMap(([key, name]) => {
    const entry = saveFacet(key, name, facets[name] ?? [], findFacet(facetList, name));
    return entry ? [[key, entry] as const] : [];
  });
  const period = getChosenPeriod(filters.period)?.label ?? PeriodFilter.ONE_WEEK;

  return {
    ...Object.fromEntries(entries),
    period: { label: 'Period', value: toOptions([period]) },
    serviceLinePageNumber: {
      label: 'Key Page',
      value: filters.serviceLinePageNumber?.join(',') ?? '',
    },
    search: { label: 'Search', value: filters.keyword ?? '' },
  };
}

/** The two dates that a widget saves beside its filters; they count for a custom period only. */
export function getCustomDateRange({ filters }: CombinedFilters, preferences: DatePreferences) {
  const [customStartDate = '', customEndDate = ''] =
    getCustomRange(filters.period) ??
    getCustomRange(getDefaultTimePeriod(preferences).slice(-1)) ??
    [];
  return { customStartDate, customEndDate };
}

const readEntry = (saved: unknown, key: string) =>
  isRecord(saved) && isRecord(saved[key]) ? saved[key] : {};

/** The choices that limit a facet. If the facet has not been loaded, the saved choice applies. */
export function sanitizeDefaultFilters(
  saved: unknown,
  facetList: readonly WidgetFacet[],
): FacetSelection {
  const choices = Object.entries(savedFacets).flatMap(([key, name]) => {
    const { label, value } = readEntry(saved, key);
    const chosen = readOptionValues(value)
      .filter(Boolean)
      .map((one) => (one === OTHER.Value ? OTHER.Name : one));
    const facet = findFacet(facetList, name);
    const narrows = label === name && (facet ? narrowsFacet(chosen, facet) : chosen.length > 0);
    return narrows ? [[name === SUBJECT ? facetFilterNames.subject : name, chosen] as const] : [];
  });
  return Object.fromEntries(choices);
}

/** The same choices under the names of the sheet's rows. */
export function toSheetSelection(facets: FacetSelection): FacetSelection {
  const { [facetFilterNames.subject]: topics, ...others } = facets;
  return topics ? { ...others, [SUBJECT]: topics } : others;
}

function restorePeriod(
  { filters, customStartDate, customEndDate }: WidgetData,
  preferences: DatePreferences,
): PeriodValue {
  const label = readFirstLabel(readEntry(filters, 'period').value);
  const range: DatePair = [text.read(customStartDate) ?? '', text.read(customEndDate) ?? ''];
  if (label === PeriodFilter.CUSTOM && range.every(Boolean)) return [toCustomPeriod(range)];
  return getDefaultTimePeriod(preferences).filter((period) => period.label === label);
}

/** The search for the saved filters of a tab. */
export const restoreFilters = (
  data: WidgetData,
  facetList: readonly WidgetFacet[],
  preferences: DatePreferences,
): CombinedFilters => ({
  facets: sanitizeDefaultFilters(data.filters, facetList),
  filters: {
    period: restorePeriod(data, preferences),
    serviceLinePageNumber: splitKeyPages(
      text.read(readEntry(data.filters, 'serviceLinePageNumber').value),
    ),
    keyword: text.read(readEntry(data.filters, 'search').value) ?? '',
  },
});

export const isFiltered = ({ facets, filters }: CombinedFilters) =>
  hasFacetChoice(facets) ||
  (getChosenPeriod(filters.period)?.label ?? PeriodFilter.ONE_WEEK) !== PeriodFilter.ONE_WEEK ||
  Boolean(filters.serviceLinePageNumber?.length || filters.keyword);
