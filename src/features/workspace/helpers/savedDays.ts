import { dayjs } from '@/utils/dayjs';
import { readDate } from '@/utils/readDate';

const NOON = 'T12:00:00.000Z';

/**
 * The form in which a widget saves a day of the device. Clients read it on the clock of their own
 * device, where noon in UTC is on the same day nearly everywhere.
 */
export const toSavedDay = (date: string) => `${dayjs(readDate(date)).format('YYYY-MM-DD')}${NOON}`;

/** The saved day on this device. Others save the time of the choice instead. */
export const readSavedDay = (saved: string) =>
  dayjs(readDate(saved.endsWith(NOON) ? saved.slice(0, -NOON.length) : saved));
