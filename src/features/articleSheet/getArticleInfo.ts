/** A saved link; its address tells the article. */
export type BookmarkLink = { id: string; url: string; title?: string };

type ArticleInfo =
  | { isOld: false; articleId: string }
  /** Of the former web site, which numbered its articles. */
  | { isOld: true; articleId: number };

/** The article to which a saved link leads; nothing when it leads to none. */
export function getArticleInfo({ url }: Pick<BookmarkLink, 'url'>): ArticleInfo | undefined {
  const articleId = /articleID=(.+)/s.exec(url)?.[1];
  if (articleId) return { isOld: false, articleId };
  const number = /article\?id=(\d+)/.exec(url)?.[1];
  return number ? { isOld: true, articleId: Number(number) } : undefined;
}
