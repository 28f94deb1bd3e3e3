import {
  ANALYTICS_TEMPLATE_TABS,
  DASHBOARD_TABS,
  FORWARD_CURVE_TABS,
  MAIN_ROUTES,
  MENU_ROUTES,
  MOC_TABS,
  Overlays,
  PRICE_PROFILE_TABS,
  SEARCH_TABS,
  TOPIC_PAGE_TABS,
} from '@/hub/names';

/** Charts, grids and tables: here a phone may turn. */
const turningRoutes: readonly string[] = [
  TOPIC_PAGE_TABS.Prices,
  TOPIC_PAGE_TABS.KeyPrices,
  TOPIC_PAGE_TABS.Chart,
  DASHBOARD_TABS.Watchlist,
  PRICE_PROFILE_TABS.Chart,
  SEARCH_TABS.Prices,
  MAIN_ROUTES.AdvancedCharting,
  MOC_TABS.MarketActivity,
  FORWARD_CURVE_TABS.ForwardCurves,
  FORWARD_CURVE_TABS.Contracts,
  ANALYTICS_TEMPLATE_TABS.AnalyticsData,
  ANALYTICS_TEMPLATE_TABS.AnalyticsChart,
  MENU_ROUTES.Workspace,
];

/** Overlays over which it may stay turned. */
const turningOverlays: readonly string[] = [Overlays.SaveSearchDialog, Overlays.GridInfo];

type Orientation = { lockToPortrait: () => void; unlockAllOrientations: () => void };

/** Decides, as the user moves through the app, whether a phone may turn. Tablets always may. */
export function createOrientationPolicy(isTablet: boolean, orientation: Orientation) {
  let isLocked = !isTablet;
  let route = '';
  let isOverlayOpen = false;

  const lock = () => {
    orientation.lockToPortrait();
    isLocked = true;
  };
  const unlock = () => {
    orientation.unlockAllOrientations();
    isLocked = false;
  };

  const decide = (name: string, turning: readonly string[]) => {
    const isOnPrices = route === SEARCH_TABS.Prices;
    if (isTablet || (name === Overlays.PromptDialog && isOnPrices)) unlock();
    else if (name === Overlays.SaveSearchDialog && !isOnPrices) lock();
    else if (turning.includes(name)) {
      if (isLocked) unlock();
    } else if (!isLocked) lock();
  };

  return {
    start: isTablet ? unlock : lock,

    handleRoute(name: string) {
      // Changes below an open overlay do not count.
      if (isOverlayOpen) return;
      route = name;
      decide(name, turningRoutes);
    },

    handleOverlay(id: string) {
      isOverlayOpen = id !== Overlays.CloseOverlay;
      if (isOverlayOpen) decide(id, turningOverlays);
      else decide(route, turningRoutes);
    },
  };
}
