import type { CancelTokenSource } from 'axios';

import { configService } from '@/config/configService';
import { NewsTab } from '@/constants/contentEnums';
import type { Facet } from '@/constants/filters';
import { MENU_ROUTES } from '@/hub/names';
import { apiClient } from '@/services/http/apiClient';
import { getLanguageParams } from '@/store/user/getLanguageParams';
import { toSegment } from '@/utils/toSegment';

import { sanitizeCommodityGeographyVersionData } from './facets';
import { type FacetsRequest, getFacetsQuery } from './facetsQuery';
import * as requests from './searchRequests';
import type { ArticleResponse, NewsSearchPage, NewsSearchRequest } from './types';

const getUrl = (path: string) => `${configService.getEnv().Tavrin}/news${path}`;

async function search(body: NewsSearchRequest): Promise<NewsSearchPage> {
  return (await apiClient.post<NewsSearchPage>(getUrl('/v1/search'), body)).data;
}

async function get<Answer>(path: string, config?: Parameters<typeof apiClient.get>[1]) {
  return (await apiClient.get<Answer>(getUrl(path), config)).data;
}

/** A search whose body `createRequest` writes. */
const searchWith =
  <Options>(createRequest: (options: Options) => NewsSearchRequest) =>
  (options: Options) =>
    search(createRequest(options));

const getLanguages = () => getLanguageParams().language.join(',');

type ContentTypeSource = { source?: string; from?: string };

function getContentTypesPath({ source, from }: ContentTypeSource) {
  const path = '/v1/filters/contenttypes';
  if (from === MENU_ROUTES.Spotlights) return `${path}?source=spotlights`;
  if (from === MENU_ROUTES.Briefings) return `${path}?source=briefings`;
  return `${path}?${source ? `source=${source}&` : ''}showMultimedia=true`;
}

/** Everything written that the app shows comes through here. Failures are left to the caller. */
export const newsApi = {
  getTopNews: searchWith(requests.getTopNewsRequest),
  getAllNews: searchWith(requests.getAllNewsRequest),
  getSpotlights: searchWith(requests.getSpotlightsRequest),
  getWrittenContent: searchWith(requests.getWrittenContentRequest),
  getNewsInfographics: searchWith(requests.getNewsInfographicsRequest),
  getAlertNews: searchWith(requests.getAlertNewsRequest),
  getSearchReports: searchWith(requests.getSearchReportsRequest),
  getReports: searchWith(requests.getReportsRequest),
  getSearchTemplate: searchWith(requests.getSearchTemplateRequest),

  async getUpstreamDocuments(options: requests.UpstreamDocumentsOptions) {
    const { data } = await apiClient.post<{ Result: { Value: NewsSearchPage } }>(
      getUrl('/v1/search/upstreamDocuments'),
      requests.getUpstreamDocumentsRequest(options),
    );
    return data;
  },

  async getArticle(articleId: string, newsTab?: NewsTab, cancelSource?: CancelTokenSource) {
    return get<ArticleResponse>(`/v2/search/article/${toSegment(articleId)}`, {
      params: {
        relatedArticlesPerPage: 5,
        language: getLanguages(),
        newsType: newsTab === NewsTab.TopNews ? 'Top News' : undefined,
      },
      cancelToken: cancelSource?.token,
    });
  },

  async getArticleTranslations(articleId: string) {
    return get<unknown>(`/v1/search/translation/${toSegment(articleId)}`, {
      params: { language: getLanguages() },
    });
  },

  async getFacets({ useLegacyApi = false, ...request }: FacetsRequest) {
    const path = useLegacyApi ? '/v1/search/facets' : '/v3/search/facets';
    return sanitizeCommodityGeographyVersionData(await get<Facet[]>(path, getFacetsQuery(request)));
  },

  getSubjectFacets: () => get<{ Name: string }[]>('/v1/filters', { params: { Type: 'topic' } }),

  getContentTypeFacets: (source: ContentTypeSource = {}) =>
    get<{ Name: string }[]>(getContentTypesPath(source)),

  async getUpstreamDocumentsFacets(query?: string) {
    const path =
      '/v3/search/facets?contentType=UpstreamDocument&Name=documentType,subDocumentType,geography';
    const typed = query ? `&Query=${encodeURIComponent(query)}` : '';
    return sanitizeCommodityGeographyVersionData(await get<Facet[]>(`${path}${typed}`));
  },
};
