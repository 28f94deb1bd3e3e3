import assert from 'node:assert/strict';
import { after, describe, test } from 'node:test';

import { DASHBOARD_TABS, MAIN_ROUTES, MENU_ROUTES, Overlays } from '@/hub/names';

import { assertAccessible } from './accessibility';
import { collectFaults, findStrayTexts } from './faults';
import { closeBrowser, signIn, withApp } from './harness';
import { waitUntilOpen } from './openScreens';
import { showTopNews } from './screens';
import { eventually } from './waits';

after(closeBrowser);

/**
 * Each entry of the main menu by the beginning of its test id, and the screen or sheet that it
 * opens.
 */
const menuEntries: Record<string, string> = {
  workspace: 'WorkspaceList',
  search: DASHBOARD_TABS.Search,
  'chat-ai': Overlays.VaveZESheet,
  bookmarks: MAIN_ROUTES.Bookmarks,
  calculations: MENU_ROUTES.Calculations,
  watchlist: DASHBOARD_TABS.Watchlist,
  'news-and-insights': DASHBOARD_TABS.News,
  'market-activity': MENU_ROUTES.MarketActivity,
  'commodity-markets': MENU_ROUTES.CommodityMarkets,
  reports: MENU_ROUTES.ReportPage,
  'advanced-charting': MAIN_ROUTES.AdvancedCharting,
  'forward-curve-charting': MAIN_ROUTES.ForwardCurvesCharting,
  maps: MAIN_ROUTES.Maps,
  'data-query': MAIN_ROUTES.UpstreamData,
  alerts: MAIN_ROUTES.Alerts,
  'alert-feed': DASHBOARD_TABS.AlertFeed,
  settings: MAIN_ROUTES.ProfileAndSettings,
  support: MAIN_ROUTES.Support,
};

/** The number of entries that each user's main menu has. */
const readers = { full: 18, news: 6, china: 17, spanish: 18 };

describe('every entry of the main menu opens its screen', { concurrency: 4 }, () => {
  for (const [reader, count] of Object.entries(readers)) {
    test(`for ${reader}@example.com`, () =>
      withApp({}, async ({ page }) => {
        const faults = collectFaults(page);
        const entries = page.getByRole('button').and(page.getByTestId(/-button \d+ of \d+$/));
        await signIn(page, `${reader}@example.com`);
        await page.getByTestId('news-item').first().waitFor();
        for (let index = 0; index < count; index += 1) {
          await showTopNews(page);
          await page.getByTestId('tab-button-menu').click();
          // Most entries appear after the first cards of the news.
          await eventually(async () => assert.equal(await entries.count(), count));
          const entry = entries.nth(index);
          const id = (await entry.getAttribute('data-testid')) ?? '';
          const name = /^(.+?)(-menu(-un-read|-read)?)?-button/.exec(id)?.[1] ?? '';
          await entry.click();
          await waitUntilOpen(page, menuEntries[name] ?? id);
          await page
            .getByRole('progressbar')
            .filter({ visible: true })
            .first()
            .waitFor({ state: 'hidden' });
          await assertAccessible(page, id);
          const strayTexts = await findStrayTexts(page);
          assert.deepEqual({ id, faults, strayTexts }, { id, faults: [], strayTexts: [] });
        }
      }));
  }
});
