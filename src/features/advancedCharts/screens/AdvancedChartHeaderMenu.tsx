import { useIsFocused } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector, useStore } from 'react-redux';

import { advancedChartTopMenuActions } from '@/components/menus/contextMenuActions';
import { showContextMenu } from '@/components/menus/showContextMenu';
import { Icon } from '@/components/pictures/Icon';
import { AppConstants } from '@/constants/appConstants';
import { isSavedCharts, toggleBookmarkCharts } from '@/features/bookmarks/charts/slice';
import { isCalculatedKey, type SearchFilterType } from '@/features/calculations/constants';
import { showChart, startExporting, startGridLoading } from '@/features/charts/actions';
import { saveChartData } from '@/features/charts/chartFiles';
import { AdvancedChartTopMenuOptions } from '@/features/charts/menus/AdvancedChartTopMenuOptions';
import * as chart from '@/features/charts/selectors';
import { useAddToWatchlist } from '@/features/watchlists/useAddToWatchlist';
import { useAppColors } from '@/hooks/useAppColors';
import { useTopic } from '@/hooks/useTopic';
import { FocusTopics } from '@/hub/FocusTopics';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { tIn } from '@/i18n/t';
import { BottomOffset, metrics } from '@/theme/metrics';

type Root = chart.ChartRoot & Parameters<ReturnType<typeof isSavedCharts>>[0];

/** Sideways the icons have their padding; more would reach past the edge of the screen. */
const hitSlop = { top: 2 * metrics.gridStep, bottom: 2 * metrics.gridStep };

const openSearch = (filterName: SearchFilterType) =>
  NavigationService.getOverlayManager()?.show({
    id: Overlays.AdvChartSearch,
    params: {
      title: tIn('contextMenuOptions.advancedChart', filterName),
      filterName,
      chartType: 'advChart',
    },
  });

/** The right side of the header, above the chart and above its grid. */
export function AdvancedChartHeaderMenu({ isOnGrid }: { isOnGrid: boolean }) {
  const colors = useAppColors();
  const dispatch = useDispatch();
  const store = useStore<Root>();
  const anchor = useSelector(chart.tempAnchorSymbol);
  const { onAddToWatchlist } = useAddToWatchlist();
  const isWatchlistDisabled =
    !anchor || anchor === AppConstants.CHART_INVALID_SYMBOL || isCalculatedKey(anchor);

  const addToWatchlist = (key: string) => {
    if (key)
      onAddToWatchlist({ Symbol: key }, BottomOffset.small, {
        navigateBackOnCancel: true,
        navigateToWatchlistRoute: false,
      });
  };
  useTopic(FocusTopics.ADD_TO_WL_ADV_CHART, addToWatchlist, useIsFocused());

  const toggleGrid = () => {
    if (isOnGrid) {
      dispatch(showChart());
      NavigationService.goBack();
      return;
    }
    dispatch(startGridLoading(true));
    dispatch(startExporting('forGrid'));
  };

  const openMenu = () => {
    const state = store.getState();
    const layout = chart.getActiveLayout(state);
    const isFavorited = Boolean(layout && isSavedCharts(layout.id)(state));
    const isHistoricalGridActive = chart.getIsHistoricalGridActive(state);
    const chartType = AppConstants.ADVANCE_CHART_BOOKMARK_FOLDER_NAME;

    showContextMenu(AdvancedChartTopMenuOptions, {
      actionItems: advancedChartTopMenuActions,
      bookmarkLabel: isFavorited ? 'removeBookmark' : 'addBookmark',
      showChartOrGridLabel: isOnGrid ? 'showChart' : 'showHistoricalData',
      isFavorited,
      isFavoritedActive: Boolean(layout),
      isHistoricalGridActive,
      isWatchlistDisabled,
      calculationCount: chart.getCalculationLocalData(state).length,
      onWatchListAdd: () => addToWatchlist(anchor),
      onExportData: () =>
        void (isHistoricalGridActive
          ? saveChartData(chart.getCSVExportData(state))
          : dispatch(startExporting('forCSV'))),
      onShowChartHistoricalData: toggleGrid,
      onAddRemoveBookmark: () =>
        layout && dispatch(toggleBookmarkCharts({ id: layout.id, name: layout.name, chartType })),
      onSearchByFilter: openSearch,
      onSaveCalculation: () =>
        NavigationService.getOverlayManager()?.show({ id: Overlays.SaveCalculations }),
    });
  };

  const icon = { color: colors.link, hitSlop, size: 20, style: styles.icon };
  return (
    <View style={styles.row}>
      {!isWatchlistDisabled && (
        <Icon
          {...icon}
          accessibilityLabel="Add to watchlist"
          name="Tavrin/plus"
          onPress={() => addToWatchlist(anchor)}
          testId="ac-watchlist-button"
        />
      )}
      <Icon
        {...icon}
        accessibilityLabel="actions"
        name="Tavrin/context_fill_icon"
        onPress={openMenu}
        testId="ac-context-menu-button"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  icon: { paddingHorizontal: 2 * metrics.gridStep },
});
