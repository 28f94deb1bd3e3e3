/*
 * Produces the whole archive of articles for a given moment. Each plan is spread over time slots,
 * the slots are sorted, and every slot is dealt a story from its source, which makeArticle turns
 * into an article. Translated, pasted and developing stories join at the end with ages of their
 * own, and the list is sorted once more. Randomness comes from generators seeded with fixed names,
 * so the choices can be repeated.
 */
import { DAY } from '../durations';
import type { Market, Story } from '../markets/market';
import { markets } from '../markets/markets';
import type { Archive } from '../prices/archive';
import { createId, createRandom } from '../random';
import type { Article } from './article';
import { writeDevelopingStory } from './developingStory';
import { formats, type Format } from './formats';
import { makeArticle } from './makeArticle';
import { pastedStories } from './pastedStories';
import { pasteStory } from './pasteStory';
import { plans, type Plan, type Source } from './plan';
import { translatedStories, type TranslatedStory } from './translated';

const span = 60 * DAY;

type Assignment = {
  market: Market;
  story: Format & Partial<Story>;
};

/** All stories of a source, each with its desk. */
const listAssignments = (source: Source): Assignment[] =>
  markets.flatMap((market) => {
    const stories: Assignment['story'][] =
      source === 'news' || source === 'commentary' || source === 'analysis'
        ? market[source]
        : formats[source].filter(({ sectors }) => !sectors || sectors.includes(market.sector));
    return stories.map((story) => ({ market, story }));
  });

/** Gives out the stories in turn; none repeats before all others were used. */
function createDealer(source: Source) {
  // A seed for each source keeps the dealers independent: drawing more from one does not reorder
  // another.
  const random = createRandom(`stories of ${source}`);
  const all = listAssignments(source);
  let left: Assignment[] = [];
  return () => {
    if (left.length === 0) left = random.sample(all, all.length);
    return left.pop() as Assignment;
  };
}

type Slot = {
  plan: Plan;
  time: number;
  seed: string;
};

/**
 * The times at which the articles of one kind were published: more of them lately, the latest a
 * short while ago.
 */
function listSlots(plan: Plan, place: number, count: number, now: number): Slot[] {
  const random = createRandom(`times of ${place}`);
  return Array.from({ length: count }, (_, index) => {
    // The exponent crowds articles towards the present. Halfway through the slots, 0.5 to the
    // power of 1.8 is about 0.29, so half of them fall within roughly the last 17 of the sixty
    // days. The extra minutes keep even the first slot before now.
    const age = span * ((index + random.next()) / count) ** 1.8 + random.int(2, 25) * 60_000;
    return { plan, time: now - age, seed: `${plan.contentType} ${place} ${index}` };
  });
}

function writeTranslated(
  { contentType, sector, age, versions, ...tags }: TranslatedStory,
  now: number,
  archive: Archive,
): Article[] {
  const market = markets.find((one) => one.sector === sector);
  if (!market) throw new Error(`Nobody writes about ${sector}`);
  // Made from the tags without the versions, so all languages share it and differ only in the
  // language added for their ids.
  const seed = JSON.stringify(tags);
  // Must be built exactly like the id of the English version below, or the translations would
  // refer to an article that does not exist.
  const originalId = createId(`${seed} English`);
  const articles = Object.entries(versions).map(([language, { headline, paragraphs }]) =>
    makeArticle(
      {
        archive,
        seed,
        id: createId(`${seed} ${language}`),
        market,
        story: { headline, lead: paragraphs[0] ?? '' },
        time: now - age * 3_600_000,
        region: tags.geographies[0] ?? 'Global',
        contentType,
        paragraphs,
        language,
        originalId: language === 'English' ? undefined : originalId,
      },
      tags,
    ),
  );
  // Every version holds the same list, itself included. These are circular references, so an
  // article cannot go through JSON.stringify as it is.
  return articles.map((article) => Object.assign(article, { versions: articles }));
}

/** The articles of sixty days, newest first. */
export function createArticles(scale: number, now: number, archive: Archive): Article[] {
  // A plan whose scaled count rounds to zero yields no articles.
  const slots = plans
    .flatMap((plan, place) => listSlots(plan, place, Math.round(plan.count * scale), now))
    .sort((a, b) => b.time - a.time);

  const dealers = new Map<Source, () => Assignment>();
  const articles = slots.map(({ plan: { contentType, source }, time, seed }) => {
    // Kinds of article with the same source share one dealer, so a story used by one does not
    // return in another until the rest have had their turn.
    const deal = dealers.get(source) ?? createDealer(source);
    dealers.set(source, deal);
    const { market, story } = deal();
    // A generator of its own, so that choosing tags does not disturb the words, which are drawn
    // from the plain seed.
    const random = createRandom(`tags of ${seed}`);
    const near = random.pick(market.news);
    // Tags that the story lacks are borrowed from one random news story of the same market, so
    // that they fit together.
    const { geographies = near.geographies, commodities = near.commodities } = story;
    const region = geographies.find((name) => name !== 'Global') ?? 'Asia Pacific';
    return makeArticle(
      { archive, seed, market, story, time, contentType, region },
      { geographies, commodities, topic: story.topic ?? near.topic },
    );
  });
  // The added stories give their age in hours and may fall anywhere among the others, hence the
  // second sort.
  return [
    ...articles,
    ...translatedStories.flatMap((story) => writeTranslated(story, now, archive)),
    ...[...pastedStories, writeDevelopingStory(0)].map((story) =>
      pasteStory(story, now - story.age * 3_600_000, archive),
    ),
  ].sort((a, b) => b.time - a.time);
}
