import { execFileSync } from 'node:child_process';
import { join } from 'node:path';

import {
  getDefaultToAndFromDates,
  getFromDateToDate,
  getFromDateToDateEmptyFormat,
  getFromDateToDateWithoutOffset,
  getUTCEndDateTime,
  getUTCStartDateTime,
} from './dateRanges';

const pair = ['2024-03-01', '2024-03-05'] as const;
const west = { utcOffset: -5 };
const east = { utcOffset: 5.5 };

afterEach(() => jest.useRealTimers());

test('the days of a pair in the form that each service takes', () => {
  expect(getFromDateToDate(pair, west)).toEqual([
    '2024-03-01T05:00:00.000Z',
    '2024-03-06T04:59:59.999Z',
  ]);
  expect(getFromDateToDateWithoutOffset(pair, west)).toEqual([
    '2024-03-01T00:00:00Z',
    '2024-03-05T23:59:59Z',
  ]);
  expect(getFromDateToDateEmptyFormat(pair)).toEqual([
    '2024-03-01T00:00:00.000Z',
    '2024-03-05T23:59:59.999Z',
  ]);
  expect(getDefaultToAndFromDates(pair, west)).toEqual([
    '2024-03-01T05:00:00.000Z',
    '2024-03-06T04:59:59.000Z',
  ]);
  expect(getDefaultToAndFromDates(pair, east)).toEqual([
    '2024-02-29T18:30:00.000Z',
    '2024-03-05T18:29:59.000Z',
  ]);
});

test('without two dates the last five years, on the clock of the user', () => {
  jest.useFakeTimers({ now: new Date('2024-03-01T02:00:00Z') });
  const lastDay = ['2019-02-28T00:00:00Z', '2024-02-29T23:59:59Z'];

  expect(getFromDateToDate(['', ''], west)).toEqual(lastDay);
  expect(getFromDateToDateWithoutOffset(['2024-01-01', ''], west)).toEqual(lastDay);
  expect(getFromDateToDateEmptyFormat(['2024-01-01', ''])).toEqual(['', '']);
  expect(getDefaultToAndFromDates(['2024-01-01', 'soon'], { utcOffset: 0 })).toEqual([
    '2019-03-01T00:00:00.000Z',
    '2024-03-01T23:59:59.000Z',
  ]);
});

test('a missing date sets no limit', () => {
  expect(getUTCStartDateTime(null, west)).toBe('NA');
  expect(getUTCEndDateTime(null, west)).toBe('NA');
});

// The zone of a running program is fixed, so each of these starts one of its own.
test.each(['UTC', 'Asia/Kolkata', 'America/New_York'])('the device in %s changes nothing', (TZ) => {
  const program = `
    const { convertDateFormat, formatDateByCulture } = require('./src/utils/dates');
    const { getDefaultToAndFromDates, getFromDateToDate } = require('./src/utils/dateRanges');
    const user = { culture: 'en-US', utcOffset: -5, timeZoneAbbreviation: 'ET' };
    const pair = ['2024-03-01', '2024-03-05'];
    console.log(JSON.stringify([
      new Date(0).getTimezoneOffset() === 0,
      formatDateByCulture('2024-03-05T19:05:09Z', user, { useTimezone: true, useUtsOffset: true }),
      convertDateFormat('2024-03-05T19:05:09Z', 'HH:mm', user),
      ...getFromDateToDate(pair, user),
      ...getDefaultToAndFromDates(pair, user),
      getDefaultToAndFromDates(['2024-03-01', Date.UTC(2024, 2, 5, 2)], { utcOffset: 0 })[1],
    ]));`;
  const output = execFileSync(process.execPath, ['--import', 'tsx', '--eval', program], {
    cwd: join(__dirname, '../..'),
    env: { ...process.env, TZ },
    encoding: 'utf8',
  });

  expect(JSON.parse(output)).toEqual([
    TZ === 'UTC',
    '3/5/2024 2:05:09 PM ET',
    '14:05 ET',
    '2024-03-01T05:00:00.000Z',
    '2024-03-06T04:59:59.999Z',
    '2024-03-01T05:00:00.000Z',
    '2024-03-06T04:59:59.000Z',
    '2024-03-05T23:59:59.000Z',
  ]);
});
