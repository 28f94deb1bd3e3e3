import { DASHBOARD_TABS, MAIN_ROUTES, MENU_ROUTES } from '@/hub/names';
import { type PlainRoute, routeTo } from '@/hub/routes';

import type { LinkHandler } from './LinkHandler';
import { closeFront, openOverDashboard } from './overDashboard';

/** What a home-screen widget's link may contain, in the order in which it is tried. */
const targets: [text: string, route: PlainRoute][] = [
  ['alerts', MAIN_ROUTES.Alerts],
  ['advancedcharting', MAIN_ROUTES.AdvancedCharting],
  ['watchlist', DASHBOARD_TABS.Watchlist],
  ['searchscreen', DASHBOARD_TABS.Search],
  ['reports', MENU_ROUTES.ReportPage],
  ['alertfeed', DASHBOARD_TABS.AlertFeed],
  ['news', DASHBOARD_TABS.News],
  ['workspace', MENU_ROUTES.Workspace],
];

/** A tab or main screen of the app. */
export class WidgetsLinkHandler implements LinkHandler {
  constructor(readonly path: string) {}

  get page() {
    const path = this.path.toLowerCase();
    const target = targets.find(([text]) => path.includes(text))?.[1];
    return target && routeTo(target);
  }

  handle = async () => {
    const { page } = this;
    // Both at once, so that a form on that very screen stays in front.
    setTimeout(() => {
      closeFront();
      if (page) openOverDashboard(...page);
    });
  };

  handleInAppPreview = async () => {};
}
