import { MAIN_ROUTES, MENU_ROUTES } from '@/hub/names';

/** The pages of the menu itself: logo at the left, no title. */
const menuHeaderRoutes: readonly string[] = [
  MENU_ROUTES.Main,
  MENU_ROUTES.Favorites,
  MENU_ROUTES.ServiceLineMenu,
  MENU_ROUTES.CommodityMarkets,
  MENU_ROUTES.MarketActivity,
  MENU_ROUTES.AnalyticsResearch,
  MENU_ROUTES.Spotlights,
  MENU_ROUTES.ReportPage,
];

const settingsRoutes: readonly string[] = [
  MAIN_ROUTES.AppearanceSettings,
  MAIN_ROUTES.DefaultLanguageSettings,
  MAIN_ROUTES.StartScreenSettings,
  MAIN_ROUTES.ChangePassword,
  MAIN_ROUTES.Support,
  MAIN_ROUTES.AccountLanguageSettings,
  MAIN_ROUTES.AccountDateNumberFormatSettings,
  MAIN_ROUTES.AccountTimeZoneSettings,
];

const reportRoutes: readonly string[] = [
  MAIN_ROUTES.Reports,
  MAIN_ROUTES.AnalyticsReports,
  MAIN_ROUTES.TemplateReports,
];

/** These leave room for the offline bar themselves, some of them below their tabs. */
const ownOffsetRoutes: readonly string[] = [MENU_ROUTES.ReportPage, MENU_ROUTES.AnalyticsResearch];

/** Their content starts below the offline bar. */
const offlineOffsetRoutes = new Set([
  ...menuHeaderRoutes.filter((name) => !ownOffsetRoutes.includes(name)),
  ...settingsRoutes,
  MAIN_ROUTES.ProfileAndSettings,
  MAIN_ROUTES.Alerts,
]);

const shadowedHeaderRoutes = new Set([
  ...menuHeaderRoutes,
  ...settingsRoutes,
  ...reportRoutes,
  MAIN_ROUTES.Heards,
  MAIN_ROUTES.AdvancedCharting,
  MAIN_ROUTES.SearchTemplatePage,
  MENU_ROUTES.Workspace,
]);

const stillRoutes = new Set([
  ...menuHeaderRoutes,
  MAIN_ROUTES.PriceProfile,
  MAIN_ROUTES.Dashboard,
  MAIN_ROUTES.TopicPage,
]);

export const isMenuHeaderRoute = (name: string) => menuHeaderRoutes.includes(name);

export const getRouteHasOfflineOffset = (name: string) => offlineOffsetRoutes.has(name);

/** Opens without a transition on Android. */
export const isStillRoute = (name: string) => stillRoutes.has(name);

export const getRouteHasHeaderWithShadow = (
  name: string,
  params?: { headerWithShadow?: unknown },
) =>
  typeof params?.headerWithShadow === 'boolean'
    ? params.headerWithShadow
    : shadowedHeaderRoutes.has(name);
