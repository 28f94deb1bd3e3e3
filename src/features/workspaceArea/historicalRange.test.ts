import { findRangeError } from './historicalRange';

const TOO_LONG = 'Maximum date range of 14 consecutive days are allowed';

test.each([
  ['2025-02-01T09:00:00Z', '2025-02-01T09:00:00Z', undefined],
  ['2025-02-01T09:00:00Z', '2025-02-16T08:00:00Z', undefined],
  ['2025-02-01T09:00:00Z', '2025-02-16T09:00:00Z', TOO_LONG],
  ['2025-02-02T09:00:00Z', '2025-02-01T09:00:00Z', 'Left value must be less than right'],
  ['2025-02-20T09:00:00Z', '2025-02-01T09:00:00Z', TOO_LONG],
])('from %s to %s: %s', (startDate, endDate, error) => {
  expect(findRangeError({ startDate, endDate })).toBe(error);
});
