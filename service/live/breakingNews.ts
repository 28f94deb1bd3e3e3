import { randomUUID } from 'node:crypto';

import { writeBreakingNews } from '../data/news/writeBreakingNews';
import type { LiveEvent } from './liveEvent';

/** Repeated as often as they occur. */
const contentTypes = ['News', 'News', 'News', 'Top News', 'Top News', 'Market Commentary', 'Flash'];

export const breakingNews: LiveEvent = {
  pause: [20, 60],
  happen({ service, realtime, alertDesk }, random) {
    const { archive, newsroom } = service.library;
    const contentType = random.pick(contentTypes);
    const article = writeBreakingNews(archive, {
      id: randomUUID(),
      contentType,
      time: Date.now(),
    });
    newsroom.publish(article);
    const { Id, ContentType, ContentGroup } = article.item;
    realtime.publish('articles', {
      id: Id,
      contentType: ContentType,
      contentGroup: ContentGroup,
      publication: article.market.sector,
    });
    alertDesk.tellOfArticle(article);
  },
};
