import type { SavedDashboard } from '@/features/bookmarks/dashboards/slice';
import { decode } from '@/features/commodityMenu/urlText';
import { MAIN_ROUTES } from '@/hub/names';
import { type RouteTarget, routeTo } from '@/hub/routes';

function readParam(url: string, name: string): string | undefined {
  const value = new RegExp(`[?&]${name}=([^&]*)`).exec(url)?.[1] ?? '';
  try {
    return decodeURIComponent(value.replaceAll('+', ' '));
  } catch {
    return undefined;
  }
}

const getDashboardName = (url: string) => decode(/dashboardName=(.+)/s.exec(url)?.[1] ?? '');

/** The market of a saved dashboard, unless its name tells it: each market has the same menu. */
export function getDashboardMarket({ url, name }: SavedDashboard): string | undefined {
  const market = getDashboardName(url).replaceAll('_', ' ') || readParam(url, 'serviceline');
  return market && !name.includes(market) ? market : undefined;
}

/** The screen of a saved dashboard; undefined if its address does not belong to one. */
export function getDashboardTarget({ url, name }: SavedDashboard): RouteTarget | undefined {
  if (url.includes('#tavrin/powerbi')) {
    const dashboardName = getDashboardName(url);
    if (!dashboardName) return undefined;
    // The saved name begins with the menu that contains the dashboard.
    const [firstWord = ''] = dashboardName.split(/[_ ]/);
    const Title = name.slice(Math.max(0, name.indexOf(firstWord)));
    return routeTo(MAIN_ROUTES.PowerBIPage, { dashboardName, Title, bookmarkName: name, url });
  }
  if (!url.includes('#tavrin/quicksight')) return undefined;
  const serviceLine = readParam(url, 'serviceline');
  const topic = readParam(url, 'topic');
  if (!serviceLine || !topic) return undefined;
  const bookmarkName = `${serviceLine}_${topic}`;
  return routeTo(MAIN_ROUTES.QuicksightPage, {
    serviceLine,
    topic,
    Title: topic,
    bookmarkName,
    url,
  });
}
