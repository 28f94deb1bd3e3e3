import type { CancelToken } from 'axios';

import { configService } from '@/config/configService';
import { apiClient } from '@/services/http/apiClient';
import { readDecimal } from '@/utils/decimals';
import { DAY } from '@/utils/durations';
import { formatPattern } from '@/utils/formatPattern';
import { getCalendarDay, readDate } from '@/utils/readDate';
import { list, readAnswer, type Shape } from '@/utils/shape';

import { MOST_DAYS_AHEAD } from './flowDays';

/** Time in milliseconds, and the price. */
export type HistoryPoint = [time: number, value: number];

export type SymbolHistory = {
  /** Oldest first. */
  data: HistoryPoint[];
  /** Whether the user may see the history, in the service's words; "OK" when it says nothing. */
  historyCode: string;
};

export type ChartPoint = {
  timeRaw: number;
  /** The day, as "YYYY-MM-DD". */
  time: string;
  value: number;
};

type HistoryRequest = {
  code: string;
  /** "YYYYMMDD"; five years ago unless given. */
  fromDate?: string;
  /** Asks for everything up to `assessedDate`. */
  fromPriceProfile?: boolean;
  assessedDate?: string;
  cancelToken?: CancelToken;
};

/** Days without a price are left out: in a chart they would look like a fall to zero. */
const historyPoint: Shape<HistoryPoint> = {
  read(point) {
    if (!Array.isArray(point)) return undefined;
    const time = readDecimal(point[0]);
    const value = readDecimal(point[1]);
    return time === undefined || value === undefined ? undefined : [time, value];
  },
};

const DAY_PATTERN = 'YYYYMMDD';

/**
 * The device's day at that moment, so many months earlier, as midnight UTC; the last day of a month
 * that is too short.
 */
export function getMonthsBefore(now: number, months: number): number {
  const day = new Date(getCalendarDay(now));
  const dayOfMonth = day.getUTCDate();
  day.setUTCDate(1);
  day.setUTCMonth(day.getUTCMonth() - months + 1, 0);
  day.setUTCDate(Math.min(dayOfMonth, day.getUTCDate()));
  return day.getTime();
}

/** Today on the device, so many months earlier, as the service writes it. */
export const getDayMonthsAgo = (months: number): string =>
  formatPattern(getMonthsBefore(Date.now(), months), DAY_PATTERN, 0);

function getRange({ fromPriceProfile, assessedDate, fromDate }: HistoryRequest) {
  const latest = getCalendarDay(Date.now()) + MOST_DAYS_AHEAD * DAY;
  if (fromPriceProfile) {
    // A date without a zone names the same day everywhere.
    const assessed = assessedDate ? readDate(assessedDate, { inUTC: true }) : Number.NaN;
    const end = Number.isNaN(assessed) ? latest : assessed;
    return { ToDate: formatPattern(end, DAY_PATTERN, 0) };
  }
  return {
    ToDate: formatPattern(latest, DAY_PATTERN, 0),
    FromDate: fromDate || getDayMonthsAgo(5 * 12),
  };
}

/** The daily prices of a symbol. Failures are left to the caller. */
export async function getSymbolHighcharts(request: HistoryRequest): Promise<SymbolHistory> {
  const { data, headers } = await apiClient.get(
    `${configService.getEnv().Tavrin}/search/v1/chart/highcharts`,
    {
      params: { Symbol: request.code, ...getRange(request) },
      cancelToken: request.cancelToken,
    },
  );
  return {
    data: readAnswer(list(historyPoint), data),
    historyCode: String(headers['x-symbolhistory-response-code'] ?? 'OK'),
  };
}

const giftedCodes: readonly string[] = ['SYMBOL-NOT-AUTHORIZED', 'HISTORY-NOT-AUTHORIZED'];

/** Whether the user may see the price of a symbol but not its history. */
export const isGiftedSymbolCode = (historyCode: string | undefined): boolean =>
  giftedCodes.includes(historyCode ?? '');

const getDay = (time: number) => Math.floor(time / DAY);

/** The newest day of a history, as a count of days. */
export const getLastDay = (points: readonly HistoryPoint[]) =>
  getDay(points.at(-1)?.[0] ?? Number.NaN);

/** The points as charts take them: in their order, and one for a day. */
export function getChartDataForSymbol(
  points: readonly HistoryPoint[],
  { minTimestamp = -Infinity }: { minTimestamp?: number } = {},
): ChartPoint[] {
  const days = new Set<number>();
  return points
    .filter(([time]) => time >= minTimestamp && !days.has(getDay(time)) && days.add(getDay(time)))
    .sort(([one], [other]) => one - other)
    .map(([timeRaw, value]) => ({
      timeRaw,
      // The service marks a day by its midnight in UTC, which is on another day in many time zones.
      time: formatPattern(timeRaw, 'YYYY-MM-DD', 0),
      value,
    }));
}
