/*
 * Sends pushes to the running app and checks what they bring to the front and what they leave
 * alone. A push of type received shows a banner that has to be tapped, while one of type response
 * acts as if it had been opened already. The service's record of requests tells which pushes led
 * to a search. Where a test checks that something did not happen, it first waits until the app is
 * quiet.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { type App, closeBrowser, openArticle, withNews } from './harness';
import { addAverage, followLink, inFront, turnTo } from './steps';
import { eventually, untilQuiet } from './waits';

after(closeBrowser);

type Search = { path: string; body: { query?: string } };

const push = ({ control }: App, extras: object) =>
  control('POST', 'push', { type: 'received', extras });

/** The searches for a single symbol. The watchlist searches for all of its own. */
const getSymbolSearches = async ({ getRequests }: App) =>
  (await getRequests<Search>(/^\/search\/v1\/symbol\/search$/)).flatMap(({ body }) =>
    body.query && !body.query.includes(',') ? body.query : [],
  );

/** Whether the next banner catches presses in the frame in which it appears. */
const catchesPresses = (page: Page) =>
  page.evaluate(
    () =>
      new Promise<boolean>((resolve) => {
        // The observer runs after the change to the document but before the next paint, so it sees
        // the banner as it first appears. The promise stays open until then: start it before the
        // push, with no older banner left, and await it afterwards.
        new MutationObserver((_, observer) => {
          const banner = document.querySelector('[data-testid=push-banner]');
          if (!banner) return;
          observer.disconnect();
          resolve(banner.contains(document.elementFromPoint(200, 60)));
        }).observe(document.body, { childList: true, subtree: true });
      }),
  );

test('of several pushes the last one shows, and a tap opens its price', () =>
  withNews({}, async (app) => {
    const { page } = app;
    const banner = page.getByTestId('push-banner');
    // A symbol that is a number must not lead to a search. The list checked below would show one.
    await push(app, { dataType: 'Pricing', symbol: 7 });
    await untilQuiet(app);
    for (const symbol of ['PCA123', 'PCA211', 'PCX001']) {
      await push(app, { dataType: 'Pricing', symbol });
    }
    await banner.getByText('Dubai').waitFor();
    // Three pushes in a row cause one search, for the last symbol. It is checked before the tap,
    // so that only the pushes count.
    assert.deepEqual(await getSymbolSearches(app), ['Code IN (PCX001)']);

    await banner.getByText('Dubai').click();
    await page.getByText('Assessed Date').waitFor();
    await banner.waitFor({ state: 'detached' });
  }));

test('a price that is open with a study shows its value again when its alert is opened', () =>
  withNews({}, async ({ page, control }) => {
    const summary = inFront(page, 'price-profile-summary');
    const getPlace = () => summary.evaluate(({ scrollTop }) => scrollTop);
    await followLink(page, 'priceprofile?symbol=PCA123');
    await summary.getByText('Assessed Date').waitFor();
    // The browser limits scrollTop to the height of the content, so 300 holds only once enough is
    // drawn. Until then it is set again.
    await eventually(async () => {
      await summary.evaluate((element) => (element.scrollTop = 300));
      assert.equal(await getPlace(), 300);
    });
    // Keeps the page of the price open.
    await turnTo(page, 'priceProfile/chart');
    await addAverage(page);

    const extras = { dataType: 'Pricing', symbol: 'PCA123' };
    await control('POST', 'push', { type: 'response', extras });
    await summary.waitFor();
    // The place was 300 before the alert, so 0 shows that the summary has gone back to its top,
    // where the value is.
    await eventually(async () => assert.equal(await getPlace(), 0));
  }));

test('an article comes to the front, and who looks elsewhere is left alone', () =>
  withNews({}, async (app) => {
    const { page } = app;
    const banner = page.getByTestId('push-banner');
    // Listens before the click, as the request could otherwise be gone before anyone waits for it.
    // Its address gives the id up to the question mark: article/A1?x=1 gives A1.
    const opened = page.waitForRequest(/search\/article\//);
    await page.getByTestId('news-item').nth(1).click();
    const reportId = (await opened).url().match(/article\/([^?]+)/)?.[1];
    await page.getByText('Related News').first().waitFor();

    await push(app, { dataType: 'Articles', reportId });
    await banner.getByTestId('news-item').waitFor();
    await page.getByTestId('push-banner-scrim').click({ position: { x: 200, y: 600 } });
    await banner.waitFor({ state: 'detached' });

    await push(app, { dataType: 'Articles', reportId });
    await banner.getByTestId('news-item').click();
    await banner.waitFor({ state: 'detached' });
    await page.getByText('Related News').first().waitFor();

    // Not awaited here, because it settles only when the push below brings its banner.
    const isInTheWay = catchesPresses(page);
    await push(app, { dataType: 'Pricing', symbol: 'PCX001' });
    await banner.waitFor();
    assert.equal(await isInTheWay, false);
    // Nothing is pressed this time: the banner has to leave by itself.
    await banner.waitFor({ state: 'detached', timeout: 7000 });
  }));

test('a tap on the push of breaking news, which has no text, leaves open what is read', () =>
  withNews({}, async (app) => {
    const { page, control } = app;
    await openArticle(page, 1);
    const extras = { dataType: 'Articles', reportId: 'A1', importantStory: '1' };
    await control('POST', 'push', { type: 'response', extras });
    await untilQuiet(app);
    await page.getByText('Related News').first().waitFor();
    // isVisible looks once and does not wait, so the check means something only after the app has
    // become quiet.
    assert.equal(await page.getByTestId('notification-view').isVisible(), false);
  }));
