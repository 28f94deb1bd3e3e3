import { useIsFocused, useNavigation } from '@react-navigation/native';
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
  getPageKey,
  removeFromFavorites,
  replaceAllFavorites,
  setFavoritesEditMode,
} from '@/features/bookmarks/favorites';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { BOOKMARKS_TABS, DASHBOARD_TABS, MAIN_ROUTES, MENU_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { type RouteTarget, routeTo } from '@/hub/routes';
import { t } from '@/i18n/t';
import { offlineError } from '@/services/http/callEnd';
import { checkAccess } from '@/services/menu/access';

import { BookmarkPageItem } from './BookmarkPageItem';
import { useListInsets } from './useListInsets';
import { useRequestedTab } from './useRequestedTab';

/** Saved items below the page, so that every way back from it leads to them. */
const openOverSavedItems = (name: string, params: object) =>
  routeTo(DASHBOARD_TABS.Menu, {
    state: {
      index: 2,
      routes: [
        { name: MENU_ROUTES.Main },
        { name: MAIN_ROUTES.Bookmarks, params: { screen: BOOKMARKS_TABS.PAGES } },
        { name, params },
      ],
    },
  });

/** Opens the page in the menu. `isInMenu`: the saved items themselves are there, not in the bar. */
function openPage(page: FavoritePage, isInMenu: boolean) {
  const { route, routeParams, fromScreen } = page;
  if (!checkAccess(route, routeParams)) return;
  const name = fromScreen === MAIN_ROUTES.Reports ? page.name.split(':')[1]?.trim() : '';
  const params = { ...routeParams, name };
  // The stored params are those with which the page was open.
  const target = isInMenu ? ([route, params] as RouteTarget) : openOverSavedItems(route, params);
  NavigationService.navigate(...target);
}

/** The tab of the saved pages of the app. */
function SavedPages() {
  const dispatch = useDispatch();
  const insets = useListInsets();
  const moveHeader = useScrollingHeader();
  const { isOfflineMode } = useOfflineModeInfo();
  const isFocused = useIsFocused();
  const isInMenu = useNavigation().getParent()?.getState()?.type === 'stack';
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
      keyExtractor={getPageKey}
      onDragEnd={({ data }) => dispatch(replaceAllFavorites(data))}
      onScroll={isEditing ? undefined : moveHeader}
      renderItem={({ item, drag }) => (
        <BookmarkPageItem
          drag={drag}
          isEditing={isEditing}
          onDelete={() => dispatch(removeFromFavorites(item))}
          onPress={() => openPage(item, isInMenu)}
          page={item}
        />
      )}
    />
  );
}

export const BookmarkSectionPages = SafeAreaViewHOC(SavedPages);
