import { findSeries, timeSeries } from './catalogue';
import { groupSeries } from './groups';
import { listIssues, readPoints } from './readValues';

test('every series has a key of its own and figures', () => {
  expect(new Set(timeSeries.map(({ item }) => item.key)).size).toBe(timeSeries.length);
  const broken = timeSeries.filter((one) => one.getPoints().some(({ value }) => value < 0));
  expect(broken.map(({ item }) => item.key)).toEqual([]);
});

test.each([
  ['sector:Fuels and Refining and provider:Refinery Costs & Margin Analytics', 39],
  ['provider: "energy demand short term"  and Geography IN ("India","Japan") ', 10],
  ['datatype: "Demand" and productname : "Motor Gasoline: Fin. And Blen. Comp."', 13],
  [
    'datatype: "Demand" and productName: "Naphtha" and (geography: "*Asia" OR geography: Brazil)',
    7,
  ],
  ['hashKey: DMND00001', 1],
  ['datatype: "Demand" and colour: "red"', 0],
])('%s finds %i', (query, count) => {
  expect(findSeries(query)).toHaveLength(count);
});

test.each(['sector: "LNG" and', '(sector: "LNG"', 'crude'])('%s is refused', (query) => {
  expect(() => findSeries(query)).toThrow('cannot be read');
});

test('series add up by a field, and by years', () => {
  const members = findSeries('datatype: "Demand" and geography: "India"');
  const year = new Date().getUTCFullYear() - 1;
  const period = { from: `${year}-01-01`, to: `${year}-12-31` };
  const months = members.flatMap((one) => readPoints(one, period));
  const years = groupSeries(members, 'CountryName').flatMap((group) =>
    readPoints(group, { ...period, frequency: 'Annual', aggregate: 'Total' }),
  );

  expect(months).toHaveLength(60);
  expect(years).toMatchObject([
    { date: period.from, value: expect.closeTo(months.reduce((sum, { value }) => sum + value, 0)) },
  ]);
});

test('the outlooks for oil hold two issues of a forecast, months without a figure, and a product of which there is none', () => {
  const found = findSeries('provider: "Crude Oil Outlook"');
  const rows = listIssues(found, {}).map((one) => readPoints(one, {}).map(({ value }) => value));
  const issues = new Set(listIssues(found, {}).map(({ issue }) => issue));
  expect([...issues]).toEqual([expect.any(String), expect.any(String), undefined]);
  expect(listIssues(found, { vintage: '2026-12-05' })).toEqual(found);
  expect(rows.map((values) => [values.length, values.filter(Number.isNaN).length])).toEqual([
    ...[13, 13].map((length) => [length, 0]),
    ...[49, 49].map((length) => [length, 3]),
    [49, 0],
  ]);
  expect(new Set(rows.at(-1))).toEqual(new Set([0]));

  // What is missing in one of them does not take the others away.
  const [all] = groupSeries(found.slice(1, 2).concat(found.slice(3)), 'Provider');
  expect(all && readPoints(all, {}).filter(({ value }) => !Number.isNaN(value))).toHaveLength(49);
});
