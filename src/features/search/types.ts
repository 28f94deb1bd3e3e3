import type { Facet, FacetFilters, SearchFilters } from '@/constants/filters';
import type { NewsSearchItem } from '@/records/articles/types';
import type { PriceSymbol } from '@/records/prices/types';
import type { ReportRecord } from '@/records/reports/types';
import type { AnalyticsDataset, ForwardCurve } from '@/records/search/types';
import type { Calculation } from '@/records/series/types';
import type { UpstreamDocumentRecord } from '@/records/upstreamDocuments/types';
import type { PagingState } from '@/store/createPagingReducerHandler';

import type { KeyType } from './keyTypes';

type OwnItems = {
  symbols: PriceSymbol;
  forwardCurves: ForwardCurve;
  calculatedCurves: Calculation;
  analytics: AnalyticsDataset;
};

/** The sets that the content search fills. */
export type ContentKey = Exclude<KeyType, keyof OwnItems>;

export type ReportKey = 'marketReports' | 'researchReports' | 'profiles';

export type SearchItems = OwnItems &
  Record<ReportKey, ReportRecord & { Id: string }> &
  Record<Exclude<ContentKey, ReportKey | 'upstreamDocuments'>, NewsSearchItem> & {
    upstreamDocuments: UpstreamDocumentRecord;
  };

export type SearchResultState<Item = unknown> = PagingState<Item> & {
  /** The text of the last request; a request with another text resets the set. */
  searchText: string;
  totalResults: number;
  /** Under the names that are shown, as are the choices. */
  facets: readonly Facet[];
  /** For the bells: false once they are there, or could not be loaded. */
  areFacetsComing: boolean;
  facetFilters: FacetFilters;
  filters: SearchFilters;
  /** For the news: the choice until the user makes one. */
  defaultContentType?: FacetFilters;
};

/** What the filter sheet applies. */
export type AppliedFilters = { filters?: SearchFilters; facets?: FacetFilters };

/** What a load has brought: a page, or the facets, which come by themselves. */
export type Loaded<Page> = {
  searchData?: Page;
  facetsData?: readonly Facet[];
  /** The facets are those of a new search, not of another period. */
  isFresh?: boolean;
  isChinaUser?: boolean;
  /** The page is merged into the rows, which stay. */
  isCatchUp?: boolean;
};
