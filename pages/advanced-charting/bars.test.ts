import { DAY, getFirstSpan } from './bars';

test.each([
  { count: 0, step: 1, days: 365 },
  { count: 900, step: 1, days: 365 },
  { count: 20, step: 365, days: 19 * 365 },
  { count: 60, step: 365, days: 23 * 365 },
])('$count values, $step days apart, open with $days days in view', ({ count, step, days }) => {
  const bars = Array.from({ length: count }, (_, place) => ({ time: place * step * DAY }));
  expect(getFirstSpan(bars)).toBe(days * DAY);
});
