/*
 * Drives the analytics lists in a real browser through Playwright and checks both what is on
 * screen and what was asked of the data service. Most steps rest on `reloadBy`, which ties an
 * action to the data request it causes and hands back that request's body for the assertions.
 * Filter changes go through `editFilter`, which only closes the filter's own screen; nothing is
 * requested until the sheet is applied. Tests that need failures, delays or fixed figures queue
 * them with `control` before the action that will meet them. Charts live in iframes, so they are
 * read through frame locators, legends or canvas pixels.
 */
import assert from 'node:assert/strict';
import { readFile } from 'node:fs/promises';
import { after, test } from 'node:test';

import type { Page } from 'playwright-core';

import { type App, closeBrowser, signIn, withApp, withNews } from './harness';
import { addAverage } from './steps';
import { eventually } from './waits';

after(closeBrowser);

/**
 * A recorded request as the tests read it. The body values stay `unknown` because the fields
 * differ by endpoint, and the assertions compare them whole.
 */
type Sent = { path: string; method: string; body: Record<string, unknown> };

const DATA = '/v3/timeseries/data';
/**
 * Takes the last visible match, so a text that also stands earlier in the document does not get in
 * the way. `exact` has no effect on a regular expression, which is why such callers anchor their
 * patterns with `^` and `$`.
 */
const shown = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).last();
const press = (page: Page, id: string) =>
  page.getByTestId(id).filter({ visible: true }).first().click();
const rows = (page: Page) => page.getByTestId('analytic-template-data-item');
/**
 * Gives undefined when no request fits the path, so callers have to allow for that.
 */
const getLast = async ({ getRequests }: App, path: RegExp) =>
  (await getRequests<Sent>(path)).at(-1);

/** A choice is saved while the rows that fit it are loading. */
const readSave = ({ getRequests }: App, number: number) =>
  eventually(async () => {
    // `number` counts from 1 over the requests that write, with reads left out: for 2, index 1 is
    // taken. The list is read anew inside the callback, because a save may not have been recorded
    // at the first look.
    const sent = await getRequests<Sent>(/analyticPages/);
    const save = sent.filter(({ method }) => method !== 'GET')[number - 1];
    assert.ok(save);
    return save;
  });

/**
 * Changes only the hash, so the running app navigates without a page load and keeps its state.
 * Setting the hash it already has would navigate nowhere, so a test that wants a list opened
 * afresh goes to another one in between. The sector is encoded: "Crude Oil" becomes "Crude%20Oil".
 */
const open = (page: Page, dataType: string, sector = 'Crude Oil') => {
  const name = /doe/.test(dataType) ? 'key' : 'datatype';
  return page.evaluate(
    `location.hash = "#tavrin/analytics/time-series?sector=${encodeURIComponent(sector)}&${name}=${encodeURIComponent(dataType)}"`,
  );
};

/** Waits until sheets and screens stop sliding; otherwise a press may hit something else. */
async function standStill(page: Page) {
  // A trial click runs Playwright's checks, among them that the element has stopped moving and is
  // not covered, but presses nothing.
  await page.getByRole('dialog').waitFor();
  await page.getByTestId('sheet-header').click({ trial: true });
}

async function close(page: Page) {
  // Waiting for the dialog to leave the document keeps the next press from landing on a sheet that
  // is still on its way out.
  await press(page, 'close-button-icon');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
}

/** Opens the middle page of the details. */
async function openDetails(page: Page) {
  await rows(page).first().click();
  await standStill(page);
  return page.getByTestId('analytic-details-page').first();
}

/**
 * The wait for the response starts before `act`, since an answer that came during the action would
 * otherwise be missed. The returned value is the body that was sent, not the data that came back.
 * It also waits for a visible row, so it suits only actions that leave the list in front with
 * something in it.
 */
async function reloadBy(page: Page, act: () => Promise<unknown>) {
  const answer = page.waitForResponse((response) => response.url().endsWith(DATA));
  await act();
  const body = (await answer).request().postDataJSON();
  await rows(page).first().waitFor();
  return body;
}

const apply = (page: Page) => reloadBy(page, () => press(page, 'Apply-btn'));

async function pickView(page: Page, name: string) {
  await press(page, 'dropDownPicker');
  return reloadBy(page, () => page.getByRole('option', { name, exact: true }).click());
}

/**
 * Done keeps the choice in the sheet but requests nothing; `apply` has to follow for the list to
 * change. The back arrow belongs to the filter's own screen, so its removal shows that the sheet's
 * first screen is back and another filter can be opened.
 */
async function editFilter(page: Page, id: string, choose: () => Promise<unknown>) {
  await press(page, `filter-item-Filter-${id}`);
  await page.getByTestId('Done-btn').waitFor();
  await choose();
  await press(page, 'Done-btn');
  await page.getByRole('dialog').getByLabel('back').waitFor({ state: 'detached' });
}

/**
 * The actions button is not inside the header element but beside it, hence the step up to the
 * parent.
 */
async function chooseInMenu(page: Page, entry: string) {
  await page
    .getByTestId('screen-header')
    .filter({ visible: true })
    .locator('..')
    .getByLabel('actions')
    .click();
  await page.getByRole('button', { name: entry, exact: true }).click();
}

test('filters are chosen, applied, saved and found again', () =>
  withNews({}, async (app) => {
    const { page } = app;
    const geography = page.getByTestId('filter-item-Filter-Geography');
    const tick = (name: string) =>
      page.getByRole('dialog').getByText(name, { exact: true }).last().click();
    // Clearing first makes the result independent of what was ticked before. The message confirms
    // that nothing is selected any more, so the tick that follows is the only one.
    const tickOnly = async (name: string) => {
      await shown(page, 'Clear All').click();
      await shown(page, 'At least one filter must be selected').waitFor();
      await tick(name);
    };

    const first = await reloadBy(page, () => open(page, 'Demand'));
    // Without a saved choice the period begins on 1 January of the current UTC year and has an
    // open end, sent as an empty `To`.
    const query = 'datatype: "Demand" and sector: "Crude Oil"';
    assert.deepEqual(first, {
      query,
      page: 1,
      pagesize: 1000,
      From: `${new Date().getUTCFullYear()}-01-01T00:00:00.000Z`,
      To: '',
    });

    await press(page, 'Filter-button-icon');
    // Leaving the filter by the back arrow instead of Done drops the tick, so the entry still
    // reads "All". The same choice is then made again with Done and does reach the query.
    await geography.click();
    await tickOnly('Eastern Asia');
    await page.getByRole('dialog').getByLabel('back').click();
    await page.getByRole('dialog').getByLabel('back').waitFor({ state: 'detached' });
    await geography.getByText('All', { exact: true }).waitFor();
    await editFilter(page, 'Geography', () => tickOnly('Eastern Asia'));
    assert.equal((await apply(page)).query, `${query} and geography : "Eastern Asia"`);
    // The first choice creates the saved entry, which is keyed by sector and data type, the latter
    // in lower case although the list was opened as "Demand".
    const made = await readSave(app, 1);
    assert.deepEqual(made.body.configKey, { sector: 'Crude Oil', dataType: 'demand' });

    await press(page, 'Filter-button-icon');
    await editFilter(page, 'Geography', () => tick('Brazil'));
    await apply(page);
    // The second choice updates that entry: a PATCH that carries the payload alone, without the
    // key.
    const changed = await readSave(app, 2);
    assert.deepEqual([changed.method, Object.keys(changed.body)], ['PATCH', ['payload']]);

    // The reset shows the default regions but is never applied, because the sheet is closed.
    // Brazil and Eastern Asia must therefore come back when Demand is opened again after Supply.
    await press(page, 'Filter-button-icon');
    await shown(page, 'Reset All').click();
    await geography.getByText('Eastern Asia, Southern Asia').waitFor();
    await close(page);
    await reloadBy(page, () => open(page, 'Supply'));
    assert.match(
      (await reloadBy(page, () => open(page, 'Demand'))).query,
      /geography IN \("Brazil","Eastern Asia"\)/,
    );

    await press(page, 'Add-chart-button-icon');
    await press(page, 'select-symbol-to-chart');
    await shown(page, 'At least one Symbol must be selected').waitFor();
    await page.getByRole('checkbox').nth(1).click();
    await shown(page, '2 Symbols Selected').waitFor();
    // Cancelling drops the second symbol, so the selector reopens with one.
    await press(page, 'selector-header-cancel');
    await press(page, 'Add-chart-button-icon');
    await shown(page, '1 Symbol Selected').waitFor();
    await page.getByRole('checkbox').nth(1).click();
    await press(page, 'selector-header-done');
    await shown(page, /^View$/i).click();
    await page.getByTestId('advanced-chart').waitFor();
  }));

test('a short list of values reads on by itself, stops at a failure, and is converted and exported', () =>
  withNews({}, async (app) => {
    const { page, control } = app;
    const series = {
      hashKey: 'K',
      shortKey: 'K',
      shortDescription: 'Alpha',
      uom: 'BBL',
      currency: 'USD',
      geography: ['Europe'],
      metadata: { priceName: 'Alpha' },
    };
    // Makes one page with a single month, whose value tells both the page and the conversion: 80 *
    // factor + number. Page 2 gives 82 unconverted and 162 with factor 2. A count of 2500 at 1000
    // a page makes three pages.
    const answerPage = (number: number, factor = 1) => ({
      path: DATA,
      times: 1,
      body: {
        results: [
          {
            key: 'K',
            asOfDate: '06/05/2024',
            data: [{ date: `2024-0${number}-01`, value: 80 * factor + number }],
          },
        ],
        metadata: { count: 2500, pageSize: 1000, totalPages: 3, page: number },
      },
    });
    // Order matters here: an entry with `times` is used up before the next one for the same path
    // has its turn. The data requests meet page 1, page 2, a failure, page 3, then the converted
    // page 1 twice, for the conversion and for the period filter, and last the pages for the
    // exports.
    await control('PUT', 'answers', [
      { path: '/v3/timeseries/search', body: { results: [series] } },
      { path: 'fxuominfo', times: 1, body: {} },
      {
        path: 'fxuominfo',
        body: {
          currency_code: 'USD',
          unit_id: 'BBL',
          unit_conversion_types: [{ Category: 'Mass', UOM: ['MT'] }],
        },
      },
      answerPage(1),
      answerPage(2),
      { path: DATA, times: 1, status: 500 },
      answerPage(3),
      { ...answerPage(1, 2), times: 2 },
      // The two exports read the pages that nobody has opened.
      ...[2, 3, 2, 3].map((number) => answerPage(number, 2)),
    ]);

    await open(page, 'Price Forecast');
    const details = await openDetails(page);
    // February is on page 2, so seeing it proves that the next page was fetched without a press.
    // Page 3 then fails, and reading goes on only after the reload button.
    await details.getByText('Feb-2024').waitFor();
    await details.getByLabel('reload').click();
    await shown(page, 'Data loaded successfully').waitFor();
    await details.getByText('Mar-2024').waitFor();
    // Page 3 appears twice: the failed request and its repeat. Pages 1 and 2 are not asked for
    // again.
    assert.deepEqual(
      (await app.getRequests<Sent>(/timeseries\/data/)).map(({ body }) => body.page),
      [1, 2, 3, 3],
    );
    await close(page);

    const chooseTonnes = async () => {
      for (const text of ['UOM Conversion', 'Mass', 'MT']) await shown(page, text).click();
      await page.getByTestId('UOM Conversion').getByText('MT').waitFor();
    };
    await chooseInMenu(page, 'Options');
    // The first answer about units is empty, which brings up Retry; the second one holds the
    // units.
    await shown(page, /^Retry$/i).click();
    await chooseTonnes();
    // Closing without applying must leave the list in barrels, so the choice is made a second time
    // below.
    await close(page);
    await shown(page, 'Europe, USD, BBL, 05 Jun 2024').waitFor();
    await chooseInMenu(page, 'Options');
    await chooseTonnes();
    const converted = await apply(page);
    assert.deepEqual([converted.page, converted.targetUOM], [1, 'MT']);
    await shown(page, 'Europe, USD, MT, 05 Jun 2024').waitFor();

    await press(page, 'Filter-button-icon');
    await editFilter(page, 'Period', () => shown(page, 'Reset').click());
    // Resetting the period empties `From`, while the conversion applied earlier stays in the
    // request.
    const filtered = await apply(page);
    assert.deepEqual([filtered.From, filtered.targetUOM], ['', 'MT']);

    // The list and the chart export the same rows. Page 1 is already loaded, so each export reads
    // pages 2 and 3, which is why those were queued twice. The values follow from factor 2: 80 * 2
    // + 1 = 161, then 162 and 163.
    for (const tab of ['data-button', 'chart-button']) {
      await press(page, tab);
      const download = page.waitForEvent('download');
      await chooseInMenu(page, 'Export data as CSV');
      const file = await download;
      assert.match(file.suggestedFilename(), /^analytics-price-forecast-\d+T\d{6}\.csv$/);
      assert.match(
        await readFile(await file.path(), 'utf8'),
        /"UOM","MT"\r\n"Jan-2024",161\r\n"Feb-2024",162\r\n"Mar-2024",163$/,
      );
    }

    const files: string[] = [];
    // Collects the downloads from here on. It must stay empty, as neither a stopped nor a failed
    // export may leave a file.
    page.on('download', (file) => files.push(file.suggestedFilename()));
    // The delay keeps the export running long enough for its message to be seen and its stop
    // button to be pressed.
    await control('PUT', 'answers', [{ path: DATA, delay: 2000, times: 2 }]);
    await chooseInMenu(page, 'Export data as CSV');
    await shown(page, /^Loading the data to export/).waitFor();
    await page.getByTestId('stop-export').click();
    await page.getByTestId('stop-export').waitFor({ state: 'detached' });
    await control('PUT', 'answers', [{ path: DATA, status: 500 }]);
    await chooseInMenu(page, 'Export data as CSV');
    await shown(page, 'There was an issue loading this data.').waitFor();
    await shown(page, 'OK').click();
    assert.deepEqual(files, []);

    // A conversion that has left no rows can be taken back.
    await control('PUT', 'answers', [
      { path: '/v3/timeseries/search', body: { results: [] } },
      { path: 'fxuominfo', times: 1, body: { currency_code: 'USD' } },
    ]);
    await chooseInMenu(page, 'Options');
    await shown(page, 'Currency Conversion').click();
    await shown(page, 'EUR').click();
    // Pressed directly, because `apply` would wait for a row and this conversion leaves none.
    await press(page, 'Apply-btn');
    await page.getByTestId('analytic-template-data-item').first().waitFor({ state: 'detached' });
    await chooseInMenu(page, 'Options');
    await shown(page, 'Reset All').click();
    // Apply has to be usable although the list is empty; otherwise the conversion could not be
    // undone.
    assert.equal(await page.getByTestId('Apply-btn').isEnabled(), true);
  }));

test('a chart that is open follows its list, in the unit, the currency and the series, and keeps its studies', () =>
  withNews({}, async ({ page }) => {
    const chart = page.getByTestId('advanced-chart').last().frameLocator('iframe');
    const unit = (text: string) => chart.getByText(text, { exact: true });
    await reloadBy(page, () => open(page, 'Price Forecast'));
    await press(page, 'chart-button');
    await unit('USD/BBL').waitFor();
    const study = await addAverage(page);

    await chooseInMenu(page, 'Options');
    // The group is called "Weight" here; "Mass" in the test above comes from the answer queued
    // there.
    for (const text of ['UOM Conversion', 'Weight', 'MT']) await shown(page, text).click();
    // The chosen unit must show in the options before the next entry is pressed, since both
    // choices open screens of their own.
    await page.getByTestId('UOM Conversion').getByText('MT').waitFor();
    for (const text of ['Currency Conversion', 'EUR']) await shown(page, text).click();
    await page.getByTestId('Currency Conversion').getByText('EUR').waitFor();
    await press(page, 'Apply-btn');
    await unit('EUR/MT').waitFor();

    await press(page, 'data-button');
    await press(page, 'Add-chart-button-icon');
    await page.getByRole('checkbox').nth(1).click();
    await press(page, 'selector-header-done');
    await press(page, 'chart-button');
    // A second label in the same unit shows that the added series is converted too and not only
    // the first.
    await unit('EUR/MT').nth(1).waitFor();
    // The average was added before the unit, the currency and the series changed, so finding it
    // now proves that the chart kept it.
    await study.waitFor();
  }));

test('net imports are broken down and narrowed, and the seasons are drawn after a failure', () =>
  withNews({}, async (app) => {
    const { page, control } = app;
    await reloadBy(page, () => open(page, 'Flow Volume'));
    await pickView(page, 'Net Imports');
    const details = await openDetails(page);
    await details.getByRole('tab', { name: 'Sub Total' }).click();
    await details.getByRole('button', { name: 'Net Imports' }).click();
    // Each press goes one level down, from the total to a region to its parts; back goes up a
    // single level, to the heading of the total.
    await details.getByRole('button', { name: 'Asia Pacific' }).click();
    await details.getByText('Middle East').waitFor();
    await details.getByLabel('back').click();
    await details.getByRole('heading', { name: 'Net Imports' }).waitFor();
    await close(page);

    /** The calendar opens on the first day of this year. */
    const beginOn = async (day: RegExp, ...turns: ('back' | 'next')[]) => {
      // Each turn moves the calendar by one month. From January, two turns forward reach March,
      // and one turn back reaches December of the previous year.
      await press(page, 'Filter-button-icon');
      await editFilter(page, 'Period', async () => {
        await press(page, 'period-from');
        for (const turn of turns) await page.getByLabel(`calendar ${turn}`).click();
        await page.getByLabel(day).click();
        await shown(page, /^(OK|Confirm)$/i).click();
      });
      await apply(page);
    };
    await beginOn(/March 1,/, 'next', 'next');
    assert.match(await page.getByTestId('analytics-item-title').first().innerText(), /-03-01$/);

    await reloadBy(page, () => open(page, 'doe'));
    // In the first days of a year there are only forecasts for it, of which a single one would be
    // charted.
    await beginOn(/December 1,/, 'back');
    // Going to Demand in between makes the second opening a real navigation, so the list starts
    // again with the period just saved.
    for (const name of ['Demand', 'doe']) await reloadBy(page, () => open(page, name));
    // Only one history request fails, so a single press on Retry is enough.
    await control('PUT', 'answers', [{ path: 'symbol/history', times: 1, status: 500 }]);
    await press(page, 'chart-button');
    // Of the template itself or of the seasons, whichever has asked first.
    await shown(page, /^Retry$/i).click();
    await page.getByTestId('chart-legend').getByText('5 year Min').waitFor();
    // The fallback to an empty object lets a missing request fail in the comparison below rather
    // than in the destructuring.
    const { fromDate, symbols } = (await getLast(app, /symbol\/history/))?.body ?? {};
    // The seasons reach back five full years: in 2024 the request begins on 1 January 2019.
    assert.equal(fromDate, `${new Date().getUTCFullYear() - 5}-01-01T00:00:00.000Z`);
    // The anchors allow exactly one symbol; a second one after a comma would not match.
    assert.match(String(symbols), /^EIA\w{4}$/);
  }));

test('trade flows and seasons are charted to the end of the chosen period, also after a failure', () =>
  withNews({}, async (app) => {
    const { page, control } = app;
    const chooseWholePeriod = async () => {
      await press(page, 'Filter-button-icon');
      await editFilter(page, 'Period', () => shown(page, 'Reset').click());
    };
    await reloadBy(page, () => open(page, 'Flow Volume'));
    await chooseWholePeriod();
    // The first request of the applied period passes and the second fails, so the list stops
    // partway. The chart must then offer Retry itself and read the rest.
    await control('PUT', 'answers', [
      { path: DATA, times: 1 },
      { path: DATA, times: 1, status: 500 },
    ]);
    await press(page, 'Apply-btn');
    await shown(page, /^Retry$/i).waitFor();
    await press(page, 'chart-button');
    await shown(page, /^Retry$/i).click();
    const chart = page.getByTestId('plot').last().frameLocator('iframe');
    await chart.getByText('Asia Pacific').first().waitFor();
    // Seven requests with seven different page numbers mean that each page was asked for once.
    // Sets are compared because the pages may be requested in any order. The single empty `From`
    // shows that they all cover the whole period.
    const asked = (await app.getRequests<Sent>(/timeseries\/data/)).slice(-7);
    assert.deepEqual(new Set(asked.map(({ body }) => body.page)), new Set([1, 2, 3, 4, 5, 6, 7]));
    assert.deepEqual(new Set(asked.map(({ body }) => body.From)), new Set(['']));

    await reloadBy(page, () => open(page, 'doe'));
    await chooseWholePeriod();
    await apply(page);
    await press(page, 'chart-button');
    const legend = page.getByTestId('chart-legend');
    // Last year is in the legend only if the chart goes by the chosen period and not by the
    // default one, which begins this year.
    await legend.getByText(String(new Date().getUTCFullYear() - 1)).waitFor();
  }));

test('the details of trade flows of all products and months can be closed on a small phone', () =>
  withNews({}, async ({ page }) => {
    await page.setViewportSize({ width: 360, height: 740 });
    await reloadBy(page, () => open(page, 'Flow Volume'));
    await press(page, 'Filter-button-icon');
    await editFilter(page, 'ProductName', () => shown(page, 'Select All').click());
    await editFilter(page, 'Period', () => shown(page, 'Reset').click());
    await apply(page);
    await openDetails(page);
    const header = page.getByTestId('sheet-header');
    // With all products and months the title gets long. Closing afterwards is the actual check, as
    // Playwright's click fails if the button is pushed out of reach or covered.
    await header.getByText(/Fuel Oil.*, sum \w+-\d{4}–/).waitFor();
    await close(page);
  }));

test('where labels of trade flows are left out, the first one of each flow names it', () =>
  withNews({}, async ({ page }) => {
    // A canvas does not tell what is written on it.
    await page.addInitScript(() => {
      // An init script runs in each new document, iframes included, before the page's own scripts.
      // It has to be added before the chart is opened, so that the chart already draws through the
      // replaced method.
      const { prototype } = CanvasRenderingContext2D;
      const write = prototype.fillText;
      prototype.fillText = function (text, ...place) {
        // Each document notes its own texts on its root element. The attribute starts out
        // undefined, so the notes begin with that word, which does no harm to a search for a part
        // of the text.
        document.documentElement.dataset.written += `|${text}`;
        write.call(this, text, ...place);
      };
    });
    await page.setViewportSize({ width: 280, height: 844 });
    await reloadBy(page, () => open(page, 'Flow Volume'));
    await press(page, 'chart-button');
    const chart = page.getByTestId('plot').last().frameLocator('iframe');
    await chart.locator('[data-written*="|Imports: "]').waitFor({ state: 'attached' });
  }));

test('a chart of lines that have changed behind the list has them in view', () =>
  withNews({}, async ({ page }) => {
    await reloadBy(page, () => open(page, 'Flow Volume'));
    await press(page, 'chart-button');
    await page.getByTestId('plot').waitFor();
    await press(page, 'data-button');
    await pickView(page, 'Net Imports');
    // The chart is still behind the list at this point, so its legend can be attached but not
    // visible.
    await page.getByTestId('chart-legend').waitFor({ state: 'attached' });
    await press(page, 'chart-button');
    const chart = page.getByTestId('line-chart').frameLocator('iframe').locator('table canvas');
    await eventually(async () => {
      const shares = await chart.evaluateAll((canvases: HTMLCanvasElement[]) =>
        canvases.map((canvas) => {
          const { width, height } = canvas;
          const image = canvas.getContext('2d')?.getImageData(0, 0, width, height);
          // Reads each pixel as one number. On a little-endian machine the lowest byte is red and
          // the third one blue. Greys have both nearly equal and drop out, leaving coloured lines:
          // red 200 and blue 40 differ by 160 and count, 120 and 120 do not.
          const pixels = [...new Uint32Array(image?.data.buffer ?? new ArrayBuffer(0)).entries()];
          const colored = pixels.filter(
            ([, one]) => Math.abs((one & 255) - ((one >> 16) & 255)) > 80,
          );
          // The remainder gives the column of a pixel: at a width of 300, pixel 650 lies in column
          // 50. Coloured pixels in 180 different columns make a share of 0.6. Counting columns
          // instead of pixels measures how far the lines stretch, whatever their thickness.
          return new Set(colored.map(([at]) => at % width)).size / width;
        }),
      );
      // The widest share is taken because the axes have canvases of their own. With no canvas yet
      // the maximum is -Infinity, which fails the check.
      const share = Math.max(...shares);
      assert.ok(share > 0.5, `The lines take ${share} of the width.`);
    });
  }));

test('the latest risk scores have no period, and no map in China', () =>
  withApp({}, async ({ page }) => {
    const period = page.getByTestId('filter-item-Filter-Period');
    await signIn(page, 'china@example.com');
    await page.getByTestId('news-item').first().waitFor();
    await reloadBy(page, () => open(page, 'Crude Supply Risk'));
    assert.equal(await page.getByTestId('MAP').count(), 0);

    // The view of current scores sends a status in place of a period, so both ends are empty.
    const { status, From, To } = await pickView(page, 'Current Risk Scores');
    assert.deepEqual([status, From, To], ['current', '', '']);
    await press(page, 'Filter-button-icon');
    // `count` does not wait, so a filter that is sure to come is awaited first; otherwise zero
    // could just mean that the sheet is not drawn yet.
    await page.getByTestId('filter-item-Filter-Factor').waitFor();
    assert.equal(await period.count(), 0);
    await editFilter(page, 'Time Period', () => shown(page, 'Custom').click());
    await period.waitFor();
  }));

test('an hourly series is drawn by the hour, and by the day where its list is', () =>
  withNews({}, async ({ page }) => {
    const chart = page.getByTestId('advanced-chart').last().frameLocator('iframe');
    const date = chart.locator('.legend-head small');
    await reloadBy(page, () => open(page, 'Electricity Demand', 'European Power'));
    await press(page, 'chart-button');
    await chart.getByRole('button', { name: 'Hourly', exact: true }).waitFor();
    // An hourly point shows a time such as 13:00 in the legend; after the switch to daily no colon
    // may be left.
    assert.match(await date.innerText(), /\d:00/);

    await press(page, 'data-button');
    await press(page, 'Filter-button-icon');
    await editFilter(page, 'Frequency', () => shown(page, 'Daily').click());
    await apply(page);
    await press(page, 'chart-button');
    await chart.getByRole('button', { name: 'Daily', exact: true }).waitFor();
    assert.doesNotMatch(await date.innerText(), /:/);
  }));
