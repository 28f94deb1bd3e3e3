import type { Store } from '@reduxjs/toolkit';
import { useState } from 'react';
import { useStore } from 'react-redux';

import { openCreateListDialog, type RefusedName } from '@/components/dialogs/openCreateListDialog';
import type { ListEntry } from '@/components/sheets/AddToSheet';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { getPlace, openFrom } from '@/hub/place';
import { t } from '@/i18n/t';
import { createSaveOnceRead } from '@/services/createSaveOnceRead';
import type { LastFetchDatesRoot } from '@/store/lastFetchDates/selectors';
import { untilKept } from '@/store/untilKept';
import type { UserRoot } from '@/store/user/selectors';
import { BottomOffset } from '@/theme/metrics';

import type { SavedArticle } from './folders';
import {
  getAllBookmarkListsThatIncludeBookmark,
  getArticleMark,
  getBookmarkListNames,
  getFormerPlaces,
  getLastBookmarkList,
  getWatchBffData,
  type MarkedArticle,
  type MarksRoot,
} from './selectors';
import {
  addToBookmarkList,
  addToBookmarkLists,
  createBookmarkList,
  fetchBookmarks,
  fetchBookmarksFail,
  removeBookmarkFromAllLists,
  returnToBookmarkLists,
} from './slice';

/** The callbacks of the sheet of lists. */
export type AddToBookmarkParams = {
  bookmarkItem: SavedArticle;
  onAddToBookmark: (listIds: string[]) => void;
  onAddToNewPress: (listNames: readonly string[], lastList?: ListEntry) => void;
  onCloseNotification: (newLists: readonly ListEntry[]) => void;
};

/** The second tap of a double tap must not undo the first. */
const DOUBLE_TAP_MS = 400;

type Root = MarksRoot & LastFetchDatesRoot & UserRoot;

const hasBeenRead = (state: Root) => getWatchBffData(state) !== null;

type NewListSource = {
  bottom: BottomOffset;
  isFromSheet: boolean;
  /** The new list that is asked for again. */
  refused?: RefusedName;
};

/** Functions that save articles into the user's lists. They read the state when they are called. */
export function useAddBookmark() {
  const store = useStore<Root>();
  const [handlers] = useState(() => createHandlers(store));
  return handlers;
}

function createHandlers(store: Store<Root>) {
  let lastTap = 0;

  const showAddedNotice = (article: SavedArticle, names: readonly string[], bottom: BottomOffset) =>
    NavigationService.getNotificationManager()?.show({
      message: names.map((name) => t('add-bookmarks.notification.message', { name })).join('\n'),
      actions: [
        {
          title: t('add-bookmarks.notification.button'),
          onPress: () => onOpenListOfBookmarks(article, bottom),
        },
      ],
      bottom,
    });

  const createListFor = (
    article: SavedArticle | undefined,
    { bottom, isFromSheet, refused }: NewListSource,
  ) =>
    openCreateListDialog({
      listType: 'bookmarks',
      refused,
      listNames: getBookmarkListNames(store.getState()),
      onCreate: async (name) => {
        store.dispatch(createBookmarkList({ name, item: article }));
        if (!(await untilKept(store, ({ bookmarks }) => bookmarks))) return null;
        if (article) showAddedNotice(article, [name], bottom);
        return isFromSheet ? { origins: [Overlays.AddToBookmark] } : {};
      },
      testIds: { close: 'bookmarks-close-create-new', save: 'bookmarks-save-create-new' },
    });

  /** Shows the lists, to choose those in which to save the article. */
  function onOpenListOfBookmarks(article: SavedArticle, bottom: BottomOffset = BottomOffset.small) {
    const params: AddToBookmarkParams = {
      bookmarkItem: article,
      onAddToBookmark: (bookmarkListIds) =>
        store.dispatch(addToBookmarkLists({ article, bookmarkListIds })),
      onAddToNewPress: (_names, lastList) =>
        createListFor(article, { bottom, isFromSheet: lastList !== undefined }),
      onCloseNotification: (newLists) =>
        showAddedNotice(
          article,
          newLists.map(({ Name }) => Name),
          bottom,
        ),
    };
    NavigationService.getOverlayManager()?.show({ id: Overlays.AddToBookmark, params });
  }

  const saveOnceRead = createSaveOnceRead(store, {
    isRead: hasBeenRead,
    fetch: () => fetchBookmarks({ silent: false }),
    fail: fetchBookmarksFail,
  });

  /**
   * Takes the article out of all lists, and with the next press puts it back there. Any other is
   * saved into the list used last.
   */
  function onAddBookmark(
    article: MarkedArticle,
    bottom: BottomOffset = BottomOffset.small,
    location?: string,
    locationName?: string,
  ) {
    const state = store.getState();
    const bookmarkList = getLastBookmarkList(state);
    if (!bookmarkList && !hasBeenRead(state)) {
      const place = getPlace();
      saveOnceRead(article.Id, () => {
        if (getArticleMark(article)(store.getState()).active) return;
        const save = () => onAddBookmark(article, bottom, location, locationName);
        if (getLastBookmarkList(store.getState())) save();
        else openFrom(place, t('bookmarks.dialog.create.title'), save);
      });
      return;
    }
    if (!bookmarkList) {
      createListFor(article, { bottom, isFromSheet: false });
      return;
    }
    const tellLists = (savedId = article.Id) => {
      const lists = getAllBookmarkListsThatIncludeBookmark({ Id: savedId })(store.getState());
      showAddedNotice(
        article,
        lists.map(({ name }) => name),
        bottom,
      );
    };
    const { active: isSaved, savedIds } = getArticleMark(article)(state);
    if (Date.now() - lastTap < DOUBLE_TAP_MS) {
      // Every tap on a mark removes the last notice.
      if (isSaved) tellLists(savedIds[0]);
      return;
    }
    lastTap = Date.now();
    if (isSaved) {
      for (const Id of savedIds) store.dispatch(removeBookmarkFromAllLists({ article: { Id } }));
      return;
    }
    const places = getFormerPlaces(article)(state);
    const saving = { article, location, locationName };
    store.dispatch(
      places.length > 0
        ? returnToBookmarkLists({ ...saving, places })
        : addToBookmarkList({ ...saving, bookmarkList }),
    );
    tellLists();
  }

  const onListRefused = (refused: RefusedName, article?: SavedArticle) =>
    createListFor(article, { bottom: BottomOffset.small, isFromSheet: false, refused });

  return { onAddBookmark, onOpenListOfBookmarks, onListRefused };
}
