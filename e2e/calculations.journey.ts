/*
 * Drives the app in a browser through the life of a calculation: it is begun from a search, a
 * template or the menu of a chart, then named, saved, plotted, changed and deleted. Each test runs
 * inside withNews, which hands it a page and, where needed, the means to script the answers of the
 * service or to read the requests it got. The helpers at the top walk the shared paths, and each
 * expects the screen that the step before it leaves open. Several tests make the service slow or
 * failing at a chosen moment and check that typed values and chosen prices survive it.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page, Route } from 'playwright-core';

import { getRestingPlace, scrollBy } from './feed';
import { closeBrowser, showPage, withNews, withSecondDevice } from './harness';
import { findCrudePrices, followLink } from './steps';
import { getRestingBox } from './waits';

// The tests share one browser, so it may end only after the last of them; left open, it could keep
// the test process alive.
after(closeBrowser);

/**
 * Drops hidden matches and takes the last visible one in document order. A string has to equal the
 * whole text, case included, while Playwright ignores "exact" for a pattern. The locator is
 * resolved anew at each use, so it may be made before the words are there.
 */
const shown = (page: Page, words: string | RegExp) =>
  page.getByText(words, { exact: true }).filter({ visible: true }).last();
const press = (page: Page, words: string | RegExp) => shown(page, words).click();

/**
 * The legend is inside the frame of the chart, where a locator of the page itself finds nothing,
 * so every look at it has to start here.
 */
const chartOf = (page: Page) => page.getByTestId('advanced-chart').last().frameLocator('iframe');
const inLegend = (page: Page, name: string | RegExp) =>
  chartOf(page).locator('.legend-rows button', { hasText: name });

/**
 * The wait for the sheet matters when two plots follow each other: plot returns right after its
 * last click, and the next one must not reach for the menu while the former sheet is still there.
 */
async function chooseOnChart(page: Page, row: string) {
  await page.getByTestId('sheet-panel').waitFor({ state: 'hidden' });
  await page.getByTestId('ac-context-menu-button-icon').last().click();
  await press(page, row);
}

/** Sends the prices to the chart as a calculation, and does not wait for it. */
async function plot(page: Page, ...prices: string[]) {
  await chooseOnChart(page, 'Compare by Filters');
  await findCrudePrices(page);
  for (const price of prices) await page.getByTestId(`symbol-${price}`).click();
  await press(page, 'Add Calculation');
  await press(page, 'Apply and Plot Calculation');
}

async function openPriceSearch(page: Page) {
  await page.getByTestId('tab-button-search').click();
  await page.getByTestId('search/prices').click();
}

/** Begins a calculation of the first two prices that a search finds. */
async function pickFound(page: Page, text: string) {
  // The text becomes a pattern below, so it must be a plain word without characters that mean
  // something in a regular expression. Ignoring case, "bonny" also finds "Bonny Light FOB". The
  // menu is opened only once a result shows.
  await page.getByTestId('search-input').fill(text);
  await page.keyboard.press('Enter');
  await shown(page, new RegExp(text, 'i')).waitFor();
  await page.getByTestId('analytics-template-context-menu-button-icon').click();
  await press(page, 'New Calculation');
  // Next takes exactly two prices, so both boxes are ticked before it is clicked.
  await page.getByRole('checkbox').first().click();
  await page.getByRole('checkbox').nth(1).click();
  await page.getByTestId('next-button').click();
}

async function makeFromSearch(page: Page, text: string) {
  await openPriceSearch(page);
  await pickFound(page, text);
  await page.getByTestId('calculation-item-edit').fill('From a search');
  await press(page, 'Save');
  await shown(page, 'Calculation Saved').waitFor();
}

test('plotted calculations stay with their chart, and in its sheet until the service has taken them', () =>
  withNews({}, async ({ page, control }) => {
    await page.getByTestId('tab-button-menu').click();
    await page.getByTestId('customize').click();
    await page.getByTestId('News').click();
    await page.getByTestId('Advanced Charting').click();
    await page.getByTestId('done').click();
    const toChart = () => page.getByTestId('tab-button-advancedCharting').click();
    // A locator keeps no elements, so the same one still counts correctly after the chart has been
    // left and opened again.
    const entries = chartOf(page).locator('.legend-rows button');
    await toChart();
    await entries.first().waitFor();

    // The second is asked for before the first is there.
    await control('PUT', 'answers', [{ path: 'history.symbol=PCX001', delay: 3000 }]);
    await plot(page, 'PCA123 Dated Brent', 'PCX001 Dubai');
    await plot(page, 'PCA123 Dated Brent', 'PCX001 Dubai');
    // The index starts at 0, so this waits for the fourth entry of the legend.
    await entries.nth(3).waitFor();

    // A detour through a search, another calculation and a workspace. None of them may add to or
    // empty the chart that was left.
    await makeFromSearch(page, 'bonny');
    await followLink(page, 'workspace');
    await page.getByTestId('workspace-name-Crude desk').waitFor();
    await page.goBack();
    await toChart();
    // count() does not wait. A chart that had lost its entries on the way and was only now
    // fetching them would fail here.
    assert.equal(await entries.count(), 4);

    await chooseOnChart(page, 'Save Applied Calculations (2)');
    await page.getByTestId('My advanced Calc 1-checkbox').click();
    await page.getByTestId('My advanced Calc 2-checkbox').click();
    // Refuses one save only. Two calculations are sent, so one is taken and the other comes back
    // with the error.
    await control('PUT', 'answers', [{ path: 'calculation/save', status: 400, times: 1 }]);
    await press(page, 'Save');
    await shown(page, 'The change could not be saved').waitFor();
    // One name field is left of the two: the calculation that was taken has gone from the sheet,
    // and the refused one can be saved again without being ticked anew.
    assert.equal(await page.getByTestId('calculation-item-edit').count(), 1);
    await press(page, 'OK');
    await press(page, 'Save');
    await shown(page, 'Calculation Saved').waitFor();
    for (const name of ['My advanced Calc 1', 'My advanced Calc 2'])
      await inLegend(page, name).waitFor();
  }));

test('a calculation that cannot be plotted stays in its sheet, from where it is plotted again', () =>
  withNews({}, async ({ page, control }) => {
    await followLink(page, 'advancedcharting');
    // The first request for the figures fails and the next is answered as usual, so the second
    // press of the same button succeeds without any price being chosen again.
    await control('PUT', 'answers', [{ path: 'history.symbol=PCX001', status: 500, times: 1 }]);
    await plot(page, 'PCA123 Dated Brent', 'PCX001 Dubai');
    await shown(page, 'Error in applying Calculation').waitFor();
    await press(page, 'Apply and Plot Calculation');
    await shown(page, 'Calculation Applied').waitFor();
    await page.getByTestId('sheet-panel').waitFor({ state: 'hidden' });
    await inLegend(page, 'Dubai').waitFor();
  }));

test('a calculation is made of found prices, changed, plotted and deleted', () =>
  withNews({}, async ({ page }) => {
    await openPriceSearch(page);
    await page.getByTestId('search-input').fill('bonny');
    await page.keyboard.press('Enter');
    await shown(page, /^Bonny Light FOB/).waitFor();
    await page.getByTestId('analytics-template-context-menu-button-icon').click();
    await press(page, 'New Calculation');
    const next = page.getByTestId('next-button');
    await page.getByRole('checkbox').nth(1).click();
    // One ticked price is not enough. The second row is ticked first, so the button is seen to
    // depend on the number of ticks and not on which row has one.
    assert.equal(await next.isDisabled(), true);
    await page.getByRole('checkbox').first().click();
    await shown(page, '2 of 2 Selected').waitFor();
    await next.click();

    const name = page.getByTestId('calculation-item-edit');
    await name.fill('Bonny pair');
    // Listening starts before the click, as a request that went out between the two would be
    // missed.
    const [saving] = await Promise.all([
      page.waitForRequest('**/calculation/save'),
      press(page, 'Save'),
    ]);
    // The comparison is strict: a missing key, an additional one or another type fails. The shift
    // goes out as the text '0' although nobody has typed it.
    assert.deepEqual(saving.postDataJSON(), {
      Currency: 'USD',
      Name: 'Bonny pair',
      Symbols: ['PCA300', 'PCA307'],
      Type: 'Total',
      UOM: 'BBL',
      ShiftBy: '0',
      OperandsType: 'Assessment',
    });
    await shown(page, 'Calculation Saved').waitFor();
    await press(page, 'Manage');

    await page.getByTestId('context-menu-icon').first().click();
    await press(page, 'Manage Calculation');
    // The blank at the end is intended. The name still counts as taken, so it is compared without
    // it.
    await name.fill('Brent and Dubai basket ');
    await shown(page, 'Calculation already exists').waitFor();
    await name.fill('Bonny total');
    const shift = page.getByTestId('shiftby');
    // A leading zero is dropped while typing: '05' becomes '5'.
    await shift.fill('05');
    assert.equal(await shift.inputValue(), '5');
    // A sign, a comma and a number of eleven digits are refused, but stay in the field as typed,
    // so that the user can correct them. Only Done is blocked.
    for (const refused of ['-3', '1,5', '12345678901']) {
      await shift.fill(refused);
      await shown(page, 'Digits only, such as 5').waitFor();
      assert.equal(await shift.inputValue(), refused);
      assert(await page.getByRole('button', { name: 'Done' }).isDisabled());
    }
    // Empty is a valid shift, unlike the values above: Done can be pressed again and the update
    // goes through.
    await shift.fill('');
    await press(page, 'Done');
    await shown(page, 'Calculation updated successfully').waitFor();

    await press(page, 'Bonny total');
    const chart = page.getByTestId('advanced-chart').frameLocator('iframe');
    await chart.locator('.legend-rows button', { hasText: 'Bonny total' }).waitFor();
    // Skips a back button that has an inert element among its ancestors, as that one cannot be
    // used.
    await page.locator('[data-testid=back-button-icon]:not([inert] *)').click();
    await page.getByTestId('advanced-chart').waitFor({ state: 'detached' });

    await shown(page, 'Bonny total').waitFor();
    await page.getByTestId('calculation-edit-button-icon').click();
    await page.getByTestId('delete-button-icon').first().click();
    await shown(page, 'Calculation deleted successfully').waitFor();
    // Waits for the calculation that remains, which proves that the list is on screen. Only then
    // does a count of 0 for the deleted one mean something, as count() would also give 0 for a
    // list not yet drawn.
    await shown(page, 'Brent and Dubai basket').waitFor();
    assert.equal(await shown(page, 'Bonny total').count(), 0);
  }));

test('the list of calculations has the changes of another device after a return to the app', () =>
  withNews({}, async (app) => {
    const { page } = app;
    const openList = async (device: Page) => {
      await device.getByTestId('tab-button-menu').click();
      await press(device, 'Saved Calculations');
      await shown(device, 'Brent and Dubai basket').waitFor();
    };
    await openList(page);
    await withSecondDevice(app, {}, async (other) => {
      await openList(other);
      await other.getByTestId('context-menu-icon').first().click();
      await press(other, 'Manage Calculation');
      await other.getByTestId('calculation-item-edit').fill('My basket');
      await press(other, 'Done');
      await shown(other, 'Calculation updated successfully').waitFor();
    });
    // Nothing on the first page asks for the list; hiding and showing the page is the only cause
    // for it to be read again.
    await showPage(page, 'hidden');
    await showPage(page, 'visible');
    await shown(page, 'My basket').waitFor();
  }));

test('a long list stays in place while some of its calculations are deleted', () =>
  withNews({}, async ({ page }) => {
    const url = '**/heards/v1/calculation';
    // Makes thirty calculations out of the first real one, with the ids '0' to '29', so that the
    // list is long enough to scroll while each entry keeps the shape that the service gives.
    await page.route(url, async (route) => {
      const { results } = await (await route.fetch()).json();
      const named = Array.from({ length: 30 }, (_, index) => ({
        ...results[0],
        id: `${index}`,
        name: `Basket ${index}`,
      }));
      await route.fulfill({ json: { results: named } });
    });
    // Deletions go to a path with an id at its end, which the pattern above does not match. They
    // are answered here, as the service does not know the invented ids.
    await page.route(`${url}/*`, (route) => route.fulfill({ json: {} }));
    await page.getByTestId('tab-button-menu').click();
    await press(page, 'Saved Calculations');
    await shown(page, 'Basket 0').waitFor();
    await page.getByTestId('calculation-edit-button-icon').click();
    await scrollBy(page, 1500);
    // Matches only 20 to 29, which are far down the list, and takes the first of them that is
    // there.
    await page
      .getByLabel(/^Basket 2\d, delete$/)
      .first()
      .click();
    await shown(page, 'Calculation deleted successfully').waitFor();
    // A missing position counts as 0 and fails the check. The list was scrolled by 1500, so the
    // limit of 500 allows for some shift but not for a jump to the top.
    const place = (await getRestingPlace(page)) ?? 0;
    assert.ok(place > 500, `The list went to ${place}`);
  }));

test('a calculation waits for its units, and needs one that all its prices have', () =>
  withNews({}, async ({ page, control, getRequests }) => {
    const name = page.getByTestId('calculation-item-edit');
    await openPriceSearch(page);

    // The units come late and as an error, once. Until they are there the form offers a retry and
    // no Save; the retry gets the real answer.
    await control('PUT', 'answers', [{ path: 'fxuominfo', delay: 3000, status: 500, times: 1 }]);
    await pickFound(page, 'singapore');
    await shown(page, /^(retry|try again)$/i).waitFor();
    assert.equal(await shown(page, 'Save').count(), 0);
    await press(page, /^(retry|try again)$/i);
    await name.fill('Gasoil and marine fuel');
    const url = '**/calculation/save';
    // This refusal is made in the browser, so the service does not see the request. That matters
    // for the count below.
    await page.route(url, (route) => route.fulfill({ status: 503 }), { times: 1 });
    const [saving] = await Promise.all([page.waitForRequest(url), press(page, 'Save')]);
    assert.equal(saving.postDataJSON().UOM, 'MT');

    // The form stays open with the typed values. Now the service takes it, but its answer is lost.
    await press(page, 'OK');
    // Lets the service handle the request and then breaks the connection, so the app cannot tell
    // from the answer that the calculation was stored.
    const cut = async (route: Route) => {
      await route.fetch();
      await route.abort();
    };
    await page.route(url, cut, { times: 1 });
    await press(page, 'Save');
    await shown(page, 'Calculation Saved').waitFor();
    await name.waitFor({ state: 'detached' });
    // Of the two presses on Save only the second reached the service. A count of 2 would mean that
    // the app had sent the calculation again after the lost answer, instead of finding out that it
    // was there.
    assert.equal((await getRequests(/calculation\/save$/)).length, 1);

    await page.getByTestId('back-button-icon').last().click();
    await pickFound(page, 'japan');
    await shown(page, /^These symbols have different units/).waitFor();
    await name.fill('Naphtha and gas');
    // The name is filled in, so the lack of a common unit is what keeps Save disabled.
    assert.equal(await page.getByTestId('Save-btn').isDisabled(), true);
  }));

test('a calculation is made of the series of a template', () =>
  withNews({}, async ({ page, control }) => {
    await control('PUT', 'answers', [{ path: 'timeseries/search', delay: 1500, times: 1 }]);
    await page.evaluate('location.hash = "#tavrin/time-series?sector=Crude%20Oil&datatype=Demand"');
    // The menu appears before the rows.
    await page.getByTestId('analytics-template-context-menu-button-icon').first().click();
    await page.getByTestId('analytic-template-data-item').first().waitFor();
    await press(page, 'New Calculation');
    // The list appears while its screen is still opening.
    const rows = page.locator('[data-index]').filter({ has: page.getByRole('checkbox') });
    // Positions are taken only when the rows have come to rest. Rows of height 50 at 100 and 150
    // give 150 - 100 - 50 = 0; with the second at 140 the result is -10, and the check fails.
    const above = await getRestingBox(rows.nth(0));
    const below = await getRestingBox(rows.nth(1));
    assert.ok(Math.abs(below.y - above.y - above.height) < 3, 'Rows lie over each other');
    await page.getByRole('checkbox').nth(1).click();
    await page.getByRole('checkbox').first().click();
    await page.getByTestId('next-button').click();
    await page.getByTestId('calculation-item-edit').fill('Two fuels');
    const [saving] = await Promise.all([
      page.waitForRequest('**/calculation/save'),
      press(page, 'Save'),
    ]);
    const { Symbols, OperandsType, UOM } = saving.postDataJSON();
    // Series send no OperandsType, while prices send 'Assessment'. The unit is the one of the
    // series.
    assert.deepEqual([Symbols.length, OperandsType, UOM], [2, undefined, 'kb/d']);
    await shown(page, 'Calculation Saved').waitFor();
  }));
