import { createAction, createReducer, current, type Reducer } from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';

import { saveImagesFail, saveImagesSuccess } from '@/features/article/images/imageSlices';
import { fetchArticle } from '@/features/article/newsDetails';
import { BOOKMARKS_TABS } from '@/hub/names';
import { type ChangeQueue, changeQueue } from '@/store/changeQueue';
import { createDeleteListActions } from '@/store/createDeleteListActions';
import { createEditModeActions } from '@/store/createEditModeActions';
import { createSortActions } from '@/store/createSortActions';
import { editModeHelper, type EditModeState } from '@/store/editModeHelper';
import type { RehydrateAction } from '@/store/persistence/rehydrate';
import { write } from '@/store/write';

import {
  applyChange,
  type BookmarkChange,
  type BookmarkFolder,
  type BookmarkLink,
  type BookmarkList,
  findPlaces,
  type FormerPlace,
  getArticleId,
  getListIds,
  getListName,
  isFolder,
  type SavedArticle,
  toAssignment,
  toLists,
} from './folders';
import { kindsReducer } from './records/kindsReducer';
import { findRenames, followRenames, movePlaces, type Renames } from './renames';
import { type BookmarksRecord, bookmarksRecordShape } from './shapes';

export type BookmarksState = ChangeQueue<BookmarkChange> & {
  /** The last known lists of the service; null before the first load. */
  record: BookmarksRecord | null;
  /** The saved articles whose copies for offline reading are not complete yet, by their ids. */
  copiesToGet: string[];
  /** The last load that was answered or failed has brought the lists, so that none means none. */
  isRead: boolean;
  /** The last load has failed. */
  hasFailed: boolean;
  /** The list to which the next article is added. */
  lastListId: string | null;
  /** Where articles stood whose marks were pressed off: a second press brings them back. */
  formerPlaces: FormerPlace[];
  /** The list on screen. */
  activeListId: string | null;
  /** The one before it, to which the screen returns if the service refuses a new list. */
  formerListId: string | null;
  /** The names being typed, by list. */
  editMode: EditModeState['editMode'];
  /** The error in the name being typed; empty if there is none. */
  error: string | null;
  /** The tab of saved items on screen, and the one that is to open next. */
  activeRouteTab: string;
  selectedTabName: string;
  /** All saved items apart from articles. */
  kinds: ReturnType<typeof kindsReducer>;
};

declare module '@/store/slices' {
  interface Slices {
    bookmarks: BookmarksState;
  }
}

const initialState: BookmarksState = {
  ...changeQueue.getDefaults<BookmarkChange>(),
  record: null,
  copiesToGet: [],
  isRead: false,
  hasFailed: false,
  lastListId: null,
  formerPlaces: [],
  activeListId: null,
  formerListId: null,
  editMode: {},
  error: '',
  activeRouteTab: '',
  selectedTabName: '',
  kinds: kindsReducer(undefined, { type: 'bookmarks/init' }),
};

/** The record of a user for whom the service has none. */
export const emptyBookmarksRecord: BookmarksRecord = {
  id: '',
  parentId: '',
  type: 'bookmarks',
  configKey: {},
  payload: {},
  createdAtUtc: '',
  updatedAtUtc: '',
};

/** Most screens load the lists only to mark saved items, so a failure shows no notice. */
export const fetchBookmarks = createAction(
  'bookmarks/fetch',
  ({ silent = true }: { silent?: boolean } = {}) => ({ payload: { silent } }),
);
export const fetchBookmarksSuccess = createAction<BookmarksRecord>('bookmarks/fetch-success');
export const fetchBookmarksFail = createAction<unknown>('bookmarks/fetch-fail');

/** The copies of these articles are older than what the service has. */
export const outdateCopies = createAction<string[]>('bookmarks/outdate-copies');

/** The copies of these articles stay on the device, whatever else is read. */
export const reserveCopies = createAction<string[]>('bookmarks/reserve-copies');

/** The service has accepted the changes up to this one. */
export const saveBookmarksSuccess = createAction<number>('bookmarks/save-success');
/** The service has refused the changes up to this one, so they are undone. */
export const saveBookmarksFail = createAction(
  'bookmarks/save-fail',
  (id: number, error: unknown) => ({
    payload: { id },
    error,
  }),
);

/** Without a connection, the changes are sent later. */
export const saveBookmarksLater = createAction('bookmarks/save-later');

/** The place where the user saves an article, for the usage events. */
export type SavingPlace = { location?: string; locationName?: string };

export const createBookmarkList = createAction<{
  name: string;
  /** An article that the new list is made for. */
  item?: SavedArticle;
}>('bookmarks/create-list');
export const addToBookmarkList = createAction<
  SavingPlace & { article: SavedArticle; bookmarkList: Pick<BookmarkList, 'id'> }
>('bookmarks/add-to-bookmark-list');
/** Saves an article again where it was. */
export const returnToBookmarkLists = createAction<
  SavingPlace & { article: SavedArticle; places: FormerPlace[] }
>('bookmarks/return-to-bookmark-lists');
/** Puts the article into these lists and no others. */
export const addToBookmarkLists = createAction<{
  article: SavedArticle;
  bookmarkListIds: string[];
}>('bookmarks/add-to-bookmark-lists');
export const removeBookmark = createAction(
  'bookmarks/remove',
  (bookmarkId: BookmarkLink['id'], categoryId: BookmarkList['id']) => ({
    payload: { bookmarkId, categoryId },
  }),
);
export const removeBookmarkFromAllLists = createAction<{ article: SavedArticle }>(
  'bookmarks/remove-from-all-lists',
);
export const { deleteList } = createDeleteListActions('bookmarks');
export const { setItemsSortOrder } = createSortActions('bookmarks');
export const { startEditMode, setEditModeName, cancelEditMode, endEditMode } =
  createEditModeActions('bookmarks');
export const setError = createAction<string>('bookmarks/set-error');

/** Opens a list of bookmarks, not an article. */
export const setActiveBookmarkArticle = createAction<string | null>('bookmarks/activeBookmark');
export const setActiveBookmarkActiveRouteTab = createAction<string>(
  'bookmarks/bookmark-active-route-tab',
);
export const setSelectedBookmarkTab = createAction(
  'bookmark/set-selected-bookmark-tab',
  (tab = '') => ({ payload: tab }),
);

/** Lists have more data about an article than is needed to save it. */
const pickArticle = ({ Id, Headline, UpdatedDate }: SavedArticle): SavedArticle => ({
  Id,
  Headline,
  UpdatedDate,
});

/** The saved items open on their tab of articles, as on that of any other kind. */
function addArticle(state: BookmarksState, change: BookmarkChange) {
  changeQueue.add(state, change);
  state.selectedTabName = BOOKMARKS_TABS.ARTICLES;
}

/** Nobody remembers more than these. */
const MOST_PLACES = 100;

function noteFormerPlaces(state: BookmarksState, articleId: string, places: FormerPlace[]) {
  const others = state.formerPlaces.filter(({ item }) => getArticleId(item) !== articleId);
  state.formerPlaces = [...others, ...places].slice(-MOST_PLACES);
}

function awaitCopy({ copiesToGet }: BookmarksState, articleId: string) {
  if (!copiesToGet.includes(articleId)) copiesToGet.push(articleId);
}

const noFolders: BookmarkFolder[] = [];

const getFolders = (record: BookmarksRecord | null) =>
  record?.payload.bookmarks?.filter(isFolder) ?? noFolders;

/** The folders with all changes of the user. */
export const getShownFolders = ({
  record,
  changes,
}: Pick<BookmarksState, 'record' | 'changes'>): BookmarkFolder[] =>
  changes.reduce((shown, { change }) => applyChange(shown, change), getFolders(record));

/** The list on screen; the first one until the user has chosen another. */
export const findOpenList = (lists: readonly BookmarkList[], activeId: string | null) =>
  lists.find(({ id }) => id === activeId) ?? lists[0];

/** What waits or is open here belongs to the same lists as before. */
function renameLists(state: BookmarksState, renames: Renames) {
  if (renames.size === 0) return;
  const toNew = (id: string | null) => (id === null ? null : (renames.get(id) ?? id));
  for (const pending of state.changes) pending.change = followRenames(pending.change, renames);
  state.lastListId = toNew(state.lastListId);
  state.activeListId = toNew(state.activeListId);
  state.formerListId = toNew(state.formerListId);
  state.formerPlaces = movePlaces(state.formerPlaces, renames);
  state.editMode = Object.fromEntries(
    Object.entries(state.editMode).map(([id, edit]) => [renames.get(id) ?? id, edit]),
  );
}

/** A list whose new name was refused has its old one again. */
const getOldNames = (refused: BookmarksState['changes']): Renames =>
  new Map(
    refused.flatMap(({ change }) =>
      change.kind === 'rename-list' ? [[change.name, change.listId]] : [],
    ),
  );

const listsReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(fetchBookmarks, (state) => {
      state.hasFailed = false;
    })
    .addCase(fetchBookmarksSuccess, (state, { payload }) => {
      renameLists(state, findRenames(getFolders(current(state).record), getFolders(payload)));
      write(state, { record: payload, isRead: true });
    })
    .addCase(fetchBookmarksFail, (state) => {
      write(state, { isRead: false, hasFailed: true });
    })
    .addCase(saveBookmarksSuccess, (state, { payload }) => changeQueue.dropUpTo(state, payload))
    .addCase(saveBookmarksFail, (state, { payload }) => {
      const refused = state.changes.filter(({ id }) => id <= payload.id);
      changeQueue.refuseUpTo(state, payload.id);
      renameLists(state, getOldNames(refused));
      const listIds = getListIds(getShownFolders(current(state)));
      if (!listIds.includes(state.activeListId ?? '')) state.activeListId = state.formerListId;
    })
    .addCase(saveBookmarksLater, changeQueue.holdBack)

    .addCase(createBookmarkList, (state, { payload: { name, item } }) => {
      if (item) {
        // A user who makes it for an article goes on reading or sorting.
        addArticle(state, { kind: 'create-list', name, article: pickArticle(item) });
      } else {
        const open = findOpenList(toLists(getShownFolders(current(state))), state.activeListId);
        changeQueue.add(state, { kind: 'create-list', name });
        write(state, { formerListId: open?.id ?? null, activeListId: name });
      }
      state.lastListId = name;
    })
    .addCase(addToBookmarkList, (state, { payload: { article, bookmarkList, ...place } }) => {
      const listId = bookmarkList.id;
      addArticle(state, { kind: 'add', article: pickArticle(article), listId, ...place });
      state.lastListId = listId;
    })
    .addCase(returnToBookmarkLists, (state, { payload: { article, ...where } }) => {
      addArticle(state, { kind: 'return', article: pickArticle(article), ...where });
    })
    .addCase(addToBookmarkLists, (state, { payload: { article, bookmarkListIds } }) => {
      const folders = getShownFolders(current(state));
      addArticle(state, toAssignment(folders, pickArticle(article), bookmarkListIds));
      state.lastListId = bookmarkListIds.at(-1) ?? null;
    })
    .addCase(removeBookmark, (state, { payload: { bookmarkId, categoryId } }) => {
      changeQueue.add(state, { kind: 'remove', articleId: bookmarkId, listId: categoryId });
      noteFormerPlaces(state, bookmarkId, []);
    })
    .addCase(removeBookmarkFromAllLists, (state, { payload }) => {
      const articleId = payload.article.Id;
      const folders = getShownFolders(current(state));
      noteFormerPlaces(state, articleId, findPlaces(folders, articleId));
      changeQueue.add(state, { kind: 'remove-from-all', articleId });
    })
    .addCase(deleteList, (state, { payload: { key } }) => {
      changeQueue.add(state, { kind: 'delete-list', listId: key });
      delete state.editMode[key];
      state.activeListId = getListIds(getShownFolders(current(state))).at(-1) ?? null;
    })
    .addCase(setItemsSortOrder, (state, { payload: { id, itemsOrder } }) => {
      const articleIds = itemsOrder.map(({ key }) => key);
      changeQueue.add(state, { kind: 'sort-list', listId: id, articleIds });
    })

    .addCase(startEditMode, (state, { payload: id }) => {
      editModeHelper.startEditMode(state, id);
      state.error = '';
    })
    .addCase(setEditModeName, (state, { payload }) => {
      editModeHelper.setEditModeName(state, payload);
    })
    .addCase(cancelEditMode, (state, { payload: id }) => {
      delete state.editMode[id];
      state.error = '';
    })
    .addCase(endEditMode, (state, { payload: id }) => {
      const name = editModeHelper.endEditModeSuccess(state, id);
      if (!name || name === getListName(id)) return;
      changeQueue.add(state, { kind: 'rename-list', listId: id, name });
      write(state, { lastListId: name, activeListId: name });
    })
    .addCase(setError, (state, { payload }) => {
      state.error = payload;
    })

    .addCase(setActiveBookmarkArticle, (state, { payload }) => {
      state.activeListId = payload;
      // Changing to another list discards the name that was being typed.
      if (payload === null || !Object.hasOwn(state.editMode, payload)) state.editMode = {};
    })
    .addCase(setActiveBookmarkActiveRouteTab, (state, { payload }) => {
      state.activeRouteTab = payload;
    })
    .addCase(setSelectedBookmarkTab, (state, { payload }) => {
      state.selectedTabName = payload;
    })
    .addCase(fetchArticle, (state, { payload: { articleId, interaction_type } }) => {
      if (interaction_type === 'download') awaitCopy(state, articleId);
    })
    .addCase(outdateCopies, (state, { payload }) => {
      for (const id of payload) awaitCopy(state, id);
    })
    .addCase(saveImagesSuccess, (state, { payload: { articleId } }) => {
      if (state.copiesToGet.includes(articleId)) {
        state.copiesToGet = state.copiesToGet.filter((id) => id !== articleId);
      }
    })
    .addCase(saveImagesFail, (state, { payload }) => awaitCopy(state, payload.articleId))
    .addCase(REHYDRATE, (_state, { payload }: RehydrateAction): BookmarksState => {
      const stored = payload?.bookmarks as Partial<BookmarksState> | undefined;
      return {
        ...initialState,
        ...stored,
        editMode: {},
        isRead: false,
        hasFailed: false,
        isHeldBack: false,
        record: bookmarksRecordShape.read(stored?.record) ?? null,
      };
    });
});

export const bookmarksReducer: Reducer<BookmarksState> = (state, action): BookmarksState => {
  const next = listsReducer(state, action);
  const kinds = kindsReducer(next.kinds, action);
  return kinds === next.kinds ? next : { ...next, kinds };
};
