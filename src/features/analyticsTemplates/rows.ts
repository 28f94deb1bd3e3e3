import { isSeries } from '@/features/analytics/rules/series';
import type { NetImportsRow, SearchRow } from '@/features/analytics/types';

/**
 * What the data tab lists: a series, a flow, a group of risk scores, or the net imports of a date.
 */
export type TemplateRow = SearchRow | NetImportsRow;

export const isNetImports = (row: TemplateRow): row is NetImportsRow => 'flowValues' in row;

export const asSeries = (row: TemplateRow) =>
  !isNetImports(row) && isSeries(row) ? row : undefined;

/** Tells a row from the others of its list. */
export function getRowId(row: TemplateRow): string {
  if (isNetImports(row)) return row.date;
  return isSeries(row) ? row.hashKey : row.groupName;
}
