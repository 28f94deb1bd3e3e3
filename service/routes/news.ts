import type { FastifyInstance, FastifyRequest } from 'fastify';

import { basePrefixes } from '../bases';
import { describeHeardArticle } from '../data/heards/describeHeard';
import { describeArticle, describeItem, listTranslations } from '../data/news/describeArticle';
import type { LinkFragment, NewsItem } from '../data/news/article';
import { completeLinks } from '../data/news/extras';
import { contentTypeLists } from '../data/news/plan';
import { searchNews } from '../data/news/searchNews';
import { isNameFor, nameType } from '../data/news/typeNames';
import { listFiles } from '../data/reports/createReports';
import { makeFacets } from '../data/search/facets';
import { searchEntries, type Search } from '../data/search/searchEntries';
import { commodityTree, toNodes } from '../data/trees';
import { cutPage, type PageRequest } from '../paging';
import { Refusal, type Service } from '../service';
import { getPageAddress } from './platform';

/** The filters of a search, each a list of names. */
type NameLists = Record<
  | 'contentType'
  | 'geography'
  | 'commodity'
  | 'sector'
  | 'subject'
  | 'publication'
  | 'frequency'
  | 'language'
  | 'richMediaImageTitle'
  | 'documentType'
  | 'subDocumentType'
  | 'wellIdentifier',
  string[] | undefined
>;

type SearchBody = PageRequest &
  Partial<NameLists> & {
    fromDate?: string;
    toDate?: string;
    query?: string;
    mimeType?: string;
    /** 2 asks for the editors' picks only. */
    importantStory?: number;
    /** Whether to find the past issues or, as without it, the latest ones. */
    isArchived?: boolean;
    /** Makes one result of all files of a report. */
    groupBy?: string;
  };

type EditedItem = { ContentType: string } & Partial<Pick<NewsItem, 'LinkFragment' | 'Properties'>>;

type FacetQuery = {
  Name?: string;
  Query?: string;
  getHierarchy?: string;
  docType?: string;
  contentType?: string;
  sector?: string;
  fromDate?: string;
  toDate?: string;
};

type ByArticle = {
  Params: { id: string };
  Querystring: { relatedArticlesPerPage?: string; language?: string };
};

const decode = (text: string) => {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
};

/** The app escapes some lists of names twice. */
const splitNames = (text = '') =>
  decode(text)
    .split(',')
    .map((name) => name.trim())
    .filter(Boolean);

const isForReports = (names: string[] = []) =>
  names.some((name) => /Reports$|^Profile$/.test(name));

/** The search for written content, articles, and what the lists can be filtered by. */
export function registerNews(server: FastifyInstance, service: Service) {
  const { library } = service;
  const path = `${basePrefixes.Tavrin}/news`;

  /** Names the content type and the recordings of an article as the sender can use them. */
  const createEditor = (request: FastifyRequest) => {
    const user = service.userOf(request);
    const complete = (links: LinkFragment[]) =>
      completeLinks(links, (name) => getPageAddress(request, name));
    return <Item extends EditedItem>(item: Item): Item => ({
      ...item,
      ContentType: nameType(user, item.ContentType),
      ...(item.LinkFragment && { LinkFragment: complete(item.LinkFragment) }),
      ...(item.Properties && {
        Properties: {
          ...item.Properties,
          LinkFragments: complete(item.Properties.LinkFragments),
        },
      }),
    });
  };

  function searchReports({ fields, ...search }: Search, body: SearchBody) {
    const { mimeType, importantStory, isArchived = false, groupBy } = body;
    // An archive lists whole issues, though its search groups nothing.
    const isWhole = isArchived || groupBy;
    const reports = searchEntries(isWhole ? library.reports : library.reports.flatMap(listFiles), {
      ...search,
      fields: { ...fields, language: [], mimeType: mimeType?.match(/[^",]+/g) ?? [] },
    });
    return reports.filter(
      (report) =>
        report.isArchived === isArchived && (importantStory !== 2 || report.publication.isFeatured),
    );
  }

  server.post<{ Body: SearchBody }>(`${path}/v1/search`, async (request) => {
    const { body } = request;
    const { fromDate, toDate, query } = body;
    const { contentType, geography, commodity, sector, subject } = body;
    const { publication, frequency, language, richMediaImageTitle } = body;
    const search: Search = {
      fromDate,
      toDate,
      query,
      fields: {
        contentType,
        geography,
        commodity,
        sector,
        subject,
        language,
        publication,
        frequency,
      },
    };
    if (isForReports(contentType)) {
      const { Items, ...page } = cutPage(searchReports(search, body), body);
      return { ...page, Items: Items.map(({ item }) => item) };
    }
    const fields = { ...search.fields, richMediaImageTitle };
    const found = searchNews(library.newsroom.articles, { ...search, fields });
    const { Items, ...page } = cutPage(found, body);
    return { ...page, Items: Items.map(describeItem).map(createEditor(request)) };
  });

  server.post<{ Body: SearchBody }>(`${path}/v1/search/upstreamDocuments`, async ({ body }) => {
    const { fromDate, toDate, query } = body;
    const { geography, commodity, documentType, subDocumentType, wellIdentifier } = body;
    const fields = { geography, commodity, documentType, subDocumentType, wellIdentifier };
    const found = searchEntries(library.upstreamDocuments, { fromDate, toDate, query, fields });
    const { Items, ...page } = cutPage(found, body);
    return { Result: { Value: { ...page, Items: Items.map(({ item }) => item) } } };
  });

  const requireArticle = (id: string) => {
    const article = library.newsroom.find(id);
    if (!article) throw new Refusal(404, `There is no article ${id}`);
    return article;
  };

  server.get<ByArticle>(`${path}/v2/search/article/:id`, async (request) => {
    const { params, query } = request;
    // Only heards have numeric ids.
    const heard = /^\d+$/.test(params.id) && library.heardDesk.find(params.id);
    if (heard) return describeHeardArticle(heard);
    const article = describeArticle(requireArticle(params.id), library.newsroom.articles, {
      relatedCount: Number(query.relatedArticlesPerPage ?? 5),
      languages: splitNames(query.language),
    });
    const edit = createEditor(request);
    return { ...edit(article), Translation: article.Translation.map(edit) };
  });

  server.get<ByArticle>(`${path}/v1/search/translation/:id`, async (request) =>
    listTranslations(requireArticle(request.params.id), splitNames(request.query.language)).map(
      createEditor(request),
    ),
  );

  server.get<{ Querystring: { query?: string; pageSize?: string; language?: string } }>(
    `${path}/v1/search/autocomplete`,
    async (request) => {
      const { query, pageSize, language } = request.query;
      const fields = { language: splitNames(language) };
      return searchNews(library.newsroom.articles, { query, isTyping: true, fields })
        .slice(0, Number(pageSize ?? 10))
        .map(({ item: { Id, Headline, UpdatedDate, ContentType } }) => ({
          Id,
          Headline,
          UpdatedDate,
          ContentType,
        }))
        .map(createEditor(request));
    },
  );

  server.get<{ Querystring: FacetQuery }>(`${path}/:version/search/facets`, async (request) => {
    const { query } = request;
    const { fromDate, toDate, docType } = query;
    const contentType = splitNames(query.contentType);
    const names = splitNames(query.Name);
    const options = {
      names,
      hasHierarchy: query.getHierarchy === 'true',
    };
    const search = { fromDate, toDate, query: query.Query };
    if (contentType.includes('UpstreamDocument')) {
      return makeFacets(
        searchEntries(library.upstreamDocuments, { ...search, fields: {} }),
        options,
      );
    }
    const fields = { contentType, sector: splitNames(query.sector) };
    if (docType === 'Package' || isForReports(contentType)) {
      const kinds = contentType.filter((name) => name !== 'Package');
      const filters = { ...search, fields: { ...fields, contentType: kinds } };
      return makeFacets(searchReports(filters, { groupBy: 'publication' }), options);
    }
    const user = service.userOf(request);
    return makeFacets(searchNews(library.newsroom.articles, { ...search, fields }), options).map(
      ({ Values, ...facet }) => ({
        ...facet,
        Values: Values.filter(({ Value }) => isNameFor(user, Value)),
      }),
    );
  });

  server.get(`${path}/v1/filters`, async () =>
    [...new Set(library.newsroom.articles.map(({ topic }) => topic))]
      .sort()
      .map((Name) => ({ Name })),
  );

  server.get<{ Querystring: { source?: string } }>(
    `${path}/v1/filters/contenttypes`,
    async (request) => {
      const { source } = request.query;
      const isOwnList = source === 'spotlights' || source === 'briefings';
      const user = service.userOf(request);
      return contentTypeLists[isOwnList ? source : 'multimedia'].map((Name) => ({
        Name: nameType(user, Name),
      }));
    },
  );

  server.get(`${path}/v1/newsAndInsights/sectors`, async () =>
    [...new Set(library.newsroom.articles.flatMap(({ item }) => item.Sector))]
      .sort()
      .map((Name) => ({ Name })),
  );

  server.get(`${path}/v1/newsAndInsights/commodities`, async () => toNodes(commodityTree));
  server.get(`${path}/v1/newsAndInsights/commodities/entitled`, async () => toNodes(commodityTree));
}
