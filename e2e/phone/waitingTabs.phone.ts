import { MENU_ROUTES, WATCHLIST_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';

import { journey } from './harness/journey';

journey(
  'a screen inside a tab opens by its name while the first news are still on their way',
  async ({ signIn, see }) => {
    await signIn();
    await see({ id: 'tab-button-menu' });
    NavigationService.navigate(MENU_ROUTES.CommodityMarkets);
    await see({ id: 'Commodity Markets-heading' });
    NavigationService.navigate(WATCHLIST_ROUTES.WatchlistEditor);
    await see({ id: 'next' });
  },
  {
    isSignedIn: false,
    prepare: ({ control }) =>
      control('PUT', 'answers', [{ path: '/news/v1/search$', delay: 60_000 }]),
  },
);
