import { useRef } from 'react';
import { useStore } from 'react-redux';

import { AppConstants } from '@/constants/appConstants';
import {
  getChartItemsByType,
  renameSavedChart,
  toggleBookmarkCharts,
} from '@/features/bookmarks/charts/slice';

import { setActiveLayout } from './actions';
import { getFrontChart } from './frontChart';
import { type ChartRoot, getActiveLayout } from './selectors';
import { chartingApi } from './service';

type Root = ChartRoot & Parameters<ReturnType<typeof getChartItemsByType>>[0];

/** Undefined if it cannot be read. */
const getBookmarkedChart = (id: string, isForwardCurve: boolean) =>
  chartingApi.getSavedChartById(id, isForwardCurve).catch(() => undefined);

/**
 * Updates the active layout and the saved items when a page creates, renames or deletes layouts.
 */
export function useLayoutEvents(isForwardCurve = false) {
  const store = useStore<Root>();
  const asked = useRef<{ id: string }>(undefined);
  const chartType = isForwardCurve
    ? AppConstants.FWD_CURVE_BOOKMARK_FOLDER_NAME
    : AppConstants.ADVANCE_CHART_BOOKMARK_FOLDER_NAME;

  return {
    async onLoadChart(id: string) {
      const own = { id };
      asked.current = own;
      const front = getFrontChart();
      const layout = await getBookmarkedChart(id, isForwardCurve);
      // The header may be that of another chart by now.
      if (asked.current !== own || getFrontChart() !== front) return;
      store.dispatch(setActiveLayout(layout));
    },

    onRemoveChart(id: string) {
      if (asked.current?.id === id) asked.current = undefined;
      if (getActiveLayout(store.getState())?.id === id) store.dispatch(setActiveLayout());
      const item = getChartItemsByType(chartType)(store.getState()).find((one) => one.id === id);
      if (item) store.dispatch(toggleBookmarkCharts({ id, name: item.name, chartType }));
    },

    onUpdateLayout(id: string, name: string) {
      store.dispatch(renameSavedChart({ id, name, chartType }));
    },
  };
}
