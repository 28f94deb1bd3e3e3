/*
 * Tests the ways into the app and back to its login form: a plain sign-in, refusals, an expired
 * session, work without a connection, a second browser and sign-in by face. Each test gets its own
 * app from the harness and drives it from two sides, as a user through the page and as the service
 * through control, which sets failing answers or clears the recorded requests. Where the screen
 * alone proves too little, the recorded requests or the stored data are checked as well. Checks
 * that something is absent come after a wait, as they would otherwise pass before anything could
 * have happened.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { closeBrowser, restart, showPage, signIn, withApp, withNews } from './harness';
import { openTab } from './steps';
import { eventually, untilQuiet } from './waits';

after(closeBrowser);

/**
 * One recorded request. Those whose base is "vendor" are left out wherever the app's own traffic
 * is compared, so that they do not disturb the expected lists.
 */
type Request = { method: string; base: string; path: string; body: Record<string, string> | null };

/**
 * The tab for the menu serves as the sign of a finished sign-in wherever no news are expected or
 * needed.
 */
const dashboard = (page: Page) => page.getByTestId('tab-button-menu');
const isEnabled = (page: Page) => page.getByTestId('button-login').isEnabled();

for (const size of ['phone', 'tablet'] as const) {
  // The body is empty on purpose: the test passes if withNews gets through its own steps at this
  // size.
  test(`a reader signs in and sees the news on a ${size}`, () =>
    withNews({ size }, async () => {}));
}

test('the form tells an address from other words, and is sent with the Enter key', () =>
  withApp({}, async ({ page, getRequests }) => {
    const message = page.getByText('Please enter valid email address');
    await page.getByTestId('email-input').fill('abc');
    // The complaint must not appear while the address is still being entered. It comes only after
    // the user has gone on to the password.
    assert.equal(await message.count(), 0);
    await page.getByTestId('password-input').fill('tavrin');
    await message.waitFor();
    assert.equal(await isEnabled(page), false);

    await page.getByTestId('email-input').fill(' FULL@Example.com ');
    assert.equal(await message.count(), 0);
    assert.equal(await isEnabled(page), true);
    await page.keyboard.press('Enter');
    // A second press must not send the form again. If it did, another request for authentication
    // could stand among the first two paths, where only one is expected, followed by the token.
    await page.keyboard.press('Enter');
    await dashboard(page).waitFor();

    const requests = await getRequests<Request>();
    const paths = requests.filter(({ base }) => base !== 'vendor').map(({ path }) => path);
    assert.deepEqual(paths.slice(0, 2), ['/authenticate/authn', '/gettoken/token']);
    // These four are sent together and may be recorded in any order, hence the sorting. They must
    // still come after the token, as places 2 to 5.
    assert.deepEqual(paths.slice(2, 6).sort(), [
      '/heards/v1/cfs/profile',
      '/menu-svc/v2/menu',
      '/search/v1/configuration/configurationbykey',
      '/user-preferences/v1/configurations/userprofile',
    ]);
    const authentication = requests.find(({ path }) => path === '/authenticate/authn');
    assert.equal(authentication?.body?.username, 'full@example.com');
  }));

test('each refusal is told in its own words', () =>
  withApp({}, async ({ page, control }) => {
    await signIn(page, 'full@example.com', 'guess');
    await page.getByText('Login attempt failed. Please try again.').waitFor();
    // The refused password cannot be sent again as it is; changing it enables the button once
    // more.
    assert.equal(await isEnabled(page), false);
    await page.getByTestId('password-input').fill('guess2');
    assert.equal(await isEnabled(page), true);

    await signIn(page, 'locked@example.com');
    await page.getByText(/^Your account has been locked out .* 30 minutes before/).waitFor();

    // Here the credentials are accepted and only the load of the profile fails, which must be told
    // differently from a wrong password.
    await control('PUT', 'answers', [{ path: '/cfs/profile', status: 500 }]);
    await signIn(page);
    await page.getByText(/^This content is unavailable because of an error/).waitFor();

    // A dropped connection, unlike a status of 500, has to be told as a missing network.
    await control('PUT', 'answers', [{ path: '/gettoken/token', drop: true }]);
    await signIn(page);
    await page.getByText('No network connection').waitFor();
    await control('POST', 'reset');

    await signIn(page, 'noapp@example.com');
    await page.getByText('App Unavailable').waitFor();
    await page.getByTestId('no-access-user-continue-button').click();
    await page.getByText('App Unavailable').waitFor({ state: 'hidden' });
    await signIn(page);
    await dashboard(page).waitFor();
  }));

test('a user whose session has expired is told so on the login screen', () =>
  withApp({}, async ({ page, control }) => {
    await signIn(page);
    await page.getByTestId('news-item').first().waitFor();
    // The data requests get 401, and the attempt to fetch a new token gets invalid_grant, with
    // which OAuth refuses a grant that is no longer valid. Both are needed: with a working token
    // request, the app could renew the session unnoticed.
    await control('PUT', 'answers', [
      { path: '/gettoken', status: 400, body: { error: 'invalid_grant' } },
      { path: 'news/v1/search|menu-svc|configurations', status: 401 },
    ]);
    // The notice is shown only briefly, so wait for it before the login screen.
    const notice = page.getByTestId('notification-view');
    const reason = notice.getByText('Session has been expired').waitFor();
    // A request that the app sends by itself may be refused first.
    void page
      .getByText('Latest', { exact: true })
      .click()
      .catch(() => {});
    await page.getByTestId('email-input').waitFor();
    await reason;
    // Only the expiry may be told, not also the general message about the load that failed because
    // of it.
    assert.equal(await notice.getByText('There was an issue').count(), 0);

    // The notice offers a button, which must not come between the two fields.
    await control('DELETE', 'answers');
    await page.getByTestId('email-input').fill('full@example.com');
    assert.ok(await notice.isVisible());
    // The password is typed on the keyboard and not filled into its field, so it arrives there
    // only if Tab leads straight from the address to it.
    await page.keyboard.press('Tab');
    await page.keyboard.type('tavrin');
    await page.keyboard.press('Enter');
    await page.getByTestId('news-item').first().waitFor();
  }));

test('a user without a connection continues offline, and signs in again when it is back', () =>
  withApp({}, async ({ page, control, getRequests }) => {
    await signIn(page);
    await page.getByTestId('news-item').first().waitFor();
    await page.context().setOffline(true);
    await page.getByText('Latest', { exact: true }).click();
    await page.getByTestId('offline-dialog-continue').click();
    await page.getByText('You are currently offline.').waitFor();

    await page.context().setOffline(false);
    await page.getByTestId('offline-bar').getByText('Connection Available').waitFor();
    // Clears what was recorded until now, so that the list below holds only what the two presses
    // cause. It must stay empty: a restored connection alone does not end the offline mode.
    await control('DELETE', 'requests');
    await page.getByText('Top news', { exact: true }).click();
    await page.getByText('Latest', { exact: true }).click();
    await untilQuiet({ page, getRequests });
    const requests = await getRequests<Request>();
    assert.deepEqual(
      requests.filter(({ base }) => base !== 'vendor'),
      [],
    );

    // The wait starts before the press, because the message may be gone again by the time the
    // login form is there.
    const reason = page.getByText('Session has been expired').waitFor();
    await page.getByTestId('offline-bar-action').click();
    await page.getByTestId('email-input').waitFor();
    await reason;

    // The same credentials open the stored data, others do not.
    await page.context().setOffline(true);
    await signIn(page, 'full@example.com', 'guess');
    await page.getByText('No network connection').waitFor();
    await signIn(page);
    await page.getByTestId('offline-dialog-continue').click();
    await page.getByText('You are currently offline.').waitFor();
  }));

test('nothing secret lies open in the browser, and the next start asks for it again', () =>
  withApp({}, async ({ page, control }) => {
    await control('PUT', 'answers', [{ path: '/news/', status: 500 }]);
    // Not the usual password, which equals the app's name and is therefore stored anyway.
    const password = 'QuietHarbour71';
    await control('PATCH', 'users/full@example.com', { password });
    await signIn(page, 'full@example.com', password);
    await dashboard(page).waitFor();
    await showPage(page, 'hidden');

    // Storing takes a moment. Without the check for startTab, an early and still empty snapshot
    // would contain no secrets either, and the test would prove nothing.
    const stored = await eventually(async () => {
      const text = JSON.stringify(await page.context().storageState({ indexedDB: true }));
      assert.ok(text.includes('startTab'));
      return text;
    });
    // All tokens of the service begin like this.
    const secret = new RegExp(`eyJhbGci|Bearer|password|${password}`);
    // The remote configuration contains the address for a new password, which is not a secret.
    const rest = stored.replaceAll(/url_forgot_password|password-reset/g, '');
    // Comparing the match itself, and not just whether there is one, makes a failure name the
    // words that were found.
    assert.equal(secret.exec(rest)?.[0], undefined);

    await page.reload();
    await page.getByText('Session has been expired').waitFor();
    await page.getByTestId('email-input').waitFor();
  }));

test('a user with a single session takes it over from the other browser', () =>
  withApp({}, async ({ page, address }) => {
    await signIn(page, 'lme@example.com');
    await dashboard(page).waitFor();

    // A new context shares no storage or cookies with the first, so it acts as a different
    // browser.
    const other = await page.context().browser()!.newContext();
    try {
      const otherPage = await other.newPage();
      await otherPage.goto(address);
      await signIn(otherPage, 'lme@example.com');
      await otherPage.getByTestId('lme-continue-btn').click();
      await page.getByTestId('email-input').waitFor();
      await page.getByText('Session has been expired').waitFor();
      assert.equal(await dashboard(otherPage).isVisible(), true);
    } finally {
      // Closed even if a check fails, so that the second session does not outlive the test.
      await other.close();
    }
  }));

test('a face opens only the account that has chosen it, and each user is asked once', () =>
  withApp({ device: { biometry: 'Face ID' } }, async (app) => {
    const { page, control, getRequests } = app;
    // The address in the latest authentication request, or undefined if there has been none, on
    // which the last check of this test relies.
    const getUser = async () => {
      const signIns = await getRequests<Request>(/authn$/);
      return signIns.at(-1)?.body?.username;
    };
    const signOut = async () => {
      await openTab(page, 'menu');
      await page.getByRole('button', { name: 'Profile & Settings' }).click();
      await page.getByTestId('item-sign-out').click();
      // It stays for a moment beside the login form.
      await dashboard(page).waitFor({ state: 'hidden' });
    };

    await signIn(page, 'full@example.com');
    await page.getByTestId('accept-button').click();
    await signOut();
    await signIn(page, 'news@example.com');
    await page.getByTestId('skip-button').click();
    await signOut();

    // The last to sign in was the user who skipped the offer, yet the face must open the account
    // of the one who accepted it.
    await page.getByTestId(/^button-biometric-login/).click();
    await dashboard(page).waitFor();
    assert.equal(await getUser(), 'full@example.com');
    await signOut();
    await signIn(page, 'news@example.com');
    // Reached without pressing accept or skip, which shows that this user is not asked a second
    // time.
    await dashboard(page).waitFor();

    // After a time-out the face is asked for without a press, but only for its own account.
    await control('DELETE', 'requests');
    await restart(page);
    await page.getByTestId(/^button-biometric-login/).waitFor();
    // The app gets time to sign in by itself before the absence of such a request is checked.
    await untilQuiet(app);
    assert.equal(await getUser(), undefined);
  }));
