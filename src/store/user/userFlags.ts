import { UserPages } from './userPages';

/**
 * What the user may open, derived from the entitlement codes. Alerts can be made without the right to
 * them, so whoever has some can open them as well.
 */
export const createUserFlags = (pages: readonly string[] | null | undefined, hasAlerts = false) => {
  const hasAccess = (code: string) => pages?.includes(code) ?? false;

  const hasNews = hasAccess(UserPages.news);
  const hasReports = hasAccess(UserPages.reports);
  const hasForwardCurvesCharting = hasAccess(UserPages.forwardCurvesCharting);
  const hasPriceAssessmentsEnabled = hasAccess(UserPages.profile);
  const hasTopicPages = hasAccess(UserPages.topic);
  const hasUpstreamDocumentsAccess = hasAccess(UserPages.upstreamDocuments);
  const isVeskUser = !hasAccess(UserPages.notifications);

  return {
    hasAccess,
    hasNews,
    hasReports,
    hasOutages: hasAccess(UserPages.outages),
    isMarketDataUser: hasTopicPages && !hasNews && !hasReports,
    isMarketRiskUser: !hasTopicPages && !hasNews && !hasReports,
    hasAdvancedCharting: hasAccess(UserPages.charting),
    hasForwardCurvesCharting,
    hasAnalyticsDatasetAccess: hasAccess(UserPages.analyticsDataset),
    hasInfographics: hasAccess(UserPages.newsInfographics),
    hasMOC: hasAccess(UserPages.moc),
    hasHeards: hasAccess(UserPages.heards),
    hasGeoMapsAccess: hasAccess(UserPages.geoMaps),
    isVeskUser,
    hasUpstreamDocumentsAccess,
    hasRecurringAnalysisAccess: hasAccess(UserPages.recurringanalysis),
    hasPriceAssessmentsEnabled,
    hasWatchListAccess: hasAccess(UserPages.list),
    hasAlertsAccess: !isVeskUser || hasAlerts,
    /** Whether there is anything to search, apart from the user's own calculations. */
    hasSearch:
      hasPriceAssessmentsEnabled ||
      hasForwardCurvesCharting ||
      hasNews ||
      hasReports ||
      hasUpstreamDocumentsAccess,
    hasOpenSearch: hasAccess(UserPages.openSearch),
    hasUpstreamAccess: hasAccess(UserPages.upstreamData),
    hasVaveZE: hasAccess(UserPages.vaveZE),
    hasClientEvents: hasAccess(UserPages.client_events),
  };
};

export type UserFlags = ReturnType<typeof createUserFlags>;
