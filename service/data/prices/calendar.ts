import { DAY } from '../durations';

/**
 * The places where prices are assessed: the word after the time of day, and the offset from GMT in
 * hours.
 */
export const desks = {
  UK: { time: '16:30', offset: 1 },
  Singapore: { time: '16:30', offset: 8 },
  US: { time: '14:30', offset: -4 },
} as const;

export type Desk = keyof typeof desks;

const Thursday = 4;
const Monday = 1;

/** Day of the month on which the n-th such weekday falls; -1 stands for the last. */
function findWeekday(year: number, month: number, weekday: number, place: number) {
  if (place < 0) {
    const last = new Date(Date.UTC(year, month + 1, 0));
    return last.getUTCDate() - ((last.getUTCDay() - weekday + 7) % 7);
  }
  const first = new Date(Date.UTC(year, month, 1)).getUTCDay();
  return 1 + ((weekday - first + 7) % 7) + 7 * (place - 1);
}

/** Easter Sunday as a day of March, by the usual arithmetic of the Gregorian calendar. */
function findEaster(year: number) {
  const golden = year % 19;
  const century = Math.floor(year / 100);
  const correction = century - Math.floor(century / 4) - Math.floor((8 * century + 13) / 25);
  const epact = (correction + 19 * golden + 15) % 30;
  const full = epact - (epact > 28 || (epact === 28 && golden > 10) ? 1 : 0);
  const weekday = (year + Math.floor(year / 4) + full + 2 - century + Math.floor(century / 4)) % 7;
  return 28 + full - weekday;
}

/** Months and days of a year without assessments; months count from 0. */
const holidays: Record<Desk, (year: number) => (readonly [month: number, day: number])[]> = {
  UK: (year) => [
    [2, findEaster(year) - 2],
    [2, findEaster(year) + 1],
    [4, findWeekday(year, 4, Monday, 1)],
    [7, findWeekday(year, 7, Monday, -1)],
    [11, 26],
  ],
  Singapore: (year) => [
    [2, findEaster(year) - 2],
    [4, 1],
    [7, 9],
  ],
  US: (year) => [
    [2, findEaster(year) - 2],
    [4, findWeekday(year, 4, Monday, -1)],
    [6, 4],
    [8, findWeekday(year, 8, Monday, 1)],
    [10, findWeekday(year, 10, Thursday, 4)],
  ],
};

const closedDays = new Map<string, ReadonlySet<number>>();

function getClosedDays(desk: Desk, year: number): ReadonlySet<number> {
  const key = `${desk}${year}`;
  const known = closedDays.get(key);
  if (known) return known;
  const days = [[0, 1] as const, [11, 25] as const, ...holidays[desk](year)];
  const closed = new Set(days.map(([month, day]) => Date.UTC(year, month, day)));
  closedDays.set(key, closed);
  return closed;
}

export const isWeekend = (day: number) => [0, 6].includes(new Date(day).getUTCDay());

/** Midnight UTC of the last weekday on which a desk has published its prices by now. */
export function getLastSession(desk: Desk, now: number): number {
  const { time, offset } = desks[desk];
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  // The prices are out a quarter of an hour after the assessment.
  const published = (hours - offset) * 3_600_000 + (minutes + 15) * 60_000;
  let day = Math.floor((now - published) / DAY) * DAY;
  while (isWeekend(day) || getClosedDays(desk, new Date(day).getUTCFullYear()).has(day)) {
    day -= DAY;
  }
  return day;
}

export type Session = {
  /** Midnight UTC. */
  day: number;
  /** Weekdays since then. Prices of one age have moved together, whatever their desk. */
  age: number;
};

const YEARS = 6;

/** The days with a price in the last years, oldest first: no weekends and no holidays. */
export function listSessions(desk: Desk, now: number, isWeekly = false, years = YEARS): Session[] {
  const last = getLastSession(desk, now);
  const first = new Date(last).setUTCFullYear(new Date(last).getUTCFullYear() - years);
  const sessions: Session[] = [];
  let age = 0;
  for (let day = Math.floor(now / DAY) * DAY; day >= first; day -= DAY) {
    if (isWeekend(day)) continue;
    const date = new Date(day);
    const isClosed = getClosedDays(desk, date.getUTCFullYear()).has(day);
    const isDue = !isWeekly || date.getUTCDay() === Thursday;
    if (day <= last && !isClosed && isDue) sessions.push({ day, age });
    age += 1;
  }
  return sessions.reverse();
}
