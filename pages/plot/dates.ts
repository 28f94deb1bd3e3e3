import { DAY } from '@/utils/durations';

import { formatClock, getTimeTicks, type TimeTick } from './times';

const MONTH = 30.4 * DAY;
const MOST_DAYS = 14;
const monthSteps = [1, 2, 3, 6, 12, 24, 60, 120, 240];

function getParts(time: number) {
  const [, day, month, year = ''] = new Date(time).toUTCString().split(' ');
  return { day, month, year };
}

/** "05 Mar 2024", followed by the time of day if there is one. The dates of series are in UTC. */
export function formatDate(time: number, hasHour = time % DAY > 0) {
  const { day, month, year } = getParts(time);
  return `${day} ${month} ${year}${hasHour ? ` ${formatClock(time, 0, false)}` : ''}`;
}

function getMonthTicks(min: number, max: number, step: number) {
  const start = new Date(min);
  const ticks: TimeTick[] = [];
  let months = Math.floor((start.getUTCFullYear() * 12 + start.getUTCMonth()) / step) * step;
  for (; ; months += step) {
    const value = Date.UTC(Math.floor(months / 12), months % 12);
    if (!(value <= max)) return ticks;
    const { month, year } = getParts(value);
    if (value >= min) ticks.push({ value, label: step < 12 ? `${month} '${year.slice(2)}` : year });
  }
}

/** At most `count` round dates between two times, or hours if the times are close. */
export function getDateTicks(min: number, max: number, count: number): TimeTick[] {
  const wanted = (max - min) / count;
  if (wanted > MOST_DAYS * DAY) {
    const months = monthSteps.find((step) => step * MONTH >= wanted);
    return getMonthTicks(min, max, months ?? Math.ceil(wanted / MONTH / 120) * 120);
  }
  return getTimeTicks(min, max, 0, count).map(({ value, label }) => {
    const { day, month } = getParts(value);
    return { value, label: value % DAY ? label : `${day} ${month}` };
  });
}
