/** A calculated series that the service keeps. */
export type Calculation = {
  id: string;
  /** The symbol key under which charts plot it. */
  shortKey: string;
  name: string;
  symbols: string[];
  /** "N/A" when it has none, as `uom`. */
  currency: string;
  uom: string;
  type: string;
  shiftBy: string;
  operandsType?: string;
  /** UTC, written without a zone. */
  createdDate?: string;
  updatedDate?: string;
};

export type FxUomConfig = { units: Record<string, { id: string }[]>; currency_codes: string[] };

/** The currency and unit of some symbols, and the units into which they can be converted. */
export type FxUomInfo = {
  unit_conversion_types: { Category: string; UOM: string[] }[];
  unit_id: string;
  currency_code: string;
};

export type FacetValues = {
  Name: string;
  Values: readonly { Value: string }[];
  isHidden?: boolean;
};

/** A field of a data set. */
export type FacetField = {
  Name: string;
  Description: string;
  IsFilterable?: boolean;
  isHidden?: boolean;
  aggregationField?: boolean;
};

export type NonTimeSeriesDataSet = {
  /** In lower case. */
  sector: string[];
  dataType: string;
  metadataUrl: string;
  dataUrl: string;
  facetFields: FacetField[];
  /** The right that the user must hold. */
  featureFlag?: string;
  pageSize?: number;
  /** Ends every query for its rows. */
  additionalFilterParams?: string;
  /** The columns of its grid. */
  dataFields: { field: string; headerName: string; rowGroup?: boolean }[];
};

/** A series as the searches of the charts find it. */
export type SeriesRow = {
  key: string;
  groupByVal?: string;
  shortDescription?: string;
  mediumDescription?: string;
  hashKey?: string;
  currency?: string;
  uom?: string;
  geography?: string[];
  dataFrequency?: string | string[];
  /** Its values of the facets. */
  metadata?: Record<string, unknown>;
};

export type SeriesValues = {
  key: string;
  /** A point without a value has an empty text. */
  data: { date: string; value: number | string }[];
  /** Figures that the service has calculated from the points. */
  formula?: { title: string; value?: number | string }[];
  dynamicKey?: { AsOf?: string };
  asOfDate?: string;
  lastModifiedDate?: string;
};
