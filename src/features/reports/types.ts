import type { LoadType } from '@/constants/contentEnums';
import type { DatePeriod } from '@/constants/datePeriod';
import type { Facet, FacetFilters, SearchFilters } from '@/constants/filters';
import type { ReportPage, ReportRecord } from '@/records/reports/types';
import type { PagingState } from '@/store/createPagingReducerHandler';

/** A list of reports or of other documents, with what it is narrowed by. */
export type ReportListState<Item = ReportRecord> = PagingState<Item> & {
  totalResults: number;
  /** Under the names that the filter sheet shows. */
  facets: Facet[];
  facetFilters: FacetFilters;
  filters: SearchFilters;
};

/** What a load brings; one of facets alone has no page. */
export type ListOutcome<Item = ReportRecord & { Id: string }> = {
  searchData?: ReportPage<Item>;
  facetsData?: Facet[];
  dataType?: string;
};

/** Which list an action means, and where that stands. */
export type ListPlace = {
  reportType?: string;
  mainRoute?: string;
  dataType?: string;
  serviceLine?: string;
  isFromAnalyticsResearch?: boolean;
};

export type ListRequest = ListPlace & { loadType: LoadType };

/** What the filter sheet gives. */
export type FilterChange = ListPlace & { filters?: SearchFilters; facets?: FacetFilters };

export type FacetsRefresh = ListPlace & { period?: DatePeriod | readonly [] };
