import type { PagingStatus } from '@/store/createPagingReducerHandler';
import { readRows } from '@/store/listRows';

import { getReportKey } from './reportHelpers';
import type { ReportRecord } from './types';

/**
 * Takes out of a list each issue of which its current rows have a later one. A list of the latest
 * issues has one of each report; an archive has many, and keeps them.
 */
export function dropReplaced<
  Report extends ReportRecord,
  List extends PagingStatus & { data: Report[] | null },
>(list: List, current: readonly Report[]): List {
  const latest = new Map<string, string | undefined>();
  for (const report of current) {
    const key = getReportKey(report);
    if (report.PackageShortCode) latest.set(key, latest.has(key) ? undefined : report.Id);
  }
  const rows = readRows<Report>(list);
  const data = rows.filter((row) => (latest.get(getReportKey(row)) ?? row.Id) === row.Id);
  return data.length < rows.length ? { ...list, data } : list;
}
