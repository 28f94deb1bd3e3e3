import { configService } from '@/config/configService';
import { alertFeedApi } from '@/features/alerts/feed/service';
import { alertsApi } from '@/features/alerts/service';
import { timeSeriesApi } from '@/features/analytics/service';
import { chartingApi } from '@/features/charts/service';
import { mocApi } from '@/features/moc/service';
import { createDataSetClient, upstreamApi } from '@/features/upstreamData/service';
import { workspaceApi } from '@/features/workspace/service';
import { newsApi } from '@/records/articles/service';
import { priceApi } from '@/records/prices/service';
import { searchApi } from '@/records/search/service';
import { menuApi } from '@/services/menu/menuApi';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';

const service = setUpTestService();

const template = { sector: 'Crude Oil', dataType: 'Demand', filterQuery: '' };
const closing = { market: 'Dubai', date: '03/05/2024' };
const search = { searchText: 'oil', page: 1 };
const paging = { pageNumber: 1, pageSize: 20 };
const heards = { page: 1, Region: [], Commodity: [] };
const rows = { offset: 0, first: 20, order: '', distinct: false };

test.each<[string, () => Promise<unknown>]>([
  ['articles', () => newsApi.getTopNews({ page: 1, filters: {} })],
  ['found articles', () => searchApi.searchNews({ page: 1, filters: {} })],
  ['upstream documents', () => newsApi.getUpstreamDocuments({ page: 1, filters: {} })],
  ['prices', () => searchApi.getSymbols(search)],
  ['forward curves', () => searchApi.getForwardCurvesData(search)],
  ['analytics', () => searchApi.getSearchAnalyticsData(search)],
  ['calculations', () => searchApi.getCalculatedCurves('oil')],
  ['rationales', () => priceApi.getSymbolRationale('PCX001')],
  ['heards', () => workspaceApi.getWorkspaceHeards(heards)],
  ['structured heards', () => workspaceApi.getStructuredHeards('page=1')],
  ['alerts', () => alertsApi.getAlerts()],
  ['notifications', () => alertFeedApi.getAlertFeed({ page: 1, filterDataType: 'ALL' })],
  ['orders of a closing window', () => mocApi.getTradeData(closing)],
  ['positions of a closing window', () => mocApi.getMarketPosition(closing)],
  ['series of a template', () => timeSeriesApi.getTimeSeriesSearchData(template)],
  ['values of a template', () => timeSeriesApi.getTimeSeriesPricesData({ ...template, ...paging })],
  ['prices of a template', () => timeSeriesApi.getSymbolHistory({ pageNumber: 1 })],
  ['filters of a template', () => timeSeriesApi.getFacetsUserPreferences(template)],
  ['saved charts', () => chartingApi.getSavedCharts()],
  ['series of a chart', () => chartingApi.getFcFilterResult({ page: 1 })],
  ['saved queries', () => upstreamApi.getSavedQueries({ page: 1, pageSize: 20 })],
  [
    'rows of a data set',
    () => createDataSetClient(`${configService.getEnv().Tavrin}/rows`).getRows(['id'], rows),
  ],
  ['widgets', () => workspaceApi.fetchWorkspaceWidgetTypes()],
  ['menu', () => menuApi.getMenu()],
])('a notice in place of the list of %s is a failed load, not an empty list', async (_, load) => {
  const { store } = createTestStore();
  await signInTestUser(store);
  const notice = { message: 'The service is being updated' };
  await service.setAnswers([{ path: '.', body: { ...notice, data: notice } }]);
  await expect(load()).rejects.toThrow('Wrong data');
});

test('a user without saved filters may be answered without a body', async () => {
  const { store } = createTestStore();
  await signInTestUser(store);
  await service.setAnswers([{ path: '.', status: 200, body: '' }]);
  expect(await timeSeriesApi.getFacetsUserPreferences(template)).toEqual([]);
});
