/*
 * Drives the app in a browser through its settings, account and support pages, and checks both
 * what the screen shows and what reaches the service. Requests are read back with getRequests,
 * while control sets how the service answers and changes a user as another device would. The
 * helpers press what is visible, so each step relies on the page the step before has left open.
 * Within a test the saved profile carries over from one part to the next.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { cardsInFront } from './feed';
import { closeBrowser, restart, signIn, withApp, withNews } from './harness';
import { openTab, turnTo } from './steps';

after(closeBrowser);

type Request = { path: string; method: string; body: { payload?: object } | null };

/**
 * More than one page can hold a visible match, and Playwright refuses to click a locator with
 * several. The last in document order is taken.
 */
const press = (page: Page, id: string | RegExp) =>
  page.getByTestId(id).filter({ visible: true }).last().click();
const back = (page: Page) =>
  page.getByLabel('back', { exact: true }).filter({ visible: true }).last().click();

async function openFromMenu(page: Page, entry: string) {
  await press(page, 'tab-button-menu');
  await press(page, new RegExp(`^${entry}-menu-button`));
}

/**
 * Needs the account form in front and ends there again. Waiting for the checked radio makes sure
 * that the choice has been taken before the list is left.
 */
async function pick(page: Page, preference: string, label: string) {
  await press(page, `item-${preference}`);
  await press(page, `item-a-${label}`);
  await page.getByRole('radio', { name: label, checked: true }).waitFor();
  await back(page);
}

test('a first choice of language, formats and time zone is saved and holds for the news', () =>
  withApp({}, async ({ page, control, getRequests }) => {
    await signIn(page, 'news@example.com');
    await openFromMenu(page, 'settings');
    await press(page, 'item-account');
    for (const choice of ['English (Americas)', '(GMT+00:00) Coordinated Universal Time']) {
      await page.getByText(choice).waitFor();
    }
    // isDisabled does not wait for the state, so the defaults above must be on the screen first.
    // Without a choice there is nothing to save.
    assert.ok(await page.getByTestId('submit-button').isDisabled());

    await pick(page, 'language', 'Spanish');
    await pick(page, 'dateNumberFormat', 'German (Germany)');
    await pick(page, 'timeZone', 'Chennai, Kolkata, Mumbai, New Delhi');
    await press(page, 'item-timeZone');
    // The chosen zone must lie wholly within the height of the window when its list is opened
    // again, so a list that stays at its top would fail if the zone is further down.
    await page.waitForFunction(() => {
      const box = document
        .querySelector('[role=radio][aria-checked=true]')
        ?.getBoundingClientRect();
      return !!box && box.top > 0 && box.bottom < innerHeight;
    });
    await back(page);
    await press(page, 'submit-button');
    await page.getByText('Profile Updated Successfully').waitFor();
    const requests = await getRequests<Request>(/userprofile/);
    // Labels are sent as codes, such as German (Germany) as de-DE, and the one time zone goes out
    // under two names. The theme is sent too, although nobody chose it here.
    assert.deepEqual(requests.find(({ method }) => method === 'POST')?.body, {
      configKey: { name: 'news@example.com' },
      payload: {
        theme: 'light',
        culture: 'de-DE',
        language: 'es',
        timezoneICU: 'India Standard Time',
        timezoneIANA: 'Asia/Kolkata',
      },
    });

    // From here on saving fails, so Japanese stays an unsaved choice and the news must keep to
    // Spanish.
    await control('PUT', 'answers', [{ path: '/userprofile/', status: 500 }]);
    await pick(page, 'language', 'Japanese');
    await press(page, 'submit-button');
    await page.getByText('Profile Update Failed').waitFor();

    await control('DELETE', 'requests');
    await openTab(page, 'news');
    await turnTo(page, 'allNews');
    await cardsInFront(page).getByTestId('news-item').first().click();
    await page
      .getByRole('dialog')
      .getByText(/\d IT\b/)
      .first()
      .waitFor();
    // Up to nine characters may stand between the languages, which leaves room for the quotes and
    // comma of a JSON list: English","Spanish has three.
    assert.match(JSON.stringify(await getRequests(/search/)), /English.{1,9}Spanish/);
  }));

test('choices stay in the form until they are saved or given up, beside those of another device', () =>
  withNews({}, async ({ page, control }) => {
    const update = page.getByTestId('submit-button');
    await openFromMenu(page, 'settings');
    await press(page, 'item-account');
    await pick(page, 'language', 'Spanish');
    // This user's changes are saved with PATCH, unlike the first save above, which is a POST.
    await control('PUT', 'answers', [{ method: 'PATCH', path: '/userprofile/', status: 500 }]);
    await update.click();
    await page.getByText('Profile Update Failed').waitFor();
    assert.ok(await update.isEnabled());

    await control('DELETE', 'answers');
    // Another device changes the format while Spanish is still unsaved. The form opened again must
    // show both.
    await control('PATCH', 'users/full@example.com', { profile: { culture: 'de-DE' } });
    await back(page);
    await press(page, 'item-account');
    await page.getByText('German (Germany)').waitFor();
    await page.getByTestId('item-language').getByText('Spanish').waitFor();
    // This time the form is not opened again before saving, so the update must not put an older
    // theme back over the dark one.
    await control('PATCH', 'users/full@example.com', { profile: { theme: 'dark' } });
    await update.click();
    await page.getByText('Profile Updated Successfully').waitFor();
    // An empty change alters nothing, and its answer serves to read the stored profile.
    const { profile } = await control('PATCH', 'users/full@example.com', {});
    assert.deepEqual([profile.language, profile.culture, profile.theme], ['es', 'de-DE', 'dark']);

    const language = page.getByTestId('item-language');
    await pick(page, 'language', 'Japanese');
    // A change of tab keeps the unsaved Japanese. Going back and pressing btn-exit-app gives it
    // up, after which the saved Spanish is shown and the button is disabled.
    await openTab(page, 'news');
    await press(page, 'tab-button-menu');
    await language.getByText('Japanese').waitFor();
    await back(page);
    await press(page, 'btn-exit-app');
    await press(page, 'item-account');
    await language.getByText('Spanish').waitFor();
    assert.ok(await update.isDisabled());
  }));

test('the appearance outlives a reload, another language comes at once, and one can sign out', () =>
  withNews({}, async ({ page }) => {
    // Polls the computed colour of the title, as the theme may arrive after the page is drawn. A
    // missing title counts as not yet dark.
    const isDark = () =>
      page.waitForFunction(() => {
        const title = document.querySelector(
          '[data-testid=item-account] [data-testid=text-component]',
        );
        return !!title && getComputedStyle(title).color === 'rgb(242, 245, 248)';
      });
    await openFromMenu(page, 'settings');
    await page.getByText('Use System Setting').waitFor();
    assert.equal(await page.getByText('Sign In Method').count(), 0);
    await press(page, 'item-appearance');
    await press(page, 'item-a-dark');
    await back(page);
    await isDark();

    await press(page, 'item-default-language');
    await press(page, 'item-a-spanish');
    await page.getByText('Noticias').first().waitFor();

    await restart(page);
    await signIn(page);
    // The menu is found by its Spanish name, so this step also fails if the restart loses the
    // language.
    await page.getByText('Menú', { exact: true }).click();
    await press(page, /^settings-menu-button/);
    await isDark();
    await press(page, 'item-sign-out');
    await page.getByTestId('email-input').waitFor();
    assert.equal(await page.getByRole('progressbar').count(), 0);
  }));

test('support says that its chat does not open, and offline mode leaves the way out', () =>
  withNews({}, async ({ page, control }) => {
    await openFromMenu(page, 'support');
    await page
      .getByTestId('item-version')
      .getByText(/\(\d+\)$/)
      .waitFor();
    // The texts are joined into one, and the s flag lets the dots cross line breaks, so the
    // pattern checks the order of the regions.
    assert.match(
      (await page.getByTestId('item-phone').allInnerTexts()).join(),
      /Asia-Pacific.*EMEA.*North America/s,
    );
    await press(page, 'item-livechat');
    await page.getByText('Error opening the chat').waitFor();

    await back(page);
    await press(page, /^settings-menu-button/);
    await press(page, 'item-sign-out');
    // Dropping the connection at sign-in brings up the offline dialog. Behind it the account and
    // password entries are disabled, but signing out must still work.
    await control('PUT', 'answers', [{ path: '/authenticate', drop: true }]);
    await signIn(page);
    await press(page, 'offline-dialog-continue');
    await openFromMenu(page, 'settings');
    assert.ok(await page.getByTestId('item-account').isDisabled());
    assert.ok(await page.getByTestId('item-change-password').isDisabled());
    await press(page, 'item-sign-out');
    await page.getByTestId('email-input').waitFor();
  }));
