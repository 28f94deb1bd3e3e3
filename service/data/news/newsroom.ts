import type { Article } from './article';

/** All articles of the service, newest first, and how they are found. */
export function createNewsroom(written: Article[]) {
  let articles = written;
  const byId = new Map(articles.map((article) => [article.item.Id, article]));

  return {
    get articles() {
      return articles;
    },
    find: (id: string) => byId.get(id),
    /** Keeps an article that opens by its id and stands in no list. */
    file(article: Article) {
      byId.set(article.item.Id, article);
    },
    /** Brings out an article; it stands first in every list that it fits. */
    publish(article: Article) {
      articles = [article, ...articles];
      byId.set(article.item.Id, article);
    },
  };
}
