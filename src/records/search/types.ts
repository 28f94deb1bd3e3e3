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

/** A facet of a search for prices or forward curves, with each of its values. */
export type QueryFacet = { field?: string; value: { Name: string; Selected: boolean }[] };

export type AnalyticsQueryFacet = { key: string; values: readonly string[] };
