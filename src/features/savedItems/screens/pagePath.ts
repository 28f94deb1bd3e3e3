import type { FavoritePage } from '@/features/bookmarks/favorites';
import { MAIN_ROUTES, MENU_ROUTES } from '@/hub/names';
import { t } from '@/i18n/t';
import type { TextKey } from '@/i18n/textKeys';
import { getOwn } from '@/utils/getOwn';
import { isRecord, text } from '@/utils/shape';

/** Pages whose path is only their name. */
const plainNames: TextKey[] = [
  'reports.title',
  'mainMenu.marketActivityMoc',
  'heards.title',
  'alerts.title',
];

const roots: Record<string, TextKey> = {
  [MENU_ROUTES.AnalyticsResearch]: 'mainMenu.commodityMarkets',
  [MENU_ROUTES.CommodityMarkets]: 'mainMenu.commodityMarkets',
  [MENU_ROUTES.Profiles]: 'mainMenu.commodityMarkets',
  [MENU_ROUTES.Spotlights]: 'mainMenu.commodityMarkets',
  [MENU_ROUTES.ClientEvents]: 'mainMenu.commodityMarkets',
  [MENU_ROUTES.MarketActivity]: 'mainMenu.marketActivity',
  [MENU_ROUTES.ServiceLineMenu]: 'mainMenu.serviceLineMenu',
};

/** The parameter that names the parent of the page, by the screen from which it was saved. */
const parentParams: Record<string, string> = {
  [MENU_ROUTES.AnalyticsResearch]: 'serviceLine',
  [MENU_ROUTES.Profiles]: 'serviceLine',
  [MENU_ROUTES.ClientEvents]: 'serviceLine',
  [MENU_ROUTES.Spotlights]: 'sector',
};

/** The archive of a profile is named after the title of its report. */
export const getProfileTitle = ({ route, routeParams: { isFromProfiles, item } }: FavoritePage) =>
  route === MAIN_ROUTES.ReportArchives && isFromProfiles && isRecord(item)
    ? text.read(item.ReportTitle)
    : undefined;

function getParts(page: FavoritePage): unknown[] {
  const { name, route, fromScreen, routeParams } = page;
  if (route === MAIN_ROUTES.SearchTemplatePage) return [routeParams.keySector, name];
  if (plainNames.some((key) => t(key) === name)) return [name];
  const parent = getOwn(parentParams, fromScreen);
  if (parent) return [routeParams[parent], name];
  if (route === MAIN_ROUTES.ReportArchives) return [getProfileTitle(page) ?? name];
  if (route === MAIN_ROUTES.TemplateReports && routeParams.reportType) {
    return [routeParams.serviceLine, name];
  }
  if (route === MAIN_ROUTES.Reports && routeParams.reportType) {
    return [t('mainMenu.reportsMain'), name];
  }
  if (route === MAIN_ROUTES.UpstreamData) return [t('mainMenu.upstreamData')];
  const lastWord = name.split(' ').at(-1);
  return lastWord === name ? [name] : [lastWord, name];
}

/** The path of a saved page in the app. */
export function getPagePath(page: FavoritePage): string {
  const { fromScreen, routeParams } = page;
  const isTypedReport = fromScreen === MENU_ROUTES.ServiceLineMenu && routeParams.reportType;
  const root = isTypedReport ? 'mainMenu.commodityMarkets' : getOwn(roots, fromScreen);
  return [t(root ?? 'mainMenu.pages'), ...getParts(page)].filter(Boolean).join(' > ');
}
