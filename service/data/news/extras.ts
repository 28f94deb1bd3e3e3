import { mimeTypes, type FileKind } from '../files/mimeTypes';
import type { Writer } from '../phrases';
import type { Random } from '../random';
import { toInstant } from '../toInstant';
import type { Draft, LinkFragment, NewsItem, Properties } from './article';

/** Content types that have pictures and documents, and get corrections. */
const edited = ['Top News', 'News', 'Spotlight', 'Analytics', 'Briefing'];

const attachmentTitles = ['{^goods} data annex', '{month} balance table', 'Chart pack: {goods}'];

/** The films and sounds, as pages of the web platform. */
const recordings: Record<string, string | undefined> = {
  Podcast: 'media/market-talk.mp3',
  Video: 'media/market-film.mp4',
};

/** The links as a reader can follow them: a recording has no address of its own. */
export const completeLinks = (links: LinkFragment[], getAddress: (name: string) => string) =>
  links.map((link) =>
    recordings[link.LinkType] === link.Link ? { ...link, Link: getAddress(link.Link) } : link,
  );

type Beginning = {
  headline: string;
  write: Writer;
  random: Random;
};

/** Documents come first, because a card offers only those that do. */
export function makeLinks(
  { market, contentType }: Draft,
  { headline, write, random }: Beginning,
): LinkFragment[] {
  const makeId = (kind: string) =>
    `${kind}-${market.serviceLine.toLowerCase()}-${random.int(0x100000, 0xffffff).toString(16)}`;
  const makeFile = (kind: FileKind, title: string): LinkFragment => ({
    Link: makeId(kind),
    LinkDescription: write(title),
    LinkMimeType: mimeTypes[kind],
    LinkType: 'Document',
  });

  const Link = recordings[contentType];
  if (Link) return [{ Link, LinkDescription: headline, LinkType: contentType }];
  if (!edited.includes(contentType)) return [];

  const links: LinkFragment[] = [];
  if (random.chance(0.16)) {
    links.push(makeFile('pdf', random.pick(attachmentTitles)));
    if (random.chance(0.4)) links.push(makeFile('pdf', '{region} supplement'));
    if (random.chance(0.35)) links.push(makeFile('xlsx', '{^goods} price history'));
  }
  if (random.chance(contentType === 'Top News' ? 0.6 : 0.3)) {
    const Link = makeId(random.pick(market.scenes));
    links.push({ Link, LinkDescription: headline, LinkType: 'Thumbnail' });
  }
  return links;
}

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

type Changes = {
  fragments: Pick<Properties, 'CorrectionFragments' | 'UpdateFragments'>;
  /** The marks that lists show for these changes. */
  marks: Partial<NewsItem>;
};

/** Some articles were corrected or updated after they first came out. */
export function makeChanges({ contentType, time }: Draft, random: Random): Changes {
  const at = toInstant(time);
  const none = { CorrectionFragments: [], UpdateFragments: [] };
  const isEdited = edited.includes(contentType);
  if (isEdited && random.chance(0.05)) {
    const correction = { CorrectionReason: random.pick(corrections), CorrectionTimestamp: at };
    return {
      fragments: { ...none, CorrectionFragments: [correction] },
      marks: { CorrectionType: 'Correction', CorrectionTimestamp: at },
    };
  }
  if (isEdited && random.chance(0.12)) {
    const update = {
      UpdateType: 'Update',
      UpdateReason: random.pick(updates),
      UpdateTimestamp: at,
    };
    return { fragments: { ...none, UpdateFragments: [update] }, marks: { UpdateType: 'Update' } };
  }
  return { fragments: none, marks: {} };
}
