/*
 * Opens forms, lets something else come in front of them, and checks that text, ticks and pressed
 * days are still there afterwards. `forms` and `workspaceForms` open a form and return a locator
 * for its field, and `visits` holds the interruptions that each of them goes through in turn.
 * Playwright looks a locator up anew at each use, so one taken before a visit still serves after
 * it. Other tests check the opposite: a form that was merely looked at must not hold up a link
 * with a question.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Locator, Page } from 'playwright-core';

import { editAlert, openNewsAlerts } from './alertSteps';
import { type App, closeBrowser, withNews } from './harness';
import { lookAtPush } from './pushSteps';
import { followLink, inFront, newestDay } from './steps';
import { untilQuiet } from './waits';

after(closeBrowser);

const press = (page: Page, id: string) => inFront(page, id).click();

/**
 * Announces an article under a chosen id, so that a link or push sent afterwards can name the same
 * one.
 */
const bringOut = ({ control }: App, id: string) => {
  const message = { id, contentType: 'News', publication: 'Oil' };
  return control('POST', 'realtime', { dataType: 'articles', message });
};

/** Waits for an article that nothing covers. */
const seeArticle = (page: Page) => page.getByText('Related News').first().click({ trial: true });

/** Something that comes while a form is open, and is looked at. */
const visits: { [name: string]: (app: App) => Promise<unknown> } = {
  'the push of a price': lookAtPush,
  async 'two articles in a row'(app) {
    const { page, control } = app;
    await bringOut(app, 'during-a-form');
    await followLink(page, 'newsArticle?articleID=during-a-form');
    // The trial click passes only if the text could really be clicked, so the first article is in
    // front before the second is announced.
    await seeArticle(page);

    const extras = { dataType: 'Articles', reportId: 'next' };
    await bringOut(app, extras.reportId);
    await control('POST', 'push', { type: 'received', extras });
    // The wait begins before the click; begun after it, a quick answer could be missed.
    const next = page.waitForResponse(/search\/article\/next/);
    await page.getByTestId('push-banner').getByTestId('news-item').click();
    await next;
    await untilQuiet(app);
    // One Escape for two articles: the caller clicks the form's field right after this, so neither
    // article may be left in front of it.
    await page.keyboard.press('Escape');
  },
  async 'a link to a price'({ page }) {
    await followLink(page, 'priceprofile?symbol=PCA123');
    await inFront(page, 'price-profile-summary').getByText('Assessed Date').waitFor();
    // Goes back by the button on the page, whereas the visit with the articles ends with a key.
    await press(page, 'back-button-icon');
  },
};

async function openWidget(page: Page, name: string) {
  await followLink(page, 'workspace');
  await page.getByTestId(`expand-${name}`).click();
  return page.getByTestId('widget-scene');
}

/** Opens the watchlists for a price, above the page of the price. */
async function openWatchlists(page: Page) {
  await followLink(page, 'priceprofile?symbol=GEG248');
  await page.getByText('Assessed Date').waitFor();
  await page.getByLabel('actions', { exact: true }).last().click();
  await page.getByText('Add to Watchlist', { exact: true }).click();
  // "Change" is offered after the price has been added to a list, so adding it comes first even
  // though only the checkboxes are wanted.
  await page.getByText('Change', { exact: true }).click();
  return page.getByRole('checkbox', { name: 'Freight' });
}

/** Forms, each with a field in which something is typed. */
const forms = {
  async 'an alert'(page) {
    await openNewsAlerts(page);
    await editAlert(page, 'LNG desk');
    return page.getByPlaceholder('Alert Label');
  },
  async 'a calculation'(page) {
    await press(page, 'tab-button-menu');
    await page.getByText('Saved Calculations', { exact: true }).click();
    await page.getByTestId('context-menu-icon').first().click();
    await page.getByText('Manage Calculation', { exact: true }).click();
    return page.getByTestId('calculation-item-edit');
  },
  async 'the filter of the news'(page) {
    await press(page, 'allNews');
    await press(page, 'allNews-filter-button');
    return page.getByTestId('keyword-input');
  },
  async 'the name of a list'(page) {
    // Called for the sheet it opens; the returned checkbox is not needed here.
    await openWatchlists(page);
    await press(page, 'add-to-new-watchlist-button');
    return page.getByTestId('input-dialog-textfield');
  },
} satisfies { [name: string]: (page: Page) => Promise<Locator> };

/** The same over a workspace. */
const workspaceForms: { [name: string]: (page: Page) => Promise<Locator> } = {
  async 'the name of a workspace'(page) {
    await followLink(page, 'workspace');
    await page.getByRole('button', { name: 'manage workspace menu' }).click();
    return page.getByTestId('workspace-edit').last();
  },
  async 'the search for another price'(page) {
    const widget = await openWidget(page, 'Benchmark');
    await widget.getByTestId('snapshot-symbol-edit-button-icon').click();
    return page.getByRole('dialog', { name: 'Change Symbol' }).getByRole('textbox');
  },
};

for (const [name, open, size] of [
  ...Object.entries(forms).map((form) => [...form, 'phone'] as const),
  ...Object.entries(workspaceForms).map((form) => [...form, 'tablet'] as const),
]) {
  test(`${name} is found as it was left after each push and link`, () =>
    withNews({ size }, async (app) => {
      const { page } = app;
      // The form is opened once for all visits, so the second and third visit meet a form that has
      // already been covered and come back to.
      const field = await open(page);
      for (const [visit, go] of Object.entries(visits)) {
        // A different text for each visit, such as "before the push of a price", so that a value
        // left from an earlier round cannot pass for the current one.
        await field.fill(`before ${visit}`);
        await go(app);
        // The value could be read from a covered field as well. The click is what shows that the
        // form is in front again.
        await field.click();
        assert.equal(await field.inputValue(), `before ${visit}`);
      }
      // Escape alone has to close the form, even though its text was changed.
      await page.keyboard.press('Escape');
      await field.waitFor({ state: 'detached' });
    }));
}

test('an open calendar waits with its form, and keeps the day that was pressed', () =>
  withNews({}, async ({ page, control }) => {
    // `satisfies` keeps the exact keys of `forms`, so a misspelt name here would not compile.
    await forms['the filter of the news'](page);
    await page.getByText('Timeframe', { exact: true }).last().click();
    await page.getByLabel('from, date').click();
    await page.getByLabel('calendar next').click();
    // The day is pressed but not confirmed, so at this point only the open calendar knows it.
    await page.getByText('15', { exact: true }).click();
    // Opened in the system's own list, which lies over everything.
    const extras = { dataType: 'Pricing', symbol: 'PCX001' };
    await control('POST', 'push', { type: 'response', extras });
    await page.getByText('Assessed Date').waitFor();
    await press(page, 'back-button-icon');
    // Confirms without pressing a day again. The 15th can reach the field only if the calendar
    // stayed open and kept it.
    await press(page, 'date-picker-confirm');
    // The space after the number makes sure that the day itself is 15.
    await page.getByLabel('from, date').getByText(/^15 /).waitFor();
  }));

for (const [name, open] of Object.entries({
  watchlists: openWatchlists,
  async folders(page: Page) {
    await page.getByRole('button', { name: 'bookmark' }).first().click();
    await page.getByText('Change', { exact: true }).click();
    return page.getByRole('checkbox').last();
  },
})) {
  test(`${name} are still ticked after a push`, () =>
    withNews({}, async (app) => {
      const list = await open(app.page);
      // Relies on the last box being unticked at first; on a ticked one this click would remove
      // the tick.
      await list.click();
      await lookAtPush(app);
      // A real click would undo the tick. The trial one checks that the box can be reached and
      // leaves its state alone.
      await list.click({ trial: true });
      assert.equal(await list.isChecked(), true);
    }));
}

test('the columns of a widget are saved after a push, too', () =>
  withNews({ size: 'tablet' }, async (app) => {
    const { page } = app;
    // Bound to the widget's scene, not to the dialog that lists the same words, and looked up only
    // at the very end.
    const column = (await openWidget(page, 'Benchmark')).getByText('Delivery Region');
    await page.getByRole('button', { name: 'select columns' }).click();
    await page.getByRole('dialog').getByText('Delivery Region').click();
    await lookAtPush(app);
    await page.getByRole('dialog').getByText('Apply', { exact: true }).click();
    // Opens the widget anew from its card, so the column has to come from what was applied and not
    // from a scene left standing.
    await press(page, 'expand-Benchmark');
    await column.waitFor();
  }));

test('the bottom bar leads back to a form in the menu', () =>
  withNews({}, async ({ page }) => {
    const field = await forms['a calculation'](page);
    await field.fill('My basket');
    await followLink(page, 'alertfeed');
    // The alerts must really be shown before the menu is pressed, or the form would never have
    // been left.
    await page.getByText(newestDay).first().waitFor();
    await press(page, 'tab-button-menu');
    await field.click();
    assert.equal(await field.inputValue(), 'My basket');
  }));

test('nobody is asked about a form that was closed after the look at an offer', () =>
  withNews({}, async ({ page, control }) => {
    let answer = () => {};
    // A promise runs its function at once, so `answer` is already the real `resolve` when the next
    // line is reached.
    const isFormOpen = new Promise<void>((resolve) => (answer = resolve));
    // Holds back the article until the form is open. Without this the article could appear first,
    // and there would be no form for the offer to wait behind.
    await page.route('**/search/article/*', async (route) => {
      await isFormOpen;
      await route.continue();
    });
    const extras = { dataType: 'Articles', reportId: 'offered' };
    const message = { id: extras.reportId, contentType: 'News', publication: 'Oil' };
    await control('POST', 'realtime', { dataType: 'articles', message });
    await control('POST', 'push', { type: 'response', extras });
    const field = await forms['a calculation'](page);
    await field.waitFor();
    // Only now does the article arrive, with the form in front, so it is offered through "Open"
    // instead of being shown directly.
    answer();
    await page.getByText('Open', { exact: true }).click();
    await page.getByText('Related News').first().waitFor();
    await page.keyboard.press('Escape');
    // Clicks into the field without typing, so the form closes with nothing changed.
    await field.click();
    await page.keyboard.press('Escape');
    await field.waitFor({ state: 'detached' });

    // These clicks get through only if no question about the closed form lies over the menu.
    await press(page, 'tab-button-menu');
    await page.getByText('Saved Items', { exact: true }).click();
  }));

/** Opens the alert of a price, above the page of the price. */
async function openPriceAlert(page: Page) {
  // Takes the last visible match, because the same words may also stand on a page underneath.
  const find = (words: string) =>
    page.getByText(words, { exact: true }).filter({ visible: true }).last();
  await followLink(page, 'priceprofile?symbol=GEG248');
  await page.getByText('Assessed Date').waitFor();
  await page.getByLabel('actions', { exact: true }).last().click();
  await find('Create Alert').click();
  // The pattern allows any white space between the symbol and "Created", a line break included.
  await page.getByText(/GEG248\s+Created/).waitFor();
  await find('Manage').click();
  // The locator is not used yet: one test merely waits for it, another clicks it to change the
  // alert.
  return find('Email');
}

async function openHeardsFilter(page: Page) {
  await followLink(page, 'landingpage?path=heards');
  await press(page, 'heards-filter-button-icon');
  await page.getByText('Geography', { exact: true }).last().click();
  return page.getByText('Select All', { exact: true });
}

async function openLayers(page: Page) {
  await press(page, 'tab-button-menu');
  await page.getByText('Map Viewer', { exact: true }).click();
  await press(page, 'Layers-button');
  return page.getByText('Chemicals', { exact: true });
}

async function openDataSets(page: Page) {
  await press(page, 'tab-button-menu');
  await page.getByRole('button', { name: 'Data Query' }).click();
  await page.getByText('Data Set', { exact: true }).click();
  return page.getByText('Rig Activity', { exact: true });
}

for (const [name, open] of [
  ['an alert', openPriceAlert],
  ['a calculation', forms['a calculation']],
  ['a filter', openHeardsFilter],
  ['a choice of layers', openLayers],
  ['a choice of data sets', openDataSets],
  ['a choice of watchlists', openWatchlists],
] as const) {
  test(`nobody is asked about ${name} that was only looked at`, () =>
    withNews({}, async ({ page }) => {
      // Waiting for the locator shows that the form is open, and nothing in it is touched.
      await (await open(page)).waitFor();
      // The link must lead straight on: the header of the new screen can come in front only if no
      // question stops it.
      await followLink(page, 'landingpage?path=moc');
      await inFront(page, 'screen-header').getByText('MOC', { exact: true }).waitFor();
    }));
}

/**
 * The part of a recorded request that the test below reads.
 */
type Change = { path: string; method: string; body: Record<string, unknown> };

test('an alert that waits keeps its changes while another one is edited', () =>
  withNews({}, async ({ page, getRequests }) => {
    const label = page.getByPlaceholder('Alert Label');
    await openNewsAlerts(page);
    await editAlert(page, 'LNG desk');
    await label.fill('My desk');

    // Changes the delivery of a second alert while the first one waits with its new label.
    await (await openPriceAlert(page)).click();
    // Closes the second alert without saving. Its sheet has to be gone before the next step, which
    // presses the back button in front.
    await page.keyboard.press('Escape');
    await page.getByTestId('sheet-panel').filter({ visible: true }).waitFor({ state: 'detached' });

    await inFront(page, 'back-button-icon').click();
    await label.click();
    assert.equal(await label.inputValue(), 'My desk');
    await inFront(page, 'action-button').click();
    await page.getByText('Alert Updated').waitFor();
    // The dot asks for something after the last slash, so requests to the bare path of the alerts
    // are left out.
    const changes = await getRequests<Change>(/\/alert\/./);
    const saved = changes.find(({ method }) => method === 'PUT');
    assert.equal(saved?.body.Name, 'My desk');
    // The click on "Email" belonged to the other alert, so the delivery of this one must be what
    // it was.
    assert.deepEqual(saved?.body.DeliveryMethods, ['Email']);
  }));
