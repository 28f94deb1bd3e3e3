import type { Article } from './article';

/** Names by which the app asks for a kind of content that the articles themselves call otherwise. */
const aliases: Record<string, string> = {
  AltView: 'Alt Analysis',
  'Subscriber Notes': 'SubscriptionNotice',
};

const others = ['Blog', 'Headline Analysis', 'Tabular Page', 'Promo'];

export const toContentTypes = (names: string[]) =>
  new Set(
    names.flatMap((name) => (name === 'WrittenContentOther' ? others : (aliases[name] ?? name))),
  );

/** All articles of the service, newest first, and how they are found. */
export function createNewsroom(written: Article[]) {
  let articles = written;
  const byId = new Map(articles.map((article) => [article.item.Id, article]));

  return {
    get articles() {
      return articles;
    },
    find: (id: string) => byId.get(id),
    /** Brings out an article; it stands first in every list that it fits. */
    publish(article: Article) {
      articles = [article, ...articles];
      byId.set(article.item.Id, article);
    },
  };
}

export type Newsroom = ReturnType<typeof createNewsroom>;
