import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { closeBrowser, withNews } from './harness';
import { collapse, followLink } from './steps';
import { untilHandIsFree } from './waits';

after(closeBrowser);

const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).last().press('Enter');
const see = (page: Page, text: string) => page.getByText(text, { exact: true }).last().waitFor();
const grid = (page: Page) => page.getByTestId('widget-scene').frameLocator('iframe');

async function openWorkspace(page: Page) {
  await followLink(page, 'workspace');
  await page.getByTestId('workspace-name-Crude desk').waitFor();
}

const addWidget = async (page: Page, name: string) => {
  await press(page, 'add widget menu');
  await press(page, new RegExp(`^${name}(,|$)`));
  await page.getByTestId('sheet-panel').waitFor({ state: 'detached' });
};

async function createWorkspace(page: Page, name: string) {
  await press(page, 'manage workspace menu');
  await page.getByTestId('create-new-workspace').click();
  await page.getByTestId('input-dialog-textfield').fill(name);
  await page.getByTestId('add-workspace').click();
}

test('a new workspace opens by itself only for who waits for it', () =>
  withNews({ size: 'tablet' }, async ({ page, control }) => {
    await openWorkspace(page);
    await createWorkspace(page, 'Gamma');
    await page.getByTestId('workspace-name-Gamma').waitFor();
    await see(page, 'Gamma created');

    await addWidget(page, 'Charting');
    await page.getByTestId('expand-Charting1').waitFor();
    const calls = { method: 'POST', path: '/configurations/dashboard$' };
    await control('PUT', 'answers', [{ ...calls, delay: 5000, times: 1 }]);
    await createWorkspace(page, 'Delta');
    await untilHandIsFree(page);
    await page.keyboard.press('Escape');
    await page.getByTestId('input-dialog-textfield').waitFor({ state: 'detached' });
    await page.keyboard.press('Escape');
    await page.getByTestId('sheet-panel').waitFor({ state: 'detached' });
    await addWidget(page, 'All Reports');
    await see(page, 'Delta is ready');
    await page.getByTestId('workspace-name-Gamma').waitFor();
    await page.getByTestId('expand-All Reports1').waitFor();
    await page.getByTestId('notification-view').getByText('Open').click();
    await page.getByTestId('workspace-name-Delta').waitFor();
  }));

test('the table of a watchlist stays sorted, and a widget that is added above it is shown', () =>
  withNews({ size: 'tablet' }, async ({ page }) => {
    const price = () => grid(page).getByRole('columnheader', { name: 'Price' });
    await openWorkspace(page);
    await page.getByTestId('expand-Crude morning').press('Enter');
    await price().click();
    await grid(page).locator('[role=columnheader][aria-sort=ascending]').waitFor();
    await collapse(page, '');
    await page.getByTestId('expand-Crude morning').press('Enter');
    await grid(page).locator('[role=columnheader][aria-sort=ascending]').waitFor();
    assert.equal(await price().getAttribute('aria-sort'), 'ascending');

    await grid(page).getByText('PCA123').click();
    await see(page, 'Assessed Date');
    await addWidget(page, 'All Reports');
    await page.getByTestId('widget-scene').getByTestId('report-item').first().waitFor();
  }));
