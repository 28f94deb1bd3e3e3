import { dayjs } from './dayjs';

/**
 * Makes a value for today, and another one tomorrow, since an app can stay open for weeks. All calls
 * of a day get the same one.
 */
export function onceADay<Value>(make: (now: dayjs.Dayjs) => Value): () => Value {
  let made: { day: string; value: Value } | undefined;
  return () => {
    const now = dayjs();
    const day = now.format('YYYY-MM-DD');
    if (made?.day !== day) made = { day, value: make(now) };
    return made.value;
  };
}
