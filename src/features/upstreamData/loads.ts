import { AppConstants } from '@/constants/appConstants';
import { getOwn } from '@/utils/getOwn';
import { number } from '@/utils/shape';

import type { DataSetClient } from './service';
import { COUNT_TABLES_CONFIG, DATA_TYPES_CONFIGURATION } from './tables';
import type { DataRow, SchemaField, UpstreamCount, UpstreamGridRow } from './types';

export const PAGE_SIZE = AppConstants.UPSTREAM_DATA_COUNT_MULTIPLIER;

const TOTAL = '_aggregation_total_count';
const countRequest = { offset: 0, first: 100_000, order: '{}', distinct: true };

/** A data set, and the columns that its endpoint has reported. */
export type DataSource = { client: DataSetClient; name: string; fields: readonly SchemaField[] };

export const isPrimaryKey = (name: string) => AppConstants.UPSTREAM_PRIMARY_KEY_REGEX.test(name);

const getColumns = (fields: readonly SchemaField[], table: string | undefined) =>
  fields.filter(({ label, subcategory }) => label && table && subcategory === table);

const getNames = (fields: readonly SchemaField[]) => fields.map(({ name }) => name);

/** The number of rows of each table, in the order of the schema; null if none can be counted. */
export async function loadCounts({
  client,
  name,
  fields,
}: DataSource): Promise<UpstreamCount[] | null> {
  const counted = getOwn(COUNT_TABLES_CONFIG, name);
  if (!counted) throw new Error(`Nothing is counted in "${name}"`);
  const shown = fields.flatMap(({ label, subcategory }) => (label && subcategory) || []);
  const tables = [...new Set(shown)].filter((table) => counted.includes(table));
  if (tables.length === 0) return null;

  const counts = await Promise.all(
    tables.map(async (table) => {
      const names = [...getNames(getColumns(fields, table)), TOTAL];
      const [row] = await client.getRows(names, countRequest);
      return row ? [{ name: table, count: number.read(row[TOTAL]) ?? 0 }] : [];
    }),
  );
  return counts.flat();
}

const toText = (value: unknown) =>
  value === undefined || typeof value === 'object' ? '' : String(value);

function toGridRow(row: DataRow, columns: readonly SchemaField[]): UpstreamGridRow {
  const values = columns.map(({ name }) => getOwn(row, name));
  const data = columns.map(({ name, label = '' }, index) => ({
    name: label,
    value: toText(values[index]),
    key: name,
  }));
  const [first = { name: '', value: '', key: '' }] = data;
  const subValue = values.slice(1, 5).filter(Boolean).map(toText).join(',');
  return { defaultItem: { ...first, subValue }, data };
}

/** One page, from 0, of the main table of a data set; null when it has none. */
export async function loadPage(
  { client, name, fields }: DataSource,
  page: number,
): Promise<UpstreamGridRow[] | null> {
  const table = getOwn(DATA_TYPES_CONFIGURATION.Upstream, name);
  const columns = getColumns(fields, table);
  if (columns.length === 0) return null;

  const keys = getNames(fields.filter((field) => field.subcategory === table)).filter(isPrimaryKey);
  const rows = await client.getRows(getNames(columns), {
    offset: page * PAGE_SIZE,
    first: PAGE_SIZE,
    order: JSON.stringify({ [[...new Set(keys)].join(',')]: 'asc' }),
    distinct: false,
  });
  return rows.map((row) => toGridRow(row, columns));
}
