import { runInZone } from '@/testing/runInZone';
import { dayjs } from '@/utils/dayjs';

import { formatHeardsFiltersToAPIPayload } from './heardsPayload';
import { getKeyPageQuery } from './keyPages';
import { formatMOCFilterToAPIPayload } from './mocPayload';
import { formatCustomRange, getDate, getDayRange, toCustomPeriod } from './periodValues';
import {
  formatSheardsToAPIPayload,
  getMatchedRegions,
  transformStructuredheardsWidgetData,
} from './structuredHeardsPayload';

const march = [dayjs('2025-03-01T14:00').format(), dayjs('2025-03-05T23:59:59').format()] as const;

test.each([
  [[], '', '() AND ()'],
  [['ab', '12-34'], '“crude oil”', '(pageNumber IN ("12")) AND ("crude oil")'],
  [
    ['ABC0123', 'xyz', '77'],
    'crude',
    '((serviceLine IN ("abc") NEAR/1 pageNumber IN ("0123")) OR (serviceLine IN ("xyz")) OR pageNumber IN ("77")) AND (crude)',
  ],
])('key pages %j with the keyword "%s" give their query', (keyPages, keyword, query) => {
  expect(getKeyPageQuery(keyPages, keyword)).toBe(query);
});

test.each([
  [5.5, '2025-02-28T18:30:00.000Z', '2025-03-05T18:29:59.000Z'],
  [0, '2025-03-01T00:00:00.000Z', '2025-03-05T23:59:59.000Z'],
  [-8, '2025-03-01T08:00:00.000Z', '2025-03-06T07:59:59.000Z'],
])('a saved range keeps its days at the offset %d', (utcOffset, from, to) => {
  const saved = getDayRange(march, { utcOffset });
  expect(saved).toEqual([from, to]);
  expect(getDayRange(saved, { utcOffset })).toEqual(saved);
  const filter = [{ key: 'Period', values: [toCustomPeriod(march)] }] as const;
  expect(formatSheardsToAPIPayload(filter, {}, { utcOffset })).toMatchObject({
    customStartDate: from,
    customEndDate: to,
  });
  expect(formatCustomRange(saved, { utcOffset, culture: 'en-GB' })).toBe('01/03/2025 - 05/03/2025');
});

test.each(['Pacific/Honolulu', 'Europe/London', 'Asia/Tokyo', 'Pacific/Auckland'])(
  'on a device in %s a period has the days that were picked elsewhere, and begins by those of the user',
  (TZ) => {
    const program = `
    const now = Date.UTC(2026, 11, 31, 23, 30);
    globalThis.Date = class extends Date {
      constructor(...fields) { super(...(fields.length ? fields : [now])); }
      static now() { return now; }
    };
    const { formatCustomRange, getDayRange } = require('./src/features/workspace/filters/periodValues');
    const { getDefaultTimePeriod } = require('./src/features/workspace/periods');
    const london = { timeZone: 'Europe/London', culture: 'en-GB' };
    // The last day of a year, picked in London, and one on which the clocks change, picked in Auckland.
    const lastDay = ['2026-12-31T14:00:00+00:00', '2026-12-31T00:00:00+00:00'];
    const changeDay = ['2026-03-29T00:00:00+13:00', 'Sun Mar 29 2026 23:59:59 GMT+1300'];
    const saved = getDayRange(lastDay, { timeZone: 'Pacific/Apia' });
    return [
      getDayRange(lastDay, london),
      getDayRange(changeDay, london),
      formatCustomRange(lastDay, london),
      formatCustomRange(saved, { ...london, timeZone: 'Pacific/Apia' }),
      ...['Europe/London', 'Asia/Tokyo'].map((timeZone) =>
        getDefaultTimePeriod({ timeZone })[0].value.slice(0, 10)),
    ];`;
    expect(runInZone(TZ, program)).toEqual([
      ['2026-12-31T00:00:00.000Z', '2026-12-31T23:59:59.000Z'],
      ['2026-03-29T00:00:00.000Z', '2026-03-29T22:59:59.000Z'],
      '31/12/2026 - 31/12/2026',
      '31/12/2026 - 31/12/2026',
      '2026-12-24',
      '2026-12-25',
    ]);
  },
);

test('of several period entries the first one counts', () => {
  const period = [{ label: 'Last 4 Hours', value: '2025-03-05T06:00:00Z' }, toCustomPeriod(march)];
  expect(getDate(period, {})[0]).toBe('2025-03-05T06:00:00Z');
});

test.each([
  ['a bare pair of dates', march, 'Custom Date', 5],
  ['no period', [], 'One Day', 4],
  ['a preset', [{ label: 'Last 12 Hours', value: march[0] }], 'Last 12 Hours', 3],
] as const)('both kinds of heards save %s with label and number', (_, period, label, value) => {
  const heards = formatHeardsFiltersToAPIPayload({ facets: {}, filters: { period } }, {});
  const structured = formatSheardsToAPIPayload([{ key: 'Period', values: period }], {}, {});
  for (const saved of [heards, structured]) {
    expect(saved.filters.periodFilterValue).toMatchObject([{ label, value }]);
    expect(Boolean(saved.customEndDate)).toBe(value === 5);
  }
});

test('heards save their facets under the names of the stored format', () => {
  const facets = { Commodity: ['Gas'], Geography: [], 'Key Sector': ['LNG'] };
  const filters = { serviceLinePageNumber: ['x', 'y'], keyword: 'bid' };
  expect(formatHeardsFiltersToAPIPayload({ facets, filters }, {}).filters).toMatchObject({
    commodityFilterValue: [{ label: 'Gas', value: 'Gas' }],
    regionFilterValue: [],
    keySector: [{ label: 'LNG', value: 'LNG' }],
    serviceLineFilterValue: 'x,y',
    searchTextFilterValue: 'bid',
  });
});

test('a filter of structured heards comes back as it was saved', () => {
  const period = { ...toCustomPeriod(['2025-03-01T00:00:00.000Z', '2025-03-05T23:59:59.000Z']) };
  const entries = [
    { key: 'Market', values: ['Crude & Fuel'] },
    { key: 'Commodity', values: ['Crude'] },
    { key: 'Period', values: [period] },
    { key: 'Page Number', values: ['0123'] },
    { key: 'Service Line', values: [] },
    { key: 'Geography', values: ['Korea, South'] },
    { key: 'Keyword', values: ['bid'] },
  ] as const;
  const saved = formatSheardsToAPIPayload(entries, { widgetId: 'tab' }, {});
  expect(transformStructuredheardsWidgetData(saved)).toMatchObject(entries);

  const older = { widgetId: 'tab', filters: { marketFilterValue: ['LNG'], regionFilterValue: 7 } };
  expect(transformStructuredheardsWidgetData(older)?.[0].values).toEqual(['LNG']);
  expect(transformStructuredheardsWidgetData({ ...older, filters: {} })).toBeUndefined();
});

test('regions are widened to their geographies, and all of them to the whole world', () => {
  expect(getMatchedRegions(['Europe', 'Americas']).join()).toBe(
    'Europe,Mediterranean Sea,Transatlantic,West of Suez,Americas,Transpacific',
  );
  expect(getMatchedRegions([])).toEqual(expect.arrayContaining(['East of Suez', 'Global']));
});

test('the day of a market is saved as midnight UTC', () => {
  const saved = formatMOCFilterToAPIPayload({ marketMOC: 'M', datePicker: '03/05/2025' });
  expect(saved.selectedDate).toBe('2025-03-05T00:00:00Z');
});
