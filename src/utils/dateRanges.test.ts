import { runInZone } from '@/testing/runInZone';

import {
  getDefaultToAndFromDates,
  getDistanceToStart,
  getFromDateToDate,
  getFromDateToDateEmptyFormat,
} from './dateRanges';

const pair = ['2024-03-01', '2024-03-05'] as const;
const west = { utcOffset: -5 };
const east = { utcOffset: 5.5 };

afterEach(() => jest.useRealTimers());

test('the days of a pair are those of the user', () => {
  const days = ['2024-03-01T05:00:00.000Z', '2024-03-06T04:59:59.999Z'];
  expect(getFromDateToDate(pair, west)).toEqual(days);
  expect(getFromDateToDateEmptyFormat(pair, west)).toEqual(days);
  expect(getDefaultToAndFromDates(pair, west)).toEqual([
    '2024-03-01T05:00:00.000Z',
    '2024-03-06T04:59:59.000Z',
  ]);
  expect(getDefaultToAndFromDates(pair, east)).toEqual([
    '2024-02-29T18:30:00.000Z',
    '2024-03-05T18:29:59.000Z',
  ]);
});

test.each([
  // The clocks go forward on the tenth, and in Santiago at midnight.
  ['America/New_York', '2024-03-10', '2024-03-10T05:00:00.000Z', '2024-03-11T03:59:59.999Z'],
  ['America/Santiago', '2024-09-08', '2024-09-08T04:00:00.000Z', '2024-09-09T02:59:59.999Z'],
  ['Asia/Kolkata', '2024-03-10', '2024-03-09T18:30:00.000Z', '2024-03-10T18:29:59.999Z'],
  ['Pacific/Auckland', '2024-07-01', '2024-06-30T12:00:00.000Z', '2024-07-01T11:59:59.999Z'],
  ['Pacific/Auckland', '2024-12-01', '2024-11-30T11:00:00.000Z', '2024-12-01T10:59:59.999Z'],
])('a day in %s: %s', (timeZone, day, start, end) => {
  expect(getFromDateToDate([day, day], { timeZone })).toEqual([start, end]);
});

test("without two dates the last five years, up to the end of the user's day", () => {
  jest.useFakeTimers({ now: new Date('2024-03-01T02:00:00Z') });

  expect(getFromDateToDate(['2024-01-01', ''], west)).toEqual([
    '2019-02-28T05:00:00.000Z',
    '2024-03-01T04:59:59.999Z',
  ]);
  expect(getFromDateToDateEmptyFormat(['2024-01-01', ''], west)).toEqual(['', '']);
  expect(getDefaultToAndFromDates(['2024-01-01', 'soon'], { utcOffset: 0 })).toEqual([
    '2019-03-01T00:00:00.000Z',
    '2024-03-01T23:59:59.000Z',
  ]);
});

test('an end that was only proposed goes on with the days, at the offset of the user', () => {
  jest.useFakeTimers({ now: new Date('2024-03-07T02:00:00Z') });
  const getEnd = (to: string) => getFromDateToDate(['2024-03-01', to], west)[1];
  expect(getEnd('Tue Mar 05 2024 23:59:59 GMT-0500')).toBe('2024-03-07T04:59:59.999Z');
  expect(getEnd('2024-03-05T00:00:00-05:00')).toBe('2024-03-06T04:59:59.999Z');
});

test.each([
  ['2026-12-30T22:00:00Z', 'Europe/London', 'in 5 hours'],
  ['2026-12-31T09:00:00Z', 'Europe/London', 'in a day'],
  ['2027-01-01T09:00:00Z', 'Europe/London', 'in 2 days'],
  ['2026-12-31T02:00:00Z', 'Pacific/Honolulu', 'in 9 hours'],
  ['2027-01-01T06:00:00Z', 'Pacific/Honolulu', 'in a day'],
  ['2026-12-31T12:00:00Z', 'Pacific/Auckland', 'in a day'],
  ['2026-12-30T16:00:00Z', 'Europe/London', 'an hour ago'],
])('at 17:00 UTC, what begins at %s is for a user in %s "%s"', (start, timeZone, expected) => {
  const moment = Date.parse('2026-12-30T17:00:00Z');
  expect(getDistanceToStart(Date.parse(start), { timeZone }, moment)).toBe(expected);
});

test.each(['UTC', 'Pacific/Auckland', 'America/New_York'])(
  'the device in %s changes nothing',
  (TZ) => {
    const program = `
    const { formatDateByCulture } = require('./src/utils/dates');
    const { getDefaultToAndFromDates, getFromDateToDate, getUserDay } = require('./src/utils/dateRanges');
    const { formatReportName } = require('./src/records/reports/reportHelpers');
    const user = { culture: 'en-US', utcOffset: -5, timeZoneAbbreviation: 'ET' };
    const pair = ['2024-03-01', '2024-03-05'];
    // Picked in London and in Mumbai.
    const picked = ['2024-03-01T17:00:00+00:00', 'Tue Mar 05 2024 23:30:00 GMT+0530 (India Standard Time)'];
    return [
      new Date(0).getTimezoneOffset() === 0,
      formatDateByCulture('2024-03-05T19:05:09Z', user, { useTimezone: true, useUtsOffset: true }),
      // An hour that the clocks of New York left out.
      formatDateByCulture('2024-03-10T02:00:00', user),
      formatReportName({ ReportName: 'Oil', CoverDate: '2024-03-05T12:00:00Z' }),
      ...getFromDateToDate(pair, user),
      ...getFromDateToDate(picked, user),
      ...getDefaultToAndFromDates(picked, { utcOffset: 8 }),
      getDefaultToAndFromDates(['2024-03-01', Date.UTC(2024, 2, 5, 2)], { utcOffset: 0 })[1],
      new Date(getUserDay(Date.UTC(2024, 2, 5, 2), user)).toDateString(),
    ];`;
    expect(runInZone(TZ, program)).toEqual([
      TZ === 'UTC',
      '3/5/2024 2:05:09 PM ET',
      '3/10/2024 2:00:00 AM',
      'Oil_05-03-2024.pdf',
      '2024-03-01T05:00:00.000Z',
      '2024-03-06T04:59:59.999Z',
      '2024-03-01T05:00:00.000Z',
      '2024-03-06T04:59:59.999Z',
      '2024-02-29T16:00:00.000Z',
      '2024-03-05T15:59:59.000Z',
      '2024-03-05T23:59:59.000Z',
      'Mon Mar 04 2024',
    ]);
  },
);
