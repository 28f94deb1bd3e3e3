import assert from 'node:assert/strict';
import { after, describe, test } from 'node:test';
import type { Page } from 'playwright-core';

import type { AnswerRule } from '../service/requestLog';
import { type App, closeBrowser, showPage, withApp } from './harness';
import { lists, topNews } from './lists';
import { isInFront, NEEDED, type Screen, showTopNews, waitUntilSettled } from './screens';
import { eventually, untilQuiet } from './waits';

after(closeBrowser);

const findFailure = (page: Page) => page.getByText(/^(Communication Error|Retry)$/i);

/** From now on the service answers everything like this, except for what leads to the list. */
const answerAll = ({ control }: App, { answered = NEEDED }: Screen, answer: Partial<AnswerRule>) =>
  control('PUT', 'answers', [{ path: NEEDED }, { path: answered }, { path: '.', ...answer }]);

const answerAgain = ({ control }: App) => control('PUT', 'answers', []);

/**
 * Opens a list that fails like this, and waits until it has told so and asks no more. One that the app
 * has read before keeps its rows.
 */
async function openFailing(app: App, list: Screen, answer: Partial<AnswerRule>) {
  await answerAll(app, list, answer);
  await list.open(app.page);
  await waitUntilSettled(app.page, findFailure(app.page).or(list.content(app.page)));
  await untilQuiet(app);
  await answerAgain(app);
}

/** The reader looks at another app for a moment. */
async function lookAside(page: Page) {
  await showPage(page, 'hidden');
  await showPage(page, 'visible');
}

/** What the filters of news, reports, heards, prices and curves offer. */
const CHOICES = /\/(news|search)\/.*\/(facets\w*|filters|entitled)\b/;

/** Without the choices, a card would show what its saved filter leaves out. */
const needsChoices = ({ name }: Screen) => /^(written content|the widget .*)$/.test(name);

/** What can happen to a list, which then has to show its rows. */
const events: Record<string, (app: App, list: Screen) => Promise<unknown>> = {
  async 'has failed and its reader returns, and keeps them when it fails again'(app, list) {
    const { page } = app;
    await openFailing(app, list, { status: 500 });
    await lookAside(page);
    await waitUntilSettled(page, list.content(page));
    await untilQuiet(app);
    await answerAll(app, list, { status: 500 });
    await lookAside(page);
    await untilQuiet(app);
  },
  async 'was not found for once, and "Retry" is pressed'(app, list) {
    await openFailing(app, list, { status: 404 });
    // The card of a widget has none, and tries again by itself.
    const links = app.page.getByText(/^Retry$/i).and(app.page.locator(':not([inert] *)'));
    for (const link of await links.filter({ visible: true }).all()) await link.click();
  },
  async 'is opened, and the choices of its filter are late'({ page }, list) {
    if (needsChoices(list)) return list.open(page);
    let letGo = () => {};
    const late = new Promise<void>((resolve) => (letGo = resolve));
    // In the browser, which has only a few connections to the service.
    await page.route(CHOICES, (route) => late.then(() => route.fallback()));
    try {
      await list.open(page);
      // The buttons of the filter may still wait.
      await eventually(async () => assert.ok(await isInFront(list.content(page))));
    } finally {
      letGo();
      await page.unroute(CHOICES);
    }
    return undefined;
  },
};

const HALVES = 2;

describe('each list shows its rows when it', { concurrency: 4 }, () => {
  for (const [event, happen] of Object.entries(events)) {
    for (let half = 0; half < HALVES; half += 1) {
      test(`${event}: ${half + 1} of ${HALVES}`, () =>
        withApp({}, async (app) => {
          const { page } = app;
          const amiss: Record<string, unknown> = {};
          for (const list of [topNews, ...lists.filter((_, index) => index % HALVES === half)]) {
            try {
              await answerAgain(app);
              if (list !== topNews) await showTopNews(page);
              await happen(app, list);
              await waitUntilSettled(page, list.content(page));
              await eventually(async () => assert.ok(!(await isInFront(findFailure(page)))));
            } catch (error) {
              amiss[list.name] = [error, await page.locator('body').innerText()];
            }
          }
          assert.deepEqual(amiss, {});
        }));
    }
  }
});
