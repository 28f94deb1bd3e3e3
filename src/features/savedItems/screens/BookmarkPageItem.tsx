import { StyleSheet } from 'react-native';

import { bookmarksContextMenuActions } from '@/components/menus/contextMenuActions';
import { showContextMenu } from '@/components/menus/showContextMenu';
import { SavedItemRow } from '@/components/rows/SavedItemRow';
import { Text } from '@/components/text/Text';
import type { FavoritePage } from '@/features/bookmarks/favorites';
import { BookmarksContextMenuOptions } from '@/features/bookmarks/menus/BookmarksContextMenuOptions';
import { BOOKMARKS_TABS, MAIN_ROUTES } from '@/hub/names';
import { sharePage, sharePrice } from '@/services/share/shareLink';
import { metrics } from '@/theme/metrics';

import { withOwnName } from './pageNames';
import { getPagePath, getProfileTitle } from './pagePath';

type BookmarkPageItemProps = {
  page: FavoritePage;
  isEditing: boolean;
  drag?: () => void;
  onPress: () => void;
  onDelete: () => void;
};

const share = (page: FavoritePage) =>
  page.route === MAIN_ROUTES.PriceProfile
    ? sharePrice({ id: page.id, description: page.name })
    : sharePage({ title: page.name, item: page });

/** A saved page of the app. */
export function BookmarkPageItem({
  page: saved,
  isEditing,
  drag,
  onPress,
  onDelete,
}: BookmarkPageItemProps) {
  const page = withOwnName(saved);
  const title = getProfileTitle(page) ?? (page.subName || page.name);
  const path = getPagePath(page);

  const openMenu = () =>
    showContextMenu(BookmarksContextMenuOptions, {
      from: BOOKMARKS_TABS.PAGES,
      header: title,
      subHeader: path,
      actionItems: bookmarksContextMenuActions.pages,
      onViewDetails: onPress,
      onShare: () => void share(page),
      onDelete,
    });

  return (
    <SavedItemRow
      drag={drag}
      isEditing={isEditing}
      name={title}
      onDelete={onDelete}
      onMenuPress={openMenu}
      onPress={onPress}
    >
      <Text numberOfLines={1} testId="page-name" type="header">
        {title}
      </Text>
      <Text brandColor="fadeText" numberOfLines={1} style={styles.path} testId="page-path">
        {path}
      </Text>
    </SavedItemRow>
  );
}

const styles = StyleSheet.create({ path: { marginTop: metrics.gridStep / 2, fontSize: 12 } });
