import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { type App, closeBrowser, signIn, withNews } from './harness';

after(closeBrowser);

const firstCard = (page: Page) => page.getByTestId('news-item').first();
const saved = (page: Page) =>
  page.locator('[aria-label^=bookmark]:is([aria-checked=true], [aria-pressed=true])');

const showPage = (page: Page, value: DocumentVisibilityState) =>
  page.evaluate((state) => {
    Object.defineProperty(document, 'visibilityState', { value: state, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
    return new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
  }, value);

/** The reader leaves the app, and comes back a day later. */
async function stayAway(page: Page) {
  await showPage(page, 'hidden');
  await page.evaluate('Date.now = ((now) => () => now() + 86_400_000)(Date.now)');
  await showPage(page, 'visible');
  await page.getByTestId('email-input').waitFor();
}

/** Signs in while the identity provider is out of reach. */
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
    await control('PUT', 'answers', [{ path: '/flags', delay: 60_000, times: 1 }]);
    await signIn(page, 'news@example.com');
    while ((await getRequests(/flags/)).length === 0) await page.waitForTimeout(20);
    await page.reload();

    await signInOffline(app, 'news@example.com');

    await page.getByText('No network connection').waitFor();
    assert.equal(await page.getByTestId('offline-dialog-continue').count(), 0);
  }));

test('what one user does in another tab is not stored for the next', () =>
  withNews({}, async (app) => {
    const { page: first, address } = app;
    const page = await first.context().newPage();
    await page.goto(address);
    await signIn(page, 'news@example.com');
    await firstCard(page).waitFor();

    await first.getByRole('button', { name: 'bookmark' }).first().click();
    await saved(first).first().waitFor();
    // Leaving a tab makes it write what it holds.
    await showPage(page, 'hidden');
    await showPage(first, 'hidden');
    // A read waits for the writes that have begun before it.
    await page.context().storageState({ indexedDB: true });
    await page.reload();

    await signInOffline({ ...app, page }, 'news@example.com');
    await page.getByTestId('offline-dialog-continue').click();
    await firstCard(page).waitFor();
    assert.equal(await saved(page).count(), 0);
  }));
