/*
 * Checks that a form writes only what its user has changed, so that two devices with the same
 * record open do not undo each other's work. A table describes each form by how to open, close and
 * change it and where its record is stored, and a loop turns each entry into two tests: one with
 * two devices, one that closes the form untouched. Two further tests cover a cleared keyword and a
 * search label that is already taken. The order is the same throughout: the first device opens its
 * form, the second saves, and only then does the first one save.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { editAlert, openNewsAlerts } from './alertSteps';
import { closeBrowser, showPage, withNews, withSecondDevice } from './harness';
import { readFrom } from './readFrom';
import { eventually, untilQuiet } from './waits';

// Placed outside the tests because they share the browser.
after(closeBrowser);

/**
 * Takes the last visible match, as an id can also belong to hidden elements or to more than one
 * visible one.
 */
const byId = (page: Page, id: string) => page.getByTestId(id).filter({ visible: true }).last();
const byText = (page: Page, text: string) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).last();
type Change = { make: (page: Page) => Promise<unknown>; texts: RegExp[] };

/**
 * What the loop below needs to know of a form. Both devices call open from where the app starts,
 * so it must not rely on earlier steps. The two changes must touch different fields, or the second
 * would rightly replace the first.
 */
type Form = {
  open: (page: Page) => Promise<void>;
  close: (page: Page) => Promise<unknown>;
  /** Each changes another field and saves the form; the texts are what the service has then. */
  changes: [first: Change, second: Change];
  /** Where the service has the record, and the path to which it is written. */
  path: string;
  /**
   * Tested against the paths of requests. It has to match the writes of this form, or the test
   * that expects none would pass without checking anything.
   */
  written: RegExp;
};

/**
 * Opens the criteria of an alert that is being edited, lets the caller change them, and goes back
 * to the alert. Nothing is sent yet: the caller still has to press the action button of the alert.
 */
async function editAlertFilters(page: Page, choose: () => Promise<void>) {
  await byId(page, 'filter-edit-button').click();
  await page.getByText('Edit News Alert Criteria').waitFor();
  await byId(page, 'filter-button-icon').click();
  await byText(page, 'Reset All').waitFor();
  await choose();
  await byId(page, 'Apply-btn').click();
  await byId(page, 'done').click();
}

/**
 * An empty keyword clears the field, which the test of the cleared keyword relies on.
 */
const typeKeyword = (page: Page, keyword: string) =>
  editAlertFilters(page, () => page.getByRole('dialog').getByRole('textbox').last().fill(keyword));

/**
 * Clears the former ticks first, so the value ends up as the only one whatever was chosen before.
 * The last line waits until the sheet has gone, as the next click could otherwise land on it.
 */
async function tickOnly(page: Page, value: string) {
  await byId(page, 'Done-btn').waitFor();
  const sheet = page.getByRole('dialog');
  await sheet.getByText('Clear All').last().click();
  await sheet.getByText(value, { exact: true }).last().click();
  await byId(page, 'Done-btn').click();
  await page.getByRole('dialog').getByLabel('back').waitFor({ state: 'detached' });
}

async function chooseInTemplate(page: Page, filter: string, value: string) {
  await byId(page, `filter-item-Filter-${filter}`).click();
  await tickOnly(page, value);
  await byId(page, 'Apply-btn').click();
}

/** The app reads its lists again. */
async function leaveAndReturn(page: Page) {
  await showPage(page, 'hidden');
  await showPage(page, 'visible');
}

/**
 * Both changes of the alert go through its criteria, one to the keyword and one to the geography.
 * Keeping both therefore means merging inside the list of filters, not just field by field.
 */
const forms: { [name: string]: Form } = {
  'an alert': {
    async open(page) {
      await openNewsAlerts(page);
      await editAlert(page, 'LNG desk');
    },
    // The same button saves an alert that was changed. Pressed on an untouched one, it must close
    // the form without a write.
    close: (page) => byId(page, 'action-button').click(),
    changes: [
      {
        async make(page) {
          await typeKeyword(page, 'cargo');
          await byText(page, 'Mobile Push Notification').click();
          await byId(page, 'action-button').click();
        },
        texts: [/"keyword","Values":\["cargo"\]/, /"PushNotification"/],
      },
      {
        async make(page) {
          await editAlertFilters(page, async () => {
            await byText(page, 'Geography').click();
            await tickOnly(page, 'Global');
          });
          await page.getByPlaceholder('Alert Label').fill('Cargoes');
          await byId(page, 'action-button').click();
        },
        texts: [/"geography","Values":\["Global"\]/, /"Name":"Cargoes"/],
      },
    ],
    path: '/core/tavrin-platform/heards/v2/alert',
    written: /\/alert\/[\w-]{36}$/,
  },
  'the filters of a template': {
    async open(page) {
      const link = '#tavrin/analytics/time-series?sector=Crude%20Oil&datatype=Demand';
      // The function runs in the page and cannot see variables from here, so the link is passed as
      // its argument.
      await page.evaluate((hash) => void (location.hash = hash), link);
      await page.getByTestId('analytic-template-data-item').first().waitFor();
      await byId(page, 'Filter-button-icon').click();
      await byId(page, 'filter-item-Filter-Geography').waitFor();
    },
    close: (page) => page.keyboard.press('Escape'),
    changes: [
      {
        make: (page) => chooseInTemplate(page, 'Geography', 'Brazil'),
        texts: [/"value":"Brazil"/i],
      },
      {
        make: (page) => chooseInTemplate(page, 'ProductName', 'Jet Fuel Kerosene'),
        texts: [/"value":"Jet Fuel Kerosene"/i],
      },
    ],
    path: `/analytics-pages/user-preferences/v1/configurations/analyticPages?configKey=${encodeURIComponent('{"sector":"Crude Oil","dataType":"demand"}')}`,
    written: /analyticPages/,
  },
};

for (const [name, { open, close, changes, path, written }] of Object.entries(forms)) {
  test(`${name}: what one device changes stays when another, whose form was open, changes something else`, () =>
    withNews({}, async (app) => {
      const { page, address } = app;
      const untilSaved = (...texts: RegExp[]) =>
        eventually(async () => {
          // The record is read anew on each attempt. A single read could come before the write has
          // arrived.
          const saved = await readFrom(address, path);
          for (const text of texts) assert.match(saved, text);
        });
      const [first, second] = changes;
      await open(page);
      await withSecondDevice(app, {}, async (other) => {
        await open(other);
        await first.make(other);
        await untilSaved(...first.texts);
      });
      // The return makes the app read its lists while the form is still open. Waiting for quiet
      // lets that reading finish, so the second change is made on a form that has lived through
      // it.
      await leaveAndReturn(page);
      await untilQuiet(app);
      await second.make(page);
      // Checks the texts of both changes in one record: a form that wrote back all its old values
      // would lose the first ones.
      await untilSaved(...first.texts, ...second.texts);
    }));

  test(`${name}: a form that is closed as it was opened sends nothing`, () =>
    withNews({}, async (app) => {
      await open(app.page);
      await close(app.page);
      await app.page.getByRole('dialog').waitFor({ state: 'detached' });
      // A write that starts late would be missed if the requests were read at once.
      await untilQuiet(app);
      const sent = await app.getRequests<{ path: string; method: string }>(written);
      // Reads of the same path are expected, so only methods that write are counted.
      assert.deepEqual(
        sent.filter(({ method }) => /PUT|PATCH|POST/.test(method)),
        [],
      );
    }));
}

test('a keyword that is cleared stays so, though another device has changed it meanwhile', () =>
  withNews({}, async (app) => {
    const readAlerts = () => readFrom(app.address, '/core/tavrin-platform/heards/v2/alert');
    const saveKeyword = async (page: Page, keyword: string) => {
      await typeKeyword(page, keyword);
      await byId(page, 'action-button').click();
      await page.getByText('Alert Updated', { exact: true }).last().waitFor();
    };
    const open = async (page: Page) => {
      await openNewsAlerts(page);
      await editAlert(page, 'LNG desk');
    };
    await open(app.page);
    await saveKeyword(app.page, 'cargo');
    // Opened again after saving, so the form starts out with 'cargo' while the other device goes
    // on to store 'tanker'.
    await editAlert(app.page, 'LNG desk');
    await withSecondDevice(app, {}, async (other) => {
      await open(other);
      await saveKeyword(other, 'tanker');
    });
    // One read is enough, as saveKeyword has waited for the confirmation.
    assert.match(await readAlerts(), /"keyword","Values":\["tanker"\]/);
    await saveKeyword(app.page, '');
    // Clearing is a change too. The keyword must be gone altogether: neither 'tanker' nor the old
    // 'cargo' may be left.
    await eventually(async () => assert.doesNotMatch(await readAlerts(), /"keyword"/));
  }));

test('a search is saved beside the one that another device has saved under its label', () =>
  withNews({}, async (app) => {
    const save = async (page: Page, label: string) => {
      await byId(page, 'search-label-input').fill(label);
      // The dialog is below the window before it slides in, where a click would miss it.
      await byId(page, 'save-button').dispatchEvent('click');
      // The pressed state of the button shows that the search counts as saved.
      await page.getByRole('button', { name: 'save search', exact: true, pressed: true }).waitFor();
    };
    const openDialog = async (page: Page, text: string) => {
      await byId(page, 'tab-button-search').click();
      await byId(page, 'search-input').fill(text);
      await page.keyboard.press('Enter');
      await page.getByLabel('save search').click();
    };
    const untilSaved = (...searches: RegExp[]) =>
      eventually(async () => {
        const path = '/menus/user-preferences/v1/configurations/searchBookmarks';
        const saved = await readFrom(app.address, path);
        for (const search of searches) assert.match(saved, search);
      });
    // The url part cannot run past its closing quote, so label and search text must belong to the
    // same entry.
    const theirs = /"name":"Mine","url":"[^"]*crude/;
    // The dialog is open before the other device saves, so the label was still free at that time.
    await openDialog(app.page, 'brent');
    await withSecondDevice(app, {}, async (other) => {
      await openDialog(other, 'crude');
      await save(other, 'Mine');
      await untilSaved(theirs);
    });
    await save(app.page, 'Mine');
    // The second search gets a number after its label, 'Mine 1', and the entry of the other device
    // is still there unchanged.
    await untilSaved(theirs, /"name":"Mine 1","url":"[^"]*brent/);
  }));
