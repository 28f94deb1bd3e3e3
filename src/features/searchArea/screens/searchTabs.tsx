import type { ComponentType, ReactNode } from 'react';
import { useSelector } from 'react-redux';

import { configService } from '@/config/configService';
import { KeyType } from '@/features/search/keyTypes';
import type { ReportKey } from '@/features/search/types';
import { t } from '@/i18n/t';
import type { TextKey } from '@/i18n/textKeys';
import { hasFeatureLevelAccess } from '@/store/menu/selectors';
import { getUserFlags } from '@/store/user/selectors';
import { UserPages } from '@/store/user/userPages';

import {
  SearchAnalyticsResults,
  SearchCalculatedCurvesResults,
  SearchForwardCurvesResults,
  SearchInfographicsResults,
} from '../components/results/dataResults';
import {
  type ArticleTabKey,
  SearchArticleResults,
} from '../components/results/SearchArticleResults';
import { SearchReportResults } from '../components/results/SearchReportResults';
import { UpstreamDocumentsSearchResults } from '../components/results/UpstreamDocumentsSearchResults';
import { SearchScreenBase, type UnderField } from '../components/SearchScreenBase';
import { SearchSymbols } from './SearchSymbols';

const createTab = (placeholder: TextKey, renderResults: (place: UnderField) => ReactNode) =>
  function SearchTabScreen() {
    return <SearchScreenBase renderResults={renderResults} searchPlaceholder={t(placeholder)} />;
  };

const tabOf = (placeholder: TextKey, Results: ComponentType<UnderField>) =>
  createTab(placeholder, (place) => <Results {...place} />);

const articleTab = (key: ArticleTabKey) =>
  createTab(`search.${key}.searchPlaceholder`, (place) => (
    <SearchArticleResults {...place} keyType={key} />
  ));

const reportTab = (key: ReportKey, placeholder: TextKey = 'search.reports.searchPlaceholder') =>
  createTab(placeholder, (place) => <SearchReportResults {...place} keyType={key} />);

export const tabScreens: Record<KeyType, ComponentType> = {
  symbols: SearchSymbols,
  calculatedCurves: tabOf(
    'search.calculatedCurves.searchPlaceholder',
    SearchCalculatedCurvesResults,
  ),
  forwardCurves: tabOf('search.forwardCurves.searchPlaceholder', SearchForwardCurvesResults),
  infographics: tabOf('search.infographics.searchPlaceholder', SearchInfographicsResults),
  analytics: tabOf('search.analytics.searchPlaceholder', SearchAnalyticsResults),
  news: articleTab(KeyType.News),
  spotlights: articleTab(KeyType.Spotlights),
  briefings: articleTab(KeyType.Briefings),
  clientEvents: articleTab(KeyType.ClientEvents),
  commentary: articleTab(KeyType.Commentary),
  rationale: articleTab(KeyType.Rationale),
  subscriberNotes: articleTab(KeyType.SubscriberNotes),
  marketReports: reportTab(KeyType.MarketReports),
  researchReports: reportTab(KeyType.ResearchReports),
  profiles: reportTab(KeyType.Profiles, 'search.profiles.searchPlaceholder'),
  upstreamDocuments: tabOf(
    'search.upstreamDocuments.searchPlaceholder',
    UpstreamDocumentsSearchResults,
  ),
};

const getProfilesAccess = hasFeatureLevelAccess([UserPages.profiles]);

const isOn = (flag: string) => Boolean(configService.featureFlags.getValue(flag));

/** The tabs that the user's rights allow, in their order. */
export function useOfferedTabs(): KeyType[] {
  const flags = useSelector(getUserFlags);
  const hasProfiles = useSelector(getProfilesAccess)[UserPages.profiles]?.isFeatureEnabled;
  const { hasNews, hasReports, hasForwardCurvesCharting, isVeskUser } = flags;
  const hasAnalytics = hasNews && flags.hasAnalyticsDatasetAccess;

  const isOffered: Record<KeyType, boolean | undefined> = {
    symbols: flags.hasPriceAssessmentsEnabled,
    calculatedCurves: isOn('fflag_tavrin_mobile_calc_curve') && !isVeskUser,
    forwardCurves: hasForwardCurvesCharting,
    news: hasNews,
    spotlights: hasAnalytics,
    briefings: hasAnalytics,
    profiles: hasNews && hasProfiles && isOn('fflag_tavrin_mobile_search_profile'),
    clientEvents:
      hasAnalytics &&
      flags.hasClientEvents &&
      isOn('fflag_tavrin_mobile_search_client_event') &&
      !isVeskUser,
    infographics: hasNews && flags.hasInfographics,
    analytics: hasAnalytics,
    commentary: hasNews,
    rationale: hasNews,
    subscriberNotes: hasNews,
    marketReports: hasReports,
    researchReports: hasReports,
    upstreamDocuments: flags.hasUpstreamDocumentsAccess,
  };
  const offered = (Object.keys(isOffered) as KeyType[]).filter((key) => isOffered[key]);
  // The tab for the user's own calculations does not count as access to the search.
  return offered.some((key) => key !== KeyType.CalculatedCurves) ? offered : [];
}
