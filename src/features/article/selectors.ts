import { createSelector } from 'reselect';

import { AppConstants } from '@/constants/appConstants';
import { cacheSelector } from '@/store/cacheSelector';
import { getArticleLastFetchDate, type LastFetchDatesRoot } from '@/store/lastFetchDates/selectors';
import type { RootWith } from '@/store/slices';
import { getOwn } from '@/utils/getOwn';

import { withAuthorEntries } from './authorEntries';
import { initialNewsDetailsItem } from './newsDetails';
import { initialOldNewsDetails } from './oldNewsDetails';
import { initialNewsDetailsTranslationItem, type NewsDetailsTranslationItem } from './translations';
import type { ArticleData, NewsDetailsItem } from './types';

export type ArticleRoot = LastFetchDatesRoot & RootWith<'newsDetails' | 'newsDetailsTranslations'>;
/** The part of the state that knows which articles are versions of the same. */
export type VersionsRoot = RootWith<'newsDetails'>;
export type OldArticleRoot = RootWith<'oldNewsDetails'>;

export type ArticleSelector<Value> = (state: ArticleRoot) => Value;

export type TranslationView = NewsDetailsTranslationItem & {
  /** The article to which the versions belong; absent while the article is not known. */
  parentId?: string;
};

const noItems: readonly NewsDetailsItem[] = [];

export const getNewsDetailsRootState = ({ newsDetails }: ArticleRoot) => newsDetails;

const getEntry = (articleId: string) => (state: ArticleRoot) =>
  getOwn(state.newsDetails, articleId);

const getParentId = ({ Id, Properties }: ArticleData) => Properties?.LinkReferenceIds?.[0] ?? Id;

/** Each known version of an article in another language, with the article that it belongs to. */
const getOriginals = createSelector(
  [({ newsDetails }: VersionsRoot) => newsDetails],
  (entries): ReadonlyMap<string, string> => {
    const originals = new Map<string, string>();
    for (const { data } of Object.values(entries)) {
      if (!data) continue;
      const parentId = getParentId(data);
      for (const { Id } of [data, ...(data.Translation ?? [])]) {
        if (Id !== parentId) originals.set(Id, parentId);
      }
    }
    return originals;
  },
);

/** Finds the id that all language versions of an article share. */
export const getOriginalId = createSelector(
  [getOriginals],
  (originals) => (articleId: string) => originals.get(articleId) ?? articleId,
);

/** One version of each language in a row: the newest. */
function joinVersions(versions: NonNullable<NewsDetailsTranslationItem['data']>) {
  const joined: (typeof versions)[number][] = [];
  for (const version of versions) {
    const last = joined.at(-1);
    if (last?.label !== version.label) joined.push(version);
    else if ((version.UpdatedDate ?? '') > (last.UpdatedDate ?? '')) joined.splice(-1, 1, version);
  }
  return joined;
}

/** The languages of an article and which of them is chosen. */
export function createTranslationSelector(articleId: string): ArticleSelector<TranslationView> {
  const getData = (state: ArticleRoot) => getEntry(articleId)(state)?.data;
  const getVersions = (state: ArticleRoot) => {
    const data = getData(state);
    return data && getOwn(state.newsDetailsTranslations, getParentId(data));
  };

  return createSelector([getData, getVersions], (data, versions): TranslationView => {
    if (!data) return initialNewsDetailsTranslationItem;
    const { error, activeTranslation, data: list } = versions ?? initialNewsDetailsTranslationItem;
    const own = list?.find(({ key }) => key === articleId)?.key;
    return {
      error,
      activeTranslation: activeTranslation ?? own ?? null,
      data: list && joinVersions(list),
      parentId: getParentId(data),
    };
  });
}

/** Exactly this version of an article, whatever language the reader has chosen. */
export const getVersionById =
  (articleId: string): ArticleSelector<NewsDetailsItem> =>
  (state) =>
    getEntry(articleId)(state) ?? initialNewsDetailsItem;

/** An article in the language that the reader has chosen. */
export function getItemById(articleId: string): ArticleSelector<NewsDetailsItem> {
  const getOwn = getEntry(articleId);
  const getTranslation = createTranslationSelector(articleId);
  const getChosenId = (state: ArticleRoot) => getTranslation(state).activeTranslation ?? articleId;
  const getChosen = (state: ArticleRoot) => getEntry(getChosenId(state))(state);

  return createSelector([getOwn, getChosen, getChosenId], (own, chosen, chosenId) => {
    // An article that was only loaded as related to another has an entry, but no text to read.
    if (chosenId === articleId || chosen?.data?.Body !== undefined) {
      return chosen ?? initialNewsDetailsItem;
    }
    if (!own) return initialNewsDetailsItem;
    const versions = own.data?.Translation;
    const version = versions?.find(({ Id }) => Id === chosenId);
    if (!version) return { ...own, data: null };
    const data = { ...withAuthorEntries(version), Translation: versions };
    return { ...own, data, parentId: articleId };
  });
}

const withLifetime = <Value>(
  articleId: string,
  originSelector: ArticleSelector<Value>,
  noCacheValue: Value,
): ArticleSelector<Value> =>
  cacheSelector({
    originSelector,
    lastLoadDateSelector: getArticleLastFetchDate(articleId),
    lifeTime: AppConstants.BOOKMARKS_LIFETIME,
    noCacheValue,
  });

export const getCachedItemById = (articleId: string) =>
  withLifetime(articleId, getItemById(articleId), initialNewsDetailsItem);

export const getCachedVersionById = (articleId: string) =>
  withLifetime(articleId, getVersionById(articleId), initialNewsDetailsItem);

/** Whether an article can be read without a connection. */
export const hasCachedArticle = (state: ArticleRoot, articleId: string): boolean =>
  withLifetime(
    articleId,
    (root) => getEntry(articleId)(root)?.data?.Body !== undefined,
    false,
  )(state);

/** The related articles of an article, as far as they have been loaded. */
export function getRelatedItems(articleId: string): ArticleSelector<readonly NewsDetailsItem[]> {
  const getSelectors = createSelector(
    [(state: ArticleRoot) => getEntry(articleId)(state)?.relatedArticles],
    (ids = []) => ids.map(getItemById),
  );
  let items = noItems;
  return (state) => {
    const current = getSelectors(state).map((select) => select(state));
    const isSame =
      current.length === items.length && current.every((item, index) => item === items[index]);
    if (!isSame) items = current;
    return items;
  };
}

export const getCachedRelatedItems = (articleId: string) =>
  withLifetime(articleId, getRelatedItems(articleId), noItems);

export const getOldNewsDetailsRootState = ({ oldNewsDetails }: OldArticleRoot) => oldNewsDetails;

export const getOldNewsDetailsById = (id: number) => (state: OldArticleRoot) =>
  getOwn(state.oldNewsDetails, id) ?? initialOldNewsDetails;
