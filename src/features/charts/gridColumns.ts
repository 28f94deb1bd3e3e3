import { tName } from '@/i18n/t';
import { getMathFormatePrice } from '@/records/prices/values';
import { getDatePattern, getTimePattern } from '@/utils/dates';
import { readDecimal } from '@/utils/decimals';
import { formatPattern } from '@/utils/formatPattern';
import { readDate } from '@/utils/readDate';

import { isCalculatedKey } from './calculationKinds';
import { INDICATORS } from './indicators';
import type { ExportColumn, ExportRow } from './types';

const STUDY_DECIMALS = 3;

/** Of a capital letter in a title, and of the space beside it. */
const LETTER_WIDTH = 9;
const PADDING = 16;
const pricePlaces = ['close', 'high', 'low'];

/** Splits "KEY|Description : part". Nobody knows a calculation by its key. */
function readKey(key: string) {
  const colon = key.lastIndexOf(':');
  const name = colon < 0 ? key : key.slice(0, Math.max(0, colon - 1));
  const [symbol = '', description] = name.split('|', 2);
  return {
    name,
    header: description && isCalculatedKey(symbol) ? description : name.replace('|', '- '),
    part: colon < 0 ? '' : key.slice(colon + 1).trim(),
  };
}

type ColumnRules = {
  first: ExportColumn;
  /** The common settings of all further columns of a value. */
  getCommon: (key: string) => Partial<ExportColumn>;
  group?: Partial<ExportColumn>;
  writePart: (part: string) => string;
  writeSingle: (header: string) => string;
  getIndex: (part: string) => number;
};

function createColumns(rows: readonly ExportRow[], rules: ColumnRules): ExportColumn[] {
  const columns = [rules.first];
  for (const field of Object.keys(rows[0] ?? {})) {
    if (field === rules.first.field) continue;
    const { name, header, part } = readKey(field);
    const common = { field, ...rules.getCommon(field) };
    if (!part) {
      columns.push({ orginalName: name, headerName: rules.writeSingle(header), ...common });
      continue;
    }
    const title = rules.writePart(part);
    const member = {
      headerName: title,
      hide: false,
      // No wider than its title and its figures need, so that a phone shows as many as it can.
      width: title.length * LETTER_WIDTH + PADDING,
      isTight: true,
      type: 'rightAligned' as const,
      ...common,
    };
    // Compares the whole name, since the name of one series may be part of another's.
    const group = columns.find(({ orginalName, children }) => children && orginalName === name);
    if (group) group.children?.splice(rules.getIndex(part), 0, member);
    else
      columns.push({
        marryChildren: true,
        orginalName: name,
        headerName: header,
        children: [member],
        ...rules.group,
      });
  }
  return columns;
}

/** The parts of a price are named in small letters. */
const writeName = (part: string) => tName(part.charAt(0).toUpperCase() + part.slice(1));

/** The decimals of what the page wrote as text. Plain numbers have as many as the grid gives them. */
function countDecimals(rows: readonly ExportRow[], key: string) {
  const texts = rows.map(({ [key]: value }) => (typeof value === 'string' ? value : ''));
  return texts.map((text) => /\.(\d+)$/.exec(text)?.[1]).find(Boolean)?.length ?? 0;
}

const isOfStudy = (key: string) => INDICATORS.some((name) => key.toLowerCase().includes(name));

export const generateColumnDefsFromData = (rows: readonly ExportRow[]) =>
  createColumns(rows, {
    first: {
      field: 'Timestamp',
      orginalName: 'Assessment Date',
      headerName: tName('Assessment Date').toUpperCase(),
      namesRows: true,
      sort: 'desc',
      lockPosition: true,
    },
    getCommon: (key) =>
      isOfStudy(key) ? { decimals: Math.max(STUDY_DECIMALS, countDecimals(rows, key)) } : {},
    writePart: (part) => writeName(part).toUpperCase(),
    writeSingle: (header) => header.toUpperCase(),
    getIndex: (part) => Math.max(0, pricePlaces.indexOf(part.toLowerCase())),
  });

/** A curve is known without its title, which names another day with each assessment. */
const toCurveField = (key: string) => key.replace(/\|.*(?= : )/, '');

export const generateColumnDefsFromDataFwdCurve = (rows: readonly ExportRow[]) =>
  createColumns(rows, {
    first: {
      field: 'Contract',
      orginalName: 'Contract',
      headerName: tName('Contract').toUpperCase(),
      namesRows: true,
      lockPosition: true,
      sort: 'asc',
      resizable: true,
    },
    // The keys of different days of one curve only differ at the end.
    getCommon: (key) => ({
      field: toCurveField(key),
      resizable: true,
      decimals: Math.min(3, countDecimals(rows, key)) || undefined,
      ...(/^[^|]*_/.test(key) && { width: 190 }),
    }),
    group: { resizable: true },
    writePart: (part) => writeName(part).toLowerCase(),
    writeSingle: (header) => header,
    getIndex: () => Infinity,
  });

function formatCurveValue(value: unknown) {
  if (value === '') return 'N/A';
  return readDecimal(value) ? getMathFormatePrice(String(value)) : value;
}

export const formatFwdData = (rows: readonly ExportRow[]): ExportRow[] =>
  rows.map((row) =>
    Object.fromEntries(
      Object.entries(row).map(([key, value]) => [
        toCurveField(key),
        key === 'Contract' ? value : formatCurveValue(value),
      ]),
    ),
  );

const DAY_LENGTH = 'YYYY-MM-DD'.length;

/** Writes the day of each row, and its hour if it has one, as the user's culture does. */
export function writeTimes(rows: readonly ExportRow[], culture: string): ExportRow[] {
  const day = getDatePattern(culture);
  const hour = `${day} ${getTimePattern(culture, '')}`;
  return rows.map((row) => {
    const { Timestamp: text } = row;
    const time = typeof text === 'string' ? readDate(text, { inUTC: true }) : Number.NaN;
    if (Number.isNaN(time)) return row;
    const pattern = String(text).length > DAY_LENGTH ? hour : day;
    return { ...row, Timestamp: formatPattern(time, pattern, 0) };
  });
}

/** Writes the days in the titles as the user's culture does. */
export function writeTitleDays(columns: readonly ExportColumn[], culture: string): ExportColumn[] {
  const pattern = getDatePattern(culture);
  return columns.map((column) => ({
    ...column,
    headerName: column.headerName.replace(/\d{4}-\d\d-\d\d/g, (day) =>
      formatPattern(Date.parse(day), pattern, 0),
    ),
  }));
}

/** The grid of what a chart page has exported. */
export function createGrid(rows: ExportRow[], isAdvanced: boolean) {
  const label = rows[0]?.[isAdvanced ? 'Timestamp' : 'Contract'];
  const shown = typeof label === 'string' && label.includes('No data found') ? [] : rows;
  return isAdvanced
    ? { colDefs: generateColumnDefsFromData(rows), data: shown }
    : { colDefs: generateColumnDefsFromDataFwdCurve(rows), data: formatFwdData(shown) };
}
