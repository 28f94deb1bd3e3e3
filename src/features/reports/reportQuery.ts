import { AppConstants } from '@/constants/appConstants';
import { ContentType } from '@/constants/contentEnums';
import type { Facet, FacetFilters, SearchFilters } from '@/constants/filters';
import { getPeriod } from '@/records/articles/filters';
import type { NewsFilters } from '@/records/articles/types';
import { type FacetsRequest, getOffered } from '@/records/facets/facetsQuery';
import { getChoice } from '@/records/facets/newsFacets';
import { reportsSortBy } from '@/records/facets/searchFacets';
import {
  appendReportsForProfile,
  fileTypeMapping,
  getReportsContentType,
  isShowFavorite,
  marketReportsFacets as names,
  PROFILE_REPORT_TYPE,
  PROFILES_REPORT_TYPE,
  renameFacets,
  staticFileTypesInReports,
} from '@/records/reports/facets';
import { isProfilesDataType } from '@/records/reports/reportHelpers';
import { closeQuote } from '@/utils/queryWords';
import { toWords } from '@/utils/straightenQuotes';

import type { FacetsRefresh, ListPlace } from './types';

/** The properties that differ between the kinds of report lists. */
export type ListKind = Omit<ListPlace, 'reportType'> & {
  searchText?: string;
  isAnalyticsReports?: boolean;
  isTemplateReports?: boolean;
  isArchiveReports?: boolean;
  isFromSearchPage?: boolean;
};

const ANY_TEXT = '*';
/** The service treats it as a phrase that every report contains. */
export const EMPTY_PHRASE = '""';
/** No publication has this name. */
const NO_PUBLICATION = '-';

const profileFacets = ['commodity', 'geography', 'publication'];
const allFacets = ['commodity', 'geography', 'sector', 'publication', 'frequency', 'subjectArea'];
const sectorFacets = getOffered(allFacets, true);

const profileTypeFacet: Facet = {
  Name: names.reportType,
  Values: PROFILE_REPORT_TYPE.map(({ Name }) => ({ Value: Name, Child: [] })),
};

export const isProfilesList = ({ dataType, reportType }: ListPlace) =>
  isProfilesDataType(dataType) || reportType === PROFILES_REPORT_TYPE;

export function getQuery({ searchText = ANY_TEXT, isArchiveReports }: ListKind, keyword?: string) {
  const text = keyword
    ? `${closeQuote(toWords(keyword))} ${searchText === ANY_TEXT ? '' : searchText}`.trim()
    : searchText;
  return isArchiveReports || !text || text === ANY_TEXT ? EMPTY_PHRASE : encodeURI(text);
}

/** The publications for "Saved Reports Only": the saved ones, limited to the chosen ones. */
export function getFavoritePublications(saved: readonly string[], chosen?: readonly string[]) {
  const found = chosen?.length ? chosen.filter((name) => saved.includes(name)) : saved;
  const known = found.filter(Boolean);
  return known.length > 0 ? known : [NO_PUBLICATION];
}

function getSector(kind: ListKind, asked: ListPlace, chosen: readonly string[] | undefined) {
  const [own, given] = [kind, asked].map(({ serviceLine }) =>
    serviceLine ? [serviceLine] : undefined,
  );
  if (kind.isAnalyticsReports) return own ?? chosen ?? given ?? [];
  return (kind.isTemplateReports ? given : (chosen ?? own)) ?? [];
}

type SearchInputs = {
  filters: SearchFilters;
  facetFilters: FacetFilters;
  profilesEnabled: boolean;
  favoritePublications: readonly string[];
  archiveName: string;
};

/** The filters for the search of a list. */
export function getSearchFilters(
  kind: ListKind,
  asked: ListPlace,
  { filters, facetFilters, profilesEnabled, favoritePublications, archiveName }: SearchInputs,
): NewsFilters {
  const choose = (name: string) => {
    const chosen = getChoice(facetFilters, name);
    return chosen?.length ? chosen : undefined;
  };

  const getContentType = () => {
    const { reportType } = asked;
    if (reportType && reportType !== PROFILES_REPORT_TYPE) return [reportType];
    const chosen = choose(names.reportType);
    return chosen
      ? appendReportsForProfile(chosen)
      : getReportsContentType(filters, kind.mainRoute, kind.dataType, reportType, profilesEnabled);
  };

  const getPublication = () => {
    if (kind.isArchiveReports) return [archiveName];
    return isShowFavorite(filters.custom) ? favoritePublications : choose(names.publication);
  };

  const [fileType] = choose(names.fileType) ?? [];
  return {
    period: filters.filterType?.length ? AppConstants.DEFAULT_NEWS_PERIOD : getPeriod(filters),
    contentType: getContentType(),
    subject: choose(names.subjectArea) ?? [],
    region: choose(names.geography) ?? [],
    commodity: choose(names.commodity) ?? [],
    frequency: choose(names.frequency) ?? [],
    sector: getSector(kind, asked, choose(names.sector)),
    publication: getPublication() ?? [],
    mimeType: fileType ? fileTypeMapping(fileType === 'XLSX' ? fileType : 'PDF') : '',
  };
}

/** The request for the facets of a list that is opened. */
export function getFacetsRequest(kind: ListKind, asked: ListPlace): FacetsRequest {
  const { searchText = ANY_TEXT } = kind;
  const ofSector = { searchText, sector: asked.serviceLine || kind.serviceLine };
  const profiles = { contentType: ContentType.Profile, facets: profileFacets };
  return {
    getHierarchy: true,
    docType: ContentType.Package,
    contentType: asked.reportType,
    searchText: searchText || 'contentGroup: "Binary Package"',
    facets: getOffered(allFacets, Boolean(kind.isAnalyticsReports && kind.serviceLine)),
    ...(kind.isTemplateReports && { ...ofSector, facets: sectorFacets }),
    ...(kind.isFromAnalyticsResearch && {
      ...ofSector,
      facets: sectorFacets,
      contentType: ContentType.ResearchReports,
    }),
    ...(isProfilesDataType(kind.dataType) && { ...ofSector, ...profiles }),
    ...(asked.reportType === PROFILES_REPORT_TYPE && profiles),
  };
}

/** The request for the facets of another period. */
export function getFacetsRefreshRequest(kind: ListKind, asked: FacetsRefresh): FacetsRequest {
  const { searchText = ANY_TEXT, isTemplateReports } = kind;
  const period = getPeriod(asked);
  const ofSector = { sector: asked.serviceLine, facets: sectorFacets };
  return {
    getHierarchy: true,
    docType: ContentType.Package,
    contentType: asked.reportType || ContentType.Package,
    searchText,
    facets: getOffered(allFacets, Boolean(kind.isAnalyticsReports && asked.serviceLine)),
    period,
    ...(isTemplateReports && ofSector),
    ...(asked.isFromAnalyticsResearch && {
      ...ofSector,
      period: undefined,
      contentType: ContentType.ResearchReports,
    }),
    ...(isProfilesList(asked) && {
      period,
      facets: profileFacets,
      contentType: ContentType.Profile,
    }),
    ...(isProfilesDataType(asked.dataType) && { sector: asked.serviceLine }),
  };
}

/** The facets that a filter sheet offers: those of the service, then the app's own. */
export const completeFacets = (
  facets: readonly Facet[],
  { isProfiles, isOpenSearch }: { isProfiles: boolean; isOpenSearch: boolean },
): Facet[] => [
  ...renameFacets(facets),
  ...(isProfiles ? [profileTypeFacet] : []),
  ...(isOpenSearch ? [reportsSortBy] : []),
  ...(isProfiles ? [] : [staticFileTypesInReports]),
];
