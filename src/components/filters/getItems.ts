import type { Facet, FilterName } from '@/constants/filters';
import { COMMON_FILTERS } from '@/hub/names';
import { t } from '@/i18n/t';

/** The filters with one value of their own. */
export type ValueScreen = (typeof COMMON_FILTERS)[
  | 'Commodity'
  | 'Geography'
  | 'ContentType'
  | 'FilterType'
  | 'Subject'
  | 'Period'
  | 'Keyword'
  | 'Custom'];

/** One row of the main list. That of a facet carries the facet. */
export type FilterListItem = {
  /** The title, and the name of the opened screen in navigation events. */
  Name: string;
} & (
  | { FilterName: FilterName; ScreenName: ValueScreen }
  | ({ FilterName: 'facets'; ScreenName: string } & Omit<Facet, 'Name'>)
);

const createBaseItems = (): FilterListItem[] => [
  {
    Name: t('news.filter.commodity.title'),
    FilterName: 'commodity',
    ScreenName: COMMON_FILTERS.Commodity,
  },
  {
    Name: t('news.filter.geography.title'),
    FilterName: 'region',
    ScreenName: COMMON_FILTERS.Geography,
  },
  {
    Name: t('news.filter.contentType.title'),
    FilterName: 'contentType',
    ScreenName: COMMON_FILTERS.ContentType,
  },
  { Name: 'Report Type', FilterName: 'filterType', ScreenName: COMMON_FILTERS.FilterType },
  {
    Name: t('news.filter.subject.title'),
    FilterName: 'subject',
    ScreenName: COMMON_FILTERS.Subject,
  },
  { Name: t('news.filter.period.title'), FilterName: 'period', ScreenName: COMMON_FILTERS.Period },
  {
    Name: t('news.filter.keyword.title'),
    FilterName: 'keyword',
    ScreenName: COMMON_FILTERS.Keyword,
  },
  { Name: '', FilterName: 'custom', ScreenName: COMMON_FILTERS.Custom },
];

type ItemsOptions = {
  /** Names of the wanted screens; all of them, and no facets, when there are none. */
  filters?: readonly string[];
  /** A list may have a gap for a facet that its service has not sent. */
  facets?: readonly (Facet | undefined)[];
  /** Names of screens and facets that come first. */
  orderBy?: readonly string[];
};

/** The rows of the main list, in their order: the facets, then the other filters. */
export function getItems({ filters = [], facets = [], orderBy = [] }: ItemsOptions) {
  const baseItems = createBaseItems();
  if (filters.length === 0) return baseItems;

  const facetItems = facets.flatMap((facet): FilterListItem[] =>
    // A facet without a name could neither be told apart nor be kept.
    facet?.Name
      ? [{ ...facet, Name: facet.Name, FilterName: 'facets', ScreenName: facet.Name }]
      : [],
  );
  const isScreen = (name: string) => (item: FilterListItem) => item.ScreenName === name;
  const items = [
    ...facetItems,
    ...[...new Set(filters)].flatMap((name) => baseItems.find(isScreen(name)) ?? []),
  ];

  const first = new Set(orderBy.flatMap((name) => items.find(isScreen(name)) ?? []));
  return [...first, ...items.filter((item) => !first.has(item))];
}
