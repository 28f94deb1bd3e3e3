import type { OverlayStateChangeEvent } from '@/hub/eventBus';
import {
  MAIN_ROUTES,
  MENU_ROUTES,
  Overlays,
  PRICE_PROFILE_TABS,
  SEARCH_TABS,
  TOPIC_PAGE_TABS,
} from '@/hub/names';
import { analytics } from '@/services/analytics/analytics';

import { screenPathTable } from './screenPathTable';
import { fillPath } from './trackScreenView';

/**
 * Filters and articles count as a view of the screen below them, and closing an overlay is not a
 * view.
 */
const notReported: readonly string[] = [
  Overlays.CommonFilter,
  Overlays.MOCFilter,
  Overlays.AnalyticsFilter,
  Overlays.NewsDetails,
  Overlays.CloseOverlay,
];

function getPageName({ source }: Record<string, unknown>): string {
  const uri = typeof source === 'object' && source !== null && 'uri' in source ? source.uri : '';
  return (
    String(uri ?? '')
      .split('/')
      .at(-1) ?? ''
  );
}

/** Reports an overlay that has opened, by its id. */
export async function trackOverlayView({ id, params }: OverlayStateChangeEvent) {
  if (notReported.includes(id)) return;
  if (id === Overlays.WebSheet) {
    const pageName = getPageName(params ?? {});
    if (pageName) await analytics.logEvent('open_page', { page_name: pageName });
  }
  await analytics.logScreenView({ screen_class: 'overlay', screen_name: id });
}

type PathRule = (path: string, route: string, params: Record<string, unknown>) => string;

/** The path of an overlay, derived from that of the screen below it. */
const pathRules: Record<string, PathRule | undefined> = {
  [Overlays.CommonFilter]: (path) => `${path}/common-filter`,

  [Overlays.NewsDetails](path, route, { itemId, commodity, symbol }) {
    const withArticle = `${path}/${itemId}`;
    const withCommodity = commodity ? fillPath(withArticle, commodity) : withArticle;
    const isInProfile =
      route === PRICE_PROFILE_TABS.Summary || route === PRICE_PROFILE_TABS.Commentary;
    return isInProfile ? withCommodity.replace('{}', () => String(symbol)) : withCommodity;
  },

  [Overlays.WebSheet](path, route, { title }) {
    if (route === MENU_ROUTES.AnalyticsResearch) return `${path}/${title}`;
    if (route === MAIN_ROUTES.Login) {
      return `${path}/${String(title).replaceAll(' ', '-').toLowerCase()}`;
    }
    return path;
  },

  [Overlays.DocumentViewer](path, route, { id, commodity }) {
    if (route === MAIN_ROUTES.Reports || route === SEARCH_TABS.MarketReports) {
      return `${path}/${id}`;
    }
    return route === TOPIC_PAGE_TABS.Reports ? fillPath(`${path}/${id}`, commodity) : path;
  },
};

/** Reports a view of the screen over which an overlay has opened. */
export async function trackOverlayScreenView(
  route: string,
  { id, params = {} }: OverlayStateChangeEvent,
) {
  const entry = screenPathTable.get(route);
  if (!entry) return;
  const { screenClass, screenName } = entry;
  await analytics.logScreenView({
    screen_class: screenClass,
    screen_name: pathRules[id]?.(screenName, route, params) ?? screenName,
  });
}
