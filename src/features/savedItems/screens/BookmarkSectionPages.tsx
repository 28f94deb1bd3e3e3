import { useIsFocused } from '@react-navigation/native';
import type { Dispatch } from '@reduxjs/toolkit';
import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { Empty } from '@/components/feedback/Empty';
import { Error } from '@/components/feedback/Error';
import { FlatList } from '@/components/lists/FlatList';
import { SafeAreaViewHOC } from '@/components/screen/SafeAreaViewHOC';
import { useScrollingHeader } from '@/components/screen/useScrollingHeader';
import {
  type FavoritePage,
  getFavoriteEditMode,
  getFavoriteItems,
  removeFromFavorites,
  replaceAllFavorites,
  setFavoritesEditMode,
  type WayBack,
} from '@/features/bookmarks/favorites';
import { setCurrentArchiveReport } from '@/features/reports/slice';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { BOOKMARKS_TABS, MAIN_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { RouteTarget } from '@/hub/routes';
import { t } from '@/i18n/t';
import { offlineError } from '@/services/http/callEnd';

import { BookmarkPageItem } from './BookmarkPageItem';
import { getReportTitle } from './pagePath';
import { useListInsets } from './useListInsets';
import { useRequestedTab } from './useRequestedTab';

/** The way back from a page leads to where it was opened. */
function openPage(page: FavoritePage, dispatch: Dispatch) {
  const { route, routeParams, fromScreen } = page;
  const wayBack: WayBack = { route: MAIN_ROUTES.BookmarksDashbord, path: BOOKMARKS_TABS.PAGES };
  const name = fromScreen === MAIN_ROUTES.Reports ? page.name.split(':')[1]?.trim() : '';
  const params: FavoritePage['routeParams'] = { ...routeParams, ...wayBack, name };
  if (route === MAIN_ROUTES.ReportArchives) {
    const item = {
      ReportName: page.name.replace(/^[^:]+:/, '').trim(),
      ReportTitle: getReportTitle(page),
    };
    dispatch(setCurrentArchiveReport(item));
    params.item = item;
  }
  // The stored params are those with which the page was open.
  const target = [route, params] as RouteTarget;
  NavigationService.goBack();
  NavigationService.navigate(...target);
}

/** The tab of the saved pages of the app. */
export const BookmarkSectionPages = SafeAreaViewHOC(() => {
  const dispatch = useDispatch();
  const insets = useListInsets();
  const moveHeader = useScrollingHeader();
  const { isOfflineMode } = useOfflineModeInfo();
  const isFocused = useIsFocused();
  const pages = useSelector(getFavoriteItems);
  const isEditing = useSelector(getFavoriteEditMode);
  useRequestedTab(BOOKMARKS_TABS.PAGES);

  const canEdit = isFocused && pages.length > 0;
  useEffect(() => {
    if (!canEdit) dispatch(setFavoritesEditMode(false));
  }, [canEdit, dispatch]);

  if (isOfflineMode) return <Error error={offlineError} />;
  if (pages.length === 0) {
    const title = t('bookmarks.list.empty.emptyContent');
    return <Empty accessibilityLabel={title} testId="bookmarkSectionPages-empty" title={title} />;
  }
  return (
    <FlatList
      contentContainerStyle={insets}
      data={pages}
      flatListComponent="draggable"
      keyExtractor={({ route, id }) => `${route}-${id}`}
      onDragEnd={({ data }) => dispatch(replaceAllFavorites(data))}
      onScroll={isEditing ? undefined : moveHeader}
      renderItem={({ item, drag }) => (
        <BookmarkPageItem
          drag={drag}
          isEditing={isEditing}
          onDelete={() => dispatch(removeFromFavorites(item))}
          onPress={() => openPage(item, dispatch)}
          page={item}
        />
      )}
    />
  );
});
