import type { Facet, FacetFilters, SearchFilters } from '@/constants/filters';
import type { Calculation } from '@/features/charts/types';
import type { NewsSearchItem } from '@/features/news/types';
import type { PriceSymbol } from '@/features/prices/types';
import type { ReportRecord } from '@/features/reports/types';
import type { UpstreamDocumentRecord } from '@/features/upstreamDocuments/types';
import type { PagingState } from '@/store/createPagingReducerHandler';

import type { KeyType } from './keyTypes';

export type AutoCompleteItem = {
  Code: string;
  Description: string;
  Currency?: string;
  UOM?: string;
};

export type ForwardCurve = {
  Id?: string;
  Curve_Code: string;
  Description?: string;
  Commodity?: string;
  Delivery_Region?: string;
  CurrencyAndUOM?: string;
};

/** A time series of the analytics service. */
export type AnalyticsDataset = {
  key: string;
  description?: string;
  shortDescription?: string;
  mediumDescription?: string;
  dataType?: string;
  sector: string[];
  geography: string[];
};

export type SearchPage<Item> = {
  Items: Item[];
  Page: number;
  TotalPages: number;
  TotalRecordCount?: number;
};

export type AnalyticsPage = {
  metadata: { page: number; count: number; pageSize: number };
  results: AnalyticsDataset[];
};

/** A page of the search, by the service's name for it, on which the enhanced search works. */
export type WrittenContentTab = { Name: string };

export type ReportName = { name?: string; packageShortCode?: string; language?: string };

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
  /** Of the last request; one with another text starts the set afresh. */
  searchText: string;
  totalResults: number;
  /** Under the names that are shown, as are the choices. */
  facets: readonly Facet[];
  facetFilters: FacetFilters;
  filters: SearchFilters;
  /** Of the news: what is chosen until the user chooses. */
  defaultContentType?: FacetFilters;
};

/** What the filter sheet applies. */
export type AppliedFilters = { filters?: SearchFilters; facets?: FacetFilters };

/** What a load brings; one for another period brings facets alone. */
export type Loaded<Page> = {
  searchData?: Page;
  facetsData?: readonly Facet[];
  isChinaUser?: boolean;
};
