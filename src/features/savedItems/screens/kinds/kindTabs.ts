import type { UnknownAction } from '@reduxjs/toolkit';

import { getSavedChartsItems, savedCharts } from '@/features/bookmarks/charts/slice';
import { savedDashboards } from '@/features/bookmarks/dashboards/slice';
import { savedDocuments } from '@/features/bookmarks/documents/slice';
import { savedMaps } from '@/features/bookmarks/maps/slice';
import { getValuesBookmarkReports } from '@/features/bookmarks/reports/selectors';
import { savedReports } from '@/features/bookmarks/reports/slice';
import { getSaveSearch } from '@/features/bookmarks/searches/selectors';
import { savedSearches } from '@/features/bookmarks/searches/slice';
import {
  type BookmarksRoot,
  getBookmarkCategories,
  hasFailedToLoad,
} from '@/features/bookmarks/selectors';
import { savedWorkspaces } from '@/features/bookmarks/workspaces/slice';
import { BOOKMARKS_TABS, type BookmarksTabName } from '@/hub/names';
import type { LastFetchDatesRoot } from '@/store/lastFetchDates/selectors';

type Selector<Value> = (state: BookmarksRoot) => Value;

type Kind = {
  actions: {
    fetch: (options: { silent: boolean }) => UnknownAction;
    setEditMode: (isOn: boolean) => UnknownAction;
  };
  selectors: {
    getFolderNames: Selector<string[]>;
    getItems: Selector<unknown[]>;
    isRead: Selector<boolean>;
    hasFailed: Selector<boolean>;
    isEditing: Selector<boolean>;
  };
};

const describe = ({ actions, selectors }: Kind, getAll = selectors.getItems) => ({
  ...selectors,
  fetch: (silent = false) => actions.fetch({ silent }),
  setEditMode: actions.setEditMode,
  hasItems: (state: BookmarksRoot) => getAll(state).length > 0,
});

/** The data about the tabs of the record kinds, for the shared list and the header. */
export const kindTabs = {
  [BOOKMARKS_TABS.REPORTS]: describe(savedReports, getValuesBookmarkReports),
  [BOOKMARKS_TABS.SEARCHES]: describe(savedSearches, getSaveSearch),
  [BOOKMARKS_TABS.WORKSPACE]: describe(savedWorkspaces),
  [BOOKMARKS_TABS.MAPVIEW]: describe(savedMaps),
  [BOOKMARKS_TABS.CHARTS]: describe(savedCharts, getSavedChartsItems),
  [BOOKMARKS_TABS.DASHBOARDS]: describe(savedDashboards),
  [BOOKMARKS_TABS.UPSTREAM_DOCUMENTS]: describe(savedDocuments),
};

export type KindTab = keyof typeof kindTabs;

export const kindTabNames = Object.keys(kindTabs) as KindTab[];

/** The tabs in which something is saved. */
export const getFilledTabs = (state: BookmarksRoot & LastFetchDatesRoot): BookmarksTabName[] => [
  ...(getBookmarkCategories(state).some(({ links }) => links.length > 0)
    ? [BOOKMARKS_TABS.ARTICLES]
    : []),
  ...kindTabNames.filter((tab) => kindTabs[tab].hasItems(state)),
];

/** The tabs whose items could not be read. */
export const getFailedTabs = (state: BookmarksRoot): BookmarksTabName[] => [
  ...(hasFailedToLoad(state) ? [BOOKMARKS_TABS.ARTICLES] : []),
  ...kindTabNames.filter((tab) => kindTabs[tab].hasFailed(state)),
];
