import { StyleSheet } from 'react-native';

import { bookmarksContextMenuActions } from '@/components/menus/contextMenuActions';
import { showContextMenu } from '@/components/menus/showContextMenu';
import { SavedItemRow } from '@/components/rows/SavedItemRow';
import { Text } from '@/components/text/Text';
import { BookmarksContextMenuOptions } from '@/features/bookmarks/menus/BookmarksContextMenuOptions';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { metrics } from '@/theme/metrics';

import type { RowProps } from './CommonBookmarkList';

type CommonBookmarkItemProps = RowProps & {
  title: string;
  /** A second line. */
  subTitle?: string;
  /** The test id of the title; derived from the tab unless given. */
  testId?: string;
  /** Undefined for an item that no longer exists: it can only be removed. */
  onPress?: () => void;
  /** Replaces the menu for opening and removing the item. */
  onMenuPress?: () => void;
};

/** The row of a saved item. It cannot be opened without a connection. */
export function CommonBookmarkItem({
  tab,
  title,
  subTitle,
  testId,
  onPress,
  onMenuPress,
  ...row
}: CommonBookmarkItemProps) {
  const { isOfflineMode } = useOfflineModeInfo();

  const openMenu = () =>
    showContextMenu(BookmarksContextMenuOptions, {
      from: tab,
      header: title,
      subHeader: subTitle,
      actionItems: bookmarksContextMenuActions.mapsWorkspaces.filter(
        (action) => onPress || action !== 'viewDetails',
      ),
      onViewDetails: onPress,
      onDelete: row.onDelete,
    });

  return (
    <SavedItemRow
      {...row}
      name={title}
      onMenuPress={onMenuPress ?? openMenu}
      onPress={isOfflineMode || row.isEditing ? undefined : onPress}
      style={isOfflineMode || !onPress ? styles.dimmed : undefined}
    >
      <Text
        numberOfLines={subTitle === undefined ? 2 : 1}
        testId={testId ?? `${tab.split('/')[1]}-name`}
        type="header"
      >
        {title}
      </Text>
      {subTitle ? (
        <Text brandColor="fadeText" numberOfLines={1} style={styles.subTitle}>
          {subTitle}
        </Text>
      ) : null}
    </SavedItemRow>
  );
}

const styles = StyleSheet.create({
  dimmed: { opacity: 0.3 },
  subTitle: { marginTop: metrics.gridStep / 2, fontSize: 12 },
});
