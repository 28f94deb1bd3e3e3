import { ContentType } from '@/constants/contentEnums';
import type { SearchFilters } from '@/constants/filters';
import { initUpstreamDocumentsFilters } from '@/features/upstreamDocuments/slice';
import { noFilters } from '@/records/articles/filters';
import { initNewsContentType } from '@/records/facets/defaultContentTypes';
import { initMarketReportsFilters } from '@/records/reports/facets';
import type { SearchNewsFilters } from '@/records/search/service';

import type { KeyType } from './keyTypes';

const ofTypes = (...contentType: readonly string[]): SearchFilters => ({
  ...noFilters,
  contentType,
  keyword: '',
});

/** The filters of each result set when a search begins. */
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
