import { useStore } from 'react-redux';

import { isSavedCharts, toggleBookmarkCharts } from '@/features/bookmarks/charts/slice';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { tIn } from '@/i18n/t';

import { showChart, startExporting, startGridLoading } from './actions';
import type { SearchFilterType } from './calculationKinds';
import { saveChartData } from './chartFiles';
import {
  type ChartRoot,
  getActiveLayout,
  getCSVExportData,
  getIsHistoricalGridActive,
} from './selectors';

type Root = ChartRoot & Parameters<ReturnType<typeof isSavedCharts>>[0];

type Header = {
  isOnGrid: boolean;
  /** The folder of saved items for its layouts. */
  folder: string;
  /** The kind of chart for which its filters search. */
  chartType: 'advChart' | 'fcChart';
};

export const openChartSearch = (filterName: SearchFilterType, chartType: Header['chartType']) =>
  NavigationService.getOverlayManager()?.show({
    id: Overlays.AdvChartSearch,
    params: { title: tIn('contextMenuOptions.advancedChart', filterName), filterName, chartType },
  });

/**
 * Returns a function for the common parts of the charts' header menus. It reads the state when it
 * is called.
 */
export function useChartMenu({ isOnGrid, folder, chartType }: Header) {
  const store = useStore<Root>();
  const { dispatch } = store;

  function toggleGrid() {
    if (isOnGrid) {
      dispatch(showChart());
      NavigationService.goBack();
      return;
    }
    dispatch(startGridLoading(true));
    dispatch(startExporting('forGrid'));
  }

  return () => {
    const state = store.getState();
    const layout = getActiveLayout(state);
    const isFavorited = Boolean(layout && isSavedCharts(layout.id)(state));
    const isHistoricalGridActive = getIsHistoricalGridActive(state);
    return {
      bookmarkLabel: isFavorited ? ('removeBookmark' as const) : ('addBookmark' as const),
      isFavorited,
      isFavoritedActive: Boolean(layout),
      isHistoricalGridActive,
      onExportData: () =>
        void (isHistoricalGridActive
          ? saveChartData(getCSVExportData(state))
          : dispatch(startExporting('forCSV'))),
      onShowChartHistoricalData: toggleGrid,
      onAddRemoveBookmark: () =>
        layout &&
        dispatch(toggleBookmarkCharts({ id: layout.id, name: layout.name, chartType: folder })),
      onSearchByFilter: (filterName: SearchFilterType) => openChartSearch(filterName, chartType),
    };
  };
}
