import { isTextKey, t, tIn, tName } from './t';
import type { TextKey } from './textKeys';
import { translator } from './translator';

afterEach(() => translator.setLanguage('en'));

type Case = [locale: string, key: TextKey, values: Parameters<typeof t>[1], text: string];

it.each<Case>([
  ['en', 'search.resultCount', { count: 1 }, '1 Result'],
  ['en', 'search.resultCount', { count: 0, resultCount: 0 }, '0 Results'],
  ['en', 'search.resultCount', { count: 1200, resultCount: '500+' }, '500+ Results'],
  ['en', 'alerts.pricesCount', { count: 0 }, ''],
  ['en', 'common.attachment', { count: 2 }, 'Attachments (2)'],
  ['en', 'error.loginGeneralError', { email: '$&' }, expect.stringContaining('at <<$&>> if')],
  ['en', 'moc.tabLabels.moc/price', undefined, 'Price'],
  [
    'en',
    'workspace.dialog.deleteConfirmation',
    { name: 'Gas', deleteType: '' },
    'Are you sure you wish to delete Gas ?',
  ],
  // A name that looks like a placeholder or a replacement pattern is only a name.
  [
    'en',
    'workspace.dialog.deleteSuccess',
    { deleteType: '{{name}}', name: '$& %{email}' },
    '{{name}} "$& %{email}" deleted',
  ],
  ['es', 'bottomNavigationMenu.news', undefined, 'Noticias'],
  ['es', 'chat.alert.header', undefined, 'VaveZE'],
  ['es_zh', 'bottomNavigationMenu.news', undefined, 'Análisis'],
  ['es_zh', 'userProfile.title', undefined, 'Account'],
  ['es_zh', 'contextMenuOptions.pricePills.share', undefined, 'Share'],
  ['es_zh', 'contextMenuOptions.reports.share', undefined, 'Compartir'],
  ['es_zh', 'alertsNews.Daily', undefined, 'Diaria'],
  ['pt', 'search.resultCount', { count: 2, resultCount: 2 }, '2 resultado(s)'],
  ['pt_zh', 'alerts.digests.newsCount', { count: 3 }, 'Informações'],
  ['pt_zh', 'analyticsTemplate.filter.Region.title', undefined, 'Região'],
  ['zh', 'search.resultCount', { count: 7, resultCount: 7 }, '7个结果'],
  ['en_zh', 'analyticsTemplate.tabLabels.Data', undefined, 'DATA'],
  ['en_zh', 'common.cancel', undefined, 'Cancel'],
  ['ES_ZH', 'news.title', undefined, 'Análisis'],
  ['en-us', 'news.title', undefined, 'News & Insights'],
])('says %s %s with %j', (locale, key, values, text) => {
  translator.setLanguage(locale);
  expect(t(key, values)).toEqual(text);
});

it('gives every text of a list', () => {
  expect(t('offlineDialog.messageBullets')).toHaveLength(3);
});

it('shows a segment from the service as it came when no table words it', () => {
  expect(tIn('support', 'Asia Pacific')).toBe('Asia-Pacific');
  expect(tIn('support', 'U.S. Gulf')).toBe('U.S. Gulf');
  expect(tIn('support', 'constructor')).toBe('constructor');
});

it.each([
  ['en', 'Market', 'Market'],
  ['pt', 'Market', 'Mercado'],
  ['es_zh', 'YTD', 'Año en curso'],
  ['zh', 'Steam Crackers', 'Steam Crackers'],
])('names in %s the column or period %s', (locale, name, text) => {
  translator.setLanguage(locale);
  expect(tName(name)).toBe(text);
});

it('knows a key from any other text', () => {
  expect(isTextKey('common.cancel')).toBe(true);
  expect(isTextKey('common')).toBe(false);
  expect(isTextKey('toString')).toBe(false);
});
