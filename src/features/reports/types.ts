import type { LoadType } from '@/constants/contentEnums';
import type { DatePeriod } from '@/constants/datePeriod';
import type { Facet, FacetFilters, SearchFilters } from '@/constants/filters';
import type { ReportPage, ReportRecord } from '@/records/reports/types';
import type { PagingState } from '@/store/createPagingReducerHandler';

/** A list of reports or of other documents, with its filters. */
export type ReportListState<Item = ReportRecord> = PagingState<Item> & {
  totalResults: number;
  /** Under the names that the filter sheet shows. */
  facets: Facet[];
  facetFilters: FacetFilters;
  filters: SearchFilters;
};

/** The result of a load; if only facets were loaded, there is no page. */
export type ListOutcome<Item = ReportRecord & { Id: string }> = {
  searchData?: ReportPage<Item>;
  facetsData?: Facet[];
  dataType?: string;
  /** The page is merged into the rows, which stay. */
  isCatchUp?: boolean;
};

/** The list that an action is for, and its place. */
export type ListPlace = {
  reportType?: string;
  mainRoute?: string;
  dataType?: string;
  serviceLine?: string;
  isFromAnalyticsResearch?: boolean;
};

export type ListRequest = ListPlace & { loadType: LoadType };

/** The result of the filter sheet. */
export type FilterChange = ListPlace & { filters?: SearchFilters; facets?: FacetFilters };

export type FacetsRefresh = ListPlace & { period?: DatePeriod | readonly [] };
