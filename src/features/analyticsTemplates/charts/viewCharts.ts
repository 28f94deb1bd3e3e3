import { toCalendarDay } from '@/features/analytics/rules/formats';
import { AS_OF } from '@/features/analytics/rules/tradeFlows';
import type { CrudeSupplyRiskGroup, GridRow, NetImportsRow } from '@/features/analytics/types';
import type { ThemeName } from '@/theme/colors';
import { readDecimal } from '@/utils/decimals';
import { getOwn } from '@/utils/getOwn';

import { type AnalyticChartSeries, getSeriesColor, roundTo } from './lines';

export type ColumnChart = {
  type: 'column';
  categories: string[];
  series: { name: string; data: (number | null)[] }[];
};

/** One line for each region, even if nothing flows there. */
export function getNetImportLines(
  rows: readonly NetImportsRow[],
  regions: readonly string[],
  theme: ThemeName,
): AnalyticChartSeries[] {
  const days = rows.map(({ date }) => toCalendarDay(date));
  return regions.map((region, index) => ({
    mediumDescription: region,
    color: getSeriesColor(theme, index),
    data: rows.flatMap(({ regionTotals }, place) => {
      const value = getOwn(regionTotals, region);
      return value === undefined || !days[place] ? [] : [{ time: days[place], value }];
    }),
  }));
}

/** One line for each risk factor, through groups that are days. */
export function getRiskLines(
  groups: readonly CrudeSupplyRiskGroup[],
  theme: ThemeName,
): AnalyticChartSeries[] {
  const lines = new Map<string, AnalyticChartSeries>();
  for (const { groupName, Values } of groups) {
    for (const { Factor, Total } of Values) {
      const line = lines.get(Factor) ?? {
        mediumDescription: Factor,
        color: getSeriesColor(theme, lines.size),
        data: [],
      };
      lines.set(Factor, line);
      const time = toCalendarDay(groupName);
      if (time) line.data.push({ time, value: roundTo(2, Total) });
    }
  }
  return [...lines.values()];
}

/** If a category lacks a series, there is a gap, so that the other values keep their places. */
function toColumns(
  categories: readonly { label: string; cells: ReadonlyMap<string, number | undefined> }[],
): ColumnChart | undefined {
  const names = [...new Set(categories.flatMap(({ cells }) => [...cells.keys()]))];
  if (names.length === 0) return undefined;
  return {
    type: 'column',
    categories: categories.map(({ label }) => label),
    series: names.map((name) => ({
      name,
      data: categories.map(({ cells }) => cells.get(name) ?? null),
    })),
  };
}

/** The flows and their destinations, each by region. */
export const getFlowColumns = (rows: readonly GridRow[]) =>
  toColumns(
    rows.map(({ '': label, ...cells }) => ({
      label: String(label),
      cells: new Map(
        Object.entries(cells)
          .filter(([name]) => name !== AS_OF)
          .map(([name, value]) => [name, readDecimal(value)]),
      ),
    })),
  );

/** The countries, each by factor; no score is drawn below zero. */
export const getRiskColumns = (groups: readonly CrudeSupplyRiskGroup[]) =>
  toColumns(
    groups.map(({ groupName, Values }) => ({
      label: groupName,
      cells: new Map(Values.map(({ Factor, Total }) => [Factor, Math.max(roundTo(1, Total), 0)])),
    })),
  );
