/*
 * Drives the app through its research pages, client events, outages and embedded dashboards, and
 * checks both what the reader sees and what the server was asked. Each test runs inside withNews,
 * which hands it a page and, where needed, ways to replace server answers and to read recorded
 * requests. Steps go through the menu or a changed hash, then wait for a visible sign before
 * counting or comparing, because counts and text lists are read at once and do not retry. The
 * browser is shared by the tests and closed after the last one.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import type { Page } from 'playwright-core';

import { closeBrowser, signIn, withNews } from './harness';
import { inFront, pressId, turnTo } from './steps';

after(closeBrowser);

type Request = { path: string; body: Record<string, unknown> };

/**
 * Takes the last visible match, so with several matches the one latest in the document wins. The
 * exact option applies to strings; a regular expression has to bring its own anchors.
 */
const shown = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).last();
/**
 * Changes the hash inside the running page, so the app keeps its state instead of loading anew.
 * The link is pasted into a quoted script string, so it must be percent-encoded already and hold
 * no double quote.
 */
const follow = (page: Page, link: string) => page.evaluate(`location.hash = "#tavrin/${link}"`);
/**
 * Reads the labels at once and does not wait for tabs to appear, so callers first wait for
 * something that shows the page is ready.
 */
const getTabs = (page: Page) =>
  page
    .getByTestId(/^(Featured|Topics|Spotlights|Briefings|Events)$/)
    .filter({ visible: true })
    .allInnerTexts();

test('the research of a sector has the tabs with content, and all when that cannot be told', () =>
  withNews({}, async ({ page, control, getRequests }) => {
    await follow(page, 'analyticsResearch?keySector=Crude%20Oil');
    await page.getByTestId('report-item').first().waitFor();
    assert.match((await getTabs(page)).join(), /^Featured,Topics,Spotlights,Briefings,Events$/i);
    await page.getByTestId('Events').click();
    await shown(page, 'Crude Oil Asia Forum').waitFor();

    // The next search fails once, half a second late. That leaves a moment without tabs for the
    // wait on Featured below, which keeps the click on Events from landing on the tabs of the
    // sector before.
    await control('PUT', 'answers', [
      { path: 'news/v1/search$', status: 500, times: 1, delay: 500 },
    ]);
    await follow(page, 'analyticsResearch?keySector=LNG%20Service');
    await page.getByTestId('Featured').waitFor({ state: 'detached' });
    await page.getByTestId('Events').click();
    await shown(page, 'LNG Asia Forum').waitFor();
    assert.match((await getTabs(page)).join(), /^Featured,Topics,Spotlights,Briefings,Events$/i);
    // Counts hidden matches too, so events of the former sector may not linger in the document.
    // The wait for the new event above gives the zero its meaning.
    assert.equal(await page.getByText('Crude Oil Asia Forum').count(), 0);
    const asked = await getRequests<Request>(/search\/events/);
    // The link names the sector "LNG Service", but the request has to carry "LNG". The last
    // request is taken because the first sector asked for events as well.
    assert.deepEqual(asked.at(-1)?.body, { sectors: ['LNG'], pageSize: 100 });
  }));

test('an event of the client events opens its page, but no script', () =>
  withNews({}, async ({ page, address, control }) => {
    const event = { Commodity: ['Crude', 'Gas'], Type: 'Webinar' };
    // The two events differ in their links, one a script and one a web page. The second title
    // holds an HTML entity and must be shown decoded, as "Oil & Gas Outlook".
    const body = [
      { ...event, Title: 'Trap', Link: 'javascript:alert(1)' },
      { ...event, Title: 'Oil &amp; Gas Outlook', Link: `${address}/platform/web/contact` },
    ];
    await control('PUT', 'answers', [{ path: 'search/events', body }]);
    await follow(page, 'clientEvents?keySector=Crude%20Oil');
    await page.getByTestId('clientEventsNews-filter-button-icon').waitFor();
    await page.getByTestId('Upcoming Events').click();
    await shown(page, 'Commodity: Crude, Gas').waitFor();
    await shown(page, 'Type: Webinar').waitFor();

    const before = page.context().pages().length;
    // The wait is set up before the clicks, or a page that opens quickly would be missed. Trap is
    // clicked first, so a page opened by it would be the one caught here and would fail the
    // address check.
    const opened = page.context().waitForEvent('page');
    await shown(page, 'Trap').click();
    await shown(page, 'Oil & Gas Outlook').click();
    await (await opened).waitForURL(/contact$/);
    // One more page than before shows that two clicks opened a single page.
    assert.equal(page.context().pages().length, before + 1);
  }));

/**
 * Walks the menu from the market to its data and analytics and then to the title. The market is
 * the prefix of a test id, so it must match one of the sub-menu buttons, as "Oil Products" does.
 */
async function openDashboard(page: Page, title: string, market = 'Oil') {
  await page.getByTestId('tab-button-menu').click();
  await page
    .getByTestId(/^commodity-markets-menu-button/)
    .first()
    .click();
  await page.getByTestId(`${market}-sub-menu-button`).first().click();
  await shown(page, 'Data & Analytics').click();
  await shown(page, title).click();
}

/**
 * Goes back and opens the same title again, which makes the app ask for the dashboard anew.
 * Without the wait for the old bookmark to go, the click on the title could hit the screen that is
 * leaving.
 */
async function reopen(page: Page, title: string) {
  await pressId('back-button-icon')(page, '');
  await page.getByLabel(`bookmark, ${title}`).waitFor({ state: 'detached' });
  await shown(page, title).click();
}

test('the outages open in the variant of the theme, and can be saved and watched', () =>
  withNews({ colorScheme: 'dark' }, async ({ page, control, getRequests }) => {
    await openDashboard(page, 'Refinery Outages');
    const report = page.getByTestId('quicksight-dashboard').frameLocator('iframe');
    await report.getByText('Units that are down').waitFor();
    await shown(page, 'Outage').waitFor();
    // The first request shows the choice of variant: with the dark colour scheme its path has to
    // end in "us-dark".
    assert.match((await getRequests(/quicksight\/dashboard/))[0]?.path ?? '', /us-dark$/);

    const bookmark = page.getByLabel('bookmark, Refinery Outages');
    // Listening starts before the click, since the response could otherwise come before anyone
    // waits for it.
    const saved = page.waitForResponse(/powerBIBookmarks\//);
    await bookmark.click();
    await saved;
    await page.getByLabel(/^alert(, )?$/).click();
    await page.getByLabel('create alert').click();
    await page.getByLabel(/^alert(, )?$/).waitFor();

    // This failure has no limit on its uses, so reopening meets it. The mark must still be pressed
    // then: what is saved does not depend on the dashboard loading.
    await control('PUT', 'answers', [{ path: 'quicksight/dashboard', status: 500 }]);
    await reopen(page, 'Refinery Outages');
    await shown(page, 'Unable to open this dashboard').waitFor();
    await bookmark.and(page.locator('[aria-pressed=true]')).waitFor();
  }));

test('outages that were saved from the alert feed are the saved ones of the menu at the next sign-in', () =>
  withNews({}, async ({ page, address }) => {
    await follow(page, 'alertfeed');
    await turnTo(page, 'alertFeed/outages');
    await inFront(page, 'outage-item').click();
    const report = page.getByTestId('quicksight-dashboard').frameLocator('iframe');
    await report.getByText('Units that are down').waitFor();
    const saved = page.waitForResponse(/powerBIBookmarks\//);
    await page.getByLabel('bookmark, Outage').click();
    // The save must have been answered before the page is left, as loading another address can cut
    // off a running request.
    await saved;

    // A fresh load and a new sign-in drop what the page held in memory. The pressed mark further
    // down therefore has to come from what was stored, though it was saved under the label
    // "Outage" and is looked up as "Refinery Outages".
    await page.goto(address);
    await signIn(page);
    await openDashboard(page, 'Refinery Outages', 'Oil Products');
    await page
      .getByLabel('bookmark, Refinery Outages')
      .and(page.locator('[aria-pressed=true]'))
      .waitFor();
  }));

test('the client library embeds the report of the chosen tab and sub-dashboard', () =>
  withNews({}, async ({ page, control }) => {
    // The report sits two frames deep: the app's frame holds the client library, and the library
    // puts its own frame inside. The helper below looks for headings in the inner one.
    const host = page.getByTestId('powerbi-report').frameLocator('iframe');
    const see = (title: string) =>
      host.frameLocator('iframe').getByRole('heading', { name: title }).waitFor();

    const loader = page.getByRole('progressbar').filter({ visible: true });
    // The first embedded page comes two seconds late, which leaves time to see that the loader is
    // still there although the inner frame already exists. Later embeds are not delayed.
    await control('PUT', 'answers', [{ path: 'reportEmbed', times: 1, delay: 2000 }]);
    await openDashboard(page, 'Market Monitor');
    await host.locator('iframe').waitFor();
    await loader.waitFor();
    await see('Crude Oil: demand');
    await loader.waitFor({ state: 'detached' });
    await page.getByTestId('powerBI/Regions').click();
    await see('Crude Oil: Europe');
    await page.getByTestId('dropDownPicker').click();
    await shown(page, 'China').click();
    await see('Crude Oil: China');
    await page.getByTestId('powerBI/Trade').click();
    await see('Crude Oil: imports');

    // As the library tells of it when the report has been open for too long.
    const endToken = () =>
      host.locator('#reportContainer').evaluate((element) => {
        element.dispatchEvent(new CustomEvent('error', { detail: { message: 'TokenExpired' } }));
      });
    const renewed = page.waitForResponse(/embedparams/);
    // Moves the page's clock two minutes on for good; the inner function keeps the former
    // Date.now, so it does not call itself. The token then looks two minutes older when it ends,
    // and a new one is asked for. The second end comes without another jump, so the renewed token
    // is still young and the dashboard fails instead.
    await page.evaluate('Date.now = ((now) => () => now() + 120_000)(Date.now)');
    await endToken();
    await renewed;
    await see('Crude Oil: imports');
    // A new token that has ended as well is no reason to ask for others without end.
    await endToken();
    await page.getByTestId('dashboard-failed').waitFor();

    // A closing script tag inside the token would end an inline script early if it were written
    // there as it stands. The comparison below demands that the token reaches the library
    // unchanged.
    const token = '</script><b>T1';
    const EmbedReport = [{ EmbedUrl: 'https://reports.invalid/embed?reportId=R' }];
    await control('PUT', 'answers', [
      { path: 'powerbi/dashboard', body: { ReportID: 'R', WorkspaceID: 'W', ReportSection: 'S1' } },
      { path: 'embedparams', body: { Type: 'Report', EmbedToken: { token }, EmbedReport } },
    ]);
    await reopen(page, 'Market Monitor');
    await host.locator('iframe').waitFor();
    const container = host.locator('#reportContainer');
    assert.deepEqual(
      await container.evaluate((element) => {
        // Reflect.get reads a property that the library puts on the element and that the DOM types
        // do not know. The values are returned as a list in the same order as the expected one,
        // where the page name S1 comes from ReportSection.
        const { type, tokenType, accessToken, embedUrl, permissions, settings } = Reflect.get(
          element,
          'powerBiEmbed',
        ).config;
        return [type, tokenType, accessToken, embedUrl, permissions, settings];
      }),
      [
        'report',
        1,
        token,
        // The library adds the last parameter for the layout of phones.
        'https://reports.invalid/embed?reportId=R&pageName=S1&isMobile=true',
        7,
        { filterPaneEnabled: false, navContentPaneEnabled: true, layoutType: 2 },
      ],
    );
  }));

// A SHA-384 digest has 48 bytes, which is 64 characters in base64, so the hash is well formed and
// merely does not match. The empty request list is read after the failure is shown, when an embed
// would already have been asked for.
test('a client library with another hash does not run', () =>
  withNews({ config: { powerbi_client_integrity: `sha384-${'A'.repeat(64)}` } }, async (app) => {
    await openDashboard(app.page, 'Market Monitor');
    await shown(app.page, 'Unable to open this dashboard').waitFor();
    assert.deepEqual(await app.getRequests(/reportEmbed/), []);
  }));

test('the research of one region has its own reports and its own mark', () =>
  withNews({}, async ({ page }) => {
    // Both research pages give their mark the same label, so this one locator serves for both. It
    // demands an unpressed mark, so the second click succeeds only if saving the European page
    // left the general one unsaved.
    const unsaved = page
      .getByLabel('bookmark, Research & Analytics')
      .and(page.locator('[aria-pressed=false]:not([inert] *)'));
    await openDashboard(page, 'European Research');
    await shown(page, 'Crude Oil Short-Term Outlook').waitFor();
    assert.equal(await page.getByText('Crude Oil Long-Term Outlook to 2050').count(), 0);
    await unsaved.click();

    await follow(page, 'analyticsResearch?keySector=Crude%20Oil');
    await shown(page, 'Crude Oil Long-Term Outlook to 2050').waitFor();
    await unsaved.click();
    await shown(page, 'Manage').click();
    await inFront(page, 'page-name').waitFor();
    // The region tells the two saved pages apart, and they are listed in the order in which they
    // were saved.
    assert.deepEqual(await page.getByTestId('page-name').allInnerTexts(), [
      'Research & Analytics: Europe',
      'Research & Analytics',
    ]);
  }));
