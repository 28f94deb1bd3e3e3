import { useIsFocused } from '@react-navigation/native';
import { dequal } from 'dequal';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { ActivityButtonTypes } from '@/components/buttons/ActivityButtonTypes';
import { FilterButton } from '@/components/buttons/FilterButton';
import { Empty } from '@/components/feedback/Empty';
import { FailedLoad } from '@/components/feedback/FailedLoad';
import { Loader } from '@/components/feedback/Loader';
import { isOwn } from '@/features/watchlists/lists';
import {
  areListsMissing,
  getWatchListsIsLoading,
  isEditModeActive,
} from '@/features/watchlists/selectors';
import { WatchListTabType } from '@/features/watchlists/service';
import { fetchWatchlists, saveWatchlistPreOrder } from '@/features/watchlists/slice';
import { useLoadWatchlist } from '@/features/watchlists/useLoadWatchlist';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { Overlays, WATCHLIST_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { ScreenProps } from '@/hub/routes';
import { t } from '@/i18n/t';
import { runOnNextFrame } from '@/platform/device/appLife';
import { clippedStyle } from '@/platform/drawing/clippedStyle';
import { setOfflineBarExtraStyle } from '@/store/commonData/slice';
import { SettingsKeys } from '@/store/settings/settingsKeys';
import { setValue } from '@/store/settings/slice';
import { metrics } from '@/theme/metrics';

import { useShownWatchlist } from './useShownWatchlist';
import { WatchlistHeader } from './WatchlistHeader';
import { WatchlistSymbolList } from './WatchlistSymbolList';

/**
 * Shows one watchlist at a time. The dashboard loads the lists whenever this tab comes to the
 * front.
 */
export function WatchList({ navigation, route }: ScreenProps<typeof WATCHLIST_ROUTES.Watchlist>) {
  const dispatch = useDispatch();
  const isFocused = useIsFocused();
  const [, isReachable] = useAccessibility();
  const isLoading = useSelector(getWatchListsIsLoading);
  const hasFailed = useSelector(areListsMissing(WatchListTabType.PrivateWatchlist));
  const isEditing = useSelector(isEditModeActive);
  const loadWatchlists = useLoadWatchlist();
  const { shown, show, showNext } = useShownWatchlist();
  const ownList = shown && isOwn(shown) ? shown : undefined;

  const published = route.params?.activeWatchList;
  useEffect(() => {
    if (dequal(published, shown)) return undefined;
    // A stack ignores params while it is being mounted.
    return runOnNextFrame(() => navigation.setParams({ activeWatchList: shown }));
  }, [published, shown, navigation]);

  // The offline bar only leaves space for the list's name if there is a list.
  const hasBareHeader = isFocused && !shown;
  useEffect(() => {
    if (!hasBareHeader) return undefined;
    dispatch(setOfflineBarExtraStyle({ offileBarExtraStyle: { top: metrics.tabBarHeight } }));
    return () => void dispatch(setOfflineBarExtraStyle({ offileBarExtraStyle: { top: 0 } }));
  }, [hasBareHeader, dispatch]);

  useEffect(
    () => () => void dispatch(setValue({ key: SettingsKeys.fullScreenTable, value: false })),
    [dispatch],
  );

  const openEditor = () =>
    navigation.navigate(WATCHLIST_ROUTES.WatchlistEditor, { targetWatchlist: ownList });
  const openSheet = () => {
    dispatch(saveWatchlistPreOrder());
    // The user may have just made a list on another device.
    dispatch(fetchWatchlists({ silent: true }));
    NavigationService.getOverlayManager()?.show({
      id: Overlays.WatchlistSheet,
      params: {
        selectedWatchlistItem: shown,
        handleOpenWatchlistEditor: openEditor,
        onSubmit: (list) => show(list?.key),
      },
    });
  };

  if (isLoading && !shown) return <Loader style={styles.fill} />;
  if (hasFailed && !shown) {
    return <FailedLoad onRetry={loadWatchlists} testId="watchlist" />;
  }
  return (
    <View
      importantForAccessibility={isReachable ? 'auto' : 'no-hide-descendants'}
      style={[styles.fill, clippedStyle]}
    >
      <WatchlistHeader
        isTavrinWatchlist={shown && !ownList}
        name={shown?.name}
        onWlMenuOpen={openSheet}
        useEditMode={isEditing}
      />
      {shown ? (
        <WatchlistSymbolList key={shown.key} list={shown} onDeleteWatchlist={showNext} />
      ) : (
        <Empty
          message={t('watchlist.empty.message')}
          style={styles.empty}
          testId="watchlist-empty"
          title={t('watchlist.empty.title')}
        />
      )}
      {(ownList || !shown) && (
        <FilterButton
          addExtraPadding
          accessibilityLabel="add to watchlist"
          onPress={openEditor}
          testId="add-to-watchlist-button"
          type={ActivityButtonTypes.Plus}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  empty: { paddingHorizontal: 5 * metrics.gridStep },
});
