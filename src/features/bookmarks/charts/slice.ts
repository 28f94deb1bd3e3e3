import { createAction } from '@reduxjs/toolkit';
import { createSelector } from 'reselect';

import { AppConstants } from '@/constants/appConstants';

import { createRecordKind, type KindRoot } from '../records/createRecordKind';
import {
  createItemChanges,
  getIdKey,
  type NamedItem,
  namedItemShape,
} from '../records/itemChanges';

/** A saved layout, with the folder of its type: "My Charts" or "My Forward Curves". */
export type ChartToSave = { id: string | number; name: string; chartType: string };

export const savedCharts = createRecordKind({
  name: 'charts',
  actionTypes: {
    fetch: 'bookmarks/fetch-bookmarked-charts',
    editMode: 'bookmarks/charts-edit-mode',
  },
  ...createItemChanges<NamedItem, { name: string }>({
    type: 'advancedChartBookmarks',
    folder: AppConstants.ADVANCE_CHART_BOOKMARK_FOLDER_NAME,
    item: namedItemShape,
    getKey: getIdKey,
  }),
});

export const { fetch: fetchBookmarkedCharts } = savedCharts.actions;
export const toggleBookmarkCharts = createAction(
  'bookmarks/toggle-charts',
  (charts: ChartToSave) => ({ payload: { charts } }),
);
export const setOrderSavedCharts = createAction<{
  orderedList: readonly Pick<ChartToSave, 'id'>[];
  chartType: string;
}>('bookmark/set-charts-order');
/** Changes nothing unless the layout is among the saved ones. */
export const renameSavedChart = createAction<ChartToSave>('bookmark/rename-chart');

type Root = KindRoot<'charts'>;

export const { getRecords: getSavedCharts } = savedCharts.selectors;

export const getChartItemsByType = (chartType: string) => (state: Root) =>
  savedCharts.selectors.getItems(state, chartType);

export const getSavedChartsItems = createSelector(
  [
    getChartItemsByType(AppConstants.ADVANCE_CHART_BOOKMARK_FOLDER_NAME),
    getChartItemsByType(AppConstants.FWD_CURVE_BOOKMARK_FOLDER_NAME),
  ],
  (charts, curves) => [...charts, ...curves],
);

export const isSavedCharts = (id: ChartToSave['id']) => (state: Root) =>
  getSavedChartsItems(state).find((item) => getIdKey(item) === getIdKey({ id }));
