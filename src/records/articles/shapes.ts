import type { Facet, FacetValue } from '@/constants/filters';
import {
  either,
  lazy,
  list,
  type Members,
  number,
  optional,
  orElse,
  record,
  required,
  type Shape,
  text,
  textOrNumber,
} from '@/utils/shape';

import type {
  ArticleChanges,
  ArticleResponse,
  CorrectionFragment,
  LinkFragment,
  NewsSearchItem,
  NewsSearchPage,
  UpdateFragment,
} from './types';

// A list that is missing here stays missing: another record of the same article may have it.
const texts = optional(list(text));

const links = optional(
  list(
    record<LinkFragment>({
      Link: required(text),
      LinkDescription: text,
      LinkMimeType: text,
      LinkType: text,
      Id: text,
      ReportName: text,
      MimeType: text,
    }),
  ),
);

const changeMembers: Members<ArticleChanges> = {
  CorrectionFragments: optional(
    list(record<CorrectionFragment>({ CorrectionReason: text, CorrectionTimestamp: text })),
  ),
  UpdateFragments: optional(
    list(record<UpdateFragment>({ UpdateType: text, UpdateReason: text, UpdateTimestamp: text })),
  ),
};

const itemMembers: Members<NewsSearchItem> = {
  Id: required(text),
  Sid: text,
  Headline: text,
  Name: text,
  UpdatedDate: text,
  ContentType: text,
  ContentGroup: text,
  ImportantStory: textOrNumber,

  Summary: text,
  LeadText: text,
  Body: text,
  BodyText: text,
  Content: text,

  Author: either(texts, text),
  Geography: texts,
  Commodity: texts,
  Sector: texts,
  ServiceLine: texts,
  PageNumber: texts,
  LinkFragment: links,

  CorrectionType: text,
  UpdateType: text,
  CorrectionTimestamp: text,
  Properties: record<NonNullable<NewsSearchItem['Properties']>>({
    ...changeMembers,
    Language: text,
    LinkReferenceIds: texts,
    LinkFragments: links,
  }),
  properties: record<ArticleChanges>(changeMembers),

  ReportName: text,
  ReportTitle: text,
  ReportType: text,
  Publication: texts,
  PublicationGrouping: optional(
    list(
      record<{ Id: string; MimeType: string }>({ Id: required(text), MimeType: required(text) }),
    ),
  ),
  PackageShortCode: text,
  Language: text,
  CoverDate: text,
  MimeType: text,
  ParsedMimeType: text,

  DocumentType: text,
  SubDocumentType: text,
  WellIdentifier: text,
  Country: text,
  PublicationDate: either(texts, text),
};

const newsItem = record<NewsSearchItem>(itemMembers);

/** Without a number, the page is taken for the one that was asked for, and for the last one. */
export const newsPageShape = (askedPage = 1) =>
  record<NewsSearchPage>({
    Page: orElse(number, askedPage),
    TotalPages: orElse(number, askedPage),
    TotalRecordCount: number,
    Items: required(list(newsItem)),
  });

export const articleShape: Shape<ArticleResponse> = record<ArticleResponse>({
  ...itemMembers,
  Commodities: texts,
  DateLines: texts,
  HighlightedContent: text,
  RelatedArticles: optional(list(newsItem)),
  Translation: optional(list(lazy(() => articleShape))),
});

export const facetValue: Shape<FacetValue> = record<FacetValue>({
  Value: required(text),
  Count: number,
  Child: optional(list(lazy(() => facetValue))),
});

export const facetsShape = list(
  record<Facet>({ Name: text, DisplayName: text, Values: list(facetValue) }),
);

export const namesShape = list(record<{ Name: string }>({ Name: required(text) }));
