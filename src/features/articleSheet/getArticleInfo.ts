/** A saved link; its address contains the id of the article. */
export type BookmarkLink = { id: string; url: string; title?: string };

type ArticleInfo =
  | { isOld: false; articleId: string }
  /** An article of the former web site, which numbered them. */
  | { isOld: true; articleId: number };

/** The article of a saved link; undefined if the link leads to none. */
export function getArticleInfo({ url }: Pick<BookmarkLink, 'url'>): ArticleInfo | undefined {
  const articleId = /articleID=(.+)/s.exec(url)?.[1];
  if (articleId) return { isOld: false, articleId };
  const number = /article\?id=(\d+)/.exec(url)?.[1];
  return number ? { isOld: true, articleId: Number(number) } : undefined;
}
