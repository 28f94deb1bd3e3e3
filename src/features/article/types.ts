import type { ArticleChanges, ArticleResponse, LinkFragment } from '@/records/articles/types';

/** How an article is being loaded. Lists have a `LoadType` of their own, in `contentEnums.ts`. */
export const LoadType = {
  Idle: 'idle',
  /** There is nothing to show yet. */
  Load: 'load',
  Refresh: 'refresh',
  /** The cached article is shown meanwhile. */
  LoadInBackground: 'loadInBackground',
} as const;
export type LoadType = (typeof LoadType)[keyof typeof LoadType];

/** A name, with the e-mail address where the service gives one. */
export type AuthorEntry = readonly [name: string, email?: string];

type WithAuthors<Record> = Omit<Record, 'Author'> & { Author?: AuthorEntry[] };

/** One of an article's languages, as it comes with the article. */
export type ArticleVersion = Omit<ArticleResponse, 'RelatedArticles' | 'Translation'>;

/** A cached article. One that was only loaded as related to another has no body. */
export type ArticleData = WithAuthors<Omit<ArticleResponse, 'RelatedArticles' | 'Translation'>> & {
  Translation?: ArticleVersion[];
};

export type NewsDetailsItem = {
  loadType: LoadType;
  error: unknown;
  data: ArticleData | null;
  /** Ids, in the order of the service. */
  relatedArticles: readonly string[];
  /** Only for a language version: the article to which it belongs. */
  parentId?: string;
};

/** The data that the page of an article needs. */
export type ArticleViewModel = {
  id: string;
  headline: string;
  commodities: readonly string[];
  geography: readonly string[];
  author: readonly AuthorEntry[];
  /** HTML, like `lead` and `highlightedContent`. */
  body: string;
  /** The first paragraph, as the list of the article has it. */
  lead: string;
  highlightedContent: string;
  updateDate: string;
  /** Where it was written. */
  location: string;
  contentType: string;
  /** Whether the body is a page of figures in columns of equal width. */
  isTabular: boolean;
  loadType: LoadType;
  /** Why the last load has failed; null unless it has. */
  error: unknown;
  relatedArticles: readonly ArticleData[];
  /** Only an address of the former web site is known, which leads to no content. */
  isOldArticle: boolean;
  importantStory: number | string;
  properties?: ArticleChanges;
  /** The name of the language in which it is written, if that is known. */
  language?: string;
  LinkFragment: readonly LinkFragment[];
  /** The article of which this is a language version; empty otherwise. */
  parentId: string;
  /** The id of the saved link that leads here; empty when it was opened elsewhere. */
  savedId: string;
};

/** The lists whose articles the article sheet can show as pages. */
export const NewsDetailsSourceType = {
  News: 'News',
  Bookmarks: 'Bookmarks',
  SearchNews: 'SearchNews',
  SearchNewsAutocomplete: 'SearchNewsAutocomplete',
  Default: 'Default',
  Spotlight: 'Spotlight',
  WrittenContent: 'WrittenContent',
} as const;
export type NewsDetailsSourceType =
  (typeof NewsDetailsSourceType)[keyof typeof NewsDetailsSourceType];
