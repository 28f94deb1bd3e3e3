import { createSelector } from 'reselect';

import { validateAuthor } from '@/features/article/authorEntries';
import { initialNewsDetailsItem } from '@/features/article/newsDetails';
import {
  type ArticleRoot,
  type ArticleSelector,
  getCachedItemById,
  getCachedRelatedItems,
  getCachedVersionById,
  getOldNewsDetailsById,
  type OldArticleRoot,
} from '@/features/article/selectors';
import type { ArticleData, ArticleViewModel, NewsDetailsItem } from '@/features/article/types';
import { updateMimeType } from '@/records/articles/attachments';
import type { LinkFragment, NewsSearchItem } from '@/records/articles/types';

import { type BookmarkLink, getArticleInfo } from './getArticleInfo';

const TABULAR_PAGE = 'Tabular Page';

const noTexts: readonly string[] = [];
const noLinks: readonly LinkFragment[] = [];
const noRecord: NewsSearchItem = { Id: '' };

type ShownData = ArticleData & { LinkFragment?: LinkFragment[] };

type ListRules = {
  /** Shows the list's summary as key points until the article is there. */
  hasKeyPoints?: boolean;
  /** Takes the links from the article itself where its record in the list does not have any. */
  hasArticleLinks?: boolean;
};

function getLinks(
  data: ArticleData | null,
  record: NewsSearchItem,
  { hasArticleLinks = false }: ListRules,
) {
  if (record.LinkFragment || !hasArticleLinks) return record.LinkFragment ?? [];
  // The record can be the article as it was when a link has opened it.
  const LinkFragment = data?.Properties?.LinkFragments ?? record.Properties?.LinkFragments;
  return updateMimeType({ Id: record.Id, LinkFragment }).LinkFragment ?? [];
}

/** The article, with missing members taken from its record in the list. */
function mergeItem(
  { data, ...entry }: NewsDetailsItem,
  record: NewsSearchItem = noRecord,
  rules: ListRules = {},
): NewsDetailsItem {
  const { Id, Headline = '', UpdatedDate = '', Content = '', LeadText } = record;
  const LinkFragment = getLinks(data, record, rules);
  const shown: ShownData = data
    ? { ...data, Headline: data.Headline || Headline, Id: data.Id || Id, LinkFragment }
    : {
        Id,
        Headline,
        UpdatedDate,
        LeadText,
        HighlightedContent: rules.hasKeyPoints ? Content : '',
        Author: validateAuthor(record.Author),
        Commodities: record.Commodity,
        LinkFragment,
      };
  return { ...entry, data: shown };
}

const isKnown = (data: ArticleData | null): data is ArticleData => data !== null;

/** The data for the page of an article, from the article and its record in the list. */
export function convertItem(
  { data, loadType, error, parentId = '' }: NewsDetailsItem,
  related: readonly NewsDetailsItem[],
  record?: NewsSearchItem,
): ArticleViewModel {
  return {
    id: data?.Id ?? '',
    headline: data?.Headline ?? '',
    commodities: data?.Commodities ?? noTexts,
    geography: record?.Geography ?? noTexts,
    author: data?.Author ?? [],
    body: data?.Body ?? '',
    lead: data?.LeadText ?? '',
    highlightedContent: data?.HighlightedContent ?? '',
    updateDate: data?.UpdatedDate ?? '',
    location: data?.DateLines?.[0] ?? '',
    contentType: record?.ContentType ?? '',
    isTabular: (record?.ContentType ?? data?.ContentType) === TABULAR_PAGE,
    loadType,
    error,
    relatedArticles: related.map((item) => item.data).filter(isKnown),
    isOldArticle: false,
    importantStory: record?.ImportantStory ?? '',
    properties: data?.Properties,
    language: (data?.Properties ?? record?.Properties)?.Language,
    LinkFragment: data?.LinkFragment ?? data?.Properties?.LinkFragments ?? noLinks,
    parentId,
    savedId: '',
  };
}

/** The view of an article opened from a list whose records carry its tags. */
export const createListArticleSelector = <Root>(
  articleId: string,
  getItems: (state: Root) => readonly NewsSearchItem[] | null | undefined,
  rules: ListRules = {},
): ((state: ArticleRoot & Root) => ArticleViewModel) =>
  createSelector(
    [
      getCachedItemById(articleId),
      getCachedRelatedItems(articleId),
      (state: Root) => getItems(state)?.find(({ Id }) => Id === articleId),
    ],
    (entry, related, record) => convertItem(mergeItem(entry, record, rules), related, record),
  );

/** The view of an article that a search or another screen has found. */
export const createFoundArticleSelector = (
  record: NewsSearchItem,
): ArticleSelector<ArticleViewModel> =>
  createSelector(
    [getCachedItemById(record.Id), getCachedRelatedItems(record.Id)],
    (entry, related) => convertItem(mergeItem(entry, record, { hasArticleLinks: true }), related),
  );

/** The view of a single article. */
export const createSingleArticleSelector = (articleId: string): ArticleSelector<ArticleViewModel> =>
  createSelector([getCachedItemById(articleId)], (entry) => ({
    ...convertItem(entry, []),
    geography: entry.data?.Geography ?? noTexts,
  }));

/** The view of the article to which a saved link leads, in the language in which it was saved. */
export function getNewsDetailsByBookmarkLink(
  link: BookmarkLink,
): (state: ArticleRoot & OldArticleRoot) => ArticleViewModel {
  const info = getArticleInfo(link);
  const title = link.title ?? '';
  if (!info || info.isOld) {
    const nothing = {
      ...convertItem(initialNewsDetailsItem, []),
      headline: title,
      savedId: link.id,
    };
    if (!info) return () => nothing;
    return createSelector([getOldNewsDetailsById(info.articleId)], ({ loadType, error }) => ({
      ...nothing,
      loadType,
      error,
      isOldArticle: true,
    }));
  }
  return createSelector(
    [getCachedVersionById(info.articleId), getCachedRelatedItems(info.articleId)],
    (entry, related) => {
      const view = convertItem(entry, related);
      return {
        ...view,
        id: view.id || info.articleId,
        headline: view.headline || title,
        savedId: link.id,
      };
    },
  );
}
