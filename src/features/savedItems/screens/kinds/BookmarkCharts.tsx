import { useDispatch, useSelector } from 'react-redux';

import { AppConstants } from '@/constants/appConstants';
import {
  getChartItemsByType,
  savedCharts,
  setOrderSavedCharts,
  toggleBookmarkCharts,
} from '@/features/bookmarks/charts/slice';
import { getIdKey, type NamedItem } from '@/features/bookmarks/records/itemChanges';
import { BOOKMARKS_TABS, MAIN_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { checkAccess } from '@/services/menu/access';
import { trackDeleteBookmark } from '@/services/usage/bookmarkEvents';

import { chooseFolder } from './chooseFolder';
import { CommonBookmarkItem } from './CommonBookmarkItem';
import { CommonBookmarkList } from './CommonBookmarkList';

const CHARTS = AppConstants.ADVANCE_CHART_BOOKMARK_FOLDER_NAME;
const CURVES = AppConstants.FWD_CURVE_BOOKMARK_FOLDER_NAME;
const { actions, selectors } = savedCharts;
const getCharts = getChartItemsByType(CHARTS);
const getCurves = getChartItemsByType(CURVES);

function openChart(layout: NamedItem, chartType: string) {
  const name =
    chartType === CHARTS ? MAIN_ROUTES.AdvancedCharting : MAIN_ROUTES.ForwardCurvesCharting;
  if (checkAccess(name)) NavigationService.navigate(name, { fromBookmark: true, layout });
}

/** The tab of the saved charts and forward curves. */
export function BookmarkCharts() {
  const dispatch = useDispatch();
  const charts = useSelector(getCharts);
  const curves = useSelector(getCurves);
  const { items, ...choice } = chooseFolder(
    { [CHARTS]: charts, [CURVES]: curves },
    useSelector(selectors.getOpenFolder),
  );
  const chartType = choice.folder;

  return (
    <CommonBookmarkList
      choice={{ ...choice, onChoose: (name) => dispatch(actions.openFolder(name)) }}
      getKey={getIdKey}
      items={items}
      onChangeOrder={(orderedList) => dispatch(setOrderSavedCharts({ orderedList, chartType }))}
      onDelete={(chart) => {
        dispatch(toggleBookmarkCharts({ ...chart, chartType }));
        void trackDeleteBookmark(BOOKMARKS_TABS.CHARTS);
      }}
      renderRow={(chart, row) => (
        <CommonBookmarkItem
          {...row}
          onPress={() => openChart(chart, chartType)}
          title={chart.name}
        />
      )}
      tab={BOOKMARKS_TABS.CHARTS}
    />
  );
}
