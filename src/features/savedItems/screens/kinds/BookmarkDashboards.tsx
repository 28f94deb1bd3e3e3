import { useMutation } from '@tanstack/react-query';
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
import { getPlace, openFrom } from '@/hub/place';
import { isLocked, tellLocked } from '@/services/menu/access';
import { trackDeleteBookmark } from '@/services/usage/bookmarkEvents';

import { CommonBookmarkItem } from './CommonBookmarkItem';
import { CommonBookmarkList } from './CommonBookmarkList';
import { getDashboardMarket, getDashboardTarget } from './dashboardTarget';

const TAB = BOOKMARKS_TABS.DASHBOARDS;

/** The tab of the saved dashboards. */
export function BookmarkDashboards() {
  const dispatch = useDispatch();
  const { mutateAsync: lookUp } = useMutation({ mutationKey: [TAB], mutationFn: isLocked });

  const openDashboard = async (dashboard: SavedDashboard) => {
    const target = getDashboardTarget(dashboard);
    if (!target) {
      tellNotAvailable();
      return;
    }
    const place = getPlace();
    // The dashboard itself tells if there is no connection.
    const hasLock = await lookUp(dashboard.url).catch(() => false);
    if (hasLock) tellLocked();
    else openFrom(place, dashboard.name, () => NavigationService.navigate(...target));
  };

  return (
    <CommonBookmarkList
      getKey={getDashboardKey}
      items={useSelector(getSavedDashboardsItems)}
      onChangeOrder={(dashboards) => dispatch(setOrderSavedDashboards(dashboards))}
      onDelete={(dashboard) => {
        dispatch(toggleBookmarkDashboards(dashboard));
        void trackDeleteBookmark(TAB);
      }}
      renderRow={(dashboard, row) => (
        <CommonBookmarkItem
          {...row}
          onPress={() => void openDashboard(dashboard)}
          subTitle={getDashboardMarket(dashboard)}
          title={dashboard.name}
        />
      )}
      tab={TAB}
    />
  );
}
