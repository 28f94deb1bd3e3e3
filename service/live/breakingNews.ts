import { randomUUID } from 'node:crypto';

import { writeBreakingNews } from '../data/news/writeBreakingNews';
import { announceArticle } from './announceArticle';
import type { LiveEvent } from './liveEvent';

/** Repeated as often as they occur. */
const contentTypes = ['News', 'News', 'News', 'Top News', 'Top News', 'Market Commentary', 'Flash'];

export const breakingNews: LiveEvent = {
  pause: [20, 60],
  happen(stage, random) {
    const contentType = random.pick(contentTypes);
    const article = writeBreakingNews(stage.service.library.archive, {
      id: randomUUID(),
      contentType,
      time: Date.now(),
    });
    announceArticle(stage, article);
    stage.alertDesk.tellOfArticle(article);
  },
};
