import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector, useStore } from 'react-redux';

import {
  tavrinWatchlistTopMenuActions,
  watchlistTopMenuActions,
} from '@/components/menus/contextMenuActions';
import { showContextMenu } from '@/components/menus/showContextMenu';
import { Icon, type IconProps } from '@/components/pictures/Icon';
import { CustomHeaderTitle } from '@/components/screen/CustomHeaderTitle';
import type { HeaderOptions } from '@/components/screen/headerTypes';
import { ScreenHeader } from '@/components/screen/ScreenHeader';
import { Text } from '@/components/text/Text';
import { isOwn, type WatchlistEntry } from '@/features/watchlists/lists';
import { getSortedSymbols, type WatchlistRowsRoot } from '@/features/watchlists/rows/selectors';
import {
  createWatchlistSelectorsById,
  getViewMode,
  isEditModeActive,
} from '@/features/watchlists/selectors';
import { endEditMode, startEditMode } from '@/features/watchlists/slice';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useAccessibilityFocus } from '@/hooks/accessibility/useAccessibilityFocus';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useAppColors } from '@/hooks/useAppColors';
import { useHideNotification } from '@/hooks/useHideNotification';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { FocusTopics } from '@/hub/FocusTopics';
import { WATCHLIST_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { Observable } from '@/hub/Observable';
import { t } from '@/i18n/t';
import { getBooleanValue } from '@/store/settings/selectors';
import { SettingsKeys } from '@/store/settings/settingsKeys';
import { setValue } from '@/store/settings/slice';
import { metrics } from '@/theme/metrics';

import { WatchlistTopMenuOptions } from '../menus/WatchlistTopMenuOptions';

/** Set by the screen itself, so that its header knows the current list. */
export type WatchlistParams = { activeWatchList?: WatchlistEntry };

declare module '@/hub/routes' {
  interface RouteParams {
    [WATCHLIST_ROUTES.Watchlist]: WatchlistParams | undefined;
  }
}

const isFullScreenTable = getBooleanValue(SettingsKeys.fullScreenTable);

function Action(props: IconProps) {
  const colors = useAppColors();
  return <Icon color={colors.link} hitSlop={metrics.hitSlopExtraSmall} size={20} {...props} />;
}

function Actions({ children }: { children: ReactNode }) {
  const [, isReachable] = useAccessibility();
  const { isOfflineMode } = useOfflineModeInfo();
  const isFocused = useIsFocused();
  if (isOfflineMode || !isFocused) return null;
  return (
    <View
      importantForAccessibility={isReachable ? 'auto' : 'no-hide-descendants'}
      style={styles.actions}
    >
      {children}
    </View>
  );
}

function WatchlistLeftActions({ list }: { list: WatchlistEntry }) {
  const isEditing = useSelector(isEditModeActive);
  const isFullScreen = useSelector(isFullScreenTable);
  if (isEditing || isFullScreen || !isOwn(list)) return null;
  return (
    <Actions>
      <Action
        accessibilityLabel="add to new watchlist"
        name="Tavrin/new-icon"
        onPress={() => NavigationService.navigate(WATCHLIST_ROUTES.WatchlistEditor)}
        size={22}
        testId="add-to-new-watchlist-button"
      />
    </Actions>
  );
}

function WatchlistRightActions({ list }: { list: WatchlistEntry }) {
  const colors = useAppColors();
  const store = useStore<WatchlistRowsRoot>();
  const { isTablet } = useTabletContext();
  const editMode = useSelector(createWatchlistSelectorsById(list.key).getEditMode);
  const isFullScreen = useSelector(isFullScreenTable);
  const viewMode = useSelector(getViewMode);
  const [menuButton, focusMenuButton] = useAccessibilityFocus<View>();

  useEffect(() => {
    const topic = FocusTopics.BOTTOM_SHEET_CLOSED_DISPLAY_OPTIONS;
    Observable.subscribe(topic, focusMenuButton);
    return () => Observable.unsubscribe(topic, focusMenuButton);
  }, [focusMenuButton]);

  const toggleEditing = useHideNotification(() => {
    if (!editMode) store.dispatch(startEditMode(list.key));
    else if (!editMode.error) store.dispatch(endEditMode(list.key));
  });
  const openMenu = () =>
    showContextMenu(WatchlistTopMenuOptions, {
      actionItems: isOwn(list) ? watchlistTopMenuActions : tavrinWatchlistTopMenuActions,
      activeWatchList: list,
      onEditPress: toggleEditing,
      data: getSortedSymbols(list.key)(store.getState()),
      viewMode,
    });

  const fullScreenSwitch = (
    <Action
      accessibilityLabel={isFullScreen ? 'reduce' : 'expand'}
      color={colors.label}
      name={isFullScreen ? 'Tavrin/reduce' : 'Tavrin/expand'}
      onPress={() =>
        store.dispatch(setValue({ key: SettingsKeys.fullScreenTable, value: !isFullScreen }))
      }
      size={24}
      testId="table-expand-icon"
    />
  );

  if (isFullScreen) return <Actions>{fullScreenSwitch}</Actions>;
  if (editMode) {
    return (
      <Actions>
        <Text
          hitSlop={metrics.hitSlopExtraSmall}
          onPress={toggleEditing}
          style={Boolean(editMode.error) && styles.blocked}
          testId="done"
          type="link"
        >
          {t('watchlist.headerButton.done')}
        </Text>
      </Actions>
    );
  }
  return (
    <Actions>
      {isOwn(list) && (
        <Action
          accessibilityLabel="edit"
          name="Tavrin/edit-icon"
          onPress={toggleEditing}
          testId="edit-button"
        />
      )}
      <Action
        accessibilityLabel="actions"
        name="Tavrin/context_fill_icon"
        onPress={openMenu}
        pressAreaRef={menuButton}
        testId="actions"
      />
      {isTablet && viewMode === 'table' && fullScreenSwitch}
    </Actions>
  );
}

/** The header of the watchlist screen, with the buttons for the current list. */
export function getWatchlistOptions(
  params: WatchlistParams | undefined,
  isScreenReaderEnabled: boolean,
): HeaderOptions {
  const list = params?.activeWatchList;
  const title = t('watchlist.title');
  const left = list && <WatchlistLeftActions list={list} />;
  const right = list && <WatchlistRightActions list={list} />;

  if (isScreenReaderEnabled) {
    return {
      headerTitle: () => <CustomHeaderTitle title={title} />,
      headerLeft: () => left,
      headerRight: () => right,
    };
  }
  return {
    header: () => <ScreenHeader headerLeft={left} headerRight={right} headerTitle={title} />,
  };
}

const styles = StyleSheet.create({
  actions: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 3 * metrics.gridStep,
    paddingHorizontal: 2 * metrics.gridStep,
  },
  blocked: { opacity: 0.3 },
});
