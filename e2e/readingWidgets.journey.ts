/*
 * Drives the widgets of the workspace at tablet size, from their cards to the expanded lists,
 * filters and sheets, and judges them largely by the searches they send. Steps run inside a helper
 * that waits for the matching response and hands back the body of its request, so bodies can be
 * compared from one step to the next. Prepared answers, put in place before the step that needs
 * them, bring about failures, delays and short lists.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { type App, closeBrowser, showPage, signIn, withNews } from './harness';
import { collapse, followLink } from './steps';
import { eventually, getRestingBox, untilDayHolds, untilQuiet } from './waits';

after(closeBrowser);

type Search = { path: string; body: Record<string, unknown> };

/**
 * The end is anchored, so a request for v1/search/facets is not taken for a search.
 */
const SEARCH = /news\/v1\/search$/;

const byId = (page: Page, id: string) => page.getByTestId(id).filter({ visible: true }).last();
/**
 * Looks in the expanded widget alone, because cards use the same ids, such as news-item. It may
 * match several rows, and Playwright refuses to click then, so callers take first() or make sure
 * there is one.
 */
const shown = (page: Page, id: string) => page.getByTestId('widget-scene').getByTestId(id);
const inSheet = (page: Page, text: string | RegExp) =>
  page.getByRole('dialog').getByText(text, { exact: true }).filter({ visible: true }).last();

const withWorkspace = (steps: (app: App) => Promise<void>) =>
  withNews({ size: 'tablet' }, async (app) => {
    await followLink(app.page, 'workspace');
    await app.page.getByTestId('workspace-card').first().waitFor();
    await steps(app);
  });

/** The body of the search with this page size that the step causes. */
async function search(page: Page, step: () => Promise<unknown>, pageSize = 20) {
  // The wait is set up before the step runs; a quick answer could otherwise come before anyone
  // listens. The status is not looked at, so a search answered with 500 counts too.
  const [answer] = await Promise.all([
    page.waitForResponse((response) => {
      const request = response.request();
      // Other requests give false here, and their bodies are not parsed. The page size then tells
      // searches apart: a card asks for 8 rows, an expanded widget for 20.
      const body = SEARCH.test(request.url()) && (request.postDataJSON() as Search['body']);
      // The tab of reports also loads, shortly after the first cards.
      return body && body.pageSize === pageSize && String(body.contentType) !== 'Reports';
    }),
    step(),
  ]);
  return answer.request().postDataJSON() as Search['body'];
}

/** Opens a row of the filter, makes a choice there, and returns to the rows. */
async function choose(page: Page, row: string, step: () => Promise<unknown>) {
  await inSheet(page, row).click();
  await byId(page, 'Done-btn').waitFor();
  await step();
  await byId(page, 'Done-btn').click();
  // Until the back button is gone, the next press could land on the sheet that is leaving instead
  // of the rows.
  await page.getByRole('dialog').getByLabel('back').first().waitFor({ state: 'detached' });
}

/**
 * Fits the expanded widget with its 20 rows. If the press causes no such search, the wait runs out
 * and the test fails.
 */
const apply = (page: Page) => search(page, () => byId(page, 'Apply-btn').click());
const isActive = async (page: Page, id: string) =>
  (await shown(page, `${id}-icon`).getAttribute('aria-pressed')) === 'true';

test('written content is filtered, paged and saved, and its filter is cleared again', () =>
  withWorkspace(async ({ page, control }) => {
    await untilDayHolds();
    const button = 'writtenContent-filter-button';
    const card = page.getByTestId('workspace-card').filter({ hasText: 'Headlines' });
    // Row 7 is the eighth, counted from 0. Counting does not wait in Playwright, so the last
    // expected row has to be there first.
    await card.getByTestId('news-item').nth(7).waitFor({ state: 'attached' });
    assert.equal(await card.getByTestId('news-item').count(), 8);
    const first = await search(page, () => byId(page, 'expand-Headlines').click());
    // The query has two halves: the second pair of parentheses takes the keyword, giving '() AND
    // (the)' below, and the first takes the condition on page numbers.
    assert.deepEqual([first.query, first.subject], ['() AND ()', []]);

    await shown(page, button).click();
    const boxes = page.getByRole('dialog').getByRole('checkbox');
    await choose(page, 'Subject', () => boxes.first().click());
    await choose(page, 'Period', () => inSheet(page, 'One Month').click());
    await page.getByPlaceholder('Keyword Filter').fill('the');
    const filtered = await apply(page);
    assert.equal(filtered.query, '() AND (the)');
    assert.notDeepEqual(filtered.subject, []);
    const second = await search(page, async () => {
      await shown(page, 'news-item').first().hover();
      await page.mouse.wheel(0, 5000);
    });
    assert.deepEqual(second, { ...filtered, page: 2 });

    await page.getByRole('button', { name: /collapse$/ }).click();
    await page.getByRole('button', { name: 'save workspace menu' }).click();
    await inSheet(page, /^save$/i).click();
    await page.getByText('Workspace updated').waitFor();
    await page.reload();
    await signIn(page);
    const restored = await search(page, () => followLink(page, 'workspace'), 8);
    // After the reload the card itself sends the saved filter. It differs from the filtered search
    // in asking for 8 rows instead of 20, and starts at that search's page again, not at page 2.
    assert.deepEqual(restored, { ...filtered, pageSize: 8 });

    await byId(page, 'expand-Headlines').click();
    await shown(page, button).click();
    assert.equal(await isActive(page, button), true);
    await inSheet(page, new RegExp(`^${(filtered.subject as string[])[0]}`)).waitFor();
    assert.equal(await page.getByPlaceholder('Keyword Filter').inputValue(), 'the');
    await inSheet(page, 'Reset All').click();
    await choose(page, 'Key Page', async () => {
      const field = page.getByRole('dialog').getByPlaceholder('Search');
      await field.fill('nowhere');
      await field.press('Enter');
      await inSheet(page, 'No results returned').waitFor();
      await field.fill('0');
      await field.press('Enter');
      await boxes.first().click();
    });
    // Reset All has emptied the keyword, so the query ends in '()', while the chosen key page
    // fills the first half.
    assert.match(String((await apply(page)).query), /NEAR\/1 pageNumber .* AND \(\)$/);

    // The next search fails once. Its body can still be compared, and the Retry that follows gets
    // a list because the prepared answer is used up.
    await control('PUT', 'answers', [{ path: 'news/v1/search$', status: 500, times: 1 }]);
    await shown(page, button).click();
    await inSheet(page, 'Reset All').click();
    assert.deepEqual(await apply(page), first);
    await page.getByTestId('widget-scene').getByText('Retry').click();
    await shown(page, 'news-item').first().waitFor();
    assert.equal(await isActive(page, button), false);
  }));

test('cards bring what was published while the reader was away', () =>
  withWorkspace(async ({ page, control }) => {
    const cards = page.getByTestId('workspace-card');
    const readFirst = async (row: string) =>
      (await cards.getByTestId(row).first().innerText()).split('\n')[0];
    const before = await Promise.all([readFirst('news-item'), readFirst('heard-item')]);

    // Both kinds of items are published while the page is hidden, and the cards have to change
    // without a reload.
    await showPage(page, 'hidden');
    const message = { id: 'missed', contentType: 'News', contentGroup: 'News', publication: 'Oil' };
    await control('POST', 'realtime', { dataType: 'articles', message });
    await control('POST', 'heards', { count: 3 });
    await showPage(page, 'visible');
    await eventually(async () => {
      assert.notEqual(await readFirst('news-item'), before[0]);
      assert.notEqual(await readFirst('heard-item'), before[1]);
    });
  }));

test('the article sheet of a widget carries on with the next page of its search', () =>
  withWorkspace(async (app) => {
    const { page, control } = app;
    const answer = (Page: number) => ({
      path: 'news/v1/search$',
      times: 1,
      body: { Page, TotalPages: 2, Items: [{ Id: `story${Page}`, Headline: `Story ${Page}` }] },
    });
    // The tab of reports searches too, and would take one of the answers.
    await untilQuiet(app);
    // The widget's first request for the second page gets no answer in time.
    await control('PUT', 'answers', [answer(1), { ...answer(2), delay: 20000 }, answer(2)]);
    // Started before the widget is expanded and awaited later, this catches the widget's own
    // request for page 2. The sheet then has to send the same body again, as the first answer for
    // that page is held back for 20 seconds.
    const asked = page.waitForRequest(
      (request) => SEARCH.test(request.url()) && request.postDataJSON()?.page === 2,
    );
    await byId(page, 'expand-Headlines').click();
    const own = (await asked).postDataJSON();
    assert.deepEqual(await search(page, () => shown(page, 'news-item').click()), own);
  }));

test('a new reports widget is filtered, opens a report beside its list, and shows an archive', () =>
  withWorkspace(async ({ page }) => {
    await page.getByRole('button', { name: /^add widget/i }).click();
    await search(page, () => byId(page, 'add-widget-item-All Reports').click(), 8);
    const first = await search(page, () => byId(page, 'expand-All Reports1').click());
    assert.deepEqual((first.contentType as string[]).slice(0, 2), [
      'Research Reports',
      'Market Reports',
    ]);

    const report = shown(page, 'report-item').filter({ hasText: 'Crude Oil Daily' }).first();
    await report.getByText('Crude Oil Daily').first().click();
    await shown(page, 'pdf-document').waitFor();
    const list = await getRestingBox(report);
    const pane = await getRestingBox(shown(page, 'reports-document-pane'));
    assert.ok(list.x + list.width <= pane.x);

    await shown(page, 'reports-filter-button').click();
    await choose(page, 'File Type', () => page.getByRole('checkbox', { name: 'XLSX' }).click());
    assert.deepEqual(await apply(page), { ...first, mimeType: 'application/pdf' });
    await shown(page, 'pdf-document').waitFor({ state: 'detached' });
    assert.equal(await isActive(page, 'reports-filter-button'), true);

    await report.getByTestId('report-item-context-button-icon').click();
    const archive = await search(page, () => inSheet(page, 'View Archives').click());
    assert.deepEqual([archive.publication, archive.isArchived], [['Crude Oil Daily'], true]);
    const again = await search(page, () => page.keyboard.press('Escape'));
    assert.deepEqual(again.publication, []);
  }));

test('a spreadsheet that fails to load leaves the list of a widget free for another try', () =>
  withWorkspace(async ({ page, control }) => {
    const Items = [{ Id: 'sheet', ReportName: 'Balances', MimeType: 'application/vnd.ms-excel' }];
    // The news cards must have their rows by now, since the answers below give later searches the
    // one spreadsheet instead.
    await page.getByTestId('workspace-card').getByTestId('news-item').first().waitFor();
    // The two answers for the file are used in turn: the first press fails, the second downloads.
    await control('PUT', 'answers', [
      { path: 'news/v1/search$', body: { Items } },
      { path: '/search/stream/sheet', status: 500, times: 1 },
      { path: '/search/stream/sheet', body: {} },
    ]);
    await page.getByRole('button', { name: /^add widget/i }).click();
    await byId(page, 'add-widget-item-All Reports').click();
    await byId(page, 'expand-All Reports1').click();

    await Promise.all([
      page.getByText('There was an issue loading this data.').waitFor(),
      shown(page, 'report-title').click(),
    ]);
    await shown(page, 'reports-document-pane').waitFor({ state: 'detached' });
    await Promise.all([page.waitForEvent('download'), shown(page, 'report-title').click()]);
  }));

test('the filters of widgets ask again for the rows that could not be loaded', () =>
  withNews({ size: 'tablet' }, async ({ page, control }) => {
    // A call replaces the whole set of prepared answers, so naming fewer paths mends the others,
    // and fail() without paths mends them all.
    const fail = (...paths: string[]) =>
      control(
        'PUT',
        'answers',
        paths.map((path) => ({ path, status: 500 })),
      );
    const seeRowAfterRetry = async (button: string, mend: () => Promise<unknown>) => {
      await shown(page, button).click();
      const retry = inSheet(page, /^retry$/i);
      await retry.waitFor();
      await mend();
      await retry.click();
      await inSheet(page, 'Key Sector').waitFor();
      await page.keyboard.press('Escape');
    };
    const sectors = 'newsAndInsights/sectors';
    await fail(sectors, 'v1/search/facets');
    await followLink(page, 'workspace');
    await page.getByRole('button', { name: /^add widget/i }).click();
    await byId(page, 'add-widget-item-All Reports').click();
    await byId(page, 'expand-All Reports1').click();
    // The facets recover here while the sectors still fail, and that is enough for the reports
    // filter. The one for written content offers its retry until the sectors are back too.
    await seeRowAfterRetry('reports-filter-button', () => fail(sectors));
    await collapse(page, '');
    await byId(page, 'expand-Headlines').click();
    await seeRowAfterRetry('writtenContent-filter-button', () => fail());
  }));
