import { configService } from '@/config/configService';
import { NavigationService } from '@/hub/NavigationService';

import { MenuItemNode } from './MenuItemNode';
import { parseMenuUrl } from './menuUrlRules';

const entry = (address: string, title = 'Entry') => MenuItemNode.create(title, `#tavrin${address}`);

afterEach(() => jest.restoreAllMocks());

// prettier-ignore
test.each([
  ['/analytics/time-series?sector=Oil&datatype=DOE', 'AnalyticsTemplate', { serviceLine: 'Oil', dataType: 'DOE' }],
  ['/analytics/time-series?sector=Oil&key=price%20forecast', 'AnalyticsTemplate', { dataType: 'Price Forecast' }],
  ['/analytics/time-series?sector=Oil&Key=priceforecast_altview', 'AnalyticsTemplate', { dataType: 'priceforecast_altview' }],
  ['/topic?serviceline=Crude%20Oil&commodity=Dated', 'topicPage', { serviceline: 'Crude Oil', commodity: 'Dated' }],
  ['/topic?serviceLine=A&commodity=B&topic=C&menuserviceline=D', 'topicPage', { commodity: 'C', menuServiceLine: 'D' }],
  ['/forwardCurvesCharting', 'forwardCurvesCharting', {}],
  ['/powerbi?dashboardName=Oil+Monitor', 'powerBIPage', { dashboardName: 'Oil Monitor', bookmarkName: 'Entry' }],
  ['/analyticsResearch?keySector=Oil&geography=A,%20B', 'AnalyticsResearch', { serviceLine: 'Oil', geography: ['A', 'B'], commodity: undefined }],
  ['/quicksight?serviceline=Oil&topic=Outages', 'quicksightPage', { bookmarkName: 'Oil_Outages' }],
  ['Crude/PeriodicTableOfOil', 'periodicTablePage', { Title: 'Entry' }],
  ['/rptsSearch?keySector=Oil&reportType=Market%20Reports', 'templateReports', { reportType: 'Market Reports' }],
  ['/rptsSearch?keySector=Oil&type=Analytics', 'analyticsReports', { dataType: 'Analytics_Research_Oil', serviceLine: 'Oil' }],
  ['/profiles?keySector=B%2520', 'analyticsReports', { dataType: 'B%20_profiles' }],
  ['/heards?keySector=Oil', 'searchTemplatePage', { contentType: 'Heards', keySector: 'Oil' }],
])('%s leads to %s', (address, screenName, screenParams) => {
  expect(parseMenuUrl(entry(address))).toMatchObject({ screenName, screenParams });
});

test.each([
  '/analytics/time-series?sector=Turkey&datatype=DOE',
  '/topic?topic=Dated',
  '/powerbi?keySector=Oil&from=#tavrin/heards',
  '/analyticsResearch?geography=Europe',
  '/rptsSearch',
  '/heards',
])('%s lacks what its screen needs', (address) => {
  expect(parseMenuUrl(entry(address))).toBeNull();
});

test('some entries are told by their titles', () => {
  const getScreen = (address: string, title: string) =>
    parseMenuUrl(entry(address, title))?.screenName;
  jest
    .spyOn(configService, 'getAnalyticsTemplateResponsiveZeltPlus')
    .mockReturnValue(['Costs', 'Trade Flows']);
  expect(getScreen('/forwardCurvesCharting', 'Costs')).toBeUndefined();
  expect(getScreen('/forwardCurvesCharting', 'Trade Flows')).toBe('forwardCurvesCharting');
  expect(getScreen('/x?keySector=Oil&contentType=Briefing', 'Briefings')).toBe('Spotlights');

  const flag = jest.spyOn(configService.featureFlags, 'getValue').mockReturnValue(true);
  expect(getScreen('/x?keySector=Oil', 'Client Events')).toBe('ClientEvents');
  flag.mockReturnValue(false);
  expect(getScreen('/x?keySector=Oil', 'Client Events')).toBeUndefined();
});

describe('opening an entry', () => {
  const Platform = 'https://platform.example';
  const onPlatform = (hash: string) => ({ source: { uri: `${Platform}/web/index.html${hash}` } });

  test.each([
    ['#tavrin/other', 'web-sheet', onPlatform('#tavrin/other?pdpmobile=1')],
    ['#tavrin/other?a=b', 'web-sheet', onPlatform('#tavrin/other?a=b&pdpmobile=1')],
    ['https://a.example/b', 'web-sheet', { source: { uri: 'https://a.example/b' } }],
    ['https://a.example/b.pdf', 'document-viewer', { keyFileFormat: '3' }],
  ])('%s shows the %s', (url, id, params) => {
    const show = jest.fn();
    jest.spyOn(configService, 'getEnv').mockReturnValue({ Platform } as never);
    jest.spyOn(NavigationService, 'getOverlayManager').mockReturnValue({ show } as never);
    MenuItemNode.create('Entry', url).getNavigationHandler().handle();
    expect(show.mock.calls).toMatchObject([[{ id, params }]]);
  });

  test('that is locked only says so', () => {
    const show = jest.fn();
    jest
      .spyOn(NavigationService, 'getNotificationManager')
      .mockReturnValue({ show, hide: jest.fn() });
    const navigate = jest.spyOn(NavigationService, 'navigate');
    const locked = entry('/forwardCurvesCharting');
    locked.IsAuthorized = false;
    locked.getNavigationHandler().handle();
    expect(show).toHaveBeenCalledWith({ message: expect.stringContaining('not part of your') });
    expect(navigate).not.toHaveBeenCalled();
  });
});
