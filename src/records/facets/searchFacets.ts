import type { Facet } from '@/constants/filters';
import { marketReportsFacets } from '@/records/reports/facets';
import { upstreamDocumentsFacets } from '@/records/upstreamDocuments/sanitize';
import { getOwn } from '@/utils/getOwn';

type Names = Readonly<Record<string, string>>;

const assessmentNames = {
  Contract_Type: 'Contract Type',
  Cargo_Size: 'Cargo Size',
  Currency: 'Currency',
  Delivery_Region: 'Delivery Region',
  Delivery_Region_Basis: 'Delivery Region Basis',
  Assessment_Frequency: 'Frequency',
  Originating_Region: 'Originating Region',
  Shipping_Terms: 'Shipping Term',
  UOM: 'UOM',
  Vessel_Class: 'Vessel Type',
} as const;

/**
 * The names of the facets of prices, forward curves and analytics. When a key is looked up by its
 * name, the first one counts.
 */
export const FACET_FILTERS_MAP = {
  Benchmark: 'Benchmark',
  Commodity: 'Commodity',
  ...assessmentNames,
  contentType: 'Type',
  commodity: 'Commodity',
  geography: 'Geography',
  Sector: 'Sector',
  DataType: 'DataType',
  Provider: 'DataType',
  Market_Data_Category: 'Market_Data_Category',
} as const;

/** The keys of the facets of price assessments. */
export const PRICE_ASSESSMENT_FACET_FILTERS_MAP: readonly string[] = [
  'Benchmark',
  'Commodity',
  ...Object.keys(assessmentNames),
  'Market_Data_Category',
];

/**
 * The names of the criteria of saved searches, on all tabs. When a key is looked up by its name,
 * the first one counts.
 */
export const FACET_FILTERS_SEARCH_MAP = Object.assign(
  {
    Benchmark: 'Benchmark',
    ...assessmentNames,
    contentType: 'Content Type',
    commodity: 'Commodity',
    geography: 'Geography',
    sector: 'Key Sector',
    Geography: 'Geography',
    Sector: 'Sector',
    DataType: 'DataType',
    Provider: 'DataType',
    Market_Data_Category: 'Market_Data_Category',
    subject: 'Topics',
    Commodity: 'Commodity',
    period: 'period',
    keyword: 'keyword',
    wellIdentifier: 'wellIdentifier',
  } as const,
  marketReportsFacets,
  upstreamDocumentsFacets,
);

/** The geographies that a region covers; one can lie in two regions. */
export const REGION_MAPPING: Readonly<Record<string, readonly string[]>> = {
  Africa: ['Africa'],
  'Middle East': ['Middle East', 'East of Suez'],
  Europe: ['Europe', 'Mediterranean Sea', 'Transatlantic', 'West of Suez'],
  'Asia Pacific': ['Asia', 'Asia Pacific', 'Pacific Coast', 'Transpacific'],
  Americas: ['Americas', 'Transatlantic', 'Transpacific', 'West of Suez'],
};

/** The charts whose search sheet has tabs. */
export const CHART_TYPES: readonly string[] = ['advChart', 'fcChart'];

export const newsSortBy = [{ Name: 'Date' }, { Name: 'Relevancy' }] as const;

export const reportsSortBy: Facet = {
  Name: 'SortBy',
  Values: newsSortBy.map(({ Name }) => ({ Value: Name, Count: 0 })),
};

const findKey = (names: Names, name: string | undefined) =>
  Object.keys(names).find((key) => names[key] === name);

/** A key without a name of its own is its name. */
export const getFacetName = (key: string): string => getOwn<string>(FACET_FILTERS_MAP, key) ?? key;

export const getFacetKeyByValue = (name: string | undefined): string | undefined =>
  findKey(FACET_FILTERS_SEARCH_MAP, name);

/** The entries as a request carries them: with the key of their facet for its name. */
export const getQueryFacets = <Entry extends { field?: string }>(entries: readonly Entry[]) =>
  entries.map((entry) => ({ ...entry, field: findKey(FACET_FILTERS_MAP, entry.field) }));
