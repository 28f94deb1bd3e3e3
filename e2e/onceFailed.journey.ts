import { after, describe, test } from 'node:test';

import { closeBrowser, signIn, withApp } from './harness';
import { follow, openHeaderMenu, press, pressId, see, seeId, type Step, turn } from './steps';

after(closeBrowser);

const retry = press(/^Retry$/i);
const toMenu: Step[] = [signIn, seeId('news-item'), pressId('tab-button-menu'), see('Saved Items')];
const toForecast = follow('analytics/time-series?sector=Crude%20Oil&datatype=Price%20Forecast');

/**
 * A request that fails a single time, and the steps of somebody who goes on from there: they end at
 * what was missing.
 */
// prettier-ignore
const ways: Record<string, [request: string, ...steps: Step[]]> = {
  'the workspace in the menu': ['menu.type=top', ...toMenu, seeId(/^workspace-menu-button/)],
  'the profiles in the search': ['menu.type=custom_pages.route=%252A', ...toMenu, pressId('tab-button-search'), seeId('search/profiles')],
  'the saved searches': ['configurations/searchBookmarks', ...toMenu, pressId('tab-button-search'), pressId('saved'), retry, seeId('saved-search')],
  'the parts of a dashboard': ['powerbi/dashboard', ...toMenu, follow('bookmarks'), turn('bookmark/dashboards'), press('LNG Monitor'), retry, seeId('powerbi-report')],
  'the report of a dashboard': ['powerbi/embedparams', ...toMenu, follow('bookmarks'), turn('bookmark/dashboards'), press('LNG Monitor'), retry, seeId('powerbi-report')],
  'the refinery outages': ['quicksight/dashboard', ...toMenu, pressId(/^commodity-markets-menu-button/), press('Oil'), press('Data & Analytics'), press('Refinery Outages'), retry, seeId('quicksight-dashboard')],
  'the currencies of a forecast': ['advancedcharting/config', ...toMenu, toForecast, see('Dated Brent'), openHeaderMenu, press('Options'), retry, press('Currency Conversion'), see('EUR')],
  'the currencies of a calculation': ['advancedcharting/config', ...toMenu, pressId('tab-button-search'), turn('search/prices'), (page) => page.getByTestId('search-input').fill('bonny'), (page) => page.keyboard.press('Enter'), seeId('Search-filter-button'), pressId('analytics-template-context-menu-button-icon'), press('New Calculation'), (page) => page.getByRole('checkbox').first().click(), (page) => page.getByRole('checkbox').nth(1).click(), pressId('next-button'), retry, see('FX Conversions')],
  'the disclaimer of the chat': ['isclaimer', ...toMenu, pressId(/^chat-ai-menu-button/), retry, seeId('accept')],
  'the data type of upstream data': ['endpoint-information/all', ...toMenu, pressId(/^data-query-button/), retry, see('Upstream')],
};

describe('what has failed once has a way on:', { concurrency: 3 }, () => {
  for (const [name, [path, ...steps]] of Object.entries(ways)) {
    test(name, () =>
      withApp({}, async ({ page, control }) => {
        await control('PUT', 'answers', [{ path, status: 500, times: 1 }]);
        for (const step of steps) await step(page, 'full@example.com');
      }),
    );
  }
});
