import { useIsFocused } from '@react-navigation/native';
import { useSelector } from 'react-redux';

import { advancedChartTopMenuActions } from '@/components/menus/contextMenuActions';
import { showContextMenu } from '@/components/menus/showContextMenu';
import { AppConstants } from '@/constants/appConstants';
import { useCalculation } from '@/features/calculations/useCalculation';
import { isCalculatedKey } from '@/features/charts/calculationKinds';
import { ChartHeaderButtons } from '@/features/charts/components/ChartHeaderButtons';
import { AdvancedChartTopMenuOptions } from '@/features/charts/menus/AdvancedChartTopMenuOptions';
import { tempAnchorSymbol } from '@/features/charts/selectors';
import { useChartMenu } from '@/features/charts/useChartMenu';
import { useAddToWatchlist } from '@/features/watchlists/useAddToWatchlist';
import { useTopic } from '@/hooks/useTopic';
import { FocusTopics } from '@/hub/FocusTopics';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { BottomOffset } from '@/theme/metrics';

/** The right side of the header, above the chart and above its grid. */
export function AdvancedChartHeaderMenu({ isOnGrid }: { isOnGrid: boolean }) {
  const anchor = useSelector(tempAnchorSymbol);
  const { calculationData } = useCalculation();
  const { onAddToWatchlist } = useAddToWatchlist();
  const getMenu = useChartMenu({
    isOnGrid,
    folder: AppConstants.ADVANCE_CHART_BOOKMARK_FOLDER_NAME,
    chartType: 'advChart',
  });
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

  const openMenu = () =>
    showContextMenu(AdvancedChartTopMenuOptions, {
      ...getMenu(),
      actionItems: advancedChartTopMenuActions,
      showChartOrGridLabel: isOnGrid ? 'showChart' : 'showHistoricalData',
      isWatchlistDisabled,
      calculationCount: calculationData.length,
      onWatchListAdd: () => addToWatchlist(anchor),
      onSaveCalculation: () =>
        NavigationService.getOverlayManager()?.show({ id: Overlays.SaveCalculations }),
    });

  return (
    <ChartHeaderButtons
      onAddToWatchlist={isWatchlistDisabled ? undefined : () => addToWatchlist(anchor)}
      onOpenMenu={openMenu}
    />
  );
}
