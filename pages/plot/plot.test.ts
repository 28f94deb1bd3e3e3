import { CustomHighChartProperties } from '@/utils/highchartProperties';

import { shorten } from './config';
import { formatDate, getDateTicks } from './dates';
import { getOrderText } from './orderText';
import { getPointRadius } from './style';
import { formatClock, getShift, getTimeTicks, placePlotLines } from './times';

test.each([
  [{ OrderState: 'consummated', CounterPartyMnemonic: 'ICE' }, 'ABC  Bid hit by Market $72.5'],
  [
    {
      OrderState: 'consummated',
      CounterPartyMnemonic: 'XYZ',
      OrderType: 'Offer',
      OrderDerived: true,
    },
    'ABC Implied Offer lifted by XYZ $72.5',
  ],
  [{ OrderState: 'active' }, 'ABC  Bid $72.5'],
  [{ OrderState: 'fake' }, undefined],
  [{ OrderState: 'withdrawn' }, undefined],
])('the tooltip of %j is %j', (order, text) => {
  const point = { x: 0, y: 72.5, MarketMakerMnemonic: 'ABC', OrderType: 'Bid', ...order };
  expect(getOrderText(point)).toBe(text);
});

test("the window stands on the chosen day, and times are those of the user's clock", () => {
  const plot = CustomHighChartProperties({
    type: 'MOC',
    isDarkTheme: false,
    chartProps: {
      userOffset: 5.5,
      selectedDate: '05/02/2024',
      marketData: { StartTime: '16:00:00', EndTime: '16:30:00' },
    },
  });
  const [start = 0, end = 0] = placePlotLines(plot).map(({ time }) => time);
  expect(start).toBe(Date.UTC(2024, 4, 2, 16));
  expect(formatClock(end, getShift(plot))).toBe('22:00:00');
  const ticks = getTimeTicks(start, end, getShift(plot), 2);
  expect(ticks.map(({ label }) => label)).toEqual(['21:30', '21:45', '22:00']);
});

test('only a value that no line leads to has a dot', () => {
  expect(getPointRadius([7, null, 0, null, 7, 7, null, 7])).toEqual([2, 0, 2, 0, 0, 0, 0, 2]);
  expect(getPointRadius([7, 7, null])).toBe(0);
});

test.each([
  ['2019-06-01', '2024-06-01', ['2020', '2022', '2024']],
  ['2023-12-15', '2024-09-01', ["Jan '24", "Apr '24", "Jul '24"]],
  ['2024-02-27T12:00Z', '2024-03-01T06:00Z', ['28 Feb', '29 Feb', '01 Mar']],
  ['2024-03-04T10:00Z', '2024-03-05T13:00Z', ['12:00', '05 Mar', '12:00']],
])('the dates from %s to %s are marked %j', (from, to, labels) => {
  const ticks = getDateTicks(Date.parse(from), Date.parse(to), 4);
  expect(ticks.map(({ label }) => label)).toEqual(labels);
});

test('a date shows the time only if it has one, and midnight among hours', () => {
  expect(formatDate(Date.UTC(2024, 2, 5))).toBe('05 Mar 2024');
  expect(formatDate(Date.UTC(2024, 2, 5), true)).toBe('05 Mar 2024 00:00');
  expect(formatDate(Date.UTC(2024, 2, 5, 13))).toBe('05 Mar 2024 13:00');
});

test('a label names its flow if the one before it in view does not', () => {
  const inView = ['Imports: Asia', 'Imports: Europe', 'Net Imports', 'Net Imports: Asia', 'Brazil'];
  expect(inView.map((name, place) => shorten(name, inView[place - 1]))).toEqual([
    'Imports: Asia',
    'Europe',
    'Net Imports',
    'Asia',
    'Brazil',
  ]);
});
