import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector, useStore } from 'react-redux';

import { EditButton } from '@/components/buttons/EditButton';
import { openCreateListDialog } from '@/components/dialogs/openCreateListDialog';
import { Icon } from '@/components/pictures/Icon';
import {
  getFavoriteEditMode,
  getFavoriteItems,
  setFavoritesEditMode,
} from '@/features/bookmarks/favorites';
import {
  type BookmarksRoot,
  getActiveBookmark,
  getActiveRoute,
  getBookmarkListNames,
  getError,
  isListEdited,
} from '@/features/bookmarks/selectors';
import { createBookmarkList, endEditMode, startEditMode } from '@/features/bookmarks/slice';
import { resetHeaderAnimation } from '@/hooks/header/useHeaderAnimation';
import { useAppColors } from '@/hooks/useAppColors';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { BOOKMARKS_TABS } from '@/hub/names';
import { untilKept } from '@/store/untilKept';
import type { UserRoot } from '@/store/user/selectors';
import { metrics } from '@/theme/metrics';
import { getOwn } from '@/utils/getOwn';

import { type KindTab, kindTabs } from './kinds/kindTabs';

/** The buttons that create a new list, and edit the current one. */
function BookmarkArticlesRightActions() {
  const colors = useAppColors();
  const dispatch = useDispatch();
  const store = useStore<BookmarksRoot & UserRoot>();
  const active = useSelector(getActiveBookmark);
  const listNames = useSelector(getBookmarkListNames);
  const error = useSelector(getError);
  const isEditing = useSelector(isListEdited(active?.id ?? ''));

  const openDialog = () => {
    resetHeaderAnimation();
    openCreateListDialog({
      listType: 'bookmarks',
      listNames,
      onCreate: async (name) => {
        store.dispatch(createBookmarkList({ name }));
        return (await untilKept(store, ({ bookmarks }) => bookmarks)) ? {} : null;
      },
      testIds: { close: 'cancel-button', save: 'save-button' },
    });
  };

  return (
    <>
      {!isEditing && (
        <Icon
          accessibilityLabel="new list"
          color={colors.link}
          hitSlop={metrics.hitSlopExtraSmall}
          name="Tavrin/new-icon"
          onPress={openDialog}
          size={20}
          testId="new-list-button"
        />
      )}
      {active && (
        <EditButton
          isBlocked={Boolean(error)}
          isEditing={isEditing}
          onPress={() => dispatch(isEditing ? endEditMode(active.id) : startEditMode(active.id))}
          testIds={{ edit: 'edit-button', done: 'done' }}
        />
      )}
    </>
  );
}

/** Edits the list of saved pages. */
function BookmarkSectionPageRightActions() {
  const dispatch = useDispatch();
  const hasPages = useSelector(getFavoriteItems).length > 0;
  const isEditing = useSelector(getFavoriteEditMode);
  if (!hasPages) return null;
  return (
    <EditButton
      isEditing={isEditing}
      onPress={() => dispatch(setFavoritesEditMode(!isEditing))}
      testIds={{ edit: 'favorites-edit-button', done: 'edit-button' }}
    />
  );
}

/** Edits the list of any other kind. */
function CommonBookmarkRightActions({ kind }: { kind: (typeof kindTabs)[KindTab] }) {
  const dispatch = useDispatch();
  const hasItems = useSelector(kind.hasItems);
  const isEditing = useSelector(kind.isEditing);
  if (!hasItems) return null;
  return (
    <EditButton
      isEditing={isEditing}
      onPress={() => dispatch(kind.setEditMode(!isEditing))}
      testIds={{ edit: 'bookmark-edit-button', done: 'bookmark-edit-button' }}
    />
  );
}

/** The buttons for the current tab of saved items, at the right of the header. */
export function BookmarksHeaderActions() {
  const tab = useSelector(getActiveRoute);
  const kind = getOwn(kindTabs, tab);
  const { isOfflineMode } = useOfflineModeInfo();
  if (isOfflineMode) return null;
  return (
    <View style={styles.actions}>
      {tab === BOOKMARKS_TABS.ARTICLES && <BookmarkArticlesRightActions />}
      {tab === BOOKMARKS_TABS.PAGES && <BookmarkSectionPageRightActions />}
      {kind && <CommonBookmarkRightActions kind={kind} />}
    </View>
  );
}

const styles = StyleSheet.create({
  actions: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 3 * metrics.gridStep,
    paddingHorizontal: 2 * metrics.gridStep,
  },
});
