import type { NavStateChangeEvent, RouteRecord } from '@/hub/eventBus';
import { MAIN_ROUTES } from '@/hub/names';
import type { NestedRoute } from '@/hub/routeStateHelpers';
import { isOfPriceProfile, setPreviousRoute } from '@/navigation/previousRoute';
import { analytics } from '@/services/analytics/analytics';

import { screenPathTable } from './screenPathTable';

/** Ids join a service line and a commodity with "-", paths with "/". */
export const fillPath = (path: string, id: unknown) =>
  // A function, since "$&" and its like would mean something in a text.
  path.replace('{}', () => String(id).replace('-', '/'));

function getPath(screen: string, path: string, params: RouteRecord['params'] = {}): string {
  const { id, keySector, priceProfileId, serviceLine, title } = params;
  if (id) return fillPath(path, id);
  if (keySector) return fillPath(path, keySector);
  if (priceProfileId && screen.includes(MAIN_ROUTES.PriceProfile)) {
    return path.replace('{}', () => String(priceProfileId));
  }
  return title ? path.replace('{}', () => `${serviceLine}/${title}`) : path;
}

const getScreen = ({ name, params }: NestedRoute) =>
  String(Object(params).navEventScreenName ?? name);

/** The tabs of a price profile count as screens, but not the profile itself. */
const isProfileFrame = (screen: string) => isOfPriceProfile(screen) && !screenPathTable.has(screen);

/**
 * The screen that counts in the reports: the one in front, or else the nearest around it that is in
 * the table. A price profile that has not drawn its tabs yet is none.
 */
export function findReported({ nextRoute, around = [] }: NavStateChangeEvent) {
  if (!nextRoute || isProfileFrame(getScreen(nextRoute))) return undefined;
  return [nextRoute, ...around].find((route) => screenPathTable.has(getScreen(route)));
}

/** The path that was reported last, unless a screen without one has followed. */
let lastPath: string | undefined;

/** Reports each screen that the user comes to. */
export function trackScreenView(event: NavStateChangeEvent) {
  const { navigatorName, route, nextRoute } = event;
  // The root container has become ready; there is no new screen yet.
  if (!route && navigatorName === 'global') return undefined;

  const screen = nextRoute ? getScreen(nextRoute) : '';
  // A page of a sheet, such as a filter, leaves the user on the screen below it.
  if (navigatorName === 'global' && !isProfileFrame(screen)) setPreviousRoute(screen);

  const reported = findReported(event);
  const name = reported ? getScreen(reported) : '';
  const entry = screenPathTable.get(name);
  const path = entry && getPath(name, entry.screenName, { ...reported?.params });
  // Another tab of a screen that counts as a whole is no new view.
  const isSeen = path === lastPath && reported !== nextRoute;
  lastPath = path;
  if (!entry || !path || isSeen) return undefined;
  return analytics.logScreenView({ screen_class: entry.screenClass, screen_name: path });
}
