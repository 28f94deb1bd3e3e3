import { AppConstants } from '@/constants/appConstants';
import { newsApi } from '@/records/articles/service';
import type { PriceSymbol } from '@/records/prices/types';
import { sanitizeReportsData } from '@/records/reports/sanitize';
import type { ReportRecord } from '@/records/reports/types';
import { searchApi } from '@/records/search/service';
import { getCurrentPreferences } from '@/store/user/getPreferences';
import { getUserNow } from '@/utils/dateRanges';

export type AlertItemsType = 'prices' | 'reports';
export type AlertItemRecord = PriceSymbol | ReportRecord;

/** An unticked entry stays in the list, so that it can be ticked again. */
export type SelectionEntry = { code: string; record: AlertItemRecord; selected: boolean };

const REPORT_DAYS = 1825;

export const isPrice = (record: AlertItemRecord): record is PriceSymbol => 'Symbol' in record;

export const getCode = (record: AlertItemRecord) =>
  isPrice(record) ? record.Symbol : (record.ReportName ?? '');

async function findReport(name: string) {
  const today = getUserNow(getCurrentPreferences());
  const day = (daysAgo: number) =>
    today.subtract(daysAgo, 'day').format(AppConstants.CALENDAR_DATE_FORMAT);
  const page = await newsApi.getAllNews({
    page: 1,
    pageSize: 1,
    subjectType: '',
    query: name,
    groupBy: 'publication',
    filters: { period: [day(REPORT_DAYS), day(0)], contentType: ['Reports'] },
  });
  return sanitizeReportsData(page).Items;
}

/** The records for the codes of an alert; undefined for one that is not found. */
export async function loadAlertItems(
  type: AlertItemsType,
  codes: readonly string[],
): Promise<AlertItemRecord[]> {
  if (codes.length === 0) return [];
  if (type === 'reports') return (await Promise.all(codes.map(findReport))).flat();
  const { Items } = await searchApi.getSymbols({
    searchText: `Code IN (${codes.map((code) => JSON.stringify(code)).join(',')})`,
    page: 1,
    pageSize: codes.length,
    appendAstericks: false,
  });
  return Items;
}

export function toggleEntry(entries: readonly SelectionEntry[], record: AlertItemRecord) {
  const code = getCode(record);
  return entries.some((entry) => entry.code === code)
    ? entries.map((entry) =>
        entry.code === code ? { ...entry, selected: !entry.selected } : entry,
      )
    : [...entries, { code, record, selected: true }];
}

export function toEntries(records: readonly AlertItemRecord[]): SelectionEntry[] {
  const byCode = new Map(records.map((record) => [getCode(record), record]));
  return [...byCode].map(([code, record]) => ({ code, record, selected: true }));
}
