import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { PagingFlatList } from '@/components/lists/PagingFlatList';
import { SafeAreaViewHOC } from '@/components/screen/SafeAreaViewHOC';
import { useScrollingHeader } from '@/components/screen/useScrollingHeader';
import { NewsTab } from '@/constants/contentEnums';
import { NewsDetailsSourceType } from '@/features/article/types';
import type { BookmarkLink, BookmarkList } from '@/features/bookmarks/folders';
import { isListEdited } from '@/features/bookmarks/selectors';
import {
  cancelEditMode,
  fetchBookmarks,
  removeBookmark,
  setItemsSortOrder,
} from '@/features/bookmarks/slice';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { runOnNextFrame } from '@/platform/device/appLife';

import { BookmarkArticleItem } from './BookmarkArticleItem';
import { ListEditBar } from './ListEditBar';
import { ListPicker } from './ListPicker';
import { useListInsets } from './useListInsets';

/** The articles of one of the user's lists. */
function SavedArticles({ list }: { list: BookmarkList }) {
  const dispatch = useDispatch();
  const insets = useListInsets();
  const moveHeader = useScrollingHeader();
  const isEditing = useSelector(isListEdited(list.id));

  // Leaving the screen discards the name that was being typed.
  const isLeft = !useIsFocused() && isEditing;
  useEffect(() => {
    if (isLeft) dispatch(cancelEditMode(list.id));
  }, [isLeft, list.id, dispatch]);

  const openArticle = ({ id }: BookmarkLink) =>
    NavigationService.getOverlayManager()?.show({
      id: Overlays.NewsDetails,
      params: {
        itemId: id,
        sourceType: NewsDetailsSourceType.Bookmarks,
        bookmarkCategoryId: list.id,
        newsTab: NewsTab.AllNews,
        hideTranslations: true,
      },
    });

  return (
    <PagingFlatList
      ListHeaderComponent={
        <>
          <ListPicker listId={list.id} />
          {isEditing && <ListEditBar list={list} />}
        </>
      }
      contentContainerStyle={insets}
      data={list.links}
      emptyMessage={t('bookmarks.list.empty.message')}
      emptyTestId="bookmarks-empty"
      emptyTitle={t('bookmarks.list.empty.title')}
      errorTestId="bookmarks-error"
      flatListComponent="draggable"
      keyField="id"
      keyboardDismissMode="on-drag"
      onDragEnd={({ data }) =>
        dispatch(
          setItemsSortOrder({ id: list.id, itemsOrder: data.map(({ id }) => ({ key: id })) }),
        )
      }
      onLoad={() => dispatch(fetchBookmarks({ silent: false }))}
      onScroll={isEditing ? undefined : moveHeader}
      progressViewOffset={insets.paddingTop}
      refreshEnabled={!isEditing}
      renderItem={({ item, drag }) => (
        <BookmarkArticleItem
          drag={drag}
          isEditing={isEditing}
          link={item}
          onDelete={() => runOnNextFrame(() => dispatch(removeBookmark(item.id, list.id)))}
          onPress={() => openArticle(item)}
        />
      )}
    />
  );
}

export const BookmarkArticles = SafeAreaViewHOC(SavedArticles);
