import type { Article } from '../data/news/article';
import type { Stage } from './liveEvent';

/** Publishes an article, or a new edition of one, and tells the app of it. */
export function announceArticle({ service, realtime }: Stage, article: Article) {
  service.library.newsroom.publish(article);
  const { Id, ContentType, ContentGroup } = article.item;
  realtime.publish('articles', {
    id: Id,
    contentType: ContentType,
    contentGroup: ContentGroup,
    publication: article.market.sector,
  });
}
