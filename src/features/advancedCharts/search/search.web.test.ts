import { findItem, getFilterValues } from '@/features/analytics/filterItems';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';

import { canApply } from './canApply';
import { type ChartFilterOptions, createChartFilter } from './createChartFilter';
import { getSymbolKey, searchSeries } from './seriesSearch';

const service = setUpTestService();

beforeEach(() => signInTestUser(createTestStore().store));

async function open(options: ChartFilterOptions) {
  const filter = createChartFilter(options, () => false);
  await filter.start();
  async function choose(key: string, ...values: string[]) {
    filter.updateFacetList(values, key);
    await until(() => !filter.getState().isLoading);
  }
  return {
    ...filter,
    choose,
    getItem: (key: string) => findItem(filter.getState().facetList, key),
  };
}

test('the data types of a sector that was chosen and changed again are dropped', async () => {
  const body = [{ Name: 'Provider', Values: [{ Value: 'Of steel' }] }];
  await service.setAnswers([{ path: 'sector%3ASteel', body, delay: 300 }]);
  const filter = await open({ chartType: 'advChart' });

  filter.updateFacetList(['Steel'], 'Sector');
  await filter.choose('Sector', 'Crude Oil');
  await service.untilQuiet();

  expect(filter.getItem('Data Type')?.allValues).toContain('Energy WOS Short Term');
  expect(filter.getItem('Data Type')?.allValues).not.toContain('Of steel');
  expect(canApply(filter.getState(), { chartType: 'advChart' })).toBe(false);
});

test('aggregated series are found by the chosen filters and get keys of their own', async () => {
  const filter = await open({ chartType: 'advChart' });
  await filter.choose('Sector', 'Chemicals');
  await filter.choose('Data Type', 'Trade Flows');
  await filter.choose('Measure', 'imports');
  await filter.choose('Aggregation', 'Measure');

  const { rows } = await searchSeries({ ...filter.getState(), chartType: 'advChart' }, 1);
  const [request] = await service.getRequests(/v3\/timeseries\/search/);
  expect(request?.body).toEqual({
    query: 'provider: "Trade Flows"  and sector: "Chemicals" and Measure IN ("imports")',
    groupBy: 'Measure',
    isAggregate: true,
  });
  expect(
    await getSymbolKey({
      selectedData: rows,
      sector: 'Chemicals',
      dataType: 'Trade Flows',
      aggregation: ['Measure'],
    }),
  ).toEqual({ Status: 'Success', ConfigKeys: [{ ShortKey: expect.any(String) }] });
});

test('what a widget has kept is selected again, under the same data set', async () => {
  const first = await open({ chartType: 'analyticsChart' });
  await first.choose('Sector', 'Crude Oil');
  await first.choose('Data Type', 'Trade Flows');
  await first.choose('Geography', 'China');
  await first.choose('chartType', 'Column');
  const appliedFilter = first.getFormatFacetData();
  expect(getFilterValues('Provider', appliedFilter)).toEqual(['Trade Flows']);

  const second = await open({ chartType: 'analyticsChart', appliedFilter });
  expect(second.getFormatFacetData()).toEqual(appliedFilter);
});

test('a table that is no time series brings its own filters, for those who hold its right', async () => {
  const table = {
    sector: ['steel'],
    metadataUrl: '/mills/fields',
    dataUrl: '/mills',
    facetFields: [{ Name: 'Country', Description: 'Land' }, { Name: 'Gone' }],
  };
  await service.setAnswers([
    {
      path: 'nonTimeSeries',
      body: {
        results: [
          { payload: { ...table, dataType: 'Mills' } },
          { payload: { ...table, dataType: 'Secret', featureFlag: 'other' } },
        ],
      },
    },
    { path: '/mills/fields', body: [{ field: 'country' }] },
    {
      path: 'groupBy=country',
      body: { aggResultValue: [{ country: 'Spain' }, { country: 'France' }] },
    },
  ]);
  const filter = await open({ chartType: 'analyticsData' });
  await filter.choose('Sector', 'Steel');
  expect(filter.getItem('Data Type')?.allValues).toEqual([
    'Mills',
    'Price Forecast Long Term',
    'Price Forecast Short Term',
    'Supply and Demand',
    'Trade Flows',
  ]);
  await filter.choose('Data Type', 'Mills');
  expect(filter.getState().facetList.slice(2)).toMatchObject([
    { key: 'Country', allValues: ['France', 'Spain'] },
    { key: 'period' },
    { isVisible: false },
  ]);
});

test('a facet of forward curves with every value ticked asks for any', async () => {
  const filter = await open({ chartType: 'fcChart' });
  await filter.choose('Currency', ...(filter.getItem('Currency')?.allValues ?? []));
  const { count } = await searchSeries({ ...filter.getState(), chartType: 'fcChart' }, 1);
  expect(count).toBeGreaterThan(0);
  expect((await service.getRequests(/fcsearchresults/))[0]?.body?.facets).toEqual([
    { key: 'Currency', values: [] },
  ]);
});
