import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { type App, closeBrowser, showPage, signIn, withNews } from './harness';
import { followLink, withoutPrice } from './steps';
import { eventually, getRestingBox, untilQuiet, untilSheetRests } from './waits';

after(closeBrowser);

type Data = Record<string, unknown> & { visibleColumns?: { value: string; visible: boolean }[] };
type Saved = {
  path: string;
  method: string;
  body: { payload: { pages: { containers: { widgets: { data: Data }[] }[] }[] } };
};

const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).last().press('Enter');
const see = (page: Page, text: string) => page.getByText(text, { exact: true }).last().waitFor();
const scene = (page: Page) => page.getByTestId('widget-scene');
const grid = (page: Page) => scene(page).frameLocator('iframe');
const sheet = (page: Page) => page.getByTestId('sheet-panel').last();

/** Opens a workspace with a card for each kind, and new tabs with these names. */
const withCards = (
  cards: Record<string, string[]>,
  /** The second is the rule that answers for the workspace. */
  steps: (app: App, workspace: object) => Promise<void>,
  saved: Partial<Data> = {},
  timeZone?: string,
) =>
  withNews({ size: 'tablet', timeZone }, async (app) => {
    const containers = Object.entries(cards).map(([definitionName, tabs]) => ({
      id: definitionName,
      definitionName,
      activeWidgetId: tabs[0],
      widgets: tabs.map((id) => ({ id, title: id, data: { widgetId: id, ...saved } })),
    }));
    const payload = { activePageId: 'page', pages: [{ id: 'page', name: 'Page1', containers }] };
    const result = { id: 'desk', configKey: { name: 'Desk' }, payload };
    const workspace = { path: '/configurations/dashboard/', body: { result } };
    await app.control('PUT', 'answers', [workspace]);
    await app.page.evaluate('location.hash = "#tavrin/workspace"');
    await app.page.getByTestId('workspace-card').first().waitFor();
    await steps(app, workspace);
  });

/** Saves the workspace, and returns the data of its tabs. */
async function save({ page, getRequests }: App) {
  await press(page, 'save workspace menu');
  await page.getByTestId('save-button').first().press('Enter');
  await see(page, 'Workspace updated');
  const writes = await getRequests<Saved>(/configurations\/dashboard\//);
  const { containers = [] } =
    writes.findLast(({ method }) => method === 'PATCH')?.body.payload.pages[0] ?? {};
  return containers.flatMap(({ widgets }) => widgets.map(({ data }) => data));
}

async function searchFor(page: Page, words: string) {
  await sheet(page).locator('input').fill(words);
  await page.keyboard.press('Enter');
}

test('a watchlist widget keeps its columns and its list, through a renaming and a new list', () =>
  withCards({ list: ['First', 'Second'] }, async (app, workspace) => {
    const { page } = app;
    await see(page, 'PCA123');
    await page.getByTestId('expand-First').click();

    await grid(page).getByText('PCA123').click();
    await see(page, 'Assessed Date');
    await page.keyboard.press('Escape');

    await grid(page).getByRole('button', { name: 'Columns' }).click();
    await grid(page).getByRole('checkbox', { name: 'Symbol', exact: true }).click();
    await grid(page).getByText('PCA123').waitFor({ state: 'hidden' });
    // Each column has its values at once, though the list was read before it was shown.
    await grid(page).getByRole('checkbox', { name: 'Contract Type', exact: true }).click();
    await grid(page).getByText('Spot', { exact: true }).first().waitFor();
    await press(page, 'Second, 2 of 2');
    await grid(page).getByText('PCA123').waitFor();

    await scene(page).getByTestId('dropDownPicker').click();
    await page.getByText('Freight', { exact: true }).click();
    await grid(page).getByText('SHP211').waitFor();
    await press(page, 'edit');
    await page.getByTestId('watchlist-edit').fill('GAS and power');
    await see(page, 'This name is already taken.');
    assert.ok(await page.getByTestId('watchlist-widget-done').isDisabled());
    await page.getByTestId('watchlist-edit').fill('Tankers');
    await page.getByTestId('watchlist-widget-done').click();
    await scene(page).getByText('Tankers').waitFor();

    await app.control('PUT', 'answers', [
      { method: 'DELETE', path: 'listmanagement', status: 500, times: 1 },
      workspace,
    ]);
    await press(page, 'edit');
    await page.getByTestId('delete-watchlist-button-icon').click();
    const refusal = page.waitForResponse((answer) => answer.status() === 500);
    await page.getByTestId('watchlist-create-accept-btn').press('Enter');
    await refusal;
    await scene(page).getByTestId('dropDownPicker').getByText('Tankers').waitFor();

    await press(page, 'First, 1 of 2');
    await press(page, 'add to new watchlist');
    await searchFor(page, 'Henry Hub');
    const { width } = await getRestingBox(sheet(page).getByTestId('symbol-description').first());
    assert.ok(width > 100, `A price in a sheet has ${width} points for its name`);
    await sheet(page).getByRole('checkbox').first().click();
    await press(page, 'NEXT');
    await page.getByPlaceholder('Watchlist Name').fill('US gas');
    await press(page, 'DONE');
    await scene(page).getByText('US gas').waitFor();
    await grid(page).getByText('Henry Hub').first().waitFor();

    const [first, second] = await save(app);
    assert.equal(first?.selectedListLabel, 'US gas');
    assert.equal(first.visibleColumns?.find(({ value }) => value === 'Symbol')?.visible, false);
    assert.equal(second?.selectedListLabel, 'Tankers');
    assert.equal(second.visibleColumns, undefined);
  }));

test('a price that is no longer published stands dimmed in its list, and can only be removed', () =>
  withCards({ list: ['First'] }, async ({ page }) => {
    await withoutPrice(page, 'PCA123');
    await page.reload();
    await signIn(page);
    await followLink(page, 'workspace');
    await see(page, 'NO DATA AVAILABLE');
    await page.getByTestId('expand-First').click();
    const gone = grid(page).getByRole('row').filter({ hasText: 'PCA123' });
    assert.equal(await gone.evaluate((row) => getComputedStyle(row).opacity), '0.3');
    await gone.getByRole('button').click();
    await sheet(page).getByText('Remove from Watchlist').waitFor();
    assert.equal(await sheet(page).getByText('Create Alert').count(), 0);
    await sheet(page).getByText('Remove from Watchlist').click();
    await gone.waitFor({ state: 'detached' });
  }));

test('a long price is whole on a card of any width, and on a phone on its side no bar covers it', () =>
  withCards({ list: ['First'] }, async ({ page, publish }) => {
    await see(page, 'PCA123');
    const value = '-15229.12';
    await publish('pricing', { symbol: 'PCA123', value, dateTime: new Date().toISOString() });
    const price = page.getByText(value, { exact: true });
    for (const [width, height] of [
      [1180, 820],
      [820, 1180],
      [844, 390],
    ] as const) {
      await page.setViewportSize({ width, height });
      await eventually(async () => {
        const box = await price.boundingBox();
        const change = await page.getByTestId('symbol-value').first().boundingBox();
        assert.ok(box && change && box.x + box.width <= change.x, `covered at ${width}`);
        assert.ok(await price.evaluate((text) => text.scrollWidth <= text.clientWidth + 1));
      });
    }
    const bar = page.getByRole('button', { name: 'more menu', exact: true });
    await bar.waitFor();
    await page.getByTestId('expand-First').click();
    await grid(page).getByText(value).waitFor();
    assert.equal(await bar.count(), 0);
  }));

test('a snapshot gets its symbol and its fields, and failed loads are tried again', () =>
  withCards({ snapshot: ['Price'], mocpositionchart: ['Positions'] }, async (app, workspace) => {
    const { page, control, getRequests } = app;
    await see(page, 'No Symbol Selected');
    await see(page, 'EU BFOE');
    assert.deepEqual(await getRequests(/symbolPricing/), []);

    await page.getByTestId('expand-Price').click();
    await press(page, 'select-symbol');
    await searchFor(page, 'PCA123');
    await control('PUT', 'answers', [{ path: '/symbolPricing$', status: 500 }]);
    await sheet(page).getByText('Dated Brent').first().click();
    await scene(page).getByTestId('snapshot-error').waitFor();
    await control('PUT', 'answers', [{ path: 'highcharts', status: 500 }]);
    await scene(page).getByText('Retry').click();
    await scene(page).getByText('Published Date').waitFor();
    await scene(page).getByTestId('history-error').waitFor();
    await control('PUT', 'answers', []);
    await scene(page).getByText('Retry').click();
    await scene(page).getByTestId('sparkline').waitFor();

    await press(page, 'select columns');
    await sheet(page).getByText('Delivery Region').click();
    await press(page, 'Apply');
    await scene(page).getByText('Delivery Region').waitFor();
    await scene(page).getByTestId('snapshot-symbol-edit-button-icon').click();
    await see(page, 'Change Symbol');
    await page.keyboard.press('Escape');
    await page.getByTestId('sheet-panel').waitFor({ state: 'detached' });

    // What has been shown would stay.
    await control('PUT', 'answers', [workspace, { path: '/tradedata\\?', status: 500 }]);
    await page.reload();
    await signIn(page);
    await followLink(page, 'workspace');
    await page.getByTestId('expand-Positions').click();
    await scene(page).getByTestId('MOC-Position-error').waitFor();
    await scene(page).getByTestId('heards-filter-button').waitFor();
    await control('PUT', 'answers', []);
    await scene(page).getByText('Retry').click();
    await scene(page).getByText('Click on a connecting line to see more details').waitFor();
  }));

test('a snapshot on a slow line moves with its price, and reads it once for a new one', () =>
  withNews({ size: 'tablet' }, async (app) => {
    const { page, control, publish, getRequests } = app;
    await page.evaluate('location.hash = "#tavrin/workspace"');
    const card = page.getByTestId('workspace-card').filter({ hasText: 'Benchmark' });
    await card.getByText('Dated Brent').first().waitFor();
    // Its day stands beside the code and in the field.
    await eventually(async () =>
      assert.equal(await card.getByText(/^\d+\/\d+\/\d{4}$/).count(), 2),
    );
    await untilQuiet(app);

    const assess = async (value: number) =>
      publish('pricing', { symbol: 'PCA123', value, dateTime: new Date().toISOString() });
    await control('PUT', 'answers', [{ path: '/symbolPricing$', delay: 1000 }]);
    let value = 90;
    await eventually(async () => {
      value += 0.01;
      await assess(value);
      assert.ok(await card.getByText(/^9\d\.\d\d$/).isVisible());
    });
    await control('PUT', 'answers', []);
    await untilQuiet(app);

    // The watchlist beside it has subscribed to the price, too.
    await control('DELETE', 'requests');
    await assess(99.5);
    await card.getByText('99.50', { exact: true }).waitFor();
    await untilQuiet(app);
    assert.equal((await getRequests(/symbolPricing/)).length, 1);
  }));

test('the chart of a snapshot ends at the price above it', () =>
  withNews({}, async ({ page, publish }) => {
    await page.evaluate('location.hash = "#tavrin/workspace"');
    await page.getByTestId('expand-Benchmark').click();
    const readout = scene(page).frameLocator('iframe').locator('.readout');
    await readout.locator('b').waitFor();
    await page.mouse.move(0, 0);
    const dateTime = new Date().toISOString();
    await publish('pricing', { symbol: 'PCA123', value: '64.44', dateTime });
    await scene(page).getByText('64.44', { exact: true }).first().waitFor();
    await readout.getByText('64.44').waitFor();
  }));

test('a market can be chosen although the list of markets is late, on the day that has begun there', () =>
  withCards(
    { mocpositionchart: ['Positions'] },
    async (app) => {
      const { page, getRequests } = app;
      let answer = () => {};
      const isAnswered = new Promise<void>((resolve) => (answer = resolve));
      await page.route('**/search/markets?*', async (route) => {
        await isAnswered;
        await route.continue();
      });
      await page.reload();
      await signIn(page);
      await followLink(page, 'workspace');
      await page.getByTestId('expand-Positions').click();
      await scene(page).getByTestId('moc-filter-button').click();
      await sheet(page).getByText('EU BFOE').click();
      answer();
      await sheet(page).getByText('ASIA Crude Partial').click();
      await press(page, 'Done');
      const today = new Intl.DateTimeFormat('sv', { timeZone: 'Europe/London' }).format();
      // In Singapore the next day has begun, as it has for the reader.
      await page.clock.setSystemTime(`${today}T23:00:00Z`);
      await sheet(page).getByText('Period').click();
      await page.getByTestId('date-picker-confirm').click();
      // No hand is faster than the form.
      await page.getByTestId('date-picker-confirm').waitFor({ state: 'detached' });
      await untilSheetRests(page);
      await press(page, 'Apply');
      await scene(page).getByText('ASIA Crude Partial').waitFor();
      await untilQuiet(app);
      const asked = await getRequests<{ path: string; query: Record<string, string> }>(
        /tradedata$/,
      );
      const { market, orderdate = '' } = asked.at(-1)?.query ?? {};
      assert.equal(market, 'ASIA Crude Partial');
      assert.equal(Date.parse(orderdate) - Date.parse(today), 86_400_000);
    },
    { selFilters: { market: { value: [{ label: 'EU BFOE' }] } } },
    'Asia/Shanghai',
  ));

test('the card of a closing window is up to date when its reader comes back', () =>
  withCards({ mocpositionchart: ['Positions'] }, async (app) => {
    const { page, control } = app;
    await see(page, 'EU BFOE');
    await untilQuiet(app);
    await showPage(page, 'hidden');
    const body = { TradeData: [], Metadata: [] };
    await control('PUT', 'answers', [{ path: '/tradedata\\?', status: 200, body }]);
    await showPage(page, 'visible');
    await see(page, 'No Data Available');
    await see(page, 'EU BFOE');
  }));
