import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import type { Page } from 'playwright-core';

import { closeBrowser, withNews } from './harness';

after(closeBrowser);

const shown = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).last();

async function openTopic(page: Page) {
  await page.getByTestId('tab-button-menu').click();
  await page
    .getByTestId(/^commodity-markets-menu-button/)
    .first()
    .click();
  await page.getByTestId('Oil-sub-menu-button').first().click();
  // The menu of the service line decides on the tabs.
  await shown(page, 'Market Reports').waitFor();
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
