/*
 * Checks what remains of a user once their session is over, whether by a time-out, by signing out
 * or because someone else signs in from another tab. The helpers at the top bring about such an
 * end or read what the app has stored. The tests then look for traces of the first user on the
 * screen, in requests, addresses and console messages, and in the browser's storage. Several of
 * them first make sure that the traces could be found at all, so that finding none means
 * something.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { type App, closeBrowser, showPage, signIn, withNews } from './harness';
import { screens, showTopNews } from './screens';
import { pressId } from './steps';
import { eventually } from './waits';

after(closeBrowser);

/** The user leaves the app, and returns a day later. */
async function stayAway(page: Page) {
  await showPage(page, 'hidden');
  // Puts the clock of the page 86,400,000 milliseconds, one day, ahead while it is hidden. The
  // original function is handed in as now, since a replacement that called Date.now would call
  // itself without end.
  await page.evaluate('Date.now = ((now) => () => now() + 86_400_000)(Date.now)');
  await showPage(page, 'visible');
  await page.getByTestId('email-input').waitFor();
}

/** Leaves the tab, which makes the app save its state, and reads the entries of that state. */
async function leaveTab(page: Page) {
  await showPage(page, 'hidden');
  // With the tab closed, nothing more can be written by it. The storage belongs to the context and
  // can still be read.
  await page.close();
  const { origins } = await page.context().storageState({ indexedDB: true });
  // Read by name because the type of an origin does not declare this property. The empty object
  // stands in if nothing is stored, as Reflect.get throws on undefined.
  const databases: { name: string }[] = Reflect.get(origins[0] ?? {}, 'indexedDB');
  return JSON.stringify(databases.find(({ name }) => name === 'tavrin'));
}

/** Signs in while the identity provider cannot be reached. */
async function signInOffline({ page, control }: App, email: string) {
  await control('PUT', 'answers', [{ path: '/authenticate', drop: true }]);
  await signIn(page, email);
}

test('a picture that is open goes with the time-out', () =>
  withNews({}, async ({ page }) => {
    await page.getByTestId('infographics').click();
    await page.getByTestId('infographics-item').first().click();
    await page.getByTestId('image-viewer').waitFor();

    await stayAway(page);

    assert.equal(await page.getByRole('dialog').count(), 0);
  }));

test('a sign-in that was left half-way does not open the data of the user before', () =>
  withNews({}, async (app) => {
    const { page, control, getRequests } = app;
    await stayAway(page);
    await control('DELETE', 'requests');
    // Holds one request of the sign-in for a minute, which leaves time to break off in the middle.
    await control('PUT', 'answers', [{ path: '/flags', delay: 60_000, times: 1 }]);
    await signIn(page, 'news@example.com');
    // The reload must not come before the sign-in has got this far, or there would be nothing
    // half-done to test.
    await eventually(async () => assert.ok((await getRequests(/flags/)).length > 0));
    await page.reload();

    await signInOffline(app, 'news@example.com');

    // The refusal has to be on the screen before the offer to continue offline is counted; a count
    // does not wait.
    await page.getByText('No network connection').waitFor();
    assert.equal(await page.getByTestId('offline-dialog-continue').count(), 0);
  }));

test('what one user does in another tab is not stored for the next', () =>
  withNews({}, async ({ page: first, address }) => {
    const second = await first.context().newPage();
    await second.goto(address);
    await signIn(second, 'news@example.com');
    await second.getByTestId('news-item').first().waitFor();
    await first.getByRole('button', { name: 'bookmark' }).first().waitFor();
    // What the second user leaves behind is kept for comparison. Any change to it afterwards can
    // come only from the first tab.
    const ofSecond = await leaveTab(second);

    await first.getByRole('button', { name: 'bookmark' }).first().click();

    assert.match(ofSecond, /root\/bookmarks/);
    // Compared by hand, so that a failure shows this sentence instead of two long dumps of the
    // storage.
    assert.ok((await leaveTab(first)) === ofSecond, 'The first tab has written to the storage');
  }));

/**
 * The first user's name, address and number, and the names of their lists, searches, alerts and
 * calculations.
 */
const ofFirst =
  /Clara|Whitfield|full@example|410001|Crude desk|Cargo talk|LNG desk|Brent and Dubai basket/;

/** Screens on which both users have their own data. */
const ownScreens = ['saved items', 'found news', 'workspace', 'menu'];

/**
 * Opens the named screens one by one, in the order of the shared list and each from the top news.
 * The caller's loop body runs while a screen is open, and the next is opened only after that.
 */
async function* visitOwn(page: Page, names: string[]) {
  for (const screen of screens.filter(({ name }) => names.includes(name))) {
    await showTopNews(page);
    await screen.open(page);
    yield screen;
  }
}

test('a user who signs in amid the loads of another finds, sends and stores nothing of theirs', () =>
  withNews({}, async ({ page, control, getRequests }) => {
    const addresses: string[] = [];
    const logs: string[] = [];
    page.on('request', (request) => addresses.push(request.url()));
    page.on('websocket', (socket) => addresses.push(socket.url()));
    page.on('console', (message) => logs.push(message.text()));

    const own = [...ownScreens, 'watchlist', 'saved searches', 'alerts', 'advanced chart'];
    let shown = '';
    for await (const { content } of visitOwn(page, own)) {
      await content(page).filter({ visible: true }).first().waitFor();
      shown += await page.locator('body').innerText();
    }
    // Proves that the pattern does match what the first user sees. Without this, the later
    // searches could find nothing merely because the pattern was wrong.
    assert.match(shown, ofFirst);
    // The first user signs out while their calculations are loading, which then arrive after the
    // next user has signed in.
    await control('PUT', 'answers', [{ path: 'calculation', delay: 3000 }]);
    await showTopNews(page);
    await page.getByTestId('tab-button-menu').click();
    await page.getByText('Saved Calculations').last().click();
    await pressId('back-button-icon')(page, '');
    await page.getByText('Profile & Settings').last().click();
    await page.getByTestId('item-sign-out').click();
    await control('DELETE', 'answers');
    await page.getByTestId('email-input').waitFor();

    // From here on only requests made after the first user's sign-out are recorded, so anything of
    // theirs found below was sent too late.
    await control('DELETE', 'requests');
    await signIn(page, 'news@example.com');
    await page.getByTestId('news-item').first().waitFor();
    for await (const { name } of visitOwn(page, ownScreens)) {
      const text = await page.locator('body').innerText();
      assert.equal(ofFirst.exec(text)?.[0], undefined, name);
    }

    // The pattern below leaves out the path /events alone; a longer one such as /events/more would
    // still be checked.
    type Request = { path: string; headers: { authorization?: string } };
    // Usage events may be sent late, but must keep the user who caused them.
    const requests = await getRequests<Request>(/^(?!\/events$)/);
    assert.equal(ofFirst.exec(JSON.stringify(requests))?.[0], undefined);
    const token = requests.find(({ headers }) => headers.authorization)?.headers.authorization;
    // A header consists of a scheme and the token, so "Bearer abc" yields "abc". That one was
    // found is asserted before addresses and logs are searched for it.
    const [, secret = ''] = token?.split(' ') ?? [];
    assert.ok(secret);
    assert.deepEqual(
      [...addresses, ...logs].filter((text) => text.includes(secret)),
      [],
    );
    const stored = await leaveTab(page);
    // Shows that the state was really saved before it is searched for the first user's data.
    assert.match(stored, /root\/bookmarks/);
    assert.equal(ofFirst.exec(stored)?.[0], undefined);
  }));
