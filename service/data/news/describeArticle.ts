import type { Article } from './article';

/** An article as an entry of a list. Top news and briefings include their main points. */
export function describeItem(article: Article) {
  const { item } = article;
  switch (item.ContentType) {
    case 'Top News':
      return { ...item, Content: article.write().HighlightedContent };
    case 'Briefing':
      return { ...item, Summary: article.write().HighlightedContent };
    default:
      return item;
  }
}

const describeVersion = (article: Article) => {
  const { item, place } = article;
  const { Id, Headline, UpdatedDate, ContentType, Author, Commodity, Properties } = item;
  return {
    Id,
    Headline,
    UpdatedDate,
    ContentType,
    Author,
    DateLines: [place],
    Commodities: Commodity,
    Properties,
    ...article.write(),
  };
};

/** The versions of the article in these languages, or in all. */
export const listTranslations = ({ versions = [] }: Article, languages: string[]) =>
  versions
    .filter(({ item }) => languages.length === 0 || languages.includes(item.Properties.Language))
    .map(describeVersion);

const describeRelated = ({ item }: Article) => {
  const { Id, Headline, UpdatedDate, Author, Properties } = item;
  return { Id, Headline, UpdatedDate, Author, Properties };
};

/** Other articles of the desk, those on the same topic first. */
function findRelated(
  { item, market, topic }: Article,
  articles: readonly Article[],
  count: number,
) {
  const { Language } = item.Properties;
  const others = articles.filter(
    (other) =>
      other.market === market &&
      other.item.Id !== item.Id &&
      other.item.Properties.Language === Language &&
      other.item.ImportantStory !== 1 &&
      !other.picture,
  );
  const isNear = (other: Article) => other.topic === topic;
  return [...others.filter(isNear), ...others.filter((other) => !isNear(other))].slice(0, count);
}

type Options = {
  relatedCount: number;
  languages: string[];
};

/** An article as its own page shows it. */
export const describeArticle = (
  article: Article,
  articles: readonly Article[],
  { relatedCount, languages }: Options,
) => ({
  ...describeVersion(article),
  ContentGroup: article.item.ContentGroup,
  Sector: article.market.sector,
  Geography: article.item.Geography,
  RelatedArticles: findRelated(article, articles, relatedCount).map(describeRelated),
  Translation: listTranslations(article, languages),
});
