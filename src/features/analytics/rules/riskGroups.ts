import { compareValues } from '@/utils/compare';
import { readDecimal } from '@/utils/decimals';

import { CRUDE_SUPPLY_RISK_VIEWS, factorOrder } from '../templateConstants';
import type { AnalyticsSeries, CrudeSupplyRiskGroup, DataPoint, DataSeries } from '../types';
import { roundSum, toCalendarDay } from './formats';
import { indexByKey } from './series';

const [INDEX_VIEW] = CRUDE_SUPPLY_RISK_VIEWS;

/** Factors that the app does not know come last. */
const getIndex = (factor: string) =>
  factorOrder.includes(factor) ? factorOrder.indexOf(factor) : factorOrder.length;

/** The newest point that has a value, or none. */
const findNewest = (points: readonly DataPoint[]) =>
  points
    .filter(({ value }) => readDecimal(value) !== undefined)
    .sort((one, other) => compareValues(other.date, one.date))
    .slice(0, 1);

/** An index is not added up over time: 238 weeks at 52 do not make 12,000. */
export const canAddUp = (groups: readonly CrudeSupplyRiskGroup[]) =>
  !groups.some(({ groupName }) => /^\d{4}-\d\d-\d\d$/.test(groupName));

/**
 * The sum of each factor: for each day in the index, for each geography in the other view. That one
 * shows the present scores, so the earlier ones of a longer period do not count.
 */
export function getGroupedTimeSeriesDataForCSR(
  results: readonly AnalyticsSeries[],
  values: readonly DataSeries[],
  viewName: string = INDEX_VIEW.name,
): CrudeSupplyRiskGroup[] {
  const isIndex = viewName === INDEX_VIEW.name;
  const byKey = indexByKey(values);
  // All series have the same few dates, and reading one is slow.
  const days = new Map<string, string>();
  const getDay = (date: string) => {
    if (!days.has(date)) days.set(date, toCalendarDay(date));
    return days.get(date);
  };

  const groups = new Map<string, Map<string, number>>();
  for (const { hashKey, geography, metadata } of results) {
    const { factor = '' } = metadata;
    const points = byKey.get(hashKey)?.data ?? [];
    for (const { date, value } of isIndex ? points : findNewest(points)) {
      const name = (isIndex ? getDay(date) : geography[0]) ?? '';
      const sums = groups.get(name) ?? new Map<string, number>();
      groups.set(name, sums.set(factor, (sums.get(factor) ?? 0) + (readDecimal(value) ?? 0)));
    }
  }

  const rows = Array.from(groups, ([groupName, sums]) => ({
    groupName,
    Values: Array.from(sums, ([Factor, sum]) => ({ Factor, Total: roundSum(sum) })).sort(
      (one, other) => getIndex(one.Factor) - getIndex(other.Factor),
    ),
  }));
  return isIndex ? rows.sort((one, other) => compareValues(one.groupName, other.groupName)) : rows;
}
