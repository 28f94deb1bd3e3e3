import { DASHBOARD_TABS, MAIN_ROUTES, SEARCH_TABS } from './names';

/** A route with the state of the navigator inside it, once that has reported one. */
export type NestedRoute = {
  name: string;
  params?: object;
  state?: NestedState;
};

export type NestedState = {
  type?: string;
  index?: number;
  routes: readonly NestedRoute[];
};

type Params = Record<string, unknown>;

const paramsOf = ({ params }: NestedRoute) => (params ?? {}) as Params;

/** The routes from the given one down to the screen in front. */
function getFocusedPath(route: NestedRoute, defaultIndex?: number): NestedRoute[] {
  const path = [route];
  for (let next: NestedRoute | undefined = route; next;) {
    const { routes = [], index = defaultIndex }: Partial<NestedState> = next.state ?? {};
    next = index === undefined ? undefined : routes[index];
    if (next) path.push(next);
  }
  return path;
}

const getDeepRoute = (route: NestedRoute) => getFocusedPath(route).at(-1) ?? route;

export const getDeepRouteName = (route: NestedRoute) => getDeepRoute(route).name;

export const getDeepRouteParams = (route: NestedRoute) => paramsOf(getDeepRoute(route));

const searchTabs = Object.values(SEARCH_TABS);

/** Whether the screen in front has tabs below its header, given the root state. */
export function hasTabBar(rootState: NestedState): boolean {
  const path = getFocusedPath({ name: 'root', state: rootState }, 0);
  const [parent, route] = path.slice(-2);
  if (!route || !parent) return false;

  if (route.name === DASHBOARD_TABS.Watchlist) return Boolean(paramsOf(route).activeWatchList);
  if (route.name === MAIN_ROUTES.Bookmarks) return Boolean(paramsOf(route).activeBookmark);
  if (searchTabs.some((tab) => route.name.includes(tab))) return true;
  return parent.state?.type === 'tab' && route.name !== MAIN_ROUTES.Reports;
}
