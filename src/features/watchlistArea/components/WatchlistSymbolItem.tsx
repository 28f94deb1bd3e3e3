import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { useStateForCachableItem } from '@/auth/offline/useStateForCachableItem';
import {
  calcWlMenuActions,
  MenuType,
  tavrinWatchlistItemMoreMenuActions,
  watchlistItemMoreMenuActions,
} from '@/components/menus/contextMenuActions';
import { showContextMenu } from '@/components/menus/showContextMenu';
import type { SwipeRowAction } from '@/components/rows/SwipeRowButton';
import { useHandleAlertPress } from '@/features/alerts/useHandleAlertPress';
import { PricePillsMenuOptions } from '@/features/priceProfiles/menus/PricePillsMenuOptions';
import { SymbolItemContainer } from '@/features/prices/components/SymbolItemContainer';
import { hasCachedSymbol } from '@/features/prices/selectors';
import { useAddToWatchlist } from '@/features/watchlists/useAddToWatchlist';
import { useColumnsNumber } from '@/hooks/useColumnsNumber';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { MAIN_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { LocalNavigation } from '@/hub/routes';
import { t } from '@/i18n/t';
import type { PriceSymbol } from '@/records/prices/types';
import type { SymbolsViewMode } from '@/store/settings/settingsKeys';
import { colors, type Palette } from '@/theme/colors';
import { BottomOffset, metrics } from '@/theme/metrics';
import { memo } from '@/utils/memo';

import { EditableSymbolItem } from './EditableSymbolItem';

export type WatchlistSymbolItemProps = {
  item: PriceSymbol;
  /** Position in the list, for the layout of tiles. */
  index?: number;
  /** Of the row, except among tiles. */
  style?: StyleProp<ViewStyle>;
  /** Draws the row with only a delete button and a drag handle. */
  useEditMode?: boolean;
  /** Starts to drag the row, while the list is edited. */
  drag?: () => void;
  /** Removes the symbol from the list. */
  onDelete?: (symbol: string) => void;
  /** Among the rows of one parent only one is open at a time. */
  rowId?: string;
  parentId?: string;
  /** Nothing but its code is known of the price: it can only be removed. */
  onlyView?: boolean;
  forceViewMode?: SymbolsViewMode;
  /** The list belongs to the service: symbols cannot be removed. */
  isTavrinWatchlist?: boolean;
  /** The navigator of a workspace widget, in place of the app's own. */
  widgetNavigation?: LocalNavigation;
  /** A calculated series of the user. It can only be removed. */
  isCalculation?: boolean;
};

function getMenuActions({ isCalculation, onlyView, isTavrinWatchlist }: WatchlistSymbolItemProps) {
  if (isCalculation || onlyView) return calcWlMenuActions;
  return isTavrinWatchlist ? tavrinWatchlistItemMoreMenuActions : watchlistItemMoreMenuActions;
}

/** A price in a watchlist, with its actions behind a swipe and in its menu. */
export const WatchlistSymbolItem = memo(function WatchlistSymbolItem(
  props: WatchlistSymbolItemProps,
) {
  const {
    item,
    index = 0,
    style,
    useEditMode: isEditing = false,
    drag,
    onDelete,
    onlyView = false,
    forceViewMode = 'default',
    isTavrinWatchlist = false,
    widgetNavigation,
    isCalculation = false,
    ...row
  } = props;
  const styles = useThemeStyle(styleCreator);
  const { isAlerted, handleAlertPress } = useHandleAlertPress({ type: 'prices', item });
  const { onAddToWatchlist } = useAddToWatchlist();
  const { isOfflineMode } = useOfflineModeInfo();
  const offline = useStateForCachableItem(item.Symbol, hasCachedSymbol);
  const { getItemTileStyle } = useColumnsNumber(forceViewMode);

  const handleDelete = () => onDelete?.(item.Symbol);
  if (isEditing) {
    return (
      <EditableSymbolItem
        isWatchlistEditMode
        drag={drag}
        isCalculation={isCalculation}
        item={item}
        onDelete={handleDelete}
        style={style}
      />
    );
  }

  const openMenu = () =>
    showContextMenu(PricePillsMenuOptions, {
      symbol: item.Symbol,
      item,
      onDelete: handleDelete,
      menuType: MenuType.WatchlistSymbolMenu,
      isCalculation,
      actionItems: getMenuActions(props),
      localNavigation: widgetNavigation,
    });
  const openProfile = () =>
    NavigationService.navigate(MAIN_ROUTES.PriceProfile, {
      id: item.Symbol,
      description: item.Description,
    });

  const more: SwipeRowAction = {
    onPress: openMenu,
    testId: 'price-menu-options',
    label: t('swipeRowButton.more'),
    containerStyle: [styles.more, isCalculation && styles.last],
    icon: 'Tavrin/context_fill_icon',
  };
  const actions: SwipeRowAction[] = [
    more,
    {
      onPress: handleAlertPress,
      testId: 'create-alert',
      label: t('swipeRowButton.alert'),
      containerStyle: styles.alert,
      icon: isAlerted ? 'Tavrin/alert2' : 'Tavrin/alert',
    },
    {
      onPress: () =>
        onAddToWatchlist(item, BottomOffset.medium, { navigateToWatchlistRoute: false }),
      testId: 'add-to-watchlist',
      label: t('swipeRowButton.watchlist'),
      containerStyle: [styles.watchlist, styles.last],
      icon: 'Tavrin/plus',
    },
  ];
  const remove: SwipeRowAction = {
    onPress: handleDelete,
    testId: 'remove-from-watchlist',
    label: t('swipeRowButton.remove'),
    containerStyle: styles.remove,
    icon: 'Tavrin/trash',
  };

  const isTile = forceViewMode === 'tile';
  const hasMenu = !isOfflineMode && !(onlyView && isTavrinWatchlist);
  const canOpen = !onlyView && !isCalculation && !offline.disabled;
  return (
    <SymbolItemContainer
      {...row}
      actions={onlyView ? undefined : isCalculation ? [more] : actions}
      contextMenuAction={hasMenu ? openMenu : undefined}
      forceViewMode={forceViewMode}
      isAlerted={isAlerted}
      isCalculation={isCalculation}
      item={item}
      leftSwipeActions={isTavrinWatchlist ? undefined : [remove]}
      onPress={canOpen ? openProfile : undefined}
      panelViewStyle={offline.elevationStyle}
      showContextButton
      style={[isTile ? getItemTileStyle(index) : style, offline.style, onlyView && styles.readOnly]}
    />
  );
});

const styleCreator = (palette: Palette) =>
  StyleSheet.create({
    more: { backgroundColor: palette.link },
    alert: { backgroundColor: palette.label },
    watchlist: { backgroundColor: colors.dark.snackFill2 },
    remove: {
      borderTopLeftRadius: metrics.gridStep,
      borderBottomLeftRadius: metrics.gridStep,
      backgroundColor: palette.accent,
    },
    last: { borderTopRightRadius: metrics.gridStep, borderBottomRightRadius: metrics.gridStep },
    readOnly: { opacity: 0.3, backgroundColor: palette.panel },
  });
