import { DASHBOARD_TABS, MAIN_ROUTES, MENU_ROUTES, SEARCH_TABS } from './names';

/** A route with the state of the navigator inside it, once that has reported one. */
export type NestedRoute = {
  key?: string;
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
export function getFocusedPath(route: NestedRoute): NestedRoute[] {
  const path = [route];
  for (let next: NestedRoute | undefined = route; next;) {
    const { routes = [], index = 0 }: Partial<NestedState> = next.state ?? {};
    next = routes[index];
    if (next) path.push(next);
  }
  return path;
}

/** Whether a route is still there, or in front, given the root state. */
export const isOpenRoute = (
  { routes, index = 0 }: NestedState,
  key: string,
  inFront = false,
): boolean =>
  (inFront ? routes.slice(index, index + 1) : routes).some(
    (route) => route.key === key || (route.state && isOpenRoute(route.state, key, inFront)),
  );

/** The routes around the screen in front, the nearest first, given the root state. */
export const getRoutesAround = (rootState: NestedState): NestedRoute[] =>
  getFocusedPath({ name: 'root', state: rootState }).slice(1, -1).reverse();

const searchTabs = Object.values(SEARCH_TABS);

/** Whether the screen in front has tabs below its header, given the root state. */
export function hasTabBar(rootState: NestedState): boolean {
  const path = getFocusedPath({ name: 'root', state: rootState });
  const [parent, route] = path.slice(-2);
  if (!route || !parent) return false;

  if (route.name === DASHBOARD_TABS.Watchlist) return Boolean(paramsOf(route).activeWatchList);
  if (route.name === MAIN_ROUTES.Bookmarks) return Boolean(paramsOf(route).activeBookmark);
  if (searchTabs.some((tab) => route.name.includes(tab))) return true;
  // Its tabs are not routes: the reader can add some.
  if (route.name === MENU_ROUTES.AnalyticsTemplate) return true;
  return parent.state?.type === 'tab' && route.name !== MAIN_ROUTES.Reports;
}
