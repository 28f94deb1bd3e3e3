import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { type App, closeBrowser, signIn, withNews } from './harness';
import { addAverage, followLink } from './steps';

after(closeBrowser);

type Write = {
  path: string;
  method: string;
  status: number;
  body: { configKey?: { name: string }; payload?: unknown };
};

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).last();
const see = (page: Page, text: string) => page.getByText(text, { exact: true }).last().waitFor();
const seeOpen = (page: Page, name: string) => page.getByTestId(`workspace-name-${name}`).waitFor();
const getWrites = async ({ getRequests }: App) =>
  (await getRequests<Write>(/configurations\/dashboard(\/|$)/)).filter(({ method }) =>
    ['POST', 'PATCH', 'DELETE'].includes(method),
  );

const withWorkspace = (steps: (app: App) => Promise<void>) =>
  withNews({ size: 'tablet' }, async (app) => {
    await app.page.evaluate('location.hash = "#tavrin/workspace"');
    await seeOpen(app.page, 'Crude desk');
    await steps(app);
  });

/** Uses the keyboard, because a click can miss the button of a dialog that is still sliding in. */
async function saveAs(page: Page, name: string) {
  await button(page, 'save workspace menu').click();
  await button(page, 'save as new workspace').press('Enter');
  await page.getByTestId('input-dialog-textfield').fill(name);
  await page.getByTestId('input-dialog-textfield').press('Enter');
}

test('a workspace is created, filled to the limit, saved and opened again', () =>
  withWorkspace(async (app) => {
    const { page } = app;
    await button(page, 'manage workspace menu').click();
    await page.getByTestId('create-new-workspace').click();
    const field = page.getByTestId('input-dialog-textfield');
    await field.fill(' CRUDE desk');
    await see(page, 'This name is already taken.');
    await field.clear();
    await field.pressSequentially('Desk-1');
    await see(page, 'Label should not contain -');
    await field.fill('Desk1');
    await field.press('Enter');
    await see(page, 'Desk1 created');
    await see(page, 'No Widgets Added');

    for (let count = 0; count < 10; count += 1) {
      await button(page, 'add widget menu').click();
      await button(page, /^All Reports(,|$)/).press('Enter');
      await page.getByTestId('sheet-panel').waitFor({ state: 'detached' });
    }
    await button(page, 'add widget menu').click();
    await page.getByTestId('add-widget-All Reports-item-count-10').waitFor();
    assert.ok(await button(page, /^All Reports(,|$)/).isDisabled());
    await page.keyboard.press('Escape');
    assert.equal((await getWrites(app)).length, 1);

    await app.control('PUT', 'answers', [{ method: 'POST', path: '/dashboard$', status: 500 }]);
    await saveAs(page, 'Copy');
    await see(page, 'Failed to save workspace');
    assert.equal(await page.getByTestId('input-dialog-textfield').inputValue(), 'Copy');
    await page.keyboard.press('Escape');
    await button(page, 'save workspace menu').click();
    await button(page, 'save').press('Enter');
    await see(page, 'Workspace updated');

    await page.reload();
    await signIn(page);
    await followLink(page, 'workspace');
    await seeOpen(page, 'Desk1');
    await button(page, 'add widget menu').click();
    await page.getByTestId('add-widget-All Reports-item-count-10').waitFor();
  }));

test('a public workspace is opened and copied, and the own ones are renamed and deleted', () =>
  withWorkspace(async (app) => {
    const { page } = app;
    await button(page, 'open workspace menu').click();
    await page.getByRole('button', { name: 'Markets', pressed: true }).waitFor();
    await page.getByText('TAVRIN CONNECT WORKSPACES').click();
    await button(page, /^Gas overview,/).click();
    await button(page, 'Research, in Gas overview').click();
    await seeOpen(page, 'Gas overview');
    await button(page, 'open workspace menu').click();
    await page.getByRole('button', { name: 'Research', pressed: true }).waitFor();
    await page.keyboard.press('Escape');
    assert.deepEqual(await getWrites(app), []);

    await saveAs(page, 'My gas');
    await seeOpen(page, 'My gas');

    await button(page, 'manage workspace menu').click();
    const name = (index: number) => page.getByTestId('workspace-edit').nth(index);
    await name(2).fill('crude DESK');
    assert.ok(await button(page, 'Apply').isDisabled());
    await name(0).fill('Oil #1');
    await see(page, 'This name is invalid');
    await name(0).fill('Oil ');
    // A name typed for a deleted workspace is discarded with it.
    await name(1).fill('Later');
    await button(page, 'Delete Later').click();
    await see(page, 'Are you sure you wish to delete Later workspace?');
    await button(page, 'delete button').press('Enter');
    await name(2).waitFor({ state: 'detached' });
    const refusal = { method: 'PATCH', path: '/dashboard/', status: 500 };
    await app.control('PUT', 'answers', [refusal]);
    await button(page, 'Apply').click();
    await see(page, 'Failed to rename workspace');
    await app.control('DELETE', 'answers');
    await button(page, 'Apply').click();
    await see(page, 'Workspaces updated');
    await seeOpen(page, 'crude DESK');

    const writes = await getWrites(app);
    const [, deletion, ...renames] = writes.filter(({ status }) => status < 400);
    assert.equal(deletion?.method, 'DELETE');
    assert.deepEqual(
      new Set(renames.map(({ body }) => body)),
      new Set([{ configKey: { name: 'Oil' } }, { configKey: { name: 'crude DESK' } }]),
    );
  }));

test('the bar asks before it closes a price whose studies are in no layout, and only then', () =>
  withWorkspace(async ({ page }) => {
    const stay = page.getByTestId('btn-cancel-exit-app');
    const choose = (name: string, row: string | RegExp) => async () => {
      await button(page, name).click();
      await page.getByTestId(row).first().click();
    };
    await page.getByTestId('workspace-card').first().click();
    await page.getByTestId('widget-scene').frameLocator('iframe').getByText('Dubai').click();
    await page.getByTestId('priceProfile/chart').click();
    const study = await addAverage(page);

    await choose('more menu', 'Bookmark-menu')();
    await button(page, 'open workspace menu').click();
    await page.keyboard.press('Escape');
    await page.getByTestId('sheet-panel').waitFor({ state: 'detached' });
    assert.equal(await stay.count(), 0);

    const exit = choose('more menu', 'Exit-menu');
    const closings = [
      exit,
      choose('more menu', 'Watchlists (1)-menu'),
      choose('save workspace menu', 'save-as-new-workspace-button'),
      async () => {
        await button(page, 'open workspace menu').click();
        await button(page, 'Market on close, in Crude desk').click();
      },
      choose('add widget menu', 'add-widget-item-All Reports'),
      choose('manage workspace menu', 'create-new-workspace'),
    ];
    for (const close of closings) {
      await close();
      await stay.click();
      await stay.waitFor({ state: 'detached' });
    }
    await page.keyboard.press('Escape');
    await page.getByTestId('sheet-panel').waitFor({ state: 'detached' });
    await study.waitFor();
    await exit();
    await page.getByTestId('btn-exit-app').click();
    await study.waitFor({ state: 'detached' });
  }));
