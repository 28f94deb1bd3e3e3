import { getGroupedSearchData } from '../rules/tradeFlows';
import type { AnalyticsSeries, DataSeries } from '../types';
import { type Exported, toCsvFile } from './toCsvFile';

const series = (hashKey: string, rest: Partial<AnalyticsSeries> = {}): AnalyticsSeries => ({
  hashKey,
  flatPriceName: hashKey,
  geography: [],
  metadata: {},
  ...rest,
});

const values = (key: string, points: Record<string, number>): DataSeries => ({
  key,
  asOfDate: '06/05/2024',
  data: Object.entries(points).map(([date, value]) => ({ date, value })),
});

const write = async (
  dataType: string,
  results: Exported['searchData']['results'],
  data: DataSeries[],
  rest?: Partial<Exported>,
) =>
  (
    await toCsvFile({
      sector: 'Crude Oil',
      dataType,
      searchData: { results },
      apiData: { results: data },
      defaultFilters: { Frequency: 'Short Term' },
      selectedConversion: { uom: '', currency: '' },
      ...rest,
    })
  )?.text.split('\r\n');

const price = (key: string, flatPriceName: string, region: string) =>
  series(key, {
    flatPriceName,
    geography: [region],
    uom: 'BBL',
    currency: 'USD',
    metadata: { priceSymbol: `${key.repeat(5)}00`, groupName: 'G1' },
  });

const prices = [
  values('B', { '2024-01-01': 81 }),
  values('A', { '2024-01-01': 80.5, '2024-02-01': 82 }),
];

test('price forecasts have a column each, under their metadata', async () => {
  expect(
    await write(
      'Price Forecast',
      [price('A', 'Alpha', 'Europe'), price('B', 'Beta', 'Asia')],
      prices,
    ),
  ).toEqual([
    ',Alpha,Beta',
    '"Underlying","AAAAA00","BBBBB00"',
    '"Region","Europe","Asia"',
    '"Group","G1","G1"',
    '"Currency","USD","USD"',
    '"UOM","BBL","BBL"',
    '"Jan-2024",80.5,81',
    '"Feb-2024",82,""',
  ]);
});

test('two views of one name keep both their columns, in the chosen unit', async () => {
  const rows = [price('A', 'Brent, FOB', 'Europe'), price('B', 'Brent, FOB', 'Europe')];
  const lines = await write('priceforecast_altview', rows, prices, {
    defaultFilters: { Frequency: 'Short Term', GroupName: ['AltView'] },
    selectedConversion: { uom: 'MT', currency: '' },
  });
  expect(lines?.slice(0, 2)).toEqual([',Brent FOB,Brent FOB', '"UOM","MT","MT"']);
  expect(lines).toContain('"Jan-2024",80.5,81');
});

test('dates that only a later series has get their columns, in order', async () => {
  const rows = ['A', 'B'].map((key) => series(key, { shortDescription: key, uom: 'kb' }));
  const data = [values('A', { '2024-01-05': 1.5 }), values('B', { '2023-12-29T00:00:00': 3 })];
  expect(await write('Doe', rows, data)).toEqual([
    'Description,UOM,PADD,As Of,29-Dec-23,05-Jan-24',
    '"A","kb","","05 Jun 2024","","1.50"',
    '"B","kb","","05 Jun 2024","3.00",""',
  ]);
  expect((await write('Production Costs', rows, data))?.[2]).toMatch(/"2024",3,""$/);
});

test.each([
  ['Supply', 'Short Term', 'Jan-2027'],
  ['Supply', 'Long Term', ',2027'],
  ['Electricity Demand', 'Hourly', '2027-01-02 13:00'],
])('a date of %s, %s, is the same in every spreadsheet: %s', async (dataType, Frequency, date) => {
  const data = [values('A', { '2027-01-02T13:00:00': 1 })];
  const lines = await write(dataType, [series('A')], data, { defaultFilters: { Frequency } });
  expect(lines?.join()).toContain(date);
});

const flow = (key: string, flowName: string, regionNameTo: string, regionNameFrom: string) =>
  series(key, {
    flatPriceName: flowName,
    geography: [regionNameTo],
    uom: 'kb/d',
    metadata: { flowName, regionNameTo, regionNameFrom, productName: 'Crude oil' },
  });

test('trade flows total whole numbers, and name every origin', async () => {
  const groups = getGroupedSearchData([
    flow('1', 'Exports', 'A', 'X, Y'),
    flow('2', 'Exports', 'B', 'A'),
    flow('3', 'Exports', 'A', 'B'),
  ]);
  const data = [
    values('1', { '2024-01-01': 10.7, '2024-02-01': 5 }),
    values('2', { '2024-01-01': 3 }),
    values('3', { '2024-01-01': 4 }),
  ];
  expect(await write('Flow Volume', groups, data)).toEqual([
    ',As Of,A,B,"X, Y"',
    `"Group","",${Array(3).fill('"sum(Value): Crude oil, kb/d, sum Jan-2024–Feb-2024"').join()}`,
    '"-> Exports","05 Jun 2024",19,3,""',
    '"-> Exports -> A","","",4,15',
    '"-> Exports -> B","",3,"",""',
  ]);
});

test('net imports break down by flow and origin, also at dates without the first flow', async () => {
  const groups = getGroupedSearchData([
    flow('1', 'F', 'A', 'X'),
    flow('2', 'F', 'A', 'X'),
    flow('3', 'G', 'A', 'Y'),
  ]);
  const data = [
    values('3', { '2024-02-01': 7, '2024-01-01': 1 }),
    values('1', { '2024-01-01': 0.1 }),
    values('2', { '2024-01-01': 0.2 }),
  ];
  expect(
    await write('Flow Volume', groups, data, { viewTypeOTF: { name: 'Net Imports' } }),
  ).toEqual([
    ',As Of,A,X,Y',
    `"Group","",${Array(3).fill('"sum(Value): Crude oil, kb/d"').join()}`,
    '"-> 2024-01-01","05 Jun 2024",1.3,"",""',
    '"-> 2024-01-01 -> F","",0.3,"",""',
    '"-> 2024-01-01 -> F -> A","","",0.3,""',
    '"-> 2024-01-01 -> G","",1,"",""',
    '"-> 2024-01-01 -> G -> A","","","",1',
    '"-> 2024-02-01","05 Jun 2024",7,"",""',
    '"-> 2024-02-01 -> G","",7,"",""',
    '"-> 2024-02-01 -> G -> A","","","",7',
  ]);
});

test('exports and imports do not count again in the total of net imports, which has the regions of all', async () => {
  const names = ['Exports', 'Imports', 'Net Imports'];
  const groups = getGroupedSearchData([
    ...names.map((name) => flow(name, name, 'A', 'X')),
    flow('Only net', 'Net Imports', 'B', 'X'),
  ]);
  const data = [
    values('Only net', { '2024-01-01': 3 }),
    values('Exports', { '2024-01-01': 12, '2024-02-01': 13 }),
    values('Imports', { '2024-01-01': 10 }),
    values('Net Imports', { '2024-01-01': 4 }),
  ];
  const lines = await write('Flow Volume', groups, data, { viewTypeOTF: { name: 'Net Imports' } });
  expect(lines?.filter((line) => /\d{4}-\d\d-\d\d( -> [^>]*)?"/.test(line))).toEqual([
    '"-> 2024-01-01","05 Jun 2024",4,3,""',
    '"-> 2024-01-01 -> Exports to","",12,"",""',
    '"-> 2024-01-01 -> Imports","",10,"",""',
    '"-> 2024-01-01 -> Net Imports","",4,3,""',
    '"-> 2024-02-01","05 Jun 2024","","",""',
    '"-> 2024-02-01 -> Exports to","",13,"",""',
  ]);
});

test('risk scores include a factor that the first group lacks', async () => {
  const groups = [
    { groupName: 'Iraq', Values: [{ Factor: 'Export Risk', Total: 1.5 }] },
    {
      groupName: 'Libya',
      Values: [
        { Factor: 'Export Risk', Total: -1.5 },
        { Factor: 'Labor Unrest', Total: 2 },
      ],
    },
  ];
  expect(await write('Crude Supply Risk', groups, [])).toEqual([
    ',Export Risk,Labor Unrest',
    '"Group","sum(Value)","sum(Value)"',
    '"-> Iraq","1.50",""',
    '"-> Libya","-1.50","2.00"',
    '"Total","0","2.00"',
  ]);
});

test('capacity and production, or peak and off-peak, do not read alike', async () => {
  const rows = ['peak', 'off_peak'].map((load) => series(load, { uom: 'MW', metadata: { load } }));
  const data = rows.map(({ hashKey }) => values(hashKey, { '2027-01-02': 1 }));
  const demand = await write('Electricity Demand', rows, data);
  expect(demand).toEqual(expect.arrayContaining(['"Load","peak","off_peak"', '"UOM","MW","MW"']));

  const fields = { productionTypeName: 'Capacity', gradeName: 'Bakken' };
  const supply = await write('Supply', [series('A', { uom: 'kb/d', metadata: fields })], prices);
  expect(supply?.[1]).toMatch(/"Capacity".*"Bakken".*"kb\/d"/);
});

test('series without values make no file', async () => {
  expect(await write('Price Forecast', [price('C', 'Gamma', 'Asia')], prices)).toBeUndefined();
});
