import { LayoutAnimation, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { openCreateListDialog } from '@/components/dialogs/openCreateListDialog';
import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import {
  getFavoriteEditMode,
  getFavoriteItems,
  setFavoritesEditMode,
} from '@/features/bookmarks/favorites';
import {
  getActiveBookmark,
  getActiveRoute,
  getBookmarkCategories,
  getBookmarkEditMode,
  getBookmarkListNames,
  getError,
} from '@/features/bookmarks/selectors';
import { createBookmarkList, endEditMode, startEditMode } from '@/features/bookmarks/slice';
import { resetHeaderAnimation } from '@/hooks/header/useHeaderAnimation';
import { useAppColors } from '@/hooks/useAppColors';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { BOOKMARKS_TABS } from '@/hub/names';
import { t } from '@/i18n/t';
import { runOnNextFrame } from '@/platform/device/appLife';
import { metrics } from '@/theme/metrics';
import { getOwn } from '@/utils/getOwn';

import { type KindTab, kindTabs } from './kinds/kindTabs';

type EditButtonProps = {
  isEditing: boolean;
  /** What was typed cannot be kept. */
  isBlocked?: boolean;
  onPress: () => void;
  testIds: { edit: string; done: string };
};

function EditButton({ isEditing, isBlocked = false, onPress, testIds }: EditButtonProps) {
  const colors = useAppColors();

  const handlePress = () => {
    resetHeaderAnimation();
    if (isEditing && isBlocked) return;
    LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
    onPress();
  };

  if (isEditing) {
    return (
      <Text
        accessibilityLabel="done"
        onPress={handlePress}
        style={isBlocked && styles.blocked}
        testId={testIds.done}
        type="link"
      >
        {t('bookmarks.header.button.done')}
      </Text>
    );
  }
  return (
    <Icon
      accessibilityLabel="edit"
      color={colors.link}
      hitSlop={metrics.hitSlopExtraSmall}
      name="Tavrin/edit-icon"
      onPress={handlePress}
      size={20}
      testId={testIds.edit}
    />
  );
}

/** Makes a new list, and edits the one on screen. */
function BookmarkArticlesRightActions() {
  const colors = useAppColors();
  const dispatch = useDispatch();
  const lists = useSelector(getBookmarkCategories);
  const active = useSelector(getActiveBookmark) ?? lists[0];
  const listNames = useSelector(getBookmarkListNames);
  const editMode = useSelector(getBookmarkEditMode);
  const error = useSelector(getError);
  const isEditing = active !== undefined && active.id in editMode;

  const openDialog = () => {
    resetHeaderAnimation();
    openCreateListDialog({
      listType: 'bookmarks',
      listNames,
      onCreate: (name) => runOnNextFrame(() => dispatch(createBookmarkList({ name }))),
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

/** What can be done with the tab of saved items on screen, at the right of the header. */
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
  blocked: { opacity: 0.4 },
});
