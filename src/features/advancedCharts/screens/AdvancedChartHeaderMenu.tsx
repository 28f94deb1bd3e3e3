import { useSelector } from 'react-redux';

import { advancedChartTopMenuActions } from '@/components/menus/contextMenuActions';
import { showContextMenu } from '@/components/menus/showContextMenu';
import { AppConstants } from '@/constants/appConstants';
import { useCalculation } from '@/features/calculations/useCalculation';
import { ChartHeaderButtons } from '@/features/charts/components/ChartHeaderButtons';
import { AdvancedChartTopMenuOptions } from '@/features/charts/menus/AdvancedChartTopMenuOptions';
import { tempAnchorSymbol } from '@/features/charts/selectors';
import { useChartMenu } from '@/features/charts/useChartMenu';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';

import { useAddPlotted } from '../useAddPlotted';

/** The right side of the header, above the chart and above its grid. */
export function AdvancedChartHeaderMenu({ isOnGrid }: { isOnGrid: boolean }) {
  const anchor = useSelector(tempAnchorSymbol);
  const { calculationData } = useCalculation();
  const addToWatchlist = useAddPlotted();
  const getMenu = useChartMenu({
    isOnGrid,
    folder: AppConstants.ADVANCE_CHART_BOOKMARK_FOLDER_NAME,
    chartType: 'advChart',
  });
  const isWatchlistDisabled = !anchor;

  const openMenu = () =>
    showContextMenu(AdvancedChartTopMenuOptions, {
      ...getMenu(),
      actionItems: advancedChartTopMenuActions,
      showChartOrGridLabel: isOnGrid ? 'showChart' : 'showHistoricalData',
      isWatchlistDisabled,
      calculationCount: calculationData.length,
      onWatchListAdd: () => addToWatchlist({ Symbol: anchor }),
      onSaveCalculation: () =>
        NavigationService.getOverlayManager()?.show({ id: Overlays.SaveCalculations }),
    });

  return (
    <ChartHeaderButtons
      onAddToWatchlist={isWatchlistDisabled ? undefined : () => addToWatchlist({ Symbol: anchor })}
      onOpenMenu={openMenu}
    />
  );
}
