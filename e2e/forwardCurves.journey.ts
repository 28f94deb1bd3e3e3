import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { closeBrowser, reconnect, restart, signIn, withNews } from './harness';
import { pressId } from './steps';
import { getRestingBox, readAtRest, untilHandIsFree } from './waits';

after(closeBrowser);

const shown = (page: Page, words: string | RegExp) =>
  page.getByText(words, { exact: true }).filter({ visible: true }).last();
const press = (page: Page, words: string | RegExp) => shown(page, words).click();
const frameOf = (page: Page, id: string) => page.getByTestId(id).last().frameLocator('iframe');
const curvesOf = (page: Page) => frameOf(page, 'forward-curve-chart');
const noSheet = (page: Page) => page.getByTestId('sheet-panel').waitFor({ state: 'hidden' });
const day = (page: Page, name: string) => page.getByLabel(new RegExp(`, ${name}, 2025$`));

async function pressInCurves(page: Page, name: string | RegExp) {
  await noSheet(page);
  await curvesOf(page).getByRole('button', { name }).last().click();
}

/** Waits until the legend has exactly these lines, each with a value. */
async function seeLegend(page: Page, lines: string[], frame = curvesOf(page)) {
  const rows = frame.locator('.legend-rows button', { has: frame.locator('b') });
  for (const [index, hasText] of lines.entries())
    await rows.nth(index).filter({ hasText }).waitFor();
  await rows.nth(lines.length).waitFor({ state: 'detached' });
}

async function openCurves(page: Page) {
  await page.evaluate(`location.hash = "#tavrin/forwardCurvesCharting?at=${Date.now()}"`);
  await curvesOf(page).locator('.legend b').first().waitFor();
}

async function choose(page: Page, row: string) {
  await noSheet(page);
  await page.getByTestId('ac-context-menu-button-icon').filter({ visible: true }).last().click();
  await press(page, row);
}

async function leave(page: Page) {
  await pressId('back-button-icon')(page, '');
  await page.getByTestId('forward-curve-chart').waitFor({ state: 'detached' });
}

async function compare(page: Page, text: string, row: RegExp) {
  await pressInCurves(page, 'Compare');
  await curvesOf(page).getByRole('searchbox').fill(text);
  await pressInCurves(page, row);
}

test('a curve is shown on its open days, whichever month they are in', () =>
  withNews({}, async ({ page }) => {
    await page.route('**/curvecodeassessdate?*', (route) =>
      route.fulfill({
        json: /FCPCA123/.test(route.request().url())
          ? { LatestAssessDate: '2025-03-11T00:00:00' }
          : {},
      }),
    );
    const months: string[] = [];
    await page.route('**/curvecodeholidays?*', (route) => {
      months.push(new URL(route.request().url()).searchParams.get('month') ?? '');
      const date = months.at(-1) === 'Mar' ? '2025-03-10' : '2025-02-28';
      return route.fulfill({ json: { HolidayDates: [`${date}T00:00:00`] } });
    });
    /** The calendar opens at the day that was picked before. */
    const pick = async (end: string, name: string, turn?: 'back' | 'next') => {
      await page.getByTestId(`period-${end}`).click();
      if (turn) await page.getByLabel(`calendar ${turn}`).click();
      await day(page, name).click();
    };
    const apply = () => page.getByTestId('sheet-bottom-button').click();

    await openCurves(page);
    await pressInCurves(page, /^Select As of Date/);
    await press(page, 'Chart specific assesment date');
    await page.getByTestId('period-from').click();
    for (const closed of ['March 8', 'March 10', 'March 12'])
      assert.equal(await day(page, closed).isDisabled(), true, closed);
    await press(page, 'Back');
    await page.getByTestId('period-from').click();
    await page.keyboard.press('Escape');
    await pick('from', 'February 26', 'back');
    await pick('to', 'February 26', 'back');
    await pick('from', 'February 27');
    assert.match(await page.getByTestId('period-to').innerText(), /2\/27\/2025/);
    await pick('to', 'March 4', 'next');
    await apply();
    await seeLegend(page, ['3/4/2025', '2/27/2025', '3/3/2025']);
    assert.deepEqual(months, ['Mar', 'Feb']);

    const lookUp = '**/curvecodeassessdate?*';
    await page.route(lookUp, (route) => route.fulfill({ status: 500 }), { times: 1 });
    await compare(page, 'dubai', /^Dubai/);
    await shown(page, 'There was an issue loading this data').waitFor();
    await compare(page, 'dubai', /^Dubai/);
    await shown(
      page,
      'This curve FCPCX001 is currently not available on Tavrin Connect.',
    ).waitFor();
    await press(page, 'OK');
    await compare(page, 'FCPCX001_3/05/2025', /FCPCX001_3/);
    await seeLegend(page, ['3/4/2025', '2/27/2025', '3/3/2025', 'Dubai']);

    await pressInCurves(page, /^Select As of Date/);
    await apply();
    await seeLegend(page, ['Dated Brent', 'Dubai']);
  }));

test('a scale that was set by hand outlasts a new assessment, but not another curve', () =>
  withNews({}, async ({ page }) => {
    await openCurves(page);
    const axis = curvesOf(page).locator('tr:first-child td:last-child canvas').first();
    const readScale = () =>
      readAtRest(page, () => axis.evaluate((canvas: HTMLCanvasElement) => canvas.toDataURL()));
    const { x, y, width, height } = await getRestingBox(axis);
    const fitted = await readScale();
    await page.mouse.move(x + width / 2, y + height / 2);
    await page.mouse.down();
    await page.mouse.move(x + width / 2, y + height / 2 + 100, { steps: 5 });
    await page.mouse.up();
    await page.mouse.move(0, 0);
    const chosen = await readScale();
    assert.notEqual(chosen, fitted);

    await page.route('**/curvedata', async (route) => {
      const { results } = await (await route.fetch()).json();
      results[0].contracts[0].value = 12.34;
      await route.fulfill({ json: { results } });
    });
    await reconnect(page);
    await seeLegend(page, ['12.34']);
    assert.equal(await readScale(), chosen);

    await compare(page, 'dubai', /^Dubai/);
    await page.getByTestId('sheet-bottom-button').click();
    await seeLegend(page, ['Dated Brent', 'Dubai']);
    assert.notEqual(await readScale(), chosen);

    // The longer legend would hide the upper figures.
    const legend = await getRestingBox(curvesOf(page).locator('.legend'));
    const scale = await getRestingBox(axis);
    assert.ok(legend.y + legend.height <= scale.y);
  }));

test('contracts go to their own chart, outlast a reload, and leave with the screen', () =>
  withNews({}, async ({ page, control }) => {
    const openContract = async (row: string) => {
      await pressInCurves(page, /^Contract:/);
      await press(page, row);
      await noSheet(page);
      return curvesOf(page).locator('.contract').innerText();
    };
    const seeContracts = async (names: string[]) => {
      await page.getByTestId('forwardCurve/contracts').click();
      await seeLegend(page, names, frameOf(page, 'advanced-chart'));
    };

    await openCurves(page);
    const front = await curvesOf(page).locator('.contract').innerText();
    await pressInCurves(page, 'Later contract');
    const second = await openContract('Add to chart');
    // The days of a curve are not asked for over another tab.
    await control('PUT', 'answers', [{ path: 'curvecodeholidays', delay: 3000, times: 1 }]);
    const holidays = page.waitForResponse('**/curvecodeholidays?*');
    await compare(page, 'dubai', /^Dubai/);
    await untilHandIsFree(page);
    await seeContracts([second]);
    await holidays;
    await page.getByTestId('forwardCurve/forwardCurves').click();
    // A press can miss the page while it slides in.
    await getRestingBox(page.getByTestId('forward-curve-chart'));
    await pressInCurves(page, 'Later contract');
    const [third] = await Promise.all([
      openContract('Add to chart'),
      page.waitForResponse('**/history?*'),
    ]);

    // The chart of contracts was rebuilt behind the curves, but this still exports the curves.
    const [download] = await Promise.all([
      page.waitForEvent('download'),
      shown(page, 'The chart has been exported').waitFor(),
      choose(page, 'Export Data'),
    ]);
    assert.match(
      readFileSync(await download.path(), 'utf8'),
      /^Contract,FCPCA123\|Dated Brent forward curve USD\/BBL \d{4}-\d\d-\d\d : close\r\n"\w{3} \d{4}","\d+\.\d\d"/,
    );
    await seeContracts([second, third]);

    await restart(page);
    await signIn(page);
    await page.getByTestId('tab-button-menu').waitFor({ state: 'attached' });
    await openCurves(page);
    await seeContracts([second, third]);
    await page.getByTestId('forwardCurve/forwardCurves').click();
    // A press can miss the page while it slides in.
    await getRestingBox(page.getByTestId('forward-curve-chart'));
    await pressInCurves(page, 'Later contract');
    await openContract('Remove from chart');

    await choose(page, 'Show Curve Data');
    await frameOf(page, 'historical-data-grid').getByText('CONTRACT').first().waitFor();
    await choose(page, 'Show Chart');
    await page.getByTestId('historical-data-grid').waitFor({ state: 'detached' });
    await seeContracts([third]);
    await choose(page, 'Contracts Data');
    await frameOf(page, 'historical-data-grid').getByText('ASSESSMENT DATE').first().waitFor();
    await page.goBack();
    await page.getByTestId('historical-data-grid').waitFor({ state: 'detached' });
    await seeContracts([third]);
    await leave(page);

    await openCurves(page);
    await seeContracts([front]);
  }));

test('a saved layout opens from the saved items, though a later one has been saved', () =>
  withNews({ size: 'tablet' }, async ({ page }) => {
    const saveAs = async (name: string) => {
      await pressInCurves(page, /^More$/);
      await pressInCurves(page, 'Save layout as');
      await curvesOf(page).getByRole('textbox').fill(name);
      await Promise.all([
        page.waitForResponse(
          (response) =>
            response.request().method() === 'POST' &&
            response.url().includes('advancedChartingLayout'),
        ),
        pressInCurves(page, /^Save$/),
      ]);
    };
    const add = async (text: string, row: RegExp) => {
      await compare(page, text, row);
      await page.getByTestId('sheet-bottom-button').click();
    };

    await openCurves(page);
    await add('henry', /^Henry Hub/);
    await saveAs('Oil and gas');
    await leave(page);

    await openCurves(page);
    await seeLegend(page, ['Dated Brent', 'Henry Hub']);
    await choose(page, 'Add to Saved Items');
    await add('jkm', /^JKM/);
    await saveAs('With cargoes');
    await leave(page);

    await page.evaluate('location.hash = "#tavrin/bookmarks"');
    await page.getByTestId(/^bookmarks?\/charts$/).click();
    await press(page, 'Oil and gas');
    await seeLegend(page, ['Dated Brent', 'Henry Hub']);
    await choose(page, 'Remove from Saved Items');
  }));

test('a found curve opens, a tap picks a contract, and the filters or a file bring others', () =>
  withNews({}, async ({ page }) => {
    await page.getByTestId('tab-button-search').click();
    await page.getByTestId('search/forwardCurves').click();
    await page.getByTestId('search-input').fill('henry');
    await page.keyboard.press('Enter');
    await page.getByTestId('curve-item').first().click();
    await seeLegend(page, ['Henry Hub']);

    const chosen = curvesOf(page).locator('.contract');
    const front = await chosen.innerText();
    await curvesOf(page)
      .locator('.canvas')
      .tap({ position: { x: 160, y: 45 } });
    await chosen.filter({ hasNotText: front }).waitFor();

    await choose(page, 'Compare by Filters');
    await press(page, 'Commodity');
    await page.getByTestId('selection-item-Crude Oil').click();
    await press(page, 'Done');
    await page.getByTestId('filter-list-header').waitFor({ state: 'detached' });
    await press(page, 'Apply');
    await page.getByTestId(/^symbol-Dubai/).click();
    await press(page, 'Done');
    await seeLegend(page, ['Henry Hub', 'Dubai']);
    for (const name of [/^Henry Hub/, 'Hide']) await pressInCurves(page, name);
    await seeLegend(page, ['Dubai']);

    const importFile = async (content: string) => {
      await pressInCurves(page, /^More$/);
      const [chooser] = await Promise.all([
        page.waitForEvent('filechooser'),
        pressInCurves(page, /^Import/),
      ]);
      await chooser.setFiles({
        name: 'chart.txt',
        mimeType: 'text/plain',
        buffer: Buffer.from(content),
      });
    };
    await importFile('{"series":[{"key":"PCA123"}]}');
    await shown(page, 'Unable to import this file').waitFor();
    await importFile('{"curves":[{"key":"FCPCA123"}]}');
    await seeLegend(page, ['Dated Brent']);
  }));
