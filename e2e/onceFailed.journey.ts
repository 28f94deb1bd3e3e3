import { after, describe, test } from 'node:test';

import type { AnswerRule } from '../service/requestLog';
import { closeBrowser, signIn, withApp } from './harness';
import { findPricesToAdd } from './lists';
import {
  findCrudePrices,
  follow,
  openHeaderMenu,
  press,
  pressId,
  pressLabel,
  see,
  seeId,
  type Step,
  turn,
} from './steps';

after(closeBrowser);

const retry = press(/^Retry$/i);
const once = (path: string): AnswerRule => ({ path, status: 500, times: 1 });
const toNews: Step[] = [signIn, seeId('news-item')];
const toMenu: Step[] = [...toNews, pressId('tab-button-menu'), see('Saved Items')];
/** Saved searches are asked for while the first articles are read, before anybody opens the search. */
const SAVED_SEARCHES = 'configurations/searchBookmarks';
const signInUntil =
  (path: string): Step =>
  (page, user) =>
    Promise.all([
      page.waitForResponse((answer) => answer.url().includes(path)),
      signIn(page, user),
    ]);
const toForecast = follow('analytics/time-series?sector=Crude%20Oil&datatype=Price%20Forecast');

/**
 * Requests that fail a single time, and the steps of somebody who goes on from there: they end at what
 * was missing.
 */
// prettier-ignore
const ways: Record<string, [failures: AnswerRule[], ...steps: Step[]]> = {
  'the workspace in the menu': [[once('menu.type=top')], ...toMenu, seeId(/^workspace-menu-button/)],
  'the profiles in the search': [[once('menu.type=custom_pages.route=%252A')], ...toMenu, pressId('tab-button-search'), seeId('search/profiles')],
  'the saved searches': [[once(SAVED_SEARCHES)], signInUntil(SAVED_SEARCHES), pressId('tab-button-search'), pressId('saved'), seeId('saved-search')],
  'the saved searches, when the next try fails, too': [[{ ...once(SAVED_SEARCHES), times: 2 }], signInUntil(SAVED_SEARCHES), pressId('tab-button-search'), pressId('saved'), retry, seeId('saved-search')],
  'the parts of a dashboard': [[once('powerbi/dashboard')], ...toMenu, follow('bookmarks'), turn('bookmark/dashboards'), press('LNG Monitor'), retry, seeId('powerbi-report')],
  'the report of a dashboard': [[once('powerbi/embedparams')], ...toMenu, follow('bookmarks'), turn('bookmark/dashboards'), press('LNG Monitor'), retry, seeId('powerbi-report')],
  'the refinery outages': [[once('quicksight/dashboard')], ...toMenu, pressId(/^commodity-markets-menu-button/), press('Oil'), press('Data & Analytics'), press('Refinery Outages'), retry, seeId('quicksight-dashboard')],
  'the currencies of a forecast': [[once('advancedcharting/config')], ...toMenu, toForecast, see('Dated Brent'), openHeaderMenu, press('Options'), retry, press('Currency Conversion'), see('EUR')],
  'the currencies of a calculation': [[once('advancedcharting/config')], ...toMenu, pressId('tab-button-search'), turn('search/prices'), (page) => page.getByTestId('search-input').fill('bonny'), (page) => page.keyboard.press('Enter'), seeId('Search-filter-button'), pressId('analytics-template-context-menu-button-icon'), press('New Calculation'), (page) => page.getByRole('checkbox').first().click(), (page) => page.getByRole('checkbox').nth(1).click(), pressId('next-button'), retry, see('FX Conversions')],
  'the disclaimer of the chat': [[once('isclaimer')], ...toMenu, pressId(/^chat-ai-menu-button/), retry, seeId('accept')],
  'the data type of upstream data': [[once('endpoint-information/all')], ...toMenu, pressId(/^data-query-button/), retry, see('Upstream')],
  'the filter of the top news': [[once('/v3/search/facets')], ...toNews, see('There was an issue loading this data.'), pressId('topNews-filter-button'), see('Key Sector')],
  'the filter of a topic': [[once('/commodities/entitled')], ...toNews, follow('topic?serviceline=Crude%20Oil&topic=Dubai'), turn('topicPage/news'), pressId('topic-page-news-filter-button-icon'), press('Commodity'), retry, see('Oil')],
  'the filter of found prices': [[once('/search/v1/search/facets'), once('/search/v1/search/facets')], ...toNews, pressId('tab-button-search'), (page) => page.getByTestId('search-input').fill('crude'), (page) => page.keyboard.press('Enter'), pressId('Search-filter-button'), retry, see('Market Data Category')],
  'the filter of prices for a watchlist': [[once('/search/v1/search/facets'), once('/search/v1/search/facets')], ...toNews, (page) => findPricesToAdd(page, 'crude'), pressId('watchlist-search-filter-button'), retry, see('Currency')],
  'the filter of heards': [[once('/commodities/entitled')], ...toNews, follow('landingpage?path=heards'), seeId('heard-item'), pressId('heards-filter-button-icon'), press('Commodity'), see('Oil')],
  'the filters of a chart, and the search with them': [[once('/search/v1/search/facets'), { ...once('/symbol/search'), asks: '"pageSize":40' }], ...toNews, follow('advancedcharting'), seeId('ac-watchlist-button-icon'), pressLabel('actions'), press('Search by Filters'), press(/^Price Assessment$/i), retry, findCrudePrices, retry, seeId(/^symbol-PCA123/)],
  'the markets of bids and offers, and what they offer': [[once('/v1/markets'), once('facet.field=commodity')], ...toNews, follow('workspace'), pressId('expand-Bids and offers'), pressId('heards-filter-button-icon'), retry, retry, see('Service Line')],
};

describe('what has failed once has a way on:', { concurrency: 3 }, () => {
  for (const [name, [failures, ...steps]] of Object.entries(ways)) {
    test(name, () =>
      withApp({}, async ({ page, control }) => {
        await control('PUT', 'answers', failures);
        for (const step of steps) await step(page, 'full@example.com');
      }),
    );
  }
});
