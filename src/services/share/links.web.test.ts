import { configService } from '@/config/configService';
import { MAIN_ROUTES, MENU_ROUTES, SEARCH_ROUTES } from '@/hub/names';

import { getPageLink, type SharedPage } from './pageLinks';
import { getEncodedTopicURL, getDecodedTopicURL } from './topicEncoding';
import { createReportUrl, getArticleLink } from './webLinks';

const web = 'https://web.test/web/index.html#';

beforeEach(() => {
  const [environment] = configService.getAllEnvs();
  if (!environment) throw new Error('No environment');
  jest
    .spyOn(configService, 'getEnv')
    .mockReturnValue({ ...environment, Platform: 'https://web.test' });
});
afterEach(() => jest.restoreAllMocks());

const sector = { serviceLine: 'Oil & Gas', sector: 'Oil & Gas', keySector: 'Oil & Gas' };
const encoded = 'Oil%20%26%20Gas';

test.each<[SharedPage, string]>([
  [
    {
      route: MAIN_ROUTES.TopicPage,
      routeParams: { serviceline: 'Oil & Gas', commodity: 'Crude/Oil' },
    },
    'topic?serviceline=Oil%20%26%20Gas&topic=Crude/Oil',
  ],
  [
    {
      route: MAIN_ROUTES.TopicPage,
      routeParams: { serviceline: 'Gas', commodity: 'Gas', menuServiceLine: 'European Gas' },
    },
    'topic?serviceline=Gas&topic=Gas&menuServiceLine=European%20Gas',
  ],
  [
    {
      route: MENU_ROUTES.AnalyticsResearch,
      routeParams: { ...sector, commodity: [], geography: ['Asia', 'Middle East'] },
    },
    `analyticsResearch?keySector=${encoded}&geography=Asia%2CMiddle%20East`,
  ],
  [
    { route: MAIN_ROUTES.SearchTemplatePage, routeParams: { ...sector, contentType: ['Botes'] } },
    `bot?keySector=${encoded}`,
  ],
  [
    {
      route: MAIN_ROUTES.SearchTemplatePage,
      routeParams: { ...sector, contentType: 'SubscriptionNotice' },
    },
    `subscriberNotes?keySector=${encoded}`,
  ],
  [
    { route: MAIN_ROUTES.SearchTemplatePage, routeParams: { ...sector, contentType: 'Tenders' } },
    `Tenders?keySector=${encoded}`,
  ],
  [
    { route: MENU_ROUTES.AnalyticsTemplate, routeParams: { ...sector, dataType: 'Doe' } },
    `analytics/time-series?sector=${encoded}&key=Doe`,
  ],
  [
    { route: MENU_ROUTES.AnalyticsTemplate, routeParams: { ...sector, dataType: 'Supply/Net' } },
    `analytics/time-series?sector=${encoded}&datatype=Supply%2FNet`,
  ],
  [
    { route: MENU_ROUTES.AnalyticsTemplate, routeParams: { ...sector, dataType: 'oil_profiles' } },
    `profiles?keySector=${encoded}`,
  ],
  [{ route: MAIN_ROUTES.Reports }, 'rptsSearch?type=Reports'],
  [
    { route: MAIN_ROUTES.Reports, routeParams: { reportType: 'Market Reports' } },
    'rptsSearch?reportType=Market%20Reports',
  ],
  [
    { route: MAIN_ROUTES.TemplateReports, routeParams: { ...sector, reportType: 'A/B' } },
    `rptsSearch?keySector=${encoded}&reportType=A/B`,
  ],
  [
    {
      route: MAIN_ROUTES.AnalyticsReports,
      fromScreen: MENU_ROUTES.Profiles,
      routeParams: sector,
    },
    `profiles?keySector=${encoded}`,
  ],
  [
    { route: MAIN_ROUTES.AnalyticsReports, routeParams: sector },
    `rptsSearch?keySector=${encoded}&type=Analytics`,
  ],
  [
    {
      route: MAIN_ROUTES.ReportArchives,
      routeParams: { item: { ReportName: 'Oil & Gas, daily' }, dataType: 'oil_profiles' },
    },
    'rptsSearch?path=archive&report=Oil%20%26%20Gas%2C%20daily',
  ],
  [
    { route: MAIN_ROUTES.UpstreamData, routeParams: { dataSetId: 'wells/1' } },
    'query?dataSet=wells%2F1',
  ],
  [
    { route: MENU_ROUTES.Spotlights, name: MENU_ROUTES.Briefings, routeParams: sector },
    `briefings?keySector=${encoded}`,
  ],
  [{ route: MENU_ROUTES.Spotlights, routeParams: sector }, `spotlights?keySector=${encoded}`],
  [{ route: SEARCH_ROUTES.SearchPriceProfile, id: 'PCAAS00' }, 'priceprofile?symbol=PCAAS00'],
  [{ route: MAIN_ROUTES.Support }, ''],
])('%j: %s', (page, route) => expect(getPageLink(page)).toBe(`${web}tavrin/${route}`));

test.each([
  [{ Id: '7', isOldArticle: true }, 'tavrinlng/news/article?id=7&keyproductlinktype=20'],
  [{ Id: '7', ContentType: 'Infographic' }, 'tavrin/insightsInfographics?query=%20&id=7'],
  [{ Id: '7', ContentType: 'News' }, 'tavrin/newsArticle?articleID=7'],
])('article %j: %s', (article, route) => {
  expect(getArticleLink({ Headline: 'Crude', ...article })).toBe(web + route);
});

test.each([
  [{ url: 'https://a.test', id: '1' }, 'https://a.test'],
  [{ id: '1' }, `${web}tavrin/previewDocument?id=1`],
  [{ id: ['1', '2'] }, [`${web}tavrin/previewDocument?id=1`, `${web}tavrin/previewDocument?id=2`]],
  [{ keyFileFormat: 3, keyFileVersion: 9 }, `${web}news/file?keyfileversion=9&KeyFileFormat=3`],
  [{ keyFileFormat: 3 }, ''],
])('report %j: %j', (report, link) => expect(createReportUrl(report)).toEqual(link));

test('a topic comes back out of its link', () => {
  expect(getDecodedTopicURL(getEncodedTopicURL('Oil & Gas 50%'))).toBe('Oil & Gas 50%');
});
