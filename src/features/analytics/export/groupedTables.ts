import { getOwn } from '@/utils/getOwn';

import { groupBy } from '../rules/compare';
import { addUp, formatAsOfDate, numberConversion, toCalendarDay } from '../rules/formats';
import { AS_OF, toGridRow, toPath } from '../rules/tradeFlows';
import type { CrudeSupplyRiskGroup, GridRow, NetImportsRow } from '../types';
import type { Table } from './seriesTables';

/** The first row of a grouped table, which says how its columns were summed up. */
const toGroupHeader = (columns: readonly string[]): GridRow =>
  toGridRow(
    'Group',
    columns.filter(Boolean).map((date) => ({ date, value: date === AS_OF ? '' : 'sum(Value)' })),
  );

/** The rows under their header, with the columns of all of them. */
export function toGroupedTable(rows: readonly GridRow[]): Table {
  const columns = [...new Set(['', ...rows.flatMap((row) => Object.keys(row))])];
  const lines = rows.length > 0 ? [toGroupHeader(columns), ...rows] : [];
  return { columns, lines: lines.map((row) => columns.map((column) => getOwn(row, column))) };
}

/** For each date its totals, under them each flow, and under that the origins of each region. */
export function getNetImportsRows(rows: readonly NetImportsRow[]): GridRow[] {
  const withValues = new Set(
    rows.flatMap(({ flowValues }) => Object.values(flowValues).flatMap(Object.keys)),
  );
  return rows.flatMap(({ date, asOfDate, categories, flowValues, regionTotals, subTotalData }) => {
    const day = toCalendarDay(date);
    const flows = categories.flatMap(({ date: flow }) => {
      const values = getOwn(flowValues, flow);
      const origins = Object.entries(getOwn(subTotalData, flow) ?? {}).map(([region, cells]) =>
        toGridRow(toPath(day, flow, region), cells),
      );
      return values ? [{ '': toPath(day, flow), ...values }, ...origins] : [];
    });
    const totals = Object.entries(regionTotals).filter(([region]) => withValues.has(region));
    const dayRow = { '': toPath(day), [AS_OF]: formatAsOfDate(asOfDate) };
    return flows.length > 0 ? [{ ...dayRow, ...Object.fromEntries(totals) }, ...flows] : [];
  });
}

const toScore = (factor: string, score: number) => ({
  date: factor,
  value: numberConversion(score, 2),
});

/** A row for each group, and one of their sums. */
export function getRiskRows(groups: readonly CrudeSupplyRiskGroup[]): GridRow[] {
  if (groups.length === 0) return [];
  const byFactor = groupBy(
    groups.flatMap(({ Values }) => Values),
    ({ Factor }) => Factor,
  );
  const sums = Array.from(byFactor, ([factor, scores]) =>
    toScore(factor, addUp(scores.map(({ Total }) => Total))),
  );
  return [
    ...groups.map(({ groupName, Values }) =>
      toGridRow(
        toPath(groupName),
        Values.map(({ Factor, Total }) => toScore(Factor, Total)),
      ),
    ),
    toGridRow('Total', sums),
  ];
}
