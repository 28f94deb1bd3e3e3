import type { AxiosRequestConfig } from 'axios';

import { configService } from '@/config/configService';
import type { Facet } from '@/constants/filters';
import { articleShape, facetValue } from '@/records/articles/shapes';
import { apiClient } from '@/services/http/apiClient';
import { forCards } from '@/services/http/waitForAnswer';
import { commoditiesShape } from '@/store/createFetchCommodityAction';
import { shareAnswer } from '@/store/shareAnswer';
import {
  anything,
  dictionary,
  list,
  number,
  orElse,
  readAnswer,
  record,
  required,
  type Shape,
  text,
} from '@/utils/shape';
import { toSegment } from '@/utils/toSegment';

export type HeardsRequest = {
  page: number;
  /** 50 unless given. */
  PageSize?: number;
  Region: readonly string[];
  Commodity: readonly string[];
  FromDate?: string;
  ToDate?: string;
  query?: string;
  excludeStructuredHeards?: boolean;
};

export type HeardRecord = {
  /** The part before the first "_" is the id of the heard's article. */
  Id: string;
  Sid?: string;
  Headline?: string;
  /** Markup. */
  Body?: string;
  UpdatedDate?: string;
  Geography: string[];
  Commodity: string[];
  /** Together with the entry of `PageNumber` at the same index, each names a key page. */
  ServiceLine: string[];
  PageNumber: string[];
};

/** `Total` counts pages. */
export type HeardsSearchPage = { Page: number; Total: number; Items: HeardRecord[] };

/** Its other fields depend on its market. */
export type StructuredHeardRecord = { id: string; [field: string]: unknown };

/** `total_pages` counts records. */
type StructuredPaging = { page?: number; total_pages?: number };
export type StructuredHeardsPage = { results: StructuredHeardRecord[]; metadata: StructuredPaging };

/** Each entry has one field, whose keys are the values of that facet. */
type FacetCounts = { facet_counts: Record<string, Record<string, unknown>>[] };

const texts = list(text);

const heard = record<HeardRecord>({
  Id: required(text),
  Sid: text,
  Headline: text,
  Body: text,
  UpdatedDate: text,
  Geography: texts,
  Commodity: texts,
  ServiceLine: texts,
  PageNumber: texts,
});

const heardsPage = (askedPage: number) =>
  record<HeardsSearchPage>({
    Page: orElse(number, askedPage),
    Total: orElse(number, askedPage),
    Items: required(list(heard)),
  });

const structuredPage = record<StructuredHeardsPage>({
  results: required(list(record<StructuredHeardRecord>({ id: required(text) }))),
  metadata: orElse(record<StructuredPaging>({ page: number, total_pages: number }), {}),
});

const markets = record<{ results: { market: string }[] }>({
  results: required(list(record<{ market: string }>({ market: required(text) }))),
});

const structuredFacets = record<{ facets: FacetCounts }>({
  facets: required(
    record<FacetCounts>({ facet_counts: required(list(dictionary(dictionary(anything)))) }),
  ),
});

const hierarchy = record<Pick<Facet, 'Values'>>({
  Values: required(list(facetValue)),
});

const ask = async <Answer>(shape: Shape<Answer>, request: AxiosRequestConfig) =>
  readAnswer(shape, (await apiClient.request(request)).data);

const getUrl = (path: string) => configService.getEnv().Tavrin + path;

const getTree = (path: string) =>
  ask(commoditiesShape, {
    ...forCards,
    url: getUrl(path),
    headers: { appkey: configService.getEnv().realTimeAppKey },
  });

function getStructured<Answer>(shape: Shape<Answer>, path: string) {
  const { structuredHeardsApiUrl, structuredHeardsApiKey } = configService.getEnv();
  return ask(shape, {
    url: structuredHeardsApiUrl + path,
    headers: { appkey: structuredHeardsApiKey },
  });
}

/** The part of `workspaceApi` that serves the widgets' filters and contents. */
export const widgetRequests = {
  fetchSectors: () => getTree('/news/v1/newsAndInsights/sectors'),
  /** Widgets of several kinds offer them, and a workspace opens with all of its cards at once. */
  fetchRegions: () => shareAnswer(['regions'], () => getTree('/news/v1/filters/regions')),

  getKeyPageForFilters: (typed: string) =>
    ask(texts, { url: getUrl(`/search/v1/search/pages?query=${encodeURIComponent(typed)}`) }),

  getWorkspaceHeards: ({ PageSize = 50, Region, Commodity, ...request }: HeardsRequest) =>
    ask(heardsPage(request.page), {
      method: 'post',
      isRepeatable: true,
      url: getUrl('/heards/v1/search/heards'),
      data: {
        ...request,
        Page: request.page,
        PageSize,
        Region: Region.join(','),
        Commodity: Commodity.join(','),
      },
    }),

  getArticle: (id: string) =>
    ask(articleShape, {
      url: getUrl(`/news/v2/search/article/${toSegment(id)}`),
      params: { relatedArticlesPerPage: 0, newsType: '' },
    }),

  getStructuredHeardsMarket: () => getStructured(markets, '/v1/markets'),

  getStructuredHeardsFacets(chosen: readonly string[]) {
    const filter = encodeURIComponent(`market:"${chosen.join(',')}"`);
    const fields = 'commodity,geography,pageNumber,serviceLine';
    return getStructured(structuredFacets, `/v1/data?facet.field=${fields}&filter=${filter}`);
  },

  /** The caller must encode the values of `query`. */
  getStructuredHeards: (query: string) => getStructured(structuredPage, `/v1/data?${query}`),

  /** The given values as a tree. */
  getHierarchy: (field: string, values: readonly string[]) =>
    ask(hierarchy, {
      method: 'post',
      isRepeatable: true,
      url: `${configService.getEnv().TavrinBase}/tavrin-platform/news/v1/filters/hierarchy`,
      params: { field },
      data: values,
    }),
};
