import type { SearchFilters } from '@/constants/filters';

/** An attachment or a media link of an item. */
export type LinkFragment = {
  /** The file, picture or media reference. */
  Link: string;
  LinkDescription?: string;
  LinkMimeType?: string;
  /** "Thumbnail", "Video" or "Podcast" for media. */
  LinkType?: string;

  // Added by `updateMimeType` before a link is shown.
  Id?: string;
  ReportName?: string;
  MimeType?: string;
};

export type CorrectionFragment = { CorrectionReason?: string; CorrectionTimestamp?: string };
export type UpdateFragment = {
  UpdateType?: string;
  UpdateReason?: string;
  UpdateTimestamp?: string;
};

/** Corrections and updates of an article, each with its reason. */
export type ArticleChanges = {
  CorrectionFragments?: CorrectionFragment[];
  UpdateFragments?: UpdateFragment[];
};

/** One result of the content search. Which fields there are depends on the kind of content. */
export type NewsSearchItem = {
  Id: string;
  /** Of a heard: the same in all its versions. */
  Sid?: string;
  /** May hold HTML entities and tags. */
  Headline?: string;
  /** The title where there is no headline. */
  Name?: string;
  UpdatedDate?: string;
  ContentType?: string;
  ContentGroup?: string;
  /** 1 marks breaking news. */
  ImportantStory?: number | string;

  /** The teaser, the lead paragraph and the whole text, all HTML. */
  Summary?: string;
  LeadText?: string;
  Body?: string;
  BodyText?: string;
  Content?: string;

  Author?: string[] | string;
  Geography?: string[];
  Commodity?: string[];
  Sector?: string[];
  /** The n-th service line with the n-th page number names a key page. */
  ServiceLine?: string[];
  PageNumber?: string[];
  LinkFragment?: LinkFragment[];

  CorrectionType?: string;
  UpdateType?: string;
  CorrectionTimestamp?: string;
  Properties?: ArticleChanges & {
    Language?: string;
    /** The first is the article that this one translates. */
    LinkReferenceIds?: string[];
    LinkFragments?: LinkFragment[];
  };
  /** The same as an opened article carries them. */
  properties?: ArticleChanges;

  // Reports.
  ReportName?: string;
  ReportTitle?: string;
  ReportType?: string;
  Publication?: string[];
  PublicationGrouping?: { Id: string; MimeType: string }[];
  PackageShortCode?: string;
  Language?: string;
  CoverDate?: string;
  MimeType?: string;
  ParsedMimeType?: string;

  // Documents.
  DocumentType?: string;
  SubDocumentType?: string;
  WellIdentifier?: string;
  Country?: string;
  PublicationDate?: string[] | string;
};

export type NewsSearchPage = {
  Page: number;
  TotalPages: number;
  TotalRecordCount?: number;
  Items: NewsSearchItem[];
};

/** An article with all that its page shows. */
export type ArticleResponse = NewsSearchItem & {
  Commodities?: string[];
  DateLines?: string[];
  HighlightedContent?: string;
  RelatedArticles?: NewsSearchItem[];
  Translation?: NewsSearchItem[];
};

/** The body of a content search; what is absent is not sent. */
export type NewsSearchRequest = {
  page?: number;
  pageSize?: number;
  subjectType?: string | null;
  fromDate?: string;
  toDate?: string;
  subject?: readonly string[];
  contentType?: readonly string[];
  geography?: readonly string[];
  commodity?: readonly string[];
  sector?: readonly string[];
  publication?: readonly string[];
  query?: string;
  language?: readonly string[];
  richMediaImageTitle?: readonly string[];
  frequency?: readonly string[];
  mimeType?: string;
  groupBy?: 'publication';
  isArchived?: boolean;
  importantStory?: number;
  opensearch?: boolean;
  opensearchsort?: string;
};

/** What a search is narrowed by, apart from facets: the sheet's filters and what lists add. */
export type NewsFilters = SearchFilters & {
  /** An entry can be a list of sectors itself. */
  readonly sector?: readonly (string | readonly string[])[];
  readonly publication?: readonly string[];
  readonly frequency?: readonly string[];
  readonly mimeType?: string;
};
