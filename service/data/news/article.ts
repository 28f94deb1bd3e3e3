import type { Market, Story } from '../markets/market';
import type { Archive } from '../prices/archive';
import type { Entry } from '../search/entry';
import type { Format, Picture } from './formats';

export type LinkFragment = {
  Link: string;
  LinkDescription: string;
  LinkMimeType?: string;
  LinkType: string;
};

export type CorrectionFragment = {
  CorrectionReason: string;
  CorrectionTimestamp: string;
};

export type UpdateFragment = {
  UpdateType: string;
  UpdateReason: string;
  UpdateTimestamp: string;
};

export type Properties = {
  Language: string;
  LinkReferenceIds: string[];
  LinkFragments: LinkFragment[];
  CorrectionFragments: CorrectionFragment[];
  UpdateFragments: UpdateFragment[];
};

/** An article as an entry of a list. */
export type NewsItem = {
  Id: string;
  Headline: string;
  UpdatedDate: string;
  ContentType: string;
  ContentGroup: string;
  ImportantStory?: number;
  Summary: string;
  LeadText: string;
  Content?: string;
  Author: string[];
  Geography: string[];
  Commodity: string[];
  Sector: string[];
  ServiceLine: string[];
  PageNumber: string[];
  LinkFragment: LinkFragment[];
  CorrectionType?: string;
  CorrectionTimestamp?: string;
  UpdateType?: string;
  Properties: Properties;
};

/** The text of an article, generated when somebody opens it. */
export type ArticleText = {
  Body: string;
  HighlightedContent: string;
};

export type Article = Entry & {
  item: NewsItem;
  market: Market;
  topic: string;
  /** Where it was written. */
  place: string;
  picture?: Picture;
  write(): ArticleText;
  /** How often it was corrected while the market moved. */
  edition?: number;
  /** The article in all its languages, the original first; absent when there is only one. */
  versions?: Article[];
};

export type Draft = {
  /** The source of its figures. */
  archive: Archive;
  seed: string;
  /** Made from the seed if it is not given. */
  id?: string;
  market: Market;
  story: Format & Pick<Story, 'symbol'>;
  time: number;
  region: string;
  contentType: string;
  /** The whole text, for articles that are not generated from patterns. */
  paragraphs?: string[];
  /** The same with its markup, as its editors left it. */
  text?: ArticleText;
  language?: string;
  /** The article that this one translates. */
  originalId?: string;
};
