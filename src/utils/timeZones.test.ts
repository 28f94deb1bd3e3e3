import {
  formatTimeZoneForTimeZoneIANA,
  getOffsetForTimeZoneIANA,
  getTimeZoneAbbr,
} from './timeZones';
import { getZoneName } from './zoneOffsets';

beforeEach(() => jest.useFakeTimers({ now: new Date('2024-01-15T12:00:00Z') }));
afterEach(() => jest.useRealTimers());

test.each([
  ['Asia/Kolkata', 5.5, '+05:30', 'IT'],
  ['Asia/Katmandu', 5.75, '+05:45', 'NPT'],
  ['America/St_Johns', -3.5, '-03:30', 'NT'],
  ['Etc/GMT', 0, '+00:00', 'UTC'],
  ['Mars/Olympus', 0, '+00:00', 'UTC'],
  ['', 0, '+00:00', 'UTC'],
])('%s: %d, %s, %s', (zone, hours, text, abbreviation) => {
  expect(getOffsetForTimeZoneIANA(zone)).toBe(hours);
  expect(formatTimeZoneForTimeZoneIANA(zone)).toBe(text);
  expect(getTimeZoneAbbr(zone)).toBe(abbreviation);
});

test('the offset follows summer time while the app runs', () => {
  expect(getOffsetForTimeZoneIANA('Europe/London')).toBe(0);
  jest.setSystemTime(new Date('2024-07-15T12:00:00Z'));
  expect(getOffsetForTimeZoneIANA('Europe/London')).toBe(1);
});

test.each([
  ['Europe/Paris', '2024-12-31T23:20:00.500Z', 1],
  ['Asia/Shanghai', '2024-02-28T16:00:00Z', 8],
  ['America/New_York', '2024-03-10T06:59:59Z', -5],
  ['America/New_York', '2024-03-10T07:00:00Z', -4],
])('around midnight and a change of the clocks, %s at %s: %d', (zone, instant, hours) => {
  jest.setSystemTime(new Date(instant));
  expect(getOffsetForTimeZoneIANA(zone)).toBe(hours);
});

test.each([
  ['Europe/London', '2026-03-29T00:59:59Z', 'GMT'],
  ['Europe/London', '2026-03-29T01:00:00Z', 'BST'],
  ['Europe/Paris', '2026-10-25T00:59:59Z', 'CEST'],
  ['Europe/Paris', '2026-10-25T01:00:00Z', 'CET'],
  ['Europe/Kiev', '2026-07-01T12:00:00Z', 'EEST'],
  ['Africa/Cairo', '2026-07-01T12:00:00Z', 'EEST'],
  ['Africa/Cairo', '2026-12-31T12:00:00Z', 'EET'],
  ['Africa/Casablanca', '2026-07-01T12:00:00Z', 'GMT+1'],
  ['Africa/Casablanca', '2026-03-01T12:00:00Z', 'GMT'],
  ['America/New_York', '2026-07-01T12:00:00Z', 'ET'],
  ['America/Bahia', '2026-07-01T12:00:00Z', 'BST'],
])('a time in %s at %s is followed by %s', (timeZone, moment, expected) => {
  const preferences = { timeZone, timeZoneAbbreviation: getTimeZoneAbbr(timeZone) };
  expect(getZoneName(preferences, Date.parse(moment))).toBe(expected);
});
