import { useSelector } from 'react-redux';

import { useCurrentRouteName } from '@/hooks/useCurrentRouteName';
import { ADVANCED_CHART_TABS, MENU_ROUTES, TOPIC_PAGE_TABS } from '@/hub/names';
import { getBooleanValue } from '@/store/settings/selectors';
import { SettingsKeys } from '@/store/settings/settingsKeys';

const routesWithoutBottomBar: readonly string[] = [
  MENU_ROUTES.Workspace,
  ADVANCED_CHART_TABS.chart,
  ADVANCED_CHART_TABS.data,
  TOPIC_PAGE_TABS.Chart,
];

const isFullScreenTable = getBooleanValue(SettingsKeys.fullScreenTable);

/** The bars that the app shows around the current screen. */
export function useActiveParamsInfo() {
  const isTableFullScreen = useSelector(isFullScreenTable);
  const routeName = useCurrentRouteName();

  return {
    showHeader: true,
    showTabBar: true,
    showBottomBar: !isTableFullScreen && !routesWithoutBottomBar.includes(routeName),
  };
}
