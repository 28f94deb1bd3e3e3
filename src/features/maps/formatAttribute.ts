import { type DatePreferences, formatDateByCulture } from '@/utils/dates';

const ISO_DATE = /^(\d{4}-\d\d-\d\d)(T.+)?$/;

/** An attribute of an asset as the user reads it. Midnight in UTC stands for the whole day. */
export function formatAttribute(value: string | number | boolean, preferences: DatePreferences) {
  const [, day, time = 'T00:00:00'] = ISO_DATE.exec(String(value)) ?? [];
  if (!day) return String(value);
  return time.startsWith('T00:00:00')
    ? formatDateByCulture(day, preferences, { postfixFormat: '' })
    : formatDateByCulture(String(value), preferences, { useTimezone: true, useUtsOffset: true });
}
