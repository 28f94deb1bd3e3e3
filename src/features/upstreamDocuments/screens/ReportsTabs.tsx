import { useSelector } from 'react-redux';

import { Locked } from '@/components/feedback/Locked';
import { createHeaderOptions } from '@/components/screen/createHeaderOptions';
import type { HeaderInput } from '@/components/screen/headerTypes';
import { tabScreen } from '@/components/screen/tabScreen';
import { TopTab, TopTabs } from '@/components/screen/TopTabs';
import { AppConstants } from '@/constants/appConstants';
import { type ReportsParams, ReportsScreen } from '@/features/reports/components/ReportsScreen';
import { type MENU_ROUTES, REPORTS_TABS } from '@/hub/names';
import { t } from '@/i18n/t';
import { getUserFlags } from '@/store/user/selectors';

import { UpstreamDocumentsScreen } from '../components/UpstreamDocumentsScreen';

declare module '@/hub/routes' {
  interface RouteParams {
    [MENU_ROUTES.ReportPage]: { title?: string } | undefined;
  }
}

const { marketReports, researchReports } = AppConstants.REPORT_TYPE;

const reportsTab = (reportType: string) =>
  tabScreen<ReportsParams>(ReportsScreen, { reportType, withTabBar: true });

/** The page "Reports": a tab for each kind that the user may read. */
export function ReportsTabs() {
  const { hasReports, hasUpstreamDocumentsAccess } = useSelector(getUserFlags);
  // A link can open this page for any user.
  if (!hasReports && !hasUpstreamDocumentsAccess) return <Locked />;

  return (
    <TopTabs>
      {hasReports && (
        <>
          <TopTab
            {...reportsTab(marketReports)}
            name={REPORTS_TABS.MarketReports}
            options={{ tabBarLabel: t('mainMenu.marketReports') }}
          />
          <TopTab
            {...reportsTab(researchReports)}
            name={REPORTS_TABS.ResearchReports}
            options={{ tabBarLabel: t('mainMenu.analyticsReports') }}
          />
        </>
      )}
      {hasUpstreamDocumentsAccess && (
        <TopTab
          {...tabScreen<{ withTabBar: boolean }>(UpstreamDocumentsScreen, { withTabBar: true })}
          name={REPORTS_TABS.UpstreamDocuments}
          options={{ tabBarLabel: t('mainMenu.upstreamDocument') }}
        />
      )}
    </TopTabs>
  );
}

export const getReportsTabsOptions = (input: HeaderInput<typeof MENU_ROUTES.ReportPage>) =>
  createHeaderOptions(input, { title: t('mainMenu.reportsMain') });
