import { DAY, getMonthsStart, getWeekStart } from './bars';
import { withSeries } from './changes';
import { createLegendEntries } from './legendEntries';
import { createRows } from './rows';
import { createSeries, createStudies, getDayAt } from './scene';
import { type ChartState, emptyState, type Resolution } from './state';

const monday = Date.UTC(2026, 11, 28) / 1000;

const toBar = (time: number, close: number) => ({
  time,
  open: close,
  high: close,
  low: close,
  close,
  volume: 0,
});

/** The prices of eight weeks, of which the last is so many days before Monday; each day may add to them. */
const createHistory = (close: number, lag: number, rise = 0, uom = 'BBL') => ({
  symbol: { name: '', description: '', currency: 'USD', uom, decimals: 2 },
  bars: Array.from({ length: 56 }, (_, day) => monday - (55 - day) * DAY)
    .filter((time) => new Date(time * 1000).getUTCDay() % 6 > 0 && time <= monday - lag * DAY)
    .map((time) => toBar(time, close + (rise * (time - monday)) / DAY)),
});

const monthly = {
  ...createHistory(90, 0),
  bars: [3, 2, 1, 0].map((months) => toBar(Date.UTC(2026, 11 - months) / 1000, 90)),
};

/** The time of a bar is the start of its period. */
const getStart = (time: number, resolution: Resolution) => {
  if (resolution === '1W') return getWeekStart(time);
  return resolution === '1M' ? getMonthsStart(time, 1) : time;
};

const read = (
  histories: Record<string, ReturnType<typeof createHistory>>,
  resolution: Resolution = '1D',
) => {
  const state = Object.keys(histories).reduce((all, key) => withSeries(all, { key }), {
    ...emptyState,
    resolution,
  });
  const series = createSeries(state, ({ key }) => histories[key]);
  const study = { id: 'a', name: '3.2.1 crack spreads' as const, inputs: [], hue: 9 };
  const scene = { series, studies: createStudies([study], series, undefined) };
  const presses = { getDay: () => monday, onSeries: jest.fn(), onStudy: jest.fn() };
  const entry = createLegendEntries(scene, [], presses).at(-1);
  const key = 'CRUDE|3.2.1 Crack Spreads (CRUDE GASOLINE DIESEL) : value';
  const rows = createRows(scene);
  return {
    label: entry?.label,
    legend: [monday, monday - 3 * DAY].map(
      (time) => entry?.read(getStart(time, resolution))[0]?.text,
    ),
    rows: rows.slice(-2).map((row) => row[key]),
    lastDay: rows.findLast((row) => row[key] === 20)?.Timestamp,
  };
};

test.each([
  { title: 'on each day that has all prices', lags: [0, 0, 0], today: 20 },
  { title: 'not before the products have their prices', lags: [0, 3, 3], today: null },
  { title: 'not before the crude has its price', lags: [3, 0, 0], today: null },
])('a crack spread names its prices and is calculated $title', ({ lags, today }) => {
  const [crude = 0, gasoline = 0, diesel = 0] = lags;
  const shown = read({
    CRUDE: createHistory(70, crude),
    GASOLINE: createHistory(90, gasoline),
    DIESEL: createHistory(90, diesel),
  });
  expect(shown).toMatchObject({
    label: '3.2.1 Crack Spreads (CRUDE, GASOLINE, DIESEL)',
    legend: [today === null ? '–' : '20.000', '20.000'],
    rows: [20, today],
  });
});

test('the legend dates a daily price of another day, and lets that of a month hold', () => {
  window.chartingPage = { ...window.chartingPage, datePattern: 'M/D/YYYY' };
  const histories = { DUBAI: createHistory(70, 3), BRENT: createHistory(72, 0), FUEL: monthly };
  const state = Object.keys(histories).reduce((all, key) => withSeries(all, { key }), emptyState);
  const series = createSeries(state, ({ key }) => histories[key as keyof typeof histories]);
  const presses = { getDay: () => monday, onSeries: jest.fn(), onStudy: jest.fn() };
  const entries = createLegendEntries({ series, studies: [] }, [], presses);
  const readAt = (time?: number) =>
    entries.map(({ read: values }) => values(time).map(({ text, day }) => [text, day])[0]);
  const others = [
    ['72.00', undefined],
    ['90.00', undefined],
  ];
  expect(readAt()).toEqual([['70.00', '12/25'], ...others]);
  expect(readAt(monday - 3 * DAY)).toEqual([['70.00', undefined], ...others]);
});

test.each([
  { resolution: '1W' as const, earlier: ['2026-12-18', '2026-12-25'] },
  { resolution: '1M' as const, earlier: ['2026-11-30', '2026-12-25'] },
])('a price in a $resolution bar has the day of its close', ({ resolution, earlier }) => {
  window.chartingPage = { ...window.chartingPage, datePattern: 'M/D/YYYY' };
  const histories = { BRENT: createHistory(72, 0), DUBAI: createHistory(70, 3) };
  const start: ChartState = { ...emptyState, resolution };
  const state = Object.keys(histories).reduce((all, key) => withSeries(all, { key }), start);
  const series = createSeries(state, ({ key }) => histories[key as keyof typeof histories]);
  const place = getStart(monday, resolution);
  const presses = { getDay: () => place, onSeries: jest.fn(), onStudy: jest.fn() };
  const entries = createLegendEntries({ series, studies: [] }, [], presses);
  expect(getDayAt(series, place)).toBe(monday);
  expect(entries.map(({ read: readAt }) => readAt()[0]?.day)).toEqual([undefined, '12/25']);
  const days = createRows({ series, studies: [] }).map(({ Timestamp }) => Timestamp);
  expect(days.slice(-3)).toEqual([...earlier, '2026-12-28']);
});

test('the legend always says the unit of a price that was converted, calculated, shifted, or is not that of the first', () => {
  const specs = [
    { key: 'BRENT' },
    { key: 'DUBAI' },
    { key: 'COPPER' },
    { key: 'MIDLAND', currency: 'USD' },
    { key: 'UC_1' },
    { key: 'FORTIES', shiftBy: 2 },
  ];
  const state = specs.reduce(withSeries, emptyState);
  const series = createSeries(state, ({ key }) =>
    createHistory(90, 0, 0, key === 'COPPER' ? 'MT' : 'BBL'),
  );
  const presses = { getDay: () => monday, onSeries: jest.fn(), onStudy: jest.fn() };
  const entries = createLegendEntries({ series, studies: [] }, [], presses);
  expect(entries.map(({ unit, note }) => [unit, note])).toEqual([
    ['USD/BBL', undefined],
    ['USD/BBL', undefined],
    [undefined, 'USD/MT'],
    [undefined, 'USD/BBL'],
    [undefined, 'USD/BBL'],
    [undefined, 'USD/BBL +2'],
  ]);
});

test('the legend and the file warn of a difference between prices in unlike units', () => {
  const state = withSeries(withSeries(emptyState, { key: 'CRUDE' }), { key: 'FUEL' });
  const series = createSeries(state, ({ key }) =>
    createHistory(90, 0, 0, key === 'FUEL' ? 'MT' : 'BBL'),
  );
  const study = { id: 'a', name: 'spread' as const, inputs: [], hue: 2 };
  const scene = { series, studies: createStudies([study], series, undefined) };
  const presses = { getDay: () => monday, onSeries: jest.fn(), onStudy: jest.fn() };
  expect(createLegendEntries(scene, [], presses).at(-1)?.note).toBe('USD/BBL ≠ USD/MT');
  expect(Object.keys(createRows(scene)[0] ?? {})).toContain(
    'CRUDE|Spread (CRUDE FUEL) USD/BBL <> USD/MT : value',
  );
});

test('the value of a month holds on each of its days', () => {
  const shown = read({ CRUDE: createHistory(70, 0), GASOLINE: monthly, DIESEL: monthly });
  expect(shown.rows).toEqual([20, 20]);
});

test.each([
  { resolution: '1W' as const, lag: 4, thisPeriod: '–', day: '2026-12-24' },
  { resolution: '1W' as const, lag: 0, thisPeriod: '20.000', day: '2026-12-28' },
  { resolution: '1M' as const, lag: 4, thisPeriod: '20.000', day: '2026-12-24' },
])(
  'a $resolution bar of a crack spread compares prices of one day, $lag days after the last product',
  ({ resolution, lag, thisPeriod, day }) => {
    const shown = read(
      {
        CRUDE: createHistory(70, 0, 1),
        GASOLINE: createHistory(90, lag, 1),
        DIESEL: createHistory(90, 0, 1),
      },
      resolution,
    );
    expect(shown.legend[0]).toBe(thisPeriod);
    expect(shown.lastDay).toBe(day);
  },
);
