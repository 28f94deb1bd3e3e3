/*
 * Confronts the app with answers, stored values and pushes of the wrong shape, and checks that it
 * falls back to defaults, an error view or an offer to start again. Tests on stored state share an
 * order: wait until something has been stored, overwrite it with changeStorage, then sign in or
 * start again on what is left. The array from collectFaults goes on filling while a test runs, so
 * it is created before the trouble and examined at the end. Some tests demand that it stays empty,
 * others that it names the part that failed.
 */
import assert from 'node:assert/strict';
import { after, describe, test } from 'node:test';
import type { Page, WebSocketRoute } from 'playwright-core';

import { collectFaults } from './faults';
import { type App, closeBrowser, signIn, withApp, withNews } from './harness';
import { halves, NEEDED, type Screen, visitScreens, waitFor } from './screens';
import { changeStorage } from './storedState';

after(closeBrowser);

const errorView = (page: Page) => page.getByText('Communication Error');
/**
 * The anchor binds only the first alternative, so 'have no lists' may stand anywhere in a text.
 */
const emptyView = (page: Page) =>
  page.getByText(/^No (data|results|content|saved items)|have no lists/i);

/** Waits until the signed-in user has been stored. */
const waitUntilStored = (page: Page) =>
  page.waitForFunction(`new Promise((resolve) => {
    indexedDB.open('tavrin').onsuccess = ({ target: { result } }) => {
      const look = () => {
        result.transaction('items').objectStore('items').get('root/dataOwner').onsuccess = ({ target }) =>
          target.result ? resolve(!result.close()) : setTimeout(look, 50);
      };
      look();
    };
  })`);

/**
 * Visits the screens while answers have missing members, and again after a restart with complete
 * ones.
 */
async function visitSpoiled({ page, control }: App, spoil: string, visited: Screen[]) {
  const faults = collectFaults(page);
  // The entries go from the special to the general: the needed answers and those named as intact
  // stay whole, and the last pattern, which fits any path, spoils the rest. Without an argument
  // the needed pattern simply stands twice.
  const spoilAllBut = (intact = NEEDED) =>
    control('PUT', 'answers', [{ path: NEEDED }, { path: intact }, { path: '.', spoil }]);
  await spoilAllBut();
  await signIn(page);
  await page.getByTestId('tab-button-menu').waitFor();
  // While answers are spoiled, a screen may show its content, the error view or the empty view.
  // The last function renews the rules with the answers that a screen names as intact.
  await visitScreens(
    page,
    visited,
    ({ content }) => content(page).or(errorView(page)).or(emptyView(page)),
    ({ intact }) => spoilAllBut(intact),
  );

  // What the app stored from spoiled answers outlives the reload. With complete answers only real
  // content will do, so damage that was kept would show here.
  await control('DELETE', 'answers');
  await page.reload();
  await signIn(page);
  await page.getByTestId('tab-button-menu').waitFor();
  await visitScreens(page, visited, ({ content }) => content(page));
  // Covers both rounds, since the collector was set up before the first sign-in.
  assert.deepEqual(faults, []);
}

describe('each screen stands, and the next start is well', { concurrency: 2 }, () => {
  for (const spoil of ['nulls', 'missing']) {
    for (const [half, visited] of Object.entries(halves)) {
      test(`with ${spoil} in every answer, on the ${half} half of the screens`, () =>
        withApp({}, (app) => visitSpoiled(app, spoil, visited)));
    }
  }
});

test('flags and remote values that are null give way to their defaults', () =>
  withApp({ config: { versions: 'null', support: '[]', settings: '7' } }, async (app) => {
    // The body is valid JSON, so parsing succeeds and yields null. The same goes for the config
    // values above: the defaults must step in for a wrong kind of value and not just for a text
    // that cannot be parsed.
    await app.page.route('**/vendor/flags', (route) => route.fulfill({ body: 'null' }));
    await signIn(app.page);
    await waitFor(app.page.getByTestId('news-item'));
  }));

test('a link to a symbol that is named like a member of all objects shows the error view', () =>
  withNews({}, async ({ page }) => {
    const faults = collectFaults(page);
    // A plain lookup of 'constructor' in an object finds the inherited function instead of
    // undefined, so an unknown symbol could pass for a known one.
    await page.evaluate('location.hash = "#tavrin/priceprofile?symbol=constructor"');
    await waitFor(page.getByText('Content not available'));
    assert.deepEqual(faults, []);
  }));

test('stored slices of another shape give way to their initial state', () =>
  withNews({}, async (app) => {
    const faults = collectFaults(app.page);
    await waitUntilStored(app.page);
    // The values are wrong at different depths: a null within a list, a number or an object in
    // place of a list, and a string in place of a whole slice.
    await changeStorage(app, 'tavrin', {
      'root/menu': { menuConfig: [{ name: 'news' }, null] },
      'root/bookmarks': { record: { id: 'a', payload: { bookmarks: 7 } }, changes: null },
      'root/news': { top: [], facets: {} },
      'root/watchLists': 'lists',
      'root/lastFetchDates': { article: null },
    });
    await signIn(app.page);
    await waitFor(app.page.getByTestId('news-item'));
    await app.page.getByTestId('tab-button-menu').waitFor();
    assert.deepEqual(faults, []);
  }));

test('a screen that cannot be drawn is reported, leaves the rest, and loads anew on request', () =>
  withNews({}, async (app) => {
    const { page } = app;
    const faults = collectFaults(page);
    await waitUntilStored(page);
    // The outer shape is right, with a list under data, and only a member of the item has the
    // wrong type. The trouble therefore shows when the item is drawn and not when the state is
    // read.
    await changeStorage(app, 'tavrin', {
      'root/news': { top: { data: [{ Id: 'a', LinkFragment: 7 }] } },
    });
    await signIn(page);
    await page.getByTestId('fault-retry').waitFor();
    // The other list must work while the top news are still broken.
    await page.getByTestId('allNews').click();
    await waitFor(page.getByTestId('news-item'));
    assert.match(faults.join(), /Fault in topNews/);

    await page.getByTestId('topNews').click();
    // The retry has to fetch the news again, since drawing the same stored item would fail once
    // more.
    await page.getByTestId('fault-retry').click();
    await waitFor(page.getByTestId('news-item'));
  }));

test('a stored price that cannot be drawn loads anew on request', () =>
  withNews({}, async (app) => {
    const { page } = app;
    await waitUntilStored(page);
    // The fetch date of now makes the stored price count as fresh, so the app draws it instead of
    // replacing it. The description is an object where a text belongs.
    await changeStorage(app, 'tavrin', {
      'root/lastFetchDates': { priceProfile: { PCA123: Date.now() } },
      'root/priceProfiles/PCA123': {
        symbolMetadata: { Symbol: 'PCA123', Description: { a: 1 }, MetadataRows: {} },
        chart: { data: [{}] },
      },
    });
    await signIn(page);
    await waitFor(page.getByTestId('news-item'));
    await page.evaluate('location.hash = "#tavrin/priceprofile?symbol=PCA123"');
    await page.getByTestId('fault-retry').click();
    await page.getByText('USD').first().waitFor();
    await page.getByRole('heading', { name: 'Dated Brent' }).waitFor();
  }));

test('a fault in a header leaves the rest of the app, and a way back', () =>
  withNews({}, async (app) => {
    const { page } = app;
    const faults = collectFaults(page);
    await waitUntilStored(page);
    await changeStorage(app, 'tavrin', {
      'root/lastFetchDates': { priceProfile: { PCA123: Date.now() } },
      'root/priceProfiles/PCA123': { symbolMetadata: { Symbol: 'PCA123', Description: { a: 1 } } },
    });
    await signIn(page);
    await waitFor(page.getByTestId('news-item'));
    // The handler neither answers nor passes the request on, so no fresh symbol data can replace
    // the broken description before the header is drawn.
    await page.route('**/symbol/**', () => {});
    await page.evaluate('location.hash = "#tavrin/priceprofile?symbol=PCA123"');
    // The array gives no signal when it grows, so the loop looks again after each request of the
    // page. If no request comes, the timeout of waitForEvent ends the test.
    while (!faults.some((fault) => fault.includes('priceProfile header')))
      await page.waitForEvent('request');
    await page.getByRole('button', { name: 'back', exact: true }).click();
    await waitFor(page.getByTestId('news-item'));
  }));

for (const [place, items] of Object.entries({
  'outside all screens': { 'root/watchLists': { data: { a: null } } },
  'in the sign-in form': { 'root/settings': { language: 7 } },
})) {
  test(`a stored value that causes a fault ${place} is left behind by starting again`, () =>
    withNews({}, async (app) => {
      const { page } = app;
      const faults = collectFaults(page);
      await waitUntilStored(page);
      await changeStorage(app, 'tavrin', items);

      // The button must also get rid of the stored value, otherwise the following sign-in would
      // run into the same fault.
      await page.getByRole('button', { name: 'Start again' }).click();
      await signIn(page);
      await waitFor(page.getByTestId('news-item'));
      assert.match(faults.join(), /Fault in app/);
    }));
}

test('a push that cannot be read is dropped', () =>
  withApp({}, async ({ page }) => {
    const faults = collectFaults(page);
    const frames = ['no JSON', 'null', '{"type":"received"}', '{"type":"response","extras":null}'];
    const extras = { dataType: 'Pricing', symbol: 'PCA123' };
    let connect: (socket: WebSocketRoute) => void;
    // A promise runs its executor at once, so connect is set before the route below can call it.
    const connected = new Promise<WebSocketRoute>((resolve) => (connect = resolve));
    await page.routeWebSocket('**/vendor/push', (socket) => connect(socket));
    // Playwright routes only sockets opened after the route was set, hence the reload.
    await page.reload();
    await signIn(page);
    await waitFor(page.getByTestId('news-item'));
    const socket = await connected;
    // The readable push goes last and over the same socket. The price it brings shows that the bad
    // frames before it did not stop the handling of later ones.
    for (const frame of [...frames, JSON.stringify({ type: 'response', extras })])
      socket.send(frame);
    await waitFor(page.getByTestId('price-profile-summary'));
    assert.deepEqual(faults, []);
  }));

test('when the key of the stored state is gone, the app offers to start again', () =>
  withNews({}, async (app) => {
    // Only the separate database of keys is changed here, and the state in 'tavrin' is left as it
    // was.
    await changeStorage(app, 'tavrin-credential-keys', { credentials: null });
    await app.page.getByRole('button', { name: 'Start again' }).click();
    await signIn(app.page);
    await waitFor(app.page.getByTestId('news-item'));
  }));
