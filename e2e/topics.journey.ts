import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import type { Page } from 'playwright-core';

import { assertPlaceIsKept } from './coveredList';
import { dragDown } from './feed';
import { closeBrowser, showPage, signIn, withApp, withNews } from './harness';
import { addAverage, followLink, inFront } from './steps';
import { eventually, untilQuiet } from './waits';

after(closeBrowser);

const shown = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).last();

const assessedOn = (day: number) => ({
  AssessmentDate: `2024-01-${day}T00:00:00`,
  PublishedDate: `2024-01-${day}T20:00:00Z`,
});

async function openMarketMenu(page: Page, market: string) {
  await page.getByTestId('tab-button-menu').click();
  await page
    .getByTestId(/^commodity-markets-menu-button/)
    .first()
    .click();
  await page.getByTestId(`${market}-sub-menu-button`).first().click();
}

async function openTopic(page: Page) {
  await openMarketMenu(page, 'Oil');
  await shown(page, 'Dubai').click();
  await page.getByTestId('add-to-chart-button-icon').waitFor();
}

test('symbols are picked for the chart, which never goes without one', () =>
  withNews({}, async ({ page }) => {
    const box = page.getByRole('checkbox');
    await openTopic(page);
    await page.getByTestId('add-to-chart-button-icon').click();
    await shown(page, '3 Symbols Selected').waitFor();
    assert.equal(await page.getByTestId('topicPage/news').count(), 0);
    await box.first().click();
    await shown(page, '2 Symbols Selected').waitFor();
    await page.getByTestId('selector-header-cancel').click();

    await page.getByTestId('add-to-chart-button-icon').click();
    await shown(page, '3 Symbols Selected').waitFor();
    for (const index of [0, 1, 2]) await box.nth(index).click();
    await shown(page, 'At least one Symbol must be selected').waitFor();
    await shown(page, '1 Symbol Selected').waitFor();
    await page.getByTestId('selector-header-done').click();
    await shown(page, /^View$/i).click();
    await page.getByTestId('advanced-chart').waitFor();

    await page.getByTestId('topicPage/news').click();
    await page.getByTestId('topic-page-news-filter-button-icon').waitFor();
    await page.getByTestId('topicPage/reports').click();
    await page.getByTestId('report-item').first().waitFor();
  }));

test('what is chosen for the chart first leads, unless its reader has set another main price there', () =>
  withNews({}, async ({ page }) => {
    const chart = page.getByTestId('advanced-chart').frameLocator('iframe');
    const names = chart.locator('.legend-rows .name');
    const find = async (button: string | RegExp, symbol: string) => {
      await chart.getByRole('button', { name: button }).click();
      await chart.getByRole('searchbox').fill(symbol);
      await chart.getByRole('dialog').getByRole('button', { name: symbol }).press('Enter');
      await page.getByTestId('sheet-bottom-button').press('Enter');
      await page.getByTestId('sheet-panel').waitFor({ state: 'hidden' });
    };
    const choose = async (rows: number[]) => {
      await page.getByTestId('topicPage/prices').click();
      await inFront(page, 'add-to-chart-button').click();
      for (const row of rows) await page.getByRole('checkbox').nth(row).click();
      await inFront(page, 'selector-header-done').click();
      await page.getByTestId('topicPage/chart').click();
    };
    await followLink(page, 'topic?serviceline=Crude%20Oil&topic=Dubai');
    await page.getByTestId('topicPage/chart').click();
    await names.nth(2).waitFor();
    await find(/Compare/, 'GEG248');
    await names.nth(3).waitFor();

    await choose([3, 4, 0, 1, 2]);
    await names.nth(3).waitFor({ state: 'detached' });
    assert.equal((await names.allInnerTexts()).indexOf('Henry Hub'), 2);

    // What a study compares is not exchanged for a price that comes later.
    await choose([4]);
    await names.nth(2).waitFor({ state: 'detached' });
    await chart.getByRole('button', { name: 'Studies' }).click();
    await chart.getByRole('dialog').getByRole('button', { name: 'Spread', exact: true }).click();
    const spread = names.getByText(/^Spread .*, GEG248\)$/);
    await spread.waitFor();
    await choose([4]);
    await names.nth(3).waitFor();
    await spread.waitFor();

    await find(/^Change symbol/, 'PCA123');
    await names.first().filter({ hasText: 'Dated Brent' }).waitFor();
    await choose([0]);
    await names.nth(4).waitFor();
    assert.equal((await names.allInnerTexts())[0], 'Dated Brent');
  }));

test('a link to a topic that is not there says so, and the way back leads to the dashboard', () =>
  withNews({}, async ({ page }) => {
    await followLink(page, 'topic?serviceline=Atlantis&topic=Blend');
    await shown(page, 'No content to display').waitFor();
    await page.getByTestId('back-button-icon').filter({ visible: true }).click();
    await page.getByTestId('customize').filter({ visible: true }).waitFor();
  }));

for (const email of ['full@example.com', 'china@example.com']) {
  test(`a topic page that a link opens has all its tabs, for ${email}`, () =>
    withApp({}, async ({ page }) => {
      await signIn(page, email);
      await page.getByTestId('news-item').first().waitFor();
      await followLink(page, 'topic?serviceline=Crude%20Oil&topic=Dubai');
      for (const tab of ['prices', 'commentary', 'news', 'reports']) {
        await page.getByTestId(`topicPage/${tab}`).waitFor();
      }
    }));
}

test('the menu asks before the studies of a chart go, but not once another table has taken its place', () =>
  withNews({}, async ({ page, control }) => {
    await followLink(page, 'topic?serviceline=Crude%20Oil&topic=Dubai');
    await page.getByTestId('topicPage/chart').click();
    const study = await addAverage(page);

    // The menu would take the chart away.
    await page.getByTestId('topicPage/prices').click();
    await page.getByTestId('tab-button-menu').click();
    await page.getByTestId('btn-cancel-exit-app').click();
    // From another tab, it leads back to the chart.
    await page.getByTestId('tab-button-news').click();
    await page.getByTestId('tab-button-menu').click();
    await inFront(page, 'topicPage/chart').click();
    await study.waitFor();

    await control('PUT', 'answers', [{ path: 'symbol/search', status: 500 }]);
    await inFront(page, 'dropDownPicker').click();
    await page.getByRole('option', { name: 'Spot Assessments' }).click();
    await shown(page, 'There was an issue loading this data').waitFor();
    await page.getByTestId('back-button-icon').filter({ visible: true }).click();
    await page.getByTestId('customize').filter({ visible: true }).waitFor();
  }));

test('the prices keep their place while a price profile covers them', () =>
  withNews({}, async ({ page, control }) => {
    const Items = Array.from({ length: 30 }, (_, index) => ({
      Symbol: index === 8 ? 'PCA123' : `GRADE${index}`,
      Description: `Grade ${10 + index}`,
      Price: '80.25',
      ...assessedOn(15),
    }));
    await control('PUT', 'answers', [{ path: 'symbol/search', body: { Items } }]);
    await openTopic(page);
    await assertPlaceIsKept(page);
  }));

test('a live price reaches the list, the key prices and the table', () =>
  withNews({}, async ({ page, control, publish }) => {
    const Items = [{ Symbol: 'PCA123', Description: 'Murban', Price: '80.25', ...assessedOn(15) }];
    await control('PUT', 'answers', [{ path: 'symbol/search', body: { Items } }]);
    await openTopic(page);
    const tick = async (value: string) => {
      const message = { symbol: 'PCA123', value, dateTime: new Date().toISOString() };
      await publish('pricing', message);
    };

    await tick('81.75');
    await page
      .getByText(/81\.75/)
      .nth(1)
      .waitFor();
    await page
      .getByTestId('key-prices')
      .getByText(/81\.75/)
      .waitFor();

    await page.setViewportSize({ width: 844, height: 390 });
    const grid = page.locator('iframe').filter({ visible: true }).first().contentFrame();
    await grid.getByText(/81\.75/).waitFor();
    await tick('79.15');
    await grid.getByText(/79\.15/).waitFor();
  }));

test('a key price moves even if it has no row in the list', () =>
  withNews({}, async ({ page, publish }) => {
    await openTopic(page);
    const dateTime = new Date().toISOString();
    await publish('pricing', { symbol: 'PCA123', value: '81.75', dateTime });
    await page
      .getByTestId('key-prices')
      .getByText(/81\.75/)
      .waitFor();
  }));

test('prices that moved while the reader looked at another tab or screen are there on return', () =>
  withNews({}, async (app) => {
    const { page, control } = app;
    const moveTo = (Price: string) => {
      const Items = [{ Symbol: 'PCA123', Description: 'Murban', Price, ...assessedOn(15) }];
      return control('PUT', 'answers', [{ path: 'symbol/search', body: { Items } }]);
    };
    await moveTo('81.81');
    await openTopic(page);
    const looks = {
      '66.66': [inFront(page, 'topicPage/chart'), inFront(page, 'topicPage/prices')],
      '67.77': [shown(page, 'Murban'), inFront(page, 'back-button-icon')],
    } as const;
    for (const [price, [away, back]] of Object.entries(looks)) {
      await away.click();
      await untilQuiet(app);
      await moveTo(price);
      // After a glance the prices are still live, and need not be read again.
      const message = { symbol: 'PCA123', value: price, dateTime: assessedOn(15).AssessmentDate };
      await control('POST', 'realtime', { dataType: 'pricing', message });
      await back.click();
      // Once among the key prices, and once in the list.
      await page.getByText(price).filter({ visible: true }).nth(1).waitFor();
    }
  }));

test('gas has the dates and prices of the next day once it is looked at again, or its first price comes', () =>
  withNews({}, async ({ page, control, publish }) => {
    const tradeOn = (day: number, Price: string) =>
      control('PUT', 'answers', [
        ...['IGBBL00', 'IGBBL21'].map((Symbol, later) => ({
          path: `${Symbol}/symbolPricing`,
          body: { Symbol, AssessedDatetime: assessedOn(day + later).AssessmentDate },
        })),
        {
          path: 'symbol/search',
          body: { Items: [{ Symbol: 'A', Description: 'Hub', Price, ...assessedOn(day + 1) }] },
        },
      ]);
    await tradeOn(15, '3.125');
    await page.evaluate(
      'location.hash = "#tavrin/topic?serviceline=Americas%20Gas&topic=Americas%20Gas"',
    );
    await shown(page, /Flow Date: 16 Jan 2024/).waitFor();

    await showPage(page, 'hidden');
    await tradeOn(16, '3.375');
    await showPage(page, 'visible');
    await shown(page, /Flow Date: 17 Jan 2024/).waitFor();
    // Once among the key prices, and once in the list.
    await page
      .getByText(/3\.375/)
      .nth(1)
      .waitFor();

    await tradeOn(17, '3.625');
    const dateTime = assessedOn(18).AssessmentDate;
    await publish('pricing', { symbol: 'A', value: '3.625', dateTime });
    await shown(page, /Flow Date: 18 Jan 2024/).waitFor();
    await page
      .getByText(/3\.625/)
      .nth(1)
      .waitFor();
  }));

test('a pull asks for the prices of gas once, though their dates come meanwhile', () =>
  withNews({}, async (app) => {
    const { page, control, getRequests } = app;
    await followLink(page, 'topic?serviceline=Americas%20Gas&topic=Americas%20Gas');
    await shown(page, /Flow Date:/).waitFor();
    await untilQuiet(app);
    await control('DELETE', 'requests');
    await control('PUT', 'answers', [{ path: 'symbol/search', delay: 500 }]);
    await dragDown(page, shown(page, /Flow Date:/), 300);
    const getSearches = async () =>
      (await getRequests<{ path: string; body: { grid?: string } }>(/symbol\/search/)).filter(
        ({ body }) => body.grid,
      );
    await eventually(async () => assert.equal((await getSearches()).length, 1));
    await untilQuiet(app);
    assert.equal((await getSearches()).length, 1);
  }));

test('the filter of a topic asks again for choices that could not be loaded', () =>
  withNews({}, async (app) => {
    const { page, control } = app;
    await control('PUT', 'answers', [{ path: '/v3/search/facets', status: 500 }]);
    await openTopic(page);
    await page.getByTestId('topicPage/news').click();
    await page.getByTestId('news-item').filter({ visible: true }).first().waitFor();
    await untilQuiet(app);
    await control('DELETE', 'answers');
    await page.getByTestId('topic-page-news-filter-button-icon').click();
    await page.getByTestId('sheet-panel').getByText('Key Sector').waitFor();
  }));

test('the periodic table opens from the menu of crude oil', () =>
  withNews({}, async ({ page }) => {
    await openMarketMenu(page, 'Oil');
    await shown(page, 'Periodic Table of Oil').click();
    await page.frameLocator('iframe[title="Periodic table"]').getByText('Murban').waitFor();
  }));

test('a filter of the list holds in the table, for its own grid alone', () =>
  withNews({}, async ({ page }) => {
    const grid = page.locator('iframe').filter({ visible: true }).first().contentFrame();
    await openTopic(page);
    await page.getByTestId('filter-button-icon').click();
    await shown(page, 'Name').click();
    await page.getByRole('dialog').getByText('Basrah Medium FOB').click();
    await page.getByTestId('Done-btn').click();
    await page.getByTestId('Apply-btn').click();
    await page.getByTestId('sheet-panel').waitFor({ state: 'hidden' });
    await shown(page, 'Basrah Medium FOB').waitFor({ state: 'hidden' });

    await page.setViewportSize({ width: 844, height: 390 });
    await grid.getByText('Murban').waitFor();
    assert.equal(await grid.getByText('Basrah Medium FOB').count(), 0);

    await page.getByTestId('dropDownPicker').click();
    await shown(page, 'Spot Assessments').click();
    await grid.getByText('Basrah Medium FOB').first().waitFor();
  }));

test('a saved topic whose articles come from another service line still has them', () =>
  withNews({}, async ({ page }) => {
    await openMarketMenu(page, 'Gas');
    await shown(page, 'Topics').click();
    await shown(page, 'Americas Gas').click();
    await inFront(page, 'topicPage/reports').waitFor();
    await page.getByLabel('bookmark, Americas Gas').click();
    await shown(page, 'Manage').click();
    await inFront(page, 'page-name').click();
    await inFront(page, 'topicPage/news').click();
    await inFront(page, 'news-item').waitFor();
  }));

test('a link to such a topic opens all of its tabs, and leaves those of the next one alone', () =>
  withNews({}, async ({ page }) => {
    const gas = 'menuServiceLine=European%20Gas';
    await followLink(page, `topic?serviceline=Americas%20Gas&topic=Americas%20Gas&${gas}`);
    await inFront(page, 'topicPage/reports').waitFor();
    await followLink(page, 'topic?serviceline=European%20Gas&topic=TTF');
    await shown(page, 'TTF').waitFor();
    await inFront(page, 'topicPage/reports').waitFor();
  }));

test('an entry that the menu has got since the sign-in says how to open its page', () =>
  withApp({}, async ({ page, control }) => {
    const pages = ['tvn__allow__mobile__app__access', 'tvn__news', 'tvn__topic__page'];
    await control('PATCH', 'users/news@example.com', { pages });
    await signIn(page, 'news@example.com');
    await page.getByTestId('news-item').first().waitFor();
    await control('PATCH', 'users/news@example.com', { pages: [...pages, 'tvn__heards'] });
    await openMarketMenu(page, 'LNG');
    await shown(page, 'Heards').click();
    await page.getByText(/sign out and sign in again/).waitFor();
  }));
