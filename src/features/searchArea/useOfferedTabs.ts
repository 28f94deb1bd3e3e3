import { useSelector } from 'react-redux';

import { configService } from '@/config/configService';
import { KeyType } from '@/features/search/keyTypes';
import { hasFeatureLevelAccess } from '@/store/menu/selectors';
import { getUserFlags } from '@/store/user/selectors';
import { UserPages } from '@/store/user/userPages';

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
    calculatedCurves: flags.hasSearch && isOn('fflag_tavrin_mobile_calc_curve') && !isVeskUser,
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
  return (Object.keys(isOffered) as KeyType[]).filter((key) => isOffered[key]);
}
