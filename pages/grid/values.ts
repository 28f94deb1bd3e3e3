import type { GridColumnDef, GridInitParams, GridRow } from '@/components/grid/gridPageTypes';

export type FilterKey = string | number | boolean | null;

export const isBlank = (value: unknown): value is null | undefined | '' =>
  value === undefined || value === null || value === '';

/** The records of a list from the app, without anything that is not a record. */
export const toRows = <Row>(rows: readonly Row[] | null | undefined): Row[] =>
  Array.isArray(rows) ? rows.filter((row) => typeof row === 'object' && row !== null) : [];

/** Field names come from the service, so "constructor" must find nothing. */
export const getField = (row: GridRow, field: string): unknown =>
  Object.hasOwn(row, field) ? row[field] : undefined;

// Rounds to 15 digits, which removes floating-point errors: 70.19999999999999 means 70.2.
const toDecimal = (value: number): `${number}` => `${Number(value.toPrecision(15)) + 0}`;

const plain = new Intl.NumberFormat('en-US', { useGrouping: false, maximumFractionDigits: 20 });

const fixed = new Map<number, Intl.NumberFormat>();

function withDecimals(digits: number): Intl.NumberFormat {
  const known = fixed.get(digits);
  if (known) return known;
  const format = new Intl.NumberFormat('en-US', {
    useGrouping: false,
    minimumFractionDigits: digits,
    maximumFractionDigits: digits,
    signDisplay: 'negative',
  });
  fixed.set(digits, format);
  return format;
}

/** The text of a cell. Texts, which include prices, are shown exactly as they came. */
export function getCellText(value: unknown, { decimals }: GridColumnDef): string {
  if (isBlank(value)) return '';
  if (Array.isArray(value)) return value.filter((part) => !isBlank(part)).join(', ');
  if (decimals !== undefined) {
    const number = readNumber(value);
    if (number !== undefined && number !== 0)
      return withDecimals(decimals).format(toDecimal(number));
  }
  if (typeof value === 'number') return plain.format(toDecimal(value));
  return typeof value === 'object' ? '' : String(value);
}

/**
 * The value under which a cell is listed in the column's filter. As in the filter sheet, 0 counts
 * as empty.
 */
export function getFilterKey(value: unknown): FilterKey {
  if (isBlank(value) || value === 0) return null;
  if (typeof value === 'string' || typeof value === 'number' || typeof value === 'boolean') {
    return value;
  }
  return getCellText(value, { headerName: '' }) || null;
}

const CURRENCY = '[$€£¥￥]';
const NUMBER = new RegExp(
  `^([-+]?)${CURRENCY}?(\\d{1,3}(?:,\\d{3})+(?:\\.\\d+)?|\\d+(?:\\.\\d+)?|\\.\\d+)(e[-+]?\\d+)?` +
    // A price may be followed by its currency and unit.
    `(?:%|${CURRENCY}|\\s?(?:[A-Z]{3}|${CURRENCY})/[A-Z]+)?$`,
  'i',
);

export function readNumber(value: unknown): number | undefined {
  if (typeof value === 'number') return Number.isNaN(value) ? undefined : value;
  if (typeof value !== 'string') return undefined;
  const [, sign = '', digits, exponent = ''] = NUMBER.exec(value.trim()) ?? [];
  return digits === undefined ? undefined : Number(sign + digits.replaceAll(',', '') + exponent);
}

const MONTHS = [
  'january',
  'february',
  'march',
  'april',
  'may',
  'june',
  'july',
  'august',
  'september',
  'october',
  'november',
  'december',
];
/** The place of a month in the year, which its first three letters tell; -1 if there is no such month. */
const findMonth = (start: string) =>
  start.length < 3 ? -1 : MONTHS.findIndex((name) => name.startsWith(start.toLowerCase()));
/** Not "Feb 16-20" or "Jan 30-Feb 3": these are days, and no years. */
const NAMED_MONTH = /^(?:(\d{1,2})[ -])?([a-z]{3})[a-z]*[ -](\d{4}|\d{2})(?!\d|-[\da-z])/i;
const NUMBERS = /^(\d{1,4})\D{1,2}(\d{1,2})\D{1,2}(\d{1,4})(?!\d)/;
const TIME = /(\d{1,2}):(\d{2})(?::(\d{2}))?\s*(AM|PM)?/i;

const toYear = (text: string) => (text.length === 2 ? 2000 + Number(text) : Number(text));

function readDay(
  text: string,
  dateOrder: string,
): [year: number, month: number, day: number] | null {
  const [, day = '1', name = '', year = ''] = NAMED_MONTH.exec(text) ?? [];
  const month = findMonth(name);
  if (month >= 0) return [toYear(year), month, Number(day)];

  const parts = NUMBERS.exec(text)?.slice(1);
  if (!parts) return null;
  // A date that begins with a four-digit year is an ISO date, whatever the user's own order is.
  const startsWithYear = parts[0]?.length === 4;
  const order = startsWithYear && !dateOrder.startsWith('Y') ? 'YMD' : dateOrder;
  const get = (letter: string) => parts[order.indexOf(letter)] ?? '';
  const date = [toYear(get('Y')), Number(get('M')) - 1, Number(get('D'))] as const;
  return date[1] >= 0 && date[1] < 12 && date[2] > 0 && date[2] < 32 ? [...date] : null;
}

/** The time of a date text, for sorting; undefined if the text is not a date. */
export function readDate(value: unknown, dateOrder: string): number | undefined {
  if (typeof value !== 'string') return undefined;
  const day = readDay(value, dateOrder);
  if (!day) return undefined;
  const [, hour = '0', minute = '0', second = '0', half] = TIME.exec(value) ?? [];
  const hours = half ? (Number(hour) % 12) + (half.toUpperCase() === 'PM' ? 12 : 0) : Number(hour);
  return Date.UTC(...day, hours, Number(minute), Number(second));
}

/** Reads the value by which a column is sorted. Missing values have none and stay at the end. */
export type SortReader = (value: unknown) => number | string | undefined;

/** "February", or days of delivery such as "Feb 6-10" or "Jan 30-Feb 3". */
const MONTH = /^([a-z]+)(?: (\d{1,2})(?:-.+)?)?$/i;

/**
 * Reads months and their days that are written without the year. What is traded for delivery lies close
 * together, so the first month is the one after the longest gap: January follows December.
 */
function createMonthReader(values: readonly unknown[]): SortReader {
  const split = (value: unknown) => {
    const [, name = '', day = '0'] = (typeof value === 'string' && MONTH.exec(value.trim())) || [];
    return { month: findMonth(name), day: Number(day) };
  };
  const months = [...new Set(values.map((value) => split(value).month))]
    .filter((month) => month >= 0)
    .sort((a, b) => a - b);
  const count = (from: number, to: number) => (to - from + MONTHS.length) % MONTHS.length;
  const gaps = months.map((month, place) => count(months.at(place - 1) ?? month, month));
  const first = months[gaps.indexOf(Math.max(...gaps))] ?? 0;
  return (value) => {
    const { month, day } = split(value);
    return month < 0 ? undefined : 100 * count(first, month) + day;
  };
}

const isMissing = (value: unknown) =>
  isBlank(value) || (typeof value === 'string' && /^(?:n\/?a|[-–—]+)$/i.test(value.trim()));

const collator = new Intl.Collator(undefined, { numeric: true, sensitivity: 'base' });

/**
 * Compares as numbers, dates or months if most values of the column are such, without the others, and
 * otherwise as texts.
 */
export function createSortReader(
  rows: readonly GridRow[],
  field: string,
  dateOrder: string,
): SortReader {
  const values = rows.map((row) => getField(row, field)).filter((value) => !isMissing(value));
  const readers: SortReader[] = [
    readNumber,
    (value) => readDate(value, dateOrder),
    createMonthReader(values),
  ];
  const readsMost = (read: SortReader) =>
    2 * values.filter((value) => read(value) !== undefined).length > values.length;
  const reader = readers.find(readsMost) ?? ((value) => getCellText(value, { headerName: '' }));
  return (value) => (isMissing(value) ? undefined : reader(value));
}

/** Whether the first values of a column are all numbers. */
export function startsWithNumbers(rows: readonly GridRow[], field: string): boolean {
  const values = rows.slice(0, 50).map((row) => getField(row, field));
  const present = values.filter((value) => !isMissing(value));
  return present.length > 0 && present.every((value) => readNumber(value) !== undefined);
}

export const compareSortValues = (left: unknown, right: unknown): number =>
  typeof left === 'number' && typeof right === 'number'
    ? left - right
    : collator.compare(String(left), String(right));

/** Whether a change is up or down; 0 if it is neither. */
export const getDirection = (value: unknown): number => Math.sign(readNumber(value) ?? 0);

export type UserClock = Pick<GridInitParams, 'userUTCOffset' | 'userTimeZone'>;

/** A UTC time as the user's clocks show it: "17:29:59 CET". */
export function getLocalTime(value: unknown, { userUTCOffset, userTimeZone }: UserClock): string {
  if (typeof value !== 'string') return '';
  const moment = Date.parse(/(?:Z|[-+]\d{2}:\d{2})$/.test(value) ? value : `${value}Z`);
  if (Number.isNaN(moment)) return value;
  const time = new Date(moment + userUTCOffset * 3_600_000).toISOString().slice(11, 19);
  return `${time} ${userTimeZone}`;
}
