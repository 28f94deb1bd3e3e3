import { useDispatch, useSelector } from 'react-redux';

import {
  getDashboardKey,
  getSavedDashboardsItems,
  type SavedDashboard,
  setOrderSavedDashboards,
  toggleBookmarkDashboards,
} from '@/features/bookmarks/dashboards/slice';
import { tellNotAvailable } from '@/features/bookmarks/notices';
import { BOOKMARKS_TABS } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { trackDeleteBookmark } from '@/services/usage/bookmarkEvents';

import { CommonBookmarkItem } from './CommonBookmarkItem';
import { CommonBookmarkList } from './CommonBookmarkList';
import { getDashboardMarket, getDashboardTarget } from './dashboardTarget';

function openDashboard(dashboard: SavedDashboard) {
  const target = getDashboardTarget(dashboard);
  if (target) NavigationService.navigate(...target);
  else tellNotAvailable();
}

/** The tab of the saved dashboards. */
export function BookmarkDashboards() {
  const dispatch = useDispatch();
  return (
    <CommonBookmarkList
      getKey={getDashboardKey}
      items={useSelector(getSavedDashboardsItems)}
      onChangeOrder={(dashboards) => dispatch(setOrderSavedDashboards(dashboards))}
      onDelete={(dashboard) => {
        dispatch(toggleBookmarkDashboards(dashboard));
        void trackDeleteBookmark(BOOKMARKS_TABS.DASHBOARDS);
      }}
      renderRow={(dashboard, row) => (
        <CommonBookmarkItem
          {...row}
          onPress={() => openDashboard(dashboard)}
          subTitle={getDashboardMarket(dashboard)}
          title={dashboard.name}
        />
      )}
      tab={BOOKMARKS_TABS.DASHBOARDS}
    />
  );
}
