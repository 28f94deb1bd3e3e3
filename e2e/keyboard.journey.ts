/*
 * Walks through the app by keyboard and checks where the focus is after each move. Most checks
 * wait through `focused` until the expected element has the focus, so they allow for transitions.
 * The tests cover banners, screens that open and close, held keys, lists of choices, previews and
 * the removal of prices. Elements are reached by pressing keys on them, which focuses them first,
 * and the way back is then judged by where the focus lands.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { type App, closeBrowser, signIn, withApp, withNews } from './harness';

after(closeBrowser);

/**
 * The state is appended to the selector, so it has to be a single one: in a list with commas it
 * would apply to the last part alone.
 */
const focused = (page: Page, selector: string) => page.locator(`${selector}:focus`).waitFor();

async function openSettings(page: Page) {
  await page.getByTestId('tab-button-menu').press('Enter');
  await page.getByRole('button', { name: 'Profile & Settings' }).press('Enter');
}

/**
 * Returns once the banner shows its price, so a caller can press keys right away and they meet a
 * banner that is there.
 */
async function pushPrice({ page, control }: App) {
  const extras = { dataType: 'Pricing', symbol: 'PCX001' };
  await control('POST', 'push', { type: 'received', extras });
  const banner = page.getByTestId('push-banner');
  await banner.getByText('Dubai').waitFor();
  return banner;
}

test('Escape closes the banner of a push, and what lies under it stays', () =>
  withNews({}, async (app) => {
    const { page } = app;
    // The second card is used, so a focus that merely fell back to the first one would be noticed
    // at the end.
    const card = page.getByTestId('news-item-container').nth(1);
    await card.focus();
    const first = await pushPrice(app);
    // With the focus on a card, the banner takes it over by itself; one Tab then leads to the link
    // inside.
    await focused(page, '[data-testid=push-banner]');
    await page.keyboard.press('Tab');
    await focused(page, '[data-testid=push-banner] [role=link]');
    await page.keyboard.press('Escape');
    await first.waitFor({ state: 'detached' });
    // Both conditions must hold for one element, so the focus has to return to the very card it
    // came from.
    await card.and(page.locator(':focus')).waitFor();

    await page.getByRole('tab', { name: 'Latest' }).press('Enter');
    await page.getByTestId('allNews-filter-button-icon').last().press('Enter');
    const field = page.getByTestId('keyword-input');
    await field.focus();
    // The word is typed in two halves with the banner arriving between them. If the banner took
    // the focus as it does from a card, 'de' would not reach the field.
    await page.keyboard.type('cru');
    const second = await pushPrice(app);
    await page.keyboard.type('de');
    await page.keyboard.press('Escape');
    await second.waitFor({ state: 'detached' });
    // The field is still there with the whole word, so Escape has closed the banner and not the
    // filters beneath it.
    assert.equal(await field.inputValue(), 'crude');
  }));

test('a screen begins at its name, and the way back ends at the entry that was left', () =>
  withNews({}, async ({ page, control }) => {
    await openSettings(page);
    await page.getByTestId('item-sign-out').press('Enter');
    // Set after the sign-out, so that the first sign-in still works and the next one loses its
    // connection, which leads to the offline dialog.
    await control('PUT', 'answers', [{ path: '/authenticate', drop: true }]);
    await signIn(page);
    // Offline, the first thing that can be pressed in the settings is “Sign Out”.
    await page.getByTestId('offline-dialog-continue').click();
    await openSettings(page);
    // The focus belongs on the heading, although a button could take it.
    await focused(page, 'h1');
    await page.keyboard.press('Escape');
    await focused(page, '[aria-label="Profile & Settings"]');
  }));

test('a key that is held presses once', () =>
  withNews({}, async ({ page }) => {
    // The locator asks for an unpressed button, so it stops matching this one once it is pressed.
    // The label is kept to find it again.
    const mark = page.getByRole('button', { name: /^bookmark, /, pressed: false }).first();
    const name = await mark.getAttribute('aria-label');
    await mark.focus();
    // Without a release in between, the second to fourth press count as repeats of a held key. If
    // each of them toggled the bookmark, four would leave it unpressed.
    for (let repeat = 0; repeat < 4; repeat++) await page.keyboard.down('Enter');
    await page.keyboard.up('Enter');
    await page.getByRole('button', { name: name ?? '', pressed: true }).waitFor();
  }));

test('a list of choices is one stop, and a sign-out leads to the first field', () =>
  withNews({}, async ({ page }) => {
    await openSettings(page);
    await page.getByTestId('item-account').press('Enter');
    await page.getByTestId('item-timeZone').press('Enter');
    await focused(page, 'h1');
    // The choice has to be there before Tab is pressed, or the focus would pass the list by.
    await page.getByRole('radio', { checked: true }).waitFor();
    await page.keyboard.press('Tab');
    await focused(page, '[role=radio][aria-checked=true]');
    // The arrow moves the focus to a choice that is not checked, so moving alone does not choose.
    // The next Tab leaves the list instead of going through the other choices.
    await page.keyboard.press('ArrowDown');
    await focused(page, '[role=radio][aria-checked=false]');
    await page.keyboard.press('Tab');
    await focused(page, '[role=tab]');

    // A screen takes no keys until the one before it has gone.
    await page.keyboard.press('Escape');
    await page.getByRole('radio').first().waitFor({ state: 'detached' });
    await page.keyboard.press('Escape');
    await page.getByTestId('item-timeZone').waitFor({ state: 'detached' });
    await page.getByTestId('item-sign-out').press('Enter');
    await focused(page, '[data-testid=email-input]');
  }));

test('the preview of an alert opens by the keyboard', () =>
  withNews({}, async ({ page }) => {
    await page.getByTestId(/^tab-button-alerts-feed/).press('Enter');
    await page.getByTestId('alertFeed/reports').press('Enter');
    // Until then the first report is the one among all alerts, which is about to leave.
    await page.locator('[data-testid="alertFeed/reports"][aria-selected=true]').waitFor();
    // Leaves out reports within an inert part of the page, which cannot take the focus. Shift+F10
    // is the usual key for a context menu.
    await page.locator('[data-testid=report-item]:not([inert] *)').first().press('Shift+F10');
    await page.getByRole('dialog').getByText('View Report').waitFor();
  }));

test('the preview of breaking news opens by the keyboard, though there is no article', () =>
  withApp({}, async ({ page, control }) => {
    // The notification is posted before the sign-in, which is why this test starts with `withApp`
    // and signs in itself.
    await control('POST', 'users/full@example.com/notifications', {
      dataType: 'NEWS',
      notification: { id: 'flash', headLine: 'Refinery halted', importantStory: '1' },
    });
    await signIn(page);
    await page.getByTestId(/^tab-button-alerts-feed/).press('Enter');
    const flash = page.getByRole('article').filter({ hasText: 'Refinery halted' });
    await flash.press('Shift+F10');
    await page.getByTestId('preview-card').getByText('Refinery halted').waitFor();
  }));

test('whoever removes a price goes on with its neighbour, not with the whole list', () =>
  withNews({}, async ({ page }) => {
    await page.getByTestId('tab-button-watchlist').press('Enter');
    await page.getByTestId('edit-button-icon').filter({ visible: true }).press('Enter');
    // The locator is evaluated anew at each use, so `last()` further down means the last price
    // that is left after the first removal.
    const bins = page.getByTestId('delete-button-icon').filter({ visible: true });
    await bins.and(page.getByLabel('Dubai, delete')).press('Enter');
    // The focus goes to the neighbour's delete button, so that the next price can be removed
    // without walking through the list again.
    await focused(page, '[aria-label="WTI Midland FOB USGC, delete"]');
    // Behind the last one there is nothing.
    await bins.last().press('Enter');
    // With no neighbour after it, the one before takes the focus.
    await focused(page, '[aria-label="Forties, delete"]');
  }));
