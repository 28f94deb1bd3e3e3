import type { SearchTab } from '@/hub/names';

import { getKeyTypeByTabName, type KeyType } from './keyTypes';

const ALL_REPORTS = 'All Reports';

/** The service's names for the pages of the search. Saved searches use other names for some. */
const SEARCH_PAGE_NAME_MAP: Record<KeyType, string> = {
  symbols: 'Price Assessments',
  calculatedCurves: 'Calculated Curves',
  news: 'News & Insights',
  commentary: 'Market Commentary',
  rationale: 'Assessment Rationale',
  subscriberNotes: 'Subscriber Notes',
  marketReports: ALL_REPORTS,
  researchReports: ALL_REPORTS,
  infographics: 'Infographics',
  analytics: 'Analytics Datasets',
  spotlights: 'Spotlights',
  forwardCurves: 'Forward Curves',
  upstreamDocuments: 'Upstream Documents',
  briefings: 'Briefings',
  profiles: 'Profiles',
  clientEvents: 'Client Events',
};

export const getCriteriaNameFromSearchTab = (tab: SearchTab) =>
  SEARCH_PAGE_NAME_MAP[getKeyTypeByTabName(tab)];
