import { groupBy } from '@/utils/compare';

import type { Resolution, SeriesSpec } from './state';

/** `time` is midnight UTC in seconds, or the hour of an hourly series. Without a range all four prices are the close. */
export type Bar = {
  time: number;
  /** The day of the close, if the bar stands at the first day of a week or a month. */
  closeTime?: number;
  open: number;
  high: number;
  low: number;
  close: number;
  volume: number;
};

export const DAY = 86_400;

/** When a bar closed. What is written beside its close must be this day, not its place on the axis. */
export const getCloseTime = ({ time, closeTime = time }: Pick<Bar, 'time' | 'closeTime'>) =>
  closeTime;

const flat = (time: number, value: number): Bar => ({
  time,
  open: value,
  high: value,
  low: value,
  close: value,
  volume: 0,
});

/** The first day of the period of some months that contains a day. */
export function getMonthsStart(time: number, months: number) {
  const date = new Date(time * 1000);
  const month = 12 * (date.getUTCFullYear() - 1970) + date.getUTCMonth();
  return Date.UTC(1970, month - (month % months)) / 1000;
}

/** The Monday of a day's week. 1 January 1970 was a Thursday. */
export const getWeekStart = (time: number) => time - ((((time / DAY + 3) % 7) + 7) % 7) * DAY;

export const hasHours = (bars: readonly Bar[]) =>
  (bars.at(-1)?.time ?? 0) - (bars.at(-2)?.time ?? -Infinity) < DAY;

const average = (values: readonly number[]) =>
  values.reduce((sum, value) => sum + value, 0) / values.length;

/** Joins the hours of each day to their average. */
export function toDays(bars: readonly Bar[]): readonly Bar[] {
  if (!hasHours(bars)) return bars;
  return [...groupBy(bars, ({ time }) => String(Math.floor(time / DAY)))].map(([day, hours]) => ({
    time: Number(day) * DAY,
    open: hours[0].open,
    high: Math.max(...hours.map(({ high }) => high)),
    low: Math.min(...hours.map(({ low }) => low)),
    close: average(hours.map(({ close }) => close)),
    volume: hours.reduce((sum, { volume }) => sum + volume, 0),
  }));
}

/** Joins days to weeks or months, which stand at their first day and remember that of their close. */
export function toResolution(bars: readonly Bar[], resolution: Resolution): readonly Bar[] {
  if (resolution === '1H' || resolution === '1D') return bars;
  const joined: Bar[] = [];
  for (const bar of bars) {
    const time = resolution === '1W' ? getWeekStart(bar.time) : getMonthsStart(bar.time, 1);
    const last = joined.at(-1);
    if (last?.time !== time) {
      joined.push({ ...bar, time, closeTime: bar.time });
      continue;
    }
    last.high = Math.max(last.high, bar.high);
    last.low = Math.min(last.low, bar.low);
    last.close = bar.close;
    last.closeTime = bar.time;
    last.volume += bar.volume;
  }
  return joined;
}

const FIRST_DAYS = 365;
const FIRST_BARS = 24;

/**
 * How much of its history a chart shows at first: a year, or more if that would hold only a few
 * values.
 */
export function getFirstSpan(bars: readonly Pick<Bar, 'time'>[]) {
  const times = bars.slice(-FIRST_BARS).map(({ time }) => time);
  return Math.max(FIRST_DAYS * DAY, (times.at(-1) ?? 0) - (times[0] ?? 0));
}

/** The bars with the chosen price as their close, moved `shiftBy` assessments later. */
export function adjust(
  bars: readonly Bar[],
  { source = 'close', shiftBy = 0 }: Pick<SeriesSpec, 'source' | 'shiftBy'>,
): readonly Bar[] {
  if (source === 'close' && shiftBy === 0) return bars;
  return bars.slice(shiftBy).map(({ time }, index) => {
    const bar = bars[index] as Bar;
    return { ...bar, time, close: source === 'hl2' ? (bar.high + bar.low) / 2 : bar[source] };
  });
}

/** The close at each of the times: that of the day, or the last one before it. */
export function alignCloses(times: readonly { time: number }[], bars: readonly Bar[]) {
  let index = -1;
  return times.map(({ time }) => {
    while ((bars[index + 1]?.time ?? Infinity) <= time) index += 1;
    return bars[index]?.close ?? null;
  });
}

/** The total or the average on the days for which every operand has a price. */
export function combine(operands: readonly (readonly Bar[])[], aggregate: string): Bar[] {
  const closes = operands.map((bars) => new Map(bars.map(({ time, close }) => [time, close])));
  const divisor = aggregate === 'Average' ? operands.length : 1;
  return (operands[0] ?? []).flatMap(({ time }) => {
    const total = closes.reduce((sum, byTime) => sum + (byTime.get(time) ?? Number.NaN), 0);
    return Number.isNaN(total) ? [] : [flat(time, total / divisor)];
  });
}

/** The index of the last bar at or before a time; -1 when there is none. */
export function findIndexAt(bars: readonly { time: number }[], time = Infinity) {
  let [low, high] = [0, bars.length];
  while (low < high) {
    const middle = (low + high) >> 1;
    if ((bars[middle]?.time ?? Infinity) <= time) low = middle + 1;
    else high = middle;
  }
  return low - 1;
}

/** Whether all prices between two days are above zero. */
export function isAboveZero(
  bars: readonly Bar[],
  { from, to } = { from: -Infinity, to: Infinity },
) {
  for (let index = findIndexAt(bars, to); index >= 0 && bars[index].time >= from; index -= 1)
    if (Math.min(bars[index].low, bars[index].close) <= 0) return false;
  return true;
}
