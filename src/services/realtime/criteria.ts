import { DataType } from './dataType';

/** What a subscription is to receive; each kind of item reads members of its own. */
export type SubscribeFilters = {
  /** Prices. */
  symbols?: string[];
  /** News. */
  contentType?: string;

  /** Heards and structured heards. */
  geographies?: string[];
  commodities?: string[];
  query?: string;

  /** Heards: what the user is entitled to. */
  entitledCommodities?: string[];
  entitledServiceLines?: string[];
  entitledGeographies?: string[];
  /** Heards: each a service-line code of three characters followed by a page number. */
  serviceLinePageNumber?: string[];

  /** Structured heards. */
  market?: string;
  pageNumber?: string[];
  serviceLine?: string[];
};

const Path = {
  GEOGRAPHY: '$.envelope.properties.geographies.geography',
  COMMODITY: '$.envelope.properties.commodities.commodity',
  SERVICE_LINE: '$.envelope.properties.alertLines.alertLine.serviceLine',
  PAGE_NUMBER: '$.envelope.properties.alertLines.alertLine.pageNumber',
  MARKET: '$.envelope.properties.market',
  STRUCTURED: '$.envelope.properties.structuredHeard',
  LANGUAGE: '$.envelope.properties.language',
} as const;

const Operator = {
  ANYOF: '$anyof',
  IN: '$in',
  EQ: '$eq',
  QUERY_STRING: '$queryString',
} as const;
type Operator = (typeof Operator)[keyof typeof Operator];

type Condition =
  | { key: string; operator: Operator; values?: string[] }
  | { key: string; operator: Operator; value?: string }
  | { keys: null; operator: Operator; value: string };
export type Criteria = Condition | { $and: Criteria[] } | { $or: Criteria[] };

const anyOf = (key: string, values?: string[]): Criteria => ({
  key,
  operator: Operator.ANYOF,
  values,
});
const isIn = (key: string, values?: string[]): Criteria => ({ key, operator: Operator.IN, values });
const equals = (key: string, value?: string): Criteria => ({ key, operator: Operator.EQ, value });

/** The condition in a list, to be spread into a group; an empty list when there are no values. */
const given = <Values extends { length: number }>(
  values: Values | undefined,
  toCriteria: (values: Values) => Criteria,
) => (values?.length ? [toCriteria(values)] : []);

const matchesKeyword = (value: string): Criteria => ({
  keys: null,
  operator: Operator.QUERY_STRING,
  value,
});

const SERVICE_LINE_LENGTH = 3;

const isOnPage = (serviceLinePage: string): Criteria => ({
  $and: [
    equals(Path.SERVICE_LINE, serviceLinePage.slice(0, SERVICE_LINE_LENGTH)),
    equals(Path.PAGE_NUMBER, serviceLinePage.slice(SERVICE_LINE_LENGTH)),
  ],
});

/** A single alternative needs no group. */
const anyAlternative = ([first, ...rest]: Criteria[]): Criteria[] => {
  if (!first) return [];
  return rest.length ? [{ $or: [first, ...rest] }] : [first];
};

const heardCriteria = (filters: SubscribeFilters): Criteria => ({
  $and: [
    anyOf(Path.GEOGRAPHY, filters.geographies),
    ...given(filters.query, matchesKeyword),
    ...anyAlternative([
      ...given(filters.entitledCommodities, (values) => anyOf(Path.COMMODITY, values)),
      ...given(filters.entitledServiceLines, (values) => isIn(Path.SERVICE_LINE, values)),
    ]),
    ...given(filters.entitledGeographies, (values) => isIn(Path.GEOGRAPHY, values)),
    ...given(filters.commodities, (values) => anyOf(Path.COMMODITY, values)),
    ...anyAlternative((filters.serviceLinePageNumber ?? []).map(isOnPage)),
  ],
});

const structuredHeardCriteria = (filters: SubscribeFilters): Criteria => ({
  $and: [
    anyOf(Path.GEOGRAPHY, filters.geographies),
    equals(Path.MARKET, filters.market),
    equals(Path.STRUCTURED, 'Y'),
    equals(Path.LANGUAGE, 'English'),
    ...given(filters.query, matchesKeyword),
    ...given(filters.commodities, (values) => anyOf(Path.COMMODITY, values)),
    ...given(filters.pageNumber, (values) => anyOf(Path.PAGE_NUMBER, values)),
    ...given(filters.serviceLine, (values) => anyOf(Path.SERVICE_LINE, values)),
  ],
});

/** The conditions under which the service sends an item to the subscription. */
export function generateCriteria(
  dataType: DataType,
  filters: SubscribeFilters,
): Criteria | undefined {
  switch (dataType) {
    case DataType.Pricing:
      return isIn('symbol', filters.symbols);
    case DataType.Articles:
      return {
        key: 'contentType',
        operator: Operator.EQ,
        // A list even for one value, because the service expects it.
        values: filters.contentType === undefined ? undefined : [filters.contentType],
      };
    case DataType.Heards:
      return heardCriteria(filters);
    case DataType.StructuredHeards:
      return structuredHeardCriteria(filters);
    case DataType.LMESession:
      return undefined;
  }
}
