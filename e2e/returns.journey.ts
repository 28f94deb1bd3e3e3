import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Locator, Page } from 'playwright-core';

import { editAlert, openNewsAlerts } from './alertSteps';
import { scrollBy } from './feed';
import { type App, closeBrowser, withNews } from './harness';
import { followLink, inFront } from './steps';
import { getRestingBox, untilQuiet } from './waits';

after(closeBrowser);

const press = (page: Page, id: string) => inFront(page, id).click();

test('found news keep their place while the reader looks elsewhere, and get what is new', () =>
  withNews({}, async (app) => {
    const { page, control } = app;
    await press(page, 'tab-button-search');
    await press(page, 'search/news');
    await inFront(page, 'search-input').fill('*');
    await page.keyboard.press('Enter');
    // The first page holds 20 rows.
    const rowAt = (index: number) =>
      page.locator(`[data-index="${index}"]:not([inert] *)`).filter({ visible: true });
    while ((await rowAt(25).count()) === 0) await scrollBy(page, 1000);
    await scrollBy(page, -600);
    const [headline = ''] = (await rowAt(20).innerText()).split('\n');
    const read = page.getByText(headline, { exact: true }).and(page.locator(':not([inert] *)'));
    const { y } = await getRestingBox(read);

    for (const [tab, back] of [
      ['search/spotlights', 'search/news'],
      ['tab-button-watchlist', 'tab-button-search'],
    ] as const) {
      await press(page, tab);
      const message = { id: `during ${tab}`, contentType: 'News', publication: 'Oil' };
      await control('POST', 'realtime', { dataType: 'articles', message });
      await untilQuiet(app);
      await press(page, back);
      await untilQuiet(app);
      const now = (await getRestingBox(read)).y;
      assert.ok(Math.abs(now - y) < 2, `after ${tab} the card has moved from ${y} to ${now}`);
    }
  }));

/** Something that comes while a form is open, and is looked at. */
const visits: { [name: string]: (app: App) => Promise<unknown> } = {
  async 'the push of a price'({ page, control }) {
    const extras = { dataType: 'Pricing', symbol: 'PCX001' };
    await control('POST', 'push', { type: 'received', extras });
    await page.getByTestId('push-banner').getByText('Dubai').click();
    await page.getByText('Assessed Date').waitFor();
    await press(page, 'back-button-icon');
  },
  async 'the push of an article'({ page, control }) {
    const extras = { dataType: 'Articles', reportId: 'during a form' };
    const message = { id: extras.reportId, contentType: 'News', publication: 'Oil' };
    await control('POST', 'realtime', { dataType: 'articles', message });
    await control('POST', 'push', { type: 'received', extras });
    await page.getByTestId('push-banner').getByTestId('news-item').click();
    await page.getByText('Related News').first().waitFor();
    await page.keyboard.press('Escape');
  },
  async 'a link to a price'({ page }) {
    await followLink(page, '#tavrin/priceprofile?symbol=PCA123');
    await page.getByText('Assessed Date').waitFor();
    await press(page, 'back-button-icon');
  },
};

/** Forms, each with a field in which something is typed. */
const forms: { [name: string]: (page: Page) => Promise<Locator> } = {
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
};

for (const [name, open] of Object.entries(forms)) {
  test(`${name} is found as it was left after each push and link`, () =>
    withNews({}, async (app) => {
      const { page } = app;
      const field = await open(page);
      for (const [visit, go] of Object.entries(visits)) {
        await field.fill(`before ${visit}`);
        await go(app);
        await field.click();
        assert.equal(await field.inputValue(), `before ${visit}`);
      }
      await page.keyboard.press('Escape');
      await field.waitFor({ state: 'detached' });
    }));
}
