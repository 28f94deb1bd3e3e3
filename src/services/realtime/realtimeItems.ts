/** What the realtime channel brings, in the form in which the app's lists take it. */

export type RealtimePriceItem = {
  symbol: string;
  value: string;
  /** When the price was assessed. */
  dateTime: string;
};

export type RealtimeNewsItem = {
  id: string;
  contentType: string;
  contentGroup: string;
  publication: string;
};

export type RealtimeHeardItem = {
  Id?: string;
  Sid?: string;
  Body: string;
  Commodity?: string | string[];
  Geography?: string | string[];
  /** With the page numbers at the same places, its key pages. */
  ServiceLine: string[];
  PageNumber: string[];
  UpdatedDate?: string;
};

/** Members of a structured heard that its author filled in, each null when left out. */
export const structuredFields = [
  'currency',
  'heard_type',
  'heard_update',
  'incoterm',
  'laycan',
  'location',
  'price',
  'price_qualifier_1',
  'price_qualifier_2',
  'pricing_basis_month_code',
  'quality',
  'transportation_type',
  'uom',
  'pricing_basis',
  'pricing_basis_timing',
  'time_spread',
  'grade',
  'heard_receipt_timing',
  'heard_qualifier',
  'additional_heard_information',
  'volume',
  'volume_uom',
  'maximum_volume',
  'minimum_volume',
  'volume_quantity_unit',
] as const;
export type StructuredField = (typeof structuredFields)[number];

type StructuredValue = string | number | string[] | null;

export type StructuredHeardItem = Record<StructuredField, StructuredValue> & {
  id?: string;
  headline?: string;
  /** The headline again. */
  body?: string;
  commodity?: string | string[];
  geography?: string | string[];
  sector: string | string[] | null;
  /** One entry an alert line, aligned with `pageNumber`. */
  serviceLine: string[];
  pageNumber: string[];
  language?: string;
  rtpTimestamp?: string;
  updatedDate?: string;
  versionLabel?: string;
  market?: string;
  sid?: string;
  maximum_price: string | null;
};

export type RealtimeLMESessionItem = {
  /** The LME sessions that the event is about. */
  ids: string[];
  /** "Logout User" tells the holders of the sessions to sign out. */
  action: string;
};

// All items arrive over one channel without a mark of their kind; these tests tell them apart.

/** Whether the item is a record in which every one of the members holds something. */
const hasMembers = (item: unknown, names: string[]) =>
  typeof item === 'object' &&
  item !== null &&
  names.every((name) => Boolean(Reflect.get(item, name)));

export const isPriceItemData = (item: unknown): item is RealtimePriceItem =>
  hasMembers(item, ['symbol']);

export const isHeardItemData = (item: unknown): item is RealtimeHeardItem =>
  hasMembers(item, ['Body', 'Sid']);

export const isNewsItemData = (item: unknown): item is RealtimeNewsItem =>
  hasMembers(item, ['contentType', 'contentGroup', 'publication']);
