import type { LoadType } from '@/constants/contentEnums';
import type { DatePeriod } from '@/constants/datePeriod';
import type { Facet, FacetFilters, SearchFilters } from '@/constants/filters';
import type { DocumentFile } from '@/features/documents/types';
import type { PagingState } from '@/store/createPagingReducerHandler';

/** One issue of a report. Of a report that was saved elsewhere only name and key are known. */
export type ReportRecord = {
  Id?: string;
  /** The publication, the same for all its issues. */
  ReportName?: string;
  ReportTitle?: string;
  ReportType?: string;
  ContentType?: string;
  CoverDate?: string;
  UpdatedDate?: string;
  Summary?: string;
  /** Of the main file, as the service sends it. */
  MimeType?: string;
  /** "pdf", "xls", "xlsx" or "text". */
  ParsedMimeType?: string;
  /** The files of the issue, the main one first. */
  PublicationGrouping?: DocumentFile[];
  Publication?: string[];
  Commodity?: string[];
  Geography?: string[];
  ParsedTags?: string[];
  /** With the language it names the report among saved items and alerts. */
  PackageShortCode?: string;
  Language?: string;
};

export type ReportPage<Item = ReportRecord & { Id: string }> = {
  Page: number;
  TotalPages: number;
  TotalRecordCount?: number;
  Items: Item[];
};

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
