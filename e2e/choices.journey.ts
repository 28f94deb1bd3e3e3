/*
 * Checks that regions picked in a filter are still sent with later searches. The tests open a list
 * by link, let chooseRegions change the choice without applying it, then set up the server's
 * answers and empty its log of requests. Only then do they press "Apply", so the log holds the
 * searches that follow, and their regions can be compared in order.
 */
import assert from 'node:assert/strict';
import { after, describe, test } from 'node:test';
import type { Page } from 'playwright-core';

import { cardsInFront, dragDown } from './feed';
import { closeBrowser, showPage, withNews } from './harness';
import { followLink, press, pressId, seeId, turnTo } from './steps';
import { eventually } from './waits';

after(closeBrowser);

type Search = { path: string; body: { geography: string[]; contentType: string[] } };

const REPORTS = 'Research Reports';
const research = 'analyticsResearch?keySector=LNG';

/** Lists that begin with what their route or their kind brings: link, tab and filter button. */
const lists: Record<string, [link: string, tab: string, filter: string]> = {
  spotlights: [research, 'Spotlights', 'spotlights-filter-button'],
  briefings: [research, 'Briefings', 'spotlights-filter-button'],
  'subscriber notes': [
    'subscriberNotes?keySector=Crude%20Oil',
    '',
    'SubscriptionNotice-filter-button',
  ],
};

const search = /news\/v1\/search$/;
const readRegions = ({ body }: Search) => body.geography;

/** Adds or leaves out the last region of a list, up to "Apply". */
async function chooseRegions(page: Page, filter: string) {
  await pressId(filter)(page, '');
  await press('Geography')(page, '');
  await page.getByRole('checkbox').last().click();
  await press('Done')(page, '');
}

describe('chosen filters outlive a failure, "Retry" and a pull:', { concurrency: 3 }, () => {
  for (const [name, [link, tab, filter]] of Object.entries(lists)) {
    test(name, () =>
      withNews({}, async ({ page, control, getRequests }) => {
        await followLink(page, link);
        if (tab) await turnTo(page, tab);
        await chooseRegions(page, filter);

        // One failure is enough: "Apply" meets it, and "Retry" then gets through.
        await control('PUT', 'answers', [{ path: search.source, status: 500, times: 1 }]);
        await control('DELETE', 'requests');
        await press('Apply')(page, '');
        await press(/^Retry$/i)(page, '');
        await dragDown(page, cardsInFront(page).first(), 220);
        await eventually(async () => {
          // Three searches are expected, in this order: the failed one, its repeat and the pull.
          // Until the first arrives, chosen is empty and the assert below makes eventually try
          // again.
          const [chosen = [], ...later] = (await getRequests<Search>(search)).map(readRegions);
          assert.notDeepEqual(chosen, []);
          assert.deepEqual(later, [chosen, chosen]);
        });
      }),
    );
  }
});

test('a filter without hits stays on the page of a region while its reader looks elsewhere', () =>
  withNews({}, async ({ page, control, getRequests }) => {
    await followLink(page, `${research}&geography=Europe`);
    await turnTo(page, 'Topics');
    await chooseRegions(page, 'reports-filter-button');

    await control('PUT', 'answers', [{ path: search.source, body: { Items: [] } }]);
    await control('DELETE', 'requests');
    await press('Apply')(page, '');
    await seeId('reports-empty')(page);
    // Leaving and coming back makes the list search a second time, and that search has to carry
    // the same regions.
    await showPage(page, 'hidden');
    await showPage(page, 'visible');
    await eventually(async () => {
      const searches = await getRequests<Search>(search);
      // The news read on, too.
      const ofReports = searches.filter(({ body }) => body.contentType.includes(REPORTS));
      const [chosen = [], ...later] = ofReports.map(readRegions);
      // Europe comes from the link and the other region from the checkbox. A list that fell back
      // on its route would send one region alone.
      assert.equal(chosen.length, 2);
      assert.deepEqual(later, [chosen]);
    });
  }));
