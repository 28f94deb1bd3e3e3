/*
 * Leaves a list, chart or picker in some way, comes back, and checks that the reader finds the
 * same place, choices and content. Departures include other tabs, a hidden page, a turned device
 * and an open sheet. The usual course is to scroll, note the resting place, go away, return and
 * compare, with waits for quiet or for a sheet to settle in between, since a position read during
 * loading or movement proves nothing. The tables of cases further down give several pages the same
 * test, and one borrows its way of opening a page from another.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { cardsInFront, getRestingPlace, scrollBy } from './feed';
import { closeBrowser, showPage, withNews } from './harness';
import {
  addAverage,
  collapse,
  followLink,
  inFront,
  newestDay,
  openTab,
  pressId,
  turnTo,
} from './steps';
import { eventually, getRestingBox, untilQuiet, untilSheetRests } from './waits';

after(closeBrowser);

/**
 * Clicks the element that is in front, because screens behind it can hold the same test id.
 */
const press = (page: Page, id: string) => inFront(page, id).click();

test('found news keep their place while the reader looks elsewhere, and get what is new', () =>
  withNews({}, async (app) => {
    const { page, control } = app;
    await press(page, 'tab-button-search');
    await turnTo(page, 'search/news');
    await inFront(page, 'search-input').fill('*');
    await page.keyboard.press('Enter');
    // The first page holds 20 rows.
    const rowAt = (index: number) =>
      page.locator(`[data-index="${index}"]:not([inert] *)`).filter({ visible: true });
    // Row 25 lies beyond the first 20, so its presence shows that a further page has been loaded.
    // Scrolling back by 600 then brings earlier rows such as row 20 into reach.
    while ((await rowAt(25).count()) === 0) await scrollBy(page, 1000);
    await scrollBy(page, -600);
    const [headline = ''] = (await rowAt(20).innerText()).split('\n');
    // The card is found by its headline and not by its index, because an article added above it
    // would shift the numbers while the words stay the same.
    const read = page.getByText(headline, { exact: true }).and(page.locator(':not([inert] *)'));
    const { y } = await getRestingBox(read);

    // The first pass leaves for a neighbouring tab of the search, the second for another main tab.
    // Both are compared with the same first position, so small shifts cannot add up unseen.
    for (const [tab, back] of [
      ['search/spotlights', 'search/news'],
      ['tab-button-watchlist', 'tab-button-search'],
    ] as const) {
      await press(page, tab);
      // The id contains the tab, so the second pass sends a different article and not a repeat of
      // the first. It arrives while the news are out of sight.
      const message = { id: `during ${tab}`, contentType: 'News', publication: 'Oil' };
      await control('POST', 'realtime', { dataType: 'articles', message });
      await untilQuiet(app);
      await press(page, back);
      await untilQuiet(app);
      const now = (await getRestingBox(read)).y;
      // Less than two pixels of difference is allowed, which forgives rounding but not a shift by
      // a row.
      assert.ok(Math.abs(now - y) < 2, `after ${tab} the card has moved from ${y} to ${now}`);
    }
  }));

/**
 * For each list: the link that opens it, the code of the report to publish, and the name that must
 * then stand in the first row.
 */
const reportLists = {
  'the reports': ['rptsSearch', 'CHMD', 'Chemicals Daily'],
  'the reports of a topic page': [
    'topic?serviceline=Crude%20Oil&topic=Dubai',
    'PGAW',
    'Crude Oil Weekly Review',
  ],
} as const;

for (const [what, [link, code, name]] of Object.entries(reportLists)) {
  test(`${what} have what was published before a return, though their first answer is older`, () =>
    withNews({}, async ({ page, control }) => {
      // The empty functions are replaced before anything calls them, since a promise runs its
      // executor at once. Afterwards isRead tells that the old answer was fetched, and arrive lets
      // it through to the page.
      const first = { isRead: () => {}, arrive: () => {} };
      const reading = new Promise<void>((resolve) => (first.isRead = resolve));
      const arrival = new Promise<void>((resolve) => (first.arrive = resolve));
      // Holds back just the searches grouped by publication; other searches pass through
      // untouched. The answer is fetched first and delivered later, so it shows the state before
      // the new report.
      await page.route('**/news/v1/search', async (route) => {
        if (!route.request().postData()?.includes('"groupBy":"publication"'))
          return route.fallback();
        const response = await route.fetch();
        first.isRead();
        await arrival;
        return route.fulfill({ response });
      });
      await followLink(page, link);
      // A topic page has its reports on a tab of their own, so the search that is waited for next
      // needs this press.
      if (link.startsWith('topic')) await press(page, 'topicPage/reports');
      await reading;
      // The order makes the case: the old answer is fetched, the page is hidden, a report is
      // published, the page returns, and then the old answer arrives. If that late answer had the
      // last word, the new report would be missing from the first row.
      await showPage(page, 'hidden');
      await control('POST', 'reports', { code });
      await showPage(page, 'visible');
      first.arrive();
      const rows = page.locator('[data-testid="report-item"]:not([inert] *)');
      // Checks the first visible row, so it is not enough that the report stands somewhere further
      // down.
      await rows.filter({ visible: true }).first().getByText(name).waitFor();
    }));
}

test('a turned tablet shows the cards that were read, also under an open article', () =>
  withNews({ size: 'tablet' }, async (app) => {
    const { page } = app;
    await untilQuiet(app);
    await page.mouse.move(590, 500);
    const row = page.locator('[data-index="21"]').filter({ visible: true });
    while ((await row.count()) === 0) await scrollBy(page, 300);
    const [headline = ''] = (await row.innerText()).split('\n');
    // Scrolls by the distance that puts the row about 200 pixels from the top: a row at 640 is
    // moved by 440.
    await scrollBy(page, (await getRestingBox(row)).y - 200);

    const read = cardsInFront(page).filter({ hasText: headline });
    const article = page.locator(`[role=dialog] iframe[title="${headline}"]`);
    const openFirst = async () => {
      // Repeats the measurement until the card begins less than 40 pixels below the bar, since the
      // layout needs time after a turn. With a bar ending at 120, a card at 135 passes and one at
      // 165 does not. The position that passed is returned for the click.
      const top = await eventually(async () => {
        const bar = await getRestingBox(inFront(page, 'list-icon'));
        const below = bar.y + bar.height;
        const { y } = await getRestingBox(read);
        assert.ok(y > below && y < below + 40, `The card is at ${y}, the bars end at ${below}`);
        return y;
      });
      // Clicks near the left edge, 30 pixels below the top of the card, where the first card of a
      // row stands. The iframe titled with the headline then proves that this card was the one
      // that was read.
      await page.mouse.click(100, top + 30);
      await article.waitFor();
      await untilSheetRests(page);
    };
    const close = async () => {
      await page.keyboard.press('Escape');
      await page.getByRole('dialog').waitFor({ state: 'detached' });
    };
    await page.setViewportSize({ width: 820, height: 1180 });
    // Two cards stand next to each other here, of which it is the second.
    await inFront(page, 'list-icon').click();
    await openFirst();
    // The second turn happens while the article covers the list, so the list has to keep its place
    // without being in front.
    await page.setViewportSize({ width: 1180, height: 820 });
    await close();
    await inFront(page, 'grid-icon').click();
    await openFirst();
  }));

/** Pages that show their rows or a chart of them, or let the reader tick rows for the chart. */
const charted = {
  template: {
    open: (page: Page) =>
      followLink(page, 'analytics/time-series?sector=Crude%20Oil&datatype=Demand'),
    rows: 'data-button',
    chart: 'chart-button',
    picker: 'Add-chart-button',
  },
  topic: {
    // The prices of a topic are reached through its drop-down, so following the link alone would
    // leave the test on another part of the page.
    async open(page: Page) {
      await followLink(page, 'topic?serviceline=Crude%20Oil&topic=Dubai');
      await press(page, 'dropDownPicker');
      await page.getByRole('option', { name: 'Spot Assessments' }).click();
    },
    rows: 'topicPage/prices',
    chart: 'topicPage/chart',
    picker: 'add-to-chart-button',
  },
};

for (const [name, { open, rows, chart, picker }] of Object.entries(charted))
  test(`a ${name} keeps its rows in place, and the studies of its chart, while others are shown or chosen`, () =>
    withNews({}, async (app) => {
      const { page } = app;
      await open(page);
      await inFront(page, picker).waitFor();
      await untilQuiet(app);
      await scrollBy(page, 400);
      const place = await getRestingPlace(page);
      // Rules out a place of zero or none. Otherwise a list that jumps to its top could pass the
      // comparisons below.
      assert.ok(place);

      // Opening the picker and cancelling must leave the rows where they were, before anything has
      // been chosen.
      await press(page, picker);
      await press(page, 'selector-header-cancel');
      assert.equal(await getRestingPlace(page), place);
      await press(page, chart);
      const study = await addAverage(page);
      const lines = page
        .getByTestId('advanced-chart')
        .frameLocator('iframe')
        .locator('.legend .name');
      // Counts the lines before a row is added. As nth counts from zero, waiting for nth(count)
      // means waiting for one more: with two lines before, it asks for the third.
      const count = await lines.count();
      await press(page, rows);
      await inFront(page, picker).waitFor();
      assert.equal(await getRestingPlace(page), place);
      await press(page, picker);
      // Takes a row that is not ticked yet, so the choice adds a line to the chart. The study
      // added earlier has to survive that change.
      await page.getByRole('checkbox', { checked: false }).filter({ visible: true }).last().click();
      await press(page, 'selector-header-done');
      await press(page, chart);
      await lines.nth(count).waitFor();
      await study.waitFor();

      // Nothing has saved it.
      await page.keyboard.press('Escape');
      // Leaves the chart altogether; the study goes with it, unlike on a mere switch to the rows.
      await press(page, 'btn-exit-app');
      await study.waitFor({ state: 'detached' });
    }));

/** Rows that a phone on its side shows as a table, and the button of their filter. */
const turned = {
  'found prices': {
    // Enter is needed after filling the field to start the search; the asterisk stands for no
    // particular price. The tablet test further down opens its prices this way too.
    async open(page: Page) {
      await press(page, 'tab-button-search');
      await turnTo(page, 'search/prices');
      await inFront(page, 'search-input').fill('*');
      await page.keyboard.press('Enter');
    },
    filter: 'Search-filter-button-icon',
  },
  'the prices of a topic': { open: charted.topic.open, filter: 'filter-button-icon' },
  'the orders of a closing window': {
    open: (page: Page) => followLink(page, 'landingpage?path=moc'),
    filter: 'MOC-Filter-button-icon',
  },
};

for (const [what, { open, filter }] of Object.entries(turned))
  test(`${what} keep their place when the phone is turned, also under a sheet`, () =>
    withNews({}, async (app) => {
      const { page } = app;
      await open(page);
      await inFront(page, filter).waitFor();
      await untilQuiet(app);
      await scrollBy(page, 700);
      const place = await getRestingPlace(page);
      assert.ok(place);
      const rows = page.locator('[data-index]:not([inert] *)').filter({ visible: true });
      // The heights are taken while the list is still shown, because the table that replaces it
      // has no such rows. They set how far the place may differ later.
      const heights = await rows.evaluateAll((all) => all.map((row) => row.clientHeight));

      const table = page.locator('iframe').filter({ visible: true }).contentFrame();
      // Reads the position inside the table's frame, where the grid scrolls by itself.
      const getTop = () => table.getByRole('grid').evaluate(({ scrollTop }) => scrollTop);
      // A position above zero shows two things at once: the table has replaced the list, and it
      // did not start at its top.
      const turnToTable = async () => {
        await page.setViewportSize({ width: 844, height: 390 });
        await eventually(async () => assert.ok((await getTop()) > 0));
      };
      const turnBack = async () => {
        await page.setViewportSize({ width: 390, height: 844 });
        // Waits for the table's frame to go, so that the place is read from the list and not
        // during the change.
        await table.owner().waitFor({ state: 'detached' });
        return getRestingPlace(page);
      };
      await turnToTable();
      // A missing place counts as the top, which then fails the comparison unless the list was
      // near its top anyway.
      const back = (await turnBack()) ?? 0;
      // The list begins with a whole row, the nearest one.
      const isNear = Math.abs(back - place) <= Math.max(...heights) / 2;
      assert.ok(isNear, `The list was at ${place}, and is at ${back}`);

      await press(page, filter);
      await untilSheetRests(page);
      // The turn is repeated with the filter sheet open, so the table must take over the place
      // while something covers it.
      await turnToTable();
      await page.keyboard.press('Escape');
      await page.getByRole('dialog').waitFor({ state: 'detached' });
      await table.getByRole('grid').hover();
      // The pointer is over the grid, so the wheel scrolls the table, and far enough to reach its
      // top. The list has to follow to zero, which shows that it takes the table's latest place
      // and not one it remembered.
      await page.mouse.wheel(0, -2000);
      await eventually(async () => assert.equal(await getTop(), 0));
      assert.equal(await turnBack(), 0);
    }));

test('the other tabs stay in reach when found prices that were scrolled become a table', () =>
  withNews({ size: 'tablet' }, async ({ page }) => {
    await turned['found prices'].open(page);
    await inFront(page, turned['found prices'].filter).waitFor();
    await scrollBy(page, 700);
    await press(page, 'display-options-button-icon');
    await page.getByText('Table', { exact: true }).click();
    await page.getByTitle('Data table').contentFrame().getByRole('grid').waitFor();
    // This last step is the check itself: the tab must still be there to press after the scrolled
    // list has given way to the table.
    await turnTo(page, 'search/news');
  }));

test('the alert feed leaves open what was being made behind the other tabs', () =>
  withNews({}, async ({ page }) => {
    const shown = (text: string | RegExp) =>
      page
        .getByText(text, { exact: true })
        .and(page.locator(':not([inert] *)'))
        .filter({ visible: true });
    // Waits until the feed shows its newest day, so that the feed has really been drawn before the
    // reader goes back.
    const lookAtFeed = async (tab: string) => {
      await press(page, 'tab-button-alerts-feed');
      await shown(newestDay).first().waitFor();
      await press(page, tab);
    };

    await press(page, 'tab-button-search');
    await turnTo(page, 'search/prices');
    await inFront(page, 'search-input').fill('*');
    await page.keyboard.press('Enter');
    await press(page, 'analytics-template-context-menu-button-icon');
    await shown('New Calculation').click();
    // Ticks the second to fourth checkbox, as nth counts from zero. The count of three selected
    // must read the same after the visit to the feed.
    for (const row of [1, 2, 3]) await page.getByRole('checkbox').nth(row).click();
    await shown('3 of 20 Selected').waitFor();
    await lookAtFeed('tab-button-search');
    await shown('3 of 20 Selected').waitFor();

    await turnTo(page, 'tab-button-watchlist');
    await shown('Dated Brent').last().click();
    await press(page, 'priceProfile/commentary');
    await lookAtFeed('tab-button-watchlist');
    // Checks that the tab is still the selected one and not merely present, and that its screen is
    // in front.
    await page
      .locator('[data-testid="priceProfile/commentary"][aria-selected=true]:not([inert] *)')
      .waitFor();

    const openQuery = async () => {
      await page
        .getByTestId(/^data-query-button/)
        .first()
        .click();
      await press(page, 'upstream-query-dataSet');
    };
    await press(page, 'tab-button-menu');
    await openQuery();
    await shown('Rig Activity').click();
    await shown('Done').click();
    await lookAtFeed('tab-button-menu');
    // Takes just the outer step again and does not open the choice of data set. The chosen name
    // therefore has to be there because it was kept.
    await page
      .getByTestId(/^data-query-button/)
      .first()
      .click();
    await shown('Rig Activity').waitFor();
  }));

test('a tab of the research area keeps its place while the reader looks at another', () =>
  withNews({}, async (app) => {
    const { page } = app;
    await followLink(page, 'analyticsResearch?keySector=LNG');
    await press(page, 'Spotlights');
    await inFront(page, 'news-item').waitFor();
    await untilQuiet(app);
    await scrollBy(page, 700);
    // Brings the tabs back.
    await scrollBy(page, -300);
    // Scrolling 700 down and 300 up leaves the list well below its top. The place is noted after
    // both moves, as the second one changes it.
    const place = await getRestingPlace(page);
    assert.ok(place);
    await press(page, 'Events');
    // The other tab must have shown its events, or coming back would not test a real change.
    await inFront(page, 'event-item').waitFor();
    await press(page, 'Spotlights');
    await untilQuiet(app);
    assert.equal(await getRestingPlace(page), place);
  }));

test('the prices that can be picked are still there after another picker has searched', () =>
  withNews({}, async (app) => {
    const { page } = app;
    // Searches in the last visible field, because an earlier picker may still be in the document.
    // It returns once a result with the given name is visible.
    const find = async (text: string, name: string) => {
      await page.getByPlaceholder('Search for a price').filter({ visible: true }).last().fill(text);
      await page.keyboard.press('Enter');
      await page.getByText(name).filter({ visible: true }).last().waitFor();
    };
    await openTab(page, 'watchlist');
    await press(page, 'add-to-watchlist-button-icon');
    await find('gas', 'Henry Hub');

    // The first picker is left open with its results while a second one searches for something
    // else. Each must keep its own results, so Henry Hub has to be visible again at the end.
    await openTab(page, 'menu');
    await pressId(/^workspace-menu-button/)(page, '');
    await press(page, 'expand-Crude morning');
    await press(page, 'plus-icon');
    await find('copper', 'Copper cash');
    await page.getByTestId('sheet-panel').getByRole('button', { name: /close/i }).first().click();
    // The sheet has to be gone before the menu behind it is used, since it would take the next
    // clicks.
    await page.getByTestId('sheet-panel').waitFor({ state: 'detached' });
    await collapse(page, '');
    await press(page, 'more-menu');
    await press(page, 'Exit-menu');

    await openTab(page, 'watchlist');
    await page.getByText('Henry Hub').filter({ visible: true }).waitFor();
  }));
