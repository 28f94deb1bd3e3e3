import type { FastifyInstance } from 'fastify';
import { basePrefixes } from '../bases';
import { describeArticle, describeItem, listTranslations } from '../data/news/describeArticle';
import { makeFacets } from '../data/news/facets';
import { contentTypeLists } from '../data/news/plan';
import { searchArticles, type ArticleFilters } from '../data/news/searchArticles';
import { commodityTree, type Tree } from '../data/trees';
import { cutPage, type PageRequest } from '../paging';
import { Refusal, type Service } from '../service';

interface FacetQuery {
  Name?: string;
  Query?: string;
  getHierarchy?: string;
  contentType?: string;
  sector?: string;
  fromDate?: string;
  toDate?: string;
}

interface ByArticle {
  Params: { id: string };
  Querystring: { relatedArticlesPerPage?: string; language?: string };
}

interface CommodityNode {
  Name: string;
  Children: CommodityNode[];
}

const toNodes = (tree: Tree): CommodityNode[] =>
  Object.entries(tree).map(([Name, below]) => ({ Name, Children: toNodes(below) }));

/** Some lists of names arrive escaped once more. */
const splitNames = (text = '') =>
  (text.includes('%') ? decodeURIComponent(text) : text)
    .split(',')
    .map((name) => name.trim())
    .filter(Boolean);

/** The search for written content, articles, and what the lists can be filtered by. */
export function registerNews(server: FastifyInstance, service: Service) {
  const path = `${basePrefixes.Tavrin}/news`;

  server.post<{ Body: ArticleFilters & PageRequest }>(`${path}/v1/search`, async ({ body }) => {
    const { Items, ...page } = cutPage(
      searchArticles(service.newsroom.current.articles, body),
      body,
    );
    return { ...page, Items: Items.map(describeItem) };
  });

  const requireArticle = (id: string) => {
    const article = service.newsroom.current.find(id);
    if (!article) throw new Refusal(404, `There is no article ${id}`);
    return article;
  };

  server.get<ByArticle>(`${path}/v2/search/article/:id`, async ({ params, query }) =>
    describeArticle(requireArticle(params.id), service.newsroom.current.articles, {
      relatedCount: Number(query.relatedArticlesPerPage ?? 5),
      languages: splitNames(query.language),
    }),
  );

  server.get<ByArticle>(`${path}/v1/search/translation/:id`, async ({ params, query }) =>
    listTranslations(requireArticle(params.id), splitNames(query.language)),
  );

  server.get<{ Querystring: { query?: string; pageSize?: string; language?: string } }>(
    `${path}/v1/search/autocomplete`,
    async ({ query: { query, pageSize, language } }) =>
      searchArticles(service.newsroom.current.articles, { query, language: splitNames(language) })
        .slice(0, Number(pageSize ?? 10))
        .map(({ item: { Id, Headline, UpdatedDate, ContentType } }) => ({
          Id,
          Headline,
          UpdatedDate,
          ContentType,
        })),
  );

  server.get<{ Params: { version: string }; Querystring: FacetQuery }>(
    `${path}/:version/search/facets`,
    async ({ params, query }) => {
      const articles = searchArticles(service.newsroom.current.articles, {
        query: query.Query,
        contentType: splitNames(query.contentType),
        sector: splitNames(query.sector),
        fromDate: query.fromDate,
        toDate: query.toDate,
      });
      return makeFacets(articles, {
        names: splitNames(query.Name),
        hasHierarchy: params.version !== 'v1' && query.getHierarchy === 'true',
      });
    },
  );

  server.get(`${path}/v1/filters`, async () =>
    [...new Set(service.newsroom.current.articles.map(({ topic }) => topic))]
      .sort()
      .map((Name) => ({ Name })),
  );

  server.get<{ Querystring: { source?: string } }>(
    `${path}/v1/filters/contenttypes`,
    async ({ query: { source } }) =>
      source === 'spotlights' || source === 'briefings'
        ? contentTypeLists[source]
        : contentTypeLists.multimedia,
  );

  server.get(`${path}/v1/newsAndInsights/commodities`, async () => toNodes(commodityTree));
  server.get(`${path}/v1/newsAndInsights/commodities/entitled`, async () => toNodes(commodityTree));
}
