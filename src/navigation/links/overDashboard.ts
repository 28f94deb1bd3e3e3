import { CommonActions, type NavigationState, StackActions } from '@react-navigation/native';

import { closeOverlays, getHosts } from '@/hub/closeOverlays';
import { DASHBOARD_TABS, MAIN_ROUTES } from '@/hub/names';
import { navigationRef, NavigationService } from '@/hub/NavigationService';
import { Observable } from '@/hub/Observable';
import type { RouteName, RouteTarget } from '@/hub/routes';
import { isUnsaved } from '@/hub/unsavedScreens';
import { leaveForDashboard } from '@/services/askToLeave';

type State = NavigationState | undefined;

export const stateIn = (parent: State, name: string) =>
  parent?.routes.find((route) => route.name === name)?.state as State;

/** Closes the screens of a stack above the one with this index. Tabs are not stacked. */
function closeAbove(index: number, state: State) {
  if (state?.type !== 'stack' || state.index <= index) return;
  const routes = state.routes.slice(0, index + 1);
  const close =
    index === 0 ? StackActions.popToTop() : CommonActions.reset({ ...state, routes, index });
  navigationRef.current?.dispatch({ ...close, target: state.key });
}

/**
 * The screen of the main stack on which a link opens its content: the dashboard, unless something
 * above it is not saved.
 */
const getGround = (main: State) => Math.max(0, main?.routes.findLastIndex(isUnsaved) ?? 0);

/**
 * Closes everything above the dashboard, which stays as it is, and above unsaved work. An open form
 * returns with its screen.
 */
export function closeFront() {
  Observable.notify('close-drop-downs');
  closeOverlays();
  const main = NavigationService.getState();
  closeAbove(getGround(main), main);
}

/**
 * Leaves the page that a link has opened on the dashboard, for the way back to an earlier link.
 * That opens above the dashboard, and the page would come again when it is closed.
 */
export function leaveLinkedPage() {
  const main = NavigationService.getState();
  const hasSheet = NavigationService.getOverlayManager()?.activeOverlays.length;
  if (main?.index !== 0 || hasSheet || main.routes.some(isUnsaved)) return;
  if (NavigationService.canGoBack()) NavigationService.goBack();
}

/**
 * Opens a screen as if the reader had just come to the dashboard: not inside a screen that is open
 * in its menu, and without that screen's params.
 */
export function openOverDashboard<Name extends RouteName>(...target: RouteTarget<Name>) {
  const [name, params] = target;
  const main = NavigationService.getState();
  const tabs = stateIn(main, MAIN_ROUTES.Dashboard);
  const menu = stateIn(tabs, DASHBOARD_TABS.Menu);
  // Some screens can be opened in several places.
  const owner = [tabs, main, menu].find((state) => state?.routeNames.includes(name));
  if (!owner) return;

  const open = () => {
    navigationRef.current?.dispatch({
      ...CommonActions.navigate(name, params ?? {}),
      target: owner.key,
    });
    for (const host of getHosts()) host?.returnForms();
  };
  if (owner === main) {
    closeAbove(getGround(main), main);
    open();
  } else leaveForDashboard(open, owner === tabs ? stateIn(tabs, name) : owner);
}
