/*
 * Runs one browser test for each entry of a table, to show that filter data can still be had after
 * the service has failed to deliver it. An entry pairs the failures with the steps of a user. The
 * failures are handed to the service before the sign-in, so that the first load already meets
 * them; the steps run in order once a news item shows. Each list of steps ends by waiting for
 * something that the failed load had held back.
 */
import { after, test } from 'node:test';

import type { AnswerRule } from '../service/requestLog';
import { closeBrowser, signIn, withApp } from './harness';
import {
  findCrudePrices,
  follow,
  press,
  pressId,
  pressLabel,
  see,
  seeId,
  type Step,
  turn,
} from './steps';

after(closeBrowser);

const retry = press('Retry');
/**
 * Refuses a path with status 500 a single time, so that a later request for it can succeed. Two
 * failures in a row take two such rules, as for the found prices.
 */
const once = (path: string): AnswerRule => ({ path, status: 500, times: 1 });

const cases: Record<string, [failures: AnswerRule[], steps: Step[]]> = {
  'the filter of the top news': [
    [once('/v3/search/facets')],
    [
      see('There was an issue loading this data.'),
      pressId('topNews-filter-button'),
      see('Key Sector'),
    ],
  ],
  'the filter of a topic': [
    [once('/commodities/entitled')],
    [
      follow('topic?serviceline=Crude%20Oil&topic=Dubai'),
      turn('topicPage/news'),
      pressId('topic-page-news-filter-button-icon'),
      press('Commodity'),
      retry,
      see('Select All'),
    ],
  ],
  'the filter of found prices, which has failed twice': [
    [once('/search/v1/search/facets'), once('/search/v1/search/facets')],
    [
      pressId('tab-button-search'),
      (page) => page.getByTestId('search-input').fill('crude'),
      (page) => page.keyboard.press('Enter'),
      pressId('Search-filter-button'),
      retry,
      see('Market Data Category'),
    ],
  ],
  'the filters of a chart, and the search with them': [
    [once('/search/v1/search/facets'), { ...once('/symbol/search'), asks: '"pageSize":40' }],
    [
      follow('advancedcharting'),
      seeId('ac-watchlist-button-icon'),
      pressLabel('actions'),
      press('Search by Filters'),
      press(/^Price Assessment$/i),
      retry,
      findCrudePrices,
      retry,
      seeId(/^symbol-PCA123/),
    ],
  ],
  'the markets of bids and offers, and what they offer': [
    [once('/v1/markets'), once('facet.field=commodity')],
    [
      follow('workspace'),
      pressId('expand-Bids and offers'),
      pressId('heards-filter-button-icon'),
      retry,
      retry,
      see('Service Line'),
    ],
  ],
};

for (const [what, [failures, steps]] of Object.entries(cases)) {
  test(`${what} can be had where they were missing`, () =>
    withApp({}, async ({ page, control }) => {
      await control('PUT', 'answers', failures);
      await signIn(page);
      // The steps share one page and build on each other, so each is awaited before the next
      // begins.
      for (const step of [seeId('news-item'), ...steps]) await step(page, '');
    }));
}
