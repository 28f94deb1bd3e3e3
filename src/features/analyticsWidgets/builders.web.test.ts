import type { SeriesValues } from '@/records/series/types';
import { pickDataset as pick } from '@/testing/pickDataset';

import { getChartOptions, isViewOf } from './chartSeries';
import { getChoices } from './conversions';
import {
  applyDataset,
  createCalculationFilter,
  getDiplayListData,
  getFirst,
  readDecimalPlaces,
} from './datasets';
import { getColumnSetting, getGridColumnInfo, getTable } from './gridBuilders';
import type { LoadedSeries } from './types';
import { filtersShape } from './widgetData';

const entry = (
  key: string,
  values: Record<string, number | string>,
  rest?: object,
): SeriesValues => ({
  key,
  data: Object.entries(values).map(([date, value]) => ({ date, value })),
  ...rest,
});

const settings = {
  facetFields: ['Geography', 'UOM', 'Aggregation'].map((Name) => ({ Name, Description: Name })),
  decimals: 2,
  preferences: { utcOffset: 2, timeZoneAbbreviation: 'CEST' },
};

test('data sets of one provider are counted from the second on', () => {
  const filters = ['A', 'B', 'A', 'A'].map((name) => pick(name, { Provider: [name] }));
  expect(getDiplayListData(filters)).toEqual(['A', 'B', 'A (1)', 'A (2)']);
});

test('a new data set ends a cumulative chart, and a changed one loses its conversions', () => {
  const saved = {
    filters: [pick('a', { chartType: ['Cumulative bar chart'] }), pick('b', {})],
    options: [{ dataset: 'a' }, { dataset: 'b' }],
  };
  const { filters, options } = applyDataset(
    saved,
    'analyticsChart',
    1,
    pick('b', { chartType: ['Column'] }),
  );
  expect(filters.map((filter) => getFirst(filter, 'chartType'))).toEqual(['Line', 'Column']);
  expect(options).toEqual([{ dataset: 'a' }]);
});

test('saved data sets are read as they were written, without what is broken', () => {
  const filters = [
    createCalculationFilter(['K']),
    pick('a', { customDateRange: ['2024-01-01'] }, ['Geography']),
  ];
  expect(
    filtersShape.read([...filters, null, { Sector: { value: null }, facetFields: 3 }]),
  ).toEqual([...filters, {}]);
});

test.each([
  ['150', 99],
  ['-3', 0],
  [0, 0],
  ['', undefined],
  ['x', undefined],
])('%j decimal places are %j', (text, places) => expect(readDecimalPlaces(text)).toBe(places));

test('the grid joins the pages of a series, keeps a row with a gap, and the arrangement', () => {
  const table = getTable(
    {
      type: 'timeSeries',
      rows: [
        {
          key: 'a',
          mediumDescription: 'Diesel',
          geography: ['Spain', 'Europe'],
          currency: 'EUR',
          uom: 'MT',
          metadata: { uom: 'BBL' },
        },
        { key: 'gap' },
        { key: 'no values' },
        { key: 'no entries' },
      ],
      entries: [
        entry(
          'a',
          { '2024-03-01': 12.5 },
          { asOfDate: '06/05/2024', formula: [{ title: 'CAGR', value: 3 }] },
        ),
        entry('gap', { '2024-03-01': '', '2024-02-01T01:00:00': 5 }),
        entry('no values', { '2024-03-01': '' }),
        entry('a', { '2024-02-01T00:00:00': '0', '2024-02-01T01:00:00': 7 }),
      ],
    },
    settings,
  );
  expect(table.rows).toMatchObject([
    {
      seriesName: 'Diesel',
      seriesUnit: 'EUR/MT',
      Geography: 'Spain',
      UOM: 'MT',
      'As Of Date': '05 Jun 2024',
      '01-Feb-2024 00:00': 0,
      '01-Feb-2024 01:00': '7.00',
      '01 Mar 2024': '12.50',
      CAGR: 3,
    },
    { '01-Feb-2024 01:00': '5.00' },
  ]);
  const saved = ['01 MAR 2024', 'uom', 'Geography'].map((field, index) => ({
    field,
    hide: index === 0,
  }));
  expect(
    getGridColumnInfo(table, saved).map(({ field, hide }) => (hide ? `(${field})` : field)),
  ).toEqual([
    'seriesName',
    'As Of Date',
    'UOM',
    'Geography',
    '01-Feb-2024 00:00',
    '01-Feb-2024 01:00',
    '(01 Mar 2024)',
    'CAGR',
  ]);
});

test('two issues of a forecast are two rows, and neither their name nor a date in sight is saved as a column', () => {
  const asOf = (AsOf: string, value: number) =>
    entry('a', { '2024-02-01': value }, { dynamicKey: { AsOf } });
  const entries = [asOf('11/05/2023 00:00:00', 4), asOf('12/05/2023 00:00:00', 5)];
  const table = getTable(
    { type: 'timeSeries', rows: [{ key: 'a', uom: 'MT' }], entries },
    settings,
  );
  expect(table.rows).toMatchObject([
    { seriesUnit: 'MT - 05 Nov 2023', 'As Of Date': '05 Nov 2023', '01 Feb 2024': '4.00' },
    { seriesUnit: 'MT - 05 Dec 2023', 'As Of Date': '05 Dec 2023', '01 Feb 2024': '5.00' },
  ]);
  const state = getGridColumnInfo(table).map(({ field }) => ({ colId: field }));
  const getSaved = (hidden?: string) =>
    getColumnSetting(
      state.map((column) => ({ ...column, hide: column.colId === hidden })),
      table,
    ).map(({ field }) => field);
  expect(getSaved()).toEqual(['Geography', 'UOM', 'As Of Date']);
  expect(getSaved('01 Feb 2024')).toEqual([...getSaved(), '01 Feb 2024']);
});

test('of a record, only what is absent is an empty cell, and one without any value has no row', () => {
  const columns = { plant: 'Plant', end: 'End', volume: 'Volume' };
  const dataFields = Object.entries(columns).map(([field, headerName]) => ({ field, headerName }));
  const config = {
    sector: [],
    dataType: '',
    metadataUrl: '',
    dataUrl: '',
    facetFields: [],
    dataFields,
  };
  const records = [
    { plant: 'Running', end: '', volume: 0 },
    { id: 7, plant: '', end: null },
  ];
  expect(getTable({ type: 'nonTimeSeries', config, records }, settings).rows).toEqual([
    { Plant: 'Running', End: '', Volume: 0 },
  ]);
});

test('a calculation shows the values of all its pages, and its date on the clock of the user', () => {
  const calculation = {
    id: '1',
    shortKey: 'K',
    name: 'Spread',
    symbols: ['A'],
    currency: 'USD',
    uom: 'MT',
    type: 'Total',
    shiftBy: '0',
    createdDate: '2024-03-05T23:00:00',
  };
  const entries = [entry('K', { '2024-03-01': 1.234 }), entry('K', { '2024-03-04': 2 })];
  expect(
    getTable({ type: 'myCalculations', rows: [calculation], entries }, settings).rows,
  ).toMatchObject([
    {
      Name: 'Spread',
      'Calculation Type': 'Total',
      UOM: 'MT',
      Date: '03/06/2024 01:00:00 CEST',
      '01-Mar-2024': 1.234,
      '04-Mar-2024': 2,
    },
  ]);
});

test('each unit has an axis, and each date as of which a series was made a series', () => {
  const row = { mediumDescription: 'Brent', currency: 'USD', uom: 'MT' };
  const asOf = (AsOf: string) =>
    entry('a', { '2024-02-01': 2, '2024-01-01': '' }, { dynamicKey: { AsOf } });
  const { series, yAxis } = getChartOptions(
    [pick('1', {}), pick('2', { chartType: ['stacked'], Aggregation: ['Region'] })],
    [
      {
        type: 'timeSeries',
        rows: [{ ...row, key: 'x', hashKey: 'a' }],
        entries: [asOf('01/05/2024 00:00:00'), asOf('03/01/2024 00:00:00')],
      },
      {
        type: 'timeSeries',
        rows: [
          { ...row, key: 'b', currency: 'N/A' },
          { ...row, key: 'c' },
        ],
        entries: ['b', 'c', 'unknown'].map((key) => entry(key, {})),
      },
    ],
    [{ dataset: '1', aggregateFrequency: 'Monthly', decimalPlaces: 3 }],
    ['red', 'green', 'blue'],
  );
  expect(yAxis).toEqual([
    { title: { text: 'USD/MT' }, opposite: false },
    { title: { text: 'MT' }, opposite: true },
  ]);
  expect(series).toMatchObject([
    {
      name: 'Brent 05 Jan 2024 Monthly  ',
      type: 'line',
      tooltip: { valueDecimals: 3 },
      data: [
        [Date.UTC(2024, 0), null],
        [Date.UTC(2024, 1), 2],
      ],
    },
    { name: 'Brent 01 Mar 2024 Monthly  ', hideOptions: false },
    {
      name: 'Brent   ',
      type: 'column',
      stacking: 'normal',
      yAxis: 1,
      hideOptions: true,
      tooltip: { valueDecimals: 2 },
    },
    { yAxis: 0, color: 'red', dataset: '2' },
  ]);
});

test('of a forecast that is stacked on others only the newest issue counts', () => {
  const issues = ['01/05/2024 00:00:00', '03/01/2024 00:00:00'].map((AsOf) =>
    entry('a', { '2024-04-01': 2 }, { dynamicKey: { AsOf } }),
  );
  const rows = [{ key: 'a', mediumDescription: 'Supply', uom: 'kb/d' }];
  const draw = (chartType: string) =>
    getChartOptions(
      [pick('1', { chartType: [chartType] })],
      [{ type: 'timeSeries', rows, entries: issues }],
      [],
      ['red'],
    ).series.map(({ name }) => name.trim());
  expect(draw('line')).toHaveLength(2);
  expect(draw('stacked')).toEqual(['Supply 01 Mar 2024']);
});

test('the same price in two currencies is two series, of which one can be hidden', () => {
  const results = ['USD', 'EUR'].map((currency) => ({
    type: 'timeSeries' as const,
    rows: [{ key: 'a', mediumDescription: 'Brent', currency, uom: 'BBL' }],
    entries: [entry('a', {})],
  }));
  const filters = [pick('1', {}), pick('2', {})];
  const [dollars, euros] = getChartOptions(filters, results, [], ['red']).series;
  if (!dollars || !euros) throw new Error('A series is missing.');
  expect(dollars.name).toBe(euros.name);
  const views = [dollars, { name: euros.name, visible: false }];
  expect(views.map(isViewOf(dollars))).toEqual([true, true]);
  // Other clients save the name alone.
  expect(views.map(isViewOf(euros))).toEqual([false, true]);
});

test('the rectangles of a cumulative chart adjoin in the order of their heights', () => {
  const axis = (uom: string, sums: Record<string, number>): LoadedSeries => ({
    rows: Object.keys(sums).map((refinery) => ({
      key: refinery + uom,
      uom,
      metadata: { Refinery: refinery },
    })),
    entries: Object.entries(sums).flatMap(([name, sum]) =>
      [1, 2].map((page) => entry(name + uom, { [`202${page}-01-01`]: sum / 2 })),
    ),
  });
  const filter = pick('1', {
    Sector: ['Fuels and Refining'],
    Provider: ['Refinery Costs & Margin Analytics'],
    xAxis: ['Runs'],
    yAxis: ['Margin'],
    ordering: ['Descending'],
    highlights: ['Gulf'],
  });
  const result = {
    xAxis: axis('kb', { North: 7.5, Gulf: 5, Alone: 1 }),
    yAxis: axis('USD', { North: 2, Gulf: 4 }),
  };
  const { series, xAxis } = getChartOptions(
    [filter],
    [{ type: 'cumulativeChart', ...result }],
    [],
    ['red'],
  );
  expect(xAxis).toEqual({ title: { text: 'Runs (kb, sum 2021–2022)' } });
  expect(series).toMatchObject([
    {
      name: 'Gulf     Runs : 5 kb ,  Margin : 4 USD  ',
      label: 'Gulf, sum 2021–2022: Runs 5 kb, Margin 4 USD',
      xCumulative: 5,
      data: [{ x: 0 }, { y: 4 }, { isMarked: true }, {}, { x: 5 }],
    },
    { xCumulative: 12.5, data: [{ x: 5 }, { y: 2 }, { isMarked: false }, {}, { x: 12.5 }] },
  ]);
});

test('only known units and coarser frequencies are offered, and nothing for "N/A"', () => {
  const config = { units: { Weight: [{ id: 'MT' }] }, currency_codes: ['EUR'] };
  const info = {
    unit_id: 'KG',
    currency_code: 'USD',
    unit_conversion_types: [
      { Category: 'Weight', UOM: ['MT', 'ST'] },
      { Category: 'Volume', UOM: ['BBL'] },
    ],
  };
  const rows = [
    { key: 'a', dataFrequency: ['Monthly'] },
    { key: 'b', dataFrequency: 'weekly' },
  ];
  expect(getChoices(config, info, rows)).toMatchObject({
    uom: [{ Category: 'Weight', UOM: ['MT'] }],
    currency: ['EUR'],
    frequency: ['Monthly', 'Quarterly', 'Annual'],
  });
  expect(getChoices(config, { ...info, unit_id: 'N/A', currency_code: 'N/A' })).toMatchObject({
    uom: [],
    currency: [],
    frequency: [],
  });
});
