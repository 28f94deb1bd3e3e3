import { ContentType } from '@/constants/contentEnums';
import type { SearchFilters } from '@/constants/filters';
import { noFilters } from '@/features/news/filters';
import { initMarketReportsFilters } from '@/features/reports/facets';
import { initUpstreamDocumentsFilters } from '@/features/upstreamDocuments/slice';

import { initNewsContentType } from './defaultContentTypes';
import type { KeyType } from './keyTypes';
import type { SearchNewsFilters } from './service';

const ofTypes = (...contentType: readonly string[]): SearchFilters => ({
  ...noFilters,
  contentType,
  keyword: '',
});

/** What each result set is narrowed by when a search begins. */
export const initialFilters: Record<KeyType, SearchNewsFilters> = {
  symbols: {},
  forwardCurves: {},
  calculatedCurves: {},
  analytics: {},
  news: ofTypes(...initNewsContentType),
  commentary: ofTypes(ContentType.MarketCommentary),
  rationale: ofTypes(ContentType.Rationale),
  subscriberNotes: ofTypes(ContentType.SubscriptionNotice),
  spotlights: ofTypes(ContentType.Spotlight),
  briefings: ofTypes(),
  infographics: { ...ofTypes(ContentType.Infographic), richMediaImageTitle: [] },
  clientEvents: { ...noFilters, contentType: [ContentType.Webinar], sector: [] },
  marketReports: initMarketReportsFilters,
  researchReports: initMarketReportsFilters,
  profiles: initMarketReportsFilters,
  upstreamDocuments: initUpstreamDocumentsFilters,
};
