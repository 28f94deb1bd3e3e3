/*
 * Follows saved pages, articles, reports, profiles, dashboards, workspaces, prices and charts from
 * being saved or listed to being opened, renamed, reordered or removed. Most tests open a tab of
 * the saved items, act on a row and check the list again; others save something first and follow
 * the notice that leads to it. Server answers are replaced to bring about failures, empty results
 * and records that are gone. Where a change must also be stored, the recorded requests are polled,
 * because the screen changes before or without waiting for the server.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { getToken } from '@/testing/getToken';

import { closeBrowser, showPage, signIn, withApp, withNews, withSecondDevice } from './harness';
import { followLink } from './steps';
import { getRestingBox, untilLifted, untilQuiet } from './waits';

after(closeBrowser);

/**
 * The body stays unknown because the tests either ignore it or turn it into text before matching
 * it.
 */
type Request = { method: string; path: string; body: unknown };

/**
 * Finds elements by test id and keeps all visible matches, so callers choose the first or last
 * themselves or count them.
 */
const shown = (page: Page, testId: string | RegExp) =>
  page.getByTestId(testId).filter({ visible: true });

/**
 * Waits for a first row, so it suits tabs that already hold something; on an empty tab it would
 * run into the timeout.
 */
async function openTab(page: Page, tab: string, row: string) {
  await page.getByTestId('tab-button-menu').click();
  await page.getByText('Saved Items').filter({ visible: true }).click();
  await page.getByTestId(tab).click();
  await page.getByTestId(row).first().waitFor();
}

test('back leads from a saved page to the saved pages', () =>
  withNews({}, async ({ page }) => {
    // A locator is looked up anew at each use. This one therefore finds the back button of
    // whichever screen is in front at that moment, as screens behind are inert.
    const back = page.locator('[data-testid=back-button-icon]:not([inert] *)').last();
    const row = shown(page, 'page-name').last();
    // Both rounds end on the saved pages, so the second starts with the page saved in the first
    // still listed and opens the last row.
    for (const link of ['landingpage?path=heards', 'profiles?keySector=Crude%20Oil']) {
      await followLink(page, link);
      await shown(page, 'bookmark-button-icon').first().click();
      await page.getByText('Manage').last().waitFor();
      await back.click();
      await page.getByTestId('tab-button-menu').click();
      await page.getByRole('button', { name: 'Saved Items' }).click();
      await shown(page, 'bookmarks/pages').click();
      await row.click();
      // The list must be covered before going back. Otherwise the row could still be seen from
      // before, and the final wait would prove nothing.
      await row.waitFor({ state: 'hidden' });
      await back.click();
      await row.waitFor();
    }
  }));

test('a saved article is called by its corrected headline once that has been read', () =>
  withNews({}, async ({ page }) => {
    await openTab(page, 'bookmarks/articles', 'article-name');
    // Set up after the list has been read, so the row begins with the headline that was saved. The
    // real article is fetched and just its headline is changed.
    await page.route('**/search/article/*', async (route) => {
      const response = await route.fetch();
      const article: object = await response.json();
      await route.fulfill({ response, json: { ...article, Headline: 'Corrected: flat prices' } });
    });
    const row = page.getByTestId('article-name').first();
    // Reading the article is what brings the new headline, and the row itself has to take it over.
    await row.click();
    await row.getByText('Corrected: flat prices').waitFor();
  }));

test('a saved report opens or is said to be gone, and after the last one come the profiles', () =>
  withNews({}, async ({ page, control, getRequests }) => {
    await openTab(page, 'bookmarks/reports', 'report-name');
    const rows = page.getByTestId('report-name');
    const names = await rows.allInnerTexts();
    // Three answers to the same click are tried in turn: a failure, an empty result and the real
    // one. The first two must give different messages, since a report that failed to load is not
    // one that is gone.
    await control('PUT', 'answers', [{ path: 'news/v1/search', asks: 'publication', status: 500 }]);
    await rows.first().click();
    await page.getByText('There was an issue loading this data.').waitFor();
    // A successful answer without items, which is what tells the app that the report no longer
    // exists.
    const none = { Items: [], Page: 1, TotalPages: 0 };
    await control('PUT', 'answers', [{ path: 'news/v1/search', asks: 'publication', body: none }]);
    await rows.first().click();
    await page.getByText('Content not available').waitFor();
    // Removes the replaced answers, so the same row now opens its report.
    await control('DELETE', 'answers');
    await rows.first().click();
    await page
      .getByRole('dialog')
      .getByText(names[0] ?? '')
      .first()
      .waitFor();
    await page.keyboard.press('Escape');
    await page.getByRole('dialog').waitFor({ state: 'detached' });

    await shown(page, /^bookmark-edit-button/).click();
    // Each name must have gone before the next deletion, as the first delete button then belongs
    // to the next row.
    for (const name of names) {
      await shown(page, /^delete-button/)
        .first()
        .click();
      await rows.getByText(name, { exact: true }).waitFor({ state: 'detached' });
    }
    // With the last report deleted, the tab goes on to the profiles, which are removed through
    // their own menu of actions.
    await page.getByText('My Profiles').waitFor();
    await page.getByLabel('actions').last().click();
    await page.getByText('Remove', { exact: true }).click();
    await page.getByText('No Saved Items').filter({ visible: true }).waitFor();
    // Asks for the recorded requests again and again until the latest one is a deletion. No
    // request yet also keeps it going, since at(-1) then gives undefined.
    while ((await getRequests<Request>(/reportsBookmarks/)).at(-1)?.method !== 'DELETE');
  }));

test('a saved profile is in the folder that its notice opens', () =>
  withNews({}, async ({ page }) => {
    await openTab(page, 'bookmarks/reports', 'report-name');
    await followLink(page, 'profiles?keySector=Crude%20Oil');
    // The name is read before saving so that it can be looked for in the folder. No tab is chosen
    // afterwards: the notice alone has to lead to the right one.
    const name = await shown(page, 'report-title').first().innerText();
    await shown(page, 'report-item').getByLabel('bookmark').first().click();
    await page.getByText('Manage', { exact: true }).filter({ visible: true }).click();
    await shown(page, 'report-name').getByText(name).waitFor();
  }));

for (const size of ['phone', 'tablet'] as const) {
  test(`who has upstream documents beside reports and news finds what he has saved, on a ${size}`, () =>
    withApp({ size }, async ({ page, control }) => {
      const pages = ['tvn__allow__mobile__app__access', 'tvn__news', 'tvn__research__reports'];
      // The rights are set before signing in, so that the session starts with them.
      await control('PATCH', 'users/news@example.com', {
        pages: [...pages, 'tvn__show__upstream__documents'],
      });
      await signIn(page, 'news@example.com');
      await page.getByTestId('tab-button-menu').click();
      await page.getByRole('button', { name: 'Saved Items' }).click();
      await page.getByTestId('bookmark/searches').waitFor();
      // The pattern takes both spellings of the ids, with and without the "s". The tab for
      // searches has been waited for, so the bar is there when the others are counted.
      assert.equal(await shown(page, /^bookmarks?\/(articles|reports|charts)$/).count(), 0);

      await followLink(page, 'reports');
      const name = await shown(page, 'report-title').first().innerText();
      await shown(page, 'report-item').getByLabel('bookmark').first().click();
      await page.getByText('Manage', { exact: true }).filter({ visible: true }).click();
      await shown(page, 'report-name').getByText(name).waitFor();

      // The tab stays while its reader is there.
      await shown(page, /^bookmark-edit-button/).click();
      // Deletes the one report that was just saved. The message about the empty list has to appear
      // on that same tab.
      await shown(page, /^delete-button/).click();
      await page.getByText('No Saved Items').filter({ visible: true }).waitFor();
    }));
}

test('a tab that could not be read is there once its reader comes back', () =>
  withApp({}, async (app) => {
    const { page, control } = app;
    await control('PATCH', 'users/full@example.com', { typeOfUser: 'OTHER' });
    // Has no limit on its uses, so repeated attempts fail too until the answers are deleted below.
    await control('PUT', 'answers', [{ path: 'powerBIBookmarks', status: 500 }]);
    await signIn(page);
    await followLink(page, 'bookmarks');
    await shown(page, 'bookmark/searches').waitFor();
    // Waits until the failed reading is over; a count taken earlier would be zero simply because
    // nothing had been read.
    await untilQuiet(app);
    assert.equal(await shown(page, 'bookmark/dashboards').count(), 0);

    await control('DELETE', 'answers');
    // Hiding and showing the page stands for the reader coming back. That alone has to bring a new
    // attempt, as nothing is pressed or reloaded.
    await showPage(page, 'hidden');
    await showPage(page, 'visible');
    await shown(page, 'bookmark/dashboards').waitFor();
  }));

test('a dragged order outlives a deletion, and is saved when the tab is left', () =>
  withNews({}, async ({ page, getRequests }) => {
    await openTab(page, 'bookmark/dashboards', 'dashboards-name');
    const rows = page.getByTestId('dashboards-name');
    const [first, second, third] = await rows.allInnerTexts();
    await shown(page, /^bookmark-edit-button/).click();
    const handle = page.getByLabel(`${third}-reorder-button-`);
    await handle.hover();
    // The position is measured while the handle is at rest, before the press lifts the row.
    const { x, y } = await getRestingBox(handle);
    await page.mouse.down();
    // A move made before the row is lifted might not count as dragging it.
    await untilLifted(page);
    // Goes up by 140 pixels in ten steps, so that the list sees a movement across its rows and not
    // a single jump.
    await page.mouse.move(x + 8, y - 140, { steps: 10 });
    await page.mouse.up();
    await rows
      .first()
      .getByText(third ?? '')
      .waitFor();

    // After the drag the order is third, first, second, so the last delete button belongs to the
    // second. What remains must be third, first; a deletion that fell back to the old order would
    // give first, third.
    await shown(page, /^delete-button/)
      .last()
      .click();
    await rows.getByText(second ?? '').waitFor({ state: 'detached' });
    assert.deepEqual(await rows.allInnerTexts(), [third, first]);
    // Leaving the tab is what saves the order, so no write for it can be expected before this
    // click.
    await page.getByTestId('bookmark/charts').click();
    let writes: Request[] = [];
    // Polls until two writes are recorded. The second has to name the third dashboard ahead of the
    // first, which is the dragged order without the deleted row.
    while (writes.length < 2) writes = await getRequests<Request>(/powerBIBookmarks\//);
    assert.match(JSON.stringify(writes[1]?.body), new RegExp(`${third}.*${first}`));
  }));

test('a saved dashboard opens with its report, and is removed by its own mark', () =>
  withNews({}, async ({ page }) => {
    await openTab(page, 'bookmark/dashboards', 'dashboards-name');
    const row = page.getByTestId('dashboards-name').getByText('Crude Oil Monitor');
    await row.click();
    await page
      .getByTestId('powerbi-report')
      .frameLocator('iframe')
      .frameLocator('iframe')
      .getByRole('heading', { name: 'Crude Oil: demand' })
      .waitFor();
    // Removes the dashboard from its own screen and not from the list, so the list has to learn of
    // it by the time the reader is back.
    await page.getByLabel('bookmark, Crude Oil Monitor').click();
    await page.getByText('Dashboard removed from Saved Items').waitFor();
    await shown(page, 'back-button-icon').last().click();
    await shown(page, 'dashboards-name').first().waitFor();
    // Another saved row has been waited for, so the list is drawn and the zero concerns this
    // dashboard alone.
    assert.equal(await row.count(), 0);
  }));

test('a saved workspace follows its name, opens with its cards, and is removed', () =>
  withNews({ size: 'tablet' }, async (app) => {
    const { page, control } = app;
    // Matches the whole name and takes the last button of that name, which matters where several
    // screens or menus are in the document.
    const press = (name: string) => page.getByRole('button', { name, exact: true }).last().click();
    await page.evaluate('location.hash = "#tavrin/workspace"');
    await page.getByTestId('workspace-card').first().waitFor();
    await press('more menu');
    await press('Bookmark menu');
    await page.getByText('Workspace added to Saved Items').waitFor();
    // A right click opens the dialog for the name. The workspace was saved before this, so the
    // saved entry has to follow the new name.
    await page.getByTestId(/^workspace-name-/).click({ button: 'right' });
    await page.getByRole('dialog').locator('input').fill('Night desk');
    await page.getByTestId('workspace-rename-save').first().press('Enter');
    await page.getByTestId('workspace-name-Night desk').waitFor();

    const row = shown(page, 'workspace-name').getByText('Night desk');
    await page.evaluate('location.hash = "#tavrin/bookmarks"');
    await row.click();
    await page.getByTestId('workspace-name-Night desk').waitFor();
    await page.getByTestId('workspace-card').first().waitFor();
    // A workspace has no header, and the header of the screen below disappears with that screen.
    await page.waitForFunction(() =>
      [...document.querySelectorAll('[data-testid=screen-header]')].every(
        (title) => !title.checkVisibility() || title.getBoundingClientRect().right <= 0,
      ),
    );

    // Switches off workspaces on small screens. The phone signed in as a second device must then
    // lack the tab, while the tablet goes on using its own page.
    await control('PUT', 'flags', { fflag_tavrin_mobile_workspace_small_size: false });
    await withSecondDevice(app, { size: 'phone' }, async (phone) => {
      await followLink(phone, 'bookmarks');
      await shown(phone, 'bookmark/charts').waitFor();
      // The phone's page takes the place of the tablet's, so that the wait watches the device that
      // is being checked.
      await untilQuiet({ ...app, page: phone });
      assert.equal(await shown(phone, 'bookmark/workspace').count(), 0);
    });

    // Setting a hash to the value it already has fires no event. The added query makes this one
    // differ from the link used above.
    await page.evaluate('location.hash = "#tavrin/bookmarks?again"');
    await shown(page, 'bookmark/workspace').click();
    await row.waitFor();
    await page.getByLabel('actions').last().click();
    await page.getByText('Remove', { exact: true }).click();
    await page.getByText('Workspace removed from Saved Items').waitFor();
  }));

test('a price that was saved from the search opens as saved, and leads back', () =>
  withNews({}, async ({ page }) => {
    // Opens the first visible menu of actions and picks a row by its exact text. A row that is not
    // offered makes it fail, so the choice also checks what the menu holds.
    const choose = async (row: string) => {
      await shown(page, /^actions-button/)
        .first()
        .click();
      await page.getByText(row, { exact: true }).click();
    };
    await page.getByTestId('tab-button-search').click();
    await page.getByTestId('search/prices').click();
    // Searches by the code of the price, and the result is then found by its name, Dated Brent.
    await page.getByTestId('search-input').fill('PCA123');
    await page.keyboard.press('Enter');
    await page.getByText('Dated Brent').filter({ visible: true }).first().click();
    await choose('Add to Saved Items');
    await page.getByText('Manage', { exact: true }).filter({ visible: true }).click();

    await shown(page, 'page-name').click();
    await shown(page, 'price-profile-summary').waitFor();
    // This row is offered for something already saved, so finding it shows that the price opened
    // as saved.
    await choose('Remove from Saved Items');
    await shown(page, 'back-button-icon').last().click();
    // The removed price was the only one saved, so going back has to lead to the empty list.
    await shown(page, 'bookmarkSectionPages-empty').waitFor();
  }));

test('a saved chart whose layout another device has deleted opens no other chart', () =>
  withNews({ size: 'tablet' }, async ({ page, address, control }) => {
    const layouts = `${address}/menus/user-preferences/v1/configurations/advancedChartingLayout`;
    // A layout that does exist and could be opened in place of the deleted one. The checks at the
    // end look for its line and its name.
    const left = {
      configKey: { chartType: 'AdvancedCharting', name: 'Brent alone' },
      payload: { symbol: 'PCA123', resolution: '1D', layout: { series: [{ key: 'PCA123' }] } },
    };
    // The request below is sent by the test itself and not by the page, so it has to bring its own
    // token.
    const headers = {
      authorization: `Bearer ${await getToken(address)}`,
      'content-type': 'application/json',
    };
    await fetch(layouts, { method: 'POST', headers, body: JSON.stringify(left) });
    // The saved chart points to an id that belongs to no layout, as when it was deleted elsewhere
    // after being saved here.
    const category = { name: 'My Charts', items: [{ id: 'deleted', name: 'Crack spread' }] };
    const record = { id: 'charts', payload: { bookmarks: [{ category }] } };
    const bookmarks = { path: '/advancedChartBookmarks', body: { results: [record] } };
    await control('PUT', 'answers', [bookmarks]);

    await openTab(page, 'bookmark/charts', 'charts-name');
    await shown(page, 'charts-name').getByText('Crack spread').click();
    const chart = page.getByTestId('advanced-chart').frameLocator('iframe');
    await chart.getByText('This layout was deleted').waitFor();
    // The message has been shown by now, so an empty legend means that no series was drawn,
    // neither of this chart nor of the other.
    assert.equal(await chart.locator('.legend-rows .name').count(), 0);
    await chart.getByRole('button', { name: /^More$/ }).click();
    // Waits for the opened menu first, because the count that follows is taken at once and would
    // also be zero before the menu is drawn.
    await chart.getByRole('button', { name: 'Open layout' }).waitFor();
    assert.equal(await chart.getByRole('button', { name: /Brent alone/ }).count(), 0);
  }));
