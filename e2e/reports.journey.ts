/*
 * Drives the lists of reports, the documents they open, their downloads, archives and saved
 * copies, and the grid of a data set, in a browser against a service that the tests steer. Control
 * replaces answers or clears the recorded requests, and the checks then read the page, the names
 * of downloaded files or the requests that arrived. What a search asked for is taken from the last
 * recorded request, so its result is awaited on the page first. Routes set in the browser step in
 * before the service, to serve documents or to cut off searches.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { makePdf } from '../service/data/files/pdf';
import { type App, closeBrowser, showPage, withNews } from './harness';
import { followLink, inFront, turnTo } from './steps';
import { eventually, getRestingBox, readAtRest, untilQuiet } from './waits';

after(closeBrowser);

type Asked = { path: string; body: Record<string, unknown> & { variables?: { offset: number } } };

const byId = (page: Page, id: string | RegExp) => page.getByTestId(id).filter({ visible: true });
const byText = (page: Page, text: string) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).last();
/**
 * The name is matched as a part of the card's text, so 'Outlook' also finds the card of 'Crude Oil
 * Short-Term Outlook'.
 */
const card = (page: Page, name: string) => byId(page, 'report-item').filter({ hasText: name });
/**
 * The document is drawn in a frame inside the dialog, out of reach of locators on the page itself.
 */
const pdf = (page: Page) => page.frameLocator('[role=dialog] iframe');

async function openFromMenu(page: Page, item: RegExp) {
  await byId(page, 'tab-button-menu').click();
  await byId(page, item).first().click();
}

async function close(page: Page) {
  await byId(page, 'close-button-icon').last().click();
  await page.getByTestId('sheet-panel').waitFor({ state: 'hidden' });
}

/** Returns the name of the file that a press downloads. */
async function download(page: Page, press: () => Promise<void>) {
  const [file] = await Promise.all([page.waitForEvent('download'), press()]);
  return file.suggestedFilename();
}

/**
 * The first type becomes the report's own, and each type also becomes a file: a PDF followed by a
 * zip gives a PDF report with file0 and file1. The cover date comes back in file names as
 * 05-03-2024.
 */
const report = (ReportName: string, ...types: string[]) => ({
  Id: `id of ${ReportName}`,
  ReportName,
  CoverDate: '2024-03-05T12:00:00Z',
  MimeType: types[0],
  PublicationGrouping: types.map((MimeType, index) => ({ Id: `file${index}`, MimeType })),
});

const listOnly = (...Items: object[]) => ({ path: 'v1/search$', body: { Items } });

/**
 * Gives undefined if no request matches the path, hence the fallbacks at the callers: they turn a
 * missing search into a failed comparison.
 */
async function getLastSearch({ getRequests }: App, path = /v1\/search$/) {
  return (await getRequests<Asked>(path)).at(-1)?.body;
}

test('the tabs share their filters, and a well is found by its identifier', () =>
  withNews({}, async (app) => {
    const { page } = app;
    await openFromMenu(page, /^reports-menu-button/);
    await byId(page, 'reports-filter-button').click();
    await page.getByPlaceholder('Keyword Filter').fill('crude oil');
    await byId(page, 'Apply-btn').click();
    await byId(page, 'researchReports').click();
    await card(page, 'Crude Oil Short-Term Outlook').waitFor();
    const { contentType, query } = (await getLastSearch(app)) ?? {};
    // The keyword was applied in one tab and is sent by the other, already encoded: 'crude oil'
    // becomes 'crude%20oil'.
    assert.deepEqual([contentType, query], [['Research Reports'], 'crude%20oil']);

    await turnTo(page, 'upstreamDocuments');
    await inFront(page, 'reports-filter-button').click();
    await page.getByPlaceholder('UWI/API').fill('alert(1)');
    await byText(page, 'Label should not contain ( )').waitFor();
    await page.getByPlaceholder('UWI/API').fill('42-1');
    await byId(page, 'Apply-btn').click();
    await byText(page, 'No content to display').waitFor();
    assert.deepEqual((await getLastSearch(app, /upstreamDocuments$/))?.wellIdentifier, ['42-1']);
  }));

test('a report that another sheet has covered goes on where it was read, also without a connection', () =>
  withNews({}, async (app) => {
    const { page, control } = app;
    await openFromMenu(page, /^reports-menu-button/);
    await card(page, 'Crude Oil Daily').click();
    const pages = pdf(page).locator('.pages');
    await pages.locator('canvas').first().waitFor();
    const getPlace = () => readAtRest(page, () => pages.evaluate(({ scrollTop }) => scrollTop));
    await pages.evaluate((view) => view.scrollTo(0, view.scrollHeight * 0.6));
    const place = await getPlace();

    await byId(page, 'document-alert-button-icon').click();
    await byText(page, 'Manage').click();
    await byText(page, 'Manage Alert').waitFor();
    // From here the stream is dropped, so the document has to come back without being loaded from
    // the service again.
    await control('PUT', 'answers', [{ path: 'search/stream', drop: true }]);
    await page.keyboard.press('Escape');
    await pages.locator('canvas').first().waitFor();
    // Places are noted in whole points of the document.
    await eventually(async () => assert.ok(Math.abs((await getPlace()) - place) <= 2));
  }));

test('a list shows its own kind of reports, and its place, whatever was open meanwhile', () =>
  withNews({}, async (app) => {
    const { page } = app;
    const getKinds = async () =>
      (await app.getRequests<Asked>(/v1\/search$/)).map(({ body }) => String(body.contentType));
    // The tab of all reports is built out of sight by then.
    await untilQuiet(app);
    // Clears what start-up asked for. The comparison below then sees the searches of the opened
    // list alone, and demands exactly one.
    await app.control('DELETE', 'requests');
    await openFromMenu(page, /^reports-menu-button/);
    await card(page, 'Crude Oil Daily').waitFor();
    await untilQuiet(app);
    assert.deepEqual(await getKinds(), ['Market Reports']);

    const last = byId(page, 'report-item').last();
    await last.scrollIntoViewIfNeeded();
    const name = (await last.innerText()).split('\n')[0] ?? '';
    // The position of this card on the screen is the measure from here on: an archive, another tab
    // and a list opened by a link each have to leave it exactly where it was.
    const place = await getRestingBox(card(page, name));
    await card(page, name).getByTestId('report-item-context-button-icon').click();
    await byText(page, 'View Archives').click();
    // The list holds one card of this name, or its box could not be read; a third one therefore
    // tells that the archive is there.
    await card(page, name).nth(2).waitFor();
    await byId(page, 'back-button-icon').last().click();
    await eventually(async () => assert.deepEqual(await card(page, name).boundingBox(), place));

    await byId(page, 'researchReports').click();
    await card(page, 'Outlook').first().waitFor();
    await byId(page, 'marketReports').click();
    await eventually(async () => assert.deepEqual(await card(page, name).boundingBox(), place));

    await followLink(page, 'rptsSearch');
    // The list opened by the link asks for other kinds. Once it is closed, the list below asks for
    // its own kind again, and still may not move.
    await eventually(async () => assert.notEqual((await getKinds()).at(-1), 'Market Reports'));
    await card(page, 'Crude Oil Daily').waitFor();
    await page.keyboard.press('Escape');
    await byId(page, 'researchReports').waitFor();
    await eventually(async () => assert.equal((await getKinds()).at(-1), 'Market Reports'));
    await eventually(async () => assert.deepEqual(await card(page, name).boundingBox(), place));

    await showPage(page, 'hidden');
    // The new report arrives while the page is hidden. It belongs at the top of the list, hence
    // the scroll up before looking for it.
    await app.control('POST', 'reports', { code: 'CHMD' });
    await showPage(page, 'visible');
    await card(page, name).hover();
    await page.mouse.wheel(0, -9999);
    await byId(page, 'report-item').first().getByText('Chemicals Daily').waitFor();
  }));

// In the first two cases the sector in the link changes; in the third the same link is opened
// twice, so the link does not tell the new page from the old one.
for (const [what, first, second, title] of [
  [
    'the reports',
    'rptsSearch?keySector=LNG',
    'rptsSearch?keySector=Crude%20Oil',
    'Crude Oil Daily',
  ],
  [
    'the client events',
    'clientEvents?keySector=LNG',
    'clientEvents?keySector=Crude%20Oil',
    'Crude oil',
  ],
  [
    'an archive',
    'rptsSearch?path=archive&report=LNG%20Daily',
    'rptsSearch?path=archive&report=LNG%20Daily',
    'LNG Daily',
  ],
] as const) {
  test(`${what} stay when the page that they have replaced has gone`, () =>
    withNews({}, async (app) => {
      const { page } = app;
      await followLink(page, first);
      // The first page must be finished before the second replaces it. Waiting again afterwards
      // gives the old one time to go, and rows lost with it would be missing below.
      await untilQuiet(app);
      await followLink(page, second);
      await untilQuiet(app);
      const rows = byId(page, /^(report|news)-item$/);
      await rows.getByText(title).first().waitFor({ timeout: 5000 });
    }));
}

test('a long document draws only the pages near the reader, all as wide as the view; what is none shows the error view', () =>
  withNews({}, async ({ page, control }) => {
    // More than 250 pages are demanded below, which 9000 paragraphs give as long as fewer than 36
    // fit on a page.
    const paragraphs = Array.from({ length: 9000 }, () => ({ text: 'Prices', isHeading: false }));
    const chart = { name: 'Dated Brent', values: [1, 2] };
    // The bytes are altered in place further down. Both page boxes are 13 characters long, so
    // nothing behind them shifts and positions noted in the file stay right.
    const long = makePdf({ title: 'Long', subtitle: '', paragraphs, chart, table: [] });
    // The document is tried three times: the first load fails with 500, the second gets a file
    // without pages, and the third is served by the route set later.
    await control('PUT', 'answers', [
      listOnly(report('Oil Daily', 'application/pdf')),
      { path: '/search/stream/', status: 500, times: 1 },
      { path: '/search/stream/', body: '%PDF without pages' },
    ]);
    await openFromMenu(page, /^reports-menu-button/);
    await byText(page, 'Oil Daily').click();
    await page.getByRole('dialog').getByText('There was an issue loading this data').waitFor();
    await byText(page, 'Retry').click();
    await byId(page, 'document-error').waitFor();

    // The last page is in landscape.
    long.write('[0 0 842 595]', long.lastIndexOf('[0 0 595 842]'));
    await page.route('**/stream/*', (route) => route.fulfill({ body: long }));
    await byText(page, 'Retry').click();
    await pdf(page).getByText('Dated Brent').waitFor();
    const pages = pdf(page).locator('.page');
    const count = await pages.count();
    await pages.last().scrollIntoViewIfNeeded();
    await pdf(page).getByText(`Page ${count} of ${count}`).waitFor();
    assert.ok(count > 250 && (await pdf(page).locator('canvas').count()) <= 12);
    // A landscape page of 842 by 595 is scaled by 390/842, about 0.46, and a portrait one of 595
    // by 842 by 390/595, about 0.66; both end up 390 wide.
    const { width } = await getRestingBox(pages.last());
    assert.ok(Math.abs(width - 390) <= 2, `The last page is ${width} wide`);
  }));

/** A page with "原油", whose font every reader has to bring along. */
const chinesePdf = `%PDF-1.4
1 0 obj << /Type /Catalog /Pages 2 0 R >> endobj
2 0 obj << /Type /Pages /Kids [3 0 R] /Count 1 >> endobj
3 0 obj << /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> >> endobj
4 0 obj << /Length 42 >> stream
BT /F1 24 Tf 56 700 Td <539F6CB9> Tj ET   
endstream endobj
5 0 obj << /Type /Font /Subtype /Type0 /BaseFont /STSong-Light /Encoding /UniGB-UCS2-H /DescendantFonts [6 0 R] >> endobj
6 0 obj << /Type /Font /Subtype /CIDFontType0 /BaseFont /STSong-Light /DW 1000 /FontDescriptor 7 0 R /CIDSystemInfo << /Registry (Adobe) /Ordering (GB1) /Supplement 2 >> >> endobj
7 0 obj << /Type /FontDescriptor /FontName /STSong-Light /Flags 4 /FontBBox [0 -200 1000 900] /ItalicAngle 0 /Ascent 880 /Descent -120 /CapHeight 880 /StemV 93 >> endobj
trailer << /Size 8 /Root 1 0 R >>`;

// The file names and describes its font but carries no font data, so the shapes of the characters
// have to come from elsewhere.
test('a document whose Chinese font is not in it shows its text', () =>
  withNews({}, async ({ page, control }) => {
    await control('PUT', 'answers', [listOnly(report('Oil Daily', 'application/pdf'))]);
    await page.route('**/stream/*', (route) => route.fulfill({ body: chinesePdf }));
    await openFromMenu(page, /^reports-menu-button/);
    await byText(page, 'Oil Daily').click();
    await pdf(page).getByText('原油').waitFor();
  }));

test('the title of an archive is not cut while there is room beside it', () =>
  withNews({}, async ({ page }) => {
    await followLink(page, 'rptsSearch?keySector=Crude%20Oil');
    const weekly = card(page, 'Crude Oil Weekly Review');
    await weekly.getByTestId('report-item-context-button-icon').click();
    await byText(page, 'View Archives').click();
    const title = byText(page, 'Archives: Crude Oil Weekly Review');
    // Text wider than its box is cut: a scrollWidth of 300 in a clientWidth of 220 fails, equal
    // widths pass.
    await eventually(async () =>
      assert.ok(await title.evaluate((text) => text.scrollWidth <= text.clientWidth)),
    );
  }));

test('each file of a report is saved under a name of its own, and a refusal is not', () =>
  withNews({}, async ({ page, control }) => {
    const types = ['pdf', 'pdf', 'vnd.ms-excel', 'zip'].map((type) => `application/${type}`);
    const list = listOnly(report('Oil Daily: Asia', ...types));
    await control('PUT', 'answers', [list, { path: '/search/stream/', body: '%PDF' }]);
    await openFromMenu(page, /^reports-menu-button/);
    const choose = async (index: number) => {
      await byId(page, 'attachment-button').click();
      await page.getByRole('dialog').getByText('Oil Daily: Asia').nth(index).click();
    };

    const names = [];
    for (const index of types.keys()) names.push(await download(page, () => choose(index)));
    // The colon and the spaces turn into single underscores, and the date is put day first. The
    // second PDF would have the name of the first and gets '(2)'; the spreadsheet and the zip
    // differ by their endings.
    assert.deepEqual(names, [
      'Oil_Daily_Asia_05-03-2024.pdf',
      'Oil_Daily_Asia_05-03-2024(2).pdf',
      'Oil_Daily_Asia_05-03-2024.xls',
      'Oil_Daily_Asia_05-03-2024.zip',
    ]);
    await byText(page, 'File Downloaded').waitFor();

    await control('PUT', 'answers', [list, { path: '/search/stream/', status: 500 }]);
    await choose(2);
    await byText(page, 'File Download Error').waitFor();
  }));

test('a file arrives although its card has gone meanwhile', () =>
  withNews({}, async ({ page, control }) => {
    const list = listOnly(report('Oil Daily', 'application/vnd.ms-excel'));
    // The delay of 1.5 seconds leaves time to go to the menu, so that the file comes after its
    // card is gone.
    const file = { path: '/search/stream/', body: {}, delay: 1500 };
    await control('PUT', 'answers', [list, file]);
    await openFromMenu(page, /^reports-menu-button/);
    const name = await download(page, async () => {
      await byId(page, 'attachment-button').click();
      await byId(page, 'tab-button-menu').click();
      await page.getByTestId('report-item').waitFor({ state: 'detached' });
    });
    assert.equal(name, 'Oil_Daily_05-03-2024.xls');
  }));

test('a press on a report that the app cannot show saves its file', () =>
  withNews({}, async ({ page, control }) => {
    const zip = listOnly(report('Oil Daily', 'application/zip'));
    await control('PUT', 'answers', [zip, { path: '/search/stream/', body: {} }]);
    await openFromMenu(page, /^reports-menu-button/);
    const name = await download(page, () => byText(page, 'Oil Daily').click());
    assert.equal(name, 'Oil_Daily_05-03-2024.zip');
    await page.getByTestId('sheet-panel').waitFor({ state: 'detached' });
  }));

test('a saved report is read offline', () =>
  withNews({}, async ({ page, control, getRequests }) => {
    await openFromMenu(page, /^reports-menu-button/);
    await card(page, 'Crude Oil Daily').getByTestId('report-item-bookmark-button-icon').click();
    await byText(page, 'Report added to Saved Items').waitFor();
    // Measured from the top of its card, so scrolling does not count: a date at 312 in a card at
    // 300 gives 12.
    const getDatePlace = async () => {
      const saved = card(page, 'Crude Oil Daily').first();
      const date = await getRestingBox(saved.getByTestId('time-stamp'));
      return Math.round(date.y - (await getRestingBox(saved)).y);
    };
    const datePlace = await getDatePlace();

    // Searches fail in the browser from here, as they would without a connection, and the next one
    // brings up the offline dialog.
    await page.route('**/v1/search', (route) => route.abort());
    await byId(page, 'researchReports').click();
    await byId(page, 'offline-dialog-continue').click();
    await byId(page, 'marketReports').click();
    await byText(page, 'Connection Available').waitFor();
    // The buttons beside it are gone.
    assert.equal(await getDatePlace(), datePlace);
    // Cleared right before the report is opened, so the empty list at the end shows that reading
    // it sent no request for news or preferences.
    await control('DELETE', 'requests');
    await card(page, 'Crude Oil Daily').first().click();
    await pdf(page).getByText('Assessments', { exact: true }).waitFor();
    await close(page);
    assert.deepEqual(await getRequests(/news|user-preferences/), []);
  }));

test('the rows of a data set come page by page, up to the last', () =>
  withNews({}, async ({ page, control, getRequests }) => {
    // The target is the source of a pattern: ' 250$' finds a text that ends in 250. The pointer
    // goes over the list first, because the wheel scrolls what lies under it.
    const scrollTo = async (target: string) => {
      await page.mouse.move(195, 400);
      while (!(await page.getByText(new RegExp(target)).first().isVisible())) {
        await page.mouse.wheel(0, 1500);
      }
    };
    await openFromMenu(page, /^data-query-button/);
    await byId(page, 'upstream-query-dataType').click();
    await byId(page, /^upstream-choice/)
      .first()
      .waitFor();
    await close(page);
    await byId(page, 'upstream-query-savedQuery').click();
    await byText(page, 'Permits to watch').click();
    await byId(page, 'Done-btn').click();
    await byId(page, 'summary').click();
    await byText(page, '250').waitFor();

    await byId(page, 'grid').click();
    await byId(page, 'upstream-data-item').nth(1).click();
    await page.getByRole('dialog').getByText('Proposed Depth (ft)').nth(1).waitFor();
    await close(page);

    await control('PUT', 'answers', [{ path: 'graphql', status: 500, times: 1 }]);
    await scrollTo('There was an issue loading this data');
    await page.mouse.wheel(0, -3000);
    await scrollTo(' 250$');
    // Pages hold 100 rows, so 250 rows need the offsets 0, 100 and 200. The filter drops the 0 and
    // requests without an offset. 100 appears twice, because its first request failed and
    // scrolling back down asked again; there is no 300, as the rows end before it.
    const offsets = (await getRequests<Asked>(/graphql/)).map(({ body }) => body.variables?.offset);
    assert.deepEqual(offsets.filter(Boolean), [100, 100, 200]);
  }));
