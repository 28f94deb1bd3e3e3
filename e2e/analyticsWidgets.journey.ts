/*
 * Exercises the data and chart widgets of a workspace, from adding datasets to converting, hiding,
 * saving and reopening them. `withWidget` serves a workspace with one empty widget, opens it in
 * full view and runs the steps of a test there. Datasets are added through the sheet by
 * `addDataset`, which builds on `choose` for each row and on `apply` to finish. The tests then
 * look into the widget's iframe, either in full view or on the card, and compare the recorded
 * requests. The last test leaves the widgets aside and compares pictures of a chart before and
 * after a turn of the phone.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { type App, closeBrowser, signIn, withNews } from './harness';
import { followLink } from './steps';
import { readAtRest } from './waits';

after(closeBrowser);

type Asked = { path: string; body: Record<string, unknown> };

const shown = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).last();
const press = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).last().click();
/**
 * Locators are resolved at each use, so this can be kept in a constant before the frame exists and
 * stays valid when the widget is closed and opened again.
 */
const inFull = (page: Page) =>
  page.getByTestId('carousel_item').locator('iframe').filter({ visible: true }).contentFrame();

/**
 * Opens a workspace with one new widget, in full view. The service answers with this widget until
 * the workspace is saved.
 */
const withWidget = (definitionName: string, steps: (app: App) => Promise<void>) =>
  withNews({ size: 'tablet' }, async (app) => {
    // The ids tie the parts together: `activeWidgetId` must name a widget of the container and
    // `activePageId` a page of the payload. The widget holds no datasets, which the message
    // awaited below confirms.
    const widgets = [{ id: 'tab', title: 'Mine', data: { widgetId: 'tab' } }];
    const containers = [{ id: 'card', definitionName, activeWidgetId: 'tab', widgets, data: {} }];
    await serve(app, { activePageId: 'page', pages: [{ id: 'page', name: 'Page1', containers }] });
    await followLink(app.page, 'workspace');
    await shown(app.page, 'No Datasets Added').waitFor();
    await app.page.getByTestId('workspace-card').click();
    await app.page.getByTestId('carousel_item').waitFor();
    await steps(app);
  });

/**
 * Answers requests for the workspace with the given payload. It has to be in place before the
 * workspace is opened, and it serves for a new workspace as well as for one that was just saved.
 */
function serve({ control }: App, payload: unknown) {
  const result = { id: 'desk', configKey: { name: 'Desk' }, payload };
  return control('PUT', 'answers', [{ path: '/configurations/dashboard/', body: { result } }]);
}

const inSheet = (page: Page, text: string) =>
  page.getByRole('dialog').getByText(text, { exact: true }).filter({ visible: true }).last();

/** Opens the screen of a row, presses some texts there, and waits until the screen has closed. */
async function choose(page: Page, row: string, ...values: string[]) {
  // The last value must be one that closes the screen, because the function ends by waiting for
  // the back arrow to go. Screens that allow several values therefore get "Done" at the end.
  await inSheet(page, row).click();
  const arrow = page
    .getByRole('dialog')
    .getByLabel('back', { exact: true })
    .filter({ visible: true })
    .first();
  // Waits until the screen stands still.
  await arrow.click({ trial: true });
  for (const value of values) await inSheet(page, value).click();
  await arrow.waitFor({ state: 'hidden' });
}

async function apply(page: Page) {
  await page.getByTestId('Apply-btn').click();
  await page.getByTestId('sheet-panel').waitFor({ state: 'hidden' });
}

/**
 * The sector comes before the data type, and the Period row shows that the fields of the chosen
 * type have arrived. The commodity is picked by the sector's own name, as with "LNG"; for outages
 * that step is left out.
 */
async function addDataset(page: Page, sector: string, dataType: string) {
  await press(page, 'actions');
  await page.getByRole('dialog').getByText('Add Datasets').click();
  await shown(page, 'Select Dataset').waitFor();
  await choose(page, 'Sector', sector);
  await choose(page, 'Data Type', dataType);
  await shown(page, 'Period').waitFor();
  if (dataType !== 'Outages') await choose(page, 'Commodity', sector, 'Done');
  await apply(page);
}

test('data sets are listed, converted and deleted, and a grid keeps its columns', () =>
  withWidget('analyticsData', async ({ page, control, getRequests }) => {
    // The same dataset is added twice on purpose: the second gets the suffix "(1)" to tell them
    // apart.
    await addDataset(page, 'Crude Oil', 'Supply and Demand');
    await addDataset(page, 'Crude Oil', 'Supply and Demand');
    await shown(page, 'Supply and Demand (1)').waitFor();

    await control('PUT', 'answers', [{ path: 'fxuominfo', times: 1, status: 500 }]);
    await page.getByTestId('options-button-0-icon').last().click();
    await shown(page, /^Retry$/i).click();
    const places = page.getByPlaceholder('Decimal Places');
    // Entries above the limit are cut to it, so 150 becomes 99.
    await places.fill('150');
    assert.equal(await places.inputValue(), '99');
    await places.fill('1');
    // An aggregate can be chosen only once a frequency is set, so the row must be absent before
    // that.
    assert.equal(await page.getByText('Aggregate Conversion').count(), 0);
    await choose(page, 'Frequency Conversion', 'Quarterly');
    await choose(page, 'Aggregate Conversion', 'Average');
    await apply(page);

    const grid = inFull(page);
    await press(page, 'Supply and Demand');
    // One decimal place was chosen above, so a cell like 12.3 fits and 12.34 does not.
    await grid
      .getByRole('gridcell', { name: /^\d+\.\d$/ })
      .first()
      .waitFor();
    // The first data request recorded already carries the conversion.
    const [asked] = await getRequests<Asked>(/timeseries\/data/);
    assert.deepEqual(
      [asked?.body.AggregateFrequency, asked?.body.AggregateFunction],
      ['Quarterly', 'Average'],
    );
    await grid.getByText('Columns', { exact: true }).click();
    await grid.getByRole('checkbox', { name: 'Commodity' }).click();
    await page.getByTestId('back-button-icon').last().click();
    // The grid must be gone before it is opened again; only then does the missing column come from
    // what was kept rather than from the old grid.
    await page.getByTestId('analytics-data-filter-button-icon').waitFor({ state: 'detached' });
    await press(page, 'Supply and Demand');
    // Waits for a column that stays, since `count` looks only once and would also find nothing in
    // a grid not yet drawn.
    await grid.getByRole('columnheader', { name: 'Measure' }).waitFor();
    assert.equal(await grid.getByRole('columnheader', { name: 'Commodity' }).count(), 0);

    // One of the two chosen values is no longer offered, and another one is.
    const openFilter = () => page.getByTestId('analytics-data-filter-button-icon').last().click();
    await openFilter();
    await choose(page, 'Geography', 'China', 'Europe', 'Done');
    await apply(page);
    const Values = ['Africa', 'Europe'].map((Value) => ({ Value }));
    await control('PUT', 'answers', [
      { path: 'timeseries/facet\\?.*Geography', body: [{ Name: 'Geography', Values }] },
    ]);
    await openFilter();
    await shown(page, '1Y').click();
    // Listening starts before the sheet is applied, so that the request cannot slip by. China must
    // still be in the query although only Africa and Europe are now offered.
    const narrowed = page.waitForRequest(/timeseries\/data/);
    await apply(page);
    assert.match((await narrowed).postDataJSON().query, /Geography IN \("China","Europe"\)/);
    await control('PUT', 'answers', []);

    // Adding a dataset from a grid returns to the list.
    await addDataset(page, 'Crude Oil', 'Outages');
    await page.getByTestId('delete-button-0-icon').last().click();
    await page.getByTestId('delete-save').click();
    await shown(page, 'Supply and Demand (1)').waitFor({ state: 'hidden' });
    await press(page, 'Outages');
    await grid.getByRole('columnheader', { name: 'Refinery' }).waitFor();
  }));

test('a further data set is loaded alone, and a hidden series stays so on the card and once saved', () =>
  withWidget('analyticsChart', async (app) => {
    const { page, getRequests } = app;
    const chart = inFull(page);
    const series = { name: /^Europe .* production/ };
    await addDataset(page, 'Crude Oil', 'Supply and Demand');
    await chart.getByRole('button', series).waitFor();
    await addDataset(page, 'LNG', 'Trade Flows');
    await chart.getByRole('button', { name: /^China LNG imports/ }).waitFor();
    for (const path of [/timeseries\/data/, /timeseries\/search/]) {
      const asked = await getRequests<Asked>(path);
      // Later pages are left out, and a request without a page counts as the first. One entry for
      // each dataset, in the order of adding, shows that the second did not load the first again.
      // The pattern takes the first quoted value of the query.
      const first = asked.filter(({ body }) => (body.page ?? 1) === 1);
      assert.deepEqual(
        first.map(({ body }) => /"(.*?)"/.exec(String(body.query))?.[1]),
        ['Supply and Demand', 'Trade Flows'],
      );
    }

    const hidden = { ...series, pressed: false };
    await chart.getByRole('button', series).click();
    await page.getByTestId(/collapse-icon$/).click();
    const card = page.getByTestId('workspace-card').locator('iframe').contentFrame();
    // Collapsing returns to the card, whose own frame must show the series as not pressed.
    await card.getByRole('button', hidden).waitFor();

    await press(page, 'save workspace menu');
    await page
      .getByRole('dialog')
      .getByText(/^save$/i)
      .click();
    await shown(page, 'Workspace updated').waitFor();
    const writes = await getRequests<Asked & { method: string }>(/configurations\/dashboard\//);
    // Feeds the payload of the last save back to the app. After the reload the hidden series can
    // thus be known only from what was saved.
    await serve(app, writes.findLast(({ method }) => method === 'PATCH')?.body.payload);
    await page.reload();
    await signIn(page);
    await followLink(page, 'workspace');
    await card.getByRole('button', hidden).waitFor();

    await app.control('PUT', 'answers', [{ path: 'timeseries/data', status: 400 }]);
    await page.getByTestId('workspace-card').click();
    await page.getByTestId('carousel_item').getByText('Retry').waitFor();
    // Clears the failure first, since the retry would otherwise meet it again.
    await app.control('PUT', 'answers', []);
    await page.getByTestId('carousel_item').getByText('Retry').click();
    await chart.getByRole('button', { name: /^Options China LNG imports/ }).click();
    await shown(page, 'UOM Conversion').waitFor();
  }));

test('a chart on a card is the same on a turned phone as on one that was held so before', () =>
  withNews({}, async ({ page }) => {
    const openPage = async (name: string) => {
      await page.getByTestId('Open-menu').click();
      await page.getByTestId('sheet-panel').getByText(name, { exact: true }).click();
      await page.getByTestId('sheet-panel').waitFor({ state: 'hidden' });
    };
    const chart = page.getByTestId('plot').frameLocator('iframe').locator('canvas');
    const getPicture = () =>
      readAtRest(page, () => chart.evaluate((canvas: HTMLCanvasElement) => canvas.toDataURL()));
    await followLink(page, 'workspace');
    await openPage('Fundamentals');
    // This picture is not compared; it makes sure that the chart was drawn upright before the
    // phone is turned.
    await getPicture();
    await page.setViewportSize({ width: 844, height: 390 });
    const turned = await getPicture();
    await openPage('Markets');
    // The old chart must be gone, so that the next one is built from the start on the turned
    // screen.
    await chart.waitFor({ state: 'detached' });
    await openPage('Fundamentals');
    // Compares with `===` inside `ok`, because `equal` would print both long data URLs on a
    // failure. As the strings hold the whole image, a single differing pixel counts.
    assert.ok((await getPicture()) === turned, 'The chart looks different.');
  }));
