/*
 * Drives the app's charts in a real browser, from a price's own chart to layouts, exports and
 * links, and checks what a user would see there. A test runs inside withNews, which hands it a
 * page and, where needed, a control with which the test changes prices, sends pushes or makes
 * answers fail. The small helpers at the top find things in the app or inside the chart's iframe,
 * and the tests are built from them. Requests are often held back and let go later, so a test can
 * act in between; the order of holding, acting and releasing is what such a test is about. Since
 * little happens at once, steps wait for a legend line, a closed sheet or a box at rest before
 * they go on.
 */
import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { after, test } from 'node:test';
import type { Page, Route } from 'playwright-core';

import { DAY, GLANCE } from '@/utils/durations';

import { type App, closeBrowser, reconnect, withNews } from './harness';
import { compareInChart, findCrudePrices, followLink, pressId } from './steps';
import { eventually, getRestingBox, readAtRest, untilHandIsFree, untilQuiet } from './waits';

// Registered outside any test, so it runs once, when all tests of the file are over, and not
// between them.
after(closeBrowser);

/**
 * Screens can lie on top of each other in the document, so of the visible matches the last is
 * taken. The locator is looked up anew at each use and may be kept before its text exists. With a
 * regular expression `exact` has no effect; such a pattern must bring its own anchors.
 */
const shown = (page: Page, words: string | RegExp) =>
  page.getByText(words, { exact: true }).filter({ visible: true }).last();
const press = (page: Page, words: string | RegExp) => shown(page, words).click();
/**
 * A price's chart and the advanced chart can be in the document together, and the last one is
 * meant. Nothing is looked up until the locator is used, so it also finds an iframe that replaced
 * an earlier one.
 */
const chartOf = (page: Page) => page.getByTestId('advanced-chart').last().frameLocator('iframe');
const pressInChart = (page: Page, name: string | RegExp) =>
  chartOf(page).getByRole('button', { name }).last().click();
/**
 * Does what pressInChart does, but leaves the mouse where it is. A click would move it over the
 * chart, and the day in the head follows the mouse.
 */
const enterInChart = (page: Page, name: string | RegExp) =>
  chartOf(page).getByRole('button', { name }).last().press('Enter');
/**
 * Only a line with a `b`, which holds its figure, counts, so waiting for a line also waits for its
 * data. The text may stand anywhere in the line and in any case: 'MACD' finds 'MACD (12 26 9)',
 * and a value such as '84.5' or a unit finds its line too.
 */
const legendLine = (page: Page, name: string) =>
  chartOf(page)
    .locator('.legend-rows button', { hasText: name })
    .filter({ has: chartOf(page).locator('b') });
/**
 * Reads the names from top to bottom as they are now, without waiting. Wait for a line first, or
 * call it within eventually.
 */
const getLegend = (page: Page) => chartOf(page).locator('.legend-rows .name').allInnerTexts();

const goBack = (page: Page) => pressId('back-button-icon')(page, '');

async function openChart(page: Page) {
  // The time makes each address a new one. Setting the hash that is already there would raise no
  // event, and a chart opened for the second time in a test would not be asked for.
  await page.evaluate(`location.hash = "#tavrin/advancedcharting?at=${Date.now()}"`);
  // The first figure in the legend is the sign that the chart has its data, and not only its
  // frame.
  await chartOf(page).locator('.legend b').first().waitFor();
}

async function choose(page: Page, row: string) {
  // Tests call this twice in a row or right after a sheet. A sheet that is still closing would lie
  // over the menu button.
  await page.getByTestId('sheet-panel').waitFor({ state: 'hidden' });
  await page.getByTestId('ac-context-menu-button-icon').last().click();
  await press(page, row);
}

async function addStudy(page: Page, name: string) {
  await pressInChart(page, 'Studies');
  // The anchors keep a study from being mistaken for one whose name contains it. The name goes
  // into the pattern as it is, so brackets or dots in it would be read as part of the pattern.
  await pressInChart(page, new RegExp(`^${name}$`));
  await legendLine(page, name).waitFor();
}

/** The colours of the chart's first lines, as pixels. A later one covers those before it. */
const lineColors = [0xff896d00, 0xff3900aa] as const;

/**
 * Between which heights a line of the chart ends, and its label on the axis; or those at which they
 * begin. Several days may share the last pixel of a line, whose colour is softer then.
 */
const getEnds = (page: Page, side: 'max' | 'min' = 'max', color: number = lineColors[0]) =>
  chartOf(page)
    .locator('table tr:first-child canvas:first-of-type')
    .evaluateAll(
      (canvases: HTMLCanvasElement[], [choose, wanted]) =>
        canvases.map((canvas) => {
          // Runs in the page, once per canvas in the first row of the chart's table. The callers
          // take the first result for the line and the second for the price axis with its label.
          const { width, height } = canvas;
          const image = canvas.getContext('2d')?.getImageData(0, 0, width, height);
          // Four bytes, red, green, blue and alpha, are read as one number with red lowest, as on
          // little-endian machines. So 0xff896d00 is red 0x00, green 0x6d and blue 0x89, which is
          // why the colours above look reversed.
          const pixels = new Uint32Array(image?.data.buffer ?? new ArrayBuffer(0));
          // A pixel counts if red, green and blue each differ by less than 24 from the wanted
          // colour, which takes in softened edges. Alpha, the top eight bits, is not compared.
          const inked = [...pixels.keys()].filter((at) =>
            [0, 8, 16].every(
              (bits) => Math.abs(((pixels[at] >> bits) & 0xff) - ((wanted >> bits) & 0xff)) < 24,
            ),
          );
          // An index gives its column by the remainder and its row by the quotient: at width 400,
          // pixel 1210 is column 10 of row 3. With 'max' this is the rightmost column with the
          // colour, with 'min' the leftmost.
          const end = Math[choose](...inked.map((at) => at % width));
          const rows = inked.filter((at) => at % width === end).map((at) => Math.floor(at / width));
          // Without a pixel of the colour, top is Infinity and bottom -Infinity. Their mean is
          // NaN, so a check against it fails and does not pass by accident.
          return { top: Math.min(...rows), bottom: Math.max(...rows) };
        }),
      [side, color] as const,
    );

const untilLineEndsAtLabel = (page: Page, color?: number) =>
  eventually(async () => {
    // An undefined colour falls back to that of the first line. Everything is read again at each
    // attempt, as the line and its label may still be moving.
    const [line, label] = await getEnds(page, 'max', color);
    const price = (label.top + label.bottom) / 2;
    // Three pixels are allowed on either side. A label from 100 to 120 has its middle at 110,
    // which fits a line that ends from 108 to 109, since 110 lies between 105 and 112.
    const isAtLabel = price > line.top - 3 && price < line.bottom + 3;
    assert.ok(
      isAtLabel,
      `The line ends from ${line.top} to ${line.bottom}, its label is at ${price}`,
    );
  });

/** A price changes, and the chart reads it. */
async function changePrice(
  { page, control }: Pick<App, 'page' | 'control'>,
  symbol: string,
  value: string,
) {
  // The time of sending makes this a price of today.
  const message = { symbol, value, dateTime: new Date().toISOString() };
  await control('POST', 'realtime', { dataType: 'pricing', message });
  await reconnect(page);
  // Returns only when the value stands in the legend, so what a test measures next is the chart
  // with the new price. Give a value that the legend does not show yet, or the wait ends at once.
  await legendLine(page, value).waitFor();
}

/** Keeps the answers to a request back. The result lets them go. */
async function holdBack(page: Page, url: RegExp) {
  // A promise runs its function at once, so release is the real one before the route is set. The
  // empty function only gives the variable a value until then.
  let release = () => {};
  const isReleased = new Promise<void>((resolve) => (release = resolve));
  // The route has to stand before the step that sends the request, so await holdBack first and act
  // afterwards.
  await page.route(url, async (route) => {
    // All matching requests wait for the same promise. Once it is resolved it stays so, and later
    // requests pass without delay.
    await isReleased;
    await route.continue();
  });
  return () => release();
}

/** Compares the chart with a price whose history comes when the result is called. */
async function compareLate(page: Page) {
  // Held before the search is opened, so that the history cannot slip through. The dot in the
  // pattern takes the question mark of the address.
  const release = await holdBack(page, /history.symbol=PCX001/);
  await pressInChart(page, 'Compare');
  await chartOf(page).getByRole('searchbox').fill('PCX001');
  await enterInChart(page, /^Dubai/);
  await page.getByTestId('sheet-bottom-button').press('Enter');
  // The sheet closes although the history is still on its way. From here the test can use the
  // chart while the comparison is pending.
  await page.getByTestId('sheet-panel').waitFor({ state: 'hidden' });
  // The caller has to call this, or the compared price never comes.
  return release;
}

// Registers one test for each size, with the size in its title.
for (const size of ['phone', 'tablet'] as const)
  test(`the chart of a price that was searched for reaches from its tabs to the bottom bar of a ${size}`, () =>
    withNews({ size }, async ({ page }) => {
      await page.getByTestId('tab-button-search').click();
      await page.getByTestId('search-input').fill('PCX001');
      await page.getByTestId('search-input').press('Enter');
      await page.getByTestId('touchable-item').filter({ hasText: 'Dubai' }).last().click();
      await page.getByTestId('priceProfile/chart').click();
      await legendLine(page, 'Dubai').waitFor();
      const tab = await getRestingBox(page.getByTestId('priceProfile/chart'));
      const chart = await getRestingBox(page.getByTestId('advanced-chart').last());
      const bar = await getRestingBox(page.getByTestId('tab-button-search'));
      // The space between the lower edge of the tab and the upper edge of the chart. A tab at 100
      // that is 40 high and a chart at 142 leave 2, which passes; a chart at 145 leaves 5, which
      // does not. A negative gap would mean that they overlap.
      const gap = chart.y - tab.y - tab.height;
      assert.ok(gap >= 0 && gap < 5, `The chart begins ${gap} below its tab`);
      // The lower edge has no tolerance: the chart has to end exactly where the button of the bar
      // begins.
      assert.equal(chart.y + chart.height, bar.y);
    }));

test('over its whole period, the line of a price ends at the price that the axis marks', () =>
  withNews({}, async ({ page }) => {
    await openChart(page);
    await pressInChart(page, 'All');
    await untilLineEndsAtLabel(page);
  }));

test('over all its years, a price has each of its peaks', () =>
  withNews({}, async ({ page }) => {
    // Days, counted from the first bar, on which the price stands at 190 and not at 70. Each peak
    // lasts one day. With 3600 days across the canvas, several can share a pixel column, and a
    // chart that drew only one of them could lose a peak.
    const peaks = [500, 1001, 1502, 2003, 2504, 3005, 3256, 3407];
    // Bars carry whole days since 1970. Starting 3600 days ago, the last bar, number 3599, is that
    // of yesterday.
    const first = Math.floor(Date.now() / DAY) - 3600;
    // Set before the chart is opened, as the chart reads its history then. The real answer is
    // fetched for its symbol, and only the bars are replaced.
    await page.route(/history.symbol=PCA123/, async (route) => {
      const { symbol } = await (await route.fetch()).json();
      const bars = Array.from({ length: 3600 }, (_, day) => [
        first + day,
        peaks.includes(day) ? 190 : 70,
      ]);
      await route.fulfill({ json: { symbol, bars } });
    });
    await openChart(page);
    await pressInChart(page, 'All');
    /** How many times the line is met halfway between its usual height and that of the peaks. */
    async function countPeaks() {
      const inked = await chartOf(page)
        .locator('table tr:first-child canvas:first-of-type')
        .first()
        .evaluate((canvas: HTMLCanvasElement) => {
          const { width, height } = canvas;
          // One row of pixels at half the height, four bytes each: byte 4 * at is red and the next
          // one green. Without a context the list is empty, no pixel counts, and the number of
          // peaks is 0.
          const row = canvas.getContext('2d')?.getImageData(0, height / 2, width, 1).data ?? [];
          // The line is green, and all else is grey.
          return [...Array(width).keys()].filter((at) => row[4 * at + 1] - row[4 * at] > 20);
        });
      // Counts the runs of neighbouring pixels by their first one: 10, 11, 12, 40 and 41 make two.
      // A peak counts once because its way up and its way down are so close that they touch at
      // this height.
      return inked.filter((at) => !inked.includes(at - 1)).length;
    }
    await eventually(async () => assert.equal(await countPeaks(), peaks.length));
  }));

test('the days in view stay while the only price is hidden', () =>
  withNews({}, async ({ page }) => {
    await openChart(page);
    const day = chartOf(page).locator('.legend-head small');
    const today = await day.innerText();
    // The legend line stays while its price is hidden, so the same line opens the menu for both
    // rows. The steps go by keyboard, which keeps the mouse from choosing a day.
    for (const row of ['Hide', 'Show']) {
      await enterInChart(page, /^Dated Brent/);
      await enterInChart(page, row);
      // The day is read after the menu has closed, and at rest, so that a late jump of the view is
      // noticed too.
      await chartOf(page).getByRole('dialog').waitFor({ state: 'detached' });
      assert.equal(await readAtRest(page, () => day.innerText()), today);
    }
  }));

test('a period that is pressed on a previewed price stays when the rest of its years comes', () =>
  withNews({}, async ({ page }) => {
    await followLink(page, 'alertfeed');
    await page.getByTestId('alertFeed/prices').click();
    // A row further down would move on while it is scrolled to, as new ones are drawn below.
    const row = page.getByText('Rebar FOB Turkey').and(page.locator(':not([inert] *)'));
    await row.filter({ visible: true }).first().hover();
    // The button stays down until the preview has drawn its chart, since the preview comes up on a
    // long press and not on a click.
    await page.mouse.down();
    const preview = page.getByTestId('preview-card');
    await preview.frameLocator('iframe').locator('canvas').first().waitFor();
    await page.mouse.up();
    // From here the full history is held back, so the profile opens with what the preview already
    // had.
    const release = await holdBack(page, /highcharts/);
    await preview.getByText('View Price Profile').click();

    const chart = page.getByTestId('price-profile-chart-summary').frameLocator('iframe');
    // 6M is pressed already. Clicking it turns the period from a default into a choice, which has
    // to outlast the arrival of the other years.
    await chart.getByRole('button', { name: '6M', pressed: true }).click();
    const plot = chart.getByRole('application');
    // Steps the crosshair one day to the left and gives the day that the readout then shows, in
    // milliseconds.
    const goBackADay = async () => {
      await plot.press('ArrowLeft');
      return Date.parse(await chart.locator('.readout span').innerText());
    };
    await goBackADay();
    const day = await goBackADay();
    release();
    // 5Y is offered only when the longer history is there, so its appearance shows that the held
    // answer has been taken in.
    await chart.getByRole('button', { name: '5Y' }).waitFor();
    await chart.getByRole('button', { name: '6M', pressed: true }).waitFor();
    // The next step has to go on from the day reached before the answer came. Less than seven days
    // leaves room for days without a price: from a Monday to the Friday before it are three.
    assert.ok(day - (await goBackADay()) < 7 * DAY, 'The arrow keys went on from another day');
  }));

test('period, scale and a press outlast new prices, and a compared price that comes late', () =>
  withNews({}, async (app) => {
    const { page } = app;
    await openChart(page);
    // The first price of a day moves the chart on by that day.
    await changePrice(app, 'PCA123', '84.5');
    const release = await compareLate(page);

    await pressInChart(page, '1M');
    // The last cell of the first row is the price axis. Dragging on it changes the scale, while
    // dragging on the plot would not.
    const axis = await getRestingBox(
      chartOf(page).locator('tr:first-child td:last-child canvas').last(),
    );
    const [x, y] = [axis.x + axis.width / 2, axis.y + axis.height / 2];
    await page.mouse.move(x, y);
    await page.mouse.down();
    // The five steps send moves in between, as a hand does, so that it is taken for a drag.
    await page.mouse.move(x, y + 100, { steps: 5 });
    await page.mouse.up();
    // Takes the mouse off the chart, so that no crosshair is mixed into the pixels read next.
    await page.mouse.move(0, 0);
    // The height at which the line begins stands for both period and scale: a change of either
    // would move it.
    const [chosen] = await readAtRest(page, () => getEnds(page, 'min'));
    // Shows that the compared price was still pending when the period and the scale were set.
    // Otherwise the rest of the test would prove nothing.
    assert.equal(await legendLine(page, 'Dubai').count(), 0);

    release();
    const brent = legendLine(page, 'Dated Brent');
    await legendLine(page, 'Dubai').waitFor();
    await brent.focus();
    // The mouse goes down on the very figure that the new price replaces before it comes up again.
    // The press still has to count and open the menu.
    await brent.locator('b').hover();
    await page.mouse.down();
    await changePrice(app, 'PCA123', '84.75');
    await page.mouse.up();
    await chartOf(page).getByRole('dialog', { name: 'Dated Brent' }).waitFor();
    await page.keyboard.press('Escape');
    // After Escape the focus is back on the line that had it before, although its contents have
    // changed meanwhile.
    await brent.and(chartOf(page).locator(':focus')).waitFor();
    assert.deepEqual((await readAtRest(page, () => getEnds(page, 'min')))[0], chosen);

    // A period shows its lines as a whole.
    await pressInChart(page, 'All');
    // The second colour is that of the compared price. It is drawn later and so is not covered by
    // the first line.
    await untilLineEndsAtLabel(page, lineColors[1]);
  }));

test('the terms of a compared price that come late are offered to who has gone on', () =>
  withNews({}, async ({ page }) => {
    await openChart(page);
    // A chart with unsaved work stays below what a link opens.
    await addStudy(page, 'Moving Average');
    // Holds the terms of the price, its currencies and units, and not its history as elsewhere.
    // Without them the sheet cannot be shown.
    const release = await holdBack(page, /fxuominfo$/);
    await pressInChart(page, 'Compare');
    await chartOf(page).getByRole('searchbox').fill('PCX001');
    await enterInChart(page, /^Dubai/);
    await chartOf(page).getByRole('dialog').waitFor({ state: 'detached' });
    await chartOf(page).locator('.busy').filter({ visible: true }).waitFor();

    await untilHandIsFree(page);
    await followLink(page, 'priceprofile?symbol=GEG248');
    // The profile has to be in front and at rest before the answer is let go, or the sheet would
    // open as if the user were still at the chart.
    await getRestingBox(page.getByTestId('price-profile-summary').getByText('Henry Hub').first());
    release();
    await shown(page, 'Dubai is ready').waitFor();
    // The sheet does not open by itself over another screen. It is only offered by the message.
    assert.equal(await page.getByTestId('sheet-panel').count(), 0);
    await press(page, 'Open');
    await page.getByTestId('sheet-bottom-button').press('Enter');
    await page.getByTestId('sheet-panel').waitFor({ state: 'hidden' });
    await goBack(page);
    await legendLine(page, 'Dubai').waitFor();
  }));

/**
 * Both kinds of chart go through the same test. They differ in the link that opens them, the test
 * id of their frame and the request that brings the terms of a compared line.
 */
const compared = {
  prices: { link: 'advancedcharting', id: 'advanced-chart', terms: /fxuominfo$/ },
  curves: { link: 'forwardCurvesCharting', id: 'forward-curve-chart', terms: /assessdate/ },
};

for (const [kind, { link, id, terms }] of Object.entries(compared))
  test(`${kind} that are compared quickly are asked about in turn, and not over a search`, () =>
    withNews({}, async (app) => {
      const { page } = app;
      const chart = page.getByTestId(id).frameLocator('iframe');
      const lines = chart.locator('.legend-rows button', { has: chart.locator('b') });
      const sheet = page.getByTestId('sheet-panel');
      const openSearch = () => chart.getByRole('button', { name: 'Compare' }).click();
      await followLink(page, link);
      await lines.first().waitFor();
      const release = await holdBack(page, terms);
      // Neither answer can come yet, so both choices are pending when the loop ends.
      for (const name of ['Dubai', 'Henry Hub']) {
        await openSearch();
        await chart.getByRole('searchbox').fill(name);
        await chart.getByRole('dialog').getByRole('button', { name }).first().click();
      }
      // A third search is open when the answers arrive. No sheet may come up over it, which is
      // checked once all is quiet.
      await openSearch();
      await untilHandIsFree(page);
      release();
      await untilQuiet(app);
      assert.equal(await sheet.count(), 0);

      await page.keyboard.press('Escape');
      const titles: string[] = [];
      for (const count of [1, 2]) {
        titles.push((await sheet.getByTestId('sheet-header').textContent()) ?? '');
        await page.getByTestId('sheet-bottom-button').press('Enter');
        await lines.nth(count).waitFor();
      }
      // Sorted, since the order in which the two are asked about does not matter, only that each
      // has its turn. The s flag lets the dot cross line breaks in a title.
      assert.match(titles.sort().join(), /Dubai.*Henry Hub/s);
    }));

test('on a phone, upright and on its side, a workspace names four compared prices in full, with days and units', () =>
  withNews({}, async ({ page }) => {
    await followLink(page, 'workspace');
    await page.getByTestId('expand-Dated Brent').press('Enter');
    const names = chartOf(page).locator('.legend-rows .name');
    await names.first().waitFor();
    for (const name of ['Copper', 'Aluminum']) await compareInChart(name)(page, '');

    /** The names with their notes, if whatever is said of a price can be seen whole. */
    const read = () =>
      names.evaluateAll((all) =>
        all.map((name) => {
          const line = name.closest('button');
          const room = line?.getBoundingClientRect();
          const rows = name.closest('.legend-rows')?.getBoundingClientRect();
          // The figure, and the day where one is shown. A hidden day takes no room and is not
          // asked for.
          const parts = line?.querySelectorAll('b, .day:not([hidden])') ?? [];
          const note = line?.querySelector('.noted small');
          // Each part has to end within its line and above the lower edge of the list. If the line
          // or the list is missing, the part does not count as seen.
          const isSeen = [...parts, ...(note ? [note] : [])].every((part) => {
            const { right, bottom } = part.getBoundingClientRect();
            return (
              room && rows && right <= room.right && bottom <= Math.min(room.bottom, rows.bottom)
            );
          });
          // `every` is true for an empty list, so a line without a figure is ruled out first. A
          // name that is cut off has a scrollWidth greater than its clientWidth.
          const isWhole = parts.length > 0 && isSeen && name.scrollWidth <= name.clientWidth;
          // A missing note joins as nothing, and trim takes the space away. What is not whole
          // gives an empty string, so a failure shows which of the four it is.
          return isWhole ? [name.textContent, note?.textContent].join(' ').trim() : '';
        }),
      );
    const all = ['Dated Brent', 'Dubai', 'Copper cash USD/MT', 'Aluminum cash USD/MT'];
    await eventually(async () => assert.deepEqual(await read(), all));
    // The same phone on its side. The legend has to find room for the same four names in far less
    // height.
    await page.setViewportSize({ width: 844, height: 390 });
    await eventually(async () => assert.deepEqual(await read(), all));

    const { x, y, width, height } = await getRestingBox(chartOf(page).locator('.canvas'));
    // Collects the left edge of the first name while the mouse goes over six places. A set keeps
    // equal numbers once, so one entry means that the name never moved.
    const places = new Set<number>();
    for (const part of [0.15, 0.3, 0.45, 0.6, 0.75, 0.9]) {
      await page.mouse.move(x + part * width, y + 0.7 * height);
      places.add((await getRestingBox(names.first())).x);
    }
    assert.equal(places.size, 1, 'The names move with the date under the hand');
  }));

test('on a slow line, a loader stands where a chart will be', () =>
  withNews({}, async ({ page }) => {
    let release = () => {};
    const isReleased = new Promise<void>((resolve) => (release = resolve));
    await page.route(/advanced-charting.*html/, async (route) => {
      await isReleased;
      await route.continue();
    });
    // The wait begins before the chart is asked for, or the request might be gone by the time one
    // listens for it.
    const isAsked = page.waitForRequest(/advanced-charting.*html/);
    await page.evaluate('location.hash = "#tavrin/advancedcharting"');
    await isAsked;
    const loader = page.getByRole('progressbar').filter({ visible: true });
    await loader.waitFor();
    release();
    await chartOf(page).locator('.legend b').first().waitFor();
    // Checked without waiting: once the legend has its figures, the loader must be gone already.
    assert.equal(await loader.count(), 0);
  }));

test('a chart and a compared price that could not be loaded come with the network', () =>
  withNews({}, async (app) => {
    const { page, control } = app;
    const failure = chartOf(page).getByText('There was an issue loading this data');
    // Any other request that fails would open the dialog anew.
    await untilQuiet(app);
    await page.context().setOffline(true);
    // A new hash loads nothing by itself, so the app can still go to the chart while it is
    // offline.
    await page.evaluate('location.hash = "#tavrin/advancedcharting"');
    const dialog = page.getByTestId('offline-dialog-refresh');
    await dialog.waitFor();
    await shown(page, 'Content not available').waitFor();
    await page.context().setOffline(false);
    // Nobody presses the button. The dialog has to go, and the chart to load, because the network
    // is back.
    await dialog.waitFor({ state: 'detached' });
    await legendLine(page, 'Dated Brent').waitFor();

    // Now only the history of one price is dropped while everything else is answered, so the chart
    // itself stays and tells of the failure.
    await control('PUT', 'answers', [{ path: 'history.symbol=PCX001', drop: true }]);
    await pressInChart(page, 'Compare');
    await chartOf(page).getByRole('searchbox').fill('PCX001');
    await enterInChart(page, /^Dubai/);
    await page.getByTestId('sheet-bottom-button').press('Enter');
    await failure.waitFor();
    // Lifted before reconnecting, since the new attempt that the reconnection sets off has to
    // succeed.
    await control('DELETE', 'answers');
    await reconnect(page);
    // Sooner than the chart would read again by itself.
    await legendLine(page, 'Dubai').waitFor({ timeout: 20_000 });
  }));

test('the chart in front, and no other, exports its figures as a file and as a grid', () =>
  withNews({}, async ({ page }) => {
    // Puts the chart of another price below the advanced one. Both are in the document from here
    // on, and only the upper one may answer the menu.
    await page.evaluate('location.hash = "#tavrin/priceprofile?symbol=PCX001"');
    await page.getByTestId('priceProfile/chart').click();
    await legendLine(page, 'Dubai').waitFor();
    await page.evaluate('location.hash = "#tavrin/advancedcharting"');
    await legendLine(page, 'Dated Brent').waitFor();
    await addStudy(page, 'Moving Average');

    const files: string[] = [];
    // Listens until the names are checked further down, so a second file from the lower chart, or
    // from the grid, would be noticed.
    page.on('download', (file) => files.push(file.suggestedFilename()));
    // The waits are set up before the row is pressed, so neither a quick download nor a short
    // message is missed.
    const [download] = await Promise.all([
      page.waitForEvent('download'),
      shown(page, 'The chart has been exported').waitFor(),
      choose(page, 'Export Data'),
    ]);
    const [header, newest = '', older = ''] = readFileSync(await download.path(), 'utf8').split(
      '\r\n',
    );
    assert.equal(
      header,
      'Timestamp,PCA123|Dated Brent USD/BBL : close,PCA123|Dated Brent USD/BBL : high,PCA123|Dated Brent USD/BBL : low,PCA123|Moving Average (9) : value',
    );
    // Rows begin with their time, so comparing them as text shows that the newest comes first. The
    // empty defaults make the check fail when the file has no rows.
    assert.ok(newest > older);

    await choose(page, 'Show Historical Data');
    await page
      .getByTestId('historical-data-grid')
      .frameLocator('iframe')
      .getByText('PCA123- Dated Brent USD/BBL')
      .first()
      .waitFor();
    // The anchors let exactly one name pass. Two files would be joined by a comma and would not
    // match.
    assert.match(files.join(), /^chart-data-\d+T\d{6}\.csv$/);
    await goBack(page);
    await page.getByTestId('historical-data-grid').waitFor({ state: 'detached' });
    await legendLine(page, 'Moving Average').waitFor();

    // Escape and the way back of the browser close just the chart's own dialog. The chart and its
    // study stay.
    for (const close of [() => page.keyboard.press('Escape'), () => page.goBack()]) {
      // The second half of a double press closes nothing.
      await chartOf(page).getByRole('button', { name: 'Studies' }).last().dblclick();
      await chartOf(page).getByRole('dialog').waitFor();
      await close();
      await chartOf(page).getByRole('dialog').waitFor({ state: 'detached' });
      await legendLine(page, 'Moving Average').waitFor();
    }

    // The study is in no layout, so leaving by mistake does not lose it.
    for (const leave of [() => page.keyboard.press('Escape'), () => page.goBack()]) {
      await leave();
      await shown(page, 'Leave Without Saving?').waitFor();
      // Cancelling leaves the study in place, and the next way of leaving has to ask again.
      await page.getByTestId('btn-cancel-exit-app').click();
      await page.getByTestId('btn-cancel-exit-app').waitFor({ state: 'detached' });
      await legendLine(page, 'Moving Average').waitFor();
    }
    await goBack(page);
    await page.getByTestId('btn-exit-app').click();
    await page.getByTestId('ac-context-menu-button-icon').first().waitFor({ state: 'detached' });
  }));

test('links and tapped pushes open over unsaved studies, or ask before the studies go', () =>
  withNews({}, async ({ page, control }) => {
    const study = legendLine(page, 'Moving Average');
    const profile = page.getByTestId('price-profile-summary');
    const ask = shown(page, 'Leave Without Saving?');
    await openChart(page);
    await addStudy(page, 'Moving Average');

    const article = { Id: 'A1', Headline: 'Brent rises' };
    await page.route('**/article/A1*', (route) => route.fulfill({ json: article }));
    const extras = { dataType: 'Articles', reportId: article.Id };
    // A push of type 'response' is one that was tapped, so its article opens at once. One that is
    // 'received', as further down, first shows a banner.
    await control('POST', 'push', { type: 'response', extras });
    await shown(page, article.Headline).waitFor();
    await page.keyboard.press('Escape');
    await page.getByRole('dialog').waitFor({ state: 'detached' });
    await study.waitFor();

    // A price lies above the chart, and the next price takes its place.
    for (const [symbol, name] of Object.entries({ PCX001: 'Dubai', GEG248: 'Henry Hub' })) {
      await followLink(page, `priceprofile?symbol=${symbol}`);
      await profile.getByText(name).first().waitFor();
    }
    // Nor does it take the place of a price with a study of its own.
    await page.getByTestId('priceProfile/chart').click();
    await legendLine(page, 'Henry Hub').waitFor();
    await addStudy(page, 'MACD');
    const dubai = { dataType: 'Pricing', symbol: 'PCX001' };
    // The same price comes by a link and by a tapped banner. Both have to open it above the chart
    // with MACD, so that going back leads to that chart.
    const openDubai = [
      () => followLink(page, 'priceprofile?symbol=PCX001'),
      async () => {
        await control('POST', 'push', { type: 'received', extras: dubai });
        await page.getByTestId('push-banner').getByText('Dubai').click();
      },
    ];
    for (const open of openDubai) {
      await open();
      await profile.getByText('Dubai').first().waitFor();
      await goBack(page);
      await legendLine(page, 'MACD').waitFor();
    }
    // Leaves the price with MACD, which asks because of that study. The first chart below it still
    // has its own.
    await goBack(page);
    await page.getByTestId('btn-exit-app').click();
    await study.waitFor();

    // Where the chart has to go, the user decides; a newer link asks for itself.
    for (const link of ['landingpage?path=heards', 'open/watchlist']) {
      await followLink(page, link);
      await ask.waitFor();
    }
    // Two links have asked by now, but one press ends the asking: no second question may be left
    // behind.
    await page.getByTestId('btn-cancel-exit-app').click();
    await ask.waitFor({ state: 'detached' });
    // A link to the chart that is already open leaves its study alone and asks nothing.
    await followLink(page, 'advancedcharting');
    await study.waitFor();
    await followLink(page, 'landingpage?path=heards');
    await page.getByTestId('btn-exit-app').click();
    await page.getByTestId('advanced-chart').waitFor({ state: 'detached' });
    await shown(page, 'Heards').waitFor();
  }));

test('a chart on the bar reads its prices again at each return, and keeps what it shows', () =>
  withNews({}, async ({ page }) => {
    await page.getByTestId('tab-button-menu').click();
    await page.getByTestId('customize').click();
    await page.getByTestId('News').click();
    await page.getByTestId('Advanced Charting').click();
    await page.getByTestId('done').click();
    await page.getByTestId('tab-button-advancedCharting').click();
    await legendLine(page, 'Dated Brent').waitFor();
    await addStudy(page, 'Moving Average');

    await page.getByTestId('tab-button-search').click();
    const history = '**/advancedcharting/history?*';
    // The page's token has expired meanwhile.
    await page.route(history, (route) => route.fulfill({ status: 401 }), { times: 1 });
    // Sets the page's clock ahead without running its timers, so the return to the tab comes after
    // an absence of that length.
    await page.clock.setSystemTime(Date.now() + GLANCE);
    await Promise.all([
      page.waitForResponse((answer) => answer.ok() && /history.*from=\d/.test(answer.url())),
      page.getByTestId('tab-button-advancedCharting').click(),
    ]);
    await legendLine(page, 'Moving Average').waitFor();

    // Another series takes the place of what nothing has saved only if the user agrees.
    await page.getByTestId('tab-button-search').click();
    await page.getByTestId('search/calculatedCurves').click();
    await page.getByTestId('search-input').fill('a');
    await page.getByTestId('search-input').press('Enter');
    // First the user declines, then agrees. In both rounds the study still has to stand while the
    // question is open, and only agreeing takes it away.
    for (const answer of ['btn-cancel-exit-app', 'btn-exit-app']) {
      await page.getByTestId('tab-button-search').click();
      await page.getByTestId('curve-item').first().click();
      await legendLine(page, 'Moving Average').waitFor();
      await page.getByTestId(answer).click();
      await page.getByTestId(answer).waitFor({ state: 'detached' });
    }
    await legendLine(page, 'Moving Average').waitFor({ state: 'detached' });

    // The same row leaves alone what stands beside its series.
    const first = await getLegend(page);
    await addStudy(page, 'Moving Average');
    await page.getByTestId('tab-button-search').click();
    await page.getByTestId('curve-item').first().click();
    // The click also proves that the study outlasted the second press of the row. Removing it
    // leaves nothing unsaved, so the steps below are not stopped by a question.
    await legendLine(page, 'Moving Average').click();
    await pressInChart(page, 'Remove');
    await legendLine(page, 'Moving Average').waitFor({ state: 'detached' });

    // Once the chart shows something else, it opens its own series again.
    await pressInChart(page, /^Change symbol/);
    await chartOf(page).getByRole('searchbox').fill('PCX001');
    await pressInChart(page, /^Dubai/);
    await page.getByTestId('sheet-bottom-button').click();
    await legendLine(page, 'Dubai').waitFor();
    // Inside this loop `shown` is the legend to expect and hides the helper of the same name. The
    // tab comes first, as it has to keep Dubai; the row then brings back its own series.
    for (const [button, shown] of [
      ['tab-button-advancedCharting', ['Dubai']],
      ['curve-item', first],
    ] as const) {
      await page.getByTestId('tab-button-search').click();
      await page.getByTestId(button).first().click();
      await chartOf(page).locator('.legend b').first().waitFor();
      await eventually(async () => assert.deepEqual(await getLegend(page), shown));
    }
  }));

test('the arrow keys go from day to day, also to those out of view', () =>
  withNews({}, async ({ page }) => {
    await openChart(page);
    const head = chartOf(page).locator('.legend-head small');
    const plot = chartOf(page).getByRole('application');
    const today = await head.innerText();
    await chartOf(page).getByRole('button', { name: 'More' }).focus();
    await page.keyboard.press('Tab');
    // The plot is reached by Tab, as a keyboard user would. Having the focus must not yet choose
    // another day.
    await plot.and(chartOf(page).locator(':focus')).waitFor();
    assert.equal(await head.innerText(), today);
    const seen = new Set<string>();
    for (let day = 0; day < 300; day++) {
      await page.keyboard.press('ArrowLeft');
      seen.add(await head.innerText());
    }
    // A set keeps equal days once, so 300 entries mean that each press reached a day not seen
    // before, with no stop at the edge of the view.
    assert.equal(seen.size, 300);
    await page.keyboard.press('ArrowRight');
    // A set keeps the order in which it was filled. One step to the right therefore leads to the
    // last entry but one.
    assert.equal(await head.innerText(), [...seen].at(-2));
    await page.keyboard.press('Tab');
    await head.getByText(today).waitFor({ state: 'hidden' });
  }));

test('a forecast beside a price leaves today in view, and each study has its own pane', () =>
  withNews({}, async ({ page }) => {
    await openChart(page);
    const head = chartOf(page).locator('.legend-head small');
    const today = await head.innerText();
    await pressInChart(page, 'Compare');
    await chartOf(page).getByRole('searchbox').fill('Saudi Arabia Arab Light production, yearly');
    // By keyboard, since a mouse above the chart would choose another day.
    await enterInChart(page, /^Saudi Arabia Arab Light production, yearly/);
    // The observer notes each text that the head takes from now on, also one that stands there for
    // just a moment. The handle keeps the set in the page until it is read.
    const days = await head.evaluateHandle((element) => {
      const seen = new Set<string | null>();
      new MutationObserver(() => seen.add(element.textContent)).observe(element, {
        childList: true,
      });
      return seen;
    });
    await page.getByTestId('sheet-bottom-button').press('Enter');
    await legendLine(page, 'Saudi Arabia Arab Light production, yearly').waitFor();
    // Exactly one text means that the head was written again and only ever with today. A forecast
    // that moved the view to its own end would add another day, and an empty set would fail as
    // well.
    assert.deepEqual(await days.evaluate((seen) => [...seen]), [today]);
    await addStudy(page, 'MACD');
    await addStudy(page, 'Volume');

    for (const span of ['1M', 'All', '6M']) {
      await pressInChart(page, span);
      await page.mouse.move(0, 0);
      assert.equal(await head.innerText(), today);
      assert.match(await legendLine(page, 'Dated Brent').first().innerText(), /\d\d\.\d\d/);
    }
    const tops = await Promise.all(
      ['Dated Brent', 'MACD', 'Volume'].map(
        async (name) => (await getRestingBox(legendLine(page, name).first())).y,
      ),
    );
    const [price = 0, macd = 0, volume = 0] = tops;
    // Measures order and distance together: legends at 100, 260 and 320 are 160 and 60 apart,
    // which passes. Two studies in one pane would stand too close.
    assert.ok(macd - price > 100 && volume - macd > 50, `The legends stand at ${tops.join(', ')}`);

    const errors: Error[] = [];
    page.on('pageerror', (error) => errors.push(error));
    await pressInChart(page, '5Y');
    // The crosshair stands on a day that the chart of months does not have.
    await chartOf(page).locator('.canvas').hover();
    // By keyboard, so that the mouse stays over the plot and the crosshair is there while the
    // steps of the chart change.
    await enterInChart(page, 'Daily');
    await enterInChart(page, 'Monthly');
    await chartOf(page).getByRole('button', { name: 'Monthly', exact: true }).waitFor();
    await page.mouse.move(0, 0);
    // A month has the day of its last price.
    await chartOf(page).locator('.legend-head small', { hasText: today }).waitFor();
    assert.deepEqual(errors, []);
  }));

test('two prices that the filters find are totalled, plotted and saved', () =>
  withNews({}, async ({ page, control, getRequests }) => {
    await openChart(page);
    await choose(page, 'Search by Filters');
    await findCrudePrices(page);
    await page.getByTestId('symbol-PCA123 Dated Brent').click();
    await page.getByTestId('symbol-PCX001 Dubai').click();
    // The first request for the terms fails, which has to bring a way to try again. The route is
    // taken away before that is pressed.
    await page.route('**/fxuominfo', (route) => route.fulfill({ status: 400 }));
    await press(page, 'Add Calculation');
    await shown(page, /^(retry|try again)$/i).waitFor();
    await page.unroute('**/fxuominfo');
    await press(page, /^(retry|try again)$/i);
    // The total has to fit the line that the chart has shown since before.
    for (const [symbol, value] of Object.entries({ PCA123: '91.25', PCX001: '88.5' })) {
      const message = { symbol, value, dateTime: new Date().toISOString() };
      await control('POST', 'realtime', { dataType: 'pricing', message });
    }
    await press(page, 'Apply and Plot Calculation');

    await legendLine(page, 'Dubai').waitFor();
    // 91.25 and 88.5 make 179.75, so the wait ends only when both new prices are in the total.
    await legendLine(page, '179.75').waitFor();
    await page.mouse.move(0, 0);
    const [total = 0, brent = 0, dubai = 0] = (
      await chartOf(page).locator('.legend b').allInnerTexts()
    ).map(Number);
    // Compared at two decimals, because adding fractions in binary can leave a tiny remainder.
    assert.equal(total.toFixed(2), (brent + dubai).toFixed(2));

    await choose(page, 'Save Applied Calculations (1)');
    await page.getByTestId('My advanced Calc 1-checkbox').click();
    await press(page, 'Save');
    await shown(page, 'Calculation Saved').waitFor();
    // No layout keeps the chart.
    await press(page, 'Manage');
    await shown(page, 'Leave Without Saving?').waitFor();
    await page.getByTestId('btn-cancel-exit-app').click();
    await legendLine(page, 'My advanced Calc 1').waitFor();
    assert.deepEqual(await getLegend(page), ['My advanced Calc 1', 'Dated Brent', 'Dubai']);
    // Pressing Manage and then staying must not send the calculation a second time.
    assert.equal(
      (await getRequests()).filter(({ path }) => path.endsWith('/calculation/save')).length,
      1,
    );
    await page.getByTestId('ac-context-menu-button-icon').click();
    // The text has to match exactly. Without a number behind it, no calculation is left to be
    // saved.
    await shown(page, 'Save Applied Calculations').waitFor();
  }));

test('a layout with a converted price is saved, bookmarked, renamed, and opens the next time', () =>
  withNews({ size: 'tablet' }, async ({ page }) => {
    await openChart(page);
    await addStudy(page, 'MACD');
    await pressInChart(page, 'Compare');
    await chartOf(page).getByRole('searchbox').fill('henry hub');
    // Leaves out names that go on with a comma after Henry Hub.
    await pressInChart(page, /^Henry Hub(?!,)/);
    await press(page, 'Convert FX/UOM');
    await press(page, 'USD');
    await page.getByRole('option', { name: 'EUR' }).click();
    await page.getByTestId('sheet-bottom-button').click();
    await legendLine(page, 'EUR/MMBTU').click();
    await pressInChart(page, 'Currency, unit and shift');
    await page.getByTestId('shiftby').fill('2');
    await page.getByTestId('sheet-bottom-button').click();
    await legendLine(page, 'EUR/MMBTU +2').waitFor();
    await addStudy(page, 'Spread');
    // The two lines differ in currency and unit, and the spread says so in its legend.
    await legendLine(page, 'USD/BBL ≠ EUR/MMBTU').waitFor();

    const name = async (text: string) => {
      await chartOf(page).getByRole('textbox').fill(text);
      await pressInChart(page, /^Save$/);
    };
    // Anchored, because the buttons beside the layouts begin with 'More:' too.
    await pressInChart(page, /^More$/);
    await pressInChart(page, 'Save layout as');
    // The service takes it, but then the line is dead: the form stays, and sends the same layout.
    const layouts = /\/advancedChartingLayout/;
    let isDead = false;
    await page.route(layouts, async (route) => {
      // The service gets the first POST and stores the layout, but the page sees a failure. From
      // then on each request for layouts is cut, until the route is removed.
      if (route.request().method() === 'POST') {
        await route.fetch();
        isDead = true;
      }
      await (isDead ? route.abort() : route.fallback());
    });
    await name('Oil and gas');
    await shown(page, 'The change could not be saved').waitFor();
    await page.unroute(layouts);
    // The second press has to send a PATCH, thus changing the layout that the service already
    // holds. Another POST would leave two of them.
    await Promise.all([
      page.waitForResponse((response) => response.request().method() === 'PATCH'),
      pressInChart(page, /^Save$/),
    ]);
    await goBack(page);
    await page.getByTestId('advanced-chart').waitFor({ state: 'detached' });

    await openChart(page);
    await legendLine(page, 'USD/BBL ≠ EUR/MMBTU').waitFor();
    assert.deepEqual(await getLegend(page), [
      'Dated Brent',
      'Henry Hub',
      'MACD (12 26 9)',
      'Spread (PCA123, GEG248)',
    ]);

    await choose(page, 'Add to Saved Items');
    await page.getByTestId('sheet-panel').waitFor({ state: 'hidden' });
    await pressInChart(page, /^More$/);
    await pressInChart(page, 'Open layout');
    await pressInChart(page, 'More: Oil and gas');
    await pressInChart(page, 'Rename');
    // Renaming has to reach the bookmark as well, so the request with the new name goes to the
    // bookmarks and not only to the layouts.
    await Promise.all([
      page.waitForRequest(
        (request) =>
          request.url().includes('advancedChartBookmarks') &&
          Boolean(request.postData()?.includes('<b>Energy')),
      ),
      name('<b>Energy'),
    ]);
    // The name has to appear letter by letter. If it were taken for markup, the tag would be
    // missing from the text.
    await chartOf(page).getByText('<b>Energy').waitFor();

    // The service deletes it, but the answer is lost.
    const cut = async (route: Route) => {
      await route.fetch();
      await route.abort();
    };
    await page.route(layouts, cut, { times: 1 });
    await pressInChart(page, 'More: <b>Energy');
    await pressInChart(page, 'Delete');
    // The first press chooses the row in the menu, the second one confirms.
    await pressInChart(page, 'Delete');
    await chartOf(page).getByText('No saved layouts').waitFor();
  }));

test('a layout opens at the period at which it was saved', () =>
  withNews({}, async ({ page }) => {
    // With the mouse three pixels from the left edge, the head names the first day in view. The
    // mouse leaves again, so that it does not hold the crosshair during the next steps.
    const getFirstDay = async () => {
      const { x, y, height } = await getRestingBox(chartOf(page).locator('.canvas'));
      await page.mouse.move(x + 3, y + height / 2);
      const day = await readAtRest(page, () =>
        chartOf(page).locator('.legend-head small').innerText(),
      );
      await page.mouse.move(0, 0);
      return day;
    };
    const days = [];
    for (const [period, save] of [
      ['6M', 'Save layout as'],
      ['All', /^Save layout(?! as)/],
    ] as const) {
      await openChart(page);
      days.push(await getFirstDay());
      await pressInChart(page, period);
      days.push(await getFirstDay());
      await pressInChart(page, /^More$/);
      await pressInChart(page, save);
      if (period === '6M') {
        await chartOf(page).getByRole('textbox').fill('Half a year');
        await pressInChart(page, /^Save$/);
      }
      await shown(page, 'The layout has been saved').waitFor();
      await goBack(page);
      await page.getByTestId('advanced-chart').waitFor({ state: 'detached' });
    }
    await openChart(page);
    days.push(await getFirstDay());
    // The list holds, in order: the first view, 6M chosen, 6M after reopening, All chosen, All
    // after reopening. That makes three different days, with entries 2 and 4 equal to 1 and 3.
    assert.equal(new Set(days).size, 3);
    assert.deepEqual([days[2], days[4]], [days[1], days[3]]);

    await goBack(page);
    await page.getByTestId('advanced-chart').waitFor({ state: 'detached' });
    let release = () => {};
    const isReleased = new Promise<void>((resolve) => (release = resolve));
    await page.route(/\/advancedChartingLayout/, async (route) => {
      // The app reads the layouts too, before it shows the chart.
      if (route.request().frame() !== page.mainFrame()) await isReleased;
      await route.fallback();
    });
    await followLink(page, 'advancedcharting?at=late');
    // Pressed while the saved layout, which says All, is still on its way. When it comes, it may
    // bring its lines but not its period.
    await pressInChart(page, '6M');
    release();
    await chartOf(page).locator('.legend b').first().waitFor();
    assert.equal(await getFirstDay(), days[1], 'The layout took back a period chosen meanwhile');
  }));

test('a chart whose page the system has ended goes on with what it showed', () =>
  withNews({}, async ({ page }) => {
    await openChart(page);
    await addStudy(page, 'Moving Average');
    const element = await page.getByTestId('advanced-chart').locator('iframe').elementHandle();
    const frame = await element?.contentFrame();
    // Emptying the frame stands in for a page that was ended. The call may be rejected because its
    // page goes away under it, and that is no failure here.
    await frame?.evaluate('location.replace("about:blank")').catch(() => {});
    // Waits for the old iframe to go, so that the legend found next belongs to the new one and not
    // to the page before it was emptied.
    await element?.waitForElementState('hidden');
    await legendLine(page, 'Moving Average').waitFor();

    await goBack(page);
    // The study came back as unsaved work: leaving still asks.
    await shown(page, 'Leave Without Saving?').waitFor();
  }));

test('a file and the historical data that are asked for while a chart loads both come', () =>
  withNews({}, async ({ page }) => {
    await openChart(page);
    const release = await compareLate(page);
    await choose(page, 'Export Data');
    await choose(page, 'Show Historical Data');
    // Both requests were made while the history was held back. Listening begins before the
    // release, so the download cannot be missed.
    await Promise.all([page.waitForEvent('download'), release()]);
    await page.getByTestId('historical-data-grid').waitFor();
  }));

test('historical data that is late is offered to who has gone on, and moves with its chart', () =>
  withNews({}, async ({ page, control }) => {
    await openChart(page);
    const release = await compareLate(page);
    await choose(page, 'Show Historical Data');
    await untilHandIsFree(page);
    await page.evaluate('location.hash = "#tavrin/priceprofile?symbol=PCX001"');
    // The history may come only when the user is at another price. Otherwise the grid would open
    // straight away and nothing would be offered.
    await page.getByTestId('price-profile-summary').waitFor();
    release();
    await shown(page, 'Historical Data is ready').waitFor();
    assert.equal(await page.getByTestId('historical-data-grid').count(), 0);

    await press(page, 'Open');
    const grid = page.getByTestId('historical-data-grid').frameLocator('iframe');
    await grid.getByText('PCA123- Dated Brent USD/BBL').first().waitFor();
    const message = { symbol: 'PCA123', value: '64.44', dateTime: new Date().toISOString() };
    await control('POST', 'realtime', { dataType: 'pricing', message });
    await reconnect(page);
    // The grid is open and follows the price that has just been sent, without being opened again.
    await grid.getByText('64.44').first().waitFor();

    // The menu above the grid changes the chart below it.
    await choose(page, 'Compare by Filters');
    await findCrudePrices(page);
    await page.getByTestId('symbol-PCA248 Forties').click();
    await press(page, 'Apply');
    await grid.getByText('PCA248- Forties USD/BBL').first().waitFor();
  }));
