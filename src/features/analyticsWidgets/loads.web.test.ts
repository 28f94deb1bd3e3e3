/*
 * Checks the loading of data sets from the filter down to the requests sent, against a test
 * service. Some tests script the service's answers first, others rely on the data it has by
 * itself. Each then loads through the public function and compares the result, the recorded
 * requests or both. A user is signed in before every test.
 */
import { chartingApi } from '@/features/charts/service';
import { createTestStore } from '@/testing/createTestStore';
import { pickDataset } from '@/testing/pickDataset';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';

import { createCalculationFilter } from './datasets';
import { type DataSetRequest, loadDataSet } from './loads';
import { getTimeSeriesPayload } from './requests';

const service = setUpTestService();

beforeEach(() => signInTestUser(createTestStore().store));

/**
 * Loads as a data table without calculations, unless a test says otherwise.
 */
const load = (filter: DataSetRequest['filter'], rest?: Partial<DataSetRequest>) =>
  loadDataSet({ kind: 'analyticsData', filter, calculations: [], ...rest });

const unknown = pickDataset('1', { Sector: ['S'], Provider: ['P'], Geography: ['a', 'b'] }, [
  'Geography',
]);

/**
 * Answers a single request, so several of these in a list serve successive requests. Each claims
 * three pages in all, and `count` is what the limit on records is checked against.
 */
const page = (key: string, delay: number, count = 3) => ({
  path: 'timeseries/data',
  times: 1,
  delay,
  body: { metadata: { totalPages: 3, count }, results: [{ key }] },
});

test('of three pages none is shown if one fails, and the next attempt has them all', async () => {
  // One failure among three pages must fail the whole, as a table with a gap would look complete.
  const failure = { path: 'timeseries/data', times: 1, status: 500 };
  await service.setAnswers([page('first', 0), failure, page('third', 0)]);
  expect(await load(unknown)).toEqual({ type: 'error', isFatal: true, isRefused: false });

  // The other page may still be under way.
  await service.untilQuiet();
  // The rules of the first attempt are spent or replaced, so these three entries can only come
  // from new requests.
  await service.setAnswers(['first', 'second', 'third'].map((key) => page(key, 0)));
  expect(await load(unknown)).toMatchObject({ entries: [{}, {}, {}] });
});

test('further pages are asked for together, and stand in their order however they arrive', async () => {
  // The slow answer arrives last, so entries put together in order of arrival would stand in the
  // wrong order.
  await service.setAnswers([page('first', 0), page('slow', 300), page('quick', 0)]);
  const result = await load(unknown, {
    option: { dataset: '1', aggregateView: 'Change(%)', targetUOM: '' },
  });

  const [first, slow] = await service.getRequests(/timeseries\/data/);
  // Pages two and three are sent together, and either may reach the service first and take the
  // slow answer. The expected order is therefore worked out from the page number of the second
  // request recorded.
  const later = slow?.body?.page === 2 ? ['slow', 'quick'] : ['quick', 'slow'];
  expect(result).toMatchObject({ entries: ['first', ...later].map((key) => ({ key })) });
  // The view is sent under the service's name, the empty unit is left out, and without a period
  // both ends are blank.
  expect(first?.body).toEqual({
    From: '',
    To: '',
    page: 1,
    pagesize: 1000,
    query: 'provider: "P"  and sector: "S" and Geography IN ("a","b")',
    AggregateView: 'ChangePercentage',
  });
});

// The limit itself is still allowed: 100,000 records load in three requests, while one more stops
// after the first page. A refusal also ends after one request, but is fatal.
test.each([
  [page('a', 0, 100_000), { type: 'timeSeries' }, 3],
  [page('a', 0, 100_001), { type: 'error', isFatal: false }, 1],
  [{ path: 'timeseries/data', status: 403 }, { type: 'error', isFatal: true, isRefused: true }, 1],
])('a first page of %j gives %j', async (rule, result, requests) => {
  // Lifting the single use lets one rule answer all three pages.
  await service.setAnswers([{ ...rule, times: undefined }]);
  expect(await load(unknown)).toMatchObject(result);
  expect(await service.getRequests(/timeseries\/data/)).toHaveLength(requests);
});

test('a data set that is no time series is read from its own path, over all pages', async () => {
  const chosen = { Sector: ['LNG'], Provider: ['LNG Cargo Trips'], period: ['Three Year'] };
  const all = await load(pickDataset('1', chosen));
  expect('records' in all && all.records.length).toBeGreaterThan(1000);

  // The wide range lets the records in whatever the day of the test, so that only the buyer
  // narrows them.
  const range = { period: ['Custom Range'], customDateRange: ['2000-01-01', '2099-12-31'] };
  const some = await load(pickDataset('1', { ...chosen, ...range, buyer: ['India'] }, ['buyer']));
  // A set with exactly one buyer fails both on a foreign record and on an empty answer.
  expect('records' in some && new Set(some.records.map(({ buyer }) => buyer))).toEqual(
    new Set(['India']),
  );
  // The first load has left requests on the same path, so the last one is taken.
  const request = (await service.getRequests(/cargo-trips/)).at(-1);
  expect(request?.query).toMatchObject({
    filter: 'dateValue >= "2000-01-01" and dateValue <= "2099-12-31" and buyer IN ("India")',
  });
  expect(await service.getRequests(/timeseries\/data/)).toEqual([]);
});

test('a table for which more names are chosen than fit into an address says so, and asks for none', async () => {
  // Each name has at least 18 characters, and its three blanks grow to three characters each when
  // encoded. That makes 24 × 599 = 14,376 or more, well above the limit of 8000.
  const buyer = Array.from({ length: 599 }, (_, index) => `Buyer of cargoes ${index}`);
  const chosen = { Sector: ['LNG'], Provider: ['LNG Cargo Trips'], buyer };
  // No answer is scripted, as the length is checked before anything is sent.
  const result = await load(pickDataset('1', chosen, ['buyer']));
  expect(result).toMatchObject({ isFatal: false, hasTooManyNames: true });
  expect(await service.getRequests(/cargo-trips/)).toEqual([]);
});

test('a period of years has what is ahead, unless its values are added up', async () => {
  const year = { Sector: ['Crude Oil'], Provider: ['Outages'], period: ['One Year'] };
  const filter = pickDataset('1', year);
  const result = await load(filter);
  // Days written as year, month and day sort as text in the order of the calendar, so they can be
  // compared as strings.
  const today = new Date().toISOString().slice(0, 10);
  const ends = 'records' in result ? result.records.map(({ endDate }) => String(endDate)) : [];
  expect(ends.filter((end) => end > today).length).toBeGreaterThan(0);

  expect(getTimeSeriesPayload(filter)).toMatchObject({
    From: expect.stringMatching(/^\d/),
    To: '',
  });
  // Naming an axis marks the values as added up, which closes the period today.
  expect(getTimeSeriesPayload(filter, undefined, 'xAxis').To).toMatch(/^\d/);
});

test('changes in per cent have neither the unit nor the currency of their price', async () => {
  const prices = pickDataset('1', { Sector: ['LNG'], Provider: ['Price Forecast Short Term'] });
  // The view is given here under the service's name, which passes through unchanged. The target
  // currency must give way to the per cent view.
  const option = { dataset: '1', targetCurrency: 'EUR', aggregateView: 'ChangePercentage' };
  const result = await load(prices, { option });
  expect('rows' in result && result.rows[0]).toMatchObject({ currency: 'N/A', uom: '%' });
});

test('each axis of a cumulative chart asks for its own metric', async () => {
  // The chosen metric belongs to neither axis, so it would show up in the result if an axis did
  // not replace it.
  const chosen = {
    Sector: ['Fuels and Refining'],
    Provider: ['Refinery Costs & Margin Analytics'],
    Metric: ['Operating Cost'],
    chartType: ['Cumulative bar chart'],
    xAxis: ['Capacity'],
    yAxis: ['Net Margin'],
  };
  // The kind is needed: the same filter in a data table would not load two axes.
  const result = await load(pickDataset('1', chosen, ['Metric']), { kind: 'analyticsChart' });
  const axes = result.type === 'cumulativeChart' ? [result.xAxis, result.yAxis] : [];
  expect(
    axes.map(({ rows }) => [...new Set(rows.map(({ metadata }) => metadata?.metric))]),
  ).toEqual([['Capacity'], ['Net Margin']]);
});

test('of a group of calculations, those are run that the user still has, as far ahead as back', async () => {
  // The calculation is saved first, because its key is given out by the service.
  const { ShortKey } = await chartingApi.saveCalculationDetails({
    calculationDetails: {
      value: 'Both',
      symbols: 'PCA123,PCX001',
      aggregate: 'Total',
      currency: 'USD',
      uom: 'BBL',
      shiftBy: '0',
    },
  });
  const { results } = await chartingApi.getCalculationDetails();
  // The user may have other calculations, which would add rows and requests.
  const calculations = results.filter(({ shortKey }) => shortKey === ShortKey);
  // The key 'deleted' has no calculation in the list passed to `load`, so nothing is run for it.
  const filter = {
    ...createCalculationFilter(['deleted', ShortKey]),
    fromTimestamp: { label: 'fromTimestamp', value: 1_600_000_000 },
    toTimestamp: { label: 'toTimestamp', value: 1_601_000_000 },
  };
  const result = await load(filter, { calculations });
  expect(result).toMatchObject({ rows: [{ name: 'Both' }], entries: [{ key: ShortKey }] });

  const [request] = await service.getRequests(/\/execute$/);
  const [from, to] = [Number(request?.body?.From), Number(request?.body?.To)];
  // The saved times are 1,000,000 seconds apart, and that length is taken both back and ahead.
  expect(to - from).toBe(2_000_000);
  // The clock moves on between the request and this line, hence the tolerance of a minute.
  expect(Math.abs(Date.now() / 1000 + 1_000_000 - to)).toBeLessThan(60);
});
