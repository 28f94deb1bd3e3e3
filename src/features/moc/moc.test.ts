import { offsetInMinutes } from '@/utils/zoneOffsets';

import { formatMarketActivityResponse, toActivityRow } from './activity';
import { getMarketDay } from './days';
import {
  countCargoes,
  describeDays,
  getLineStyle,
  getLinesWithTableData,
  getMarkersIds,
  getPairDetails,
  getTextPosition,
} from './positions';
import { colorSeries, getStripSeries } from './series';
import type { MOCOrder, MOCStrip } from './types';

const order = (
  minute: number,
  state: string,
  price: number,
  more?: Partial<MOCOrder>,
): MOCOrder => ({
  UpdateTime: `2024-05-02T16:${minute}:00`,
  OrderState: state,
  Price: price,
  MarketMakerMnemonic: 'ALPH',
  OrderType: 'Bid',
  OrderDerived: 'F',
  ...more,
});
const toStrip = (...makers: MOCOrder[][]): MOCStrip => ({
  Strip: 'June',
  MarketMakers: makers.map((Data) => ({ Data })),
});
const implied = { OrderDerived: 'T' };

// prettier-ignore
test.each<[string, MOCOrder[], string[]]>([
  ['steps, and breaks after a trade',
    [order(23, 'active', 12), order(20, 'active', 10), order(21, 'active', 11), order(22, 'consummated', 11)],
    ['20:00.000 10', '20:59.999 10', '21:00.000 11', '22:00.000 11 circle', '22:00.000 11', '22:00.001 null', '23:00.000 12']],
  ['ends where it is withdrawn for good',
    [order(20, 'withdrawn', 10), order(21, 'inactive', 10)], ['20:00.000 10 cross']],
  ['goes on when it comes back',
    [order(20, 'withdrawn', 10), order(21, 'active', 10)], ['20:00.000 10', '21:00.000 10']],
  ['is never withdrawn when it is implied',
    [order(20, 'withdrawn', 10, implied), order(21, 'inactive', 10, implied)], ['20:00.000 10', '21:00.000 10']],
  ['goes on to a trade of another order',
    [order(20, 'active', 10), order(21, 'withdrawn', 10), order(22, 'consummated', 10)],
    ['20:00.000 10', '21:00.000 10', '22:00.000 10 circle']],
  ['breaks before an order of the same moment as the trade',
    [order(20, 'consummated', 10), order(20, 'active', 10), order(21, 'active', 10)],
    ['20:00.000 10 circle', '20:00.000 null', '20:00.000 10', '21:00.000 10']],
  ['has steps from a price of 0, too',
    [order(20, 'active', 0), order(21, 'active', 1)],
    ['20:00.000 0', '20:59.999 0', '21:00.000 1']],
])('a line %s', (_name, orders, points) => {
  const written = getStripSeries(toStrip(orders))[0]?.data.map(({ x, y, marker }) =>
    `${new Date(x).toISOString().slice(14, 23)} ${y} ${marker?.symbol ?? ''}`.trim());
  expect(written).toEqual(points);
});

test('the lines of one maker share a colour and an entry in the legend', () => {
  const beta = { MarketMakerMnemonic: 'BETA' };
  const strip = toStrip(
    [
      order(20, 'active', 2, { ...beta, OrderType: 'Offer' }),
      order(20, 'active', 1, { ...beta, ...implied }),
    ],
    [order(20, 'active', 1)],
  );
  expect(colorSeries(getStripSeries(strip), ['red', 'blue'])).toMatchObject([
    { name: 'ALPH', id: '1', color: 'red' },
    { name: 'BETA', id: '0', color: 'blue', dashStyle: 'ShortDot' },
    { name: 'BETA', linkedTo: '0', color: 'blue', orderType: 'Offer' },
  ]);
});

test('each order shows once, in its last state and the time of the user', () => {
  const update = (OrderId: string, OrderSequence: number, Price: number) => ({
    OrderId,
    OrderSequence,
    Price,
    UpdateTime: '2024-05-02T16:29:59',
    Strip: 'June',
    PriceUnit: 'USD',
    OrderType: 'Bid',
    OrderQuantity: 0,
  });
  const updates = [
    update('7', 2, 1),
    update('7', 10, 101.5),
    update('7', 1, 3),
    update('3', 11, 4),
  ];
  // In May the clocks of Paris are two hours ahead, whatever they are today.
  const preferences = { timeZone: 'Europe/Paris', utcOffset: 1, timeZoneAbbreviation: 'CET' };
  const rows = formatMarketActivityResponse(updates).map((one) => toActivityRow(one, preferences));
  expect(rows).toMatchObject([
    { OrderId: '3' },
    {
      HeaderFormatted: 'June 18:29:59 CEST',
      PriceFormatted: '101.5$',
      MetaRows: [{ title: 'Strip' }],
    },
  ]);
});

test.each([
  ['Europe/London', '2026-12-28T16:10:00Z', 'Asia/Shanghai', '12/28/2026'],
  ['Asia/Singapore', '2026-12-28T16:10:00Z', 'Asia/Shanghai', '12/29/2026'],
  ['Asia/Singapore', '2026-12-28T16:10:00Z', 'Europe/London', '12/28/2026'],
  ['Asia/Singapore', '2026-12-29T08:10:00Z', 'America/Chicago', '12/29/2026'],
  ['America/Chicago', '2026-12-29T01:00:00Z', 'Europe/London', '12/28/2026'],
  ['Europe/London', '2026-06-28T23:10:00Z', 'Europe/London', '06/29/2026'],
  [undefined, '2026-12-29T01:00:00Z', 'Asia/Shanghai', '12/29/2026'],
  [undefined, '2026-12-29T01:00:00Z', 'America/Chicago', '12/28/2026'],
])('the window of %s at %s is for a reader in %s that of %s', (timeZone, now, reader, day) => {
  const time = Date.parse(now);
  jest.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(-offsetInMinutes(reader, time));
  expect(getMarketDay(time, timeZone)).toBe(day);
  jest.restoreAllMocks();
});

test('a trade at 0 has its last price', () => {
  const trade = { OrderId: '1', OrderSequence: 1, UpdateTime: '', Strip: '', PriceUnit: 'USD' };
  const bid = { ...trade, OrderType: 'Bid', Price: 0 };
  const getTitles = (Buyer?: string) =>
    toActivityRow({ ...bid, Buyer }, {}).MetaRows.map(({ title, value }) => `${title} ${value}`);
  expect(getTitles('ALPH')).toEqual(['Last 0', 'Buyer ALPH']);
  expect(getTitles()).toEqual([]);
});

const trade = (minute: number, OrderType: string, OrderQuantity: number) =>
  order(minute, 'consummated', minute, {
    OrderType,
    OrderQuantity,
    CounterPartyMnemonic: 'BETA',
  });

test('trades in both directions are set off against each other', () => {
  const strips = [toStrip([trade(20, 'Offer', 100), trade(21, 'Bid', 200), trade(22, 'Bid', 100)])];
  expect(getMarkersIds(strips, 0)).toEqual(['BETA', 'ALPH']);
  const lines = getLinesWithTableData({ culture: 'en-US' }, strips, 0);
  expect(lines).toHaveLength(2);
  expect(getPairDetails(lines, 'OTHER')).toMatchObject([
    {
      buyer: 'BETA',
      seller: 'ALPH',
      quantity: 200,
      table: [
        { price: 22, buyer: 'ALPH', dateDisplay: '5/2/2024' },
        { price: 21, buyer: 'ALPH' },
        { price: 20, buyer: 'BETA' },
      ],
    },
  ]);
  expect([200, 500, 1200].map((quantity) => countCargoes(quantity, 500))).toEqual([
    { cargoes: 0, proximity: 300 },
    { cargoes: 1, proximity: 500 },
    { cargoes: 2, proximity: 300 },
  ]);
});

test('two who have bought the same from each other are one pair, too', () => {
  const strips = [toStrip([trade(20, 'Offer', 100), trade(21, 'Bid', 100)])];
  const lines = getLinesWithTableData({ culture: 'en-US' }, strips, 0);
  expect(getPairDetails(lines, 'OTHER')).toMatchObject([{ buyer: 'ALPH', quantity: 0 }]);
});

test.each([
  ['X', 249, true, false],
  ['X', 250, true, true],
  ['X', 500, false, false],
  ['X', 750, false, false],
  ['X', 751, false, true],
  ['EU BFOE', 500, true, true],
])('in %s a line of %d is dotted: %s, bold: %s', (market, quantity, isDotted, isBold) => {
  expect(getLineStyle({ market, quantity }).lineStyle).toEqual({ isDotted, isBold });
});

test('names stand outside the circle', () => {
  expect([0, 90, 180, 270].map((angle) => Object.values(getTextPosition(angle)).join())).toEqual([
    '10,5,start',
    '0,25,middle',
    '-10,5,end',
    '0,-15,middle',
  ]);
});

test.each([
  ['of one day', ['05-02'], '5/2/2024'],
  ['of several days', ['05-02', '04-29', '04-30'], '4/29/2024 – 5/2/2024'],
  ['without trades', [], '5/2/2024'],
])('positions %s stand under their days', (_name, days, text) => {
  const orders = days.map((day) =>
    order(20, 'consummated', 10, { UpdateTime: `2024-${day}T16:20:00` }),
  );
  expect(describeDays([toStrip(orders)], '05/02/2024', { culture: 'en-US', utcOffset: 0 })).toBe(
    text,
  );
});
