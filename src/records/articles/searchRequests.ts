import { AppConstants } from '@/constants/appConstants';
import { ContentType, contentTypes } from '@/constants/contentEnums';
import type { FacetFilters } from '@/constants/filters';
import { LeftMenuItem } from '@/constants/LeftMenuItem';
import { ANALYTICS_AND_RESEARCH } from '@/hub/names';
import { facetFilterNames, getChoice } from '@/records/facets/newsFacets';
import { getLanguageParams } from '@/store/user/getLanguageParams';
import { getCurrentPreferences } from '@/store/user/getPreferences';
import {
  getDefaultToAndFromDates,
  getFromDateToDate,
  getFromDateToDateEmptyFormat,
} from '@/utils/dateRanges';
import { dayjs } from '@/utils/dayjs';
import { DAY } from '@/utils/durations';
import { toQueryPart } from '@/utils/queryWords';

import { getPeriod } from './filters';
import type { NewsFilters, NewsSearchRequest } from './types';

const PAGE_SIZE = 20;
const INFOGRAPHICS_PAGE_SIZE = 50;
const SUBJECT = 'Subject';
const FEATURED_STORY = 2;

/** Matches any report: two double quotes, each behind a backslash. */
const anyItem = String.raw`\"\"`;

/** What the workspace's filters call the content that has no type of its own. */
export const DEFAULT_WRITTEN_CONTENT_TYPE = {
  Name: 'Other',
  Value: ContentType.WrittenContentOther,
} as const;

type SearchOptions = {
  page?: number;
  pageSize?: number;
  filters: NewsFilters;
  query?: string;
  subjectType?: string | null;
  /** With "publication", all files of a report are one result. */
  groupBy?: NewsSearchRequest['groupBy'];
};

const orDefault = (types: readonly string[] | undefined, defaults = contentTypes) =>
  types?.length ? types : defaults;

const flatten = (sector: NewsFilters['sector']): string[] | undefined => sector?.flat();

/** The keyword and the caller's own clause, parted by a blank even when both are empty. */
export const joinQuery = ({ keyword = '' }: NewsFilters, query = '') =>
  `${encodeURI(query.trim() ? toQueryPart(keyword) : keyword)} ${encodeURI(query)}`;

export function getTopNewsRequest({ page, filters }: SearchOptions): NewsSearchRequest {
  const [fromDate, toDate] = getFromDateToDate(getPeriod(filters), getCurrentPreferences());
  return {
    page,
    pageSize: PAGE_SIZE,
    subjectType: SUBJECT,
    fromDate,
    toDate,
    subject: [],
    contentType: [ContentType.TopNews, ContentType.Flash],
    geography: filters.region,
    commodity: filters.commodity,
    sector: flatten(filters.sector) ?? [],
    query: '',
    ...getLanguageParams(),
  };
}

export function getAllNewsRequest({
  page,
  pageSize = PAGE_SIZE,
  filters,
  query,
  subjectType = SUBJECT,
  groupBy,
}: SearchOptions): NewsSearchRequest {
  const [fromDate, toDate] = getFromDateToDateEmptyFormat(
    getPeriod(filters),
    getCurrentPreferences(),
  );
  return {
    page,
    pageSize,
    subjectType,
    fromDate,
    toDate,
    subject: filters.subject,
    contentType: orDefault(filters.contentType),
    geography: filters.region,
    commodity: filters.commodity,
    sector: flatten(filters.sector) ?? [],
    publication: filters.publication,
    query: joinQuery(filters, query),
    groupBy,
    ...getLanguageParams(),
  };
}

/** Spotlights and briefings. */
export function getSpotlightsRequest({
  page,
  pageSize = PAGE_SIZE,
  filters,
  query,
  subjectType = SUBJECT,
  fromDate,
  toDate,
}: SearchOptions & { fromDate?: string; toDate?: string }): NewsSearchRequest {
  const { keyword = '' } = filters;
  return {
    page,
    pageSize,
    subjectType,
    fromDate,
    toDate,
    contentType: orDefault(filters.contentType, [ContentType.Spotlight]),
    geography: filters.region ?? [],
    commodity: filters.commodity,
    sector: flatten(filters.sector) ?? [],
    publication: filters.publication,
    query: query ? joinQuery(filters, query) : encodeURI(keyword),
    ...getLanguageParams(),
    subject: filters.subject,
    frequency: filters.frequency,
  };
}

type WrittenContentOptions = Omit<SearchOptions, 'filters' | 'subjectType'> & {
  filters: { publication?: readonly string[] } & FacetFilters;
  fromDate?: string;
  toDate?: string;
  defaultContentTypeData?: readonly string[];
};

function getWrittenContentTypes(
  chosen: readonly string[] | undefined,
  defaults: readonly string[] = [],
) {
  const { Name, Value } = DEFAULT_WRITTEN_CONTENT_TYPE;
  const types = [...orDefault(chosen, defaults)];
  const named =
    chosen?.length && types.includes(Name)
      ? [...types.filter((type) => !type.includes(Name)), Value]
      : types;
  const events = named.indexOf(LeftMenuItem.CLIENT_EVENTS);
  return named.map((type, index) => (index === events ? ContentType.Webinar : type));
}

export function getWrittenContentRequest({
  page,
  pageSize = PAGE_SIZE,
  filters,
  query,
  fromDate,
  toDate,
  defaultContentTypeData,
}: WrittenContentOptions): NewsSearchRequest {
  return {
    page,
    pageSize,
    fromDate,
    toDate,
    subject: getChoice(filters, facetFilterNames.subject) ?? [],
    contentType: getWrittenContentTypes(
      getChoice(filters, facetFilterNames.contentType),
      defaultContentTypeData,
    ),
    geography: getChoice(filters, facetFilterNames.geography) ?? [],
    commodity: getChoice(filters, facetFilterNames.commodity) ?? [],
    sector: getChoice(filters, facetFilterNames.sector) ?? [],
    subjectType: SUBJECT,
    publication: filters.publication,
    query,
    ...getLanguageParams(),
  };
}

type InfographicsFilters = NewsFilters & {
  geography?: readonly string[];
  richMediaImageTitle?: readonly string[];
};

export function getNewsInfographicsRequest({
  page,
  filters,
}: {
  page?: number;
  filters: InfographicsFilters;
}): NewsSearchRequest {
  const [fromDate, toDate] = getFromDateToDate(getPeriod(filters), getCurrentPreferences());
  return {
    page,
    pageSize: INFOGRAPHICS_PAGE_SIZE,
    subjectType: '',
    fromDate,
    toDate,
    subject: [],
    sector: flatten(filters.sector),
    contentType: [ContentType.Infographic],
    geography: filters.geography,
    commodity: filters.commodity,
    richMediaImageTitle: filters.richMediaImageTitle,
    query: filters.keyword,
  };
}

/** The preview of a news alert: yesterday's and today's, since a day that has just begun is empty. */
export function getAlertNewsRequest({
  page = 1,
  pageSize = PAGE_SIZE,
  filters,
  query,
  subjectType = SUBJECT,
}: SearchOptions): NewsSearchRequest {
  const [fromDate, toDate] =
    typeof filters.period === 'object'
      ? filters.period
      : getDefaultToAndFromDates([Date.now() - DAY, undefined], getCurrentPreferences());
  return {
    page,
    pageSize,
    subjectType,
    fromDate,
    toDate,
    subject: filters.subject,
    contentType: filters.contentType ?? contentTypes,
    geography: filters.region,
    commodity: filters.commodity,
    sector: flatten(filters.sector),
    query: filters.keyword ? filters.keyword.trim() : query,
    ...getLanguageParams(),
  };
}

type ReportLookUp = Omit<SearchOptions, 'filters'> & {
  filters: Omit<NewsFilters, 'period'> & { period: string };
};

/** Finds an edition of a report by its name; the period is the date of the edition. */
export function getSearchReportsRequest({
  page,
  pageSize = PAGE_SIZE,
  filters: { period, ...filters },
  query,
  subjectType = SUBJECT,
  groupBy,
}: ReportLookUp): NewsSearchRequest {
  return {
    page,
    pageSize,
    subjectType,
    fromDate: dayjs(period).subtract(2, 'day').format(AppConstants.CALENDAR_DATE_FORMAT),
    subject: filters.subject,
    contentType: orDefault(filters.contentType),
    geography: filters.region,
    commodity: filters.commodity,
    sector: flatten(filters.sector) ?? [],
    publication: filters.publication,
    query: joinQuery(filters, query),
    groupBy,
  };
}

type ReportsOptions = SearchOptions & {
  isArchive?: boolean;
  isFromAnalyticsResearch?: boolean;
  dataType?: string;
  openSearch?: boolean;
  openSearchSort?: string;
};

export function getReportsRequest({
  page,
  pageSize = PAGE_SIZE,
  filters,
  query,
  subjectType = SUBJECT,
  isArchive = false,
  isFromAnalyticsResearch = false,
  dataType = '',
  openSearch,
  openSearchSort,
}: ReportsOptions): NewsSearchRequest {
  const [fromDate, toDate] = getFromDateToDate(getPeriod(filters), getCurrentPreferences());
  const isFeatured =
    isFromAnalyticsResearch && dataType.split('_')[0] === ANALYTICS_AND_RESEARCH.Featured;

  return {
    page,
    pageSize,
    subjectType: subjectType || undefined,
    fromDate,
    toDate,
    subject: filters.subject?.length ? filters.subject : undefined,
    contentType: orDefault(filters.contentType),
    geography: filters.region,
    commodity: filters.commodity,
    // One entry may hold several sectors, parted by commas.
    sector: flatten(filters.sector)?.flatMap((sector) => sector.split(',')) ?? [],
    publication: filters.publication,
    query: query === '""' ? anyItem : query,
    frequency: filters.frequency,
    mimeType: filters.mimeType,
    importantStory: isFeatured ? FEATURED_STORY : undefined,
    ...(isArchive
      ? { isArchived: true }
      : {
          groupBy: 'publication',
          isArchived: false,
          opensearch: openSearch,
          opensearchsort: openSearchSort,
        }),
  };
}

export function getSearchTemplateRequest({
  page,
  pageSize,
  filters,
  query = '',
}: Omit<SearchOptions, 'subjectType'>): NewsSearchRequest {
  const [fromDate, toDate] = getFromDateToDate(getPeriod(filters), getCurrentPreferences());
  return {
    page,
    pageSize: pageSize || PAGE_SIZE,
    subjectType: '',
    fromDate,
    toDate,
    subject: filters.subject,
    contentType: filters.contentType,
    geography: filters.region,
    commodity: filters.commodity,
    sector: flatten(filters.sector),
    query: query.trim(),
    ...getLanguageParams(),
  };
}

export type UpstreamDocumentsOptions = {
  page?: number;
  pageSize?: number;
  filters: Pick<NewsFilters, 'period' | 'region' | 'commodity'> & {
    documentType?: readonly string[];
    subDocumentType?: readonly string[];
    wellIdentifier?: readonly string[];
    query?: string;
  };
};

export function getUpstreamDocumentsRequest({ page, pageSize, filters }: UpstreamDocumentsOptions) {
  const [fromDate, toDate] = getFromDateToDateEmptyFormat(
    getPeriod(filters),
    getCurrentPreferences(),
  );
  return {
    page,
    pageSize: pageSize || PAGE_SIZE,
    fromDate,
    toDate,
    subject: [],
    geography: filters.region,
    commodity: filters.commodity,
    documentType: filters.documentType,
    subDocumentType: filters.subDocumentType,
    wellIdentifier: filters.wellIdentifier,
    query: filters.query || '',
  };
}
