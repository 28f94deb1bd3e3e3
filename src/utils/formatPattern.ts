import { AppConstants } from '@/constants/appConstants';
import { getOwn } from '@/utils/getOwn';

import { MINUTE } from './durations';
import { type DateInput, getDeviceClock, getDeviceOffset, readDate } from './readDate';

/**
 * A moment as the clocks of one zone show it: the time shifted so that its UTC fields are theirs.
 */
type WallClock = { fields: Date; offset: number };
type Writer = (clock: WallClock) => string | number;

const two = (value: number) => (value < 10 ? `0${value}` : String(value));

function writeOffset(offset: number, separator: string) {
  const minutes = Math.abs(offset);
  return `${offset < 0 ? '-' : '+'}${two(Math.trunc(minutes / 60))}${separator}${two(minutes % 60)}`;
}

const writers: Record<string, Writer> = {
  YYYY: ({ fields }) => fields.getUTCFullYear(),
  YY: ({ fields }) => two(fields.getUTCFullYear() % 100),
  MMM: ({ fields }) => AppConstants.MONTH_NAMES[fields.getUTCMonth()] ?? '',
  MM: ({ fields }) => two(fields.getUTCMonth() + 1),
  M: ({ fields }) => fields.getUTCMonth() + 1,
  DD: ({ fields }) => two(fields.getUTCDate()),
  D: ({ fields }) => fields.getUTCDate(),
  HH: ({ fields }) => two(fields.getUTCHours()),
  H: ({ fields }) => fields.getUTCHours(),
  h: ({ fields }) => fields.getUTCHours() % 12 || 12,
  mm: ({ fields }) => two(fields.getUTCMinutes()),
  ss: ({ fields }) => two(fields.getUTCSeconds()),
  A: ({ fields }) => (fields.getUTCHours() < 12 ? 'AM' : 'PM'),
  ZZ: ({ offset }) => writeOffset(offset, ''),
  Z: ({ offset }) => writeOffset(offset, ':'),
};

const TOKENS = /(YYYY|YY|MMM|MM|M|DD|D|HH|H|h|mm|ss|A|ZZ|Z)/;

const compiled = new Map<string, Writer[]>();

function compile(pattern: string): Writer[] {
  const known = compiled.get(pattern);
  if (known) return known;
  const parts = pattern.split(TOKENS).map((part) => getOwn(writers, part) ?? (() => part));
  compiled.set(pattern, parts);
  return parts;
}

/**
 * Writes a moment as the clocks at an offset, in minutes east of UTC, show it. Lists write
 * thousands of dates at once, and the date library takes several times as long.
 */
export function formatPattern(time: number, pattern: string, offset: number): string {
  const clock = { fields: new Date(time + offset * MINUTE), offset };
  let text = '';
  for (const write of compile(pattern)) text += write(clock);
  return text;
}

/** Writes a date as the device's clocks show it; an empty text for what is no date. */
export function formatOnDevice(date: DateInput, pattern: string): string {
  const clock = getDeviceClock(date);
  if (Number.isNaN(clock)) return '';
  const offset = getDeviceOffset(readDate(date));
  return formatPattern(clock - offset * MINUTE, pattern, offset);
}
