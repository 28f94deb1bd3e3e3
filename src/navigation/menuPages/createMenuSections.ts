import type { AccessibilityValue } from 'react-native';

import { configService } from '@/config/configService';
import { hasMOCTab } from '@/features/moc/flags';
import { DASHBOARD_TABS, MAIN_ROUTES, MENU_ROUTES } from '@/hub/names';
import type { PlainRoute } from '@/hub/routes';
import { t } from '@/i18n/t';
import { mayOpen } from '@/store/menu/mayOpen';
import type { UserFlags } from '@/store/user/userFlags';

export type MainMenuEntry = {
  testId: string;
  title: string;
  isDisabled?: boolean;
  navTo: PlainRoute | typeof MENU_ROUTES.VaveZE;
  accessibilityValue: AccessibilityValue;
};

export type MainMenuSection = { id: string; data: MainMenuEntry[] };

type MenuSectionsInput = {
  flags: UserFlags;
  isOfflineMode: boolean;
  isChinaUser: boolean;
  hasAnalyticItems: boolean;
  hasCommodityItems: boolean;
  hasWorkspace: boolean;
  unreadAlertsCount: number;
};

type TextKey = Parameters<typeof t>[0];

type EntryRule = {
  testId: string;
  title: TextKey;
  navTo: MainMenuEntry['navTo'];
  /** Whether there is anything to open, for those who may open it. */
  isShown?: boolean;
  /** Can be opened without a connection. */
  isOfflineCapable?: boolean;
};

const isFlagOn = (flag: string) => Boolean(configService.featureFlags.getValue(flag));

/** The nine groups of the main menu, with the entries that this user has. */
export function createMenuSections({
  flags,
  isOfflineMode,
  isChinaUser,
  hasAnalyticItems,
  hasCommodityItems,
  hasWorkspace,
  unreadAlertsCount,
}: MenuSectionsInput): MainMenuSection[] {
  const sections: EntryRule[][] = [
    [
      {
        testId: 'workspace-menu-button',
        title: 'mainMenu.workspace',
        navTo: MENU_ROUTES.Workspace,
        isShown: hasWorkspace,
      },
    ],
    [
      { testId: 'search-menu-button', title: 'mainMenu.search', navTo: DASHBOARD_TABS.Search },
      {
        testId: 'chat-ai-menu-button',
        title: 'mainMenu.vaveZE',
        navTo: MENU_ROUTES.VaveZE,
        isShown: isFlagOn('fflag_tavrin_mobile_vaveze') && flags.hasVaveZE && !isChinaUser,
      },
    ],
    [
      {
        testId: 'bookmarks-menu-button',
        title: 'mainMenu.bookmarks',
        navTo: MAIN_ROUTES.Bookmarks,
        isOfflineCapable: true,
      },
      {
        testId: 'calculations-menu-button',
        title: 'mainMenu.calculations',
        navTo: MENU_ROUTES.Calculations,
        isOfflineCapable: true,
      },
    ],
    [
      {
        testId: 'watchlist-menu-button',
        title: 'mainMenu.watchlist',
        navTo: DASHBOARD_TABS.Watchlist,
        isOfflineCapable: true,
      },
      {
        testId: 'news-and-insights-menu-button',
        title: 'mainMenu.news',
        navTo: DASHBOARD_TABS.News,
        isOfflineCapable: true,
      },
      {
        testId: 'market-activity-menu-button',
        title: 'mainMenu.marketActivity',
        navTo: MENU_ROUTES.MarketActivity,
        isShown: (flags.hasMOC && hasMOCTab()) || flags.hasHeards,
      },
      {
        testId: 'analytics-and-research-menu-button',
        title: 'mainMenu.analyticsResearch',
        navTo: MENU_ROUTES.AnalyticsResearch,
        isShown: hasAnalyticItems || isOfflineMode,
      },
      {
        testId: 'commodity-markets-menu-button',
        title: 'mainMenu.commodityMarkets',
        navTo: MENU_ROUTES.CommodityMarkets,
        isShown: hasCommodityItems,
      },
      {
        testId: 'reports-menu-button',
        title: 'mainMenu.reportsMain',
        navTo: MENU_ROUTES.ReportPage,
        isOfflineCapable: true,
      },
      {
        testId: 'upstream-documents-menu-button',
        title: 'mainMenu.upstreamDocument',
        navTo: MAIN_ROUTES.UpstreamDocument,
        isShown: !flags.hasReports && flags.hasUpstreamDocumentsAccess,
        isOfflineCapable: true,
      },
    ],
    [
      {
        testId: 'advanced-charting-menu-button',
        title: 'mainMenu.advancedCharting',
        navTo: MAIN_ROUTES.AdvancedCharting,
      },
      {
        testId: 'forward-curve-charting-menu-button',
        title: 'mainMenu.forwardCurvesCharting',
        navTo: MAIN_ROUTES.ForwardCurvesCharting,
      },
    ],
    [
      {
        testId: 'maps-menu-button',
        title: 'mainMenu.maps',
        navTo: MAIN_ROUTES.Maps,
      },
    ],
    [
      {
        testId: 'data-query-button',
        title: 'mainMenu.upstreamData',
        navTo: MAIN_ROUTES.UpstreamData,
        isShown: isFlagOn('fflag_tavrin_mobile_upstream_data'),
      },
    ],
    [
      {
        testId: 'alerts-menu-button',
        title: 'mainMenu.alerts',
        navTo: MAIN_ROUTES.Alerts,
      },
      {
        testId: `alert-feed-menu-${unreadAlertsCount > 0 ? 'un-read' : 'read'}-button`,
        title: 'mainMenu.alertFeed',
        navTo: DASHBOARD_TABS.AlertFeed,
      },
    ],
    [
      {
        testId: 'settings-menu-button',
        title: 'mainMenu.settings',
        navTo: MAIN_ROUTES.ProfileAndSettings,
        isOfflineCapable: true,
      },
      {
        testId: 'support-menu-button',
        title: 'mainMenu.support',
        navTo: MAIN_ROUTES.Support,
        isOfflineCapable: true,
      },
    ],
  ];

  const shown = sections.map((rules) =>
    rules.filter(({ navTo, isShown = true }) => isShown && mayOpen(navTo, flags)),
  );
  const total = shown.flat().length;
  let number = 0;

  return shown.map((rules, index) => ({
    id: `section-${index}`,
    data: rules.map(({ testId, title, navTo, isOfflineCapable }) => {
      number += 1;
      return {
        testId: `${testId} ${number} of ${total}`,
        title: t(title),
        isDisabled: isOfflineCapable ? undefined : isOfflineMode,
        navTo,
        accessibilityValue: { text: t('common.place', { place: number, count: total }) },
      };
    }),
  }));
}
