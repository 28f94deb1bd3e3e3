/*
 * Tests what the app makes of passing time and of dates. returnAfter sets the clock of the page,
 * then hides and shows the page, so that the app has an occasion to reckon its texts anew. Three
 * tests read a text, come back hours later and look for the one that has to follow; the other two
 * look at a time zone and at a date format.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { answerLiveSearch, closeBrowser, showPage, withNews } from './harness';
import { addAverage, collapse, followLink, openTab, press, pressId, pressLabel } from './steps';
import { untilDayHolds } from './waits';

after(closeBrowser);

const HOUR = 60 * 60_000;

/** Returns to the app after so many hours. */
async function returnAfter(page: Page, hours: number) {
  // Counted from the clock of the test and not of the page, so a second call would not add to the
  // first. Setting the time fires no timers, which is why the page is hidden and shown afterwards.
  await page.clock.setSystemTime(Date.now() + hours * HOUR);
  await showPage(page, 'hidden');
  await showPage(page, 'visible');
}

test('the age of an article is that of the moment', () =>
  withNews({}, async ({ page, publish }) => {
    await untilDayHolds(3 * HOUR);
    const article = { Id: 'rt-1', Headline: 'Just in', UpdatedDate: new Date().toISOString() };
    // Prepared before the notice goes out, since the notice carries no headline: that has to come
    // from the search.
    await answerLiveSearch(page, article);
    await publish('articles', {
      id: article.Id,
      contentType: 'Top News',
      contentGroup: 'News',
      publication: 'Oil',
    });
    const age = page.getByTestId('time-stamp').first();
    await age.getByText('a few seconds ago').waitFor();
    await returnAfter(page, 3);
    await age.getByText('3 hours ago').waitFor();
  }));

test('an event comes nearer by a day', () =>
  withNews({}, async ({ page }) => {
    await followLink(page, 'analyticsResearch?keySector=Crude%20Oil');
    await pressId('Events')(page, '');
    // It is always one or two weeks away. From 26 days on, the card speaks of a month.
    const briefing = 'Crude Oil Methodology Briefing';
    const event = page.getByTestId('event-item').filter({ hasText: briefing });
    // With "in 9 days", slice(3) leaves "9 days", parseInt reads 9, and a day later the card must
    // say "in 8 days".
    const distance = await event.getByText(/^in \d+ days$/).innerText();
    await returnAfter(page, 24);
    await event.getByText(`in ${Number.parseInt(distance.slice(3), 10) - 1} days`).waitFor();
  }));

test('the last five days of a list move on at midnight, which is no change by the user', () =>
  withNews({ size: 'tablet' }, async ({ page }) => {
    await untilDayHolds();
    const pressKey = (name: string) =>
      page.getByRole('button', { name, exact: true }).last().press('Enter');
    const grid = page.getByTestId('widget-scene').frameLocator('iframe');
    const days = grid.getByText(/^Price \d/);
    await followLink(page, 'workspace');
    await page.getByTestId('expand-Crude morning').click();
    await pressKey('Week in prices, 2 of 2');
    await grid.getByRole('button', { name: 'Columns' }).click();
    await grid.getByRole('checkbox', { name: 'Symbol', exact: true }).click();
    // The changed column is saved first, so that nothing but the move of the days could count as a
    // change later on.
    await pressKey('save workspace menu');
    await page.getByTestId('save-button').first().press('Enter');
    await page.getByText('Workspace updated').waitFor();

    // With headings for the 3rd to the 7th, the second is the 4th, and that one has to lead the
    // list a day later.
    const [, second = ''] = await days.allInnerTexts();
    await returnAfter(page, 24);
    await days.first().getByText(second).waitFor();
    await collapse(page, '');
    // The dot at the end asks for something after the slash, so a bare path to the dashboards does
    // not match. Awaiting this response keeps the count below from being taken before the switch.
    const read = page.waitForResponse(/configurations\/dashboard\/./);
    await pressKey('open workspace menu');
    await page.getByText('Markets', { exact: true }).last().click();
    await read;
    assert.equal(await page.getByTestId('workspace-return').count(), 0);
  }));

test('the earlier prices of a list end today, also where the day begins at noon in UTC', () =>
  withNews({ size: 'tablet', timeZone: 'Pacific/Fiji' }, async ({ page }) => {
    await page.clock.setSystemTime('2027-03-10T13:00Z');
    await followLink(page, 'workspace');
    await page.getByTestId('expand-Crude morning').click();
    await pressLabel('actions')(page, '');
    await press('Custom Range')(page, '');
    await page.getByTestId('period-to').getByText('10 Mar 2027').waitFor();
  }));

test('a chart that stays on the bar takes on another date format, and keeps its studies', () =>
  withNews({}, async ({ page }) => {
    await page.getByTestId('tab-button-menu').click();
    for (const id of ['customize', 'News', 'Advanced Charting', 'done']) {
      await page.getByTestId(id).click();
    }
    await openTab(page, 'advancedCharting');
    const day = page.getByTestId('advanced-chart').frameLocator('iframe').locator('.legend-head');
    await day.getByText(/^\d+\/\d+\/\d{4}$/).waitFor();
    // The same locator is awaited again at the end, when the chart shows its dates in the new
    // format.
    const study = await addAverage(page);

    await openTab(page, 'menu');
    await pressId(/^settings-menu-button/)(page, '');
    await pressId('item-account')(page, '');
    await pressId('item-dateNumberFormat')(page, '');
    await press('German (Germany)')(page, '');
    await page.getByLabel('back', { exact: true }).filter({ visible: true }).last().click();
    await pressId('submit-button')(page, '');
    await page.getByText('Profile Updated Successfully').waitFor();
    await openTab(page, 'advancedCharting');
    await day.getByText(/^\d+\.\d+\.\d{4}$/).waitFor();
    await study.waitFor();
  }));
