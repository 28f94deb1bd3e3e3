import { newsDetailsReducer } from '@/features/article/newsDetails';
import {
  addToFavoriteReports,
  favoriteReportsReducer,
  fetchFavoriteReportsSuccess,
} from '@/features/bookmarks/reports/favorites/slice';
import { lastFetchDatesReducer } from '@/features/lastFetchDates/slice';
import { getStore } from '@/hub/appStore';
import { NavigationService } from '@/hub/NavigationService';
import { newsApi } from '@/records/articles/service';
import { searchApi } from '@/records/search/service';
import { switchToOffline } from '@/store/user/slice';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';

import { createReports } from '../../../service/data/reports/createReports';
import { deepLinkParser } from './deepLinkParser';
import { MissingContent } from './LinkHandler';
import { closeFront, openOverDashboard } from './overDashboard';
import { pushPayloadParser } from './pushPayloadParser';

const web = 'https://connect.example.com/web/index.html#tavrin/';

jest.mock('./overDashboard');

const service = setUpTestService();

const navigate = jest.mocked(openOverDashboard);
const show = jest.fn();
const hide = jest.fn();
const showImage = jest.fn();
const showPush = jest.fn();
const getArticle = jest.fn(async (Id: string) => ({ Id }));
const getSymbols = jest.fn(async () => ({ Items: [{ Symbol: 'PCX001' }] }));
Object.assign(newsApi, { getArticle });
Object.assign(searchApi, { getSymbols });

beforeEach(() => {
  jest.clearAllMocks();
  createTestStore({
    reducers: {
      newsDetails: newsDetailsReducer,
      lastFetchDates: lastFetchDatesReducer,
      favoriteReports: favoriteReportsReducer,
    },
  });
  NavigationService.initOverlayRef({
    show,
    hide,
    updateParams: jest.fn(),
    setFormsAside() {},
    returnForms() {},
    activeOverlays: [],
  });
  NavigationService.initModalImageRef({ show: showImage, hide, play: jest.fn(), isOpen: false });
  NavigationService.initPushNotificationManager({ show: showPush });
});

const open = (link: string) => deepLinkParser.parse(web + link).handle((_name, show) => show());

test.each([
  [
    'topic?serviceline=Crude%20Oil&topic=Dated%20Brent',
    ['topicPage', { serviceline: 'Crude Oil', commodity: 'Dated Brent', Title: 'Dated Brent' }],
  ],
  [
    'rptsSearch?keySector=Oil&reportType=Market%20Reports',
    [
      'templateReports',
      { serviceLine: 'Oil', reportType: 'Market Reports', title: 'Market Report' },
    ],
  ],
  [
    'rptsSearch?keySector=Agriculture,%20Rice&reportType=Market%20Reports',
    [
      'templateReports',
      { serviceLine: 'Agriculture, Rice', reportType: 'Market Reports', title: 'Market Report' },
    ],
  ],
  [
    'topic?serviceline=Gas&topic=Gas%2050%&menuServiceLine=European%20Gas',
    [
      'topicPage',
      {
        serviceline: 'Gas',
        commodity: 'Gas 50%',
        Title: 'Gas 50%',
        menuServiceLine: 'European Gas',
      },
    ],
  ],
  [
    'analyticsResearch?keySector=Agriculture%2C%20Rice&geography=Asia%2CMiddle%20East',
    [
      'AnalyticsResearch',
      {
        serviceLine: 'Agriculture, Rice',
        geography: ['Asia', 'Middle East'],
        title: 'Agriculture, Rice',
      },
    ],
  ],
  [
    'analyticsResearch?keySector=Oil&commodity=&geography=',
    ['AnalyticsResearch', { serviceLine: 'Oil', commodity: [], geography: [], title: 'Oil' }],
  ],
  [
    'analytics/time-series?sector=Oil&key=doe',
    ['AnalyticsTemplate', { serviceLine: 'Oil', dataType: 'Doe', title: 'Oil' }],
  ],
  ['landingpage?path=moc', ['moc']],
  ['rptsSearch', ['reports']],
  [
    'profiles?keySector=Crude%20Oil',
    ['analyticsReports', { dataType: 'Crude Oil_profiles', serviceLine: 'Crude Oil' }],
  ],
  ['briefings?keySector=Crude%20Oil', ['Spotlights', { sector: 'Crude Oil', from: 'Briefings' }]],
  [
    'bot?keySector=Oil%2FGas',
    [
      'searchTemplatePage',
      { contentType: 'Botes', title: 'Bids,Offers,Trades', keySector: 'Oil/Gas' },
    ],
  ],
  [
    'priceprofile?symbol=PCX001',
    ['priceProfile', { id: 'PCX001', location: 'share', locationName: '' }],
  ],
  [
    'rptsSearch?path=archive&report=Oil%20%26%20Gas%2C%20daily',
    ['reportArchives', { item: { ReportName: 'Oil & Gas, daily' } }],
  ],
  [
    'rptsSearch?keySector=Oil%20%26%20Gas&type=Analytics',
    ['analyticsReports', { dataType: 'Analytics_Research_Oil & Gas', serviceLine: 'Oil & Gas' }],
  ],
  ['query', ['UpstreamData']],
  ['query?dataSet=wells%2F1', ['UpstreamData', { dataSetId: 'wells/1' }]],
  ['bookmarks', ['bookmarks']],
])('the link %s opens its page', async (link, target) => {
  await open(link);

  expect(navigate.mock.calls).toEqual([target]);
  expect(closeFront).toHaveBeenCalled();
});

test.each([
  'topic?serviceline=Metals%20%26%20Mining&topic=Copper',
  'analyticsResearch?keySector=Metals & Mining',
  'analyticsResearch?keySector=Oil&geography=Europe',
  'analytics/time-series?sector=Oil&key=doe',
  'subscriberNotes?keySector=Crude%20Oil',
  'landingpage?path=moc',
  'query',
])('what a newsletter adds to the link %s changes nothing', async (link) => {
  await open(link);
  const mark = link.includes('?') ? '&' : '?';
  await open(`${link}${mark}utm_source=news/alerts&utm_campaign=doe-rptsSearch-price-alerts`);
  expect(navigate).toHaveBeenCalledTimes(2);
  expect(navigate.mock.calls[1]).toEqual(navigate.mock.calls[0]);
});

test('a link of a home-screen widget opens its tab one turn later', async () => {
  await deepLinkParser.parse('tavrin://open/alertFeed').handle((_name, show) => show());
  expect(navigate).not.toHaveBeenCalled();

  await until(() => navigate.mock.calls.length);
  expect(navigate).toHaveBeenCalledWith('alertFeed');
});

test.each([
  'newsArticle?articleID=',
  'dashboard',
  'unknown',
  'briefings',
  'newsArticle?articleID=..',
  'newsArticle?articleID=%2E%2E',
  'previewDocument?id=R1%22%20OR%20id:%20%22R2',
  'priceprofile?symbol=PCX001),(PCX002',
])('the link %s opens nothing and asks for nothing', async (link) => {
  await open(link).catch(() => {});

  expect(navigate).not.toHaveBeenCalled();
  expect(show).not.toHaveBeenCalled();
  expect(getArticle).not.toHaveBeenCalled();
  expect(await service.getRequests()).toEqual([]);
});

test('an article opens in the article sheet, and breaking news leaves open what is there', async () => {
  await open('newsArticle?articleID=A1&location=mail');
  expect(show).toHaveBeenCalledWith({
    id: 'news-details',
    mode: 'reset',
    params: expect.objectContaining({ itemId: 'A1', newsTab: 'all', location: 'mail' }),
  });
  expect(show.mock.calls[0]?.[0].params.selector()).toEqual({ data: [{ Id: 'A1' }] });

  jest.clearAllMocks();
  await open('newsArticle?articleID=A2&importantStory=1');
  expect(closeFront).not.toHaveBeenCalled();
  expect(show).not.toHaveBeenCalled();
});

test('the link of a spreadsheet opens that, and not the first file of its report', async () => {
  await signInTestUser(getStore());
  const files = [
    { Id: 'F1', MimeType: 'pdf' },
    { Id: 'F2', MimeType: 'xlsx' },
  ];
  const report = { Id: 'R1', ReportName: 'Outlook', PublicationGrouping: files };
  await service.setAnswers([{ path: '/news/v1/search', body: { Items: [report] } }]);
  await open('previewDocument?id=F2');
  expect(show.mock.calls[0]?.[0].params).toMatchObject({ id: 'F2', mimeType: 'xlsx' });
});

test('the link of a report still opens it when newer issues are out', async () => {
  await signInTestUser(getStore());
  const older = createReports(Date.now()).find(({ isArchived }) => isArchived)?.item;
  await open(`previewDocument?id=${older?.Id}`);
  expect(show.mock.calls[0]?.[0].params).toMatchObject({ id: older?.Id, title: older?.ReportName });
});

test('the link of an upstream document, which is no report, opens the document', async () => {
  await signInTestUser(getStore());
  const documents = await newsApi.getUpstreamDocuments({ page: 1, filters: {} });
  const [, document] = documents.Result.Value.Items;
  await open(`previewDocument?id=${document?.Id}`);
  expect(show.mock.calls[0]?.[0].params).toMatchObject({
    id: document?.Id,
    title: document?.WellIdentifier,
  });
});

test('offline, the link of a saved report opens its copy', async () => {
  const { dispatch } = getStore();
  const saved = { packageShortCode: 'OUT', language: 'English' };
  const PublicationGrouping = [{ Id: 'F1', MimeType: 'pdf' }];
  const issue = { Id: 'R1', PackageShortCode: 'OUT', Language: 'English', PublicationGrouping };
  dispatch(addToFavoriteReports({ bookmarkReports: [saved] }));
  dispatch(fetchFavoriteReportsSuccess(issue));
  dispatch(switchToOffline());
  await open('previewDocument?id=R1');
  expect(show.mock.calls[0]?.[0].params).toMatchObject({ id: 'F1', mimeType: 'pdf' });
  await expect(open('previewDocument?id=R2')).rejects.toThrow('OFFLINE_MODE_ERROR');
});

test('reports and infographics are searched for by their id', async () => {
  await signInTestUser(getStore());
  await service.setAnswers([
    { path: '/news/v1/search', times: 1, body: { Items: [{ Id: 'R1', ReportName: 'Outlook' }] } },
    { path: '/news/v1/search', times: 1, body: { Items: [{ Id: 'I1' }] } },
    { path: '/news/v1/search', times: 2, body: { Items: [] } },
  ]);

  await open('previewDocument?id=R1');
  await open('insightsInfographics?query=%20&id=I1');
  await expect(open('previewDocument?id=R2')).rejects.toThrow(MissingContent);

  expect(show.mock.calls).toEqual([
    [
      {
        id: 'document-viewer',
        mode: 'reset',
        params: { title: 'Outlook', id: 'R1', mimeType: 'pdf' },
      },
    ],
  ]);
  expect(showImage.mock.calls).toEqual([[{ imageId: 'I1', item: { Id: 'I1' } }]]);
  const requests = await service.getRequests(/search/);
  expect(requests.map(({ body }) => body?.query)).toEqual([
    'id: "R1"',
    'id: "I1"',
    'id: "R2"',
    // In the archive, and among the upstream documents.
    'id: "R2"',
    'id: "R2"',
  ]);
});

test.each([
  [
    { dataType: 'Pricing', symbol: 'PCX001' },
    { itemType: 'prices', itemData: { Symbol: 'PCX001' } },
  ],
  [
    { dataType: 'Articles', reportId: 'A1', importantStory: '1' },
    { itemType: 'articles', itemData: { Id: 'A1' } },
  ],
  [{ dataType: 'Pricing', symbol: 5 }, undefined],
  [{ dataType: 'Pricing' }, undefined],
  [{ dataType: 'Weather', reportId: 'A1' }, undefined],
  [undefined, undefined],
])('the push %j is previewed as %j', async (extras, preview) => {
  await pushPayloadParser.parse(extras).handleInAppPreview();

  expect(showPush.mock.calls).toEqual(preview ? [[preview]] : []);
});
