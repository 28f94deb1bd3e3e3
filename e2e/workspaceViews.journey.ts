import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { type App, closeBrowser, withNews } from './harness';
import { followLink } from './steps';
import { eventually, getRestingBox } from './waits';

after(closeBrowser);

type Card = [kind: string, ...tabs: string[]];
type Saved = { path: string; method: string; body: { payload: ReturnType<typeof toPayload> } };

const toPayload = (cards: Card[]) => ({
  activePageId: 'page',
  pages: [
    {
      id: 'page',
      name: 'Page1',
      containers: cards.map(([definitionName, ...tabs], index) => ({
        id: `card-${index}`,
        definitionName,
        activeWidgetId: tabs[0],
        widgets: tabs.map((id) => ({ id, title: id, data: { widgetId: id } })),
        data: {},
      })),
    },
  ],
});

const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).last().click();
/** Uses the keyboard, because a notice may cover the bar. */
const openMore = (page: Page) =>
  page.getByRole('button', { name: 'more menu', exact: true }).press('Enter');
const confirm = (page: Page, testId: string) => page.getByTestId(testId).first().press('Enter');
const see = (page: Page, text: string) => page.getByText(text, { exact: true }).last().waitFor();
const card = (page: Page, title: string) =>
  page.getByTestId('workspace-card').filter({ has: page.getByTestId(`expand-${title}`) });
const seeSelected = (page: Page, name: string) =>
  page.getByRole('button', { name, pressed: true }).waitFor();

/** Opens the user's first workspace with these cards. */
const withCards = (cards: Card[], steps: (app: App) => Promise<void>) =>
  withNews({ size: 'tablet' }, async (app) => {
    const result = { id: 'desk', configKey: { name: 'Desk' }, payload: toPayload(cards) };
    await app.control('PUT', 'answers', [{ path: '/configurations/dashboard/', body: { result } }]);
    await app.page.evaluate('location.hash = "#tavrin/workspace"');
    await app.page.getByTestId('workspace-card').first().waitFor();
    await steps(app);
  });

async function save({ page, getRequests }: App) {
  await press(page, 'save workspace menu');
  await confirm(page, 'save-button');
  await see(page, 'Workspace updated');
  const writes = await getRequests<Saved>(/configurations\/dashboard\//);
  return writes.findLast(({ method }) => method === 'PATCH')?.body.payload.pages[0]?.containers;
}

test('tabs are added, renamed and deleted, and an action reaches the tab that is shown', () =>
  withCards(
    [
      ['list', 'Watchlists1', 'B', 'watchlists3'],
      ['reports', 'Only'],
    ],
    async (app) => {
      const { page } = app;
      await card(page, 'Watchlists1').getByText('(3)').waitFor();
      await card(page, 'Watchlists1').click();

      await press(page, 'add tab');
      assert.equal(await page.getByRole('dialog').locator('input').inputValue(), 'Watchlists2');
      await confirm(page, 'tab-create-save');
      await seeSelected(page, 'Watchlists2, 4 of 4');

      await page.getByRole('button', { name: 'Watchlists2, 4 of 4' }).click({ button: 'right' });
      await page.getByRole('dialog').locator('input').fill(' WATCHLISTS1');
      await see(page, 'This name is already taken.');
      await page.getByRole('dialog').locator('input').fill('Crude/Gasoil');
      await confirm(page, 'tab-rename-save');
      await see(page, 'Tab renamed as "Crude/Gasoil"');

      // The last tab moves to the place of the deleted one.
      await press(page, 'watchlists3, 3 of 4');
      await press(page, 'watchlists3, delete');
      await confirm(page, 'tab-delete-save');
      await see(page, 'Tab "watchlists3" deleted');
      await seeSelected(page, 'Gasoil, 3 of 3');
      await press(page, 'actions');
      await see(page, 'Widget: Watchlists');
      await press(page, /^Rolling 5 Days/);
      await press(page, 'Duplicate Widget');
      await seeSelected(page, 'Watchlists1, 1 of 3');

      await openMore(page);
      await page.getByTestId('Watchlists (2)-menu').waitFor();
      await page.getByTestId('All Reports (1)-menu').click();
      await press(page, 'Only, delete');
      await confirm(page, 'tab-delete-save');
      await card(page, 'Crude/Gasoil').waitFor();

      const chosen = (await save(app))?.map(({ widgets }) =>
        widgets.filter(({ data }) => 'addAdditionalPrices' in data).map(({ title }) => title),
      );
      assert.deepEqual(chosen, [['Crude/Gasoil'], ['Crude/Gasoil']]);

      for (const title of ['Watchlists1', 'Crude/Gasoil']) {
        await card(page, title).click();
        await press(page, 'actions');
        await press(page, 'Remove Widget');
      }
      await see(page, 'No Widgets Added');
    },
  ));

test('only the cards near the window hold a widget, and the list keeps its place', () =>
  withCards(
    Array.from({ length: 20 }, (_, index): Card => ['writtenContent', `News ${index}`]),
    async ({ page }) => {
      const filled = page.getByTestId('workspace-card').filter({ hasText: /News \d+.{80}/s });
      await filled.first().waitFor();
      assert.ok((await filled.count()) <= 6);

      await card(page, 'News 19').scrollIntoViewIfNeeded();
      await filled.getByTestId('expand-News 19').waitFor();
      assert.equal(await filled.getByTestId('expand-News 0').count(), 0);

      const before = await getRestingBox(card(page, 'News 19'));
      await card(page, 'News 19').click();
      await page.getByTestId('carousel_item').waitFor();
      await page.keyboard.press('Escape');
      await page.getByTestId('carousel_item').waitFor({ state: 'detached' });
      assert.deepEqual(await getRestingBox(card(page, 'News 19')), before);

      await page.getByTestId('workspace-name-Desk').click({ button: 'right' });
      await page.getByRole('dialog').locator('input').fill('Desk-1');
      await confirm(page, 'workspace-rename-save');
      await see(page, 'This name is invalid');
      await openMore(page);
      await press(page, 'Bookmark menu');
      await see(page, 'Workspace added to Saved Items');

      await openMore(page);
      await press(page, 'Hide menu');
      await page.getByTestId('Menu-menu').click();
      await openMore(page);
      await press(page, 'Exit menu');
      await page.getByTestId('workspace-cards').waitFor({ state: 'detached' });
    },
  ));

test('a turned tablet shows the same cards', () =>
  withNews({ size: 'tablet' }, async ({ page }) => {
    await followLink(page, 'workspace');
    const chart = card(page, 'Dated Brent');
    const getTop = async () => (await getRestingBox(chart)).y;
    await chart.waitFor();
    const cards = page.getByTestId('workspace-cards');
    const middle = (await getTop()) - 100;
    await cards.evaluate((list, top) => list.scrollBy(0, top), middle);
    assert.ok(Math.abs((await getTop()) - 100) < 5);
    for (const [width, height] of [
      [820, 1180],
      [1180, 820],
    ] as const) {
      await page.setViewportSize({ width, height });
      await eventually(async () => {
        const top = await getTop();
        assert.ok(top > 50 && top < 200, `The card is at ${top}`);
      });
    }
  }));
