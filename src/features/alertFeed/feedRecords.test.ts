import { getSections } from '@/features/alerts/feed/sections';
import type { AlertFeedItem } from '@/features/alerts/feed/types';
import { symbolYIndicator } from '@/features/prices/yIndicator';
import { dayjs } from '@/utils/dayjs';

import { describeOutage, toArticle, toPriceSymbol } from './feedRecords';

const entry = (createdTimestamp: string, sources = [{}]): AlertFeedItem<'NEWS'> => ({
  id: createdTimestamp,
  dataType: 'NEWS',
  createdTimestamp,
  sources,
  notification: { id: 'n', lead: '&lt;p&gt;1 &amp;lt; 2&lt;/p&gt;' },
});

test.each([
  ['2026-12-28T08:45:10.000Z', false],
  ['2026-12-27T09:10:00.000Z', false],
  ['2026-12-27T08:45:10.000Z', true],
])('at nine, a price of which an alert told at %s is old: %s', (updatedTimestamp, isOld) => {
  const notification = { symbol: 'PCX001', value: '77.90' };
  const item = { ...entry(''), dataType: 'PRICING', updatedTimestamp, notification } as const;
  const now = Date.parse('2026-12-28T09:00:00Z');
  expect(symbolYIndicator.isShowYIndicatorForSymbol(toPriceSymbol(item), now)).toBe(isOld);
});

test('a lead is decoded once', () => {
  expect(toArticle(entry('')).LeadText).toBe('<p>1 &lt; 2</p>');
});

test('entries stand under their days, and a day without alerts is left out', () => {
  const midnight = dayjs().startOf('day');
  const items = [
    entry(midnight.add(1, 'minute').toISOString()),
    entry(midnight.subtract(1, 'minute').toISOString()),
    entry('2025-01-31T12:00:00'),
    entry('soon'),
    entry('2025-01-30T12:00:00', []),
  ];
  const read = (now: number) =>
    getSections(items, 'en-US', now).map(({ title, data }) => [title, data.length]);
  expect(read(midnight.valueOf())).toEqual([
    ['Today', 1],
    ['Yesterday', 1],
    ['1/31/2025', 2],
  ]);
  const titles = read(midnight.add(1, 'day').valueOf()).map(([title]) => title);
  expect(titles.slice(0, 2)).toEqual(['Yesterday', midnight.subtract(1, 'day').format('M/D/YYYY')]);
});

test('an outage is told by direction and amount', () => {
  const unit = { processUnitName: 'CDU', capacity: -150, planningStatus: 'Planned' };
  const texts = describeOutage({
    refineryId: '1',
    outageData: [{ ...unit, alertName: 'Outage' }, unit],
    yieldChanges: [{ productLongName: 'Jet' }],
    runsChanges: [{ productLongName: 'Crude', runs: 20 }],
  });
  expect(texts).toEqual({
    capacity: 'CDU down 150 (Planned Outage), CDU down 150',
    production: 'Jet up',
    runs: 'Crude up by 20',
  });
});
