import { UserPages } from './userPages';

/** What the user may open, derived from the entitlement codes. */
export const createUserFlags = (pages: readonly string[] | null | undefined) => {
  const hasAccess = (code: string) => pages?.includes(code) ?? false;

  const hasNews = hasAccess(UserPages.news);
  const hasReports = hasAccess(UserPages.reports);
  const hasTopicPages = hasAccess(UserPages.topic);
  const hasAlertsAccess = hasAccess(UserPages.notifications);

  return {
    hasAccess,
    hasNews,
    hasReports,
    hasOutages: hasAccess(UserPages.outages),
    isMarketDataUser: hasTopicPages && !hasNews && !hasReports,
    isMarketRiskUser: !hasTopicPages && !hasNews && !hasReports,
    hasAdvancedCharting: hasAccess(UserPages.charting),
    hasForwardCurvesCharting: hasAccess(UserPages.forwardCurvesCharting),
    hasAnalyticsDatasetAccess: hasAccess(UserPages.analyticsDataset),
    hasInfographics: hasAccess(UserPages.newsInfographics),
    hasMOC: hasAccess(UserPages.moc),
    hasHeards: hasAccess(UserPages.heards),
    hasGeoMapsAccess: hasAccess(UserPages.geoMaps),
    isVeskUser: !hasAlertsAccess,
    hasUpstreamDocumentsAccess: hasAccess(UserPages.upstreamDocuments),
    hasRecurringAnalysisAccess: hasAccess(UserPages.recurringanalysis),
    hasPriceAssessmentsEnabled: hasAccess(UserPages.profile),
    hasWatchListAccess: hasAccess(UserPages.list),
    hasAlertsAccess,
    hasOpenSearch: hasAccess(UserPages.openSearch),
    hasUpstreamAccess: hasAccess(UserPages.upstreamData),
    hasVaveZE: hasAccess(UserPages.vaveZE),
    hasClientEvents: hasAccess(UserPages.client_events),
  };
};

export type UserFlags = ReturnType<typeof createUserFlags>;
