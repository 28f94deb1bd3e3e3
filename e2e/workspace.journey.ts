import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { listSymbols } from '../service/data/prices/listSymbols';
import { type App, closeBrowser, restart, showPage, signIn, withApp, withNews } from './harness';
import { collapse, followLink, openTab, seeId } from './steps';
import { untilQuiet } from './waits';

after(closeBrowser);

type Read = { path: string; method: string; body: unknown };

const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).last().press('Enter');
const see = (page: Page, text: string) => page.getByText(text, { exact: true }).last().waitFor();
const card = (page: Page) => page.getByTestId('workspace-card');

const seeWorkspace = (page: Page, name = 'Crude desk') =>
  page.getByTestId(`workspace-name-${name}`).waitFor();

async function openWorkspace(page: Page) {
  await followLink(page, 'workspace');
  await seeWorkspace(page);
}

async function openPage(page: Page, workspace: RegExp, name: string) {
  // A sheet that is still closing keeps the focus from the button.
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await press(page, 'open workspace menu');
  // The open workspace shows its pages at once, and a press would hide them.
  await page.getByRole('button', { name: workspace }).last().waitFor();
  const entry = page.getByText(name, { exact: true }).last();
  if (!(await entry.isVisible())) await press(page, workspace);
  await entry.click();
}

const leave = async (page: Page) => {
  await followLink(page, 'news');
  await seeId('news-item')(page);
};

const countReads = async ({ getRequests }: App) =>
  (await getRequests<Read>(/configurations\/dashboard\/./)).filter(({ method }) => method === 'GET')
    .length;

test('widgets stay without a save, while a look at them leaves the workspace as it is stored', () =>
  withNews({ size: 'tablet' }, async (app) => {
    const { page, getRequests } = app;
    await openWorkspace(page);
    await page.getByTestId('expand-Crude morning').press('Enter');
    await seeId('widget-scene')(page);
    await collapse(page, '');
    await leave(page);
    const reads = await countReads(app);
    await openWorkspace(page);
    assert.equal(await countReads(app), reads + 1);

    await press(page, 'add widget menu');
    await press(page, /^All Reports(,|$)/);
    const added = page.getByTestId('expand-All Reports1');
    await added.waitFor();
    await leave(page);
    await openWorkspace(page);
    await added.waitFor();
    await openPage(page, /^Evening reading,/, 'Page1');
    await seeWorkspace(page, 'Evening reading');
    await restart(page);
    await signIn(page);
    await followLink(page, 'workspace');
    await seeWorkspace(page, 'Evening reading');
    await openPage(page, /^Crude desk,/, 'Markets');
    await seeWorkspace(page);
    await added.waitFor();

    await press(page, 'save workspace menu');
    await page.getByTestId('save-button').first().press('Enter');
    await see(page, 'Workspace updated');
    const write = (await getRequests<Read>(/configurations\/dashboard\//)).at(-1);
    assert.match(JSON.stringify(write?.body), /"All Reports1"/);
  }));

test('who opens the open page again can return to what is saved', () =>
  withNews({ size: 'tablet' }, async ({ page }) => {
    const openAgain = () => openPage(page, /^Crude desk,/, 'Markets');
    const answer = async (id: string) => {
      await page.getByTestId(id).click();
      await page.getByTestId(id).waitFor({ state: 'detached' });
    };
    await openWorkspace(page);
    await press(page, 'add widget menu');
    await press(page, /^All Reports(,|$)/);
    const added = page.getByTestId('expand-All Reports1');
    await added.waitFor();

    await openAgain();
    await answer('workspace-return-close-dialog');
    await added.waitFor();
    await openAgain();
    await answer('workspace-return');
    await added.waitFor({ state: 'detached' });
    await card(page).first().waitFor();

    // Now there is nothing to ask.
    const read = page.waitForResponse(/configurations\/dashboard\/./);
    await openAgain();
    await read;
  }));

test('a watchlist widget follows its list and the market, until the list is deleted', () =>
  withNews({ size: 'tablet' }, async ({ page, control, publish }) => {
    const answered = (method: string) =>
      page.waitForResponse(
        (answer) => answer.request().method() === method && answer.url().includes('listmanagement'),
      );
    const edit = async () => {
      const read = answered('GET');
      await openTab(page, 'watchlist');
      await read;
      await page.getByTestId('edit-button-icon').filter({ visible: true }).click();
    };
    const assess = (value: string) => ({
      symbol: 'PCA123',
      value,
      dateTime: new Date().toISOString(),
    });

    await edit();
    await page.getByTestId('watchlist-edit').fill('At dawn');
    const renamed = answered('PUT');
    await page.getByTestId('done').click();
    await renamed;
    await openWorkspace(page);
    await card(page).getByText('At dawn', { exact: true }).waitFor();
    await publish('pricing', assess('91.23'));
    await card(page).getByText('91.23').first().waitFor();

    await page.getByTestId('expand-Crude morning').press('Enter');
    const scene = page.getByTestId('widget-scene');
    const grid = scene.frameLocator('iframe');
    await grid.getByText('91.23').waitFor();
    await publish('pricing', assess('92.34'));
    await grid.getByText('92.34').waitFor();
    await showPage(page, 'hidden');
    await control('POST', 'realtime', { dataType: 'pricing', message: assess('93.45') });
    await showPage(page, 'visible');
    await grid.getByText('93.45').waitFor();
    await collapse(page, '');
    await card(page).getByText('93.45').first().waitFor();

    await leave(page);
    await edit();
    await page.getByTestId('delete-watchlist-button-icon').click();
    const deleted = answered('DELETE');
    await page.getByTestId('watchlist-create-accept-btn').click();
    await deleted;
    const payload = listSymbols(1)
      .slice(0, 25)
      .map(({ symbol }) => symbol);
    // The user's only list from now on, so that a replacement would be seen.
    const results = [{ id: 'long', configKey: { name: 'Long' }, payload }];
    await control('PUT', 'answers', [{ path: '/listmanagement\\?', body: { results } }]);
    await openWorkspace(page);
    await card(page).getByText('Select an item', { exact: true }).waitFor();

    await page.getByTestId('expand-Crude morning').press('Enter');
    await scene.getByTestId('dropDownPicker').click();
    await page.getByText('Long', { exact: true }).filter({ visible: true }).click();
    // The heading counts, too.
    await grid.locator('[aria-rowcount="26"]').waitFor();
  }));

test('a link opens no workspace without the right to it', () =>
  withApp({}, async (app) => {
    const { page } = app;
    await signIn(page, 'news@example.com');
    await page.getByTestId('news-item').first().waitFor();
    await untilQuiet(app);
    await followLink(page, 'workspace');
    await untilQuiet(app);
    await page.getByTestId('topNews').waitFor();
    assert.equal(await page.getByText('New Workspace').count(), 0);
  }));
