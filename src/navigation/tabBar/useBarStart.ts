import { useEffect, useRef } from 'react';
import { useStore } from 'react-redux';

import { useTabletContext } from '@/hooks/context/useTabletContext';
import { MAIN_ROUTES, MENU_ROUTES } from '@/hub/names';
import { getMenuConfig, hasWorkspaceMenuAccessMini, type MenuRoot } from '@/store/menu/selectors';
import { getStartTab, type SettingsRoot } from '@/store/settings/selectors';
import { getUserFlags, type UserRoot } from '@/store/user/selectors';

import { getFilteredMenuConfig } from '../menu/getFilteredMenuConfig';
import { sendMenuConfigToWidget } from '../menu/sendMenuConfigToWidget';
import type { TabNavigation } from './createTabPressHandler';

/**
 * Opens the workspace for users who have it as their start screen, which is only known once the
 * menu has been loaded. For all others, sends the entries of the bar to the companion watch.
 */
export function useBarStart(navigation: TabNavigation, hasWorkspace: boolean) {
  const store = useStore<MenuRoot & SettingsRoot & UserRoot>();
  const { isTablet } = useTabletContext();
  const latestNavigation = useRef(navigation);

  useEffect(() => {
    latestNavigation.current = navigation;
  });

  useEffect(() => {
    const state = store.getState();
    if (hasWorkspace && getStartTab(state) === MAIN_ROUTES.Workspace) {
      latestNavigation.current.navigate(MENU_ROUTES.Workspace);
      return;
    }
    sendMenuConfigToWidget(
      getFilteredMenuConfig(
        getMenuConfig(state),
        getUserFlags(state),
        hasWorkspaceMenuAccessMini(isTablet)(),
      ),
    );
  }, [hasWorkspace, isTablet, store]);
}
