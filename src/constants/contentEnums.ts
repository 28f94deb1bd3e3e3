/** How a paged list is being loaded. */
export const LoadType = {
  Idle: 'idle',
  Load: 'load',
  Refresh: 'refresh',
  PageLoad: 'pageLoad',
  /** Merges what the list has missed, without a loader or a notice. */
  CatchUp: 'catchUp',
} as const;
export type LoadType = (typeof LoadType)[keyof typeof LoadType];

/** The service's names for kinds of content, which must match letter by letter. */
export const ContentType = {
  MarketCommentary: 'Market Commentary',
  PortCommentary: 'Port Commentary',
  TopNews: 'Top News',
  News: 'News',
  /** Top news and news for users in China. */
  TopInsights: 'Top Insights',
  Insights: 'Insights',
  Spotlight: 'Spotlight',
  Rationale: 'Rationale',
  SubscriptionNotice: 'SubscriptionNotice',
  Package: 'Package',
  Infographic: 'Infographic',
  Analytics: 'Analytics',
  Promo: 'Promo',
  Flash: 'Flash',
  AltView: 'AltView',
  Tenders: 'Tenders',
  Blog: 'Blog',
  WrittenContentOther: 'WrittenContentOther',
  PromoVideo: 'Promo - Video',
  PromoPodCast: 'Promo - Podcast',
  Video: 'Video',
  PodCast: 'Podcast',
  ResearchReports: 'Research Reports',
  CompanyProfileReports: 'Company Profile Reports',
  MarketProfileReports: 'Market Profile Reports',
  Profile: 'Profile',
  Webinar: 'Webinar',
} as const;
export type ContentType = (typeof ContentType)[keyof typeof ContentType];

/** What a news search asks for unless content types were chosen. */
export const contentTypes: readonly string[] = [
  ContentType.TopNews,
  ContentType.News,
  ContentType.MarketCommentary,
  ContentType.Spotlight,
  ContentType.Flash,
  ContentType.Rationale,
  ContentType.Analytics,
];

/** The tab to which a news list or an opened article belongs. */
export const NewsTab = {
  TopNews: 'top',
  AllNews: 'all',
  AlertFeed: 'alert-feed',
  ClientEvents: 'clientEvents',
} as const;
export type NewsTab = (typeof NewsTab)[keyof typeof NewsTab];

/** The place from which an article was opened or shared, as usage events name it. */
export const AnalyticsLocation = {
  TopNews: 'TopNews',
  AllNews: 'AllNews',
  RelatedNews: 'RelatedNews',
  Search: 'Search',
  AlertFeed: 'AlertFeed',
  TopicMC: 'TopicMarketCommentary',
  TopicNews: 'TopicNews',
  TopicSN: 'TopicSubscriberNotes',
  Bookmarks: 'SavedItems',
  WrittenContent: 'WrittenContent',
  NewsInfographics: 'NewsInfographics',
  AnalyticsAndResearch: 'AnalyticsAndResearch',
  ClientEvents: 'ClientEvents',
} as const;
export type AnalyticsLocation = (typeof AnalyticsLocation)[keyof typeof AnalyticsLocation];

/** The content of a search-template page, the page kind that a link to the web app names. */
export const PageContentType = {
  Tenders: 'Tenders',
  Botes: 'Botes',
  Heards: 'Heards',
  SubscriberNotes: 'SubscriptionNotice',
} as const;
export type PageContentType = (typeof PageContentType)[keyof typeof PageContentType];

/** File kinds of reports and attachments, in lower case. */
export const ReportMimeType = {
  PDF: 'pdf',
  XLSX: 'xlsx',
  XLS: 'xls',
  GIF: 'gif',
  JPEG: 'jpeg',
  PNG: 'png',
  TIFF: 'tiff',
  TEXT: 'text',
  DOC: 'doc',
  TXT: 'txt',
  CSV: 'csv',
} as const;
export type ReportMimeType = (typeof ReportMimeType)[keyof typeof ReportMimeType];
