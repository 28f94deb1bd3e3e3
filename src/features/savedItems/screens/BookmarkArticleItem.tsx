import { useSelector } from 'react-redux';

import { useStateForCachableItem } from '@/auth/offline/useStateForCachableItem';
import { bookmarksContextMenuActions } from '@/components/menus/contextMenuActions';
import { showContextMenu } from '@/components/menus/showContextMenu';
import { SavedItemRow } from '@/components/rows/SavedItemRow';
import { Text } from '@/components/text/Text';
import { AnalyticsLocation } from '@/constants/contentEnums';
import { getVersionById, hasCachedArticle } from '@/features/article/selectors';
import { useArticleShare } from '@/features/articleSheet/useArticleShare';
import type { BookmarkLink } from '@/features/bookmarks/folders';
import { BookmarksContextMenuOptions } from '@/features/bookmarks/menus/BookmarksContextMenuOptions';
import { useAddBookmark } from '@/features/bookmarks/useAddBookmark';
import { BOOKMARKS_TABS } from '@/hub/names';
import { getPlainText } from '@/records/articles/newsItemSummary';
import { shareArticle } from '@/services/share/shareLink';

type BookmarkArticleItemProps = {
  link: BookmarkLink;
  isEditing: boolean;
  drag?: () => void;
  onPress: () => void;
  onDelete: () => void;
};

/** A saved article in its list. */
export function BookmarkArticleItem({
  link,
  isEditing,
  drag,
  onPress,
  onDelete,
}: BookmarkArticleItemProps) {
  const { id } = link;
  // A correction reaches the copy of the article, and not the list in which it was saved.
  const headline = useSelector(getVersionById(id)).data?.Headline;
  const title = getPlainText(headline || link.title);
  const article = { Id: id, Headline: title };
  const offline = useStateForCachableItem(id, hasCachedArticle);
  const { onOpenListOfBookmarks } = useAddBookmark();
  const share = useArticleShare(shareArticle, article, AnalyticsLocation.Bookmarks, 'Saved Items');
  const open = offline.disabled ? undefined : onPress;

  const openMenu = () =>
    showContextMenu(BookmarksContextMenuOptions, {
      from: BOOKMARKS_TABS.ARTICLES,
      header: title,
      actionItems: bookmarksContextMenuActions.articles,
      onViewDetails: open,
      handleAddToFolder: () => onOpenListOfBookmarks(article),
      onShare: share,
      onDelete,
    });

  return (
    <SavedItemRow
      drag={drag}
      isEditing={isEditing}
      name={title}
      onDelete={onDelete}
      onMenuPress={openMenu}
      onPress={isEditing ? undefined : open}
      style={offline.style}
    >
      <Text accessibilityLabel={title} testId="article-name" type="header">
        {title}
      </Text>
    </SavedItemRow>
  );
}
