import { createSelector } from 'reselect';

import { AppConstants } from '@/constants/appConstants';
import { getOriginalId, type VersionsRoot } from '@/features/article/selectors';
import { cacheSelector } from '@/store/cacheSelector';
import {
  getArticleLastFetchDate,
  getBookmarksLastFetchDate,
  type LastFetchDatesRoot,
} from '@/store/lastFetchDates/selectors';
import type { RootWith } from '@/store/slices';
import { getOwn } from '@/utils/getOwn';
import { readDate } from '@/utils/readDate';

import {
  type BookmarkLink,
  type BookmarkList,
  type FormerPlace,
  getArticleId,
  type SavedArticle,
  toLists,
} from './folders';
import { findOpenList, getShownFolders } from './slice';

export type BookmarksRoot = RootWith<'bookmarks'>;
type Root = BookmarksRoot & LastFetchDatesRoot;
export type MarksRoot = BookmarksRoot & VersionsRoot;

const noLists: BookmarkList[] = [];
const noLinks: BookmarkLink[] = [];

export const getWatchBffData = ({ bookmarks }: BookmarksRoot) => bookmarks.record;
export const isRead = ({ bookmarks }: BookmarksRoot) => bookmarks.isRead;
export const hasFailedToLoad = ({ bookmarks }: BookmarksRoot) => bookmarks.hasFailed;
export const getPendingChanges = ({ bookmarks }: BookmarksRoot) => bookmarks.changes;
export const getBookmarkEditMode = ({ bookmarks }: BookmarksRoot) => bookmarks.editMode;
export const getError = ({ bookmarks }: BookmarksRoot) => bookmarks.error;
export const getActiveRoute = ({ bookmarks }: BookmarksRoot) => bookmarks.activeRouteTab;
export const getSelectedTabName = ({ bookmarks }: BookmarksRoot) => bookmarks.selectedTabName;

const getLists = createSelector([getWatchBffData, getPendingChanges], (record, changes) =>
  toLists(getShownFolders({ record, changes })),
);

/** The user's lists; none when they were loaded too long ago to be shown. */
export const getBookmarkCategories: (state: Root) => BookmarkList[] = cacheSelector({
  originSelector: getLists,
  lastLoadDateSelector: getBookmarksLastFetchDate,
  lifeTime: AppConstants.BOOKMARKS_LIFETIME,
  noCacheValue: noLists,
});

/** The newest list comes first. */
export const getBookmarkListNames = createSelector([getBookmarkCategories], (lists) =>
  lists.map(({ name }) => name).toReversed(),
);

/** The list into which the user saved last; without one, the newest. */
export const getLastBookmarkList = createSelector(
  [getLists, ({ bookmarks }: BookmarksRoot) => bookmarks.lastListId],
  (lists, lastId) => lists.find(({ id }) => id === lastId) ?? lists.at(-1) ?? null,
);

export const getActiveBookmark = createSelector(
  [getBookmarkCategories, ({ bookmarks }: BookmarksRoot) => bookmarks.activeListId],
  findOpenList,
);

export type ArticleBookmark = {
  /** The article is in some list. */
  active: boolean;
  /** A change is being saved. A change that waits for a connection is shown as done. */
  isLoading: boolean;
};

/** By article id. */
export const getArticleBookmarks = createSelector(
  [getLists, getPendingChanges, ({ bookmarks }: BookmarksRoot) => bookmarks.isHeldBack],
  (lists, changes, isHeldBack) => {
    // Without a prototype, so that an id such as "constructor" finds nothing.
    const marks: Record<string, ArticleBookmark | undefined> = Object.create(null);
    for (const { links } of lists) {
      for (const { id } of links) marks[id] = { active: true, isLoading: false };
    }
    for (const { change } of changes) {
      const id =
        'articleId' in change ? change.articleId : 'article' in change && change.article?.Id;
      if (id) marks[id] = { active: marks[id]?.active ?? false, isLoading: !isHeldBack };
    }
    return marks;
  },
);

/** Leaves places among the stored articles for those that were read last. */
const MOST_COPIES = AppConstants.ARTICLES_LIMIT / 2;

/** The articles of all lists. The newest, which stand at the end of each, come first. */
const getSavedIds = createSelector([getLists], (lists) => {
  const places = lists.flatMap(({ links }) =>
    links.map(({ id }, index) => ({ id, age: links.length - index })),
  );
  return new Set(places.sort((a, b) => a.age - b.age).map(({ id }) => id));
});

/** The saved articles that can always be read offline. */
export const getNewestSaved = createSelector([getSavedIds], (saved) =>
  [...saved].slice(0, MOST_COPIES),
);

/**
 * The saved articles that cannot be read offline yet: their copies have failed or are too old, or
 * they were saved on another device.
 */
export function getMissingCopies(state: Root): string[] {
  const oldest = Date.now() - AppConstants.BOOKMARKS_LIFETIME;
  const saved = getSavedIds(state);
  const unread = getNewestSaved(state).filter(
    (id) => (getArticleLastFetchDate(id)(state) ?? 0) < oldest,
  );
  const failed = state.bookmarks.copiesToGet.filter((id) => saved.has(id));
  return [...new Set([...failed, ...unread])];
}

/** The saved articles among these that were corrected after their copies had been read. */
export const getOutdatedCopies = (items: readonly SavedArticle[]) => (state: MarksRoot) => {
  const saved = getSavedIds(state);
  return items.filter(({ Id, UpdatedDate = '' }) => {
    const read = saved.has(Id) && getOwn(state.newsDetails, Id)?.data?.UpdatedDate;
    return read && readDate(UpdatedDate) > readDate(read);
  });
};

/** An article whose mark is shown. */
export type MarkedArticle = SavedArticle & {
  /** It was opened from the saved articles, so other languages of it do not count. */
  isSavedVersion?: boolean;
};

type ArticleMark = ArticleBookmark & {
  /** The versions of the article that are in some list. */
  savedIds: readonly string[];
};

const noMark: ArticleMark = { active: false, isLoading: false, savedIds: [] };

const joinMarks = (marks: readonly (readonly [id: string, mark?: ArticleBookmark])[]) => ({
  active: marks.some(([, mark]) => mark?.active),
  isLoading: marks.some(([, mark]) => mark?.isLoading),
  savedIds: marks.flatMap(([id, mark]) => (mark?.active ? [id] : [])),
});

/** By the id that the versions of an article share. */
const getMarksOfAllVersions = createSelector(
  [getArticleBookmarks, getOriginalId],
  (marks, toOriginal) => {
    const groups = new Map<string, [string, ArticleBookmark?][]>();
    for (const entry of Object.entries(marks)) {
      const originalId = toOriginal(entry[0]);
      groups.set(originalId, [...(groups.get(originalId) ?? []), entry]);
    }
    return new Map([...groups].map(([id, group]) => [id, joinMarks(group)]));
  },
);

/** The mark of an article. It is the same in all languages, of which the user saves one. */
export const getArticleMark =
  ({ Id, isSavedVersion = false }: MarkedArticle) =>
  (state: MarksRoot): ArticleMark =>
    isSavedVersion
      ? joinMarks([[Id, getArticleBookmarks(state)[Id]]])
      : (getMarksOfAllVersions(state).get(getOriginalId(state)(Id)) ?? noMark);

/** Where the article stood when its mark was pressed off, in the lists that there still are. */
export const getFormerPlaces =
  ({ Id, isSavedVersion = false }: MarkedArticle) =>
  (state: MarksRoot): FormerPlace[] => {
    const toOriginal = isSavedVersion ? (id: string) => id : getOriginalId(state);
    const listIds = getLists(state).map(({ id }) => id);
    return state.bookmarks.formerPlaces.filter(
      ({ listId, item }) =>
        listIds.includes(listId) && toOriginal(getArticleId(item) ?? '') === toOriginal(Id),
    );
  };

/** The articles of a list, in its order. */
export const getSuppressedBookmarkLinksByCategoryId = (
  listId: BookmarkList['id'],
): ((state: Root) => BookmarkLink[]) =>
  createSelector(
    [getBookmarkCategories],
    (lists) => lists.find(({ id }) => id === listId)?.links ?? noLinks,
  );

export const getAllBookmarkListsThatIncludeBookmark = (article: SavedArticle) =>
  createSelector([getLists], (lists) =>
    lists.filter(({ links }) => links.some(({ id }) => id === article.Id)),
  );

export const isListEdited = (listId: BookmarkList['id']) => (state: BookmarksRoot) =>
  Object.hasOwn(getBookmarkEditMode(state), listId);

export const isEditModeActive = (state: BookmarksRoot) =>
  Object.keys(getBookmarkEditMode(state)).length > 0;
