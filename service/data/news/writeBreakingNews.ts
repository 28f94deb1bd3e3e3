import { markets } from '../markets/markets';
import type { Archive } from '../prices/archive';
import { createRandom } from '../random';
import type { Article } from './article';
import { makeArticle } from './makeArticle';

type Announcement = { id: string; contentType: string; time: number };

/** Writes an article that is published now, under the id that was announced. */
export function writeBreakingNews(
  archive: Archive,
  { id, contentType, time }: Announcement,
): Article {
  const random = createRandom(id);
  const market = random.pick(markets);
  const story = random.pick(contentType === 'Market Commentary' ? market.commentary : market.news);
  const region = story.geographies.find((name) => name !== 'Global') ?? 'Asia Pacific';
  return makeArticle({ archive, seed: id, id, market, story, time, contentType, region }, story);
}
