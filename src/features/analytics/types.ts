import type { LoadType } from '@/constants/contentEnums';

import type { AnalyticMenuAction } from './templateConstants';

/** A template is one data type of one sector. */
export type Template = { sector: string; dataType: string };

/** A series as a search describes it. */
export type AnalyticsSeries = {
  /** The `key` of its values. */
  hashKey: string;
  /** Its symbol in a chart. */
  shortKey?: string;
  shortDescription?: string;
  uom?: string;
  currency?: string;
  geography: string[];
  metadata: Record<string, string>;
  /** What it is called on screen. */
  flatPriceName?: string;
};

export type DataPoint = { date: string; value: number | string };

/** The values of a series. */
export type DataSeries = { key: string; data: DataPoint[]; asOfDate?: string };

/** `count` is the number of values of all series together; a page has `pageSize` of them. */
export type Paging = { count: number; pageSize: number; totalPages: number; page: number };

export type DataAnswer = { results: DataSeries[]; metadata?: Paging };

export type ApiData = DataAnswer & {
  /** How each source pages, by its name; a template may read several. */
  sources?: Readonly<Record<string, Paging | undefined>>;
};

export type AnalyticsFacet = {
  Name: string;
  Values: readonly { Value: string; Count?: number }[];
};

export type FilterValue = string | readonly string[];

/** The chosen values, by the filter's name. */
export type FilterValues = {
  /** From and to as "YYYY-MM-DD"; an empty text leaves that side open. */
  Period?: readonly string[];
  PointInTime?: readonly string[];
  Frequency?: string;
  ReferenceYear?: string;
  Load?: string;
  ProductionTypeName?: string;
  'Time Period'?: string;
  [name: string]: FilterValue | undefined;
};

export type SavedFacetFilter = {
  Name: string;
  Title?: string;
  Values: { checked?: boolean; Value: string }[];
};

/** Shared with the web platform; all but the filters is sent back unchanged. */
export type AnalyticPagePayload = {
  toggleChart: boolean;
  toggleTranspose: boolean;
  grid: unknown;
  facetFilter: SavedFacetFilter[];
};

export type AnalyticPage = { id: string; payload: AnalyticPagePayload };

/** The first series of a flow, standing for all of them. The records are read with `getOwn`. */
export type TradeFlowGroup = AnalyticsSeries & {
  groupedKeys: string[];
  /** The destination of each key. */
  groupedGeography: Record<string, string>;
  /** The origin of each key that has one. */
  regionNameFromList: Record<string, string>;
  /** The keys of each destination. */
  regionNameToKeys: Record<string, string[]>;
  regionNameToList: string[];
  categories: string[];
  productNames: string[];
};

/** `date` is the label, whatever it names. */
export type DetailRow = {
  date: string;
  value: number | string;
  subTotalData?: DetailRow[];
  hasSubTotal?: boolean;
};

/** All flows at one date. The records are read with `getOwn`. */
export type NetImportsRow = {
  date: string;
  value: number;
  asOfDate?: string;
  regionNameToList: string[];
  /** `date` is the name of a flow. */
  categories: { date: string }[];
  /** By flow and destination. */
  flowValues: Record<string, Record<string, number>>;
  regionTotals: Record<string, number>;
  /** The origins by flow and destination; only the view "Net Imports" has them. */
  subTotalData?: Record<string, Record<string, DetailRow[]>>;
};

/** The scores of one day or of one geography. */
export type CrudeSupplyRiskGroup = {
  groupName: string;
  Values: { Factor: string; Total: number }[];
};

/** `rules/series.ts` tells the kinds apart. */
export type SearchRow = AnalyticsSeries | TradeFlowGroup | CrudeSupplyRiskGroup;

/** Named cells in their order; the one without a name is the label. */
export type GridRow = Record<string, string | number | undefined>;

/** An empty text leaves that side as published. */
export type Conversion = { uom: string; currency: string };

export type View = { name: string };

export type AnalyticsTemplateTab = {
  originalName: string;
  /** The number of earlier tabs with the same name. */
  count: number;
  name: string;
  key: string;
  editable: boolean;
};

export type TabChange =
  | { actionType: 'add'; item: { name: string; editable: boolean } }
  /** Without a key, all tabs that the user may close. */
  | { actionType: 'remove'; item: { key?: string } };

export type AnalyticsTemplateState = {
  searchData: { results: SearchRow[] };
  /** Series without a value so far. The page that brings their first one adds them to the list. */
  laterRows: readonly SearchRow[];
  apiData: ApiData;
  loadType: LoadType;
  error: unknown;
  /** A load has ended, successfully or not. */
  isApiCompleted: boolean;
  /** False while the user picks symbols for the chart. */
  isHeaderShow: boolean;
  /** The codes on the chart, the anchor first. */
  selectedSymbols: readonly string[];
  isMenuAction: AnalyticMenuAction;
  /** What can be chosen. */
  filters: readonly AnalyticsFacet[];
  /** What is chosen. */
  defaultFilters: FilterValues;
  /** What was chosen before that: only the difference is saved. */
  earlierFilters: FilterValues;
  pageNumber: number;
  pageSize: number;
  /** The number of pages. */
  totalPageSize: number;
  isPageLoading: boolean;
  isLoading: boolean;
  isActiveTab: 'Data' | 'Chart';
  tabList: readonly AnalyticsTemplateTab[];
  /** The newest that can be chosen. */
  PointInTime: string;
  selectedConversion: Conversion;
  selectedTab: string;
  viewTypeOTF?: View;
  viewTypeCSR?: View;
};
