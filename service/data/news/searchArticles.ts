import type { Article } from './article';
import { toContentTypes } from './newsroom';
import { parseQuery } from './query';

export interface ArticleFilters {
  fromDate?: string;
  toDate?: string;
  subject?: string[];
  contentType?: string[];
  geography?: string[];
  commodity?: string[];
  sector?: string[];
  richMediaImageTitle?: string[];
  language?: string[];
  query?: string;
}

const dayLength = 24 * 3600 * 1000;

/** A date without a time stands for its whole day; anything unreadable is no bound. */
function readBound(text: string | undefined, isEnd: boolean) {
  const time = text ? Date.parse(text) : NaN;
  if (!text || Number.isNaN(time)) return isEnd ? Infinity : -Infinity;
  return isEnd && !text.includes('T') ? time + dayLength - 1 : time;
}

const hasAny = (own: Set<string>, wanted: string[]) => wanted.some((name) => own.has(name));

type Rule = (article: Article) => boolean;

/** The articles that fit all filters, in their order. An empty filter takes everything. */
export function searchArticles(articles: readonly Article[], filters: ArticleFilters): Article[] {
  const from = readBound(filters.fromDate, false);
  const to = readBound(filters.toDate, true);
  const types = toContentTypes(filters.contentType ?? []);
  const sectors = new Set(filters.sector);
  const pictures = new Set<string>(filters.richMediaImageTitle);
  const languages = new Set(filters.language?.length ? filters.language : ['English']);
  // "Topics" is the name of the filter itself, not one of its values.
  const topics = new Set(filters.subject?.filter((name) => name !== 'Topics'));
  const { commodity = [], geography = [] } = filters;

  const rules: [isAsked: boolean, rule: Rule][] = [
    [types.size > 0, ({ item }) => types.has(item.ContentType)],
    [from > -Infinity || to < Infinity, ({ time }) => time >= from && time <= to],
    [sectors.size > 0, ({ item }) => item.Sector.some((name) => sectors.has(name))],
    [topics.size > 0, ({ topic }) => topics.has(topic)],
    [commodity.length > 0, ({ commodities }) => hasAny(commodities, commodity)],
    [geography.length > 0, ({ geographies }) => hasAny(geographies, geography)],
    [pictures.size > 0, ({ picture }) => picture !== undefined && pictures.has(picture)],
    [true, ({ item }) => languages.has(item.Properties.Language)],
  ];
  const asked = rules.filter(([isAsked]) => isAsked).map(([, rule]) => rule);
  const query = parseQuery(filters.query ?? '');
  if (query) asked.push(query);

  return articles.filter((article) => asked.every((rule) => rule(article)));
}
