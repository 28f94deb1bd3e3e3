import { markets } from '../markets/markets';
import type { Archive } from '../prices/archive';
import { toInstant } from '../toInstant';
import type { Article, CorrectionFragment } from './article';
import { makeArticle } from './makeArticle';
import type { PastedStory } from './pastedStories';

/** What a correction adds to an article, and by which lists mark it. */
export function markCorrected({ item }: Article, reason: string, time: number) {
  const at = toInstant(time);
  const fragment: CorrectionFragment = { CorrectionReason: reason, CorrectionTimestamp: at };
  return {
    CorrectionType: 'Correction',
    CorrectionTimestamp: at,
    Properties: { ...item.Properties, CorrectionFragments: [fragment], UpdateFragments: [] },
  };
}

/** Makes an article of a text that has its own markup, which is sent as it is. */
export function pasteStory(story: PastedStory, time: number, archive: Archive): Article {
  const { id, edition, sector, contentType, headline, lead, text, ...rest } = story;
  const market = markets.find((one) => one.sector === sector);
  if (!market) throw new Error(`Nobody writes about ${sector}`);
  const region = rest.geographies[0] ?? 'Global';
  const article = makeArticle(
    {
      archive,
      seed: id ?? headline,
      id,
      market,
      story: { headline, lead },
      time,
      region,
      contentType,
      text,
    },
    rest,
  );
  const { summary = lead, author, correction } = rest;
  const [, ...others] = article.item.Author;
  Object.assign(article.item, {
    Summary: summary,
    LeadText: summary,
    ...(author && { Author: [author, ...others.slice(1)] }),
    ...(correction && markCorrected(article, correction, time)),
  });
  return { ...article, edition };
}
