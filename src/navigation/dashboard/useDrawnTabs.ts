import { startTransition, useEffect, useState } from 'react';

import { DASHBOARD_TABS, MAIN_ROUTES } from '@/hub/names';
import { runAfterInteractions } from '@/platform/device/appLife';

/** The tabs that are drawn in advance, in the order in which readers are likely to open them. */
const order: readonly string[] = [
  DASHBOARD_TABS.Search,
  DASHBOARD_TABS.AlertFeed,
  DASHBOARD_TABS.Menu,
  MAIN_ROUTES.Bookmarks,
  MAIN_ROUTES.AdvancedCharting,
  MAIN_ROUTES.Reports,
  MAIN_ROUTES.UpstreamDocument,
];

/**
 * The tabs that are drawn before they are opened: from the moment when `isFree` is true, one more
 * in each pause, so that the user's presses come first.
 */
export function useDrawnTabs(isFree: boolean): readonly string[] {
  const [count, setCount] = useState(0);

  useEffect(() => {
    if (!isFree || count === order.length) return undefined;
    return runAfterInteractions(() => startTransition(() => setCount(count + 1)));
  }, [isFree, count]);

  return order.slice(0, count);
}
