import type { Article } from './article';

/** Keeps all articles of the service, newest first, and finds them. */
export function createNewsroom(written: Article[]) {
  let articles = written;
  const byId = new Map(articles.map((article) => [article.item.Id, article]));

  return {
    get articles() {
      return articles;
    },
    find: (id: string) => byId.get(id),
    /** Adds an article that can be opened by its id but is in no list. */
    file(article: Article) {
      byId.set(article.item.Id, article);
    },
    /**
     * Publishes an article, or a new edition of one: it becomes the first of every list that it
     * matches.
     */
    publish(article: Article) {
      const earlier = byId.get(article.item.Id);
      articles = [article, ...articles.filter((one) => one !== earlier)];
      byId.set(article.item.Id, article);
    },
  };
}
