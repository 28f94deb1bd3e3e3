import { DAY } from '../durations';

export const steps = ['Hourly', 'Daily', 'Weekly', 'Monthly', 'Quarterly', 'Yearly'] as const;
export type Step = (typeof steps)[number];

export const HOUR = DAY / 24;
export const YEAR = 365.25 * DAY;

const lengths: Partial<Record<Step, number>> = { Hourly: HOUR, Daily: DAY, Weekly: 7 * DAY };
const months: Partial<Record<Step, number>> = { Monthly: 1, Quarterly: 3, Yearly: 12 };

/**
 * The start of the step (day, week, month ...) that contains a time, or of a later one. Weeks begin
 * on Fridays.
 */
export function startOf(step: Step, time: number, later = 0) {
  const length = lengths[step];
  if (length) {
    const firstFriday = step === 'Weekly' ? DAY : 0;
    return (Math.floor((time - firstFriday) / length) + later) * length + firstFriday;
  }
  const size = months[step] ?? 1;
  const date = new Date(time);
  return Date.UTC(date.getUTCFullYear(), (Math.floor(date.getUTCMonth() / size) + later) * size);
}

/** Without a zone, as the services write the dates of series. */
export const writeDate = (time: number, step: Step) =>
  new Date(time).toISOString().slice(0, step === 'Hourly' ? 19 : 10);

/** The days on which the analysts last published, the newest first: the fifth of each month. */
export const listVintages = () =>
  Array.from({ length: 6 }, (_, age) =>
    writeDate(startOf('Monthly', Date.now() - 4 * DAY, -age) + 4 * DAY, 'Daily'),
  );
