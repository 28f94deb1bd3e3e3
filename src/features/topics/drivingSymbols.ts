import { priceApi } from '@/records/prices/service';
import { readDay } from '@/utils/readDate';

import type { TopicPriceRow, TradeAndFlowDates } from './types';

const inFlowRange = 'showNAWhenDrivingSymbolAssesmentDateNotInRange';
const onSameDay = 'showNAWhenDrivingSymbolAssesmentDateDoesNotMatch';

/** The grids whose prices are only valid for the days of one of their symbols. */
export const gridAndSymbMap = (
  [
    ['Americas Gas Service: Final Daily Prices - Tavrin Locations', 'IGBBL21', inFlowRange],
    ['Prices & Data: Daily Prices: Final Daily Prices', 'IGBBL21', inFlowRange],
    ['Prices & Data: Daily Prices: GIA Indices', 'IGBBL21', inFlowRange],
    ['Prices & Data: Daily Prices: Preliminary Daily Prices', 'POBBL22', inFlowRange],
    ['Prices & Data: Daily Prices: Midpoint Monthly Averages', 'IGBEE06', onSameDay],
    ['Prices & Data: ICE Prices: ICE Final Daily Prices', 'JAABD21', inFlowRange],
    ['Prices & Data: Monthly Prices: Bidweek Prices', 'IGBBL03', onSameDay],
    ['Prices & Data: Monthly Prices: Physical Basis', 'IGBBL03', onSameDay],
    ['Prices & Data: ICE Prices: ICE Monthly Bidweek Prices', 'JAABD03', onSameDay],
    ['Prices & Data: ICE Prices: ICE Monthly Physical Basis Prices', 'JAABD03', onSameDay],
  ] as const
).map(([grid, symbol, processor]) => ({ grid, symbol, processor }));

const isSameText = (one: string, other: string) => one.toLowerCase() === other.toLowerCase();

const findRule = (gridName = '') => gridAndSymbMap.find(({ grid }) => isSameText(grid, gridName));

/** Whether the prices of a grid are for a whole month, and not for the days of a flow. */
export const isForMonth = (gridName?: string) => findRule(gridName)?.processor === onSameDay;

const figures = ['Price', 'DeltaPrice', 'DeltaPercent', 'Volume', 'Low', 'High'];

const furtherFigures = [
  'Deal Count',
  'Absolute Low',
  'Absolute High',
  'Common Low',
  'Common High',
  'Basis',
  'Basis Change',
];

function markNotAvailable(row: TopicPriceRow): TopicPriceRow {
  const names = [...figures, ...furtherFigures.filter((name) => name in row)];
  return { ...row, ...Object.fromEntries(names.map((name) => [name, 'NA'])) };
}

const readFlowDay = (date: string) => readDay(date.replaceAll('-', '/'));

async function findDrivingDay(code: string, rows: readonly TopicPriceRow[]) {
  const listed = rows.find((row) => row.Symbol === code)?.AssessmentDate;
  if (listed) return readDay(listed);
  const { AssessedDatetime } = await priceApi.getSymbol({ code, symbolMetadataFieldsAvail: true });
  return readDay(AssessedDatetime);
}

/** The rows of a grid, with "NA" for the prices of other days than its driving symbol names. */
export async function postProcessGridDataPriceAssessments(
  gridName: string,
  rows: readonly TopicPriceRow[],
  dates: TradeAndFlowDates | undefined,
): Promise<readonly TopicPriceRow[]> {
  const keepDays = (first: number, last: number) =>
    rows.map((row) => {
      const day = readDay(row.AssessmentDate);
      return day >= first && day <= last ? row : markNotAvailable(row);
    });

  const rule = findRule(gridName);
  if (!rule) return rows;
  if (rule.processor === onSameDay) {
    const day = await findDrivingDay(rule.symbol, rows);
    return keepDays(day, day);
  }
  const range = dates?.flowDateContext.find(({ symbol }) => isSameText(symbol, rule.symbol));
  return range ? keepDays(readFlowDay(range.flowDateStart), readFlowDay(range.flowDateEnd)) : rows;
}
