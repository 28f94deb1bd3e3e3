import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { listSymbols } from '../service/data/prices/listSymbols';
import { type App, closeBrowser, restart, signIn, withNews } from './harness';
import { inFront, openTab } from './steps';
import { untilQuiet } from './waits';

after(closeBrowser);

const getGrid = (page: Page, id: string) =>
  page.getByTestId(`${id}-ag-grid-view`).frameLocator('iframe');

const seeRows = (page: Page, id: string, count: number) =>
  getGrid(page, id)
    .locator(`[role=grid][aria-rowcount="${count + 1}"]`)
    .waitFor();

const payload = listSymbols(1)
  .slice(0, 130)
  .map(({ symbol }) => symbol);
const results = [{ id: 'long', configKey: { name: 'Long' }, payload }];
const longList = { path: '/listmanagement\\?', body: { results } };

/** A tablet with a watchlist of 130 prices. */
const withLongList = (steps: (app: App) => Promise<void>) =>
  withNews({ size: 'tablet' }, async (app) => {
    await app.control('PUT', 'answers', [longList]);
    await openTab(app.page, 'watchlist');
    await app.page.getByText('Dated Brent').first().waitFor();
    await untilQuiet(app);
    await steps(app);
  });

async function chooseTable(page: Page) {
  await page.getByTestId('display-options-button-icon').click();
  await page.getByTestId('watchlist-options-table').click();
  await page.keyboard.press('Escape');
}

test('a table has all prices of its watchlist, also after a restart', () =>
  withLongList(async ({ page }) => {
    await chooseTable(page);
    await seeRows(page, 'watchlist', 130);
    await restart(page);
    await signIn(page);
    await page.getByTestId('news-item').first().waitFor();
    await openTab(page, 'watchlist');
    await seeRows(page, 'watchlist', 130);
  }));

test('a table that lacks prices says so, until they have come', () =>
  withLongList(async ({ page, control }) => {
    await control('PUT', 'answers', [longList, { path: 'symbol/search$', status: 500 }]);
    await chooseTable(page);
    const notice = page.getByText('Only 20 of 130 prices are loaded');
    await notice.waitFor();
    await control('PUT', 'answers', [longList]);
    await page.getByTestId('retry-line').getByText('Retry').click();
    await seeRows(page, 'watchlist', 130);
    await notice.waitFor({ state: 'detached' });
  }));

test('found prices come all once a column sorts them', () =>
  withNews({ size: 'tablet' }, async (app) => {
    const { page } = app;
    await openTab(page, 'search');
    await inFront(page, 'search-input').fill('gas');
    await page.keyboard.press('Enter');
    const results = page.getByTestId('search-results-count').filter({ hasText: /[1-9]/ });
    const count = Number.parseInt(await results.innerText(), 10);
    assert.ok(count > 20);
    await inFront(page, 'display-options-button-icon').click();
    await page.getByText('Table', { exact: true }).click();
    await seeRows(page, 'search', 20);
    await untilQuiet(app);
    await seeRows(page, 'search', 20);
    await getGrid(page, 'search').getByText('Price', { exact: true }).click();
    await seeRows(page, 'search', count);
  }));
