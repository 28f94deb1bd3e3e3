import type { SeriesRow, SeriesValues } from '@/records/series/types';
import { formatPattern } from '@/utils/formatPattern';
import { readDate } from '@/utils/readDate';

/** The entries that belong together, in the order in which each group first appears. */
export function groupEntries(
  entries: readonly SeriesValues[],
  getKey = ({ key }: SeriesValues) => key,
) {
  const groups = new Map<string, SeriesValues[]>();
  for (const entry of entries) {
    const group = groups.get(getKey(entry));
    if (group) group.push(entry);
    else groups.set(getKey(entry), [entry]);
  }
  return groups;
}

/** The date as of which a forecast was made, if the answer has several issues of it. */
export const getAsOf = ({ dynamicKey }: SeriesValues) => dynamicKey?.AsOf ?? '';

/** A calculation of amounts has "N/A" for its currency. */
export const getUnit = ({ currency, uom = '' }: Pick<SeriesRow, 'currency' | 'uom'>) =>
  currency && currency !== 'N/A' && uom ? `${currency}/${uom}` : uom;

/** The dates of series are calendar days, the same in every time zone. */
export const readSeriesDate = (date: string) => readDate(date, { inUTC: true });

/** A text that is not a date is cut at its first blank. */
export function writeSeriesDate(date: string, pattern: string) {
  const time = readSeriesDate(date);
  return Number.isNaN(time) ? (date.split(' ')[0] ?? '') : formatPattern(time, pattern, 0);
}
