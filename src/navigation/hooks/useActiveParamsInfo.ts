import { useSyncExternalStore } from 'react';
import { useSelector } from 'react-redux';

import { eventBus } from '@/hub/eventBus';
import { ADVANCED_CHART_TABS, MENU_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { getBooleanValue } from '@/store/settings/selectors';
import { SettingsKeys } from '@/store/settings/settingsKeys';

const routesWithoutBottomBar: readonly string[] = [
  MENU_ROUTES.Workspace,
  ADVANCED_CHART_TABS.chart,
  ADVANCED_CHART_TABS.data,
];

const isFullScreenTable = getBooleanValue(SettingsKeys.fullScreenTable);

const readRouteName = () => NavigationService.getCurrentRoute()?.name ?? '';

/** Which bars the frame of the app shows around the focused screen. */
export function useActiveParamsInfo() {
  const isTableFullScreen = useSelector(isFullScreenTable);
  const routeName = useSyncExternalStore(eventBus.subscribeNavStateChange, readRouteName);

  return {
    showHeader: true,
    showTabBar: true,
    showBottomBar: !isTableFullScreen && !routesWithoutBottomBar.includes(routeName),
  };
}
