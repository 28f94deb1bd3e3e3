import { LeftMenuItem } from '@/constants/LeftMenuItem';
import {
  ALERT_FEED_TABS,
  ALERTS_TABS,
  BOOKMARKS_TABS,
  DASHBOARD_TABS,
  MAIN_ROUTES,
  MENU_ROUTES,
  MOC_TABS,
  NEWS_TABS,
  PRICE_PROFILE_TABS,
  SEARCH_TABS,
  TOPIC_PAGE_TABS,
} from '@/hub/names';

export type ScreenPath = {
  /** A path that can contain one "{}" for the content of the screen. */
  screenName: string;
  screenClass: string;
};

const ofClass = (screenClass: string, paths: Record<string, string>) =>
  Object.entries(paths).map(([route, screenName]): [string, ScreenPath] => [
    route,
    { screenName, screenClass },
  ]);

/** The names of screens in usage reports, by route or tab. */
export const screenPathTable = new Map<string, ScreenPath>([
  ...ofClass('News & Insights', {
    [NEWS_TABS.TopNews]: '/news-and-insights/top-news',
    [NEWS_TABS.AllNews]: '/news-and-insights/all-news',
    [NEWS_TABS.Infographics]: '/news-and-insights/infographics',
  }),
  ...ofClass('Commodity Markets', {
    [TOPIC_PAGE_TABS.Commentary]: '/commodity-markets/{}/commentary',
    [TOPIC_PAGE_TABS.News]: '/commodity-markets/{}/news',
    [TOPIC_PAGE_TABS.KeyPrices]: '/commodity-markets/{}/keyPrices',
    [TOPIC_PAGE_TABS.Prices]: '/commodity-markets/{}/prices',
    [TOPIC_PAGE_TABS.Chart]: '/commodity-markets/{}/chart',
    [TOPIC_PAGE_TABS.Reports]: '/commodity-markets/{}/reports',
    [MAIN_ROUTES.SearchTemplatePage]: '/subscriber-notes/{}',
  }),
  ...ofClass('Watchlist', { [DASHBOARD_TABS.Watchlist]: '/watchlist' }),
  ...ofClass('Search', {
    [SEARCH_TABS.Prices]: '/search/prices',
    [SEARCH_TABS.ForwardCurves]: '/search/forward-curves',
    [SEARCH_TABS.News]: '/search/news',
    [SEARCH_TABS.Spotlights]: '/search/spotlights',
    [SEARCH_TABS.Infographics]: '/search/infographics',
    [SEARCH_TABS.Analytics]: '/search/analytics',
    [SEARCH_TABS.Commentary]: '/search/commentary',
    [SEARCH_TABS.SubscriberNotes]: '/search/subscriberNotes',
    [SEARCH_TABS.Rationale]: '/search/rationale',
    [SEARCH_TABS.MarketReports]: '/search/reports',
    [SEARCH_TABS.Profiles]: '/search/profiles',
  }),
  ...ofClass('Market Activity', {
    [MOC_TABS.MarketActivity]: '/market-activity/MOC/marketActivity',
    [MOC_TABS.Price]: '/market-activity/MOC/price',
    [MOC_TABS.Position]: '/market-activity/MOC/position',
    [MAIN_ROUTES.Heards]: '/market-activity/heards',
  }),
  ...ofClass('Menu', { [MENU_ROUTES.MarketActivity]: '/market-activity' }),
  ...ofClass('Reports', {
    [MAIN_ROUTES.Reports]: '/reports',
    [MENU_ROUTES.ReportPage]: '/reports',
  }),
  ...ofClass('Advanced Charting', { [MAIN_ROUTES.AdvancedCharting]: '/advanced-charting' }),
  ...ofClass('Forward Curves Charting', {
    [MAIN_ROUTES.ForwardCurvesCharting]: '/forward-curves-charting',
  }),
  ...ofClass('Profile & Settings', { [MAIN_ROUTES.ProfileAndSettings]: '/profile-and-settings' }),
  ...ofClass('Support', { [MAIN_ROUTES.Support]: '/support' }),
  ...ofClass('Log in', { [MAIN_ROUTES.Login]: '/login' }),
  ...ofClass('Main Menu', { [MENU_ROUTES.Main]: '/menu' }),
  ...ofClass('Workspace', { [MENU_ROUTES.Workspace]: '/workspace' }),
  ...ofClass(LeftMenuItem.CLIENT_EVENTS, { [MENU_ROUTES.ClientEvents]: '/client-events' }),
  ...ofClass('Analytics & Research', {
    [MENU_ROUTES.AnalyticsResearch]: '/analytics-and-research',
    [MENU_ROUTES.AnalyticsTemplate]: '/analytics-research/{}',
  }),
  ...ofClass('Price Profile', {
    [PRICE_PROFILE_TABS.Summary]: '/price-profile/{}/summary',
    [PRICE_PROFILE_TABS.Details]: '/price-profile/{}/details',
    [PRICE_PROFILE_TABS.Chart]: '/price-profile/{}/chart',
    [PRICE_PROFILE_TABS.Rationale]: '/price-profile/{}/rationale',
    [PRICE_PROFILE_TABS.Commentary]: '/price-profile/{}/commentary',
  }),
  ...ofClass('Alerts', {
    [MAIN_ROUTES.Alerts]: '/alerts',
    [ALERTS_TABS.All]: '/alerts/all',
    [ALERTS_TABS.Prices]: '/alerts/prices',
    [ALERTS_TABS.Reports]: '/alerts/reports',
    [ALERTS_TABS.News]: '/alerts/news',
    [ALERTS_TABS.Digests]: '/alerts/digests',
    [ALERTS_TABS.Outages]: '/alerts/outages',
  }),
  ...ofClass('Alert Feed', {
    [ALERT_FEED_TABS.All]: '/alert-feed/all',
    [ALERT_FEED_TABS.Prices]: '/alert-feed/prices',
    [ALERT_FEED_TABS.Reports]: '/alert-feed/reports',
    [ALERT_FEED_TABS.News]: '/alert-feed/news',
    [ALERT_FEED_TABS.Outages]: '/alert-feed/outages',
  }),
  ...ofClass('Bookmark', {
    [BOOKMARKS_TABS.ARTICLES]: '/bookmark/articles',
    [BOOKMARKS_TABS.PAGES]: '/bookmark/pages',
    [BOOKMARKS_TABS.REPORTS]: '/bookmark/reports',
    [BOOKMARKS_TABS.SEARCHES]: '/bookmark/searches',
    [BOOKMARKS_TABS.WORKSPACE]: '/bookmark/workspace',
    [BOOKMARKS_TABS.MAPVIEW]: '/bookmark/mapView',
    [BOOKMARKS_TABS.CHARTS]: '/bookmark/chart',
    [BOOKMARKS_TABS.DASHBOARDS]: '/bookmark/dashboards',
    [BOOKMARKS_TABS.UPSTREAM_DOCUMENTS]: '/bookmark/upstreamDocuments',
  }),
]);
