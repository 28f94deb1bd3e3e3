import { analytics } from '@/services/analytics/analytics';

import { trackArticleAnalyticsUsage, trackUpcomingEventsAnalyticsUsage } from './articleEvents';
import { trackBookmark, trackBookmarkDocumentAnalytics } from './bookmarkEvents';
import { trackAnalyticsUsage, trackDownloadAnalyticsUsage } from './downloadEvents';
import {
  trackAppFilterUsage,
  trackCalculationAnalyticsUsage,
  trackChartingWidgetAnalyticsUsage,
} from './filterEvents';
import { trackMapAssertsAnalyticsUsage } from './mapEvents';

const logEvent = jest.spyOn(analytics, 'logEvent').mockResolvedValue();
beforeEach(() => logEvent.mockClear());

const place = { widget_type: 'NA', location: 'TopNews', location_name: 'Top News' };
const sector = (...names: string[]) => ({ Sector: { value: names.map((value) => ({ value })) } });

test.each<[name: string, track: () => Promise<void>, event: string, parameters: object]>([
  [
    'a filter without details',
    () => trackAppFilterUsage({}),
    'filter',
    { interaction_type: 'click', interaction_detail: 'apply_filters', location: 'filters' },
  ],
  [
    'an article by authors with addresses',
    () =>
      trackArticleAnalyticsUsage(
        'view',
        { Id: '1', Author: [['Ann Lee', 'ann@example.com'], ['Bo']], Commodity: ['Oil', 'Gas'] },
        place,
      ),
    'article',
    { ...place, article_id: '1', author: 'Ann Lee, Bo', commodity: 'Oil,Gas', sector: 'NA' },
  ],
  [
    'a shared list item',
    () =>
      trackArticleAnalyticsUsage(
        'share',
        { id: '2', author: ['Ann', 'ann@example.com', 'Bo'] },
        place,
      ),
    'article_share',
    { article_id: '2', author: 'Ann, Bo', commodity: 'NA' },
  ],
  [
    'a downloaded article',
    () => trackArticleAnalyticsUsage('download', { Id: '3', Author: 'Ann' }, place),
    'article',
    { interaction_type: 'download', author: 'Ann' },
  ],
  [
    'a webinar for two regions',
    () =>
      trackUpcomingEventsAnalyticsUsage('upcoming_events', { Commodity: [], Region: ['A', 'B'] }),
    'upcoming_events',
    { region: 'AB', commodity: '', title: 'NA' },
  ],
  [
    'a sector in two datasets',
    () =>
      trackChartingWidgetAnalyticsUsage('plot', 'w', 't', [sector('Oil'), sector('Oil', 'Gas')]),
    'analytics_dataset',
    { sector: 'Oil, Gas', provider: '', period: '' },
  ],
  [
    'a calculation without a data type',
    () => trackCalculationAnalyticsUsage('calculation', 'search', [{ values: ['A', 'B'] }], 'here'),
    'calculation',
    { sector: 'AB', data_type: 'NA' },
  ],
  [
    'a map without layers',
    () => trackMapAssertsAnalyticsUsage('map_click', [], undefined),
    'map_asset',
    { layer_name: 'NA', country_name: 'NA' },
  ],
  [
    'a search without text',
    () => trackBookmark('bookmark/searches', 'Search', ''),
    'bookmark',
    { location_name: 'Search', bookmark_metadata: expect.objectContaining({ search_result: '' }) },
  ],
  [
    'prices of a nameless symbol',
    () => trackDownloadAnalyticsUsage('file_download', { location: 'Chart' }),
    'file_download',
    { file_extension: 'csv', symbol: 'NA', assessment_name: 'NA', report_id: 'NA' },
  ],
  [
    'an export',
    () => trackAnalyticsUsage('file_download', { commodity: 'Oil' }),
    'file_download',
    { commodity: 'Oil', published_date: expect.stringMatching(/^\d{4}-\d\d-\d\d$/) },
  ],
])('%s is reported with all that is missing as "NA"', async (_name, track, event, parameters) => {
  await track();
  expect(logEvent.mock.calls).toEqual([[event, expect.objectContaining(parameters)]]);
});

test('an error while reporting does not reach the caller', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  const incomplete = JSON.parse('{ "Id": "1" }');
  await expect(trackBookmarkDocumentAnalytics(incomplete)).resolves.toBeUndefined();
  expect(logEvent).not.toHaveBeenCalled();

  logEvent.mockRejectedValueOnce(new Error('The service is away'));
  await expect(trackAppFilterUsage({})).resolves.toBeUndefined();
  warn.mockRestore();
});
