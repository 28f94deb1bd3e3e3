import type { Facet } from '@/constants/filters';

import { getAlertFilters } from './alertFilters';
import { getDigestDescription } from './alertRecord';
import { getRequestParams, getRequestParamsForNewsAlertCheck } from './requests';
import type { AlertInput } from './types';

const facet = (Name: string, ...values: string[]): Facet => ({
  Name,
  Values: values.map((Value) => ({ Value })),
});
const offered = [
  facet('Key Sector', 'Oil', 'Gas'),
  facet('Geography', 'Asia', 'Europe'),
  facet('Content Type', 'News', 'Blog'),
  facet('Topics', 'Prices', 'Refining'),
];
const given = {
  languages: ['English'],
  userPreferenceLanguage: 'EN',
  deliveryMethods: { pushNotification: true },
  initialFacets: offered,
};
const common = {
  Frequency: 'Instant',
  IsEntitled: true,
  DeliveryMethods: ['PushNotification'],
  UserPreferenceLanguage: 'EN',
};
const english = { Key: 'language', Values: ['English'] };
const ShortTermNotification = { startDate: '', endDate: '' };
const articles = (type: object, sourcePage: string, sectors: string[] = []) => ({
  Type: 'News',
  IsCriteriaCheck: 'true',
  KeyValues: [
    { Key: 'sector', Values: sectors },
    { Key: 'geography', Values: [] },
    { Key: 'contentType', KeyValues: [type] },
    { Key: 'commodity', Values: [] },
    { Key: 'subjectArea', Values: ['Prices', 'Refining'] },
    english,
    { Key: 'metadata', KeyValues: [{ Key: 'sourcePage', Values: [sourcePage] }] },
  ],
});

// prettier-ignore
test.each<[string, AlertInput, object]>([
  ['a daily price', { type: 'prices', name: 'News', items: ['A'], languages: [], frequency: 'Daily', time: 'T', deliveryMethods: { email: true, pushNotification: true } },
    { Name: 'News', Type: 'Pricing', Values: ['A'], KeyValues: [], Frequency: 'Daily', ScheduledTime: 'T', DeliveryMethods: ['PushNotification', 'Email'] }],
  ['a report', { type: 'reports', itemData: { PackageShortCode: 'OGW', Language: 'English' } },
    { Type: 'Publication', KeyValues: [{ Key: 'packageShortCode', Values: ['OGW'] }, english] }],
  ['a report without a language', { type: 'reports', itemData: { PackageShortCode: 'OGW' } }, { Type: 'Publication' }],
  ['the news', { type: 'news' }, { ...articles({ Key: 'News' }, 'generic'), ShortTermNotification }],
  ['the rationale tab', { type: 'writtenContent', screenName: 'rationale' }, articles({ Key: 'Rationale' }, 'assessmentrationale')],
  ['subscriber notes of two sectors', { type: 'news', isFromCommodityMarkets: true, keySector: 'LNG,Steel', facetFilters: { Type: ['A'] } },
    { ...articles({ Key: 'Subscriber Notes', Values: ['A'] }, 'generic', ['LNG', 'Steel']), ShortTermNotification, isPublic: false }],
  ['outages', { type: 'outages' }, { Type: 'Outage', IsCriteriaCheck: 'false', ShortTermNotification, KeyValues: [] }],
  ['a digest', { type: 'digests', alertItem: { Id: 1, isPublic: true, Criterias: [[{ Key: 'language', Values: ['Spanish'] }]] } },
    { Type: 'Digest', isPublic: true, Criterias: [[english]] }],
])('the body of an alert on %s', (_what, input, body) => {
  expect(getRequestParams({ ...given, ...input })).toEqual({ ...common, ...body });
});

test('the look for an outage alert sends a boolean', () => {
  expect(getRequestParamsForNewsAlertCheck({ type: 'outages' }).IsCriteriaCheck).toBe(true);
});

test.each([
  [{}, {}],
  [{ Geography: ['Asia'] }, { Geography: ['Asia'] }],
])('an alert made with the choice %j reads back as %j', (facetFilters, chosen) => {
  const { KeyValues } = getRequestParamsForNewsAlertCheck({ ...given, type: 'news', facetFilters });
  expect(getAlertFilters({ Id: 1, KeyValues }, offered).facets).toEqual(chosen);
});

test('a digest counts its parts', () => {
  const Criterias = [
    [{ Key: 'symbols', Values: ['A', 'B', 'C'] }],
    [english, { Key: 'symbols', Values: ['D', 'E'] }],
    [{ Key: 'contentType', KeyValues: [{ Key: 'Heards' }] }],
  ];
  expect(getDigestDescription({ Id: 1, Criterias })).toBe('Prices (5), Market Activity (1)');
});
