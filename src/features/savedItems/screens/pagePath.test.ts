import type { FavoritePage } from '@/features/bookmarks/favorites';

import { getPagePath } from './pagePath';

test.each<[path: string, Partial<FavoritePage>]>([
  ['Pages > MOC', { name: 'MOC' }],
  ['Commodity Markets > markets > Oil markets', { name: 'Oil markets', fromScreen: 'CommodityMarkets' }], // prettier-ignore
  ['Commodity Markets > LNG > Spotlights', { name: 'Spotlights', fromScreen: 'Spotlights', routeParams: { sector: 'LNG' } }], // prettier-ignore
  ['Pages > Data Query', { route: 'UpstreamData', name: 'Wells', fromScreen: 'UpstreamData' }],
])('a saved page stands under %s', (path, values) => {
  const page = { id: 'a', route: 'topicPage', name: '', routeParams: {}, fromScreen: 'dashboard' };
  expect(getPagePath({ ...page, ...values })).toBe(path);
});
