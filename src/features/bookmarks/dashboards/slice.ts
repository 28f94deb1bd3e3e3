import { createAction } from '@reduxjs/toolkit';

import { AppConstants } from '@/constants/appConstants';
import { orElse, record, required, text } from '@/utils/shape';

import { createRecordKind, type KindRoot } from '../records/createRecordKind';
import { createItemChanges } from '../records/itemChanges';

export type SavedDashboard = { url: string; name: string };

/** A dashboard is identified by its address, because its title differs between menus. */
export const getDashboardKey = ({ url }: Pick<SavedDashboard, 'url'>) => url.toLowerCase();

export const savedDashboards = createRecordKind({
  name: 'dashboards',
  actionTypes: {
    fetch: 'bookmarks/fetch-bookmarked-Dashboard',
    editMode: 'bookmarks/Dashboard-edit-mode',
  },
  ...createItemChanges<SavedDashboard, { name: string }>({
    type: 'powerBIBookmarks',
    configKey: { category: 'powerBIBookmarks', name: 'Bookmarks' },
    folder: AppConstants.DASHBOARD_BOOKMARK_FOLDER_NAME,
    item: record<SavedDashboard>({ url: required(text), name: orElse(text, '') }),
    getKey: getDashboardKey,
  }),
});

export const toggleBookmarkDashboards = createAction(
  'bookmarks/toggle-Dashboard',
  (dashboard: SavedDashboard) => ({ payload: { dashboard } }),
);
export const setOrderSavedDashboards = createAction<SavedDashboard[]>(
  'bookmark/set-Dashboard-order',
);

export const { fetch: fetchBookmarkedDashboards } = savedDashboards.actions;

export const isSavedDashboards = (url: string) => (state: KindRoot<'dashboards'>) =>
  savedDashboards.selectors
    .getItems(state)
    .find((item) => getDashboardKey(item) === getDashboardKey({ url }));

export const getSavedDashboardsItems = savedDashboards.selectors.getItems;
