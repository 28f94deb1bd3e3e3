import { AppConstants } from '@/constants/appConstants';
import { ContentType } from '@/constants/contentEnums';
import type { Facet } from '@/constants/filters';

import { FilterType, type SearchTerm, type TopicPageFilters, type TopicPageName } from './types';

/** Either name may have hyphens: those of the service line are written so that the first one parts them. */
export const getId = ({ serviceline, commodity }: TopicPageName) =>
  `${serviceline.replaceAll('-', '%2D')}-${commodity}`;

export const getServiceLineById = (id: string) =>
  (id.split('-', 1)[0] ?? '').replaceAll('%2D', '-');

export const commonInitialFilterState: TopicPageFilters = {
  commodity: [],
  region: [],
  period: AppConstants.DEFAULT_NEWS_PERIOD,
  subject: [],
  contentType: [],
  sector: [],
  custom: { showFavorite: false },
  filterType: [],
};

export const SearchTermKey = { Commodity: 'Commodity', Region: 'Geography', Grid: 'Grid' } as const;

/** The value of a search term without effect. */
export const ALL = 'All';

export const unlessEmpty = <Entry>(list: readonly Entry[] | undefined) =>
  list?.length ? list : undefined;

/** The filters of a feed; those of the page where the user has chosen nothing. */
export const getCorrectFilters = (
  filters: TopicPageFilters,
  defaults: TopicPageFilters,
): TopicPageFilters => ({
  commodity: unlessEmpty(filters.commodity) ?? defaults.commodity,
  contentType: unlessEmpty(filters.contentType) ?? defaults.contentType,
  region: unlessEmpty(filters.region) ?? defaults.region,
  subject: filters.subject ?? [],
  sector: filters.sector ?? [],
  keyword: filters.keyword ?? '',
  period: filters.period ?? defaults.period,
  filterType: unlessEmpty(filters.filterType) ?? defaults.filterType,
});

/** In the form for the search: "LNG" is "Lng". */
export function getSearchTermValues(key: string, searchTerms: readonly SearchTerm[] = []) {
  const values = searchTerms.find(({ Key }) => Key === key)?.Values ?? [];
  if (values.length === 1 && values[0] === ALL) return [];
  return values.map((value) => value.charAt(0) + value.slice(1).toLowerCase());
}

export const getValuesFromFacets = (facets: readonly Facet[] | undefined, name: string) =>
  facets?.find(({ Name }) => Name === name)?.Values.map(({ Value }) => Value);

const defaultContentTypes: Record<FilterType, readonly string[]> = {
  [FilterType.Commentary]: [ContentType.MarketCommentary],
  [FilterType.News]: [
    ContentType.TopNews,
    ContentType.News,
    ContentType.Spotlight,
    ContentType.Analytics,
  ],
  [FilterType.SubscriberNotes]: [ContentType.SubscriptionNotice],
  [FilterType.Reports]: [],
};

export const contentTypeByType = (filterType?: FilterType) =>
  filterType ? defaultContentTypes[filterType] : [];

const FIRST_SYMBOLS = 3;

/** The symbols of a grid that are in its chart until the user chooses. */
export const getFirstSymbols = (rows: readonly { Symbol: string }[]) =>
  rows.slice(0, FIRST_SYMBOLS).map((row) => row.Symbol);

/** By description; rows without one come last. */
export const alphabeticalSort = <Row extends { Description?: string }>(rows: readonly Row[]) =>
  [...rows].sort(({ Description: one }, { Description: other }) => {
    if (one === other) return 0;
    if (one === undefined) return 1;
    return other === undefined || one < other ? -1 : 1;
  });
