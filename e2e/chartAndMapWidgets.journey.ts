/*
 * Tests charts and maps as cards of a workspace: what they store, that an action reaches only the
 * one that is open, and that pages far from the window are given up. The usual path is to have
 * withCards serve a made-up workspace, open a card at full size, act on it, collapse it and save.
 * The data that save returns, or the requests recorded by the service, then show what was kept.
 * Charts and maps draw inside frames, so most checks of their content go through pageIn.
 */
import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { after, test } from 'node:test';
import type { Locator, Page } from 'playwright-core';

import { type App, closeBrowser, withNews } from './harness';
import { getRestingBox } from './waits';

// Runs once, after the last test, as the browser is shared.
after(closeBrowser);

/**
 * One setting of a map in the form in which it is stored: a name, and a list of values that are
 * each ticked or not.
 */
type Part = { Name: string; Values: { Value: unknown; checked: boolean }[] };
type Data = { layoutName?: string; mapData?: Part[] };
/**
 * The id also serves as title and widget id, and the data, if any, is spread over the widget that
 * withCards builds.
 */
type Card = [kind: string, id: string, data?: object];
/**
 * Describes just the fields that the tests read from a request. It serves both writes of a
 * workspace, with their pages, and writes of a chart layout, with its studies. Nothing checks it
 * at run time.
 */
type Write = {
  path: string;
  method: string;
  body: {
    configKey: { name: string };
    payload: {
      pages: { containers: { widgets: { data: Data }[] }[] }[];
      layout: { studies: unknown[] };
    };
  };
};

const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).last().click();
/** Uses the keyboard, as a click would miss a row while the sheet is still opening. */
const choose = (page: Page, name: string | RegExp) =>
  page.getByRole('dialog').getByRole('button', { name }).last().press('Enter');
/**
 * Without "exact" a string matches any part of a text and ignores case.
 */
const see = (page: Page, text: string | RegExp) => page.getByText(text).last().waitFor();
/**
 * Finds a card by its expand button. The id is compared as a whole, so 'Card1' does not also find
 * 'Card18'.
 */
const card = (page: Page, id: string) =>
  page.getByTestId('workspace-card').filter({ has: page.getByTestId(`expand-${id}`) });
const full = (page: Page) => page.getByTestId('widget-scene');
/**
 * Enters the first frame inside the given element. Passing the card or the full view decides which
 * copy of a chart or map is looked at.
 */
const pageIn = (view: Locator) => view.locator('iframe').first().contentFrame();
const seeLine = (view: Locator, name: string) =>
  pageIn(view).locator('.legend-rows .name', { hasText: name }).waitFor();

/**
 * Waits until the full view has left the document, so that later steps work on the cards and not
 * on the closing view.
 */
async function collapse(page: Page) {
  await press(page, /collapse$/);
  await page.getByTestId('carousel_item').waitFor({ state: 'detached' });
}

/** Opens a workspace with these cards. It can be saved as new, but not be loaded again. */
const withCards = (
  cards: Card[],
  steps: (app: App) => Promise<void>,
  answers: object[] = [],
  /** What the user does before. */
  begin?: (app: App) => Promise<void>,
) =>
  withNews({ size: 'tablet' }, async (app) => {
    // Runs before the answers are set, so these first steps see the service as it normally
    // answers.
    await begin?.(app);
    const containers = cards.map(([definitionName, id, data]) => ({
      id: `card-${id}`,
      definitionName,
      activeWidgetId: id,
      widgets: [{ id, title: id, data: { widgetId: id, ...data } }],
      data: {},
    }));
    const payload = { activePageId: 'page', pages: [{ id: 'page', name: 'Page1', containers }] };
    const body = { result: { id: 'desk', configKey: { name: 'Desk' }, payload } };
    const workspace = { path: '/configurations/dashboard/', body };
    // Must come before the address changes, as that makes the app ask for the workspace. Further
    // answers of a test are added behind it.
    await app.control('PUT', 'answers', [workspace, ...answers]);
    await app.page.evaluate('location.hash = "#tavrin/workspace"');
    await app.page.getByTestId('workspace-card').first().waitFor();
    await steps(app);
  });

/** Saves the workspace, and returns the data of each card. */
async function save({ page }: App) {
  await press(page, 'save workspace menu');
  // The wait is set up before the key is pressed, or a quick request could be missed. The body is
  // read from what the page sent, not from the prepared answer.
  const [request] = await Promise.all([
    page.waitForRequest((one) => one.method() === 'PATCH' && one.url().includes('/dashboard/')),
    page.getByTestId('save-button').first().press('Enter'),
  ]);
  await see(page, 'Workspace updated');
  const { payload }: Write['body'] = request.postDataJSON();
  // The order is that of the cards, so a test can take the results apart as [one, two]. Just the
  // first widget of each card is returned, and without a page the list is empty.
  return payload.pages[0]?.containers.map(({ widgets }) => widgets[0]?.data) ?? [];
}

/**
 * Needs the chart at full size. The wait for the legend makes sure that the study is in the chart
 * before anything is saved or exported.
 */
async function addStudy(page: Page, name: string) {
  await pageIn(full(page)).getByRole('button', { name: 'Studies' }).click();
  await pageIn(full(page)).getByRole('button', { name, exact: true }).click();
  await seeLine(full(page), name);
}

test('a chart exports its figures, keeps one layout, and is saved before its page goes', () =>
  withCards(
    [
      ['advancedCharting', 'One'],
      ['advancedCharting', 'Two'],
    ],
    async (app) => {
      const { page, getRequests } = app;
      // Reads of a layout go to the same path, so only the requests that create or change one are
      // kept.
      const getLayouts = async () =>
        (await getRequests<Write>(/advancedChartingLayout/)).filter(({ method }) =>
          ['POST', 'PATCH'].includes(method),
        );
      await card(page, 'One').click();
      await seeLine(full(page), 'Dated Brent');
      await addStudy(page, 'MACD');
      await addStudy(page, 'Moving Average');

      await press(page, 'actions');
      const [file] = await Promise.all([
        page.waitForEvent('download'),
        choose(page, /^Export Data/),
      ]);
      // The dot does not match a line break, so the time, the price and the study must all stand
      // in the heading line of the file.
      assert.match(readFileSync(await file.path(), 'utf8'), /^Timestamp,PCA123.*Macd/);
      await full(page).getByText('Data', { exact: true }).click();
      await pageIn(page.getByTestId('historical-data-grid'))
        .getByText('Dated Brent')
        .first()
        .waitFor();

      await collapse(page);
      await seeLine(card(page, 'One'), 'Moving Average');
      const [one, two] = await save(app);
      // The name is made up of 'Chart_' and one to four small letters or digits. Only the chart
      // that was changed gets a layout; the untouched second card stores no name.
      assert.match(one?.layoutName ?? '', /^Chart_[\da-z]{1,4}$/);
      assert.equal(two?.layoutName, undefined);

      await card(page, 'One').click();
      await seeLine(full(page), 'MACD');
      await addStudy(page, 'Momentum');
      // Takes away the prepared workspace, whose fixed answer does not fit a copy that is saved
      // under a new name.
      await app.control('PUT', 'answers', []);
      await page.route(/advancedChartingLayout\?/, async (route) => {
        // Far slower than the workspace's own requests.
        await new Promise((resolve) => setTimeout(resolve, 1500));
        // After the delay the request may no longer exist, if its page has gone. That must not
        // fail the test.
        await route.continue().catch(() => {});
      });
      await press(page, 'save workspace menu');
      await choose(page, /save as/i);
      await page.getByRole('dialog').locator('input').fill('Copy');
      await page.getByTestId('save-button').last().press('Enter');
      await page.getByTestId('workspace-name-Copy').waitFor();
      await seeLine(card(page, 'One'), 'Momentum');

      // One POST for the whole test: the layout is created once, and later saves change it under
      // the same name. The last write has three studies, MACD, Moving Average and Momentum, so the
      // one added just before the copy was not lost.
      const writes = await getLayouts();
      assert.equal(writes.filter(({ method }) => method === 'POST').length, 1);
      assert.ok(writes.every(({ body }) => body.configKey.name === one?.layoutName));
      assert.equal(writes.at(-1)?.body.payload.layout.studies.length, 3);
    },
  ));

test('a chart in a workspace acts alone, though another one is open in the watchlist', () =>
  withCards(
    [['advancedCharting', 'One']],
    async ({ page }) => {
      // Collects the downloads from either chart. If both answered the export, there would be two.
      const files: string[] = [];
      page.on('download', (file) => files.push(file.suggestedFilename()));
      await card(page, 'One').click();
      await seeLine(full(page), 'Dated Brent');

      await page.getByTestId('compare-by-filter-icon').click();
      await page.getByRole('dialog').getByText('Price Assessment').click();
      await page.getByRole('dialog').getByText('Market Data Category').click();
      await page.getByTestId('selection-item-Crude Oil').click();
      await press(page, 'Done');
      await press(page, 'Apply');
      await page.getByTestId(/^symbol-\w+ Forties/).click();
      await press(page, 'Apply');
      await seeLine(full(page), 'Forties');

      await full(page).getByText('Data', { exact: true }).click();
      const grid = pageIn(page.getByTestId('historical-data-grid'));
      await grid.getByText('Forties').first().waitFor();
      await full(page).getByText('Chart', { exact: true }).click();
      await press(page, 'actions');
      await Promise.all([page.waitForEvent('download'), choose(page, /^Export Data/)]);

      // It lies behind the workspace.
      const names = pageIn(page.getByTestId('advanced-chart')).locator('.legend-rows .name');
      // The chart of the watchlist still has its single line: Forties was added only to the open
      // one.
      assert.deepEqual(await names.allTextContents(), ['Dubai']);
      assert.equal(files.length, 1);
    },
    [],
    async ({ page }) => {
      // Leaves a chart of Dubai open in the watchlist, so that there are two charts once the
      // workspace appears.
      await page.getByTestId('tab-button-watchlist').click();
      await page.getByTestId('touchable-item').filter({ hasText: 'Dubai' }).first().click();
      await page.getByTestId('priceProfile/chart').click();
      await seeLine(page.getByTestId('advanced-chart'), 'Dubai');
    },
  ));

const part = (Name: string, Value: unknown): Part => ({ Name, Values: [{ Value, checked: true }] });
/**
 * A closed ring: the last point repeats the first.
 */
const ring = [
  [-11e6, 3e6],
  [-10.4e6, 4e6],
  [-9.8e6, 3e6],
  [-11e6, 3e6],
];
/**
 * The order matters, as the tests take the visible area from index 3 and replace the base map at
 * index 4. The area, given as left, bottom, right and top, surrounds the ring with 0.2e6 to spare
 * on each side: the ring begins at -11e6, the area at -11.2e6.
 */
const mapData = [
  part('Layers', 'OilAssets_1'),
  part('Geometry_Type', 'esriGeometryPolygon'),
  part('Geometry', JSON.stringify({ rings: [ring] })),
  part('Visible_Area', [-11.2e6, 2.8e6, -9.6e6, 4.2e6]),
  part('Base_Map', 'OSM'),
  part('Layers_Opacity', 'OilAssets_1-40'),
];

test('a map keeps its saved view, and of two maps an action changes the open one alone', () =>
  withCards(
    [
      ['geoSpatial', 'One', { mapData }],
      ['geoSpatial', 'Two', { mapData }],
    ],
    async (app) => {
      const { page } = app;
      // The map is ready when the credit of its base map shows, not yet when its buttons do.
      const open = async (id: string) => {
        await card(page, id).click();
        await page.getByTestId('Layers-button').waitFor();
        await pageIn(full(page)).getByText('OpenStreetMap').waitFor();
      };
      // Opening and closing the first map brings it to life, so an action meant for the second
      // would have the chance to reach it.
      await open('One');
      await collapse(page);

      await open('Two');
      await press(page, 'actions');
      await choose(page, /^Base Map/);
      await choose(page, /^World Imagery/);
      await pageIn(full(page)).getByText(/Maxar/).waitFor();
      await choose(page, /^Back/);
      await choose(page, /^Legends/);
      await see(page, 'Refineries');
      await page.keyboard.press('Escape');
      await page.getByRole('dialog').waitFor({ state: 'detached' });
      // The card had no size while it was covered, and must now show the saved area.
      const cardPage = await card(page, 'Two').locator('iframe').elementHandle();
      const cardFrame = await cardPage?.contentFrame();
      // Counts only tiles that the frame of the card itself asks for, not those of the full view.
      // The level in the path must start with 5 to 9: a map that had fallen back to the whole
      // world would ask for a lower one.
      await Promise.all([
        page.waitForRequest(
          (one) => /World_Imagery.*tile\/[5-9]/.test(one.url()) && one.frame() === cardFrame,
        ),
        collapse(page),
      ]);

      const [one, two] = await save(app);
      // The first map has to come back exactly as it was given, in the same order.
      assert.deepEqual(one?.mapData, mapData);
      // The second is compared by name, so its parts may be in another order or have others beside
      // them. Among those given, only the base map may differ; with() returns a copy, so the
      // shared list stays as it is.
      assert.deepEqual(
        mapData.map(({ Name }) => two?.mapData?.find((stored) => stored.Name === Name)),
        mapData.with(4, part('Base_Map', 'worldImagery')),
      );

      await open('One');
      // The position is read when the view has stopped moving, or the drag could begin beside the
      // map.
      const { x, y } = await getRestingBox(full(page));
      await page.mouse.move(x + 300, y + 200);
      await page.mouse.down();
      // Drags 300 pixels to the right, in several steps so that the map sees a movement and not a
      // single jump.
      await page.mouse.move(x + 600, y + 200, { steps: 4 });
      await page.mouse.up();
      await press(page, 'actions');
      await choose(page, /^Measure/);
      await page.getByRole('button', { name: 'measure', pressed: true }).waitFor();
      await page.getByRole('dialog').waitFor({ state: 'detached' });
      // After a pan the map glides on, and reports its area only when it stops. A save before that
      // would have nothing to write.
      await page.waitForTimeout(3000);
      const [moved] = await save(app);
      // The area is at index 4 in the saved data, but at index 3 in the given one. The next check
      // on the name makes sure that the two values compared here are really both areas.
      assert.notDeepEqual(moved?.mapData?.[4]?.Values[0]?.Value, mapData[3]?.Values[0]?.Value);
      assert.equal(moved?.mapData?.[4]?.Name, 'Visible_Area');
    },
  ));

const ofCalculations = { label: '', value: ['My Calculations'] };
/**
 * A filter that points to a calculation by the key 'deleted', for which the card must show its
 * message instead of a chart.
 */
const deletedCalculation = {
  Sector: ofCalculations,
  Provider: ofCalculations,
  dataset: { label: 'Dataset', value: 'one' },
  shortKey: { label: 'shortKey', value: ['deleted'] },
};

test('a map without layers can be used, and in place of a deleted calculation data can be added', () =>
  withCards(
    [
      ['geoSpatial', 'Map'],
      ['analyticsChart', 'Chart', { filters: [deletedCalculation] }],
    ],
    async ({ page }) => {
      await card(page, 'Chart').getByText('This calculation was deleted').waitFor();
      await page.getByTestId('expand-Map').press('Enter');
      await full(page).getByTestId('Layers-button').waitFor();
      await collapse(page);
      await page.getByTestId('expand-Chart').press('Enter');
      await full(page).getByTestId('add-dataset-button').click();
      await see(page, 'Select Dataset');
    },
    [{ path: '/geospatial/layers', body: [] }],
  ));

// Even numbers are charts and odd ones maps, so Card0 and Card18 both have a legend to wait for.
test('of twenty charts and maps only those near the window hold a page', () =>
  withCards(
    Array.from({ length: 20 }, (_, index): Card => [
      index % 2 ? 'geoSpatial' : 'advancedCharting',
      `Card${index}`,
    ]),
    async ({ page }) => {
      const pages = page.getByTestId('workspace-card').locator('iframe');
      await seeLine(card(page, 'Card0'), 'Dated Brent');
      assert.ok((await pages.count()) <= 6);

      await card(page, 'Card18').scrollIntoViewIfNeeded();
      await seeLine(card(page, 'Card18'), 'Dated Brent');
      // Scrolling away must remove the frame of the first card. Without this check, a list that
      // only ever adds pages could still stay within the limit.
      assert.equal(await card(page, 'Card0').locator('iframe').count(), 0);
      assert.ok((await pages.count()) <= 8);
    },
  ));
