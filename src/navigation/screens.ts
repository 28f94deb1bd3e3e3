import type { ComponentType } from 'react';

import { ChangePassword } from '@/auth/changePassword/ChangePassword';
import type { HeaderInput, HeaderOptions } from '@/components/screen/headerTypes';
import { AdvancedChartingScreen } from '@/features/advancedCharts/screens/AdvancedChartingScreen';
import { getAdvancedChartOptions } from '@/features/advancedCharts/screens/getAdvancedChartOptions';
import { HistoricalDataScreen } from '@/features/advancedCharts/screens/HistoricalDataScreen';
import {
  getNewsFilterEditorOptions,
  NewsFilterEditor,
} from '@/features/alertEditor/filterEditor/screens/NewsFilterEditor';
import { AlertsTabNavigator } from '@/features/alertEditor/screens/AlertsTabNavigator';
import { getAlertsOptions } from '@/features/alertEditor/screens/getAlertsOptions';
import { AlertItemsEditor } from '@/features/alertFeed/itemsEditor/screens/AlertItemsEditor';
import { AlertFeedStackNavigator } from '@/features/alertFeed/screens/AlertFeedStackNavigator';
import {
  AnalyticTemplateTabScene,
  getOptions as getAnalyticTemplateOptions,
} from '@/features/analyticsTemplates/screens/AnalyticTemplateTabScene';
import { TemplateCalculation } from '@/features/analyticsTemplates/screens/TemplateCalculation';
import { NewsDetailsSinglePage } from '@/features/articleSheet/screens/NewsDetailsSinglePage';
import { getNewCalculationOptions } from '@/features/calculations/components/getNewCalculationOptions';
import {
  CalculationNavigator,
  getCalculationsOptions,
} from '@/features/calculations/screens/CalculationNavigator';
import { getQuicksightOptions, Quicksight } from '@/features/dashboards/components/Quicksight';
import {
  getPowerBIOptions,
  PowerBINavigator,
} from '@/features/dashboards/screens/PowerBINavigator';
import { ForwardCurvesTabs } from '@/features/forwardCurves/screens/ForwardCurvesTabs';
import { navigatorOptions } from '@/features/forwardCurves/screens/navigatorOptions';
import { getHeardsOptions, Heards } from '@/features/heards/screens/Heards';
import { getMapOptions, MapScreen } from '@/features/maps/screens/MapScreen';
import { getMOCOptions } from '@/features/moc/screens/getMOCOptions';
import { MOCNavigator } from '@/features/moc/screens/MOCNavigator';
import { NewsNavigator } from '@/features/news/screens/NewsNavigator';
import { SpotlightsContainer } from '@/features/news/spotlights/components/SpotlightsContainer';
import { getSpotlightNavigationOptions } from '@/features/news/spotlights/screens/getSpotlightNavigationOptions';
import { getPriceProfileOptions } from '@/features/priceProfiles/components/getPriceProfileOptions';
import { PriceProfileNavigator } from '@/features/priceProfiles/components/PriceProfileNavigator';
import { getLanguageOptions } from '@/features/profile/screens/account/getLanguageOptions';
import {
  DateNumberFormatView,
  LanguageView,
  TimeZoneView,
} from '@/features/profile/screens/account/pickers';
import { UserProfileScreen } from '@/features/profile/screens/account/UserProfileScreen';
import { Appearance } from '@/features/profile/screens/settings/Appearance';
import { DefaultLanguage } from '@/features/profile/screens/settings/DefaultLanguage';
import { ProfileAndSettings } from '@/features/profile/screens/settings/ProfileAndSettings';
import { StartScreen } from '@/features/profile/screens/settings/StartScreen';
import { SupportScreen } from '@/features/profile/screens/support/SupportScreen';
import { AnalyticsReportsScreen } from '@/features/reports/components/AnalyticsReportsScreen';
import { getReportsOptions, ReportsScreen } from '@/features/reports/components/ReportsScreen';
import { getAnalyticsReportsOptions } from '@/features/reports/screens/getAnalyticsReportsOptions';
import {
  getReportArchivesOptions,
  ReportArchivesScreen,
} from '@/features/reports/screens/ReportArchivesScreen';
import {
  getTemplateReportOptions,
  TemplateReport,
} from '@/features/reports/screens/TemplateReport';
import {
  AnalyticsResearchNavigator,
  getAnalyticsResearchOptions,
} from '@/features/research/screens/AnalyticsResearchNavigator';
import {
  ClientEventsNavigator,
  getClientEventsOptions,
} from '@/features/research/screens/ClientEventsNavigator';
import { BookmarksNavigator } from '@/features/savedItems/screens/BookmarksNavigator';
import { getBookmarksOptions } from '@/features/savedItems/screens/getBookmarksOptions';
import { getSearchTemplateOptions } from '@/features/searchArea/screens/getSearchTemplateOptions';
import { SearchStackNavigator } from '@/features/searchArea/screens/SearchStackNavigator';
import { SearchTemplatePage } from '@/features/searchArea/screens/SearchTemplatePage';
import { getPeriodicTableOptions, PeriodicTable } from '@/features/topics/screens/PeriodicTable';
import { TopicPage } from '@/features/topics/screens/TopicPage';
import {
  getUpstreamDataOptions,
  UpstreamDataNavigator,
} from '@/features/upstreamData/screens/UpstreamDataNavigator';
import { UpstreamDocumentsScreen } from '@/features/upstreamDocuments/components/UpstreamDocumentsScreen';
import { getUpstreamDocumentsOptions } from '@/features/upstreamDocuments/screens/getUpstreamDocumentsOptions';
import {
  getReportsTabsOptions,
  ReportsTabs,
} from '@/features/upstreamDocuments/screens/ReportsTabs';
import { WatchlistNavigator } from '@/features/watchlistArea/screens/WatchlistNavigator';
import { WorkspaceScreen } from '@/features/workspaceArea/screens/WorkspaceScreen';
import { DASHBOARD_TABS, MAIN_ROUTES, MENU_ROUTES } from '@/hub/names';
import type { ScreenProps } from '@/hub/routes';

import type { MountedScreen } from './mountedScreens';

type ScreenEntry<Name extends MountedScreen> = {
  getComponent: () => ComponentType<ScreenProps<Name>>;
  /** Merged over the options of the navigator that mounts the screen. */
  getOptions?: (input: HeaderInput<Name>) => HeaderOptions;
};

/**
 * Every screen behind the sign-in, by its route. Each import is evaluated when its line is first
 * called, so the list can grow without making the start slower.
 */
export const screens: { [Name in MountedScreen]: ScreenEntry<Name> } = {
  [DASHBOARD_TABS.AlertFeed]: { getComponent: () => AlertFeedStackNavigator },
  [MAIN_ROUTES.AlertItemsEditor]: { getComponent: () => AlertItemsEditor },
  [MAIN_ROUTES.Alerts]: {
    getComponent: () => AlertsTabNavigator,
    getOptions: (input) => getAlertsOptions(input),
  },
  [MAIN_ROUTES.NewsFilterEditor]: {
    getComponent: () => NewsFilterEditor,
    getOptions: getNewsFilterEditorOptions,
  },
  [MAIN_ROUTES.Bookmarks]: {
    getComponent: () => BookmarksNavigator,
    getOptions: (input) => getBookmarksOptions(input),
  },
  [MAIN_ROUTES.AdvancedCharting]: {
    getComponent: () => AdvancedChartingScreen,
    getOptions: (input) => getAdvancedChartOptions(input),
  },
  [MAIN_ROUTES.HistoricalData_AdvanceCharting]: {
    getComponent: () => HistoricalDataScreen,
    getOptions: (input) => getAdvancedChartOptions(input),
  },
  [MENU_ROUTES.AnalyticsTemplate]: {
    getComponent: () => AnalyticTemplateTabScene,
    getOptions: (input) => getAnalyticTemplateOptions(input),
  },
  [MAIN_ROUTES.ForwardCurvesCharting]: {
    getComponent: () => ForwardCurvesTabs,
    getOptions: (input) => navigatorOptions(input),
  },
  [MAIN_ROUTES.HistoricalData_ForwardCurve]: {
    getComponent: () => HistoricalDataScreen,
    getOptions: (input) => navigatorOptions(input),
  },
  [MENU_ROUTES.Calculations]: {
    getComponent: () => CalculationNavigator,
    getOptions: (input) => getCalculationsOptions(input),
  },
  [MENU_ROUTES.NewCalculation]: {
    getComponent: () => TemplateCalculation,
    getOptions: (input) => getNewCalculationOptions(input),
  },
  [MENU_ROUTES.AnalyticsResearch]: {
    getComponent: () => AnalyticsResearchNavigator,
    getOptions: (input) => getAnalyticsResearchOptions(input),
  },
  [MENU_ROUTES.ClientEvents]: {
    getComponent: () => ClientEventsNavigator,
    getOptions: (input) => getClientEventsOptions(input),
  },
  [MAIN_ROUTES.QuicksightPage]: {
    getComponent: () => Quicksight,
    getOptions: (input) => getQuicksightOptions(input),
  },
  [MAIN_ROUTES.PowerBIPage]: {
    getComponent: () => PowerBINavigator,
    getOptions: (input) => getPowerBIOptions(input),
  },
  [MAIN_ROUTES.ChangePassword]: { getComponent: () => ChangePassword },
  [MAIN_ROUTES.ProfileAndSettings]: { getComponent: () => ProfileAndSettings },
  [MAIN_ROUTES.AppearanceSettings]: { getComponent: () => Appearance },
  [MAIN_ROUTES.DefaultLanguageSettings]: { getComponent: () => DefaultLanguage },
  [MAIN_ROUTES.StartScreenSettings]: { getComponent: () => StartScreen },
  [MAIN_ROUTES.Support]: { getComponent: () => SupportScreen },
  [MAIN_ROUTES.UserProfile]: { getComponent: () => UserProfileScreen },
  [MAIN_ROUTES.AccountDateNumberFormatSettings]: { getComponent: () => DateNumberFormatView },
  [MAIN_ROUTES.AccountTimeZoneSettings]: { getComponent: () => TimeZoneView },
  [MAIN_ROUTES.AccountLanguageSettings]: {
    getComponent: () => LanguageView,
    getOptions: () => getLanguageOptions(),
  },
  [MAIN_ROUTES.MOC]: {
    getComponent: () => MOCNavigator,
    getOptions: (input) => getMOCOptions(input),
  },
  [MAIN_ROUTES.Heards]: {
    getComponent: () => Heards,
    getOptions: (input) => getHeardsOptions(input),
  },
  [MAIN_ROUTES.Maps]: { getComponent: () => MapScreen, getOptions: () => getMapOptions() },
  [MAIN_ROUTES.NewsDetailsSinglePage]: { getComponent: () => NewsDetailsSinglePage },
  [MAIN_ROUTES.PriceProfile]: {
    getComponent: () => PriceProfileNavigator,
    getOptions: (input) => getPriceProfileOptions(input),
  },
  [DASHBOARD_TABS.Search]: { getComponent: () => SearchStackNavigator },
  [MAIN_ROUTES.SearchTemplatePage]: {
    getComponent: () => SearchTemplatePage,
    getOptions: (input) => getSearchTemplateOptions(input),
  },
  [DASHBOARD_TABS.News]: { getComponent: () => NewsNavigator },
  [MAIN_ROUTES.AnalyticsReports]: {
    getComponent: () => AnalyticsReportsScreen,
    getOptions: (input) => getAnalyticsReportsOptions(input),
  },
  [MAIN_ROUTES.ReportArchives]: {
    getComponent: () => ReportArchivesScreen,
    getOptions: (input) => getReportArchivesOptions(input),
  },
  [MAIN_ROUTES.Reports]: {
    getComponent: () => ReportsScreen,
    getOptions: (input) => getReportsOptions(input),
  },
  [MAIN_ROUTES.TemplateReports]: {
    getComponent: () => TemplateReport,
    getOptions: (input) => getTemplateReportOptions(input),
  },
  [MAIN_ROUTES.TopicPage]: {
    getComponent: () => TopicPage,
    getOptions: () => ({ headerShown: false }),
  },
  [MAIN_ROUTES.PeriodicTablePage]: {
    getComponent: () => PeriodicTable,
    getOptions: (input) => getPeriodicTableOptions(input),
  },
  [MAIN_ROUTES.UpstreamData]: {
    getComponent: () => UpstreamDataNavigator,
    getOptions: (input) => getUpstreamDataOptions(input),
  },
  [MAIN_ROUTES.UpstreamDocument]: {
    getComponent: () => UpstreamDocumentsScreen,
    getOptions: (input) => getUpstreamDocumentsOptions(input),
  },
  [MENU_ROUTES.ReportPage]: {
    getComponent: () => ReportsTabs,
    getOptions: (input) => getReportsTabsOptions(input),
  },
  [MENU_ROUTES.Workspace]: { getComponent: () => WorkspaceScreen },
  [DASHBOARD_TABS.Watchlist]: { getComponent: () => WatchlistNavigator },
  [MENU_ROUTES.Spotlights]: {
    getComponent: () => SpotlightsContainer,
    getOptions: (input) => getSpotlightNavigationOptions(input),
  },
};
