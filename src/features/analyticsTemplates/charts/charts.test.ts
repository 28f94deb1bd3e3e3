import { colors } from '@/theme/colors';
import { dayjs } from '@/utils/dayjs';

import { getBandSeries, getHistoryWindow, getYearSeries } from './seasons';
import { getFlowColumns, getNetImportLines, getRiskColumns, getRiskLines } from './viewCharts';

const points = (values: Record<string, number | string>) =>
  Object.entries(values).map(([date, value]) => ({ date, value }));

describe('the seasonal chart', () => {
  const getBand = (values: Record<string, number>) =>
    getBandSeries(points(values), 'light').map(({ data }) =>
      data.map(({ time, value }) => `${time} ${value}`),
    );

  test('has a line for each year, oldest first, without what is no date or figure', () => {
    const given = points({
      '2024-01-12': 3,
      '2024-01-05': '2',
      '2023-12-29': 1,
      soon: 9,
      '2024-01-19': '',
    });
    expect(getYearSeries(given, 'dark')).toEqual([
      {
        mediumDescription: '2023',
        color: colors.darkThemeColors[0],
        data: [{ time: 'Dec-29', value: 1 }],
      },
      {
        mediumDescription: '2024',
        color: colors.darkThemeColors[1],
        data: [
          { time: 'Jan-05', value: 2 },
          { time: 'Jan-12', value: 3 },
        ],
      },
    ]);
  });

  test('compares with the five whole years before the end of the period', () => {
    expect(getHistoryWindow('2024-03-15')).toEqual({
      From: '2019-01-01T00:00:00.000Z',
      To: '2023-12-31T00:00:00.000Z',
    });
    expect(getHistoryWindow('').To).toMatch(`${dayjs().year() - 1}-12-31`);
  });

  test('five years of Fridays give 52 weeks of average, highest and lowest', () => {
    const fridays = Array.from({ length: 261 }, (_, week) => dayjs('2019-01-04').add(week, 'week'));
    const history = fridays.map((day) => ({
      date: day.format('YYYY-MM-DD'),
      value: (day.year() - 2018) * 10,
    }));
    const band = getBandSeries(history, 'light');
    expect(
      band.map(({ mediumDescription, data }) => [
        mediumDescription,
        data.length,
        [...new Set(data.map(({ value }) => value))],
      ]),
    ).toEqual([
      ['5 year Average', 52, [30]],
      ['5 year Max', 52, [50]],
      ['5 year Min', 52, [10]],
    ]);
  });

  test.each<[string, Record<string, number>, string[][]]>([
    [
      '1 January opens the first week',
      { '2021-01-01': 1, '2022-01-07': 2 },
      [['Jan-01 1.5'], ['Jan-07 2'], ['Jan-01 1']],
    ],
    [
      'only the last 31 December counts, in the last week',
      { '2019-12-31': 90, '2021-12-24': 1, '2021-12-31': 4 },
      [['Dec-24 2.5'], ['Dec-31 4'], ['Dec-24 1']],
    ],
    [
      'of equal extremes the first stays',
      { '2019-03-08': 5, '2020-03-06': 5.001 },
      [['Mar-08 5'], ['Mar-08 5'], ['Mar-08 5']],
    ],
    ['there is none without a week', { '2019-12-31': 1 }, []],
  ])('in the band %s', (_rule, values, band) => expect(getBand(values)).toEqual(band));
});

describe('the charts of views', () => {
  const groups = [
    { groupName: '2024-03-01', Values: [{ Factor: 'Unrest', Total: -1.256 }] },
    {
      groupName: '2024-03-02',
      Values: [
        { Factor: 'Export', Total: 2.26 },
        { Factor: 'Unrest', Total: 3 },
      ],
    },
  ];

  test('a risk stays in the column of its group when an earlier group lacks the factor', () => {
    expect(getRiskColumns(groups)?.series).toEqual([
      { name: 'Unrest', data: [0, 3] },
      { name: 'Export', data: [null, 2.3] },
    ]);
  });

  test('the lines of risks keep their sign and have a colour each', () => {
    const [unrest, exports] = getRiskLines(groups, 'light');
    expect(unrest.data).toEqual([
      { time: '2024-03-01', value: -1.26 },
      { time: '2024-03-02', value: 3 },
    ]);
    expect(exports.color).not.toBe(unrest.color);
  });

  test('the columns of flows hold every region, and no date', () => {
    expect(
      getFlowColumns([
        { '': 'Exports', 'As Of': '05 Jun 2024', A: 19 },
        { '': 'A', B: 4 },
      ]),
    ).toEqual({
      type: 'column',
      categories: ['Exports', 'A'],
      series: [
        { name: 'A', data: [19, null] },
        { name: 'B', data: [null, 4] },
      ],
    });
    expect(getFlowColumns([])).toBeUndefined();
  });

  test('a region keeps its line of net imports, with a comma in its name or without values', () => {
    const row = {
      date: '2024-03-01',
      value: 0,
      regionNameToList: [],
      categories: [],
      flowValues: {},
      regionTotals: { 'Korea, South': 7 },
    };
    expect(
      getNetImportLines([row], ['Korea, South', 'constructor'], 'light').map(({ data }) => data),
    ).toEqual([[{ time: '2024-03-01', value: 7 }], []]);
  });
});
