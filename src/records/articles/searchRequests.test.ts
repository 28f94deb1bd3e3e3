import { contentTypes } from '@/constants/contentEnums';
import { setStore } from '@/hub/appStore';
import { getFacetsQuery } from '@/records/facets/facetsQuery';
import { toRegionalSettings } from '@/store/user/regionalSettings';
import { changeRegionalSettings, login } from '@/store/user/slice';
import { createTestStore } from '@/testing/createTestStore';

import { noFilters } from './filters';
import * as requests from './searchRequests';
import type { NewsSearchRequest } from './types';

beforeAll(() => {
  jest.useFakeTimers({ now: new Date('2024-01-10T09:30:00Z') });
  const { store } = createTestStore();
  store.dispatch(changeRegionalSettings(toRegionalSettings({ timezoneIANA: 'Asia/Kolkata' })));
  setStore(store);
});
afterAll(() => jest.useRealTimers());

// All days are those of a user in Mumbai.
const fiveYears = { fromDate: '2019-01-09T18:30:00.000Z', toDate: '2024-01-10T18:29:59.999Z' };
const january: [string, string] = ['2024-01-02', '2024-01-05'];
const januaryDays = { fromDate: '2024-01-01T18:30:00.000Z', toDate: '2024-01-05T18:29:59.999Z' };
const chosen = {
  ...noFilters,
  contentType: ['News'],
  subject: ['Refining'],
  region: ['Asia'],
  commodity: ['Crude Oil'],
  sector: ['Crude', ['LNG', 'Gas']],
  keyword: 'oil "crude"',
};

const cases: [name: string, body: () => NewsSearchRequest, expected: Partial<NewsSearchRequest>][] =
  [
    [
      'the top news take neither topics, nor types, nor a keyword',
      () => requests.getTopNewsRequest({ page: 1, filters: chosen }),
      {
        ...fiveYears,
        pageSize: 20,
        subjectType: 'Subject',
        subject: [],
        contentType: ['Top News', 'Flash'],
        geography: ['Asia'],
        sector: ['Crude', 'LNG', 'Gas'],
        query: '',
        language: [],
      },
    ],
    [
      'the latest news have no bounds, a blank for a query and the default types',
      () => requests.getAllNewsRequest({ page: 2, filters: noFilters }),
      { page: 2, fromDate: '', toDate: '', query: ' ', contentType: contentTypes, sector: [] },
    ],
    [
      'a keyword is encoded and ends in a blank',
      () => requests.getAllNewsRequest({ page: 1, filters: { ...chosen, period: january } }),
      {
        ...januaryDays,
        query: 'oil%20%22crude%22 ',
        contentType: ['News'],
      },
    ],
    [
      'an article is looked for by its id',
      () => requests.getAllNewsRequest({ page: 1, filters: noFilters, query: 'id: "rt-1"' }),
      { query: ' id:%20%22rt-1%22' },
    ],
    [
      'spotlights leave out what is absent',
      () => requests.getSpotlightsRequest({ page: 1, filters: { keyword: 'oil' } }),
      { contentType: ['Spotlight'], geography: [], sector: [], query: 'oil', subject: undefined },
    ],
    [
      'other written content is asked for by its own name, and client events are webinars',
      () =>
        requests.getWrittenContentRequest({
          page: 1,
          filters: { 'Content Type': ['Client Events', 'Other', 'Other News'] },
          query: '() AND (crude)',
          defaultContentTypeData: ['News'],
        }),
      { contentType: ['Webinar', 'WrittenContentOther'], query: '() AND (crude)', subject: [] },
    ],
    [
      'infographics come fifty at a time',
      () =>
        requests.getNewsInfographicsRequest({
          page: 1,
          filters: { period: january, keyword: 'a&b', sector: [] },
        }),
      {
        pageSize: 50,
        subjectType: '',
        ...januaryDays,
        query: 'a&b',
        language: undefined,
      },
    ],
    [
      'a preview of an alert shows yesterday and today',
      () => requests.getAlertNewsRequest({ filters: { keyword: ' oil ' }, query: 'unused' }),
      {
        page: 1,
        fromDate: '2024-01-08T18:30:00.000Z',
        toDate: '2024-01-10T18:29:59.000Z',
        query: 'oil',
      },
    ],
    [
      'the edition of a report is looked for from two days before',
      () => requests.getSearchReportsRequest({ page: 1, filters: { period: '2024-01-05' } }),
      { fromDate: '2024-01-03', toDate: undefined, language: undefined },
    ],
    [
      'featured reports of several sectors',
      () =>
        requests.getReportsRequest({
          page: 1,
          filters: { sector: [['Crude,LNG']], subject: [] },
          query: '""',
          subjectType: '',
          isFromAnalyticsResearch: true,
          dataType: 'Featured_1',
        }),
      {
        ...fiveYears,
        sector: ['Crude', 'LNG'],
        query: String.raw`\"\"`,
        subjectType: undefined,
        subject: undefined,
        importantStory: 2,
        groupBy: 'publication',
        isArchived: false,
      },
    ],
    [
      'archived reports are not grouped',
      () => requests.getReportsRequest({ filters: {}, isArchive: true, openSearch: true }),
      { isArchived: true, groupBy: undefined, opensearch: undefined },
    ],
    [
      'a search template trims what was typed',
      () => requests.getSearchTemplateRequest({ pageSize: 0, filters: noFilters, query: ' x ' }),
      { ...fiveYears, pageSize: 20, subjectType: '', query: 'x' },
    ],
  ];

test.each(cases)('%s', (_name, getBody, expected) => {
  const body: Partial<NewsSearchRequest> = getBody();
  const names = Object.keys(expected) as (keyof NewsSearchRequest)[];
  expect(Object.fromEntries(names.map((name) => [name, body[name]]))).toEqual(expected);
});

test('facets of reports are asked for in the words of the service', () => {
  const { params, paramsSerializer } = getFacetsQuery({
    searchText: ' AND type IN (a,b)',
    facets: ['commodity', 'sector'],
    contentType: 'Research Reports',
    sector: ['Crude Oil', 'LNG'],
    getHierarchy: true,
  });
  expect(params).toMatchObject({ Name: 'commodity,sector', contentType: 'Research%20Reports' });
  expect(paramsSerializer?.serialize()).toBe(
    'getHierarchy=true&Query=%20AND%20type%20IN%20(a,b)&Name=commodity,sector' +
      '&contentType=Research%20Reports&sector=Crude%20Oil%2CLNG',
  );
});

test('an unset period of facets means the last five years, and none at all no dates', () => {
  expect(getFacetsQuery({ period: ['', ''] }).params).toMatchObject(fiveYears);
  expect(getFacetsQuery({}).params).toMatchObject({ fromDate: undefined, toDate: undefined });
});

test.each([
  ['es', ['English', 'Spanish']],
  ['pt', ['English', 'Portuguese']],
  ['chn', []],
])('who reads "%s" gets news in %j', (language, expected) => {
  const { store } = createTestStore();
  setStore(store);
  const user = { token: null, internalUser: false, isLMEUser: false, language };
  store.dispatch(login({ user, method: 'credentials', isTablet: false }));
  expect(requests.getTopNewsRequest({ filters: noFilters }).language).toEqual(expected);
});
