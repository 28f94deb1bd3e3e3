import type { Article } from '../data/news/article';
import { developingId, writeDevelopingStory } from '../data/news/developingStory';
import { markCorrected, pasteStory } from '../data/news/pasteStory';
import { toInstant } from '../data/toInstant';
import { announceArticle } from './announceArticle';
import type { LiveEvent } from './liveEvent';

const nextEdition = ({ edition = 0 }: Article) => edition + 1;

/** The same infographic with another picture, which is drawn anew for each edition. */
function redraw(article: Article, time: number): Article {
  const marks = markCorrected(article, 'Corrects the figures of the last month', time);
  const item = { ...article.item, ...marks, UpdatedDate: toInstant(time) };
  return { ...article, item, time, edition: nextEdition(article) };
}

/**
 * Corrects what readers may have open, stored or on a card: the headline and the text of one
 * article, and the picture of one infographic. Both keep their ids.
 */
export const corrections: LiveEvent = {
  pause: [25, 50],
  happen(stage) {
    const { archive, newsroom } = stage.service.library;
    const time = Date.now();
    const story = newsroom.find(developingId);
    const chart = newsroom.articles.find(({ picture }) => picture === 'Stock Levels');
    if (story) {
      const edition = writeDevelopingStory(nextEdition(story));
      announceArticle(stage, pasteStory(edition, time, archive));
    }
    if (chart) announceArticle(stage, redraw(chart, time));
  },
};
