/*
 * Drives the app in a browser through its watchlists: reading them offline, adding prices to them,
 * editing and deleting them, making new ones, and showing them as a table. Tests built on
 * `withApp` sign in themselves, so they can set rules for the answers beforehand, while those on
 * `withNews` go straight to a tab. `control` changes what the service answers or sends, and
 * `getRequests` tells what the app has asked for. Two orders recur: a wait for a response is
 * started before the step that causes it, and a rule is set before the request it is meant for.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { scrollBy } from './feed';
import {
  closeBrowser,
  restart,
  showPage,
  signIn,
  withApp,
  withNews,
  withSecondDevice,
} from './harness';
import { openTab, withoutPrice } from './steps';
import { eventually, getRestingBox, untilLifted, untilQuiet } from './waits';

after(closeBrowser);

/**
 * Hides the global `Request` of fetch within this module. `payload` is optional because a request
 * may carry none, and `getWrites` below then counts it as an empty list.
 */
type Request = { method: string; path: string; body: { payload?: string[] } };

/** Uses the keyboard, because a click can miss the button of a dialog that is still sliding in. */
async function nameList(page: Page, name: string) {
  // `fill` replaces the whole text, so a second call after a refused name starts afresh instead of
  // adding to the old one. Enter goes to this field wherever the dialog happens to be at that
  // moment.
  const field = page.getByTestId('input-dialog-textfield');
  await field.fill(name);
  await field.press('Enter');
}

test('a watchlist that is first opened offline leaves its name to be pressed', () =>
  withApp({}, async ({ page }) => {
    // Listening starts before signing in, since `waitForResponse` sees only answers that arrive
    // after it was called. Started afterwards, it could miss the lists and wait in vain.
    const lists = page.waitForResponse(/\/v1\/configurations\/listmanagement/);
    await signIn(page);
    await lists;
    await page.getByTestId('news-item').first().waitFor();
    // The connection is cut only once the lists and the first news have come. The watchlist tab
    // has not been opened by then, so what it shows offline must come from what was loaded around
    // signing in.
    await page.context().setOffline(true);
    await page.getByText('Latest', { exact: true }).click();
    await page.getByTestId('offline-dialog-continue').click();
    await page.getByText('You are currently offline.').waitFor();
    await page.getByTestId('tab-button-watchlist').click();
    await page.getByLabel('Crude morning, My Watchlists').click();
    await page.getByTestId('sheet-panel').getByText('Gas and power').waitFor();
  }));

/**
 * Expects the news to be in front, because it presses "Latest"; callers that were on another tab
 * go back to the news first. It leaves the watchlist tab open. The click on the dialog waits for
 * it to appear, so the step fails if none comes up.
 */
async function goOffline(page: Page) {
  await page.context().setOffline(true);
  await page.getByText('Latest', { exact: true }).click();
  await page.getByTestId('offline-dialog-continue').click();
  await openTab(page, 'watchlist');
}
/**
 * The text may stand on several pages that are in the document at once. Playwright refuses to wait
 * for a locator that matches more than one element, hence `last()`.
 */
const missing = (page: Page) => page.getByText('This content is not available offline').last();

test('offline after a restart, a list and the page of a price have its last live price', () =>
  withNews({}, async ({ page, control, publish }) => {
    // Locators are looked up anew at each use, so these two serve both before and after the
    // restart.
    const price = page.getByText('75.12').filter({ visible: true });
    const brent = page.getByText('Dated Brent').filter({ visible: true }).first();
    await openTab(page, 'watchlist');
    // The profile is opened once with a connection, before the live price comes, so that the end
    // of the test can ask for a page that has already been visited.
    await brent.click();
    await page.getByTestId('price-profile-summary').waitFor();
    await page.getByTestId('back-button-icon').filter({ visible: true }).click();
    await publish('pricing', {
      symbol: 'PCA123',
      value: '75.12',
      dateTime: new Date().toISOString(),
    });
    // The price must have reached the list before the restart, or the app would have had no chance
    // to keep it.
    await price.waitFor();

    // Requests for symbols are silenced before the restart, so the 75.12 that is expected later
    // cannot come from a new answer.
    await control('PUT', 'answers', [{ path: 'symbol', isSilent: true }]);
    await restart(page);
    await signIn(page);
    await page.getByTestId('news-item').first().waitFor();
    await goOffline(page);
    await price.waitFor();
    await brent.click();
    await page.getByTestId('price-profile-summary').getByText('75.12').first().waitFor();
  }));

test('offline, a watchlist of sixty prices has its last one, though only the first page was read', () =>
  withNews({}, async (app) => {
    const { page } = app;
    await openTab(page, 'watchlist');
    await page.getByLabel('Crude morning, My Watchlists').click();
    await page.getByTestId('sheet-panel').getByText('The whole market').click();
    await page.getByTestId('sheet-panel').getByText('Done').click();
    // Indexes count from 0, so `row(59)` is the last of the sixty prices. `first()` also limits
    // the count of a row to 0 or 1.
    const row = (index: number) =>
      page.locator(`[data-index="${index}"]`).filter({ visible: true }).first();
    await page.getByLabel('The whole market, My Watchlists').waitFor();
    await row(5).waitFor();
    // Leaving earlier could cut off requests that are still running, and the test would then
    // depend on how fast they were.
    await untilQuiet(app);
    await openTab(page, 'news');
    await goOffline(page);
    await row(5).waitFor();
    // Each failed try scrolls another 1500 and pauses 50 ms, for up to a minute. The scrolling
    // belongs inside the check, as waiting alone would not bring the end of the list nearer.
    await eventually(async () => {
      await scrollBy(page, 1500);
      assert.equal(await row(59).count(), 1);
    });
    assert.equal(await page.getByTestId('retry-line').count(), 0);
  }));

test('offline, a watchlist that had not loaded says so', () =>
  withApp({}, async ({ page, control }) => {
    // The rule is set before signing in, because the lists are already asked for around that time,
    // as the first test relies on.
    await control('PUT', 'answers', [{ path: 'listmanagement', status: 500 }]);
    await signIn(page);
    await page.getByTestId('news-item').first().waitFor();
    await goOffline(page);
    await missing(page).waitFor();
  }));

test('offline, a table that had not loaded says so until the connection is back', () =>
  withNews({}, async ({ page }) => {
    await openTab(page, 'watchlist');
    await page.getByText('Dated Brent').first().waitFor();
    await openTab(page, 'news');
    await goOffline(page);
    // The wide, low window brings up the table. The rows of the list were loaded before, but the
    // table is first needed here, when there is no connection.
    await page.setViewportSize({ width: 844, height: 390 });
    await missing(page).waitFor();
    await page.context().setOffline(false);
    // Nothing is pressed after the connection is back, so the table has to load by itself. It lies
    // in a frame of its own, whose content is reached only through `contentFrame()`.
    const table = page.locator('iframe').filter({ visible: true }).last().contentFrame();
    await table.getByText('Dated Brent').waitFor();
  }));

test('a price goes into watchlists and gets an alert from its menu', () =>
  withNews({}, async ({ page, control, getRequests }) => {
    const extras = { dataType: 'Pricing', symbol: 'GEG248' };
    await control('POST', 'push', { type: 'received', extras });
    await page.getByTestId('push-banner').getByText('Henry Hub').click();
    await page.getByText('Assessed Date').waitFor();

    // Both clicks wait for their target, so choosing an entry also checks that the menu offers it.
    // The name must match exactly, as the entries and messages of the page share words.
    const choose = async (entry: string) => {
      await page.getByLabel('actions', { exact: true }).last().click();
      await page.getByText(entry, { exact: true }).click();
    };
    const change = () => page.getByText('Change', { exact: true }).click();
    const sheet = page.getByTestId('sheet-panel');
    const getWrites = async () =>
      (await getRequests<Request>(/\/configurations\/listmanagement/)).filter(
        ({ method }) => method !== 'GET',
      );

    await choose('Add to Watchlist');
    await page.getByText('Added to Crude morning').waitFor();
    await change();
    await page.getByTestId('add-to-new-watchlist-button').click();
    // The name differs from the existing list "Freight" only in its capital, and is refused all
    // the same. The dialog stays open, so the next name goes into the same field.
    await nameList(page, 'freight');
    await page.getByText('This list name is already taken', { exact: false }).waitFor();

    await nameList(page, ' US gas ');
    await page.getByText('Added to US gas').waitFor();
    // The same sheet is opened again by the next press on "Change", so it has to be gone first, or
    // the following clicks could land in the one that is closing.
    await sheet.waitFor({ state: 'hidden' });

    await change();
    await sheet.getByText('Crude morning').click();
    await sheet.getByText('Gas and power').click();
    await sheet.getByLabel(/close/i).first().click();
    await page.getByText('Added to Gas and power').waitFor();
    // Four writes are expected, with whether each contains the price: it is put into Crude
    // morning, US gas is made with it, and then Gas and power gets it before Crude morning loses
    // it. The order matters: the price is added to its new list before it is taken from the old
    // one. The check is repeated because the last write may arrive after the message.
    await eventually(async () => {
      const writes = (await getWrites()).map(({ method, body: { payload = [] } }) => [
        method,
        payload.includes('GEG248'),
      ]);
      assert.deepEqual(writes, [
        ['PUT', true],
        ['POST', true],
        ['PUT', true],
        ['PUT', false],
      ]);
    });

    await choose('Create Alert');
    await page.getByText('Henry Hub GEG248', { exact: false }).waitFor();
    // The alert is removed and created once more, which works only if the menu changes its entry
    // after each step.
    await choose('Remove Alert');
    await choose('Create Alert');
  }));

test('a price that is added before the watchlists have come goes into one of them', () =>
  withApp({}, async ({ page, control }) => {
    // Only reading is delayed, so the write that adds the price is answered at once. The six
    // seconds leave time to reach the menu before the lists are there.
    await control('PUT', 'answers', [{ method: 'GET', path: 'listmanagement', delay: 6000 }]);
    await signIn(page);
    await page.getByTestId('news-item').first().waitFor();
    // A change of the hash does not load the page again, so the delayed request for the lists
    // keeps running.
    await page.evaluate('location.hash = "#tavrin/priceprofile?symbol=GEG248"');
    await page.getByText('Assessed Date').waitFor();
    await page.getByLabel('actions', { exact: true }).last().click();
    await page.getByText('Add to Watchlist', { exact: true }).click();
    await page.getByText('Added to Crude morning').waitFor();
  }));

test('a price goes into one of the lists, though at first only those of the service were read', () =>
  withApp({}, async (app) => {
    const { page, control } = app;
    await control('PUT', 'answers', [{ path: '/configurations/listmanagement', status: 500 }]);
    await signIn(page);
    await page.getByTestId('news-item').first().waitFor();
    // The rule is lifted only after all requests are answered and no new one has followed for 600
    // ms. Lifted sooner, it could let a late reading succeed, and the app would not start from
    // incomplete lists.
    await untilQuiet(app);
    await control('DELETE', 'answers');
    await page.evaluate('location.hash = "#tavrin/priceprofile?symbol=GEG248"');
    await page.getByText('Assessed Date').waitFor();
    await page.getByLabel('actions', { exact: true }).last().click();
    await page.getByText('Add to Watchlist', { exact: true }).click();
    await page.getByText('Added to Crude morning').waitFor();
  }));

test('a list moves with the market, and is put in order, renamed and deleted', () =>
  withNews({}, async (app) => {
    const { page, control, getRequests } = app;
    const shown = (text: string) => page.getByText(text, { exact: true }).filter({ visible: true });
    // Begins to listen when it is called, so call it before the step that sends the request and
    // await it after. It takes the first answer with this method, whichever list it belongs to.
    const answered = (method: string) =>
      page.waitForResponse(
        (answer) => answer.request().method() === method && answer.url().includes('listmanagement'),
      );
    // The rows are first loaded for reading without a connection.
    await untilQuiet(app);
    // Empties the record of requests, so that the count below covers only what opening the tab
    // causes: one search for the whole list, not one for each row.
    await control('DELETE', 'requests');
    // Waits until the tab has loaded its lists again, which would end editing.
    const read = answered('GET');
    await page.getByTestId('tab-button-watchlist').click();
    await read;
    await shown('Murban').waitFor();
    await untilQuiet(app);
    assert.equal((await getRequests(/symbol\/search/)).length, 1);

    const brent = page.getByLabel(/^Dated Brent, USD/);
    // The label contains the price. Once no element has exactly the old label, the price has
    // moved, whatever its new value is. The pace then goes back to 0, so that no random price
    // overwrites the fixed ones that follow.
    const before = await brent.getAttribute('aria-label');
    await control('PUT', 'live', { pace: 20 });
    await page.getByLabel(before ?? '', { exact: true }).waitFor({ state: 'detached' });
    await control('PUT', 'live', { pace: 0 });

    // The price arrives while the page is hidden, and must be there when it is shown again.
    await showPage(page, 'hidden');
    const message = { symbol: 'PCA123', value: '91.23', dateTime: new Date().toISOString() };
    await control('POST', 'realtime', { dataType: 'pricing', message });
    await showPage(page, 'visible');
    await shown('USD91.23').waitFor();

    // Today's change counts from the price of yesterday, which is corrected.
    const yesterday = new Date(Date.now() - 86_400_000).toISOString();
    // The correction keeps the symbol but is a day older, so 91.23 stays the current price and
    // only the change is counted anew: 91.23 − 90.23 = 1.00.
    const correction = { ...message, value: '90.23', dateTime: yesterday };
    await control('POST', 'realtime', { dataType: 'pricing', message: correction });
    await page.getByLabel(/^Dated Brent, USD91\.23.* 1\.00, /).waitFor();

    const row = await getRestingBox(shown('Dubai'));
    // Swipes the row 210 pixels to the left, from 300 to 90. The twelve steps send moves in
    // between, as a finger would, where a single jump might not count as a swipe.
    await page.mouse.move(300, row.y);
    await page.mouse.down();
    await page.mouse.move(90, row.y, { steps: 12 });
    await page.mouse.up();
    await page.getByTestId('add-to-watchlist').nth(1).click();
    await page.getByTestId('add-to-new-watchlist-button').waitFor();
    await page.keyboard.press('Escape');
    await page.getByTestId('sheet-panel').waitFor({ state: 'hidden' });

    await page.getByTestId('edit-button-icon').filter({ visible: true }).click();
    const handle = page.getByLabel(/^Dubai-reorder-button/);
    const { x, y } = await getRestingBox(handle);
    // Listens before the drag, as the new order is sent when the row is dropped. The handle is
    // held 20 pixels inside its corner and, once the row is lifted, moved up by 110 pixels, from y
    // + 20 to y − 90.
    const patched = answered('PATCH');
    await page.mouse.move(x + 20, y + 20);
    await page.mouse.down();
    await untilLifted(page);
    await page.mouse.move(x + 20, y - 90, { steps: 8 });
    await page.mouse.up();
    const { payload } = (await patched).request().postDataJSON();
    assert.deepEqual(payload, ['PCX001', 'PCA123', 'PCA211', 'PCA248', 'PCA285']);

    await page.getByTestId('watchlist-edit').fill('FREIGHT');
    await page.getByTestId('done').click();
    await shown('This name is already taken.').waitFor();
    await page.getByTestId('watchlist-edit').fill('Crude');
    const renamed = answered('PUT');
    await page.getByTestId('done').click();
    await shown('Crude').waitFor();
    // Renaming sends the prices along with the name, so they are compared with the order sent
    // after the drag. An older order here would undo the move.
    assert.deepEqual((await renamed).request().postDataJSON().payload, payload);

    await page.getByTestId('edit-button-icon').filter({ visible: true }).click();
    await page.getByTestId('delete-watchlist-button-icon').click();
    // The first button only asks for confirmation, so it is early enough to listen here. The
    // answer is awaited at the end, after another list has taken the place of the deleted one.
    const deleted = answered('DELETE');
    await page.getByTestId('watchlist-create-accept-btn').click();
    await page.getByTestId('dropdown').getByText('Freight').waitFor();
    await deleted;
  }));

test('prices are picked for a new list, whose table leads to their profiles', () =>
  withNews({ size: 'tablet' }, async ({ page, control, publish }) => {
    await page.getByTestId('tab-button-watchlist').click();
    await page.getByTestId('add-to-new-watchlist-button-icon').click();
    await page.getByPlaceholder('Search').last().fill('gas');
    await page.keyboard.press('Enter');
    await page.getByRole('checkbox', { name: 'Henry Hub', exact: true }).click();
    await page.getByRole('checkbox', { name: 'TTF day-ahead', exact: true }).click();
    await page.getByText(/^2 of \d+ Selected$/).waitFor();
    // Those of one search are not counted among the results of the next.
    await page.getByPlaceholder('Search').last().fill('dubai');
    await page.keyboard.press('Enter');
    await page.getByText(/^0 of \d+ Selected$/).waitFor();
    // Leaves the tab and comes back before going on, so the two prices picked in the first search
    // must outlast both another search and a change of tab.
    await openTab(page, 'search');
    await openTab(page, 'watchlist');
    await page.getByTestId('next').click();

    // A list that the service refuses keeps its name and its prices.
    await control('PUT', 'answers', [{ method: 'POST', path: 'listmanagement', status: 500 }]);
    await nameList(page, 'Hubs');
    await page.getByText('The change could not be saved').waitFor();
    await control('DELETE', 'answers');
    const field = page.getByTestId('input-dialog-textfield');
    assert.equal(await field.inputValue(), 'Hubs');

    // A user who does not wait for a list goes on undisturbed.
    await control('PUT', 'answers', [{ method: 'POST', path: 'listmanagement', delay: 1500 }]);
    await nameList(page, 'Gas');
    // The dialog is closed while the answer is still held back for 1.5 seconds. The message must
    // then appear over the search tab, and that tab must stay selected.
    await page.getByTestId('watchlist-close-create-new').click();
    await openTab(page, 'search');
    await page.getByText('2 Symbols Added to Gas').waitFor();
    await page.locator('[data-testid=tab-button-search][aria-selected=true]').waitFor();
    await control('DELETE', 'answers');
    await openTab(page, 'watchlist');
    // The same two prices are still picked, so a second list can be made from them. "Hubs" is
    // free, because the service refused it before.
    await page.getByTestId('next').click();
    await field.fill('Hubs');
    await field.press('Enter');
    await page.getByText('2 Symbols Added to Hubs').waitFor();
    await page.getByTestId('selects-symbols-to-include').waitFor({ state: 'detached' });
    await page.getByTestId('dropdown').getByText('Hubs').waitFor();

    await page.getByTestId('display-options-button-icon').click();
    await page.getByTestId('watchlist-options-table').click();
    await page.keyboard.press('Escape');
    // The table lies in a frame, which is looked up again at each use, so this locator still works
    // after the visit to the profile.
    const grid = page.getByTestId('watchlist-ag-grid-view').frameLocator('iframe');
    await grid.getByText('Henry Hub').click();
    await page.getByTestId('price-profile-summary').waitFor();
    await page.getByTestId('back-button-icon').filter({ visible: true }).click();
    await grid.getByText('TTF day-ahead').waitFor();

    // A price moves its row while the button of its menu is being pressed.
    await grid.getByText('Price', { exact: true }).click();
    // `aria-rowindex` counts from 1 and the header takes the first number, so 2 is the top row of
    // prices. The locator stands for the place and not the price: it finds Henry Hub now, and TTF
    // day-ahead after the move.
    const first = grid.locator('.row[aria-rowindex="2"]');
    await first.getByText('Henry Hub').waitFor();
    await first.getByRole('button').hover();
    await page.mouse.down();
    const dateTime = new Date().toISOString();
    await publish('pricing', { symbol: 'GEG248', value: '99.000', dateTime });
    await first.getByText('TTF day-ahead').waitFor();
    // The button is released only after the rows have changed places, when another price lies
    // under the pointer. The menu must still be that of Henry Hub, where the press began;
    // otherwise the wrong price would be removed.
    await page.mouse.up();
    const menu = grid.getByRole('dialog', { name: 'Henry Hub' });
    await menu.getByText('Remove from Watchlist').click();
    await grid.getByText('Henry Hub').waitFor({ state: 'detached' });
    await first.getByText('TTF day-ahead').waitFor();
  }));

test('a list that another device makes meanwhile can be chosen', () =>
  withNews({}, async (app) => {
    const { page } = app;
    await openTab(page, 'watchlist');
    // The first device must have read its lists before the second makes a new one, or it would
    // simply get that list with the others.
    await page.getByLabel('Crude morning, My Watchlists').waitFor();
    await withSecondDevice(app, {}, async (other) => {
      await openTab(other, 'watchlist');
      await other.getByTestId('add-to-new-watchlist-button-icon').click();
      await other.getByPlaceholder('Search for a price').fill('JKM');
      await other.keyboard.press('Enter');
      await other.getByRole('checkbox', { name: 'JKM', exact: true }).click();
      await other.getByTestId('next').click();
      await nameList(other, 'Asia open');
      await other.getByText('1 Symbol Added to Asia open').waitFor();
    });
    // Nor does it know of a list of the same name that a third device has made.
    await page.route('**/user-preferences/v1/configurations/listmanagement?*', async (route) => {
      const { results } = await (await route.fetch()).json();
      // The real answer is fetched and its last list, the new one, is added again under another
      // id. Only this page sees the twin. With equal names, the app can tell the two apart by
      // their ids alone.
      await route.fulfill({ json: { results: [...results, { ...results.at(-1), id: 'twin' }] } });
    });
    await page.getByTestId('dropdown').click();
    const twins = page.getByTestId('watchlist-selection-item-Asia open');
    await twins.nth(1).click();
    // The locator must match a single element, so this also fails if both lists of that name are
    // marked as chosen.
    await twins.and(page.locator('[aria-checked=true]')).waitFor();
    assert.equal(await twins.count(), 2);
  }));

test('prices that are no longer published stand in their list, from which they can be removed', () =>
  withNews({}, async ({ page, control }) => {
    const answer = { Items: [], Page: 1, Total: 0 };
    await control('PUT', 'answers', [{ path: 'symbol/search$', body: answer }]);
    await openTab(page, 'watchlist');
    const gone = page.getByText('NO DATA AVAILABLE');
    await gone.first().waitFor();
    const count = await gone.count();
    await page.getByRole('button', { name: 'actions' }).filter({ visible: true }).last().click();
    await page.getByText('Remove from Watchlist').click();
    // `count()` does not wait, so it is repeated until the row has gone. Exactly one may go, as
    // the other prices without data stay in the list.
    await eventually(async () => assert.equal(await gone.count(), count - 1));
  }));

test('in a table they stand dimmed, and can be removed but get no alert', () =>
  withNews({ size: 'tablet' }, async ({ page }) => {
    await withoutPrice(page, 'PCA123');
    await openTab(page, 'watchlist');
    await page.getByTestId('display-options-button-icon').click();
    await page.getByTestId('watchlist-options-table').click();
    await page.keyboard.press('Escape');
    const grid = page.getByTestId('watchlist-ag-grid-view').frameLocator('iframe');
    const gone = grid.getByRole('row').filter({ hasText: 'NO DATA AVAILABLE' });
    await gone.waitFor();
    assert.equal(await gone.evaluate((row) => getComputedStyle(row).opacity), '0.3');
    await gone.getByRole('button').click();
    // Compares the whole menu, so an entry for an alert would fail the test as well.
    assert.deepEqual(await grid.locator('.menu-item').allInnerTexts(), ['Remove from Watchlist']);
    await grid.locator('.menu-item').click();
    await gone.waitFor({ state: 'detached' });
  }));

test('a new list that is refused late is asked for again, with its name and its prices', () =>
  withNews({}, async ({ page, control }) => {
    const field = page.getByTestId('input-dialog-textfield');
    await openTab(page, 'watchlist');
    await page.getByTestId('add-to-new-watchlist-button-icon').click();
    await page.getByPlaceholder('Search').last().fill('gas');
    await page.keyboard.press('Enter');
    await page.getByRole('checkbox', { name: 'Henry Hub', exact: true }).click();
    await page.getByTestId('next').click();
    const making = { method: 'POST', path: 'listmanagement' };
    // The refusal comes after seven seconds, long enough for the dialog to close and the user to
    // be typing elsewhere.
    await control('PUT', 'answers', [{ ...making, delay: 7000, status: 500 }]);
    await nameList(page, 'Hubs');
    await field.waitFor({ state: 'detached' });
    await openTab(page, 'search');
    const search = page.getByTestId('search-input');
    await search.pressSequentially('crude');

    await page.getByText('The change could not be saved').waitFor();
    // Goes on typing slowly after the refusal is announced. If the dialog came back at once, it
    // would take the focus and some of the letters, and the field would not read "crude oil". It
    // may return only after the field is left.
    await search.pressSequentially(' oil', { delay: 200 });
    assert.equal(await search.inputValue(), 'crude oil');
    await search.blur();
    await field.waitFor();
    assert.equal(await field.inputValue(), 'Hubs');
    await control('DELETE', 'answers');
    // Enter alone is enough, as the field already holds the name. The price that was picked is
    // looked for in the list at the end.
    await field.press('Enter');
    await page.getByText('Added to Hubs').waitFor();
    await openTab(page, 'watchlist');
    await page.getByTestId('dropdown').click();
    await page.getByTestId('sheet-panel').getByText('Hubs').click();
    await page.getByTestId('sheet-panel').getByText('Done').click();
    await page.getByText('Henry Hub').filter({ visible: true }).first().waitFor();
  }));

test('rows end with their price and their menu on a small tablet', () =>
  withNews({ size: 'tablet' }, async ({ page }) => {
    await page.setViewportSize({ width: 600, height: 960 });
    await openTab(page, 'watchlist');
    const menu = page.getByTestId('context-icon').filter({ visible: true }).first();
    for (const mode of ['default', 'compact', 'chart']) {
      await page.getByTestId('display-options-button-icon').click();
      await page.getByTestId(`watchlist-options-${mode}`).click();
      await page.keyboard.press('Escape');
      // The sheet must be gone before measuring, and `getRestingBox` then waits until the rows
      // have settled in their new mode.
      await page.getByTestId('sheet-panel').waitFor({ state: 'detached' });
      const { x, width } = await getRestingBox(menu);
      // The window is 600 wide, so the menu has to end more than 16 pixels before its right edge.
      // A menu at x = 550 with a width of 24 ends at 574 and passes; at x = 560 it ends at 584 and
      // fails.
      assert.ok(x + width < 584, `The menu of ${mode} rows ends at ${x + width}`);
    }
  }));
