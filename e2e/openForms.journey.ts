import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { closeBrowser, withNews, withSecondDevice } from './harness';
import { readFrom } from './readFrom';
import { eventually, untilQuiet } from './waits';

after(closeBrowser);

type Change = [make: (page: Page) => Promise<unknown>, stored: string];

/** A form that changes a stored record. */
type Form = {
  /** Where the service has the record, and how it is written. */
  path: string;
  write: RegExp;
  open: (page: Page) => Promise<void>;
  /** Two changes of different fields, and what the service has from then on. */
  changes: [Change, Change];
  save: (page: Page) => Promise<unknown>;
};

const press = (page: Page, words: string) =>
  page.getByText(words, { exact: true }).filter({ visible: true }).last().click();

const forms: { [name: string]: Form } = {
  'a calculation': {
    path: '/core/tavrin-platform/heards/v1/calculation',
    write: /calculation\/update$/,
    async open(page) {
      await page.getByTestId('tab-button-menu').click();
      await press(page, 'Saved Calculations');
      await page.getByTestId('context-menu-icon').first().click();
      await press(page, 'Manage Calculation');
      await page.getByTestId('shiftby').waitFor();
    },
    changes: [
      [(page) => page.getByTestId('calculation-item-edit').fill('My basket'), '"name":"My basket"'],
      [(page) => page.getByTestId('shiftby').fill('7'), '"shiftBy":"7"'],
    ],
    async save(page) {
      await press(page, 'Done');
      await page.getByText('Calculation updated successfully').waitFor();
    },
  },
};

for (const [name, { path, write, open, changes, save }] of Object.entries(forms)) {
  test(`${name}: what two devices change in open forms is both kept, and a look writes nothing`, () =>
    withNews({}, async (app) => {
      const { page, address, getRequests } = app;
      const [[change, stored], [changeElsewhere, storedElsewhere]] = changes;
      await open(page);
      await withSecondDevice(app, {}, async (other) => {
        await open(other);
        await changeElsewhere(other);
        await save(other);
      });
      await change(page);
      await save(page);
      await eventually(async () => {
        const record = await readFrom(address, path);
        for (const text of [stored, storedElsewhere]) assert.ok(record.includes(text), text);
      });

      const { length } = await getRequests(write);
      await open(page);
      await page.keyboard.press('Escape');
      await page.getByTestId('sheet-panel').waitFor({ state: 'detached' });
      await untilQuiet(app);
      assert.equal((await getRequests(write)).length, length);
    }));
}
