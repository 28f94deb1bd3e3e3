import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { BookmarkIcon } from '@/components/buttons/BookmarkIcon';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useAppColors } from '@/hooks/useAppColors';
import { BOOKMARKS_TABS, MAIN_ROUTES, MENU_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { RouteName } from '@/hub/routes';
import { t } from '@/i18n/t';
import { trackDeleteBookmark, trackSavedItem } from '@/services/usage/bookmarkEvents';
import { metrics } from '@/theme/metrics';

import {
  addToFavorites,
  type FavoritePage,
  getFavoriteItem,
  removeFromFavorites,
} from './favorites';
import { openSavedItems } from './notices';
import { setSelectedBookmarkTab } from './slice';

type FavoriteOptions = {
  name?: string;
  subName?: string;
  routeParams?: FavoritePage['routeParams'];
  /** The origin that the page names; by default the route below it. */
  isFromScreen?: string;
  /** Where the page is saved, for the usage events. */
  locationName?: string;
};

type IconOptions = FavoriteOptions & {
  /** What the button is said to save, if that is not the name. */
  title?: string;
  /** Draws a star in place of the bookmark. */
  isFavoriteIcon?: boolean;
};

type Routes = { index: number; routes: readonly { name: string }[] };

/** The route from which a page was opened. */
function getOrigin({ index, routes }: Routes): string {
  const below = routes[index - 1]?.name ?? MAIN_ROUTES.TopicPage;
  return below === MENU_ROUTES.Main ? (routes[index]?.name ?? below) : below;
}

/** Saves a page of the app, identified by its route and an id of its own. */
export function useFavorites({ id = '', route }: { id?: string; route: RouteName }) {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const colors = useAppColors();
  const favorited = useSelector(getFavoriteItem({ id, route }));
  const [, isImportantForAccessibility] = useAccessibility();
  const isFavorited = favorited !== undefined;

  const add = (options: FavoriteOptions) => {
    const { name = '', subName, routeParams = { id } } = options;
    const origin = getOrigin(navigation.getState() ?? { index: 0, routes: [] });
    const fromScreen = options.isFromScreen || origin;

    dispatch(addToFavorites({ id, route, name, subName, routeParams, fromScreen }));
    dispatch(setSelectedBookmarkTab(BOOKMARKS_TABS.PAGES));
    NavigationService.getNotificationManager()?.show({
      message: t('bookmarks.added'),
      actions: [
        { title: t('bookmarks.manage'), onPress: () => openSavedItems(BOOKMARKS_TABS.PAGES) },
      ],
    });
    void trackSavedItem({
      bookmark_type: 'page',
      location: options.locationName || id,
      location_name: origin,
      title: name,
    });
  };

  const handleFavorites = (options: FavoriteOptions = {}) => {
    if (!id) return;
    if (!isFavorited) {
      add(options);
      return;
    }
    dispatch(removeFromFavorites({ id, route }));
    void trackDeleteBookmark('page');
  };

  const renderIcon = ({ isFavoriteIcon = false, title, ...options }: IconOptions) => (
    <View
      accessibilityElementsHidden={!isImportantForAccessibility}
      importantForAccessibility={isImportantForAccessibility ? 'auto' : 'no-hide-descendants'}
      style={styles.icon}
    >
      <BookmarkIcon
        // The colour of all buttons in headers.
        color={isFavorited ? colors.accent : colors.link}
        activeIconName={isFavoriteIcon ? 'Tavrin/favorite2' : undefined}
        inactiveIconName={isFavoriteIcon ? 'Tavrin/favorite' : undefined}
        isActive={isFavorited}
        onPress={() => handleFavorites(options)}
        testId="bookmark-button"
        title={title ?? options.name}
      />
    </View>
  );

  return { handleFavorites, isFavorited, favorited, renderIcon };
}

const styles = StyleSheet.create({
  icon: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 36,
    height: 36,
    marginHorizontal: metrics.gridStep,
  },
});
