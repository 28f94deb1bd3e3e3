/** A price in a list, as the symbol search sends it. */
export type PriceSymbol = {
  Symbol: string;
  Description?: string;
  Currency?: string;
  UOM?: string;
  CurrencyAndUOM?: string;
  Commodity?: string;
  Delivery_Region?: string;
  /** Decimal texts; "NA" for a value that is not available. */
  Price?: string | null;
  DeltaPrice?: string | null;
  DeltaPercent?: string | null;
  High?: string | null;
  Low?: string | null;
  AssessmentDate?: string | null;
  /** Time of day and place of the assessment, such as "16:30 UK". */
  Timestamp?: string;
  /** The categories of market data to which it belongs; a calculated series has none. */
  MDC_CODE?: string[];
  /** Further fields, by their titles. */
  MetadataRows?: Record<string, string | undefined>;
};

/** What is known of a symbol, as its price profile shows it. */
export type SymbolMetadata = PriceSymbol & {
  AssessedDatetime?: string;
  MetadataRows: Record<string, string | undefined>;
};

/** The closing prices of a symbol on some days, each under a name such as "Price20250303". */
export type ClosePrices = { Code: string };

/** The reasons for the last price, as its assessors give them. */
export type SymbolRationale = {
  Id: string;
  Headline?: string;
  UpdatedDate?: string;
  Lead?: string;
  Body?: string;
};

export type SymbolPage = {
  Items: PriceSymbol[];
  Page: number;
  Total: number;
  TotalRecordCount: number;
};

/** A column of a table of prices, where its page decides on them. */
export type PriceColumn = {
  /** The member of a row that it shows. */
  column: string;
  title: string;
  visible: boolean;
};
