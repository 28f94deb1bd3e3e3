import { ContentType } from '@/constants/contentEnums';
import type { Facet, FacetFilters } from '@/constants/filters';
import type { UserFlags } from '@/store/user/userFlags';
import { getOwn } from '@/utils/getOwn';

/** What the facets of news-like searches are called; chosen values are kept under these names. */
export const facetFilterNames = {
  commodity: 'Commodity',
  geography: 'Geography',
  contentType: 'Content Type',
  sector: 'Key Sector',
  subject: 'Topics',
  richMediaImageTitle: 'Rich Media Image Title',
  type: 'Type',
  sortBy: 'SortBy',
  fileType: 'File Type',
} as const;

/** The same for subscriber notes. */
const subscriberNotesFacets = {
  commodity: 'Commodity',
  geography: 'Geography',
  contentType: 'Type',
  sector: 'Key Sector',
} as const;

export const clientEventsDefaultContentType: readonly string[] = [ContentType.Webinar];

export const spotlightDefaultContentType: readonly string[] = [
  ContentType.Spotlight,
  ContentType.AltView,
];

/** The briefings that a user may read. */
export const getBriefingTypes = (flags: UserFlags): string[] => [
  'Briefing',
  ...(flags.hasAnalyticsDatasetAccess && !flags.isVeskUser ? ['Analytics'] : []),
  ...(flags.hasRecurringAnalysisAccess && !flags.isVeskUser ? ['Recurring Analysis'] : []),
];

/** Content on which no alert can be set. */
export const IGNORED_CONTENT_TYPES: readonly string[] = [
  ContentType.Blog,
  ContentType.Tenders,
  ContentType.PromoVideo,
  ContentType.PromoPodCast,
];

/** Content without a tag of its own, as most articles are of that type. */
export const untaggedTypes: readonly string[] = [ContentType.News, ContentType.Insights];

/** Content shown as "AltView", whatever the service calls it. */
export const altViewTags: readonly string[] = ['Alt Analysis'];

type Named = { Name: string };
type NamedList = { data?: readonly Named[]; Name?: string; DisplayName?: string };

type FacetSources = {
  fetchedFacetsData?: readonly Facet[];
  subject?: NamedList;
  contentType?: NamedList;
  sortBy?: NamedList;
  isFromAnalyticsResearch?: boolean;
  from?: string;
};

const toFacet = (name: string, { data = [], DisplayName }: NamedList): Facet => ({
  Name: name,
  ...(DisplayName && { DisplayName }),
  Values: data.map(({ Name }) => ({ Value: Name, Count: 0 })),
});

/**
 * The facets that a filter sheet offers: those of the service, and the lists that come separately.
 */
export function getFacetsData(
  {
    fetchedFacetsData = [],
    subject,
    contentType,
    sortBy,
    isFromAnalyticsResearch,
    from,
  }: FacetSources,
  useSubscriberNotesNames = false,
): Facet[] {
  const names: Readonly<Record<string, string | undefined>> = useSubscriberNotesNames
    ? subscriberNotesFacets
    : facetFilterNames;
  const facets = fetchedFacetsData.map((facet): Facet => ({
    ...facet,
    Name: getOwn(names, facet.Name ?? ''),
  }));

  if (subject?.data) facets.push(toFacet(facetFilterNames.subject, subject));
  if (contentType?.data?.length) {
    const isOwnList = isFromAnalyticsResearch || from;
    facets.push(
      toFacet(isOwnList ? facetFilterNames.type : facetFilterNames.contentType, contentType),
    );
  }
  if (sortBy?.data) facets.push(toFacet(facetFilterNames.sortBy, sortBy));
  return facets;
}

/** What was chosen of a facet; nothing when it has no entry. */
export function getChoice(facetFilters: FacetFilters, name: string): readonly string[] | undefined {
  const chosen = getOwn(facetFilters, name);
  return typeof chosen === 'string' ? [chosen] : chosen;
}

const newerVersions = ['commodity', 'geography'] as const;

/** The service sends some facets in two versions: the values of the newer one are shown. */
export function sanitizeCommodityGeographyVersionData(facets: readonly Facet[]): Facet[] {
  const valuesOf = (name: string) => facets.find(({ Name }) => Name === name)?.Values;
  const isOutdated = (name = '') => newerVersions.some((version) => name === `${version}v1`);

  return facets
    .filter(({ Name }) => !isOutdated(Name))
    .map((facet) => {
      const isVersioned = newerVersions.some((name) => name === facet.Name);
      const newer = isVersioned && valuesOf(`${facet.Name}v1`);
      return newer ? { ...facet, Values: newer } : facet;
    });
}

/**
 * Whether all chosen content types are ignored ones. That includes an empty choice, but not a
 * missing one.
 */
export const checkOnlyContainsIgnoredContentTypes = (
  chosen: readonly string[] | undefined,
  ignored: readonly string[],
): boolean => chosen?.every((type) => ignored.includes(type)) ?? false;

/** Whether values of any facet are chosen. */
export const hasFacetChoice = (facetFilters: FacetFilters): boolean =>
  Object.values(facetFilters).some((values) => Boolean(values?.length));
