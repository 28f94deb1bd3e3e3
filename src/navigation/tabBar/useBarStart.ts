import { TabActions } from '@react-navigation/native';
import { useEffect } from 'react';
import { useStore } from 'react-redux';

import { useTabletContext } from '@/hooks/context/useTabletContext';
import { getHosts } from '@/hub/closeOverlays';
import { MAIN_ROUTES, MENU_ROUTES, Overlays } from '@/hub/names';
import { navigationRef, NavigationService } from '@/hub/NavigationService';
import { getFocusedPath } from '@/hub/routeStateHelpers';
import { getMenuConfig, mayChooseWorkspace, type MenuRoot } from '@/store/menu/selectors';
import { getStartTab, type SettingsRoot } from '@/store/settings/selectors';
import { getUserFlags, type UserRoot } from '@/store/user/selectors';

import { hasOpenedLink } from '../links/openContent';
import { stateIn } from '../links/overDashboard';
import { getFilteredMenuConfig } from '../menu/getFilteredMenuConfig';
import { sendMenuConfigToWidget } from '../menu/sendMenuConfigToWidget';
import { DRAW_TIME } from '../overlays/overlayLayers';

/**
 * Makes the workspace the first screen, below what a link has opened. A user who has gone on to
 * something else by then is left alone, and so is one who reads the start page because his link leads
 * there, opens nothing, or takes long.
 */
async function startInWorkspace() {
  const isLinked = await hasOpenedLink();
  if (isLinked === false) return;
  if (isLinked) await new Promise((resolve) => setTimeout(resolve, DRAW_TIME));
  const main = NavigationService.getState();
  const tabs = stateIn(main, MAIN_ROUTES.Dashboard);
  if (!tabs) return;
  const hasTurned =
    (tabs.history?.length ?? 0) > 1 ||
    getFocusedPath({ name: MAIN_ROUTES.Dashboard, state: tabs }).some(({ state }) => state?.index);
  const hasOpened =
    main?.index !== 0 ||
    // The question about a session on another device comes by itself.
    getHosts().some((host) => host?.activeOverlays.some(({ id }) => id !== Overlays.PromptDialog));
  if (hasTurned || hasOpened !== Boolean(isLinked)) return;
  navigationRef.current?.dispatch({
    ...TabActions.jumpTo(MENU_ROUTES.Workspace),
    target: tabs.key,
  });
}

/**
 * Opens the workspace for users who have it as their start screen, which is only known once the
 * menu has been loaded. For all others, sends the entries of the bar to the companion watch.
 */
export function useBarStart(hasWorkspace: boolean) {
  const store = useStore<MenuRoot & SettingsRoot & UserRoot>();
  const { isTablet } = useTabletContext();

  useEffect(() => {
    const state = store.getState();
    if (hasWorkspace && getStartTab(state) === MAIN_ROUTES.Workspace) {
      void startInWorkspace();
      return;
    }
    sendMenuConfigToWidget(
      getFilteredMenuConfig(
        getMenuConfig(state),
        getUserFlags(state),
        mayChooseWorkspace(isTablet)(state),
      ),
    );
  }, [hasWorkspace, isTablet, store]);
}
