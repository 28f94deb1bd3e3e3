import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';

import { showContextMenu } from '@/components/menus/showContextMenu';
import type { SwipeRowAction } from '@/components/rows/SwipeRowButton';
import { useHandleAlertPress } from '@/features/alerts/useHandleAlertPress';
import {
  PricePillsMenuOptions,
  type PricePillsMenuOptionsProps,
} from '@/features/priceProfiles/menus/PricePillsMenuOptions';
import { useAddToWatchlist } from '@/features/watchlists/useAddToWatchlist';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import type { PriceSymbol } from '@/records/prices/types';
import { getUserFlags } from '@/store/user/selectors';
import { colors, type Palette } from '@/theme/colors';
import { BottomOffset, metrics } from '@/theme/metrics';

export type SymbolSwipeOptions = Pick<
  PricePillsMenuOptionsProps,
  'actionItems' | 'onChartPress'
> & {
  symbol: PriceSymbol;
  hasBorderRadius?: boolean;
  /** The position of the notice about the watchlist. */
  notificationOffset?: BottomOffset;
  navigateBackOnCancel?: boolean;
  navigateToWatchlistRoute?: boolean;
  addToChartLabel?: PricePillsMenuOptionsProps['chartLabel'];
};

/** The buttons behind a price that is in none of the user's lists: menu, alert and watchlist. */
export function useSymbolSwipeActions({
  symbol: item,
  hasBorderRadius = true,
  notificationOffset = BottomOffset.small,
  navigateBackOnCancel = false,
  navigateToWatchlistRoute = true,
  addToChartLabel,
  ...menu
}: SymbolSwipeOptions) {
  const styles = useThemeStyle(styleCreator);
  const { isAlerted, handleAlertPress } = useHandleAlertPress({ type: 'prices', item });
  const { onAddToWatchlist } = useAddToWatchlist();
  const { hasWatchListAccess } = useSelector(getUserFlags);

  const openMenu = () =>
    showContextMenu(PricePillsMenuOptions, {
      ...menu,
      symbol: item.Symbol,
      item,
      chartLabel: addToChartLabel,
    });

  const last = hasBorderRadius && styles.last;
  const actions: SwipeRowAction[] = [
    {
      testId: 'more-options',
      label: t('swipeRowButton.more'),
      containerStyle: styles.more,
      icon: 'Tavrin/context_fill_icon',
      onPress: openMenu,
    },
    {
      testId: 'alert-to-watchlist',
      label: t('swipeRowButton.alert'),
      containerStyle: [styles.alert, !hasWatchListAccess && last],
      icon: isAlerted ? 'Tavrin/alert2' : 'Tavrin/alert',
      onPress: handleAlertPress,
    },
  ];
  if (hasWatchListAccess) {
    actions.push({
      testId: 'add-to-watchlist',
      label: t('swipeRowButton.watchlist'),
      containerStyle: [styles.watchlist, last],
      icon: 'Tavrin/plus',
      onPress: () =>
        onAddToWatchlist(item, notificationOffset, {
          navigateBackOnCancel,
          navigateToWatchlistRoute,
        }),
    });
  }
  return { actions, isAlerted, openMenu, hasWatchListAccess };
}

const styleCreator = (palette: Palette) =>
  StyleSheet.create({
    more: { backgroundColor: palette.link },
    alert: { backgroundColor: palette.label },
    watchlist: { backgroundColor: colors.dark.snackFill2 },
    last: { borderTopRightRadius: metrics.gridStep, borderBottomRightRadius: metrics.gridStep },
  });
