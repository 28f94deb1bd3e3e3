import type { FavoritePage } from '@/features/bookmarks/favorites';
import { translator } from '@/i18n/translator';

import { withOwnName } from './pageNames';
import { getPagePath } from './pagePath';

const page = { id: 'a', route: 'topicPage', name: '', routeParams: {}, fromScreen: 'dashboard' };

test.each<[path: string, Partial<FavoritePage>]>([
  ['Pages > MOC', { name: 'MOC' }],
  ['Commodity Markets > markets > Oil markets', { name: 'Oil markets', fromScreen: 'CommodityMarkets' }], // prettier-ignore
  ['Commodity Markets > LNG > Spotlights', { name: 'Spotlights', fromScreen: 'Spotlights', routeParams: { sector: 'LNG' } }], // prettier-ignore
  ['Pages > Data Query', { route: 'UpstreamData', name: 'Wells', fromScreen: 'UpstreamData' }],
])('a saved page stands under %s', (path, values) => {
  expect(getPagePath({ ...page, ...values })).toBe(path);
});

test.each<[path: string, Partial<FavoritePage>]>([
  ['Páginas > Informes', { route: 'reports' }],
  ['Páginas > Informes > Informes de mercado', { route: 'reports', routeParams: { reportType: 'Market Reports' } }], // prettier-ignore
  ['Páginas > Anteriores: LNG Daily', { route: 'reportArchives', routeParams: { item: { ReportName: 'LNG Daily' } } }], // prettier-ignore
  ['Páginas > LNG > Avisos a suscriptores', { route: 'searchTemplatePage', routeParams: { contentType: 'SubscriptionNotice', keySector: 'LNG' } }], // prettier-ignore
  ['Páginas > LNG', { name: 'LNG' }],
])(
  'a page that was saved in Chinese stands under %s for a Spanish reader',
  async (path, values) => {
    await translator.loadTables();
    translator.setLanguage('es');
    expect(getPagePath(withOwnName({ ...page, name: '报告', ...values }))).toBe(path);
    translator.setLanguage('en');
  },
);

test.each([
  ['Heards', 'Heards'],
  ['SubscriptionNotice', 'Subscriber Notes'],
  ['Tenders', 'Tenders'],
  ['Botes', 'Bids, Offers, Trades'],
])('the page of a sector that lists %s is called "%s", not by the sector', (contentType, title) => {
  const routeParams = { keySector: 'LNG', contentType };
  const saved = { ...page, route: 'searchTemplatePage', subName: 'LNG', routeParams };
  expect(withOwnName(saved).subName).toBe(title);
});

const ofOil = (route: string, params: object): FavoritePage => ({
  ...page,
  route,
  fromScreen: 'AnalyticsResearch',
  routeParams: { serviceLine: 'Crude Oil', ...params },
});

test.each(['en', 'es', 'pt', 'zh'] as const)(
  'in %s, no two pages of a sector read alike',
  async (language) => {
    await translator.loadTables();
    translator.setLanguage(language);
    const pages = [
      ofOil('AnalyticsResearch', {}),
      ofOil('AnalyticsResearch', { geography: ['Europe'] }),
      ofOil('AnalyticsResearch', { commodity: ['Crude', 'Naphtha'], geography: ['Europe'] }),
      ofOil('analyticsReports', { dataType: 'Analytics_Research_Crude Oil' }),
      ofOil('analyticsReports', { dataType: 'Crude Oil_profiles' }),
      ofOil('AnalyticsTemplate', { dataType: 'Price Forecast' }),
      ofOil('AnalyticsTemplate', { dataType: 'priceforecast_altview' }),
    ];
    const names = pages.map((one) => withOwnName(one).name);
    translator.setLanguage('en');
    expect(new Set(names).size).toBe(pages.length);
  },
);
