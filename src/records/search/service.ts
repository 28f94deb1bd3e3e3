import type { AxiosRequestConfig, CancelToken } from 'axios';

import { configService } from '@/config/configService';
import { AppConstants } from '@/constants/appConstants';
import { contentTypes } from '@/constants/contentEnums';
import { getPeriod } from '@/records/articles/filters';
import { joinQuery } from '@/records/articles/searchRequests';
import { facetsShape, namesShape, newsPageShape } from '@/records/articles/shapes';
import type { NewsFilters, NewsSearchRequest } from '@/records/articles/types';
import { getQueryFacets } from '@/records/facets/searchFacets';
import { keepLivePrices } from '@/records/prices/keepLivePrices';
import { closePricesShape, symbolPageShape } from '@/records/prices/shapes';
import { calculationShape, resultsOf } from '@/records/series/shapes';
import { apiClient } from '@/services/http/apiClient';
import { getHeaders } from '@/services/userPreferences';
import { getLanguageParams } from '@/store/user/getLanguageParams';
import { getCurrentPreferences } from '@/store/user/getPreferences';
import { getFromDateToDate } from '@/utils/dateRanges';
import { readAnswer, type Shape } from '@/utils/shape';

import {
  analyticsPageShape,
  autoCompleteShape,
  forwardCurvePageShape,
  reportNamesShape,
} from './shapes';
import type { AnalyticsQueryFacet, QueryFacet } from './types';

const PAGE_SIZE = 20;

/** The facets of price assessments, in the order in which they are asked for. */
export const FacetNames: readonly string[] = [
  'Benchmark',
  'Commodity',
  'Contract_Type',
  'Cargo_Size',
  'Currency',
  'Delivery_Region',
  'Delivery_Region_Basis',
  'Assessment_Frequency',
  'Originating_Region',
  'Shipping_Terms',
  'UOM',
  'Market_Data_Category',
  'Vessel_Class',
];

export const ForwardCurvesFacetNames: readonly string[] = ['Commodity', 'Geography'];

/**
 * What every list needs of a price. A search that names members gets no others, and without these a
 * price has no unit and no day, and the change after its next one is wrong.
 */
const rowMembers: readonly string[] = [
  'Symbol',
  'Description',
  'AssessmentDate',
  'PublishedDate',
  'Timestamp',
  'Price',
  'DeltaPrice',
  'DeltaPercent',
  'High',
  'Low',
  'Currency',
  'UOM',
  'CurrencyAndUOM',
  'Delivery_Region',
  'MDC_CODE',
];

type SymbolSearch = {
  /** Free text, "*" for everything, or a condition such as "Code IN (A,B)". */
  searchText: string;
  page: number;
  pageSize?: number;
  serviceLine?: string;
  facetFilters?: readonly QueryFacet[];
  grid?: string;
  /** The members that the rows are to have beside those of all lists; none for everything. */
  metadata?: string;
  /** False for facets that are named by their keys already. */
  isFacetFilterMap?: boolean;
  appendAstericks?: boolean;
};

type FacetSearch = { searchText?: string; appendWildcard?: boolean; facets?: readonly string[] };

export type SearchNewsFilters = NewsFilters & { richMediaImageTitle?: readonly string[] };

type NewsSearch = {
  page?: number;
  pageSize?: number;
  filters: SearchNewsFilters;
  query?: string;
  subjectType?: string;
  /** A keyword takes the place of the query instead of standing before it. */
  isWrittenContent?: boolean;
  openSearch?: boolean;
  openSearchSort?: string;
};

type AnalyticsSearch = {
  searchText: string;
  page: number;
  pageSize?: number;
  facetFilters?: readonly AnalyticsQueryFacet[];
};

const getUrl = (path: string) => `${configService.getEnv().Tavrin}${path}`;

const getTimeSeriesUrl = (path: string) =>
  `${configService.getEnv().analyticsTimeSeriesApiUrl}/${path}`;

export const getTimeSeriesHeaders = () => ({
  headers: { appkey: configService.getEnv().analyticsTimeSeriesAppKey },
});

const get = async <Answer>(shape: Shape<Answer>, url: string, config?: AxiosRequestConfig) =>
  readAnswer(shape, (await apiClient.get(url, config)).data);

/** For searches, which may be repeated. */
const post = async <Answer>(
  shape: Shape<Answer>,
  url: string,
  body: unknown,
  config?: AxiosRequestConfig,
) => readAnswer(shape, (await apiClient.post(url, body, { ...config, isRepeatable: true })).data);

const withRowMembers = (metadata: string) =>
  metadata && [...new Set([...metadata.split(','), ...rowMembers])].join(',');

const getSymbolSearchRequest = ({
  searchText,
  page,
  pageSize = PAGE_SIZE,
  serviceLine,
  facetFilters = [],
  grid,
  metadata = '',
  isFacetFilterMap = true,
  appendAstericks,
}: SymbolSearch) => ({
  query: searchText,
  priceAssessments: {
    facets: isFacetFilterMap ? getQueryFacets(facetFilters) : facetFilters,
    metadata: withRowMembers(metadata),
  },
  pageSize,
  page,
  grid: grid || undefined,
  serviceLine: serviceLine || undefined,
  appendAstericks,
});

const getFacetsAt =
  (path: string, defaults: readonly string[]) =>
  ({ searchText, appendWildcard, facets = defaults }: FacetSearch) =>
    get(facetsShape, getUrl(`/search/v1/search/${path}`), {
      params: { Query: searchText, Name: facets.join(','), AppendWildcard: appendWildcard },
    });

function getNewsSearchRequest({
  page,
  pageSize = PAGE_SIZE,
  filters,
  query = '',
  subjectType = 'Subject',
  isWrittenContent = false,
  openSearch,
  openSearchSort,
}: NewsSearch): NewsSearchRequest {
  const [fromDate, toDate] = getFromDateToDate(getPeriod(filters), getCurrentPreferences());
  return {
    page,
    pageSize,
    subjectType,
    fromDate,
    toDate,
    subject: filters.subject,
    contentType: filters.contentType?.length ? filters.contentType : contentTypes,
    geography: filters.region,
    commodity: filters.commodity,
    sector: filters.sector?.flat() ?? [],
    publication: filters.publication,
    query: isWrittenContent
      ? encodeURI(filters.keyword || query)
      : joinQuery(filters, query).trim(),
    ...getLanguageParams(),
    richMediaImageTitle: filters.richMediaImageTitle,
    opensearch: openSearch,
    opensearchsort: openSearchSort,
  };
}

/** A header cannot carry more than ASCII. */
const toHeaderText = (text: string) => text.replace(/[^ -~]+/g, encodeURIComponent);

/** All searches. Callers handle the failures. */
export const searchApi = {
  getAutoComplete: (query: string, cancelToken?: CancelToken) =>
    get(autoCompleteShape, getUrl('/search/v1/symbol/autocomplete'), {
      params: { pageSize: AppConstants.DEFAULT_SEARCH_PAGE_SIZE, query },
      cancelToken,
    }),

  getSymbols: (search: SymbolSearch) =>
    keepLivePrices(() =>
      post(symbolPageShape, getUrl('/search/v1/symbol/search'), getSymbolSearchRequest(search)),
    ),

  /** The days are written "20250303". */
  getPriceDateForSymbols: (priceDates: readonly string[], symbols: readonly string[]) =>
    post(closePricesShape, getUrl('/search/v1/symbol/closePrice'), { priceDates, symbols }),

  getFacets: getFacetsAt('facets', FacetNames),
  getForwardCurvesFacets: getFacetsAt('facetsForwardCurve', ForwardCurvesFacetNames),

  getForwardCurvesData: ({
    metadata = 'Commodity,Geography,AsofDate',
    ...search
  }: Omit<SymbolSearch, 'isFacetFilterMap'>) =>
    post(
      forwardCurvePageShape(search.page),
      getUrl('/search/v1/symbol/searchforwardcurve'),
      getSymbolSearchRequest({ ...search, metadata }),
    ),

  searchNews: async (search: NewsSearch) =>
    post(newsPageShape(search.page), getUrl('/news/v1/search'), getNewsSearchRequest(search)),

  async getSearchAnalyticsFacets(searchText: string) {
    const query = `${encodeURIComponent(searchText)}&Name=sector,provider,geography,uom`;
    const url = getTimeSeriesUrl(`${AppConstants.ANALYTICS_FACETS}${query}`);
    const { data } = await apiClient.get(url, getTimeSeriesHeaders());
    return readAnswer(facetsShape, data || []);
  },

  getSearchAnalyticsData(
    { searchText, page, pageSize = PAGE_SIZE, facetFilters = [] }: AnalyticsSearch,
    withDescription = true,
  ) {
    const description = withDescription ? [{ key: 'Description', values: [searchText] }] : [];
    return post(
      analyticsPageShape(page, pageSize),
      getTimeSeriesUrl('v1/timeseries/search'),
      { facets: [...facetFilters, ...description], pageSize, page },
      getTimeSeriesHeaders(),
    );
  },

  /** All calculations of the user, whatever the text. */
  getCalculatedCurves: async (searchText: string) =>
    get(resultsOf(calculationShape), getUrl('/heards/v1/calculation'), {
      headers: {
        ...getHeaders().headers,
        'x-origin-app-url': `#tavrin/allresults?query=${toHeaderText(searchText)}`,
      },
    }),

  getWrittenContentTabs: () =>
    get(namesShape, getUrl('/heards/v1/filter/topSearch?opensearch=true'), getHeaders()),

  getPackageShortCodesByReportName: (ReportNames: readonly string[]) =>
    post(
      reportNamesShape,
      getUrl('/news/v1/search/packageshortcodes'),
      { ReportNames },
      getHeaders(),
    ),

  getReportNamesByPackageShortCode: (
    reports: readonly { PackageShortCode: string; Language: string }[],
  ) => post(reportNamesShape, getUrl('/news/v1/search/reportnames'), reports, getHeaders()),
};
