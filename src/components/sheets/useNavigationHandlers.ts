import { useRef } from 'react';

import { eventBus, type RouteRecord } from '@/hub/eventBus';
import { MAIN_ROUTES } from '@/hub/names';
import { NavigationService, type RootNavigation } from '@/hub/NavigationService';
import { getRoutesAround } from '@/hub/routeStateHelpers';

import { SwipeRowCoordinator } from '../rows/SwipeRowCoordinator';

type NavigationHandlersInput = {
  /** "global" for the root container, the sheet's id for a container inside a sheet. */
  navigatorName: string;
  handleSaveRef?: (container: RootNavigation | null) => void;
  handleReady?: () => void;
};

/**
 * Screens that show different content under one route name set `navEventScreenName` to tell
 * themselves apart.
 */
export const getScreenIdentity = ({ name, params }: RouteRecord): string => {
  const ownName = params?.navEventScreenName;
  return typeof ownName === 'string' && ownName !== '' ? ownName : name;
};

/** These screens open beside the user's current one, so notices and open rows stay. */
const keepsNotice = ({ name }: RouteRecord) =>
  name === MAIN_ROUTES.TopicPage || name === MAIN_ROUTES.PriceProfile;

/**
 * Reports to the rest of the app which screen a navigation container shows. Pass the three
 * functions to the container as its `ref`, `onReady` and `onStateChange`.
 */
export function useNavigationHandlers({
  navigatorName,
  handleSaveRef,
  handleReady,
}: NavigationHandlersInput) {
  const container = useRef<RootNavigation | null>(null);
  const lastRoute = useRef<RouteRecord | undefined>(undefined);

  function getAround() {
    const state = container.current?.getRootState();
    return state && getRoutesAround(state);
  }

  return {
    handleSaveRef(next: RootNavigation | null) {
      container.current = next;
      handleSaveRef?.(next);
    },
    handleReady() {
      const nextRoute = container.current?.getCurrentRoute();
      lastRoute.current = nextRoute;
      handleReady?.();
      eventBus.emitNavStateChange({ navigatorName, nextRoute, around: getAround() });
    },
    handleStateChange() {
      const route = lastRoute.current;
      const nextRoute: RouteRecord | undefined = container.current?.getCurrentRoute();
      if (!route || !nextRoute) return;

      lastRoute.current = nextRoute;
      if (getScreenIdentity(route) === getScreenIdentity(nextRoute)) return;

      eventBus.emitNavStateChange({ navigatorName, route, nextRoute, around: getAround() });
      if (keepsNotice(nextRoute)) return;
      NavigationService.getNotificationManager()?.hide();
      SwipeRowCoordinator.closeAll();
    },
  };
}
