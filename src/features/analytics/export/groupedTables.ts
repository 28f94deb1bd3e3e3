import { groupBy } from '@/utils/compare';
import { getOwn } from '@/utils/getOwn';

import { inSlices, mapInSlices } from '../inSlices';
import { addUp, formatAsOfDate, numberConversion, toCalendarDay } from '../rules/formats';
import { canAddUp } from '../rules/riskGroups';
import { AS_OF, toGridRow, toPath } from '../rules/tradeFlows';
import type { CrudeSupplyRiskGroup, GridRow, NetImportsRow } from '../types';
import type { Table } from './seriesTables';

/** The header row of a grouped table, which says what its columns add up. */
const toGroupHeader = (columns: readonly string[], note: string): GridRow =>
  toGridRow(
    'Group',
    columns
      .filter(Boolean)
      .map((date) => ({ date, value: date === AS_OF ? '' : `sum(Value)${note && `: ${note}`}` })),
  );

/** The rows under their header, with the columns of all of them. */
export async function toGroupedTable(rows: Iterable<GridRow>, note = ''): Promise<Table> {
  const names = new Set(['']);
  const all = await inSlices(noteColumns(rows, names));
  const columns = [...names];
  return {
    columns,
    lines: all.length > 0 ? writeLines([toGroupHeader(columns, note), ...all], columns) : [],
  };
}

function* noteColumns(rows: Iterable<GridRow>, names: Set<string>) {
  for (const row of rows) {
    for (const name of Object.keys(row)) names.add(name);
    yield row;
  }
}

function* writeLines(rows: readonly GridRow[], columns: readonly string[]) {
  for (const row of rows) yield columns.map((column) => getOwn(row, column));
}

function* breakDown(rows: readonly NetImportsRow[], withValues: ReadonlySet<string>) {
  for (const row of rows) {
    const { date, asOfDate, categories, flowValues, regionTotals, subTotalData } = row;
    const day = toCalendarDay(date);
    const flows = categories.flatMap(({ date: flow }): GridRow[] => {
      const values = getOwn(flowValues, flow);
      const origins = Object.entries(getOwn(subTotalData, flow) ?? {}).map(([region, cells]) =>
        toGridRow(toPath(day, flow, region), cells),
      );
      return values ? [{ '': toPath(day, flow), ...values }, ...origins] : [];
    });
    if (flows.length === 0) continue;
    const totals = Object.entries(regionTotals).filter(([region]) => withValues.has(region));
    yield {
      '': toPath(day),
      [AS_OF]: formatAsOfDate(asOfDate),
      ...Object.fromEntries(totals),
    };
    yield* flows;
  }
}

/** For each date its totals, under them each flow, and under that the origins of each region. */
export async function getNetImportsRows(
  rows: readonly NetImportsRow[],
): Promise<Iterable<GridRow>> {
  const regions = await mapInSlices(rows, ({ flowValues }) =>
    Object.values(flowValues).flatMap(Object.keys),
  );
  return breakDown(rows, new Set(regions.flat()));
}

const toScore = (factor: string, score: number) => ({
  date: factor,
  value: numberConversion(score, 2),
});

/** A row for each group, and one for their sums, unless the groups are days. */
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
    ...(canAddUp(groups) ? [toGridRow('Total', sums)] : []),
  ];
}
