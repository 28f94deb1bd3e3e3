import { CommonActions, type NavigationState, StackActions } from '@react-navigation/native';

import { getStore } from '@/hub/appStore';
import { DASHBOARD_TABS, MAIN_ROUTES, MENU_ROUTES } from '@/hub/names';
import { navigationRef, NavigationService } from '@/hub/NavigationService';
import { Observable } from '@/hub/Observable';
import type { RouteName, RouteTarget } from '@/hub/routes';
import { isWorkspaceRefused } from '@/store/menu/selectors';
import { getUserFlags } from '@/store/user/selectors';

import { mayOpen } from '../menu/mayOpen';

type State = NavigationState | undefined;

const stateIn = (parent: State, name: string) =>
  parent?.routes.find((route) => route.name === name)?.state as State;

/** Closes all but the first screen of a stack. Tabs are not stacked. */
function closeAboveFirst(state: State) {
  if (state?.type !== 'stack' || state.index === 0) return;
  navigationRef.current?.dispatch({ ...StackActions.popToTop(), target: state.key });
}

/** Closes everything above the dashboard, which stays as it is. */
export function closeFront() {
  Observable.notify('close-drop-downs');
  NavigationService.getModalImageManager()?.hide();
  NavigationService.getMultiOverlayManager()?.hide({ hideAll: true });
  NavigationService.getOverlayManager()?.hide({ hideAll: true });
  closeAboveFirst(NavigationService.getState());
}

/**
 * Opens a screen as if the reader had just come to the dashboard: not inside a screen that is open
 * in its menu, and without that screen's params. What the user's rights do not allow stays closed.
 */
export function openOverDashboard<Name extends RouteName>(...[name, params]: RouteTarget<Name>) {
  const state = getStore().getState();
  if (!mayOpen(name, getUserFlags(state))) return;
  if (name === MENU_ROUTES.Workspace && isWorkspaceRefused(state)) return;

  const main = NavigationService.getState();
  const tabs = stateIn(main, MAIN_ROUTES.Dashboard);
  const menu = stateIn(tabs, DASHBOARD_TABS.Menu);
  // Some screens can be opened in several places.
  const owner = [tabs, main, menu].find((state) => state?.routeNames.includes(name));
  if (!owner) return;

  closeAboveFirst(owner === tabs ? stateIn(tabs, name) : owner);
  navigationRef.current?.dispatch({
    ...CommonActions.navigate(name, params ?? {}),
    target: owner.key,
  });
}
