import { useEffect } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { Loader } from '@/components/feedback/Loader';
import { MenuType } from '@/components/menus/contextMenuActions';
import { ContextMenuScreenCompView } from '@/components/menus/ContextMenuScreenCompView';
import type { MenuOptionsProps } from '@/components/menus/contextMenuTypes';
import { createCloseFirst, type MenuRows, pickMenuRows } from '@/components/menus/menuRows';
import { Text } from '@/components/text/Text';
import { LoadType } from '@/constants/contentEnums';
import { useHandleAlertPress } from '@/features/alerts/useHandleAlertPress';
import { fetchPriceProfile, renewPriceProfile } from '@/features/prices/actions';
import type { ViewConfig } from '@/features/prices/components/layouts/layoutTypes';
import { SymbolItemContainer } from '@/features/prices/components/SymbolItemContainer';
import { useAddToWatchlist } from '@/features/watchlists/useAddToWatchlist';
import { MAIN_ROUTES, PRICE_PROFILE_TABS } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { LocalNavigation, RouteParams } from '@/hub/routes';
import type { PriceSymbol } from '@/records/prices/types';
import { sharePrice } from '@/services/share/shareLink';
import { getUserFlags } from '@/store/user/selectors';
import { BottomOffset, metrics } from '@/theme/metrics';

import { useMovingPrice } from '../useMovingPrice';
import { usePriceProfile } from '../usePriceProfile';

export type PricePillsMenuOptionsProps = MenuOptionsProps & {
  /** Code of the symbol. */
  symbol: string;
  /** The row for which the menu was opened; alerts are set on it. */
  item?: Pick<PriceSymbol, 'Symbol' | 'Description'>;
  menuType?: MenuType;
  /** Removes the symbol from the host's watchlist. */
  onDelete?: () => void;
  /** Adds the symbol to the host's chart, or removes it. */
  onChartPress?: () => void;
  chartLabel?: 'addChart' | 'removeChart';
  onAddRemoveBookmark?: () => void;
  isFavorited?: boolean;
  bookmarkLabel?: 'addBookmark' | 'removeBookmark';
  itemStyle?: StyleProp<ViewStyle>;
  isRemoveHighlighted?: boolean;
  /** Passed on to the price row in the header. */
  viewConfig?: ViewConfig;
  localNavigation?: LocalNavigation;
  /** A calculated series has no price row. */
  isCalculation?: boolean;
};

const chartMenus: readonly (MenuType | undefined)[] = [
  MenuType.PriceProfileTopMenu,
  MenuType.WatchlistSymbolMenu,
];

/** The menu of one price symbol. */
export function PricePillsMenuOptions({
  symbol,
  item,
  actionItems,
  menuType,
  onDismiss,
  onDelete,
  onChartPress,
  chartLabel = 'addChart',
  onAddRemoveBookmark,
  isFavorited = false,
  bookmarkLabel = 'addBookmark',
  itemStyle,
  isRemoveHighlighted = true,
  viewConfig,
  localNavigation,
  isCalculation = false,
  ...body
}: PricePillsMenuOptionsProps) {
  const dispatch = useDispatch();
  const { symbolMetadata, loadType } = usePriceProfile(symbol);
  const { isAlerted, handleAlertPress } = useHandleAlertPress({ type: 'prices', item });
  const { onAddToWatchlist } = useAddToWatchlist();
  const { hasWatchListAccess } = useSelector(getUserFlags);
  const isLoading = loadType === LoadType.Load;
  const price = useMovingPrice({
    symbol,
    read: symbolMetadata,
    isLoading,
    readAgain: () => dispatch(renewPriceProfile({ id: symbol })),
  });

  useEffect(() => {
    // A calculated series has none, and the screen of a price profile has loaded its own already.
    if (isCalculation || menuType === MenuType.PriceProfileTopMenu) return;
    dispatch(fetchPriceProfile({ id: symbol, loadType: LoadType.Load }));
  }, [dispatch, isCalculation, menuType, symbol]);

  const description = symbolMetadata?.Description ?? item?.Description;
  const openProfile = (params?: Partial<RouteParams[typeof MAIN_ROUTES.PriceProfile]>) =>
    (localNavigation ?? NavigationService).navigate(MAIN_ROUTES.PriceProfile, {
      id: symbol,
      description,
      ...params,
    });

  const closeFirst = createCloseFirst(onDismiss);
  const rows: MenuRows = {
    addToWatchlist: hasWatchListAccess
      ? {
          translate: 'contextMenuOptions.pricePills.add',
          icon: 'plus',
          callback: closeFirst(() => {
            // The profile may still be on its way, or have failed.
            onAddToWatchlist(item ?? symbolMetadata ?? { Symbol: symbol }, BottomOffset.small, {
              navigateBackOnCancel: true,
              navigateToWatchlistRoute: false,
            });
          }),
        }
      : undefined,
    removeFromWatchlist: {
      translate: 'contextMenuOptions.pricePills.removeWatchList',
      icon: 'trash',
      isActive: isRemoveHighlighted,
      callback: closeFirst(onDelete),
    },
    removeWatchList: {
      translate: 'contextMenuOptions.pricePills.remove',
      icon: 'trash',
      isActive: true,
      callback: closeFirst(onDelete),
    },
    createAlert: {
      translate: isAlerted
        ? 'contextMenuOptions.advancedChart.removeAlert'
        : 'contextMenuOptions.advancedChart.createAlert',
      icon: isAlerted ? 'alert2' : 'alert',
      callback: closeFirst(handleAlertPress),
    },
    relatedNews: {
      translate: 'contextMenuOptions.pricePills.news',
      icon: 'tab_news',
      callback: closeFirst(() => openProfile({ initialRoute: PRICE_PROFILE_TABS.Commentary })),
    },
    share: {
      translate: 'contextMenuOptions.pricePills.share',
      icon: 'share',
      // The menu stays open below the system's share sheet.
      callback: () => void sharePrice({ id: symbol, description: description ?? '' }),
    },
    viewPriceProfile: {
      translate: 'contextMenuOptions.pricePills.view',
      icon: 'eye',
      callback: closeFirst(() => openProfile()),
    },
    addRemoveChart: {
      translate: `contextMenuOptions.pricePills.${chartLabel}`,
      icon: 'chart',
      callback: closeFirst(onChartPress),
    },
    addRemoveBookmark: {
      translate: `contextMenuOptions.advancedChart.${bookmarkLabel}`,
      icon: isFavorited ? 'bookmark2' : 'bookmark',
      isActive: isFavorited,
      callback: closeFirst(onAddRemoveBookmark),
    },
  };

  const renderHeader = () => {
    if (isCalculation) return null;
    if (isLoading || !price) {
      // The rows can be pressed already, and must not act on a price that nobody has named.
      return (
        <View style={styles.named}>
          <Text isBold brandColor="headText">
            {description ?? symbol}
          </Text>
          {isLoading && <Loader style={styles.loader} />}
        </View>
      );
    }
    return (
      <View style={styles.header}>
        <SymbolItemContainer
          forceViewMode={chartMenus.includes(menuType) ? 'chart' : 'default'}
          includeCurrencyToPrice={false}
          isShowYIndicator={false}
          item={price}
          showAssessedDateinContextMenu
          showPanel={false}
          viewConfig={viewConfig}
        />
      </View>
    );
  };

  return (
    <ContextMenuScreenCompView
      {...body}
      contentRender={renderHeader}
      linkItems={pickMenuRows(actionItems, rows).map((row) => ({ ...row, itemStyle }))}
    />
  );
}

const styles = StyleSheet.create({
  named: { padding: 2 * metrics.gridStep },
  loader: { paddingTop: 2 * metrics.gridStep },
  header: { marginTop: metrics.gridStep },
});
