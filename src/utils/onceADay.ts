import { getUserNow } from './dateRanges';
import type { DatePreferences } from './dates';
import type { dayjs } from './dayjs';

/**
 * Makes a value for the user's day, and another one tomorrow, since an app can stay open for weeks.
 * All calls of a day get the same one.
 */
export function onceADay<Value>(
  make: (now: dayjs.Dayjs) => Value,
): (preferences: DatePreferences) => Value {
  let made: { day: string; value: Value } | undefined;
  return (preferences) => {
    const now = getUserNow(preferences);
    const day = now.format('YYYY-MM-DD');
    if (made?.day !== day) made = { day, value: make(now) };
    return made.value;
  };
}
