import type { Article } from './news/article';

type SavedList = {
  name: string;
  count: number;
  holds: (article: Article) => boolean;
};

const kinds = ['Top News', 'News', 'Market Commentary'];
const newsOf =
  (...sectors: string[]) =>
  ({ item, market }: Article) =>
    kinds.includes(item.ContentType) && sectors.includes(market.sector);

const lists: SavedList[] = [
  { name: 'Crude desk', count: 7, holds: newsOf('Crude Oil', 'Refined Products') },
  { name: 'Gas cargoes', count: 4, holds: newsOf('LNG', 'European Gas') },
  {
    name: 'To read this week',
    count: 3,
    holds: ({ item }) => item.ContentType === 'Spotlight' || item.ContentType === 'Briefing',
  },
];

const toBookmark = ({ item: { Id, Headline } }: Article) => ({
  name: Headline,
  url: `#tavrin/insightsArticle?articleID=${Id}&insightsType=`,
  details: { articleId: Id },
});

/** Lists of saved articles. Each takes every other article that fits, as if a reader had chosen. */
export const createBookmarks = (articles: readonly Article[]) =>
  lists.map(({ name, count, holds }) => ({
    category: {
      name,
      items: articles
        .filter(({ item }) => item.Properties.Language === 'English')
        .filter(holds)
        .filter((_, index) => index % 2 === 1)
        .slice(0, count)
        .map(toBookmark),
    },
  }));
