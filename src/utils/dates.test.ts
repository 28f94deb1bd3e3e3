import { translator } from '@/i18n/translator';
import { until } from '@/testing/waits';

import {
  formatDateByCulture,
  getFormatedTimeFromSecond,
  getRelativeTimestamp,
  isDateSameOrBefore,
} from './dates';

const moment = '2024-03-05T19:05:09Z';
const newYork = { culture: 'en-US', utcOffset: -5, timeZoneAbbreviation: 'ET' };
const inUserZone = { useTimezone: true, useUtsOffset: true };

test.each([
  ['en-US', -5, '3/5/2024 2:05:09 PM ET'],
  ['de-DE', -5, '5.3.2024 14:05:09 ET'],
  ['bg-BG', 5.5, '6.03.2024 г. 00:35:09 ET'],
  ['zh-SG', 0, '2024年3月5日 19:05:09 ET'],
  ['ky-KG', 5.75, '2024-06-03 00:50:09 ET'],
  ['xx-XX', -3.5, '03/05/2024 15:35:09 ET'],
])('in %s at offset %d: %s', (culture, utcOffset, expected) => {
  const preferences = { ...newYork, culture, utcOffset };
  expect(formatDateByCulture(moment, preferences, inUserZone)).toBe(expected);
});

test.each([
  ['2024-03-10T06:59:59Z', '3/10/2024 1:59:59 AM ET'],
  ['2024-03-10T07:00:00Z', '3/10/2024 3:00:00 AM ET'],
  ['2024-07-01T12:00:00Z', '7/1/2024 8:00:00 AM ET'],
])('%s on the clocks of New York, whatever they show today: %s', (date, expected) => {
  const preferences = { ...newYork, timeZone: 'America/New_York' };
  expect(formatDateByCulture(date, preferences, inUserZone)).toBe(expected);
});

test.each([
  ['', ''],
  [null, ''],
  ['Mar 05', 'Mar 05'],
  ['05 Mar', '05 Mar'],
  ['Prompt 2024', 'Prompt 2024'],
  // These days do not exist, so the text is shown as it came.
  ['2024-02-31', '2024-02-31'],
  ['2024-13-05 10:00', '2024-13-05 10:00'],
  ['2024-03-05', '3/5/2024'],
  ['03/05/2024', '3/5/2024'],
])('the date %j alone: %j', (date, expected) => {
  expect(formatDateByCulture(date, newYork, { postfixFormat: '' })).toBe(expected);
});

const now = Date.parse('2024-03-06T17:05:08Z');

test('a time is relative for 22 hours', () => {
  expect(getRelativeTimestamp('2024-03-06T14:05:08Z', newYork, now)).toBe('3 hours ago');
  expect(getRelativeTimestamp('2024-03-06T17:05:09Z', newYork, now)).toBe('a few seconds ago');
  expect(getRelativeTimestamp(moment, newYork, now)).toBe('a day ago');
  expect(getRelativeTimestamp(moment, newYork, now + 1000)).toBe('3/5/2024 2:05:09 PM ET');
});

test.each([
  ['es_zh', 'hace 3 horas'],
  ['pt', 'há 3 horas'],
  ['zh', '3 小时前'],
  ['ja', '3 hours ago'],
])('a reader of "%s" is told "%s"', async (language, expected) => {
  await translator.loadTables();
  translator.setLanguage(language);
  expect(getRelativeTimestamp('2024-03-06T14:05:08Z', newYork, now)).toBe(expected);
  translator.setLanguage('en');
});

test('days are compared, and seconds are written as minutes and seconds', () => {
  expect(isDateSameOrBefore('2024-03-05T23:00:00', '2024-03-05')).toBe(true);
  expect(isDateSameOrBefore('2024-03-06', '2024-03-05')).toBe(false);
  expect(isDateSameOrBefore('2024-03-06', 'never')).toBe(false);
  expect([65, 3725].map(getFormatedTimeFromSecond)).toEqual(['1:05', '2:05']);
});

test('a list of 2,000 dates costs no more than a frame or two', async () => {
  const dates = Array.from({ length: 2000 }, (_, index) =>
    new Date(Date.UTC(2024, 0, 1) + index * 7_654_321).toISOString(),
  );
  // CPU time, because other processes would keep it waiting. What this one does for itself counts
  // too, so it may need another try.
  let time = Infinity;
  await until(() => {
    const start = process.cpuUsage();
    for (const date of dates) formatDateByCulture(date, newYork, inUserZone);
    time = process.cpuUsage(start).user / 1000;
    return time < 40;
  });
  expect(time).toBeLessThan(40);
});
