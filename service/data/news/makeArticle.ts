import { codesOf } from '../prices/listSymbols';
import { createId } from '../random';
import { toSearchText } from '../search/query';
import { toInstant } from '../toInstant';
import { commodityTree, geographyTree, withAllAbove } from '../trees';
import type { Article, Draft, NewsItem, Properties } from './article';
import { writeBody } from './body';
import { compose } from './compose';
import { makeChanges, makeLinks } from './extras';
import { addressOf, reporters } from './people';
import { getContentGroup, kindsWithSymbols } from './plan';
import { listTypeNames } from './typeNames';

/**
 * The fields by which articles are searched. Regions and commodities include all that they belong
 * to.
 */
const fields: Record<string, (article: Article) => Iterable<string>> = {
  id: ({ item }) => [item.Id],
  contentType: ({ item }) => listTypeNames(item.ContentType),
  // Lists of events call the content type "document type".
  documentType: ({ item }) => [item.ContentType],
  contentGroup: ({ item }) => [item.ContentGroup],
  language: ({ item }) => [item.Properties.Language],
  sector: ({ item }) => item.Sector,
  serviceLine: ({ item }) => item.ServiceLine,
  pageNumber: ({ item }) => item.PageNumber,
  subject: ({ topic }) => [topic],
  subjectArea: ({ topic }) => [topic],
  commodity: ({ item }) => withAllAbove(commodityTree, item.Commodity),
  geography: ({ item }) => withAllAbove(geographyTree, item.Geography),
  richMediaImageTitle: ({ picture }) => (picture ? [picture] : []),
};

type Tags = {
  commodities: string[];
  geographies: string[];
  topic: string;
};

/** Makes the list entry of an article; its text is generated when somebody opens it. */
export function makeArticle(draft: Draft, { commodities, geographies, topic }: Tags): Article {
  const { seed, market, time, contentType } = draft;
  const { headline, lead, write, random } = compose(draft);
  const reporter = random.pick(reporters);
  const editor = random.pick(reporters);

  const links = makeLinks(draft, { headline, write, random });
  const { fragments, marks } = makeChanges(draft, random);
  const properties: Properties = {
    Language: draft.language ?? 'English',
    LinkReferenceIds: draft.originalId ? [draft.originalId] : [],
    LinkFragments: links,
    ...fragments,
  };
  const isFlash = contentType === 'Flash';

  const item: NewsItem = {
    Id: draft.id ?? createId(seed),
    Headline: headline,
    UpdatedDate: toInstant(time),
    ContentType: contentType,
    ContentGroup: getContentGroup(contentType),
    ...(isFlash && { ImportantStory: 1 }),
    Summary: isFlash ? '' : lead,
    LeadText: lead,
    Author: [
      reporter.name,
      addressOf(reporter),
      ...(editor === reporter || random.chance(0.6) ? [] : [editor.name]),
    ],
    Geography: geographies,
    Commodity: commodities,
    Sector: [market.sector],
    ServiceLine: [market.serviceLine],
    PageNumber: [String(random.int(1, 1999)).padStart(4, '0')],
    LinkFragment: links,
    ...marks,
    Properties: properties,
  };

  const article: Article = {
    item,
    time,
    market,
    topic,
    place: reporter.place,
    picture: draft.story.picture,
    text: toSearchText(
      [
        headline,
        lead,
        contentType,
        topic,
        market.sector,
        ...commodities,
        ...geographies,
        ...(kindsWithSymbols.includes(contentType) ? codesOf(market) : []),
      ].join(' '),
    ),
    values: (field) => fields[field]?.(article) ?? [],
    write: () => writeBody(draft),
  };
  return article;
}
