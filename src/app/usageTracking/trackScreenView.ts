import type { NavStateChangeEvent, RouteRecord } from '@/hub/eventBus';
import { MAIN_ROUTES } from '@/hub/names';
import { setPreviousRoute } from '@/navigation/previousRoute';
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

/** Reports each screen that the user comes to. */
export function trackScreenView({ navigatorName, route, nextRoute }: NavStateChangeEvent) {
  // The root container has become ready; there is no new screen yet.
  if (!route && navigatorName === 'global') return undefined;

  const screen = String(nextRoute?.params?.navEventScreenName ?? nextRoute?.name ?? '');
  // The tabs of a price profile count as screens, but not the profile itself, so the screen from
  // which it was opened stays the previous one.
  if (screen !== MAIN_ROUTES.PriceProfile) setPreviousRoute(screen);

  const entry = screenPathTable.get(screen);
  if (!entry) return undefined;
  return analytics.logScreenView({
    screen_class: entry.screenClass,
    screen_name: getPath(screen, entry.screenName, nextRoute?.params),
  });
}
