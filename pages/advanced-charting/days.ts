import { MOST_DAYS_AHEAD } from '@/records/prices/flowDays';

import { alignCloses, type Bar, DAY, findIndexAt } from './bars';

export type Days = readonly Pick<Bar, 'time' | 'closeTime'>[];

/** Holidays may delay a value by this much. */
const TOLERANCE = 7 * DAY;
const LATEST = 24;

/** The usual distance between the values of a series, judged by its latest ones. */
export function getPace(days: Days) {
  const times = days.slice(-LATEST).map(({ time }) => time);
  const gaps = times.slice(1).map((time, index) => time - (times[index] ?? 0));
  return gaps.sort((one, other) => one - other)[gaps.length >> 1] ?? DAY;
}

/** Whether the values are weeks or more apart. */
export const isSparse = (days: Days) => getPace(days) >= 5 * DAY;

/**
 * The days on which the other series have a value, too: between today's price and one of last week
 * there is no difference. A value of a week or a month holds until the next one.
 */
function keepSharedDays(days: readonly Bar[], others: readonly Days[]) {
  if (isSparse(days)) return days;
  const daily = others
    .filter((other) => !isSparse(other))
    .map((other) => new Set(other.map(({ time }) => time)));
  return daily.length > 0
    ? days.filter(({ time }) => daily.every((times) => times.has(time)))
    : days;
}

/**
 * The days on which the other series have a new value. One that only holds has not moved, and would look
 * as if it did not follow.
 */
const keepNewDays = (days: readonly Bar[], others: readonly Days[]) =>
  days.filter(({ time }, index) =>
    others.every(
      (other) => findIndexAt(other, time) > findIndexAt(other, days[index - 1]?.time ?? -Infinity),
    ),
  );

/**
 * The closes that a study compares with each other, all of the same day: in a bar of a week or a
 * month, that is the last day which they share. Bars without such a day are left out.
 */
export function alignOperands(
  { bars, days }: { bars: readonly Bar[]; days: readonly Bar[] },
  others: readonly (readonly Bar[])[],
  comparesMoves = false,
) {
  if (others.length === 0) return { bars, closes: bars.map(({ close }) => close), others: [] };
  const common = keepSharedDays(days, others);
  const shared = comparesMoves ? keepNewDays(common, others) : common;
  const ends = bars.map(({ time }, index) => {
    const end = shared[findIndexAt(shared, (bars[index + 1]?.time ?? Infinity) - 1)];
    return end && end.time >= time ? end : undefined;
  });
  const closing = ends.filter((end) => end !== undefined);
  return {
    bars: bars.flatMap((bar, index) => {
      const end = ends[index];
      return end ? { ...bar, closeTime: end.time } : [];
    }),
    closes: closing.map(({ close }) => close),
    others: others.map((other) => alignCloses(closing, other)),
  };
}

/** When the next value is due: in an hour, on the next working day, in a week or in some months. */
function getNextDay(time: number, pace: number) {
  const date = new Date(time * 1000);
  if (pace < DAY) return time + pace;
  if (pace < 5 * DAY) return time + DAY * ({ 5: 3, 6: 2 }[date.getUTCDay()] ?? 1);
  if (pace < 20 * DAY) return time + Math.round(pace / DAY) * DAY;
  const months = Math.max(1, Math.round(pace / (30.4 * DAY)));
  return date.setUTCMonth(date.getUTCMonth() + months) / 1000;
}

/** The days, and as many more after the last as the count asks for. */
export function withDaysAhead(days: Days, count: number): Days {
  if (days.length >= count) return days;
  const pace = getPace(days);
  const all = [...days];
  while (all.length < count) all.push({ time: getNextDay(all.at(-1)?.time ?? 0, pace) });
  return all;
}

const sortDays = (series: readonly Days[]) =>
  [...new Set(series.flatMap((days) => days.map(({ time }) => time)))].sort(
    (one, other) => one - other,
  );

/**
 * The days on which no series has a value, or only a hidden one. The axis gives each of its days the
 * same width, so without these a month of a forecast would be as wide as a day of a price, and a price
 * that paused in summer would go on as if it had not.
 */
export function listEmptyDays(series: readonly Days[], hidden: readonly Days[] = []): Days {
  const paces = series.map(getPace);
  const pace = Math.min(...paces);
  const longest = paces.some((one) => one >= 2 * pace) ? 0 : pace + TOLERANCE;
  const empty: { time: number }[] = [];
  let before = Infinity;
  for (const time of sortDays(series)) {
    if (time - before > longest)
      for (let day = getNextDay(before, pace); day < time; day = getNextDay(day, pace))
        empty.push({ time: day });
    before = time;
  }
  return hidden.length > 0 ? sortDays([empty, ...hidden]).map((time) => ({ time })) : empty;
}

/** The index of the value that holds on a day; -1 before the first, and long after the last. */
export function findIndexOn(days: Days, time = Infinity) {
  const index = findIndexAt(days, time);
  const isOver = index === days.length - 1 && time < Infinity;
  return isOver && time - (days[index]?.time ?? 0) > getPace(days) + TOLERANCE ? -1 : index;
}

/** The heights at which a line crosses the edges of the view, between two of its points. */
export function findCrossings(
  points: readonly { time: number; value?: number }[],
  { from, to }: { from: number; to: number },
) {
  return [from, to].flatMap((time) => {
    const index = findIndexAt(points, time);
    const [start, end] = [points[index], points[index + 1]];
    if (start?.value === undefined || end?.value === undefined) return [];
    const share = (time - start.time) / (end.time - start.time);
    return start.value + share * (end.value - start.value);
  });
}

/**
 * The last `span` seconds of what has been published by now. Forecasts lie beyond it, unless there
 * is nothing else.
 */
export function getLastDays(series: readonly Days[], span: number, now = Date.now() / 1000) {
  const ends = series.map((days) => days.at(-1)?.time ?? 0);
  const published = ends.filter((end) => end <= now + MOST_DAYS_AHEAD * DAY);
  const to = Math.max(...(published.length > 0 && span < Infinity ? published : ends));
  const first = Math.min(...series.map((days) => days[0]?.time ?? 0));
  return { from: Math.max(first, to - span), to };
}
