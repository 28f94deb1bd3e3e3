import { createId } from '../random';
import { toSearchText } from '../search/query';
import { toInstant } from '../toInstant';
import { commodityTree, geographyTree, withAllAbove } from '../trees';
import type { Article, Draft, LinkFragment, NewsItem, Properties } from './article';
import { symbolsOf, writeBody } from './body';
import { compose } from './compose';
import { addressOf, reporters } from './people';
import { kindsWithSymbols } from './plan';

const corrections = [
  'Corrects the unit in the second paragraph',
  'Corrects spelling of port',
  'Corrects the loading month in the headline and first paragraph',
];
const updates = [
  'Adds comment from the operator and price reaction',
  'Adds shipping data',
  'Recasts with official statement, adds background in paragraphs 4 to 6',
];

const attachmentTitles = ['{^goods} data annex', '{month} balance table', 'Chart pack: {goods}'];

/** What an article can be found by. Regions and commodities count with all that they belong to. */
const fields: Record<string, (article: Article) => Iterable<string>> = {
  id: ({ item }) => [item.Id],
  contentType: ({ item }) => [item.ContentType],
  // The kind of document, as lists of events call it.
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

interface Tags {
  commodities: string[];
  geographies: string[];
  topic: string;
}

/** The list record of an article; its text is written when somebody opens it. */
export function makeArticle(draft: Draft, { commodities, geographies, topic }: Tags): Article {
  const { seed, market, time, contentType } = draft;
  const { headline, lead, write, random } = compose(draft);
  const reporter = random.pick(reporters);
  const editor = random.pick(reporters);

  const media = (LinkType: string, Link: string): LinkFragment => ({
    Link,
    LinkDescription: headline,
    LinkType,
  });
  const file = (kind: 'pdf' | 'xlsx', title: string): LinkFragment => ({
    Link: `${kind}-${market.serviceLine.toLowerCase()}-${random.int(0x100000, 0xffffff).toString(16)}`,
    LinkDescription: title,
    LinkMimeType:
      kind === 'pdf'
        ? 'application/pdf'
        : 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
    LinkType: 'Document',
  });

  // Documents stand first: a card offers them only then.
  const links: LinkFragment[] = [];
  const isRead = ['Top News', 'News', 'Spotlight', 'Analytics', 'Briefing'].includes(contentType);
  if (isRead && random.chance(0.16)) {
    links.push(file('pdf', write(random.pick(attachmentTitles))));
    if (random.chance(0.4)) links.push(file('pdf', write('{region} supplement')));
    if (random.chance(0.35)) links.push(file('xlsx', write('{^goods} price history')));
  }
  if (isRead && random.chance(contentType === 'Top News' ? 0.6 : 0.3)) {
    const scene = random.pick(market.scenes);
    const number = random.int(0x10000, 0xfffff).toString(16);
    links.push(media('Thumbnail', `${scene}-${market.serviceLine.toLowerCase()}-${number}`));
  }
  if (contentType === 'Video' || contentType === 'Podcast') {
    const name = createId(`media ${seed}`);
    links.push(media(contentType, `https://media.tavrin.example/${name}.mp3`));
  }

  const properties: Properties = {
    Language: draft.language ?? 'English',
    LinkReferenceIds: draft.originalId ? [draft.originalId] : [],
    LinkFragments: links,
    CorrectionFragments: [],
    UpdateFragments: [],
  };
  const isFlash = contentType === 'Flash';
  const UpdatedDate = toInstant(time);
  const change: Partial<NewsItem> = {};
  if (isRead && random.chance(0.05)) {
    properties.CorrectionFragments.push({
      CorrectionReason: random.pick(corrections),
      CorrectionTimestamp: UpdatedDate,
    });
    Object.assign(change, { CorrectionType: 'Correction', CorrectionTimestamp: UpdatedDate });
  } else if (isRead && random.chance(0.12)) {
    properties.UpdateFragments.push({
      UpdateType: 'Update',
      UpdateReason: random.pick(updates),
      UpdateTimestamp: UpdatedDate,
    });
    change.UpdateType = 'Update';
  }

  const item: NewsItem = {
    Id: draft.id ?? createId(seed),
    Headline: headline,
    UpdatedDate,
    ContentType: contentType,
    ContentGroup: contentType === 'SubscriptionNotice' ? contentType : 'News',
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
    ...change,
    Properties: properties,
  };

  const article: Article = {
    item,
    time,
    market,
    topic,
    reporter,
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
        ...(kindsWithSymbols.includes(contentType) ? symbolsOf(market) : []),
      ].join(' '),
    ),
    values: (field) => fields[field]?.(article) ?? [],
    write: () => writeBody(draft),
  };
  return article;
}
