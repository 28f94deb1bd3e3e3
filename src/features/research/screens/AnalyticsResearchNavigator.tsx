import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';

import { Loader } from '@/components/feedback/Loader';
import { createHeaderOptions } from '@/components/screen/createHeaderOptions';
import type { HeaderInput } from '@/components/screen/headerTypes';
import { tabScreen } from '@/components/screen/tabScreen';
import { TopTab, TopTabs } from '@/components/screen/TopTabs';
import { FavoritePageIcon } from '@/features/bookmarks/components/FavoritePageIcon';
import { getSector } from '@/features/commodityMenu/sectors';
import {
  SpotlightsContainer,
  type SpotlightsParams,
} from '@/features/news/spotlights/components/SpotlightsContainer';
import { AnalyticsReportsScreen } from '@/features/reports/components/AnalyticsReportsScreen';
import { useLookUp } from '@/hooks/useLookUp';
import { ANALYTICS_AND_RESEARCH as TABS, MENU_ROUTES } from '@/hub/names';
import type { RouteParams, ScreenProps } from '@/hub/routes';
import { t } from '@/i18n/t';
import { getUserFlags } from '@/store/user/selectors';

import { AnalyticsEvents } from '../components/AnalyticsEvents';
import { findResearchContent, type ResearchSubject, splitSectors } from '../service';

type ResearchRoute = typeof MENU_ROUTES.AnalyticsResearch;

declare module '@/hub/routes' {
  interface RouteParams {
    [MENU_ROUTES.AnalyticsResearch]: (Partial<ResearchSubject> & { title?: string }) | undefined;
  }
}

/** The research of one service line. Tabs that are known to be empty are left out. */
export function AnalyticsResearchNavigator({ route }: ScreenProps<ResearchRoute>) {
  const { serviceLine = '', commodity = [], geography = [] } = route.params ?? {};
  const subject = { serviceLine, commodity, geography };
  const flags = useSelector(getUserFlags);
  const { data, isPending } = useLookUp(['researchContent', subject], () =>
    findResearchContent(subject, flags),
  );
  const { hasFeatured = true, hasSpotlights = true, hasBriefings = true } = data ?? {};
  if (isPending) return <Loader style={styles.fill} />;

  const tab = (name: Exclude<keyof typeof TABS, 'Analytics'>) => ({
    name: TABS[name],
    // A link can bring another subject to the open screen, and a tab keeps its first params.
    navigationKey: JSON.stringify(subject),
    options: { tabBarLabel: t(`analyticsAndResearch.tabLabels.${name}`) },
  });

  const reportsTab = (name: 'Featured' | 'Topics') => (
    <TopTab
      {...tab(name)}
      {...tabScreen(AnalyticsReportsScreen, {
        ...subject,
        // A list keeps its filters, so a part of the service line has lists of its own.
        dataType: [name, serviceLine, commodity, geography].join('_'),
        isFromAnalyticsResearch: true,
      })}
    />
  );

  const sector = getSector(serviceLine);
  const articlesTab = (from: 'Spotlights' | 'Briefings') => (
    <TopTab
      {...tab(from)}
      {...tabScreen<SpotlightsParams>(SpotlightsContainer, {
        sector: sector.includes(',') ? splitSectors(sector) : sector,
        isFromAnalyticsResearch: from === TABS.Spotlights,
        withTabBar: true,
        commodity,
        geography,
        from,
      })}
    />
  );

  return (
    <TopTabs>
      {hasFeatured && reportsTab(TABS.Featured)}
      {reportsTab(TABS.Topics)}
      {hasSpotlights && articlesTab(TABS.Spotlights)}
      {hasBriefings && articlesTab(TABS.Briefings)}
      <TopTab {...tab(TABS.Events)} {...tabScreen(AnalyticsEvents, { serviceLine })} />
    </TopTabs>
  );
}

function AnalyticsResearchRightActions({
  serviceLine = '',
  commodity,
  geography,
  title,
}: NonNullable<RouteParams[ResearchRoute]>) {
  return (
    <FavoritePageIcon
      isFromScreen={MENU_ROUTES.AnalyticsResearch}
      name={t('mainMenu.analyticsResearch')}
      route={MENU_ROUTES.AnalyticsResearch}
      routeParams={{ serviceLine, commodity, geography, title }}
    />
  );
}

export function getAnalyticsResearchOptions(input: HeaderInput<ResearchRoute>) {
  const { params } = input.route;
  return createHeaderOptions(input, {
    title: t('mainMenu.analyticsResearch'),
    right: <AnalyticsResearchRightActions {...params} />,
  });
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
