import type { CancelTokenSource } from 'axios';

import { configService } from '@/config/configService';
import { NewsTab } from '@/constants/contentEnums';
import { MENU_ROUTES } from '@/hub/names';
import { type FacetsRequest, getFacetsQuery } from '@/records/facets/facetsQuery';
import { sanitizeCommodityGeographyVersionData } from '@/records/facets/newsFacets';
import { apiClient } from '@/services/http/apiClient';
import { forCards } from '@/services/http/waitForAnswer';
import { shareAnswer } from '@/store/shareAnswer';
import { getLanguageParams } from '@/store/user/getLanguageParams';
import { list, readAnswer, record, required, type Shape } from '@/utils/shape';
import { toSegment } from '@/utils/toSegment';

import { tellListed } from './listedArticles';
import * as requests from './searchRequests';
import { articleShape, facetsShape, namesShape, newsPageShape } from './shapes';
import type { NewsSearchPage, NewsSearchRequest } from './types';

const getUrl = (path: string) => `${configService.getEnv().Tavrin}/news${path}`;

async function search(body: NewsSearchRequest): Promise<NewsSearchPage> {
  const { data } = await apiClient.post(getUrl('/v1/search'), body, { isRepeatable: true });
  const page = readAnswer(newsPageShape(body.page), data);
  tellListed(page.Items);
  return page;
}

async function get<Answer>(
  shape: Shape<Answer>,
  path: string,
  config?: Parameters<typeof apiClient.get>[1],
) {
  return readAnswer(shape, (await apiClient.get(getUrl(path), config)).data);
}

/** The choices of a filter, which is often closed and opened again before they come. */
const getChoices = <Choice>(
  shape: Shape<Choice[]>,
  path: string,
  config?: Parameters<typeof apiClient.get>[1],
): Promise<readonly Choice[]> =>
  shareAnswer([getUrl(path), config?.params], () => get(shape, path, config));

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

/** All requests for articles and other written content. Callers handle the failures. */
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
    type Result = { Value: NewsSearchPage };
    const body = requests.getUpstreamDocumentsRequest(options);
    const { data } = await apiClient.post(getUrl('/v1/search/upstreamDocuments'), body, {
      isRepeatable: true,
    });
    const result = record<Result>({ Value: required(newsPageShape(body.page)) });
    return readAnswer(record<{ Result: Result }>({ Result: required(result) }), data);
  },

  async getArticle(articleId: string, newsTab?: NewsTab, cancelSource?: CancelTokenSource) {
    const article = await get(articleShape, `/v2/search/article/${toSegment(articleId)}`, {
      params: {
        relatedArticlesPerPage: 5,
        language: getLanguages(),
        newsType: newsTab === NewsTab.TopNews ? 'Top News' : undefined,
      },
      cancelToken: cancelSource?.token,
    });
    tellListed(article.RelatedArticles ?? []);
    return article;
  },

  async getArticleTranslations(articleId: string) {
    return get(list(articleShape), `/v1/search/translation/${toSegment(articleId)}`, {
      params: { language: getLanguages() },
    });
  },

  async getFacets({ useLegacyApi = false, ...request }: FacetsRequest) {
    const path = useLegacyApi ? '/v1/search/facets' : '/v3/search/facets';
    return sanitizeCommodityGeographyVersionData(
      await getChoices(facetsShape, path, getFacetsQuery(request)),
    );
  },

  getSubjectFacets: () => getChoices(namesShape, '/v1/filters', { params: { Type: 'topic' } }),

  getContentTypeFacets: (source: ContentTypeSource = {}) =>
    getChoices(namesShape, getContentTypesPath(source), forCards),

  async getUpstreamDocumentsFacets(query?: string) {
    const path =
      '/v3/search/facets?contentType=UpstreamDocument&Name=documentType,subDocumentType,geography';
    const typed = query ? `&Query=${encodeURIComponent(query)}` : '';
    return sanitizeCommodityGeographyVersionData(await get(facetsShape, `${path}${typed}`));
  },
};
